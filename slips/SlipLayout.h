#pragma once
#include "corvane/pages/pages.h"
#include "slips/SharedSlip.h"

class QGridLayout;
class QHBoxLayout;

/**
 * Sets out a page as the paper slip: numbered boxes side by side, each below its caption, and lines with their box at the right. An
 * input that follows neither a box nor a line has a row of its own. The Tab key follows the order of the calls.
 */
class SlipLayout : public PageWords<SlipLayout> {
public:
    explicit SlipLayout(BaseTaxPage* page);
    ~SlipLayout();

    /** The slip's title and the button that deletes it. */
    void heading(const char* title);
    SlipLayout& note(const char* text);
    void gap();

    /** A row with room for so many boxes, a divisor of 12. */
    SlipLayout& row(int across = 3);
    SlipLayout& box(const char* number, const char* caption);           // the next input or word fills it
    SlipLayout& under(const char* number);                              // a further place, below that box of the row

    using Head = std::pair<const char*, const char*>;                   // a column's number and caption
    /** A table, which takes the place of a row. */
    void table(const std::vector<Head>& heads);
    /** The next inputs fill the table's next row; one with numbers of its own has only as many places, in the last columns. */
    SlipLayout& tableRow(const char* name, std::vector<const char*> numbers = {});

    /** A row with a caption and, beside it, the next input, or so many inputs and words. */
    SlipLayout& question(const char* text, int inputs = 1);
    /** A row whose caption leads to a box at the right. */
    SlipLayout& line(const char* number, const char* caption);
    /** The same for a shared amount: beside the box is a place for what this person claims. */
    SlipLayout& sharedLine(const char* number, const char* caption);

    SlipLayout& amount(CFloatField& field);                             // typed
    SlipLayout& total(CFloatField& field);                              // computed
    SlipLayout& claimed(CSharedField& field);                           // what this person claims of a shared amount
    SlipLayout& word(const char* text, Qt::Alignment alignment = Qt::AlignLeft);
    SlipLayout& digits();                                               // all that the text just added may hold
    /** A row that only the return of somebody who died has. */
    void whoseDeath(const Slip& slip, const CFloatField& deathBenefit, CIntField& isForOwnDeath);
    /** Whether the slip came because the spouse died. In a last return, who reads this may be the widow or widower. */
    void afterSpouse(const Slip& slip, CBoolField& isAfterDeath);

    // Box and input in one
    template <class Field> SlipLayout& box(const char* number, const char* caption, Field& field)
    {
        return box(number, caption).fill(field);
    }
    template <class Field> SlipLayout& line(const char* number, const char* caption, Field& field)
    {
        return line(number, caption).fill(field);
    }
    SlipLayout& line(const char* number, const char* caption, CSharedField& field)
    {
        return sharedLine(number, caption).amount(field).claimed(field);
    }

private:
    /** Where an input goes. Its number stands before it; an empty one only keeps the room. */
    struct Place {
        int row, column, span;
        const char* number = nullptr;       // without that room
    };

    SlipLayout& fill(CFloatField& field) { return amount(field); }
    SlipLayout& fill(CStringField& field) { return text(field); }
    void place(QWidget* input) override;
    void startCell(const Place& at);
    void startRow();
    void finishCells();
    void nameNext();
    void startLine(const char* number, const char* caption, int boxColumn);

    QGridLayout* const m_grid;
    const int m_numberWidth;
    int m_row = -1;
    QHBoxLayout* m_cell = nullptr;          // the last one
    std::vector<Place> m_next;              // of the inputs to come
    std::vector<Place> m_boxes;             // of the row
    int m_boxRow = 0, m_span = 0;           // of each of them
    QGridLayout* m_table = nullptr;         // while its rows are added
    std::vector<Head> m_heads;
    const char* m_rowName = "";             // tells what has no caption of its own
};
