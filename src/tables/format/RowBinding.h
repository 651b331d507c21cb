#pragma once

#include "tables/format/Row.h"
