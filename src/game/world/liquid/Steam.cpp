/*
 * Raises three wisps of steam dust where lava has met water or honey, and does nothing for other
 * meetings or while a world is being generated.
 */
#include "game/world/liquid/Steam.h"

#include "content/ids/DustID.h"
#include "game/entities/Dust.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"

namespace sod {
namespace {

/// A wisp that rises from somewhere in the box, in pixels.
void RaiseSteam(Rectangle box) {
    // One roll sets both size and drift: at 0 a wisp has scale 0.8 and drifts left at 0.3, near 1
    // it has 1.3 and drifts right.
    const float chance = Main::rand().NextFloat();
    Dust& wisp = Dust::NewDustDirect(Vector2(box.X, box.Y), box.Width, box.Height, DustID::SteampunkSteam, 0, 0, 90, {},
                                     0.8f + 0.5f * chance);
    wisp.velocity = Vector2(0.6f * chance - 0.3f, -1.2f - 1.4f * Main::rand().NextFloat());
    wisp.fadeIn = 3;
    wisp.noGravity = true;
}

} // namespace

void ShowLiquidMeeting(TileChangeType meeting, int x, int y, int count) {
    constexpr int kWisps = 3;
    if (WorldGen::gen || (meeting != TileChangeType::LavaWater && meeting != TileChangeType::HoneyLava)) {
        return;
    }
    // From the square's corner to its middle cell, in pixels: nothing for one cell, a whole cell
    // for three.
    const int middle = (count - 1) * kTileSize / 2;
    for (int wisp = 0; wisp < kWisps; wisp++) {
        // The box straddles the top edge of that cell, a quarter of a cell to each side.
        RaiseSteam({x * kTileSize + middle, y * kTileSize + middle - kTileSize / 4, kTileSize, kTileSize / 2});
    }
}

} // namespace sod
