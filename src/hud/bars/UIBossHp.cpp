#include "hud/bars/UIBossHp.h"

#include "base/math/Numbers.h"
#include "base/text/Format.h"
#include "core/nodes/GameObjectEx.h"
#include "feed/model/MatchFacts.h"
#include "hud/bars/OverUnits.h"
#include "match/map/MatchSprites.h"
#include "match/registry/MatchUnits.h"
#include "match/units/GeUnit.h"
#include "platform/reports/DebugHelper.h"
#include "ui/helpers/AtlasSprites.h"

namespace zolt {

namespace {

constexpr std::string_view kHpColorsPerBar[] = {"boss_hp01", "boss_hp06", "boss_hp05",
                                                "boss_hp02", "boss_hp04", "boss_hp3"};
constexpr int kFewestLayers = 5;
constexpr float kEstimateEvery = 500; // milliseconds

/// One step that moves the shown life towards the real one. The unit of the boss stores the values between
/// steps.
struct Drain
{
    float now, last, estimatedAt, speed, shown;

    explicit Drain(GeUnit& boss)
        : now(static_cast<float>(MatchTime() == 0 ? 1 : MatchTime())),
          last(boss.UserData.GetUD_Float(UDK_LastHp)),
          estimatedAt(boss.UserData.GetUD_Float(UDK_LastTimeBossHp)),
          speed(boss.UserData.GetUD_Float(UDK_DropHpSpeed)), shown(boss.GetCurHp())
    {
        if (shown < last && now - estimatedAt >= kEstimateEvery) {
            speed = (last - shown) * 20 / (now - estimatedAt);
            boss.UserData.SetUD_Float(UDK_DropHpSpeed, speed);
            boss.UserData.SetUD_Float(UDK_LastTimeBossHp, now);
        }
        speed = std::max(speed, 1.0f);
        if (last <= 0) last = shown;
        if (shown < last) shown = last - speed;
        boss.UserData.SetUD_Float(UDK_LastHp, shown);
    }
};

void ReportOverflow(GeUnit& boss, const Drain& drain, const BossLayers& layers)
{
    DebugHelper::ReportToPindrel(
        false, Format("fShowHp:{0}fMaxHp:{1}iNowTime:{2}fLastHp:{3}iPreTime:{4}fSpeed:{5}"
                      "iHpTotalLevel:{6}iHpLevel:{7}hpColor:{8}bossID:{9}",
                      layers.lifeInLayer, boss.GetMaxHp(), drain.now, drain.last, drain.estimatedAt,
                      drain.speed, layers.count, layers.current, layers.color, boss.GetTypeID()));
}

} // namespace

BossLayers BossLayers::Of(float shownHp, float maxHp, float hpPerLayer, bool isWorldBoss)
{
    BossLayers layers;
    const double plain = ratio(maxHp, hpPerLayer);
    layers.count = isWorldBoss ? std::max(toInt(std::ceil(plain)), 1)
                               : std::max(toInt(std::ceil(std::pow(double{maxHp}, double{0.09f}) + plain)),
                                          kFewestLayers);
    const auto count = static_cast<float>(layers.count);
    // This order of the factors matters: at full life the ratio is exactly 1, and there is no extra layer.
    layers.current = std::max(toInt(std::ceil(count * ratio(shownHp, maxHp))), 1);
    layers.lifeInLayer = shownHp - maxHp / count * static_cast<float>(layers.current - 1);
    layers.fill = ratio(layers.lifeInLayer, maxHp / count);

    layers.color = layers.current == 1 ? kLastColor : (layers.count - layers.current) % 4;
    if (layers.current > 1)
        layers.colorBelow = layers.current == 2 && layers.count != 2 ? kLastColor : layers.color + 1;
    return layers;
}

void UIBossHp::Init()
{
    m_view = BindView<View>(Owner());
    HideSkill();
}

void UIBossHp::Show(bool show)
{
    if (host::Change(m_isShow, show)) GameObjectEx::SetVisibleWithScale(&Owner(), show);
}

void UIBossHp::SetName(const GeUnit& geUnit)
{
    constexpr int kIcon = 1, kName = 2;
    m_view.bossName->SetColor(IsOwnCamp(geUnit) ? kOwnCampText : kOtherCampText);
    SetName(geUnit.GetUnitBossIconOrName(kName));
    m_view.headIcon->SetSprite(
        MatchSprites::Instance().GetHeroBigHeadSprite(geUnit.GetUnitBossIconOrName(kIcon)));
}

void UIBossHp::SetHpValue(GeUnit& geUnit)
{
    const Drain drain(geUnit);
    const BossLayers layers =
        BossLayers::Of(drain.shown, geUnit.GetMaxHp(), m_hpValue, RaceData().IsWorldBossMap());
    if (host::Change(m_currentLevel, layers.current)) {
        ShowBossHpNum(layers.current);
        if (layers.color < 0) return ReportOverflow(geUnit, drain, layers);
        ShowColors(layers);
    }
    m_view.hp->SetFillAmount(layers.fill);
}

void UIBossHp::ShowColors(const BossLayers& layers) const
{
    const auto sprite = [](int color) { return RaceSprite(kHpColorsPerBar[color]); };
    m_view.hp->SetSprite(sprite(layers.color));
    GameObjectEx::SetVisibleWithScale(&m_view.secondHp->Owner(), layers.colorBelow != BossLayers::kNone);
    if (layers.colorBelow != BossLayers::kNone) m_view.secondHp->SetSprite(sprite(layers.colorBelow));
}

void UIBossHp::ShowBossHpNum(int num)
{
    m_view.hpNum->SetText(RaceData().IsWorldBossMap() ? "???" : Format("X{0}", num));
}

} // namespace zolt
