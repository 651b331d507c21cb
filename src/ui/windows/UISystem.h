#pragma once

#include "base/flow/Routine.h"
#include "ui/windows/UIBase.h"
#include "ui/windows/WindowType.h"

#include <array>
#include <span>
#include <vector>

namespace zolt {

/// Where a window hangs. What lies on top is decided by the depths alone.
enum class PanelLayer
{
    Hud,
    Back,
    First,  // one at a time, and it closes the Second
    Second, // one at a time
    MsgBox,
    Tips,
    Guide,
    Loading,
    Mask,
    End
};
std::span<const std::string_view> NamesOf(PanelLayer);

struct PanelInfo
{
    int nDepth = 0;
    int nIndex = 0;
    PanelLayer ePanelLayer = PanelLayer::Hud;
    WindowType PanelClass;
    Ref<UIBase> PanelObject = {}; // null until it is made
};

/// A set of windows on layers: declared in drawing order, made one a frame, driven and ended together. A
/// window may end the whole set from any of its hooks.
class UISystem : public Living
{
public:
    static constexpr int kPerDepth = 10;
    /// Above every window that was declared so far.
    static int MaxDepth() { return WindowStatics::Instance().CurrentDepth + kPerDepth; }

    /// The templates of the windows lie in the given folder.
    void Init(host::Node& goUIRoot, std::string_view szAssetBundlePath);
    const std::string& szAssetBundlePath() const { return m_szAssetBundlePath; }
    /// Copied for each layer.
    Ref<host::Node> goLayerRootTemplate;
    /// The offsets of the layers that are made from now on: left, bottom, right, top.
    void SetBorder(Vector4 border) { m_border = border; }

    /// Makes the layer's root, also for no windows at all. Throws for a type that is declared already.
    void AddPanels(PanelLayer layer, std::span<const WindowType> panels);
    std::span<const PanelInfo> Panels() const { return m_panels; }

    /// The handler gets the share of the windows that is made. One that fails is logged and left out.
    Routine InitAllUIAsync(Handler<float> progressHandler);
    void InitAllUI();
    /// Ends the windows. They and what they own stay in memory until the frame is over, as the set has to.
    void Finialize();

    // Null for a window that isn't declared or wasn't made.
    UIBase* GetUI(std::string_view typeName) const;
    template<class Window>
    Window* GetUI() const
    {
        return static_cast<Window*>(FindById(&WindowType::kId<Window>));
    }

    void Update(float fDeltaTime);
    void HideAll();
    // These reach hidden windows too.
    void OnRelease();
    void OnFocus(bool isFocus);
    void OnBeginReLink();
    void OnEndReLink();

private:
    friend class UIBase;

    void MakeLayerRoot(PanelLayer layer);
    void MakeWindow(size_t index, const host::Node& source);
    UIBase* FindById(const void* id) const;
    template<class Visit>
    void ForEachWindow(Visit visit);

    void OnVisibleChange(UIBase& window);
    void CloseRivalsOf(UIBase& window, PanelLayer layer);

    std::vector<PanelInfo> m_panels;
    std::array<Ref<host::Node>, static_cast<size_t>(PanelLayer::End)> m_layerTransforms;
    std::string m_szAssetBundlePath;
    Ref<host::Node> m_uiRoot;
    Ref<UIBase> m_currFirst;
    Ref<UIBase> m_currSecond;
    Vector4 m_border;
};

} // namespace zolt
