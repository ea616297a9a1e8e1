// Saves that never finish: the process is killed, or the disk fills up. `scripts/soak kill` and `scripts/soak disk`
// run the long forms through the two SOD_SOAK_ variables.
#include "content/ids/AllWalls.h"
#include "content/ids/GameStateIDs.h"
#include "engine/Files.h"
#include "framework/platform/files/SavePaths.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/achievements/AchievementManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/WorldFileData.h"
#include "game/map/MapFile.h"
#include "game/map/MapHelper.h"
#include "game/saves/characters/PlayerFormat.h"
#include "game/saves/world/WorldFile.h"
#include "game/state/DeviceSettings.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldInfo.h"
#include "support/RunningGame.h"
#include "support/SmallWorld.h"

#include <csignal>
#include <fstream>
#include <random>

#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

namespace sod {
namespace {

namespace fs = std::filesystem;
using std::chrono::steady_clock;

constexpr int kUnreadable = -1;

/// A file whose saves are numbered, in a field that the game stores.
class NumberedSave {
public:
    virtual ~NumberedSave() = default;
    virtual void Save(int number) = 0;
    /// Never falls back on a backup.
    virtual int Load(const std::string& file) = 0;

    std::string path;
};

class NumberedWorld final : public NumberedSave {
public:
    NumberedWorld() {
        WorldFile::CreateMetadata("Meadow", false, GameModeID::Normal)->SetAsActive();
        path = Main::worldPathName();
        UnifiedRandom random(1);
        for (int cell = 0; cell < 5000; ++cell) {
            const int x = random.Next(Main::maxTilesX);
            Main::tile(x, random.Next(Main::maxTilesY)).wall(random.Next(1, WallID::Count));
        }
    }

    void Save(int number) override {
        Main::worldID = number;
        if (!WorldFile::SaveWorld()) {
            throw std::logic_error("The save was skipped");
        }
    }

    int Load(const std::string& file) override {
        const ScopedValue active(Main::ActiveWorldFileData, std::make_shared<WorldFileData>(file, false));
        WorldFile::LoadWorld(false);
        return WorldGen::loadSuccess ? Main::worldID : kUnreadable;
    }
};

class NumberedCharacter final : public NumberedSave {
public:
    NumberedCharacter() {
        const auto player = std::make_shared<Player>();
        player->name = "Ann";
        _entry = PlayerFileData::CreateAndSave(player);
        path = _entry->Path;
    }

    void Save(int number) override {
        _entry->Player()->taxMoney = number;
        Player::SavePlayer(*_entry);
    }

    int Load(const std::string& file) override {
        const std::shared_ptr<Player> player = Player::LoadPlayer(file, false)->Player();
        return player->loadStatus == PlayerLoadStatus::Ok ? player->taxMoney : kUnreadable;
    }

private:
    std::shared_ptr<PlayerFileData> _entry;
};

/// These two log a failed save, so that the game goes on without it.
void SaveOrThrow(void (*save)()) {
    const Log::Capture log;
    save();
    if (const List<std::string> errors = log.Errors(); !errors.empty()) {
        throw IOException(fmt::format("{}", fmt::join(errors, "; ")));
    }
}

/// The number is in the pictures of two cells.
class NumberedMap final : public NumberedSave {
public:
    NumberedMap() {
        MapHelper::Initialize();
        WorldFile::CreateMetadata("Meadow", false, GameModeID::Normal)->SetAsActive();
        const auto player = std::make_shared<Player>();
        player->name = "Ann";
        PlayerFileData::CreateAndSave(player)->SetAsActive();
        Main::Map().Allocate(Main::maxTilesX, Main::maxTilesY);
        UnifiedRandom random(1);
        for (int cell = 0; cell < 5000; ++cell) {
            const int x = random.Next(Main::maxTilesX);
            Put(x, random.Next(Main::maxTilesY), random.Next(kBase));
        }
        Save(0);
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(Main::PlayerPath())) {
            path = entry.path().extension() == ".map" ? entry.path().string() : path;
        }
    }

    void Save(int number) override {
        Put(50, 50, number % kBase);
        Put(50, 51, number / kBase);
        SaveOrThrow([] { MapHelper::SaveMap(true); });
    }

    int Load(const std::string& file) override {
        try {
            return MapHelper::LoadMapFile(engine::Files::Read(file)) ? Get(50, 50) + kBase * Get(50, 51) : kUnreadable;
        } catch (const std::exception&) {
            return kUnreadable;
        }
    }

private:
    static constexpr int kBase = 1000;

    static void Put(int x, int y, int value) {
        Main::Map().SetTile(x, y, MapTile::Create(ToUShort(value + 1), 255, 0));
    }
    static int Get(int x, int y) {
        ChunkHold chunk;
        return Main::Map().GetChunkTile(x, y, chunk).Type - 1;
    }
};

class NumberedAchievements final : public NumberedSave {
public:
    NumberedAchievements() {
        path = Main::SavePath() + "/achievements.dat";
        for (int index = 0; index < 300; ++index) {
            _achievements.Register(Counting(fmt::format("DEED_{}", index)), 0);
        }
    }

    void Save(int number) override {
        Counter().Load(false, ToFloat(number));
        static AchievementManager* saved = nullptr;
        saved = &_achievements;
        SaveOrThrow([] { saved->Save(); });
    }

    int Load(const std::string&) override {
        Counter().Load(false, kUnreadable);
        _achievements.Load();
        return ToInt(Counter().GetAchievementTracker()->Value);
    }

private:
    static std::unique_ptr<Achievement> Counting(const std::string& name) {
        auto achievement = std::make_unique<Achievement>(name);
        achievement->AddCondition(std::make_shared<CountingCondition>("Count", TrackerType::Int, 1e9f));
        return achievement;
    }
    AchievementCondition& Counter() { return Deref(_achievements.GetCondition("DEED_0", "Count")); }

    AchievementManager _achievements;
};

/// Leaves room for so many bytes while it lives. On the small disk of the long form it really takes the rest;
/// elsewhere it limits the size of a file, which fails a write part-way in the same manner.
class NearlyFullDisk {
public:
    NearlyFullDisk(const std::string& folder, std::uintmax_t room) : _ballast(folder + "/ballast") {
        getrlimit(RLIMIT_FSIZE, &_usualLimit);
        if (std::getenv("SOD_SOAK_SMALL_DISK") != nullptr) {
            std::ofstream(_ballast) << std::string(fs::space(folder).available - room, 'x');
        } else {
            std::signal(SIGXFSZ, SIG_IGN);
            const rlimit limit{room, _usualLimit.rlim_max};
            setrlimit(RLIMIT_FSIZE, &limit);
        }
    }

    ~NearlyFullDisk() {
        setrlimit(RLIMIT_FSIZE, &_usualLimit);
        fs::remove(_ballast);
    }

private:
    std::string _ballast;
    rlimit _usualLimit{};
};

/// Has a copy of this process save again and again, and kills it. Gives the number of the last save that it finished.
int SaveUntilKilled(NumberedSave& save, int number, steady_clock::duration delay) {
    int reports[2];
    EXPECT_EQ(pipe(reports), 0);
    const pid_t child = fork();
    if (child < 0) {
        throw std::runtime_error("Cannot fork");
    }
    if (child == 0) {
        close(reports[0]);
        try {
            while (write(reports[1], &number, sizeof number) > 0) {
                save.Save(++number);
            }
        } catch (const std::exception& failure) {
            fmt::print(stderr, "{}\n", failure.what());
        }
        std::_Exit(EXIT_FAILURE);
    }
    close(reports[1]);
    const auto readReport = [&] { return read(reports[0], &number, sizeof number) > 0; };
    readReport();
    std::this_thread::sleep_for(delay);
    kill(child, SIGKILL);
    int status = 0;
    waitpid(child, &status, 0);
    EXPECT_TRUE(WIFSIGNALED(status) && WTERMSIG(status) == SIGKILL) << "the saving process ended by itself";
    while (readReport()) {
    }
    close(reports[0]);
    return number;
}

class InterruptedSaveTest : public testing::TestWithParam<std::string> {
protected:
    InterruptedSaveTest() {
        UserManagement::PrimaryPlayer->LoadState();
        static const std::map<std::string, std::unique_ptr<NumberedSave> (*)()> kinds = {
            {"World", Make<NumberedWorld>},
            {"Character", Make<NumberedCharacter>},
            {"Map", Make<NumberedMap>},
            {"Achievements", Make<NumberedAchievements>},
        };
        save = kinds.at(GetParam())();
        save->Save(0);
    }

    template <class Kind>
    static std::unique_ptr<NumberedSave> Make() {
        return std::make_unique<Kind>();
    }

    void ExpectSoundBackups() const {
        for (const char* suffix : {".bak", ".bak2", ".bak3"}) {
            if (fs::exists(save->path + suffix)) {
                EXPECT_NE(save->Load(save->path + suffix), kUnreadable) << suffix;
            }
        }
    }

    std::set<fs::path> TemporaryFiles() const {
        std::set<fs::path> found;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(game.userData.Path())) {
            if (entry.path().extension() == ".tmp") {
                found.insert(entry.path());
            }
        }
        return found;
    }

    RunningGame game;
    SmallWorld world{200, 100};
    const Log::Capture quiet;
    const ScopedValue<int> backups{Main::WorldRollingBackupsCountToKeep, 3};
    std::unique_ptr<NumberedSave> save;
};

TEST_P(InterruptedSaveTest, AKillLeavesTheOldSaveOrTheNew) {
    const char* const longForm = std::getenv("SOD_SOAK_KILLS");
    const int kills = longForm != nullptr ? std::stoi(longForm) : 10;
    const steady_clock::time_point start = steady_clock::now();
    save->Save(0);
    const steady_clock::duration oneSave = steady_clock::now() - start;

    std::random_device chance;
    int stored = 0;
    int leftNew = 0;
    std::set<fs::path> halfWritten;
    for (int round = 0; round < kills; ++round) {
        const int finished = SaveUntilKilled(*save, stored, oneSave * (chance() % 3000) / 1000);
        halfWritten.merge(TemporaryFiles());
        ExpectSoundBackups();
        stored = save->Load(save->path);
        ASSERT_THAT(stored, testing::AnyOf(finished, finished + 1)) << "kill " << round;
        leftNew += stored - finished;
    }
    fmt::print("{} kills: {} left the old save, {} the new; {} came while a file was being written\n", kills,
               kills - leftNew, leftNew, halfWritten.size());

    // Enough to write every backup again.
    for (int more = 1; more <= Main::WorldRollingBackupsCountToKeep; ++more) {
        save->Save(stored + more);
    }
    EXPECT_THAT(TemporaryFiles(), testing::IsEmpty());
}

TEST_P(InterruptedSaveTest, AFullDiskIsReportedAndKeepsTheOldSave) {
    constexpr int kRounds = 40;
    // From no room at all to enough for the file and its backups.
    const std::uintmax_t mostRoom = 5 * fs::file_size(save->path) + 8192;
    int stored = 0;
    int refused = 0;
    for (int round = 0; round < kRounds; ++round) {
        try {
            const NearlyFullDisk disk(game.userData.Path(), mostRoom * round * round / (kRounds * kRounds));
            save->Save(round + 1);
            stored = round + 1;
        } catch (const IOException& failure) {
            EXPECT_THAT(failure.what(), testing::HasSubstr(save->path));
            ++refused;
        }
        ExpectSoundBackups();
        ASSERT_EQ(save->Load(save->path), stored) << "round " << round;
        EXPECT_THAT(TemporaryFiles(), testing::IsEmpty());
    }
    fmt::print("{} saves: {} found the disk full\n", kRounds, refused);
    EXPECT_GT(refused, 0);
    EXPECT_EQ(stored, kRounds);
}

INSTANTIATE_TEST_SUITE_P(Files, InterruptedSaveTest, testing::Values("World", "Character", "Map", "Achievements"),
                         [](const auto& test) { return test.param; });

} // namespace
} // namespace sod
