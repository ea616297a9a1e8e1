// The lightning aura of the siege, which fits itself between ground and ceiling, and the explosive trap.

#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/sentries/Sentries.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/TypeProperties.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace ProjectileAI {

using namespace ProjectileID;

namespace {

// The aura.

bool IsTouchedByAura(Projectile& aura, const NPC& npc) {
    // A circle around the foot sorts out distant enemies before the fuller collision test. Half
    // the width is its radius, as FitToGround centres the box on the foot.
    return Utils::Distance(npc.Hitbox(), aura.Center()) <= aura.width / 2.0f &&
           aura.Colliding(aura.Hitbox(), npc.Hitbox());
}

void ZapAloud(Projectile& aura) {
    bool found = false;
    // The walk over the enemies cannot be left early, so the flag keeps later ones from being
    // tested once one is touched. The sound plays once, however many are inside.
    ForEachPrey(aura, [&](const NPC& npc) { found = found || IsTouchedByAura(aura, npc); });
    if (found) {
        SoundEngine::PlaySound(SoundID::Siege_LightningAuraZap, aura.Center());
    }
}

/// Makes its box a half disc that stands on the ground, as high as the ceiling lets it. False when there is no ground.
bool FitToGround(Projectile& aura, bool large) {
    // In tiles, and the upper limit of the height: 160 units, or 224 when large.
    const int reach = large ? 14 : 10;
    const Point middle = aura.Center().ToTileCoordinates();
    Point ground;
    Point ceiling;
    if (!WorldUtils::Find(middle, Searches::Chain(Searches::Down(500), Conditions::NotNull(), Conditions::IsSolid()),
                          ground)) {
        // Goes down by 16 and reports failure; the caller stops there and tries again on its next
        // step from the lower place.
        aura.position.Y += 16;
        return false;
    }
    // Starts one tile above the ground, which would otherwise be found as its own ceiling.
    if (!WorldUtils::Find({ground.X, ground.Y - 1},
                          Searches::Chain(Searches::Up(reach), Conditions::NotNull(), Conditions::IsSolid()),
                          ceiling)) {
        // With no ceiling in reach, a row beyond the limit stands in for it. The clamp below then
        // brings the height down to the full reach.
        ceiling.Y = middle.Y - reach - 1;
    }
    // A half brick's surface lies 8 lower than that of a full tile, and the foot has to rest on
    // it.
    const bool isHalf = Framing::GetTileSafely(ground).halfBrick();
    const Vector2 foot(ground.X * kTileSize + 8, ground.Y * kTileSize + (isHalf ? 8 : 0));
    // With tiles of 16, ground in row 100 and a ceiling in row 95 give 1600 - 1520 = 80, so the
    // box becomes 160 by 160. A low ceiling cannot press it under 64, or 128 when large.
    const int span = Clamp(ToInt(foot.Y) - ceiling.Y * 16, large ? 128 : 64, reach * 16);
    aura.width = Min(span * 2, 999);
    aura.height = span * 2;
    // The centre goes on the ground line, so the lower half of the box lies in the earth and the
    // upper half is the visible dome. The size is set first because the centre depends on it.
    aura.SetCenter(foot);
    return true;
}

/// Where its lightning comes from.
Vector2 SourceOf(const Projectile& aura) {
    return aura.Top() + Vector2(0, 20);
}

void Crackle(const Projectile& aura) {
    const float radius = (aura.height - 40) / 2.0f;
    const Vector2 source = aura.Top() + Vector2(0, 40);
    for (int i = 0; i < 4; i++) {
        if (!OneIn(6)) {
            continue;
        }
        const Vector2 way = Main::rand().NextVector2Unit();
        const Vector2 place = aura.Center() + way * radius;
        // Sparks sit on a circle around the foot. Those nearly straight above or below are
        // dropped, as are those in solid tiles, which removes much of the buried half. The costly
        // line test comes last.
        if (Abs(way.X) >= 0.12f && !WorldGen::SolidTile(place.ToTileCoordinates()) && aura.AI_137_CanHit(place)) {
            Emit(place, {.type = DustID::Electric,
                         .pace = 0,
                         .push = (source - place).SafeNormalize(Vector2::Zero),
                         .place = place,
                         .noGravity = true});
        }
    }
    for (int i = 0; i < 4; i++) {
        // A rising column between the source and the foot: with a height of 160 it starts 40 below
        // the top and is 80 - 40 = 40 tall, ending at the ground line.
        if (OneIn(10)) {
            Emit({source - Vector2(8, 0), 16, aura.height / 2 - 40},
                 {.type = DustID::Electric, .pace = 0.3f, .push = {0, -1}, .noGravity = true});
        }
    }
}

// The trap.

/// Where it blows up, over its plate.
Vector2 BlastPlace(const Projectile& trap) {
    return trap.Center() - Vector2(0, 48);
}

// A type that is neither the second nor the third tier gets the first tier's explosion.
int BlastOf(int type) {
    return type == SiegeExplosiveTrapT2   ? SiegeExplosiveTrapT2Explosion
           : type == SiegeExplosiveTrapT3 ? SiegeExplosiveTrapT3Explosion
                                          : SiegeExplosiveTrapT1Explosion;
}

bool IsTriggered(const Projectile& trap) {
    // The trigger is a square of 144 around the blast, so it reaches 120 above the trap's centre
    // but only 24 below it.
    const Vector2 corner = BlastPlace(trap) - Vector2(72, 72);
    const Rectangle trigger(ToInt(corner.X), ToInt(corner.Y), 144, 144);
    bool triggered = false;
    ForEachPrey(trap, [&](const NPC& npc) { triggered = triggered || npc.Hitbox().Intersects(trigger); });
    return triggered;
}

// Does not ask who owns the trap: the caller must have done so, or each machine would add an
// explosion. The cooldown set here replaces the short pause between checks.
void Blow(Projectile& trap, float& cooldown) {
    SoundEngine::PlaySound(SoundID::Siege_ExplosiveTrapExplode);
    cooldown = ToFloat(Projectile::GetExplosiveTrapCooldown(OwnerOf(trap)));
    Projectile::NewProjectile(trap.GetProjectileSource_FromThis(), BlastPlace(trap), Vector2::Zero, BlastOf(trap.type),
                              trap.damage, trap.knockBack, Main::myPlayer());
}

} // namespace

void AI_137_LightningAura(Projectile& projectile) {
    const Player& owner = OwnerOf(projectile);
    float& zapCycle = projectile.ai[0];
    projectile.knockBack = 0;
    // The count runs from 0 to 29, or to 24 with the set, and the zap sounds when it returns to 0.
    if (++zapCycle >= (owner.setMonkT2 ? 25 : 30)) {
        zapCycle = 0;
    }
    if (zapCycle == 0) {
        ZapAloud(projectile);
    }
    // The flag is local and is not taken from ai, so a machine that learns of the aura later fits
    // the box for itself. A foot of zero means that no place has been stored yet.
    if (float& isFitted = projectile.localAI[0]; isFitted == 0) {
        projectile.velocity = Vector2::Zero;
        // Whoever hears of it later is told where its corner is by now, but not its size.
        Vector2 foot(projectile.ai[1], projectile.ai[2]);
        if (foot != Vector2::Zero) {
            projectile.SetCenter(foot);
        }
        if (!FitToGround(projectile, owner.setMonkT3)) {
            // Until ground is found there is no box to light or animate, so the rest of the step
            // is skipped.
            return;
        }
        // FitToGround has moved the centre onto the ground, and this is the point the others need
        // to rebuild the same box.
        foot = projectile.Center();
        projectile.ai[1] = foot.X;
        projectile.ai[2] = foot.Y;
        isFitted = 1;
    }
    Animate(projectile, 8);
    LightLine(projectile.Center() - Vector2(40, 0), projectile.Center() + Vector2(40, 0), 80, {0.2f, 0.7f, 1});
    Crackle(projectile);
    StandOnGround(projectile);
}

void AI_138_ExplosiveTrap(Projectile& projectile) {
    float& cooldown = projectile.localAI[0];
    projectile.direction = projectile.spriteDirection = 1;
    Glow(projectile, {0.6f, 0.5f, 0.3f});
    Animate(projectile, 12);
    cooldown -= cooldown > 0 ? 1 : 0;
    if (cooldown <= 0 && IsOwnedHere(projectile)) {
        // Looks for enemies on every third step only: 3 falls to 0 over three steps and the next
        // check follows. A blast overwrites it with the full cooldown.
        cooldown = 3;
        if (IsTriggered(projectile)) {
            Blow(projectile, cooldown);
        }
    }
    StandOnGround(projectile);
}

void AI_139_ExplosiveTrapExplosion(Projectile& projectile) {
    projectile.localAI[0] = 1;
    FadeIn(projectile, 25);
    LightLine(projectile.Top(), projectile.Bottom(), 2, {1.3f, 0.9f, 0.2f});
    // Each frame lasts three steps, and the explosion ends when its last frame has been shown.
    if (++projectile.frameCounter >= 3) {
        projectile.frameCounter = 0;
        if (++projectile.frame >= Main::projFrames[projectile.type]) {
            projectile.Kill();
        }
    }
}

} // namespace ProjectileAI

bool Projectile::AI_137_CanHit(Vector2 targetPosition) const {
    if (WorldGen::SolidTile(targetPosition.ToTileCoordinates())) {
        return false;
    }
    const auto isClear = [](Vector2 from, Vector2 to) { return Collision::CanHitLine(from, 0, 0, to, 0, 0); };
    const Vector2 source = ProjectileAI::SourceOf(*this);
    if (isClear(source, targetPosition)) {
        return true;
    }
    // Lightning may bend once, to either side.
    const Vector2 way = targetPosition - source;
    return std::ranges::any_of(std::initializer_list<float>{0.2f, -0.2f}, [&](float bend) {
        // The corner lies off the midpoint, at right angles to the way, by a fifth of its length:
        // for a way of (100, 0) it is (50, 20) or (50, -20) from the source. Both halves must be
        // clear.
        const Vector2 corner = source + way / 2 + Vector2(-way.Y, way.X) * bend;
        return isClear(source, corner) && isClear(corner, targetPosition);
    });
}

int Projectile::GetExplosiveTrapCooldown(const Player& player) {
    // The third set is asked first, so an owner with both flags gets the shorter 30.
    return player.setHuntressT3 ? 30 : player.setHuntressT2 ? 60 : 90;
}

} // namespace sod
