#include "core/settings/SetQualitySetting.h"

#include "base/text/Format.h"
#include "base/text/ParseNumber.h"
#include "host/draw/RenderQuality.h"

#include <algorithm>
#include <utility>

namespace zolt {

using host::kRenderQualities;
using host::renderQuality;

void SetQualitySetting::Describe(host::ComponentType& type)
{
    type.Add<&SetQualitySetting::settings>("settings")
        .Add<&SetQualitySetting::Modified>("Modified")
        .Add<&SetQualitySetting::QualityLevel>("QualityLevel")
        .Add<&SetQualitySetting::ModifiedLevel>("ModifiedLevel");
}

void SetQualitySetting::OnFrame()
{
    if (std::exchange(Modified, false)) {
        Apply();
        List();
    }
    if (std::exchange(ModifiedLevel, false)) {
        const int finest = static_cast<int>(kRenderQualities.size()) - 1;
        renderQuality = kRenderQualities[static_cast<size_t>(std::clamp(QualityLevel, 0, finest))];
        List();
    }
}

void SetQualitySetting::List()
{
    settings.clear();
    renderQuality.ForEach([this](const char* name, auto value) {
        settings.push_back(name);
        settings.push_back(Format("{0}", value));
    });
}

void SetQualitySetting::Apply() const
{
    renderQuality.ForEach([this]<class T>(const char* name, T& value) {
        const auto known = std::ranges::find(settings, name);
        if (settings.end() - known < 2) return;
        value = ParseNumber<T>(known[1]).value_or(value);
    });
}

} // namespace zolt
