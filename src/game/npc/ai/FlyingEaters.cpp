// Small flyers that home in on their target: eaters, hornets, bees, servants and probes.
#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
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
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// These rough values of pi are part of how they turn.
constexpr float kQuarterTurn = 1.57f;
constexpr float kHalfTurn = 3.14f;
// Marker that Sting leaves in ai[1] after a shot. It lies below the 130 needed to shoot, so it
// cannot set off another one.
constexpr float kJustShot = 101;

// Bits that are joined in Flight::traits, so a new one needs the next free power of two.
enum Trait : unsigned {
    kWeaves = 1,
    /// Weaves only while it is farther than 100 pixels from its target.
    kWeavesFarOff = 2,
    /// Takes two steps at once when it turns round.
    kTurnsSharply = 4,
    kFleesDay = 8,
    // Selects stinging, the tilt in flight and floating in water; apart from the moss hornet, also
    // the pace by size and the height limit.
    kHornet = 16,
    /// Drives at its target from close by, and swims up out of the water.
    kPounces = 32,
};

/// How a type flies. One that is not listed flies like the last.
struct Flight {
    int type;
    float speed;
    float acceleration;
    unsigned traits;
    /// The share of its speed that it keeps in a rebound; 0 for no rebound.
    float bounce;
};

constexpr unsigned kStings = kWeaves | kHornet;

// The last row is the fallback that FlightOf returns for unlisted types, so new rows go above it.
// A bounce of 0 also matters to Drip, which lets such types bleed, the parrot excepted.
constexpr Flight kFlights[] = {
    {NPCID::ServantofVivivur, 5, 0.03f, kTurnsSharply | kFleesDay, 0},
    {NPCID::EaterofSouls, 4, 0.02f, kWeavesFarOff | kPounces, 0.4f},
    {NPCID::Crimera, 4, 0.02f, kWeavesFarOff | kPounces, 0.4f},
    {NPCID::MeteorHead, 1, 0.03f, kTurnsSharply, 0.7f},
    {NPCID::Hornet, 3.5f, 0.021f, kStings, 0.7f},
    {NPCID::HornetHoney, 3.5f, 0.021f, kStings, 0.7f},
    {NPCID::HornetLeafy, 3.5f, 0.021f, kStings, 0.7f},
    {NPCID::HornetSpikey, 3.5f, 0.021f, kStings, 0.7f},
    {NPCID::HornetStingy, 3.5f, 0.021f, kStings, 0.7f},
    {NPCID::HornetFatty, 3, 0.017f, kStings, 0.7f},
    {NPCID::MossHornet, 4, 0.017f, kStings | kTurnsSharply, 0.7f},
    {NPCID::Corruptor, 4.2f, 0.022f, kWeaves | kPounces, 0.7f},
    {NPCID::Probe, 6, 0.05f, kWeavesFarOff | kFleesDay, 0.7f},
    {NPCID::Moth, 3.25f, 0.018f, kWeavesFarOff | kTurnsSharply, 0.7f},
    {NPCID::Bee, 5, 0.1f, kWeaves | kTurnsSharply, 0.7f},
    {NPCID::BeeSmall, 5, 0.1f, kWeaves | kTurnsSharply, 0.7f},
    {NPCID::Parrot, 2, 0.01f, kTurnsSharply, 0},
    {NPCID::BloodSquid, 6, 0.1f, kWeaves | kPounces, 0.7f},
    {NPCID::None, 6, 0.05f, kTurnsSharply | kFleesDay, 0},
};

const Flight& FlightOf(int type) {
    const Flight* row = FindRow(kFlights, type);
    return row != nullptr ? *row : *std::rbegin(kFlights);
}

// The working state of one tick, built anew on each call. Since npc is a reference, steps that
// take a const Flyer can still change the NPC. The row it refers to lives in the constant table,
// so it outlasts the tick.
struct Flyer {
    NPC& npc;
    const Flight& flight;
    NPCAimedTarget target;
    bool hasDeadTarget;

    // The pace of this tick.
    float speed = flight.speed;
    // Starts as a copy of the table value, as speed does, so ChoosePace can scale it without the
    // change piling up over ticks.
    float acceleration = flight.acceleration;
    /// The middle of its body and the way to the target, both on a grid of half cells.
    Vector2 origin{};
    Vector2 offset{};
    // The velocity to work toward. Aim sets it, a dead target replaces it, and both steering and
    // facing read it afterwards.
    Vector2 wanted{};

    // True if at least one of the given bits is set, not only if all are.
    bool Is(unsigned traits) const { return (flight.traits & traits) != 0; }
    bool Sees() const { return !target.Invalid() && Collision::CanHit(npc, target); }
};

Vector2 OnGrid(Vector2 point) {
    return {ToInt(point.X / 8) * 8, ToInt(point.Y / 8) * 8};
}

// Fades the squid in by 15 a tick, so from 255 it is fully visible after 17 ticks. The first tick
// sheds 35 drops, and two more fall in each tick that leaves alpha above 0.
void RiseFromWater(NPC& squid) {
    constexpr int kBurst = 35;
    // Stands before the return for a visible squid, so that grown ones are driven off by day too.
    if (Main::dayTime) {
        squid.velocity.Y -= 0.3f;
        squid.EncourageDespawn(60);
    }
    // Taken before alpha is lowered, as the burst below still needs it.
    const bool isNew = squid.alpha == 255;
    if (isNew) {
        squid.velocity.Y = -6;
        squid.spriteDirection = squid.direction;
    }
    if (squid.alpha == 0) {
        return;
    }
    const auto bleed = [&](int drops, float carry) {
        for (int drop = 0; drop < drops; ++drop) {
            Dust& blood = BodyDust(squid, DustID::Blood);
            blood.scale = 1 + Main::rand().NextFloat() * 0.5f;
            blood.fadeIn = 1.5f + Main::rand().NextFloat() * 0.5f;
            blood.velocity += squid.velocity * carry;
        }
    };
    bleed(isNew ? kBurst : 0, 0.5f);
    squid.alpha = Max(squid.alpha - 15, 0);
    bleed(squid.alpha > 0 ? 2 : 0, 0.3f);
}

/// A young bee first drifts away from its target.
void AgeBee(Flyer& flyer) {
    // ai[1] counts the bee's ticks; hornets keep their sting charge in the same slot.
    float& age = flyer.npc.ai[1];
    // Runs from about -1 at birth through 0 at tick 60 to 1 at tick 120. While it is negative, so
    // is the acceleration, which pushes the bee away; after that its pull grows to full strength.
    const float maturity = (++age - 60) / 60;
    if (maturity <= 1) {
        Vector2& velocity = flyer.npc.velocity;
        velocity = {Clamp(velocity.X, -6, 6), Clamp(velocity.Y, -6, 6)};
        flyer.acceleration *= maturity;
    }
}

/// Above ground a hornet does not dive far.
void HoldHeight(NPC& hornet) {
    if (Main::worldSurface <= ToDouble(hornet.position.Y / kTileSize)) {
        return;
    }
    // Positive when the target is lower. Climbing is damped once the target is more than 300 below
    // and sinking once it is less than 80 below, so the hornet tends to stay between those
    // heights. Sinking at 2 with the target 50 below, it slows to 1.94.
    const float below = hornet.TargetPlayer().position.Y - hornet.position.Y;
    if ((hornet.velocity.Y < 0 && below > 300) || (hornet.velocity.Y > 0 && below < 80)) {
        hornet.velocity.Y *= 0.97f;
    }
}

// Has to run before Aim, which builds the wanted velocity from the speed chosen here.
void ChoosePace(Flyer& flyer) {
    NPC& npc = flyer.npc;
    switch (npc.type) {
    case NPCID::EaterofSouls:
    case NPCID::Crimera:
        if (Main::remixWorld) {
            flyer.speed = 5;
            flyer.acceleration = 0.06f;
        } else if (npc.type == NPCID::EaterofSouls && Main::expertMode()) {
            flyer.acceleration = 0.035f;
        }
        break;
    case NPCID::Probe:
        flyer.speed = Main::zenithWorld ? 3 : 6;
        break;
    // Keeps the slow pace of its table row, 2 and 0.01, until it sees its target.
    case NPCID::Parrot:
        if (flyer.Sees()) {
            flyer.speed = 6;
            flyer.acceleration = 0.1f;
        }
        break;
    case NPCID::Bee:
    case NPCID::BeeSmall:
        AgeBee(flyer);
        break;
    default:
        // The moss hornet keeps its table pace and is not held to a height. For the others a scale
        // of 0.9 gives a factor of 1.1, so a speed of 3.5 becomes 3.85.
        if (flyer.Is(kHornet) && npc.type != NPCID::MossHornet) {
            // The smaller, the faster.
            flyer.speed *= 2 - npc.scale;
            flyer.acceleration *= 2 - npc.scale;
            HoldHeight(npc);
        }
        break;
    }
}

void Aim(Flyer& flyer) {
    const NPCAimedTarget& target = flyer.target;
    flyer.origin = OnGrid(ExactCenter(flyer.npc));
    flyer.offset = OnGrid(target.Position + Vector2(target.Width / 2, target.Height / 2)) - flyer.origin;
    // Both points are snapped to the grid, so the offset can be exactly zero near the target. A
    // zero vector has no direction to stretch, so the current velocity is kept.
    flyer.wanted = flyer.offset == Vector2::Zero ? flyer.npc.velocity : WithLength(flyer.offset, flyer.speed);
}

void Weave(const Flyer& flyer) {
    constexpr float kSway = 0.023f;
    NPC& npc = flyer.npc;
    const float distance = flyer.offset.Length();
    // Leaves before the pounce as well, so a type with kPounces also needs one of the weaving
    // traits for it to work here.
    if (!flyer.Is(kWeaves | kWeavesFarOff)) {
        return;
    }
    if (flyer.Is(kWeaves) || distance > 100) {
        float& phase = npc.ai[0];
        ++phase;
        // The two signs change a quarter of the cycle apart, which makes the sway go round. At
        // phase 50 it pushes down and left, at 150 down and right, at -150 up and right, at -50 up
        // and left.
        npc.velocity.Y += phase > 0 ? kSway : -kSway;
        npc.velocity.X += Abs(phase) > 100 ? kSway : -kSway;
        if (phase > 200) {
            phase = -200;
        }
    }
    // Adds to the normal steering: at a speed of 4 the extra push is 0.028 a tick. Between 100 and
    // 150 pixels a far-off weaver both sways and pounces.
    if (distance < 150 && flyer.Is(kPounces)) {
        npc.velocity += flyer.wanted * 0.007f;
    }
}

/// Rides beside the head of the mechanical worm. Tells whether that, or coming loose, took the place of flying.
bool RideWorm(NPC& probe) {
    float& worm = probe.ai[2];
    // Zero means that the probe flies freely. Otherwise its value times 26 is the sideways
    // distance from the head.
    float& side = probe.ai[3];
    if (side == 0) {
        probe.dontTakeDamage = false;
        return false;
    }
    if (NPC::IsMechQueenUp()) {
        if (worm < 0 || worm >= Main::maxNPCs) {
            worm = static_cast<float>(NPC::FindFirstNPC(NPCID::TheDestroyer));
            probe.netUpdate = true;
        }
        // The range test must come first, as the search may have found no worm. The slot is then
        // checked for activity and type, since it may hold another NPC by now.
        if (worm >= 0 && Main::npc[ToInt(worm)].active && Main::npc[ToInt(worm)].type == NPCID::TheDestroyer) {
            const NPC& head = Main::npc[ToInt(worm)];
            const Vector2 hub = head.Center();
            // Turns the sideways offset about the head's centre, so the probe keeps its place as
            // the worm turns.
            probe.SetCenter((hub + Vector2(side * 26, 0)).RotatedBy(ToDouble(head.rotation), hub));
            probe.dontTakeDamage = true;
            probe.velocity = Main::npc[NPC::mechQueen].velocity;
            return true;
        }
    }
    probe.dontTakeDamage = false;
    // Must read side before it is cleared. The probe skips steering for this tick, and flies
    // freely from the next one on.
    probe.netUpdate |= side > 0;
    side = 0;
    return true;
}

void FaceAim(NPC& npc, Vector2 aim) {
    if (aim.X != 0) {
        npc.spriteDirection = SignOf(aim.X);
        // A sprite facing left is mirrored, so half a turn is added to keep it upright: an aim
        // straight left comes to nearly a full turn. With no sideways aim the old pose stays.
        npc.rotation = aim.ToRotation() + (aim.X < 0 ? kHalfTurn : 0);
    }
}

void FireProbe(const Flyer& flyer) {
    NPC& probe = flyer.npc;
    float& charge = probe.localAI[0];
    const bool isAttached = probe.ai[3] != 0;
    const bool hasQueen = NPC::IsMechQueenUp();
    // A hit starts the charge over. With the queen up, an attached probe needs 360 / 3 = 120 ticks
    // and a free one 360; without her a free one needs 120.
    charge = probe.justHit ? 0 : charge + (isAttached ? 3 : 1);
    if (!Main::LogicHost() || charge < (hasQueen ? 360 : 120)) {
        return;
    }
    // Cleared before the sight test, so a blocked shot costs a whole new charge.
    charge = 0;
    if (flyer.Sees()) {
        // Subtracts 20 ticks of the target's motion: for a target moving right at 5, the aim lies
        // 100 pixels to its left.
        const Vector2 ahead = flyer.target.Center() - probe.Center() - flyer.target.Velocity * 20;
        Shoot(probe, flyer.origin, hasQueen ? ahead.SafeNormalize(Vector2::UnitY) * 8 : flyer.wanted,
              {.type = ProjectileID::PinkLaser, .damage = probe.GetAttackDamage_ForProjectiles(25, 22)});
    }
}

void Face(const Flyer& flyer) {
    NPC& npc = flyer.npc;
    if (flyer.Is(kPounces)) {
        // The quarter turn fits sprites that point down when unrotated: an aim straight down gives
        // a rotation of about 0.
        npc.rotation = flyer.wanted.ToRotation() - kQuarterTurn;
    } else if (npc.type == NPCID::MeteorHead) {
        FaceAim(npc, flyer.wanted);
    } else if (npc.type == NPCID::Probe) {
        FireProbe(flyer);
        // The bounds test has to come before the tile is read. A probe whose centre is in a solid
        // tile casts no light.
        if (const Point cell = CenterTile(npc);
            WorldGen::InWorld(cell.X, cell.Y) && !WorldGen::SolidTile(cell.X, cell.Y)) {
            Lighting::AddLight(cell.X, cell.Y, 0.3f, 0.1f, 0.05f);
        }
        FaceAim(npc, flyer.wanted);
    } else if (flyer.Is(kHornet) || npc.type == NPCID::Moth) {
        npc.spriteDirection = npc.velocity.X == 0 ? npc.spriteDirection : SignOf(npc.velocity.X);
        npc.rotation = npc.velocity.X * 0.1f;
    } else {
        npc.rotation = npc.velocity.ToRotation() - kQuarterTurn;
    }
}

void Rebound(const Flyer& flyer) {
    NPC& npc = flyer.npc;
    if (flyer.flight.bounce == 0 || !(npc.collideX || npc.collideY)) {
        return;
    }
    npc.netUpdate = true;
    // Works from the velocity before the collision, as the current one may already have been
    // stopped by the tile.
    const Vector2 back = npc.oldVelocity * flyer.flight.bounce;
    if (npc.collideX) {
        // Keeps a slow flyer from sticking to the wall. With a bounce of 0.7, hitting at 2 leaves
        // 1.4, which is raised to a rebound of 2; hitting at 5 gives 3.5 as it is.
        const bool isWeak = back.X * npc.direction > 0 && Abs(back.X) < 2;
        npc.velocity.X = isWeak ? static_cast<float>(-2 * npc.direction) : -back.X;
    }
    if (npc.collideY) {
        const bool isWeak = back.Y != 0 && Abs(back.Y) < 1.5f;
        npc.velocity.Y = isWeak ? static_cast<float>(-2 * SignOf(back.Y)) : -back.Y;
    }
}

void Drip(const Flyer& flyer) {
    const NPC& npc = flyer.npc;
    // Starts a quarter of the way down and spans half the height, so the gibs come from the middle
    // of the body.
    const Vector2 corner = npc.position + npc.netOffset + Vector2(0, npc.height * 0.25f);
    if (npc.type == NPCID::BloodSquid) {
        BodyDust(npc, DustID::Blood, npc.velocity * 0.2f, 100).velocity *= 0.5f;
    } else if (IsAnyOf(npc.type, {NPCID::EaterofSouls, NPCID::MeteorHead, NPCID::Corruptor, NPCID::Crimera})) {
        if (OneIn(20)) {
            const int type = npc.type == NPCID::Crimera ? DustID::Blood : DustID::CorruptGibs;
            Dust::NewDustDirect(corner, npc.width, npc.height / 2, type, npc.velocity.X, 2, 75, npc.color, npc.scale)
                .velocity *= {0.5f, 0.1f};
        }
    } else if (flyer.flight.bounce == 0 && npc.type != NPCID::Parrot && OneIn(40)) {
        DripBlood(npc, npc.position + npc.netOffset);
    }
}

void SwimUp(const Flyer& flyer) {
    NPC& npc = flyer.npc;
    const bool isLight = flyer.Is(kHornet) || npc.type == NPCID::Moth;
    if (!npc.wet || !(isLight || flyer.Is(kPounces))) {
        return;
    }
    if (isLight) {
        FloatUp(npc);
        return;
    }
    if (npc.velocity.Y > 0) {
        npc.velocity.Y *= 0.95f;
    }
    // Falling at 4 becomes 3.8 and then 3.5. The limit also slows a faster climb to 2.
    npc.velocity.Y = Max(npc.velocity.Y - 0.3f, -2);
}

void Sting(const Flyer& flyer) {
    NPC& npc = flyer.npc;
    float& charge = npc.ai[1];
    // Comes before the host check, so a client that receives the marker plays the sound too.
    if (charge == kJustShot) {
        SoundEngine::PlaySound(SoundID::Item17, npc.position);
        charge = 0;
    }
    if (!Main::LogicHost()) {
        return;
    }
    // The comparison and the flag each count as 0 or 1, giving one to three draws a tick. With one
    // draw at scale 1, a charge of 130 takes roughly 110 ticks.
    const int draws = 1 + (npc.type == NPCID::MossHornet) + Main::getGoodWorld;
    for (int draw = 0; draw < draws; ++draw) {
        charge += RandomBetween(5, 19) * 0.1f * npc.scale;
    }
    const Player& player = npc.TargetPlayer();
    // A player with a stealth of 0 who is not using an item keeps the charge at zero, so no sting
    // comes.
    if (flyer.target.Type == NPCTargetType::Player && player.stealth == 0 && player.itemAnimation == 0) {
        charge = 0;
    }
    if (charge < 130) {
        return;
    }

    charge = 0;
    if (!flyer.Sees()) {
        return;
    }
    const Vector2 aim = flyer.target.Center() - npc.Center() + RandomOffset(20);
    // Shoots only while flying toward its target sideways. Otherwise the charge is already spent
    // and builds up from zero again.
    if (aim.X * npc.velocity.X > 0) {
        Shoot(npc, npc.Center(), WithLength(aim, 8),
              {.type = ProjectileID::Stinger,
               .damage = ToInt(npc.scale * (npc.type == NPCID::MossHornet ? 30 : 10)),
               .timeLeft = 300});
        charge = kJustShot;
        npc.netUpdate = true;
    }
}

/// Keeps up with a target far off, and in the queen's company never comes too near.
void PaceProbe(const Flyer& flyer) {
    NPC& probe = flyer.npc;
    const bool hasQueen = NPC::IsMechQueenUp();
    if (flyer.offset.Length() > 600) {
        // Flying the wrong way it brakes by a tenth each tick; on its way it gains 5 percent a
        // tick until it reaches 12, or 5 with the queen up.
        const bool isOnItsWay = probe.velocity.X * flyer.wanted.X > 0;
        if (!isOnItsWay) {
            probe.velocity.X *= 0.9f;
        } else if (Abs(probe.velocity.X) < (hasQueen ? 5 : 12)) {
            probe.velocity.X *= 1.05f;
        }
    }
    const Vector2 away = probe.Center() - flyer.target.Center();
    // From 90 pixels away it is set back to 120 on the same line. If both centres coincide, UnitY
    // supplies a direction.
    if (hasQueen && probe.ai[2] == 0 && away.Length() < 120) {
        probe.SetCenter(flyer.target.Center() + away.SafeNormalize(Vector2::UnitY) * 120);
    }
}

void Spit(const Flyer& flyer, int type, float interval) {
    NPC& npc = flyer.npc;
    float& timer = npc.localAI[0];
    timer = npc.justHit ? 1 : timer + 1;
    // An exact match, so the interval must be a whole number that counting by one from 0 or 1 will
    // reach.
    if (timer != interval) {
        return;
    }
    timer = 0;
    if (flyer.Sees()) {
        Summon(npc, npc.Center() + npc.velocity, type);
    }
}

void SpitBlood(const Flyer& flyer) {
    NPC& squid = flyer.npc;
    float& timer = squid.localAI[0];
    // Unlike in Spit, a hit brings the next shot closer.
    timer += squid.justHit ? 11 : 1;
    if (timer < 120) {
        return;
    }
    // If the shot fails, the next try comes after 70 ticks instead of 120; only a real shot sets
    // the timer to 0.
    timer = 50;
    const Vector2 prey(flyer.target.Center().X, flyer.target.Position.Y);
    if (!flyer.Sees() || squid.Distance(flyer.target.Center()) >= 400) {
        return;
    }
    timer = 0;
    // The negative length turns the vector round, so the squid recoils from its prey.
    squid.velocity = WithLength(prey - squid.Center(), -5);
    squid.netUpdate = true;
    Shoot(squid, squid.Center(), WithLength(prey + RandomOffset(100) - squid.Center(), 15),
          {.type = ProjectileID::BloodShot, .damage = 35, .knockBack = 1});
}

void ShootAsHost(const Flyer& flyer) {
    switch (flyer.npc.type) {
    case NPCID::EaterofSouls:
        if (Main::getGoodWorld && NPC::AnyNPCs(NPCID::EaterofWorldsHead)) {
            Spit(flyer, NPCID::VileSpitEaterOfWorlds, 60);
        }
        break;
    case NPCID::Corruptor:
        if (!flyer.hasDeadTarget) {
            Spit(flyer, NPCID::VileSpit, 180);
        }
        break;
    case NPCID::BloodSquid:
        if (!flyer.hasDeadTarget) {
            SpitBlood(flyer);
        }
        break;
    default:
        break;
    }
}

// Coming to rest or starting from it does not count, since a product with zero is not negative.
bool ChangedSign(Vector2 now, Vector2 before) {
    return now.X * before.X < 0 || now.Y * before.Y < 0;
}

} // namespace

// Finds the target first, as the target data for the Flyer is read from that choice. Steering
// comes before Rebound so that a collision has the last word over it, and shooting runs on the
// host alone.
void AI_005_EaterOfSouls(NPC& npc) {
    if (IsAnyOf(npc.type, {NPCID::Bee, NPCID::BeeSmall})) {
        NPCUtils::TargetClosestNonBees(npc);
    } else {
        npc.TargetClosest();
    }
    if (npc.type == NPCID::BloodSquid) {
        RiseFromWater(npc);
    }

    Flyer flyer{npc, FlightOf(npc.type), npc.GetTargetData(), npc.HasPlayerTarget() && npc.TargetPlayer().dead};
    ChoosePace(flyer);
    Aim(flyer);
    Weave(flyer);
    if (flyer.hasDeadTarget) {
        // Heads up and forward at half speed per axis: a speed of 4 gives 2 sideways and 2 upward.
        flyer.wanted = Vector2(npc.direction, -1) * (flyer.speed * 0.5f);
    } else if (npc.type == NPCID::BloodSquid && npc.Center().Y > flyer.target.Center().Y - 200) {
        npc.velocity.Y -= 0.3f;
    }
    // While RideWorm returns true, steering is skipped so that it does not disturb the velocity
    // taken from the queen.
    if (npc.type != NPCID::Probe || !RideWorm(npc)) {
        Accelerate(npc.velocity, flyer.wanted, flyer.acceleration, flyer.Is(kTurnsSharply) ? flyer.acceleration : 0);
    }

    Face(flyer);
    Rebound(flyer);
    Drip(flyer);
    SwimUp(flyer);
    if (flyer.Is(kHornet)) {
        Sting(flyer);
    }
    if (npc.type == NPCID::Probe) {
        PaceProbe(flyer);
    }
    if (Main::LogicHost()) {
        ShootAsHost(flyer);
    }
    if (flyer.hasDeadTarget || (Main::IsItDay() && flyer.Is(kFleesDay))) {
        npc.velocity.Y -= flyer.acceleration * 2;
        npc.EncourageDespawn(10);
    }
    if (ChangedSign(npc.velocity, npc.oldVelocity) && !npc.justHit) {
        npc.netUpdate = true;
    }
}

} // namespace sod
