/*
 * Light is worked out over a cycle of five calls to ProcessArea: map export, metrics with the
 * scan, a rest, the blur, and the presentation. The cycle keeps two results apart: the working
 * map, which rules count, and the next map, which only the eye gets. SpreadNextLight adds to the
 * next map while the working map and its area still belong to the same scan. After Present the
 * next map is swapped into the shown one, and from there on cells are placed by the active area.
 * ToneLight comes last and only recolours cells, so nothing it does spreads further or reaches
 * what rules count.
 */
#include "game/world/light/LightingEngine.h"

#include "base/core/Clock.h"
#include "base/utils/AnyOf.h"
#include "content/ids/TileID.h"
#include "content/ids/TileSets.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/BackdropLight.h"
#include "game/state/Backgrounds.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TimeLogger.h"
#include "game/state/Weather.h"
#include "game/state/WorldSize.h"
#include "game/world/light/ILightingEngine.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/LightWork.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The share of light that is left after one cell of air. Ten cells leave 0.91^10, about 0.39.
// CellsToDark inverts the same factor, so the reach of embers follows this value.
constexpr float kAirDecay = 0.91f;
// Five cells of ground leave 0.56^5, about 0.055 of the light.
constexpr float kSolidDecay = 0.56f;

/// Below the surface, until it is as dark as in any cave.
constexpr float kRowsToDepth = 15;

/// By water style: how it colours light, beside the loss through air. Honey's style has no water of its own.
constexpr Array<std::optional<Vector3>, 14> kWaterTints{
    Vector3{0.88f, 0.96f, 1.015f}, Vector3{0.88f, 0.96f, 1.015f}, Vector3{0.94f, 0.85f, 1.01f},
    Vector3{0.84f, 0.95f, 1.015f}, Vector3{0.9f, 0.86f, 1.01f},   Vector3{0.84f, 0.99f, 1.01f},
    Vector3{0.83f, 0.93f, 0.98f},  Vector3{0.88f, 0.96f, 1.015f}, Vector3{0.88f, 0.96f, 1.015f},
    Vector3{1.0f, 0.88f, 0.84f},   Vector3{0.83f, 1.0f, 1.0f},    std::nullopt,
    Vector3{0.95f, 0.98f, 0.85f},  Vector3{0.9f, 1.0f, 1.02f},
};

/// Under water, where torches go out, divers still make out themselves, and the surface if it is near.
constexpr Vector3 kDiversGlow{0.12f, 0.18f, 0.22f};

/// What the last of the light leaves of each channel, so that every soil darkens through deeper hues of its own. Where
/// that light is the moon's, sand is pale.
Vector3 DeepHue(int type, float moonlight = 0) {
    // The first match wins, so a type found in several sets takes the hue of the earliest test.
    // Channels above 1 are meant: the hue multiplies light that is already dim.
    if (TileID::Sets::IcesSnow[type]) {
        return {0.45f, 0.76f, 1.15f};
    }
    if (TileID::Sets::Conversion::Sand[type] || TileID::Sets::Conversion::HardenedSand[type] ||
        TileID::Sets::Conversion::Sandstone[type]) {
        return Vector3::Lerp({1.08f, 0.8f, 0.74f}, {1.95f, 1.8f, 2.35f}, moonlight);
    }
    if (TileID::Sets::Dirt[type] || TileID::Sets::Conversion::Grass[type]) {
        return {1.08f, 0.85f, 0.9f};
    }
    return {0.86f, 0.92f, 1.12f};
}

/// At dusk the top of a cloud keeps the warmth of the sky, by night it is pale, and its underside is always blue.
Vector3 HueOfCloud(Point cell, float daylight) {
    constexpr int kDepth = 5;
    constexpr Vector3 kTopAtDusk{1.3f, 1.16f, 1.0f};
    constexpr Vector3 kTopByNight{1.25f, 1.3f, 1.35f};
    constexpr Vector3 kUnderside{0.7f, 0.8f, 1.1f};
    int above = 0;
    // Any active tile counts as cover, cloud or not. With two above, the hue is 2/5 of the way to
    // the underside; from five on it is the underside's alone.
    while (above < kDepth && Main::tile(cell.X, cell.Y - above - 1).active()) {
        ++above;
    }
    // The blend starts at a daylight of 0.16 and is complete at 0.36, so full day uses the same
    // warm top as dusk.
    const Vector3 top = Vector3::Lerp(kTopByNight, kTopAtDusk, std::clamp(5 * daylight - 0.8f, 0.0f, 1.0f));
    return Vector3::Lerp(top, kUnderside, ToFloat(above) / kDepth);
}

/// How much of the ground around each column is snow, from 0 to 1.
std::vector<float> SnowCover(Rectangle area) {
    constexpr int kRowPitch = 3;
    constexpr int kReach = 12;
    struct Ground {
        int cells = 0;
        int snow = 0;
    };
    std::vector<float> cover(static_cast<std::size_t>(area.Width));
    const int bottom = std::min(area.Y + area.Height, ToInt(Main::worldSurface));
    // The sums up to each column.
    std::vector<Ground> sums(static_cast<std::size_t>(area.Width) + 1);
    // Entry x + 1 holds the totals of columns 0 to x, so the ground between two columns is one
    // subtraction, however wide the window is. Rows at or below the surface are left out; if the
    // whole area lies there, the cover is 0 throughout.
    for (int x = 0; x < area.Width; ++x) {
        Ground sum = sums[static_cast<std::size_t>(x)];
        for (int y = area.Y; y < bottom; y += kRowPitch) {
            const Tile tile = Main::tile(area.X + x, y);
            if (tile.active() && Main::tileSolid[tile.type()]) {
                ++sum.cells;
                sum.snow += TileID::Sets::IcesSnow[tile.type()] ? 1 : 0;
            }
        }
        sums[static_cast<std::size_t>(x) + 1] = sum;
    }
    for (int x = 0; x < area.Width; ++x) {
        const Ground& from = sums[static_cast<std::size_t>(std::max(x - kReach, 0))];
        const Ground& to = sums[static_cast<std::size_t>(std::min(x + kReach, area.Width))];
        // The window spans columns x - 12 to x + 11, cut at the edges of the area: at x = 5 it
        // holds 17 columns. The divisor of at least 1 turns a window without ground into 0.
        cover[static_cast<std::size_t>(x)] = ToFloat(to.snow - from.snow) / ToFloat(std::max(to.cells - from.cells, 1));
    }
    return cover;
}

/// Lets each cell that `reaches` accepts take the most of its neighbours' values, less a step for the distance.
void SpreadEvenly(const LightMap& map, std::vector<float>& values, float step, const auto& reaches) {
    const auto at = [&](int x, int y) -> float& { return values[static_cast<std::size_t>(map.IndexOf(x, y))]; };
    // Each cell is handed the last one's value, or it would wait for that to reach memory and come back.
    const auto spread = [&](int x, int y, int way, float last) {
        // A cell that is refused keeps its value but still passes it on, which is how open cells
        // feed the ground beside them. The maximum includes the cell's own value, so nothing is
        // ever lowered. With a step of 1/12, a value of 1 is used up after 12 cells straight on,
        // or between 8 and 9 diagonally.
        if (reaches(x, y)) {
            const float across = std::max(at(x - way, y - way), at(x - way, y + way));
            at(x, y) =
                std::max({at(x, y), across - step * std::numbers::sqrt2_v<float>, at(x - way, y) - step, last - step});
        }
        return at(x, y);
    };
    // This sweep carries values right and down, the next one left and up. Together they cover
    // every direction where all cells accept, but a path that winds back and forth between refused
    // cells may not be followed to its end. Border cells are read and never written.
    for (int x = 1; x < map.Width - 1; ++x) {
        float last = at(x, 0);
        for (int y = 1; y < map.Height - 1; ++y) {
            last = spread(x, y, 1, last);
        }
    }
    for (int x = map.Width - 2; x > 0; --x) {
        float last = at(x, map.Height - 1);
        for (int y = map.Height - 2; y > 0; --y) {
            last = spread(x, y, -1, last);
        }
    }
}

/// What `valueOf` gives for the light of each cell, but for those at the border.
std::vector<float> ValuesOf(const LightMap& map, const auto& valueOf) {
    // The border stays 0, so SpreadEvenly can read neighbours there without a check and gains
    // nothing from them.
    std::vector<float> values(static_cast<std::size_t>(map.Width * map.Height));
    for (int x = 1; x < map.Width - 1; ++x) {
        for (int y = 1; y < map.Height - 1; ++y) {
            values[static_cast<std::size_t>(map.IndexOf(x, y))] = valueOf(x, y, map(x, y));
        }
    }
    return values;
}

/// How many cells light gets through air before it is too faint to matter.
float CellsToDark(float brightness) {
    constexpr float kFaintest = 0.02f;
    // A brightness of 1 gives ln(50) / 0.0943, about 41 cells. At 0.02 or less the result is 0,
    // and for 0 itself the logarithm is minus infinity, which the maximum also turns into 0.
    return std::max(std::log(brightness / kFaintest) / -std::log(kAirDecay), 0.0f);
}

/// How much of the sky's light is seen in each cell, from 0 to 1. In snow it fades evenly, and reaches further than it
/// counts.
std::vector<float> GlowInSnow(const LightMap& map, float openSky) {
    const auto isGround = [&map](int x, int y) { return map.GetMask(x, y) == LightMaskMode::Solid; };
    std::vector<float> glow = ValuesOf(map, [&](int x, int y, const Vector3& light) {
        // Solid cells start at 0 whatever light they hold, so their glow comes only from open
        // cells nearby. Under a fully lit edge it is gone after 12 cells.
        return isGround(x, y) ? 0 : std::min(std::max({light.X, light.Y, light.Z}) / openSky, 1.0f);
    });
    SpreadEvenly(map, glow, 1 / 12.0f, isGround);
    return glow;
}

/// How much flames colour each cell, from 0 to 1. They carry it evenly all around, past cooler lamps beside them.
std::vector<float> WarmthOfFlames(const LightMap& map, float openSky) {
    std::vector<float> warmth = ValuesOf(map, [openSky](int, int, const Vector3& light) {
        // Red at 0.9 of the stronger other channel counts as no warmth, red equal to it as full
        // warmth, so plain white is warm and clearly blue light is not. Light no stronger than the
        // open sky starts none. The test for zero guards the division.
        const float cold = std::max(light.Y, light.Z);
        return light.X > openSky && cold > 0 ? std::clamp(10 * (light.X / cold - 0.9f), 0.0f, 1.0f) : 0;
    });
    SpreadEvenly(map, warmth, 1 / 40.0f, [](int, int) { return true; });
    return warmth;
}

/// What stands in the way of the sun above ground.
enum class Shade : std::uint8_t { None, Leaves, Boughs, Ground };

// Only asked about cells whose mask is solid, so whatever is neither leaf nor living wood can be
// taken for ground. Other cells keep None, the zero value that a new vector is filled with.
Shade ShadeOf(Point cell) {
    const int type = Main::tile(cell.X, cell.Y).type();
    return TileID::Sets::Leaves[type]                                     ? Shade::Leaves
           : type == TileID::LivingWood || type == TileID::LivingMahogany ? Shade::Boughs
                                                                          : Shade::Ground;
}

// TimeLogger is given these by position, so a new category in the middle would shift those after
// it. Both blur frames report under kBlur.
enum TimeCategory { kStart, kMinimap, kMetrics, kScan, kBlur };

} // namespace

// Emptying the shown map makes the last step of a cycle create a new one. Lights that wait in the
// queue are kept and go into the next blur.
void LightingEngine::Rebuild() {
    _activeProcessedArea = {};
    _workingProcessedArea = {};
    _activeLightMap = {};
    _shownLightMap.reset();
    _workingLightMap = {};
    _nextLightMap = {};
}

// Only queues the light. It enters the working map at the next blur step, so lights from several
// frames can gather before they are merged together.
void LightingEngine::AddLight(int x, int y, Vector3 color) {
    _perFrameLights.Add({{x, y}, color});
}

// The base class clears what it owns; the next map and the queue belong to this engine and would
// otherwise bring old light back. The embers can stay, since each blur step finds them anew.
void LightingEngine::Clear() {
    ILightingEngine::Clear();
    _nextLightMap.Clear();
    _perFrameLights.Clear();
}

void LightingEngine::ProcessArea(Rectangle area) {
    // The counter moves before it is read: from 0 the first call scans, and from 4 it returns to 0
    // and exports the map.
    Main::renderCount() = (Main::renderCount() + 1) % static_cast<int>(EngineState::Count);
    const Stopwatch timer = Stopwatch::StartNew();
    const auto log = [&timer](TimeCategory category) {
        TimeLogger::LightingTime(category, timer.Elapsed().TotalMilliseconds());
    };
    TimeLogger::LightingTime(kStart, 0);

    switch (static_cast<EngineState>(Main::renderCount())) {
    case EngineState::MinimapUpdate:
        // The delay is counted here in cycles, not frames: a delay of 3 skips three exports, which
        // is fifteen frames.
        if (Main::mapDelay() > 0) {
            --Main::mapDelay();
        } else {
            ExportToMiniMap(ShownLightMap(), _activeProcessedArea, screenRegionScan, Main::sodhavensFixedTiming);
        }
        log(kMinimap);
        break;
    case EngineState::ExportMetrics:
        // ProcessScan widens its own copy once more, so the scan reaches two paddings beyond the
        // given area while screenRegionScan and the metrics keep one.
        area.Inflate(AREA_PADDING, AREA_PADDING);
        screenRegionScan = area;
        ScanSceneMetrics(area);
        log(kMetrics);
        ProcessScan(area);
        log(kScan);
        break;
    case EngineState::Blur:
        // The spread reads the blurred working map and the embers that this call finds, so the two
        // can't change places.
        ProcessBlur();
        SpreadNextLight();
        log(kBlur);
        break;
    case EngineState::Blur2:
        Present();
        // The map shown until now becomes the next one. Its old content does no harm, as
        // ProcessBlur overwrites it as a whole. The steps below depend on their order: slopes must
        // be in the mask before it is used for hues and snow, and ToneLight compares cells with
        // LightMap::ToEye, so they must be suited to the eye first.
        std::swap(_shownLightMap ? *_shownLightMap : _shownLightMap.emplace(), _nextLightMap);
        CountSlopesAsGround();
        _shownLightMap->BlendHuesInGround();
        _shownLightMap->SuitToEye();
        ToneLight();
        log(kBlur);
        break;
    // The scan has already run together with the metrics, so this frame is left free. Count can't
    // come out of the modulo.
    case EngineState::Scan:
    case EngineState::Count:
        break;
    }
}

void LightingEngine::ProcessScan(Rectangle area) {
    area.Inflate(AREA_PADDING, AREA_PADDING);
    // The padding travels with the map when it is copied and swapped, and ToneLight later skips a
    // border of this width.
    _workingLightMap.NonVisiblePadding = LightMap::kBlurPadding;
    ScanTiles(area);
}

// Decay has to be set before any blur uses it, and queued lights have to be merged before they can
// spread. Embers are sought between the two, while cells still hold the light of sources and not
// what has spread from them.
void LightingEngine::ProcessBlur() {
    UpdateLightDecay();
    ApplyPerFrameLights();
    FindEmbers();
    const bool hasWaves = !_lightInWaves.empty();
    if (hasWaves) {
        // With light in waves, the next map is copied and blurred before that light is merged, and
        // the working map is blurred only afterwards, so each needs a blur of its own. Otherwise
        // one blur serves both. The flag is read once at the top, so both branches agree whatever
        // the merge does to the list.
        _nextLightMap = _workingLightMap;
        _nextLightMap.Blur();
        MergeLightInWaves();
    }
    _workingLightMap.Blur();
    if (!hasWaves) {
        _nextLightMap = _workingLightMap;
    }
}

void LightingEngine::FindEmbers() {
    // The surface as a row of the map; it is negative when the whole area lies below.
    const float surface = ToFloat(Main::worldSurface) - ToFloat(_workingProcessedArea.Y);
    bool hasAny = false;
    _embers = ValuesOf(_workingLightMap, [&](int, int y, const Vector3& light) {
        // Both steps, from red to green and from green to blue, must be clear. {0.9, 0.6, 0.3}
        // gives 0.3 against a limit of 0.09 and is an ember. Pure red has no step from green to
        // blue and fails, and so does the torch colour {1, 0.95, 0.8}, with 0.05 against 0.1.
        const float ember = std::min(light.X - light.Y, 2 * (light.Y - light.Z));
        // Stays 1 down to the surface and falls to 0 fifteen rows below it; six rows down it is
        // 0.6. It shortens the reach of deeper embers instead of ending it at a line.
        const float height = std::min((surface - ToFloat(y)) / kRowsToDepth + 1, 1.0f);
        if (ember <= 0.1f * light.X || height <= 0) {
            return 0.0f;
        }
        hasAny = true;
        return CellsToDark(light.X * height);
    });
    if (!hasAny) {
        // An empty list lets BrightenEmbers return without a sweep over the map.
        _embers.clear();
    }
}

void LightingEngine::BrightenEmbers() {
    constexpr Vector3 kTorch{1, 0.95f, 0.8f};
    constexpr float kTolerance = 4;
    if (_embers.empty()) {
        return;
    }
    LightMap& map = _nextLightMap;
    // Afterwards each cell holds how many cells an ember's light could still go from there. One
    // step per cell matches CellsToDark, which also drops by one for each cell of air.
    SpreadEvenly(map, _embers, 1, [](int, int) { return true; });
    for (int x = 0; x < map.Width; ++x) {
        for (int y = 0; y < map.Height; ++y) {
            const float reach = _embers[static_cast<std::size_t>(map.IndexOf(x, y))];
            Vector3& light = map(x, y);
            const float redness = light.X - std::max(light.Y, light.Z);
            if (reach > 0 && redness > 0) {
                // What is redder than embers so far away comes from a red lamp.
                const float share = (reach - CellsToDark(light.X)) / kTolerance + 1;
                // With a reach of 20 where the light itself would last 22 cells, the share is 0.5;
                // four cells short it is 0. The upper limit falls with redness, so light that is
                // almost white changes little. Red keeps its strength because the torch colour has
                // 1 there.
                light = Vector3::Lerp(light, kTorch * light.X,
                                      std::clamp(share, 0.0f, std::min(8 * redness / light.X, 1.0f)));
            }
        }
    }
}

// Runs after the blur and before Present, while _workingProcessedArea still places the cells.
// Rooms come after the leaves, so that light shining through a canopy counts for the rooms too.
void LightingEngine::SpreadNextLight() {
    BrightenEmbers();
    ShowDiver();
    ShineThroughLeaves();
    DimRoomsSoftly();
    _nextLightMap.Round();
}

void LightingEngine::UpdateLightDecay() {
    _workingLightMap.LightDecayThroughHoney() = Vector3(0.75f, 0.7f, 0.6f) * kAirDecay;
    // A style outside the table, or one without a tint, leaves the decay that the map already has.
    if (const int style = Main::waterStyle(); style >= 0 && style < kWaterTints.Length() && kWaterTints[style]) {
        _workingLightMap.LightDecayThroughWater() = *kWaterTints[style] * kAirDecay;
    }

    const Player& player = Main::LocalPlayer();
    // Effects multiply when several apply: night vision while blind gives 1.03 * 0.95, about 0.98.
    // They start from the constants each time, so nothing builds up over cycles, and they touch
    // air and ground but not water or honey.
    const std::pair<bool, float> sight[] = {
        {player.nightVision, 1.03f}, {player.blind, 0.95f}, {player.blackout, 0.85f}, {player.headcovered, 0.85f}};
    float air = kAirDecay;
    float solid = kSolidDecay;
    for (const auto& [applies, factor] : sight) {
        if (applies) {
            air *= factor;
            solid *= factor;
        }
    }
    _workingLightMap.SetLightDecayThroughAir(air * Player::airLightDecay);
    _workingLightMap.SetLightDecayThroughSolid(solid * Player::solidLightDecay);
}

void LightingEngine::ShowDiver() {
    const Player& player = Main::LocalPlayer();
    const Point cell = player.Center().ToTileCoordinates();
    // The map is indexed from the corner of its area, so a player outside that area must be turned
    // away before the subtraction.
    if (player.wet && !player.dead && _workingProcessedArea.Contains(cell.X, cell.Y)) {
        _nextLightMap.Brighten(cell.X - _workingProcessedArea.X, cell.Y - _workingProcessedArea.Y, kDiversGlow);
    }
}

void LightingEngine::ShineThroughLeaves() {
    constexpr float kThroughLeaves = 0.95f;
    constexpr float kThroughBoughs = 0.8f;
    const LightMap& counted = _workingLightMap;
    const Point corner(_workingProcessedArea.X, _workingProcessedArea.Y);
    // Zero or negative when the area lies below the surface. Then no leaf is found and the early
    // return keeps the sweeps from starting at row -1.
    const int rows = std::min(counted.Height, ToInt(Main::worldSurface) - corner.Y);
    std::vector<Shade> shades(static_cast<std::size_t>(counted.Width * counted.Height));
    bool hasLeaves = false;
    for (int x = 0; x < counted.Width; ++x) {
        for (int y = 0; y < rows; ++y) {
            if (counted.GetMask(x, y) == LightMaskMode::Solid) {
                const Shade shade = ShadeOf(corner + Point(x, y));
                shades[static_cast<std::size_t>(counted.IndexOf(x, y))] = shade;
                hasLeaves = hasLeaves || shade == Shade::Leaves;
            }
        }
    }
    if (!hasLeaves) {
        return;
    }
    // Follows one line and carries the last open cell's light into the canopy. From a light of 1,
    // two leaves and a bough get 0.95, 0.9025 and 0.722. Ground resets it to black. Boughs ahead
    // of the first leaf dim the light but aren't brightened, so a bare trunk stays dark. A line
    // that starts inside the canopy carries nothing until it meets an open cell.
    const auto shine = [&](Point cell, Point way, int cells) {
        Vector3 light;
        bool hasPassedLeaf = false;
        for (int step = 0; step < cells; ++step, cell = cell + way) {
            const Shade shade = shades[static_cast<std::size_t>(counted.IndexOf(cell.X, cell.Y))];
            if (shade == Shade::None || shade == Shade::Ground) {
                light = shade == Shade::None ? counted(cell.X, cell.Y) : Vector3();
                hasPassedLeaf = false;
                continue;
            }
            light *= shade == Shade::Leaves ? kThroughLeaves : kThroughBoughs;
            hasPassedLeaf = hasPassedLeaf || shade == Shade::Leaves;
            if (hasPassedLeaf) {
                _nextLightMap.Brighten(cell.X, cell.Y, light);
            }
        }
    };
    // Light comes in from four sides, and each sweep reads the counted map, so no sweep feeds on
    // what another has brightened.
    for (int x = 0; x < counted.Width; ++x) {
        shine({x, 0}, {0, 1}, rows);
        shine({x, rows - 1}, {0, -1}, rows);
    }
    for (int y = 0; y < rows; ++y) {
        shine({0, y}, {1, 0}, counted.Width);
        shine({counted.Width - 1, y}, {-1, 0}, counted.Width);
    }
}

void LightingEngine::DimRoomsSoftly() {
    constexpr float kShare = 0.25f;
    constexpr float kMost = 0.1f;
    constexpr float kReach = 30;
    LightMap& map = _nextLightMap;
    const int rows = std::min(map.Height, ToInt(Main::worldSurface) - _workingProcessedArea.Y);
    const Vector3 daylight = Main::tileColor.ToVector3();
    // A daylight of 0.2 gives 0.05; from 0.4 on the limit of 0.1 holds. Without daylight it is 0
    // and the rooms stay as they are.
    const float most = std::min(kShare * std::max({daylight.X, daylight.Y, daylight.Z}), kMost);
    if (rows <= 0) {
        return;
    }
    const auto isRoom = [&](int x, int y) { return y < rows && map.GetMask(x, y) != LightMaskMode::Solid; };
    std::vector<float> dimmest = ValuesOf(map, [&](int x, int y, const Vector3& light) {
        return isRoom(x, y) ? std::min(std::max({light.X, light.Y, light.Z}), most) : 0;
    });
    // The step is a share of the limit, so the reach is 30 cells at any time of day. Fifteen cells
    // from a spot at the limit, half of it is left. Solid cells take no part.
    SpreadEvenly(map, dimmest, most / kReach, isRoom);
    for (int x = 0; x < map.Width; ++x) {
        for (int y = 0; y < rows; ++y) {
            map.Brighten(x, y, Vector3(dimmest[static_cast<std::size_t>(map.IndexOf(x, y))]));
        }
    }
}

void LightingEngine::CountSlopesAsGround() {
    LightMap& map = *_shownLightMap;
    const auto isSolid = [&map](int x, int y) { return map.GetMask(x, y) == LightMaskMode::Solid; };
    for (int x = 0; x < map.Width; ++x) {
        for (int y = 1; y < map.Height - 1; ++y) {
            // Only a slope with solid ground directly above or below belongs to it. Rows go
            // downward and the mask changes on the way, so a slope marked here can count as ground
            // for the one beneath it.
            if (isSolid(x, y) || (!isSolid(x, y - 1) && !isSolid(x, y + 1))) {
                continue;
            }
            const Tile tile = Main::tile(_activeProcessedArea.X + x, _activeProcessedArea.Y + y);
            if (tile.active() && tile.slope() != 0 && Main::tileBlockLight[tile.type()]) {
                map.SetMaskAt(x, y, LightMaskMode::Solid);
            }
        }
    }
}

void LightingEngine::ToneLight() {
    constexpr float kDim = 0.7f;
    constexpr float kDimInSnow = 0.95f;
    constexpr float kNear = 0.2f;
    constexpr float kWhite = 0.6f;
    constexpr float kLeastSky = 0.06f;
    constexpr float kEyesLift = 1.35f;
    /// What is fainter is cut off, which must not show.
    constexpr float kFaintest = 0.032f;
    /// Keeps the shares of a cell that has no light of its own finite.
    constexpr float kNone = 0.0001f;
    constexpr Vector3 kFirelight{1, 0.9f, 0.62f};
    constexpr Vector3 kAmber{1, 0.81f, 0.54f};
    /// Blue ground would turn green in amber.
    constexpr Vector3 kAmberOnIce{1, 0.9f, 0.78f};
    constexpr float kFull = 0.82f;
    /// On snow anything less would look like sand.
    constexpr float kFullOnIce = 0.95f;
    constexpr Vector3 kDusk{0.88f, 0.93f, 1.12f};
    const auto brightness = [](Color color) { return ToFloat(std::max({color.R, color.G, color.B})) / 255; };
    // The floor keeps a black sky from making the thresholds and shares below meaningless.
    const float daylight = std::max(brightness(Main::tileColor), kLeastSky);
    // 0 up to a backdrop brightness of about 0.14 and 1 from about 0.59 on; 0.4 gives 0.58.
    const float day = std::clamp(brightness(Main::backdropLight) * 2.2f - 0.3f, 0.0f, 1.0f);
    // An overcast takes the glare from it.
    const Vector3 sunlight = Main::tileColor.ToVector3() / std::max(brightness(Main::tileColor), kLeastSky) *
                             Vector3::Lerp(Vector3(1), {0.78f, 0.81f, 0.88f}, Main::cloudBGAlpha);
    const Vector3 paleness = Vector3::Lerp({0.31f, 0.37f, 0.48f}, {0.66f, 0.71f, 0.8f}, day);
    LightMap& map = *_shownLightMap;
    const Rectangle area = _activeProcessedArea;
    const std::vector<float> snowCover = SnowCover({area.X, area.Y, map.Width, map.Height});
    // Cells have been suited to the eye by now, so the sky must be put on the same scale before
    // the two are compared.
    const float openSky = LightMap::ToEye(daylight);
    const bool hasSnow = std::ranges::any_of(snowCover, [](float share) { return share > 0; });
    const std::vector<float> snowGlow = hasSnow ? GlowInSnow(map, openSky) : std::vector<float>();
    // Under a sky of full brightness no flame can stand out, and below the surface firelight does
    // the work. When this or hasSnow is false its vector stays empty, so each read of it must be
    // guarded by the same flag.
    const bool hasPools = openSky < 1 && area.Y < Main::worldSurface;
    const std::vector<float> warmth = hasPools ? WarmthOfFlames(map, openSky) : std::vector<float>();
    // Light has not spread through the padding, which is never in view.
    const int padding = map.NonVisiblePadding;
    // Columns are handed out in ranges. The body writes only to cells of its own columns and
    // merely reads the vectors, so ranges don't depend on each other. Start and end are clamped
    // again to keep the padding untouched.
    ShareLines(padding, map.Width - padding, [&](int start, int end) {
        for (int x = Max(start, padding); x < Min(end, map.Width - padding); ++x) {
            // Around half of it makes a land of snow.
            const float snowiness = std::min(2 * snowCover[static_cast<std::size_t>(x)], 1.0f);
            for (int y = padding; y < map.Height - padding; ++y) {
                Vector3& light = map(x, y);
                const float skyInSnow = hasSnow ? snowGlow[static_cast<std::size_t>(map.IndexOf(x, y))] : 0;
                // Taken once, before any tint. The tests further down compare with this first
                // brightness, not with what the tints have made of the cell.
                const float brightest = std::max({light.X, light.Y, light.Z, skyInSnow > 0 ? kNone : 0.0f});
                if (brightest <= 0) {
                    continue;
                }
                const float depth =
                    std::clamp((ToFloat(area.Y + y) - ToFloat(Main::worldSurface)) / kRowsToDepth, 0.0f, 1.0f);
                // Above ground, by day no lamp colours what the sun lights too.
                if (depth < 1) {
                    // The share that turns into sunlight grows with evenness: a weakest channel at
                    // 0.35 of the brightest gives 0, at 0.6 it gives 1. Strongly coloured light
                    // keeps its colour.
                    const float sunlit = 4 * std::min({light.X, light.Y, light.Z}) / brightest - 1.4f;
                    light = Vector3::Lerp(light, sunlight * brightest, day * std::clamp(sunlit, 0.0f, 1 - depth));
                }
                // How much of the light can't be the sky's.
                const float torchlight = std::clamp(2.5f * (brightest - daylight * kEyesLift), 0.0f, 1.0f);
                if (brightest < (map.GetMask(x, y) == LightMaskMode::Solid || snowiness > 0 ? kDimInSnow : kDim)) {
                    // At a brightness of 0.35 this is 0.5. Between 0.7 and 0.95 it is 0, so ground
                    // there keeps its hue and only the snow below has an effect.
                    const float dimness = std::max(1 - brightest / kDim, 0.0f);
                    const Tile tile = Main::tile(area.X + x, area.Y + y);
                    const bool isGround = tile.active() && Main::tileSolid[tile.type()];
                    // Under paint the ground has no hue of its own.
                    const bool isPainted = isGround && tile.color() != 0;
                    if (isGround && IsAnyOf(tile.type(), {TileID::Cloud, TileID::RainCloud, TileID::SnowCloud})) {
                        const Vector3 hue = HueOfCloud({area.X + x, area.Y + y}, daylight);
                        light *= Vector3::Lerp(Vector3(1), hue, std::min(3 * dimness, 1.0f));
                    } else {
                        const float moonlight = (1 - day) * (1 - depth) * (1 - torchlight);
                        const Vector3 hue = isPainted ? Vector3(1) : isGround ? DeepHue(tile.type(), moonlight) : kDusk;
                        // Ground deepens everywhere, but open air only with depth, so the air
                        // above the surface keeps its colour.
                        light *= Vector3::Lerp(Vector3(1), hue, isGround ? dimness : dimness * depth);
                    }
                    // Snow gathers what comes from the sky, and is the palest ground under the darkest.
                    if (isGround && depth < 1 && TileID::Sets::IcesSnow[tile.type()]) {
                        // What is seen of it fades through blue.
                        const float reach = skyInSnow * skyInSnow * (3 - 2 * skyInSnow);
                        const Vector3 deep = isPainted ? Vector3(1) : DeepHue(tile.type());
                        // Applies the hue more than once for the deepest snow: red drops from 0.45
                        // to about 0.30 while blue rises from 1.15 to about 1.25.
                        const Vector3 deepest = deep * Vector3::Lerp(Vector3(1), deep, 0.6f);
                        Vector3 pale =
                            (isPainted ? Vector3(paleness.Y) : paleness) * Vector3::Lerp(deepest, Vector3(1), reach);
                        light *= Vector3::Lerp(Vector3(1), deep, (1 - reach) * (1 - torchlight) * (1 - depth));
                        // Near a torch it takes the colour of the flame.
                        pale = Vector3::Lerp(pale, light * (pale.Z / brightest), torchlight);
                        // The last factor grows from 0 at a brightness of 0.95 to 1 at 0.85, so no
                        // edge shows where this branch begins.
                        light = Vector3::Max(
                            light, pale * (reach * (1 - depth) * std::min((kDimInSnow - brightest) * 10, 1.0f)));
                    } else if (!isGround && depth < 1 && snowiness > 0) {
                        // It throws the light back on all that stands on it.
                        const float share = std::clamp((brightest - kFaintest) / (openSky - kFaintest), 0.0f, 1.0f);
                        light = Vector3::Max(light, paleness * (share * snowiness * (1 - depth)));
                    }
                }
                // Colours of their own, such as those of lava or glowing mushrooms, are left alone.
                const float whiteness = std::min({light.X, light.Y, light.Z}) / brightest - kWhite;
                if (depth > 0 && whiteness > 0 && brightest > kNear) {
                    // Half at a brightness of 0.4 and full from 0.6 on, so the tint of firelight
                    // stays close to its source.
                    const float nearness = std::min((brightest - kNear) * 2.5f, 1.0f);
                    light *= Vector3::Lerp(Vector3(1), kFirelight, depth * nearness * std::min(whiteness * 6, 1.0f));
                }
                // A flame that outshines the sky stands in an amber pool, which would bleach where light is brighter
                // than full.
                if (hasPools && whiteness > 0) {
                    const float aboveSky = std::clamp(8 * (brightest - openSky), 0.0f, 1.0f);
                    // Between two cold lamps it would be an orange stripe.
                    const float coldness = std::clamp(4 * (light.Z - light.Y) / brightest, 0.0f, 1.0f);
                    // By day the pool is half as strong, and it fades with depth, where the
                    // firelight above takes over.
                    const float glow = aboveSky * warmth[static_cast<std::size_t>(map.IndexOf(x, y))] * (1 - coldness) *
                                       (1 - 0.5f * day) * (1 - depth);
                    const Tile tile = Main::tile(area.X + x, area.Y + y);
                    const float iciness = !tile.active() || !Main::tileSolid[tile.type()] ? snowiness
                                          : TileID::Sets::IcesSnow[tile.type()]           ? 1.0f
                                                                                          : 0.0f;
                    const Vector3 pool = Vector3::Lerp(kAmber, kAmberOnIce, iciness);
                    // On bare ground a light of 1 is held to 0.82; on ice it is raised to 1.3 and
                    // held to 0.95. A weaker light of 0.5 stays 0.5 on the one and becomes 0.65 on
                    // the other.
                    const float strength = std::max({light.X, light.Y, light.Z}) * (1 + 0.3f * iciness);
                    light = Vector3::Lerp(light, pool * std::min(strength, std::lerp(kFull, kFullOnIce, iciness)),
                                          glow * std::min(whiteness * 6, 1.0f));
                }
            }
        }
    });
}

// Emptying the queue makes each light count for one cycle; a lamp has to add its light again to
// stay lit.
void LightingEngine::ApplyPerFrameLights() {
    for (const PerFrameLight& light : _perFrameLights) {
        MergeLight(light.Position.X, light.Position.Y, light.Color);
    }
    _perFrameLights.Clear();
}

} // namespace sod
