#pragma once

#include "content/ids/GoreID.h"

// The share of GoreID that is left of bosses and of the creatures of the harder world.
namespace sod::GoreID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Remains.inc"
#undef SOD_ID
} // namespace sod::GoreID
