#include "host/TaxReturn.h"
#include "corvane/Filing.h"
#include <QLocale>
#include <algorithm>

QString TaxReturn::Entry::caption() const
{
    CString name;
    form->GetDisplayName(name);
    const QString title = QString::fromUtf8(kind->title), shortTitle = title.section(" – ", 0, 0);
    return name.trimmed().isEmpty() ? title : shortTitle + " – " + name;
}

TaxReturn::TaxReturn(const Catalogue& kinds) : m_kinds(kinds)
{
    for (const FormEntry& kind : kinds) {
        if (kind.occurs == Occurs::Always)
            add(kind);
    }
}

CTaxData_Form& TaxReturn::add(const FormEntry& kind)
{
    const auto place = std::upper_bound(m_forms.begin(), m_forms.end(), &kind, [](auto* added, const Entry& entry) { return added < entry.kind; });
    const auto added = m_forms.insert(place, Entry{&kind, kind.make()});
    added->form->setReturn(&info);
    return *added->form;
}

const FormEntry* TaxReturn::entryOfKind(FormKind kind) const
{
    const auto found = std::find_if(m_kinds.begin(), m_kinds.end(), [&](const FormEntry& entry) { return entry.kind == kind; });
    return found == m_kinds.end() ? nullptr : &*found;
}

std::vector<const TaxReturn::Entry*> TaxReturn::formsWithPages() const
{
    std::vector<const Entry*> shown;
    for (const Entry& entry : m_forms) {
        if (entry.kind->title)
            shown.push_back(&entry);
    }
    return shown;
}

TaxReturn::Entry* TaxReturn::entryOf(const CTaxData_Form& form)
{
    const auto found = std::find_if(m_forms.begin(), m_forms.end(), [&](const Entry& entry) { return entry.form.get() == &form; });
    return found == m_forms.end() ? nullptr : &*found;
}

bool TaxReturn::has(const FormEntry& kind) const
{
    return std::any_of(m_forms.begin(), m_forms.end(), [&](const Entry& entry) { return entry.kind == &kind; });
}

void TaxReturn::remove(const CTaxData_Form& form)
{
    form.eachField([this](const CField& field, const std::string&) { m_origins.erase(&field); });
    m_forms.erase(std::find_if(m_forms.begin(), m_forms.end(), [&](const Entry& entry) { return entry.form.get() == &form; }));
}

std::vector<TaxReturn::Message> TaxReturn::messages() const
{
    std::vector<Message> all;
    for (const Entry& entry : m_forms) {
        std::list<CString> errors, confirmations;
        entry.form->Validate(CTaxData_Form::Netfile, errors);
        entry.form->Warning(confirmations);
        for (const CString& text : errors)
            all.push_back({entry.form.get(), text, true});
        for (const CString& text : confirmations)
            all.push_back({entry.form.get(), text, false});
    }
    return all;
}

CString TaxReturn::filingRecords() const
{
    constexpr unsigned char FirstPass = 1;
    NetfileGenObjParamStru filing;
    const FormEntry* former = nullptr;
    for (const Entry& entry : m_forms) {
        filing.instance = entry.kind == former ? filing.instance + 1 : 0;
        former = entry.kind;
        entry.form->WriteNetfile(FirstPass, filing);
    }
    return filing.text;
}

void TaxReturn::Serialize(unsigned version, MyDataStream& stream)
{
    int province = info.province;
    stream & province;
    info.province = ENUMTYPE_PROVINCE(province);
    info.dependants.SerializeFields(version, stream);

    constexpr unsigned VersionWithSharedForms = 66097;
    constexpr int SmallestForm = 4 + 4, MostForms = 2000;       // an empty key, no fields; more than anyone has slips
    const int count = stream.count(int(m_forms.size()), SmallestForm);
    if (count > MostForms)
        stream.setDamaged();
    if (!stream.IsStoring())
        m_forms.clear();
    for (int i = 0; i < count && !stream.isDamaged(); ++i) {
        QByteArray key = stream.IsStoring() ? m_forms[i].kind->key : "";
        stream & key;
        const auto kind = std::find_if(m_kinds.begin(), m_kinds.end(), [&](const FormEntry& entry) { return entry.key == key; });
        if (kind == m_kinds.end() || (!stream.IsStoring() && kind->occurs != Occurs::Repeatedly && has(*kind))) {
            stream.setDamaged();
            break;
        }
        CTaxData_Form& form = stream.IsStoring() ? *m_forms[i].form : add(*kind);
        form.Serialize(version, CString(), stream);
        if (version >= VersionWithSharedForms)
            stream & entryOf(form)->sharedNumber;
        serializeSupplied(form, stream);
    }
    for (const FormEntry& kind : m_kinds) {
        if (kind.occurs == Occurs::Always && !has(kind))
            add(kind);
    }
}

void TaxReturn::startNewYear()
{
    constexpr bool KeepValues = false;
    const auto isOver = [this](const Entry& entry) {
        return entry.kind->occurs != Occurs::Always && !entry.form->ShouldBeImported(0, info.province);
    };
    m_forms.erase(std::remove_if(m_forms.begin(), m_forms.end(), isOver), m_forms.end());
    m_origins.clear();
    info.dependants.startNewYear();
    for (const Entry& entry : m_forms)
        entry.form->ChangeToNewYearData(KeepValues);
}

void TaxReturn::supply(CFloatField& field, std::optional<double> amount)
{
    Origin& origin = m_origins[&field];
    if (amount) {
        if (!origin.supplied && !field.isZero())
            origin.aside = field.value;
        field = *amount;
        noteSupplied(field);
        origin.isClosed = true;
    } else if (origin.supplied || origin.isClosed) {
        origin.supplied.reset();
        origin.isClosed = false;
        field = 0;
        giveBack(field);
    }
}

bool TaxReturn::supplies(const CField& field) const
{
    const auto origin = m_origins.find(&field);
    return origin != m_origins.end() && origin->second.isClosed;
}

std::optional<double> TaxReturn::displaced(const CFloatField& field) const
{
    const auto origin = m_origins.find(&field);
    const bool isEmpty = origin != m_origins.end() && origin->second.isClosed && field.isZero();
    return isEmpty ? origin->second.aside : std::nullopt;
}

void TaxReturn::setAside(CFloatField& field, bool isAside)
{
    if (isAside) {
        takeBack(field);                    // which nobody typed
        if (!field.isZero())
            m_origins[&field].aside = field.value;
        field = 0;
    } else if (!supplies(field)) {
        giveBack(field);
    }
}

void TaxReturn::giveBack(CFloatField& field)
{
    const auto typed = std::exchange(m_origins[&field].aside, std::nullopt);
    if (typed && field.isZero())
        field = *typed;
}

void TaxReturn::limit(const std::vector<CFloatField*>& amounts, const std::function<void()>& step)
{
    std::map<CFloatField*, double> typed;
    for (CFloatField* amount : amounts) {
        const auto& former = m_origins[amount].limited;
        if (former && *amount == former->second)
            *amount = former->first;
        typed[amount] = *amount;
    }
    step();
    for (const auto& [amount, before] : typed)
        m_origins[amount].limited = *amount < before ? std::optional(std::pair(before, amount->value)) : std::nullopt;
}

void TaxReturn::takeBack(CFloatField& field)
{
    auto& supplied = m_origins[&field].supplied;
    if (supplied && field != *supplied)
        supplied.reset();
    supply(field, std::nullopt);
}

void TaxReturn::propose(CFloatField& field, double amount)
{
    takeBack(field);
    if (field.isZero()) {
        field = amount;
        noteSupplied(field);
    }
}

/**
 * Keeps apart what was typed and what was supplied, which a form stores alike: a list of names, one for each supplied field, one
 * with the amount for each typed amount that is set aside, and one with two for each that is limited: as typed, and what is left.
 */
void TaxReturn::serializeSupplied(const CTaxData_Form& form, MyDataStream& stream)
{
    const auto number = [](double amount) { return ' ' + QString::number(amount, 'f', QLocale::FloatingPointShortest); };
    QStringList entries;
    std::map<QString, CFloatField*> fields;
    form.eachField([&](CField& field, const std::string& storedName) {
        const QString name = storedName.c_str();
        if (auto* amount = dynamic_cast<CFloatField*>(&field))
            fields[name] = amount;
        const auto found = m_origins.find(&field);
        if (found == m_origins.end())
            return;
        const Origin& origin = found->second;
        if (origin.supplied)
            entries += name;
        if (origin.aside)
            entries += name + number(*origin.aside);
        if (origin.limited)
            entries += name + number(origin.limited->first) + number(origin.limited->second);
    });
    QString list = entries.join('\n');
    stream & list;
    if (stream.IsStoring() || list.isEmpty())
        return;
    for (const QString& entry : list.split('\n')) {
        const QStringList parts = entry.split(' ');
        const auto field = fields.find(parts[0]);
        if (field == fields.end())
            continue;
        if (parts.size() == 1)
            noteSupplied(*field->second);
        else if (parts.size() == 2)
            m_origins[field->second].aside = parts[1].toDouble();
        else
            m_origins[field->second].limited = std::pair(parts[1].toDouble(), parts[2].toDouble());
    }
}

Household newHousehold()
{
    Household household;
    household.push_back(std::make_unique<TaxReturn>());
    return household;
}
