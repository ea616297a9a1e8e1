// What ends with a world, whichever way it is left.
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "framework/platform/users/LocalUsers.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/particles/Rain.h"
#include "game/player/surroundings/TorchLuck.h"
#include "game/saves/world/WorldEntry.h"
#include "game/sky/SceneRequests.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/requests/WorldRequests.h"

namespace sod::WorldGen {
namespace {

void SilenceFallingLiquids() {
    try {
        SoundEngine::PlaySound(SoundID::Waterfall, -1, -1, 0);
        SoundEngine::PlaySound(SoundID::Lavafall, -1, -1, 0);
    } catch (const std::exception& failure) {
        Log::Warning("{}", failure.what());
    }
}

} // namespace

void EndWorld() {
    EndOngoingTorchGodEvent(Main::LocalPlayer());
    Main::gameMenu() = true;
    GUIWorldRequests::CloseInterface();
    Recipe::FindRecipes();
    SceneRequests::ClearVisualPostProcessEffects();
    Rain::ClearRain();
    if (Main::IsPrimaryUser()) {
        SilenceFallingLiquids();
        SoundEngine::StopTrackedSounds();
    }
}

} // namespace sod::WorldGen
