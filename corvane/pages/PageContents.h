#pragma once
#include "corvane/Fields.h"
#include "corvane/Kinds.h"
#include "corvane/pages/Inputs.h"
#include <QButtonGroup>
#include <QObject>
#include <functional>
#include <map>
#include <typeinfo>
#include <vector>

class Heading;
class MultiLineEdit;
class WorksheetDialog;

CORVANE_API QByteArray classNameOf(const std::type_info& type);

/** Whether a return has a form of some kind. */
enum class Presence { Impossible, Possible, Present };      // impossible where the program lacks the kind

/** A page of the web, with a sentence that goes on with its address: "Statistics Canada lists the industry codes at". */
struct WebPage {
    const char *address, *what;
};

/**
 * What stands on a page: its inputs, each with the field that it shows and edits, and its texts. Only what the user does
 * reaches a field; showing a value never does.
 */
class CORVANE_API PageContents : public QObject {
    Q_OBJECT
public:
    explicit PageContents(QWidget* page);

    /** Leaves the page empty until it is shown or refreshed, since most pages of a form are never looked at. */
    void setOutLater(std::function<void()> setOut) { m_setOut = std::move(setOut); }

    /** Names the page, once. The name is the context of its translations. */
    void namePage(const QByteArray& name);

    void bind(DoubleLineEdit* input, CFloatField& field);
    void bind(StringLineEdit* input, CStringField& field);          // masked where the field is secret
    void bind(MultiLineEdit* input, CStringField& field);
    void bind(PhoneLineEdit* input, CStringField& field);
    void bind(StyledDateEdit* input, CDateField& field);
    void bind(StyledCheckBox* input, CBoolField& field);
    /** What the list offers may depend on other fields: `load` sees to that before each refresh. */
    void bind(StyledComboBox* input, CIntField& field, std::function<void()> load = {});
    void bind(QButtonGroup* answers, CIntField& field);
    /** Each choice in the list of `chosen` has an entry of its own in `dependent`. */
    void enterPerChoice(const CIntField& chosen, CIntField& dependent) { m_dependents.push_back({&chosen, &dependent, {}}); }

    CField* fieldOf(const QObject* input) const;

    /** An input has a worksheet, and what is typed in the input goes where the cursor starts there. */
    void addWorksheet(QWidget* input, const FieldOwner& worksheet, std::function<WorksheetDialog*()> make)
    {
        m_worksheets.push_back({&worksheet, input, std::move(make)});
    }
    /** Where people enter the field at the moment: an input for it, or the one that opens its worksheet. Null if nowhere here. */
    QWidget* inputOf(const CField& field) const;
    /** What shows a result; null if nothing here does. */
    QWidget* resultOf(const CField& field) const;
    /** Sets the cursor there, in the worksheet if it has one. */
    void goTo(const CField& field);

    /** A disabled input shows the field's value, whatever was being typed there. */
    void enable(const CField& field, bool enabled);
    /** Enables the field's inputs on each refresh if this holds, and disables them otherwise. */
    void enableWhile(const CField& field, std::function<bool()> holds);
    void enableAnswer(const CField& field, int answer, bool enabled);

    /** The heading opens once people have entered something in what it folds, or once this holds. */
    void openWhenNeeded(Heading* heading, std::function<bool()> isNeeded) { m_folds.push_back({heading, std::move(isNeeded)}); }

    /** Tells which fields another form fills at the moment: nothing can be typed there. */
    void setSupplied(std::function<bool(const CField&)> isSupplied) { m_isSupplied = std::move(isSupplied); }
    const std::function<bool(const CField&)>& supplied() const { return m_isSupplied; }

    /** The form that fills an input. A notice is said instead of adding the form, as people type slips from paper. */
    struct Source {
        StringLineEdit* input;
        FormKind form;
        const char *title = "", *notice = "";
    };
    void addSource(const Source& source) { m_sources.push_back(source); }
    /** Tells which forms there are: arrows lead to these, and the tips of inputs name the others. */
    void setForms(const std::function<Presence(FormKind)>& presence);

    /** Shows every field, but leaves alone a text that the user has typed and that no field has taken yet. */
    void refresh();
    /** Takes a text that is typed but not finished. Returns the input whose text could not be taken, or null. */
    QLineEdit* commit();
    /** Forgets the fields, which are about to go. */
    void release();

    /** Sets the cursor into the first input to fill, or into the one where most people have something to type. */
    void startTyping();
    void startAt(QWidget* input) { m_start = input; }
    /** Types where most people have something to type. False where no input is marked as that, or it is closed. */
    bool typeAtStart(const QString& text);
    /** Sets the cursor into the next line or the one before, be it to fill or a result, and shows its tip. Ctrl and an arrow key do so. */
    void moveByLine(bool forward);

    /** How accessible names tell the line or box: a text with places for the caption and the number. */
    void nameLines(const char* pattern) { m_lineName = pattern; }

    QString translated(const char* source) const;

    /** Sets a text of the page, now and whenever the language changes. */
    template <class Label> void setText(Label* label, const char* text)
    {
        keep([this, label, text] { label->setText(translated(text).trimmed()); });
    }
    /** A text that tells an amount, and so may change with each refresh. */
    void followText(TextLabel* label, std::function<const char*()> text)
    {
        m_followed.push_back([this, label, text] { label->setText(translated(text())); });
    }
    void setLink(QLabel* label, const char* text, const WebPage& page);
    /** Also for screen readers, and for `CursorTip` below the page. */
    void setToolTip(QWidget* widget, const char* text);
    void setAccessibleName(QWidget* widget, const std::vector<const char*>& captions, const QString& line = {});

signals:
    void edited(CField* field);
    void formWanted(FormKind kind, const CField* line);     // which comes from there
    void lastInputDone();                           // Return was pressed in the last input to fill
    void released();

protected:
    bool eventFilter(QObject* page, QEvent* event) override;

private:
    void setOut();

    struct Binding {
        QObject* input;
        CField* field;
        std::function<void()> show;
        std::function<bool()> store;                // false when the text can't be taken
    };

    struct Worksheet {
        const FieldOwner* owner;
        QWidget* input;                             // that opens it
        std::function<WorksheetDialog*()> make;     // without opening it
    };

    struct Fold {
        Heading* heading;
        std::function<bool()> isNeeded;
        bool wasNeeded = false;                     // after which it stays as people leave it
    };

    bool isFolded(const QWidget& input) const;
    bool hasEntry(const Heading& heading) const;            // in what it folds
    std::vector<QWidget*> widgetsOf(const CField& field) const;
    const Worksheet* worksheetOf(const CField& field) const;
    /** False where nothing there can take it. */
    bool typeInWorksheet(const QWidget* input, const QString& text, const std::function<bool()>& isDone);
    template <class Input, class Field> void bindText(Input* input, Field& field, const char* problem);
    void add(Binding binding);
    void keep(std::function<void()> setText);
    void sayNotice(const Source& source);
    /** The input with the cursor, or else the page. */
    const QWidget* cursor() const { return m_page->focusWidget() ? m_page->focusWidget() : m_page; }
    using Step = QWidget* (QWidget::*)() const;
    template <class Condition> bool move(const QWidget* from, Step step, Condition isWanted);
    bool moveOn(const QWidget* from);
    bool moveInColumn(const QWidget* from, Step step);

    QWidget* m_page;
    QWidget* m_start = nullptr;
    QByteArray m_context;
    const char* m_lineName = QT_TRANSLATE_NOOP("PageContents", "%1, line %2");
    std::vector<Binding> m_bindings;
    std::vector<Worksheet> m_worksheets;
    struct Dependent {
        const CIntField* chosen;
        CIntField* field;
        std::map<int, int> entries;             // by choice, while the page is open
    };
    std::vector<Dependent> m_dependents;
    std::vector<std::pair<const CField*, std::function<bool()>>> m_conditions;      // under which fields can be typed
    std::function<bool(const CField&)> m_isSupplied;
    std::function<Presence(FormKind)> m_presence;
    std::function<void()> m_setOut;                 // null once it is done
    std::vector<Source> m_sources;
    std::vector<Fold> m_folds;
    std::vector<std::function<void()>> m_texts, m_followed;
};
