#include "ui/windows/UISystem.h"

#include "base/Log.h"
#include "base/flow/Clock.h"
#include "core/log/Q7Debug.h"
#include "core/resources/GameResource.h"
#include "host/Host.h"
#include "host/scene/Template.h"

#include <algorithm>

namespace zolt {

namespace {

/// OnHide of one window may show another. After so many rounds of that, windows are hidden without their
/// callbacks.
constexpr int kHideRounds = 8;

void HideInRound(UIBase& window, int round)
{
    round < kHideRounds ? window.Hide() : window.SetVisible(false);
}

/// Owns a window, which is thus destroyed with its node.
struct WindowKeeper : host::Component
{
    std::unique_ptr<UIBase> window;
};

void NumberCanvases(host::Node& node, int order)
{
    for (host::Canvas* canvas : node.GetAllInChildren<host::Canvas>(true)) {
        canvas->overridesSorting = true;
        canvas->sortingOrder = order++;
    }
}

void ResetPlace(host::Node& node)
{
    node.SetLocalRotation({});
    node.SetLocalPosition({});
    node.SetLocalScale({1, 1, 1});
    if (node.GetRect()) node.GetRect()->SetAnchoredPosition({});
}

} // namespace

std::span<const std::string_view> NamesOf(PanelLayer)
{
    static constexpr std::string_view kNames[] = {"Hud",  "Back",  "First",   "Second", "MsgBox",
                                                  "Tips", "Guide", "Loading", "Mask",   "End"};
    return kNames;
}

void UISystem::Init(host::Node& uiRoot, std::string_view assetBundlePath)
{
    uiRoot.SurviveSceneLoads();
    m_uiRoot = &uiRoot;
    m_assetBundlePath = assetBundlePath;
}

void UISystem::AddPanels(PanelLayer layer, std::span<const WindowType> panels)
{
    MakeLayerRoot(layer);
    for (const WindowType& type : panels) {
        const int depth = WindowStatics::Instance().CurrentDepth += kPerDepth;
        if (std::ranges::any_of(m_panels, [&](auto& panel) { return panel.PanelClass.name == type.name; }))
            throw InvalidArgument(Format("the window {0} is declared twice", type.name));
        m_panels.push_back({depth, static_cast<int>(m_panels.size()), layer, type});
    }
}

void UISystem::MakeLayerRoot(PanelLayer layer)
{
    Ref<host::Node>& root = m_LayerTransfroms.at(static_cast<size_t>(layer));
    if (root) return;
    root = &goLayerRootTemplate->Clone(&*m_uiRoot);
    root->SetActive(true);
    root->SetName(NamesOf(layer)[static_cast<size_t>(layer)]);
    host::RectTransform& rect = root->GetOrAdd<host::RectTransform>();
    rect.SetOffsetMin({m_border.x, m_border.y});
    rect.SetOffsetMax({m_border.z, m_border.w});
    auto* raycaster = root->Get<host::Raycaster>();
    if (raycaster && (layer == PanelLayer::Hud || layer == PanelLayer::First)) raycaster->SetEnabled(false);
}

Routine UISystem::InitAllUIAsync(Handler<float> progressHandler)
{
    const auto total =
        std::ranges::count_if(m_panels, [](auto& panel) { return panel.PanelClass.make != nullptr; });
    int made = 0;
    for (size_t i = 0; i < m_panels.size(); ++i) {
        const WindowType type = m_panels[i].PanelClass;
        if (!type.make) continue;
        bool hasTemplate = true;
        guarded(type.name.c_str(), [&] {
            Q7Debug::LogFormat("load and init ui {0}, time {1}", DLogType::Log, type.name, Clock::realtime);
            const auto source = GameResource::Load<host::Template>(m_assetBundlePath, type.name);
            hasTemplate = source != nullptr;
            if (!source)
                return Q7Debug::LogErrorFormat("Load ui prefab failed, {0}/{1}", m_assetBundlePath,
                                               type.name);
            MakeWindow(i, source->Root());
            progressHandler(static_cast<float>(++made) / static_cast<float>(total));
        });
        if (hasTemplate) co_yield Wait::NextFrame();
    }
}

void UISystem::InitAllUI()
{
    Routine routine = InitAllUIAsync({});
    for (Wait wait; routine.Step(wait);) {
    }
}

void UISystem::MakeWindow(size_t index, const host::Node& source)
{
    PanelInfo& panel = m_panels[index];
    const int depth = panel.nDepth;
    host::Node& node = source.Clone(&*m_LayerTransfroms[static_cast<size_t>(panel.ePanelLayer)]);
    NumberCanvases(node, depth);
    ResetPlace(node);

    UIBase& window = *(node.Add<WindowKeeper>().window = panel.PanelClass.make());
    panel.PanelObject = &window;
    window.m_system = this;
    try {
        window.Init(node);
        window.SetSortingOrder(depth);
    } catch (...) {
        // A partly bound window would fail at every call, so it is removed.
        window.m_events.Clear();
        window.EndLife();
        node.Destroy();
        throw;
    }
}

void UISystem::Finialize()
{
    // A window that ends can still find those after it.
    ForEachWindow([](UIBase& window) {
        if (auto* keeper = window.gameObject ? window.gameObject->Get<WindowKeeper>() : nullptr)
            host::Host::Bury(std::move(keeper->window));
        guarded("UIBase.Finialize", [&] { window.Finialize(); });
    });
    m_panels.clear();
    for (const Ref<host::Node>& root : m_LayerTransfroms)
        if (root) root->Destroy();
    m_uiRoot = nullptr;
    WindowStatics::Instance().CurrentDepth = 0;
    EndLife();
}

UIBase* UISystem::GetUI(std::string_view typeName) const
{
    for (const PanelInfo& panel : m_panels)
        if (panel.PanelClass.name == typeName) return panel.PanelObject.Get();
    return nullptr;
}

UIBase* UISystem::FindById(const void* id) const
{
    for (const PanelInfo& panel : m_panels)
        if (panel.PanelClass.id == id) return panel.PanelObject.Get();
    return nullptr;
}

template<class Visit>
void UISystem::ForEachWindow(Visit visit)
{
    for (size_t i = 0; i < m_panels.size(); ++i)
        if (UIBase* window = m_panels[i].PanelObject.Get()) visit(*window);
}

void UISystem::Update(float deltaTime)
{
    ForEachWindow([&](UIBase& window) {
        if (window.IsVisible()) window.Update(deltaTime);
    });
}

void UISystem::HideAll()
{
    bool wasAnyVisible = true;
    for (int round = 0; wasAnyVisible && round <= kHideRounds; ++round) {
        wasAnyVisible = false;
        ForEachWindow([&](UIBase& window) {
            wasAnyVisible |= window.IsVisible();
            HideInRound(window, round);
        });
    }
}

void UISystem::OnRelease()
{
    ForEachWindow([](UIBase& window) { window.RaceEnd(); });
}

void UISystem::OnFocus(bool isFocus)
{
    ForEachWindow([&](UIBase& window) { window.OnFocus(isFocus); });
}

void UISystem::OnBeginReLink()
{
    ForEachWindow([](UIBase& window) { window.OnBeginReLink(); });
}

void UISystem::OnEndReLink()
{
    ForEachWindow([](UIBase& window) { window.OnEndReLink(); });
}

void UISystem::OnVisibleChange(UIBase& window)
{
    if (m_currFirst == &window) m_currFirst = nullptr;
    if (m_currSecond == &window) m_currSecond = nullptr;
    if (!window.IsVisible()) return;

    const auto panel =
        std::ranges::find_if(m_panels, [&](auto& each) { return each.PanelObject == &window; });
    if (panel == m_panels.end()) return Q7Debug::LogErrorFormat("can not find panel info {0}", window.Name());
    const PanelLayer layer = panel->ePanelLayer;
    if (layer != PanelLayer::First && layer != PanelLayer::Second) return;

    CloseRivalsOf(window, layer);
    if (window.IsVisible()) (layer == PanelLayer::First ? m_currFirst : m_currSecond) = &window;
}

void UISystem::CloseRivalsOf(UIBase& window, PanelLayer layer)
{
    for (int round = 0;; ++round) {
        Ref<UIBase>& current = layer == PanelLayer::First && m_currFirst ? m_currFirst : m_currSecond;
        UIBase* rival = std::exchange(current, nullptr).Get();
        if (!rival) return;
        if (rival != &window) HideInRound(*rival, round);
    }
}

} // namespace zolt
