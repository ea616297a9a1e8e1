// The settings, and the user's profiles and statistics. An input's first byte says which file the rest is.
#include "app/settings/RecentServers.h"
#include "content/ids/ItemID.h"
#include "engine/Files.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/PersistentUserDataFile.h"
#include "fuzz/FuzzTarget.h"
#include "game/saves/Preferences.h"
#include "game/state/FavoritesFile.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/input/controller/GUIControllerMappings.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/input/touch/VirtualControlsStyles.h"
#include "unwired/app/settings/LegacySettings.h"

namespace sod::fuzz {
namespace {

struct UserFile {
    std::string (*path)();
    /// Leaves a sound file at the path.
    void (*write)();
    /// Reads the file and what it holds.
    void (*load)();
    /// Saves what was loaded.
    void (*save)() = [] {};
    /// Loads it as the game does, together with every other file; at its worst, with the texts of another language.
    void (*loadAll)() = nullptr;
};

template <const char* Name>
std::string InSaveFolder() {
    return Main::SavePath() + "/" + Name;
}

constexpr char kConfig[] = "config.json";
constexpr char kOldConfig[] = "config.dat";
constexpr char kBinaryConfig[] = "config.bson";
constexpr char kServers[] = "dedServers.dat";
constexpr char kInterface[] = "InterfaceProfiles.json";
constexpr char kTouchControls[] = "VirtualControls.json";
constexpr char kStatistics[] = "statistics";

void SaveSettings() {
    Require(Main::SaveSettings(), "The settings cannot be saved");
}

void LoadSettings() {
    Main::LoadSettings(true);
}

void LoadConfig() {
    const GUIInstance& gui = *GUIInstance::Active;
    Preferences& store = Main::Configuration();
    const bool loaded = store.Load();
    gui.VirtualControllerInputState->LoadConfiguration(store);
    gui.GUIControllerMappings->LoadConfiguration(store, loaded);
    gui.GUIKeyboardMappings->LoadConfiguration(store);
}

void LoadInterface() {
    Deref(InterfaceStyles_Layout::Instance).LoadConfiguration(true);
}

void LoadTouchControls() {
    VirtualControlsStyles_Layout::Instance->LoadConfiguration();
}

void WriteOldConfig() {
    Bytes zeros(100);
    zeros[0] = 111;
    PutFile(InSaveFolder<kOldConfig>(), zeros);
}

void WriteBinaryConfig() {
    Preferences store(InSaveFolder<kBinaryConfig>(), true);
    store.Put("Number", 3);
    store.Put("Text", "three");
    store.Save();
}

void ReadBinaryConfig() {
    Preferences store(InSaveFolder<kBinaryConfig>(), true);
    store.Load();
    for (const std::string& key : store.GetAllKeys()) {
        store.Get(key, 0);
        store.Get(key, "");
    }
}

void SaveBinaryConfig() {
    Preferences store(InSaveFolder<kBinaryConfig>(), true);
    store.Load();
    store.Save();
}

void WriteStored() {
    engine::StoredSettings::Set("Number", 3);
    engine::StoredSettings::Set("Text", "three");
    engine::StoredSettings::Save();
}

void ReadStored() {
    engine::StoredSettings::Reload();
    engine::StoredSettings::Find("Number");
    engine::StoredSettings::Clear();
}

void SaveStored() {
    engine::StoredSettings::Reload();
    WriteStored();
    engine::StoredSettings::Clear();
}

void WriteStatistics() {
    PersistentUserData data;
    data.TotalWires = 9;
    data.ArmorCollected.Add(ItemID::IronHelmet);
    data.BossesKilled[2] = 1;
    PutFile(InSaveFolder<kStatistics>(), PersistentUserDataFile::ToBson(data));
}

void WriteOldStatistics() {
    const std::u16string_view text =
        uR"({"TotalWires": 9, "ArmorCollected": {"Values": [9]}, "BossesKilled": {"2": 1}})";
    PutFile(InSaveFolder<kStatistics>(), {reinterpret_cast<const std::uint8_t*>(text.data()), 2 * text.size()});
}

template <PersistentUserData (*Decode)(Input)>
void UseStatistics() {
    PersistentUserData data;
    try {
        data = Decode(engine::Files::Read(InSaveFolder<kStatistics>()));
    } catch (const std::exception& failure) {
        Log::Warning(failure.what());
    }
    PersistentUserDataFile::FromBson(PersistentUserDataFile::ToBson(data));
}

constexpr UserFile kSettingsFiles[] = {
    {InSaveFolder<kConfig>, SaveSettings, LoadConfig, SaveSettings, LoadSettings},
    {InSaveFolder<kOldConfig>, WriteOldConfig, Main::OpenLegacySettings},
    {InSaveFolder<kBinaryConfig>, WriteBinaryConfig, ReadBinaryConfig, SaveBinaryConfig},
    {InSaveFolder<kServers>, Main::SaveRecent, Main::OpenRecent, Main::SaveRecent},
    {[] { return engine::Folders::PersistentData() + "/settings.json"; }, WriteStored, ReadStored, SaveStored},
    {[] { return Main::LocalFavoriteData().Path; },
     [] { Main::LocalFavoriteData().SaveFavorite("World", "Meadow.wld", true); },
     [] { Main::LocalFavoriteData().Load(); }, [] { Main::LocalFavoriteData().Save(); }},
};

constexpr UserFile kProfileFiles[] = {
    {InSaveFolder<kInterface>, SaveSettings, LoadInterface, SaveSettings, LoadSettings},
    {InSaveFolder<kTouchControls>, SaveSettings, LoadTouchControls, SaveSettings, LoadSettings},
    {InSaveFolder<kStatistics>, WriteStatistics, UseStatistics<PersistentUserDataFile::FromBson>},
    {InSaveFolder<kStatistics>, WriteOldStatistics, UseStatistics<PersistentUserDataFile::FromLegacyText>},
};

template <const auto& Files>
List<Bytes> MakeSeeds() {
    List<Bytes> seeds;
    for (int kind = 0; kind < std::ssize(Files); kind++) {
        Files[kind].write();
        for (const std::string& piece : InPieces(engine::Files::ReadText(Files[kind].path()))) {
            seeds.Add(AsBytes(static_cast<char>(kind) + piece));
        }
    }
    return seeds;
}

template <const auto& Files>
bool Read(BootedGame& game, Input input) {
    if (input.empty()) {
        return false;
    }
    // Or what one input saved would be loaded with the next.
    for (const char* name : {kConfig, kInterface, kTouchControls}) {
        std::filesystem::remove(Main::SavePath() + "/" + name);
    }
    const UserFile& file = Files[input[0] % std::size(Files)];
    // The game compares a bad file with the copies that it has kept of earlier ones.
    std::filesystem::remove(file.path() + ".bad");
    PutFile(file.path(), input.subspan(1));
    const Log::Capture log;
    // Writing and drawing take many times longer than reading.
    constexpr int kChances = 1024;
    const bool goesTheWholeWay = GoesTheWholeWay(input, kChances);
    (goesTheWholeWay && file.loadAll != nullptr ? file.loadAll : file.load)();
    if (goesTheWholeWay) {
        file.save();
    }
    const bool accepted = log.Warnings().empty();

    // A setting that breaks the title screen would lock the player out.
    if (accepted && goesTheWholeWay && file.loadAll != nullptr) {
        game.Step();
        if (const List<std::string> errors = log.Errors(); !errors.empty()) {
            throw std::logic_error("The title screen fails: " + errors[0]);
        }
    }
    return accepted;
}

} // namespace

const Target kSettings{"settings", MakeSeeds<kSettingsFiles>, Read<kSettingsFiles>};
const Target kProfile{"profile", MakeSeeds<kProfileFiles>, Read<kProfileFiles>};

} // namespace sod::fuzz
