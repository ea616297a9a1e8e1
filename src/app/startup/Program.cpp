#include "app/startup/Program.h"

#include "app/startup/LaunchInitializer.h"
#include "base/core/DateTime.h"
#include "base/utils/CommandLine.h"
#include "engine/Application.h"
#include "engine/Folders.h"
#include "engine/Resources.h"
#include "engine/sdl/MessageBox.h"
#include "framework/platform/files/OpenSaves.h"
#include "framework/services/Console.h"
#include "framework/services/CrashWatcher.h"
#include "framework/services/LaunchParameters.h"
#include <filesystem>

namespace sod::Program {
namespace {

std::string LogFileName() {
    const DateTime now = DateTime::Now();
    return fmt::format("Log_{:04}{:02}{:02}{:02}{:02}{:02}{:03}.log", now.Year(), now.Month(), now.Day(), now.Hour(),
                       now.Minute(), now.Second(), now.Ticks / TimeSpan::TicksPerMillisecond % 1000);
}

void SetupLogging() {
    if (const std::optional<std::string> given = LaunchInitializer::TryParameter({"-logfile"})) {
        const bool blank = given->find_first_not_of(" \t") == std::string::npos;
        const std::string folder = blank ? engine::Folders::UserData() + "/Logs" : *given;
        std::filesystem::create_directories(folder);
        ConsoleOutputMirror::ToFile(folder + "/" + LogFileName());
    }
    CrashWatcher::Inititialize();
    CrashWatcher::LogAllExceptions = LaunchInitializer::HasParameter({"-logerrors"});
    CrashWatcher::DumpOnException = LaunchInitializer::HasParameter({"-minidump"});
    if (LaunchInitializer::HasParameter({"-fulldump"})) {
        Console::WriteLine("Full Dump logs enabled.");
        CrashWatcher::EnableCrashDumps(CrashDump::Options::WithFullMemory);
    }
}

} // namespace

void StartForceLoad() {
    LoadedEverything = true;
}

void CheckContent() {
    for (const char* name :
         {"ImageTable.txt", "UILayout", "PackedImages/Tiles", "PackedImagesLow/Tiles", "Fonts/Mouse_Text"}) {
        if (!engine::Resources::Exists(name)) {
            throw FileNotFoundException(
                fmt::format("{} lacks {}. {}", engine::Folders::Content(), name, kContentAdvice));
        }
    }
}

void TakeSaves() {
    if (OpenSaves::TryTakingFolder()) {
        return;
    }
    const std::string reason =
        fmt::format("The game is already open, or still saving.\n\n"
                    "Its saves are in {}.\n"
                    "To play a second game at the same time, set XDG_DATA_HOME to another folder.",
                    engine::Folders::UserData());
    engine::ShowMessageBox(reason);
    throw IOException(reason);
}

void AbandonStart(std::string_view reason) {
    if (!std::exchange(StartAbandoned, true)) {
        Log::Error("Sodhaven cannot start: {}", reason);
    }
    engine::Application::RequestQuit();
}

bool AsksForHelp(std::span<const std::string> arguments) {
    return std::ranges::any_of(
        arguments, [](std::string_view word) { return word == "--help" || word == "-help" || word == "-h"; });
}

std::string_view Usage() {
    return R"(Usage: sodhaven [OPTION]...
Starts Sodhaven in a window. Everything else is set in the game, under Settings.

  -j, -join ADDRESS              join the game at that address, once a character is chosen
  -p, -port PORT                 the port to join at (7777); an address may end in it, too
  -pass PASSWORD                 the password to join with; write a leading - as %2D
  -logfile [FOLDER]              copy the log to a file, by default in Logs beside the saves
  -verbose                       show the whole log in the terminal, not only what went wrong
  -logerrors                     log handled failures as well
  -minidump, -fulldump           write a report when something fails
  -disableannouncementbox        silence announcement boxes
  -announcementboxrange PIXELS   how far they are heard
  -h, --help                     print this and leave
)";
}

void ReadCommandLine(std::span<const std::string> arguments) {
    for (const auto& [option, value] : Utils::ParseArguements(arguments)) {
        LaunchParameters[option] = value;
    }
    SetupLogging();
}

} // namespace sod::Program
