#pragma once

#include "base/Error.h"

namespace zolt {

/// A failure that has been reported before. Guards catch it, and don't log it again.
class RepeatedError : public Error
{
    using Error::Error;
};

} // namespace zolt
