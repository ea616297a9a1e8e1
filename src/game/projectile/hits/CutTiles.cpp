// The soft tiles that projectiles cut on their way.
#include "game/projectile/hits/CutTiles.h"

#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Player.h"
#include "game/entities/views/Shots.h"
#include "game/projectile/ProjectileStyles.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/hits/HitTests.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/CanCutTile.h"
#include "game/world/editing/CellActions.h"
#include "game/world/editing/DelegateSlots.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TilePlotting.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

using namespace ProjectileAI;
using namespace ProjectileID;
namespace Style = ProjectileStyle;

// Indexed by tile type, and true where the tile has to be left standing. CutInBox looks it up tile
// by tile, while CutLine hands it over whole.
std::span<const bool> SparedTiles(const Projectile& projectile) {
    return OwnerOf(projectile).GetTileCutIgnorance(false, projectile.trap);
}

template <class IsCuttable>
void CutInBox(const Projectile& projectile, Vector2 corner, Vector2 size, IsCuttable isCuttable) {
    // The far edges are exclusive and held inside the world. A box from 2.5 to 3.5 tiles gives
    // right = 4 and covers columns 2 and 3. One that ends exactly on a border also takes the next
    // column.
    const int right = Min(Main::maxTilesX, ToInt((corner.X + size.X) / kTileSize) + 1);
    const int bottom = Min(Main::maxTilesY, ToInt((corner.Y + size.Y) / kTileSize) + 1);
    // A box that starts left of the world begins at column 0, as a negative index must not reach
    // Main::tile.
    for (int x = Max(0, ToInt(corner.X / kTileSize)); x < right; x++) {
        for (int y = Max(0, ToInt(corner.Y / kTileSize)); y < bottom; y++) {
            const int type = Main::tile(x, y).type();
            // Three parties must agree: the caller's test, the owner's spared tiles and the
            // world's own rules for cutting.
            if (isCuttable(type) && !SparedTiles(projectile)[type] &&
                WorldGen::CanCutTile(x, y, TileCuttingContext::AttackProjectile)) {
                WorldGen::KillTile(x, y);
                // KillTile changes only this machine's world, so the edit is passed on straight
                // after it.
                ShareTileEdit(TileEdit::KillTile, x, y);
            }
        }
    }
}

/// Cuts between two offsets from the projectile's centre. The thickness is scaled with the projectile.
void CutLine(const Projectile& projectile, Vector2 from, Vector2 to, float thickness) {
    // PlotTileLine calls CutTiles with nothing but a position, so the context and the spared tiles
    // travel in these shared slots. They must be set anew before each line, or the last caller's
    // values would apply.
    DelegateMethods::tilecut_0 = TileCuttingContext::AttackProjectile;
    DelegateMethods::tileCutIgnore = SparedTiles(projectile);
    // Only the thickness is scaled here. A caller that wants its offsets to grow with the
    // projectile has to scale them itself.
    Utils::PlotTileLine(projectile.Center() + from, projectile.Center() + to, thickness * projectile.scale,
                        DelegateMethods::CutTiles);
}

void CutAlongLash(Projectile& whip) {
    // Each traced point gets a level stroke as wide as the scaled whip. A width of 30 at scale 1
    // reaches 15 pixels to either side.
    const Vector2 half(whip.scale * whip.width * 0.5f, 0);
    for (const Vector2 point : TraceWhip(whip)) {
        // The traced points are places in the world, and CutLine adds the centre again, so it is
        // taken off first.
        const Vector2 offset = point - whip.Center();
        CutLine(whip, offset - half, offset + half, whip.height);
    }
}

void CutAcrossSwing(const Projectile& swing) {
    // The two ends lie 45 degrees to either side of the blade, 60 pixels out at scale 1. The cut
    // is the straight line between them, which passes about 42 pixels from the centre, and its
    // thickness makes up for the missing curve.
    const auto edge = [&](float side) { return Utils::ToRotationVector2(swing.rotation + side) * 60 * swing.scale; };
    CutLine(swing, edge(-MathHelper::PiOver4), edge(MathHelper::PiOver4), 60);
}

// Adds the reach that the plain box misses. The types in the switch return from it, so the tests
// by style below are for the rest.
void CutBeyondBox(const Projectile& projectile) {
    const Vector2 velocity = projectile.velocity;
    switch (projectile.type) {
    case ChargedBlasterLaser:
    case LastPrismLaser:
    case MoonlordTurretLaser:
        // The velocity gives the beam's direction and the view its length, so the cut follows the
        // whole beam from the centre.
        return CutLine(projectile, {}, velocity * BeamView{projectile}.length(), projectile.width);
    case SolarWhipSword:
        // The cut goes 48 pixels past the end of the velocity: a velocity 100 long is cut to 148.
        return CutLine(projectile, {}, velocity + WithLength(velocity, 48), projectile.width);
    case MonkStaffT1:
    case MonkStaffT3: {
        // The staff is held in the middle, so the same half is laid out both ways from the centre.
        const Vector2 half = StaffAxis(projectile) * (projectile.type == MonkStaffT1 ? 40 : 60);
        return CutLine(projectile, -half, half, projectile.width);
    }
    case SharpTears:
        // A velocity of zero has no direction, and the fallback points up. PiercingStarlight below
        // falls back to the right instead.
        return CutLine(projectile, {}, velocity.SafeNormalize(-Vector2::UnitY) * 200 * projectile.scale, 22);
    case PiercingStarlight:
        return CutLine(projectile, {}, velocity.SafeNormalize(Vector2::UnitX) * 220 * projectile.scale, 80);
    }

    if (projectile.aiStyle == Style::ShortswordStab) {
        CutLine(projectile, {}, velocity.SafeNormalize(-Vector2::UnitY) * 10, 10);
    } else if (Rectangle tip; projectile.aiStyle == Style::Spear && projectile.AI_019_Spears_GetExtensionHitbox(tip)) {
        // The tip is filled in by the call in the condition, so it may be used only when that call
        // returned true. The shaft is left to the ordinary box.
        CutTilesAt(projectile, tip.TopLeft(), tip.Width, tip.Height);
    }
}

} // namespace

void ShareTileEdit(TileEdit edit, int x, int y, int value) {
    if (Main::netMode != Main::kSinglePlayer) {
        SendTileEdit(edit, x, y, value);
    }
}

bool CanCutTiles(const Projectile& projectile) {
    // The table is fixed at compile time and indexed by type. Whole styles and golf balls are
    // ruled out separately below.
    static constexpr auto kHarmless = Sets::Factory.CreateBoolSet({PurificationPowder,
                                                                   VilePowder,
                                                                   HolyWater,
                                                                   UnholyWater,
                                                                   BabySpider,
                                                                   Tempest,
                                                                   ViciousPowder,
                                                                   SoulDrain,
                                                                   BloodWater,
                                                                   StardustGuardian,
                                                                   StardustDragon1,
                                                                   StardustDragon2,
                                                                   StardustDragon3,
                                                                   StardustDragon4,
                                                                   WhiteTigerPounce,
                                                                   ChumBucket,
                                                                   StormTigerGem,
                                                                   StormTigerTier1,
                                                                   StormTigerTier2,
                                                                   StormTigerTier3,
                                                                   Smolstar,
                                                                   TitaniumStormShard,
                                                                   VaskelsDrone,
                                                                   ZavuzezCounter,
                                                                   JuminoStardropAnimation,
                                                                   Fertilizer});
    return !kHarmless[projectile.type] && !Sets::IsAGolfBall[projectile.type] &&
           !IsAnyOf(projectile.aiStyle,
                    {Style::RainCloud, Style::ToxicCloud, Style::SporeTrap, Style::SporeGas, Style::LightningAura});
}

void CutTilesAt(const Projectile& projectile, Vector2 boxPosition, int boxWidth, int boxHeight) {
    // This does not ask CanCutTiles, so a caller that cares must do so first, as
    // Projectile::CutTiles does.
    CutInBox(projectile, boxPosition, {boxWidth, boxHeight}, [](int type) { return Main::tileCut[type]; });
}

void BreakBrittleTiles(const Projectile& projectile) {
    // Only the owner's machine breaks tiles, and it tells the others through ShareTileEdit.
    // Otherwise each machine would break them for itself.
    const bool breaks = IsOwnedHere(projectile) && (projectile.friendly || projectile.hostile) &&
                        projectile.damage > 0 && CanCutTiles(projectile);
    // The box is moved one step ahead and grown by a pixel on each side, so that a tile the
    // projectile merely rests against is included. A width of 20 becomes 22.
    const Vector2 corner = projectile.position + projectile.velocity - Vector2::One;
    const Vector2 size = projectile.Size() + Vector2(2, 2);
    if (breaks) {
        CutInBox(projectile, corner, size, [](int type) { return type == TileID::RollingCactus; });
    }
    // The roll stands first and is made even when nothing can break. Swapping the two would change
    // how many random numbers are drawn.
    if (OneIn(3) && breaks) {
        CutInBox(projectile, corner, size, [](int type) { return TileID::Sets::CrackedBricks[type]; });
    }
}

void Projectile::CutTiles() {
    if (!CanCutTiles(*this)) {
        return;
    }
    // Holds for all the cutting below and ends with the function, so it comes after the early
    // return.
    const ScopedValue countsAsMining(AchievementsHelper::CurrentlyMining, true);
    if (Sets::IsAWhip[type]) {
        // A whip cuts along its lash and a swing across its arc. Neither cuts its plain box,
        // unlike everything else.
        CutAlongLash(*this);
    } else if (IsAnyOf(aiStyle, {Style::SwordSwing, Style::SwordSwingShot})) {
        CutAcrossSwing(*this);
    } else {
        CutBeyondBox(*this);
        CutTilesAt(*this, position, width, height);
    }
}

} // namespace sod
