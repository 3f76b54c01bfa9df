#include "corvane/pages/QuestionLayout.h"
#include <QFrame>
#include <QGridLayout>
#include <QPushButton>
#include <QVBoxLayout>
#include <numeric>

QuestionLayout::QuestionLayout(BaseTaxPage* page) : PageWords(page), m_parts(new QVBoxLayout(page))
{
    m_parts->setSpacing(page->fontMetrics().height());
    m_parts->setContentsMargins(PageMargins);
}

QuestionLayout::QuestionLayout(PpgWizardPage* page) : PageWords(page), m_parts(new QVBoxLayout(page)) {}

QuestionLayout::~QuestionLayout()
{
    finishPart();
    m_parts->addStretch(1);
}

void QuestionLayout::below(std::initializer_list<int> widths)
{
    m_sideBySide = new QHBoxLayout;
    m_sideBySide->setSpacing(m_page->fontMetrics().height() * 3 / 2);
    m_parts->addLayout(m_sideBySide);
    beside(widths);
}

void QuestionLayout::beside(std::initializer_list<int> widths)
{
    finishPart();
    m_grid = new QGridLayout;
    m_grid->setSpacing(Gap);
    m_sideBySide->addLayout(m_grid, 1);
    int column = 0;
    for (const int width : widths)
        m_grid->setColumnStretch(column++, width);
    m_row = -1;
    m_texts.clear();
    m_hasInput = false;
}

/** Keeps its rows together at the top where the part beside it is longer. */
void QuestionLayout::finishPart()
{
    if (m_grid)
        m_grid->setRowStretch(m_row + 1, 1);
}

QuestionLayout& QuestionLayout::row(std::initializer_list<int> spans)
{
    Q_ASSERT_X(std::accumulate(spans.begin(), spans.end(), 0) <= m_grid->columnCount(), "QuestionLayout", "the row is wider than its part");
    ++m_row;
    m_column = 0;
    m_spans = spans;
    if (std::exchange(m_hasInput, false))
        m_texts.clear();
    findCaptions();
    return *this;
}

/** Those of the next cell. */
void QuestionLayout::findCaptions()
{
    const auto beyond = m_texts.upper_bound(m_column);
    m_captions = {m_group};
    if (beyond != m_texts.begin())
        m_captions.insert(m_captions.end(), std::prev(beyond)->second.begin(), std::prev(beyond)->second.end());
}

void QuestionLayout::placeInCell(QWidget* widget)
{
    Q_ASSERT_X(!m_spans.empty(), "QuestionLayout", "the row has no cell left");
    if (widget)
        m_grid->addWidget(widget, m_row, m_column, 1, m_spans.front());
    m_column += m_spans.front();
    m_spans.erase(m_spans.begin());
    findCaptions();
}

void QuestionLayout::place(QWidget* input)
{
    m_hasInput = true;
    input->setMinimumHeight(m_page->fontMetrics().height() + 8);        // so that rows side by side are level
    placeInCell(input);
}

QuestionLayout& QuestionLayout::space()
{
    placeInCell(nullptr);
    return *this;
}

QuestionLayout& QuestionLayout::caption(const char* text)
{
    makeLabel<TextLabel>(text)->setWordWrap(true);
    m_texts[m_column].push_back(text);
    placeInCell(m_lastLabel);
    return *this;
}

QuestionLayout& QuestionLayout::note(const char* text) { return row({m_grid->columnCount()}).caption(text); }

QuestionLayout& QuestionLayout::code(const char* line)
{
    placeInCell(makeCode(line));
    return *this;
}

void QuestionLayout::remark(const char* text)
{
    note(text);
    m_texts.clear();
}

QuestionLayout& QuestionLayout::heading(const char* text, int points)
{
    m_group = "";
    placeInCell(makeHeading(text, points));
    m_texts.clear();
    return *this;
}

QuestionLayout& QuestionLayout::title(const char* text, int points) { return row({m_grid->columnCount()}).heading(text, points); }

void QuestionLayout::group(const char* text, int points)
{
    title(text, points);
    about(text);
}

void QuestionLayout::gap()
{
    row({m_grid->columnCount()}).placeInCell(makeGap());
}

QuestionLayout& QuestionLayout::link(const char* text, const WebPage& page)
{
    auto* label = new QLabel(m_page);
    m_contents.setLink(label, text, page);
    label->setWordWrap(true);
    m_lastLabel = label;
    m_texts[m_column].push_back(text);
    placeInCell(label);
    return *this;
}

QuestionLayout& QuestionLayout::amount(CFloatField& field)
{
    addInput<DoubleLineEdit>(field);
    m_lastInput->setSizePolicy(QSizePolicy::Expanding, QSizePolicy::Fixed);
    return *this;
}

QuestionLayout& QuestionLayout::check(CBoolField& field, const char* text)
{
    std::vector<const char*> inGroup = m_captions;
    inGroup.push_back(text);
    addTickBox(field, text);
    if (*m_group)
        m_contents.setAccessibleName(m_lastInput, inGroup);
    m_captions.push_back(text);
    return *this;
}

QuestionLayout& QuestionLayout::answer(CIntField& field, int number, const char* text)
{
    addAnswer(field, number, text);
    m_captions.push_back(text);
    return *this;
}

QuestionLayout& QuestionLayout::button(const char* name, const char* text, std::function<void()> click)
{
    auto* button = new QPushButton(m_page);
    button->setObjectName(name);
    m_contents.setText(button, text);
    QObject::connect(button, &QPushButton::clicked, m_page, std::move(click));
    placeInCell(button);
    return *this;
}

void QuestionLayout::rule(const char* name)
{
    auto* line = new QFrame(m_page);
    line->setObjectName(name);
    line->setFrameShape(QFrame::HLine);
    line->setFrameShadow(QFrame::Sunken);
    row({m_grid->columnCount()}).placeInCell(line);
}
