// The king of the pumpkin moon and the two blades that fight beside him. He floats over his target, and every few
// seconds turns to fire, to the chase or to flying scythes.
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ActiveNPCs.h"
#include "game/npc/NPCAIStyleID.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Vanishing.h"
#include "game/npc/ai/events/MoonGiants.h"
#include "game/npc/loot/CoinDrops.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

constexpr float kGiveUpDistance = 2000;
constexpr float kModeTicks = 300;
constexpr float kQuarterTurn = 1.57f;

// Stored as a number in ai[1], so the order matters: a slot of 0 means Hovering. Gone has no
// branch in the king's AI and serves as a sign to the blades.
enum class Motion { Hovering, Chasing, Leaving, Gone };
// The order has to match the draw from 0 to 2 in ChooseMode.
enum class Mode { Fire, Chase, Scythes };

// A view that gives names to the king's slots. It owns nothing and can be copied freely, but must
// not outlive the NPC it refers to. The motion says how he flies and the mode what he attacks
// with, each on its own clock.
struct King {
    NPC& npc;

    float& hasBlades() const { return npc.ai[0]; }
    Motion motion() const { return static_cast<Motion>(ToInt(npc.ai[1])); }
    float& ticks() const { return npc.ai[2]; }
    Mode mode() const { return static_cast<Mode>(ToInt(npc.ai[3])); }
    float& modeTicks() const { return npc.localAI[2]; }

    void Enter(Motion next) const { npc.ai[1] = static_cast<float>(next); }
};

struct Blade {
    // A full round runs through the phases in this order and back to FirstHover: a dive after the
    // first hover, a sideways dash after the second. The number is kept in ai[2].
    enum class Phase { FirstHover, Rising, Diving, SecondHover, SwingingOut, Dashing };

    NPC& npc;

    /// Which arm it is, -1 or 1.
    int side() const { return ToInt(npc.ai[0]); }
    float kingSlot() const { return npc.ai[1]; }
    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[2])); }
    float& hoverTicks() const { return npc.ai[3]; }
    float& scytheTicks() const { return npc.localAI[1]; }

    void Enter(Phase next) const { npc.ai[2] = static_cast<float>(next); }
};

/// Turns the flames on his head, a frame every seven ticks.
void Flicker(NPC& npc) {
    float& ticks = npc.localAI[0];
    float& frame = npc.localAI[1];
    if (++ticks > 6) {
        ticks = 0;
        // Cycles through the five frames 0 to 4.
        frame = frame >= 4 ? 0 : frame + 1;
    }
}

void DropFire(const NPC& npc) {
    const Vector2 from = npc.Center() + Vector2(0, 30);
    // The fire starts 30 below his center, and none is dropped while that point is inside a solid
    // tile.
    if (WorldGen::SolidTile(ToInt(from.X / kTileSize), ToInt(from.Y / kTileSize))) {
        return;
    }
    const Player& target = npc.TargetPlayer();
    const int aside = RandomBetween(-50, 50);
    const int below = RandomBetween(50, 200);
    // The height counts for a fifth, which flattens the throw: 300 down plus 100 extra becomes 80.
    const Vector2 aim{target.Center().X - from.X + aside, (target.position.Y - from.Y + below) * 0.2f};
    Shoot(npc, from, Scatter(WithLength(aim, 5), 30, 0.01f), {.type = AnyFirePot(), .damage = 40});
}

void ChooseMode(King king) {
    float& ticks = king.modeTicks();
    if (++ticks > kModeTicks) {
        // A draw may repeat the old mode, which then simply runs for another round.
        king.npc.ai[3] = RandomBetween(0, 2);
        ticks = 0;
    } else if (king.mode() == Mode::Fire && ticks > 30 && ToInt(ticks) % 30 == 0) {
        // Drops at ticks 60, 90 and so on up to 300, nine in a round.
        DropFire(king.npc);
    }
}

void CallBlades(King king) {
    NPC& npc = king.npc;
    npc.TargetClosest();
    // Set before the summons and whatever their outcome, so a blade that fails to appear is not
    // called again.
    king.hasBlades() = 1;
    for (const int side : {-1, 1}) {
        if (NPC* blade = Summon(npc, npc.Center(), NPCID::DurezozuBlade, npc.whoAmI)) {
            blade->ai[0] = side;
            // This index is how the blade finds its king later.
            blade->ai[1] = npc.whoAmI;
            // They swing in turn.
            blade->ai[3] = side > 0 ? 150 : 0;
            blade->target = npc.target;
            blade->netUpdate = true;
        }
    }
}

bool HasLostTarget(const NPC& npc) {
    const Player& target = npc.TargetPlayer();
    const Vector2 way = target.position - npc.position;
    // Measured on each axis apart, so the limit is a square around him and not a circle.
    return target.dead || Abs(way.X) > kGiveUpDistance || Abs(way.Y) > kGiveUpDistance;
}

void Hover(King king) {
    NPC& npc = king.npc;
    const bool isChaseNext = king.mode() == Mode::Chase;
    if (++king.ticks() >= kModeTicks) {
        king.ticks() = 0;
        // The clock restarts in the other modes too, so a chase begins at the first 300-tick mark
        // that falls in Chase mode.
        if (isChaseNext) {
            king.Enter(Motion::Chasing);
            npc.TargetClosest();
            npc.netUpdate = true;
        }
    }
    // He aims for a point 200 above the target.
    const Vector2 way = ToTarget(npc) - Vector2(0, 200);
    const float distance = way.Length();
    float speed = 6;
    if (isChaseNext) {
        speed = distance > 900 ? 12 : distance > 600 ? 10 : distance > 300 ? 8 : 6;
    }
    // Within 50 of that point he keeps his velocity and drifts instead of jittering around it.
    if (distance > 50) {
        Blend(npc, WithLength(way, speed), 14);
    }
}

void Chase(King king) {
    // A change of mode on the host breaks off the chase early; otherwise it lasts 600 ticks.
    if (++king.ticks() >= 2 * kModeTicks || king.mode() != Mode::Chase) {
        king.ticks() = 0;
        king.Enter(Motion::Hovering);
    }
    Blend(king.npc, WithLength(ToTarget(king.npc), 16), 49);
}

void Leave(King king) {
    NPC& npc = king.npc;
    // While the target stays lost, the AI sets Leaving again just before this runs at night. The
    // blades therefore read Gone, and HoverBeside lets them despawn with him.
    king.Enter(Motion::Gone);
    npc.velocity.Y += 0.1f;
    if (npc.velocity.Y < 0) {
        npc.velocity.Y *= 0.95f;
    }
    npc.velocity.X *= 0.95f;
    npc.EncourageDespawn(500);
}

/// By day both the king and his blades sink away.
void Sink(NPC& npc) {
    npc.velocity.X *= 0.9f;
    npc.velocity.Y += 0.3f;
}

void ThrowScythe(Blade blade) {
    const NPC& npc = blade.npc;
    // A throw comes on the 91st call. The clock stands still outside Scythes mode and keeps its
    // count: 301 calls make three throws and leave 28 toward the next.
    if (++blade.scytheTicks() <= 90) {
        return;
    }
    blade.scytheTicks() = 0;
    const Player& target = npc.TargetPlayer();
    const Vector2 aim = Vector2(target.Center().X, target.position.Y) - (npc.Center() + Vector2(0, 30));
    // It gathers speed by itself.
    Shoot(
        npc, npc.Center(), WithLength(aim, 0.01f),
        {.type = ProjectileID::FlamingScythe, .damage = 60, .ai1 = ToFloat(npc.spriteDirection), .ai0 = npc.rotation});
}

// Adds the two axes, so a way of 300 across and 400 down counts as 700, not 500. The limits in
// HoverBeside and Fight are meant in this measure.
float CityDistance(const Entity& from, const Entity& to) {
    const Vector2 way = to.Center() - from.Center();
    return Abs(way.X) + Abs(way.Y);
}

float HoverSpeed(float distance) {
    // The first match wins, so the rows must stay sorted from far to near. A distance of 700
    // passes over the first two and gives 15.
    constexpr std::pair<float, float> kSpeeds[] = {{1000, 21}, {800, 18}, {600, 15}, {400, 12}, {200, 9}};
    for (const auto& [beyond, speed] : kSpeeds) {
        if (distance > beyond) {
            return speed;
        }
    }
    return 6;
}

/// Beside the king, or halfway to his target when that is near.
void HoverBeside(Blade blade, King owner) {
    const NPC& king = owner.npc;
    NPC& npc = blade.npc;
    if (owner.motion() == Motion::Gone) {
        npc.EncourageDespawn(10);
    }
    // CallBlades starts one clock at 150, so that blade breaks off after 30 ticks and the other
    // after 180.
    if (++blade.hoverTicks() >= 180) {
        blade.Enter(blade.phase() == Blade::Phase::FirstHover ? Blade::Phase::Rising : Blade::Phase::SwingingOut);
        blade.hoverTicks() = 0;
        npc.netUpdate = true;
    }

    const Player& target = npc.TargetPlayer();
    const Vector2 middle = CityDistance(target, king) <= 700 ? (target.Center() + king.Center()) * 0.5f : king.Center();
    // The place lies 170 to the side and 90 below the middle; side 1 is on the left.
    Vector2 way = middle + Vector2(blade.side() * -170, 90) - npc.Center();
    const float distance = way.Length();
    const bool isOnWrongSide = (npc.Center().X - king.Center().X) * blade.side() < 0;
    if (isOnWrongSide) {
        way.X += 4 * blade.side();
    }
    // Guards the division when the blade sits exactly on its place.
    if (distance > 0) {
        Blend(npc, way * (HoverSpeed(distance) / distance), 14);
    }
    // Close to its place the direction jumps about, so the old rotation stays.
    if (way.Length() > 20) {
        npc.rotation = way.ToRotation() + kQuarterTurn;
    }
}

/// Before a blow it points back at its place by the king.
void PointAtPlace(Blade blade, const NPC& king) {
    NPC& npc = blade.npc;
    const Vector2 place{king.Center().X - 200 * blade.side(), king.position.Y + 230};
    npc.rotation = (place - npc.Center()).ToRotation() + kQuarterTurn;
}

// Picks the closest target, then sets the velocity once. Diving and Dashing do not steer, so the
// blow runs in a straight line and a player can step aside.
void Strike(Blade blade, Blade::Phase next, float speed) {
    NPC& npc = blade.npc;
    npc.TargetClosest();
    blade.Enter(next);
    npc.velocity = WithLength(ToTarget(npc), speed);
    npc.netUpdate = true;
}

void Fight(Blade blade, King owner) {
    using Phase = Blade::Phase;
    constexpr float kReach = 800;
    const NPC& king = owner.npc;
    NPC& npc = blade.npc;
    switch (blade.phase()) {
    case Phase::FirstHover:
    case Phase::SecondHover:
        HoverBeside(blade, owner);
        break;
    case Phase::Rising:
        PointAtPlace(blade, king);
        npc.velocity.X *= 0.95f;
        npc.velocity.Y = Max(npc.velocity.Y - 0.3f, -14);
        // It climbs until it is 200 above the king's top, gaining 0.3 a tick up to 14, before it
        // comes down.
        if (npc.position.Y < king.position.Y - 200) {
            Strike(blade, Phase::Diving, 18);
        }
        break;
    case Phase::Diving:
        // The last test ends a dive that points upward, which happens when the target was above
        // the blade at the start.
        if (npc.position.Y > npc.TargetPlayer().position.Y || CityDistance(npc, king) > kReach || npc.velocity.Y < 0) {
            blade.Enter(Phase::SecondHover);
        }
        break;
    case Phase::SwingingOut:
        PointAtPlace(blade, king);
        npc.velocity.Y *= 0.95f;
        // Swings away from the king toward its own side, left for side 1, until it is 500 from
        // him.
        npc.velocity.X = Clamp(npc.velocity.X - 0.3f * blade.side(), -14, 14);
        if (Abs(npc.Center().X - king.Center().X) > 500) {
            Strike(blade, Phase::Dashing, 17);
        }
        break;
    case Phase::Dashing: {
        // The way to the target and the velocity point in opposite directions once the blade has
        // flown past it.
        const bool hasPassed = ToTarget(npc).X * npc.velocity.X < 0;
        if (hasPassed || CityDistance(npc, king) > kReach) {
            blade.Enter(Phase::FirstHover);
        }
        break;
    }
    default:
        break;
    }
}

} // namespace

void AI_058_PumpkinKing(NPC& npc) {
    const King king{npc};
    Flicker(npc);
    Lighting::AddLight(npc.Center(), 0.4f, 0.4f, 0.2f);
    // Modes are random and the blades are new creatures, so both are left to the host.
    if (Main::LogicHost()) {
        ChooseMode(king);
        if (king.hasBlades() == 0) {
            CallBlades(king);
        }
    }
    if (HasLostTarget(npc)) {
        npc.TargetClosest();
        // Asked a second time because the search may have found somebody within reach.
        if (HasLostTarget(npc)) {
            king.Enter(Motion::Leaving);
        }
    }

    // Day overrides whatever motion he is in, but his mode keeps changing above.
    if (Main::dayTime) {
        Sink(npc);
    } else if (king.motion() == Motion::Hovering) {
        Hover(king);
    } else if (king.motion() == Motion::Chasing) {
        Chase(king);
    } else if (king.motion() == Motion::Leaving) {
        Leave(king);
    }
    npc.rotation = npc.velocity.X * -0.02f;
}

void AI_059_PumpkinKingBlade(NPC& npc) {
    const Blade blade{npc};
    npc.spriteDirection = -blade.side();
    NPC& kingNPC = NPCInSlot(blade.kingSlot());
    // The style is checked as well, since another creature may have taken over the king's slot.
    const bool hasKing = kingNPC.active && kingNPC.aiStyle == NPCAIStyleID::PumpkinKing;
    if (!hasKing) {
        // A server waits a few ticks, in case the king is only late.
        npc.ai[2] += 10;
        // The phase slot doubles as the waiting clock. From FirstHover, 0, the sixth tick gives 60
        // and ends it; from Dashing, 5, the fifth gives 55. A client does not wait.
        if (npc.ai[2] > 50 || Main::LogicClient()) {
            npc.life = -1;
            npc.HitEffect();
            DropStolenCoins(npc);
            npc.active = false;
            NPCMessages::ShareVanishing(npc);
        }
        return;
    }

    const King king{kingNPC};
    // Throwing is independent of the phase, so a blade also throws in the middle of a blow, and by
    // day.
    if (Main::LogicHost() && king.mode() == Mode::Scythes) {
        ThrowScythe(blade);
    }
    if (Main::dayTime) {
        Sink(npc);
    } else {
        Fight(blade, king);
    }
}

} // namespace sod
