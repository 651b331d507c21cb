#pragma once

#include "script/binding/ScriptObject.h"

#include <span>
#include <string>

namespace zolt {

/// What scripts call a type: "Node?", "list(integer)", "function(string) boolean".
struct ScriptType
{
    const char* name;                            // for a class only while that is unpublished
    const ClassInfo* info = nullptr;             // of a class or an enumeration
    std::span<const ScriptType* const> inside{}; // of a list's elements, or of what a function gets
    const ScriptType* result = nullptr;          // of a function
    bool mayBeNil = false;

    std::string Write() const;
};

/// What scripts pass to a function and get from it.
struct ScriptSignature
{
    struct Parameter
    {
        const ScriptType* type;
        bool isArgument = true, isResult = false;
    };

    const ScriptType* result; // null when there is none, or when it is clear
    std::span<const Parameter> parameters;
};

/// The functions of one name: "() boolean or (string, number?) boolean". The last arguments may have
/// defaults.
std::string WriteSignatures(std::span<const ScriptSignature> signatures, int defaults = 0);

} // namespace zolt
