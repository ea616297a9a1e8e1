#include "game/world/wiring/Lights.h"

#include "content/ids/TileID.h"
#include "game/state/NetMessage.h"
#include "game/world/wiring/Frames.h"

namespace sod::Wiring {
namespace {

struct LightSheet {
    Point cells{1, 1};
    /// From the lit picture to the dark one.
    Point unlit;
    /// Where a sheet has several columns of styles, the width of one.
    int styleWidth = std::numeric_limits<int>::max();
    /// Cells around the light that are sent with it.
    int sentMargin = 0;
};

constexpr LightSheet kTorch{.unlit = {66, 0}};
constexpr LightSheet kCandle{.unlit = {18, 0}, .sentMargin = 1};
constexpr LightSheet kHolidayLight{.unlit = {54, 0}};
constexpr LightSheet kHangingLantern{.cells = {1, 2}, .unlit = {18, 0}};
constexpr LightSheet kLamp{.cells = {1, 3}, .unlit = {18, 0}};
constexpr LightSheet kLampPost{.cells = {1, 6}, .unlit = {18, 0}};
constexpr LightSheet kSquareLight{.cells = {2, 2}, .unlit = {36, 0}};
constexpr LightSheet kChandelier{.cells = {3, 3}, .unlit = {54, 0}, .styleWidth = 108};
constexpr LightSheet kCampFire{.cells = {3, 2}, .unlit = {0, 36}};
constexpr LightSheet kFirePlace{.cells = {3, 2}, .unlit = {54, 0}};

void Toggle(const LightSheet& sheet, int i, int j, Tile tile, std::optional<bool> forcedState, bool doSkipWires) {
    const Footprint light = Footprint::Around(i, j, tile.type(), sheet.cells.X, sheet.cells.Y);
    const Tile anchor = Main::tile(light.left, light.top);
    const bool lit =
        sheet.unlit.Y != 0 ? anchor.frameY() < sheet.unlit.Y : anchor.frameX() % sheet.styleWidth < sheet.unlit.X;
    if (forcedState == lit) {
        return;
    }

    const int way = lit ? 1 : -1;
    ShiftFrames(light, sheet.unlit.X * way, sheet.unlit.Y * way);
    if (doSkipWires) {
        light.SkipWires();
    }
    const int margin = sheet.sentMargin;
    NetMessage::SendTileSquare(-1, light.left - margin, light.top - margin, light.width + 2 * margin,
                               light.height + 2 * margin);
}

} // namespace

void ToggleTorch(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn) {
    Toggle(kTorch, i, j, tile, forcedStateWhereTrueIsOn, false);
}

void ToggleCandle(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn) {
    Toggle(kCandle, i, j, tile, forcedStateWhereTrueIsOn, false);
}

void ToggleHolidayLight(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn) {
    Toggle(kHolidayLight, i, j, tile, forcedStateWhereTrueIsOn, false);
}

void ToggleHangingLantern(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kHangingLantern, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

void ToggleLamp(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kLamp, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

void ToggleLampPost(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kLampPost, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

void Toggle2x2Light(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kSquareLight, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

void ToggleChandelier(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kChandelier, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

void ToggleCampFire(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kCampFire, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

void ToggleFirePlace(int i, int j, Tile tile, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    Toggle(kFirePlace, i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
}

bool ToggleLight(int i, int j, std::optional<bool> forcedStateWhereTrueIsOn, bool doSkipWires) {
    const Tile tile = Main::tile(i, j);
    if (!tile.active()) {
        return false;
    }

    switch (tile.type()) {
    case TileID::Torches:
        ToggleTorch(i, j, tile, forcedStateWhereTrueIsOn);
        return true;
    case TileID::Candles:
    case TileID::WaterCandle:
    case TileID::PlatinumCandle:
    case TileID::PeaceCandle:
    case TileID::ShadowCandle:
        ToggleCandle(i, j, tile, forcedStateWhereTrueIsOn);
        return true;
    case TileID::HolidayLights:
        ToggleHolidayLight(i, j, tile, forcedStateWhereTrueIsOn);
        return true;
    case TileID::HangingLanterns:
        ToggleHangingLantern(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    case TileID::Lamps:
        ToggleLamp(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    case TileID::Lampposts:
        ToggleLampPost(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    case TileID::ChineseLanterns:
    case TileID::Candelabras:
    case TileID::DiscoBall:
    case TileID::PlatinumCandelabra:
    case TileID::PlasmaLamp:
        Toggle2x2Light(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    case TileID::Chandeliers:
        ToggleChandelier(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    case TileID::Campfire:
        ToggleCampFire(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    case TileID::Fireplace:
        ToggleFirePlace(i, j, tile, forcedStateWhereTrueIsOn, doSkipWires);
        return true;
    default:
        return false;
    }
}

} // namespace sod::Wiring
