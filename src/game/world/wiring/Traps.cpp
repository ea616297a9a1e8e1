#include "game/world/wiring/Traps.h"

#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Objects.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/Fireworks.h"
#include "game/world/editing/KillTile.h"
#include "game/world/objects/Cannons.h"
#include "game/world/objects/LandMine.h"
#include "game/world/wiring/Frames.h"
#include "game/world/wiring/Mechanisms.h"
#include "game/world/wiring/Signal.h"
#include "game/world/wiring/Wiring.h"

namespace sod::Wiring {
namespace {

struct Shot {
    int type;
    int damage = 0;
    float knockBack = 0;
};

/// `offset` is in pixels from the corner of the mechanism's first cell.
void Fire(Point cell, Shot shot, Vector2 offset, Vector2 velocity = {}) {
    Projectile::NewProjectile(GetProjectileSource(cell.X, cell.Y), cell.ToWorldCoordinates(offset.X, offset.Y),
                              velocity, shot.type, shot.damage, shot.knockBack, Main::myPlayer());
}

// Traps in a block.

struct BlockTrap {
    int projectile;
    int damage;
    int restTicks;
    /// How far from the block's centre the shot appears.
    float muzzle;
    float speed;
    /// Mounted in floors and ceilings first; these number their directions differently.
    bool upright = false;
};

/// By style.
constexpr BlockTrap kBlockTraps[] = {
    {ProjectileID::PoisonDart, 20, 200, 10, 12},      {ProjectileID::PoisonDartTrap, 40, 200, 10, 12},
    {ProjectileID::FlamethrowerTrap, 40, 200, 10, 5}, {ProjectileID::SpikyBallTrap, 40, 300, 14, 4, true},
    {ProjectileID::SpearTrap, 60, 90, 18, 8, true},   {ProjectileID::VenomDartTrap, 30, 200, 10, 12},
};

Point AimOf(const BlockTrap& trap, int frameX) {
    constexpr Array kUprightAims{Point(0, 1), Point(0, 1), Point(0, -1), Point(-1, 0), Point(1, 0)};
    const int column = frameX / kFrameStep;
    if (trap.upright) {
        return column >= 0 && column < kUprightAims.Length() ? kUprightAims[column] : Point();
    }
    return {frameX == 0 ? -1 : frameX == kFrameStep ? 1 : 0, column < 2 ? 0 : column < 4 ? -1 : 1};
}

/// Spiky balls last long, so a trap holds its fire while too many of them are about. Near ones weigh more.
bool IsCrowdedWithSpikyBalls(Vector2 trap) {
    constexpr std::pair<float, int> kWeightWithin[] = {{50, 50}, {100, 15}, {200, 10}, {300, 8}, {400, 6},
                                                       {500, 5}, {700, 4},  {900, 3},  {1200, 2}};
    int budget = 200;
    for (const Projectile& ball : Main::projectile) {
        if (ball.active && ball.type == ProjectileID::SpikyBallTrap) {
            const float distance = ball.Distance(trap);
            const auto ring = std::ranges::find_if(kWeightWithin, [&](auto entry) { return distance < entry.first; });
            budget -= ring != std::end(kWeightWithin) ? ring->second : 1;
        }
    }
    return budget <= 0;
}

/// Never against the aim.
float Scatter(int aim) {
    return ToFloat(Main::rand().Next(aim > 0 ? 0 : -20, aim < 0 ? 1 : 21)) * 0.05f;
}

void HitBlockTrap(int i, int j) {
    const Tile tile = Main::tile(i, j);
    const int style = tile.frameY() / kFrameStep;
    if (style < 0 || style >= std::ssize(kBlockTraps) || !CheckMech(i, j, kBlockTraps[style].restTicks)) {
        return;
    }

    const BlockTrap& trap = kBlockTraps[style];
    const Point aim = AimOf(trap, tile.frameX());
    Vector2 velocity = aim.ToVector2() * trap.speed;
    if (trap.projectile == ProjectileID::SpikyBallTrap) {
        if (IsCrowdedWithSpikyBalls(Point(i, j).ToWorldCoordinates())) {
            return;
        }
        velocity.X += Scatter(aim.X);
        velocity.Y += Scatter(aim.Y);
    }
    Fire({i, j}, {trap.projectile, trap.damage, 2}, Vector2(8, 8) + aim.ToVector2() * trap.muzzle, velocity);
}

// Launchers: the outer columns aim them, the inner ones fire.

void Adjust(const Footprint& launcher, int styleColumns, int styleRows) {
    ShiftFrames(launcher, styleColumns * launcher.width * kFrameStep, styleRows * launcher.height * kFrameStep);
    launcher.SkipWires();
    launcher.Send();
}

void HitCannon(int i, int j) {
    constexpr int kLastAngle = 8;
    constexpr int kFirstPortal = 3;
    constexpr int kSecondPortal = 4;
    const Footprint cannon = ObjectAt(i, j, 4, 3);
    const int angle = cannon.StyleRow();
    const int kind = cannon.StyleColumn();
    const int column = i - cannon.left;
    if (column == 0 || column == 3) {
        if (column == 0 ? angle < kLastAngle : angle > 0) {
            Adjust(cannon, 0, column == 0 ? 1 : -1);
        }
        return;
    }

    const bool changesPortal = (kind == kFirstPortal || kind == kSecondPortal) && j - cannon.top < 2;
    if (changesPortal) {
        Adjust(cannon, kind == kFirstPortal ? 1 : -1, 0);
    }
    if (CheckMech(cannon.left, cannon.top, 30) && !changesPortal) {
        WorldGen::ShootFromCannon(cannon.left, cannon.top, angle, kind + 1, 0, 0, CurrentUser, true);
    }
}

void HitSnowballLauncher(int i, int j) {
    const Footprint launcher = ObjectAt(i, j, 3, 3);
    const int facing = launcher.StyleColumn() != 0 ? 1 : -1;
    const int side = i - launcher.left - 1;
    if (side == -facing) {
        Adjust(launcher, side, 0);
    }
    if (side != 0 || !CheckMech(launcher.left, launcher.top, 10)) {
        return;
    }

    const float speed = 12 + ToFloat(Main::rand().Next(450)) * 0.01f;
    const int forward = Main::rand().Next(85, 105);
    const int drop = Main::rand().Next(-35, 11);
    const Vector2 aim(forward * facing, drop);
    Fire({launcher.left, launcher.top}, {ProjectileID::SnowBallFriendly}, Vector2(24 + 12 * facing, 24),
         aim * (speed / aim.Length()));
}

// The rest.

void DropBoulder(int i, int j) {
    const Footprint statue = ObjectAt(i, j, 2, 3);
    if (CheckMech(statue.left, statue.top, 900)) {
        Fire({statue.left, statue.top}, {ProjectileID::Boulder, 70, 10}, {16, 28});
    }
}

void Explode(int i, int j) {
    WorldGen::KillTile(i, j, false, false, true);
    NetMessage::SendTileSquare(-1, i, j);
    Fire({i, j}, {ProjectileID::Explosives, 500, 10}, {8, 8});
}

void HitFireworksBox(int i, int j) {
    const Footprint box = ObjectAt(i, j, 2, 2);
    box.SkipWires();
    if (CheckMech(box.left, box.top, 30)) {
        WorldGen::LaunchRocketSmall(box.left, box.top, true);
    }
}

void HitFireworkFountain(int i, int j) {
    constexpr int kFountainAIStyle = 73;
    const Footprint fountain = ObjectAt(i, j, 1, 2);
    const Vector2 cell(fountain.left, fountain.top);
    const auto burnsHere = [&](const Projectile& flame) {
        return flame.active && flame.aiStyle == kFountainAIStyle && FireworkFountainView{flame}.tileX() == cell.X &&
               FireworkFountainView{flame}.tileY() == cell.Y;
    };

    fountain.SkipWires();
    if (CheckMech(fountain.left, fountain.top, 30) && std::ranges::none_of(Main::projectile, burnsHere)) {
        const int type =
            Main::rand().NextFromList({ProjectileID::FireworkFountainYellow, ProjectileID::FireworkFountainRed,
                                       ProjectileID::FireworkFountainBlue, ProjectileID::FireworkFountainRainbow});
        Projectile::NewProjectile(GetProjectileSource(fountain.left, fountain.top), cell * kTileSize + Vector2(8, 2),
                                  Vector2(), type, 0, 0, Main::myPlayer(), cell.X, cell.Y);
    }
}

void Flush(int i, int j) {
    constexpr int kChairHeight = 40;
    constexpr Array kToiletChairStyles{1, 20};
    const Tile seat = Main::tile(i, j);
    if (seat.type() == TileID::Chairs && !kToiletChairStyles.Contains(seat.frameY() / kChairHeight)) {
        return;
    }

    const int top = j - seat.frameY() % kChairHeight / kFrameStep;
    SkipWire(i, top);
    SkipWire(i, top + 1);
    if (CheckMech(i, top, 60)) {
        Fire({i, top}, {ProjectileID::ToiletEffect}, {8, 12});
    }
}

} // namespace

void HitTrap(int i, int j, int type) {
    switch (type) {
    case TileID::Traps:
        HitBlockTrap(i, j);
        break;
    case TileID::GeyserTrap:
        GeyserTrap(i, j);
        break;
    case TileID::Cannon:
        HitCannon(i, j);
        break;
    case TileID::SnowballLauncher:
        HitSnowballLauncher(i, j);
        break;
    case TileID::BoulderStatue:
        DropBoulder(i, j);
        break;
    case TileID::Explosives:
        Explode(i, j);
        break;
    case TileID::LandMine:
        WorldGen::ExplodeMine(i, j, true);
        break;
    case TileID::Firework:
        WorldGen::LaunchRocket(i, j, true);
        SkipWire(i, j);
        break;
    case TileID::FireworksBox:
        HitFireworksBox(i, j);
        break;
    case TileID::FireworkFountain:
        HitFireworkFountain(i, j);
        break;
    case TileID::Toilets:
    case TileID::Chairs:
        Flush(i, j);
        break;
    default:
        break;
    }
}

void GeyserTrap(int i, int j) {
    const Footprint geyser = ObjectAt(i, j, 2, 1);
    if (geyser.type != TileID::GeyserTrap || !CheckMech(geyser.left, j, 200)) {
        return;
    }
    const bool hanging = geyser.StyleColumn() >= 2;
    Fire({geyser.left, j}, {ProjectileID::GeyserTrap, 20, 2}, Vector2(16, hanging ? 16 : 0),
         Vector2(0, hanging ? 8 : -8));
}

} // namespace sod::Wiring
