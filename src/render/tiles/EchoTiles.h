// The tiles that can be seen only with echo goggles or near an echo monolith.
#pragma once

#include "content/ids/TileID.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/tiles/Tile.h"

namespace sod {

/// Whether the tile is invisible by its type and style, whatever it is coated with.
inline bool IsEchoTile(Tile tile) {
    constexpr int kEchoPlatformStyle = 48;
    const int type = tile.type();
    return type == TileID::EchoBlock || type == TileID::StinkbugHousingBlockerEcho ||
           (type == TileID::Platforms && tile.frameY() / 18 == kEchoPlatformStyle);
}

inline bool ShowsInvisibleBlocks() {
    return LocalUserGameState::Current()._shouldShowInvisibleBlocks;
}

} // namespace sod
