#include "slips/SlipLayout.h"
#include <QGridLayout>
#include <QPushButton>
#include <QRegularExpressionValidator>
#include <algorithm>
#include <cctype>

namespace {

constexpr int Columns = 12, ColumnsOfLineBox = 3, Spacing = 4;

}

SlipLayout::SlipLayout(BaseTaxPage* page)
    : PageWords(page), m_grid(new QGridLayout(page)), m_numberWidth(page->fontMetrics().horizontalAdvance("0000") + Spacing)
{
    m_contents.nameLines(QT_TRANSLATE_NOOP("PageContents", "%1, box %2"));
    m_grid->setVerticalSpacing(Spacing);
    m_grid->setHorizontalSpacing(3 * Spacing);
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
    m_cell = new QHBoxLayout;
    m_cell->setSpacing(Spacing);
    if (at.number && *at.number) {
        TextLabel* number = makeCode(at.number, std::isalnum(static_cast<unsigned char>(*at.number)));
        number->setFixedWidth(m_numberWidth);
        m_cell->addWidget(number);
    } else if (at.number) {
        m_cell->addSpacing(m_numberWidth + Spacing);
    }
    m_grid->addLayout(m_cell, at.row, at.column, 1, at.span);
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
    m_cell->addWidget(input, qobject_cast<StyledCheckBox*>(input) ? 0 : 1);
}

void SlipLayout::heading(const char* title)
{
    startRow();
    auto* button = new QPushButton(m_page);
    button->setObjectName("btnDELETE_THIS_SLIP");
    m_contents.setText(button, "Delete this slip");
    QObject::connect(button, &QPushButton::clicked, m_formPage, &BaseTaxPage::removalWanted);
    m_grid->addWidget(button, m_row, Columns - ColumnsOfLineBox, 1, ColumnsOfLineBox);
    if (*title) {
        auto* shown = makeLabel<TextLabel>(title);
        shown->setWordWrap(true);
        makeBold(12);
        m_grid->addWidget(shown, m_row, 0, 1, Columns - ColumnsOfLineBox);
    }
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
    const Place at{m_boxRow, int(m_boxes.size()) * m_span, m_span, *number || m_heads.empty() ? number : nullptr};
    m_captions = {caption};
    if (*caption) {
        auto* shown = makeLabel<TextLabel>(caption);
        shown->setWordWrap(true);
        shown->setAlignment(Qt::AlignLeft | Qt::AlignBottom);
        shown->setContentsMargins(m_numberWidth + Spacing, Spacing, 0, 0);
        m_grid->addWidget(shown, m_boxRow - 1, at.column, 1, m_span);
    } else {
        m_captions = {m_rowName, m_boxes.size() < m_heads.size() ? m_heads[m_boxes.size()] : ""};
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

void SlipLayout::heads(const std::vector<std::pair<const char*, const char*>>& heads)
{
    std::vector<const char*> captions;
    row(int(heads.size()));
    for (const auto& [number, caption] : heads) {
        box(number, "").word(caption);
        captions.push_back(caption);
    }
    m_heads = std::move(captions);
}

SlipLayout& SlipLayout::question(const char* text)
{
    constexpr int ColumnsOfText = 4;
    startRow();
    auto* shown = makeLabel<TextLabel>(text);
    shown->setWordWrap(true);
    m_grid->addWidget(shown, m_row, 0, 1, ColumnsOfText);
    m_captions = {text};
    m_next = {{m_row, ColumnsOfText, Columns - ColumnsOfText}};
    return *this;
}

SlipLayout& SlipLayout::line(const char* number, const char* caption, int boxes)
{
    startRow();
    const int end = Columns - boxes * ColumnsOfLineBox;
    auto* shown = makeLabel<UnderlineLabel>(caption);
    shown->setWordWrap(true);
    m_grid->addWidget(shown, m_row, 0, 1, end);
    m_captions = {caption};
    m_line = number;
    m_next = {{m_row, end, ColumnsOfLineBox, number}};
    if (boxes > 1)
        m_next.push_back({m_row, end + ColumnsOfLineBox, ColumnsOfLineBox, ""});
    return *this;
}

SlipLayout& SlipLayout::amount(CFloatField& field)
{
    const bool isInBox = !m_next.empty() && m_next.front().number;
    addInput<DoubleLineEdit>(field);
    if (isInBox)
        m_lastInput->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
    else
        m_cell->setAlignment(m_lastInput, Qt::AlignLeft);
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
    return total(field.claimed);
}

/** The text beside the box goes on in the next line where it has no room. */
SlipLayout& SlipLayout::check(CBoolField& field, const char* text)
{
    m_captions = {text};
    addTickBox(field, "");
    auto* shown = makeLabel<TextLabel>(text);
    shown->setWordWrap(true);
    shown->setBox(static_cast<StyledCheckBox*>(m_lastInput));
    m_cell->addWidget(shown, 1);
    return *this;
}

SlipLayout& SlipLayout::digits()
{
    auto* edit = static_cast<QLineEdit*>(m_lastInput);
    edit->setValidator(new QRegularExpressionValidator(QRegularExpression("\\d*"), edit));
    return *this;
}

SlipLayout& SlipLayout::word(const char* text)
{
    auto* shown = makeLabel<TextLabel>(text);
    shown->setWordWrap(true);
    place(shown);
    if (m_boxes.size() == 1)
        m_rowName = text;
    return *this;
}
