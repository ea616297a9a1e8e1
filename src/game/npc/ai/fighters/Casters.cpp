// The medusa's gaze, and the goblin summoner's flights and summonings.
#include "content/ids/BuffID.h"
#include "content/ids/DustID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/NPC.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/fighters/Fighter.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod::Fighters {
namespace {

// Two separate fighters are run here, each as a small state machine kept in npc.ai and each
// telling its caller by the returned Tick whether the turn ends there. RunMedusa either counts
// down a recovery, looks for a chance to begin, or hands over to Stare, which turns local players
// to stone. RunGoblinSummoner first sets the stance for the current phase through HoldStance, then
// runs that phase's function. Those functions switch phase with Enter, and the usual round is
// walking, summoning, rising, crossing, descending and walking again.
constexpr float kWindUpTicks = 20;

struct Medusa {
    NPC& npc;

    /// Positive while she recovers; negative through the wind-up and then the gaze, counting up.
    float& timer() const { return npc.ai[2]; }
    bool IsEnraged() const { return npc.life < npc.lifeMax / 3; }
    float GazeTicks() const { return IsEnraged() ? 240 : 180; }
};

/// A mote on a ring before her face, which widens as `ticks` pass.
void GatherGold(const NPC& npc, float ahead, float ticks) {
    const Vector2 face = npc.Top() + npc.netOffset + Vector2(npc.spriteDirection * ahead, ahead);
    // The radius is about 23 pixels at 0 ticks and 30 at 44. The mote's own velocity points back
    // along the spoke, so it drifts inward.
    const Vector2 spoke = Main::rand().NextVector2Unit() * MathHelper::Lerp(20, 30, (3 * ticks + 50) / 182);
    Dust::NewDustPerfect(face + spoke, DustID::GoldFlame, npc.velocity - spoke * 0.05f).noGravity = true;
}

bool MeetsGaze(const NPC& npc, const Player& player) {
    const Vector2 offset = player.Center() - npc.Center();
    const float distance = offset.Length();
    // The player must be on the side she faces and must be facing her. A player exactly above or
    // below her has an offset of 0 and fails both tests.
    const bool faceToFace = offset.X * npc.direction > 0 && offset.X * player.direction < 0;
    // Within 45 degrees of level. An offset of (300, 200) is about 361 long and needs more than
    // 255 sideways, so it passes; (200, 300) does not. Below 30 pixels the angle is ignored.
    const bool inCone = Abs(offset.X) > distance * std::cos(MathHelper::PiOver4) || distance < 30;
    if (distance >= 700 || !faceToFace || !inCone) {
        return false;
    }

    // Tries her centre, then 16 pixels above it, then 8 below. One clear line is enough.
    for (const int drop : {0, -16, 8}) {
        if (Collision::CanHitLine(npc.Center() + Vector2(0, drop), 1, 1, player.Center(), 1, 1)) {
            return true;
        }
    }
    return false;
}

void PetrifyLocalPlayer(Medusa medusa) {
    ForEachOwnPlayer([&](Player& player) {
        if (player.active && !player.dead && !player.creativeGodMode && player.FindBuffIndex(BuffID::Stoned) == -1 &&
            MeetsGaze(medusa.npc, player)) {
            // The timer is negative here, so the stone lasts for the rest of the gaze plus 60
            // ticks: at -100 that is 160, or 190 when enraged. Players already stoned are passed
            // over, so the time is not renewed.
            player.AddBuff(BuffID::Stoned, ToInt(60 - medusa.timer()) + (medusa.IsEnraged() ? 30 : 0));
        }
    });
}

void Stare(Medusa medusa) {
    NPC& npc = medusa.npc;
    const float gazeTicks = medusa.GazeTicks();
    // Taken before the timer moves on: -20 on the first tick of the wind-up and 0 on the first
    // tick of the gaze.
    const float ticksIntoGaze = medusa.timer() + gazeTicks;
    Lighting::AddLight(npc.Center(), 0.9f, 0.75f, 0.1f);
    npc.velocity.X *= 0.9f;
    // A hit or fast vertical movement breaks the gaze, with a shorter recovery than one that runs
    // its course: 180 ticks against 300, or 120 against 240 when enraged.
    if (npc.velocity.Y < -2 || npc.velocity.Y > 4 || npc.justHit) {
        medusa.timer() = medusa.IsEnraged() ? 120 : 180;
    } else if (++medusa.timer() == 0) {
        medusa.timer() = medusa.IsEnraged() ? 240 : 300;
    }

    if (ticksIntoGaze < 0) {
        if (ticksIntoGaze == -kWindUpTicks) {
            SoundEngine::PlaySound(SoundID::NPCKilled, npc.position, 17);
        }
        GatherGold(npc, 6, ticksIntoGaze + kWindUpTicks);
        GatherGold(npc, 6, ticksIntoGaze + kWindUpTicks);
        return;
    }

    // An enraged gaze lasts 240 ticks, so its last 60 give off no motes.
    if (ticksIntoGaze < 180 && (OneIn(3) || ToInt(medusa.timer()) % 3 == 0)) {
        GatherGold(npc, 10, ticksIntoGaze);
    }
    // Each client judges its own players. The timer is tested again because the gaze may have
    // ended or been broken above, which leaves it positive.
    if (Main::LogicClient() && medusa.timer() < 0) {
        PetrifyLocalPlayer(medusa);
    }
}

struct Summoner {
    /// The negative phases are flight.
    enum class Phase { Descending = -4, Crossing, Rising, HomingIn, Walking, Summoning };

    NPC& npc;

    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[3])); }
    float& timer() const { return npc.ai[2]; }
    /// While crossing: the side it flies to.
    float& side() const { return npc.ai[2]; }
    float& ballTimer() const { return npc.localAI[3]; }

    // Also clears side(), which shares its slot with the timer, so a side has to be set after
    // entering a phase.
    void Enter(Phase next) const {
        npc.ai[3] = static_cast<float>(next);
        timer() = 0;
    }
};

using Phase = Summoner::Phase;

void HoldStance(Summoner summoner) {
    NPC& npc = summoner.npc;
    // In flight she passes through tiles. That is why HomeIn and Descend let her walk only once
    // she is outside them.
    npc.noGravity = npc.noTileCollide = summoner.phase() < Phase::Walking;
    if (summoner.phase() >= Phase::Walking) {
        const bool summoning = summoner.phase() == Phase::Summoning;
        summoner.ballTimer() = 0;
        npc.rotation *= 0.9f;
        npc.defense = npc.defDefense + (summoning ? 10 : 0);
        SetKnockBackShare(npc, summoning ? 0 : 0.35f);
        return;
    }

    npc.knockBackResist = 0;
    npc.defense = ToInt(npc.defDefense * 1.1);
    FaceMotionX(npc);
    npc.rotation = 0.1f * npc.velocity.X;
    // Compared with a new random number on every flying tick, so a ball comes after 21 ticks at
    // the earliest and 180 at the latest.
    if (Main::LogicHost() && ++summoner.ballTimer() > RandomBetween(20, 179)) {
        summoner.ballTimer() = 0;
        Summon(npc, npc.Center() + npc.velocity, NPCID::ChaosBall);
    }
}

void HomeIn(Summoner summoner) {
    NPC& npc = summoner.npc;
    npc.TargetClosest();
    const float distance = TargetDistance(npc);
    // The wanted speed grows with distance, to 13 at 1000 pixels, so a far-off target is caught up
    // with faster.
    Blend(npc, WithLength(ToTarget(npc), distance / 200 + 8), 39);
    if (distance < 500 && !IsInsideTiles(npc)) {
        summoner.Enter(Phase::Walking);
    }
}

void Rise(Summoner summoner) {
    NPC& npc = summoner.npc;
    npc.velocity = {npc.velocity.X * 0.99f, Max(npc.velocity.Y - 0.2f, -10)};
    // Y grows downward, so this means she has climbed more than 200 pixels above the target.
    if (ToTarget(npc).Y > 200) {
        npc.TargetClosest();
        summoner.Enter(Phase::Crossing);
        summoner.side() = ToTarget(npc).X > 0 ? 1 : -1;
    }
}

void Cross(Summoner summoner) {
    NPC& npc = summoner.npc;
    if (npc.direction == 0) {
        npc.TargetClosest();
    }
    if (summoner.side() == 0) {
        summoner.side() = npc.direction;
    }
    npc.velocity = {Clamp(npc.velocity.X + 0.3f * summoner.side(), -10, 10), npc.velocity.Y * 0.9f};

    const float offset = ToTarget(npc).X;
    // True once she is more than 300 pixels past the target: flying right (side 1), the target
    // lies at -301 or beyond. That case is taken first, so the 800 pixel test below only catches a
    // target still far ahead.
    if (offset * summoner.side() < -300) {
        summoner.Enter(Phase::Descending);
    } else if (Abs(offset) > 800) {
        summoner.Enter(Phase::HomingIn);
    }
}

void Descend(Summoner summoner) {
    NPC& npc = summoner.npc;
    ++summoner.timer();
    npc.velocity.Y += 0.1f;
    if (npc.velocity.Length() > 4) {
        npc.velocity *= 0.9f;
    }

    bool hasFloor = false;
    for (const int column : {-1, 0, 1}) {
        // Looks at the tile 12 pixels below her feet, in her centre column and the ones beside it;
        // one solid tile is floor enough.
        const Tile tile = Main::tile(CenterTile(npc).X + column, ToInt(npc.Bottom().Y + 12) / kTileSize);
        hasFloor |= tile.active() && Main::tileSolid[tile.type()];
    }
    if (hasFloor && !IsInsideTiles(npc)) {
        summoner.Enter(Phase::Walking);
    } else if (summoner.timer() > 300 || ToTarget(npc).Y < -200) {
        summoner.Enter(Phase::HomingIn);
    }
}

void CallApparition(Summoner summoner) {
    NPC& npc = summoner.npc;
    const Vector2 focus = npc.Center() - Vector2(0, 70);
    npc.velocity.X *= 0.8f;
    // The apparition appears on tick 60 exactly, so just one comes of each summoning; the phase
    // runs on until tick 90.
    if (++summoner.timer() == 60 && Main::LogicHost()) {
        Summon(npc, focus + Vector2(0, 18), NPCID::ShadowFlameApparition);
    }
    if (summoner.timer() >= 90) {
        summoner.Enter(Phase::Rising);
    }

    for (int mote = 0; mote < 2; ++mote) {
        const Vector2 spoke = Main::rand().NextVector2CircularEdge(40, 40);
        Dust::NewDustPerfect(focus + npc.netOffset + spoke, DustID::Shadowflame, spoke.RotatedBy(0.5) * -0.1f)
            .noGravity = true;
    }
}

void BideTime(Summoner summoner) {
    NPC& npc = summoner.npc;
    const bool hasEnoughMinions = NPC::CountNPCS(NPCID::ShadowFlameApparition) > 9;
    // With ten or more apparitions about she calls no more, and the doubled count brings her to
    // 360, and so into flight, after 180 ticks.
    summoner.timer() += hasEnoughMinions ? 2 : 1;
    if (IsOnGround(npc) && !hasEnoughMinions) {
        if (summoner.timer() >= 180) {
            summoner.Enter(Phase::Summoning);
        }
    } else if (summoner.timer() >= 360) {
        summoner.Enter(Phase::Rising);
        npc.velocity.Y -= 3;
    }

    // Comes after the choices above and overrides them, so a summoning entered this tick is
    // dropped if the target is too far away.
    if (npc.HasValidTarget() && TargetDistance(npc) > 800) {
        summoner.Enter(Phase::HomingIn);
    }
    if (npc.TargetPlayer().dead) {
        npc.TargetClosest();
        if (npc.TargetPlayer().dead) {
            npc.EncourageDespawn(1);
        }
    }
}

} // namespace

Tick RunMedusa(NPC& npc) {
    const Medusa medusa{npc};
    if (medusa.timer() < 0) {
        Stare(medusa);
        return Tick::Ends;
    }

    if (medusa.timer() > 0) {
        --medusa.timer();
    } else if (TargetIsAhead(npc) && IsOnGround(npc) && TargetDistance(npc) < 900 && SeesTargetCenter(npc)) {
        // Gives -200, or -260 when enraged: 20 ticks of wind-up followed by the whole gaze.
        medusa.timer() = -medusa.GazeTicks() - kWindUpTicks;
        npc.netUpdate = true;
    }
    return Tick::GoesOn;
}

Tick RunGoblinSummoner(NPC& npc) {
    const Summoner summoner{npc};
    HoldStance(summoner);
    switch (summoner.phase()) {
    case Phase::HomingIn:
        HomeIn(summoner);
        return Tick::Ends;
    case Phase::Rising:
        Rise(summoner);
        return Tick::Ends;
    case Phase::Crossing:
        Cross(summoner);
        return Tick::Ends;
    case Phase::Summoning:
        CallApparition(summoner);
        return Tick::Ends;
    case Phase::Descending:
        Descend(summoner);
        break;
    case Phase::Walking:
        BideTime(summoner);
        break;
    }
    return Tick::GoesOn;
}

} // namespace sod::Fighters
