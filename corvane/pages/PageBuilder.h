#pragma once
#include "corvane/pages/Heading.h"
#include "corvane/pages/WorksheetDialog.h"
#include <initializer_list>

class LineLayout;

// Narrow, since the T1's lines take all the width that a small window has.
constexpr QMargins PageMargins(5, 9, 5, 9);
constexpr int Gap = 3;

/** Makes the texts and inputs of a page, names and binds each input after its field, and leaves its place to a layout. */
class CORVANE_API PageBuilder {
public:
    PageBuilder(const PageBuilder&) = delete;

protected:
    explicit PageBuilder(BaseTaxPage* page);
    explicit PageBuilder(PpgWizardPage* page);
    /** For a part of the same page. */
    explicit PageBuilder(PageBuilder* page) : PageBuilder(page->m_page, page->m_formPage, page->m_contents, page->m_form) {}
    ~PageBuilder() { finishFold(); }

    /** Puts an input, or the box of several answers, where the layout goes on. */
    virtual void place(QWidget* input) = 0;

    template <class Label> Label* makeLabel(const char* text)
    {
        auto* label = new Label(m_page);
        m_contents.setText(label, text);
        m_lastLabel = label;
        return label;
    }
    Heading* makeHeading(const char* text, int points);
    /** As high as a line of text. */
    QWidget* makeGap();
    /** A line code or box number stands white on black, a sign plain. */
    TextLabel* makeCode(const char* code, bool isNumber);
    TextLabel* makeCode(const char* code) { return makeCode(code, !digitsOf(code).isEmpty()); }
    static QString digitsOf(const char* code);          // "12700+" is line 12700
    /** The form's own number of a line, or a sign in its place. */
    TextLabel* makeItem(const QString& item);
    /** A text that stands as an amount does. */
    TextLabel* makeFixed(const char* text);
    /** Screen readers tell the captions and the line. */
    template <class Input> Input* makeInput(const CField& field, const std::vector<const char*>& captions, const QString& line = {})
    {
        auto* input = new Input(m_page);
        input->setObjectName(QString::fromStdString(field.name));
        m_contents.setAccessibleName(input, captions, line);
        m_lastInput = input;
        m_lastField = &field;
        return input;
    }
    template <class Input, class Field> void addInput(Field& field)
    {
        auto* input = makeInput<Input>(field, m_captions, m_line);
        if constexpr (std::is_same_v<CT1ComboBox, Input>)
            input->LoadProvs();
        m_contents.bind(input, field);
        place(input);
    }
    void addLongText(CStringField& field, int lines);
    void addTickBox(CBoolField& field, const char* text);
    QButtonGroup* makeGroup(CIntField& field);
    AnswerButton* makeAnswer(QButtonGroup* group, int number, const char* text);
    void addAnswers(CIntField& field, std::initializer_list<const char*> answers, int perRow);
    void addAnswer(CIntField& field, int number, const char* text);
    void addList(CIntField& field, const std::vector<QString>& entries);
    void addProvince(CIntField& field, const CIntField& country);
    void addCountry(CIntField& field);
    std::vector<QString> dependants() const;

    void showOnly();
    void openWorksheets(const std::vector<OpenWorksheet>& worksheets, const char* title);
    void makeBold(int points);
    void startFold(std::function<bool()> isNeeded);
    void finishFold();

    QWidget* const m_page;
    BaseTaxPage* const m_formPage;                      // the same; null on a worksheet
    PageContents& m_contents;
    CTaxData_Form* const m_form;                        // null without one
    std::vector<const char*> m_captions;                // of the next input
    QString m_line;                                     // of the next input
    QWidget* m_lastInput = nullptr;
    const CField* m_lastField = nullptr;                // of that input
    QWidget* m_lastLabel = nullptr;
    Heading* m_fold = nullptr;                          // that folds what is being added
    int m_foldStart = 0;                                // among the page's children

private:
    PageBuilder(QWidget* page, BaseTaxPage* formPage, PageContents& contents, CTaxData_Form* form);
};

/** What can be said in every layout. Texts are literals, which the page keeps for retranslation. */
template <class Layout> class PageWords : public PageBuilder {
public:
    // Inputs. The text of a secret field is masked.
    Layout& text(CStringField& field, std::function<QString(const QString&)> shape = {})
    {
        addInput<StringLineEdit>(field);
        static_cast<StringLineEdit*>(m_lastInput)->shape = std::move(shape);
        return layout();
    }
    /** A text of several lines, with room for so many in view. */
    Layout& longText(CStringField& field, int lines) { return addLongText(field, lines), layout(); }
    Layout& phone(CStringField& field) { return addInput<PhoneLineEdit>(field), layout(); }
    Layout& date(CDateField& field, int calendarYear = TaxYear)
    {
        addInput<StyledDateEdit>(field);
        static_cast<StyledDateEdit*>(m_lastInput)->calendarYear = calendarYear;
        return layout();
    }
    Layout& province(CProvinceField& field) { return addInput<CT1ComboBox>(field), layout(); }
    /** Or a state, of the country that the other field holds. */
    Layout& province(CIntField& field, const CIntField& country) { return addProvince(field, country), layout(); }
    Layout& country(CIntField& field) { return addCountry(field), layout(); }
    Layout& check(CBoolField& field, const char* text) { return addTickBox(field, text), layout(); }
    /** The field holds the number of the chosen answer, from 0, and -1 for none. */
    Layout& choice(CIntField& field, std::initializer_list<const char*> answers, int perRow = 9)
    {
        return addAnswers(field, answers, perRow), layout();
    }
    Layout& list(CIntField& field, const std::vector<QString>& entries) { return addList(field, entries), layout(); }
    Layout& dependant(CDependantField& field)
    {
        addList(field, dependants());
        return tip("Everybody is listed here who is entered on the page “Children and other dependants”.");
    }

    // The input just added
    Layout& shown() { return showOnly(), layout(); }    // it only shows its value
    /** Opens it for typing only while this holds. Every refresh asks again. */
    Layout& onlyIf(std::function<bool()> holds) { return m_contents.enableWhile(*m_lastField, std::move(holds)), layout(); }
    Layout& onlyIf(const CBoolField& ticked) { return onlyIf([&ticked] { return ticked.value; }); }
    /** Where the cursor starts, in place of the first input to fill. */
    Layout& startsHere() { return m_contents.startAt(m_lastInput), layout(); }
    /** Otherwise it has the name of its field, as has the worksheet's own input for the field. */
    Layout& renamed(const char* name) { return m_lastInput->setObjectName(name), layout(); }
    Layout& tip(const char* text) { return m_contents.setToolTip(m_lastInput, text), layout(); }
    /** The form that fills it. */
    Layout& from(FormKind form) { return notice("", "", form); }
    /** The same; while the return has none, the arrow says this. */
    Layout& notice(const char* title, const char* text, FormKind form)
    {
        m_contents.addSource({static_cast<StringLineEdit*>(m_lastInput), form, title, text});
        return layout();
    }

    // The worksheet behind the amount or text just added. It has a function lines(LineLayout&, Worksheet&) that sets out its page.
    template <class Worksheet> Layout& opens(Worksheet& worksheet, const char* title = "") { return opens({&worksheet}, title); }
    template <class Worksheet> Layout& opens(std::initializer_list<Worksheet*> worksheets, const char* title = "")
    {
        std::vector<OpenWorksheet> all;
        for (Worksheet* worksheet : worksheets)
            all.emplace_back(*worksheet, [worksheet](PpgWizardPage& page) {
                LineLayout layout(&page);
                lines(layout, *worksheet);
            });
        return openWorksheets(all, title), layout();
    }

    // The text just added
    Layout& bold(int points) { return makeBold(points), layout(); }             // 8 is the size of the page's text
    Layout& named(const char* name) { return m_lastLabel->setObjectName(name), layout(); }
    /** A title folds what comes from here to the next one. It opens once people have entered something there, or once this holds. */
    Layout& folds(std::function<bool()> isNeeded = [] { return false; }) { return startFold(std::move(isNeeded)), layout(); }

protected:
    using PageBuilder::PageBuilder;

    Layout& layout() { return static_cast<Layout&>(*this); }
};

/**
 * A page that shows what a function sets out, as a worksheet has one. The name is the context of its translations: "TaxForm_", the
 * form, "_tab" and the page's number. A page with a class of its own does more.
 */
template <class Layout, class Form>
BaseTaxPage* newPage(const char* name, const PageTab& tab, Form* form, QWidget* parent, void (*lines)(Layout&, Form&))
{
    auto* page = new BaseTaxPage(tab, form, parent);
    page->contents.namePage(name);
    page->contents.setOutLater([=] {
        Layout layout(page);
        lines(layout, *form);
    });
    return page;
}
