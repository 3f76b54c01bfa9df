#include "corvane/pages/PageContents.h"
#include <QCoreApplication>
#include <cstdlib>
#include <cxxabi.h>
#include <memory>
#include <typeinfo>

namespace {

std::optional<double> typedValue(const DoubleLineEdit& input) { return input.value(); }
std::optional<QDate> typedValue(const StyledDateEdit& input) { return input.date(); }
std::optional<QString> typedValue(const StringLineEdit& input) { return input.text(); }

void showValue(DoubleLineEdit& input, double amount) { input.setValue(amount); }
void showValue(StyledDateEdit& input, const QDate& date) { input.setDate(date); }
void showValue(StringLineEdit& input, const QString& text)
{
    if (text != input.text())
        input.setText(text);
    input.setModified(false);
}

}

void PageContents::namePage()
{
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(typeid(*m_page).name(), nullptr, nullptr, nullptr),
                                                           std::free);
    m_context = name.get();
    if (m_page->objectName().isEmpty())
        m_page->setObjectName(m_context);
    m_page->setWindowTitle(translated(m_context));
}

void PageContents::add(Binding binding)
{
    binding.show();
    m_bindings.push_back(std::move(binding));
}

template <class Input, class Field> void PageContents::bindText(Input* input, Field& field, const char* problem)
{
    const auto show = [input, &field] {
        if (!input->isModified())
            showValue(*input, field.value);
    };
    const auto store = [this, input, &field, problem] {
        if (!input->isModified())
            return;
        const auto typed = typedValue(*input);
        if (!typed) {
            input->complain(QCoreApplication::translate("PageContents", problem));
            return;
        }
        const bool changes = field.value != *typed;
        showValue(*input, *typed);
        if (changes) {
            field = *typed;
            emit edited(&field);
        }
    };
    add({input, &field, show, store});
    connect(input, &QLineEdit::editingFinished, this, store);
}

void PageContents::bind(DoubleLineEdit* input, CFloatField& field)
{
    input->decimals = field.decimals;
    bindText(input, field, QT_TRANSLATE_NOOP("PageContents", "This is not an amount."));
}

void PageContents::bind(StringLineEdit* input, CStringField& field)
{
    input->setMaxLength(field.maxLength);
    bindText(input, field, "");
}

void PageContents::bind(StyledDateEdit* input, CDateField& field)
{
    bindText(input, field, QT_TRANSLATE_NOOP("PageContents", "Please enter year/month/day, such as 2024/06/30."));
}

void PageContents::bind(StyledCheckBox* input, CBoolField& field)
{
    add({input, &field, [input, &field] { input->setChecked(field); }, [] {}});
    connect(input, &QCheckBox::clicked, this, [this, &field](bool ticked) {
        field = ticked;
        emit edited(&field);
    });
}

void PageContents::bind(StyledComboBox* input, CIntField& field)
{
    const auto show = [input, &field] { input->setCurrentIndex(field < input->count() ? field.value : -1); };
    add({input, &field, show, [] {}});
    connect(input, QOverload<int>::of(&QComboBox::activated), this, [this, &field](int index) {
        field = index;
        emit edited(&field);
    });
}

void PageContents::bind(QButtonGroup* answers, CIntField& field)
{
    const auto show = [answers, &field] {
        if (QAbstractButton* chosen = answers->button(field)) {
            chosen->setChecked(true);
        } else if (QAbstractButton* former = answers->checkedButton()) {
            answers->setExclusive(false);       // an exclusive group refuses to be without an answer
            former->setChecked(false);
            answers->setExclusive(true);
        }
    };
    add({answers, &field, show, [] {}});
    connect(answers, &QButtonGroup::idClicked, this, [this, &field](int answer) {
        field = answer;
        emit edited(&field);
    });
}

QObject* PageContents::inputOf(const CField& field) const
{
    for (const Binding& binding : m_bindings) {
        if (binding.field == &field)
            return binding.input;
    }
    return nullptr;
}

CField* PageContents::fieldOf(const QObject* input) const
{
    for (const Binding& binding : m_bindings) {
        if (binding.input == input)
            return binding.field;
    }
    return nullptr;
}

void PageContents::enable(const CField& field, bool enabled)
{
    for (const Binding& binding : m_bindings) {
        auto* input = qobject_cast<QWidget*>(binding.input);
        if (binding.field != &field || !input)
            continue;
        input->setEnabled(enabled);
        if (auto* edit = qobject_cast<QLineEdit*>(input); edit && !enabled)
            edit->setModified(false);
        binding.show();
    }
}

void PageContents::refresh()
{
    for (const Binding& binding : m_bindings)
        binding.show();
}

void PageContents::commit()
{
    for (const Binding& binding : m_bindings)
        binding.store();
}

void PageContents::release()
{
    for (const Binding& binding : m_bindings)
        binding.input->disconnect(this);
    m_bindings.clear();
}

QString PageContents::translated(const char* source) const
{
    return QCoreApplication::translate(m_context.constData(), source);
}

void PageContents::keep(const char* source, std::function<void(const QString&)> set)
{
    if (!*source)
        return;
    set(translated(source));
    m_texts.push_back({source, std::move(set)});
}

void PageContents::setText(QLabel* label, const char* text)
{
    keep(text, [label](const QString& translation) { label->setText(translation.trimmed()); });
}

void PageContents::setText(QAbstractButton* button, const char* text)
{
    keep(text, [button](const QString& translation) { button->setText(translation); });
}

void PageContents::setToolTip(QWidget* widget, const char* text)
{
    keep(text, [widget](const QString& translation) { widget->setToolTip(translation); });
}

void PageContents::setAccessibleName(QWidget* widget, const char* caption, const QString& line)
{
    keep(caption, [widget, line](const QString& translation) {
        widget->setAccessibleName(line.isEmpty() ? translation : tr("%1, line %2").arg(translation, line));
    });
}

void PageContents::retranslate()
{
    for (const Text& text : m_texts)
        text.set(translated(text.source));
}
