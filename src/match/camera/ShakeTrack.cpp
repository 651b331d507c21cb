#include "match/camera/ShakeTrack.h"

#include "match/MatchServices.h"

namespace zolt {

void ShakeTrack::Describe(host::ComponentType& type)
{
    ShakeSource::Describe(type);
    type.Add<&ShakeTrack::attenuation>("attenuation").Add<&ShakeTrack::shakeCenter>("shakeCenter");
}

void ShakeTrack::OnEnable()
{
    const std::optional<Vector2> player = MatchServices::Instance().town.playerPosition();
    if (!player) return;
    const Vector2 way = *player - shakeCenter;
    const float strength = 1 / (Dot(way, way) * attenuation / 1000 + 1);
    ShakeSettings settings = Settings();
    settings.rotationAmount = rotationAmount * strength;
    settings.distance = distance * strength;
    CameraShake::Shake(settings);
}

} // namespace zolt
