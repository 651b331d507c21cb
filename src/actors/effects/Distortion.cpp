/*
 * Renders distortions into a mask of page numbers and passes it to the shaders, together with a
 * list of the pages' entries. A Distortion of the SCREENSPACE type claims a page from
 * DistortionManage in OnFrame and returns it in OnDisable; the other type writes its values
 * straight into its material.
 */
#include "actors/effects/Distortion.h"

#include "core/log/Q7Debug.h"
#include "host/scene/Scene.h"
#include "host/system/Device.h"

#include <algorithm>

namespace zolt {

DistortionManage* DistortionManage::Instance() { return host::Scenes::FindFirst<DistortionManage>(); }

void DistortionManage::OnStart()
{
    m_camera = Owner().Get<host::Camera>();
    if (!m_camera) return Q7Debug::LogError("Distortion script must have Camera");
    m_camera->SetEnabled(false);
    // A screen of 1920 × 1080 gets a mask of 480 × 270. The minimum of 1 keeps a tiny screen from
    // giving an empty texture.
    m_camera->target = std::make_shared<host::RenderTexture>(std::max(host::thisDevice.screenWidth / 4, 1),
                                                             std::max(host::thisDevice.screenHeight / 4, 1),
                                                             host::TextureFormat::Red8);
    m_camera->target->isSmooth = false; // the pixels are page numbers
}

void DistortionManage::OnLateFrame()
{
    if (!m_camera) return;
    m_camera->Render("Effect/Distortion");
    host::Material::Globals().SetList<Vector4>("_DistortionInfo", m_entries);
    host::Material::Globals().Set("_DistortionMask", std::shared_ptr<host::Texture>(m_camera->target));
}

int DistortionManage::AddDistor(Vector4 entry)
{
    // A page is its entry's index plus 1, which leaves 0 for no page. Freed pages are used again
    // before the list grows, and the list never shrinks, so the other pages keep their numbers.
    if (m_freePages.empty()) {
        m_entries.push_back(entry);
        return static_cast<int>(m_entries.size());
    }
    const int page = m_freePages.back();
    m_freePages.pop_back();
    m_entries[static_cast<size_t>(page - 1)] = entry;
    return page;
}

void DistortionManage::RemoveDistor(int page)
{
    // Freeing a page twice would later give it to two distortions, so a page that is already free
    // is ignored, like one out of range.
    if (page < 1 || page > std::ssize(m_entries) || std::ranges::count(m_freePages, page) > 0) return;
    m_entries[static_cast<size_t>(page - 1)] = {};
    m_freePages.push_back(page);
}

std::span<const std::string_view> NamesOf(Distortion::eDistortionType)
{
    static constexpr std::string_view kNames[] = {"SCREENSPACE", "OPAQUETEXTURE"};
    return kNames;
}

void Distortion::Describe(host::ComponentType& type)
{
    type.Add<&Distortion::DistorForce>("DistorForce").Add<&Distortion::DistorSpeed>("DistorSpeed");
    type.Add<&Distortion::DistorTextureID>("DistorTextureID")
        .Add<&Distortion::DistortionType>("DistortionType");
}

void Distortion::OnFrame()
{
    // OPAQUETEXTURE never sets m_page, so its values are written in each frame and follow changes
    // of the fields.
    if (m_page) return;
    host::Renderer* renderer = Owner().Get<host::Renderer>();
    if (!renderer || !renderer->SharedMaterial()) return;
    host::Material& material = *renderer->OwnMaterial();
    if (DistortionType == eDistortionType::OPAQUETEXTURE) {
        material.Set("_DistorForce", DistorForce);
        material.Set("_DistorSpeed", DistorSpeed);
        return;
    }
    m_manager = DistortionManage::Instance();
    // IDs count from 1 and the entry from 0: 3 becomes 2, while 1 and anything lower become 0.
    const auto texture = static_cast<float>(std::max(DistorTextureID, 1) - 1);
    // Without a manager the page is 0, and no new search is made until the component has been
    // disabled.
    m_page = m_manager ? m_manager->AddDistor({DistorForce, DistorSpeed, texture, 0}) : 0;
    material.Set("_PageIndex", static_cast<float>(*m_page));
}

void Distortion::OnDisable()
{
    if (m_manager && m_page) m_manager->RemoveDistor(*m_page);
    m_page.reset();
}

} // namespace zolt
