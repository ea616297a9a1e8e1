/*
 * Applies the settings that a server takes from its configuration file and from its callers.
 * LoadDedConfig cuts the file into lines, ApplyConfigLine looks up the key of each in a table, and
 * the function found there writes the game's shared state, directly or through the setters further
 * down. Lines take effect in the order of the file, so for most keys the last one counts, while a
 * few can move their setting in one direction only. A line that fails with a FormatException stops
 * the loading and is reported by its number.
 */
#include "game/net/ServerOptions.h"

#include <sys/resource.h>

#include "app/startup/NumberOption.h"
#include "base/utils/Strings.h"
#include "base/utils/UriEscapes.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/Limits.h"
#include "content/localization/GameCulture.h"
#include "content/localization/LanguageManager.h"
#include "engine/Files.h"
#include "framework/services/Backups.h"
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

/// Whether a key that only turns something on does so.
bool IsOn(std::string_view name, std::string_view text) {
    // The callers combine the result with |=, so 0 leaves a setting that is already on as it is.
    return NumberOption(name, text, 0, 1) == 1;
}

/// One key of the configuration file, with what follows it on its line. An empty value changes nothing unless the key
/// may have one.
struct ConfigKey {
    std::string_view name;
    // Gets the value without the spaces around it.
    void (*apply)(const std::string& value);
    bool mayBeEmpty = false;
};

// Names are in lower case here because the key is lowered before the search. Some entries do not
// simply assign: secure and slowliquids can only turn their setting on, while upnp can only turn
// it off, which any value but 1 does.
const ConfigKey kConfigKeys[] = {
    {"world", [](const std::string& path) { SetWorld(path, false); }},
    {"port", [](const std::string& text) { Netplay::ListenPort = NumberOption("port", text, 1, kHighestPort); }},
    {"worldrollbackstokeep", [](const std::string& text) { setServerWorldRollbacks(text); }},
    {"maxplayers", [](const std::string& text) { SetNetPlayers(NumberOption("maxplayers", text, 1, maxPlayers)); }},
    {"priority",
     [](const std::string& text) { SetProcessPriorityFromFile(NumberOption("priority", text, 0, kIdlePriority)); }},
    {"password", [](const std::string& text) { Netplay::ServerPassword = Utils::DecodeUri(text); }},
    {"motd", [](const std::string& text) { NewMOTD(text); }},
    {"lang",
     [](const std::string& text) {
         // The number of the culture that was found must read the same as the text, so a number
         // that leads to some other culture is refused, and so is "01" for 1.
         const GameCulture& culture = GameCulture::FromLegacyId(NumberOption("lang", text));
         RequireOption(std::to_string(culture.LegacyId) == text, "lang", text);
         LanguageManager::Instance().SetLanguage(culture);
     }},
    {"language",
     [](const std::string& text) {
         const GameCulture& culture = GameCulture::FromName(text);
         RequireOption(culture.Name() == text, "language", text);
         LanguageManager::Instance().SetLanguage(culture);
     }},
    // Nothing needs it, since `world` names the whole path.
    {"worldpath", [](const std::string&) {}},
    {"worldname", [](const std::string& text) { SetWorldName(text); }, true},
    {"seed", [](const std::string& text) { AutogenSeedName = text; }, true},
    {"banlist", [](const std::string& path) { Netplay::BanFilePath = path; }},
    {"difficulty",
     [](const std::string& text) {
         AutogenGameMode = NumberOption("difficulty", text, GameModeID::Normal, GameModeID::Creative);
     }},
    {"autocreate", [](const std::string& text) { autoCreate(text); }},
    {"secure", [](const std::string& text) { Netplay::SpamCheck |= IsOn("secure", text); }},
    {"upnp", [](const std::string& text) { Netplay::UseUPNP &= text == "1"; }},
    {"slowliquids", [](const std::string& text) { Setting_UseReducedMaxLiquids |= IsOn("slowliquids", text); }},
    {"npcstream", [](const std::string& text) { npcStreamSpeed = NumberOption("npcstream", text); }},
};

bool IsNote(std::string_view line) {
    return line.empty() || line.starts_with('#') || line.starts_with(';') || line.starts_with("//");
}

/// Throws a `FormatException` for a line that means nothing.
void ApplyConfigLine(std::string_view line) {
    // A permission is offered the whole line before it is split, so such lines need no entry in
    // the table.
    if (IsNote(line) || CreativePowerManager::TryListingPermissionsFrom(std::string(line))) {
        return;
    }
    // Only the first equals sign divides the line, so in "motd=a=b" the value is "a=b". Without a
    // sign the whole line becomes the name and is turned down below.
    const std::size_t equals = line.find('=');
    const std::string name = Utils::ToLowerAscii(Utils::Trimmed(line.substr(0, equals)));
    const auto key = std::ranges::find(kConfigKeys, name, &ConfigKey::name);
    if (equals == line.npos || key == std::end(kConfigKeys)) {
        // What it says may be a password.
        throw FormatException("it means nothing");
    }
    // A line such as "port=" keeps the port as it was, while "seed=" does reach its function and
    // empties the seed.
    if (const std::string value(Utils::Trimmed(line.substr(equals + 1))); !value.empty() || key->mayBeEmpty) {
        key->apply(value);
    }
}

// While this is set, SetProcessPriorityFromFile does nothing.
bool priorityIsForced = false;

} // namespace

void loadLib(const std::string& path) {
    // There is nothing on this platform that such a library could add.
    libPath = path;
}

// Gives false only if the system refuses. A number outside the table asks for nothing and counts
// as success; 3 stands for the usual niceness of 0.
bool SetProcessPriority(int priority) {
    // From real time to idle, as the system counts its niceness. Only the lower half is open to everybody.
    constexpr int kNiceness[] = {-20, -10, -5, 0, 10, 19};
    return priority < 0 || priority >= ToInt(std::size(kNiceness)) ||
           setpriority(PRIO_PROCESS, 0, kNiceness[priority]) == 0;
}

void ForceProcessPriority(int priority) {
    // Lowered first, or an earlier forced priority would block this one. It goes up again
    // afterwards, so that a priority line in a file that is loaded later has no effect.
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
    WorldRollingBackupsCountToKeep = NumberOption("worldrollbackstokeep", count, 0, Backups::kMost);
}

void autoCreate(const std::string& worldSize) {
    static constexpr Point kSizes[] = {{WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY},
                                       {WorldGen::WorldSizeMediumX, WorldGen::WorldSizeMediumY},
                                       {WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY}};
    // 0 makes no world, and 1 to 3 choose a size, so 2 takes kSizes[1], the medium one. With 0 the
    // present world size is left alone.
    const int choice = NumberOption("autocreate", worldSize, 0, ToInt(std::size(kSizes)));
    autoGen = choice > 0;
    if (autoGen) {
        maxTilesX = kSizes[choice - 1].X;
        maxTilesY = kSizes[choice - 1].Y;
    }
}

void SetWorld(const std::string& path, bool cloud) {
    // Kept even when there is no world at the path, since a new one may have to be made there.
    autoGenFileLocation = path;
    const std::shared_ptr<WorldFileData> entry = WorldFile::GetAllMetadata(path, cloud);
    // A path without metadata still gets an entry, one made for an invalid world, so the entry of
    // an earlier world does not stay active.
    ActiveWorldFileData = entry ? entry : WorldFileData::FromInvalidWorld(path, cloud);
}

void LoadDedConfig(const std::string& path) {
    int number = 0;
    // The byte order mark has to go first, or it would become part of the first key and that key
    // would not be found.
    for (const std::string& line : Utils::Split(Utils::WithoutByteOrderMark(engine::Files::ReadText(path)), '\n')) {
        // Counted before the line is applied, and for notes and empty lines too, so the number in
        // the message is the one an editor shows.
        number++;
        try {
            ApplyConfigLine(Utils::Trimmed(line));
        } catch (const FormatException& reason) {
            throw ArgumentException(fmt::format("Line {} of {}: {}.", number, path, reason.what()));
        }
    }
}

void AutoJoin(const std::string& address) {
    // Uses the port as it is at this moment; one that is set later does not change the server
    // chosen here.
    Netplay::ChooseServer(address, Netplay::ListenPort);
    defaultIP = getIP;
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
