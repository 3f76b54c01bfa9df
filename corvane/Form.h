#pragma once
#include "corvane/Carryover.h"
#include "corvane/Kinds.h"
#include "corvane/ReturnInfo.h"
#include <QObject>
#include <cstdio>
#include <list>
#include <map>

class BaseTaxPage;
class QWidget;
struct NetfileGenObjParamStru;

/** The data of one form of a return: its fields, and what the host asks of it. */
class CORVANE_API CTaxData_Form : public QObject, public FieldOwner {
    Q_OBJECT
public:
    enum Answer { NotAnswered = -1, Yes, No };

    explicit CTaxData_Form(FormKind kind);
    ~CTaxData_Form() override;

    const FormKind kind;

    /** The return outlives the form. Without one, a form sees a return of nobody in particular. */
    void setReturn(ReturnInfo* info) { m_return = info; }
    ENUMTYPE_PROVINCE getMainTaxProvince() const { return ENUMTYPE_PROVINCE(m_return->province.value); }
    bool isCoupledReturn() const { return m_return->isCoupled; }
    DependantInfoStruct* GetDepInfo() const { return &m_return->dependants; }

    /** Appends new pages to the list, in the order of their tabs. The parent owns them. */
    virtual bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent);

    /**
     * Where people enter, or otherwise see, what a line of the return comes from, or without a line most of what the form is for. Null for
     * its beginning.
     */
    virtual const CField* placeOf(int line) const;

    /** Whether a couple shares what this form tells. */
    virtual bool IsShared() const { return false; }
    /** Whether the spouse's return needs the form as well. Then each spouse has a copy. */
    virtual bool concernsSpouse() const { return IsShared(); }
    /** Whether this person claims any of what a couple shares. */
    virtual bool hasShare() const { return true; }
    /** Takes over the spouse's copy, but for this person's own share. */
    virtual void SyncSharedData(const CTaxData_Form& spouses);

    /** The caption of this one among its like; empty where the form's title will do. */
    virtual void GetDisplayName(CString& caption) { caption.Empty(); }

    /** A form calculates in one of these. */
    virtual int Calculate() { return 0; }
    virtual int Calculate01() { return 0; }
    virtual int Calculate02() { return 0; }

    enum WayOfFiling : unsigned char { Efile = 1, Netfile = 2 };
    /** Appends what is wrong and returns how many that was. The mode says for which ways of filing. */
    virtual int Validate(unsigned char mode, std::list<CString>& messages);
    /** Appends what the user should confirm. */
    virtual void Warning(std::list<CString>& messages);
    /** The field that one of these messages is about, or the one that comes later with the same text; null if no check named it. */
    const CField* subjectOf(const CString& message, size_t earlierOnes = 0) const;
    virtual void WriteNetfile(unsigned char pass, NetfileGenObjParamStru& filing);

    /** Copies the values of a form of the same class; another one changes nothing. */
    virtual CTaxData_Form& operator=(const CTaxData_Form& other);
    /** Also true for a form of another class. */
    virtual bool operator!=(const CTaxData_Form& other) const;

    /** Stores or loads the form. After a damaged stream the form holds only a part: load into a new one. */
    virtual void Serialize(unsigned version, const CString& text, MyDataStream& stream);

    /** Whether next year's return starts with this form, as with a slip whose payer stays the same. */
    virtual bool ShouldBeImported(unsigned char mode, ENUMTYPE_PROVINCE province);
    /** Makes this year's form next year's. Amounts start anew unless the entered values are to be kept. */
    virtual void ChangeToNewYearData(bool keepValues);

    /** Prints a Java class that reads what Serialize stores. False when the file could not be written. */
    bool WriteJavaFile(const char* path, const char* className);

protected:
    static void printJavaDeclaration(std::FILE* file, const CField& field, const std::string& storedName);
    virtual void WriteJavaFileDeclaration(std::FILE* file);
    virtual void WriteJavaFileContruction(std::FILE* file);
    /** The inherited method reads the registered fields. A form that stores more prints one that reads on. */
    virtual void WriteJavaFileImplementation(std::FILE* file);
    /** Lists what is left of this year for the next one. */
    virtual void carryOver(Carryovers&) {}

private:
    friend class ReportIf;

    ReturnInfo* m_return;
    mutable std::map<QString, std::vector<const CField*>> m_subjects;       // by message
};

/**
 * The checks of a form, a statement each: what is wrong, the field where people mend it, and the message, which leads there.
 *
 *     const ReportIf reportIf{*this, messages};
 *     reportIf(fld_answer == NotAnswered, fld_answer, "Please answer the question.");
 *     return reportIf.count();
 */
class CORVANE_API ReportIf {
public:
    ReportIf(const CTaxData_Form& form, std::list<CString>& messages)
        : m_form(form), m_messages(messages), m_before(messages.size()) {}

    /** Words, if there are any, fill the message's placeholders. Tells whether the condition holds. */
    template <class... Words> bool operator()(bool condition, const CField& subject, const char* message, Words... words) const
    {
        if (condition)
            report(subject, sizeof...(words) ? QString::asprintf(message, words...) : QString::fromUtf8(message));
        return condition;
    }
    /** The same for a field that a search for wrong ones found; null if it found none. */
    template <class... Words> bool operator()(const CField* found, const char* message, Words... words) const
    {
        return found && (*this)(true, *found, message, words...);
    }
    int count() const { return int(m_messages.size() - m_before); }

private:
    void report(const CField& subject, const QString& message) const;

    const CTaxData_Form& m_form;
    std::list<CString>& m_messages;
    const size_t m_before;
};
