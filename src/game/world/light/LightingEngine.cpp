#include "game/world/light/LightingEngine.h"

#include "base/core/Clock.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TimeLogger.h"
#include "game/world/light/ILightingEngine.h"
#include "game/world/light/LightMap.h"
#include "game/world/light/LightWork.h"

namespace sod {
namespace {

constexpr float kAirDecay = 0.91f;
constexpr float kSolidDecay = 0.56f;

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

enum TimeCategory { kStart, kMinimap, kMetrics, kScan, kBlur };

} // namespace

void LightingEngine::Rebuild() {
    _activeProcessedArea = {};
    _workingProcessedArea = {};
    _activeLightMap = {};
    _shownLightMap.reset();
    _workingLightMap = {};
}

void LightingEngine::AddLight(int x, int y, Vector3 color) {
    _perFrameLights.Add({{x, y}, color});
}

void LightingEngine::Clear() {
    ILightingEngine::Clear();
    _perFrameLights.Clear();
}

void LightingEngine::ProcessArea(Rectangle area) {
    Main::renderCount() = (Main::renderCount() + 1) % static_cast<int>(EngineState::Count);
    const Stopwatch timer = Stopwatch::StartNew();
    const auto log = [&timer](TimeCategory category) {
        TimeLogger::LightingTime(category, timer.Elapsed().TotalMilliseconds());
    };
    TimeLogger::LightingTime(kStart, 0);

    switch (static_cast<EngineState>(Main::renderCount())) {
    case EngineState::MinimapUpdate:
        if (Main::mapDelay() > 0) {
            --Main::mapDelay();
        } else {
            ExportToMiniMap(_activeLightMap, _activeProcessedArea, screenRegionScan, Main::sodhavensFixedTiming);
        }
        log(kMinimap);
        break;
    case EngineState::ExportMetrics:
        area.Inflate(AREA_PADDING, AREA_PADDING);
        screenRegionScan = area;
        ScanSceneMetrics(area);
        log(kMetrics);
        ProcessScan(area);
        log(kScan);
        break;
    case EngineState::Blur:
        ProcessBlur();
        log(kBlur);
        break;
    case EngineState::Blur2:
        _workingLightMap.BlurPass();
        Present();
        _shownLightMap = _activeLightMap;
        ShowDiver();
        _shownLightMap->Round();
        _shownLightMap->BlendHuesInGround();
        _shownLightMap->SuitToEye();
        log(kBlur);
        break;
    case EngineState::Scan:
    case EngineState::Count:
        break;
    }
}

void LightingEngine::ProcessScan(Rectangle area) {
    area.Inflate(AREA_PADDING, AREA_PADDING);
    _workingLightMap.NonVisiblePadding = LightMap::kBlurPadding;
    ScanTiles(area);
}

void LightingEngine::ProcessBlur() {
    UpdateLightDecay();
    ApplyPerFrameLights();
    _workingLightMap.BlurPass();
}

void LightingEngine::UpdateLightDecay() {
    _workingLightMap.LightDecayThroughHoney() = Vector3(0.75f, 0.7f, 0.6f) * kAirDecay;
    if (const int style = Main::waterStyle(); style >= 0 && style < kWaterTints.Length() && kWaterTints[style]) {
        _workingLightMap.LightDecayThroughWater() = *kWaterTints[style] * kAirDecay;
    }

    const Player& player = Main::LocalPlayer();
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
    if (player.wet && !player.dead && _activeProcessedArea.Contains(cell.X, cell.Y)) {
        _shownLightMap->Brighten(cell.X - _activeProcessedArea.X, cell.Y - _activeProcessedArea.Y, kDiversGlow);
    }
}

void LightingEngine::ApplyPerFrameLights() {
    for (const PerFrameLight& light : _perFrameLights) {
        MergeLight(light.Position.X, light.Position.Y, light.Color);
    }
    _perFrameLights.Clear();
}

} // namespace sod
