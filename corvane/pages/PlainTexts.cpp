#include "corvane/pages/PlainTexts.h"
#include <QApplication>

/** A worksheet that is open gets the keyboard back from the message, and not the window behind it, which is closed for keys. */
static QWidget* frontOf(QWidget* parent) { return QApplication::activeModalWidget() ? QApplication::activeModalWidget() : parent; }

MessageBox::MessageBox(Icon icon, const QString& title, const QString& text, StandardButtons buttons, QWidget* parent)
    : QMessageBox(icon, title, {}, buttons, frontOf(parent))
{
    setTextFormat(Qt::PlainText);               // before it has the text
    setText(text);
}

void warn(QWidget* parent, const QString& title, const QString& text)
{
    MessageBox(QMessageBox::Warning, title, text, QMessageBox::Ok, parent).exec();
}

bool confirms(QWidget* parent, const QString& title, const QString& question)
{
    MessageBox box(QMessageBox::Question, title, question, QMessageBox::Yes | QMessageBox::No, parent);
    box.setDefaultButton(QMessageBox::No);
    return box.exec() == QMessageBox::Yes;
}

QString asTip(const QString& text)
{
    constexpr int MostOnOneLine = 60;
    const char* const paragraph = text.size() <= MostOnOneLine ? "<p style='white-space:pre'>" : "<p>";
    return paragraph + text.toHtmlEscaped().replace('\n', "<br>") + "</p>";
}
