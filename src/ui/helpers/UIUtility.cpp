#include "ui/helpers/UIUtility.h"

#include "base/math/Numbers.h"
#include "base/text/Ids.h"
#include "base/text/Utf.h"
#include "core/frame/CoroutineScheduler.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "feed/MatchScene.h"
#include "feed/model/MatchFacts.h"
#include "host/draw/Camera.h"
#include "host/motion/Animation.h"
#include "host/system/Device.h"
#include "host/system/WebRequest.h"
#include "script/CallLuaFunctions.h"
#include "tables/lookup/TableLookup.h"
#include "tables/rows/ItemTable.h"
#include "tables/rows/SkillTable.h"
#include "tables/texts/TableTexts.h"

#include <chrono>

namespace zolt {

namespace {

Routine FetchForScripts(std::string url, std::string eventName)
{
    const std::shared_ptr<host::WebRequest> request = host::WebRequest::Get(url);
    co_yield Wait::Until(request);
    if (!request->Error().empty()) {
        Q7Debug::Log(request->Error());
    } else if (request->Status() == 200) {
        Q7Debug::Log(request->Answer());
        CallLuaFunctions::OnLuaEventDispatcherdispatchEvent4(eventName, request->Answer());
    }
}

} // namespace

int64_t UIUtility::GetTimeStamp()
{
    using namespace std::chrono;
    return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

host::AnimationState* UIUtility::GetAnimationState(host::Animation& animation, std::string_view stateName)
{
    return animation.FindState(stateName);
}

Color UIUtility::GetCampScoreColor(int camp)
{
    return camp == RaceData().GetSelfCamp() ? Color{0, 1, 0, 1} : Color{1, 0, 0, 1};
}

std::string UIUtility::GetLimitString(std::string_view str, int limitLen)
{
    return std::string(Utf16Start(str, static_cast<size_t>(std::max(limitLen, 0))));
}

std::string UIUtility::RebuildItemName(std::string_view itemName)
{
    constexpr size_t kLongestLine = 8;
    std::string name(itemName);
    size_t parenthesis = name.find('(');
    if (parenthesis != name.npos && Utf16Length(itemName.substr(0, parenthesis)) > kLongestLine)
        return name.insert(Utf16Start(itemName, kLongestLine).size(), "\n");
    for (; parenthesis != name.npos; parenthesis = name.find('(', parenthesis + 2))
        name.insert(parenthesis, "\n");
    return name;
}

std::string UIUtility::GetUnitCountryName(int nationType)
{
    if (nationType != 1 && nationType != 3) return {};
    return GetText(nationType == 1 ? "LP258" : "LP260");
}

std::string UIUtility::GetUnitCountryName_GuanDu(int nationType)
{
    if (nationType != 1 && nationType != 3) return {};
    return GetText(nationType == 1 ? "T0107" : "T0106");
}

std::shared_ptr<host::Sprite> UIUtility::LoadUITexSprite(std::string_view path, std::string_view spriteName)
{
    return GameResource::Load<host::Sprite>("UITex/" + std::string(path), spriteName);
}

bool UIUtility::TryGetItemLastZhuDongSkillId(const ItemTable& itemTable, int& itemLastSkillId)
{
    itemLastSkillId = 0;
    for (const int id : itemTable.iItemSkill) {
        const SkillTable* skill = id > 0 ? GetSkillTable(static_cast<uint32_t>(id)) : nullptr;
        if (skill && skill->uiOperateType != 0) itemLastSkillId = id;
    }
    if (itemLastSkillId == 0 && RaceData().IsWatching())
        itemLastSkillId = static_cast<int>(String2ID("IC09"));
    return itemLastSkillId != 0;
}

std::optional<Cooldown> UIUtility::ItemCooldown(const SePureUnitItemInfo& item, int now)
{
    const int64_t wait = std::max<int64_t>(int64_t(item.iPackageValidTime) - now, 0);
    const int64_t elapsed = int64_t(now) - item.iLastUseTime;
    if (item.iLastUseTime > 0 && item.iCoolDown - elapsed > wait)
        return Cooldown{clampToInt(elapsed), clampToInt(item.iCoolDown)};
    return wait > 0 ? std::optional(Cooldown{0, clampToInt(wait)}) : std::nullopt;
}

std::optional<Cooldown> UIUtility::CooldownInSlot(int seat, int itemIndex)
{
    return ItemCooldown(RaceData().GetItemInfo(seat, itemIndex), MatchScene::Current().GetGameTime());
}

void UIUtility::RequestItem(uint32_t item, int value, int index)
{
    const auto& send =
        RaceData().IsSingleGame() ? CallLuaFunctions::SendRaceTownItem : CallLuaFunctions::SendBuyRaceItem;
    send(item, value, index);
}

void UIUtility::SendBuyLevelRespawn(uint32_t townItemId, int targetUnitId)
{
    RequestItem(townItemId, targetUnitId, 0);
}

void UIUtility::GetHttpData(std::string url, std::string eventName)
{
    engine::CoroutineScheduler::GetInstance().StartCoroutine(
        FetchForScripts(std::move(url), std::move(eventName)));
}

void UIUtility::GetTownUnitNamePos(const host::Camera* currentCamera, const host::Node* actor,
                                   float nameHeight, host::Node& unitTitleObj) const
{
    if (!currentCamera || !actor || !unitTitleObj.IsActive()) return;
    const Vector3 point = currentCamera->WorldToScreen(actor->Position() + Vector3{0, nameHeight, 0});
    const Rect shown{-nameRange, -nameRange, static_cast<float>(host::thisDevice.screenWidth) + 2 * nameRange,
                     static_cast<float>(host::thisDevice.screenHeight) + 2 * nameRange};
    const bool isShown = shown.Contains({point.x, point.y});
    unitTitleObj.SetLocalScale(isShown ? Vector3{1, 1, 1} : Vector3{});
    if (isShown)
        unitTitleObj.SetPosition({point.x, point.y, unitTitleObj.Position().z});
    else
        unitTitleObj.SetLocalPosition(hidePos);
}

} // namespace zolt
