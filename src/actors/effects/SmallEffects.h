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

/// Turns the front of its node to the main camera, and keeps the rotation that the node started with.
class Billboard : public host::Component
{
public:
    void OnStart() override { m_direction = Owner().LocalRotation(); }
    void OnFrame() override;

private:
    Quaternion m_direction;
};

/// Shows the cells of a sprite sheet one after the other, on a copy of its renderer's material.
class UVSheetAnim : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    int TileX = 1;
    int TileY = 1;
    float FPS = 10;
    bool RandomFrame = false;
    int StartFrame = 0;
    int Cycles = 0;     // 0 for no end; the component disables itself after the last cycle
    float Delay = 0;    // seconds
    bool Fliped = true; // the first row is the top one

    void UpdateFrame();
    void SwithFrame(int frame);

    void OnStart() override;
    void OnFrame() override;

private:
    std::shared_ptr<host::Material> m_material;
    int m_frame = 0;
    int m_loops = 0;
    float m_untilNext = 0; // seconds
};

} // namespace zolt
