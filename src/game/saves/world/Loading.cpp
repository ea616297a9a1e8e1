// Loading a world: choosing the reader for its file, then making it ready for play.
#include "base/core/DateTime.h"
#include "base/core/SharedValue.h"
#include "base/utils/Strings.h"
#include "content/localization/TextNumbers.h"
#include "engine/Files.h"
#include "engine/Resources.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/services/FileUtilities.h"
#include "framework/services/Release.h"
#include "game/entities/NPC.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/Agreement.h"
#include "game/saves/legacy/LegacyWorlds.h"
#include "game/saves/world/WorldFile.h"
#include "game/saves/world/WorldFormat.h"
#include "game/saves/world/WorldRepairs.h"
#include "game/saves/world/WorldTemporaries.h"
#include "game/sky/Cloud.h"
#include "game/state/GenRandom.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/TutorialLevel.h"
#include "game/state/Weather.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/requests/Progress.h"
#include "game/time/Rainfall.h"
#include "game/time/Seasons.h"
#include "game/world/editing/PlaceLiquid.h"
#include "game/world/liquid/Liquid.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"

namespace sod::WorldFile {
namespace {

// A leading number from here up goes to WorldFile_OldSwitch before any other check; 999 still
// falls through to the range check against the current release.
constexpr int kFirstOldSwitchVersion = 1000;

/// A dedicated server makes the world that it was told to load, if there is none.
void AutoCreateWorld(bool cloud) {
    if (const std::string folder = FileUtilities::GetParentFolderPath(Main::worldPathName());
        !cloud && !folder.empty()) {
        FileUtilities::CreateDirectory(folder);
    }
    WorldGen::clearWorld();
    const auto entry = CreateMetadata(Main::worldName.empty() ? "World" : Main::worldName, cloud, Main::GameMode());
    entry->SetAsActive();
    // The seed is trimmed first, so one made of blanks alone counts as none and a random seed is
    // taken.
    if (const std::string seedText(Utils::Trimmed(Main::AutogenSeedName)); seedText.empty()) {
        entry->SetSeedToRandom();
    } else {
        entry->SetSeed(seedText);
    }
    WorldGen::GenerateWorld(entry->Seed, Main::AutogenProgress);
    // ReadWorld goes on to read the new world back from its file, so it has to be written here.
    SaveWorld();
}

std::vector<std::uint8_t> ReadTutorial() {
    std::optional<std::vector<std::uint8_t>> TutorialWorldData = engine::Resources::LoadBytes("Tutorial/World");
    if (!TutorialWorldData) {
        throw FileNotFoundException("The tutorial's world is missing from the game's content.");
    }
    return std::move(*TutorialWorldData);
}

bool NoteLegacyLoad(bool succeeded) {
    // The flags are only raised here: a failed load leaves them as they were, and PrepareForPlay
    // acts on them after a successful one.
    RequireConvertOldTileEntities |= succeeded;
    RequireClearTempTiles |= succeeded;
    return succeeded;
}

/// A world from the save folder of an earlier release. Its next save goes among the current ones.
bool ReadOldSave(std::span<const std::uint8_t> bytes) {
    const std::string path = Main::worldPathName();
    if (!NoteLegacyLoad(path.ends_with(".wld") ? WorldFile_OldConsole::LoadSaveData(bytes)
                                               : WorldFile_OldMobile::LoadSaveData(bytes))) {
        return false;
    }
    // The entry moves only after a successful read, so a failure leaves it pointing at the file
    // that was read. The old file itself is not touched here.
    Main::ActiveWorldFileData->UpdatePath(
        fmt::format("{}/{}.wld", Main::WorldPath(), FileUtilities::GetFileName(path, false)));
    return true;
}

/// The next save replaces the file by one that earlier releases cannot read.
void KeepOriginal(bool cloud) {
    const std::string path = Main::worldPathName();
    const std::string original = path + ".original";
    // A copy made earlier stays, so a later load cannot replace the first original.
    if (!FileUtilities::Exists(original, cloud)) {
        FileUtilities::Copy(path, original, cloud, false);
    }
}

bool ReadByVersion(std::span<const std::uint8_t> bytes, bool loadFromCloud) {
    BinaryReader reader(bytes);
    // Reading the version moves the reader four bytes on, which is where both loaders below take
    // over; WorldFile_OldSwitch gets the whole span instead.
    const int version = reader.ReadInt32();
    if (version >= kFirstOldSwitchVersion) {
        if (!NoteLegacyLoad(WorldFile_OldSwitch::LoadSaveData(bytes))) {
            return false;
        }
        KeepOriginal(loadFromCloud);
        return true;
    }
    // Set before either loader runs, because section readers such as LoadNPCs and LoadChests ask
    // it what the file holds.
    _versionNumber = version;
    if (version < 1 || version > Main::curRelease) {
        Log::Error("{} has version {}, which this release cannot read.", Main::worldPathName(), version);
        return false;
    }
    const int status =
        version < kSectionsVersion ? LoadWorld_Version1_Old_BeforeRelease88(reader) : LoadWorld_Version2(reader);
    if (status != kLoaded) {
        Log::Error("{} is damaged near byte {} (code {}).", Main::worldPathName(), reader.Position(), status);
        return false;
    }
    // The copy is made only once the load has succeeded, while the file is still the old one.
    if (version < kSectionsVersion) {
        KeepOriginal(loadFromCloud);
    }
    if (version < kCreationTimeVersion) {
        Main::ActiveWorldFileData->CreationTime =
            loadFromCloud ? DateTime::Now() : engine::Files::CreationTime(Main::worldPathName());
    }
    CheckSavedOreTiers();
    Agreement::BeginWorld();
    return true;
}

bool ReadWorld(bool loadFromCloud) {
    if (TutorialLevel::Instance().Enabled) {
        // The span points into the returned vector, which lives until this call has ended.
        return ReadByVersion(ReadTutorial(), loadFromCloud);
    }
    // Without a cloud service the file is looked for locally, whatever was asked.
    const bool cloud = loadFromCloud && SocialAPI::Cloud;
    if (Main::autoGen && !FileUtilities::Exists(Main::worldPathName(), cloud)) {
        AutoCreateWorld(cloud);
    }
    const std::string path = Main::worldPathName();
    const std::vector<std::uint8_t> bytes = FileUtilities::ReadAllBytes(path, cloud);
    return path.starts_with(Main::OldSavePath()) ? ReadOldSave(bytes) : ReadByVersion(bytes, loadFromCloud);
}

/// What was flowing as the world was saved comes to rest, and breaks nothing before anybody is there.
void SettleLiquids() {
    // The bound ends the loading even when some liquid keeps moving.
    constexpr int kMostSteps = 100000;
    // Before the first frame has set a budget, every cell would be left waiting in the buffer.
    if (Liquid::curMaxLiquid == 0) {
        Liquid::ReInit();
    }
    Liquid::QuickWater(2);
    WorldGen::WaterCheck();
    const ScopedValue fast(Liquid::quickSettle, true);
    int most = 0;
    float done = 0;
    for (int step = 0; step < kMostSteps && Liquid::numLiquid > 0; step++) {
        // The bar runs from 50 to 100. With 1000 cells at most and 500 still moving, done is 0.5
        // and 75% is shown. If 2000 then move, most grows and the ratio falls to 0, but done keeps
        // 0.5, so the bar does not run backwards. The loop's condition keeps moving above 0, so
        // the division is sound.
        const int moving = Liquid::numLiquid + LiquidBuffer::numLiquidBuffer;
        most = Max(most, moving);
        done = Max(done, 1 - ToFloat(moving) / ToFloat(most));
        ShowProgress(GenText::RestingLiquids, ToInt(50 + 50 * done));
        Liquid::UpdateLiquid();
    }
    WorldGen::WaterCheck();
}

void PrepareForPlay() {
    if (RequireConvertOldTileEntities) {
        ConvertOldTileEntities();
    }
    if (RequireClearTempTiles) {
        ClearTempTiles();
    }
    ReregisterTiles();
    {
        // Declared before gen is raised, so that the flag falls again even when settling throws.
        const ScopeGuard done([] { WorldGen::gen = false; });
        // From then on, frames leave the liquids' budget alone.
        BetweenUpdates([] { WorldGen::gen = true; });
        SettleLiquids();
        Main::weatherCounter = WorldGen::genRand().Next(3600, 18000);
        // The menus are drawing the clouds.
        BetweenUpdates(Cloud::resetClouds);
    }
    NPC::setFireFlyChance();
    if (Main::slimeRainTime > 0) {
        Main::StartSlimeRain(false);
    }
    NPC::SetWorldSpecificMonstersByWorldID();
}

} // namespace

void LoadWorld(bool loadFromCloud) {
    WriteShared(Main::lockMenuBGChange, true);
    // The renaming in Renaming.cpp hands this to SaveLocked, so that the world is saved where it
    // was loaded from.
    _isWorldOnCloud = loadFromCloud;
    Main::checkXMas();
    Main::checkHalloween();
    PendingSaveAndExit = false;
    ForgetCachedSaveTime();
    // Both flags fall before the attempt, so that an earlier result cannot pass for this one.
    WorldGen::loadFailed = false;
    WorldGen::loadSuccess = false;

    try {
        if (!ReadWorld(loadFromCloud)) {
            WorldGen::loadFailed = true;
            return;
        }
        // This is inside the try, so a world that was read but cannot be made ready counts as
        // failed too.
        PrepareForPlay();
    } catch (const std::exception& failure) {
        Log::Error("Could not load {}: {}", Main::worldPathName(), failure.what());
        LastThrownLoadException = failure.what();
        WorldGen::loadFailed = true;
        return;
    }
    WorldGen::loadSuccess = true;
    // Raised after loadSuccess and outside the try: an exception from a handler reaches the caller
    // and does not mark the load as failed.
    OnWorldLoad.Raise();
}

} // namespace sod::WorldFile
