#pragma once
#include "corvane/Kinds.h"
#include "corvane/ReturnInfo.h"
#include <QObject>
#include <cstdio>
#include <list>

class BaseTaxPage;
class QWidget;
struct NetfileGenObjParamStru;

/** The data of one form of a return: its fields, and what the host asks of it. */
class CORVANE_API CTaxData_Form : public QObject, public FieldOwner {
    Q_OBJECT
public:
    explicit CTaxData_Form(FormKind kind);
    ~CTaxData_Form() override;

    const FormKind kind;

    /** The return outlives the form. Without one, a form sees a return of nobody in particular. */
    void setReturn(ReturnInfo* info) { m_return = info; }
    ENUMTYPE_PROVINCE getMainTaxProvince() const { return m_return->province; }
    bool isCoupledReturn() const { return m_return->isCoupled; }
    DependantInfoStruct* GetDepInfo() const { return &m_return->dependants; }

    /** Appends new pages to the list, in the order of their tabs. The parent owns them. */
    virtual bool getUIPages(std::list<BaseTaxPage*>& pages, QWidget* parent);

    /** Whether a couple shares this form. Then each spouse has a copy. */
    virtual bool IsShared() const { return false; }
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

private:
    ReturnInfo* m_return;
};
