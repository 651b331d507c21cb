#include "host/draw/Renderer.h"

#include "host/scene/Node.h"

#include <algorithm>
#include <cmath>

namespace zolt::host {

namespace {

std::vector<Renderer*> s_all;

} // namespace

void Renderer::Describe(ComponentType& type)
{
    type.Add<&Renderer::m_materials>("materials");
    type.Add<&Renderer::castsShadows>("castsShadows").Add<&Renderer::receivesShadows>("receivesShadows");
    type.Add<&Renderer::sortingOrder>("sortingOrder");
    type.Add<&Renderer::lightMap>("lightMap").Add<&Renderer::lightMapArea>("lightMapArea");
}

void Renderer::SetMaterials(std::vector<std::shared_ptr<Material>> materials)
{
    m_materials = std::move(materials);
    std::erase_if(m_own, [this](const auto& own) {
        return std::find(m_materials.begin(), m_materials.end(), own) == m_materials.end();
    });
}

std::shared_ptr<Material> Renderer::SharedMaterial() const
{
    return m_materials.empty() ? nullptr : m_materials.front();
}

void Renderer::SetSharedMaterial(std::shared_ptr<Material> material)
{
    std::vector<std::shared_ptr<Material>> materials = m_materials;
    materials.resize(std::max<size_t>(materials.size(), 1));
    materials.front() = std::move(material);
    SetMaterials(std::move(materials));
}

std::shared_ptr<Material> Renderer::OwnMaterial(size_t index)
{
    if (index >= m_materials.size()) throw OutOfRange("index", "no such material");
    std::shared_ptr<Material>& material = m_materials[index];
    if (std::find(m_own.begin(), m_own.end(), material) == m_own.end()) {
        material = std::make_shared<Material>(need(material.get(), "material of a renderer"));
        m_own.push_back(material);
    }
    return material;
}

std::span<Renderer* const> Renderer::All() { return s_all; }

void Renderer::OnEnable() { s_all.push_back(this); }

void Renderer::OnDisable()
{
    std::erase(s_all, this);
    m_isSeen = false;
}

Bounds Moved(const Bounds& box, const Matrix4& place)
{
    const auto reach = [&](size_t axis) {
        return std::abs(place.m[axis]) * box.extents.x + std::abs(place.m[axis + 4]) * box.extents.y +
               std::abs(place.m[axis + 8]) * box.extents.z;
    };
    return {place.Point(box.center), {reach(0), reach(1), reach(2)}};
}

} // namespace zolt::host
