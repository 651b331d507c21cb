#pragma once

#include "host/art/Material.h"
#include "host/scene/Node.h"

namespace zolt {

/// Destroys its node some time after it has started.
class AutoDestroy : public host::Component
{
public:
    static void Describe(host::ComponentType& type) { type.Add<&AutoDestroy::delaySeconds>("delaySeconds"); }

    float delaySeconds = 1;

    Routine destroySelf(float seconds);
    void OnStart() override { StartCoroutine(destroySelf(delaySeconds)); }
};

/// Turns its node's front to the main camera, on top of the rotation that it started with.
class Billboard : public host::Component
{
public:
    void OnStart() override { m_direction = Owner().LocalRotation(); }
    void OnFrame() override;

private:
    Quaternion m_direction;
};

/// Shows the cells of a sheet one after the other on its renderer's own material.
class UVSheetAnim : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int TileX = 1;
    int TileY = 1;
    float FPS = 10;
    bool RandomFrame = false;
    int StartFrame = 0;
    int Cycles = 0;      // 0 for ever; after the last it switches itself off
    float Delay = 0;     // seconds
    bool Flipped = true; // the first row is the upper one

    void UpdateFrame();
    void SwitchFrame(int frame);

    void OnStart() override;
    void OnFrame() override;

private:
    std::shared_ptr<host::Material> m_material;
    int m_frame = 0;
    int m_loops = 0;
    float m_untilNext = 0; // seconds
};

} // namespace zolt
