// The sounds, dust, drops and messages that come out of one cell.
#pragma once

#include "content/ids/MessageID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"

namespace sod::WorldGen {

inline void PlayAtCell(int sound, int x, int y, int style = 1) {
    SoundEngine::PlaySound(sound, x * kTileSize, y * kTileSize, style);
}

inline void PlayAtCell(const LegacySoundStyle& sound, int x, int y) {
    SoundEngine::PlaySound(sound, x * kTileSize, y * kTileSize);
}

/// Returns the dust's slot.
inline int DustInCell(int x, int y, int type, int alpha = 0, Color color = {}, float scale = 1) {
    return Dust::NewDust(Vector2(x * 16, y * 16), 16, 16, type, 0, 0, alpha, color, scale);
}

/// Returns the item's slot.
inline int DropInCell(int x, int y, int type, int stack = 1, int prefix = 0) {
    return Item::NewItem({}, x * kTileSize, y * kTileSize, 16, 16, type, stack, false, prefix);
}

} // namespace sod::WorldGen
