#include "host/ui/Graphic.h"

#include "base/Log.h"
#include "host/scene/Node.h"

#include <cmath>
#include <utility>
#include <vector>

namespace zolt::host {

namespace {

std::vector<Ref<Graphic>> s_waiting;

/// The box round a mesh. One with an infinite vertex could lie anywhere.
Bounds BoundsOf(const MeshBuilder& mesh)
{
    if (mesh.vertices.empty()) return {};
    Bounds bounds{mesh.vertices.front().position, {}};
    for (const UiVertex& vertex : mesh.vertices)
        bounds.Encapsulate(vertex.position);
    return std::isfinite(Length(bounds.extents)) ? bounds : Bounds{{}, {1e9f, 1e9f, 1e9f}};
}

} // namespace

void Graphic::Describe(ComponentType& type)
{
    type.Add<&Graphic::m_color>("color").Add<&Graphic::m_material>("material");
    type.Add<&Graphic::touchable>("touchable");
}

void Graphic::SetColor(Color color)
{
    if (Change(m_color, color)) VerticesChanged();
}

const std::shared_ptr<Material>& Graphic::DefaultMaterial()
{
    static const auto material = std::make_shared<Material>("UI/Default");
    return material;
}

const std::shared_ptr<Material>& Graphic::GetMaterial() const
{
    return m_material ? m_material : DefaultMaterial();
}

void Graphic::SetMaterial(std::shared_ptr<Material> material)
{
    if (Change(m_material, std::move(material))) MaterialChanged();
}

void Graphic::VerticesChanged()
{
    m_verticesAreOld = true;
    WaitForRebuild();
}

void Graphic::MaterialChanged()
{
    m_materialIsOld = true;
    WaitForRebuild();
}

void Graphic::AllChanged()
{
    VerticesChanged();
    MaterialChanged();
}

void Graphic::OnEnable()
{
    GetRect().parts.graphic = this;
    if (GetRect().LocalRect() != m_meshRect) VerticesChanged(); // it may have changed meanwhile
    if (m_verticesAreOld || m_materialIsOld) WaitForRebuild();
}

void Graphic::OnDisable()
{
    if (GetRect().parts.graphic == this) GetRect().parts.graphic = nullptr;
}

void Graphic::WaitForRebuild()
{
    if (m_isWaiting || !IsActiveAndEnabled()) return;
    m_isWaiting = true;
    s_waiting.push_back(this);
}

void Graphic::RebuildAll()
{
    // Graphics that are marked during the rebuild wait for the next frame.
    static std::vector<Ref<Graphic>> now;
    now.swap(s_waiting);
    for (const Ref<Graphic>& waiting : now) {
        Graphic* graphic = waiting.Get();
        if (!graphic) continue;
        graphic->m_isWaiting = false;
        if (graphic->IsActiveAndEnabled())
            guarded(graphic->Type().Name().c_str(), [&] { graphic->Rebuild(); });
    }
    now.clear();
}

void Graphic::Rebuild()
{
    if (std::exchange(m_verticesAreOld, false)) RebuildMesh();
    if (!std::exchange(m_materialIsOld, false)) return;
    m_drawnMaterial = GetMaterial();
    m_drawnTexture = GetTexture();
}

void Graphic::RebuildMesh()
{
    m_mesh.Clear();
    ++m_meshVersion;
    ++m_fillCount;
    m_meshRect = GetRect().LocalRect();
    // What has failed half-way is drawn as far as it came.
    guarded(Type().Name().c_str(), [this] {
        FillMesh(m_mesh);
        for (const bool isCopy : {false, true}) // shadows copy what the others have made
            for (const auto& component : Owner().Components())
                if (auto* modifier = dynamic_cast<MeshModifier*>(component.get()))
                    if (modifier->IsActiveAndEnabled() && modifier->CopiesMesh() == isCopy)
                        modifier->ModifyMesh(m_mesh);
    });
    m_meshBounds = BoundsOf(m_mesh);
}

void Graphic::CutTo(const Mask* mask)
{
    if (!mask && !m_cut) return;
    if (!mask)
        m_cut.reset();
    else if (!m_cut)
        m_cut = std::make_unique<ShapeCut>();
    if (!mask || m_cut->Update(m_mesh, m_fillCount, Owner(), *mask)) ++m_meshVersion;
}

void Graphic::FillMesh(MeshBuilder& mesh) { mesh.AddRect(GetRect().LocalRect(), m_color, {0, 0, 1, 1}); }

void MeshModifier::TellGraphic()
{
    if (Graphic* graphic = GetRect().parts.graphic) graphic->VerticesChanged();
}

} // namespace zolt::host
