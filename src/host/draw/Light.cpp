#include "host/draw/Light.h"

#include <array>

namespace zolt::host {

namespace {

std::vector<Light*> s_all;

} // namespace

std::span<const std::string_view> NamesOf(Light::Kind)
{
    static constexpr std::array<std::string_view, 2> kNames{"Directional", "Point"};
    return kNames;
}

void Light::Describe(ComponentType& type)
{
    type.Add<&Light::kind>("kind").Add<&Light::color>("color").Add<&Light::intensity>("intensity");
    type.Add<&Light::ambient>("ambient");
    type.Add<&Light::range>("range").Add<&Light::castsShadows>("castsShadows");
}

std::span<Light* const> Light::All() { return s_all; }

void Light::OnEnable() { s_all.push_back(this); }

void Light::OnDisable() { std::erase(s_all, this); }

} // namespace zolt::host
