#pragma once

#include "host/controls/Button.h"
#include "host/controls/RecycledList.h"
#include "host/draw/RibbonRenderer.h"
#include "host/scene/Template.h"
#include "host/text/Text.h"
#include "host/ui/Image.h"

namespace zolt {

/// Adds a copy of a model to its node, and plays one of the model's clips.
class ShowcaseModel : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::shared_ptr<host::Template> model;
    std::string clip;

    void OnStart() override;
};

/// The code for the scene "Showcase": what its nodes can't do by themselves.
class Showcase : public host::Component
{
public:
    static void Describe(host::ComponentType& type);
    static void Register();

    Ref<host::Button> button;
    Ref<host::Text> answer; // the reaction to the button
    Ref<host::RecycledList> list;
    Ref<host::Image> cooldown;
    Ref<host::Text> seconds;

    // A beam between two nodes
    Ref<host::LineRenderer> beam;
    Ref<host::Node> beamStart;
    Ref<host::Node> beamEnd;

    void OnStart() override;
    void OnFrame() override;

private:
    void CountClick();
    void FillRow(host::Node& row, int index);

    int m_clicks = 0;
};

} // namespace zolt
