#pragma once

#include "hud/minimap/MinimapEffects.h"
#include "hud/minimap/MinimapIcons.h"
#include "hud/minimap/MinimapInput.h"
#include "hud/minimap/UIMapMode.h"
#include "ui/windows/ButtonView.h"
#include "ui/windows/UIBase.h"

namespace zolt {

/// The window of the minimap: the picture of the map with the fog over it, small or big. Its parts show icons
/// and effects, and handle touches.
class UIMinimap : public UIBase
{
    MinimapGeometry m_geometry;

public:
    static constexpr float kWidth = MinimapGeometry::kWidth, kHeight = MinimapGeometry::kHeight;
    static constexpr float kSmallScale = 0.5f;

    MinimapIcons Icons{m_geometry};
    MinimapEffects Effects{m_geometry};
    MinimapInput Input{*this, m_geometry};

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float deltaTime) override { Input.Update(deltaTime); }
    void OnFinialize() override;

    // These do nothing when the match has no minimap. Points are logic centimetres, times seconds.
    static void AddMiniMapEffect(int unitTargetId, std::string_view effectName, float durationTime);
    static void AddMiniMapEffect(Vector2 point, std::string_view effectName, float durationTime);

    /// Fits the picture to the map of the match.
    void OnMapData();
    Vector2 WorldToMapPosition(Vector3 worldPos) const;
    Vector3 MapToWorldPosition(Vector2 boxPoint) const;
    float GetMapUIWidth() const { return m_geometry.offset.x + m_geometry.shape.x * kWidth; }
    float GetMapUIHeight() const { return m_geometry.shape.y * kHeight; }

    UIMapMode GetMapMode() const { return m_mapMode; }
    void SetMapMode(UIMapMode mode);
    void GotoSmallModel();
    /// Switches between small and big, or cancels a cast.
    void UpdateMapMode();
    Handler<> Lua_Guide_OnSetMapModeCallback;

    void ShowMapRaw(bool isShown);
    void CloseFog(bool isClosed) { m_view.fog->Owner().SetActive(!isClosed); }
    void OnChangeMiniMap(std::string_view sprite);
    void OpenGameSettingUI();
    static void RectTranDataCopy(host::RectTransform& selfTran, const host::RectTransform& targetTran);

private:
    struct View : UIView
    {
        Ref<host::Node> background = Child("BackGround");
        Ref<host::RectTransform> mapBoxRect = Child("MapBox");
        Ref<host::Node> touchRange = Child("MapBox/CheckRaycasterRange");
        Ref<host::Image> jumpMapImage = Child("MapBox/JumpImage");
        Ref<host::RawImage> fog = Child("MapBox/mRawImage");
        Ref<host::Raycaster> heroRaycaster = Child("HeroNode");
        Ref<host::Raycaster> monsterRaycaster = Child("MonsterNode");
        Ref<host::Node> maskEvent = Child("MaskEvent");
        Ref<host::Button> settings = Child("BtnSet");
        ButtonView zoom = Child("Zoom");
        // The places of the map in both layouts, and of the buttons in the small one
        Ref<host::RectTransform> smallMapPlace = Child("SmallTranInfo");
        Ref<host::RectTransform> bigMapPlace = Child("BigTranInfo");
        Ref<host::RectTransform> smallZoomPlace = Child("ZoomPos");
        Ref<host::RectTransform> smallSettingsPlace = Child("BtnSetPos");
    };

    void FitToLock();
    void PlaceFog();
    void LayOut(bool isBig);
    void ShowPicture(std::string_view sprite);
    void OnFowTextureChanged(std::shared_ptr<host::Texture> texture);
    void MiniMapOnSelfCampChange();
    void OnUnitRelive(int seat, bool cannotRelive);

    View m_view;
    MinimapGeometry m_wholeMap;
    UIMapMode m_mapMode = UIMM_Small;
    Vector2 m_bigZoomPlace, m_bigSettingsPlace;
    bool m_showsRaw = true;
    bool m_isRolled = false; // the picture is turned with the camera
};

} // namespace zolt
