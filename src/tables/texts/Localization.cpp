#include "tables/texts/Localization.h"

#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "tables/TableServices.h"

namespace zolt {

void Localization::Init()
{
    kCurrFont = GameResource::Load<host::Font>("Fonts/MicrosoftYaHeiGB");
    TableServices::Instance().setWorldFont("MicrosoftYaHeiGB");

    const auto characters = kCurrFont ? GameResource::LoadTextAsset("Fonts/NormalUseChinese") : nullptr;
    if (!characters) return Q7Debug::LogErrorFormat("Can not load font UI/Fonts/MicrosoftYaHeiGB");
    kCurrFont->DrawAhead(characters->Text(), 32);
    host::Assets::Unload(characters);
}

} // namespace zolt
