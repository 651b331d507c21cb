#pragma once

#include "host/text/Text.h"
#include "host/ui/Image.h"
#include "ui/windows/UIView.h"

namespace zolt {

class GeUnit;
struct EventPararmsSignalMessage;

/// The latest signal of the team: who sends it, its text, and whom it is about. A new one replaces it.
class UISignalTip
{
public:
    void Init(host::Node& root);
    void OnUpdate(float milliseconds);

    /// Nothing is shown of a signal whose sender or target is gone.
    void AddSignalTip(const EventPararmsSignalMessage& signal);
    /// An empty text changes only the faces.
    void AddSystemMessage(int unitId, std::string_view text, int seconds);

private:
    struct Face : UIView
    {
        Ref<host::Image> icon = Child("Mask/icon");
        Ref<host::Image> ground = Child("Bg");

        /// Hidden for null, and for a unit without a picture.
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
