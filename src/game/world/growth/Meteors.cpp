/*
 * Finds a landing site for a meteor and turns the ground there into a crater of meteorite.
 * dropMeteor draws random columns, scores the ground where each one first meets it, and hands a
 * good enough site to meteor. That function refuses a site before changing anything, then cuts the
 * crater, strews splinters around it, announces the fall and sends the area. The carving passes
 * share a centre but roll their own radii, and their order matters, since each works on what the
 * one before has left.
 */
#include "game/world/growth/Meteors.h"

#include "base/utils/AnyOf.h"
#include "content/ids/TileSets.h"
#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/growth/GrowthCells.h"
#include "game/world/objects/Footprint.h"
#include "game/world/tiles/Cells.h"
#include "game/world/tiles/Tile.h"

namespace sod::WorldGen {
namespace {

// Half the side of the box that must be free before a landing. It covers all the damage: the
// farthest splinters fly less than 0.85 * 38, about 32 cells.
constexpr int kClearance = 35;
/// As far as its last splinters fly.
constexpr int kReach = 38;

bool IsSomeoneNear(int i, int j, bool ignorePlayers) {
    const Rectangle area((i - kClearance) * kTileSize, (j - kClearance) * kTileSize, 2 * kClearance * kTileSize,
                         2 * kClearance * kTileSize);
    const auto watches = [&](const Player& player) {
        // A screen's size around the player's centre, widened by the safe range, so a meteor does
        // not land in view or just out of it.
        Rectangle view(ToInt(player.Center().X - NPC::sWidth / 2), ToInt(player.Center().Y - NPC::sHeight / 2),
                       NPC::sWidth, NPC::sHeight);
        view.Inflate(NPC::safeRangeX, NPC::safeRangeY);
        return area.Intersects(view);
    };
    // ignorePlayers waives only the players. An NPC inside the area still prevents the landing.
    return (!ignorePlayers && Main::FindActivePlayer(watches) >= 0) ||
           Main::CountActiveNPCs([&](const NPC& npc) { return area.Intersects(npc.Hitbox()); }) > 0;
}

bool MustBeSpared(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() &&
           (Main::tileContainer[tile.type()] || Main::tileDungeon[tile.type()] ||
            IsAnyOf(tile.type(), {TileID::LihzahrdBrick, TileID::ItemFrame, TileID::WeaponsRack2, TileID::FoodPlatter,
                                  TileID::FallenLog, TileID::TeleportationPylon}));
}

/// Visits a square of random size, giving each cell's distance from the middle and the square's radius.
void OverSquare(Point centre, int least, int bound, auto visit) {
    // The area is square, and the visitors make it round by comparing the distance with the radius
    // rolled here.
    const int radius = GenDice::Next(least, bound);
    Cells::ForArea({centre.X - radius, centre.Y - radius, 2 * radius, 2 * radius},
                   [&](int x, int y) { visit(x, y, Cells::Distance(x, y, {centre.X, centre.Y}), radius); });
}

void KillIfFragile(int x, int y) {
    if (TileID::Sets::GetsDestroyedForMeteors[Main::tile(x, y).type()]) {
        KillTile(x, y);
    }
}

bool IsLooseMeteorite(int x, int y) {
    const auto isSolid = [=](Point side) { return SolidTile(x + side.X, y + side.Y); };
    const Tile tile = Main::tile(x, y);
    // Meteorite with no solid neighbour on any side hangs in the air, so CutCrater's last pass
    // takes it away.
    return tile.type() == TileID::Meteorite &&
           (std::ranges::none_of(Cells::kSides, isSolid) ||
            ((tile.halfBrick() || Main::tile(x - 1, y).topSlope()) && !SolidTile(x, y + 1)));
}

void CutCrater(Point centre) {
    // Rolled anew for each cell, which gives the crater a ragged rim instead of a clean circle.
    const auto jitter = [](int reach) { return Main::rand().Next(-reach, reach + 1); };
    OverSquare(centre, 17, 23, [&](int x, int y, double distance, int radius) {
        if (y > centre.Y + jitter(2) - 5 && distance < radius * 0.9 + jitter(4)) {
            const Tile tile = Main::tile(x, y);
            // Solid tiles turn to meteorite, other tiles vanish and empty cells stay empty, so
            // this pass adds no ground.
            tile.active(tile.active() && Main::tileSolid[tile.type()]);
            tile.type(TileID::Meteorite);
        }
    });
    // Hollows out the bowl. With radii of 20 and 10 the meteorite reaches 18 cells and the bowl 8,
    // before jitter, which leaves a shell about ten cells thick.
    OverSquare(centre, 8, 14, [&](int x, int y, double distance, int radius) {
        if (y > centre.Y + jitter(2) - 4 && distance < radius * 0.8 + jitter(3)) {
            Main::tile(x, y).active(false);
        }
    });
    // The first two passes write cells without framing them. This one has a larger radius than
    // either, so it covers all they touched, and it must come last to frame the final shape.
    OverSquare(centre, 25, 35, [](int x, int y, double distance, int radius) {
        if (distance < radius * 0.7) {
            KillIfFragile(x, y);
            Main::tile(x, y).liquid(0);
        }
        if (IsLooseMeteorite(x, y)) {
            Main::tile(x, y).active(false);
        }
        SquareTileFrame(x, y);
        SquareWallFrame(x, y);
    });
}

// One round of splinters. `reach` is a share of the rolled radius and not a number of cells, and
// one cell in `odds` is hit.
struct Spatter {
    int leastRadius;
    int radiusBound;
    int jitter;
    int rowsAbove;
    int odds;
    double reach;
};

void Scatter(Point centre, const Spatter& spatter) {
    OverSquare(centre, spatter.leastRadius, spatter.radiusBound, [&](int x, int y, double distance, int radius) {
        // Only cells that hold a tile can become meteorite, so splinters do not appear in the air.
        if (y > centre.Y + GenDice::Between(-spatter.jitter, spatter.jitter) - spatter.rowsAbove &&
            Main::tile(x, y).active() && Main::rand().Next(spatter.odds) == 0 && distance < radius * spatter.reach) {
            KillIfFragile(x, y);
            Main::tile(x, y).type(TileID::Meteorite);
            SquareTileFrame(x, y);
        }
    });
}

int ColumnAwayFromSpawn() {
    int x = 0;
    GenDice::Retry(GenDice::kManyTries, [&] {
        x = Main::rand().Next(150, Main::maxTilesX - 150);
        // Keeps 8% of the world's width clear on both sides of the spawn point, 336 columns in a
        // world 4200 wide.
        return Abs(x - Main::spawnTileX()) >= Main::maxTilesX * 0.08;
    });
    return x;
}

std::optional<int> LandingRow(int x) {
    // Starting well above the surface lets a floating island be met first. ScoreSite then marks it
    // down, so the meteor does not fall through it unseen.
    for (int y = ToInt(Main::worldSurface * 0.3); y < Main::maxTilesY; y++) {
        if (const Tile tile = Main::tile(x, y); tile.active() && Main::tileSolid[tile.type()] && !IsPlatformAt(x, y)) {
            return y;
        }
    }
    return std::nullopt;
}

/// Ground counts for a site; lakes and, far more, floating islands against it.
int ScoreSite(int i, int j) {
    int score = 0;
    Cells::ForArea({i - 15, j - 15, 30, 30}, [&](int x, int y) {
        if (SolidTile(x, y)) {
            // The box has 900 cells, so 900 is the best score. A site with 650 solid cells and 50
            // of liquid gets 600, and each cell of cloud or sunplate in place of ground costs 100
            // points.
            score += Cells::Holds(x, y, TileID::Cloud, TileID::Sunplate) ? -99 : 1;
        } else if (Main::tile(x, y).liquid() > 0) {
            score--;
        }
    });
    return score;
}

} // namespace

void dropMeteor() {
    // The last row wholly above the surface line, because Count includes its edges: a surface at
    // 300 gives 299.
    const int lastSurfaceRow = ToInt(std::ceil(Main::worldSurface)) - 1;
    if (Main::NetClientOnly() || Main::FindActivePlayer([](const Player&) { return true; }) < 0 ||
        Growth::Count(5, 5, Main::maxTilesX - 6, lastSurfaceRow, TileID::Meteorite) >
            ToInt(Cells::WidthScale() * 400)) {
        return;
    }
    // Each poor site lowers the demand by half a point, so after 1001 of them it is below 100 and
    // the search gives up. Columns without ground and sites that meteor refuses use up an attempt
    // but leave the demand as it is.
    double threshold = 600;
    for (int attempt = 0; attempt < Main::maxTilesX * 5 && threshold >= 100; attempt++) {
        const int x = ColumnAwayFromSpawn();
        const auto y = LandingRow(x);
        if (!y) {
            continue;
        }
        if (const int score = ScoreSite(x, *y); score < threshold) {
            // The call in this condition is the landing itself. If it returns false the world is
            // unchanged and the search goes on.
            threshold -= 0.5;
        } else if (meteor(x, *y)) {
            Log::Message("Meteor spawned with: {} solid tiles near it.", score);
            return;
        }
    }
}

bool meteor(int i, int j, bool ignorePlayers) {
    // The margin comes first and also keeps the later passes, which reach at most 38 cells out,
    // inside the world. The - 1 is there because Any includes its edges, which makes the box the
    // same 70 cells wide as in IsSomeoneNear.
    if (!Growth::IsWithin(i, j, 50) || IsSomeoneNear(i, j, ignorePlayers) ||
        Cells::Any(i - kClearance, j - kClearance, i + kClearance - 1, j + kClearance - 1, MustBeSpared)) {
        return false;
    }
    {
        // Holds for the braces only, so drops are back to their former setting before the
        // announcement.
        const ScopedValue<bool> noDrops(stopDrops, true);
        CutCrater({i, j});
        // A denser round close in and a sparser one farther out. Where they overlap, a cell gets
        // both rolls.
        Scatter({i, j}, {.leastRadius = 23, .radiusBound = 32, .jitter = 3, .rowsAbove = 3, .odds = 10, .reach = 0.8});
        Scatter({i, j},
                {.leastRadius = 30, .radiusBound = kReach, .jitter = 2, .rowsAbove = 0, .odds = 20, .reach = 0.85});
    }
    Main::Announce(Lang::gen[GenText::Meteor]);
    if (Main::LogicHost()) {
        // One message could not hold all that it has strewn about.
        for (const int top : {j - kReach, j}) {
            NetMessage::SendTileSquare(-1, i - kReach, top, 2 * kReach, kReach);
        }
    }
    return true;
}

} // namespace sod::WorldGen
