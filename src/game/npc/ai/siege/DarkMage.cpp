// The mage of the siege. He floats along and casts in turn: a bolt, a healing circle for his wounded, and the spell
// that raises the fallen goblins.
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/ActiveNPCs.h"
#include "game/events/SiegeEvent.h"
#include "game/npc/ai/Behaviours.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/TargetSearch.h"
#include "game/npc/ai/siege/Besiegers.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/worldgen/biomes/Survey.h"

namespace sod {
namespace {

enum class Spell { Bolt, Heal, Raise };

struct Mage {
    NPC& npc;
    Vector2 target;

    /// Counts a spell down, and the rest after it up to 0.
    float& ticks() const { return npc.ai[0]; }
    Spell spell() const { return static_cast<Spell>(ToInt(npc.ai[1])); }
    void Prepare(Spell next) const { npc.ai[1] = static_cast<float>(next); }
    float& arrival() const { return npc.localAI[3]; }
};

constexpr Array<float, 3> kSpellTicks{97, 127, 183};

void ThrowBolt(Mage mage) {
    NPC& npc = mage.npc;
    const Vector2 hand = npc.Center() + Vector2(10 * npc.direction, -16);
    const Vector2 velocity = (mage.target - hand).SafeNormalize({0, 1}) * 14;
    npc.direction = velocity.X > 0 ? 1 : -1;
    if (Main::LogicHost()) {
        Shoot(npc, hand, velocity, {.type = ProjectileID::SiegeDarkMageBolt, .damage = 40});
    }
}

/// On the ground some way ahead, where his soldiers are.
void PlaceHealingCircle(const NPC& npc) {
    const Point above = (npc.Center() + Vector2(240 * npc.direction, 0)).ToTileCoordinates();
    const std::optional<Point> ground = Survey::FindSolid(above, Searches::Down(50));
    if (ground && Main::LogicHost()) {
        Shoot(npc, ground->ToWorldCoordinates(8, 0), {}, {.type = ProjectileID::SiegeDarkMageHeal, .damage = 0});
    }
}

void RaiseGoblins(NPC& npc) {
    if (Main::LogicHost()) {
        Shoot(npc, npc.Center() + Vector2(24 * npc.direction, -40), {},
              {.type = ProjectileID::SiegeDarkMageRaise, .damage = 0});
        SiegeEvent::RaiseGoblins(npc, npc.Center());
    }
}

void Cast(Mage mage) {
    NPC& npc = mage.npc;
    const int ticks = ToInt(--mage.ticks());
    switch (mage.spell()) {
    case Spell::Bolt:
        if (ticks == 32) {
            ThrowBolt(mage);
        }
        break;
    case Spell::Heal:
        if (ticks == 126) {
            SoundEngine::PlayTrackedSound(SoundID::Siege_DarkMageCastHeal, npc.Center());
        } else if (ticks == 56 || ticks == 48 || ticks == 40) {
            PlaceHealingCircle(npc);
        }
        break;
    case Spell::Raise:
        if (ticks == 80) {
            SoundEngine::PlayTrackedSound(SoundID::Siege_DarkMageSummonSkeleton, npc.Center());
        } else if (ticks == 64) {
            RaiseGoblins(npc);
        }
        break;
    }
    if (ticks <= 0) {
        mage.ticks() = mage.spell() == Spell::Bolt ? -20 : -120;
        mage.Prepare(static_cast<Spell>((static_cast<int>(mage.spell()) + 1) % 3));
        npc.netUpdate = true;
    }
}

/// The mage himself counts, too.
int CountWounded(const NPC& mage) {
    constexpr Vector2 kReach{600, 200};
    int count = 0;
    for (const NPC& other : ActiveNPCs()) {
        count += other.life < other.lifeMax && other.Center().Between(mage.Center() - kReach, mage.Center() + kReach);
    }
    return count;
}

void ChooseSpell(Mage mage) {
    constexpr float kBoltRange = 1000;
    NPC& npc = mage.npc;
    if (CountWounded(npc) < 2) {
        mage.Prepare(Spell::Raise);
    }
    if (mage.spell() == Spell::Raise && !SiegeEvent::CanRaiseGoblinsHere(npc.Center())) {
        mage.Prepare(Spell::Bolt);
    }
    const bool hasAim =
        npc.Center().Distance(mage.target) < kBoltRange && Collision::CanHitLine(npc.Center(), 0, 0, mage.target, 0, 0);
    if (mage.spell() != Spell::Bolt || hasAim) {
        mage.ticks() = kSpellTicks[static_cast<int>(mage.spell())];
        npc.netUpdate = true;
    }
}

/// How far down the first ground or liquid in a column is, or nothing within its depth.
std::optional<int> GroundBelow(int x, int y, int depth) {
    for (int row = 0; row < depth; ++row) {
        const Tile tile = Main::tile(x, y + row);
        if (IsSolidCell(tile) || tile.liquid() > 0) {
            return row;
        }
    }
    return std::nullopt;
}

/// Floats low over the ground, and sinks where there is none.
void FollowGround(NPC& npc) {
    const int row = ToInt((npc.position.Y + npc.height) / kTileSize);
    const int ahead = ToInt((npc.position.X + npc.width / 2) / 16) + 2 * npc.direction;
    const std::optional<int> gap = GroundBelow(ahead, row, 4);
    const bool isOverGround =
        GroundBelow(ToInt(npc.Bottom().X) / kTileSize, ToInt(npc.Bottom().Y) / kTileSize, 2).has_value();
    if (!gap && !isOverGround) {
        npc.velocity.Y = Min(npc.velocity.Y + 0.05f, 0.2f);
        return;
    }
    const bool isLow = isOverGround || *gap <= 1;
    if (isLow || (npc.directionY < 0 && npc.velocity.Y > 0)) {
        npc.velocity.Y -= 0.05f;
    }
    npc.velocity.Y = Max(npc.velocity.Y, -0.4f);
}

void Bounce(NPC& npc) {
    if (npc.collideX) {
        npc.velocity.X = npc.oldVelocity.X * -0.4f;
        const bool isSlowWayBack = npc.velocity.X * npc.direction < 0 && Abs(npc.velocity.X) < 1;
        if (isSlowWayBack) {
            npc.velocity.X = -npc.direction;
        }
    }
    if (npc.collideY) {
        npc.velocity.Y = npc.oldVelocity.Y * -0.25f;
        if (npc.velocity.Y != 0 && Abs(npc.velocity.Y) < 1) {
            npc.velocity.Y = SignOf(npc.velocity.Y);
        }
    }
}

void Float(NPC& npc) {
    FollowGround(npc);
    Bounce(npc);
    SteerAxis(npc.velocity.X, npc.direction, {.topSpeed = 0.5f, .acceleration = 0.1f, .catchUp = 0.1f, .turn = -0.05f});
    SteerAxis(npc.velocity.Y, npc.directionY,
              {.topSpeed = 0.5f, .acceleration = 0.02f, .catchUp = 0.025f, .turn = -0.015f});
}

} // namespace

void AI_109_DarkMage(NPC& npc) {
    const Mage mage{npc, npc.GetTargetData().Center()};
    npc.rotation = npc.velocity.X * 0.04f;
    npc.spriteDirection = npc.direction < 1 ? -1 : 1;
    GlowPurple(npc);

    const bool wasCasting = mage.ticks() > 0;
    if (wasCasting) {
        Cast(mage);
    } else {
        mage.ticks() = Min(mage.ticks() + 1, 0);
        if (mage.ticks() == 0 && mage.arrival() >= kArrivalTicks) {
            ChooseSpell(mage);
        }
    }
    Arrive(npc, mage.arrival());

    if (wasCasting) {
        npc.velocity *= 0.9f;
        return;
    }
    NPCUtils::TargetClosestOldOnesInvasion(npc);
    if (mage.ticks() > 0) {
        npc.velocity *= 0.96f;
    } else {
        Float(npc);
    }
}

} // namespace sod
