#pragma once

#include "content/ids/GoreID.h"

// The share of GoreID that only the effects of wounds need; the rest is precompiled.
namespace sod::GoreID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Remains.inc"
#undef SOD_ID
} // namespace sod::GoreID
