#include "host/draw/CullingGroup.h"

#include "base/Log.h"

namespace zolt::host {

namespace {

std::vector<CullingGroup*> s_all;
std::vector<std::pair<size_t, bool>> s_changes; // of the present group; static to keep its memory

} // namespace

CullingGroup::CullingGroup() { s_all.push_back(this); }

CullingGroup::~CullingGroup() { std::erase(s_all, this); }

void CullingGroup::UpdateAll()
{
    for (size_t i = 0; i < s_all.size(); ++i)
        guarded("culling group", [&] { s_all[i]->Update(); });
}

void CullingGroup::Update()
{
    const Camera* eye = camera.Get();
    if (!eye) return;
    const Frustum frustum(eye->WorldToClip());
    m_isSeen.resize(spheres.size());
    s_changes.clear();
    for (size_t i = 0; i < spheres.size(); ++i) {
        const bool isSeen = frustum.Touches(spheres[i]);
        if (isSeen != m_isSeen[i]) s_changes.emplace_back(i, isSeen);
        m_isSeen[i] = isSeen;
    }
    const auto tell = onChange; // a call may end this group
    for (const auto& [sphere, isSeen] : s_changes)
        tell(sphere, isSeen);
}

} // namespace zolt::host
