#include "corvane/pages/LineLayout.h"
#include "corvane/pages/WorksheetDialog.h"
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
    contents.namePage(typeid(*page));
    page->resize(735, formPage ? 630 : 400);
    m_grid->setSpacing(4);
    m_grid->setColumnStretch(0, 1);
}

LineLayout::~LineLayout()
{
    finishRow();
    m_grid->setRowStretch(m_row.number + 1, 1);
}

void LineLayout::startRow(Column column)
{
    finishRow();
    const int number = m_row.number + 1;
    m_row = Row();
    m_row.number = number;
    m_row.own = m_row.next = column;
}

void LineLayout::finishRow()
{
    if (m_row.captionBox && m_row.amounts.empty())
        m_grid->addWidget(m_row.captionBox, m_row.number, cell(m_row.own, Amount));
    else if (m_row.captionBox)
        m_row.lead.insert(m_row.lead.begin(), m_row.captionBox);
    if (m_row.lead.empty())
        return;
    const bool reachesToCode = m_row.own != WholeRow && m_row.firstBeside == WholeRow;
    const int width = reachesToCode ? cell(m_row.own, Code) : cell(m_row.firstBeside, Word);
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
    shown->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Fixed);
    if (hasDigit(code)) {
        QPalette colours = m_page->palette();
        colours.setColor(QPalette::Window, m_page->palette().color(QPalette::WindowText));
        colours.setColor(QPalette::WindowText, m_page->palette().color(QPalette::Window));
        shown->setPalette(colours);
        shown->setAutoFillBackground(true);
        shown->setMargin(2);
    }
    m_grid->addWidget(shown, m_row.number, cell(column, Code));
}

void LineLayout::placeItem(Column column, const char* item)
{
    if (!*item)
        return;
    auto* shown = new TextLabel(m_page);
    shown->setText(QString::fromUtf8(item));
    m_grid->addWidget(shown, m_row.number, cell(column, Item));
}

LineLayout& LineLayout::line(Column column, const char* code, const char* caption, const char* item)
{
    startRow(column);
    m_row.captions = std::move(m_notes);
    m_row.captions.push_back(caption);
    m_notes.clear();
    auto* shown = label<UnderlineLabel>(caption);
    shown->setWordWrap(true);
    m_row.lead.push_back(shown);
    placeCode(column, code);
    placeItem(column, item);
    m_row.line = hasDigit(code) ? digitsOf(code) : QString::fromUtf8(item);
    return *this;
}

LineLayout& LineLayout::title(const char* text, int points)
{
    note(text);
    m_notes.clear();
    return bold(points);
}

LineLayout& LineLayout::note(const char* text)
{
    startRow(WholeRow);
    m_notes.push_back(text);
    auto* shown = label<TextLabel>(text);
    shown->setWordWrap(true);
    m_row.lead.push_back(shown);
    return *this;
}

LineLayout& LineLayout::gap()
{
    startRow(WholeRow);
    m_notes.clear();
    m_grid->setRowMinimumHeight(m_row.number, m_page->fontMetrics().height());
    return *this;
}

DoubleLineEdit* LineLayout::place(Column column, CFloatField& field, const char* nameSuffix)
{
    auto* input = new DoubleLineEdit(m_page);
    input->setObjectName(QString::fromStdString(field.name) + nameSuffix);
    m_grid->addWidget(input, m_row.number, cell(column, Amount));
    m_contents.setAccessibleName(input, m_row.captions, column == m_row.own ? m_row.line : m_row.besideLine);
    m_row.amounts.push_back(input);
    m_row.lastInput = input;
    m_row.lastAmount = &field;
    return input;
}

LineLayout& LineLayout::amount(CFloatField& field)
{
    m_contents.bind(place(std::exchange(m_row.next, m_row.own), field), field);
    return *this;
}

LineLayout& LineLayout::showResult(Column column, CFloatField& field, const char* nameSuffix)
{
    DoubleLineEdit* input = place(column, field, nameSuffix);
    input->showResult();
    m_contents.bind(input, field);
    return *this;
}

LineLayout& LineLayout::showAgain(Column column, CFloatField& field)
{
    showResult(column, field, "_1");
    m_row.lastInput->setFocusPolicy(Qt::NoFocus);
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
    shown->setContentsMargins(0, 0, 4, 0);          // in line with the amounts
    m_grid->addWidget(shown, m_row.number, cell(m_row.own, Amount));
    return *this;
}

LineLayout& LineLayout::carry(const char* sign, const char* item)
{
    if (m_row.line.isEmpty())
        m_contents.setAccessibleName(m_row.lastInput, m_row.captions, QString::fromUtf8(item));
    placeItem(m_row.own, "=>");
    placeCode(Outer, sign);
    placeItem(Outer, item);
    m_row.besideLine = QString::fromUtf8(item);
    return showAgain(Outer, *m_row.lastAmount);
}

LineLayout& LineLayout::beside(const char* word, const char* code)
{
    if (m_row.firstBeside == WholeRow)
        m_row.firstBeside = m_row.next = m_row.own == Aside ? Far : Aside;
    else
        m_row.next = Column(m_row.lastBeside + 1);
    m_row.lastBeside = m_row.next;
    if (*word)
        m_grid->addWidget(label<TextLabel>(word), m_row.number, cell(m_row.next, Word));
    placeCode(m_row.next, code);
    m_row.besideLine = digitsOf(code);
    return *this;
}

LineLayout& LineLayout::word(const char* text)
{
    auto* shown = label<TextLabel>(text);
    if (m_row.firstBeside == WholeRow) {
        m_row.lead.push_back(shown);
        return *this;
    }
    const int to = cell(m_row.own, Code), from = std::min(cell(m_row.lastBeside + 1, Word), to - 1);
    shown->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_grid->addWidget(shown, m_row.number, from, 1, to - from);
    return *this;
}

template <class Input, class Field> Input* LineLayout::addToLead(Field& field)
{
    auto* input = new Input(m_page);
    input->setObjectName(QString::fromStdString(field.name));
    m_contents.setAccessibleName(input, m_row.captions, m_row.line);
    if constexpr (std::is_same_v<CT1ComboBox, Input>)
        input->LoadProvs();
    m_contents.bind(input, field);
    m_row.lead.push_back(input);
    m_row.lastInput = input;
    return input;
}

LineLayout& LineLayout::text(CStringField& field, const char* word)
{
    if (*word)
        m_row.lead.push_back(label<TextLabel>(word));
    addToLead<StringLineEdit>(field);
    return *this;
}

LineLayout& LineLayout::date(CDateField& field)
{
    addToLead<StyledDateEdit>(field);
    return *this;
}

LineLayout& LineLayout::province(CIntField& field)
{
    addToLead<CT1ComboBox>(field);
    return *this;
}

LineLayout& LineLayout::check(CBoolField& field, const char* text)
{
    auto* box = addToLead<StyledCheckBox>(field);
    if (*text) {
        m_contents.setText(box, text);
        m_contents.setAccessibleName(box, {text}, m_row.line);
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
        std::vector<const char*> name = m_row.captions;
        name.push_back(answer);
        m_contents.setAccessibleName(button, name, m_row.line);
        group->addButton(button, id);
        m_row.lead.push_back(button);
    }
    m_contents.bind(group, field);
    return *this;
}

LineLayout& LineLayout::shown()
{
    if (auto* edit = qobject_cast<StringLineEdit*>(m_row.lastInput))
        edit->showResult();
    else
        m_row.lastInput->setEnabled(false);
    return *this;
}

LineLayout& LineLayout::setSource(std::function<void()> open, bool insteadOfTyping)
{
    auto* edit = qobject_cast<StringLineEdit*>(m_row.lastInput);
    Q_ASSERT_X(edit, "LineLayout", "only an amount or a text has a source");
    edit->setSource(std::move(open), insteadOfTyping);
    return *this;
}

LineLayout& LineLayout::opensWorksheet(CWSBaseData& worksheet, const char* title, std::function<std::shared_ptr<CWSBaseData>()> copy,
                                       std::function<void(LineLayout&)> lines)
{
    const QString caption = QString::fromUtf8(*title ? title : m_row.captions.back());
    const auto open = [page = m_page, input = m_row.lastInput, &contents = m_contents, &worksheet, caption, copy, lines] {
        CField* field = contents.fieldOf(input);
        if (!field)
            return;                         // the form has gone, and the worksheet with it
        auto* dialog = new WorksheetDialog(page, contents, worksheet, copy(), caption, lines);
        dialog->setAttribute(Qt::WA_DeleteOnClose);
        QObject::connect(dialog, &QDialog::accepted, &contents, [&contents, field] { emit contents.edited(field); });
        dialog->open();
    };
    return setSource(open, true);
}

LineLayout& LineLayout::from(FormKind form)
{
    Q_ASSERT_X(m_formPage, "LineLayout", "only the page of a form leads to other forms");
    for (DoubleLineEdit* input : m_row.amounts)
        input->setSource([page = m_formPage, form] { emit page->formWanted(form); }, false);
    return *this;
}

LineLayout& LineLayout::notice(const char* title, const char* text)
{
    return setSource([page = m_page, title, text] {
        auto* message = new QMessageBox(QMessageBox::Information, QString::fromUtf8(title), QString::fromUtf8(text), QMessageBox::Ok, page);
        message->setAttribute(Qt::WA_DeleteOnClose);
        message->open();
    }, false);
}

LineLayout& LineLayout::tip(const char* text)
{
    m_contents.setToolTip(m_row.lastInput, text);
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
