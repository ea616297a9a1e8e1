// Chargers: fast beasts that run their target down, leap over walls and gaps, and wander when they get nowhere.
#include "game/npc/ai/Behaviours.h"

#include "base/utils/AnyOf.h"
#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Fighters.h"
#include "game/npc/NPCTypeSet.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/FrameState.h"
#include "game/state/TileSize.h"
#include "game/state/Weather.h"
#include "game/state/WorldTime.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Moves beasts that run at their target over the ground. In each tick a frustration counter in
// ai[3] is brought up to date before the kind's pounce, burst or breath, then the heading is
// chosen, and the run and the leap over what lies ahead follow from it. Below kGiveUpAt a beast
// normally heads for its target; from there on it wanders until the counter passes a limit and
// starts over.
constexpr float kGiveUpAt = 30;
constexpr float kPumpkinTicks = 480;
constexpr float kStarLife = 240;
// The breath leaves at this tick, halfway through a stop of kBreathTicks.
constexpr float kBreathAt = 30;
constexpr float kBreathTicks = 60;

/// How a kind runs. What slides the wrong way first loses speed by `skid`.
struct Gait {
    int type;
    float topSpeed = 6;
    float acceleration = 0.07f;
    float skid = 1;
};

// The first row, all defaults, also serves a type that has no row.
constexpr Gait kGaits[] = {
    {NPCID::Unicorn},
    {NPCID::Wolf, 6, 0.07f, 0.95f},
    {NPCID::HeadlessHorseman, 6, 0.07f, 0.95f},
    {NPCID::Hellhound, 6, 0.07f, 0.9f},
    {NPCID::StardustSpiderSmall, 6, 0.2f, 0.9f},
    {NPCID::NebulaBeast, 10, 0.2f, 0.85f},
    {NPCID::Tumbleweed, 4, 0.05f, 0.92f},
};

struct Charger : ChargerView<NPC> {
    /// Ticks for which it has stood still while it wanders.
    float& idleTicks() const { return npc.ai[0]; }
    float& isBreathing() const { return npc.ai[2]; }
    /// Grows while it makes no progress. From `kGiveUpAt` on it wanders.
    float& frustration() const { return npc.ai[3]; }
    float& pumpkinTimer() const { return npc.localAI[0]; }

    bool IsA(int type) const { return npc.type == type; }
};

/// From the centre to the middle of the target's top edge.
float HeadDistance(const NPC& npc) {
    return npc.Distance(npc.TargetPlayer().Top());
}

void SpreadOut(NPC& npc) {
    const bool wasOnGround = IsOnGround(npc);
    KeepApart(npc, 0.05f);
    // Whatever KeepApart does to the vertical speed is dropped for a weed that was on the ground,
    // so crowding cannot lift it.
    if (wasOnGround) {
        npc.velocity.Y = 0;
    }
}

void ThrowPumpkin(const NPC& npc) {
    const Vector2 offset = Main::rand().NextVector2Unit() * 40 * Main::rand().NextFloat();
    Shoot(npc, npc.Center() + offset, {npc.velocity.X, Main::rand().NextFloatDirection() * 3},
          {.type = ProjectileID::HorsemanPumpkin,
           .damage = npc.GetAttackDamage_ForProjectiles(40, 30),
           .ai0 = ToFloat(npc.target)});
}

void RideAsHorseman(Charger charger) {
    const NPC& npc = charger.npc;
    if (++charger.pumpkinTimer() > kPumpkinTicks) {
        charger.pumpkinTimer() = 0;
        // The timer has already started over, so without a target this pumpkin is skipped rather
        // than saved up.
        if (npc.target != Main::maxPlayers && Main::LogicHost()) {
            ThrowPumpkin(npc);
        }
    }
    Lighting::AddLight(npc.Center(), 0.4f, 0.36f, 0.2f);

    // The hooves strike flames in the middle of the gallop.
    const int frame = npc.frame.Y / Max(npc.frame.Height, 1);
    if (npc.frame.Height > 1 && IsBetween(frame, 4, 7) && !OneIn(3)) {
        // A strip 60 wide and 8 high, centred on the feet.
        const Vector2 corner = npc.Bottom() + npc.netOffset - Vector2(30, 8);
        Dust& flame = Dust::NewDustDirect(corner, 60, 8, DustID::Torch);
        flame.velocity = npc.velocity;
        flame.scale = 0.6f;
        flame.fadeIn = 1.1f;
        flame.noGravity = flame.noLight = true;
    }
}

void WatchProgress(Charger charger, bool isReversing) {
    NPC& npc = charger.npc;
    // Turning back counts twice, here and again as being stuck, so 15 such ticks take the count
    // from 0 to kGiveUpAt.
    charger.frustration() += isReversing ? 1 : 0;
    // A count from kGiveUpAt on is itself a reason to count further, which keeps the beast
    // wandering: unless it is hit, going from 30 past 300 takes 271 ticks at 1 a tick, and past
    // 120 takes a tumbleweed 91.
    const bool isStuck = charger.frustration() >= kGiveUpAt || npc.position.X == npc.oldPosition.X || isReversing;
    charger.frustration() = isStuck ? charger.frustration() + 1 : Max(charger.frustration() - 1, 0);

    const float limit = charger.IsA(NPCID::Tumbleweed) ? 120 : 300;
    if (charger.frustration() > limit || npc.justHit) {
        charger.frustration() = 0;
    }
    npc.netUpdate |= charger.frustration() == kGiveUpAt;
    // Close to the target, free running wipes out the count instead of working it off by 1 a tick.
    if (!isStuck && HeadDistance(npc) < 200) {
        charger.frustration() = 0;
    }
}

bool IsRunningAtTarget(const NPC& npc) {
    // The product is positive only if the speed and the way to the target point to the same side.
    return IsOnGround(npc) && Abs(npc.velocity.X) > 3 && ToTarget(npc).X * npc.velocity.X > 0;
}

void Pounce(NPC& npc) {
    if (HeadDistance(npc) < 100 && IsRunningAtTarget(npc)) {
        npc.velocity.Y -= 4;
    }
}

bool HasPlayerAbove(const NPC& npc) {
    // The ground test is part of the loop's condition, so a star in the air finds nobody.
    for (int slot = 0; IsOnGround(npc) && slot < Main::maxActivePlayers; ++slot) {
        const Player& player = Main::player[slot];
        const Vector2 offset = player.Center() - npc.Center();
        // Up is negative: the player's centre must be higher than the star's, less than 800 away
        // and less than 20 to either side.
        if (player.active && !player.dead && offset.Length() < 800 && offset.Y < 0 && Abs(offset.X) < 20) {
            return true;
        }
    }
    return false;
}

/// Returns whether it has burst.
bool AgeAsStar(Charger charger) {
    NPC& npc = charger.npc;
    if (++charger.clock() < kStarLife && !HasPlayerAbove(npc)) {
        return false;
    }
    // Only the host ends the star; elsewhere the tick goes on as if it had not burst.
    if (!Main::LogicHost()) {
        return false;
    }
    for (int i = 0; i < 3; ++i) {
        const float sideways = Main::rand().NextFloatDirection();
        // The upward speed lies between 4 and 14, far above the sideways one of at most 1, so the
        // shots rise steeply.
        Shoot(npc, npc.Center(), {sideways, Main::rand().NextFloat() * -10 - 4},
              {.type = ProjectileID::Twinkle, .damage = 50});
    }
    npc.HitEffect(9999);
    npc.active = false;
    return true;
}

// The beast's sprite direction is opposite to the side it looks to, hence the minus here and in
// the speed of its shot.
Vector2 BeastMouth(const NPC& npc) {
    return npc.Center() - Vector2(20 * npc.spriteDirection, 0);
}

void GatherBreath(Charger charger) {
    const NPC& npc = charger.npc;
    const Vector2 mouth = BeastMouth(npc) + npc.netOffset;
    if (charger.clock() < kBreathAt) {
        // Motes start 20 away from the mouth and fly toward it; once the breath leaves, they burst
        // outward instead.
        const Vector2 way = Main::rand().NextVector2Unit();
        Dust::NewDustPerfect(mouth - way * 20, DustID::PinkTorch, way * 2).noGravity = true;
    } else if (charger.clock() == kBreathAt) {
        for (int i = 0; i < 20; ++i) {
            Dust::NewDustPerfect(mouth, DustID::PinkTorch, Main::rand().NextVector2Unit() * 4).noGravity = true;
        }
    }
}

void Breathe(Charger charger) {
    NPC& npc = charger.npc;
    npc.velocity.X *= 0.7f;
    GatherBreath(charger);
    if (Abs(npc.velocity.X) < 0.5f) {
        npc.velocity.X = 0;
    }
    // The clock rises by 1 a tick, so testing for one exact value gives one shot per stop.
    if (charger.clock() == kBreathAt && Main::LogicHost()) {
        Shoot(npc, BeastMouth(npc), {-7 * npc.spriteDirection, 0},
              {.type = ProjectileID::NebulaSphere,
               .damage = npc.GetAttackDamage_ForProjectiles(50, 35),
               .ai0 = ToFloat(npc.target)});
    }
    if (charger.clock() >= kBreathTicks) {
        // The next breath needs a clock of 180, so this negative start makes the beast wait at
        // least 500 to 780 ticks.
        charger.clock() = ToFloat(-RandomBetween(320, 600));
        charger.isBreathing() = 0;
    }
}

/// Returns whether it has stopped to breathe this tick.
bool RunAsBeast(Charger charger) {
    NPC& npc = charger.npc;
    ++charger.clock();
    if (charger.isBreathing() == 1) {
        Breathe(charger);
        return false;
    }
    if (HeadDistance(npc) < 500 && charger.clock() >= 180 && IsOnGround(npc)) {
        charger.clock() = 0;
        charger.isBreathing() = 1;
        npc.netUpdate = true;
        // True only in the tick in which the stop begins, and Run is then left out. In the ticks
        // after it Run goes on, and Breathe holds the beast back by first cutting its speed to
        // 0.7.
        return true;
    }
    Pounce(npc);
    return false;
}

/// A tumbleweed belongs to the desert.
void StayInDesert(Charger charger) {
    NPC& npc = charger.npc;
    if (npc.TargetPlayer().ZoneDesert()) {
        return;
    }
    const int direction = npc.direction;
    npc.TargetClosest();
    if (!npc.TargetPlayer().ZoneDesert()) {
        npc.EncourageDespawn(10);
        // Set after WatchProgress has counted, and again in every tick, so the weed keeps
        // wandering and does not reach its limit while its target is outside the desert.
        charger.frustration() = kGiveUpAt;
        // Undoes any turn that TargetClosest made toward a player who is not in the desert either.
        npc.direction = direction;
    }
}

void ChaseOrWander(Charger charger) {
    NPC& npc = charger.npc;
    if (charger.frustration() < kGiveUpAt) {
        // Without a pumpkin moon these two stop looking for a target and keep their heading while
        // their despawn is encouraged.
        if (!Main::pumpkinMoon && IsAnyOf(npc.type, {NPCID::Hellhound, NPCID::HeadlessHorseman})) {
            npc.EncourageDespawn(10);
        } else {
            npc.TargetClosest();
        }
        return;
    }

    if (npc.velocity.X != 0) {
        charger.idleTicks() = 0;
    } else if (IsOnGround(npc) && ++charger.idleTicks() >= 2) {
        // Two ticks at a standstill on the ground mean that the way is blocked, so it turns round.
        npc.direction = npc.spriteDirection = -npc.direction;
        charger.idleTicks() = 0;
    }
    // Lets LeapSpeed jump a gap at any speed while the beast wanders.
    npc.directionY = -1;
    if (npc.direction == 0) {
        npc.direction = 1;
    }
}

/// In a sandstorm the wind carries a tumbleweed.
float TopSpeed(const NPC& npc, const Gait& gait) {
    if (npc.type != NPCID::Tumbleweed || !npc.TargetPlayer().ZoneSandstorm()) {
        return gait.topSpeed;
    }
    const float wind = SignOf(Main::windSpeedTarget) * (0.6f + 0.4f * Abs(Main::windSpeedTarget));
    // A wind of 0.5 becomes 0.8 and shifts the speed by 2.4, so a weed reaches 6.4 with the wind
    // and 1.6 against it.
    return gait.topSpeed + 3 * wind * npc.direction;
}

void Gallop(NPC& npc, float topSpeed, float acceleration, bool onGround) {
    if (Abs(npc.velocity.X) > topSpeed) {
        // Speed above the top is worn off only on the ground; in the air it is kept.
        npc.velocity *= onGround ? 0.8f : 1;
    } else if (npc.direction != 0 && npc.velocity.X * npc.direction < topSpeed) {
        // Works on the speed along the heading, so one cap serves both sides: heading left at
        // -5.98 counts as 5.98, grows to 6.05, is capped at 6 and becomes -6.
        npc.velocity.X = Min(npc.velocity.X * npc.direction + acceleration, topSpeed) * npc.direction;
    }
}

void Run(NPC& npc, const Gait& gait, float topSpeed) {
    const bool isSliding = npc.velocity.X * npc.direction < 0;
    const bool onGround = IsOnGround(npc);
    // In the air a beast that moves against its heading keeps its momentum; only water lets it
    // turn without ground.
    if (!onGround && !npc.wet && isSliding) {
        return;
    }
    if (isSliding) {
        npc.velocity.X *= gait.skid;
    }
    // Adds to the push that follows for every kind: below top speed a horseman gains 0.14 a tick,
    // and a hellhound slower than 3 gains 0.17.
    if (npc.type == NPCID::HeadlessHorseman) {
        Gallop(npc, topSpeed, gait.acceleration, onGround);
    } else if (npc.type == NPCID::Hellhound && npc.velocity.X * npc.direction < 3) {
        npc.velocity.X += 0.1f * npc.direction;
    }
    Gallop(npc, topSpeed, gait.acceleration, IsOnGround(npc));
}

bool HasHeadRoom(const NPC& npc) {
    // Looks 7 above the head and 7 beyond both sides, so that no leap starts under a low ceiling.
    const int row = ToInt((npc.position.Y - 7) / kTileSize);
    for (int x = ToInt((npc.position.X - 7) / kTileSize); x <= ToInt((npc.position.X + npc.width + 7) / kTileSize);
         ++x) {
        if (IsSolidCell(x, row)) {
            return false;
        }
    }
    return true;
}

/// The speed of the leap that the terrain ahead asks for, or 0.
float LeapSpeed(const NPC& npc) {
    // A little beyond the front edge, plus the way it covers in 5 ticks, so a faster beast reacts
    // to an obstacle from further off.
    const float front = npc.position.X + npc.width / 2 + npc.direction * (npc.width / 2 + 2) + 5 * npc.velocity.X;
    const int x = ToInt(front / kTileSize);
    const int y = ToInt((npc.position.Y + npc.height - 15) / kTileSize);
    // In the two lower rows, a tile with a sloped top does not count as a wall.
    const auto isWall = [&](int row) { return IsSolidCell(x, row) && !Main::tile(x, row).topSlope(); };
    // Tested from the highest row down, as the tallest obstacle decides how strong the leap must
    // be.
    if (IsSolidCell(x, y - 2)) {
        return IsSolidCell(x, y - 3) ? 8.5f : 7.5f;
    }
    if (isWall(y - 1)) {
        return 7;
    }
    // With tiles of 16, feet at 168 give y = 9 and a height of 168 - 144 = 24, which calls for a
    // leap. Feet at 160 give 16, too low for one.
    if (npc.position.Y + npc.height - y * kTileSize > 20 && isWall(y)) {
        return 6;
    }
    const bool looksDown = IsAnyOf(npc.type, {NPCID::StardustSpiderSmall, NPCID::NebulaBeast});
    const bool isGap =
        !IsSolidCell(x, y + 2) && !IsSolidCell(x + npc.direction, y + 3) && (!looksDown || !IsSolidCell(x, y + 1));
    return isGap && (npc.directionY < 0 || Abs(npc.velocity.X) > 3) ? 8 : 0;
}

void LeapOverTerrain(NPC& npc) {
    // These kinds have a sprite direction opposite to their heading, so it is flipped before the
    // test that they move the way they face.
    const bool isMirrored = IsAnyOf(npc.type, {NPCID::StardustSpiderSmall, NPCID::NebulaBeast, NPCID::Tumbleweed});
    const int facing = isMirrored ? -npc.spriteDirection : npc.spriteDirection;
    if (!IsOnGround(npc) || npc.velocity.X * facing <= 0 || !HasHeadRoom(npc)) {
        return;
    }
    if (const float speed = LeapSpeed(npc); speed > 0) {
        npc.velocity.Y = -speed;
        npc.netUpdate = true;
    }
}

void TrailSparks(const NPC& npc, float topSpeed) {
    if (Abs(npc.velocity.X) < topSpeed * 0.95f) {
        return;
    }
    for (int i = 0; i < 2; ++i) {
        if (OneIn(3)) {
            Dust& spark = BodyDust(npc, DustID::PinkTorch);
            spark.velocity = {};
            spark.noGravity = true;
            spark.fadeIn = 1;
            spark.scale = 0.5f + Main::rand().NextFloat();
        }
    }
}

} // namespace

void AI_026_Unicorns(NPC& npc) {
    const Charger charger{npc};
    const Gait* found = FindRow(kGaits, npc.type);
    const Gait& gait = found != nullptr ? *found : kGaits[0];
    const bool isTumbleweed = charger.IsA(NPCID::Tumbleweed);
    // Being pushed aside by its like is no turning back.
    const bool isReversing = IsOnGround(npc) && npc.velocity.X * npc.direction < 0;
    if (isTumbleweed) {
        SpreadOut(npc);
    } else if (charger.IsA(NPCID::HeadlessHorseman)) {
        RideAsHorseman(charger);
    }
    // Must come before StayInDesert, which overwrites the count, and ChaseOrWander, which reads
    // it.
    WatchProgress(charger, isReversing);

    bool hasStopped = false;
    if (IsAnyOf(npc.type, {NPCID::Wolf, NPCID::Hellhound})) {
        Pounce(npc);
    } else if (charger.IsA(NPCID::StardustSpiderSmall)) {
        if (AgeAsStar(charger)) {
            return;
        }
    } else if (charger.IsA(NPCID::NebulaBeast)) {
        hasStopped = RunAsBeast(charger);
    } else if (isTumbleweed) {
        if (IsRunningAtTarget(npc)) {
            npc.velocity.Y -= 4;
            SoundEngine::PlaySound(SoundID::NPCHit11, npc.Center());
        }
        StayInDesert(charger);
    }

    ChaseOrWander(charger);
    // Read after ChaseOrWander, as the heading it settles decides whether the wind helps or
    // hinders.
    const float topSpeed = TopSpeed(npc, gait);
    if (!hasStopped) {
        Run(npc, gait, topSpeed);
    }
    if (npc.velocity.Y >= 0) {
        ClimbStep(npc);
    }
    LeapOverTerrain(npc);
    if (charger.IsA(NPCID::NebulaBeast)) {
        TrailSparks(npc, hasStopped ? 6 : topSpeed);
    } else if (isTumbleweed) {
        npc.rotation += npc.velocity.X * 0.05f;
        npc.spriteDirection = -npc.direction;
    }
}

} // namespace sod
