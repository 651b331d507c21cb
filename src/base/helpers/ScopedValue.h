#pragma once

#include <utility>

namespace zolt {

/// Sets a variable until the end of the scope, and then restores its previous value.
template<class T>
class ScopedValue
{
public:
    ScopedValue(T& variable, T value)
        : m_variable(variable), m_before(std::exchange(variable, std::move(value)))
    {
    }
    ~ScopedValue() { m_variable = std::move(m_before); }
    ScopedValue(const ScopedValue&) = delete;

private:
    T& m_variable;
    T m_before;
};

} // namespace zolt
