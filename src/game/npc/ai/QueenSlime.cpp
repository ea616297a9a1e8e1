// The queen of the slimes: hops, slams down and bursts with gel. Once half her life is gone she grows wings and fights
// from the air.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/KingSlime.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Runs one tick of a boss whose ai slots hold a state, a tick count, a step and a frustration
// score. Each tick first handles setup, lost targets, frustration and flight, then hands over to
// the routine for the current state, and last resizes her and sheds slimes. Idle picks an attack,
// and each attack leads back to Idle; vanishing leads to appearing and then to Idle. Gravity, tile
// collision and visibility are reset before the state runs, so a state that needs them changed
// must set them again every tick. The host decides on attack shots, teleports and shedding.
constexpr Vector2 kFullSize{114, 100};
// Measured in tiles and along the horizontal axis alone; height doesn't count toward losing a
// target.
constexpr float kGiveUpTiles = 500;
// Frustration grows by 1.5 a tick, so 200 ticks out of reach bring her here from 0.
constexpr float kUnreachableLimit = 300;
// From here on she gives up looking for a random landing and comes back at the nearest player's
// feet.
constexpr float kStuckLimit = 360;
constexpr int kSmashDamage = 40;
constexpr int kGelDamage = 30;

enum class State { Idle, Appearing, Vanishing, Hopping, Slamming, Bursting };

// A thin view of the NPC's slots, built anew each tick and passed by value. Its methods are const
// yet write through the reference, so every copy changes the same queen. The ai slots hold the
// state, and localAI holds the shedding mark, the destination and the wing frame.
struct Queen {
    NPC& npc;
    /// As it was when the tick began.
    bool isFlying;

    State state() const { return static_cast<State>(ToInt(npc.ai[0])); }
    float& ticks() const { return npc.ai[1]; }
    /// Counts her hops; in an attack it is 1 once she falls or fires.
    float& step() const { return npc.ai[2]; }
    /// Rises while her target is out of reach.
    float& frustration() const { return npc.ai[3]; }
    float& lifeAtLastShedding() const { return npc.localAI[0]; }
    /// Where her feet will be when she comes back.
    Vector2 destination() const { return {npc.localAI[1], npc.localAI[2]}; }
    float& wingTicks() const { return npc.localAI[3]; }

    // Shared by both attacks: 0 is the wind-up and 1 the strike. While hopping the same slot
    // counts hops, so this test means something only in an attack.
    bool HasStruck() const { return step() == 1; }

    void SetDestination(Vector2 feet) const {
        npc.localAI[1] = feet.X;
        npc.localAI[2] = feet.Y;
    }

    // Clears the ticks and the step together, because an attack reads step 0 as its wind-up.
    // Vanishing and appearing are set by hand instead of through here, and they leave the step
    // alone.
    void Enter(State next) const {
        npc.ai[0] = static_cast<float>(next);
        ticks() = 0;
        step() = 0;
        npc.netUpdate = true;
    }
};

// A shedding mark of 0 means a queen that hasn't started yet. The negative count lengthens her
// first rest: from -100 she needs 161 counted ticks on the ground, not 61, before she attacks.
void Start(Queen queen) {
    if (queen.lifeAtLastShedding() == 0) {
        queen.ticks() = -100;
        queen.lifeAtLastShedding() = queen.npc.lifeMax;
        queen.npc.TargetClosest();
        queen.npc.netUpdate = true;
    }
}

bool HasLostTarget(const NPC& npc) {
    return npc.TargetPlayer().dead || Abs(ToTarget(npc).X) / kTileSize > kGiveUpTiles;
}

// Tests twice, since the closest player may still be a good target after the first one is lost. If
// that one is lost too, she turns her back on the player and is urged to despawn.
void LeaveIfAlone(NPC& npc) {
    if (!HasLostTarget(npc)) {
        return;
    }
    npc.TargetClosest();
    if (HasLostTarget(npc)) {
        npc.EncourageDespawn(10);
        npc.direction = ToTarget(npc).X < 0 ? 1 : -1;
    }
}

// Scans down at most 150 rows and stops at the bottom of the world. It gives the free row above
// the first solid tile: with y = 100 and ground at 112 it returns 111. With no ground found it
// returns the limit itself.
int LandingRow(int x, int y) {
    const int deepest = Min(y + 150, Main::maxTilesY);
    for (int row = y; row < deepest; ++row) {
        if (WorldGen::SolidOrSlopedTile(Main::tile(x, row))) {
            return row - 1;
        }
    }
    return deepest;
}

/// A place on the ground near the target, but not on top of it.
std::optional<Vector2> FindLanding(const NPC& npc) {
    const Point target = CenterTile(npc.TargetPlayer());
    for (int attempt = 0; attempt < 99; ++attempt) {
        const int x = RandomBetween(target.X - 10, target.X + 10);
        const int y = RandomBetween(target.Y - 10, target.Y);
        // Both distances must be small for a spot to be refused, so 3 columns aside and 9 rows up
        // still passes.
        const bool isTooClose = Abs(x - target.X) <= 7 && Abs(y - target.Y) <= 7;
        if (isTooClose || Point(x, y) == CenterTile(npc) || Main::tile(x, y).nactive()) {
            continue;
        }
        const int row = LandingRow(x, y);
        if (!Main::tile(x, row).lava() && HasLineToTarget(npc)) {
            // The middle of the tile's lower edge, which is the top of the ground below it, so her
            // feet rest on the surface.
            return Point(x, row).ToWorldCoordinates(8, 16);
        }
    }
    return std::nullopt;
}

// Teleports her when she has been out of reach for too long. It acts while she rests on the
// ground, so an attack or a hop isn't cut short. A client starts the fade too, but the destination
// is picked by the host, which is also the one to move her there.
void VanishIfFrustrated(Queen queen) {
    NPC& npc = queen.npc;
    if (npc.TargetPlayer().dead || queen.isFlying || npc.timeLeft <= 10 || queen.frustration() < kUnreachableLimit ||
        queen.state() != State::Idle || !IsOnGround(npc)) {
        return;
    }
    npc.ai[0] = static_cast<float>(State::Vanishing);
    queen.ticks() = 0;
    if (!Main::LogicHost()) {
        return;
    }
    npc.netUpdate = true;
    npc.TargetClosest(false);
    // A random landing leaves the frustration as it is. If she still can't reach anyone
    // afterwards, it soon passes 360 and the next jump goes straight to a player.
    const bool isPatient = queen.frustration() < kStuckLimit && TargetDistance(npc) <= 2000;
    if (const std::optional<Vector2> landing = isPatient ? FindLanding(npc) : std::nullopt) {
        queen.SetDestination(*landing);
    } else {
        queen.SetDestination(Main::player[Player::FindClosest(npc.position, npc.width, npc.height)].Bottom());
        queen.frustration() = 0;
    }
}

// Reach needs a clear line and at most 320 pixels between her top and the target's feet.
// Frustration rises by 1.5 but falls by 1, so 20 ticks out of reach take 30 ticks to forget. While
// she flies it can't rise.
void JudgeReach(Queen queen) {
    NPC& npc = queen.npc;
    const bool isInReach = HasLineToTarget(npc) && Abs(npc.Top().Y - npc.TargetPlayer().Bottom().Y) <= 320;
    if (!queen.isFlying && !isInReach) {
        queen.frustration() += 1.5f;
        return;
    }
    const float before = queen.frustration();
    queen.frustration() = Max(before - 1, 0);
    npc.netUpdate |= Main::LogicHost() && before > 0 && queen.frustration() == 0;
}

/// With no time left she hops or flies away.
void HurryAway(Queen queen) {
    // These are the states that know how to leave: Idle flies off while airborne, and Hopping
    // repeats its hops for as long as little time is left.
    const State escape = queen.isFlying ? State::Idle : State::Hopping;
    if (queen.npc.timeLeft <= 10 && queen.state() != escape) {
        queen.Enter(escape);
        queen.frustration() = 0;
    }
}

// Runs a cycle of 24 ticks, from 0 to 23. The count is overwritten after it advances, which holds
// the wings still during a fall and while gel gathers.
void BeatWings(Queen queen) {
    if (!queen.isFlying) {
        return;
    }
    if (++queen.wingTicks() >= 24) {
        queen.wingTicks() = 0;
    }
    if (queen.state() == State::Slamming && queen.HasStruck()) {
        queen.wingTicks() = 6;
    } else if (queen.state() == State::Bursting && !queen.HasStruck()) {
        queen.wingTicks() = 7;
    }
}

void Splash(const NPC& npc, float force) {
    for (int left = 10; left > 0; --left) {
        Dust& gel = Dust::NewDustDirect(npc.position - Vector2(20, 0), npc.width + 40, npc.height, DustID::t_Slime,
                                        npc.velocity.X, npc.velocity.Y, 50,
                                        Color(NPC::AI_121_QueenSlime_GetDustColor(), 150), 1.5f);
        gel.noGravity = true;
        gel.velocity *= force;
    }
}

/// One tile under the lowest ceiling above a player, or at the player when there is none.
Vector2 UnderCeiling(Vector2 player) {
    for (int up = 0; up < 16; ++up) {
        // Climbs a tile at a time, up to 15 above the start. A ceiling 5 tiles up gives 16 - 80 =
        // -64, which is 4 tiles above the player.
        const Point cell = (player - Vector2(0, 16 * up)).ToTileCoordinates();
        if (WorldGen::SolidOrSlopedTile(cell.X, cell.Y)) {
            return player + Vector2(0, 16 - 16 * up);
        }
    }
    return player;
}

// Steers toward a point 250 pixels above the target, or lower under a ceiling when she can't see
// it. When her time is short she heads up and sideways instead. Within 40 pixels of the goal she
// coasts at the speed she has.
void Fly(NPC& npc) {
    npc.noGravity = npc.noTileCollide = true;
    npc.TargetClosest();
    const Player& target = npc.TargetPlayer();
    Vector2 goal = npc.Center() + Vector2(500 * npc.direction, -250);
    if (npc.timeLeft > 10) {
        goal = Collision::CanHit(npc, target) ? target.Center() + Vector2(0, -250) : UnderCeiling(target.Center());
    }

    Vector2 offset = goal - npc.Center();
    const float distance = offset.Length();
    if (Abs(offset.X) < 40) {
        // Nearly above or below the goal, she keeps her sideways drift instead of correcting small
        // errors back and forth. This also keeps the overshoot test from firing, since the product
        // becomes a square.
        offset.X = npc.velocity.X;
    }
    // Moving faster than 10 sideways away from the goal doubles her acceleration, so she turns
    // back sooner.
    const bool overshoots = distance > 100 && Abs(npc.velocity.X) > 10 && npc.velocity.X * offset.X < 0;
    Vector2 wanted = npc.velocity;
    if (distance >= 40) {
        wanted = WithLength(offset, distance < 80 ? 7.8f : 12);
    }
    npc.SimpleFlyMovement(wanted, overshoots ? 0.17f : 0.085f);
    npc.rotation = Clamp(npc.velocity.X * 0.1f, -0.5f, 0.5f);
}

// Half the time she tries to slam, which needs a target no higher than her own feet and within 250
// pixels to the side, or no living target at all. When the slam is refused she bursts, so bursts
// are the more common choice.
void ChooseInAir(Queen queen) {
    const NPC& npc = queen.npc;
    const Player& target = npc.TargetPlayer();
    const bool wantsToSlam = OneIn(2);
    const bool isUnderHer = target.Bottom().Y >= npc.Bottom().Y && Abs(ToTarget(npc).X) <= 250;
    if (wantsToSlam && (isUnderHer || !target.active || target.dead)) {
        queen.Enter(State::Slamming);
        // Skips the rise, since she is already in the air, and must come after Enter, which sets
        // the step back to 0.
        queen.step() = 1;
    } else {
        queen.Enter(State::Bursting);
    }
}

void Idle(Queen queen) {
    constexpr State kAttacks[] = {State::Hopping, State::Slamming, State::Bursting};
    NPC& npc = queen.npc;
    if (queen.isFlying) {
        Fly(npc);
    } else if (IsOnGround(npc)) {
        Brake(npc.velocity.X, 0.8f);
    }
    const bool isBusy = !queen.isFlying && !IsOnGround(npc);
    // The order matters: the count is reached last, so rest time stands still while she is falling
    // in her ground phase or about to leave. On the ground the 61st counted tick starts an attack,
    // in the air the 121st.
    if (npc.timeLeft < 11 || isBusy || ++queen.ticks() <= (queen.isFlying ? 120 : 60)) {
        return;
    }
    if (queen.isFlying) {
        ChooseInAir(queen);
    } else {
        queen.Enter(kAttacks[Main::rand().Next(3)]);
    }
}

/// Returns how much of her has come back, from 0 up to 1.
float Appear(Queen queen) {
    constexpr float kTicks = 30;
    NPC& npc = queen.npc;
    npc.rotation = 0;
    // Copied before the reset below, so the returned share still comes from the full count.
    const float ticks = ++queen.ticks();
    // A client waits twice as long for the host's word before it moves on by itself.
    if (ticks >= (Main::LogicHost() ? kTicks : 2 * kTicks)) {
        npc.ai[0] = static_cast<float>(State::Idle);
        queen.ticks() = 0;
        npc.netUpdate |= Main::LogicHost();
        npc.TargetClosest();
    }
    Splash(npc, 2);
    return Clamp(ticks / kTicks, 0, 1);
}

/// Returns how much of her is left to see, from 1 down to 0.
float Vanish(Queen queen) {
    constexpr float kTicks = 60;
    NPC& npc = queen.npc;
    npc.rotation = 0;
    const float ticks = ++queen.ticks();
    if (ticks == kTicks) {
        // The crown drops once, on the exact tick at which she is gone.
        Gore::NewGore(npc.Center() + Vector2(-40, -npc.height / 2), npc.velocity, GoreID::QueenSlimeCrown);
    }
    if (ticks < kTicks) {
        Splash(npc, 0.5f);
    } else {
        // The caller clears both flags every tick, so they are set again for as long as a client
        // waits for the host.
        npc.hide = npc.dontTakeDamage = true;
    }
    if (ticks >= (Main::LogicHost() ? kTicks : 2 * kTicks)) {
        npc.ai[0] = static_cast<float>(State::Appearing);
        queen.ticks() = 0;
        if (Main::LogicHost()) {
            // She is moved at her smallest size, and later growth keeps her feet in place, so she
            // rises from this very spot.
            npc.SetBottom(queen.destination());
            npc.netUpdate = true;
        }
    }
    return Clamp((kTicks - ticks) / kTicks, 0, 1);
}

// Launches three hops and then a high leap. A fresh count is 0, so the first hop comes at once.
// Later ones wait from -40, which takes 10 ticks at 4 a tick, or 5 ticks at 8 once she is below
// 66% of her life.
void WaitToHop(Queen queen) {
    constexpr Vector2 kHops[] = {{4, -8}, {4, -8}, {4.5f, -6}, {3.5f, -13}};
    NPC& npc = queen.npc;
    Brake(npc.velocity.X, 0.8f);
    queen.ticks() += 4;
    for (const double share : {0.66, 0.33}) {
        if (npc.life < npc.lifeMax * share) {
            queen.ticks() += 4;
        }
    }
    if (queen.ticks() < 0) {
        return;
    }

    npc.netUpdate = true;
    npc.TargetClosest();
    const int hop = Clamp(ToInt(queen.step()), 0, 3);
    npc.velocity = {npc.velocity.X + kHops[hop].X * npc.direction, kHops[hop].Y};
    if (hop < 3) {
        queen.ticks() = -40;
        ++queen.step();
        return;
    }
    queen.ticks() = queen.step() = 0;
    if (npc.timeLeft > 10) {
        npc.ai[0] = static_cast<float>(State::Idle);
    } else {
        // Staying in this state with the step at 0 starts the series over, after a longer pause,
        // until she is gone.
        queen.ticks() = -60;
    }
}

void Hop(Queen queen) {
    NPC& npc = queen.npc;
    const float airSpeed = Main::getGoodWorld ? 7 : 3;
    npc.rotation = 0;
    if (IsOnGround(npc)) {
        // Steering in the air stops once her speed in the facing direction reaches the limit;
        // speed she already has beyond it isn't taken away.
        WaitToHop(queen);
    } else if (npc.target < Main::maxPlayers && npc.velocity.X * npc.direction < airSpeed) {
        SteerHop(npc, 0.1f);
    }
}

// Holds for 29 ticks, then launches at speed 20 toward a point 384 pixels above the target. The
// climb loses 5% a tick until tick 60, when the host starts the fall. A client stays at 60 until
// the host's word arrives.
void RiseToSlam(Queen queen) {
    NPC& npc = queen.npc;
    if (queen.ticks() == 0 && Main::LogicHost()) {
        npc.TargetClosest();
        npc.netUpdate = true;
    }
    if (++queen.ticks() < 30) {
        return;
    }
    if (queen.ticks() >= 60) {
        queen.ticks() = 60;
        if (Main::LogicHost()) {
            queen.ticks() = 0;
            queen.step() = 1;
            npc.velocity.Y = -3;
            npc.netUpdate = true;
        }
    }
    // Vertical speed tells whether she has launched: at 0 the code below fires her upward, and
    // afterwards this branch slows her down.
    if (npc.velocity.Y != 0) {
        npc.velocity.Y *= 0.95f;
        return;
    }
    const Player& target = npc.TargetPlayer();
    const bool isInRange = target.active && !HasLostTarget(npc);
    // With no target in range the centres cancel out and she goes straight up.
    npc.velocity = WithLength((isInRange ? target.Center() : npc.Center()) + Vector2(0, -384) - npc.Center(), 20);
}

// Goes back to Idle before the effects. The damaging smash is made by the host, while sound and
// smoke are made on every machine.
void Land(Queen queen) {
    NPC& npc = queen.npc;
    queen.Enter(State::Idle);
    SoundEngine::PlaySound(SoundID::Item167, npc.Center());
    if (Main::LogicHost()) {
        Shoot(npc, npc.Bottom(), {}, {.type = ProjectileID::QueenSlimeSmash, .damage = kSmashDamage});
    }
    for (int left = 20; left > 0; --left) {
        Dust& smoke = Dust::NewDustDirect(npc.Bottom() - Vector2(npc.width / 2, 30), npc.width, 30, DustID::Smoke,
                                          npc.velocity.X, npc.velocity.Y, 40, NPC::AI_121_QueenSlime_GetDustColor());
        smoke.noGravity = true;
        smoke.velocity.Y = -5 - Main::rand().NextFloat() * 3;
        smoke.velocity.X *= 7;
    }
}

void TrailSmoke(const NPC& npc) {
    for (int left = 4; left > 0; --left) {
        // Subtracting her velocity puts the smoke where she was a tick ago, so it trails behind
        // her.
        const Vector2 corner = npc.Bottom() - Vector2(npc.width * 0.4f + npc.velocity.X, 30 + npc.velocity.Y);
        Dust& smoke = Dust::NewDustDirect(corner, ToInt(npc.width * 0.8f), 30, DustID::Smoke, npc.velocity.X,
                                          npc.velocity.Y, 40, NPC::AI_121_QueenSlime_GetDustColor());
        smoke.noGravity = true;
        smoke.velocity = {0, -2};
    }
}

void Fall(Queen queen) {
    NPC& npc = queen.npc;
    // The hang before the drop, in ticks: shorter in the air, where she didn't climb first.
    const float wait = Main::getGoodWorld ? 0 : queen.isFlying ? 10 : 30;
    // Undoes what Slam has just set; without tile collision she would drop through the ground and
    // not land.
    npc.noGravity = npc.noTileCollide = false;
    const bool hasLanded = IsOnGround(npc);
    if (hasLanded) {
        Land(queen);
    } else if (queen.ticks() >= wait) {
        TrailSmoke(npc);
    }

    npc.velocity.X *= 0.8f;
    const float ticks = ++queen.ticks();
    if (ticks < wait) {
        npc.velocity.Y *= 0.8f;
        return;
    }
    npc.netUpdate |= ticks == wait;
    // In the air she may miss the ground altogether, so after 120 more ticks she breaks off and
    // flies again.
    if (queen.isFlying && ticks > wait + 120) {
        queen.Enter(State::Idle);
        npc.velocity.Y *= 0.8f;
        return;
    }
    npc.velocity.Y += Main::getGoodWorld ? 2 : 1;
    // A rise of -1 plus a pull of 1 gives exactly 0. The nudge keeps her vertical speed off zero
    // in the middle of a fall.
    if (npc.velocity.Y == 0) {
        npc.velocity.Y = 0.01f;
    }
    // Even the higher cap stays just below the 16 pixels of a tile per tick.
    npc.velocity.Y = Min(npc.velocity.Y, Main::getGoodWorld ? 15.99f : 14);
}

void Slam(Queen queen) {
    queen.npc.rotation *= 0.9f;
    queen.npc.noGravity = queen.npc.noTileCollide = true;
    if (queen.HasStruck()) {
        Fall(queen);
    } else {
        RiseToSlam(queen);
    }
}

// Puts smoke on a circle of 100 pixels and sends it inward at 8 a tick, so it seems to be drawn
// into her. On the ground the circle sits 20 pixels lower.
void GatherGel(Queen queen) {
    constexpr float kRadius = 100;
    const NPC& npc = queen.npc;
    const Vector2 middle = npc.Center() + Vector2(0, queen.isFlying ? 0 : 20);
    for (int left = 4; left > 0; --left) {
        const Vector2 spoke = Utils::ToRotationVector2(Main::rand().NextFloat() * MathHelper::TwoPi);
        Dust& smoke = Dust::NewDustPerfect(middle + spoke * kRadius, DustID::Smoke, spoke * -8, 250,
                                           NPC::AI_121_QueenSlime_GetDustColor(), 1.8f);
        smoke.noGravity = true;
        smoke.customData = npc;
    }
}

// Gathers gel for 50 ticks, waits for the 10th tick of the second step, then fires. In the air she
// keeps following her target while gathering, but not during that last short wait.
void Burst(Queen queen) {
    NPC& npc = queen.npc;
    npc.rotation *= 0.9f;
    npc.noGravity = npc.noTileCollide = true;
    if (queen.isFlying) {
        queen.frustration() = 0;
    }
    if (!queen.HasStruck()) {
        if (queen.ticks() == 0 && Main::LogicHost()) {
            npc.TargetClosest();
            npc.netUpdate = true;
        }
        if (++queen.ticks() >= 50) {
            queen.ticks() = 50;
            if (Main::LogicHost()) {
                queen.ticks() = 0;
                queen.step() = 1;
                npc.netUpdate = true;
            }
        }
        GatherGel(queen);
        if (queen.isFlying) {
            Fly(npc);
        }
        return;
    }
    if (++queen.ticks() < 10) {
        return;
    }
    const int ring = Main::getGoodWorld ? 15 : 10;
    const int shots = queen.isFlying ? ring : 6;
    for (int shot = 0; shot < shots && Main::LogicHost(); ++shot) {
        // Negative angles turn upward on screen. With a ring of 10, the 6 shots from the ground go
        // in steps of 36 degrees from right over the top to left; in the air the shots fill the
        // whole circle.
        Shoot(npc, npc.Center(), Vector2(9, 0).RotatedBy(-2 * std::numbers::pi * shot / ring),
              {.type = ProjectileID::QueenSlimeGelAttack, .damage = kGelDamage});
    }
    queen.Enter(State::Idle);
}

// Keeps her feet where they are while the box changes, so she doesn't sink into the ground or hang
// above it. At scale 0.5 the box is 57 by 50.
void Resize(NPC& npc, float scale) {
    if (scale == npc.scale) {
        return;
    }
    const Vector2 feet = npc.Bottom();
    npc.scale = scale;
    npc.width = ToInt(scale * kFullSize.X);
    npc.height = ToInt(scale * kFullSize.Y);
    npc.SetBottom(feet);
}

void ShedSlimesWhenHurt(Queen queen) {
    constexpr int kMinions[] = {NPCID::QueenSlimeMinionBlue, NPCID::QueenSlimeMinionPink,
                                NPCID::QueenSlimeMinionPurple};
    const NPC& npc = queen.npc;
    const double share = queen.isFlying ? 0.015 : 0.02;
    // Measures the life lost since the last shedding. With 10000 life she must lose more than 200
    // on the ground or 150 in the air. The mark then drops to her present life, so one huge hit
    // sheds a single batch.
    if (queen.lifeAtLastShedding() > npc.life + ToInt(npc.lifeMax * share)) {
        queen.lifeAtLastShedding() = npc.life;
        for (int left = RandomBetween(1, 2); left > 0; --left) {
            ShedSlime(npc, npc.GetSpawnSourceForNPCFromNPCAI(), Main::rand().NextFromList(kMinions), 0, 500);
        }
    }
}

} // namespace

// Mixes blue with a tint between grey and pink. The draws are made anew on each call, so particles
// differ. Two draws of 0.5 give about (114, 150, 241).
Color NPC::AI_121_QueenSlime_GetDustColor() {
    const float pinkness = Main::rand().NextFloat();
    const float paleness = Main::rand().NextFloat();
    const Color glitter = Color::Lerp(Color(200, 200, 200), Color(255, 80, 255), pinkness);
    return Color::Lerp(Color(0, 160, 255), glitter, paleness);
}

void AI_121_QueenSlime(NPC& npc) {
    // Flight is settled once per tick, so all steps below agree on it even if her life changes in
    // between.
    const Queen queen{npc, npc.life <= npc.lifeMax / 2};
    Start(queen);
    Lighting::AddLight(npc.Center(), Vector3(1, 0.7f, 0.9f));
    LeaveIfAlone(npc);
    VanishIfFrustrated(queen);
    JudgeReach(queen);
    HurryAway(queen);
    npc.noGravity = npc.noTileCollide = false;
    BeatWings(queen);

    npc.hide = npc.dontTakeDamage = false;
    float presence = 1;
    switch (queen.state()) {
    case State::Idle:
        Idle(queen);
        break;
    case State::Appearing:
        presence = Appear(queen);
        break;
    case State::Vanishing:
        presence = Vanish(queen);
        break;
    case State::Hopping:
        Hop(queen);
        break;
    case State::Slamming:
        Slam(queen);
        break;
    case State::Bursting:
        Burst(queen);
        break;
    }
    // Full presence gives scale 1 and none gives 0.5, so she shrinks to half size before she is
    // hidden.
    Resize(npc, 0.5f + presence * 0.5f);
    // Besides silencing a dead queen, this keeps 0 out of the shedding mark, where Start would
    // take it for a new queen.
    if (npc.life < 1) {
        return;
    }

    if (OneIn(360)) {
        SoundEngine::PlaySound(SoundID::QueenSlime, npc.position, 1);
    }
    if (!Main::LogicHost()) {
        return;
    }
    // True on the one tick when she falls below half: the mark drops along with her life and
    // doesn't rise again. Any attack is dropped, so the air phase begins with a full rest.
    if (queen.lifeAtLastShedding() >= npc.lifeMax / 2 && npc.life < npc.lifeMax / 2) {
        queen.lifeAtLastShedding() = npc.life;
        queen.Enter(State::Idle);
    }
    ShedSlimesWhenHurt(queen);
}

} // namespace sod
