#pragma once

#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>

namespace zolt {

/// What every failure of the client derives from. Guards at the boundaries catch and log it.
class Error : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Something that was expected to be there is null, or gone.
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

/// What went wrong, with the kind of failure in front: "OutOfRange: ...".
std::string Describe(const std::exception& error);

/// The object behind a pointer that may be null. Calls on missing things throw; they never crash.
template<class T>
T& need(T* object, const char* what)
{
    if (!object) throw MissingObject(what);
    return *object;
}

} // namespace zolt
