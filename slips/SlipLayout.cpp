#include "slips/SlipLayout.h"
#include <QGridLayout>
#include <QPushButton>
#include <QRegularExpressionValidator>
#include <algorithm>
#include <cctype>

namespace {

constexpr int Columns = 12, ColumnsOfLineBox = 3, ColumnsOfClaim = 2, Spacing = 4;

}

SlipLayout::SlipLayout(BaseTaxPage* page)
    : PageWords(page), m_grid(new QGridLayout(page)), m_numberWidth(page->fontMetrics().horizontalAdvance("0000") + Spacing)
{
    m_contents.nameLines(QT_TRANSLATE_NOOP("PageContents", "%1, box %2"));
    m_grid->setVerticalSpacing(Spacing);
    m_grid->setHorizontalSpacing(2 * Spacing);
    m_grid->setContentsMargins(PageMargins);
    for (int column = 0; column < Columns; ++column)
        m_grid->setColumnStretch(column, 1);
}

SlipLayout::~SlipLayout()
{
    finishCells();
    m_grid->setRowStretch(m_row + 1, 1);
}

void SlipLayout::startCell(const Place& at)
{
    const int numberWidth = m_table ? m_page->fontMetrics().horizontalAdvance("00") + Spacing : m_numberWidth;
    m_cell = new QHBoxLayout;
    m_cell->setSpacing(Spacing);
    if (at.number && *at.number) {
        TextLabel* number = makeCode(at.number, std::isalnum(static_cast<unsigned char>(*at.number)));
        number->setFixedWidth(numberWidth);
        m_cell->addWidget(number);
    } else if (at.number) {
        m_cell->addSpacing(numberWidth + Spacing);
    }
    (m_table ? m_table : m_grid)->addLayout(m_cell, at.row, at.column, 1, at.span);
}

/** Some boxes have a number and no input. */
void SlipLayout::finishCells()
{
    for (const Place& at : std::exchange(m_next, {})) {
        startCell(at);
        m_cell->addStretch(1);
    }
}

void SlipLayout::startRow()
{
    finishCells();
    m_table = nullptr;
    ++m_row;
    m_boxes.clear();
    m_line.clear();
    m_captions.clear();
}

void SlipLayout::place(QWidget* input)
{
    if (m_next.empty()) {
        startRow();
        m_next.push_back({m_row, 0, Columns});
    }
    startCell(m_next.front());
    m_next.erase(m_next.begin());
    m_cell->addWidget(input, 1);
    nameNext();
}

void SlipLayout::heading(const char* title)
{
    startRow();
    auto* button = new QPushButton(m_page);
    button->setObjectName("btnDELETE_THIS_SLIP");
    m_contents.setText(button, "Delete this slip");
    button->setFocusPolicy(Qt::NoFocus);            // or a blank in what people type would press it
    QObject::connect(button, &QPushButton::clicked, m_formPage, &BaseTaxPage::removalWanted);
    m_grid->addWidget(button, m_row, Columns - ColumnsOfLineBox, 1, ColumnsOfLineBox);
    auto* shown = makeLabel<TextLabel>(title);
    shown->setWordWrap(true);
    makeBold(12);
    m_grid->addWidget(shown, m_row, 0, 1, Columns - ColumnsOfLineBox);
}

SlipLayout& SlipLayout::note(const char* text)
{
    startRow();
    auto* shown = makeLabel<TextLabel>(text);
    shown->setWordWrap(true);
    m_grid->addWidget(shown, m_row, 0, 1, Columns);
    return *this;
}

void SlipLayout::gap()
{
    startRow();
    m_grid->setRowMinimumHeight(m_row, m_page->fontMetrics().height() / 2);
}

SlipLayout& SlipLayout::row(int across)
{
    Q_ASSERT_X(Columns % across == 0, "SlipLayout", "the boxes would not line up");
    startRow();
    m_boxRow = ++m_row;                     // below the captions
    m_span = Columns / across;
    m_rowName = "";
    return *this;
}

SlipLayout& SlipLayout::box(const char* number, const char* caption)
{
    finishCells();
    const Place at{m_boxRow, int(m_boxes.size()) * m_span, m_span, number};
    m_captions = {*caption ? caption : m_rowName};
    if (*caption) {
        auto* shown = makeLabel<TextLabel>(caption);
        shown->setWordWrap(true);
        shown->setAlignment(Qt::AlignLeft | Qt::AlignBottom);
        shown->setContentsMargins(m_numberWidth + Spacing, Spacing, 0, 0);
        m_grid->addWidget(shown, m_boxRow - 1, at.column, 1, m_span);
    }
    m_line = number;
    m_boxes.push_back(at);
    m_next = {at};
    return *this;
}

SlipLayout& SlipLayout::under(const char* number)
{
    finishCells();
    const auto box = std::find_if(m_boxes.begin(), m_boxes.end(), [&](const Place& at) { return !qstrcmp(at.number, number); });
    Q_ASSERT_X(box != m_boxes.end(), "SlipLayout", "the row has no such box");
    m_row = std::max(m_row, ++box->row);
    m_next = {{box->row, box->column, box->span, ""}};
    m_line = number;
    return *this;
}

void SlipLayout::table(const std::vector<Head>& heads)
{
    startRow();
    m_heads = heads;
    m_table = new QGridLayout;
    m_table->setVerticalSpacing(Spacing);
    m_table->setHorizontalSpacing(2 * Spacing);
    m_grid->addLayout(m_table, m_row, 0, 1, Columns);
    int column = 0;
    for (const auto& [number, caption] : heads) {
        m_table->setColumnStretch(++column, 1);
        m_next = {{0, column, 1, number}};
        word(caption);
    }
}

SlipLayout& SlipLayout::tableRow(const char* name, std::vector<const char*> numbers)
{
    const int row = m_table->rowCount();
    m_table->addWidget(makeLabel<TextLabel>(name), row, 0);
    m_rowName = name;
    if (numbers.empty())
        numbers.assign(m_heads.size(), "");
    int column = int(m_heads.size() - numbers.size());
    for (const char* number : numbers)
        m_next.push_back({row, ++column, 1, number});
    nameNext();
    return *this;
}

/** Screen readers tell the next input of a row by the row's caption, and in a table by that of the column as well. */
void SlipLayout::nameNext()
{
    if (m_next.empty())
        return;
    if (!m_table) {
        m_captions = {m_rowName};
        return;
    }
    const auto& [number, caption] = m_heads[m_next.front().column - 1];
    m_captions = {m_rowName, caption};
    m_line = *m_next.front().number ? m_next.front().number : number;
}

/** Several inputs are short ones, which leave more room for the text. */
SlipLayout& SlipLayout::question(const char* text, int inputs)
{
    const int columnsOfText = inputs == 1 ? 4 : 5, span = (Columns - columnsOfText) / inputs;
    startRow();
    auto* shown = makeLabel<TextLabel>(text);
    shown->setWordWrap(true);
    m_grid->addWidget(shown, m_row, 0, 1, columnsOfText);
    for (int i = 0; i < inputs; ++i)
        m_next.push_back({m_row, columnsOfText + i * span, span});
    m_rowName = text;
    nameNext();
    return *this;
}

void SlipLayout::startLine(const char* number, const char* caption, int boxColumn)
{
    startRow();
    auto* shown = makeLabel<UnderlineLabel>(caption);
    shown->setWordWrap(true);
    m_grid->addWidget(shown, m_row, 0, 1, boxColumn);
    m_line = number;
    m_next = {{m_row, boxColumn, ColumnsOfLineBox, number}};
    m_rowName = caption;
    nameNext();
}

SlipLayout& SlipLayout::line(const char* number, const char* caption)
{
    startLine(number, caption, Columns - ColumnsOfLineBox);
    return *this;
}

SlipLayout& SlipLayout::sharedLine(const char* number, const char* caption)
{
    startLine(number, caption, Columns - ColumnsOfClaim - ColumnsOfLineBox);
    m_next.push_back({m_row, Columns - ColumnsOfClaim, ColumnsOfClaim});
    return *this;
}

SlipLayout& SlipLayout::amount(CFloatField& field)
{
    const bool isInBox = !m_next.empty() && m_next.front().number;
    addInput<DoubleLineEdit>(field);
    if (isInBox) {
        m_lastInput->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
        m_lastInput->setMinimumWidth(m_page->fontMetrics().horizontalAdvance("9,999,999.99") + 3 * Spacing);
    } else {
        m_cell->setAlignment(m_lastInput, Qt::AlignLeft);
    }
    return *this;
}

SlipLayout& SlipLayout::total(CFloatField& field)
{
    amount(field);
    return shown();
}

SlipLayout& SlipLayout::claimed(CSharedField& field)
{
    m_captions.push_back("Amount claimed");
    total(field.claimed);
    m_cell->setAlignment(m_lastInput, Qt::AlignRight);
    return *this;
}

SlipLayout& SlipLayout::digits()
{
    auto* edit = static_cast<QLineEdit*>(m_lastInput);
    edit->setValidator(new QRegularExpressionValidator(QRegularExpression("\\d*"), edit));
    return *this;
}

void SlipLayout::whoseDeath(const Slip& slip, const CFloatField& deathBenefit, CIntField& isForOwnDeath)
{
    if (slip.m_isLastReturn)
        question("Is this for the death of the person whose return this is?")
            .choice(isForOwnDeath, {"Yes (the estate or the heir reports it)", "No"})
            .onlyIf([&deathBenefit] { return deathBenefit.isPresent(); });
}

void SlipLayout::afterSpouse(const Slip& slip, CBoolField& isAfterDeath)
{
    check(isAfterDeath, slip.m_isLastReturn
                            ? "Check if the deceased received this slip because their own spouse or common-law partner had died before."
                            : "Check if you received this slip because of the death of your spouse or common-law partner.");
}

SlipLayout& SlipLayout::word(const char* text, Qt::Alignment alignment)
{
    auto* shown = makeLabel<TextLabel>(text);
    shown->setWordWrap(true);
    shown->setAlignment(alignment);
    place(shown);
    if (m_boxes.size() == 1)
        m_rowName = text;
    return *this;
}
