// How large each explosive's blast is, and what it does to tiles and walls.
#include "base/utils/AnyOf.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "content/ids/WallID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/hits/CutTiles.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/Walls.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using namespace ProjectileID;

// Turns an explosive's type into the box it hurts with and the hole it leaves. PrepareBombToBlow
// swells the projectile to its blast size so that its own hitbox covers the blast, while
// BlastTerrain breaks the ground. The two use separate tables, so a type can have one effect
// without the other: Explosives digs 10 tiles yet has no blast size. For craters, Crater gives the
// bounds and the round shape, and walls go only if ShouldWallExplode finds a gap before the
// digging starts.
constexpr int kGrenadeCrackRadius = 4;

// Width and height are in pixels and become the projectile's own box.
struct BlastSize {
    int width;
    int height;
    float knockBack;
    /// For those that do no harm while their fuse burns; the others keep the damage they were fired with.
    std::optional<int> damage{};
};

// An empty result means the type keeps the box, damage and knockback it already has;
// PrepareBombToBlow still applies its other changes.
std::optional<BlastSize> BlastSizeOf(int type) {
    // clang-format off
    switch (type) {
    case Bomb: case StickyBomb: case BouncyBomb: case BombFish:
        return BlastSize{128, 128, 8, 100};
    case Dynamite: case StickyDynamite: case BouncyDynamite:
        return BlastSize{250, 250, 10, 250};
    case ScarabBomb:
        return BlastSize{48, 96, 8, 100};
    case WetBomb: case LavaBomb: case HoneyBomb: case DryBomb: case DirtBomb: case DirtStickyBomb:
        return BlastSize{48, 48, 12, 100};
    case SiegeGoblinBomb:
        return BlastSize{80, 80, 8};
    case Grenade: case StickyGrenade: case BouncyGrenade: case PartyGirlGrenade: case GrenadeI: case RocketI:
    case ProximityMineI: case GrenadeII: case RocketII: case ProximityMineII: case RocketSnowmanI:
    case RocketSnowmanII: case SantankMountRocket:
        return BlastSize{128, 128, 8};
    case GrenadeIII: case RocketIII: case ProximityMineIII: case GrenadeIV: case RocketIV: case ProximityMineIV:
    case RocketSnowmanIII: case RocketSnowmanIV:
        return BlastSize{200, 200, 10};
    case ClusterRocketI: case ClusterGrenadeI: case ClusterMineI: case ClusterRocketII: case ClusterGrenadeII:
    case ClusterMineII: case ClusterSnowmanRocketI: case ClusterSnowmanRocketII:
        return BlastSize{128, 128, 12};
    case ClusterFragmentsI: case ClusterFragmentsII: case ClusterSnowmanFragmentsI: case ClusterSnowmanFragmentsII:
        return BlastSize{48, 48, 8};
    case MiniNukeRocketI: case MiniNukeGrenadeI: case MiniNukeMineI: case MiniNukeRocketII: case MiniNukeGrenadeII:
    case MiniNukeMineII: case MiniNukeSnowmanRocketI: case MiniNukeSnowmanRocketII:
        return BlastSize{250, 250, 12};
    case WetRocket: case WetGrenade: case WetMine: case LavaRocket: case LavaGrenade: case LavaMine: case HoneyRocket:
    case HoneyGrenade: case HoneyMine: case DryRocket: case DryGrenade: case DryMine: case WetSnowmanRocket:
    case LavaSnowmanRocket: case HoneySnowmanRocket: case DrySnowmanRocket:
        return BlastSize{48, 48, 12};
    default:
        return std::nullopt;
    }
    // clang-format on
}

/// In tiles; 0 for what breaks none.
int CraterRadius(int type) {
    // clang-format off
    switch (type) {
    case GrenadeII: case RocketII: case ProximityMineII: case RocketSnowmanII: case Celeb2RocketExplosive:
    case ClusterRocketII: case ClusterGrenadeII: case ClusterMineII: case ClusterFragmentsII:
    case ClusterSnowmanRocketII: case ClusterSnowmanFragmentsII:
        return 3;
    case Bomb: case StickyBomb: case BouncyBomb: case BombFish:
        return 4;
    case BombZirarozodUdore:
        // Zero elsewhere makes BlastTerrain skip the crater, so outside these worlds the bomb
        // leaves terrain alone.
        return Main::getGoodWorld && !Main::remixWorld ? 4 : 0;
    case GrenadeIV: case RocketIV: case ProximityMineIV: case RocketSnowmanIV: case Celeb2RocketExplosiveLarge:
        return 5;
    case Dynamite: case StickyDynamite: case BouncyDynamite: case MiniNukeRocketII: case MiniNukeGrenadeII:
    case MiniNukeMineII: case MiniNukeSnowmanRocketII:
        return 7;
    case Explosives:
        return 10;
    default:
        return 0;
    }
    // clang-format on
}

/// The cells of a box that lie within a radius, in tiles, of a point in pixels.
struct Crater {
    // The centre stays in pixels while the radius and bounds are in tiles; both maxima are
    // inclusive.
    Vector2 center;
    int radius;
    int minI;
    int maxI;
    int minJ;
    int maxJ;

    // The bounds are a square clipped to the world, which ForEachCell then rounds off. A centre at
    // cell 50.5 with radius 4 gives columns 46 to 54.
    static Crater Around(Vector2 center, int radius) {
        const Vector2 cell = center / kTileSize;
        return {center,
                radius,
                Max(0, ToInt(cell.X - radius)),
                Min(Main::maxTilesX, ToInt(cell.X + radius)),
                Max(0, ToInt(cell.Y - radius)),
                Min(Main::maxTilesY, ToInt(cell.Y + radius))};
    }

    template <class Visit>
    void ForEachCell(Visit visit) const {
        for (int x = minI; x <= maxI; x++) {
            for (int y = minJ; y <= maxJ; y++) {
                // Distance is measured to the cell's upper left corner, and a cell exactly at the
                // radius is left out. With the centre at (50.5, 50.5) and radius 4, cell (48, 48)
                // is 3.54 away and counts, while (47, 48) is 4.30 away and does not.
                if (std::sqrt(ToDouble((Vector2(x, y) - center / kTileSize).LengthSquared())) < radius) {
                    visit(x, y);
                }
            }
        }
    }
};

// Reads the tile again after the blow and reports by what is left: a tile that withstood it sends
// nothing, unless it is one of the holders below.
void BreakTile(int x, int y, TileEdit report) {
    WorldGen::KillTile(x, y);
    const Tile tile = Main::tile(x, y);
    if (!tile.active()) {
        ShareTileEdit(report, x, y);
    } else if (IsAnyOf(tile.type(), {TileID::ItemFrame, TileID::WeaponsRack2, TileID::FoodPlatter})) {
        // The first blow only knocks out what it holds.
        ShareTileEdit(report, x, y, 1);
    }
}

// Covers the cell and its eight neighbours, so walls can fall one cell outside the crater's
// circle. Calls for adjacent cells overlap, and the first check skips walls that are already gone.
void BreakWallsAround(int centerX, int centerY) {
    for (int x = centerX - 1; x <= centerX + 1; x++) {
        for (int y = centerY - 1; y <= centerY + 1; y++) {
            if (Main::tile(x, y).wall() == WallID::None) {
                continue;
            }
            WorldGen::KillWall(x, y);
            // A wall may survive the blow, so it is reported only once it has really gone.
            if (Main::tile(x, y).wall() == WallID::None) {
                ShareTileEdit(TileEdit::KillWall, x, y);
            }
        }
    }
}

} // namespace

// Dungeon tiles and basic chests are refused before the switch, so no world mode or boss kill
// below can open them up.
bool CanExplodeTile(int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    if (Main::tileDungeon[type] || TileID::Sets::BasicChest[type]) {
        return false;
    }
    switch (type) {
    case TileID::Meteorite:
    case TileID::Hellstone:
        return Main::hardMode;
    case TileID::Spikes:
    case TileID::WoodenSpikes:
        return !Main::getGoodWorld;
    case TileID::Hellforge:
        // Rows count downwards, so a smaller y is higher: before hard mode a forge breaks only
        // above the underworld.
        return Main::hardMode || y < Main::UnderworldLayer();
    case TileID::Traps: {
        // Each trap style takes 18 pixels of the sheet. A frameY of 36 gives style 2, which holds
        // out until downedGolemBoss is set; a frameY of 0 gives style 0, which can be broken from
        // the start.
        const bool isTempleTrap = IsBetween(tile.frameY() / 18, 1, 4);
        return NPC::downedGolemBoss || !isTempleTrap;
    }
    default:
        return !IsAnyOf(type,
                        {TileID::DemonAltar, TileID::Dressers, TileID::Cobalt, TileID::Mythril, TileID::Adamantite,
                         TileID::Chlorophyte, TileID::Palladium, TileID::Orichalcum, TileID::Titanium,
                         TileID::LihzahrdBrick, TileID::LihzahrdAltar, TileID::DisplayDoll, TileID::HatRack});
    }
}

// One cell without a wall inside the circle is enough. A fully walled area therefore keeps its
// walls even when its tiles are blown out.
bool Projectile::ShouldWallExplode(Vector2 compareSpot, int radius, int minI, int maxI, int minJ, int maxJ) const {
    bool foundGap = false;
    Crater{compareSpot, radius, minI, maxI, minJ, maxJ}.ForEachCell(
        [&](int x, int y) { foundGap |= Main::tile(x, y).wall() == WallID::None; });
    return foundGap;
}

void Projectile::ExplodeTiles(Vector2 compareSpot, int radius, int minI, int maxI, int minJ, int maxJ,
                              bool wallSplode) {
    // Lives until the end of the function, so it spans all the tile breaking below.
    const ScopedValue countsAsMining(AchievementsHelper::CurrentlyMining, true);
    Crater{compareSpot, radius, minI, maxI, minJ, maxJ}.ForEachCell([&](int x, int y) {
        if (Main::tile(x, y).active()) {
            if (!CanExplodeTile(x, y)) {
                // Leaves only this cell's visit. A tile that resists also spares the walls around
                // it, though a neighbouring cell may still take them.
                return;
            }
            BreakTile(x, y, TileEdit::KillTile);
        }
        // Reached for empty cells as well, so open space inside the crater loses its walls too.
        if (wallSplode) {
            BreakWallsAround(x, y);
        }
    });
}

// Breaks nothing but cracked bricks, without asking CanExplodeTile and without touching walls. It
// also reports its breaks with a different edit from ExplodeTiles.
void Projectile::ExplodeCrackedTiles(Vector2 compareSpot, int radius, int minI, int maxI, int minJ, int maxJ) {
    const ScopedValue countsAsMining(AchievementsHelper::CurrentlyMining, true);
    Crater{compareSpot, radius, minI, maxI, minJ, maxJ}.ForEachCell([](int x, int y) {
        if (const Tile tile = Main::tile(x, y); tile.active() && TileID::Sets::CrackedBricks[tile.type()]) {
            BreakTile(x, y, TileEdit::TryKillTile);
        }
    });
}

// Must run after the death effects have settled the box, since the crater's centre is taken from
// it. Plain grenades are sorted out first and only crack bricks; a reach of 0 does nothing.
void BlastTerrain(Projectile& explosive) {
    if (IsAnyOf(explosive.type, {Grenade, StickyGrenade, BouncyGrenade, PartyGirlGrenade})) {
        const auto [center, radius, minI, maxI, minJ, maxJ] = Crater::Around(explosive.Center(), kGrenadeCrackRadius);
        explosive.ExplodeCrackedTiles(center, radius, minI, maxI, minJ, maxJ);
    } else if (const int reach = CraterRadius(explosive.type)) {
        // The others have shrunk their box to next to nothing by now.
        const bool keepsBlastBox = IsAnyOf(explosive.type, {Celeb2RocketExplosive, Celeb2RocketExplosiveLarge});
        // A box shrunk to 22 pixels has its corner 11 pixels from the centre on each axis, and one
        // of 10 pixels only 5. A full blast box would put the crater far off, hence the exception.
        const auto [center, radius, minI, maxI, minJ, maxJ] =
            Crater::Around(keepsBlastBox ? explosive.Center() : explosive.position, reach);
        // The wall check is an argument, so it finishes before ExplodeTiles removes anything;
        // otherwise the blast's own gaps would count.
        explosive.ExplodeTiles(center, radius, minI, maxI, minJ, maxJ,
                               explosive.ShouldWallExplode(center, radius, minI, maxI, minJ, maxJ));
    }
}

void Projectile::Resize(int newWidth, int newHeight) {
    // Taken before the size changes, because the centre depends on it. Growing from 22 to 128 wide
    // then moves the left edge 53 pixels left.
    const Vector2 center = Center();
    width = newWidth;
    height = newHeight;
    SetCenter(center);
}

void Projectile::PrepareBombToBlow() {
    // Switched off before the box grows, since a blast box would otherwise run into the ground
    // around it.
    tileCollide = false;
    ExplosiveView{*this}.victimMark() = 0;
    alpha = 255;
    if (const std::optional<BlastSize> blast = BlastSizeOf(type)) {
        Resize(blast->width, blast->height);
        damage = blast->damage.value_or(damage);
        knockBack = blast->knockBack;
    }
}

// Picks one of eight directions leading away from the owner. With the owner at (30, -10) from the
// bomb, 30 exceeds twice 10, so the result is (-1, 0); at (30, -20) neither axis dominates and it
// stays diagonal, (-1, 1). An offset of zero gives (1, 1).
Point Projectile::GetScarabBombDigDirectionSnap8() const {
    const Vector2 toOwner = Main::player[owner].Center() - Center();
    Point away(toOwner.X > 0 ? -1 : 1, toOwner.Y > 0 ? -1 : 1);
    if (Abs(toOwner.X) > 2 * Abs(toOwner.Y)) {
        away.Y = 0;
    } else if (Abs(toOwner.Y) > 2 * Abs(toOwner.X)) {
        away.X = 0;
    }
    return away;
}

} // namespace sod
