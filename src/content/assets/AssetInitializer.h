// Creates the asset services and fills the tables of textures and fonts while the game starts.
#pragma once

#include "content/assets/AssetRepository.h"
#include "content/assets/StepRoutine.h"

namespace sod {

class GameServiceContainer;
class Preferences;

namespace AssetInitializer {

template <class T>
Asset<T> LoadAsset(std::string_view assetName, AssetRequestMode mode) {
    return Deref(Main::Assets).Request<T>(assetName, mode);
}

/// Registers an `AssetReaderCollection` and an `AssetRepository`.
void CreateAssetServices(GameServiceContainer& services);
/// Picks one of the splash pictures at random.
void LoadSplashAssets();

/// Everything that the first picture needs: fonts, textures, sounds and the interface's images.
StepRoutine LoadAssetsWhileInInitialBlackScreen_InSteps();
void LoadAssetsWhileInInitialBlackScreen();
StepRoutine LoadFonts_InSteps(AssetRequestMode mode);
void LoadFonts(AssetRequestMode mode);
/// Fills `TextureAssets`. The mode applies to the small sets; those indexed by id are queued or only registered.
StepRoutine LoadTextures_InSteps(AssetRequestMode mode);
void LoadTextures(AssetRequestMode mode);

// Each builds its table and makes the entry that the settings name the active one.
void LoadMinimapFrames(AssetRequestMode mode);
void LoadPlayerResourceSets(AssetRequestMode mode);
// Handlers for `Preferences::OnSave` that store the name of the active entry.
void Configuration_OnSave_MinimapFrame(Preferences& settings);
void Configuration_OnSave_PlayerResourcesSet(Preferences& settings);

} // namespace AssetInitializer
} // namespace sod
