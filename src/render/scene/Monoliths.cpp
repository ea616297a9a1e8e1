/*
 * Each call works out, for five kinds of monolith, whether the screen filter and the sky of that
 * kind should be on, and passes a change to the filter or sky manager only where its present state
 * differs. No state is kept here; the effect's own active flag is what gets compared, so the call
 * can be repeated freely.
 */
#include "render/scene/Monoliths.h"

#include "framework/services/NetMode.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Backgrounds.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/SceneMetrics.h"
#include "render/effects/FilterManager.h"
#include "render/sky/SkyManager.h"

namespace sod::Main {
namespace {

template <class Effect>
void Switch(EffectManager<Effect>& manager, std::string_view name, bool on) {
    const Effect* effect = manager.Find(name);
    const bool isOn = effect != nullptr && effect->IsActive();
    if (on && !isOn) {
        manager.Activate(name);
    } else if (!on && isOn) {
        manager.Deactivate(name);
    }
}

} // namespace

void CheckMonoliths() {
    if (dedServ) {
        return;
    }
    const Player& user = LocalPlayer();
    const bool nearPillar =
        user.ZoneTowerVortex() || user.ZoneTowerNebula() || user.ZoneTowerStardust() || user.ZoneTowerSolar();
    const Array<bool, 5> worn{user.vortexMonolithShader, user.nebulaMonolithShader, user.stardustMonolithShader,
                              user.solarMonolithShader, user.moonLordMonolithShader};

    for (int kind = 0; kind < worn.Length(); kind++) {
        // A worn shader wins even beside a pillar, whereas the kind from the scene metrics gives
        // way to one.
        const bool on = worn[kind] || (!nearPillar && sceneMetrics().ActiveMonolithType == kind);
        Switch(*Filters::Scene, MonolithFilterNames[kind], on);
        Switch(Deref(SkyManager::Instance), MonolithSkyNames[kind], on);
    }
}

} // namespace sod::Main
