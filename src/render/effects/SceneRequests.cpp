#include "game/sky/SceneRequests.h"

#include "framework/services/NetMode.h"
#include "render/effects/FilterManager.h"
#include "render/effects/OverlayManager.h"
#include "render/sky/SkyManager.h"

namespace sod::SceneRequests {
namespace {

/// Null on a machine that has not loaded its effects.
template <class Manager>
bool Has(const Manager* manager, std::string_view name) {
    return !Main::dedServ && manager != nullptr && manager->Find(name) != nullptr;
}

template <class Manager>
void Show(Manager* manager, std::string_view name, bool show, Vector2 position) {
    if (!Has(manager, name)) {
        return;
    }
    if (show) {
        manager->Activate(name, position);
    } else {
        manager->Deactivate(name);
    }
}

} // namespace

void ShowSky(std::string_view name, bool show, Vector2 position) {
    Show(SkyManager::Instance, name, show, position);
}

void ShowOverlay(std::string_view name, bool show, Vector2 position) {
    Show(Overlays::Scene, name, show, position);
}

void ShowFilter(std::string_view name, Vector2 position) {
    if (Has(Filters::Scene, name) && !IsFilterShown(name)) {
        Filters::Scene->Activate(name, position);
    }
}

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

void EndFilter(std::string_view name) {
    if (IsFilterShown(name)) {
        Filters::Scene->Deactivate(name);
    }
}

bool IsFilterShown(std::string_view name) {
    return Has(Filters::Scene, name) && Filters::Scene->Find(name)->IsActive();
}

} // namespace sod::SceneRequests
