#pragma once

#include "host/ui/Graphic.h"

namespace zolt {

/// Catches touches and draws nothing, under the name that templates and scripts know.
class ZoltNoDrawGraphic : public host::TouchArea
{
};

} // namespace zolt
