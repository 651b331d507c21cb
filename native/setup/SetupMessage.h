#pragma once

#include "native/MessageWriter.h"
#include "native/setup/SetupLayouts.h"
#include "native/setup/SetupValue.h"
#include "native/text/LineReader.h"

#include <map>
#include <vector>

namespace zolt::native {

/// A message to the client, described by a line of a setup: name=value for each field.
class SetupMessage
{
public:
    /// Reads the rest of the line.
    SetupMessage(const SetupLayout& layout, LineReader& words);

    int Kind() const { return m_layout->kind; }
    Bytes Write(const Moment& moment) const;
    std::vector<std::string> UnitNames() const;

    /// Whether it describes how things stand, until a later message with all of its fields says something
    /// else of the same subject.
    bool IsState(const Moment& moment) const;
    std::vector<int64_t> SubjectAt(const Moment& moment) const;
    bool GivesAllFieldsOf(const SetupMessage& other) const;
    /// Whether it offers the player something, and this operation is the answer. Then the offer is over.
    bool IsAnsweredBy(int operation) const;
    /// The latest of the times that are given in seconds from now. Then what it describes is over.
    double EndAt(const Moment& moment) const;

private:
    struct Given
    {
        std::vector<SetupValue> values;
        std::string text;
    };

    const SetupField& FieldCalled(std::string_view name) const;
    const SetupField& NextLeadingField() const;
    int WindowType(const Moment& moment) const;
    void Give(const SetupField& field, std::string_view text);
    static void Write(Bytes& out, const SetupField& field, const Given& given, const Moment& moment);

    const SetupLayout* m_layout;
    std::map<const SetupField*, Given> m_given;
    uint64_t m_flags = 0;
};

} // namespace zolt::native
