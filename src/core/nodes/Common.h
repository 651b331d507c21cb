#pragma once

#include "base/Singleton.h"
#include "base/math/Geometry.h"
#include "base/probe/ZoltProfiler.h"
#include "host/art/Material.h"
#include "host/scene/Node.h"
#include "host/store/Assets.h"

#include <memory>
#include <string>
#include <string_view>

namespace zolt {

/// Small helpers of the engine layer. Places of the match are in centimetres with z up, those of the scene in
/// metres with y up.
struct Common
{
    static constexpr Vector3 ParseLogic2VantorCoordinate(Vector3 logic)
    {
        return Vector3{logic.x, logic.z, logic.y} / 100;
    }
    static constexpr Vector3 CoordinateConversion(Vector3 place)
    {
        return Vector3{place.x, place.z, place.y} * 100;
    }

    /// Decides once, at the start, whether actors are drawn as instances with baked animations.
    static void CheckAnimationInstanceCapacity();
    static bool IsCanUserAnimtionInstance() { return Abilities::Instance().s_bIsSupportAnimationInstance; }

    /// Finds a descendant by its path from this node, otherwise by its path from any descendant.
    static host::Node* FindChild(const host::Node* parent, std::string_view name);
    template<class T>
    static T* FindChildComponent(const host::Node* parent, std::string_view name)
    {
        const host::Node* child = FindChild(parent, name);
        return child ? child->Get<T>() : nullptr;
    }
    template<class T>
    static T* FindChildGetComponentAnyway(const host::Node* parent, std::string_view name)
    {
        host::Node* child = FindChild(parent, name);
        return child ? &child->GetOrAdd<T>() : nullptr;
    }
    /// Finds a root node of the active scene.
    static host::Node* FindGameObject(std::string_view name);

    /// Loads a resource by its path, and notes it in the profiler.
    template<class T>
    static std::shared_ptr<T> ResourceLoad(std::string_view path)
    {
        ZoltProfiler::OnLoadRes(path);
        return host::Assets::Load<T>(path);
    }
    /// Copies a template into the active scene or under a parent. Null when there is no such template.
    static host::Node* CloneTemplate(std::string_view path, host::Node* parent = nullptr);

    /// Copies the main texture, its area and the colour, and the normal map if the target uses one.
    static void CopyMaterial(host::Material& target, const host::Material& source);

private:
    struct Abilities : Singleton<Abilities>
    {
        bool s_bIsSupportAnimationInstance = false;
    };
};

} // namespace zolt
