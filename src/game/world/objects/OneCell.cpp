#include "game/world/objects/OneCell.h"

#include "content/ids/TileSets.h"
#include "game/state/GenRandom.h"
#include "game/world/editing/KillTile.h"
#include "game/world/growth/Plants.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/HeldItems.h"
#include "game/world/objects/TwoWide.h"
#include "game/world/tileentities/TEFoodPlatter.h"

namespace sod::WorldGen {
namespace {

/// Candles and shells are drawn 20 pixels high.
constexpr int kTallFrameStep = 22;

void WriteCell(int x, int y, int type, Point frame) {
    Footprint{type, x, y, 1, 1, frame}.Write();
}

bool IsTable(Tile tile) {
    return tile.nactive() && Main::tileTable[tile.type()];
}

bool IsLevelPlatform(int x, int y) {
    return IsPlatformAt(x, y) && Main::tile(x, y).blockType() == Tile::Type_Solid;
}

/// The top step of a stair is level where it meets a landing.
bool IsStairTop(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return TileID::Sets::Platforms[tile.type()] &&
           ((tile.blockType() == Tile::Type_SlopeDownLeft && IsLevelPlatform(x - 1, y)) ||
            (tile.blockType() == Tile::Type_SlopeDownRight && IsLevelPlatform(x + 1, y)));
}

bool CarriesLamp(Tile tile) {
    return tile.active() && (tile.type() == TileID::LogicGateLamp || tile.type() == TileID::LogicGate);
}

bool IsOffTheGrid(Tile tile) {
    return tile.frameX() % kFrameStep != 0 || tile.frameY() % kFrameStep != 0;
}

bool PileSuitsGround(int style, int ground) {
    if (style >= 36 && style <= 47) {
        return IsSnowyGround(ground);
    }
    if ((style >= 54 && style <= 59) || (style >= 73 && style <= 76)) {
        return IsSandyGround(ground);
    }
    return true;
}

void KillWithoutGround(int x, int y) {
    if (!SolidTileAllowBottomSlope(x, y + 1)) {
        KillTile(x, y);
    }
}

} // namespace

void Place1x1(int x, int y, int type, int style) {
    if (type == TileID::BeachPiles) {
        if (SolidTile2(x, y + 1) || IsTable(Main::tile(x, y + 1))) {
            WriteCell(x, y, type, {genRand().Next(3) * kTallFrameStep, style * kTallFrameStep});
        }
        return;
    }
    const bool stylesAcross = type == TileID::Presents || type == TileID::Timers || type == TileID::MetalBars;
    const Point frame =
        stylesAcross ? Point(style * kFrameStep, 0) : Point(Main::tile(x, y).frameX(), style * kFrameStep);
    Footprint{type, x, y, 1, 1, frame}.TryStand();
}

void Check1x1(int x, int y, int type) {
    KillWithoutGround(x, y);
    if (type == TileID::ZavuzezsFlower && !HasValidGroundForZavuzezsFlowerBelowSpot(x, y)) {
        KillTile(x, y);
    }
}

void PlaceOnTable1x1(int x, int y, int type, int style) {
    const Tile below = Main::tile(x, y + 1);
    const bool potOnBlock =
        type == TileID::ClayPot && IsFullBlockHeader(below.sTileHeader()) && Main::tileSolid[below.type()];
    if (Main::tile(x, y).active() || !(IsTable(below) || potOnBlock)) {
        return;
    }
    if (type == TileID::Candles) {
        WriteCell(x, y, type, {0, style * kTallFrameStep});
    } else {
        WriteCell(x, y, type, {(type == TileID::Books ? genRand().Next(5) : style) * kFrameStep, 0});
    }
}

void CheckOnTable1x1(int x, int y, int type) {
    const Tile below = Main::tile(x, y + 1);
    const bool onTable = below.active() && Main::tileTable[below.type()] && !below.halfBrick();
    const bool stays = below.topSlope() ? IsStairTop(x, y + 1)
                                        : onTable || (type == TileID::ClayPot && SolidTileAllowBottomSlope(x, y + 1));
    if (!stays) {
        KillTile(x, y);
    }
}

void PlaceLogicTiles(int x, int y, int type, int style) {
    if (type == TileID::LogicGateLamp) {
        if (CarriesLamp(Main::tile(x, y + 1))) {
            WriteCell(x, y, type, {style * kFrameStep, 0});
        }
    } else if (!Main::tile(x, y).active()) {
        WriteCell(x, y, type, {0, style * kFrameStep});
    }
}

void CheckLogicTiles(int x, int y, int type) {
    if (IsOffTheGrid(Main::tile(x, y)) || (type == TileID::LogicGateLamp && !CarriesLamp(Main::tile(x, y + 1)))) {
        KillTile(x, y);
    }
}

void CheckGolf1x1(int x, int y, int /*type*/) {
    if (IsOffTheGrid(Main::tile(x, y)) || !SolidTileAllowBottomSlope(x, y + 1)) {
        KillTile(x, y);
    }
}

void CheckRockGolemHead(int x, int y) {
    KillWithoutGround(x, y);
}

void CheckFoodPlatter(int x, int y, int type) {
    if (!Main::tile(x, y).IsLoaded() || destroyObject || SolidTileAllowBottomSlope(x, y + 1)) {
        return;
    }
    if (type == TileID::FoodPlatter) {
        DropHeldItem<TEFoodPlatter>(x, y, type);
    }
    const Demolition demolition;
    Footprint{type, x, y}.Kill();
    if (type == TileID::FoodPlatter) {
        TEFoodPlatter::Kill(x, y);
    }
}

void CheckPile(int i, int y) {
    const Tile pile = Main::tile(i, y);
    if (pile.frameY() == kFrameStep || pile.type() == TileID::SmallPiles2x1Echo) {
        Check2x1(i, y, pile.type());
        return;
    }
    const Tile ground = Main::tile(i, y + 1);
    const bool picky = pile.type() == TileID::SmallPiles && ground.active();
    if (!SolidTileAllowBottomSlope(i, y + 1) ||
        (picky && !PileSuitsGround(pile.frameX() / kFrameStep, ground.type()))) {
        KillTile(i, y);
    }
}

int RollRandomSeaShellStyle() {
    // Each rarer shell overrides the ones before it.
    int style = genRand().Next(2);
    style = genRand().Next(10) == 0 ? 2 : style;
    style = genRand().Next(10) == 0 ? 3 : style;
    return genRand().Next(50) == 0 ? 4 : style;
}

} // namespace sod::WorldGen
