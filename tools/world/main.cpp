// sodhaven-world: makes, converts and draws worlds with the game's own code, without a display.
#include <chrono>
#include <filesystem>
#include <unistd.h>

#include "app/startup/Startup.h"
#include "base/core/Clock.h"
#include "base/core/DateTime.h"
#include "content/ids/GameStateIDs.h"
#include "content/localization/GameCulture.h"
#include "content/localization/LanguageManager.h"
#include "engine/Folders.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/users/PlatformUser.h"
#include "game/entities/WorldFileData.h"
#include "game/items/ContentSamples.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldSize.h"
#include "game/texts/Lang.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/worldgen/pipeline/ClearWorld.h"
#include "game/worldgen/pipeline/GenerateWorld.h"
#include "game/worldgen/pipeline/SpecialSeeds.h"
#include "game/worldgen/pipeline/TileDigest.h"
#include "game/worldgen/pipeline/WorldAudit.h"
#include "game/worldgen/pipeline/WorldGenerator.h"
#include "world/LootSimulator.h"
#include "world/Picture.h"

namespace sod {
namespace {

constexpr int kExitBadUsage = 2;
constexpr const char* kUsage = R"(usage:
  sodhaven-world generate --size small|medium|large --seed TEXT [--evil corruption|crimson]
                          [--date YYYY-MM-DD] [--timings] [--digest] [--audit] --out FILE.wld
  sodhaven-world resave FILE.wld --out OTHER.wld
  sodhaven-world picture FILE.wld --out FILE.png
  sodhaven-world loot
)";

constexpr std::string_view kWithValue[] = {"--size", "--seed", "--evil", "--date", "--out"};

struct BadUsage {};

class Arguments {
public:
    explicit Arguments(std::span<char*> words) {
        for (std::size_t i = 0; i < words.size(); i++) {
            const std::string word = words[i];
            if (word == "--timings" || word == "--digest" || word == "--audit") {
                _options[word] = "";
            } else if (!word.starts_with("--")) {
                _plain.Add(word);
            } else if (std::ranges::find(kWithValue, word) == std::end(kWithValue)) {
                throw BadUsage();
            } else if (++i < words.size()) {
                _options[word] = words[i];
            } else {
                throw BadUsage();
            }
        }
    }

    bool Has(const std::string& option) const { return _options.contains(option); }

    const std::string& Value(const std::string& option) const {
        return Has(option) ? _options.at(option) : throw BadUsage();
    }

    const std::string& Plain(int index) const { return _plain.IndexInRange(index) ? _plain[index] : throw BadUsage(); }

    /// The position of the option's value among the choices.
    int Choice(const std::string& option, const List<std::string>& choices) const {
        const int index = choices.IndexOf(Value(option));
        return index >= 0 ? index : throw BadUsage();
    }

private:
    std::map<std::string, std::string> _options;
    List<std::string> _plain;
};

void StartGame() {
    LanguageManager::Instance().SetLanguage(GameCulture::DefaultCulture());
    LanguageManager::Instance().DelayedInit();
    Lang::InitializeLegacyLocalization();
    ContentSamples::Initialize();
    Main::Initialize_Entities();
    Main::Initialize_Registries();
    Main::Initialize_TypeTables();
    Minecart::Initialize();
    TileEntity::InitializeAll();
}

std::string Absolute(const std::string& path) {
    return std::filesystem::absolute(path);
}

void ShowProgress(const std::string&) {
    if (const auto progress = WorldGenerator::CurrentGenerationProgress.load()) {
        const int done = ToInt(Round(progress->TotalProgress() * 40));
        fmt::print(stderr, "\r\033[K[{:#<{}}{: <{}}] {}", "", done, "", 40 - done, progress->Message());
    }
}

std::chrono::steady_clock::time_point passStart;

void ShowTiming(const std::string& pass) {
    const auto now = std::chrono::steady_clock::now();
    fmt::print("{:8.3f} s  {}\n", std::chrono::duration<double>(now - std::exchange(passStart, now)).count(), pass);
}

void FixDate(const std::string& text) {
    int year = 0;
    int month = 0;
    int day = 0;
    if (std::sscanf(text.c_str(), "%4d-%2d-%2d", &year, &month, &day) != 3) {
        throw BadUsage();
    }
    Clock::UseFixedStep(DateTime(year, month, day, 12));
}

void Save(const std::string& path, bool resetTime) {
    Main::ActiveWorldFileData->Path = Absolute(path);
    if (!WorldFile::SaveWorld(false, resetTime)) {
        throw IOException(path + " was not written.");
    }
}

void Audit() {
    const List<std::string> findings = WorldGen::AuditGeneratedWorld();
    for (const std::string& finding : findings) {
        fmt::print(stderr, "{}\n", finding);
    }
    if (!findings.empty()) {
        throw InvalidOperationException(
            fmt::format("the audit has {} findings, first: {}", findings.Count(), findings[0]));
    }
}

void Generate(const Arguments& arguments) {
    static constexpr Point kSizes[] = {{WorldGen::WorldSizeSmallX, WorldGen::WorldSizeSmallY},
                                       {WorldGen::WorldSizeMediumX, WorldGen::WorldSizeMediumY},
                                       {WorldGen::WorldSizeLargeX, WorldGen::WorldSizeLargeY}};
    const Point size = kSizes[arguments.Choice("--size", {"small", "medium", "large"})];
    const std::string& path = arguments.Value("--out");
    Main::maxTilesX = size.X;
    Main::maxTilesY = size.Y;
    WorldGen::WorldGenParam_Evil = arguments.Has("--evil") ? arguments.Choice("--evil", {"corruption", "crimson"}) : -1;
    if (arguments.Has("--date")) {
        FixDate(arguments.Value("--date"));
    }
    Main::worldName = std::filesystem::path(path).stem();
    Main::ActiveWorldFileData = WorldFile::CreateMetadata(Main::worldName, false, GameModeID::Normal);
    Main::ActiveWorldFileData->SetSeed(arguments.Value("--seed"));
    WorldGen::ProcessSpecialSeeds(arguments.Value("--seed"));
    const bool showsBar = !arguments.Has("--timings") && isatty(STDERR_FILENO) != 0;
    if (showsBar || arguments.Has("--timings")) {
        WorldGenerator::OnPassFinished.Add(showsBar ? ShowProgress : ShowTiming);
    }

    WorldGen::generatingWorld = true;
    WorldGen::gen = true;
    WorldGen::clearWorld();
    passStart = std::chrono::steady_clock::now();
    WorldGen::GenerateWorld(Main::ActiveWorldFileData->Seed);
    Save(path, true);
    if (showsBar) {
        fmt::print(stderr, "\r\033[K");
    }
    if (arguments.Has("--digest")) {
        fmt::print("digest {:016x}\n", WorldGen::TileDigest());
    }
    if (arguments.Has("--audit")) {
        Audit();
    }
}

void Load(const std::string& path) {
    const auto entry = WorldFile::GetAllMetadata(Absolute(path), false);
    if (!entry || !entry->IsValid) {
        throw IOException(path + " is not a readable world file.");
    }
    entry->SetAsActive();
    WorldFile::LoadWorld(false);
    if (WorldGen::loadFailed || !WorldGen::loadSuccess) {
        throw IOException(path + " is damaged and does not load. " + WorldFile::LastThrownLoadException);
    }
    WorldFile::SetOngoingToTemps();
}

void Run(const Arguments& arguments) {
    const std::string& command = arguments.Plain(0);
    // The game's log would bury the one line that says what went wrong.
    const Log::Capture quiet;
    LocalUserGameState user;
    const UserStateScope scope(user);
    engine::Folders::OverrideUserData(std::filesystem::temp_directory_path() / "sodhaven-world");
    FileManager files(PlatformUser(), true);
    const ScopedValue currentFiles(FileManager::Instance, &files);
    StartGame();
    if (command == "generate") {
        Generate(arguments);
    } else if (command == "resave") {
        Load(arguments.Plain(1));
        Save(arguments.Value("--out"), false);
    } else if (command == "picture") {
        Load(arguments.Plain(1));
        SaveWorldPicture(arguments.Value("--out"));
    } else if (command == "loot") {
        PrintLootReport();
    } else {
        throw BadUsage();
    }
}

} // namespace

} // namespace sod

int main(int argc, char** argv) {
    try {
        sod::Run(sod::Arguments({argv + 1, argv + argc}));
        return EXIT_SUCCESS;
    } catch (const sod::BadUsage&) {
        std::fputs(sod::kUsage, stderr);
        return sod::kExitBadUsage;
    } catch (const std::exception& failure) {
        fmt::print(stderr, "sodhaven-world: {}\n", failure.what());
        return EXIT_FAILURE;
    }
}
