// Fighters that hide, swim, stand guard or curl up instead of walking.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Player.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/npc/ai/fighters/Fighters.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/Wind.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/PlaceTile.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/TileObject.h"

namespace sod {

namespace Fighters {
namespace {

/// In the boredom slot: it was in the water in the last tick.
constexpr float kWasSwimming = -0.10101f;

/// The rock golem's state is one counter, which runs from `kThrowBegins` to `kWalking` during a throw.
constexpr float kDormant = 0;
// A throw takes 32 calls of ThrowRock: the first raises the state to 69, the sixteenth to 84,
// where the rock leaves, and the last to 100, where the golem walks again.
constexpr float kThrowBegins = 68;
constexpr float kRockLeaves = 84;
constexpr float kWalking = 100;

void ShedStoneDust(const NPC& npc, int motes) {
    for (int mote = 0; mote < motes; ++mote) {
        BodyDust(npc, DustID::TintableDustLighted, {}, 254, Color::White, 0.5f).velocity *= 0.2f;
    }
}

// Each condition that fails lets the gnome walk on and try again on the next tick. It sheds a mote
// even while it is in the air, and more once it has ground to stand on.
Tick TurnGnomeToStone(NPC& npc) {
    if (!AI_003_Gnomes_ShouldTurnToStone(npc)) {
        return Tick::GoesOn;
    }
    ShedStoneDust(npc, 1);
    const int x = ToInt(npc.Center().X / kTileSize);
    // The row its feet are in, with the floor one below. With tiles of 16 pixels and feet at 1600,
    // this is row 99 and the floor is row 100.
    const int y = ToInt(npc.Bottom().Y / kTileSize) - 1;
    if (!WorldGen::SolidTileAllowBottomSlope(x, y + 1)) {
        return Tick::GoesOn;
    }

    ShedStoneDust(npc, 5);
    TileObject statue;
    // Clients stop at the first test and show the dust alone. PlaceTile comes last because it
    // changes the world, so the cheaper tests must have passed.
    if (!Main::LogicHost() || !TileObject::CanPlace(x, y, TileID::GardenGnome, 0, npc.direction, statue, true) ||
        !WorldGen::PlaceTile(x, y, TileID::GardenGnome, false, false, -1, Main::rand().Next(5))) {
        return Tick::GoesOn;
    }

    if (Main::NetHost()) {
        NetMessage::SendTileSquare(-1, x, y, 3);
    }
    // The gnome is removed by hand below and not by damage, so the kill is credited here, while it
    // is still active.
    if (npc.IsNPCValidForBestiaryKillCredit()) {
        Main::BestiaryTracker.Kills.RegisterKill(npc);
    }
    npc.CountKillForBannersAndDropThem();
    npc.life = 0;
    npc.active = false;
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::TurnGnomeToStatue);
    // The NPC is inactive now, and the rest of the tick must not move it.
    return Tick::Ends;
}

Tick HideAsSwampThing(NPC& npc) {
    // Counts up to 0.
    float& hiding = npc.ai[2];
    // The roll is also made while it hides, so a wait can be replaced by a new one. Clients do not
    // roll and depend on the update.
    if (Main::LogicHost() && OneIn(240)) {
        hiding = RandomBetween(-480, -61);
        npc.netUpdate = true;
    }
    if (hiding >= 0) {
        return Tick::GoesOn;
    }

    npc.TargetClosest();
    if (npc.justHit || SeesTargetCenter(npc)) {
        // Being hit or seeing its target breaks the wait at once, and it goes on to walk in the
        // same tick.
        hiding = 0;
        return Tick::GoesOn;
    }
    Brake(npc.velocity.X, 0.9f);
    if (++hiding == 0) {
        // A small speed for the first tick out of hiding, so that it does not begin that walk from
        // a standstill.
        npc.velocity.X = 0.1f * npc.direction;
    }
    return Tick::Ends;
}

// The state is 0 while hidden, runs from -16 up to -1 while it appears, and is 1 from then on.
// That last value counts as busy for the steps that follow, until one of them changes it.
Tick LieInWaitAsPsycho(NPC& npc) {
    constexpr float kHidden = 0;
    constexpr float kRevealBegins = -16;
    constexpr float kRevealed = 1;
    float& state = npc.ai[2];
    if (state > kHidden) {
        npc.alpha = 0;
        return Tick::GoesOn;
    }

    if (state == kHidden) {
        npc.alpha = 200;
        npc.TargetClosest();
        // Falling at up to 2 is tolerated, while a sideways or upward movement of any size gives
        // it away.
        const bool disturbed = npc.velocity.X != 0 || npc.velocity.Y < 0 || npc.velocity.Y > 2 || npc.justHit;
        if (disturbed || (!npc.TargetPlayer().dead && TargetDistance(npc) < 170)) {
            state = kRevealBegins;
        }
    } else {
        // Sixteen ticks take the alpha from 200 to 8, and the first tick in the revealed state
        // clears the rest.
        npc.alpha = Max(npc.alpha - 12, 0);
        if (++state == kHidden) {
            // The count must not rest at 0, because that would read as hidden and start the wait
            // again.
            state = kRevealed;
            npc.velocity.X = 2 * npc.direction;
        }
    }
    return Tick::Ends;
}

void EmergeAsMerman(NPC& npc) {
    // An alpha of 255 marks the first tick. It is lowered in this same call, so the leap and the
    // burst of blood happen once. At 15 per tick it is fully visible after 17 ticks.
    if (npc.alpha == 255) {
        npc.TargetClosest();
        npc.netUpdate = true;
        npc.velocity.Y = -6;
        npc.spriteDirection = npc.direction;
        for (int drop = 0; drop < 35; ++drop) {
            BodyDust(npc, DustID::Blood, npc.velocity * 0.5f, 0, {}, 1.3f);
        }
    }

    npc.alpha = Max(npc.alpha - 15, 0);
    if (npc.alpha == 0) {
        return;
    }
    BodyDust(npc, DustID::Blood, npc.velocity * 0.3f);
    BodyDust(npc, DustID::Blood, npc.velocity * 0.3f);
    if (OneIn(3)) {
        BodyDust(npc, DustID::Blood, {}, 120).velocity *= 0.1f;
    }
}

void ResizeKeepingCenter(NPC& npc, Vector2 size) {
    // Read before the size changes, because the centre depends on it. Otherwise the body would
    // shift each time it enters or leaves the water.
    const Vector2 center = npc.Center();
    npc.SetSize(size);
    npc.SetCenter(center);
}

void Swim(NPC& npc, bool isMerman) {
    npc.TargetClosest();
    if (npc.collideX) {
        // The collision has already altered the present speed, so the rebound is taken from the
        // one before it.
        npc.velocity.X = -npc.oldVelocity.X;
    }
    FaceMotionX(npc);

    const bool sinking = npc.velocity.Y > 0;
    if (!Collision::CanHit(npc.position, npc.width, npc.height, npc.TargetPlayer().Center(), 1, 1)) {
        // With no clear line to the target it heads diagonally upwards, slowly while it sinks and
        // fastest while it already rises.
        const float speed = sinking ? 3 : npc.velocity.Y < 0 ? 8 : 5;
        Blend(npc, WithLength({npc.direction, -1}, speed), sinking ? 24 : 9);
    } else if (isMerman) {
        const Vector2 offset = ToTarget(npc);
        // The speed grows with the difference in height: 400 pixels give 11, anything up to 160
        // gives 5, and from 760 on it stays at 20.
        Blend(npc, WithLength(offset, Clamp(Abs(offset.Y) / 40 + 1, 5, 20)), sinking ? 29 : 4);
    } else {
        Blend(npc, WithLength(ToTarget(npc), 5), 19);
    }
}

Tick SwimOrWade(NPC& npc) {
    const bool isMerman = npc.type == NPCID::ZombieMerman;
    float& swimMark = npc.ai[3];
    if (isMerman) {
        EmergeAsMerman(npc);
    } else {
        SetKnockBackShare(npc, 0.4f);
        // The body is long and low in water and upright on land. This is set again every tick, as
        // is the knockback share, which the water then overrides.
        ResizeKeepingCenter(npc, npc.wet ? Vector2(34, 24) : Vector2(18, 40));
    }

    npc.noGravity = npc.wet;
    if (npc.wet) {
        npc.knockBackResist = 0;
        // Swimming ends the tick, so CountBoredom does not touch the slot and the mark can be
        // compared exactly when it comes ashore.
        swimMark = kWasSwimming;
        Swim(npc, isMerman);
        return Tick::Ends;
    }

    if (swimMark == kWasSwimming) {
        swimMark = 0;
        // Runs once, on the first dry tick, and gives it the push to get out: a speed of 4 becomes
        // 8, while 9 would become 18 and is held to the cap.
        npc.velocity = WithLength(npc.velocity, Min(npc.velocity.Length() * 2, isMerman ? 15 : 10));
        FaceMotionX(npc);
        npc.spriteDirection = npc.direction;
    }
    return Tick::GoesOn;
}

Tick WorshipAsCultist(NPC& npc) {
    constexpr float kBowBegins = 1000;
    constexpr float kBowEnds = 1300;
    float& bowTimer = npc.ai[0];
    // A negative value in the boredom slot names the idol: -8 means slot 7. From 0 upwards it is
    // ordinary boredom, the result is negative, and the cultist behaves as an archer.
    const int idolSlot = -1 - ToInt(npc.ai[3]);
    if (idolSlot < 0) {
        if (bowTimer >= kBowBegins) {
            // Wander counts idle ticks in this slot. Left at 1000 or more, it would turn the
            // cultist round on its first still tick.
            bowTimer = 0;
        }
        npc.damage = npc.defDamage;
        return Tick::GoesOn;
    }

    NPC& idol = NPCInSlot(ToFloat(idolSlot));
    // It does no contact damage while it worships. The branch above restores it once the idol is
    // gone from the slot.
    npc.damage = 0;
    npc.directionY = -1;
    Brake(npc.velocity.X, 0.93f);
    if (const int side = SignOf(idol.Center().X - npc.Center().X); side != npc.direction) {
        npc.velocity.X = 0;
        npc.direction = side;
        npc.netUpdate = true;
    }

    // The first hit on any worshipper is passed on to the idol. Later ones leave its mark alone.
    if (float& ritualDisturbed = idol.localAI[0]; npc.justHit && Main::LogicHost() && ritualDisturbed == 0) {
        ritualDisturbed = 1;
    }
    // The first tick lifts the timer to 1001. After that it cycles between 1000 and 1300, so one
    // bow takes 300 ticks.
    bowTimer = Max(bowTimer, kBowBegins) + 1;
    if (bowTimer >= kBowEnds) {
        bowTimer = kBowBegins;
        npc.netUpdate = true;
    }
    return Tick::Ends;
}

// Keeps the officer invulnerable for as long as its bubble lives, then waits before it summons
// another. The link is positive while the bubble is up, so the officer also counts as busy and
// does not wander off by day.
void KeepForceBubble(NPC& npc) {
    constexpr float kBubbleIsUp = -1;
    // The bubble's slot plus one, or 0.
    float& bubbleLink = npc.ai[2];
    float& cooldown = npc.localAI[0];
    if (Main::LogicHost() && bubbleLink == 0 && cooldown == 0) {
        if (NPC* bubble = Summon(npc, npc.Center(), NPCID::ForceBubble, npc.whoAmI)) {
            float& protectedSlot = bubble->ai[0];
            protectedSlot = npc.whoAmI;
            bubble->netUpdate = true;
            bubbleLink = bubble->whoAmI + 1;
        }
        // Set even if the summon failed. The check below then finds no bubble, and the full wait
        // begins before the next attempt.
        cooldown = kBubbleIsUp;
        npc.netUpdate = true;
    }

    const int slot = ToInt(bubbleLink) - 1;
    // The type is compared too, because a slot can be taken by another NPC after the bubble is
    // gone.
    npc.dontTakeDamage =
        slot >= 0 && slot < Main::maxNPCs && Main::npc[slot].active && Main::npc[slot].type == NPCID::ForceBubble;
    if (npc.dontTakeDamage) {
        return;
    }
    bubbleLink = 0;
    if (cooldown == kBubbleIsUp) {
        // It also counts this tick, leaving 179, and the next bubble comes 180 ticks after the
        // loss was noticed.
        cooldown = 180;
    }
    if (cooldown > 0) {
        --cooldown;
    }
}

// Without hits the tension reaches 300 in 300 ticks, and each tick with a hit adds 16 in place of
// 1. In the air it waits at that level until it lands. A curl lasts 120 ticks on the ground, but
// 11 if it falls or rises faster than 1 throughout.
Tick CurlUpAsGraniteGolem(NPC& npc) {
    // Builds up to a curl; negative while it is curled.
    float& tension = npc.ai[2];
    // Follows the tension left by the last tick, so the protection begins and ends one tick after
    // the curl does.
    npc.dontTakeDamage = tension < 0;
    if (tension >= 0) {
        if (tension < 300) {
            tension += npc.justHit ? 16 : 1;
        } else if (IsOnGround(npc)) {
            tension = -120;
            npc.netUpdate = true;
        }
        return Tick::GoesOn;
    }

    tension += Abs(npc.velocity.Y) > 1 ? 11 : 1;
    npc.velocity.X *= 0.9f;
    if (Abs(npc.velocity.X) < 0.001f) {
        // Keeps a trace of speed in the direction it faces, so that it does not come to rest while
        // curled.
        npc.velocity.X = 0.001f * npc.direction;
    }
    if (tension >= 0) {
        npc.netUpdate = true;
        npc.velocity.X += 0.3f * npc.direction;
    }
    return Tick::Ends;
}

struct RockGolem : RockGolemView<NPC> {
    void SetOff() const {
        // Also ends a throw. Clearing the boredom is what lets it chase, because a dormant golem
        // is held above the limit.
        state() = kWalking;
        Fighter{npc}.boredom() = 0;
        npc.netUpdate = true;
        npc.velocity.X = 0.01f * npc.direction;
    }

    bool TouchesTarget() const { return npc.TargetPlayer().Hitbox().Intersects(npc.Hitbox()); }
};

void ThrowRock(RockGolem golem) {
    NPC& npc = golem.npc;
    ++golem.state();
    Brake(npc.velocity.X, 0.9f, 0.001f);
    if (Abs(npc.velocity.Y) > 1) {
        // Being thrown or falling breaks off the throw. At 0 neither of the tests below matches,
        // so no rock leaves in this tick.
        golem.state() = kDormant;
    }

    if (golem.state() == kRockLeaves && Main::LogicHost() && !golem.TouchesTarget() && SeesTarget(npc)) {
        // The scatter changes the length as well as the angle, and the length is set back to 8
        // when it is shot. If the two centres coincide, the rock flies the way the golem faces.
        const Vector2 aim =
            ToTarget(npc).SafeNormalize({npc.direction, 0}) * 8 + Main::rand().NextVector2Square(-0.8f, 0.8f);
        Shoot(npc, npc.Center(), WithLength(aim, 8),
              {.type = ProjectileID::RockGolemRock, .damage = 20, .knockBack = 1});
    }
    if (golem.state() >= kWalking) {
        golem.SetOff();
    }
}

Tick RunRockGolem(NPC& npc) {
    const RockGolem golem{npc};
    const auto hasTarget = [&] {
        return npc.HasPlayerTarget() && npc.TargetPlayer().active && !npc.TargetPlayer().dead;
    };
    if (!hasTarget()) {
        // The argument is false for a dormant golem, so that it looks for a target without being
        // awake.
        npc.TargetClosest(IsAwakeGolem(npc));
    }
    const bool isNear = hasTarget() && TargetDistance(npc) < 320;

    // The boredom written here, 65, lies above the limit of 60, and repeating it every tick keeps
    // CountBoredom from carrying it past 600 and back to 0.
    if (golem.state() == kDormant) {
        // Too bored to chase anybody.
        Fighter{npc}.boredom() = 65;
        if (isNear && Collision::CanHit(npc.TargetPlayer(), npc)) {
            golem.SetOff();
        }
    } else if (golem.state() < kWalking) {
        ThrowRock(golem);
        // The golem must stand and brake during a throw, so the walk is left out.
        return Tick::Ends;
    } else if (IsOnGround(npc) && isNear && (golem.TouchesTarget() || SeesTarget(npc))) {
        // This tick still walks on. ThrowRock takes over with the next one.
        golem.state() = kThrowBegins;
        npc.netUpdate = true;
    }
    return Tick::GoesOn;
}

} // namespace

bool IsAwakeGolem(const NPC& npc) {
    return npc.ai[2] > kDormant;
}

Tick RunLurker(NPC& npc) {
    switch (npc.type) {
    case NPCID::Gnome:
        return TurnGnomeToStone(npc);
    case NPCID::SwampThing:
        return HideAsSwampThing(npc);
    case NPCID::Psycho:
        return LieInWaitAsPsycho(npc);
    case NPCID::CreatureFromTheDeep:
    case NPCID::ZombieMerman:
        return SwimOrWade(npc);
    case NPCID::CultistArcherBlue:
    case NPCID::CultistArcherWhite:
        return WorshipAsCultist(npc);
    case NPCID::MartianOfficer:
        KeepForceBubble(npc);
        // The bubble works alongside the walk and does not replace it.
        return Tick::GoesOn;
    case NPCID::GraniteGolem:
        return CurlUpAsGraniteGolem(npc);
    case NPCID::RockGolem:
        return RunRockGolem(npc);
    default:
        return Tick::GoesOn;
    }
}

} // namespace Fighters

bool AI_003_Gnomes_ShouldTurnToStone(const NPC& npc) {
    if (Main::remixWorld) {
        // In this kind of world the place decides instead of the hour: the lowest 350 rows turn it
        // to stone.
        return npc.position.Y / kTileSize > Main::maxTilesY - 350;
    }
    return Main::dayTime && WorldGen::InAPlaceWithWind(npc.position, npc.width, npc.height);
}

} // namespace sod
