#include "actors/table/AnimtionConfig.h"

#include "base/text/Texts.h"
#include "core/log/Q7Debug.h"
#include "core/nodes/Common.h"
#include "core/resources/GameResource.h"

#include <sstream>

namespace zolt {

AnimtionConfig::AnimtionConfig()
{
    if (const auto file = GameResource::LoadConfigFile(kConfigName)) OnConfigLoad(file->Text());
}

void AnimtionConfig::OnConfigLoad(std::string_view text)
{
    const std::vector<std::string_view> lines = Split(text, '\n');
    if (lines.size() <= 4) Q7Debug::LogError("AnimtionConfig.txt Miss Entity ");
    int number = 0;
    for (std::string_view line : lines) {
        ++number;
        if (line.ends_with('\r')) line.remove_suffix(1);
        std::istringstream words{std::string(line)};
        std::string model, replacement, more;
        if (!(words >> model >> replacement) || words >> more)
            Q7Debug::LogErrorFormat("AnimtionConfig load error , format error [line:{0}] :{1}", number, line);
        else if (!m_replacements.Add(model, replacement))
            Q7Debug::LogErrorFormat("AnimtionConfig load error , duplicate path :{0}", model);
    }
}

std::string_view AnimtionConfig::ModelFor(std::string_view model)
{
    const std::string* replacement =
        Common::IsCanUserAnimtionInstance() ? nullptr : Instance().GetReplace(model);
    return replacement ? std::string_view(*replacement) : model;
}

} // namespace zolt
