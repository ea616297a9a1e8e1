// Telling minions whom to attack and where to wait.
#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Common.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Shooting.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/toolkit/StrayMethods.h"

namespace sod {
namespace {

/// The age at which a sandstorm begins to fade.
constexpr float kStormFadeAge = 780;

/// How many solid blocks follow one another from a cell, up to 19.
int SolidRun(Point cell, int step) {
    int count = 0;
    // The cell itself is counted first, so a result of 0 means that it is open. The cap of 19
    // bounds the search, and rows 0 and 1 are never counted.
    for (int y = cell.Y; count < 19 && y > 1; y += step, ++count) {
        const Tile tile = Main::tile(cell.X, y);
        // Platforms and other tiles that are solid only on top end the run just as air does.
        if (!tile.active() || !Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]) {
            break;
        }
    }
    return count;
}

// Leaves rock by the shorter way, and downwards when both are equal. Each run includes the cell
// itself. From row 100 with up = 3 and down = 5, the first open row above is 97 and the result is
// 95; with up = 5 and down = 2, the first open row below is 102 and the result is 105.
int RowOutsideOfRock(Point cell) {
    const int up = SolidRun(cell, -1);
    const int down = SolidRun(cell, 1);
    if (up == 0) {
        return cell.Y;
    }
    return down > up ? cell.Y - up - 2 : cell.Y + down + 3;
}

// The position is written again after the spawn so that the grain sits exactly on the given point.
// Callers set or damp the velocity through the returned reference.
Dust& EmitSand(Vector2 position, float fadeIn, float scale) {
    Dust& dust = Dust::NewDustDirect(position, 0, 0, DustID::Sandnado);
    dust.position = position;
    dust.fadeIn = fadeIn;
    dust.scale = scale;
    dust.noLight = true;
    return dust;
}

// Lays a grain every 15 pixels along the line, then a ring of 30 at its end whose velocities are
// 12 degrees apart.
void ShowStormPreview(Vector2 start, Vector2 heading, float reach) {
    for (float distance = 0; distance < reach; distance += 15) {
        EmitSand(start + heading * distance, 0.5f, 0.7f).velocity *= 0.4f;
    }
    for (int grain = 0; grain < 30; ++grain) {
        EmitSand(start + heading * reach, 1, 0.3f).velocity = Utils::ToRotationVector2(grain * MathHelper::TwoPi / 30);
    }
}

} // namespace

// Takes the chaseable NPC whose hitbox is nearest to the cursor; on a tie the lower index stays.
void MinionNPCTargetAim(Player& player, bool doNotDisableIfTheTargetIsTheSame) {
    const auto distanceTo = [](int index) { return Utils::Distance(Main::npc[index].Hitbox(), Main::MouseWorld()); };
    int pick = -1;
    for (int index = 0; index < Main::maxNPCs; ++index) {
        if (Main::npc[index].CanBeChasedBy(&player) && (pick < 0 || distanceTo(index) < distanceTo(pick))) {
            pick = index;
        }
    }
    // Naming the current target again calls the minions off, unless the flag forbids it. With
    // nobody to chase, pick is -1 and the target is cleared either way.
    player.MinionAttackTargetNPC =
        pick == player.MinionAttackTargetNPC && !doNotDisableIfTheTargetIsTheSame ? -1 : pick;
}

void Player::MinionRestTargetAim() {
    const Point cell = Main::MouseWorld().ToTileCoordinates();
    const int highest = RowOutsideOfRock(cell);
    int ground = highest;
    while (ground < Main::maxTilesY && !WorldGen::SolidTileAllowBottomSlope(cell.X, ground)) {
        ++ground;
    }
    // The point hovers four rows above the ground but not above the starting row: with highest =
    // 40, ground at 50 gives row 46, while ground at 42 gives 40.
    const Vector2 point(cell.X * kTileSize + 8, Max(highest, ground - 4) * kTileSize);
    // Too far from the player, the former rest point stays in force.
    if (Distance(point) <= 1000) {
        MinionRestTargetPoint = point;
    }
}

void Player::CommandForbiddenStorm() {
    std::vector<Projectile*> storms;
    ForEachProjectileOf(*this, [&](Projectile& projectile) {
        if (projectile.type == ProjectileID::SandnadoFriendly) {
            storms.push_back(&projectile);
        }
    });
    if (storms.size() > 1) {
        return;
    }

    Vector2 way;
    List<float> samples;
    // The scan measures how far the way to the rest point is open; without a rest point it ends
    // where it starts.
    Collision::AimingLaserScan(Center(), HasMinionRestTarget() ? MinionRestTargetPoint : Center(), 60, 10, way,
                               samples);
    // One sample that comes within 10 pixels of the full distance is enough to count the point as
    // seen.
    const bool visible = std::ranges::any_of(samples, [&](float sample) { return Abs(sample - way.Length()) < 10; });
    ShowStormPreview(Center(), way.SafeNormalize(Vector2::Zero), std::ranges::max(samples));
    // The preview above is shown even if the command is refused here. The mana check stands last,
    // so it is reached only when the place itself will do.
    if (!visible || !StrayMethods::CanSpawnSandstormFriendly(MinionRestTargetPoint, 30, 30) || !CheckMana(20, true)) {
        return;
    }

    manaRegenDelay = ToInt(maxRegenDelay);
    for (Projectile* storm : storms) {
        if (AgeingView{*storm}.age() < kStormFadeAge) {
            // Jumps to the fade but keeps the position within a 60-tick cycle: age 130 becomes 10
            // + 780 = 790. Storms already fading are left alone, or they would be set back.
            AgeingView{*storm}.age() = Mod(AgeingView{*storm}.age(), 60.0f) + kStormFadeAge;
            // This lasts until the storm is updated; the plain mark would not.
            storm->netUpdate2 = true;
        }
    }
    // The two bonuses add up instead of multiplying: 1.5 and 1.25 give 1.75 * 20 = 35 damage.
    Projectile::NewProjectile(GetProjectileSource_SetBonus(ProjectileSourceID::SetBonus_ForbiddenStorm),
                              MinionRestTargetPoint, {}, ProjectileID::SandnadoFriendly,
                              ToInt((magicDamage + minionDamage - 1) * 20), 0, Main::myPlayer());
}

} // namespace sod
