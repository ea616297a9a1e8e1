// The siege's wyverns, which dive past their target and pull away, and the kobold gliders, which do not.
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/views/Events.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/npc/ai/Vanishing.h"
#include "game/npc/ai/events/Blast.h"
#include "game/npc/ai/siege/Besiegers.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/WorldModes.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"

namespace sod {
namespace {

constexpr float kDiveRange = 500;
constexpr float kPatience = 120;

enum class State { Hovering, WindingUp, Diving, Exploding, Recovering };

struct Diver {
    NPC& npc;
    Vector2 target;

    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    /// Ticks without a chance to dive, while it hovers.
    float& waited() const { return npc.ai[3]; }
    Vector2 aim() const { return {npc.ai[2], npc.ai[3]}; }
    float& arrival() const { return npc.localAI[0]; }
    /// The sound of the dive, or the glider's scream.
    CarriedSound dive() const { return {npc, npc.localAI[1]}; }
    /// The wyvern's scream, or the glider's fuse.
    CarriedSound second() const { return {npc, KoboldView{npc}.gliderFuse()}; }

    Vector2 way() const { return target - npc.Center(); }
    bool isGlider() const { return npc.type >= NPCID::SiegeKoboldFlyerT2; }

    void Enter(State next, Vector2 aim = {}) const {
        npc.ai = {static_cast<float>(next), 0, aim.X, aim.Y};
        npc.netUpdate = true;
    }
};

float KnockBackResist(int type) {
    switch (type) {
    case NPCID::SiegeWyvernT1:
        return 0.7f;
    case NPCID::SiegeWyvernT2:
        return 0.5f;
    case NPCID::SiegeWyvernT3:
        return 0.2f;
    case NPCID::SiegeKoboldFlyerT2:
        return 0.6f;
    default:
        return 0.4f;
    }
}

void Face(NPC& npc) {
    if (npc.velocity.X != 0) {
        npc.spriteDirection = -SignOf(npc.velocity.X);
    }
    const float angle = npc.velocity.ToRotation();
    npc.rotation = angle < -MathHelper::PiOver2  ? angle + MathHelper::Pi
                   : angle > MathHelper::PiOver2 ? angle - MathHelper::Pi
                                                 : angle;
}

void Hover(Diver diver) {
    constexpr float kHeight = 400;
    NPC& npc = diver.npc;
    npc.knockBackResist = KnockBackResist(npc.type);
    if (Main::expertMode()) {
        npc.knockBackResist *= Main::GameModeInfo.KnockbackToEnemiesMultiplier;
    }

    const Vector2 way = diver.way();
    const float speed = diver.isGlider() ? 4 : 3;
    const bool sees = Collision::CanHit(npc.Center(), 1, 1, diver.target, 1, 1);
    const bool mayDive = (sees || diver.waited() >= kPatience) && LeadsDown(way);
    if (mayDive && way.Length() <= kDiveRange) {
        diver.Enter(State::WindingUp, way.SafeNormalize({}) * speed);
        return;
    }
    Blend(npc, (way - Vector2(0, kHeight)).SafeNormalize({}) * speed, 89);
    if (way.Y < 0) {
        npc.velocity.Y = Max(npc.velocity.Y - 0.2f, -10);
    }
    if (mayDive) {
        diver.waited() = 0;
    } else if (++diver.waited() == kPatience) {
        npc.netUpdate = true;
    }
}

void CryOut(Diver diver) {
    if (diver.isGlider()) {
        diver.dive().Start(SoundID::Siege_KoboldFlyerChargeScream);
        SoundEngine::PlayTrackedSound(SoundID::Siege_KoboldIgnite, diver.npc.Center());
        return;
    }
    diver.dive().Start(SoundID::Siege_WyvernDiveDown);
    if (OneIn(5)) {
        diver.second().Start(SoundID::Siege_WyvernScream);
    }
}

void WindUp(Diver diver) {
    constexpr float kDiveSpeed = 8;
    NPC& npc = diver.npc;
    const float windUpTicks = diver.isGlider() ? 30 : 20;
    npc.knockBackResist = 0;
    npc.velocity *= 0.95f;
    npc.velocity.Y -= diver.isGlider() ? 0.1f : 0;
    if (++diver.ticks() < windUpTicks) {
        return;
    }
    CryOut(diver);
    const Vector2 aim = diver.aim() + RandomOffset(diver.isGlider() ? 3 : 0) * 0.04f;
    npc.velocity = aim.SafeNormalize({}) * kDiveSpeed;
    npc.ai[0] = static_cast<float>(State::Diving);
    diver.ticks() = 0;
    npc.netUpdate = true;
}

void Dive(Diver diver) {
    NPC& npc = diver.npc;
    npc.knockBackResist = 0;
    const Vector2 way = diver.way();
    const float speed = npc.velocity.Length();
    if (++diver.ticks() >= 20 && diver.isGlider()) {
        diver.second().Keep(SoundID::Siege_KoboldIgniteLoop);
    }
    const bool hasPassed = way.Length() > 150 && way.Y < 0 && diver.ticks() >= 30;
    if (!diver.isGlider() && (hasPassed || speed < 6)) {
        diver.Enter(State::Recovering);
        diver.ticks() = 45;
        npc.velocity /= 2;
        return;
    }
    const float inertia = diver.isGlider() ? 9 : 59;
    const Vector2 ahead = way.SafeNormalize({npc.direction, 0});
    Blend(npc, ahead * (speed + 0.05f * (inertia + 1)), inertia);
    if (diver.isGlider() && IsInsideTiles(npc)) {
        diver.Enter(State::Exploding);
    }
}

void Recover(Diver diver) {
    diver.ticks() -= 3;
    if (diver.ticks() <= 0) {
        diver.npc.ai[0] = static_cast<float>(State::Hovering);
        diver.ticks() = 0;
        diver.npc.netUpdate = true;
    }
    diver.npc.velocity *= 0.95f;
}

void Explode(Diver diver) {
    NPC& npc = diver.npc;
    BecomeBlast(npc);
    if (diver.ticks() == 0) {
        BurstPowder(npc, true);
    }
    if (++diver.ticks() >= 3) {
        SoundEngine::PlaySound(SoundID::Item14, npc.position);
        Vanish(npc);
    }
}

} // namespace

void AI_108_DivingFlyer(NPC& npc) {
    constexpr float kFuseDistance = 64;
    NPCUtils::TargetClosestOldOnesInvasion(npc);
    const Diver diver{npc, npc.GetTargetData().Center()};
    Arrive(npc, diver.arrival());
    KeepApart(npc, 0.05f);
    Face(npc);

    switch (diver.state()) {
    case State::Hovering:
        Hover(diver);
        break;
    case State::WindingUp:
        WindUp(diver);
        break;
    case State::Diving:
        Dive(diver);
        break;
    case State::Recovering:
        Recover(diver);
        break;
    default:
        break;
    }
    diver.dive().Follow();
    if (!diver.isGlider()) {
        diver.second().Follow();
        return;
    }
    if (diver.state() != State::Exploding && diver.way().Length() < kFuseDistance) {
        diver.Enter(State::Exploding);
    }
    if (diver.state() == State::Exploding) {
        Explode(diver);
    }
}

} // namespace sod
