/*
 * Looks for a ground tile where a boss can appear near a player. FindBossSpot runs up to a
 * thousand passes of a hundred random tries, and SpotSearch drops each try to the ground and
 * judges it by the number of the pass. A spot that fits but lies on a player's screen ends its
 * pass, and the next one starts afresh. The last pass ignores both fit and screens. SpotSearch
 * remembers falls by column, so one search must not outlive a change to the tiles.
 */
#include "game/npc/spawning/BossSpot.h"

#include "content/ids/NPCID.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The search grows less choosy from pass to pass; the last takes any ground at all.
constexpr int kLastPass = 999;
constexpr int kTriesPerPass = 100;
constexpr int kPassesWantingNoWall = 500;
constexpr int kPassesWantingOpenSky = 900;

// The room is spawnSpaceX wide and spawnSpaceY high, and ends just above the ground row, which is
// itself solid. The bounds come first because the loops read tiles unchecked.
bool HasRoomAbove(Point ground) {
    const int reach = NPC::spawnSpaceX / 2;
    if (ground.X - reach < 0 || ground.Y - NPC::spawnSpaceY < 0 || ground.X + reach > Main::maxTilesX) {
        return false;
    }
    for (int x = ground.X - reach; x < ground.X + reach; x++) {
        for (int y = ground.Y - NPC::spawnSpaceY; y < ground.Y; y++) {
            if (WorldGen::IsSolidCell(x, y)) {
                return false;
            }
        }
    }
    return true;
}

/// Whether something could leap twenty tiles up from here and come down on the player.
bool CanLeapAt(Point ground, const Player& player) {
    const Vector2 start(ground.X * kTileSize, (ground.Y - 1) * kTileSize);
    const Vector2 peak(ground.X * kTileSize, (ground.Y - 21) * kTileSize);
    return Collision::CanHit(start, 16, 16, peak, 16, 16) && Collision::CanHit(peak, 16, 16, player.Center(), 0, 0);
}

// The screen is widened by the safe range on all sides, so a boss does not appear right at its
// edge either.
bool IsOnAnyScreen(Point ground) {
    const Rectangle cell{ground.X * kTileSize, ground.Y * kTileSize, 16, 16};
    const int halfWidth = NPC::sWidth / 2 + NPC::safeRangeX;
    const int halfHeight = NPC::sHeight / 2 + NPC::safeRangeY;
    for (int slot = 0; slot < Main::maxActivePlayers; slot++) {
        const Player& player = Main::player[slot];
        const Rectangle screen{ToInt(player.Center().X - halfWidth), ToInt(player.Center().Y - halfHeight),
                               halfWidth * 2, halfHeight * 2};
        if (player.active && screen.Intersects(cell)) {
            return true;
        }
    }
    return false;
}

class SpotSearch {
public:
    // Only the king slime has to leap, which adds the two demands that lapse at passes 500 and
    // 900.
    SpotSearch(const Player& player, int type) : _player(player), _leaps(type == NPCID::KingSlime) {}

    /// The ground under one random cell, if it suits this pass.
    std::optional<Point> Try(int pass) {
        Point spot{Main::rand().Next(_left, _right), Main::rand().Next(_top, _bottom)};
        const int wall = Main::tile(spot.X, spot.Y).wall();
        // House walls are refused until the last pass. A leaper refuses any wall at all during the
        // first 500.
        if (WorldGen::IsSolidCell(spot.X, spot.Y) || (pass < kLastPass && Main::wallHouse[wall]) ||
            (_leaps && pass < kPassesWantingNoWall && wall != 0)) {
            return std::nullopt;
        }

        spot.Y = GroundUnder(spot);
        // Reaching maxTilesY means that the column has no ground below the cell; even the last
        // pass refuses that.
        if (spot.Y >= Main::maxTilesY || (pass < kLastPass && !IsFitting(spot, pass))) {
            return std::nullopt;
        }
        return spot;
    }

private:
    /// From high in the sky, each of up to a hundred thousand tries would look all the way down.
    int GroundUnder(Point spot) {
        Fall& fall = _falls[spot.X - _left];
        // Between a known top and its ground all cells are open, so a start in there lands on the
        // same ground. With a fall from 100 to 140, row 120 needs no look, but row 90 does. The
        // initial values match no row, so the first visit looks.
        if (spot.Y < fall.top || spot.Y > fall.ground) {
            fall = {spot.Y, spot.Y};
            while (fall.ground < Main::maxTilesY && !WorldGen::IsSolidCell(spot.X, fall.ground)) {
                fall.ground++;
            }
        }
        return fall.ground;
    }

    bool IsFitting(Point ground, int pass) const {
        // Too close means within the safe range in both directions; being far enough in one is
        // sufficient.
        const bool tooClose =
            Abs(ground.X - _origin.X) <= NPC::safeRangeX && Abs(ground.Y - _origin.Y) <= NPC::safeRangeY;
        if (tooClose || ground.Y > _bottom) {
            return false;
        }
        return (!_leaps || pass >= kPassesWantingOpenSky || CanLeapAt(ground, _player)) && HasRoomAbove(ground);
    }

    /// The open cells from `top` down to the ground.
    struct Fall {
        int top = Main::maxTilesY;
        int ground = 0;
    };

    const Player& _player;
    bool _leaps;
    // Members are initialised in this order: the bounds need the origin, and the falls need the
    // bounds.
    Point _origin{Clamp(ToInt(_player.position.X / kTileSize), 0, Main::maxTilesX - 1),
                  Clamp(ToInt(_player.position.Y / kTileSize), 0, Main::maxTilesY - 1)};
    int _left = Max(_origin.X - 2 * NPC::spawnRangeX, 0);
    int _right = Min(_origin.X + 2 * NPC::spawnRangeX, Main::maxTilesX);
    int _top = Max(_origin.Y - 2 * NPC::spawnRangeY, 0);
    int _bottom = Min(_origin.Y + 2 * NPC::spawnRangeY, Main::maxTilesY);
    /// By column: the last one that was looked down.
    std::vector<Fall> _falls = std::vector<Fall>(Max(_right - _left, 0));
};

} // namespace

std::optional<Point> FindBossSpot(const Player& player, int type) {
    SpotSearch search(player, type);
    for (int pass = 0; pass <= kLastPass; pass++) {
        std::optional<Point> ground;
        for (int attempt = 0; attempt < kTriesPerPass && !ground; attempt++) {
            ground = search.Try(pass);
        }
        if (ground && (pass == kLastPass || !IsOnAnyScreen(*ground))) {
            return ground;
        }
    }
    // Reached only if all hundred tries of the last pass found no ground.
    return std::nullopt;
}

} // namespace sod
