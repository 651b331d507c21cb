#pragma once

#include <optional>
#include <string>

namespace zolt {

/// Where the player's own match library lies, which takes the place of ours.
std::optional<std::string> FindOwnLibrary();

/// Where an entry of the match library lies; throws when it or the library is missing.
void* FindNativeEntry(const char* name);

/// An entry of the match library, looked up by its name when it is first called. One that is missing
/// fails only its own calls.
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
