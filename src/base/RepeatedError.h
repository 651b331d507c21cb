#pragma once

#include "base/Error.h"

namespace zolt {

/// An error that was logged before. `guarded` catches it without logging it again.
class RepeatedError : public Error
{
    using Error::Error;
};

} // namespace zolt
