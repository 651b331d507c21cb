#pragma once

#include "base/containers/OrderedMap.h"
#include "base/text/ZString.h"
#include "panels/modes/UITaoLinHelp.h"
#include "ui/windows/UIBase.h"

#include <set>

namespace zolt {

class GeUnit;
struct UnitTable;

/// The scoreboard of the peach forest, and the button for its rules. The rows are created when it first
/// opens.
class UITaoLinRecord : public UIBase
{
public:
    void ShowRecord();
    void HideRecord() { m_view.record->SetActive(false); }

    void OnInit() override;
    void OnInitAfter() override { Show(); }
    void OnUpdate(float) override;

private:
    struct UIRecordItem : UIView
    {
        Ref<host::Node> figures = Child("DataText"); // the first children are the texts
        Ref<host::Node> equipButton = Child("DataText/EquipBtn");
        Ref<host::Image> heroIcon = Child("HeroImageBG/HeroIcon");
        Ref<host::Text> heroName = Child("HeroImageBG/HeroName");
        Ref<host::Text> playerName = Child("HeroImageBG/PlayerName");
        Ref<host::Text> level = Child("HeroImageBG/LV");
        Ref<host::Node> selfImage = Child("SelfImage");
        Ref<host::Node> outFlag = Child("OutFlag");
        std::vector<Ref<host::Text>> texts{};
    };
    struct View : UIView
    {
        Ref<host::Node> record = Child("BG");
        Ref<host::Node> content = Child("BG/ScrollView/Viewport/Content");
        Ref<host::Node> close = Child("BG/Close");
        Ref<host::Node> openHelp = Child("btnHelp");
        Ref<host::Node> help = Child("UIHelp");
    };

    bool IsRecordShown() const { return m_view.record->IsActive(); }
    void CreateRecordItem();
    static UIRecordItem BindRow(host::Node& node, int seat);
    static void ShowPlayer(const UIRecordItem& row, int seat, const GeUnit& hero, const UnitTable& type);
    void UpdateView() const;
    void ShowFigures();
    void OnUnitRelive(int seat, bool cannotRelive);
    void OnChangeLv(GeUnit& unit) const;

    View m_view;
    UITaoLinHelp m_uiTaoLinHelp;
    OrderedMap<int, UIRecordItem> m_playerRecordItems; // by seat
    std::set<int> m_noReliveIDs;                       // seats
    ZString m_figure{10};
    bool m_isFirstShow = true;
    int m_lastTime = 0; // the match time of the last update of the figures
};

} // namespace zolt
