// Straight flyers that turn toward a target.

#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/projectile/ai/straight/Members.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/ai/toolkit/Targets.h"
#include "game/state/RandomUtils.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"

namespace sod::ProjectileAI {
namespace {

/// A shot that looks for a target at intervals on one machine, which tells the others what it found.
struct Seeker {
    // A seeker holds nothing but this reference. It can be built anew each step or passed by
    // value, and every copy acts on the same shot.
    Projectile& shot;

    // The plain slot, with no 1 added. Slot 0 is a real target, so the clock and not this value
    // tells whether one is held.
    float& target() const { return shot.ai[0]; }
    /// 0 before the launch. It then cycles below the search period, searching at 1, and counts on from above it while a
    /// target is held.
    float& clock() const { return shot.ai[1]; }
    // Times the dust rings and nothing else, so it stays in localAI and is not part of what LockOn
    // announces.
    float& ringClock() const { return shot.localAI[0]; }

    void LockOn(int slot, float period) const {
        target() = ToFloat(slot);
        // One past the search period, which is the range that the steering functions treat as a
        // chase. WaitForSearch leaves such a clock alone.
        clock() = period + 1;
        shot.netUpdate = true;
    }

    // Puts the clock back to 1. The wait at the end of the same step moves it on to 2, so the next
    // search comes after the rest of a cycle and not at once.
    void LoseTarget() const { LockOn(0, 0); }

    void WaitForSearch(float period) const {
        // The clock rises inside the condition, and only when the first two tests hold, so 0 and
        // the chase range are left as they are. With a period of 20 it runs from 1 to 19 and
        // returns to 1, which makes a search every 19 steps.
        if (clock() >= 1 && clock() < period && ++clock() == period) {
            clock() = 1;
        }
    }
};

/// A seeker bursts this near its target.
constexpr float kContact = 20;

/// A point on the shot's rear edge.
Vector2 Astern(const Projectile& shot, float spread) {
    // Turns a unit vector at random within the spread, then onto the heading. Taking it away from
    // the centre puts the point behind: 20 pixels back for a shot 40 wide.
    const Vector2 ahead =
        Utils::RotatedByRandom(Vector2::UnitX, ToDouble(spread)).RotatedBy(ToDouble(shot.velocity.ToRotation()));
    return shot.Center() - ahead * (shot.width / 2.0f);
}

void SwellHalfTheTime(Dust& dust) {
    if (OneIn(2)) {
        dust.fadeIn = 1.4f;
    }
}

// Odds for one step of the wake. Each number means one chance in that many, so a larger one is
// rarer.
struct Wake {
    int smokeOneIn;
    int puffOneIn;
    int sparksOneIn;
    int sparkType;
    // Shifts the thin smoke alone. Left out, it is zero and the smoke starts at the rear edge.
    Vector2 smokeLead{};
};

void LeaveWake(const Projectile& shot, const Wake& wake) {
    using MathHelper::Pi;
    // The three rolls are independent, so a step can show any mix. The arcs widen from the thin
    // smoke, through the puffs, to the sparks.
    if (OneIn(wake.smokeOneIn)) {
        Emit(shot, {.type = DustID::Smoke,
                    .alpha = 100,
                    .pace = 0.1f,
                    .place = Astern(shot, Pi / 16) + wake.smokeLead,
                    .fadeIn = 0.9f});
    }
    if (OneIn(wake.puffOneIn)) {
        SwellHalfTheTime(Emit(
            shot, {.type = DustID::Smoke, .alpha = 155, .scale = 0.8f, .pace = 0.3f, .place = Astern(shot, Pi / 8)}));
    }
    if (OneIn(wake.sparksOneIn)) {
        for (int i = 0; i < 2; i++) {
            SwellHalfTheTime(Emit(shot, {.type = wake.sparkType,
                                         .scale = 1.2f,
                                         .pace = 0.3f,
                                         .place = Astern(shot, Pi / 4),
                                         .noGravity = true}));
        }
    }
}

// The cultist's fireballs hunt a player.

constexpr float kFireballSearchPeriod = 20;
// A lock sets the clock to 21 and each step of the chase adds 1, so a fireball steers for 179
// steps. From 200 on it flies straight, and being past the search period it does not look again.
constexpr float kFireballGivesUp = 200;

Step SearchForPlayer(Seeker fireball) {
    Projectile& shot = fireball.shot;
    int nearest = -1;
    float nearestDistance = 0;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        const float distance = shot.Distance(player.Center());
        // The first fit player is taken at any distance, since the search has no range limit.
        // Sight is tested last, so no line is traced to a player who would be passed over anyway.
        if (player.active && !player.dead && (nearest < 0 || distance < nearestDistance) &&
            Collision::CanHit(shot.Center(), 1, 1, player.Center(), 1, 1)) {
            nearest = slot;
            nearestDistance = distance;
        }
    }

    if (nearest < 0) {
        // The clock is still 1 here, and the wait in SteerFireball starts the next cycle from it.
        return Step::Continues;
    }
    // A player already within contact ends the shot now, without a lock first.
    if (nearestDistance < kContact) {
        return KillAndEnd(shot);
    }
    fireball.LockOn(nearest, kFireballSearchPeriod);
    return Step::Continues;
}

Step ChasePlayer(Seeker fireball) {
    Projectile& shot = fireball.shot;
    const Player& prey = PlayerInSlot(fireball.target());
    // Counted before the checks, so each step of the chase brings the limit nearer. Losing the
    // target overwrites the count.
    fireball.clock()++;
    if (!prey.active || prey.dead) {
        fireball.LoseTarget();
        return Step::Continues;
    }
    if (shot.Distance(prey.Center()) < kContact) {
        return KillAndEnd(shot);
    }

    // The share of the remaining angle that is turned in one step. At 90 degrees off, the boss's
    // fireball turns 0.72 degrees and its clone 0.9, and less as the gap closes.
    const float agility = shot.type == ProjectileID::CultistBossFireBall ? 0.008f : 0.01f;
    const float angle = Utils::AngleLerp(shot.velocity.ToRotation(), shot.AngleTo(prey.Center()), agility);
    // Rebuilt from the new angle with the old length, so the chase bends the path and leaves the
    // speed alone.
    shot.velocity = Utils::ToRotationVector2(angle) * shot.velocity.Length();
    return Step::Continues;
}

Step SteerFireball(Projectile& shot) {
    const Seeker fireball{shot};
    Step step = Step::Continues;
    if (FirstTime(fireball.clock())) {
        SoundEngine::PlaySound(SoundID::Item34, shot.position);
    } else if (fireball.clock() == 1 && Main::LogicHost()) {
        // Runs on the logic host. Elsewhere the clock goes on cycling until the target and the
        // clock arrive from the host.
        step = SearchForPlayer(fireball);
    } else if (fireball.clock() > kFireballSearchPeriod && fireball.clock() < kFireballGivesUp) {
        // Runs on every machine, as the target and the clock are both held in ai and follow the
        // lock.
        step = ChasePlayer(fireball);
    }
    // Must come after the branches: a lock made in this step has already moved the clock past the
    // period, and the wait then passes it by.
    fireball.WaitForSearch(kFireballSearchPeriod);
    return step;
}

void ShowFireball(Projectile& shot) {
    const int flame = shot.type == ProjectileID::CultistBossFireBall ? DustID::Torch : DustID::Shadowflame;
    shot.spriteDirection = shot.direction;
    Animate(shot, 3, 4);

    float& ringClock = Seeker{shot}.ringClock();
    // Draws a ring of 12 motes once in 12 steps.
    if (++ringClock >= 12) {
        ringClock = 0;
        for (int i = 0; i < 12; i++) {
            // The ellipse is shifted by half the width before the turn on the next line, so the
            // offset swings round with the shot's rotation.
            const Vector2 offset = Vector2(-shot.width / 2.0f, 0.0f) + OnEllipse(i, 12, {8, 16});
            const Vector2 place = shot.Center() + offset.RotatedBy(ToDouble(shot.rotation - MathHelper::PiOver2));
            // Aims at a point three steps behind the centre, so the ring closes on the path behind
            // the shot as it flies on.
            const Vector2 inward = WithLength(shot.Center() - shot.velocity * 3 - place, 1.25f);
            Emit(shot.Center(), {.type = flame,
                                 .alpha = 160,
                                 .pace = 0,
                                 .push = inward,
                                 .place = place,
                                 .size = 1.1f,
                                 .noGravity = true});
        }
    }
    LeaveWake(shot, {.smokeOneIn = 4, .puffOneIn = 32, .sparksOneIn = 2, .sparkType = flame});
}

// The nebula blazes hunt the first creature that they see.

constexpr float kBlazeSearchPeriod = 5;
// Serves both as the length of the cycle and as the number of points on the ellipse, so one cycle
// winds the helix round once.
constexpr int kBlazeRingPeriod = 48;

struct BlazeKind {
    float range;
    int ticksPerFrame;
    Vector2 ringRadii;
    int ringDust;
    float ringScale;
};

constexpr BlazeKind kSmallBlaze{250, 4, {8, 10}, DustID::CrystalPulse2, 1.2f};
// The great blaze sees twice as far, animates faster and winds a wider helix.
constexpr BlazeKind kGreatBlaze{500, 3, {10, 20}, DustID::GemSapphire, 1};

const BlazeKind& KindOfBlaze(const Projectile& shot) {
    // Whatever is not NebulaBlaze1 counts as great, so another blaze type would get that kind
    // unless it is told apart here.
    return shot.type == ProjectileID::NebulaBlaze1 ? kSmallBlaze : kGreatBlaze;
}

Step SearchForCreature(Seeker blaze) {
    Projectile& shot = blaze.shot;
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        const float distance = shot.Distance(npc.Center());
        // Range and sight are tested for each slot in turn, and the first creature that passes is
        // taken even if a later one is nearer.
        if (!npc.CanBeChasedBy(&shot) || distance >= KindOfBlaze(shot).range ||
            !Collision::CanHitLine(shot.Center(), 1, 1, npc.Center(), 1, 1)) {
            continue;
        }
        if (distance < kContact) {
            return KillAndEnd(shot);
        }
        blaze.LockOn(slot, kBlazeSearchPeriod);
        break;
    }
    return Step::Continues;
}

Step ChaseCreature(Seeker blaze) {
    Projectile& shot = blaze.shot;
    const NPC* prey = CreatureInSlot(blaze.target());
    // Nothing caps this count, so unlike a fireball a blaze chases for as long as its prey may be
    // chased.
    blaze.clock()++;
    if (prey == nullptr || !prey->CanBeChasedBy(&shot)) {
        blaze.LoseTarget();
        return Step::Continues;
    }
    if (shot.Distance(prey->Center()) < kContact) {
        return KillAndEnd(shot);
    }
    // Blends toward a velocity of length 6, so the chase draws the speed as well as the heading
    // toward that of the wanted velocity.
    BlendVelocity(shot, WithLength(prey->Center() - shot.Center(), 6), 30);
    return Step::Continues;
}

Step SteerBlaze(Projectile& shot) {
    const Seeker blaze{shot};
    Step step = Step::Continues;
    if (FirstTime(blaze.clock())) {
        // Starts somewhere from -47 to 0, so that blazes fired together wind their helices out of
        // step.
        blaze.ringClock() = ToFloat(-Main::rand().Next(kBlazeRingPeriod));
        SoundEngine::PlaySound(SoundID::Item34, shot.position);
    } else if (blaze.clock() == 1 && IsOwnedHere(shot)) {
        // A blaze is searched for by the machine that owns it, where a fireball leaves that to the
        // logic host.
        step = SearchForCreature(blaze);
    } else if (blaze.clock() > kBlazeSearchPeriod) {
        step = ChaseCreature(blaze);
    }
    blaze.WaitForSearch(kBlazeSearchPeriod);
    return step;
}

void WindHelix(const Projectile& shot, int phase) {
    const BlazeKind& kind = KindOfBlaze(shot);
    // Two steps ahead of the centre, less 10 pixels: at speed 10 that is 10 pixels in front.
    const Vector2 tail = shot.Center() + shot.velocity * 2 - Utils::ToRotationVector2(shot.velocity.ToRotation()) * 10;
    // Two strands, 24 points of 48 apart, stay on opposite sides of the ellipse. The ellipse
    // itself is not turned with the flight.
    for (const int strand : {0, kBlazeRingPeriod / 2}) {
        const Vector2 place = tail + OnEllipse(phase + strand, kBlazeRingPeriod, kind.ringRadii);
        // Leans toward a point 16 steps ahead and adds twice the shot's velocity, so the strands
        // run forward and draw together.
        const Vector2 velocity = WithLength(shot.Center() + shot.velocity * 16 - place, 2) + shot.velocity * 2;
        Emit(shot.Center(), {.type = kind.ringDust,
                             .alpha = 160,
                             .pace = 0,
                             .push = velocity,
                             .place = place,
                             .size = kind.ringScale,
                             .noGravity = true});
    }
}

void ShowBlaze(Projectile& shot) {
    const BlazeKind& kind = KindOfBlaze(shot);
    const bool small = shot.type == ProjectileID::NebulaBlaze1;
    shot.spriteDirection = shot.direction;
    // The behaviour can run several times in one tick. Multiplying by that number keeps the
    // animation at the same pace in ticks.
    Animate(shot, kind.ticksPerFrame * shot.MaxUpdates(), 4);

    float& ringClock = Seeker{shot}.ringClock();
    // The step that resets the clock draws no strand, and neither does a blaze that is still
    // fading in.
    if (++ringClock >= kBlazeRingPeriod) {
        ringClock = 0;
    } else if (shot.alpha == 0) {
        WindHelix(shot, ToInt(ringClock));
    }

    // Chosen once a step, so the two sparks of a pair share a type.
    const int spark = small ? Main::rand().NextFromList({DustID::PinkTorch, DustID::PinkFairy, DustID::Gastropod,
                                                         DustID::Chaos, DustID::CrystalPulse2})
                            : Main::rand().NextFromList({DustID::PinkTorch, DustID::BlueTorch, DustID::GemSapphire});
    LeaveWake(
        shot,
        {.smokeOneIn = 12, .puffOneIn = 64, .sparksOneIn = 4, .sparkType = spark, .smokeLead = shot.velocity * 2});
    if (OneIn(small ? 12 : 3)) {
        Dust& glint = Emit(shot, {.type = kind.ringDust,
                                  .alpha = 100,
                                  .pace = 0.3f,
                                  .place = Astern(shot, MathHelper::Pi / 16),
                                  .fadeIn = small ? 0.9f : 1.2f,
                                  .noGravity = true});
        if (!small) {
            glint.scale = 1.5f;
        }
    }
}

// Seeking bullets choose on every machine, and keep the speed that they were fired with.

struct SeekingBullet {
    Projectile& shot;

    /// The creature's slot plus 1, or 0.
    float& lock() const { return shot.ai[1]; }
    // 0 means not noted yet. It must be noted before the first steering, which aims for this
    // speed.
    float& launchSpeed() const { return shot.localAI[0]; }

    void NoteLaunchSpeed() const {
        if (launchSpeed() == 0) {
            launchSpeed() = shot.velocity.Length();
        }
    }

    /// Searches while it has no target. Null when it has none that may be chased.
    const NPC* Prey(float range) const {
        if (lock() == 0) {
            // Adding 1 keeps slot 0 apart from no lock: a creature in slot 0 is stored as 1.
            lock() = ToFloat(
                FindPrey(shot, {.range = range, .measure = Measure::Manhattan, .sight = Sight::CentreToBox}) + 1);
        }
        // With no lock this asks for slot -1, which has to come back as null for the check below
        // to hold.
        const NPC* prey = CreatureInSlot(lock() - 1);
        return prey != nullptr && prey->CanBeChasedBy(&shot, true) ? prey : nullptr;
    }

    void SteerAt(const NPC& prey, float inertia) const {
        const Vector2 way = prey.Center() - shot.Center();
        // The distance is the sum of both axes. Prey at (600, 500) is 781 pixels away in a
        // straight line but counts as 1100, so the shot flies on without turning.
        if (ManhattanLength(way) < 1000 && shot.friendly) {
            BlendVelocity(shot, WithLength(way, launchSpeed()), inertia);
        }
    }
};

// A larger inertia gives a wider turn: the bullet passes 8 and the skull of the book 32.
void Seek(Projectile& shot, float inertia) {
    const SeekingBullet bullet{shot};
    bullet.NoteLaunchSpeed();
    const NPC* prey = bullet.Prey(300);
    if (prey != nullptr && !prey->dontTakeDamage) {
        bullet.SteerAt(*prey, inertia);
    } else {
        // Clearing the lock is what makes the next step search again, so a shot whose prey is gone
        // or cannot be hurt goes on to another.
        bullet.lock() = 0;
    }
}

void FlyChlorophyteBullet(Projectile& shot) {
    DrawStreak(shot, DustID::CursedTorch);
    Seek(shot, 8);
}

void TrailFromSkull(Projectile& skull, int dustType, float scale, float stepsBehind) {
    Animate(skull, 1, 3);
    // Counted in steps of flight: the book's skull sheds its dust two steps back and the boss's
    // skull one.
    Emit(2, CoreOf(skull).Moved(skull.velocity * -stepsBehind),
         {.type = dustType,
          .speed = skull.velocity * 0.2f,
          .alpha = 100,
          .scale = scale,
          .pace = 0.3f,
          .noGravity = true});
}

void FlyBookSkull(Projectile& skull) {
    TrailFromSkull(skull, DustID::Torch, 2, 2);
    Seek(skull, 32);
}

/// Unlike the bullets, a rocket never takes a second target.
void FlyVortexRocket(Projectile& shot) {
    // Alpha does not change within the loop, so the rocket sheds either all three motes or none.
    // They sit 0, one third and two thirds of a step behind the centre.
    for (int i = 0; shot.alpha < 170 && i < 3; i++) {
        Emit({shot.position, 1, 1}, {.type = DustID::Vortex,
                                     .alpha = 200,
                                     .pace = 0,
                                     .place = shot.Center() - shot.velocity * (i / 3.0f),
                                     .size = 0.5f,
                                     .noGravity = true});
    }

    const SeekingBullet rocket{shot};
    rocket.NoteLaunchSpeed();
    // The first 20 steps are flown straight, with no search. After that the lock is kept once it
    // is made, as nothing here clears it.
    if (AgeOf(shot) < 20) {
        AgeOf(shot)++;
    } else if (const NPC* prey = rocket.Prey(800)) {
        rocket.SteerAt(*prey, 8);
    }
}

// Shots that only bend.

void FlyBossSkull(Projectile& skull) {
    const float steps = ++skull.ai[1];
    // Holds for steps 31 to 109, so the skull bends toward the nearest player for 79 steps and
    // then keeps its heading.
    if (steps > 30 && steps < 110) {
        const float speed = skull.velocity.Length();
        BlendVelocity(skull, WithLength(NearestPlayerCentre(skull) - skull.Center(), speed), 25);
        // Blending two headings shortens the velocity, so the length is restored and the turn
        // costs no speed.
        skull.velocity = WithLength(skull.velocity, speed);
    }
    // Grows by 2 percent a step until it reaches 18. The last gain may pass that slightly: 17.9
    // becomes about 18.26.
    if (skull.velocity.Length() < 18) {
        skull.velocity *= 1.02f;
    }

    if (IsLaunchingLocally(skull)) {
        SoundEngine::PlaySound(SoundID::Item8, skull.position);
        BurstOutward(skull, 10, 5, {.type = DustID::Blood, .scale = 2});
    }
    TrailFromSkull(skull, DustID::Blood, 1.5f, 1);
}

void FlySeed(Projectile& seed) {
    Animate(seed, 2, 2);
    // Outside expert mode a seed is animated and nothing more, so it neither homes nor passes
    // through tiles.
    if (!Main::expertMode()) {
        return;
    }

    BlendVelocity(seed, WithLength(NearestPlayerCentre(seed) - seed.Center(), 18), 70);
    // A hard turn can blend the velocity down to little, and this floor of 14 keeps the seed from
    // stalling.
    if (seed.velocity.Length() < 14) {
        seed.velocity = WithLength(seed.velocity, 14);
    }
    seed.tileCollide = false;
    // Tiles no longer stop the seed, so its life is cut to 180 ticks. Min leaves a shorter life as
    // it is, which lets the count run down although this line runs each step.
    seed.timeLeft = Min(seed.timeLeft, 180);
}

void FlyHellwing(Projectile& bat) {
    // Whoever fires the bat stores the wanted velocity in the two ai slots. The bat eases toward
    // it, so it may set out in quite another direction and still come round.
    const Vector2 aimedVelocity(bat.ai[0], bat.ai[1]);
    BlendVelocity(bat, aimedVelocity, 40);
    MoveHalfwayIn(Emit(bat, {.type = DustID::Torch, .pace = 0.2f, .noGravity = true}), bat);
    Animate(bat, 2, 5);
}

// Steering sits in beforeFading, where some functions return a Step and others nothing, and the
// drawing of the fireballs and blazes is kept apart in inFlight. The seeds and the bat are handled
// in afterFalling. The fireballs share their two functions, and so do the blazes, which look at
// the type for what differs.
constexpr FlyerMember kMembers[] = {
    {.type = ProjectileID::CultistBossFireBall,
     .beforeFading = SteerFireball,
     .inFlight = ShowFireball,
     .light = {1.1f, 0.9f, 0.4f}},
    {.type = ProjectileID::CultistBossFireBallClone,
     .beforeFading = SteerFireball,
     .inFlight = ShowFireball,
     .light = {0.2f, 0.1f, 0.6f}},
    {.type = ProjectileID::NebulaBlaze1,
     .beforeFading = SteerBlaze,
     .inFlight = ShowBlaze,
     .light = {0.7f, 0.1f, 0.5f}},
    {.type = ProjectileID::NebulaBlaze2,
     .beforeFading = SteerBlaze,
     .inFlight = ShowBlaze,
     .light = {0.4f, 0.6f, 0.9f}},
    {.type = ProjectileID::ChlorophyteBullet, .beforeFading = FlyChlorophyteBullet},
    {.type = ProjectileID::VortexBeaterRocket, .beforeFading = FlyVortexRocket},
    {.type = ProjectileID::BookOfSkullsSkull, .inFlight = FlyBookSkull},
    {.type = ProjectileID::Skull, .inFlight = FlyBossSkull},
    {.type = ProjectileID::SeedDezazudi, .afterFalling = FlySeed},
    {.type = ProjectileID::PoisonSeedDezazudi, .afterFalling = FlySeed},
    {.type = ProjectileID::Hellwing, .afterFalling = FlyHellwing},
};

} // namespace

// Gives a view of this file's own table. The array of the same name in another file does not
// clash, since each is in an unnamed namespace.
std::span<const FlyerMember> HomingFlyers() {
    return kMembers;
}

} // namespace sod::ProjectileAI
