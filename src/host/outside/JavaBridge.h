#pragma once

#include "base/Error.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace zolt::host {

class JavaObject;
using JavaHandle = std::shared_ptr<JavaObject>;
/// Arrives as a java.util.HashMap that was filled in this order.
using JavaMap = std::vector<std::pair<std::string, std::string>>;
/// The first kind is null.
using JavaValue = std::variant<std::monostate, bool, int, float, std::string, JavaMap, JavaHandle>;
using JavaArguments = std::vector<JavaValue>;

struct JavaError : Error
{
    using Error::Error;
};

/// An object or a class of the Java side, or a proxy through which that side calls the client. Any thread may
/// call it; a call that fails throws.
class JavaObject
{
public:
    virtual ~JavaObject() = default;
    virtual JavaValue Invoke(std::string_view method, const JavaArguments& arguments) = 0;

    /// Null reads as an empty text or handle.
    template<class Result = void, class... Arguments>
    Result Call(std::string_view method, Arguments&&... arguments)
    {
        JavaValue result = Invoke(method, {JavaValue(std::forward<Arguments>(arguments))...});
        if constexpr (!std::is_void_v<Result>) {
            if (Result* value = std::get_if<Result>(&result)) return std::move(*value);
            if (std::is_class_v<Result> && result.index() == 0) return Result();
            throw JavaError(std::string(method) + " gave another kind of result");
        }
    }
};

/// The way to the Android side of the process. A class that it doesn't have throws.
class JavaBridge
{
public:
    virtual ~JavaBridge() = default;

    virtual JavaHandle FindClass(std::string_view name) = 0;
    /// By the constructor without arguments.
    virtual JavaHandle NewObject(std::string_view className) = 0;
    virtual JavaHandle CurrentActivity() = 0;
    /// Later, in the order of posting. What an action throws is logged.
    virtual void RunOnUiThread(std::function<void()> action) = 0;
};

} // namespace zolt::host
