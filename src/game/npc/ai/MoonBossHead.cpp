// The head of the last boss: a ray and bolts from its great eye, and a tongue that robs its victims of their life.
#include "base/utils/Interpolation.h"
#include "content/ids/BuffID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/MoonBoss.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

// Keeps the head in place above the core and runs its attacks, with ai[0] choosing the mode. From
// 0 up the eye follows the plan; below that the head either hangs limp or fights on with its
// tongue alone until the core is dying. Attacks return a Face, the wanted state of mouth and eye,
// and MoveFace takes one step towards it. The next tick reads from the closure reached whether the
// head can be hurt. UseTongue serves both the planned attack and FightBlind, each with its own
// count of ticks.
constexpr Vector2 kEyeSize{27, 59};
constexpr Vector2 kTongueRoot{0, 216};
constexpr float kTongueReach = 3000;
constexpr float kRayCharged = 180;
/// How long the ray's eye takes to shut.
constexpr int kClosingTicks = 15;

enum Attack { Watch, Ray, Tongue, Bolts };

// The state lives in the NPC's slots, so this can be rebuilt every tick and copied freely.
struct Head {
    NPC& npc;

    float& state() const { return npc.ai[0]; }
    /// Of what writhes in the empty socket.
    float& socketTicks() const { return npc.ai[1]; }
    /// While the eye is lost.
    float& tongueClock() const { return npc.ai[2]; }
    /// From 0, shut, to 14.
    float& mouthOpening() const { return npc.localAI[2]; }
    /// From 0, open, to 15.
    float& eyeClosure() const { return npc.localAI[3]; }
};

/// What the face is on its way to.
struct Face {
    bool opensMouth = false;
    bool shutsEye = false;
};

void StepToward(float& value, float goal, float limit) {
    if (value < goal) {
        ++value;
    }
    if (value > goal) {
        --value;
    }
    // Stops a step that passes the end of the range: WatchTarget's blending leaves fractions, and
    // 0.4 on its way to 0 would otherwise end at -0.6.
    value = Clamp(value, 0, limit);
}

void MoveFace(Head head, Face face) {
    StepToward(head.mouthOpening(), face.opensMouth ? 14 : 0, 14);
    StepToward(head.eyeClosure(), face.shutsEye ? 15 : 0, 15);
}

/// One leech for every player in reach.
void ShootLeeches(const NPC& npc) {
    const Vector2 root = npc.Center() + kTongueRoot;
    for (int slot = 0; slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        if (player.active && !player.dead && player.Distance(root) <= kTongueReach) {
            // Every leech sets out towards the head's own target; whom it is meant for goes along
            // as the slot, its last argument.
            const Vector2 heading = WithLength(npc.TargetPlayer().Center() - root, 1);
            Projectile::NewProjectile(npc.GetSpawnSource_ForProjectile(), root, heading, ProjectileID::MoonLeech, 0, 0,
                                      Main::myPlayer(), npc.whoAmI + 1, slot);
        }
    }
}

/// Lumps of life travel up every leech that has caught somebody.
void DrawLife(const NPC& npc) {
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& leech = Main::projectile[slot];
        // The order of the tests matters: ai[1] is a player's slot, as ShootLeeches sets it, only
        // once the type is known to be MoonLeech.
        if (!leech.active || leech.type != ProjectileID::MoonLeech ||
            Main::player[ToInt(leech.ai[1])].FindBuffIndex(BuffID::MoonLeech) == -1) {
            continue;
        }
        // Summon can come back with nothing, and then this leech simply gets no lump.
        if (NPC* blob = Summon(npc, npc.TargetPlayer().Center(), NPCID::MoonLordLeechBlob)) {
            blob->ai[0] = npc.whoAmI + 1;
            blob->ai[1] = slot;
            blob->netUpdate = true;
        }
    }
}

// Acts on exact ticks, so a caller must count up in whole steps from 0. Skipping 0 would mean no
// leeches, and with them no life to draw at 120, 180 and 240.
void UseTongue(const NPC& npc, float ticks) {
    if (!Main::LogicHost()) {
        return;
    }
    if (ticks == 0) {
        ShootLeeches(npc);
    } else if (ticks == 120 || ticks == 180 || ticks == 240) {
        DrawLife(npc);
    }
}

void StirSocket(Head head) {
    // Runs from 0 to 31 and begins again, also from a negative value.
    head.socketTicks() = head.socketTicks() + 1 >= 32 || head.socketTicks() + 1 < 0 ? 0 : head.socketTicks() + 1;
}

void HangLimp(Head head) {
    head.npc.damage = 0;
    head.npc.dontTakeDamage = true;
    // Sinks towards a tilt of 15 degrees, 7 percent of the remainder each tick.
    head.npc.rotation = MathHelper::Lerp(head.npc.rotation, MathHelper::Pi / 12, 0.07f);
    StirSocket(head);
    head.mouthOpening() = Min(head.mouthOpening() + 1, 14);
}

Face FightBlind(Head head) {
    constexpr float kTongueFrom = 120;
    NPC& npc = head.npc;
    npc.damage = 80;
    npc.dontTakeDamage = true;
    StirSocket(head);
    // A cycle of 555 ticks: the mouth stays shut up to 119, leeches fly at 120, and life is drawn
    // at 240, 300 and 360. The tongue stays out until the clock wraps.
    if (++head.tongueClock() >= 555) {
        head.tongueClock() = 0;
    }
    const bool usesTongue = head.tongueClock() >= kTongueFrom;
    if (usesTongue) {
        UseTongue(npc, head.tongueClock() - kTongueFrom);
    }
    return {.opensMouth = usesTongue};
}

void WatchTarget(Head head, const MoonBossEye& eye) {
    NPC& npc = head.npc;
    npc.TargetClosest(false);
    const Vector2 gap = ToTarget(npc) + Vector2(0, 22);
    eye.angle() = gap.ToRotation();
    // Full reach up to 250 from the target, half at 375, and none from 500 on.
    eye.reach() = Min(2 * (1 - Min(gap.Length() / 500, 1)), 1);
    head.mouthOpening() = MathHelper::Lerp(head.mouthOpening(), 1, 0.2f);
}

/// Rocks off the moon, in one very special world.
void ShedMoonRocks(const NPC& npc) {
    const Point tile{ToInt(npc.Center().X / kTileSize), ToInt(npc.Center().Y / kTileSize)};
    // The rocks start from the head's centre, so none are shed while that lies inside solid
    // ground.
    if (!Main::LogicHost() || !Main::getGoodWorld || !Main::remixWorld || WorldGen::SolidTile(tile.X, tile.Y)) {
        return;
    }
    for (int left = 30; left > 0; --left) {
        // Gives -15.99 to 15.99 sideways, and below from -15.99 to 0, so no rock starts downwards.
        const float speedX = RandomBetween(-1599, 1599) * 0.01f;
        const float speedY = RandomBetween(-1599, 0) * 0.01f;
        Shoot(npc, npc.Center(), {speedX, speedY}, {ProjectileID::MoonBoulder, 70, 10});
    }
}

// Charges for 180 ticks with the eye open, then holds the ray until 15 ticks before the end. The
// wanted Face changes only in that last stretch.
Face SweepRay(const NPC& npc, const MoonBossEye& eye, const MoonBossAttack& attack) {
    if (attack.ticks < kRayCharged) {
        eye.Narrow(0.05f);
        eye.GatherSparks(attack.ticks);
        return {};
    }
    if (attack.ticks < attack.length - kClosingTicks) {
        if (attack.ticks == kRayCharged && Main::LogicHost()) {
            eye.FireRay(75);
        }
        eye.FollowRay();
        return {};
    }
    // Has to be worked out before Narrow alters the reach: at 0.05 the coming step would go below
    // zero, so the test holds, while at 0.1 it does not yet.
    const bool hasJustShut = eye.reach() - 0.07f < 0;
    eye.Narrow(0.07f);
    if (hasJustShut) {
        ShedMoonRocks(npc);
    }
    return {.shutsEye = true};
}

void FireBolts(NPC& npc, const MoonBossEye& eye, const MoonBossAttack& attack) {
    // The new target is picked on tick 1; until then Track works with the one from before.
    if (attack.ticks == 1) {
        npc.TargetClosest(false);
        npc.netUpdate = true;
    }
    const Vector2 aim = eye.Track(20);
    eye.Widen(0.05f);
    eye.FireBolts(attack, aim, 30);
}

Face Fight(Head head, const MoonBossAttack& attack) {
    NPC& npc = head.npc;
    const MoonBossEye eye{npc, kEyeSize};
    switch (attack.id) {
    case Watch:
        WatchTarget(head, eye);
        return {.shutsEye = true};
    case Ray:
        return SweepRay(npc, eye, attack);
    case Tongue:
        // Sees to the leeches only; the mouth opens through the Face returned here.
        UseTongue(npc, attack.ticks);
        return {.opensMouth = true, .shutsEye = true};
    default:
        FireBolts(npc, eye, attack);
        return {};
    }
}

} // namespace

void AI_079_MoonBossHead(NPC& npc) {
    const Head head{npc};
    const NPC* core = MoonBossCoreOf(npc);
    if (core == nullptr) {
        Vanish(npc);
        return;
    }
    // The exact comparison works because MoveFace shifts the closure in whole steps. On closing,
    // this comes two ticks before 15, while the head can still be hurt.
    if (head.eyeClosure() == 13 && !npc.dontTakeDamage) {
        npc.PopAllAttachedProjectilesAndTakeDamageForThem();
    }
    // Only a first answer: FightBlind and HangLimp set it to true again further down, whatever the
    // closure says.
    npc.dontTakeDamage = head.eyeClosure() >= 15;
    npc.velocity = {};
    // Set anew each tick with no velocity, so the head follows the core rigidly and no attack has
    // to steer it.
    npc.SetCenter(core->Center() - Vector2(0, 400));

    Face face;
    if (head.state() >= 0) {
        // The hands use 0 and 1 of the same set, the head 2.
        const auto& plan = NPC::MoonLordAttacksArray[ToInt(core->ai[2])][2];
        face = Fight(head, FollowPlan(npc, {plan[0].begin(), plan[0].end()}, {plan[1].begin(), plan[1].end()}));
    } else if (head.state() == kHangsLimp) {
        HangLimp(head);
    } else if (core->ai[0] == static_cast<float>(MoonBossPhase::Dying)) {
        // Only the mode changes on this tick, and the face keeps still; HangLimp takes over on the
        // next.
        head.state() = kHangsLimp;
        return;
    } else {
        face = FightBlind(head);
    }
    MoveFace(head, face);
}

} // namespace sod
