#pragma once

#include "base/flow/Routine.h"
#include "ui/windows/UIBase.h"
#include "ui/windows/WindowType.h"

#include <array>
#include <span>
#include <vector>

namespace zolt {

/// The layer that has a window as its child. The depths alone decide which window is on top.
enum class PanelLayer
{
    Hud,
    Back,
    First,  // only one is open at a time, and it closes the Second
    Second, // only one is open at a time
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
    Ref<UIBase> PanelObject = {}; // null until it is created
};

/// A set of windows on layers. They are declared in drawing order, created one per frame, and updated and
/// destroyed together. Any function of a window may end the whole set.
class UISystem : public Living
{
public:
    static constexpr int kPerDepth = 10;
    /// A depth above all windows declared so far.
    static int MaxDepth() { return WindowStatics::Instance().CurrentDepth + kPerDepth; }

    /// The templates of the windows are in the given folder.
    void Init(host::Node& uiRoot, std::string_view assetBundlePath);
    const std::string& szAssetBundlePath() const { return m_assetBundlePath; }
    /// The template for the root of each layer.
    Ref<host::Node> goLayerRootTemplate;
    /// The offsets of the layers that are created from now on: left, bottom, right, top.
    void SetBorder(Vector4 border) { m_border = border; }

    /// Declares windows. Creates the layer's root even for an empty list. Throws for a type that is declared
    /// already.
    void AddPanels(PanelLayer layer, std::span<const WindowType> panels);
    std::span<const PanelInfo> Panels() const { return m_panels; }

    /// Creates the windows. The handler is called with the share of them that exists. A window that fails is
    /// logged and skipped.
    Routine InitAllUIAsync(Handler<float> progressHandler);
    void InitAllUI();
    /// Destroys the windows. They and their members stay in memory until the frame is over; the owner must
    /// keep this set for as long.
    void Finialize();

    // Null for a window that isn't declared or wasn't created.
    UIBase* GetUI(std::string_view typeName) const;
    template<class Window>
    Window* GetUI() const
    {
        return static_cast<Window*>(FindById(&WindowType::kId<Window>));
    }

    void Update(float deltaTime);
    void HideAll();
    // These also call hidden windows.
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
    std::array<Ref<host::Node>, static_cast<size_t>(PanelLayer::End)> m_LayerTransfroms;
    std::string m_assetBundlePath;
    Ref<host::Node> m_uiRoot;
    Ref<UIBase> m_currFirst;
    Ref<UIBase> m_currSecond;
    Vector4 m_border;
};

} // namespace zolt
