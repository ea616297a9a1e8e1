// Weapons whose projectiles appear away from the player's hand.
#include "base/utils/Angles.h"
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/views/Objects.h"
#include "game/entities/views/Shots.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Shot.h"
#include "game/state/GameRandom.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/WorldSize.h"
#include "game/world/collision/LineOfSight.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"
#include "game/worldgen/toolkit/Conditions.h"
#include "game/worldgen/toolkit/Searches.h"
#include "game/worldgen/toolkit/WorldUtils.h"

namespace sod {
namespace {

/// High above the player, roughly over the cursor.
Vector2 SkyPoint(const Player& player, int spread) {
    return {UnmirroredPointer().X + player.width * 0.5f - Main::rand().Next(spread) * player.direction,
            player.MountedCenter().Y - 600};
}

/// The same, but halfway to the player and widely scattered.
Vector2 StormPoint(const Player& player, int layer) {
    const Vector2 sky = SkyPoint(player, 201);
    return {(sky.X + player.Center().X) / 2 + Main::rand().Next(-200, 201), sky.Y - 100 * layer};
}

/// Always downward, even when the target is higher.
Vector2 FallToward(const Shot& shot, Vector2 start, Vector2 target) {
    return Vector2::Normalize({target.X - start.X, Max(20.0f, Abs(target.Y - start.Y))}) * shot.speed;
}

void DropArrow(const Shot& shot, Vector2 start, int sideSteps, int slowestPercent, int percentLimit) {
    UnifiedRandom& rand = Main::rand();
    Vector2 flight = FallToward(shot, start, UnmirroredPointer());
    flight += Vector2{rand.Next(-sideSteps, sideSteps + 1) * 0.03f, rand.Next(-40, 41) * 0.03f};
    flight.X *= rand.Next(slowestPercent, percentLimit) * 0.01f;
    start.X += rand.Next(-50, 51);
    shot.FireFrom(start, flight).noDropItem = true;
}

void RainArrows(Shot& shot) {
    int count = 3;
    if (Main::rand().Next(3) == 0) {
        count = IsAnyOf(shot.projToShoot, {ProjectileID::UnholyArrow, ProjectileID::JestersArrow,
                                           ProjectileID::HellfireArrow, ProjectileID::HolyArrow})
                    ? 2
                    : 4;
    }
    for (int arrow = 0; arrow < count; ++arrow) {
        Vector2 start = SkyPoint(shot.player, 201);
        start.X = (start.X * 10 + shot.player.Center().X) / 11 + Main::rand().Next(-100, 101);
        start.Y -= 150 * arrow;
        DropArrow(shot, start, 40, 75, 150);
    }
}

void RainBlood(Shot& shot) {
    int count = Main::rand().Next(1, 3);
    count += Main::rand().Next(3) == 0 ? 1 : 0;
    for (int arrow = 0; arrow < count; ++arrow) {
        Vector2 start = SkyPoint(shot.player, 61);
        start.X = (start.X * 10 + shot.player.Center().X) / 11 + Main::rand().Next(-30, 31);
        start.Y -= Main::rand().NextFloat() * 150;
        DropArrow(shot, start, 20, 55, 80);
    }
}

void RainIcicles(Shot& shot) {
    for (int layer = 0; layer < 2; ++layer) {
        const Vector2 start = StormPoint(shot.player, layer);
        const Vector2 flight = FallToward(shot, start, Main::MouseWorld()) + RandomJitter(40, 0.02f);
        shot.FireFrom(start, flight, 0, ToFloat(Main::rand().Next(5)));
    }
}

void DropMeteor(Shot& shot) {
    UnifiedRandom& rand = Main::rand();
    const Vector2 start = StormPoint(shot.player, 0);
    Vector2 flight = FallToward(shot, start, Main::MouseWorld() + Vector2(rand.Next(-40, 41) * 0.03f, 0));
    flight.Y += rand.Next(-40, 41) * 0.02f;
    shot.projToShoot += rand.Next(3);
    shot.FireFrom(start, flight * 0.75f, 0, ToFloat(rand.NextDouble() * 0.3 + 0.5));
}

void RainStars(Shot& shot) {
    const Vector2 target = UnmirroredPointer();
    const Vector2 centre = shot.player.Center();
    for (int layer = 0; layer < 3; ++layer) {
        const Vector2 start = centre + Vector2(-Main::rand().Next(0, 401) * shot.player.direction, -600 - 100 * layer);
        const Vector2 flight = FallToward(shot, start, target) + Vector2(0, Main::rand().Next(-40, 41) * 0.02f);
        shot.FireFrom(start, flight, 0, Min(target.Y, centre.Y - 200));
    }
}

void RainFlares(Shot& shot) {
    for (int layer = 0; layer < 3; ++layer) {
        const Vector2 start = StormPoint(shot.player, layer);
        shot.FireFrom(start, FallToward(shot, start, UnmirroredPointer()) / 2, 0, UnmirroredPointer().Y);
    }
}

void SendCloud(Shot& shot) {
    shot.Fire(UnmirroredPointer().X, UnmirroredPointer().Y);
}

void AppearAtFarthestPoint(Shot& shot) {
    shot.FireFrom(GetFarthestSpawnPositionOnLine(shot.player, shot.origin, shot.velocity), {});
}

/// The star passes through blocks down to the last open air above the cursor.
void DropStar(Shot& shot) {
    Vector2 point = Main::MouseWorld();
    const Vector2 step = (shot.origin - point).SafeNormalize(-Vector2::UnitY) * 16;
    while (point.Y > shot.origin.Y && WorldGen::SolidTile(point.ToTileCoordinates())) {
        point = {point.X + step.X, Max(point.Y + step.Y, shot.origin.Y)};
    }
    shot.Fire(0, point.Y);
}

void GrowSpike(Shot& shot) {
    UnifiedRandom& rand = Main::rand();
    const Vector2 target = ReachablePointer(shot.player) + rand.NextVector2Circular(8, 8);
    Vector2 root = FindSharpTearsSpot(shot.player, target).ToWorldCoordinates(0, 0);
    root += Vector2{rand.Next(17), rand.Next(17)};
    shot.FireFrom(root, (target - root).SafeNormalize(-Vector2::UnitY) * 16, 0, rand.NextFloat() * 0.5f + 0.6f);
}

bool IsFloor(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return WorldGen::SolidTile(x, y) || (tile.active() && TileID::Sets::Platforms[tile.type()]);
}

void RaiseFlameWall(Shot& shot) {
    const Player& player = shot.player;
    const Vector2 target = ReachablePointer(player);
    Vector2 point = shot.origin;
    // An aim beyond the reach can pass the target by, so the walk also ends once it has gone as far.
    while (Collision::CanHitLine(player.position, player.width, player.height, point, 1, 1)) {
        point += shot.velocity;
        if (shot.velocity == Vector2::Zero ||
            point.Distance(target) < Abs(shot.velocity.X) + 20 + Abs(shot.velocity.Y) ||
            point.Distance(shot.origin) > target.Distance(shot.origin)) {
            point = target;
            break;
        }
    }

    const Point cell = point.ToTileCoordinates();
    int floor = cell.Y;
    while (floor < Min(Main::maxTilesY - 10, cell.Y + 30) && !IsFloor(cell.X, floor)) {
        ++floor;
    }
    if (!IsFloor(cell.X, floor)) {
        return;
    }
    int ceiling = cell.Y;
    while (ceiling > Max(11, cell.Y - 30) && !WorldGen::SolidTile(cell.X, ceiling)) {
        --ceiling;
    }
    const float height = Min(240.0f, (floor - ceiling - 1) * 16.0f);
    shot.FireFrom({cell.X * kTileSize, point.Y}, {}, floor * kTileSize - height, height);
}

std::optional<Point> FindSnakeSpot(const Player& player, int cellsAhead) {
    const Vector2 ahead = player.Center() + Vector2(16 * cellsAhead * player.direction, 0);
    Point ground;
    if (!Collision::CanHitLine(player.Center(), 1, 1, ahead, 1, 1) ||
        !WorldUtils::Find(ahead.ToTileCoordinates(), Searches::Chain(Searches::Down(31), Conditions::MysticSnake()),
                          ground)) {
        return {};
    }
    for (int y = ground.Y - 1; y >= Max(10, ground.Y - 8) && Main::tile(ground.X, y).IsLoaded(); --y) {
        if (!Main::tile(ground.X, y).active()) {
            return Point(ground.X, y);
        }
    }
    return {};
}

void CharmSnake(Shot& shot) {
    constexpr float kRopeIsGrown = 2;
    const Player& player = shot.player;
    const int distance =
        ToInt(Abs(UnmirroredPointer().X - player.position.X) / kTileSize) + (player.direction == -1 ? 1 : 0);
    std::optional<Point> spot;
    for (int cellsAhead = Min(distance, 15); cellsAhead >= 0 && !spot; --cellsAhead) {
        spot = FindSnakeSpot(player, cellsAhead);
    }
    if (!spot) {
        return;
    }
    ForEachProjectileOf(player, [&](Projectile& snake) {
        if (snake.type == shot.projToShoot && SnakeRopeView{snake}.phase() == kRopeIsGrown) {
            snake.timeLeft = 4;
        } else if (snake.type == shot.projToShoot) {
            snake.Kill();
        }
    });
    const Vector2 start = spot->ToWorldCoordinates(8, -8);
    shot.FireFrom(start, {0, -8.0f / 3}, start.Y);
}

/// Where a random foe nearby is about to be.
std::optional<Vector2> LeadRandomFoe(const Player& player) {
    const List<const NPC*> foes = GetSparkleGuitarTarget(player);
    if (foes.Count() == 0) {
        return {};
    }
    const NPC* foe = Main::rand().NextFromList(foes);
    return foe->Center() + foe->velocity * 20;
}

constexpr float kCurvedShotRange = 700;

Vector2 NearPointer(const Player& player) {
    const Vector2 pointer = Main::MouseWorld();
    const Vector2 scattered = pointer + Main::rand().NextVector2Circular(24, 24);
    return player.Distance(pointer) > kCurvedShotRange ? player.Center().MoveTowards(pointer, kCurvedShotRange)
                                                       : scattered;
}

void StrumStar(Shot& shot) {
    const Player& player = shot.player;
    const std::optional<Vector2> foe = LeadRandomFoe(player);
    const Vector2 target = foe ? *foe : NearPointer(player);
    const float distance = foe ? player.Distance(*foe) : Min(player.Distance(Main::MouseWorld()), kCurvedShotRange);
    Vector2 arc = Main::rand().NextVector2CircularEdge(1, 1);
    if (arc.Y > 0) {
        arc = -arc;
    }
    if (Abs(arc.Y) < 0.5f) {
        arc.Y = Main::rand().NextFloat() * -0.5f - 0.5f;
    }
    shot.FireFrom(shot.origin, arc * (2 * distance), target.X, target.Y);
}

float UseLeft(const Player& player) {
    return ToFloat(player.itemAnimation) / Max(1, player.itemAnimationMax);
}

void SendFractalBlade(Shot& shot) {
    UnifiedRandom& rand = Main::rand();
    const Player& player = shot.player;
    std::optional<Vector2> target = LeadRandomFoe(player);
    Vector2 heading = rand.NextVector2CircularEdge(1, 1);
    if (!target) {
        target = NearPointer(player);
        heading = Vector2::Lerp(heading, player.velocity, 0.8f * Min(player.velocity.Length() / 6, 1.0f))
                      .SafeNormalize(Vector2::UnitX);
    }
    const float turn = rand.NextFloatDirection() * MathHelper::Pi / 60 * 0.5f;
    const Vector2 firstStep = heading * (2 * rand.NextFloat() + 12);
    Vector2 path;
    for (int step = 0; step < 30; ++step) {
        path += Turned(firstStep, turn * step);
    }
    shot.FireFrom(*target - path, firstStep, turn, Clamp(1 - UseLeft(player), 0, 1));
}

void ReleaseNightglow(Shot& shot) {
    const Player& player = shot.player;
    Vector2 flight = Main::rand().NextVector2Circular(1, 1);
    flight += Main::rand().NextVector2CircularEdge(3, 3);
    const Vector2 hand = player.MountedCenter() + Vector2(15, 3) * player.Directions();
    const Point cell = hand.ToTileCoordinates();
    const Tile tile = Main::tile(cell.X, cell.Y);
    const bool blocked = WorldGen::IsBlock(tile) && !TileID::Sets::Platforms[tile.type()];
    const float hue = Mod(UseLeft(player) * 0.66f + player.miscCounterNormalized(), 1.0f);
    shot.FireFrom(blocked ? player.MountedCenter() : hand, {flight.X, -Abs(flight.Y)}, -1, hue);
}

float DrawAnyAngle() {
    return Main::rand().NextFloat() * MathHelper::TwoPi;
}

void LightSpiritFlame(Shot& shot) {
    shot.FireFrom(shot.origin + FindOpenFlight(shot, DrawAnyAngle) * 30, {}, -2);
}

void OpenFracture(Shot& shot) {
    Vector2 outward = Utils::ToRotationVector2(DrawAnyAngle());
    Vector2 gate;
    for (int tries = 0; tries < 50; ++tries) {
        gate = shot.origin + outward * MathHelper::Lerp(20, 60, Main::rand().NextFloat());
        if (IsLineClear(shot.origin, gate + outward * 8)) {
            break;
        }
        outward = Utils::ToRotationVector2(DrawAnyAngle());
    }
    const Vector2 aim = shot.velocity.SafeNormalize(Vector2::UnitY);
    shot.FireFrom(gate, Vector2::Lerp((Main::MouseWorld() - gate).SafeNormalize(aim), aim, 0.25f) * shot.speed);
}

constexpr WeaponLaunch kLaunches[] = {
    {ItemID::DaedalusStormbow, RainArrows},
    {ItemID::BloodRainBow, RainBlood},
    {ItemID::BlizzardStaff, RainIcicles},
    {ItemID::MeteorStaff, DropMeteor},
    {ItemID::StarWrath, RainStars},
    {ItemID::LunarFlareBook, RainFlares},
    {ItemID::NimbusRod, SendCloud},
    {ItemID::CrimsonRod, SendCloud},
    {ItemID::SoulDrain, AppearAtFarthestPoint},
    {ItemID::PrincessWeapon, AppearAtFarthestPoint},
    {ItemID::Starfury, DropStar},
    {ItemID::SharpTears, GrowSpike},
    {ItemID::ClingerStaff, RaiseFlameWall},
    {ItemID::MysticCoilSnake, CharmSnake},
    {ItemID::SparkleGuitar, StrumStar},
    {ItemID::FirstFractal, SendFractalBlade},
    {ItemID::FairyQueenMagicItem, ReleaseNightglow},
    {ItemID::SpiritFlame, LightSpiritFlame},
    {ItemID::SkyFracture, OpenFracture},
};

} // namespace

bool TryFiringFromAfar(Shot& shot) {
    return TryLaunch(kLaunches, shot);
}

} // namespace sod
