// The slime boss: hops, shrinks and sheds slimes as it is hurt, and teleports to a target that it cannot reach.
#include "game/npc/ai/KingSlime.h"

#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/SlimeVariants.h"
#include "game/npc/ai/Steering.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// Width and height in pixels at scale 1; Resize derives the hitbox from it.
constexpr Vector2 kFullSize{98, 92};
constexpr float kGiveUpDistance = 3000;
constexpr float kFrustrationLimit = 300;
constexpr float kStuckLimit = 360;
constexpr float kVanishTicks = 60;
constexpr float kAppearTicks = 30;

/// The first four say which jump comes next.
enum class Phase { FirstHop, SecondHop, LongHop, HighJump, Vanishing = 5, Appearing };

// A view over the NPC's own arrays, cheap to pass by value. The destination and the stuck ticks
// are written and read on the logic host only, while timer, phase and frustration also advance on
// clients.
struct King {
    NPC& npc;

    /// Counts up to 0 before a jump, and from 0 during a teleport.
    float& timer() const { return npc.ai[0]; }
    Phase phase() const { return static_cast<Phase>(ToInt(npc.ai[1])); }
    /// Ticks with the target out of reach since the last teleport.
    float& frustration() const { return npc.ai[2]; }
    float& lifeAtLastShedding() const { return npc.ai[3]; }
    /// Rises while the target is out of reach and falls while it is not; teleports do not reset it.
    float& stuckTicks() const { return npc.localAI[0]; }
    /// Where its feet will be after the teleport.
    Vector2 destination() const { return {npc.localAI[1], npc.localAI[2]}; }
    float& hasStarted() const { return npc.localAI[3]; }

    // Relies on the two teleport phases having the highest values.
    bool IsTeleporting() const { return phase() >= Phase::Vanishing; }

    void SetDestination(Vector2 feet) const {
        npc.localAI[1] = feet.X;
        npc.localAI[2] = feet.Y;
    }

    // The timer is stored negative, so a wait of 120 starts it at -120. Without a wait it starts
    // at 0, as the teleport phases need for counting up.
    void Enter(Phase next, float wait = 0) const {
        npc.ai[1] = static_cast<float>(next);
        timer() = -wait;
    }
};

struct Jump {
    Vector2 impulse;
    float waitAfter;
    Phase next;
};

// Indexed by Phase, so the rows must keep the order of the first four enumerators; `next` closes
// the circle. Negative Y is upward.
constexpr Array<Jump, 4> kJumps{
    Jump{{4, -8}, 120, Phase::SecondHop},
    Jump{{4, -8}, 120, Phase::LongHop},
    Jump{{4.5f, -6}, 120, Phase::HighJump},
    Jump{{3.5f, -13}, 200, Phase::FirstHop},
};

/// Each share of life that it has fallen below speeds up the jump timer.
constexpr std::pair<double, float> kHasteByLife[] = {{0.8, 1}, {0.6, 1}, {0.4, 2}, {0.2, 3}, {0.1, 4}};

bool HasLostTarget(const NPC& npc) {
    return npc.TargetPlayer().dead || TargetDistance(npc) > kGiveUpDistance;
}

/// With nobody left to fight, it teleports to the far corner of the world and despawns there.
void LeaveIfAlone(King king) {
    NPC& npc = king.npc;
    if (!HasLostTarget(npc)) {
        return;
    }
    // The old target may merely have died or fled, so it looks for another before it gives up.
    npc.TargetClosest();
    if (!HasLostTarget(npc)) {
        return;
    }

    npc.EncourageDespawn(10);
    npc.direction = ToTarget(npc).X < 0 ? 1 : -1;
    // Entering Vanishing again in each tick would reset the timer, and the teleport would never
    // finish.
    if (Main::LogicHost() && king.phase() != Phase::Vanishing) {
        npc.netUpdate = true;
        king.frustration() = 0;
        king.Enter(Phase::Vanishing);
        king.SetDestination({Main::maxTilesX * kTileSize, Main::maxTilesY * kTileSize});
    }
}

// Looks down from a free tile for the first solid one and returns the row above it: from row 400
// with ground at 410 it returns 409. The search covers at most 150 rows and stops at the bottom of
// the world.
int LandingRow(int x, int y) {
    const int deepest = Min(y + 150, Main::maxTilesY);
    for (int row = y; row < deepest; ++row) {
        if (WorldGen::SolidOrSlopedTile(x, row)) {
            return row - 1;
        }
    }
    return deepest;
}

/// A place on the ground near the target, but not on top of it.
std::optional<Vector2> FindLanding(const NPC& npc) {
    const Point target = CenterTile(npc.TargetPlayer());
    for (int attempt = 0; attempt < 100; ++attempt) {
        const int x = RandomBetween(target.X - 10, target.X + 10);
        const int y = RandomBetween(target.Y - 10, target.Y);
        // Too close means within 7 tiles on both axes. A spot 3 columns aside is still accepted if
        // it is 8 or more rows above the target, though the landing row may then be lower.
        const bool tooClose = Abs(x - target.X) <= 7 && Abs(y - target.Y) <= 7;
        if (tooClose || Point(x, y) == CenterTile(npc) || Main::tile(x, y).nactive()) {
            continue;
        }
        const int row = LandingRow(x, y);
        if (!Main::tile(x, row).lava() && HasLineToTarget(npc)) {
            // The middle of the tile's bottom edge, which is the top of the ground below, so the
            // feet stand exactly on it.
            return Point(x, row).ToWorldCoordinates(8, 16);
        }
    }
    return std::nullopt;
}

void TeleportIfFrustrated(King king) {
    NPC& npc = king.npc;
    // Frustration keeps counting in the air, but the teleport waits until it stands on the ground.
    // A teleport under way is not restarted.
    if (npc.TargetPlayer().dead || npc.timeLeft <= 10 || king.frustration() < kFrustrationLimit ||
        king.IsTeleporting() || !IsOnGround(npc)) {
        return;
    }
    // Clients start to vanish by themselves too, but only the host goes on to choose the
    // destination.
    king.frustration() = 0;
    king.Enter(Phase::Vanishing);
    if (!Main::LogicHost()) {
        return;
    }

    npc.TargetClosest(false);
    // The cap lets it forgive quickly: after 900 stuck ticks the count drops to 360, and a single
    // tick in reach brings it below the limit again.
    king.stuckTicks() = Min(king.stuckTicks(), kStuckLimit);
    // If it has been stuck too long or is more than 2000 pixels away, it skips the search for a
    // fair spot and lands at the feet of the closest player. The same happens when the search
    // finds nothing.
    const bool patient = king.stuckTicks() < kStuckLimit && TargetDistance(npc) <= 2000;
    const std::optional<Vector2> landing = patient ? FindLanding(npc) : std::nullopt;
    king.SetDestination(landing ? *landing
                                : Main::player[Player::FindClosest(npc.position, npc.width, npc.height)].Bottom());
}

void JudgeReach(King king) {
    const NPC& npc = king.npc;
    // Compares its top edge with the target's feet; 160 pixels are ten tiles.
    const bool inReach = HasLineToTarget(npc) && Abs(npc.position.Y - npc.TargetPlayer().Bottom().Y) <= 160;
    if (!inReach) {
        ++king.frustration();
    }
    if (Main::LogicHost()) {
        king.stuckTicks() = Max(king.stuckTicks() + (inReach ? -1 : 1), 0);
    }
}

void Splash(const NPC& npc, float force) {
    for (int drop = 0; drop < 10; ++drop) {
        Dust& gel = Dust::NewDustDirect(npc.position - Vector2(20, 20), npc.width + 40, npc.height, DustID::t_Slime,
                                        npc.velocity.X, npc.velocity.Y, 150, Color(78, 136, 255, 80), 2);
        gel.noGravity = true;
        gel.velocity *= force;
    }
}

/// A client waits twice as long for the host's word before it moves on by itself.
bool PhaseIsOver(King king, float ticks) {
    // Vanishing ends after 60 ticks on the host and after 120 on a client, unless the host's
    // update comes first.
    return king.timer() >= (Main::LogicHost() ? ticks : 2 * ticks);
}

/// Returns how much of it is left to see, from 1 down to 0.
float Vanish(King king) {
    NPC& npc = king.npc;
    npc.aiAction = 1;
    // This copy matters, because Enter resets the timer below. The last tick must still count as
    // 60, or it would be shown at full size for a moment.
    const float ticks = ++king.timer();
    // An exact match, so that the crown falls once even when a client keeps counting past 60.
    if (ticks == kVanishTicks) {
        DropCrown(npc);
    }
    if (PhaseIsOver(king, kVanishTicks)) {
        king.Enter(Phase::Appearing);
        if (Main::LogicHost()) {
            npc.SetBottom(king.destination());
            npc.netUpdate = true;
        }
    }

    if (ticks < kVanishTicks) {
        Splash(npc, 0.5f);
    }
    npc.hide = npc.dontTakeDamage = ticks >= kVanishTicks;
    return Clamp((kVanishTicks - ticks) / kVanishTicks, 0, 1);
}

/// Returns how much of it has come back, from 0 up to 1.
float Appear(King king) {
    NPC& npc = king.npc;
    const float ticks = ++king.timer();
    if (PhaseIsOver(king, kAppearTicks)) {
        king.Enter(Phase::FirstHop);
        // Uses |= so that a client does not clear a request that is already set.
        npc.netUpdate |= Main::LogicHost();
        npc.TargetClosest();
    }
    Splash(npc, 2);
    return Clamp(ticks / kAppearTicks, 0, 1);
}

void WaitToJump(King king) {
    NPC& npc = king.npc;
    king.timer() += 2;
    // The shares add up. At half life the timer gains 2 + 1 + 1 = 4 a tick, so a wait of 120 lasts
    // 30 ticks; below a tenth it gains 13, and the wait lasts 10.
    for (const auto& [share, haste] : kHasteByLife) {
        if (npc.life < npc.lifeMax * share) {
            king.timer() += haste;
        }
    }
    if (king.timer() < 0) {
        npc.aiAction = king.timer() >= -30 ? 1 : 0;
        return;
    }

    npc.netUpdate = true;
    npc.TargetClosest();
    // The clamp keeps a phase value without a jump, such as 4, inside the table.
    const Jump& jump = kJumps[Clamp(static_cast<int>(king.phase()), 0, kJumps.Length() - 1)];
    // The sideways push adds to what speed is left, while the upward speed is replaced. The
    // direction must be fresh, hence the search for a target just before.
    npc.velocity = {npc.velocity.X + jump.impulse.X * npc.direction, jump.impulse.Y};
    king.Enter(jump.next, jump.waitAfter);
}

void Hop(King king, bool teleporting) {
    NPC& npc = king.npc;
    const float airSpeed = Main::getGoodWorld ? 6 : 3;
    if (IsOnGround(npc)) {
        Brake(npc.velocity.X, 0.8f);
        // During a teleport the timer counts its ticks, so the jump countdown must not touch it.
        // Since this runs on the ground only, time in the air does not shorten a wait.
        if (!teleporting) {
            WaitToJump(king);
        }
    } else if (npc.target < Main::maxPlayers && npc.velocity.X * npc.direction < airSpeed) {
        SteerHop(npc, 0.1f);
    }
}

void Resize(NPC& npc, float scale) {
    // The size changes from the top left corner, so the feet are saved and put back; otherwise it
    // would sink into the ground or hang above it.
    const Vector2 feet = npc.Bottom();
    npc.scale = scale;
    npc.width = ToInt(scale * kFullSize.X);
    npc.height = ToInt(scale * kFullSize.Y);
    npc.SetBottom(feet);
}

void ShedSlimesWhenHurt(King king) {
    const NPC& npc = king.npc;
    // With 2000 life at most, it sheds once it is more than 100 below the last mark. The mark then
    // moves to the present life, so one huge hit gives one batch, not several.
    if (Main::LogicHost() && king.lifeAtLastShedding() > npc.life + ToInt(npc.lifeMax * 0.05)) {
        king.lifeAtLastShedding() = npc.life;
        for (int left = RandomBetween(1, 3); left > 0; --left) {
            const int type = Main::expertMode() && OneIn(4) ? NPCID::SlimeSpiked : NPCID::BlueSlime;
            ShedSlime(npc, npc.GetSpawnSourceForProjectileNPC(), type);
        }
    }
}

/// Tells whether this is its first tick.
bool Start(King king) {
    NPC& npc = king.npc;
    if (king.lifeAtLastShedding() == 0 && npc.life > 0) {
        king.lifeAtLastShedding() = npc.lifeMax;
    }
    // Reads the old value and sets the mark in one step, so that what follows runs once. The start
    // value of -100 gives about 50 ticks on the ground before the first hop at full life.
    if (std::exchange(king.hasStarted(), 1.0f) != 0) {
        return false;
    }
    if (Main::LogicHost()) {
        king.timer() = -100;
        npc.TargetClosest();
        npc.netUpdate = true;
    }
    return true;
}

} // namespace

void DropCrown(const NPC& king) {
    Gore::NewGore(king.Center() + Vector2(-40, -king.height / 2), king.velocity, GoreID::KingSlimeCrown);
}

void ShedSlime(const NPC& king, const IEntitySource& source, int type, int firstSlot, int pause) {
    // The maximum keeps the range from going negative for a body narrower than 32 pixels; the
    // slime then appears at its left edge.
    const int x = ToInt(king.position.X + Main::rand().Next(Max(king.width - 32, 0)));
    const int y = ToInt(king.position.Y + Main::rand().Next(Max(king.height - 32, 0)));
    const int slot = NPC::NewNPC(source, x, y, type, firstSlot);
    // No slot was free, so nothing was spawned.
    if (slot >= Main::maxNPCs) {
        return;
    }

    const Slime shed{Main::npc[slot]};
    // Spawning may have picked a colour variant; the king's own are all plain.
    shed.npc.SetDefaults(type);
    shed.npc.velocity = Vector2{RandomBetween(-15, 15), RandomBetween(-30, 0)} * 0.1f;
    shed.jumpTimer() = -pause * Main::rand().Next(3);
    shed.carriedItem() = 0;
    // Must stay last, so that clients receive the type, speed and timer set above.
    SendToClients(shed.npc);
}

void AI_015_KingSlime(NPC& npc) {
    const King king{npc};
    npc.aiAction = 0;
    const bool firstTick = Start(king);
    LeaveIfAlone(king);
    TeleportIfFrustrated(king);
    JudgeReach(king);
    if (npc.timeLeft < 10 && (king.timer() != 0 || king.phase() != Phase::FirstHop)) {
        king.Enter(Phase::FirstHop);
        npc.netUpdate = true;
    }

    // Cleared in each tick before Vanish, which sets both again while it is gone.
    npc.hide = npc.dontTakeDamage = false;
    // Taken before Vanish or Appear can change the phase, so it does not jump in the very tick in
    // which a teleport ends.
    const bool teleporting = king.IsTeleporting();
    float presence = 1;
    if (teleporting) {
        presence = king.phase() == Phase::Vanishing ? Vanish(king) : Appear(king);
    }
    Hop(king, teleporting);

    Dust& gel = Dust::NewDustDirect(npc.position, npc.width, npc.height, DustID::t_Slime, npc.velocity.X,
                                    npc.velocity.Y, 255, Color(0, 80, 255, 80), npc.scale * 1.2f);
    gel.noGravity = true;
    gel.velocity *= 0.5f;

    if (npc.life > 0) {
        const float health = Min(npc.GetLifePercent(), 1.0f);
        // At full life the last factor is 1.25, which makes a body of 122 by 115; near death it
        // approaches 0.75. A teleport shrinks it to half of that at most, as presence runs from 1
        // to 0 and back.
        const float scale = (Main::getGoodWorld ? 1 + health : 1) * (presence * 0.5f + 0.5f) * (health * 0.5f + 0.75f);
        // The first tick always sizes the body, even when the scale happens to match already.
        if (scale != npc.scale || firstTick) {
            Resize(npc, scale);
        }
        ShedSlimesWhenHurt(king);
    }
}

} // namespace sod
