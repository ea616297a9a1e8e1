// The minions that fly beside their owner and shoot: hornets, imps, tempests, saucers and cells. One strikes by touch.

#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/companions/Companions.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/Framing.h"

namespace sod::ProjectileAI {

using namespace ProjectileID;

namespace {

// One step's view of a minion. The accessors refer to the projectile's own slots and so last
// between steps, while prey and target are found anew each time.
struct Flyer {
    static constexpr float Free = 0;
    static constexpr float Returning = 1;
    /// Zavuzez counts on from here.
    static constexpr float Attacking = 2;

    Projectile& minion;
    Player& owner;
    /// What it has found this step.
    NPC* prey = nullptr;
    // Means something only while prey is set.
    Vector2 target{};

    float& mode() const { return minion.ai[0]; }
    /// 0 when it may fire. In a dash, the steps left of it.
    float& timer() const { return minion.ai[1]; }
    // Set to 60 when a dash starts. It doesn't run down during the dash, because those steps end
    // before the countdown.
    float& dashCooldown() const { return minion.localAI[0]; }

    bool Dashes() const { return IsAnyOf(minion.type, {UFOMinion, StardustCellMinion}); }
    bool IsZavuzez() const { return minion.type == ZavuzezMinion; }
    /// These chase even while they return.
    bool IsEager() const { return IsAnyOf(minion.type, {UFOMinion, Tempest}); }
    /// Zavuzez grows with each further time that he is summoned.
    int growth() const { return owner.ownedProjectileCounts[ZavuzezCounter] - 1; }

    // Also marks the minion to be sent to the other machines, so that they follow the change of
    // mode.
    void Enter(float next) const {
        mode() = next;
        minion.netUpdate = true;
    }
};

struct Shot {
    int type;
    float speed;
    /// The timer's limit.
    float reload;
};

Shot ShotOf(const Flyer& flyer) {
    switch (flyer.minion.type) {
    case Hornet:
        // Reloads are in units of the timer, not in steps. The hornet's timer gains 2 a step on
        // average, so 90 takes about 45 steps and 70 about 35.
        return {HornetStinger, 10, flyer.owner.strongBees ? 70.0f : 90.0f};
    case FlyingImp:
        return {ImpFireball, 11, 90};
    case Tempest:
        return {MiniSharkron, 20, 50};
    case UFOMinion:
        return {UFOLaser, 4, 40};
    // Serves the cell. Zavuzez has no shot, and both callers are left early for him.
    default:
        return {StardustCellMinionShot, 14, 60};
    }
}

// Dashes.

void TrailDash(const Projectile& minion) {
    if (minion.type == UFOMinion) {
        Dust& dust = Emit(minion.Center(), {.type = DustID::FireworksGreen + Main::rand().Next(2),
                                            .speed = minion.velocity,
                                            .alpha = 100,
                                            .noGravity = true,
                                            .noLight = true});
        dust.scale = 0.5f + 0.3f * ToFloat(Main::rand().NextDouble());
        dust.velocity /= 2.5f;
        dust.frame.Y = 80;
        return;
    }
    if (minion.numUpdates <= 19) {
        Emit(3, minion,
             {.type = DustID::Vortex,
              .pace = 3,
              .push = minion.velocity * 3,
              .place = minion.Center(),
              .fadeIn = 1,
              .noGravity = true});
    }
    for (int i = 0; i < 2 && minion.scale > 0; i++) {
        // The point on the rim turns by 6 degrees with each extra update, which winds the trail
        // into a spiral. The slot number gives neighbouring cells different starting angles.
        const float angle =
            minion.numUpdates * MathHelper::Pi / 30 + minion.whoAmI * MathHelper::PiOver4 + MathHelper::PiOver2;
        const Vector2 rim = Vector2::UnitY.RotatedBy(ToDouble(angle)) * (minion.height / 2.0f);
        // The count of updates left falls during the dash, so the dust grows: size 1 with 30 left
        // and 2 with none.
        const float size = 2 - minion.numUpdates / 30.0f;
        Emit(minion, {.type = DustID::Vortex,
                      .pace = 0,
                      .push = minion.velocity / 3,
                      .place = minion.Center() + rim - minion.velocity * (0.5f * i),
                      .size = size,
                      .fadeIn = size / 2,
                      .noGravity = true});
    }
}

void BurstAfterDash(const Projectile& cell) {
    // Dash has already cut the velocity when this runs, so the two bursts lie close together along
    // the horizontal.
    for (const Vector2 place : {cell.Center() - cell.velocity * 5, cell.Center()}) {
        for (int i = 0; i < 15; i++) {
            Dust& dust = Emit(cell, {.type = DustID::Vortex,
                                     .pace = 3,
                                     .push = cell.velocity * 3,
                                     .place = place,
                                     .fadeIn = 1,
                                     .noGravity = true});
            if (!OneIn(3)) {
                dust.fadeIn = dust.scale = 2;
                dust.velocity /= 8;
            }
        }
    }
}

// Ends tells the caller to skip the rest of the step. That holds for each step of the dash but its
// last, which goes on as an ordinary one.
[[nodiscard]] Step Dash(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    if (flyer.mode() == Flyer::Attacking) {
        flyer.timer()--;
        // A dash goes through blocks. The caller sets the collision again once the dash is over.
        minion.tileCollide = false;
        if (flyer.timer() > 3) {
            TrailDash(minion);
        }
        if (flyer.timer() != 0) {
            return Step::Ends;
        }
        flyer.Enter(Flyer::Free);
        // The same slot now serves as the reload timer, so the minion can't shoot until it has run
        // from 30 past its limit, 40 for the saucer and 60 for the cell.
        flyer.timer() = 30;
        minion.velocity = {minion.velocity.X / 5, 0.0f};
        // Ends the extra updates at once; otherwise the minion would go on running many times a
        // tick at normal behaviour.
        minion.extraUpdates = minion.numUpdates = 0;
        if (minion.type == StardustCellMinion) {
            BurstAfterDash(minion);
        }
    }
    minion.extraUpdates = minion.extraUpdates > 1 ? 0 : minion.extraUpdates;
    minion.numUpdates = minion.numUpdates > 1 ? 0 : minion.numUpdates;
    return Step::Continues;
}

void StartDash(const Flyer& flyer, Vector2 direction, float distance) {
    constexpr float kSpeed = 10;
    flyer.Enter(Flyer::Attacking);
    // One step for each 10 pixels, rounded down: a way of 455 pixels takes 45 steps.
    flyer.timer() = ToFloat(ToInt(distance / kSpeed));
    // The whole way in a tick or two.
    flyer.minion.extraUpdates = ToInt(flyer.timer());
    flyer.minion.velocity = direction * kSpeed;
    flyer.dashCooldown() = 60;
}

// Targets.

void FindTarget(Flyer& flyer) {
    const Projectile& minion = flyer.minion;
    // These choose prey by its distance from the owner, the others by its distance from
    // themselves.
    const bool guardsOwner = flyer.Dashes() || minion.type == Tempest;
    const Vector2 from = guardsOwner ? flyer.owner.Center() : minion.Center();
    // The saucer hovers above its prey, so it aims at the top edge and not the middle.
    const auto aim = [&](const NPC& npc) { return minion.type == UFOMinion ? npc.Top() : npc.Center(); };
    const float range = flyer.IsZavuzez() ? 700 : 2000;
    flyer.prey = ChoosePrey(
        minion, range, range * 3, [&](const NPC& npc) { return aim(npc).Distance(from); },
        [&](const NPC& npc) {
            return flyer.IsZavuzez() ? Collision::CanHit(minion.Center(), 1, 1, npc.Center(), 1, 1)
                                     : SeesWhole(minion, npc);
        });
    // Without prey the target stays zero, so callers must test prey before they use it.
    if (flyer.prey != nullptr) {
        flyer.target = aim(*flyer.prey);
    }
}

// The distance from the owner at which the minion turns back. It is longer with prey, so that a
// chase isn't broken off too soon.
float LeashOf(const Flyer& flyer) {
    if (flyer.prey == nullptr) {
        return flyer.IsZavuzez() ? 800 : 500;
    }
    return flyer.minion.type == StardustCellMinion ? 1350 : flyer.minion.type == UFOMinion ? 1200 : 1000;
}

// Movement.

/// Moves a place down out of a ceiling, by up to two tiles.
Vector2 BelowCeiling(Vector2 place) {
    // Stops at the first free tile. From Y 100, in row 6, a solid tile moves the place to 116, in
    // row 7.
    for (int i = 0; i < 2; i++) {
        if (!WorldGen::IsBlock(
                Framing::GetTileSafely(ToInt(place.X) / kTileSize, Max(ToInt(place.Y) / kTileSize, 0)))) {
            break;
        }
        place.Y += 16;
    }
    return place;
}

/// Where the minion attacks from.
Vector2 AttackPlace(const Flyer& flyer) {
    switch (flyer.minion.type) {
    case UFOMinion:
        return BelowCeiling(flyer.target - Vector2(0, 80));
    case StardustCellMinion:
        // Sixty pixels from the prey on the side where the cell already is, so it needn't cross
        // over. If it sits exactly on the prey, the place is straight above.
        return BelowCeiling(flyer.target + (flyer.minion.Center() - flyer.target).SafeNormalize(-Vector2::UnitY) * 60);
    default:
        return flyer.target;
    }
}

void CloseIn(const Flyer& flyer, Vector2 direction, float distance) {
    Projectile& minion = flyer.minion;
    switch (minion.type) {
    case FlyingImp:
        // The imp backs off when closer than 150 pixels and otherwise glides to a halt.
        if (distance < 150) {
            BlendVelocity(minion, direction * -4, 41);
        } else {
            minion.velocity *= 0.97f;
        }
        break;
    case UFOMinion:
    case StardustCellMinion:
        if (distance > 70 && distance < 130) {
            // Within this band the minion backs away below 100 pixels and comes on from there,
            // which keeps it swaying about its place.
            const Vector2 wanted = direction * (distance < 100 ? -3.0f : 7.0f);
            BlendVelocity(minion, wanted, 21);
            // A mostly sideways wish is blended in a second time on X, so it takes hold faster
            // there.
            if (Abs(wanted.X) > Abs(wanted.Y)) {
                minion.velocity.X = (minion.velocity.X * 10 + wanted.X) / 11;
            }
        } else {
            minion.velocity *= 0.97f;
        }
        break;
    case ZavuzezMinion:
        if (distance < 50) {
            // Halved so that he doesn't overshoot. The strike itself begins in the next step, as
            // the caller has already chosen the chase for this one.
            minion.velocity /= 2;
            flyer.Enter(Flyer::Attacking);
        } else {
            // At growth 2 the speed is 6.8 and the weight 15.5. The floor of 4 is reached at
            // growth 8.
            BlendVelocity(minion, direction * (4 + 1.4f * flyer.growth()), Max(4.0f, 18 - 1.75f * flyer.growth()) + 1);
        }
        break;
    default:
        // Lifts the minion a little in each step until it rises at about 1.
        minion.velocity.Y -= minion.velocity.Y > -1 ? 0.1f : 0;
        break;
    }
}

[[nodiscard]] Step Chase(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    const Vector2 way = AttackPlace(flyer) - minion.Center();
    const float distance = way.Length();
    Vector2 direction = way.SafeNormalize(Vector2::Zero);

    const float dashesFrom = minion.type == UFOMinion ? 300 : 400;
    // Nearer than the lower limit it simply flies, and past 800 it doesn't dash. The cooldown must
    // have run out as well.
    if (flyer.Dashes() && distance > dashesFrom && distance <= 800 && flyer.dashCooldown() == 0) {
        StartDash(flyer, direction, distance);
        return Step::Ends;
    }
    if (minion.type == Tempest) {
        if (distance > 400) {
            // The longer direction is used again in the blend below, so past 400 pixels the
            // tempest aims for a speed of 18 and not 6.
            direction *= 3;
            BlendVelocity(minion, direction, 21);
        } else {
            minion.velocity *= 0.96f;
        }
    }
    if (distance > 200) {
        const int growth = flyer.IsZavuzez() ? flyer.growth() : 0;
        const float inertia = flyer.IsZavuzez() ? Max(4.0f, 18 - 1.75f * growth) : 20;
        // Growth makes Zavuzez faster and quicker to turn: at 4 he aims for 11.6 with a weight of
        // 23, against 6 and 41 for the rest.
        BlendVelocity(minion, direction * (6 + 1.4f * growth), inertia * 2 + 1);
    } else {
        CloseIn(flyer, direction, distance);
    }
    return Step::Continues;
}

/// The imps line up behind their owner.
int PlaceInLine(const Projectile& imp) {
    int place = 1;
    // Counts the same owner's imps in lower slots, so each has its own place and the line closes
    // up when one goes. The first stands 50 pixels behind, the second 90.
    for (int slot = 0; slot < imp.whoAmI; slot++) {
        const Projectile& other = Main::projectile[slot];
        place += other.active && other.owner == imp.owner && other.type == imp.type ? 1 : 0;
    }
    return place;
}

Vector2 RestingPlace(const Flyer& flyer) {
    const int side = flyer.owner.direction;
    const Vector2 centre = flyer.owner.Center();
    switch (flyer.minion.type) {
    case FlyingImp:
        return centre - Vector2(side * (10 + 40 * PlaceInLine(flyer.minion)), 10);
    case Tempest:
        return centre - Vector2(0, 20);
    case ZavuzezMinion:
        return centre - Vector2(side * 40, 20);
    default:
        return centre + kAboveOwner;
    }
}

float SpeedHome(const Flyer& flyer, float distance) {
    float speed = flyer.minion.type == Tempest ? 9 : flyer.mode() == Flyer::Returning ? 15 : 6;
    speed *= flyer.IsZavuzez() ? 0.8f : 1;
    // Applied after the factor for Zavuzez, so his 4.8 becomes 9 when he is far away.
    speed = distance > 200 ? Max(speed, 9.0f) : speed;
    if (flyer.IsEager() && distance > 300) {
        speed = Max(speed, 12.0f);
    }
    // Rounded down to whole numbers: 6 gives 4, 9 gives 6 and 15 gives 11.
    return flyer.minion.type == FlyingImp ? ToFloat(ToInt(speed * 0.75f)) : speed;
}

/// Takes on some of a moving owner's speed.
void MoveWithOwner(const Flyer& flyer, float topSpeed) {
    const auto match = [](float& own, float owners) {
        const bool apart = (owners >= 0 && own < 0) || (owners < 0 && own >= 0);
        // Moving against the owner, it loses a twentieth of its speed; moving the same way, it
        // gains an eighth of the owner's. Zero counts as positive.
        own = apart ? own * 0.95f : own + owners * 0.125f;
    };
    Vector2& velocity = flyer.minion.velocity;
    match(velocity.X, flyer.owner.velocity.X);
    match(velocity.Y, flyer.owner.velocity.Y);
    velocity = Capped(velocity, topSpeed);
}

void FlyHome(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    const Player& owner = flyer.owner;
    if (!flyer.IsZavuzez() && !Collision::CanHitLine(minion.Center(), 1, 1, owner.Center(), 1, 1)) {
        // With the owner out of sight it must go through blocks. Collision was set earlier in the
        // step, so this takes effect in the next one.
        flyer.mode() = Flyer::Returning;
    }
    if (minion.type == FlyingImp) {
        // Held here while the imp has no prey, so that it doesn't shoot the moment it finds some:
        // the timer must first pass 90.
        flyer.timer() = 80;
        minion.netUpdate = true;
    }
    const Vector2 way = RestingPlace(flyer) - minion.Center();
    const float distance = way.Length();
    float speed = SpeedHome(flyer, distance);
    // It becomes free only when it is near its place and clear of blocks, because a free minion
    // collides again and could be caught inside them.
    if (distance < 100 && flyer.mode() == Flyer::Returning &&
        !Collision::SolidCollision(minion.position, minion.width, minion.height)) {
        flyer.Enter(Flyer::Free);
    }
    if (distance > kTeleportDistance) {
        minion.SetCenter(owner.Center());
    }

    // The imp and Zavuzez come to a stop at their places. The others keep drifting about theirs.
    const bool rests = minion.type == FlyingImp || flyer.IsZavuzez();
    const Vector2 direction = way.SafeNormalize(Vector2::Zero);
    if (rests) {
        if (distance > 10) {
            speed *= distance < 50 ? 0.5f : 1;
            BlendVelocity(minion, direction * speed, 21);
        } else {
            minion.direction = owner.direction;
            minion.velocity *= 0.9f;
        }
    } else if (minion.type == Tempest && (Abs(way.X) > 40 || Abs(way.Y) > 10)) {
        BlendVelocity(minion, direction * Vector2(1.25f, 0.65f) * speed, 21);
    } else if (minion.type != Tempest && distance > 70) {
        BlendVelocity(minion, direction * speed, 21);
    } else {
        // A still minion needs a push, since the growth below can't get it moving from zero.
        if (minion.velocity == Vector2::Zero) {
            minion.velocity = {-0.15f, -0.05f};
        }
        minion.velocity *= 1.01f;
    }
    // Comes after the blend, so that the owner's speed adds to it, and is capped at the speed for
    // the way home.
    if (flyer.IsEager() && distance > 250) {
        MoveWithOwner(flyer, speed);
    }
}

// The one that strikes by touch.

void GlowAndCry(const Flyer& zavuzez) {
    float& glow = zavuzez.minion.localAI[1];
    // The glow is -1 when off. One that is under way climbs on by 0.05 a step after the strike and
    // goes out when it reaches 1.
    if (zavuzez.mode() <= Flyer::Returning && glow <= 0) {
        glow = -1;
    } else {
        glow = Clamp(glow + 0.05f, 0.0f, 1.0f);
        glow = glow == 1 ? -1 : glow;
    }
    if (zavuzez.minion.velocity.Length() > 0.1f && OneIn(1500)) {
        SoundEngine::PlaySound(SoundID::ZavuzezCry, zavuzez.minion.Center());
    }
}

void Strike(const Flyer& zavuzez) {
    Projectile& minion = zavuzez.minion;
    // Growth shortens the strike: 40 at first, 28 at growth 3, and never less than 5.
    const float length = Max(5, 40 - 4 * zavuzez.growth());
    // The mode is exactly 2 only in the first step of a strike, so the sound plays once for each.
    if (zavuzez.mode() == Flyer::Attacking) {
        SoundEngine::PlaySound(SoundID::ZavuzezAttack, minion.Center());
    }
    zavuzez.mode()++;
    // Replaces what GlowAndCry wrote earlier in the step, so the glow follows the strike's
    // progress.
    minion.localAI[1] = zavuzez.mode() / length;
    // Without prey the count goes up by two, which halves the rest of the strike.
    zavuzez.mode() += zavuzez.prey == nullptr ? 1 : 0;
    if (zavuzez.mode() > length) {
        const bool again = zavuzez.prey != nullptr && minion.Distance(zavuzez.target) <= 50;
        zavuzez.Enter(again ? Flyer::Attacking : Flyer::Free);
    }
    // The cap stops the factor from passing 1 at growth 11 and above, where he would speed up in
    // each step.
    minion.velocity *= Min(1.0f, 0.69f + 0.03f * zavuzez.growth());
}

void ShedSteam(const Projectile& zavuzez) {
    const float reach = 1.1f + 0.3f * Main::rand().NextFloat();
    const float size = Main::rand().NextFloat();
    // A flat ellipse under his feet, a quarter as high as it would be by his height.
    const Vector2 rim = Main::rand().NextVector2CircularEdge(reach * zavuzez.width, reach * zavuzez.height * -0.25f);
    Emit({zavuzez.Bottom() + rim, 1, 1},
         {.type = DustID::SteampunkSteam,
          .alpha = 50,
          .color = Color::GhostWhite,
          .scale = 1.4f + 0.4f * size,
          .pace = 0,
          .push = rim * 0.0125f + Utils::ToRotationVector2(rim.ToRotation() + MathHelper::PiOver2),
          .noGravity = true});
}

void PoseZavuzez(Projectile& zavuzez) {
    // The count includes this step's.
    int& count = zavuzez.frameCounter;
    if (zavuzez.ai[0] < Flyer::Attacking) {
        // A frame above 7 is left over from a strike, so flight starts again from 0.
        if (zavuzez.frame > 7) {
            zavuzez.frame = count = 0;
        } else if (count >= 7) {
            count = 0;
            zavuzez.frame = (zavuzez.frame + 1) % 8;
        }
        return;
    }
    if (zavuzez.frame <= 7) {
        zavuzez.frame = 8;
        count = 1;
    } else if (count++; count >= 84) {
        count = 0;
        zavuzez.frame = 11;
    } else {
        constexpr int kFrames[] = {8, 9, 10, 11, 12, 11, 12};
        // The limit of 84 keeps the index at 6 or less, the last entry. Change the two together.
        zavuzez.frame = kFrames[count / 12];
    }
    if (OneIn(2)) {
        ShedSteam(zavuzez);
    }
}

// Looks.

void Embers(const Projectile& minion, int type, int chances) {
    if (OneIn(chances)) {
        Emit(minion, {.type = type, .alpha = 100, .scale = 2, .pace = 0.3f, .noGravity = true, .noLight = true});
    }
}

/// Runs the frame counter in a loop of so many steps.
int Loop(Projectile& minion, int steps) {
    // Also brings a counter that is past the limit back to 0, so the frame computed from it stays
    // within its run.
    minion.frameCounter = minion.frameCounter >= steps ? 0 : minion.frameCounter;
    return minion.frameCounter;
}

void Pose(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    minion.rotation = minion.velocity.X * 0.05f;
    minion.frameCounter++;
    switch (minion.type) {
    case ZavuzezMinion:
        PoseZavuzez(minion);
        break;
    case Hornet:
        if (minion.frameCounter >= 2) {
            minion.frameCounter = 0;
            minion.frame++;
        }
        minion.frame = minion.frame >= 3 ? 0 : minion.frame;
        break;
    case FlyingImp:
        // Four frames of four steps each. The second set of four shows while the timer is between
        // 1 and 15, just after a shot.
        minion.frame = Loop(minion, 16) / 4 + (flyer.timer() > 0 && flyer.timer() < 16 ? 4 : 0);
        Embers(minion, DustID::Torch, 6);
        break;
    case Tempest:
        minion.frame = Loop(minion, 12) / 2;
        Embers(minion, DustID::FinSpray, 5);
        break;
    default:
        minion.frame = Loop(minion, 12) / 3;
        break;
    }

    if (minion.velocity.X != 0) {
        // The sprites are turned against the flight, so moving right gives -1. Zavuzez is turned
        // back below.
        minion.direction = minion.spriteDirection = minion.velocity.X > 0 ? -1 : 1;
    }
    if (flyer.IsZavuzez()) {
        minion.direction *= -1;
        minion.spriteDirection *= -1;
        if (flyer.prey == nullptr && Abs(minion.velocity.X) < 0.1f) {
            minion.spriteDirection = flyer.owner.Center().X > minion.Center().X ? 1 : -1;
        }
    }
}

// Shots.

void AdvanceTimer(const Flyer& flyer) {
    // A timer of 0 means ready and stays so until Fire starts it.
    if (flyer.IsZavuzez() || flyer.timer() <= 0) {
        return;
    }
    switch (flyer.minion.type) {
    case Hornet:
        flyer.timer() += Main::rand().Next(1, 4);
        break;
    case FlyingImp:
        flyer.timer() += OneIn(3) ? 2 : 1;
        break;
    default:
        flyer.timer() += OneIn(3) ? 1 : 2;
        break;
    }
    // Going past the limit wraps the timer to 0, which allows the next shot.
    if (flyer.timer() > ShotOf(flyer).reload) {
        flyer.timer() = 0;
        flyer.minion.netUpdate = true;
    }
}

/// The shot's velocity, or zero on other machines than the owner's.
Vector2 Fire(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    // Counted before the ownership test, so that every machine starts the reload though only the
    // owner's creates the shot.
    flyer.timer()++;
    if (!IsOwnedHere(minion)) {
        return Vector2::Zero;
    }
    const Shot shot = ShotOf(flyer);
    const Vector2 velocity = WithLength(flyer.target - minion.Center(), shot.speed);
    // The cell's shot is told the slot of its prey. This reads prey, so the caller must have made
    // sure that there is one.
    const float prey = minion.type == StardustCellMinion ? ToFloat(flyer.prey->whoAmI) : 0;
    Projectile& fired = Main::projectile[Projectile::NewProjectile(minion.GetProjectileSource_FromThis(),
                                                                   minion.Center(), velocity, shot.type, minion.damage,
                                                                   minion.knockBack, Main::myPlayer(), 0, prey)];
    if (minion.type != UFOMinion) {
        fired.timeLeft = 300;
        fired.netUpdate = true;
    }
    minion.netUpdate = true;
    return velocity;
}

void Spit(const Flyer& cell) {
    Projectile& minion = cell.minion;
    // A recoil of a third of the shot's speed, about 4.7. On other machines Fire returns zero, so
    // there is none.
    minion.velocity -= Fire(cell) / 3;
    const int reach = minion.width / 4;
    for (int i = 0; i < 5; i++) {
        Dust& spark = Emit({minion.Center() - Vector2(reach, reach), reach * 2, reach * 2},
                           {.type = DustID::GemSapphire, .noGravity = true});
        // Each spark is moved from its random spot onto a circle round the middle and sent
        // straight outwards at twice its speed.
        const Vector2 way = (spark.position - minion.Center()).SafeNormalize(Vector2::Zero);
        spark.position = minion.Center() + way * (reach * minion.scale) - Vector2(4, 4);
        spark.velocity = way * (spark.velocity.Length() * 2);
        spark.scale = 0.7f + Main::rand().NextFloat();
    }
}

void SteerOverTarget(const Flyer& saucer) {
    const Vector2 way = saucer.target - saucer.minion.Center();
    // Acts only when the prey is more than 45 degrees away from straight below, and then adds 1 to
    // the velocity towards a point 80 pixels above it.
    if (Abs(MathHelper::WrapAngle(way.ToRotation() - MathHelper::PiOver2)) > MathHelper::PiOver4) {
        saucer.minion.velocity += (way - Vector2(0, 80)).SafeNormalize(Vector2::Zero);
    }
}

void Attack(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    // Eager minions may also shoot on their way back; the others only while free.
    if ((!flyer.IsEager() && flyer.mode() != Flyer::Free) || flyer.prey == nullptr || flyer.IsZavuzez()) {
        return;
    }
    const float across = flyer.target.X - minion.Center().X;
    if (minion.type == FlyingImp && across != 0) {
        // Runs after Pose and so overrides its facing: a shooting imp looks at its prey, wherever
        // it flies.
        minion.direction = minion.spriteDirection = across > 0 ? -1 : 1;
    } else if (minion.type == UFOMinion) {
        SteerOverTarget(flyer);
    }

    const float range = minion.type == UFOMinion            ? 400
                        : minion.type == StardustCellMinion ? 500
                                                            : std::numeric_limits<float>::infinity();
    // The tempest passes through blocks, so it has to wait until it is out of them to shoot.
    const bool blocked =
        minion.type == Tempest && Collision::SolidCollision(minion.position, minion.width, minion.height);
    if (flyer.timer() != 0 || blocked || minion.Distance(flyer.target) > range) {
        return;
    }
    if (minion.type == StardustCellMinion) {
        Spit(flyer);
    } else {
        Fire(flyer);
    }
}

// The rest of a step.

void Prepare(const Flyer& flyer) {
    Projectile& minion = flyer.minion;
    LiveByBuff(minion);
    if (flyer.IsZavuzez()) {
        // Taken anew in each step, so his damage follows the owner's strongest counter as it
        // changes.
        minion.originalDamage = flyer.owner.highestZavuzezCounterOriginalDamage;
    } else if (minion.type == StardustCellMinion) {
        Glow(minion, {0.2f, 0.6f, 0.7f});
        minion.localAI[1] = Max(minion.localAI[1] - 1, 0.0f);
    }
}

void FadeInsideBlocks(Projectile& tempest) {
    const bool inside = Collision::SolidCollision(tempest.position, tempest.width, tempest.height);
    // Higher alpha is fainter. It fades from 60 to 150 in five steps and comes back in two.
    tempest.alpha = inside ? Min(tempest.alpha + 20, 150) : Max(tempest.alpha - 50, 60);
}

} // namespace

void AI_062(Projectile& projectile) {
    Flyer flyer{projectile, OwnerOf(projectile)};
    Prepare(flyer);
    if (flyer.Dashes()) {
        // The dash comes before all else, since a minion in mid-dash neither looks for prey, keeps
        // its distance nor shoots.
        if (Dash(flyer) == Step::Ends) {
            return;
        }
        flyer.dashCooldown() = Max(flyer.dashCooldown() - 1, 0.0f);
    }
    const bool isTempest = projectile.type == Tempest;
    KeepApart(projectile, ToFloat(projectile.width * (isTempest ? 2 : 1)), isTempest ? 0.1f : 0.05f);
    projectile.tileCollide = !flyer.IsZavuzez() && !isTempest;
    if (isTempest) {
        FadeInsideBlocks(projectile);
    }

    FindTarget(flyer);
    // Needs FindTarget first, because the leash depends on whether there is prey.
    if (projectile.Distance(flyer.owner.Center()) > LeashOf(flyer)) {
        flyer.Enter(Flyer::Returning);
    }
    // A returning minion goes through blocks, so that none can keep it from its owner.
    projectile.tileCollide &= flyer.mode() != Flyer::Returning;
    if (flyer.IsZavuzez()) {
        GlowAndCry(flyer);
    }

    // The mode of Zavuzez counts up from 2 during a strike, hence the comparison. Dashing minions
    // never get here in that mode, because Dash has either ended the step or set them free.
    if (flyer.mode() >= Flyer::Attacking) {
        Strike(flyer);
    } else if (flyer.prey != nullptr && (flyer.IsEager() || flyer.mode() == Flyer::Free)) {
        // A dash has just begun, so the pose and the shot are left out and the extra updates take
        // over.
        if (Chase(flyer) == Step::Ends) {
            return;
        }
    } else {
        FlyHome(flyer);
    }
    Pose(flyer);
    // Goes before the attack, so a timer that wraps to 0 here can fire in the same step.
    AdvanceTimer(flyer);
    Attack(flyer);
}

} // namespace sod::ProjectileAI
