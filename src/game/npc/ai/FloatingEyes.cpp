// Drifts toward the target in wide, overshooting turns. The eyes leave the surface at dawn.
#include "base/utils/AnyOf.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundKinds.h"
#include "game/npc/ai/Behaviours.h"

#include "content/ids/Limits.h"
#include "content/ids/SoundID.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Steers floating NPCs axis by axis along a heading. AI_002_FloatingEye bounces them off tiles and
// sets the heading, either to the closest target or, when the despawn test returns true, up and
// away. It then hands over to one of three flight styles: pigron, hungry or plain eye. The eye
// style does not look for a target again, which lets a fleeing heading stand. Pigrons also keep a
// phase and a counter in ai, and the noTileCollide they set in one tick decides whether the next
// tick bounces.
constexpr float kBlindTicksBeforePhasing = 300;
constexpr int kPigronGrunt = 9;

/// The kinds that flee the daylight.
constexpr auto kNightEyes =
    TypeSet({NPCID::DemonEye, NPCID::WanderingEye, NPCID::CataractEye, NPCID::SleepyEye, NPCID::DialatedEye,
             NPCID::GreenEye, NPCID::PurpleEye, NPCID::DemonEyeOwl, NPCID::DemonEyeSpaceship});
// Not the same set as above: TheHungryII bleeds but does not flee the day, while the owl and
// spaceship eyes flee it without bleeding.
constexpr auto kBleedingEyes = TypeSet({NPCID::DemonEye, NPCID::TheHungryII, NPCID::WanderingEye, NPCID::CataractEye,
                                        NPCID::SleepyEye, NPCID::DialatedEye, NPCID::GreenEye, NPCID::PurpleEye});

constexpr AxisSteering EyeX(float topSpeed) {
    return {.topSpeed = topSpeed, .acceleration = 0.1f, .catchUp = 0.1f, .turn = -0.05f};
}

constexpr AxisSteering EyeY(float topSpeed) {
    return {.topSpeed = topSpeed, .acceleration = 0.04f, .catchUp = 0.05f, .turn = -0.03f};
}

constexpr AxisSteering kHungryX{.topSpeed = 6, .acceleration = 0.1f, .catchUp = 0.1f, .turn = 0.2f};
constexpr AxisSteering kHungryY{.topSpeed = 2.5f, .acceleration = 0.04f, .catchUp = 0.05f, .turn = 0.15f};
constexpr AxisSteering kPigronX{.topSpeed = 4, .acceleration = 0.08f, .catchUp = 0.04f, .turn = 0.2f};
constexpr AxisSteering kPigronY{.topSpeed = 2.5f, .acceleration = 0.1f, .catchUp = 0.05f, .turn = 0.15f};

struct Pigron {
    enum class Phase { Solid, Ghostly };

    NPC& npc;

    /// Ticks without sight of the target.
    float& blindTicks() const { return npc.ai[0]; }
    Phase phase() const { return npc.ai[1] == 0 ? Phase::Solid : Phase::Ghostly; }

    void Enter(Phase next) const {
        npc.ai[1] = static_cast<float>(next);
        blindTicks() = 0;
        npc.netUpdate = true;
    }
};

void Steer(NPC& npc, const AxisSteering& horizontal, const AxisSteering& vertical) {
    SteerAxis(npc.velocity.X, npc.direction, horizontal);
    SteerAxis(npc.velocity.Y, npc.directionY, vertical);
}

// Only turns the heading; the steering later in the same tick does the moving. Without sideways
// speed it heads left.
void Leave(NPC& npc) {
    npc.EncourageDespawn(10);
    npc.directionY = -1;
    npc.direction = npc.velocity.X > 0 ? 1 : -1;
}

void FlyAsHungry(NPC& npc) {
    npc.TargetClosest();
    Lighting::AddLight(npc.Center(), 0.3f, 0.2f, 0.1f);
    SteerAxis(npc.velocity.X, npc.direction, kHungryX);
    // It sinks more slowly than it climbs.
    if (npc.directionY < 0 || npc.velocity.Y < 1.5f) {
        SteerAxis(npc.velocity.Y, npc.directionY, kHungryY);
    }
}

/// A pigron that has lost sight of its target drifts through the tiles until it finds it again.
void PhaseThroughTiles(Pigron pigron) {
    NPC& npc = pigron.npc;
    const bool seesTarget = SeesTarget(npc);
    if (pigron.phase() == Pigron::Phase::Ghostly) {
        // Sight alone is not enough to turn solid: inside tiles it stays ghostly, or it would
        // start colliding while embedded in them.
        if (seesTarget && !IsInsideTiles(npc)) {
            pigron.Enter(Pigron::Phase::Solid);
        }
    } else if (!seesTarget) {
        // The count is not cleared when the target comes back into view, only by Enter. With 200
        // blind ticks, a spell of sight and then 100 more blind ticks, it reaches 300 and turns
        // ghostly.
        ++pigron.blindTicks();
    }
    if (pigron.blindTicks() >= kBlindTicksBeforePhasing) {
        pigron.Enter(Pigron::Phase::Ghostly);
    }

    // Read again after the changes above, so that the flags match the new phase within the same
    // tick.
    const bool ghostly = pigron.phase() == Pigron::Phase::Ghostly;
    npc.noTileCollide = ghostly;
    npc.alpha = ghostly ? 200 : 0;
    npc.wet = npc.wet && !ghostly;
}

void FlyAsPigron(NPC& npc) {
    PhaseThroughTiles({npc});
    npc.rotation = npc.velocity.Y * 0.1f * npc.direction;
    npc.TargetClosest();

    // It coasts along an axis on which it already overlaps its target.
    const Player& target = npc.TargetPlayer();
    // Facing left with its left edge at 500, it steers while the target's right edge is at 480,
    // but not once that edge is at 510.
    if (npc.direction < 0 ? npc.Left().X > target.Right().X : npc.Right().X < target.Left().X) {
        SteerAxis(npc.velocity.X, npc.direction, kPigronX);
    }
    if (npc.directionY < 0 ? npc.Top().Y > target.Bottom().Y : npc.Bottom().Y < target.Top().Y) {
        SteerAxis(npc.velocity.Y, npc.directionY, kPigronY);
    }
}

void FlyAsEye(NPC& npc) {
    if (npc.type != NPCID::WanderingEye) {
        // Smaller eyes are faster: a scale of 0.8 gives 1.2, so top speeds of 4.8 and 1.8; a scale
        // of 1.2 gives 3.2 and 1.2. The scale must stay below 2 for the speeds to be positive.
        const float nimbleness = 2 - npc.scale;
        Steer(npc, EyeX(4 * nimbleness), EyeY(1.5f * nimbleness));
    } else if (npc.life < npc.lifeMax * 0.5f) {
        // Enraged, it climbs and dives as hard as it turns.
        Steer(npc, EyeX(6), EyeX(4));
    } else {
        Steer(npc, EyeX(4), EyeY(1.5f));
    }
}

} // namespace

void AI_002_FloatingEye(NPC& npc) {
    const bool isPigron = IsAnyOf(npc.type, {NPCID::PigronCorruption, NPCID::PigronHallow, NPCID::PigronCrimson});
    if (isPigron && OneIn(1000)) {
        SoundEngine::PlaySound(SoundID::Zombie, npc.position, kPigronGrunt);
    }

    npc.noGravity = true;
    if (!npc.noTileCollide) {
        BounceOffTiles(npc);
    }
    if (NPC::DespawnEncouragement_AIStyle2_FloatingEye_IsDiscouraged(npc.type, npc.position, npc.target)) {
        Leave(npc);
    } else {
        npc.TargetClosest();
    }

    if (isPigron) {
        FlyAsPigron(npc);
    } else if (npc.type == NPCID::TheHungryII) {
        FlyAsHungry(npc);
    } else {
        FlyAsEye(npc);
    }

    if (kBleedingEyes[npc.type] && OneIn(40)) {
        DripBlood(npc, npc.position + npc.netOffset);
    }
    if (npc.wet && !isPigron) {
        FloatUp(npc);
    }
}

// True means that the caller sends the eye away. An index outside 0 to maxPlayers counts as not in
// a graveyard, and the index is checked before the player is read. Likewise npcID is checked for a
// negative value before it indexes the set.
bool NPC::DespawnEncouragement_AIStyle2_FloatingEye_IsDiscouraged(int npcID, Vector2 npcPosition, int targetIndex) {
    const bool inGraveyard =
        targetIndex >= 0 && targetIndex <= Main::maxPlayers && Main::player[targetIndex].ZoneGraveyard();
    return !inGraveyard && Main::IsItDay() && !IsBelowSurface(npcPosition) && npcID >= 0 && kNightEyes[npcID];
}

} // namespace sod
