#pragma once
#include "corvane/pages/PageBuilder.h"
#include <map>

class QGridLayout;
class QHBoxLayout;
class QVBoxLayout;

/**
 * Sets out a page of questions. Each of its parts is a grid with columns of its own; what is added to a row fills its cells from
 * left to right. Screen readers tell an input by the texts at its left or, without any, by those above it. `newPage`
 * creates it, or the constructor of a page's own class.
 */
class CORVANE_API QuestionLayout : public PageWords<QuestionLayout> {
public:
    explicit QuestionLayout(BaseTaxPage* page);
    explicit QuestionLayout(PpgWizardPage* page);
    /** For some rows of a page that another layout sets out. */
    QuestionLayout(PageBuilder* page, QVBoxLayout* parts, std::initializer_list<int> widths) : PageWords(page), m_parts(parts)
    {
        below(widths);
    }
    ~QuestionLayout();

    // A part, whose columns have these widths in proportion to one another
    void below(std::initializer_list<int> widths);                      // below the former one
    void beside(std::initializer_list<int> widths);                     // at its right

    /** A row whose cells span these numbers of columns. */
    QuestionLayout& row(std::initializer_list<int> spans);
    QuestionLayout& title(const char* text, int points = 12);           // a row of its own, as are the next five
    void group(const char* title, int points = 12);                     // whose inputs are told with the title: it has others' captions
    void about(const char* whom) { m_group = whom; }                    // the same for the next inputs, without a title
    QuestionLayout& note(const char* text);
    void remark(const char* text);                                      // a note that no input's name takes up
    void gap();
    void rule(const char* name);

    QuestionLayout& space();                                            // a cell that stays empty
    QuestionLayout& heading(const char* text, int points = 12);         // a title that leaves room in its row
    QuestionLayout& caption(const char* text);
    QuestionLayout& code(const char* line);                             // the line code of the next input
    QuestionLayout& link(const char* text, const WebPage& page);
    QuestionLayout& amount(CFloatField& field);
    QuestionLayout& check(CBoolField& field, const char* text);         // which is the caption of the next cell as well
    /** One answer of a `choice` whose answers stand apart, and the next cell's caption. What `onlyIf` says of one holds for all of them. */
    QuestionLayout& answer(CIntField& field, int number, const char* text);
    QuestionLayout& button(const char* name, const char* text, std::function<void()> click);

private:
    void place(QWidget* input) override;
    void placeInCell(QWidget* widget);
    void findCaptions();

    void finishPart();

    QVBoxLayout* const m_parts;
    QHBoxLayout* m_sideBySide = nullptr;
    QGridLayout* m_grid = nullptr;
    int m_row = 0;
    int m_column = 0;                       // where the next cell begins
    std::vector<int> m_spans;               // of the row's cells that are still empty
    const char* m_group = "";
    std::map<int, std::vector<const char*>> m_texts;    // by column, since the last row with an input
    bool m_hasInput = false;
};
