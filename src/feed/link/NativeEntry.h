#pragma once

#include <optional>
#include <string>

namespace zolt {

/// The path of the player's own match library, which is used in place of ours; nothing when there is none.
std::optional<std::string> FindOwnLibrary();

/// The address of an entry of the match library; throws when the entry or the library is missing.
void* FindNativeEntry(const char* name);

/// An entry of the match library, which is looked up by its name at the first call. A missing entry makes
/// only its own calls fail.
template<class Signature>
class NativeEntry;
template<class Result, class... Parameters>
class NativeEntry<Result(Parameters...)>
{
public:
    explicit constexpr NativeEntry(const char* name) : m_name(name) {}

    Result operator()(Parameters... arguments) const
    {
        if (!m_entry) m_entry = reinterpret_cast<Result (*)(Parameters...)>(FindNativeEntry(m_name));
        return m_entry(arguments...);
    }

private:
    const char* m_name;
    mutable Result (*m_entry)(Parameters...) = nullptr;
};

} // namespace zolt
