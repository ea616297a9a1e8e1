/*
 * Keeps the pool of things that cross the sky and switches the sky itself on and off through
 * SkyManager. Spawn fills the pool and activates the sky under its registered name, Update ages
 * the entities and drops the finished ones, and Draw hands each one the depth slice. When the last
 * entity goes, or a conflicting sky becomes active, the sky deactivates itself, and it takes a
 * later Spawn to bring it back.
 */
#include "render/sky/ambience/AmbientSky.h"

#include "framework/services/NetMode.h"
#include "game/entities/PlayerPool.h"
#include "game/state/FrameState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/InterfaceRequests.h"
#include "render/sky/SkyCatalog.h"
#include "render/sky/ambience/SkyEntityKinds.h"

namespace sod {
namespace {

constexpr const char* kName = "Ambience";

bool IsSkyActive(std::string_view name) {
    const CustomSky* sky = Deref(SkyManager::Instance)[name];
    return sky && sky->IsActive();
}

bool AnActiveSkyConflictsWithAmbience() {
    return IsSkyActive("MonolithMoonLord") || IsSkyActive("MoonLord");
}

void Leave() {
    if (Main::LogicClient() && IsSkyActive(kName)) {
        Deref(SkyManager::Instance).Deactivate(kName);
    }
}

} // namespace

void AmbientSky::Spawn(const Player& player, SkyEntityType type, int seed) {
    for (SkyEntity& entity : CreateSkyEntities(type, player, FastRandom(seed))) {
        _entities.Add(std::move(entity));
    }
    if (Main::LogicClient() && !AnActiveSkyConflictsWithAmbience() && !IsSkyActive(kName)) {
        Deref(SkyManager::Instance).Activate(kName);
    }
}

void AmbientSky::Update(const GameTime&) {
    if (Main::gamePaused) {
        return;
    }
    // Entities measure their age by this counter, so stopping it during a pause also stops their
    // lives and fades.
    _frameCounter++;
    if (AnActiveSkyConflictsWithAmbience()) {
        Leave();
    }
    for (auto& [entity, id] : _entities) {
        entity.Update(_frameCounter);
        if (!entity.isActive) {
            _entities.Remove(id);
            if (_entities.Count() == 0) {
                Leave();
            }
        }
    }
}

void AmbientSky::Draw(SpriteBatch& spriteBatch, float minDepth, float maxDepth) {
    // At depth 3 a sprite without size loss is drawn at full size, and at depth 6 at half size.
    constexpr float kDepthScale = 3;
    for (const auto& [entity, id] : _entities) {
        entity.Draw(spriteBatch, kDepthScale, minDepth, maxDepth);
    }
}

std::unique_ptr<CustomSky> SkyCatalog::CreateAmbience() {
    return std::make_unique<AmbientSky>();
}

} // namespace sod
