#pragma once
#include "corvane/Export.h"
#include <QMessageBox>

// Boxes and tips show names and files of other people, and Qt takes for HTML what looks like it: a name could make it read files.

/** A box that takes nothing in its text for HTML. */
class CORVANE_API MessageBox : public QMessageBox {
public:
    MessageBox(Icon icon, const QString& title, const QString& text, StandardButtons buttons, QWidget* parent);
};

/** Waits until the user has closed it. */
CORVANE_API void warn(QWidget* parent, const QString& title, const QString& text);
/** Waits for an answer, which is no unless the user says yes. */
CORVANE_API bool confirms(QWidget* parent, const QString& title, const QString& question);

/** A text as a tip shows it, in several lines where it is long. */
CORVANE_API QString asTip(const QString& text);
