/*
 * Serves one world without a window, from the command line to the exit code. Run prepares the
 * program and has LoadWorld find, restore or make the world and load it. It then alternates
 * between Open, Serve and Save until the world is kept or nobody is left to ask. Setup problems
 * are thrown to the caller, while a failed last save is returned as false, so that the server can
 * open again. Workers do the loading and the last save, and WaitFor keeps the main thread's duties
 * going meanwhile.
 */
#include "app/server/DedicatedServer.h"

#include <filesystem>
#include <thread>

#include "app/server/ServerConsole.h"
#include "app/startup/LaunchInitializer.h"
#include "app/startup/Program.h"
#include "app/startup/Startup.h"
#include "base/core/Clock.h"
#include "content/localization/GameCulture.h"
#include "content/localization/Language.h"
#include "engine/Application.h"
#include "engine/EndSignals.h"
#include "engine/Files.h"
#include "engine/net/Transport.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/Game.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/services/Backups.h"
#include "framework/services/Console.h"
#include "framework/services/NetMode.h"
#include "framework/services/Release.h"
#include "framework/threading/MainThreadExecution.h"
#include "game/entities/WorldFileData.h"
#include "game/net/ServerOptions.h"
#include "game/saves/Agreement.h"
#include "game/saves/world/WorldEntry.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Multiplayer.h"
#include "game/state/Netplay.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldVisits.h"
#include "game/texts/Lang.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "game/worldgen/pipeline/SpecialSeeds.h"

namespace sod::DedicatedServer {
namespace {

/// The last player slot, which stands for nobody.
constexpr int kNobody = 255;

/// Serves the main thread's queue while a worker runs. Should that save, whoever is midway may finish what they say.
void WaitFor(const ManagedThreadPtr& worker) {
    // Call this on the main thread only, as it runs the snippets queued for it. Simply joining the
    // worker would hang if the worker itself waited for such a snippet.
    while (ThreadManager::IsThreadRunning(worker)) {
        Netplay::ServerUpdateFrame();
        MainThreadExecution::ExecuteSnippets();
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The loop in Serve, which normally makes this call, stands still during the wait.
    ThreadManager::Update();
}

void MakeWorld(const std::string& path) {
    // Without -worldname the file lends its name: "worlds/Oak.wld" gives "Oak".
    const std::string name = Main::worldName.empty() ? std::filesystem::path(path).stem().string() : Main::worldName;
    Console::WriteLine(fmt::format("Making the world {}. This takes a minute.", path));
    Main::worldName = name;
    Main::ActiveWorldFileData = WorldFile::CreateMetadata(name, false, Main::AutogenGameMode);
    Main::SetGameMode(Main::AutogenGameMode);
    WorldFileData& entry = *Main::ActiveWorldFileData;
    // Replaces whatever path the new entry came with, so that it names the file LoadWorld goes on
    // to load.
    entry.Path = path;
    if (Main::AutogenSeedName.empty()) {
        entry.SetSeedToRandom();
    } else {
        entry.SetSeed(Main::AutogenSeedName);
        // Only a seed that was typed in is looked at for special worlds; a random one skips this.
        WorldGen::ProcessSpecialSeeds(Main::AutogenSeedName);
    }
    WorldGen::generatingWorld = true;
    WorldGen::gen = true;
    WorldGen::clearWorld();
    WorldGen::GenerateWorld(entry.Seed);
    if (!WorldFile::SaveWorld(false, true)) {
        throw IOException(path + " could not be written.");
    }
}

/// Has the world be there. A missing one comes back from its backups, which the saves of a new one would soon push out.
void FindWorld(const std::string& path) {
    if (std::filesystem::exists(path)) {
        return;
    }
    // The check above follows links, so a link whose target is gone also counts as missing. It is
    // refused, because a new world must not take the place of one that may only be out of reach.
    if (const std::string target = engine::Files::FollowLinks(path); target != path) {
        throw FileNotFoundException(fmt::format("{} leads to {}, which is missing.", path, target));
    }
    // Backups come before -autocreate. If there are some but none can be restored, this throws
    // even when a new world was allowed.
    if (!Backups::Of(path, false).empty()) {
        const std::string backup = WorldFile::RestoreBackupOf(path, false);
        if (backup.empty()) {
            throw IOException(path + " is missing, and all its backups are damaged.");
        }
        Log::Warning("{} was missing. Its backup {} has taken its place.", path, backup);
    } else if (Main::autoGen) {
        // Checked first, so that an unsuitable place is reported before the long work of making a
        // world.
        engine::Files::CheckReplaceable(path);
        MakeWorld(path);
    } else {
        throw FileNotFoundException(path + " does not exist. With -autocreate 1, 2 or 3 it is made.");
    }
}

// Goes from cheap checks to costly ones, and throws with a message for the operator at each step
// that fails.
void LoadWorld() {
    const std::string path = Main::autoGenFileLocation;
    if (path.empty()) {
        throw ArgumentException("No world is named. Use -world FILE, and -autocreate 1 to have it made.");
    }
    if (path.ends_with('/') || std::filesystem::is_directory(path)) {
        throw ArgumentException(path + " is a folder. Name the file of a world.");
    }
    // Claimed before FindWorld, which may write the file, so that two servers started on one path
    // do not both restore or make it.
    if (!OpenSaves::KeepOnly(std::span(&path, 1))) {
        throw IOException(path + " is open in another game or server.");
    }
    FindWorld(path);
    if (WorldFile::IsFromLaterRelease(path)) {
        throw IOException(path + " was saved by a newer release of Sodhaven. Serve it with that one.");
    }
    // Whoever plays here must not find in the evening that nothing of it can be kept.
    engine::Files::CheckReplaceable(path);
    Main::SetWorld(path, false);
    Console::WriteLine(Language::GetTextValue("CLI.Server", Main::versionNumber));
    Console::WriteLine();
    WaitFor(WorldGen::serverLoadWorld());
    // A worker that ended without setting either flag counts as a failure too.
    if (WorldGen::loadFailed || !WorldGen::loadSuccess) {
        Console::WriteLine("Load Failed");
        throw IOException(fmt::format("{} does not load. {}", path, WorldFile::LastThrownLoadException));
    }
}

/// Throws for a list that cannot be read, since it would keep nobody out.
void CheckBanList() {
    if (Netplay::BanFilePath.empty()) {
        throw ArgumentException("The ban list has no name.");
    }
    if (std::filesystem::exists(Netplay::BanFilePath)) {
        // The text is thrown away; reading it is the test. A list that does not exist yet is
        // accepted.
        engine::Files::ReadText(Netplay::BanFilePath);
    }
}

// Also called again after a failed save, with the world still loaded, so it must not rely on a
// fresh start.
void Open() {
    Main::gameMenu() = false;
    Main::myPlayer() = kNobody;
    Console::WriteLine("Starting Server");
    // The port was tested before the world was loaded, but another program may have taken it
    // since.
    if (!Netplay::StartServer()) {
        throw IOException(fmt::format("Port {} can no longer be used.", Netplay::ListenPort));
    }
    // Without this, the game's ticks would skip the server's part of the network.
    Deref(Main::instance).EmberServerInitialise();
    Console::WriteLine(Language::GetTextValue("CLI.Server", Main::versionNumber));
    Console::WriteLine();
    Console::WriteLine(Language::GetTextValue("CLI.ListeningOnPort", Netplay::ListenPort));
    Console::WriteLine(Language::GetTextValue("CLI.HelpHint"));
    Console::WriteLine();
}

bool Save() {
    // A save still under way is not taken as done. In that case the world is saved once more, so
    // that the result is known.
    if (!Main::wasWorldVisited && !WorldFile::SavingWorld) {
        Log::Message("Nobody has been in the world since it was last saved.");
        return true;
    }
    Agreement::BeginLastSave();
    // Ends the last save on each way out, whether it worked, failed or threw.
    const ScopeGuard farewell(Agreement::EndLastSave);
    try {
        bool saved = false;
        // An autosave may be under way; the last word is ours.
        WaitFor(ThreadManager::RunForUser(
            [&saved] {
                // The worker needs the primary user's state loaded on its own thread before it
                // saves. It may write to a local of Save, because WaitFor returns only after it
                // has ended. If it stops early, the result stays false.
                Deref(UserManagement::PrimaryPlayer).LoadThreadstate();
                saved = WorldFile::SaveWorld(WorldFile::WorldSaveContext::SaveAndExit);
            },
            UserManagement::PrimaryPlayer));
        return saved;
    } catch (const std::exception& failure) {
        Log::Error("The world was not saved: {}", failure.what());
        return false;
    }
}

/// Sixty ticks a second, until the operator or the system ends it. True if the world is to be saved.
bool Serve(Game& game, ServerConsole& console) {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::nanoseconds kTick(1'000'000'000 / 60);
    auto next = Clock::now();
    while (!engine::Application::IsQuitRequested() && !Netplay::Disconnect) {
        // What grows does so once in a frame.
        XNAEmberRunner::_frame++;
        ThreadManager::Update();
        MainThreadExecution::ExecuteSnippets();
        // The pacer inside the game decides how many ticks are due, so a late frame here can play
        // several.
        game.EmberUpdate(1.0f / 60);
        if (Netplay::CountPlayers() > 0) {
            Main::wasWorldVisited = true;
        }
        if (const ServerConsole::Request request = console.Update(); request != ServerConsole::Request::None) {
            // Any request other than Exit ends the server without saving.
            return request == ServerConsole::Request::Exit;
        }
        // Keeps a steady beat but carries over at most one tick of delay. If a deadline at 0 ms is
        // followed by work until 100 ms, the next becomes 83.3 and not 16.7. Two short frames
        // without sleep then catch up, where a plain sum would rush through several.
        next = std::max(next + kTick, Clock::now() - kTick);
        std::this_thread::sleep_until(next);
    }
    // Ending by a quit request or a disconnect always asks for a save.
    return true;
}

} // namespace

std::string_view Usage() {
    return R"(Usage: sodhaven-server -world FILE [OPTION]...
Serves a world to players. Commands are typed while it runs; "help" lists them.

  -world FILE            the world to serve
  -autocreate SIZE       make the world if it is missing: 1 small, 2 medium, 3 large
  -seed TEXT             the seed of a world that is made
  -worldname NAME        its name
  -port PORT             the port to listen on (7777)
  -maxplayers COUNT      how many may play (254)
  -password PASSWORD     what players must give to join; write a leading - as %2D
  -motd TEXT             what players read as they join
  -banlist FILE          the addresses that may not join (banlist.txt)
  -config FILE           a file with more settings
  -secure                turn out players who change the world too fast
  -worldrollbackstokeep COUNT   how many backups of the world to keep (1)
  -forcepriority NUMBER  the process's priority, from 0, the highest, to 5 (1)
  -autoshutdown          end once the last player on this machine has left
  -disableannouncementbox        silence announcement boxes
  -announcementboxrange PIXELS   how far they are heard
  -lang NUMBER, -language CULTURE
  -logfile [FOLDER]      copy the log to a file
  -logerrors             log handled failures as well
  -minidump, -fulldump   write a report when something fails
  -h, --help             print this and leave
)";
}

// Sets the server flags before anything else reads them. The runner must exist before the
// parameters are loaded, and the port and ban list are checked before the world, as those checks
// are quick.
int Run(std::span<const std::string> arguments) {
    Main::dedServ = true;
    Console::StartLog();
    Main::netMode = Main::kHostOnly;
    Program::ReadCommandLine(arguments);
    Program::CheckContent();
    LanguageManager::Instance().SetLanguage(GameCulture::DefaultCulture());
    LanguageManager::Instance().DelayedInit();
    Lang::InitializeLegacyLocalization();
    XNAEmberRunner runner;
    runner.OnStart();
    LaunchInitializer::LoadParameters();
    CheckBanList();
    // Before a minute goes into a world that nobody could reach.
    Wickline::Server::CheckPort(Netplay::ListenPort);
    LoadWorld();
    // Placed ahead of Open, so that end signals are heeded before the first player can join.
    engine::HeedEndSignals();
    engine::StayAwakeInBackground();
    Open();
    ServerConsole console;
    bool isSafe = false;
    // Each round serves, saves if asked to, and closes the server. Should the save fail on a full
    // disk, the server opens again with the world still in memory, and the next exit tries once
    // more. A quit request or a closed console ends the loop all the same.
    for (bool isOver = false; !isOver;) {
        const bool mustSave = Serve(*runner._game, console);
        isSafe = !mustSave || Save();
        // It tells guests that their things are saved.
        if (mustSave) {
            // Sent before StopServer, while guests are still connected to receive it.
            Agreement::Tell(Agreement::IsClosing);
        }
        Netplay::StopServer();
        // Whoever can be asked decides whether to make room on the disk or to give up what is new.
        isOver = isSafe || engine::Application::IsQuitRequested() || !console.IsOpen();
        if (!isOver) {
            Console::WriteLine(Language::GetTextValue("CLI.NotSaved"));
            Open();
        }
    }
    // Workers are stopped here, before the runner they use is destroyed on return.
    runner.OnQuit();
    // Leaving without saving at the operator's wish counts as success; only a save that failed
    // does not.
    return isSafe ? EXIT_SUCCESS : EXIT_FAILURE;
}

} // namespace sod::DedicatedServer
