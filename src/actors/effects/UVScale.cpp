#include "actors/effects/UVScale.h"

#include "actors/effects/DrawSectorSolid.h"
#include "base/flow/Clock.h"
#include "host/draw/Renderer.h"

namespace zolt {

std::span<const std::string_view> NamesOf(UVScaleType)
{
    static constexpr std::string_view kNames[] = {"Circle", "Rect", "Sector"};
    return kNames;
}

void UVScale::Describe(host::ComponentType& type)
{
    type.Add<&UVScale::Type>("Type").Add<&UVScale::Inside>("Inside").Add<&UVScale::Outside>("Outside");
}

void UVScale::Growth::Set(Vector2 from, Vector2 to, float milliseconds)
{
    begin = from;
    end = to;
    duration = milliseconds > 0 ? milliseconds : 1;
}

void UVScale::OnFrame()
{
    Grow(m_inside, Inside.Get());
    Grow(m_outside, Outside.Get());
}

void UVScale::Grow(Growth& growth, host::Node* layer) const
{
    if (!layer || growth.time >= growth.duration) return;
    growth.time = std::min(growth.duration, growth.time + std::trunc(Clock::deltaSeconds * 1000));
    const auto [first, second] = Lerp(growth.begin, growth.end, growth.time / growth.duration);

    if (Type == UVScaleType::Sector) {
        if (DrawSectorSolid* sector = layer->Get<DrawSectorSolid>()) {
            sector->SetSectorAngle(first);
            sector->SetSectorRadius(second);
        }
        return;
    }
    host::Renderer* renderer = layer->Get<host::Renderer>();
    if (!renderer || !renderer->SharedMaterial()) return;
    host::Material& material = *renderer->OwnMaterial();
    material.Set(Type == UVScaleType::Circle ? "_radius" : "_Height", first);
    if (Type == UVScaleType::Rect) material.Set("_Width", second);
}

} // namespace zolt
