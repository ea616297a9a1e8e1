// A small empty world for a test to play in.
#pragma once

#include "framework/services/NetMode.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {

/// `SmallWorld world;` in a test or a fixture gives: empty tiles and pools, the property tables, fixed random seeds, a
/// clear morning in a normal single-player game, and a fresh local user who is past the menus.
class SmallWorld {
public:
    /// The surface ends a quarter of the way down, and the rock begins at three eighths.
    explicit SmallWorld(int width = 400, int height = 600, int seed = 1);
    /// Leaves a fresh player, and the modes, the clock and the weather at their defaults, whatever the test has done.
    ~SmallWorld();

    /// Sets every cell of a rectangle to a block, without framing it.
    static void Fill(int left, int top, int width, int height, int tileType);

private:
    LocalUserGameState _user;
    UserStateScope _scope{_user};
};

} // namespace sod
