// The spirit of a sandstorm. It hovers toward its target, and stops to raise tornadoes around it.
#include "game/npc/ai/Behaviours.h"

#include "content/ids/DustID.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ProjectilePool.h"
#include "game/npc/ai/Emitting.h"
#include "game/npc/ai/RandomValues.h"
#include "game/npc/ai/Senses.h"
#include "game/npc/ai/Steering.h"
#include "game/npc/ai/Terrain.h"
#include "game/state/TileSize.h"
#include "game/world/collision/SolidQueries.h"
#include "game/worldgen/toolkit/StrayMethods.h"

namespace sod {
namespace {

// Drives a caster by one timeline in ai[0]: positive while casting, negative while pausing, and 0
// for ready. A cast slows it down, marks up to three places near the target and draws sand toward
// them. Between casts it hovers after its target, faster the more it is hurt. The cast is handled
// first each tick, and the movement code runs when it reports that no cast is under way.
constexpr float kCastTicks = 135;
constexpr float kPlaceAt = 54;
constexpr float kStreamTicks = 30;
constexpr float kPause = 300;
// Shorter than the normal pause, so a target out of range is tried again sooner.
constexpr float kPauseAfterFailure = 200;
constexpr int kMostTornadoes = 3;

void ShedSand(const NPC& npc) {
    for (int i = 0; i < 2; ++i) {
        // Each of the two grains has an even chance; the second one falls close to the feet, not
        // across the body.
        if (!OneIn(2)) {
            continue;
        }
        const Vector2 left = npc.BottomLeft() - Vector2(0, 12);
        const float across = Main::rand().NextFloat();
        Vector2 place{MathHelper::Lerp(left.X, npc.BottomRight().X, across),
                      MathHelper::Lerp(left.Y, npc.BottomRight().Y, Main::rand().NextFloat())};
        place += Vector2(-10 * npc.spriteDirection, -4);
        if (i == 1) {
            place = npc.Bottom() + Main::rand().NextVector2Square(-6, 6);
        }
        Dust& sand = Dust::NewDustPerfect(place + npc.netOffset, DustID::Sandstorm);
        sand.scale = 0.8f;
        sand.color = Color(222, 108, 48) * 0.7f;
        sand.velocity.Y += Max(npc.velocity.Y * 2, 0) - 0.3f;
        sand.velocity.X += 0.2f * npc.spriteDirection;
    }
}

/// Marks up to three places on the ground around where the target is heading.
void MarkTornadoes(NPC& npc, float& timeline) {
    constexpr int kAttempts = 1000;
    if (!npc.HasPlayerTarget()) {
        // Its first cast begins before it has looked for anybody.
        npc.TargetClosest();
    }
    const Player& target = npc.TargetPlayer();
    // Leads the target by 30 ticks of its sideways speed: at 5 pixels a tick the aim lies 150
    // pixels ahead.
    const Vector2 aim = target.Center() + Vector2(target.velocity.X * 30, 0);
    if (npc.Distance(aim) >= 2000) {
        // Turning the timeline negative ends the cast on the spot, before a mark is made.
        timeline = -kPauseAfterFailure;
        npc.netUpdate = true;
        return;
    }

    const Point around = aim.ToTileCoordinates();
    List<Point> spots;
    const auto isCrowded = [&](int x) {
        return std::ranges::any_of(spots, [&](Point spot) { return Abs(spot.X - x) < 10; });
    };
    // Random columns within 30 tiles are tried until three fit. The limit on attempts ends the
    // search where little ground is free, so there may be fewer marks or none.
    for (int attempt = 0; attempt < kAttempts && std::ssize(spots) < kMostTornadoes; ++attempt) {
        const int x = RandomBetween(around.X - 30, around.X + 30);
        if (isCrowded(x)) {
            continue;
        }
        int top = 0;
        int floor = 0;
        // Starts 20 rows above the aim and searches down at most 51, so ground both above and
        // below the target can be found.
        Collision::ExpandVertically(x, around.Y - 20, top, floor, 1, 51);
        // The 15 by 15 tiles standing on the floor have to be fit for a tornado, not just the
        // floor itself.
        if (StrayMethods::CanSpawnSandstormHostile(Vector2(x, floor - 15) * kTileSize, 15, 15)) {
            spots.push_back({x, floor - 15});
        }
    }
    for (const Point spot : spots) {
        Shoot(npc, spot.ToVector2() * kTileSize, {}, {.type = ProjectileID::SandnadoHostileMark, .damage = 0});
    }
}

/// Streams of sand run from its hands to every place that is marked.
void DrawStreams(const NPC& npc, float progress) {
    // The stretch drawn reaches 0.05 further than the progress, so stopping at 0.95 keeps it from
    // running past the mark. At 30 ticks for the whole way, streams show from tick 54 to 82.
    if (progress < 0 || progress >= 0.95f) {
        return;
    }
    const Vector2 hands = npc.Center() + Vector2(50 * npc.direction, -6);
    // Outer control points far below both ends make the curve leave the hands upward and come down
    // on the mark.
    const Vector2 bow{0, 1500};
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& mark = Main::projectile[slot];
        if (!mark.active || mark.type != ProjectileID::SandnadoHostileMark) {
            continue;
        }
        const auto at = [&](float t) {
            return Vector2::CatmullRom(hands + bow, hands, mark.Center(), mark.Center() + bow, t);
        };
        const Vector2 from = at(progress);
        const Vector2 to = at(progress + 0.05f);
        const float length = from.Distance(to);
        // Longer stretches get more grains, so fast parts of the curve don't look thin.
        const int grains = length > 10 ? 4 : length > 5 ? 3 : 2;
        for (int i = 0; i < grains; ++i) {
            const Vector2 place = Vector2::Lerp(from, to, i / ToFloat(grains)) + Main::rand().NextVector2Square(-2, 2);
            Dust& grain = Dust::NewDustPerfect(place, DustID::Sandnado);
            grain.noLight = true;
            grain.scale = progress + 0.3f;
        }
    }
}

/// Returns whether it stands still this tick to cast.
bool Cast(NPC& npc) {
    float& timeline = npc.ai[0];
    const bool wasCasting = timeline > 0;
    if (timeline < 0) {
        timeline = Min(timeline + 1, 0);
    } else if (timeline > 0 && ++timeline >= kCastTicks) {
        timeline = -kPause;
        npc.netUpdate = true;
    }
    // An exact match works because the timeline moves in whole steps, and it makes the marks once
    // per cast.
    if (timeline == kPlaceAt && Main::LogicHost()) {
        MarkTornadoes(npc, timeline);
    }
    if (timeline > 0 && timeline < 114) {
        DrawStreams(npc, (timeline - kPlaceAt) / kStreamTicks);
    }
    if (timeline == 0) {
        timeline = 1;
        npc.netUpdate = true;
    }
    // The tick that ends a cast still counts as casting, so movement resumes on the next one.
    return wasCasting || timeline > 0;
}

// Keeps it afloat above the ground. With nothing near below or ahead it sinks, up to speed 2;
// close to the ground it climbs, up to 4. Ground ahead that isn't yet close leaves the speed
// alone, unless it is sinking while its target is above.
void KeepHeight(NPC& npc) {
    const int x = CenterTile(npc).X;
    const int feet = ToInt((npc.position.Y + npc.height) / kTileSize);
    const std::optional<int> ahead = DepthToSurface(x + 2 * npc.direction, feet, 4);
    const bool isLow = DepthToSurface(x, feet, 3) || (ahead && *ahead <= 1);
    if (!ahead && !isLow) {
        npc.velocity.Y = Min(npc.velocity.Y + 0.1f, 2);
    } else {
        const bool climbs = isLow || (npc.directionY < 0 && npc.velocity.Y > 0);
        npc.velocity.Y = Max(npc.velocity.Y - (climbs ? 0.1f : 0), -4);
    }
}

} // namespace

void AI_102_SandElemental(NPC& npc) {
    // Runs from 0 unhurt toward 1 near death. At half life the top speed is 2 + 1 = 3 and the
    // acceleration 0.11.
    const float wounds = 1 - npc.life / ToFloat(npc.lifeMax);
    npc.spriteDirection = npc.direction >= 1 ? 1 : -1;
    npc.rotation = npc.velocity.X * 0.04f;
    if (wounds > 0.5f) {
        npc.knockBackResist = 0;
    }
    ShedSand(npc);
    if (Cast(npc)) {
        npc.velocity *= 0.96f;
        return;
    }

    npc.TargetClosest();
    KeepHeight(npc);
    BounceOffTiles(npc, {.share = {0.4f, 0.25f}, .least = {1, 1}});
    const float topSpeed = 2 + 2 * wounds;
    const float acceleration = 0.1f + 0.02f * wounds;
    SteerAxis(
        npc.velocity.X, npc.direction,
        {.topSpeed = topSpeed, .acceleration = acceleration, .catchUp = acceleration, .turn = acceleration * -0.5f});
    // Noted before steering, to catch the tick on which the climb passes 1. Unhurt, going from
    // -0.98 past -1 makes it leap to -2; while it is already faster than that, no new boost comes.
    const bool mayRise = npc.directionY < 0 && npc.velocity.Y > -1;
    SteerAxis(npc.velocity.Y, npc.directionY, {.topSpeed = 1, .acceleration = 0.04f, .catchUp = 0.05f, .turn = -0.03f});
    if (mayRise && npc.velocity.Y <= -1) {
        // Upward it makes the most of what speed it has.
        npc.velocity.Y = -topSpeed;
    }
}

} // namespace sod
