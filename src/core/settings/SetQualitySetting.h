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

    std::vector<std::string> settings; // each name is followed by its value
    bool Modified = false;             // set it to apply the values
    int QualityLevel = 0;
    bool ModifiedLevel = false; // set it to apply the level

    void OnCreate() override { List(); }
    void OnFrame() override;

private:
    void List();
    void Apply() const;
};

} // namespace zolt
