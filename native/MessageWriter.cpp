#include "native/MessageWriter.h"

#include <algorithm>

namespace zolt::native {

Bytes& Batch::Next()
{
    constexpr size_t kAlmostFull = 60000;
    if (m_count == 255 || m_body.Size() > kAlmostFull) Finish();
    ++m_count;
    return m_body;
}

void Batch::Finish()
{
    if (m_count == 0) return;
    m_body.Set(0, static_cast<uint8_t>(m_count));
    m_send(m_kind, m_body);
    m_body.Clear();
    m_body.Add(0, 1);
    m_count = 0;
}

void DeltaRecord::Forget(uint32_t flag, bool isSecondWord)
{
    for (Field& field : m_fields)
        if (field.flag == flag && field.isSecondWord == isSecondWord) field.value = ~field.value;
}

void DeltaRecord::Compare(const DeltaRecord& last)
{
    m_flags[0] = m_flags[1] = 0;
    const bool isFirst = last.m_count == 0;
    for (size_t i = 0; i < m_count; ++i) {
        Field& field = m_fields[i];
        field.isChanged = isFirst ? field.bytes > 0 : field.value != last.m_fields[i].value;
        if (field.isChanged) m_flags[field.isSecondWord] |= field.flag;
    }
}

template<class Condition>
void DeltaRecord::WriteIf(Bytes& out, Condition condition) const
{
    for (std::span<const Field> rest = Fields(); !rest.empty();) {
        const Field& field = rest.front();
        const bool isSent = m_flags[field.isSecondWord] & field.flag && condition(field);
        if (field.slot == kPlain) {
            if (isSent) out.Add(field.value, field.bytes);
            rest = rest.subspan(1);
            continue;
        }
        const auto end = std::ranges::find_if(rest, [&](const Field& other) {
            return other.slot == kPlain || other.flag != field.flag ||
                   other.isSecondWord != field.isSecondWord;
        });
        const std::span<const Field> list(rest.begin(), end);
        if (isSent) WriteList(out, list);
        rest = rest.subspan(list.size());
    }
}

void DeltaRecord::WriteList(Bytes& out, std::span<const Field> list)
{
    const size_t count = out.Size();
    uint8_t slots = 0;
    out.Add(0, 1);
    while (!list.empty()) {
        const auto end =
            std::ranges::find_if(list, [&](const Field& field) { return field.slot != list.front().slot; });
        const std::span<const Field> values(list.begin(), end);
        list = list.subspan(values.size());
        if (std::ranges::none_of(values, &Field::isChanged)) continue;
        ++slots;
        out.Add(values.front().slot, 1);
        for (const Field& field : values)
            out.Add(field.value, field.bytes);
    }
    out.Set(count, slots);
}

void DeltaRecord::Write(Bytes& out, bool isSecondWord) const
{
    WriteIf(out, [=](const Field& field) { return field.isSecondWord == isSecondWord; });
}

void DeltaRecord::Write(Bytes& out) const
{
    WriteIf(out, [](const Field&) { return true; });
}

} // namespace zolt::native
