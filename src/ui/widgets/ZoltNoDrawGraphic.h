#pragma once

#include "host/ui/Graphic.h"

namespace zolt {

/// Takes touches and draws nothing. Templates and scripts use this name.
class ZoltNoDrawGraphic : public host::TouchArea
{
};

} // namespace zolt
