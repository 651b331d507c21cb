#pragma once

#include "base/text/ParseNumber.h"
#include "host/text/Text.h"

namespace zolt {

/// A label whose text is the number of a grade. It shows the mark that its template has for this number.
class GradeText : public host::Text
{
public:
    static void Describe(host::ComponentType& type)
    {
        Text::Describe(type);
        type.Add<&GradeText::marks>("marks");
    }

    std::vector<std::string> marks; // the marks by number

protected:
    std::string_view LaidOutText() const override
    {
        const std::optional<int> number = ParseNumber<int>(GetText());
        if (!number || *number < 0 || *number >= std::ssize(marks)) return GetText();
        return marks[static_cast<size_t>(*number)];
    }
};

} // namespace zolt
