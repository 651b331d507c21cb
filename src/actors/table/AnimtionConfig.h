#pragma once

#include "base/Singleton.h"
#include "base/containers/OrderedMap.h"

namespace zolt {

/// The models that take the place of instanced ones on a device that can't draw those.
class AnimtionConfig : public Singleton<AnimtionConfig>
{
public:
    static constexpr std::string_view kConfigName = "Engine/AnimtionConfig";

    AnimtionConfig();

    /// Each line holds a model and its replacement. Other lines are reported and skipped.
    void OnConfigLoad(std::string_view text);
    /// Null when the model has none.
    const std::string* GetReplace(std::string_view model) const { return m_replacements.Find(model); }
    /// The model that this device shows for one.
    static std::string_view ModelFor(std::string_view model);

private:
    OrderedMap<std::string, std::string> m_replacements;
};

} // namespace zolt
