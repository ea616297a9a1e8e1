// The blocks and items that projectiles turn back into.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ItemPool.h"
#include "game/entities/views/Objects.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/projectile/death/Deaths.h"
#include "game/projectile/hits/CutTiles.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/FallingBlocks.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/SlopeTile.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;

// A coil is worth this many ropes. ReturnRope measures the rope already paid out against it.
constexpr int kRopesInCoil = 10;

// Ties a falling projectile to the tile it settles as and to the item it drops otherwise.
struct Block {
    int projectile;
    int tile;
    /// What it becomes where it cannot settle. Ammunition is lost.
    int item = ItemID::None;
};

// Rows without an item vanish where they can't settle, which covers mud, ash and snow as well as
// the sand shot from a gun.
constexpr Block kBlocks[] = {
    {SandBallFalling, TileID::Sand, ItemID::SandBlock},
    {EbonsandBallFalling, TileID::Ebonsand, ItemID::EbonsandBlock},
    {PearlSandBallFalling, TileID::Pearlsand, ItemID::PearlsandBlock},
    {CrimsandBallFalling, TileID::Crimsand, ItemID::CrimsandBlock},
    {SiltBall, TileID::Silt, ItemID::SiltBlock},
    {SlushBall, TileID::Slush, ItemID::SlushBlock},
    {ShellPileFalling, TileID::ShellPile, ItemID::ShellPileBlock},
    {CopperCoinsFalling, TileID::CopperCoinPile, ItemID::CopperCoin},
    {SilverCoinsFalling, TileID::SilverCoinPile, ItemID::SilverCoin},
    {GoldCoinsFalling, TileID::GoldCoinPile, ItemID::GoldCoin},
    {PlatinumCoinsFalling, TileID::PlatinumCoinPile, ItemID::PlatinumCoin},
    {MudBall, TileID::Mud},
    {AshBallFalling, TileID::Ash},
    {SandBallGun, TileID::Sand},
    {EbonsandBallGun, TileID::Ebonsand},
    {PearlSandBallGun, TileID::Pearlsand},
    {CrimsandBallGun, TileID::Crimsand},
    {SnowBallHostile, TileID::SnowBlock},
};
// Stands in for falling blocks that have no row above, so a new one that is left out of the table
// lands as dirt.
constexpr Block kOtherBlock{DirtBall, TileID::Dirt, ItemID::DirtBlock};

struct Coil {
    int projectile;
    int coil;
    int rope;
};

constexpr Coil kCoils[] = {
    {RopeCoil, ItemID::RopeCoil, ItemID::Rope},
    {VineRopeCoil, ItemID::VineRopeCoil, ItemID::VineRope},
    {SilkRopeCoil, ItemID::SilkRopeCoil, ItemID::SilkRope},
    {WebRopeCoil, ItemID::WebRopeCoil, ItemID::WebRope},
};

enum class Pickup { Usual, AtOnce };

void Drop(const Projectile& projectile, int item, int stack = 1, Pickup pickup = Pickup::Usual) {
    const Rectangle box = projectile.Hitbox();
    const int slot =
        Item::NewItem(projectile.GetItemSource_DropAsItem(), box.X, box.Y, box.Width, box.Height, item, stack);
    if (pickup == Pickup::AtOnce) {
        // The delay must be cleared before the item is sent on below.
        Main::item[slot].noGrabDelay = 0;
    }
    // An item made on a client has to be sent, or it would exist there alone.
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot, NetMessage::GrabDelay::None);
    }
}

void Crumble(const Projectile& debris) {
    SoundEngine::PlaySound(SoundID::Item127, debris.position);
    // The dust is found by counting on from the blue one, which works as long as the three debris
    // types and their dusts are numbered in the same order without gaps.
    Emit(3, {debris.position, 16, 16}, {.type = DustID::DungeonBlue + debris.type - BlueDungeonDebris});
    const Point cell = debris.Center().ToTileCoordinates();
    // Half of the time the cracked brick underneath breaks as well. Other tiles are left alone.
    if (const Tile below = Main::tile(cell.X, cell.Y + 1);
        below.active() && TileID::Sets::CrackedBricks[below.type()] && OneIn(2)) {
        WorldGen::KillTile(cell.X, cell.Y + 1);
        ShareTileEdit(TileEdit::TryKillTile, cell.X, cell.Y + 1);
    }
}

Point LandingCell(const Projectile& block) {
    Point cell = block.Center().ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    // A block that falls more steeply than it flies sideways rests on top of a half block. With a
    // velocity of (3, 5) it moves up a cell; with (5, 3) it stays.
    if (tile.nactive() && tile.halfBrick() && block.velocity.Y > Abs(block.velocity.X)) {
        cell.Y--;
    }
    return cell;
}

/// Returns whether the block has found a place, and so must not be dropped.
bool TrySettling(const Projectile& block, int tileType) {
    const auto [x, y] = LandingCell(block);
    const Tile landing = Main::tile(x, y);
    const Tile below = Main::tile(x, y + 1);
    // Refuses a place above a rail or above anything that would let the block fall again.
    const bool wouldFallOn = y < Main::maxTilesY - 2 && below.active() &&
                             (below.type() == TileID::MinecartTrack || WorldGen::BlockBelowMakesSandFall(x, y));
    if (landing.active() || wouldFallOn) {
        return false;
    }

    const bool placed = WorldGen::PlaceTile(x, y, tileType, false, true);
    // The cell was empty before, so finding the tile here shows that landing reads the world
    // afresh and isn't a copy. If the expected tile isn't there, nothing is shared.
    if (!landing.active() || landing.type() != tileType) {
        return placed;
    }
    // A half or sloped block underneath is reshaped now that something rests on it, and that edit
    // is shared before the new tile.
    if (below.halfBrick() || below.slope() != 0) {
        WorldGen::SlopeTile(x, y + 1);
        ShareTileEdit(TileEdit::Slope, x, y + 1);
    }
    ShareTileEdit(TileEdit::PlaceTile, x, y, tileType);
    return true;
}

void Settle(const Projectile& projectile) {
    // Snow thrown where nobody is watching does not pile up.
    if (projectile.type == SnowBallHostile &&
        projectile.Distance(NearestPlayerCentre(projectile)) > Main::LogicCheckScreenWidth * 0.75f) {
        return Drop(projectile, ItemID::SnowBlock);
    }
    const Block* row = std::ranges::find(kBlocks, projectile.type, &Block::projectile);
    const Block& block = row != std::end(kBlocks) ? *row : kOtherBlock;
    // Sand in this phase leaves no item when it fails to settle, though it may still settle as a
    // tile.
    const bool wasSpat = projectile.type == SandBallFalling && FallingBlockView{projectile}.phase() == 2;
    // TrySettling stands first so that it runs for every block; the other two conditions merely
    // decide on the drop.
    if (!TrySettling(projectile, block.tile) && block.item != ItemID::None && !wasSpat) {
        Drop(projectile, block.item);
    }
}

void ReturnRope(const Projectile& projectile, const Coil& coil) {
    // With nothing paid out the whole coil comes back, after 3 ropes the remaining 7 do, and from
    // 10 on there is nothing left to return.
    const float paidOut = RopeCoilView{projectile}.paidOut();
    if (paidOut == 0) {
        Drop(projectile, coil.coil, 1, Pickup::AtOnce);
    } else if (paidOut < kRopesInCoil) {
        Drop(projectile, coil.rope, kRopesInCoil - ToInt(paidOut), Pickup::AtOnce);
    }
}

} // namespace

// The first match wins and the rest are skipped. Debris is tested by type before the falling
// style, so it crumbles whatever its style. A projectile that matches nothing leaves nothing.
void LeaveRemains(const Projectile& projectile) {
    const int type = projectile.type;
    if (IsAnyOf(type, {BlueDungeonDebris, GreenDungeonDebris, PinkDungeonDebris})) {
        Crumble(projectile);
    } else if (projectile.aiStyle == ProjectileStyle::FallingBlock) {
        Settle(projectile);
    } else if (const Coil* coil = std::ranges::find(kCoils, type, &Coil::projectile); coil != std::end(kCoils)) {
        ReturnRope(projectile, *coil);
    } else if (type == FallingStar && projectile.damage > 500 && !Main::remixWorld) {
        // Only the stars that fall from the sky hit that hard.
        Drop(projectile, ItemID::FallenStar);
    } else if (type == BeachBall) {
        Drop(projectile, ItemID::BeachBall);
    } else if (type == Football) {
        Drop(projectile, ItemID::Football);
    }
}

} // namespace sod
