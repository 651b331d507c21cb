#pragma once

#include "host/scene/Field.h"

namespace zolt::host {

/// Base of the FieldValue of a small record. Templates write the listed members one after the other.
template<auto... Members>
struct RecordValue
{
private:
    template<auto Member>
    using ValueOf = FieldValue<typename detail::MemberOf<decltype(Member)>::ValueType>;

public:
    static constexpr bool kIsReference = (ValueOf<Members>::kIsReference || ...);
    static constexpr size_t kWords = (ValueOf<Members>::kWords + ...);

    template<class Record>
    static bool Read(const FieldText& text, Record& record)
    {
        size_t read = 0;
        const auto next = [&](size_t count) {
            read += count;
            return FieldText{text.words.subspan(read - count, count), text.root, text.self};
        };
        return text.words.size() == kWords &&
               (ValueOf<Members>::Read(next(ValueOf<Members>::kWords), record.*Members) && ...);
    }
    template<class Record>
    static void Copy(const Record& from, Record& to, const CopyMap& copies)
    {
        (ValueOf<Members>::Copy(from.*Members, to.*Members, copies), ...);
    }
};

} // namespace zolt::host
