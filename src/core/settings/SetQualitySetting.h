#pragma once

#include "host/scene/Component.h"

#include <string>
#include <vector>

namespace zolt {

/// Lets developers change the painter's quality while the game runs.
class SetQualitySetting : public host::Component
{
public:
    static void Describe(host::ComponentType& type);

    std::vector<std::string> settings; // each name with its value behind it
    bool Modified = false;             // takes over the values
    int QualityLevel = 0;
    bool ModifiedLevel = false; // takes over the level

    void OnCreate() override { List(); }
    void OnFrame() override;

private:
    void List();
    void Apply() const;
};

} // namespace zolt
