#include "panels/nearby/UIUnitInterface.h"

#include "base/math/Numbers.h"
#include "core/events/Raise.h"
#include "core/log/Q7Debug.h"
#include "hud/status/MatchCountdown.h"
#include "match/map/MatchSprites.h"
#include "match/registry/MatchUnits.h"
#include "panels/kit/Particles.h"
#include "script/CallLuaFunctions.h"
#include "tables/rows/UnitTable.h"
#include "tables/texts/TableTexts.h"

#include <ClientDLL.h>
#include <cctype>

namespace zolt {

namespace {

constexpr float kCheckPeriod = 0.2f; // seconds
constexpr int kTreasureBox = 2;

void LogAbout(int unit, std::string_view what) { Q7Debug::Log(Format("{0}{1}", what, unit)); }

bool IsBegin(std::string_view result)
{
    const auto upper = [](unsigned char letter) { return std::toupper(letter); };
    return std::ranges::equal(result, std::string_view("BEGIN"), {}, upper);
}

} // namespace

UIInterfaceItem::UIInterfaceItem(host::Node& source, const UnitTable& unit, Handler<> onClick)
    : m_view(BindView<View>(source.Clone(source.Parent())))
{
    m_view.root->SetLocalPosition({});
    m_view.root->SetLocalScale({1, 1, 1});
    m_view.icon->SetSprite(MatchSprites::Instance().GetHeroBigHeadSprite(unit.kIcon));
    m_view.name->SetText(GetText(unit.iUnitName));
    m_view.button->onClick.Add(std::move(onClick));
    m_view.coolDownEffect->SetActive(true);
    SetVisible(true);
}

UIInterfaceItem::~UIInterfaceItem()
{
    if (m_view.root) m_view.root->Destroy();
}

void UIInterfaceItem::BeginCast(float seconds, Handler<float> onTick, Handler<> onEnd)
{
    m_isRunning = true;
    m_castProgress = 0;
    m_castTime = std::max(seconds, 0.0f);
    m_view.coolDownEffect->SetActive(false);
    m_timer = Timer::Register(
        {.duration = m_castTime, .onComplete = std::move(onEnd), .onUpdateFrame = std::move(onTick)});
}

void UIInterfaceItem::AdvanceCast(float seconds)
{
    m_castProgress += seconds;
    if (m_castProgress < m_castTime) m_view.fill->SetFillAmount(ratio(m_castProgress, m_castTime));
}

UIUnitInterface::UIUnitInterface(host::Node& panel) : m_view(BindView<View>(panel))
{
    m_events.Add(events::SendWildShopData, bind<&UIUnitInterface::OnRevWildShopData>(this));
}

// Messages of the match

void UIUnitInterface::RecvShareData(const BeShareUIWindowData& message)
{
    const InteractionData* record = m_interactions.Find(message.iUnitID);
    if (message.iSkillID <= 0 && !message.bRemove) return Announce(message);
    if (record) message.iSkillID > 0 ? TakeResult(message, *record) : Withdraw(message.iUnitID);
}

void UIUnitInterface::Announce(const BeShareUIWindowData& message)
{
    m_interactions[message.iUnitID] = {message.iID, message.iValue1, message.fValue1 / 100};
    LogAbout(message.iUnitID, "初始化交互单位设置：");
}

void UIUnitInterface::Withdraw(int unit)
{
    Raise(events::OpenWildShop, unit, false);
    m_interactions.Remove(unit);
    RemoveItem(unit);
    LogAbout(unit, "取消交互单位设置：");
}

void UIUnitInterface::TakeResult(const BeShareUIWindowData& message, const InteractionData& record)
{
    const int unit = message.iUnitID;
    if (message.kDebugStr == "SUCCESS") {
        RemoveItem(unit);
        if (m_trgUnitID == m_localID) PlayParticleEffect(m_view.root.Get(), "UI_jinengzhunbei", 1);
        LogAbout(unit, "交互技能反馈成功：");
    } else if (message.kDebugStr == "FAILD") {
        RemoveItem(unit);
        LogAbout(unit, "交互技能反馈失败：");
    } else if (IsBegin(message.kDebugStr)) {
        m_trgUnitID = message.iID;
        BeginCast(unit, record.distance, MatchCountdown::SecondsUntil(message.iRemoveTime));
        LogAbout(unit, "交互技能开始读条：");
    }
}

// The buttons

void UIUnitInterface::OnUpdate(float seconds)
{
    if (!RaceData().GetSelfUnit() || (m_nextCheck -= seconds) >= 0) return;
    m_nextCheck = kCheckPeriod;
    m_localID = RaceData().GetCurrentControlID();
    HandleCheckItem();
}

/// Updates the buttons, and creates at most one.
void UIUnitInterface::HandleCheckItem()
{
    const bool isDying = IsHeroDying();
    const auto announced = m_interactions; // a copy, since the shops' scripts may change the list
    for (const auto& [unit, record] : announced) {
        if (!m_view.root) return; // the scripts may also leave the match
        const bool isNear = AreWithin(m_localID, unit, record.distance), hasItem = GetItemWithID(unit);
        if (!isDying && !hasItem && isNear) return CreatItem(unit, record);
        if (!isDying && (!hasItem || isNear)) continue;
        RemoveItem(unit);
        Raise(events::OpenWildShop, unit, false);
    }
}

void UIUnitInterface::CreatItem(int unit, const InteractionData& record)
{
    const UnitTable& row = need(need(FindUnit(unit), "announced unit").GetUnitTableData(), "row of a unit");
    const Handler<> operate{this, [this, unit] { Operate(unit); }};
    const Handler<> openBox = [box = record.value1, operate] {
        CallLuaFunctions::OpenTeasureBox(box, operate);
    };
    m_items.Add(unit, std::make_unique<UIInterfaceItem>(*m_view.prefab.root, row,
                                                        record.id == kTreasureBox ? openBox : operate));
}

void UIUnitInterface::Operate(int unit)
{
    Raise(events::OpenWildShop, unit, true);
    const UIInterfaceItem* item = GetItemWithID(unit);
    if (!item || item->IsCasting()) return;
    CallLuaFunctions::SendPlayerOperateUI(unit, BHWD_UNIT_INTERACTIVE, 0);
    LogAbout(unit, "当前交互单位的ID,发送:");
}

void UIUnitInterface::BeginCast(int unit, float range, float seconds)
{
    UIInterfaceItem* item = GetItemWithID(unit);
    if (!item) return;
    item->BeginCast(seconds,
                    {m_view.root.Get(),
                     [this, unit, range](float milliseconds) { OnUpdateFrame(unit, range, milliseconds); }},
                    {m_view.root.Get(), [this, unit] { RemoveItem(unit); }});
}

void UIUnitInterface::OnUpdateFrame(int unit, float range, float milliseconds)
{
    if (IsHeroDying() || !AreWithin(m_localID, unit, range)) return RemoveItem(unit);
    if (UIInterfaceItem* item = GetItemWithID(unit)) item->AdvanceCast(milliseconds / 1000);
}

void UIUnitInterface::RemoveItem(int unit)
{
    Q7Debug::Log("执行删除操作0");
    const UIInterfaceItem* item = GetItemWithID(unit);
    if (!item || !item->IsVisible()) return;
    Q7Debug::Log("执行删除操作kRootObj");
    m_items.Remove(unit);
    Q7Debug::Log("执行删除操作1");
}

/// Hides the button of the shop that is open, and shows all others.
void UIUnitInterface::OnRevWildShopData(int unit, bool visible)
{
    for (const auto& [id, item] : m_items)
        item->SetVisible(!visible || id != unit);
}

UIInterfaceItem* UIUnitInterface::GetItemWithID(int unit)
{
    const auto* item = m_items.Find(unit);
    return item ? item->get() : nullptr;
}

bool UIUnitInterface::IsHeroDying() const
{
    const GeUnit* hero = FindUnit(m_localID);
    return !hero || hero->IsDeath();
}

} // namespace zolt
