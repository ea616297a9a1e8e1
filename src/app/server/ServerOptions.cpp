#include "game/net/ServerOptions.h"

#include <sys/resource.h>

#include "app/startup/NumberOption.h"
#include "base/utils/Strings.h"
#include "base/utils/UriEscapes.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/Limits.h"
#include "content/localization/LanguageManager.h"
#include "engine/Files.h"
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

/// One key of the configuration file, with what follows it on its line.
struct ConfigKey {
    std::string_view key;
    void (*apply)(const std::string& value);
    bool mayBeEmpty = false;
};

void Ignore(const std::string&) {}

const ConfigKey kConfigKeys[] = {
    {"world=", [](const std::string& path) { SetWorld(path, false); }},
    {"port=",
     [](const std::string& text) {
         WithNumber("port", text, [](int port) { Netplay::ListenPort = port; }, 1, kHighestPort);
     }},
    {"worldrollbackstokeep=", [](const std::string& text) { setServerWorldRollbacks(text); }},
    {"maxplayers=", [](const std::string& text) { WithNumber("maxplayers", text, SetNetPlayers, 1, maxPlayers); }},
    {"priority=",
     [](const std::string& text) { WithNumber("priority", text, SetProcessPriorityFromFile, 0, kIdlePriority); }},
    {"password=", [](const std::string& text) { Netplay::ServerPassword = Utils::DecodeUri(text); }},
    {"motd=", [](const std::string& text) { NewMOTD(text); }},
    {"lang=",
     [](const std::string& text) {
         WithNumber("lang", text, [](int id) { LanguageManager::Instance().SetLanguage(id); });
     }},
    {"language=", [](const std::string& text) { LanguageManager::Instance().SetLanguage(text); }},
    {"worldpath=", Ignore, true},
    {"worldname=", [](const std::string& text) { SetWorldName(text); }, true},
    {"seed=", [](const std::string& text) { AutogenSeedName = text; }, true},
    {"banlist=", Ignore},
    {"difficulty=",
     [](const std::string& text) {
         WithNumber(
             "difficulty", text, [](int mode) { AutogenGameMode = mode; }, GameModeID::Normal, GameModeID::Creative);
     }},
    {"autocreate=", [](const std::string& text) { autoCreate(text); }},
    {"secure=", [](const std::string& text) { Netplay::SpamCheck |= text == "1"; }},
    {"upnp=", [](const std::string& text) { Netplay::UseUPNP &= text == "1"; }},
    {"slowliquids=", [](const std::string& text) { Setting_UseReducedMaxLiquids |= text == "1"; }},
    {"npcstream=",
     [](const std::string& text) { WithNumber("npcstream", text, [](int ticks) { npcStreamSpeed = ticks; }); }},
};

void ApplyConfigLine(const std::string& line) {
    for (const ConfigKey& key : kConfigKeys) {
        const std::size_t length = key.key.size();
        if (line.size() + ToInt(key.mayBeEmpty) > length && Utils::ToLowerAscii(line.substr(0, length)) == key.key) {
            key.apply(line.substr(length));
        }
    }
    CreativePowerManager::TryListingPermissionsFrom(line);
}

bool priorityIsForced = false;

} // namespace

void loadLib(const std::string& path) {
    // There is nothing on this platform that such a library could add.
    libPath = path;
}

void SetProcessPriority(int priority) {
    // From real time to idle, as the system counts its niceness. Only the lower half is open to everybody.
    constexpr int kNiceness[] = {-20, -10, -5, 0, 10, 19};
    if (priority < 0 || priority >= ToInt(std::size(kNiceness))) {
        return;
    }
    if (setpriority(PRIO_PROCESS, 0, kNiceness[priority]) != 0) {
        Log::Message("The system keeps the process at its usual priority.");
    }
}

void ForceProcessPriority(int priority) {
    priorityIsForced = true;
    SetProcessPriority(priority);
}

void SetProcessPriorityFromFile(int priority) {
    if (!priorityIsForced) {
        SetProcessPriority(priority);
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
    WithNumber("worldrollbackstokeep", count, [](int kept) { WorldRollingBackupsCountToKeep = kept; });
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
    for (const std::string& line : Utils::Split(engine::Files::ReadText(path), '\n')) {
        try {
            ApplyConfigLine(line.ends_with('\r') ? line.substr(0, line.size() - 1) : line);
        } catch (const std::exception& failure) {
            Log::Warning("{}: a line was skipped: {}", path, failure.what());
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
