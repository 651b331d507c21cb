#include "devtools/showcase/Showcase.h"

#include "base/flow/Clock.h"
#include "base/text/Format.h"
#include "host/motion/Animation.h"

#include <array>
#include <cmath>

namespace zolt {

void ShowcaseModel::Describe(host::ComponentType& type)
{
    type.Add<&ShowcaseModel::model>("model").Add<&ShowcaseModel::clip>("clip");
}

void ShowcaseModel::OnStart()
{
    const host::Node& copy = need(model.get(), "model").Root().Clone(&Owner());
    if (auto* animation = copy.Get<host::Animation>(); animation && !clip.empty()) animation->Play(clip);
}

void Showcase::Describe(host::ComponentType& type)
{
    type.Add<&Showcase::button>("button").Add<&Showcase::answer>("answer").Add<&Showcase::list>("list");
    type.Add<&Showcase::cooldown>("cooldown").Add<&Showcase::seconds>("seconds");
    type.Add<&Showcase::beam>("beam");
    type.Add<&Showcase::beamStart>("beamStart").Add<&Showcase::beamEnd>("beamEnd");
}

void Showcase::Register()
{
    host::ComponentType::Register<ShowcaseModel>("ShowcaseModel");
    host::ComponentType::Register<Showcase>("Showcase");
}

void Showcase::OnStart()
{
    constexpr int kRows = 200;
    button->onClick.Add(bind<&Showcase::CountClick>(this));
    list->fill = bind<&Showcase::FillRow>(this);
    list->SetCount(kRows);
}

void Showcase::OnFrame()
{
    constexpr float kCooldown = 6;
    const float left = kCooldown - static_cast<float>(std::fmod(Clock::time, kCooldown));
    cooldown->SetFillAmount(left / kCooldown);
    seconds->SetText(Format("{0:0.0}", left));
    beam->SetPositions({beamStart->Position(), beamEnd->Position()});
}

void Showcase::CountClick()
{
    ++m_clicks;
    answer->SetText(Format("<color=#FFD24A>{0}</color> × 点击 clicks", m_clicks));
}

void Showcase::FillRow(host::Node& row, int index)
{
    constexpr std::array<std::string_view, 5> kIcons{"sword", "shield", "heart", "drop", "flame"};
    constexpr std::array<std::string_view, 5> kNames{"剑 Sword", "盾 Shield", "心 Heart", "水 Water",
                                                     "火 Fire"};
    const size_t kind = static_cast<size_t>(index) % kIcons.size();
    need(row.Find("Icon"), "icon of a row")
        .Get<host::Image>()
        ->SetSprite(host::Sprite::Find(Format("UITex/Atlas/Common/{0}", kIcons[kind])));
    need(row.Find("Name"), "name of a row")
        .Get<host::Text>()
        ->SetText(Format("<color=#8FB4FF>{0}</color>  {1}", index + 1, kNames[kind]));
}

} // namespace zolt
