#pragma once
#include "corvane/pages/Inputs.h"

/** The title of a part of a page. It may fold that part away, which a click, the space bar or Return opens and closes. */
class CORVANE_API Heading : public TextLabel {
    Q_OBJECT
public:
    using TextLabel::TextLabel;

    /** Folds these away until it is opened. */
    void fold(const std::vector<QWidget*>& part);
    /** Whether it folds the widget, be it open or not. */
    bool holds(const QWidget& widget) const;
    bool isOpen() const { return m_isOpen; }
    void setOpen(bool isOpen);

protected:
    void paintEvent(QPaintEvent* event) override;
    void mousePressEvent(QMouseEvent* event) override;
    void keyPressEvent(QKeyEvent* event) override;

private:
    std::vector<QWidget*> m_part;
    std::vector<QWidget*> m_folded;         // of the part: it may have hidden others itself
    bool m_isOpen = true;
};

/** Opens the heading that folds the input away, if one does. */
CORVANE_API void unfold(const QWidget& input);
