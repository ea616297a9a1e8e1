// The giant eye: hovers, calls servants and charges in threes; wounded, it spins and bursts open into a mouth.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/GiantEyes.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr float kChargesInSeries = 3;
constexpr float kDashesInSeries = 5;
constexpr float kSpinTicks = 100;
/// A timer with this value marks the first dash after an ambush.
constexpr float kFromAmbush = -1;
// The order gives the numbers stored in npc.ai[0], and Move does the same for npc.ai[1]; zero in
// both means a hovering eye.
enum class Form { Eye, SpinningUp, SpinningDown, Mouth };

/// Dashes and the ambush from below belong to the mouth in expert worlds.
enum class Move { Hover, StartCharge, Charge, StartDash, Dash, Ambush };

// A thin view of the NPC that keeps all its state in npc.ai, so copies share it and const methods
// still change it. Slots 1 to 3 change their meaning with the form, so whoever changes the form
// must leave them with values that suit the next one.
struct Eye {
    NPC& npc;

    Form form() const { return static_cast<Form>(ToInt(npc.ai[0])); }
    Move move() const { return static_cast<Move>(ToInt(npc.ai[1])); }
    float& timer() const { return npc.ai[2]; }
    /// Charges or dashes made so far. A series that starts below 0 is longer.
    float& attacks() const { return npc.ai[3]; }
    /// While the eye hovers.
    float& servantTimer() const { return npc.ai[3]; }

    // While it changes form, the same slots hold the spin.
    float& spinTicks() const { return npc.ai[1]; }
    // Radians a tick, kept between 0 and 0.5 by Spin.
    float& spinSpeed() const { return npc.ai[2]; }
    // At 1, a spin in the SpinningDown form first speeds up for one round before it slows down.
    float& spinsUpAgain() const { return npc.ai[3]; }

    void SetForm(Form next) const { npc.ai[0] = static_cast<float>(next); }
    void SetMove(Move next) const { npc.ai[1] = static_cast<float>(next); }

    // Clearing the attacks also clears servantTimer, since both are the same slot.
    void BeginSeries(Move next) const {
        SetMove(next);
        timer() = 0;
        attacks() = 0;
    }

    // Does not hold outside expert worlds, so there the mouth is neither desperate nor frenzied. A
    // frenzied mouth is also desperate.
    bool IsExpertBelow(double lifeShare) const { return Main::expertMode() && npc.life < npc.lifeMax * lifeShare; }
    bool IsDesperate() const { return IsExpertBelow(0.12); }
    bool IsFrenzied() const { return IsExpertBelow(0.04); }
    /// Ticks for which a dash keeps its speed.
    float DashTicks() const { return IsFrenzied() ? 10 : 20; }
};

/// The course of one charge.
struct ChargePlan {
    float brakeAfter;
    float friction;
    // Counts the whole charge, braking included: 150 ticks with brakeAfter at 40 leave 110 for
    // slowing down.
    float ticks;
};

float ByMode(float normal, float expert) {
    return Main::expertMode() ? expert : normal;
}

/// For what only the harder special world adds.
float InHardWorld(float bonus, float otherwise = 0) {
    // The default of 0 suits a bonus that is added; a factor needs 1 as its second argument, or it
    // would wipe out the product in other worlds.
    return Main::getGoodWorld ? bonus : otherwise;
}

/// Sends the new state even when many updates have just gone out.
void SyncUrgently(NPC& npc) {
    npc.netUpdate = true;
    npc.netSpam = Min(npc.netSpam, 10);
}

/// The next tick picks the nearest player afresh.
void ForgetTarget(NPC& npc) {
    npc.target = Main::maxPlayers;
}

// How far the gaze may turn toward the target in a tick. It is 0 while the eye spins, because Spin
// drives the rotation, and early in a charge or dash, when LookAhead is called instead. A hovering
// mouth gets 0.05, or 0.075 in expert worlds.
float TurnSpeed(Eye eye) {
    const bool isMouth = eye.form() == Form::Mouth;
    if (eye.IsFrenzied() || (!isMouth && eye.form() != Form::Eye)) {
        return 0;
    }

    float speed = 0;
    if (eye.move() == Move::Hover || eye.move() == Move::Ambush) {
        speed = isMouth ? 0.05f : 0.02f;
    } else if (eye.move() == Move::Charge && eye.timer() > 40) {
        speed = isMouth ? 0.08f : 0.05f;
    } else if (eye.move() == Move::Dash && eye.timer() > eye.DashTicks()) {
        speed = 0.15f;
    }
    return speed * ByMode(1, 1.5f);
}

void SpitServant(const NPC& npc, Vector2 velocity, bool audibly) {
    // Ten ticks of flight ahead of the centre: at speed 5 that is 50 pixels.
    const Vector2 mouth = npc.Center() + velocity * 10;
    // Just the logic host makes the servant, and a full pool yields none; sound and blood follow
    // in either case.
    if (NPC* servant = Main::LogicHost() ? Summon(npc, mouth, NPCID::ServantofVivivur) : nullptr) {
        servant->velocity = velocity;
        SendToClients(*servant);
    }
    if (audibly) {
        SoundEngine::PlaySound(SoundID::NPCHit, mouth, 1);
    }
    for (int drop = 0; drop < 10; ++drop) {
        Dust::NewDust(mouth, 20, 20, DustID::Blood, velocity.X * 0.4f, velocity.Y * 0.4f);
    }
}

// Lasts a single tick: it aims once, sets the speed and hands over to Charge, which counts from
// the 0 that BeginSeries or the previous charge left in the timer.
void StartCharge(Eye eye, float speed) {
    NPC& npc = eye.npc;
    npc.rotation = AimAngle(npc);
    npc.velocity = WithLength(ToTarget(npc), speed);
    eye.SetMove(Move::Charge);
    SyncUrgently(npc);
}

/// Tells whether the last charge of a series has just ended.
bool Charge(Eye eye, const ChargePlan& plan) {
    NPC& npc = eye.npc;
    // The count goes up first, so with brakeAfter at 40 the ticks 1 to 39 run free and braking
    // begins on the 40th.
    if (++eye.timer() >= plan.brakeAfter) {
        Damp(npc, plan.friction);
    } else {
        LookAhead(npc);
    }
    if (eye.timer() < plan.ticks) {
        return false;
    }

    npc.rotation = AimAngle(npc);
    // The aim above needs the old target, so it has to come before this. The next charge may then
    // go for another player.
    ForgetTarget(npc);
    eye.timer() = 0;
    // Starting from 0, the third charge brings the count to 3 and ends the series.
    if (++eye.attacks() < kChargesInSeries) {
        eye.SetMove(Move::StartCharge);
        return false;
    }
    eye.BeginSeries(Move::Hover);
    return true;
}

void EndHover(Eye eye, Move attack) {
    eye.BeginSeries(attack);
    ForgetTarget(eye.npc);
    eye.npc.netUpdate = true;
}

void HoverAsEye(Eye eye) {
    NPC& npc = eye.npc;
    // The perch is 200 pixels above the target, as Y grows downward.
    const Vector2 toPerch = ToTarget(npc) - Vector2(0, 200);
    npc.SimpleFlyMovement(WithLength(toPerch, ByMode(5, 7) + InHardWorld(1)),
                          ByMode(0.04f, 0.15f) + InHardWorld(0.05f));
    if (++eye.timer() >= ByMode(600, 210)) {
        EndHover(eye, Move::StartCharge);
        // The servantTimer slot has just become the attack count, so counting on below would cut
        // the series short.
        return;
    }

    const bool overhead = npc.Bottom().Y < npc.TargetPlayer().position.Y;
    // The servant timer stands last in the condition, so it pauses, without being reset, while the
    // eye is too far off or, in normal worlds, not above the player. A servant comes after 110
    // ticks, or 44 in expert worlds; the special world makes 44 into 35.2, reached on tick 36.
    if (toPerch.Length() < 500 && (overhead || Main::expertMode()) &&
        ++eye.servantTimer() >= ByMode(110, 44) * InHardWorld(0.8f, 1)) {
        eye.servantTimer() = 0;
        npc.rotation = AimAngle(npc);
        SpitServant(npc, WithLength(ToTarget(npc), ByMode(5, 6)), true);
    }
}

void FightAsEye(Eye eye) {
    NPC& npc = eye.npc;
    switch (eye.move()) {
    case Move::Hover:
        HoverAsEye(eye);
        break;
    case Move::StartCharge:
        StartCharge(eye, ByMode(6, 7) + InHardWorld(1));
        break;
    case Move::Charge:
        // The end of the series needs no special answer here, as Charge has already gone back to
        // hovering.
        Charge(eye, {.brakeAfter = 40,
                     .friction = 0.98f * ByMode(1, 0.985f) * InHardWorld(0.99f, 1),
                     .ticks = ByMode(150, 100) - InHardWorld(15)});
        break;
    default:
        break;
    }

    // Tested after the move on each tick, so the change can break off a charge halfway. With 1000
    // life it comes below 500, or below 650 in expert worlds.
    if (npc.life < npc.lifeMax * ByMode(0.5f, 0.65f)) {
        eye.SetForm(Form::SpinningUp);
        // These slots held the move, the timer and the attack count until now; leftovers would be
        // read as spin values.
        eye.spinTicks() = eye.spinSpeed() = eye.spinsUpAgain() = 0;
        SyncUrgently(npc);
    }
}

// The first change runs SpinningUp, bursts, then SpinningDown and ends as Mouth. A mouth that
// spins again enters at SpinningDown with spinsUpAgain set, so it gets one round up and one down
// without bursting a second time.
void EndSpin(Eye eye) {
    // The same slot is the move, so the 0 also makes the mouth begin with Hover.
    eye.spinTicks() = 0;
    if (eye.spinsUpAgain() == 1) {
        eye.spinsUpAgain() = 0;
    } else if (eye.form() == Form::SpinningUp) {
        eye.SetForm(Form::SpinningDown);
        BurstOpen(eye.npc, GoreID::VazarUdivoraScrap1);
    } else {
        eye.SetForm(Form::Mouth);
        // The slot held the spin speed, which must not count as time spent hovering.
        eye.timer() = 0;
    }
}

void Spin(Eye eye) {
    NPC& npc = eye.npc;
    const bool speedingUp = eye.form() == Form::SpinningUp || eye.spinsUpAgain() == 1;
    // A round of 100 ticks at 0.005 goes just from standstill to the limit of 0.5, or back again.
    eye.spinSpeed() = Clamp(eye.spinSpeed() + (speedingUp ? 0.005f : -0.005f), 0, 0.5f);
    npc.rotation += eye.spinSpeed();
    ++eye.spinTicks();
    // AI_004_EyeBoss clears this at the start of each tick, so the reflection ends by itself with
    // the spin.
    npc.reflectsProjectiles = Main::getGoodWorld;

    // A round of 100 ticks yields 5 servants, or 10 in the special world below a third of its
    // life.
    const float servantInterval = Main::getGoodWorld && npc.life < npc.lifeMax / 3 ? 10 : 20;
    if (Main::expertMode() && Mod(eye.spinTicks(), servantInterval) == 0) {
        const Vector2 heading{RandomBetween(-200, 199), RandomBetween(-200, 199)};
        SpitServant(npc, WithLength(heading, 5), false);
    }
    if (eye.spinTicks() >= kSpinTicks) {
        EndSpin(eye);
    }
    SpatterBlood(npc);
    Damp(npc, 0.98f);
}

void HoverAsMouth(Eye eye) {
    NPC& npc = eye.npc;
    const Vector2 toPerch = ToTarget(npc) - Vector2(0, 120);
    const float distance = toPerch.Length();
    // Each distance passed adds one: at 700 pixels the urgency is 2, which gives a speed of 8 and
    // an acceleration of 0.17 before any special world bonus.
    const int urgency = Main::expertMode() ? (distance > 400) + (distance > 600) + (distance > 800) : 0;
    npc.SimpleFlyMovement(WithLength(toPerch, 6 + urgency + InHardWorld(1)),
                          0.07f + 0.05f * urgency + InHardWorld(0.1f));
    if (++eye.timer() >= 200) {
        EndHover(eye, eye.IsExpertBelow(0.35) ? Move::StartDash : Move::StartCharge);
    }

    if (eye.IsFrenzied()) {
        npc.TargetClosest();
        npc.netUpdate = true;
        eye.SetMove(Move::StartDash);
        eye.timer() = 0;
        // A series that never ends.
        eye.attacks() -= 1000;
    }
}

void StartChargeAsMouth(Eye eye) {
    SoundEngine::PlaySound(SoundID::ForceRoar, eye.npc.position, 0);
    // The attack count is still that of the charges already made, so in expert worlds the three
    // run at 6.8, 7.82 and 8.84.
    const float escalation = eye.attacks() == 1 ? 1.15f : eye.attacks() == 2 ? 1.3f : 1;
    StartCharge(eye, 6.8f * ByMode(1, escalation) * InHardWorld(1.2f, 1));
}

void ChargeAsMouth(Eye eye) {
    if (!Charge(eye, {.brakeAfter = ByMode(40, 50), .friction = 0.97f * ByMode(1, 0.98f), .ticks = ByMode(130, 90)})) {
        return;
    }
    // Charge has already chosen Hover with a count of 0. Below half life the host replaces that
    // with dashes, and the random head start shortens their series: a start of 2 leaves 3 dashes.
    if (Main::LogicHost() && eye.IsExpertBelow(0.5)) {
        eye.SetMove(Move::StartDash);
        eye.attacks() += RandomBetween(1, 3);
    }
    SyncUrgently(eye.npc);
}

/// Aims ahead of the target, none too precisely, and bends a level dash into a slanting one.
Vector2 DashVelocity(Eye eye) {
    const NPC& npc = eye.npc;
    const bool frenzied = eye.IsFrenzied();
    const bool ambushing = eye.timer() == kFromAmbush && !frenzied;
    const float speed = ambushing ? 26 : 20;
    const float lead = ambushing ? 40 : frenzied ? 20 : 10;

    const Vector2 offset = ToTarget(npc);
    // The player's vertical motion weighs a quarter as much as the sideways one.
    Vector2 aim = offset - npc.TargetPlayer().velocity * Vector2(lead, lead * 0.25f);
    // Each pass scales both axes by random factors of their own, so the error grows with the
    // distance; a frenzied mouth takes two passes.
    for (int wobble = frenzied ? 2 : 1; wobble > 0; --wobble) {
        aim *= Vector2::One + RandomOffset(10) * 0.01f;
    }
    Vector2 velocity = WithLength(aim, speed) + RandomOffset(20) * 0.1f;

    const Vector2 side{offset.X < 0 ? -1 : 1, offset.Y < 0 ? -1 : 1};
    if (frenzied) {
        velocity += RandomOffset(50) * 0.1f;
        // Adding the swapped components evens out the slant: (18, 2) with the target down and to
        // the right becomes (20, 20), and the length is then set back to the dash speed.
        velocity += Vector2(Abs(velocity.Y), Abs(velocity.X)) * side;
        return WithLength(velocity, speed) + RandomOffset(20) * 0.1f;
    }
    const Vector2 size{Abs(velocity.X), Abs(velocity.Y)};
    // A dash that is already steeper than level stays as it is.
    if (size.X <= size.Y) {
        return velocity;
    }
    // Close to its aim the two components trade places, so a level dash turns steep. Farther off
    // both become their mean: (18, 4) turns into (11, 11).
    return aim.Length() < 100 ? Vector2(size.Y, size.X) * side : side * ((size.X + size.Y) * 0.5f);
}

void StartDash(Eye eye) {
    NPC& npc = eye.npc;
    // After four dashes, a negative Y means that the target is higher up. Hover serves as the way
    // in, since FightAsMouth turns it into Ambush on the next tick.
    if (eye.IsDesperate() && eye.attacks() == kDashesInSeries - 1 && ToTarget(npc).Y < 0) {
        // It is below the target already, so the next ambush can begin.
        npc.TargetClosest();
        eye.BeginSeries(Move::Hover);
        SyncUrgently(npc);
    } else if (Main::LogicHost()) {
        // The velocity is random, so guests wait in StartDash until the host's state reaches them.
        npc.TargetClosest();
        // DashVelocity reads kFromAmbush from the timer, so it must run before Dash starts
        // counting.
        npc.velocity = DashVelocity(eye);
        eye.SetMove(Move::Dash);
        SyncUrgently(npc);
    }
}

void EndDash(Eye eye) {
    NPC& npc = eye.npc;
    SyncUrgently(npc);
    eye.timer() = 0;
    // A count that starts at -3 after an ambush allows up to 8 dashes instead of 5.
    if (++eye.attacks() < kDashesInSeries) {
        eye.SetMove(Move::StartDash);
        return;
    }

    eye.BeginSeries(Move::Hover);
    // BeginSeries has just zeroed the slots that the spin reuses, so only the flag for speeding up
    // remains to be set.
    if (npc.target >= 0 && Main::getGoodWorld && SeesTarget(npc)) {
        Roar(npc);
        eye.SetForm(Form::SpinningDown);
        eye.spinsUpAgain() = 1;
    }
}

void Dash(Eye eye) {
    NPC& npc = eye.npc;
    // After an ambush the timer starts at -1, so the roar comes one tick later.
    if (eye.timer() == 0) {
        SoundEngine::PlaySound(SoundID::ForceRoar, npc.position, -1);
    }
    // It does not slow down until it is well past the target.
    if (++eye.timer() == eye.DashTicks() && npc.position.Distance(npc.TargetPlayer().position) < 200) {
        --eye.timer();
    }
    if (eye.timer() >= eye.DashTicks()) {
        Damp(npc, 0.95f);
    } else {
        LookAhead(npc);
    }
    // Leaves 13 ticks for slowing down: the dash ends at 33, or at 23 when frenzied.
    if (eye.timer() >= eye.DashTicks() + 13) {
        EndDash(eye);
    }
}

void Ambush(Eye eye) {
    NPC& npc = eye.npc;
    // Heads for a point 600 pixels below the target, so that the dashes start from underneath.
    npc.SimpleFlyMovement(WithLength(ToTarget(npc) + Vector2(0, 600), 9), 0.3f);
    if (++eye.timer() >= 70) {
        npc.TargetClosest();
        eye.SetMove(Move::StartDash);
        eye.timer() = kFromAmbush;
        eye.attacks() = RandomBetween(-3, 0);
        npc.netUpdate = true;
    }
}

void FightAsMouth(Eye eye) {
    NPC& npc = eye.npc;
    npc.defense = eye.IsFrenzied() ? -30 : eye.IsDesperate() ? -15 : 0;
    npc.damage = npc.GetAttackDamage_ScaledByStrength(
        npc.GetAttackDamage_LerpBetweenFinalValues(23, eye.IsFrenzied() ? 20 : 18));
    // Stands before the switch so that the ambush starts in this very tick, without one of
    // hovering first.
    if (eye.IsDesperate() && eye.move() == Move::Hover) {
        eye.SetMove(Move::Ambush);
    }

    switch (eye.move()) {
    case Move::Hover:
        HoverAsMouth(eye);
        break;
    case Move::StartCharge:
        StartChargeAsMouth(eye);
        break;
    case Move::Charge:
        ChargeAsMouth(eye);
        break;
    case Move::StartDash:
        StartDash(eye);
        break;
    case Move::Dash:
        Dash(eye);
        break;
    case Move::Ambush:
        Ambush(eye);
        break;
    }

    // Once frenzied, the mouth breaks off its ambush after the current tick and dashes from
    // wherever it is.
    if (eye.IsFrenzied() && eye.move() == Move::Ambush) {
        eye.SetMove(Move::StartDash);
    }
}

} // namespace

// Renews the target first, since the aim and each form read it, then turns, bleeds and runs the
// current form. The form methods change form and move for the next tick.
void AI_004_EyeBoss(NPC& npc) {
    const Eye eye{npc};
    if (!npc.HasPlayerTarget() || npc.TargetPlayer().dead || !npc.TargetPlayer().active) {
        npc.TargetClosest();
    }
    TurnToward(npc, AimAngle(npc), TurnSpeed(eye));
    if (OneIn(5)) {
        DripBlood(npc, npc.position);
    }
    npc.reflectsProjectiles = false;

    // Still dead after the new choice of target means that nobody is left to fight. The form is
    // not run, so its timers stand still while the boss rises away.
    if (npc.TargetPlayer().dead || Main::IsItDay()) {
        npc.velocity.Y -= 0.04f;
        npc.EncourageDespawn(10);
        return;
    }

    switch (eye.form()) {
    case Form::Eye:
        FightAsEye(eye);
        break;
    case Form::SpinningUp:
    case Form::SpinningDown:
        Spin(eye);
        break;
    case Form::Mouth:
        FightAsMouth(eye);
        break;
    }
}

} // namespace sod
