// The heart of the last boss: floats below its target, lies open once every eye is lost, and dies in a scene of light.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/GorePool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/MoonlordDeathDrama.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/MoonBoss.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/RandomUtils.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

using Phase = MoonBossPhase;

// The lengths of three phases in ticks, then the farthest that the target may get, in pixels.
constexpr float kAwakeningTicks = 60;
constexpr float kDyingTicks = 600;
constexpr float kLeavingTicks = 60;
constexpr float kLeash = 2400;

// A view over the NPC's slots. `ai` holds the phase and its clock; the parts' slots are in
// `localAI` and are filled in by the host alone.
struct Core {
    NPC& npc;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    float& planRow() const { return npc.ai[2]; }
    // The slots of its parts.
    float& leftHand() const { return npc.localAI[0]; }
    float& rightHand() const { return npc.localAI[1]; }
    float& head() const { return npc.localAI[2]; }
    float& hasStarted() const { return npc.localAI[3]; }

    // The clock is left as it is. Guarded and Exposed never advance it, so Reawakening starts from
    // the zero that Awaken left; whoever enters Leaving has to clear it.
    void Enter(Phase next) const {
        npc.ai[0] = static_cast<float>(next);
        npc.netUpdate = true;
    }
};

void Voice(const NPC& npc, int style) {
    SoundEngine::PlaySound(SoundID::Zombie, npc.Center(), style);
}

void CreateParts(Core core) {
    NPC& npc = core.npc;
    const auto create = [&npc](int type, Vector2 offset, float side) {
        const Vector2 at = Vector2(ToInt(npc.Center().X), ToInt(npc.Center().Y)) + offset;
        NPC* part = Summon(npc, at, type, npc.whoAmI);
        if (part == nullptr) {
            // Kept as the slot of a part that couldn't be made. PartIn takes it for missing, and
            // the core then vanishes in its first guarded tick.
            return -1;
        }
        part->ai[2] = side;
        // The way back to the core, which MoonBossCoreOf follows.
        part->ai[3] = npc.whoAmI;
        part->netUpdate = true;
        return part->whoAmI;
    };
    core.leftHand() = create(NPCID::MoonLordHand, {-400, -100}, 0);
    core.rightHand() = create(NPCID::MoonLordHand, {400, -100}, 1);
    core.head() = create(NPCID::MoonLordHead, {0, -400}, 0);
}

void Awaken(Core core) {
    NPC& npc = core.npc;
    npc.dontTakeDamage = true;
    ++core.ticks();
    if (core.ticks() == 30) {
        Voice(npc, 92);
    }
    if (core.ticks() < kAwakeningTicks) {
        // The light grows from nothing, reaches 1 at tick 30 together with the voice, and goes on
        // rising until the phase ends.
        MoonlordDeathDrama::RequestLight(core.ticks() / 30, npc.Center());
        return;
    }
    // Asked before the phase is overwritten. Only a first awakening makes parts; a core that has
    // caught up with its target still has them.
    const bool isFirstTime = core.phase() == Phase::Awakening;
    core.ticks() = 0;
    npc.ai[0] = static_cast<float>(Phase::Guarded);
    if (Main::LogicHost()) {
        core.planRow() = 0;
        npc.netUpdate = true;
        if (isFirstTime) {
            CreateParts(core);
        }
    }
}

/// Keeps itself a little below its target.
void Float(NPC& npc) {
    npc.TargetClosest(false);
    // The perch lies 130 below the target. Within 20 pixels of it the velocity is left alone, so
    // the core drifts instead of trembling about the spot.
    const Vector2 toPerch = ToTarget(npc) + Vector2(0, 130);
    if (toPerch.Length() > 20) {
        const Vector2 before = npc.velocity;
        npc.SimpleFlyMovement(WithLength(toPerch - npc.velocity, 8), 0.5f);
        // Halves the change that the flight step made, for a softer turn.
        npc.velocity = Vector2::Lerp(npc.velocity, before, 0.5f);
    }
}

NPC* PartIn(float slotValue, int type) {
    // Slots are checked before use because one may be -1, or may have been taken over by another
    // kind of NPC.
    const int slot = ToInt(slotValue);
    const bool isThere = slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active && Main::npc[slot].type == type;
    return isThere ? &Main::npc[slot] : nullptr;
}

struct Parts {
    NPC* leftHand;
    NPC* rightHand;
    NPC* head;

    // Looks the parts up when it is built. Make a new one for each use, since a part can go from
    // one tick to the next.
    explicit Parts(Core core)
        : leftHand(PartIn(core.leftHand(), NPCID::MoonLordHand)),
          rightHand(PartIn(core.rightHand(), NPCID::MoonLordHand)), head(PartIn(core.head(), NPCID::MoonLordHead)) {}

    std::array<NPC*, 3> All() const { return {leftHand, rightHand, head}; }
};

/// Tells whether it is still there.
bool WatchParts(Core core) {
    NPC& npc = core.npc;
    const auto parts = Parts(core).All();
    // If even one part is missing, the whole boss vanishes. This comes before the next test, which
    // reads through the pointers.
    if (std::ranges::find(parts, nullptr) != parts.end()) {
        Vanish(npc);
        return false;
    }
    // The heart opens only when both hands and the head have lost their eyes. A hand or head
    // without its eye has to stay active for this count.
    if (std::ranges::all_of(parts, [](const NPC* part) { return part->ai[0] == kEyeIsLost; })) {
        core.Enter(Phase::Exposed);
        npc.dontTakeDamage = false;
    }
    return true;
}

bool IsItsShot(const Projectile& projectile) {
    switch (projectile.type) {
    case ProjectileID::PhantasmalEye:
    case ProjectileID::PhantasmalSphere:
    case ProjectileID::PhantasmalDeathray:
    case ProjectileID::MoonLeech:
    case ProjectileID::PhantasmalBolt:
        // An empty slot may still hold the type of an old shot, so the type alone isn't enough.
        return projectile.active;
    default:
        return false;
    }
}

template <class Action>
void ForEachShot(Action action) {
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        if (Projectile& shot = Main::projectile[slot]; IsItsShot(shot)) {
            action(shot);
        }
    }
}

bool IsOpen(Vector2 spot) {
    const Point tile = spot.ToTileCoordinates();
    // The bounds are tested first, so that no tile outside the world is asked for.
    return WorldGen::InWorld(tile.X, tile.Y) && !WorldGen::SolidTile(tile.X, tile.Y);
}

Vector2 RandomSpot(const NPC& npc, float reach) {
    // A zero vector stays zero, which gives the middle of the body. Otherwise the spot is between
    // 20 and 20 + reach away.
    const Vector2 heading = Utils::RandomVector2(Main::rand(), -1, 1).SafeNormalize({});
    return npc.Center() + heading * (20 + Main::rand().NextFloat() * reach);
}

/// A flash somewhere on the body, with a ring of sparks and more and more embers as it goes on.
void Explode(Core core) {
    UnifiedRandom& random = Main::rand();
    const Vector2 spot = RandomSpot(core.npc, 400);
    // 6 to 18, as the upper bound is left out.
    const int spokes = random.Next(6, 19);
    const double baseAngle = 2 * std::numbers::pi * ToDouble(random.NextFloat());
    const float speed = 1 + 2 * random.NextFloat();
    const float scale = 1 + random.NextFloat();
    const float fadeIn = 0.4f + random.NextFloat();
    const int emberType = random.NextFromList({DustID::Smoke, DustID::Vortex});
    const auto emit = [&](int type, Vector2 at, Vector2 velocity) {
        Dust& dust = Dust::NewDustDirect(at, 0, 0, type);
        dust.noGravity = true;
        dust.position = at;
        dust.velocity = velocity;
        dust.fadeIn = fadeIn;
        dust.scale = scale;
    };

    if (IsOpen(spot) && !Main::dedServ) {
        MoonlordDeathDrama::AddExplosion(spot);
        // Goes round twice, so each direction gets two sparks of different force. Six spokes make
        // 12 sparks, 60 degrees apart.
        for (int spoke = 0; spoke < 2 * spokes; ++spoke) {
            const double angle = baseAngle + spoke * 2 * std::numbers::pi / spokes;
            const float force = speed * (1.6f + 1.6f * random.NextFloat());
            emit(DustID::Vortex, spot, Vector2(0, 1).RotatedBy(angle) * force);
        }
    }
    // Compared as a fraction, so the count is rounded up: two embers at tick 63 and ten at 579.
    for (int ember = 0; ember < core.ticks() / 60; ++ember) {
        if (const Vector2 place = RandomSpot(core.npc, 800); IsOpen(place)) {
            emit(emberType, place, {0, -speed * (1.6f + 0.9f * random.NextFloat())});
        }
    }
}

void BelchSmoke(const NPC& npc) {
    UnifiedRandom& random = Main::rand();
    const Vector2 spot = RandomSpot(npc, 400);
    if (!IsOpen(spot)) {
        return;
    }
    const int side = random.Next(4) < 2 ? 1 : -1;
    // Between 22.5 and 67.5 degrees from straight up, to either side.
    const float angle = (MathHelper::PiOver4 * random.NextFloat() + MathHelper::PiOver4 / 2) * side;
    const Vector2 velocity = Vector2(0, -0.5f - 0.5f * random.NextFloat()).RotatedBy(ToDouble(angle)) * 6;
    Shoot(npc, spot, velocity, {ProjectileID::BlowupSmokeMoonlord, 0});
}

void SinkAway(NPC& npc) {
    npc.dontTakeDamage = true;
    // Nearly all of the old motion goes in one tick, and a slow upward drift is left.
    npc.velocity = Vector2::Lerp(npc.velocity, {0, -0.5f}, 0.98f);
}

/// Everything that it has set loose goes out with it.
void ExtinguishMinions() {
    ForEachShot([](Projectile& shot) { shot.Kill(); });
    for (NPC& eye : ActiveNPCs()) {
        if (eye.type == NPCID::MoonLordFreeEye) {
            // Shows the burst before the eye is switched off. RemoveMinions skips this, for a boss
            // that leaves instead of dying.
            eye.HitEffect(0, 9999);
            eye.active = false;
        }
    }
}

/// Tells whether it is still there.
bool Die(Core core) {
    NPC& npc = core.npc;
    SinkAway(npc);
    const int ticks = ToInt(++core.ticks());
    if (ticks == 1) {
        SoundEngine::PlaySound(SoundID::NPCDeath61, npc.Center());
    }
    if (ticks < 60) {
        // Full light is reached just as the shots and eyes go out, which hides the moment.
        MoonlordDeathDrama::RequestLight(core.ticks() / 60, npc.Center());
    } else if (ticks == 60) {
        ExtinguishMinions();
    }
    // Every third tick from 63 to 579.
    if (ticks % 3 == 0 && ticks > 60 && ticks < 580) {
        Explode(core);
    }
    if (ticks % 15 == 0 && ticks >= 90 && ticks < 480 && Main::LogicHost()) {
        BelchSmoke(npc);
    }
    if (ticks >= 480) {
        // A second brightening, from 0 at tick 480 to 1 at 600, when the body goes.
        MoonlordDeathDrama::RequestLight((core.ticks() - 480) / 120, npc.Center());
    }
    if (ticks < kDyingTicks) {
        return true;
    }
    // Life must be zero before checkDead, which settles the death.
    npc.life = 0;
    npc.HitEffect(0, 1337);
    npc.checkDead();
    return false;
}

void RemoveQuietly(NPC& npc) {
    npc.active = false;
    if (Main::LogicHost()) {
        // Sent after the switch, so that the clients receive the NPC as gone.
        NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, npc.whoAmI);
    }
}

void RemoveMinions() {
    ForEachShot([](Projectile& shot) {
        shot.active = false;
        if (Main::LogicHost()) {
            NetMessage::SendData(MessageID::SyncProjectile, -1, -1, {}, shot.whoAmI);
        }
    });
    for (NPC& eye : ActiveNPCs()) {
        if (eye.type == NPCID::MoonLordFreeEye) {
            RemoveQuietly(eye);
        }
    }
    for (int slot = 0; slot < Main::maxGore; ++slot) {
        Gore& piece = Main::gore[slot];
        // Relies on the ids of the heart's pieces following one another.
        if (piece.type >= GoreID::MoonLordHeart1 && piece.type <= GoreID::MoonLordHeart4) {
            piece.active = false;
        }
    }
}

/// Tells whether it is still there.
bool Leave(Core core) {
    NPC& npc = core.npc;
    SinkAway(npc);
    if (++core.ticks() < kLeavingTicks) {
        // The light reaches 1 at tick 40, the tick in which the minions are removed.
        MoonlordDeathDrama::RequestLight(core.ticks() / 40, npc.Center());
    }
    if (core.ticks() == 40) {
        RemoveMinions();
    }
    if (core.ticks() < kLeavingTicks) {
        return true;
    }
    for (NPC& part : ActiveNPCs()) {
        // The larger parts stay until the last tick and go together with the core.
        if (IsAnyOf(part.type, {NPCID::MoonLordHead, NPCID::MoonLordHand, NPCID::MoonLordFreeEye})) {
            RemoveQuietly(part);
        }
    }
    RemoveQuietly(npc);
    NPC::LunarApocalypseIsUp = false;
    // Comes after the flag is cleared, so that the clients learn of the event's end.
    Main::BroadcastWorldData();
    return false;
}

bool IsFighting(Core core) {
    return core.phase() == Phase::Guarded || core.phase() == Phase::Exposed;
}

bool HasAnybodyToFight(const NPC& npc) {
    const auto isUp = [](const Player& player) { return player.active && !player.dead; };
    // The current target is tried first; the search through all the players is needed only when
    // that one is down.
    if (isUp(npc.TargetPlayer())) {
        return true;
    }
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        if (isUp(Main::player[slot])) {
            return true;
        }
    }
    return false;
}

/// There is no running away from it: it follows with everything that it has.
void CatchUp(Core core) {
    NPC& npc = core.npc;
    // Puts the core 150 above its target. All the parts move by the same jump, so the body keeps
    // its shape.
    const Vector2 jump = ToTarget(npc) - Vector2(0, 150);
    // Gives the players 60 ticks in which the core can't be hurt, after which it is guarded again.
    // If the eyes are already lost, it opens at once.
    core.Enter(Phase::Reawakening);
    npc.position += jump;
    const auto bring = [jump](NPC& part) {
        part.position += jump;
        part.netUpdate = true;
    };
    for (NPC* part : Parts(core).All()) {
        if (part != nullptr) {
            bring(*part);
        }
    }
    // Free eyes aren't among the slots that the core remembers, so they are found by type.
    for (NPC& eye : ActiveNPCs()) {
        if (eye.type == NPCID::MoonLordFreeEye) {
            bring(eye);
        }
    }
}

/// Runs the phases in their order, so that one entered by an earlier one acts in the same tick. Tells whether it is
/// still there.
bool RunPhases(Core core) {
    NPC& npc = core.npc;
    if (core.phase() == Phase::Reawakening || core.phase() == Phase::Awakening) {
        Awaken(core);
    }
    if (core.phase() == Phase::Guarded) {
        npc.dontTakeDamage = true;
        Float(npc);
        // Only the host knows the parts' slots. Elsewhere this test would find none and remove the
        // core.
        if (Main::LogicHost() && !WatchParts(core)) {
            return false;
        }
    }
    if (core.phase() == Phase::Exposed) {
        // Set here as well because clients skip WatchParts and learn of this phase only through
        // `ai[0]`.
        npc.dontTakeDamage = false;
        Float(npc);
    }
    if (core.phase() == Phase::Dying) {
        return Die(core);
    }
    // True in the other phases without calling Leave, which answers for its own.
    return core.phase() != Phase::Leaving || Leave(core);
}

} // namespace

void AI_077_MoonBossCore(NPC& npc) {
    const Core core{npc};
    // Silent while it wakes for the first time and while it dies; otherwise it speaks about once
    // in 200 ticks.
    if (core.phase() != Phase::Awakening && core.phase() != Phase::Dying && OneIn(200)) {
        Voice(npc, RandomBetween(93, 99));
    }
    // For a guest who joins in mid-battle it has long been awake.
    if (std::exchange(core.hasStarted(), 1.0f) == 0 && Main::LogicHost()) {
        core.Enter(Phase::Awakening);
    }
    // The core is gone, so nothing below may act on it.
    if (!RunPhases(core)) {
        return;
    }
    if (IsFighting(core) && !HasAnybodyToFight(npc)) {
        core.Enter(Phase::Leaving);
        // Leave counts its 60 ticks from here.
        core.ticks() = 0;
    }
    // The phase is asked again, because the lines above may just have sent the core away.
    if (IsFighting(core) && Main::LogicHost() && TargetDistance(npc) > kLeash) {
        CatchUp(core);
    }
}

} // namespace sod
