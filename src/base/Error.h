#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

/// Base of all exceptions that the client throws. `guarded` catches and logs them at the boundaries.
class Error : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Thrown when an expected object is null or destroyed.
class MissingObject : public Error
{
public:
    explicit MissingObject(std::string_view what);
    explicit MissingObject(const std::type_info& type);
};

class OutOfRange : public Error
{
public:
    explicit OutOfRange(std::string_view parameter, std::string_view message = {});
    const std::string& Parameter() const { return m_parameter; }

private:
    std::string m_parameter;
};

class InvalidArgument : public Error
{
    using Error::Error;
};

class InvalidOperation : public Error
{
    using Error::Error;
};

class FormatError : public Error
{
    using Error::Error;
};

/// The message of an exception, with its type in front: "OutOfRange: ...".
std::string Describe(const std::exception& error);

/// Returns the object behind a pointer, and throws when it is null. So a missing object never crashes the
/// client.
template<class T>
T& need(T* object, const char* what)
{
    if (!object) throw MissingObject(what);
    return *object;
}

} // namespace zolt
