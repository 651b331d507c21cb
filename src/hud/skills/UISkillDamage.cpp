#include "hud/skills/UISkillDamage.h"

#include "base/text/Ids.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "tables/NamedTables.h"
#include "tables/lookup/TableExtension.h"
#include "tables/lookup/TableLookup.h"
#include "tables/texts/TableTexts.h"
#include "ui/helpers/AtlasSprites.h"

#include <algorithm>

namespace zolt {

namespace {

constexpr const char* kDamageSkill = "{0}   {1}";
constexpr std::string_view kSharedAtlases[] = {"ShopIcon", "Common", "Buff", "TownItem", "wujinjinjineng"};

} // namespace

const UISkillDamage::View& UISkillDamage::Parts()
{
    if (!m_view.root) m_view = BindView<View>(Owner());
    return m_view;
}

Routine UISkillDamage::InitSkill(uint32_t, int id, int value)
{
    const auto key = static_cast<uint32_t>(id);
    if (key == 0) {
        ++m_round;
        SetSkillName(GetText("LR736"));
        SetSkillIcon(RaceSprite("Death_pugong"));
        co_return ShowDamage(GetText("LR737"), value);
    }
    if (const ItemTable* item = ItemTableMgr::Get().GetTable(key)) {
        ++m_round;
        SetSkillName(GetText(item->iNameKey));
        SetSkillIcon(ShopIconSprite(item->kIcon));
        co_return ShowDamage(GetText("LR738"), value);
    }
    const SkillTable* skill = GetSkillTable(key);
    if (!skill) co_return Q7Debug::LogErrorFormat("id :{0} 不存在", key);

    const int round = ++m_round;
    const std::string atlas(skill->kAtlas), icon(skill->kManualIcon);
    SetSkillName(GetText(skill->iName));
    if (icon.empty() || Parts().icon->SpriteName() != icon) SetSkillIcon(nullptr); // until it has loaded
    if (std::ranges::count(kSharedAtlases, atlas)) {
        co_yield GameResource::LoadSpriteAtlasAsync(atlas);
        if (m_round != round) co_return;
        SetSkillIcon(GameResource::LoadSprite(atlas, icon));
    } else {
        LoadIcon(Format("UITex/SkillIcon/{0}/{1}", atlas, icon));
    }
    ShowDamage(GetText(Format("SY01{0}", skill->uiAttackType + 1)), value);
}

void UISkillDamage::SetSkillIcon(std::shared_ptr<host::Sprite> icon)
{
    Parts().icon->SetEnabled(icon != nullptr);
    Parts().icon->SetSprite(std::move(icon));
}

void UISkillDamage::ShowDamage(std::string_view kind, int damage)
{
    SetSkillDamage(Format(kDamageSkill, kind, damage));
}

void UISkillDamage::LoadIcon(const std::string& path)
{
    GameResource::LoadSpriteAsync(
        path, {this, [this, round = m_round](const EventData& event) {
                   const LoadExist* load = event.Get<LoadExist>();
                   auto sprite = load ? std::dynamic_pointer_cast<host::Sprite>(load->obj) : nullptr;
                   if (sprite && round == m_round) SetSkillIcon(std::move(sprite));
               }});
}

} // namespace zolt
