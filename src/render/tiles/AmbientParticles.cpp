// The smoke, bubbles, leaves and drips that tiles let into the air.
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/TileID.h"
#include "content/ids/WallID.h"
#include "game/entities/GorePool.h"
#include "game/entities/Player.h"
#include "game/particles/ParticleOrchestrator.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/Wind.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/growth/TreeFoliage.h"
#include "render/scene/EarlierViews.h"
#include "render/tiles/SpecialDraws.h"
#include "render/tiles/TileEmitter.h"

namespace sod {
namespace {

/// The side that a wind strong enough to carry leaves blows them to, or 0.
int LeafDrift() {
    // The comparison is strict: a wind of -0.35 gives -1, while exactly 0.2 still counts as calm
    // and gives 0.
    return Abs(Main::windSpeedCurrent) > 0.2f ? SignOf(Main::windSpeedCurrent) : 0;
}

// The slightest liquid blocks a leaf as much as a solid tile does.
bool BlocksLeaves(int x, int y) {
    return WorldGen::SolidTile(x, y) || Main::tile(x, y).liquid() > 0;
}

/// A leaf has the paint of the tile that dropped it.
void PaintLeaf(const SpawnedGore& leaf, const TileEmitter& tile) {
    // The paint index goes straight into the frame's column, so it must be set on the leaf after
    // it has been spawned.
    leaf->Frame.CurrentColumn = Main::tile(tile.x, tile.y).color();
}

// The leaf starts at the bottom edge of the tile, so the cell below must be free of solids and
// liquid, and the next two cells downwind in that row free of solids. With a drift of -1 these are
// the columns one and two to the left. In calm air both extra tests fall back on the cell below.
void EmitLivingTreeLeaf_Below(const TileEmitter& tile, int leafGoreType) {
    const int drift = LeafDrift();
    const int below = tile.y + 1;
    if (!BlocksLeaves(tile.x, below) && !WorldGen::SolidTile(tile.x + drift, below) &&
        !WorldGen::SolidTile(tile.x + 2 * drift, below)) {
        PaintLeaf(tile.ExactGore(tile.At(0, 16), {}, leafGoreType), tile);
    }
}

// In calm air the tested cell is the leaf tile itself, so a solid one lets nothing out this way.
void EmitLivingTreeLeaf_Sideways(const TileEmitter& tile, int leafGoreType) {
    const int drift = LeafDrift();
    if (!BlocksLeaves(tile.x + drift, tile.y)) {
        // The start is not symmetric: a drift of 1 gives 8 + 4 = 12, within the tile, and a drift
        // of -1 gives 8 - 4 - 10 = -6, beyond its left edge.
        PaintLeaf(tile.ExactGore(tile.At(8 + 4 * drift - (drift < 0 ? 10 : 0), 8), {}, leafGoreType), tile);
    }
}

// The two ways out are tested separately, so one call may drop two leaves, one, or none.
void EmitLivingTreeLeaf(const TileEmitter& tile, int leafGoreType) {
    EmitLivingTreeLeaf_Below(tile, leafGoreType);
    if (tile.OneIn(2)) {
        EmitLivingTreeLeaf_Sideways(tile, leafGoreType);
    }
}

void EmitFireSmoke(const TileEmitter& tile, int offsetY) {
    const SpawnedDust smoke = tile.DustIn({2, offsetY, 4, 8}, DustID::Smoke, 100);
    // The outer columns push their smoke inwards, towards the column at frame 18, which is left
    // alone.
    if (tile.frameX == 36) {
        smoke->position.X -= tile.random.Next(8);
    } else if (tile.frameX == 0) {
        smoke->position.X += tile.random.Next(8);
    }
    smoke->alpha += tile.random.Next(100);
    // The damping must come before the lift. In the other order the upward push of at least 0.5
    // would shrink to a fifth as well.
    smoke->velocity *= 0.2f;
    smoke->velocity.Y -= 0.5f + 0.1f * tile.random.Next(10);
    smoke->fadeIn = 0.5f + 0.1f * tile.random.Next(10);
}

// The sizes are tried from the rarest down, and the first hit ends the search, so the last size
// keeps its full chance of one in 500. Each smaller size gets its roll when the larger ones have
// failed. If all five fail, which happens in about 59 of 100 calls, there is no bubble.
void EmitBubble(const TileEmitter& tile) {
    constexpr Array<int, 5> kRarityBySize{3, 10, 80, 250, 500};
    for (int size = kRarityBySize.Length() - 1; size >= 0; size--) {
        if (tile.OneIn(kRarityBySize[size])) {
            tile.LooseGore(tile.At(8, 8), {}, GoreID::GlassBubble1 + size, tile.random.Next(51, 101) * 0.01f);
            return;
        }
    }
}

/// Lets something out of the top of a machine, at between one and two times the given scale.
void EmitFromSpout(const TileEmitter& tile, int goreType, float leastScale) {
    const Vector2 velocity(Max(-Main::windSpeedCurrent, 0.0f), 0.0f);
    tile.LooseGore(tile.At(16, 8), velocity, goreType, leastScale + leastScale * tile.random.NextFloat());
}

void EmitChimneySmoke(const TileEmitter& tile) {
    const int goreType = GoreID::ChimneySmoke1 + tile.random.Next(3);
    // The second roll is made when the first fails, so 0.2 comes up in 2 of 8 cases, and 0.3 and
    // 0.4 in 3 of 8 each. EmitFromSpout may then double the value.
    EmitFromSpout(tile, goreType, tile.OneIn(4) ? 0.2f : tile.OneIn(2) ? 0.3f : 0.4f);
}

void EmitFog(const TileEmitter& tile) {
    // Both parts are wider than they are high, so the fog spreads sideways. The first may be close
    // to zero, but the second lies on the rim of its ellipse. At most they add up to 0.28 + 0.1 =
    // 0.38 across, or 1.52 after the final factor of 4.
    Vector2 velocity = Main::rand().NextVector2Circular(0.7f, 0.25f) * 0.4f;
    velocity += Main::rand().NextVector2CircularEdge(1, 0.4f) * 0.1f;
    tile.ExactGore(tile.At(8, -10), velocity * 4, GoreID::FogMachineCloud1, 8 + 1.6f * Main::rand().NextFloat());
}

void EmitFly(const TileEmitter& tile) {
    ParticleOrchestraSettings settings;
    settings.PositionInWorld = tile.At(8, -8);
    const ParticleLock lock = LockParticles();
    ParticleOrchestrator::RequestParticleSpawn(true, ParticleOrchestraType::PooFly, settings);
}

bool IsHallowedLeaf(int leaf) {
    return (leaf >= GoreID::TreeLeaf_Hallow && leaf <= GoreID::TreeLeaf_HallowLast) ||
           (leaf >= GoreID::TreeLeaf_HallowVaskel && leaf <= GoreID::TreeLeaf_HallowLastVaskel);
}

/// Where the leaves of a branch are, from the centre of its cell.
Vector2 BranchLeafOffset(const TileEmitter& branch, int side) {
    // The variants differ because the foliage hangs elsewhere in each picture. On the right side,
    // frameX 66 with frameY 242 gives (12, 0) + (0, 8) = (12, 8).
    constexpr Array<Vector2, 3> kRight{Vector2(0, -6), Vector2(0, -6), Vector2(0, 8)};
    constexpr Array<Vector2, 3> kLeft{Vector2(0, 4), Vector2(2, -6), Vector2(6, -6)};
    const int variant = branch.frameY == 220 ? 1 : branch.frameY == 242 ? 2 : 0;
    return Vector2(12 * side, 0) + (branch.frameX == 66 ? kRight : kLeft)[variant];
}

// Must recognise whatever DripGore can return, or EmitLiquidDrops would overlook a falling drop
// and add another. The ranges include both of their ends.
bool IsDrip(int goreType) {
    return (goreType >= GoreID::WaterDrip && goreType <= GoreID::HoneyDrip) || goreType == GoreID::SandDrip ||
           goreType == GoreID::WaterDripDesert2 ||
           (goreType >= GoreID::EbonsandDrip && goreType <= GoreID::PearlsandDrip);
}

int DripGore(int tileType, const Player& player) {
    switch (tileType) {
    case TileID::LavaDrip:
        return GoreID::LavaDrip;
    case TileID::HoneyDrip:
        return GoreID::HoneyDrip;
    case TileID::SandDrip:
        // The player's surroundings decide, not the tile's. Where zones overlap, hallow wins over
        // crimson, and crimson over corruption.
        return player.ZoneHallow()    ? GoreID::PearlsandDrip
               : player.ZoneCrimson() ? GoreID::CrimsandDrip
               : player.ZoneCorrupt() ? GoreID::EbonsandDrip
                                      : GoreID::SandDrip;
    default:
        const int style = Main::waterStyle();
        // The gores of these styles must stand in the same order as the styles: the style after
        // Corrupt takes the gore after WaterDripCorrupt.
        if (style >= WaterStyleID::Corrupt && style <= WaterStyleID::Honey) {
            return GoreID::WaterDripCorrupt + style - WaterStyleID::Corrupt;
        }
        return style == WaterStyleID::UndergroundDesert ? GoreID::WaterDripDesert2 : GoreID::WaterDrip;
    }
}

} // namespace

// An object of several cells comes through here once for each cell, so most cases test the frame
// to let a single cell or row emit. Otherwise the rate would grow with the size of the object.
void EmitAmbientParticles(const TileEmitter& tile, int leafFrequency) {
    switch (tile.type) {
    case TileID::LeafBlock:
    case TileID::LivingMahoganyLeaves:
        if (tile.OneIn(leafFrequency / 4)) {
            EmitLivingTreeLeaf(tile,
                               tile.type == TileID::LeafBlock ? GoreID::TreeLeaf_Normal : GoreID::TreeLeaf_Jungle);
        }
        break;
    case TileID::Campfire:
        if (tile.frameY < 36 && tile.OneIn(3) && tile.frameY == 0) {
            EmitFireSmoke(tile, -4);
        }
        break;
    case TileID::BrazierSuspended:
        if (tile.frameY == 18 && tile.OneIn(3)) {
            EmitFireSmoke(tile, 4);
        }
        break;
    case TileID::BubbleMachine:
        if (tile.IsFrame(18, 18) && tile.OneIn(2)) {
            EmitBubble(tile);
        }
        break;
    case TileID::Chimney:
        if (tile.IsFrame(0, 54) && tile.OneIn(3)) {
            EmitChimneySmoke(tile);
        }
        break;
    case TileID::SillyBalloonMachine:
        // Both rolls must succeed, which makes it one in six.
        if (tile.IsFrame(0, 0) && tile.OneIn(3) && tile.OneIn(2)) {
            EmitFromSpout(tile, GoreID::SillyBallonPink + Main::tileFrame[tile.type] / 5, 0.4f);
        }
        break;
    case TileID::FogMachine:
        if (tile.IsFrame(0, 18) && Main::rand().Next(3) == 0) {
            EmitFog(tile);
        }
        break;
    case TileID::PoopBlock:
        // The test of the height comes before the look at the cell above, which keeps that lookup
        // inside the world.
        if (tile.OneIn(100) && tile.y > 1 && !WorldGen::ActiveAndWalkableTile(tile.x, tile.y - 1)) {
            EmitFly(tile);
        }
        break;
    default:
        break;
    }
}

// The cheap tests come first, then the kind of leaf, then the roll, so the place of a leaf is
// worked out just for the few calls that drop one.
void EmitTreeLeaves(const TileDrawInfo& draw, int grassPosX, int grassPosY) {
    if (!draw.renderer._isActiveAndNotPaused || draw.tileCache.liquid() > 0) {
        return;
    }
    const TileEmitter tile(draw);
    if (IsInEarlierView(Vector2(tile.x, tile.y) * kTileSize)) {
        return;
    }
    int treeHeight = grassPosY - tile.y;
    int treeFrame = 0;
    int leaf = -1;
    // The leaf is handed back through the last argument; if it is still -1, the tree has none to
    // shed.
    WorldGen::GetTreeLeaf(tile.x, draw.tileCache, Main::tile(grassPosX, grassPosY), treeHeight, treeFrame, leaf);
    if (leaf == -1 || leaf == GoreID::TreeLeaf_Mushroom || leaf == GoreID::TreeLeaf_Boreal ||
        leaf == GoreID::TreeLeaf_TreeAsh) {
        return;
    }

    // Zero in the column of the trunk, otherwise the direction in which the branch sticks out.
    const int side = tile.x - grassPosX;
    // With a frequency of 1200, a hallowed crown gets 600 and its branches 1800. Out of the wind,
    // 10000 replaces the halved value, so hallowed trees have no advantage there.
    int rarity = draw.renderer._leafFrequency / (IsHallowedLeaf(leaf) ? 2 : 1);
    if (!WorldGen::DoesWindBlowAtThisHeight(tile.y) || tile.y > Main::worldSurface) {
        rarity = 10000;
    }
    if (!tile.OneInTicks(side != 0 ? rarity * 3 : rarity)) {
        return;
    }

    Vector2 position = tile.At(8, 8) + (side != 0 ? BranchLeafOffset(tile, side) : Vector2(-16, -16));
    if (side == 0 && IsHallowedLeaf(leaf)) {
        position.Y -= 4 * tile.random.Next(0, 28); // Their crowns are tall.
    }
    // Tested after all the shifts, since they can move the start well away from the tree's own
    // cell.
    if (!WorldGen::SolidTile(position.ToTileCoordinates())) {
        const Vector2 velocity = Utils::RandomVector2(tile.random, -2, 2);
        PaintLeaf(tile.LooseGore(position, velocity, leaf, 0.7f + 0.6f * tile.random.NextFloat()), tile);
    }
}

void EmitLiquidDrops(const TileDrawInfo& draw) {
    const TileEmitter tile(draw);
    const int rarity = tile.type == TileID::WaterDrip ? 120 : tile.type == TileID::LavaDrip ? 240 : 360;
    // The roll stands first, so that most calls end before they take the lock and go through the
    // gores.
    if (!tile.OneInTicks(rarity) || draw.tileCache.liquid() > 0 || IsInEarlierView(Vector2(tile.x, tile.y) * 16)) {
        return;
    }

    // One drop at a time falls in any place.
    const ParticleLock lock = LockParticles();
    // Reaches from 100 above the tile's top to 300 below it, and from 34 left of its left edge to
    // 50 right of it. A drop from a close neighbour therefore holds this tile back too.
    const Rectangle shaft(tile.x * kTileSize - 34, tile.y * kTileSize - 100, 84, 400);
    // The lock is held from this search until the new drop exists, or two threads could both find
    // the shaft empty.
    for (int index = 0; index < Gore::Refused; index++) {
        const Gore& gore = Main::gore[index];
        if (gore.active && IsDrip(gore.type) &&
            shaft.Intersects(Rectangle(ToInt(gore.position.X), ToInt(gore.position.Y), 16, 16))) {
            return;
        }
    }
    // The velocity is cleared after the spawn, so the drop starts at rest whatever it was given
    // there.
    tile.LooseGore(tile.At(0, 0), {}, DripGore(tile.type, draw._localPlayer))->velocity = {};
}

} // namespace sod
