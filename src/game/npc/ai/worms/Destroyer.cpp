// The mechanical worm: a long armoured chain that digs after its target and fires from its flanks in the open.
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/worms/Worm.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

using namespace Worms;

/// The segments that hang in a bunch below the mechanical queen.
constexpr int kHangingSegments = 10;

bool IsHead(const NPC& npc) {
    return npc.type == NPCID::TheDestroyer;
}

// Relies on the ids from the head through the tail being consecutive, so one range test covers
// head, body and tail.
bool IsPart(const NPC& npc) {
    return npc.type >= NPCID::TheDestroyer && npc.type <= NPCID::TheDestroyerTail;
}

/// How many segments it is from the head, or 0 if that is not one of the first few or there is no queen.
int RankBelowQueen(const NPC& npc) {
    // The head is placed by HangFromQueen, so it takes no rank here.
    if (IsHead(npc) || !NPC::IsMechQueenUp()) {
        return 0;
    }
    int rank = 0;
    int slot = ToInt(npc.ai[1]);
    while (slot > 0 && slot < Main::maxNPCs) {
        NPC& ahead = Main::npc[slot];
        // The count rises before the link is judged, so the segment right behind the head gets 1.
        // The third one steps over the second and the first and reaches the head with 3.
        ++rank;
        if (!ahead.active || !IsPart(ahead)) {
            return 0;
        }
        if (IsHead(ahead)) {
            return rank;
        }
        // Ten links without meeting the head means the segment hangs too far back and trails
        // normally. The limit also ends the walk if the links ever form a ring.
        if (rank == kHangingSegments) {
            return 0;
        }
        slot = ToInt(Segment{ahead}.previous());
    }
    return rank;
}

void FadeIn(Segment segment) {
    NPC& npc = segment.npc;
    // A segment waits until its leader is at 127 or less, which makes the worm appear from the
    // front backwards. From 255 the leader goes 213, 171, 129, 87, so its follower starts after
    // four steps.
    if (npc.alpha == 0 || (!IsHead(npc) && segment.Leader().alpha > 127)) {
        return;
    }
    for (int spark = 0; spark < 2; ++spark) {
        Dust& dust = BodyDust(npc, DustID::RedLaser, {}, 100, {}, 2);
        dust.noGravity = true;
        dust.noLight = true;
    }
    npc.alpha = Max(npc.alpha - 42, 0);
}

// The threshold is drawn anew on each call, so the shot grows likelier as the charge rises:
// impossible below 1400, about one chance in two per call near 13700. At no more than 3 a call, at
// least 467 calls pass between shots.
void FireNowAndThen(NPC& body) {
    float& charge = body.localAI[0];
    charge += RandomBetween(0, 3);
    if (charge < RandomBetween(1400, 25999)) {
        return;
    }
    // Spent before the sight test, so a blocked view costs the whole charge and the wait starts
    // over.
    charge = 0;
    body.TargetClosest();
    if (!SeesTarget(body)) {
        return;
    }
    const Vector2 flank = body.Center();
    const Vector2 aim = ExactCenter(body.TargetPlayer()) - flank + RandomOffset(20);
    const Vector2 velocity = WithLength(aim, 8) + RandomOffset(20) * 0.05f;
    // Starting five ticks of travel ahead puts the bolt about 40 pixels out from the segment's
    // centre.
    Shoot(body, flank + velocity * 5, velocity,
          {.type = ProjectileID::DeathLaser, .damage = body.GetAttackDamage_ForProjectiles(22, 18), .timeLeft = 300});
    body.netUpdate = true;
}

// Runs for each segment, not just the head, because it also stores the open-air state in
// localAI[1] and lights the segment. The returned value matters for the head, which digs on true
// and falls on false.
bool FeelsGround(NPC& npc) {
    float& isInOpen = npc.localAI[1];
    isInOpen = IsInGround(npc, false) ? 0 : 1;
    if (isInOpen == 0) {
        return true;
    }
    const bool hasLostProbe = npc.type == NPCID::TheDestroyerBody && npc.ai[2] == 1;
    if (!hasLostProbe) {
        const Point cell = CenterTile(npc);
        Lighting::AddLight(cell.X, cell.Y, 0.3f, 0.1f, 0.05f);
    }
    // Y grows downward, so this is a head below its target and out of reach of the players. It
    // counts as being in ground and can steer back up through open space instead of falling on.
    return IsHead(npc) && npc.position.Y > npc.TargetPlayer().position.Y && IsFarFromPlayers(npc);
}

/// Sinks away, and is gone as soon as any part of it is below the caverns' top.
void Retreat(NPC& npc, float& topSpeed) {
    npc.velocity.Y += 1;
    // Below the surface the pull doubles, and the raised top speed lets Fall, which caps the
    // downward speed, go up to 32 instead of 16.
    if (ToDouble(npc.position.Y) > Main::worldSurface * kTileSize) {
        npc.velocity.Y += 1;
        topSpeed = 32;
    }
    if (ToDouble(npc.position.Y) > Main::rockLayer * kTileSize) {
        for (int slot = 0; slot < Main::maxNPCs; ++slot) {
            // Matches by aiStyle, not by chain, so the caller's own slot and other worms of that
            // style are switched off too. The caller still finishes its tick on the inactive slot.
            if (Main::npc[slot].aiStyle == npc.aiStyle) {
                Main::npc[slot].active = false;
            }
        }
    }
}

void Trail(Segment segment, int rank) {
    const int length = ToInt(segment.npc.scale * 44);
    if (rank == 0) {
        Follow(segment, static_cast<float>(length));
        return;
    }
    NPC& npc = segment.npc;
    const Vector2 offset = segment.Leader().Center() - ExactCenter(npc);
    // The aim point sits below the leader, less so further down the bunch. At scale 1 rank 1 aims
    // 44 pixels under its leader and rank 10 only 4.4.
    const float drop = Clamp(length * (1 - 0.1f * (rank - 1)), 0, static_cast<float>(length));
    const Vector2 toPlace = offset + Vector2(0, drop);
    // Leaves the segment short of its aim point by a distance that grows with rank. The division
    // is between integers: 44 / 10 gives 4, so rank 1 stops 4 pixels away and rank 10 stops 40
    // away.
    npc.position += toPlace - WithLength(toPlace, static_cast<float>(rank * (length / kHangingSegments)));
    npc.velocity = Vector2::Zero;
    npc.rotation = offset.ToRotation() + kQuarterTurn;
}

void Dig(NPC& head, Vector2 offset, Pace pace) {
    Rumble(head, offset.Length());
    const Vector2 wanted = WithLength(offset, pace.topSpeed);
    // Head and target in the same cell give no direction, so the head keeps its velocity for this
    // tick.
    if (wanted == Vector2::Zero) {
        return;
    }
    Vector2& velocity = head.velocity;
    // When both axes already head the right way this comes on top of Steer's own step, so the
    // usual gain is 0.15 + 0.1 = 0.25 per axis and tick.
    if (velocity.X * wanted.X > 0 && velocity.Y * wanted.Y > 0) {
        const float boost = Main::getGoodWorld ? 0.18f : 0.15f;
        velocity.X += boost * SignOf(wanted.X - velocity.X);
        velocity.Y += boost * SignOf(wanted.Y - velocity.Y);
    }
    Steer(velocity, wanted, offset, pace);
}

/// The queen carries the head below her, and it swings as she flies.
void HangFromQueen(NPC& head) {
    const NPC& queen = Main::npc[NPC::mechQueen];
    const Vector2 grip = queen.GetMechQueenCenter();
    const float swing = queen.velocity.X * 0.025f;
    // The point 100 pixels under the grip is turned about it, then shifted by her velocity. With
    // the queen flying right at 10 the swing is 0.25 radians, and the head lags about 25 pixels to
    // her left.
    head.SetCenter((grip + Vector2(0, 100)).RotatedBy(ToDouble(swing), grip) + queen.velocity);
    head.velocity = Vector2::Zero;
    head.rotation = swing * 0.75f + MathHelper::Pi;
}

} // namespace

// Counts body segments without head or tail; the caller adds one more entry for the tail.
int Worms::GetDestroyerSegmentsCount() {
    return Main::getGoodWorld ? 100 : 80;
}

bool NPC::IsMechQueenUp() {
    if (mechQueen < 0 || mechQueen >= Main::maxNPCs) {
        return false;
    }
    // The slot may since hold another creature, so the type is checked as well. A stale slot is
    // reset to -1, which lets later calls stop at the range test.
    const NPC& queen = Main::npc[mechQueen];
    if (!queen.active || queen.type != NPCID::ZirarozodUdore) {
        mechQueen = -1;
        return false;
    }
    return true;
}

Vector2 NPC::GetMechQueenCenter() const {
    return type == NPCID::ZirarozodUdore && IsMechQueenUp() ? Center() - Vector2(0, 14) : Center();
}

void AI_037_Destroyer(NPC& npc) {
    const Segment segment{npc};
    const int rank = RankBelowQueen(npc);
    if (segment.head() > 0) {
        // Points each segment at the head's slot, so that the worm shares one pool of life.
        npc.realLife = Min(ToInt(segment.head()), Main::maxNPCs);
    }
    if (!npc.HasPlayerTarget() || npc.TargetPlayer().dead) {
        npc.TargetClosest();
    }
    FadeIn(segment);
    // A broken link kills the segment behind it, which then has no life left and breaks the next
    // link, so death runs down the chain to the tail.
    if (!IsHead(npc) && (segment.previous() <= 0 || segment.Leader().life <= 0)) {
        npc.life = 0;
        npc.HitEffect(0, 10);
        npc.checkDead();
    }
    if (Main::LogicHost()) {
        // No next link means the worm has not grown yet. The list holds 80 bodies and a tail in
        // the normal world.
        if (IsHead(npc) && segment.next() == 0) {
            List<int> parts(GetDestroyerSegmentsCount() + 1, NPCID::TheDestroyerBody);
            parts.Last() = NPCID::TheDestroyerTail;
            GrowWhole(npc, parts);
        } else if (npc.type == NPCID::TheDestroyerBody) {
            FireNowAndThen(npc);
        }
    }

    Pace pace{16, Main::getGoodWorld ? 0.12f : 0.1f};
    bool inGround = FeelsGround(npc);
    // Must follow FeelsGround and precede the movement: it overrides a head that felt ground, so
    // that it falls, and the raised top speed has to reach Fall.
    if (Main::IsItDay() || npc.TargetPlayer().dead) {
        Retreat(npc, pace.topSpeed);
        inGround = false;
    }
    // Segments behind the head are placed by their leader and take no part in steering.
    if (segment.IsLed()) {
        Trail(segment, rank);
        return;
    }

    const Vector2 offset = OffsetToTarget(npc);
    if (inGround) {
        Dig(npc, offset, pace);
    } else {
        npc.TargetClosest();
        Fall(npc, offset, pace, 0.15f);
    }
    FinishHead(npc, inGround, true);
    // Comes last because it replaces the position, velocity and rotation that the steering and
    // FinishHead have just set.
    if (IsHead(npc) && NPC::IsMechQueenUp()) {
        HangFromQueen(npc);
    }
}

} // namespace sod
