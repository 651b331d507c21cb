#include "tables/Localization.h"

#include "engine/core/Q7Debug.h"
#include "host/Assets.h"

namespace zolt {

Localization::Services& Localization::CurrentServices()
{
    static Services services{[](const std::string& path) { return host::Assets::Load(path); },
                             [](std::string_view, std::string_view) {}};
    return services;
}

void Localization::Init()
{
    const Services& services = CurrentServices();
    kCurrFont = std::dynamic_pointer_cast<host::Font>(services.load("Fonts/MicrosoftYaHeiGB"));
    services.useInWorld("MicrosoftYaHeiGB", "Microsoft YaHei");

    std::shared_ptr<host::TextAsset> characters;
    if (kCurrFont)
        characters = std::dynamic_pointer_cast<host::TextAsset>(services.load("Fonts/NormalUseChinese"));
    if (!characters) return Q7Debug::LogErrorFormat("Can not load font UI/Fonts/MicrosoftYaHeiGB");
    kCurrFont->DrawAhead(characters->Text(), 32);
    host::Assets::Unload(characters);
}

} // namespace zolt
