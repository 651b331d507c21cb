#include "native/setup/SetupMessage.h"

#include <ClientDLL.h>
#include <ShowData.h>

#include "base/Error.h"
#include "base/math/Numbers.h"
#include "base/text/Format.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>
#include <ranges>

namespace zolt::native {

namespace {

using Role = SetupField::Role;

constexpr size_t kMostValues = 254, kLongestText = 254; // the largest counts that a byte can hold

/// The parsed form of a field.
struct Form
{
    explicit Form(std::string_view text)
        : isList(text.find('*') != text.npos), countBytes(isList && text[0] != '*' ? text[0] - '0' : 0),
          values(text.substr(text.find('*') + 1))
    {
    }
    bool IsText() const { return values == "s" || values == "t"; }
    bool Takes(size_t count) const
    {
        return isList ? count % values.size() == 0 && count <= kMostValues
                      : count > 0 && count <= values.size();
    }

    bool isList;
    int countBytes;
    std::string_view values;
};

/// Whether the value fits the field, signed or unsigned. A time is checked as at the start of the match.
bool Fits(const SetupValue& value, char form)
{
    if (form == 'f') return true;
    const double number = value.At({.unitOf = [](std::string_view) { return 0; }}) * (form == 'h' ? 100 : 1);
    const double range = std::exp2(8 * (form == 'h' ? 2 : form - '0'));
    return number >= -range / 2 && number < range;
}

void WriteValue(Bytes& out, char form, double value)
{
    if (form == 'f')
        out.AddFloat(static_cast<float>(value));
    else if (form == 'h')
        out.Add(std::llround(value * 100), 2);
    else
        out.Add(static_cast<int64_t>(value), form - '0');
}

} // namespace

SetupMessage::SetupMessage(const SetupLayout& layout, LineReader& words) : m_layout(&layout)
{
    for (std::string_view word = words.Phrase(); !word.empty(); word = words.Phrase()) {
        const size_t sign = word.find('=');
        if (sign == word.npos)
            Give(NextLeadingField(), word);
        else
            Give(FieldCalled(word.substr(0, sign)), word.substr(sign + 1));
    }
}

const SetupField& SetupMessage::FieldCalled(std::string_view name) const
{
    const auto found = std::ranges::find(m_layout->fields, name, &SetupField::name);
    if (found != m_layout->fields.end() && !name.empty()) return *found;
    throw FormatError(Format("{0} has no field \"{1}\"", m_layout->action, name));
}

const SetupField& SetupMessage::NextLeadingField() const
{
    for (const SetupField& field : m_layout->fields)
        if (field.role == Role::Leading && !m_given.contains(&field)) return field;
    throw FormatError(Format("{0} has too many values without a name", m_layout->action));
}

void SetupMessage::Give(const SetupField& field, std::string_view text)
{
    if (m_given.contains(&field)) throw FormatError(Format("{0} is given twice", field.name));
    const Form form(field.form);
    Given& given = m_given[&field];
    m_flags |= field.flag;
    if (form.IsText()) {
        if (std::ranges::count(text, '"') % 2 != 0) throw FormatError("a quote isn't closed");
        std::ranges::remove_copy(text, std::back_inserter(given.text), '"');
        if (given.text.size() > kLongestText) throw FormatError(Format("{0} is too long", field.name));
        return;
    }
    for (const auto part : std::views::split(text, ',')) {
        const std::string_view word(part.begin(), part.end());
        const char valueForm = form.values[given.values.size() % form.values.size()];
        if (!Fits(given.values.emplace_back(SetupValue::Read(word)), valueForm))
            throw FormatError(Format("{0} has no room for {1}", field.name, word));
    }
    if (!form.Takes(given.values.size()))
        throw FormatError(Format("{0} can't take {1} values", field.name, given.values.size()));
}

std::vector<std::string> SetupMessage::UnitNames() const
{
    std::vector<std::string> names;
    for (const Given& given : m_given | std::views::values)
        for (const SetupValue& value : given.values)
            if (!value.UnitName().empty()) names.push_back(value.UnitName());
    return names;
}

/// BWT_NONE for a message that isn't for a window.
int SetupMessage::WindowType(const Moment& moment) const
{
    const auto isType = [](const auto& given) { return given.first->name == "eWindowType"; };
    const auto found = std::ranges::find_if(m_given, isType);
    return found == m_given.end() ? BWT_NONE : static_cast<int>(found->second.values[0].WholeAt(moment));
}

bool SetupMessage::IsState(const Moment& moment) const
{
    return !m_layout->isPassing && (Kind() != SPRCT_UIWINDOWDATA || !IsPassing(WindowType(moment)));
}

std::vector<int64_t> SetupMessage::SubjectAt(const Moment& moment) const
{
    const std::string_view ofWindow = SubjectOf(WindowType(moment));
    std::vector<int64_t> subject;
    for (const auto& [field, given] : m_given)
        if (field->role == Role::Leading || field->name == ofWindow)
            subject.push_back(given.values[0].WholeAt(moment));
    return subject;
}

bool SetupMessage::GivesAllFieldsOf(const SetupMessage& other) const
{
    return std::ranges::includes(m_given | std::views::keys, other.m_given | std::views::keys, std::less());
}

bool SetupMessage::IsAnsweredBy(int operation) const
{
    return std::ranges::any_of(m_given | std::views::keys, [=](const SetupField* field) {
        return native::IsAnsweredBy(field->name, operation);
    });
}

double SetupMessage::EndAt(const Moment& moment) const
{
    double end = 0;
    for (const Given& given : m_given | std::views::values)
        for (const SetupValue& value : given.values)
            if (value.IsFromNow()) end = std::max(end, value.At(moment));
    return end > 0 ? end : std::numeric_limits<double>::infinity();
}

Bytes SetupMessage::Write(const Moment& moment) const
{
    Bytes out;
    for (const SetupField& field : m_layout->fields) {
        const auto found = m_given.find(&field);
        const bool isGiven = found != m_given.end();
        Given given = isGiven ? found->second : Given();
        if (field.role == Role::Flags || field.role == Role::SecondFlags) {
            const auto own = static_cast<uint32_t>(field.role == Role::Flags ? m_flags : m_flags >> 32);
            const int64_t further = given.values.empty() ? 0 : given.values[0].WholeAt(moment);
            given.values = {static_cast<double>(own | further)};
        }
        const bool isSent = field.flag ? m_flags & field.flag : isGiven || field.role != Role::OnlyIfGiven;
        if (isSent) Write(out, field, given, moment);
    }
    return out;
}

void SetupMessage::Write(Bytes& out, const SetupField& field, const Given& given, const Moment& moment)
{
    const Form form(field.form);
    if (form.IsText()) {
        out.Add(std::ssize(given.text), form.values == "s" ? 1 : 2).AddText(given.text);
        return;
    }
    const size_t count = form.isList ? given.values.size() : form.values.size();
    out.Add(static_cast<int64_t>(count / form.values.size()), form.countBytes);
    for (size_t i = 0; i < count; ++i)
        WriteValue(out, form.values[i % form.values.size()],
                   i < given.values.size() ? given.values[i].At(moment) : field.fallback);
}

} // namespace zolt::native
