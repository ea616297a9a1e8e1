#include "game/net/ServerOptions.h"

#include <filesystem>
#include <sys/resource.h>

#include "app/startup/NumberOption.h"
#include "base/utils/Strings.h"
#include "base/utils/UriEscapes.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/Limits.h"
#include "content/localization/LanguageManager.h"
#include "engine/Files.h"
#include "framework/services/Backups.h"
#include "framework/services/Console.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/WorldFileData.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/MenuState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"

namespace sod::Main {
namespace {

template <class Action, class... Limits>
void WithNumber(std::string_view name, std::string_view text, Action action, Limits... limits) {
    if (const std::optional<int> number = NumberOption(name, text, limits...)) {
        action(*number);
    }
}

/// One key of the configuration file, with what follows it on its line. An empty value changes nothing unless the key
/// may have one.
struct ConfigKey {
    std::string_view name;
    void (*apply)(const std::string& value);
    bool mayBeEmpty = false;
};

const ConfigKey kConfigKeys[] = {
    {"world", [](const std::string& path) { SetWorld(path, false); }},
    {"port",
     [](const std::string& text) {
         WithNumber("port", text, [](int port) { Netplay::ListenPort = port; }, 1, kHighestPort);
     }},
    {"worldrollbackstokeep", [](const std::string& text) { setServerWorldRollbacks(text); }},
    {"maxplayers", [](const std::string& text) { WithNumber("maxplayers", text, SetNetPlayers, 1, maxPlayers); }},
    {"priority",
     [](const std::string& text) { WithNumber("priority", text, SetProcessPriorityFromFile, 0, kIdlePriority); }},
    {"password", [](const std::string& text) { Netplay::ServerPassword = Utils::DecodeUri(text); }},
    {"motd", [](const std::string& text) { NewMOTD(text); }},
    {"lang",
     [](const std::string& text) {
         WithNumber("lang", text, [](int id) { LanguageManager::Instance().SetLanguage(id); });
     }},
    {"language", [](const std::string& text) { LanguageManager::Instance().SetLanguage(text); }},
    // Nothing needs it, since `world` names the whole path.
    {"worldpath", [](const std::string&) {}},
    {"worldname", [](const std::string& text) { SetWorldName(text); }, true},
    {"seed", [](const std::string& text) { AutogenSeedName = text; }, true},
    {"banlist", [](const std::string& path) { Netplay::BanFilePath = path; }},
    {"difficulty",
     [](const std::string& text) {
         WithNumber(
             "difficulty", text, [](int mode) { AutogenGameMode = mode; }, GameModeID::Normal, GameModeID::Creative);
     }},
    {"autocreate", [](const std::string& text) { autoCreate(text); }},
    {"secure", [](const std::string& text) { Netplay::SpamCheck |= text == "1"; }},
    {"upnp", [](const std::string& text) { Netplay::UseUPNP &= text == "1"; }},
    {"slowliquids", [](const std::string& text) { Setting_UseReducedMaxLiquids |= text == "1"; }},
    {"npcstream",
     [](const std::string& text) { WithNumber("npcstream", text, [](int ticks) { npcStreamSpeed = ticks; }); }},
};

bool IsNote(std::string_view line) {
    line.remove_prefix(Min(line.find_first_not_of(" \t"), line.size()));
    return line.empty() || line.starts_with('#') || line.starts_with(';') || line.starts_with("//");
}

/// False for a line that means nothing.
bool ApplyConfigLine(const std::string& line) {
    if (IsNote(line) || CreativePowerManager::TryListingPermissionsFrom(line)) {
        return true;
    }
    const std::size_t equals = line.find('=');
    const auto key = std::ranges::find(kConfigKeys, Utils::ToLowerAscii(line.substr(0, equals)), &ConfigKey::name);
    if (equals == std::string::npos || key == std::end(kConfigKeys)) {
        return false;
    }
    if (const std::string value = line.substr(equals + 1); !value.empty() || key->mayBeEmpty) {
        key->apply(value);
    }
    return true;
}

bool priorityIsForced = false;

} // namespace

void loadLib(const std::string& path) {
    // There is nothing on this platform that such a library could add.
    libPath = path;
}

bool SetProcessPriority(int priority) {
    // From real time to idle, as the system counts its niceness. Only the lower half is open to everybody.
    constexpr int kNiceness[] = {-20, -10, -5, 0, 10, 19};
    return priority < 0 || priority >= ToInt(std::size(kNiceness)) ||
           setpriority(PRIO_PROCESS, 0, kNiceness[priority]) == 0;
}

void ForceProcessPriority(int priority) {
    priorityIsForced = false;
    SetProcessPriorityFromFile(priority);
    priorityIsForced = true;
}

void SetProcessPriorityFromFile(int priority) {
    if (!priorityIsForced && !SetProcessPriority(priority)) {
        Log::Message("The system keeps the process at its usual priority.");
    }
}

void SetNetPlayers(int count) {
    maxNetPlayers = count;
}

void SetWorldName(const std::string& name) {
    worldName = name;
}

void NewMOTD(const std::string& message) {
    motd = message;
}

void EnableAutoShutdown() {
    autoShutdown = true;
    localPlayerConnected = false;
    forceServerShutdown = false;
}

void setServerWorldRollbacks(const std::string& count) {
    WithNumber(
        "worldrollbackstokeep", count, [](int kept) { WorldRollingBackupsCountToKeep = kept; }, 0, Backups::kMost);
}

void autoCreate(const std::string& worldSize) {
    static constexpr Point kSizes[] = {{WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY},
                                       {WorldGen::WorldSizeMediumX, WorldGen::WorldSizeMediumY},
                                       {WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY}};
    const std::optional<int> choice = NumberOption("autocreate", worldSize, 0, ToInt(std::size(kSizes)));
    if (choice == 0) {
        autoGen = false;
    } else if (choice) {
        maxTilesX = kSizes[*choice - 1].X;
        maxTilesY = kSizes[*choice - 1].Y;
        autoGen = true;
    }
}

void SetWorld(const std::string& path, bool cloud) {
    autoGenFileLocation = path;
    const std::shared_ptr<WorldFileData> entry = WorldFile::GetAllMetadata(path, cloud);
    ActiveWorldFileData = entry ? entry : WorldFileData::FromInvalidWorld(path, cloud);
}

void LoadDedConfig(const std::string& path) {
    if (!std::filesystem::exists(path)) {
        Console::Show(fmt::format("There is no file {}, which is ignored.\n", path));
        return;
    }
    int number = 0;
    for (std::string line : Utils::Split(Utils::WithoutByteOrderMark(engine::Files::ReadText(path)), '\n')) {
        number++;
        if (line.ends_with('\r')) {
            line.pop_back();
        }
        if (!ApplyConfigLine(line)) {
            // It may hold a password.
            Console::Show(fmt::format("Line {} of {} means nothing, and is ignored.\n", number, path));
        }
    }
}

void AutoJoin(const std::string& address) {
    defaultIP = address;
    getIP = address;
    Netplay::SetRemoteIP(address);
    autoJoin = true;
}

void AutoPass() {
    autoPass = true;
}

void AutoHost() {
    menuMultiplayer = true;
    menuServer = true;
    pendingCharacterSelect = nullptr;
    menuMode() = MenuModes::PlayerSelect;
}

} // namespace sod::Main
