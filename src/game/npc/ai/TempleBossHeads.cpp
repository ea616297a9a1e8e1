// The temple boss's head: fixed on the body it spits fire and later beams; torn loose it hovers over its target.
#include "base/core/ScopeGuard.h"
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/NPCPool.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TempleBoss.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace {

// Both heads spit when their clock reaches this. What differs between them is how fast the clock
// runs.
constexpr float kFireClockFull = 300;
constexpr int kBeamLife = 300;
constexpr Vector2 kNeck{-3, -57};

// Shared by the fixed and the flying head, which use the same slots for their clocks.
struct Head : GolemHeadView<NPC> {
    float& fireClock() const { return npc.ai[1]; }
    float& beamClock() const { return npc.ai[2]; }

    // The mouth opens shortly before a shot and closes shortly after it. It must be called after
    // the clock has moved, and SpitOnly also takes its rate from the result.
    void ShowMouth() const { mouthIsOpen() = fireClock() < 20 || fireClock() > 280 ? 1 : 0; }

    /// Tells whether it is time to spit, and starts the clock over.
    bool IsReadyToSpit() const {
        if (fireClock() < kFireClockFull) {
            return false;
        }
        // Picks the target just before the shot, because Spit aims at the current one.
        npc.TargetClosest();
        fireClock() = 0;
        return true;
    }
};

/// How many of the shares of its life a creature has fallen below.
int CountBelow(const NPC& npc, std::initializer_list<double> shares) {
    // With shares of 0.5, 0.4, 0.3, 0.2 and 0.1, a creature at 350 of 1000 life is below the first
    // two, which gives 2.
    return static_cast<int>(
        std::ranges::count_if(shares, [&](double share) { return npc.life < npc.lifeMax * share; }));
}

/// The same for whole fractions of its life.
int CountBelowFractions(const NPC& npc, std::initializer_list<int> divisors) {
    // Divides in whole numbers, so a third of 1000 is 333 and a creature with exactly 333 life
    // does not count as below it.
    return static_cast<int>(
        std::ranges::count_if(divisors, [&](int divisor) { return npc.life < npc.lifeMax / divisor; }));
}

void Spit(const NPC& npc, Vector2 offset, int damage) {
    // Only the side that decides the logic creates the shot; otherwise each client would add one
    // of its own.
    if (Main::LogicHost()) {
        const Vector2 mouth = npc.Center() + offset * npc.scale;
        Shoot(npc, mouth, WithLength(npc.TargetPlayer().Center() - mouth, 8), {ProjectileID::Fireball, damage});
    }
}

void Beam(const NPC& npc, Vector2 eyeOffset, Vector2 lead, float speed, int damage) {
    if (Main::LogicHost()) {
        const Vector2 eye = npc.Center() + eyeOffset * npc.scale;
        const Vector2 velocity = WithLength(npc.TargetPlayer().Center() + lead - eye, speed);
        // Starts three ticks of flight ahead of the eye, along the line of fire.
        Shoot(npc, eye + velocity * 3, velocity,
              {.type = ProjectileID::EyeBeam, .damage = damage, .timeLeft = kBeamLife});
    }
}

// Needs a valid golemBoss, which the caller checks first. The velocity is the whole gap to the
// neck, so the head lands on it with the next move. From 100 pixels away or more it flies at 100 a
// tick and tilts with its speed.
void SitOnBody(NPC& npc) {
    constexpr float kFastest = 100;
    const Vector2 toNeck = Main::npc[NPC::golemBoss].Center() + kNeck * npc.scale - npc.Center();
    npc.velocity = toNeck.Length() < kFastest ? toNeck : WithLength(toNeck, kFastest);
    npc.rotation = toNeck.Length() < kFastest ? 0 : npc.velocity.X * 0.1f;
}

void SpitOnly(Head head, float strength) {
    const float extra = strength - 1;
    ++head.fireClock();
    head.ShowMouth();
    // Comes on top of the 1 already added. At strength 1 nothing is added, and a shot takes 300
    // ticks. At strength 4 the clock gains 3 a tick with the mouth open and 2.5 with it closed.
    head.fireClock() += head.mouthIsOpen() == 1 ? 2 * extra / 3 : extra / 2;
    if (head.IsReadyToSpit()) {
        Spit(head.npc, {0, 10}, 18);
    }
}

void SpitAndBeam(Head head, float strength) {
    NPC& npc = head.npc;
    npc.TargetClosest();
    const float gap = ToTarget(npc).X;
    // Looks straight ahead while the target is within one width of its own on either side. The
    // side also shifts the mouth and chooses the eyes below.
    head.lookingSide() = gap < -npc.width ? -1 : gap > npc.width ? 1 : 0;
    const float rate = (strength + 3) * 0.25f;
    // At strength 1 the clock gains 1 a tick, 2 below 40% of its life and 3 below 20%, so the wait
    // drops from 300 to 100 ticks.
    head.fireClock() += rate * (1 + CountBelow(npc, {0.4, 0.2}));
    head.ShowMouth();
    if (head.IsReadyToSpit()) {
        Spit(npc, {40 * head.lookingSide(), 10}, 24);
    }

    head.beamClock() += rate * (1 + CountBelowFractions(npc, {3, 4, 5})) + (SeesTargetCenter(npc) ? 0 : 4);
    // The limit is rolled anew each tick between 60 and 659, so the chance grows with the clock.
    // At 360 it is one half, and from 660 on the beam is certain.
    if (head.beamClock() <= 60 + Main::rand().Next(600)) {
        return;
    }
    head.beamClock() = 0;
    // Facing forward it fires from both eyes; turned aside, from one eye with a slightly faster
    // beam.
    if (head.lookingSide() == 0) {
        Beam(npc, {-18, -22}, {}, 11, 28);
        Beam(npc, {18, -22}, {}, 11, 28);
    } else {
        Beam(npc, {30 * head.lookingSide(), -22}, {}, 12, 28);
    }
}

/// Steers one axis, twice as hard while it still flies the wrong way.
void Steer(float& speed, float wanted) {
    constexpr float kStep = 0.05f;
    if (speed == wanted) {
        return;
    }
    const float step = speed < wanted ? kStep : -kStep;
    speed += step;
    // Flying at 2 with -3 wanted, it loses 0.05 twice, so it turns round at 0.1 a tick and then
    // speeds up at 0.05.
    if (speed * wanted < 0) {
        speed += step;
    }
}

void BeamInPair(const NPC& npc, const NPC& body, bool bodySeesTarget) {
    // Counts the wounds of the body, not of the head. They raise damage from 24 to at most 29 and
    // speed from 11 to at most 12.25.
    const int wounds = CountBelow(body, {0.5, 0.4, 0.3, 0.2, 0.1});
    int damage = 24 + wounds;
    float speed = 11 + 0.25f * wounds;
    Vector2 lead;
    // A target hidden from the body is punished. With two wounds, damage goes from 26 to 39 and
    // speed from 11.5 to 28.75. The aim also leads the target by up to 50 ticks of its movement,
    // rolled for each axis separately.
    if (!bodySeesTarget) {
        damage = ToInt(damage * 1.5f);
        speed *= 2.5f;
        const Vector2 pace = npc.TargetPlayer().velocity;
        lead.X = pace.X * Main::rand().NextFloat() * 50;
        lead.Y = pace.Y * Main::rand().NextFloat() * 50;
    }
    Beam(npc, {-14, -50}, lead, speed, damage);
    Beam(npc, {14, -50}, lead, speed, damage);
}

/// Golden flames below the flying head, one to a side and one straight down.
void BlowJets(NPC& npc) {
    const ScopedValue shown(npc.position, npc.position + npc.netOffset);
    const auto flame = [&npc](Vector2 offset, float angle) -> Dust& {
        const float speed = 2 + Main::rand().NextFloat();
        Dust& dust = Dust::NewDustPerfect(npc.Bottom() + offset * npc.scale, DustID::GoldFlame,
                                          Utils::ToRotationVector2(angle) * speed + npc.velocity);
        dust.noGravity = true;
        return dust;
    };
    const int side = OneIn(2) ? -1 : 1;
    // Up to 45 degrees to either side of level. Below, an angle of a quarter turn points straight
    // down because Y grows downward.
    const float spread = Main::rand().NextFloatDirection() * MathHelper::PiOver4;
    flame({22 * side, -22}, (side < 0 ? MathHelper::Pi : 0) + spread).scale = 1;

    const float acrossShare = Main::rand().NextFloatDirection();
    const float downShare = Main::rand().NextFloat();
    Dust& down = flame({6 * acrossShare, -8 - 4 * downShare}, MathHelper::PiOver2);
    down.fadeIn = 0;
    down.scale = 0.7f + 0.5f * Main::rand().NextFloat();
}

} // namespace

void AI_046_GolemHead(NPC& npc) {
    const Head head{npc};
    const float strength = TempleBossStrength(npc, 3);
    npc.noTileCollide = true;
    // SitOnBody looks the body up by this index, so the test has to come first.
    if (NPC::golemBoss < 0) {
        NPCMessages::Destroy(npc);
        return;
    }
    SitOnBody(npc);
    if (npc.alpha > 0) {
        npc.alpha = Max(npc.alpha - 10, 0);
        // Held at 30 the mouth is shut, and the first shot is still most of a cycle away when the
        // head has faded in.
        head.fireClock() = 30;
    }

    if (head.usesBeams() == 0) {
        SpitOnly(head, strength);
    } else {
        SpitAndBeam(head, strength);
    }
    // Set after the attacks, so a change takes effect on the next tick. It follows the head's own
    // life, not the body's.
    head.usesBeams() = npc.life < npc.lifeMax / 2 ? 1 : 0;
}

void AI_048_GolemFreeHead(NPC& npc) {
    const Head head{npc};
    const float strength = TempleBossStrength(npc, 3);
    // Taken once, before TargetClosest may change the target. It decides both the passing through
    // tiles and the hold on the fire clock.
    const bool seesTarget = SeesTargetCenter(npc);
    if (!seesTarget) {
        npc.noTileCollide = true;
    } else if (npc.noTileCollide && Collision::SolidTiles(npc.position, npc.width, npc.height)) {
        npc.noTileCollide = false;
    }
    if (NPC::golemBoss < 0) {
        NPCMessages::Destroy(npc);
        return;
    }

    npc.TargetClosest();
    // Makes for a point 300 pixels above the target at a speed of 7. Steer changes the velocity
    // gradually, so the head swings past that point rather than stopping on it.
    const Vector2 wanted = WithLength(ToTarget(npc) - Vector2(0, 300), 7);
    Steer(npc.velocity.X, wanted.X);
    Steer(npc.velocity.Y, wanted.Y);

    const NPC& body = Main::npc[NPC::golemBoss];
    head.fireClock() += (strength + 4) / 5 * (1 + CountBelow(body, {0.8, 0.6, 0.2, 0.1}));
    head.ShowMouth();
    if (!seesTarget) {
        // Comes before the test below, so it cannot spit blindly. Once it sees the target again,
        // the clock has 280 left to run.
        head.fireClock() = 20;
    }
    if (head.IsReadyToSpit()) {
        Spit(npc, {0, -10}, 20);
    }

    const bool bodySeesTarget = Collision::CanHit(body.Center(), 1, 1, npc.TargetPlayer().Center(), 1, 1);
    // At strength 1 the clock gains 1 a tick beside a healthy body that sees the target. With the
    // body below a sixth of its life and its view blocked, it gains 1 + 2 + 5 + 10 = 18.
    head.beamClock() += strength * (1 + CountBelow(body, {1 / 1.25, 1 / 1.5}) +
                                    CountBelowFractions(body, {2, 3, 4, 5, 6}) + (bodySeesTarget ? 0 : 10));
    // The limit is rolled each tick between 100 and 4899, so at 1300 the chance is a quarter.
    if (head.beamClock() > 100 + Main::rand().Next(4800)) {
        head.beamClock() = 0;
        BeamInPair(npc, body, bodySeesTarget);
    }
    if (!Main::getGoodWorld) {
        BlowJets(npc);
    }
}

} // namespace sod
