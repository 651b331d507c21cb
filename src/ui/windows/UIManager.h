#pragma once

#include "base/Singleton.h"
#include "ui/windows/ScreenFade.h"
#include "ui/windows/UISystem.h"

#include <memory>

namespace zolt {

struct BeShareUIWindowData;

/// Owns the permanent root of the UI and the windows of the current match, and receives the match's window
/// messages. UIServices declares the windows and routes the messages.
class UIManager : public Singleton<UIManager>
{
public:
    /// Finds the tree "UIBase" of the first scene. Missing parts are logged and stay null.
    void Init();

    host::Node* GetUIRootObject() const { return m_uiRootObject.Get(); }
    host::Camera* kUICamera() const { return m_uiCamera.Get(); }
    host::Canvas* kUICanvas() const { return m_uiCanvas.Get(); }
    host::CanvasScaler* CanvasScaler() const { return m_canvasScaler.Get(); }
    void SetUICameraAddMask(int layer) { m_uiCamera->sees.Add(layer); }
    void SetUICameraMinusMask(int layer) { m_uiCamera->sees.Remove(layer); }
    // The current size in pixels.
    int ScreenWidth() const;
    int ScreenHeight() const;

    const std::shared_ptr<host::Material>& UIDefaultMaterial() const;
    const std::shared_ptr<host::Material>& UISpriteGrayMaterial();
    const std::shared_ptr<host::Material>& UICycleMaterial();
    const std::shared_ptr<host::Material>& UICycleGrayMaterial();

    /// Covers the screen until the match time `allTime`. All times are milliseconds.
    void DoFade(Color startColor, int allTime, int inTime, int outTime, bool closeUI);
    /// Resets all pointers and the selection.
    void RecreateEventSystem();

    // A match, in the order of the calls

    /// Loads the atlases and creates the windows over several frames. The progress goes from 0 to 1.
    Routine InitGameUIAsync(Handler<float> progressHandler);
    void OnGameLoad(int mapId);
    void OnGameStart(int mapId);
    /// Called 15 times a second, with the time since the last update.
    void Update(float milliseconds);
    /// May be called twice.
    void OnGameOver(int mapId);
    /// Called when the application quits.
    void FinializeGameUI();

    void BeginReLink();
    void OnBeginReLink();
    void OnEndReLink();
    void OnFocus(bool isFocus);

    // These return null between matches, and for a window that this kind of match doesn't have.

    UISystem* kRaceUI() const { return m_raceUISystem.get(); }
    UIBase* GetRaceUI(std::string_view typeName) const;
    template<class Window>
    Window* GetRaceUI() const
    {
        return m_raceUISystem ? m_raceUISystem->GetUI<Window>() : nullptr;
    }
    template<class Window>
    bool TryGetRaceUI(Window*& raceUI) const
    {
        return (raceUI = GetRaceUI<Window>()) != nullptr;
    }

    /// Routes a message, unless it is for another seat or camp. The receiver may change the record, and its
    /// exceptions reach the caller. Always returns true.
    bool AddNewWindowData(BeShareUIWindowData& data);
    /// Routes a message for the camera or the scene. Returns false for all others.
    bool ParseCameraWindow(BeShareUIWindowData& data);

private:
    void DeclareWindows();
    void ReleaseWindows();

    Ref<host::Node> m_uiRootObject;
    Ref<host::Camera> m_uiCamera;
    Ref<host::Canvas> m_uiCanvas;
    Ref<host::CanvasScaler> m_canvasScaler;
    ScreenFade m_fade;
    std::shared_ptr<host::Material> m_grayMaterial, m_cycleMaterial, m_cycleGrayMaterial;
    std::unique_ptr<UISystem> m_raceUISystem;
};

/// A window of the current match, or null: if (auto* shop = RaceUI<UIShopPanel>()) shop->Show();
template<class Window>
Window* RaceUI()
{
    return UIManager::Instance().GetRaceUI<Window>();
}

} // namespace zolt
