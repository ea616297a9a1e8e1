// The temple boss: a stone body that hops onto its target, and two fists that punch from their sockets.
#include "game/npc/ai/TempleBoss.h"

#include "base/core/ScopeGuard.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/NPCID.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/views/Bosses.h"
#include "game/npc/NPCMessages.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/NetMessage.h"
#include "game/state/Palette.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/collision/SolidQueries.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Compared with the sum of the gaps on both axes, not with the straight distance.
constexpr float kLeash = 3000;
// The hop clock has two stretches. It climbs from 0 to this value while the body rests, then jumps
// to minus kCrouchTicks and climbs by one a tick through the crouch until Stand sees -1 and hops.
constexpr float kHopClockFull = 300;
constexpr float kCrouchTicks = 20;
constexpr float kPunchClockFull = 60;
constexpr float kWindUpTicks = 30;
constexpr float kPunchReach = 700;

// Where the fists and the head sit, from the body's centre.
constexpr Vector2 kLeftSocket{-84, -9};
constexpr Vector2 kRightSocket{78, -9};
constexpr Vector2 kNeck{-3, -57};

// Names the slots of the creature's own arrays, so the state lives in the NPC and a Body can be
// made afresh each tick and passed by value.
struct Body : GolemBodyView<NPC> {
    float& hasParts() const { return npc.localAI[0]; }
};

/// Which of its parts are still alive.
struct Census {
    bool head = false;
    bool leftFist = false;
    bool rightFist = false;
};

// Looks for the parts by type among the active creatures, so no links to them have to be kept. The
// result holds for the tick in which it was taken.
Census CountParts() {
    Census alive;
    for (const NPC& npc : ActiveNPCs()) {
        alive.head |= npc.type == NPCID::GolemHead;
        alive.leftFist |= npc.type == NPCID::GolemFistLeft;
        alive.rightFist |= npc.type == NPCID::GolemFistRight;
    }
    return alive;
}

// The flag is exchanged before the client test, so it gets set on either side and the parts are
// made at most once per body, even if some of them die later.
void CreateParts(Body body) {
    // A guest hears of them from the host. Its own would stay behind as ghosts when it joins in mid-battle.
    if (std::exchange(body.hasParts(), 1.0f) != 0 || Main::NetClientOnly()) {
        return;
    }
    const NPC& npc = body.npc;
    const Vector2 center{ToInt(npc.Center().X), ToInt(npc.Center().Y)};
    for (const auto& [type, offset] : {std::pair(NPCID::GolemFistLeft, kLeftSocket),
                                       {NPCID::GolemFistRight, kRightSocket},
                                       {NPCID::GolemHead, kNeck}}) {
        const Vector2 feet = center + offset;
        NPC::NewNPC(npc.GetSpawnSourceForNPCFromNPCAI(), ToInt(feet.X), ToInt(feet.Y), type);
    }
}

/// Returns whether it is still fading in.
bool FadeIn(NPC& npc) {
    if (npc.alpha <= 0) {
        return false;
    }
    // The tick that brings alpha to 0 still counts as fading. From 255 that takes 26 ticks, and
    // the callers hold their clocks back during all of them.
    npc.alpha = Max(npc.alpha - 10, 0);
    return true;
}

/// In the harder special world it puts out the torches that it passes.
void SnuffTorches(const NPC& npc, int margin) {
    // Covers the cells that the hitbox touches, widened by the margin on each side. A hitbox from
    // 100 to 120 pixels spans 6.25 to 7.5 cells, so it gives columns 6 and 7, and with a margin of
    // 1 columns 5 to 8.
    const int left = ToInt(std::floor(npc.position.X / kTileSize)) - margin;
    const int top = ToInt(std::floor(npc.position.Y / kTileSize)) - margin;
    for (int x = left; x < npc.BottomRight().X / kTileSize + margin; ++x) {
        for (int y = top; y < npc.BottomRight().Y / kTileSize + margin; ++y) {
            const Tile tile = Main::tile(x, y);
            if (!tile.active() || tile.type() != TileID::Torches) {
                continue;
            }
            tile.active(false);
            // The callers run this only on the side that decides the game's logic, so a network
            // host has to send each cleared cell to the clients.
            if (Main::NetHost()) {
                NetMessage::SendTileSquare(-1, x, y, 1, 1);
            }
        }
    }
}

// The offsets differ a little from the socket constants because dust is placed by the corner of an
// 8 by 8 box. Smoke comes with each call and a spark with about one call in ten.
void SmokeFromSocket(const NPC& npc, float offsetX) {
    const Vector2 socket = npc.Center() + Vector2(offsetX * npc.scale, -9);
    const int alpha = 100 + Main::rand().Next(100);
    Dust& smoke = Dust::NewDustDirect(socket, 8, 8, DustID::Smoke, 0, 0, alpha);
    smoke.velocity *= 0.2f;
    smoke.velocity.Y -= 0.5f + Main::rand().Next(10) * 0.1f;
    smoke.fadeIn = 0.5f + Main::rand().Next(10) * 0.1f;
    if (!OneIn(10)) {
        return;
    }
    Dust& spark = Dust::NewDustDirect(socket, 8, 8, DustID::Torch);
    if (!OneIn(20)) {
        spark.noGravity = true;
        spark.scale *= 1 + Main::rand().Next(10) * 0.1f;
        spark.velocity.Y -= 1;
    }
}

void SmokeFromEmptySockets(NPC& npc, const Census& alive) {
    // Moves the body for a moment to where it is drawn, so that the smoke comes out of the visible
    // sockets. The true position must be back before the collision and movement code runs.
    const ScopedValue shown(npc.position, npc.position + npc.netOffset);
    if (!alive.leftFist) {
        SmokeFromSocket(npc, -80);
    }
    if (!alive.rightFist) {
        SmokeFromSocket(npc, 62);
    }
}

/// It passes through tiles when it hops, and collides again once it has come down to its target or is in the open.
void CollideAgain(NPC& npc) {
    const Player& target = npc.TargetPlayer();
    // A dead target leaves the body intangible. AI_045_Golem turns collision off when it finds no
    // living target, and turning it on again here would undo that within the same tick.
    if (!npc.noTileCollide || target.dead) {
        return;
    }
    // Y grows downward, so this means that the body is sinking and its feet are below the top of
    // the target.
    const bool hasFallenToTarget = npc.velocity.Y > 0 && npc.Bottom().Y > target.position.Y;
    // A clear line is not enough: if the hitbox still overlapped solid tiles, the body would
    // become solid inside them.
    const bool isInTheOpen = Collision::CanHit(npc.position, npc.width, npc.height, target.Center(), 1, 1) &&
                             !Collision::SolidTiles(npc.position, npc.width, npc.height);
    if (hasFallenToTarget || isInTheOpen) {
        npc.noTileCollide = false;
    }
}

/// It hops the more often, the fewer parts and the less life it has.
float HopHaste(const NPC& npc, const Census& alive, float strength) {
    // The 1 for a living left fist is also the base rate, so an intact body still advances. The
    // life bonuses add up: with all parts gone and less than a third of its life left, haste is 3
    // + 2 + 2 + 1 + 4 + 8 = 20. At strength 1 the wait then shrinks from 300 ticks to 16.
    float haste = alive.leftFist ? 1 : 3;
    haste += alive.rightFist ? 0 : 2;
    haste += alive.head ? 0 : 2;
    haste += npc.life < npc.lifeMax ? 1 : 0;
    haste += npc.life < npc.lifeMax / 2 ? 4 : 0;
    haste += npc.life < npc.lifeMax / 3 ? 8 : 0;
    return haste * strength + (Main::getGoodWorld ? 100 : 0);
}

// Begins the flight that Fall steers and Land ends. Collision goes off first so that a ceiling or
// wall does not stop the jump.
void Hop(Body body, float strength) {
    NPC& npc = body.npc;
    npc.noTileCollide = true;
    // Has to come before the velocity is set, because it also turns the body toward the target it
    // picks.
    npc.TargetClosest();
    npc.velocity = {4 * npc.direction, -12.1f};
    if (npc.life < npc.lifeMax) {
        // Upward speeds are negative, so Max limits the jump. Strength 1 gives -12.1 and strength
        // 2 gives -13.31; from about 6.8 on it stays at -19.1.
        npc.velocity.Y = Max((strength + 9) * -12.1f / 10, -19.1f);
    }
    body.isAirborne() = 1;
    body.hopClock() = 0;
}

// The clock stands still while there is no ground underfoot, so the body cannot jump from the air.
void Stand(Body body, const Census& alive, float strength) {
    NPC& npc = body.npc;
    if (!IsOnGround(npc)) {
        return;
    }
    npc.velocity.X *= 0.8f;
    // Haste applies only above 0. The crouch must go in steps of one to meet -1 exactly: steps of
    // 3 from -20 would reach -2 and then 1, and the hop would be skipped.
    body.hopClock() += body.hopClock() > 0 ? HopHaste(npc, alive, strength) : 1;
    if (body.hopClock() >= kHopClockFull) {
        // The next 19 ticks on the ground bring the clock to -1, which starts the hop.
        body.hopClock() = -kCrouchTicks;
        npc.frameCounter = 0;
    } else if (body.hopClock() == -1) {
        Hop(body, strength);
    }
}

// Clearing isAirborne hands the body back to Stand on the next tick. The rest is sound and dust.
void Land(Body body) {
    const NPC& npc = body.npc;
    SoundEngine::PlaySound(SoundID::Item14, npc.position);
    body.isAirborne() = 0;
    const int left = ToInt(npc.position.X);
    // Each column adds four puffs spread over the whole width and one piece of smoke at its own x.
    // A body 100 wide gets 8 columns, from 20 pixels left of it to 20 right of it.
    for (int x = left - 20; x < left + npc.width + 40; x += 20) {
        for (int puff = 0; puff < 4; ++puff) {
            Dust::NewDustDirect(npc.BottomLeft() - Vector2(20, 0), npc.width + 20, 4, DustID::Smoke, 0, 0, 100, {},
                                1.5f)
                .velocity *= 0.2f;
        }
        const int smoke = RandomBetween(GoreID::Smoke1, GoreID::Smoke3);
        Gore::NewGoreDirect({x - 20, npc.Bottom().Y - 8}, {}, smoke).velocity *= 0.4f;
    }
}

/// Drifts after its target, and drops once it is over it.
void Fall(Body body, float strength) {
    NPC& npc = body.npc;
    npc.TargetClosest();
    const Player& target = npc.TargetPlayer();
    // True when the body overhangs the target on both sides. It then brakes, and while its feet
    // are still above the target it gains extra fall speed, 0.2 a tick at strength 1.
    if (npc.position.X < target.position.X && npc.BottomRight().X > target.BottomRight().X) {
        npc.velocity.X *= 0.9f;
        if (npc.Bottom().Y < target.position.Y) {
            npc.velocity.Y += (strength + 1) * 0.2f * 0.5f;
        }
        return;
    }
    // Each comparison that holds adds one, so agility runs from 3 unhurt to 6 below a quarter of
    // its life.
    const float agility =
        (npc.life < npc.lifeMax ? 4 : 3) + (npc.life < npc.lifeMax / 2) + (npc.life < npc.lifeMax / 4);
    const float topSpeed = (strength + 1) * 0.5f * agility;
    // The limit also applies to the sideways speed that Hop gave. At strength 1 an unhurt body
    // leaves the ground at 4 and is cut to 3 here.
    npc.velocity.X = Clamp(npc.velocity.X + 0.2f * npc.direction, -topSpeed, topSpeed);
}

bool HasNoTarget(const NPC& npc) {
    return npc.target < 1 || npc.target == Main::maxPlayers || npc.TargetPlayer().dead;
}

// Adds the two axes: 2000 across and 1100 down make 3100 and are off the leash, though the
// straight distance is under 2300.
bool IsOffLeash(const NPC& npc) {
    const Vector2 gap = ToTarget(npc);
    return Abs(gap.X) + Abs(gap.Y) > kLeash;
}

struct Fist : GolemFistView<NPC> {
    // The phases follow one another in this order and then start over. They are stored as numbers
    // in ai[0], so 0 has to stay the resting phase.
    enum Phase { Seated, WindingUp, Punching };

    bool isLeft() const { return npc.type == NPCID::GolemFistLeft; }
    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[0])); }

    // Restarts the ticks together with the phase, since each phase reads the same counter in its
    // own way.
    void Enter(Phase next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
    }

    /// The picture of the left fist points the other way.
    void PointAlong(Vector2 heading) const { npc.rotation = (isLeft() ? -heading : heading).ToRotation(); }
};

/// A sum that grows as the body weakens.
float ByBodyLife(const NPC& body, float whole, float belowHalf, float belowQuarter, float whenHurt) {
    // belowHalf replaces whole, while the other two are added on top. With 14, 17, 3 and 8 the sum
    // is 14 unhurt, 22 once hurt, 25 below half and 28 below a quarter.
    return (body.life < body.lifeMax / 2 ? belowHalf : whole) + (body.life < body.lifeMax / 4 ? belowQuarter : 0) +
           (body.life < body.lifeMax ? whenHurt : 0);
}

// Brings the fist home and then waits there. The punch clock advances only in the socket, so a
// long way back delays the next punch.
void Rest(Fist fist, const NPC& body, Vector2 toSocket, float strength) {
    NPC& npc = fist.npc;
    npc.noTileCollide = true;
    const float speed = Min((strength + 3) * 0.25f * ByBodyLife(body, 14, 17, 3, 8), 32);
    // Further out it flies at a steady speed, knuckles away from the body. Nearer than that, the
    // velocity is the whole remaining gap, which closes it in one tick without overshooting and
    // then keeps the fist on the moving body.
    if (toSocket.Length() >= speed + 12) {
        npc.velocity = WithLength(toSocket, speed);
        fist.PointAlong(-npc.velocity);
        return;
    }

    npc.rotation = 0;
    npc.velocity = toSocket;
    // At strength 1 the rate is 1 for an unhurt body, which makes 60 ticks, and 11 as soon as it
    // is hurt, which makes 6.
    fist.ticks() += strength * ByBodyLife(body, 1, 2, 1, 10);
    if (fist.ticks() < kPunchClockFull) {
        return;
    }
    npc.TargetClosest();
    const float targetX = npc.TargetPlayer().Center().X;
    // The left fist punches at targets to its left or less than 100 pixels to its right, and the
    // right fist mirrors this. Otherwise Enter keeps it seated and the wait begins again from 0.
    const bool isOnItsSide = fist.isLeft() ? npc.Center().X + 100 > targetX : npc.Center().X - 100 < targetX;
    fist.Enter(isOnItsSide ? Fist::WindingUp : Fist::Seated);
}

/// Golden sparks gather around the fist.
void GatherSparks(const NPC& npc) {
    const Vector2 outward = Main::rand().NextVector2Circular(80, 80);
    const Vector2 scatter = Main::rand().NextVector2Circular(20, 20);
    // The velocity is a small negative share of the offset, so the sparks fly inward, and those
    // further out fly faster.
    Dust& spark =
        Dust::NewDustPerfect(npc.Center() + outward + scatter - outward * 0.05f, DustID::GoldFlame, outward * -0.05f);
    spark.fadeIn = 1.5f;
    spark.scale = 0.5f;
    spark.noGravity = true;
    spark.noLight = Main::getGoodWorld;
}

void WindUp(Fist fist, const NPC& body, Vector2 socket, float strength) {
    NPC& npc = fist.npc;
    ++fist.ticks();
    // Pinned to the socket by position rather than by velocity, so the fist stays in place however
    // fast the body moves.
    npc.SetCenter(socket);
    npc.rotation = 0;
    npc.velocity = {};
    if (fist.ticks() <= 15) {
        GatherSparks(npc);
    }
    if (fist.ticks() < kWindUpTicks) {
        return;
    }

    // Punch ends on either flag, so one left over from earlier would call the fist back on its
    // first tick of flight.
    npc.collideX = npc.collideY = false;
    npc.noTileCollide = true;
    fist.Enter(Fist::Punching);
    // The aim is taken once, here. Punch does not steer, so a target that moves away after this
    // can dodge.
    npc.velocity = WithLength(ToTarget(npc), Min((strength + 3) * 0.25f * ByBodyLife(body, 12, 16, 4, 10), 48));
    fist.PointAlong(npc.velocity);
}

void Punch(Fist fist, Vector2 toSocket) {
    NPC& npc = fist.npc;
    if (Main::getGoodWorld && Main::LogicHost()) {
        SnuffTorches(npc, 1);
    }
    // Enter set the ticks to 0, so this is true on the first tick of the flight and the sound
    // plays once.
    if (++fist.ticks() == 1) {
        SoundEngine::PlaySound(SoundID::Item14, npc.position);
    }
    if (OneIn(2)) {
        const Vector2 at = npc.Center() + npc.velocity * 0.5f + Main::rand().NextVector2Circular(20, 20);
        Dust::NewDustPerfect(at, DustID::SparkForLightDisc, npc.velocity * 0.5f, 0, Main::OurFavoriteColor, 2);
    }

    // It flies through tiles until it has passed its target.
    const Vector2 ahead = ToTarget(npc) * npc.velocity;
    // The product on an axis is negative once the target lies behind the fist there. The faster
    // axis decides: with a velocity of (20, 5) and a gap of (-30, 40), x gives -600, so the target
    // has been passed.
    const float aheadOnMainAxis = Abs(npc.velocity.X) > Abs(npc.velocity.Y) ? ahead.X : ahead.Y;
    if (aheadOnMainAxis < 0) {
        npc.noTileCollide = false;
    }
    // Collision can end the flight only after the target was passed, as tiles are ignored until
    // then. The distance to the socket bounds a flight that hits nothing.
    if (toSocket.Length() > kPunchReach || npc.collideX || npc.collideY) {
        npc.noTileCollide = true;
        // Does not go through Enter, so the ticks of the flight count toward the next punch. After
        // 25 ticks in the air, Rest needs 35 more at a rate of 1.
        npc.ai[0] = Fist::Seated;
    }
}

} // namespace

float TempleBossStrength(const NPC& part, float specialBonus) {
    const Player& target = part.TargetPlayer();
    // Home takes both the right zone and enough depth. Y grows downward, so a larger value lies
    // deeper, and worldSurface is in tiles.
    const bool isAtHome = (target.ZoneLihzhardTemple() || target.ZoneJungle()) &&
                          ToDouble(target.Center().Y) >= Main::worldSurface * kTileSize;
    const float strength = part.GetMyBalance() + (Main::getGoodWorld ? specialBonus : 0);
    // The special bonus is doubled too: a balance of 1 with a bonus of 3 gives 4 at home and 8
    // elsewhere.
    return isAtHome ? strength : 2 * strength;
}

// Runs once a tick and chooses between Stand, Land and Fall by isAirborne and the ground. The
// checks on the target come last, so the moves above work with the target of the tick before
// unless they pick one themselves.
void AI_045_Golem(NPC& npc) {
    const Body body{npc};
    // The fists and the heads find their body through this index and destroy themselves while it
    // is negative.
    NPC::golemBoss = npc.whoAmI;
    const float strength = TempleBossStrength(npc, 2);
    CreateParts(body);
    if (npc.target >= 0 && npc.TargetPlayer().dead) {
        npc.TargetClosest();
        // If the new target is dead as well, nobody is left to fight, and the body sinks through
        // the floor.
        npc.noTileCollide |= npc.TargetPlayer().dead;
    }
    if (FadeIn(npc)) {
        body.hopClock() = 0;
    }

    const Census alive = CountParts();
    // The body takes no damage until no fixed head is left.
    npc.dontTakeDamage = alive.head;
    if (!Main::getGoodWorld) {
        SmokeFromEmptySockets(npc, alive);
    } else if (Main::LogicHost() && npc.velocity.Y > 0) {
        SnuffTorches(npc, 0);
    }

    CollideAgain(npc);
    if (body.isAirborne() == 0) {
        Stand(body, alive, strength);
    } else if (IsOnGround(npc)) {
        Land(body);
    } else {
        Fall(body, strength);
    }

    if (HasNoTarget(npc)) {
        npc.TargetClosest();
    }
    if (IsOffLeash(npc)) {
        npc.TargetClosest();
        // Checked again after the new choice of target, so the boss leaves only if the player it
        // now follows is too far away as well.
        npc.active = !IsOffLeash(npc);
    }
}

void AI_047_GolemFist(NPC& npc) {
    const Fist fist{npc};
    const float strength = TempleBossStrength(npc, 3);
    // Must come before the body is looked up, since a negative value is no index into the creature
    // list.
    if (NPC::golemBoss < 0) {
        NPCMessages::Destroy(npc);
        return;
    }
    if (FadeIn(npc)) {
        fist.ticks() = 0;
    }

    const NPC& body = Main::npc[NPC::golemBoss];
    // Adds the body's velocity to aim at where the socket is about to be. Without it the fist
    // would trail behind a hopping body.
    const Vector2 socket = body.Center() + body.velocity + (fist.isLeft() ? kLeftSocket : kRightSocket) * npc.scale;
    const Vector2 toSocket = socket - npc.Center();
    switch (fist.phase()) {
    case Fist::Seated:
        Rest(fist, body, toSocket, strength);
        break;
    case Fist::WindingUp:
        WindUp(fist, body, socket, strength);
        break;
    case Fist::Punching:
        Punch(fist, toSocket);
        break;
    }
}

} // namespace sod
