// The two mechanical eyes that fight together. Each hovers and shoots, charges in a series, and bursts into armour
// when it is wounded. Beside the mechanical queen they are carried along by her.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPCPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/GiantEyes.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

// Runs both eyes through one sequence of forms: an eye that hovers and dashes, a spin that speeds
// up and slows down, and an armoured machine. On each tick AI_030_LaserTwin or AI_031_FlameTwin
// wraps the NPC in a Twin, lets LookForFight choose a target or give up, and then acts by form and
// move. The state lives in npc.ai, whose slots change meaning with the form, so a change of form
// or move must leave them ready for the next reader. While the mechanical queen is up, hovering
// steers to a point beside her instead of one near the target.
constexpr float kSpinTicks = 100;

// The order matters: Spin moves to the next form by adding 1 to the stored number, and
// BurstWhenWounded writes 1 for SpinningUp.
enum class Form { Eye, SpinningUp, SpinningDown, Machine };
// The armoured laser eye does not dash. For it any move but Hover means strafing beside the
// target, so its Begin(Move::StartDash) starts StrafeBeside.
enum class Move { Hover, StartDash, Dash };

// Holds a reference, and its accessors return references into the NPC's own slots, so a Twin
// passed by value still changes the one eye.
struct Twin {
    NPC& npc;

    Form form() const { return static_cast<Form>(ToInt(npc.ai[0])); }
    Move move() const { return static_cast<Move>(ToInt(npc.ai[1])); }
    float& timer() const { return npc.ai[2]; }
    /// While it hovers; then the same slot counts the dashes.
    float& charge() const { return npc.ai[3]; }
    // Begin clears this slot before a series, and Dash clears it after the last dash. Otherwise
    // the dash count would pass for weapon charge in the next hover.
    float& dashes() const { return npc.ai[3]; }
    /// The charge of the armoured eye's weapon, which only the logic host counts.
    float& weapon() const { return npc.localAI[1]; }

    // While it changes form, the same slots hold the spin.
    float& spinTicks() const { return npc.ai[1]; }
    // Shares its slot with the timer, as spinTicks does with the move. Spin leaves both at 0 when
    // it ends, which the armoured form reads as Hover with a fresh timer.
    float& spinSpeed() const { return npc.ai[2]; }

    void SetMove(Move next) const { npc.ai[1] = static_cast<float>(next); }
    // Starts a move with clean counters. Between the dashes of a series SetMove is used instead,
    // because the dash count has to survive there.
    void Begin(Move next) const {
        SetMove(next);
        timer() = 0;
        charge() = 0;
        npc.netUpdate = true;
    }
    bool IsBelow(double lifeShare) const { return npc.life < npc.lifeMax * lifeShare; }
    /// How many of the shares of life it has sunk below.
    int WoundsBelow(std::initializer_list<double> shares) const {
        // Counts the thresholds passed: at 65% of life, the shares 0.9, 0.8, 0.7 and 0.6 give 3.
        // Callers multiply the count to speed up weapons or dashes.
        return ToInt(std::ranges::count_if(shares, [&](double share) { return IsBelow(share); }));
    }
};

/// A series of dashes.
struct DashPlan {
    // Measured on the timer, like `ticks` below, and so affected by the pace given to Dash. At a
    // pace of 1.5, a dash of 80 lasts 54 game ticks.
    float brakeAfter;
    float friction;
    float ticks;
    float count;
};

float ByMode(float normal, float expert) {
    return Main::expertMode() ? expert : normal;
}

float InHardWorld(float factor) {
    return Main::getGoodWorld ? factor : 1;
}

/// The next tick picks the nearest player afresh.
void ForgetTarget(NPC& npc) {
    // This number is one past the last player slot. Callers do it last or skip what is left of
    // their aiming, since there is no target to read until LookForFight has run again.
    npc.target = Main::maxPlayers;
}

/// Neither leaves while the other still has time.
void StayWithPartner(NPC& npc) {
    if (npc.timeLeft >= 10) {
        return;
    }
    for (int slot = 0; slot < Main::maxNPCs; ++slot) {
        const NPC& other = Main::npc[slot];
        if (slot != npc.whoAmI && other.active && IsAnyOf(other.type, {NPCID::Zazirurad, NPCID::Doderevudi})) {
            // Takes one tick less than the other has, so two eyes that are both running out cannot
            // keep each other here for ever. With 5 ticks left beside a partner with 300, it gets
            // 299.
            npc.timeLeft = Max(npc.timeLeft, other.timeLeft - 1);
            npc.despawnEncouraged = false;
        }
    }
}

/// Where the queen carries it.
Vector2 QueenAnchor(const NPC& npc) {
    // Valid only while the queen is up, which callers check first. The anchor swings around her
    // centre as she moves: at a sideways speed of 10 it turns by 0.25 radians, about 14 degrees.
    const NPC& queen = Main::npc[NPC::mechQueen];
    const Vector2 hub = queen.GetMechQueenCenter();
    const Vector2 offset(npc.type == NPCID::Zazirurad ? -150 : 150, -250);
    return (hub + offset * 0.75f).RotatedBy(ToDouble(queen.velocity.X * 0.025f), hub);
}

void FollowQueen(NPC& npc, Vector2 from, float inertia) {
    const Vector2 way = QueenAnchor(npc) - from;
    // Within 14 of the anchor the remaining way itself is the wanted velocity, so the eye settles
    // there instead of overshooting.
    Blend(npc, way.Length() > 14 ? WithLength(way, 14) : way, inertia - 1);
}

/// A point beside the target, on the side that the eye is on.
Vector2 BesideTarget(const NPC& npc, float aside, float above) {
    const Player& target = npc.TargetPlayer();
    // Compares with the target's right edge, so an eye right above the body counts as being on the
    // left.
    const bool isLeft = npc.Center().X < target.position.X + target.width;
    return target.Center() + Vector2(isLeft ? -aside : aside, -above);
}

void FlyTo(NPC& npc, Vector2 place, float speed, float acceleration) {
    npc.SimpleFlyMovement(WithLength(place - npc.Center(), speed), acceleration);
}

// Lasts one tick and fixes the direction: Dash never aims again until its time is up.
void StartDash(Twin eye, float speed) {
    eye.npc.rotation = AimAngle(eye.npc);
    eye.npc.velocity = WithLength(ToTarget(eye.npc), speed);
    eye.SetMove(Move::Dash);
}

// Flies straight, then brakes, then either starts another dash or returns to hovering. The target
// is dropped after each dash, so LookForFight can pick a new one before StartDash aims on the next
// tick.
void Dash(Twin eye, const DashPlan& plan, float pace = 1) {
    NPC& npc = eye.npc;
    eye.timer() += pace;
    if (eye.timer() >= plan.brakeAfter) {
        Damp(npc, plan.friction);
    } else {
        LookAhead(npc);
    }
    if (eye.timer() < plan.ticks) {
        return;
    }
    eye.timer() = 0;
    npc.rotation = AimAngle(npc);
    ForgetTarget(npc);
    // Dashes are counted as they end. With a count of 4, the fourth leads back to Hover.
    if (++eye.dashes() < plan.count) {
        eye.SetMove(Move::StartDash);
    } else {
        eye.SetMove(Move::Hover);
        eye.dashes() = 0;
    }
}

void Spin(Twin eye) {
    NPC& npc = eye.npc;
    // LookForFight clears this flag earlier in each tick, so reflecting ends by itself once the
    // spin is over.
    npc.reflectsProjectiles = NPC::IsMechQueenUp();
    const bool speedingUp = eye.form() == Form::SpinningUp;
    // A hundred steps of 0.005 reach the limit of 0.5 just as the form ends. The speed is kept for
    // SpinningDown, which brings it back to zero in the same time.
    eye.spinSpeed() = Clamp(eye.spinSpeed() + (speedingUp ? 0.005f : -0.005f), 0, 0.5f);
    npc.rotation += eye.spinSpeed();
    if (++eye.spinTicks() >= kSpinTicks) {
        eye.spinTicks() = 0;
        npc.ai[0] += 1;
        if (speedingUp) {
            BurstOpen(npc, npc.type == NPCID::Zazirurad ? 143 : 144);
        } else {
            eye.spinSpeed() = 0;
        }
    }
    SpatterBlood(npc);
    Damp(npc, 0.98f);
}

// Runs after the move of the tick, so it overrides whatever that move stored. Clearing the other
// slots matters, since Spin reads the old move and timer as its tick count and speed.
void BurstWhenWounded(Twin eye) {
    if (eye.IsBelow(0.4)) {
        eye.npc.ai = {1, 0, 0, 0};
        eye.npc.netUpdate = true;
    }
}

// Called on every tick of the armoured form. It computes from the base values, so the bonuses do
// not pile up.
void PutOnArmour(NPC& npc, int plates) {
    npc.defense = npc.defDefense + plates;
    npc.damage = ToInt(npc.defDamage * 1.5);
    npc.HitSound = &SoundID::NPCHit4;
}

// The laser eye.

void FireLaser(NPC& npc, int normalDamage, int expertDamage, float speed) {
    const Vector2 velocity = WithLength(ToTarget(npc), speed);
    // The laser starts fifteen ticks of its own flight ahead of the centre: at speed 10 that is
    // 150 away.
    Shoot(npc, npc.Center() + velocity * 15, velocity,
          {.type = ProjectileID::DeathLaser,
           .damage =
               npc.GetAttackDamage_ForProjectiles(static_cast<float>(normalDamage), static_cast<float>(expertDamage))});
}

void ChargeEyeLaser(Twin eye) {
    NPC& npc = eye.npc;
    const Player& target = npc.TargetPlayer();
    if (!target.dead) {
        // Wounds add charge in expert mode only. Below 60% of life the rate there is 1 + 4 * 0.3 =
        // 2.2, so a shot comes after 28 ticks instead of 60.
        eye.charge() += 1 + ByMode(0, 0.3f) * eye.WoundsBelow({0.9, 0.8, 0.7, 0.6}) + (Main::getGoodWorld ? 0.5f : 0);
    }
    const float interval = !NPC::IsMechQueenUp()                                   ? 60
                           : NPC::npcsFoundForCheckActive[NPCID::TheDestroyerBody] ? 120
                                                                                   : 90;
    if (eye.charge() < interval) {
        return;
    }
    eye.charge() = 0;
    // Charge is counted and cleared on every machine, but the shot and its random spread belong to
    // the logic host.
    if (Main::LogicHost()) {
        const Vector2 velocity = WithLength(ToTarget(npc), ByMode(9, 10.5f)) + RandomOffset(40) * 0.08f;
        Shoot(npc, npc.Center() + velocity * 15, velocity,
              {.type = ProjectileID::EyeLaser, .damage = npc.GetAttackDamage_ForProjectiles(20, 19)});
    }
}

void HoverAsLaserEye(Twin eye) {
    NPC& npc = eye.npc;
    const bool isCarried = NPC::IsMechQueenUp();
    const Vector2 place = isCarried ? QueenAnchor(npc) : BesideTarget(npc, 300, 300);
    const float distance = npc.Center().Distance(place);
    if (isCarried) {
        FollowQueen(npc, npc.Center(), 60);
    } else {
        FlyTo(npc, place, ByMode(7, 8.25f) * InHardWorld(1.15f), ByMode(0.1f, 0.115f) * InHardWorld(1.15f));
    }

    if (++eye.timer() >= (isCarried ? 1200 : 600)) {
        eye.Begin(Move::StartDash);
        ForgetTarget(npc);
    } else if (distance < 400 && npc.Bottom().Y < npc.TargetPlayer().position.Y) {
        ChargeEyeLaser(eye);
    }
}

void FightAsLaserEye(Twin eye) {
    switch (eye.move()) {
    case Move::Hover:
        HoverAsLaserEye(eye);
        break;
    case Move::StartDash:
        StartDash(eye, ByMode(12, 15) + (Main::getGoodWorld ? 2 : 0));
        break;
    case Move::Dash:
        // With the tick that StartDash takes, each dash lasts 71 ticks, so the series of four
        // takes 284.
        Dash(eye, {.brakeAfter = 25, .friction = 0.96f, .ticks = 70, .count = 4});
        break;
    }
    BurstWhenWounded(eye);
}

void FireFromAbove(Twin eye) {
    NPC& npc = eye.npc;
    if (NPC::IsMechQueenUp()) {
        FollowQueen(npc, npc.Center(), 5);
    } else {
        FlyTo(npc, npc.TargetPlayer().Center() - Vector2(0, 300), ByMode(8, 9.5f) * InHardWorld(1.15f),
              ByMode(0.15f, 0.175f) * InHardWorld(1.15f));
    }
    const bool isOver = ++eye.timer() >= (NPC::IsMechQueenUp() ? 1200 : 300);
    if (isOver) {
        eye.Begin(Move::StartDash);
        // Picks the new target at once, because the aim and the shot below still use it in this
        // tick.
        npc.TargetClosest();
    }
    npc.rotation = ToTarget(npc).ToRotation() - kQuarterTurn;
    if (Main::LogicHost()) {
        // Below half of its life the rate is 3, which passes 180 after 61 ticks; below a tenth it
        // is 6, or 31 ticks. If the target is out of sight the count keeps growing, and the shot
        // follows as soon as it is seen.
        eye.weapon() += 1 + eye.WoundsBelow({0.75, 0.5, 0.25}) + 2 * eye.WoundsBelow({0.1});
        if (eye.weapon() > 180 && SeesTarget(npc)) {
            eye.weapon() = 0;
            FireLaser(npc, 25, 23, ByMode(8.5f, 10));
        }
    }
}

void StrafeBeside(Twin eye) {
    NPC& npc = eye.npc;
    FlyTo(npc, BesideTarget(npc, 340, 0), ByMode(8, 9.5f) * InHardWorld(1.15f),
          ByMode(0.2f, 0.25f) * InHardWorld(1.15f));
    npc.rotation = ToTarget(npc).ToRotation() - kQuarterTurn;
    if (Main::LogicHost()) {
        // Below half of life the rate is 2.25, so a laser comes every 27 ticks; below a tenth in
        // expert mode it is 6.25, or every 10. The count lies outside the slots that Begin clears
        // and carries over from FireFromAbove.
        eye.weapon() += 1 + 0.5f * eye.WoundsBelow({0.75}) + 0.75f * eye.WoundsBelow({0.5}) + eye.WoundsBelow({0.25}) +
                        1.5f * eye.WoundsBelow({0.1}) + ByMode(0, 1.5f);
        if (eye.weapon() > 60 && SeesTarget(npc)) {
            eye.weapon() = 0;
            FireLaser(npc, 18, 17, 9);
        }
    }
    if (++eye.timer() >= 180) {
        eye.Begin(Move::Hover);
        npc.TargetClosest();
    }
}

// The flame eye.

void HoverAsFlameEye(Twin eye) {
    NPC& npc = eye.npc;
    npc.TargetClosest();
    const bool isCarried = NPC::IsMechQueenUp();
    if (isCarried) {
        FollowQueen(npc, npc.Center(), 5);
    } else {
        FlyTo(npc, BesideTarget(npc, 400, 0), 12 * InHardWorld(1.15f), 0.4f * InHardWorld(1.15f));
    }
    if (++eye.timer() >= (isCarried ? 1200 : 600)) {
        eye.Begin(Move::StartDash);
        ForgetTarget(npc);
        // The target has just been dropped, and the code below needs one.
        return;
    }

    if (!npc.TargetPlayer().dead) {
        eye.charge() += 1 + ByMode(0, 0.6f) * eye.WoundsBelow({0.8}) + (Main::getGoodWorld ? 0.4f : 0);
    }
    if (eye.charge() < 60) {
        return;
    }
    eye.charge() = 0;
    if (Main::LogicHost()) {
        const Vector2 velocity = WithLength(ToTarget(npc), ByMode(12, 14)) + RandomOffset(40) * 0.05f;
        Shoot(npc, npc.Center() + velocity * 4, velocity,
              {.type = ProjectileID::CursedFlameHostile, .damage = npc.GetAttackDamage_ForProjectiles(25, 22)});
    }
}

// In expert mode each wound adds speed: once life is below half, the rage is 2.8 and the dash runs
// at 15.8.
float FlameEyeDashSpeed(Twin eye) {
    const float rage = 0.5f * eye.WoundsBelow({0.9, 0.8}) + 0.55f * eye.WoundsBelow({0.7}) +
                       0.6f * eye.WoundsBelow({0.6}) + 0.65f * eye.WoundsBelow({0.5});
    return (13 + ByMode(0, rage)) * InHardWorld(1.2f);
}

void FightAsFlameEye(Twin eye) {
    switch (eye.move()) {
    case Move::Hover:
        HoverAsFlameEye(eye);
        break;
    case Move::StartDash:
        StartDash(eye, FlameEyeDashSpeed(eye));
        break;
    case Move::Dash:
        Dash(eye, {.brakeAfter = 8, .friction = 0.9f, .ticks = 42, .count = 10});
        break;
    }
    BurstWhenWounded(eye);
}

void ChaseWithFlames(NPC& npc) {
    const Vector2 place = BesideTarget(npc, 180, 0);
    const float distance = npc.Center().Distance(place);
    // Each comparison counts as 0 or 1, so the farther it falls behind, the faster it flies. At a
    // distance of 650 the haste is 2.1, which makes 6.1 in expert mode.
    const float haste = 0.5f * ((distance > 300) + (distance > 400)) + 0.55f * ((distance > 500) + (distance > 600)) +
                        0.6f * ((distance > 700) + (distance > 800));
    FlyTo(npc, place, (4 + ByMode(0, haste)) * InHardWorld(1.15f), 0.1f * InHardWorld(1.15f));
}

/// Breathes fire, and gives the point from which the queen's pull is measured.
Vector2 BreatheFire(Twin eye) {
    NPC& npc = eye.npc;
    // Without sight of the target both the sound and the weapon count pause.
    if (!SeesTarget(npc)) {
        return npc.Center();
    }
    float& soundTicks = npc.localAI[2];
    if (++soundTicks > 22) {
        soundTicks = 0;
        SoundEngine::PlaySound(SoundID::Item34, npc.position);
    }
    if (!Main::LogicHost()) {
        return npc.Center();
    }

    // At a rate of 3 a flame leaves every third tick, and at 6 every second one.
    eye.weapon() += 1 + eye.WoundsBelow({0.75, 0.5, 0.25}) + 2 * eye.WoundsBelow({0.1});
    if (eye.weapon() <= 8) {
        return npc.Center();
    }
    eye.weapon() = 0;
    const bool isCarried = NPC::IsMechQueenUp();
    Vector2 velocity;
    if (isCarried) {
        // Only the pupil aims the flame.
        velocity = Vector2(0, 6).RotatedBy(ToDouble(npc.rotation));
    } else {
        velocity = WithLength(ToTarget(npc), 6) + RandomOffset(40) * 0.01f;
    }
    velocity += npc.velocity * 0.5f;
    // Starts the flame behind the centre, against its flight: one tick's worth alone, three when
    // carried. In the carried case HoverAsFlamethrower measures the way to the anchor from this
    // point.
    const Vector2 origin = npc.Center() - velocity * (isCarried ? 3 : 1);
    Shoot(npc, origin, velocity, {.type = ProjectileID::EyeFire, .damage = npc.GetAttackDamage_ForProjectiles(30, 27)});
    return origin;
}

void HoverAsFlamethrower(Twin eye) {
    NPC& npc = eye.npc;
    const bool isCarried = NPC::IsMechQueenUp();
    if (!isCarried) {
        ChaseWithFlames(npc);
    }
    Vector2 from = npc.Center();
    if (++eye.timer() >= (isCarried ? 1200 : 400)) {
        eye.Begin(Move::StartDash);
        ForgetTarget(npc);
    } else {
        from = BreatheFire(eye);
    }
    if (isCarried) {
        // Has to come after BreatheFire, which supplies the starting point. On ticks without a
        // flame that is the eye's own centre.
        FollowQueen(npc, from, 60);
    }
}

void FightAsFlamethrower(Twin eye) {
    switch (eye.move()) {
    case Move::Hover:
        HoverAsFlamethrower(eye);
        break;
    case Move::StartDash:
        Roar(eye.npc);
        StartDash(eye, ByMode(14, 16.5f));
        break;
    case Move::Dash:
        Dash(eye, {.brakeAfter = 50, .friction = 0.93f, .ticks = 80, .count = 6}, ByMode(1, 1.5f));
        break;
    }
}

/// What both do before they fight. Tells whether there is anyone to fight.
bool LookForFight(Twin eye, float turnSpeed) {
    NPC& npc = eye.npc;
    // Drops a target that is gone or dead. If the player chosen here is dead as well, the fight
    // counts as over below.
    if (!npc.HasPlayerTarget() || !npc.TargetPlayer().active || npc.TargetPlayer().dead) {
        npc.TargetClosest();
    }
    TurnToward(npc, AimAngle(npc), turnSpeed);
    if (OneIn(5)) {
        DripBlood(npc, npc.position);
    }

    const bool isOver = npc.TargetPlayer().dead || Main::IsItDay();
    if (!isOver && Main::LogicHost()) {
        StayWithPartner(npc);
    }
    npc.reflectsProjectiles = false;
    // When there is nobody left or day has come, it drifts upward and is urged to despawn. The
    // false result makes the callers skip their moves, so the form and counters stay as they are.
    if (isOver) {
        npc.velocity.Y -= 0.04f;
        npc.EncourageDespawn(10);
    }
    return !isOver;
}

} // namespace

void AI_030_LaserTwin(NPC& npc) {
    const Twin eye{npc};
    if (!LookForFight(eye, 0.1f)) {
        return;
    }
    switch (eye.form()) {
    case Form::Eye:
        FightAsLaserEye(eye);
        break;
    case Form::SpinningUp:
    case Form::SpinningDown:
        Spin(eye);
        break;
    case Form::Machine:
        PutOnArmour(npc, 10);
        if (eye.move() == Move::Hover) {
            FireFromAbove(eye);
        } else {
            StrafeBeside(eye);
        }
        break;
    }
}

void AI_031_FlameTwin(NPC& npc) {
    const Twin eye{npc};
    // While the queen carries it, the flame follows the eye's rotation instead of aiming at the
    // target. Turning at a quarter of the usual speed therefore makes the stream lag behind a
    // moving player. It is worked out first because LookForFight does the turning.
    const bool isCarriedThrower = eye.form() == Form::Machine && eye.move() == Move::Hover && NPC::IsMechQueenUp();
    if (!LookForFight(eye, isCarriedThrower ? 0.0375f : 0.15f)) {
        return;
    }
    switch (eye.form()) {
    case Form::Eye:
        FightAsFlameEye(eye);
        break;
    case Form::SpinningUp:
    case Form::SpinningDown:
        Spin(eye);
        break;
    case Form::Machine:
        PutOnArmour(npc, 18);
        FightAsFlamethrower(eye);
        break;
    }
}

} // namespace sod
