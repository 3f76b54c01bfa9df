#pragma once
#include "corvane/pages/Page.h"
#include <initializer_list>

class QGridLayout;

/**
 * Sets out a page as the paper form: a row for each line, the caption at the left, up to three columns of amounts at the
 * right. One statement makes one row, and the Tab key follows the order of the calls. Texts are literals, which the page keeps
 * for retranslation. Create it in the constructor of the page's class; the last row is done when it goes.
 */
class CORVANE_API LineLayout {
public:
    explicit LineLayout(BaseTaxPage* page);
    explicit LineLayout(PpgWizardPage* page);
    LineLayout(const LineLayout&) = delete;
    ~LineLayout();

    // Rows. The code stands before the amount: a line code, a sign, or both ("12700+"). The item is the form's own number.
    LineLayout& outer(const char* code, const char* caption, const char* item = "") { return line(Outer, code, caption, item); }
    LineLayout& inner(const char* code, const char* caption, const char* item = "") { return line(Inner, code, caption, item); }
    LineLayout& aside(const char* code, const char* caption, const char* item = "") { return line(Aside, code, caption, item); }
    LineLayout& title(const char* text, int points = 12);
    LineLayout& note(const char* text);
    LineLayout& gap();

    // What stands in the amount's place
    LineLayout& amount(CFloatField& field);                         // typed
    LineLayout& total(CFloatField& field);                          // computed
    LineLayout& again(CFloatField& field);                          // shown elsewhere as well
    LineLayout& fixed(const char* text);
    LineLayout& carry(const char* sign, const char* item);          // the inner amount once more, in the outer column

    /** A further amount in the row, left of its own: the next `amount` or `total` fills it. */
    LineLayout& beside(const char* word, const char* code);

    // Between the caption and the code. A box without a text of its own belongs to the caption; it takes the amount's place
    // where the row has no amount.
    LineLayout& word(const char* text);
    LineLayout& text(CStringField& field, const char* word = "");
    LineLayout& check(CBoolField& field, const char* text = "");
    LineLayout& choice(CIntField& field, std::initializer_list<const char*> answers);
    LineLayout& date(CDateField& field);
    LineLayout& province(CIntField& field);
    LineLayout& shown();                                            // the input just added only shows its value

    // Where the amount or text just added comes from. A worksheet has a function lines(LineLayout&, Worksheet&) that sets out its
    // page.
    template <class Worksheet> LineLayout& opens(Worksheet& worksheet, const char* title = "")
    {
        const auto copy = [&worksheet] {
            const auto made = std::make_shared<Worksheet>();
            made->copyFrom(worksheet);
            return made;
        };
        return opensWorksheet(worksheet, title, copy, [&worksheet](LineLayout& page) { lines(page, worksheet); });
    }
    LineLayout& from(FormKind form);                                // also that of the amounts beside it
    LineLayout& notice(const char* title, const char* text);
    LineLayout& tip(const char* text);                              // of the input just added

    // The caption or word just added
    LineLayout& bold(int points);                                   // 8 is the size of the page's text
    LineLayout& named(const char* name);

private:
    enum Column { Far, Aside, Inner, Outer, WholeRow };

    struct Row {
        int number = -1;
        Column own = WholeRow;              // the column of its own amount
        Column next = WholeRow;             // the column that the next amount fills
        Column firstBeside = WholeRow, lastBeside = WholeRow;
        std::vector<const char*> captions;  // the notes above the line, then its own caption
        QString line, besideLine;           // as accessible names tell them
        std::vector<QWidget*> lead;         // what stands left of the amounts
        QWidget* captionBox = nullptr;
        std::vector<DoubleLineEdit*> amounts;
        QWidget* lastInput = nullptr;
        CFloatField* lastAmount = nullptr;
        QLabel* lastLabel = nullptr;
    };

    LineLayout(QWidget* page, PageContents& contents, BaseTaxPage* formPage);
    LineLayout& line(Column column, const char* code, const char* caption, const char* item);
    LineLayout& opensWorksheet(CWSBaseData& worksheet, const char* title, std::function<std::shared_ptr<CWSBaseData>()> copy,
                               std::function<void(LineLayout&)> lines);
    LineLayout& setSource(std::function<void()> open, bool insteadOfTyping);
    void startRow(Column column);
    void finishRow();
    template <class Label> Label* label(const char* text);
    void placeCode(Column column, const char* code);
    void placeItem(Column column, const char* item);
    DoubleLineEdit* place(Column column, CFloatField& field, const char* nameSuffix = "");
    LineLayout& showResult(Column column, CFloatField& field, const char* nameSuffix = "");
    LineLayout& showAgain(Column column, CFloatField& field);
    template <class Input, class Field> Input* addToLead(Field& field);

    QWidget* m_page;
    PageContents& m_contents;
    BaseTaxPage* m_formPage;
    QGridLayout* m_grid;
    Row m_row;
    std::vector<const char*> m_notes;       // that stand directly above the next line
};
