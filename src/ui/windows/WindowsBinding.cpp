// Windows and their manager, for scripts.

#include "feed/records/ShowRecords.h"
#include "script/binding/Class.h"
#include "script/binding/ScriptList.h"
#include "ui/UIBinding.h"
#include "ui/windows/UIManager.h"

namespace zolt {

namespace {

host::Node* FindInWindow(const UIBase& window, std::string_view name) { return window.FindChild(name); }

/// Scripts name a window by its class's name.
UIBase* GetRaceUI(const UIManager& manager, std::string_view type) { return manager.GetRaceUI(type); }
UIBase* GetUI(const UISystem& system, std::string_view type) { return system.GetUI(type); }

/// The windows come with InitGameUIAsync.
void InitGameUI(const UIManager&) {}

} // namespace

void BindWindows(LuaMachine& lua)
{
    using B = UIBase;
    Class<B>(lua, "UIBase")
        .MadeBy<&std::make_shared<B>>()
        .Members<&B::onVisibleChange, &B::Init, &B::Finialize, &B::Show, &B::Hide, &B::SetVisible,
                 &B::Hide_impl, &B::SetSortingOrder, &B::SetCanvasSortingOrder, &B::Update, &B::RaceEnd,
                 &B::OnInit, &B::OnInitAfter, &B::OnFocus, &B::OnBeginReLink, &B::OnEndReLink, &B::OnShow,
                 &B::OnHide, &B::OnUpdate, &B::OnRaceEnd, &B::OnFinialize, &B::OnSortingOrder,
                 &B::SetVisible_Impl, &B::IsVisible, &B::gameObject>()
        .Overloads<&FindInWindow, &Common::FindChild>("FindChild")
        .Property<&B::Name>("name")
        .Property<&B::GetRect>("m_Rect")
        .Property<&B::IsDontDestroy>()
        .Statics<&WindowStatics::m_MaxBackLayer>();

    using S = UISystem;
    Class<S>(lua, "UISystem")
        .Members<&GetUI, &S::HideAll>()
        .Properties<&S::MaxDepth, &S::szAssetBundlePath>();

    using D = BeShareUIWindowData;
    Class<D>(lua, "BeShareUIWindowData")
        .Constructors<D()>()
        .Members<&D::eWindowType, &D::iID, &D::iSkillID, &D::iRemoveTime, &D::iResID, &D::ullResID,
                 &D::iUnitID, &D::bRemove, &D::iValue1, &D::fValue1, &D::fValue2, &D::fValue3, &D::fValue4,
                 &D::iShowGroup, &D::iShowPlayer, &D::fHeight, &D::kDebugStr, &D::aiDatas>();

    using M = UIManager;
    Class<M>(lua, "UIManager")
        .Properties<&M::kUICamera, &M::CanvasScaler, &M::kUICanvas, &M::kRaceUI, &M::UIDefaultMaterial,
                    &M::UISpriteGrayMaterial, &M::UICycleMaterial, &M::UICycleGrayMaterial, &M::ScreenWidth,
                    &M::ScreenHeight>()
        .Members<&M::Init, &M::SetUICameraAddMask, &M::SetUICameraMinusMask, &M::DoFade, &M::InitGameUIAsync,
                 &InitGameUI, &M::OnGameLoad, &M::OnGameStart, &M::OnGameOver, &M::FinializeGameUI,
                 &M::BeginReLink, &M::OnBeginReLink, &M::OnEndReLink, &M::OnFocus, &M::Update, &GetRaceUI,
                 &M::GetUIRootObject, &M::RecreateEventSystem, &M::AddNewWindowData, &M::ParseCameraWindow>();
}

} // namespace zolt
