#pragma once

/// The pictures of emote bubbles.
namespace sod::EmoteID {
#define SOD_ID(name, value) inline constexpr int name = value;
#include "content/ids/lists/Emotes.inc"
#undef SOD_ID
inline constexpr int Count = 151;
} // namespace sod::EmoteID
