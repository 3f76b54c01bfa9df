#include "corvane/pages/Heading.h"
#include <QAccessibleWidget>
#include <QCoreApplication>
#include <QKeyEvent>
#include <QPainter>
#include <algorithm>

namespace {

/** Tells screen readers that it opens, and whether it is open. */
class AccessibleHeading : public QAccessibleWidget {
public:
    explicit AccessibleHeading(Heading* heading) : QAccessibleWidget(heading, QAccessible::Button) {}

    QString text(QAccessible::Text kind) const override
    {
        return kind == QAccessible::Name ? heading()->text() : QAccessibleWidget::text(kind);
    }
    QAccessible::State state() const override
    {
        QAccessible::State state = QAccessibleWidget::state();
        state.expandable = true;
        state.expanded = heading()->isOpen();
        state.collapsed = !heading()->isOpen();
        return state;
    }
    QStringList actionNames() const override { return {pressAction()}; }
    void doAction(const QString& action) override
    {
        if (action == pressAction())
            heading()->setOpen(!heading()->isOpen());
    }

    static QAccessibleInterface* make(const QString&, QObject* object)
    {
        auto* heading = qobject_cast<Heading*>(object);
        return heading && heading->focusPolicy() != Qt::NoFocus ? new AccessibleHeading(heading) : nullptr;
    }

private:
    Heading* heading() const { return static_cast<Heading*>(object()); }
};

void makeHeadingsAccessible() { QAccessible::installFactory(&AccessibleHeading::make); }
Q_COREAPP_STARTUP_FUNCTION(makeHeadingsAccessible)

}

void Heading::fold(const std::vector<QWidget*>& part)
{
    m_part = part;
    setContentsMargins(fontMetrics().height() * 3 / 4, 0, 0, 0);           // for the arrow
    setFocusPolicy(Qt::TabFocus);
    setCursor(Qt::PointingHandCursor);
    setOpen(false);
}

bool Heading::holds(const QWidget& widget) const
{
    return std::ranges::any_of(m_part, [&widget](const QWidget* each) { return each == &widget || each->isAncestorOf(&widget); });
}

void Heading::setOpen(bool isOpen)
{
    if (m_part.empty() || isOpen == m_isOpen)
        return;
    m_isOpen = isOpen;
    if (isOpen) {
        for (QWidget* each : std::exchange(m_folded, {}))
            each->show();
    } else {
        std::ranges::copy_if(m_part, std::back_inserter(m_folded), [](const QWidget* each) {
            return !(each->isHidden() && each->testAttribute(Qt::WA_WState_ExplicitShowHide));
        });
        for (QWidget* each : m_folded)
            each->hide();
    }
    update();
    QAccessible::State changed;
    changed.expanded = true;
    QAccessibleStateChangeEvent event(this, changed);
    QAccessible::updateAccessibility(&event);
}

void Heading::paintEvent(QPaintEvent* event)
{
    TextLabel::paintEvent(event);
    if (m_part.empty())
        return;
    QPainter painter(this);
    if (hasFocus()) {
        QStyleOptionFocusRect option;
        option.initFrom(this);
        style()->drawPrimitive(QStyle::PE_FrameFocusRect, &option, &painter, this);
    }
    const double room = contentsMargins().left(), half = room / 3;          // that of a style is hardly seen beside a title
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(Qt::NoPen);
    painter.setBrush(palette().color(foregroundRole()));
    painter.translate(room / 2, height() / 2.0);
    painter.rotate(m_isOpen ? 90 : 0);
    painter.drawPolygon(QPolygonF({{-half / 2, -half}, {half / 2, 0}, {-half / 2, half}}));
}

void Heading::mousePressEvent(QMouseEvent* event)
{
    if (m_part.empty() || event->button() != Qt::LeftButton)
        return TextLabel::mousePressEvent(event);
    setFocus(Qt::MouseFocusReason);         // or an input that it folds away would hand the cursor on
    if (event->type() != QEvent::MouseButtonDblClick)               // which would close at once what it has opened
        setOpen(!m_isOpen);
}

void Heading::keyPressEvent(QKeyEvent* event)
{
    switch (event->key()) {
    case Qt::Key_Space:
    case Qt::Key_Return:
    case Qt::Key_Enter: return setOpen(!m_isOpen);
    default: TextLabel::keyPressEvent(event);
    }
}

void unfold(const QWidget& input)
{
    for (Heading* heading : input.window()->findChildren<Heading*>()) {
        if (heading->holds(input))
            heading->setOpen(true);
    }
}
