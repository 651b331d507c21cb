#pragma once

#include "core/resources/GameResource.h"
#include "host/scene/Template.h"

namespace zolt {

inline constexpr std::string_view kEffectFolder = "Effect/Effect_UI", kCommonFolder = "UI/UICommon";

/// Adds an inactive copy of a template to the parent, with the template's name. Returns null when there is no
/// such template.
inline host::Node* AddHiddenCopy(std::string_view folder, std::string_view name, host::Node& parent)
{
    const auto source = GameResource::Load<host::Template>(folder, name);
    if (!source) return nullptr;
    host::Node& copy = source->Root().Clone(&parent);
    copy.SetName(name);
    copy.SetActive(false);
    return &copy;
}

} // namespace zolt
