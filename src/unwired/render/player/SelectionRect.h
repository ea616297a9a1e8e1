#pragma once

#include "render/player/PlayerDrawSet.h"

namespace sod::PlayerDrawLayers {

/// Frames the entries in white.
void DrawPlayer_DrawSelectionRect(std::span<const DrawData> entries);

} // namespace sod::PlayerDrawLayers
