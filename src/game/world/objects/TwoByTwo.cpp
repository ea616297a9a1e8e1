/*
 * Places and checks objects of two by two cells. The placing functions build a Footprint from the
 * given cell and write it only where there is room and support. The checks rebuild the footprint
 * from the frame of one cell, return if it is whole and still held, and otherwise break it and
 * reframe the surroundings. They do nothing while destroyObject is set, so a demolition under way
 * does not start another.
 */
#include "game/world/objects/TwoByTwo.h"

#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileSets.h"
#include "framework/services/NetMode.h"
#include "game/entities/Projectile.h"
#include "game/state/GenRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TileSources.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

constexpr int kStyleSize = 36;
constexpr int kSinkStyleHeight = 38;
constexpr int kWallLeverFrames = 72;

struct Trap {
    int tile;
    int projectile;
    int damage;
    /// From the object's corner, in pixels.
    Vector2 start;
};

constexpr Trap kTraps[] = {
    {TileID::Boulder, ProjectileID::Boulder, 70, {15.5f, 16.0f}},
    {TileID::RollingCactus, ProjectileID::RollingCactus, 35, {15.5f, 16.0f}},
    {TileID::TNTBarrel, ProjectileID::TNTBarrel, 400, {8.0f, 8.0f}},
    {TileID::BouncyBoulder, ProjectileID::BouncyBoulder, 70, {15.5f, 16.0f}},
    {TileID::LifeCrystalBoulder, ProjectileID::LifeCrystalBoulder, 70, {15.5f, 16.0f}},
};

bool Hangs(int type) {
    return type == TileID::ChineseLanterns || type == TileID::DiscoBall;
}

int StyleHeight(int type) {
    return type == TileID::Sinks ? kSinkStyleHeight : kStyleSize;
}

bool IsSolidOrTable(Tile tile) {
    return Main::tileSolid[tile.type()] || Main::tileTable[tile.type()];
}

bool IsFloorToPlaceOn(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.nactive() && (SolidTile2(tile) || Main::tileTable[tile.type()]);
}

bool IsFloorToStayOn(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && IsSolidOrTable(tile) && !tile.halfBrick();
}

bool IsLeverFloor(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && (Main::tileSolid[tile.type()] || Main::tileSolidTop[tile.type()]) && !tile.halfBrick() &&
           !tile.topSlope();
}

/// Moves the lever to the floor or the wall, whichever holds it; false when neither does.
bool ReseatLever(Footprint lever) {
    const bool onFloor = lever.StandsOn(IsLeverFloor);
    if (!onFloor && !lever.IsWalled()) {
        return false;
    }
    // The remainder strips the wall offset before it is added anew, so repeated calls do not pile
    // up: 36 becomes 108 on a wall and 36 again on a floor. The floor wins when both hold.
    lever.frame.X = lever.frame.X % kWallLeverFrames + (onFloor ? 0 : kWallLeverFrames);
    lever.Write();
    return true;
}

// Not a pure test: for a lever it may rewrite the frames. Levers and boulders are dealt with first
// because the general floor rule does not fit them; a boulder needs just one of its two floor
// cells.
bool IsHeld(const Footprint& object) {
    if (object.type == TileID::Lever) {
        return ReseatLever(object);
    }
    if (TileID::Sets::Boulders[object.type]) {
        // A boulder does not roll out from under a container.
        return CheckBoulderChest(object.left, object.top) || SolidTileAllowBottomSlope(object.left, object.Floor()) ||
               SolidTileAllowBottomSlope(object.left + 1, object.Floor());
    }
    return Hangs(object.type) ? object.HangsFrom(HoldsBlock) : object.StandsOn(IsFloorToStayOn);
}

void SpringTrap(const Footprint& object) {
    constexpr float kKnockback = 10;
    const Trap* trap = std::ranges::find(kTraps, object.type, &Trap::tile);
    // Types without an entry release nothing. Neither does a break during generation or on a
    // machine that does not run the logic, which keeps the projectile from being spawned more than
    // once.
    if (trap != std::end(kTraps) && !gen && Main::LogicHost()) {
        Projectile::NewProjectile(GetProjectileSource_TileBreak(object.left, object.top),
                                  Vector2(object.left * kTileSize, object.top * kTileSize) + trap->start, Vector2::Zero,
                                  trap->projectile, trap->damage, kKnockback, Main::myPlayer());
    }
}

// An empty cell passes, because both callers test separately that the ground is solid.
bool SuitsPumpkins(int x, int y) {
    const Tile ground = Main::tile(x, y);
    return !ground.active() || IsMeadowGrass(ground.type());
}

// The growth is the object's column on the sheet; the first two stages yield nothing.
void HarvestPumpkin(Point cell, int growth) {
    constexpr int kRipe = 4;
    if (growth >= kRipe) {
        DropAt(cell, ItemID::Pumpkin, genRand().Next(5, 11));
        if (Main::halloween && genRand().Next(200) == 0) {
            DropAt(cell, ItemID::MagicalPumpkinSeed);
        }
    } else if (growth == kRipe - 1) {
        DropAt(cell, ItemID::Pumpkin, genRand().Next(2, 6));
    } else if (growth == kRipe - 2 && genRand().Next(2) == 0) {
        DropAt(cell, ItemID::Pumpkin, genRand().Next(1, 3));
    }
}

} // namespace

void Place2x2(int x, int y, int type, int style) {
    // The given cell is in the right column, and in the top row if the object hangs but the bottom
    // row if it stands. At (10, 20) a lantern covers rows 20 and 21, a standing object rows 19 and
    // 20.
    const int bottom = Hangs(type) ? y + 1 : y;
    const Footprint object{type, x - 1, bottom - 1, 2, 2, {0, style * StyleHeight(type)}};
    if (!IsClearOfEdges(x, bottom) || !object.IsVacant() || (type == TileID::SkullLanterns && !object.IsDry())) {
        return;
    }
    bool held = false;
    if (type == TileID::Sinks) {
        held = CanPlaceSink(x, y, type, style);
    } else if (Hangs(type)) {
        held = object.HangsFrom(IsCeiling);
    } else {
        // A lever on a wall is written with its floor frame; ReseatLever moves it to the wall
        // frames when Check2x2 runs.
        held = object.StandsOn(IsFloorToPlaceOn) || (type == TileID::Lever && object.IsWalled());
    }
    if (held) {
        object.Write();
    }
}

bool CanPlaceSink(int x, int y, int type, int /*style*/) {
    const Footprint sink{type, x - 1, y - 1, 2, 2};
    return IsClearOfEdges(x, y) && sink.IsVacant() && sink.StandsOn([](int floorX, int floorY) {
        const Tile floor = Main::tile(floorX, floorY);
        return floor.nactive() && SolidTile(floor);
    });
}

void Check2x2(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const int frameY = Main::tile(i, j).frameY();
    const int style = frameY / StyleHeight(type);
    Footprint object = Footprint::Around(i, j, type, 2, 2);
    // The row within the object is what remains of frameY after whole styles, so sinks need their
    // own height: 56 is style 1 with 18 left over, where 36 would leave 20.
    object.top = j - frameY % StyleHeight(type) / kFrameStep;
    object.frame.Y = type == TileID::Lever ? 0 : style * StyleHeight(type);
    const bool stylesAcross = type == TileID::PlantDetritus2x2Echo;
    // A lever keeps its full frame.X, which ReseatLever still has to reduce, and for the other
    // exception the column is the style.
    if (!stylesAcross && type != TileID::Lever) {
        // The others have two states at most, such as lit and unlit.
        object.frame.X = Min(object.frame.X, kStyleSize);
    }
    if (object.IsWhole() && IsHeld(object)) {
        return;
    }
    // Under a full chest a cell withstands it, and would throw one thing after another.
    if (!object.Break({i, j}, stylesAcross ? object.StyleColumn() : style)) {
        return;
    }
    // The tiles are gone by now, but the footprint still holds the type and corner that the trap
    // needs.
    SpringTrap(object);
    object.ReframeAround();
}

bool Place2x2Horizontal(int x, int y, int type, int Style) {
    // Here x is the left column, unlike in Place2x2 and Place2x2Style.
    return InWorld(x, y, 2) && Footprint{type, x, y - 1, 2, 2, {Style * kStyleSize, 0}}.TryStand();
}

void Place2x2Style(int x, int y, int type, int style) {
    const bool pumpkin = type == TileID::Pumpkins;
    // Six looks, so that neighbouring pumpkins differ.
    const int look = pumpkin ? x % 12 / 2 : 0;
    // Two columns share a look: x = 7 gives 7 % 12 / 2 = 3, so the frame starts 108 pixels down.
    const Footprint object{type, x - 1, y - 1, 2, 2, {style * kStyleSize, look * kStyleSize}};
    if (IsClearOfEdges(x, y) && (!pumpkin || object.StandsOn(SuitsPumpkins))) {
        object.TryStand([](int floorX, int floorY) { return SolidTile(floorX, floorY); });
    }
}

void Check2x2Style(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    const Footprint object = Footprint::Around(i, j, type, 2, 2);
    const bool pumpkin = type == TileID::Pumpkins;
    // Only frameX is compared, so the look that was chosen from x does not matter here.
    const bool whole = object.All([&](Tile tile, int column, int) {
        return object.Owns(tile) && tile.frameX() == object.frame.X + column * kFrameStep;
    });
    if (whole && object.StandsOn(SolidTileAllowBottomSlope) && (!pumpkin || object.StandsOn(SuitsPumpkins))) {
        return;
    }
    object.Break({i, j}, object.StyleColumn());
    if (pumpkin) {
        HarvestPumpkin({i, j}, object.StyleColumn());
    }
    object.ReframeAround();
}

void PlaceMB(int x, int y, int type, int style) {
    // The edge test takes the right column, and x is the left one here.
    if (IsClearOfEdges(x + 1, y)) {
        Footprint{type, x, y - 1, 2, 2, {0, style * kStyleSize}}.TryStand(IsFloorToStayOn);
    }
}

void CheckMB(int i, int j, int type) {
    if (destroyObject) {
        return;
    }
    Footprint box = Footprint::Around(i, j, type, 2, 2);
    // SwitchMB flips between two states 36 pixels apart, so the column is held to 0 or 36.
    box.frame.X = Min(box.frame.X, kStyleSize);
    if (box.IsWhole() &&
        box.StandsOn([](int x, int y) { return Main::tile(x, y).nactive() && IsSolidOrTable(Main::tile(x, y)); })) {
        return;
    }
    // Being a named object, it lives until the function returns and so spans both calls below.
    const Demolition demolition;
    box.Break({i, j}, box.StyleRow());
    box.ReframeAround();
}

} // namespace sod::WorldGen
