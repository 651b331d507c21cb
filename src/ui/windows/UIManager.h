#pragma once

#include "base/Singleton.h"
#include "ui/windows/ScreenFade.h"
#include "ui/windows/UISystem.h"

#include <memory>

namespace zolt {

struct BeShareUIWindowData;

/// Owns the lasting root of the UI and the windows of the current match, and is the door for the match's
/// window messages. Which windows there are and who takes which message it learns from UIServices.
class UIManager : public Singleton<UIManager>
{
public:
    /// Finds the tree "UIBase" of the first scene. What is missing is logged and stays null.
    void Init();

    host::Node* GetUIRootObject() const { return m_uiRootObject.Get(); }
    host::Camera* kUICamera() const { return m_uiCamera.Get(); }
    host::Canvas* kUICanvas() const { return m_uiCanvas.Get(); }
    host::CanvasScaler* CanvasScaler() const { return m_canvasScaler.Get(); }
    void SetUICameraAddMask(int layer) { m_uiCamera->sees.Add(layer); }
    void SetUICameraMinusMask(int layer) { m_uiCamera->sees.Remove(layer); }
    // In pixels, as they are now.
    int ScreenWidth() const;
    int ScreenHeight() const;

    const std::shared_ptr<host::Material>& UIDefaultMaterial() const;
    const std::shared_ptr<host::Material>& UISpriteGrayMaterial();
    const std::shared_ptr<host::Material>& UICycleMaterial();
    const std::shared_ptr<host::Material>& UICycleGrayMaterial();

    /// Covers the screen until the match time `allTime`. All times are milliseconds.
    void DoFade(Color startColor, int allTime, int inTime, int outTime, bool closeUI);
    /// Forgets every finger and the selection.
    void RecreateEventSystem();

    // The life of a match, in this order.

    /// Loads the atlases and makes the windows over several frames. The progress goes from 0 to 1.
    Routine InitGameUIAsync(Handler<float> progressHandler);
    void OnGameLoad(int iMapID);
    void OnGameStart(int iMapID);
    /// 15 times a second, with the time since the last pass.
    void Update(float milliseconds);
    /// May come twice.
    void OnGameOver(int iMapID);
    /// At quit.
    void FinializeGameUI();

    void BeginReLink();
    void OnBeginReLink();
    void OnEndReLink();
    void OnFocus(bool isFocus);

    // Null between matches, and for a window that this kind of match doesn't have.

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

    /// Drops a message for another seat or camp and routes the others; a route may change the record, and
    /// what it throws comes out here. Always true.
    bool AddNewWindowData(BeShareUIWindowData& kData);
    /// Routes a message for the camera or the scene; false for all others.
    bool ParseCameraWindow(BeShareUIWindowData& kData);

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
