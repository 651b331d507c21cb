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
/// Passed to Java as a java.util.HashMap that is filled in this order.
using JavaMap = std::vector<std::pair<std::string, std::string>>;
/// std::monostate is null.
using JavaValue = std::variant<std::monostate, bool, int, float, std::string, JavaMap, JavaHandle>;
using JavaArguments = std::vector<JavaValue>;

struct JavaError : Error
{
    using Error::Error;
};

/// An object or a class of the Java side, or a proxy through which Java calls the client. Any thread may call
/// it. A call that fails throws.
class JavaObject
{
public:
    virtual ~JavaObject() = default;
    virtual JavaValue Invoke(std::string_view method, const JavaArguments& arguments) = 0;

    /// Calls a method and returns its result. Null becomes an empty text or handle.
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

/// The connection to the Android side of the process. Throws when a class doesn't exist there.
class JavaBridge
{
public:
    virtual ~JavaBridge() = default;

    virtual JavaHandle FindClass(std::string_view name) = 0;
    /// Calls the constructor without arguments.
    virtual JavaHandle NewObject(std::string_view className) = 0;
    virtual JavaHandle CurrentActivity() = 0;
    /// Runs the action later, in the order of the calls. An exception in it is logged.
    virtual void RunOnUiThread(std::function<void()> action) = 0;
};

} // namespace zolt::host
