// The deer's spikes of ice, its rubble and the shadows that reach for its enemies.
#include "base/utils/Interpolation.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/camera/CameraModifiers.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/npc/ai/DeerBoss.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/ExtraTargets.h"
#include "game/npc/ai/Senses.h"
#include "game/state/GameRandom.h"
#include "game/state/NPCAimedTarget.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

// Carries out the deer's attacks one tick at a time. The state machine raises the tick count and
// calls in every tick; each attack subtracts its own first tick and works out from the rest which
// columns are due. Spikes search for a footing near the target's height, rubble comes from the
// first solid tile in its column, and hands start from values drawn for the player they reach for.
// Spikes, rubble and the unbidden hands depend on the count going up by one per call, since a
// skipped value would leave out what was due.
constexpr int kSpikeDamage = 13;
constexpr int kRubbleDamage = 18;
// For the six hands that are called. The unbidden ones bring their damage as an argument.
constexpr int kHandDamage = 15;

/// What grows out of the ground leans outwards, the more the farther along its row it stands.
Vector2 Lean(int side, int count, int index) {
    // Index 10 of 20 on the right gives 0.7 * 45 / 2, about 16 degrees to the right. A negative
    // index leans the other way.
    return Vector2(0, -1).RotatedBy(ToDouble(side * index * 0.7f * MathHelper::PiOver4 / count));
}

Point TileAhead(const NPC& npc, Vector2 from, int tiles, int up = 0) {
    return from.ToTileCoordinates() + Point(npc.direction * tiles, -up);
}

/// Among the footings of a column, the one nearest to the target's feet.
int RowNearTarget(const NPC& npc, int column, int row) {
    const NPCAimedTarget target = npc.GetTargetData();
    if (target.Invalid()) {
        return row;
    }
    const Vector2 feet = target.Position + Vector2(target.Width / 2.0f, target.Height);
    const int targetRow = ToInt(feet.Y / kTileSize);
    const int step = SignOf(targetRow - row);
    // Searches on past the target's row. From row 100 to a target in row 90 it looks at 100 up to
    // 76, and with nothing to walk on there it returns the row it was given.
    const int end = targetRow + 15 * step;
    int nearest = row;
    float shortest = std::numeric_limits<float>::max();
    for (int y = row; y != end; y += step) {
        const float distance = Point(column, y).ToWorldCoordinates().Distance(feet);
        if (distance < shortest && WorldGen::ActiveAndWalkableTile(column, y)) {
            nearest = y;
            shortest = distance;
        }
    }
    return nearest;
}

int FindFooting(const NPC& npc, int column, int row) {
    row = RowNearTarget(npc, column, row);
    // Climbs out of solid ground first and then sinks to the nearest surface, so a start inside a
    // hill ends on top of it. Both ways stop after 20 rows or near the world's edge, so the result
    // may be no footing at all; RaiseSpike checks it once more.
    for (int climbed = 0; climbed < 20 && row >= 10 && WorldGen::SolidTile(column, row); ++climbed) {
        --row;
    }
    for (int sunk = 0; sunk < 20 && row < Main::maxTilesY - 10 && !WorldGen::ActiveAndWalkableTile(column, row);
         ++sunk) {
        ++row;
    }
    return row;
}

struct Row {
    Point source;
    int side;
    int count;
};

void RaiseSpike(const NPC& npc, const Row& row, int index, int offset) {
    const int column = row.source.X + row.side * offset;
    const int footing = FindFooting(npc, column, row.source.Y);
    if (!WorldGen::ActiveAndWalkableTile(column, footing)) {
        return;
    }
    // Grows along the row: at offset 10 of 20 it lies between 0.65 and 0.75.
    const float size = Main::rand().NextFloat() * 0.1f + 0.1f + offset * 1.1f / row.count;
    Shoot(npc, Point(column, footing).ToWorldCoordinates(8, -8), Lean(row.side, row.count, index),
          {.type = ProjectileID::RuruzedivIceSpike, .damage = kSpikeDamage, .ai1 = size});
}

void ReachFor(const NPC& npc, const Player& player, int damage) {
    Vector2 start;
    Vector2 velocity;
    float motion = 0;
    float turn = 0;
    // Fills the four values above, so it has to run before the shot.
    Projectile::RandomizeInsanityShadowFor(player, true, start, velocity, motion, turn);
    Shoot(npc, start, velocity,
          {.type = ProjectileID::InsanityShadowHostile, .damage = damage, .ai1 = turn, .ai0 = motion});
}

} // namespace

void ShakeGround(DeerBoss deer, Vector2 direction, int frames) {
    Main::CameraModifiers.Add(
        std::make_unique<PunchCameraModifier>(deer.npc.Center(), direction, 20.0f, 6.0f, frames, 1000.0f, "Ruruzediv"));
}

void SpikeAhead(DeerBoss deer) {
    constexpr int kFirstTick = 36;
    constexpr int kSpikes = 20;
    const NPC& npc = deer.npc;
    const int ticks = ToInt(deer.ticks()) - kFirstTick;
    if (!Main::LogicHost() || ticks < 0) {
        return;
    }
    if (ticks == 0) {
        ShakeGround(deer, {0, 1}, 30);
    }
    // Four spikes each at ticks 36, 40, 44, 48 and 52. After that the upper bound of 20 leaves the
    // loop empty while the stamp runs out.
    if (ticks % 4 == 0) {
        const Row row{TileAhead(npc, npc.Bottom(), 3), npc.direction, kSpikes};
        for (int index = ticks; index < Min(ticks + 4, kSpikes); ++index) {
            RaiseSpike(npc, row, index, index);
        }
    }
}

void SpikeAround(DeerBoss deer) {
    constexpr int kFirstTick = 56;
    constexpr int kSpikes = 15;
    const NPC& npc = deer.npc;
    const int ticks = ToInt(deer.ticks()) - kFirstTick;
    if (!Main::LogicHost() || ticks < 0) {
        return;
    }
    if (ticks == 0) {
        ShakeGround(deer, {0, 1}, 30);
    }
    if (ticks % 2 == 0) {
        const Point source = npc.Bottom().ToTileCoordinates();
        for (int offset = ticks; offset < Min(ticks + 2, kSpikes); ++offset) {
            // The offset places the column and the negated one sets the lean, so these spikes tilt
            // back towards the deer. Both sides begin in the deer's own column, which gets two.
            RaiseSpike(npc, {source, npc.direction, kSpikes}, -offset, offset);
            RaiseSpike(npc, {source, -npc.direction, kSpikes}, -offset, offset);
        }
    }
}

void HurlRubble(DeerBoss deer) {
    constexpr int kFirstTick = 32;
    constexpr int kStones = 20;
    constexpr int kDepth = 35;
    const NPC& npc = deer.npc;
    const int index = ToInt(deer.ticks()) - kFirstTick;
    if (!Main::LogicHost() || index < 0) {
        return;
    }
    if (index == 0) {
        ShakeGround(deer, {0, -1}, 30);
    }
    if (index >= kStones) {
        return;
    }
    // One column per tick, from 3 to 22 tiles ahead. The search starts 10 rows above the deer's
    // top and goes down 35 rows; a column without solid ground throws nothing.
    const Point source = TileAhead(npc, npc.Top(), 3 + index, 10);
    for (int row = source.Y; row < source.Y + kDepth; ++row) {
        if (!WorldGen::SolidTile(source.X, row)) {
            continue;
        }
        const Vector2 velocity = Lean(npc.direction, kStones, index) * (8 + Main::rand().NextFloat() * 8);
        const int look = Main::rand().Next(6, 12);
        Shoot(npc, Point(source.X, row).ToWorldCoordinates(8, -8), velocity,
              {.type = ProjectileID::RuruzedivRangedProjectile, .damage = kRubbleDamage, .ai1 = ToFloat(look)});
        return;
    }
}

void CallShadowHands(DeerBoss deer) {
    for (int left = 6; left > 0; --left) {
        ReachFor(deer.npc, deer.npc.TargetPlayer(), kHandDamage);
    }
}

void NPC::SpawnPassiveShadowHands(float lifePercent, int handDamage) {
    constexpr int kGroups = 3;
    // From 80 ticks at full life down to 40 near death, with 60 at half life.
    const int period = ToInt(Utils::Remap(lifePercent, 1, 0, 80, 40));
    const DeerBoss deer{*this};
    ++deer.handTicks();
    const int ticks = ToInt(deer.handTicks());
    if (ticks % period != 0) {
        return;
    }
    const int turn = ticks / period;
    // At full life the turns fall at 80, 160 and 240 and ask for groups 1, 2 and 0, and the last
    // one starts the count over. Lost life shortens the period in mid-count and can push the turn
    // past 3, which is why this is not a test for equality.
    if (turn >= kGroups) {
        deer.handTicks() = 0;
    }
    for (int slot = 0; slot < Main::maxPlayers; ++slot) {
        if (Boss_CanShootExtraAt(*this, slot, turn % kGroups, kGroups, 1200, false)) {
            ReachFor(*this, Main::player[slot], handDamage);
        }
    }
}

} // namespace sod
