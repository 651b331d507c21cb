#pragma once

#include <ClientDLL.h>

#include "base/Log.h"

#include <optional>
#include <string>
#include <string_view>

namespace zolt::native {

/// A function of the client. Before the client has registered it, a call does nothing and returns 0.
template<class Function>
class Callback;

template<class Result, class... Args>
class Callback<Result (*)(Args...)>
{
public:
    Callback& operator=(Result (*function)(Args...))
    {
        m_function = function;
        return *this;
    }
    Result operator()(Args... args) const { return m_function ? m_function(args...) : Result(); }

private:
    Result (*m_function)(Args...) = nullptr;
};

/// The client's functions, and its log.
class Client : public ILogger
{
public:
#define CLIENT_MEMBER(result, name, parameters) Callback<name##Callback> name;
    CLIENT_DLL_CALLBACKS(CLIENT_MEMBER)
#undef CLIENT_MEMBER

    /// Reads a file of the client's content by its name. Returns nothing when there is none.
    std::optional<std::string> FindFile(const std::string& name) const;
    /// Does the same, but throws a MissingObject when there is none.
    std::string ReadFile(const std::string& name) const;

    void Error(std::string_view message) override;
    void Exception(std::string_view where, const std::exception& error) override;
};

} // namespace zolt::native
