#include "controls/casts/AimCamera.h"

#include "match/camera/GeRaceCamera.h"
#include "match/units/GeUnit.h"
#include "ui/windows/UIConfig.h"

namespace zolt {

namespace {

/// The camera doesn't follow a dead hero.
void LookAtFallenHero()
{
    const GeUnit* self = ControlledUnit();
    if (self && self->IsDeath())
        GeRaceCamera::Instance().SetEngineCamera(self->GetDisplayX(), self->GetDisplayY());
}

} // namespace

AimCamera::AimCamera()
    : m_command(std::make_shared<BindCameraCommand>(
          Vector2(), static_cast<float>(UIConfig::Instance().OperateCameraMoveSpeed)))
{
}

void AimCamera::LookAt(Vector2 point)
{
    const bool setsOut = !m_command->IsActive();
    GeRaceCamera::Instance().PushCommand(m_command);
    m_command->SetPosition(point, setsOut);
}

void AimCamera::Release()
{
    if (!m_command->IsActive()) return;
    GeRaceCamera::Instance().RemoveCommand(m_command);
    LookAtFallenHero();
}

void EndLook(int priority)
{
    GeRaceCamera& camera = GeRaceCamera::Instance();
    if (!camera.HasCommand(priority)) return;
    camera.RemoveCommandByPriority(priority);
    LookAtFallenHero();
}

Vector2 GetCastCameraFocusPos(Vector2 from, Vector2 target)
{
    const auto beyond = [](float way, float least, float most) {
        return std::max(std::min(way, most), least) - least;
    };
    const UIConfig& config = UIConfig::Instance();
    const Vector2 way = target - from;

    const float aside =
        beyond(std::abs(way.x), config.OperateCameraLeftRightMinDis, config.OperateCameraLeftRightMaxDis);
    const float up = beyond(way.y, config.OperateCameraUpMinDis, config.OperateCameraUpMaxDis);
    const float down = beyond(config.OperateCameraDownExtraDis - way.y, config.OperateCameraDownMinDis,
                              config.OperateCameraDownMaxDis);
    return from + Vector2{way.x > 0 ? aside : -aside, way.y > 0 ? up : -down};
}

} // namespace zolt
