#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"

namespace zolt {

/// The models that replace instanced ones on devices without instancing.
class AnimtionConfig : public Singleton<AnimtionConfig>
{
public:
    static constexpr std::string_view kConfigName = "Engine/AnimtionConfig";

    AnimtionConfig();

    /// Each line has a model and its replacement. Other lines are logged and skipped.
    void OnConfigLoad(std::string_view text);
    /// The replacement of a model, or null.
    const std::string* GetReplace(std::string_view model) const { return m_replacements.Find(model); }
    /// The model that this device shows: the given one or its replacement.
    static std::string_view ModelFor(std::string_view model);

private:
    OrderedMap<std::string, std::string> m_replacements;
};

} // namespace zolt
