#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;
struct EventPararmsSignalMessage;

/// The latest signal of the team: its sender, its text and its target. A new signal replaces it.
class UISignalTip
{
public:
    void Init(host::Node& root);
    void OnUpdate(float milliseconds);

    /// Does nothing for a signal whose sender or target doesn't exist.
    void AddSignalTip(const EventPararmsSignalMessage& signal);
    /// An empty text changes only the portraits.
    void AddSystemMessage(int unitId, std::string_view text, int seconds);

private:
    struct Face : UIView
    {
        Ref<host::Image> icon = Child("Mask/icon");
        Ref<host::Image> ground = Child("Bg");

        /// Shows the unit's portrait. Hidden for null, and for a unit without a picture.
        void Show(const GeUnit* unit) const;
    };
    struct View : UIView
    {
        Ref<host::Text> text = Child("text");
        Face sender = Child("iconBg");
        Face target = Child("iconBgTarget");
    };

    void ShowAboutTarget(const GeUnit& sender, std::string_view text, int targetId);
    void Show(std::string_view text, int seconds);

    View m_view;
    float m_remaining = 0; // milliseconds
};

} // namespace zolt
