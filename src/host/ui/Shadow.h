#pragma once

#include "host/ui/Graphic.h"

#include <span>

namespace zolt::host {

/// Draws the graphic of its node once more behind itself, in one colour and with an offset.
class Shadow : public MeshModifier
{
public:
    static void Describe(ComponentType& type);

    Color GetColor() const { return m_color; }
    Vector2 Distance() const { return m_distance; }
    void SetColor(Color color);
    void SetDistance(Vector2 distance);

    void ModifyMesh(MeshBuilder& mesh) override;
    bool CopiesMesh() const override { return true; }

protected:
    void AddCopies(MeshBuilder& mesh, std::span<const Vector2> places) const;

private:
    Color m_color{0, 0, 0, 0.5f};
    Vector2 m_distance{1, -1};
};

/// Draws four copies, one towards each corner.
class Outline : public Shadow
{
public:
    void ModifyMesh(MeshBuilder& mesh) override;
};

} // namespace zolt::host
