/*
 * Lets game code switch skies, overlays and filters by name without dealing with their managers.
 * Requests by name pass through Has first, so on a dedicated server, without a manager or with an
 * unknown name they do nothing or answer false. The remaining functions hand resets and water
 * ripples straight to their owners.
 */
#include "game/sky/SceneRequests.h"

#include "framework/services/NetMode.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/effects/WaterShaderData.h"
#include "render/sky/SkyManager.h"
#include "render/tiles/TileDrawing.h"
#include "render/tiles/WaterfallManager.h"

namespace sod::SceneRequests {
namespace {

/// Null on a machine that has not loaded its effects.
template <class Manager>
bool Has(const Manager* manager, std::string_view name) {
    // The null test must precede Find. Callers dereference the result of Find themselves once this
    // has returned true.
    return !Main::dedServ && manager != nullptr && manager->Find(name) != nullptr;
}

template <class Manager>
void Show(Manager* manager, std::string_view name, bool show, Vector2 position) {
    if (!Has(manager, name)) {
        return;
    }
    if (show) {
        // Reached on every call, even for an effect that is already on, unlike in ShowFilter.
        manager->Activate(name, position);
    } else {
        manager->Deactivate(name);
    }
}

} // namespace

void ShowSky(std::string_view name, bool show, Vector2 position) {
    Show(SkyManager::Instance, name, show, position);
}

bool IsSkyShown(std::string_view name) {
    return Has(SkyManager::Instance, name) && SkyManager::Instance->Find(name)->IsActive();
}

void ShowOverlay(std::string_view name, bool show, Vector2 position) {
    Show(Overlays::Scene, name, show, position);
}

void ShowFilter(std::string_view name, Vector2 position) {
    // The position counts only on the call that starts the filter. A filter that is fading out is
    // no longer active, so it is started again.
    if (Has(Filters::Scene, name) && !IsFilterShown(name)) {
        Filters::Scene->Activate(name, position);
    }
}

// Starts the filter if need be, then sets its look on every call, so repeated calls steer a
// running filter. The target is written after the activation and therefore has the last word.
void ShowFilter(std::string_view name, const FilterLook& look) {
    ShowFilter(name);
    if (Has(Filters::Scene, name)) {
        Filters::Scene->Find(name)
            ->GetShader()
            .UseIntensity(look.intensity)
            .UseProgress(look.progress)
            .UseTargetPosition(look.target);
    }
}

void SetFilterIntensity(std::string_view name, float intensity) {
    // Works on an inactive filter too and does not start it.
    if (Has(Filters::Scene, name)) {
        Filters::Scene->Find(name)->GetShader().UseIntensity(intensity);
    }
}

void EndFilter(std::string_view name) {
    if (IsFilterShown(name)) {
        Filters::Scene->Deactivate(name);
    }
}

bool IsFilterShown(std::string_view name) {
    return Has(Filters::Scene, name) && Filters::Scene->Find(name)->IsActive();
}

void ClearVisualPostProcessEffects() {
    if (SkyManager::Instance != nullptr) {
        SkyManager::Instance->Reset();
    }
    // Resetting drops the overlays at once, where Deactivate would let them fade.
    Overlays::Scene->Reset();
    Filters::Scene->Reset();
    // The blood moon filter's opacity is scaled by 1 - shimmerAlpha, so it is no longer dimmed
    // after this.
    Main::shimmerAlpha = Main::shimmerDarken = 0;
    Main::shimmerBrightenDelay = 0;
}

void Ripple(Vector2 position) {
    // Every view has the ripple queued, not just the current one.
    for (WaterShaderData* water : WaterShaderData::OfEveryView()) {
        water->QueueRipple(position);
    }
}

void Ripple(Vector2 position, Color waveData, Vector2 size, float rotation) {
    for (WaterShaderData* water : WaterShaderData::OfEveryView()) {
        water->QueueRipple(position, waveData, size, RippleShape::Square, rotation);
    }
}

void ForgetWaterfalls() {
    Main::waterfallManager().Reset();
}

void ForgetTileDraws() {
    Main::ClearCachedTileDraws();
}

} // namespace sod::SceneRequests
