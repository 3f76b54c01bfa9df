#include "corvane/pages/LineLayout.h"
#include "corvane/pages/WorksheetDialog.h"
#include <QCoreApplication>
#include <QGridLayout>
#include <QMessageBox>
#include <QRadioButton>
#include <algorithm>

namespace {

// The grid's columns: the lead, then for each column of amounts a word, the code, the amount and the item.
enum Part { Word = 1, Code, Amount, Item, PartsOfColumn = Item };

constexpr int cell(int column, Part part) { return column * PartsOfColumn + part; }

bool isDigit(char character) { return character >= '0' && character <= '9'; }
bool hasDigit(const char* code) { return std::any_of(code, code + qstrlen(code), isDigit); }

/** "12700+" is line 12700. */
QString digitsOf(const char* code)
{
    QString digits;
    std::copy_if(code, code + qstrlen(code), std::back_inserter(digits), isDigit);
    return digits;
}

}

LineLayout::LineLayout(BaseTaxPage* page) : LineLayout(page, page->contents, page) {}
LineLayout::LineLayout(PpgWizardPage* page) : LineLayout(page, page->contents, nullptr) {}

LineLayout::LineLayout(QWidget* page, PageContents& contents, BaseTaxPage* formPage)
    : m_page(page), m_contents(contents), m_formPage(formPage), m_grid(new QGridLayout(page))
{
    contents.namePage();
    page->resize(735, formPage ? 630 : 400);
    m_grid->setSpacing(4);
    m_grid->setColumnStretch(0, 1);
}

LineLayout::~LineLayout()
{
    finishRow();
    m_grid->setRowStretch(m_row.number + 1, 1);
}

void LineLayout::startRow(Column column, const char* caption)
{
    finishRow();
    const int number = m_row.number + 1;
    m_row = Row();
    m_row.number = number;
    m_row.own = m_row.next = column;
    m_row.caption = caption;
}

void LineLayout::finishRow()
{
    if (m_row.captionBox) {
        if (m_row.amounts.empty())
            m_grid->addWidget(m_row.captionBox, m_row.number, cell(m_row.own, Amount));
        else
            m_row.lead.insert(m_row.lead.begin(), m_row.captionBox);
    }
    if (m_row.lead.empty())
        return;
    const int width = m_row.besides > 0 ? cell(Aside, Word) : cell(m_row.own, m_row.own == WholeRow ? Word : Code);
    if (m_row.lead.size() == 1) {
        m_grid->addWidget(m_row.lead[0], m_row.number, 0, 1, width);
        return;
    }
    auto* box = new QHBoxLayout;
    for (QWidget* widget : m_row.lead) {
        const bool takesRest = qobject_cast<StringLineEdit*>(widget) || qobject_cast<UnderlineLabel*>(widget);
        box->addWidget(widget, takesRest ? 1 : 0);
    }
    m_grid->addLayout(box, m_row.number, 0, 1, width);
}

template <class Label> Label* LineLayout::label(const char* text)
{
    auto* shown = new Label(m_page);
    m_contents.setText(shown, text);
    m_row.lastLabel = shown;
    return shown;
}

void LineLayout::placeCode(Column column, const char* code)
{
    if (!*code)
        return;
    auto* shown = new TextLabel(m_page);
    shown->setText(QString::fromUtf8(code));
    shown->setAlignment(Qt::AlignCenter);
    if (hasDigit(code)) {
        QPalette colours = m_page->palette();
        colours.setColor(QPalette::Window, m_page->palette().color(QPalette::WindowText));
        colours.setColor(QPalette::WindowText, m_page->palette().color(QPalette::Window));
        shown->setPalette(colours);
        shown->setAutoFillBackground(true);
        shown->setMargin(2);
    }
    shown->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Fixed);
    m_grid->addWidget(shown, m_row.number, cell(column, Code));
}

void LineLayout::placeItem(Column column, const char* item)
{
    if (*item)
        m_grid->addWidget(new QLabel(QString::fromUtf8(item), m_page), m_row.number, cell(column, Item));
}

LineLayout& LineLayout::line(Column column, const char* code, const char* caption, const char* item)
{
    startRow(column, caption);
    if (*caption) {
        m_row.lead.push_back(label<UnderlineLabel>(caption));
        m_row.lastLabel->setWordWrap(true);
    }
    placeCode(column, code);
    placeItem(column, item);
    m_row.line = hasDigit(code) ? digitsOf(code) : QString::fromUtf8(item);
    return *this;
}

LineLayout& LineLayout::title(const char* text, int points)
{
    return note(text).bold(points);
}

LineLayout& LineLayout::note(const char* text)
{
    startRow(WholeRow, text);
    m_row.lead.push_back(label<TextLabel>(text));
    m_row.lastLabel->setWordWrap(true);
    return *this;
}

LineLayout& LineLayout::gap()
{
    startRow(WholeRow, "");
    m_grid->setRowMinimumHeight(m_row.number, m_page->fontMetrics().height());
    return *this;
}

DoubleLineEdit* LineLayout::place(Column column, CFloatField& field, const char* nameSuffix)
{
    auto* input = new DoubleLineEdit(m_page);
    input->setObjectName(QString::fromStdString(field.name) + nameSuffix);
    m_grid->addWidget(input, m_row.number, cell(column, Amount));
    m_contents.setAccessibleName(input, m_row.caption, column == m_row.own ? m_row.line : m_row.besideLine);
    m_row.amounts.push_back(input);
    return input;
}

LineLayout& LineLayout::amount(CFloatField& field)
{
    m_row.field = &field;
    m_contents.bind(place(std::exchange(m_row.next, m_row.own), field), field);
    return *this;
}

LineLayout& LineLayout::showResult(Column column, CFloatField& field, const char* nameSuffix)
{
    m_row.field = &field;
    DoubleLineEdit* input = place(column, field, nameSuffix);
    input->showResult();
    m_contents.bind(input, field);
    return *this;
}

LineLayout& LineLayout::showAgain(Column column, CFloatField& field)
{
    showResult(column, field, "_1");
    m_row.amounts.back()->setFocusPolicy(Qt::NoFocus);
    return *this;
}

LineLayout& LineLayout::total(CFloatField& field)
{
    return showResult(std::exchange(m_row.next, m_row.own), field);
}

LineLayout& LineLayout::again(CFloatField& field)
{
    return showAgain(std::exchange(m_row.next, m_row.own), field);
}

LineLayout& LineLayout::fixed(const char* text)
{
    auto* shown = label<TextLabel>(text);
    shown->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_grid->addWidget(shown, m_row.number, cell(m_row.own, Amount));
    return *this;
}

LineLayout& LineLayout::carry(const char* sign, const char* item)
{
    placeItem(m_row.own, "=>");
    placeCode(Outer, sign);
    placeItem(Outer, item);
    m_row.besideLine = QString::fromUtf8(item);
    return showAgain(Outer, *m_row.field);
}

LineLayout& LineLayout::beside(const char* word, const char* code)
{
    m_row.next = Column(m_row.besides++);
    if (*word)
        m_grid->addWidget(label<TextLabel>(word), m_row.number, cell(m_row.next, Word));
    placeCode(m_row.next, code);
    m_row.besideLine = digitsOf(code);
    return *this;
}

LineLayout& LineLayout::word(const char* text)
{
    QLabel* shown = label<TextLabel>(text);
    if (m_row.besides == 0) {
        m_row.lead.push_back(shown);
    } else {
        const int from = cell(m_row.besides, Word), to = cell(m_row.own, Code);
        m_grid->addWidget(shown, m_row.number, std::min(from, to - 1), 1, std::max(1, to - from));
        shown->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    }
    return *this;
}

template <class Input, class Field> Input* LineLayout::addToLead(Field& field)
{
    auto* input = new Input(m_page);
    input->setObjectName(QString::fromStdString(field.name));
    m_contents.setAccessibleName(input, m_row.caption, m_row.line);
    m_row.lead.push_back(input);
    return input;
}

LineLayout& LineLayout::text(CStringField& field, const char* word)
{
    if (*word)
        m_row.lead.push_back(label<TextLabel>(word));
    m_contents.bind(addToLead<StringLineEdit>(field), field);
    return *this;
}

LineLayout& LineLayout::date(CDateField& field)
{
    m_contents.bind(addToLead<StyledDateEdit>(field), field);
    return *this;
}

LineLayout& LineLayout::province(CIntField& field)
{
    auto* list = addToLead<CT1ComboBox>(field);
    list->LoadProvs();
    m_contents.bind(list, field);
    return *this;
}

LineLayout& LineLayout::check(CBoolField& field, const char* text)
{
    auto* box = addToLead<StyledCheckBox>(field);
    m_contents.bind(box, field);
    if (*text) {
        m_contents.setText(box, text);
        m_contents.setAccessibleName(box, text, m_row.line);
    } else {
        m_row.lead.pop_back();
        m_row.captionBox = box;
    }
    return *this;
}

LineLayout& LineLayout::choice(CIntField& field, std::initializer_list<const char*> answers)
{
    auto* group = new QButtonGroup(m_page);
    group->setObjectName(QString::fromStdString(field.name));
    for (const char* answer : answers) {
        auto* button = new QRadioButton(m_page);
        const int id = group->buttons().size();
        button->setObjectName(QString("%1_%2").arg(group->objectName()).arg(id));
        m_contents.setText(button, answer);
        group->addButton(button, id);
        m_row.lead.push_back(button);
    }
    m_contents.bind(group, field);
    return *this;
}

LineLayout& LineLayout::opensWorksheet(CWSBaseData& worksheet, const char* title, std::function<void(LineLayout&)> lines)
{
    const auto edited = [&contents = m_contents, field = m_row.field] { emit contents.edited(field); };
    const QString caption = QString::fromUtf8(*title ? title : m_row.caption);
    m_row.amounts.back()->setSource([page = m_page, &worksheet, caption, lines = std::move(lines), edited] {
        openWorksheet(page, worksheet, caption, lines, edited);
    }, true);
    return *this;
}

LineLayout& LineLayout::from(FormKind form)
{
    for (DoubleLineEdit* input : m_row.amounts)
        input->setSource([page = m_formPage, form] { emit page->formWanted(form); }, false);
    return *this;
}

LineLayout& LineLayout::notice(const char* title, const char* text)
{
    m_row.amounts.back()->setSource([page = m_page, title, text] {
        auto* message = new QMessageBox(QMessageBox::Information, QString::fromUtf8(title), QString::fromUtf8(text), QMessageBox::Ok, page);
        message->setAttribute(Qt::WA_DeleteOnClose);
        message->open();
    }, false);
    return *this;
}

LineLayout& LineLayout::tip(const char* text)
{
    m_contents.setToolTip(m_row.amounts.back(), text);
    return *this;
}

LineLayout& LineLayout::bold(int points)
{
    constexpr double TextPoints = 8;
    QFont font = m_page->font();
    font.setBold(true);
    font.setPointSizeF(font.pointSizeF() * points / TextPoints);
    m_row.lastLabel->setFont(font);
    return *this;
}

LineLayout& LineLayout::named(const char* name)
{
    m_row.lastLabel->setObjectName(name);
    return *this;
}
