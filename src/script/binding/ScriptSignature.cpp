#include "script/binding/ScriptSignature.h"

#include <algorithm>

namespace zolt {

namespace {

void Append(std::string& list, const std::string& item) { list += (list.empty() ? "" : ", ") + item; }

std::string Write(const ScriptSignature& signature, int defaults)
{
    std::string arguments, results;
    if (signature.result) results = signature.result->Write();
    auto required =
        std::ranges::count_if(signature.parameters, &ScriptSignature::Parameter::isArgument) - defaults;
    for (const auto& [type, isArgument, isResult] : signature.parameters) {
        const std::string name = type->Write();
        if (isResult) Append(results, name);
        if (!isArgument) continue;
        const bool mayBeLeftOut = isResult || required-- <= 0;
        Append(arguments, mayBeLeftOut && !type->mayBeNil ? name + "?" : name);
    }
    return "(" + arguments + ")" + (results.empty() ? "" : " ") + results;
}

} // namespace

std::string ScriptType::Write() const
{
    std::string text = info ? info->Name(name) : name;
    if (!inside.empty() || result) {
        std::string types;
        for (const ScriptType* type : inside)
            Append(types, type->Write());
        text += "(" + types + ")";
    }
    if (result) {
        text += " " + result->Write();
        if (mayBeNil) text = "(" + text + ")";
    }
    return mayBeNil ? text + "?" : text;
}

std::string WriteSignatures(std::span<const ScriptSignature> signatures, int defaults)
{
    std::string text;
    for (const ScriptSignature& signature : signatures)
        text += (text.empty() ? "" : " or ") + Write(signature, defaults);
    return text.empty() ? "(...)" : text;
}

} // namespace zolt
