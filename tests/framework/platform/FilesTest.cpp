/*
 * Exercises reading, writing, listing and packing of saves, and the claims that one process holds
 * on its open saves against another. The tests that touch the disk do so in a temporary user data
 * folder. The FileManager is used through its static calls, which reach whichever object Instance
 * points to, and SynchroniseFiles has to come before the first write. Where the state on disk
 * matters, engine::Files prepares or inspects the files directly, past the manager.
 */
#include "engine/Files.h"
#include "base/core/ScopeGuard.h"
#include "framework/platform/files/CacheFileManager.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/files/OpenSaves.h"
#include "support/TempUserData.h"
#include "unwired/framework/platform/files/FileCompressor.h"

#include <csignal>
#include <sys/stat.h>
#include <sys/wait.h>
#include <unistd.h>

namespace sod {
namespace {

using Bytes = std::vector<std::uint8_t>;

TEST(FileManager, AWriteBeforeTheFilesAreAvailableIsReported) {
    const TempUserData folder;
    const Log::Capture log;
    FileManager manager({}, true);
    // Declared after the manager, so it is destroyed first and Instance does not outlast the
    // object it points to.
    const ScopedValue current(FileManager::Instance, &manager);
    const std::string players = manager.fileAPI->GetUserSavePath() + "/Players";
    const std::string path = players + "/[Bob].plr";
    const Bytes bytes = {1, 2, 3};

    // The refused write both throws and logs its path, whereas listing a folder at this stage just
    // gives an empty list.
    EXPECT_THROW(FileManager::WriteAllBytes(path, bytes), IOException);
    EXPECT_THAT(log.Errors(), testing::ElementsAre("WriteAllBytes " + path));
    EXPECT_TRUE(FileManager::GetFiles(players, "*").empty());

    FileManager::SynchroniseFiles();
    FileManager::WriteAllBytes(path, bytes);
    FileManager::WriteAllBytes(path + ".bak", bytes);
    EXPECT_EQ(FileManager::ReadAllBytes(folder.Path() + "/Players/[Bob].plr"), bytes);
    // Such a link can arrive in an archive.
    std::filesystem::create_symlink("[Bob]Loop.plr", players + "/[Bob]Loop.plr");
    // The brackets are plain characters here, not a set of letters, and the star may stand for
    // nothing, so [Bob].plr matches. The .bak file does not, since the pattern has to cover the
    // whole name. The link matches by name but leads only to itself, and has to be left out
    // without an error.
    EXPECT_THAT(FileManager::GetFiles(players, "[Bob]*.plr"), testing::ElementsAre(path));
    EXPECT_NO_THROW(FileManager::Delete(players + "/nobody.plr"));
}

TEST(FileManager, ACacheLoadsTheFilesAndStoresEveryChangeBeforeItEnds) {
    const TempUserData folder;
    const std::string old = folder.Path() + "/Players/Old.plr";
    const std::string gone = folder.Path() + "/Worlds/Gone.wld";
    const std::string fresh = folder.Path() + "/Players/New.plr";
    // These two are on disk before there is a manager, so the cache can know them only by loading
    // them.
    engine::Files::Replace(old, Bytes{1});
    engine::Files::Replace(gone, Bytes{2});
    {
        FileManager manager({}, true, true);
        const ScopedValue current(FileManager::Instance, &manager);
        FileManager::SynchroniseFiles();
        // Loading may still be under way when SynchroniseFiles returns, so nothing is read until
        // the status says that it is done.
        while (manager.syncStatus != SyncStatus::InSync) {
            std::this_thread::yield();
        }
        EXPECT_EQ(FileManager::ReadAllBytes(old), Bytes{1});
        EXPECT_THAT(FileManager::GetFiles(folder.Path() + "/Worlds", "*.wld"), testing::ElementsAre(gone));
        FileManager::Delete(gone);
        EXPECT_FALSE(FileManager::Exists(gone));
        FileManager::WriteAllBytes(fresh, Bytes{3});
        // Two writes to one file in a row: the later contents, {4, 5}, are what must reach the
        // disk.
        FileManager::WriteAllBytes(fresh, Bytes{4, 5});
        // Once Shutdown has returned, the deletion and the writes must have been carried out on
        // disk, which is checked below without the manager.
        manager.Shutdown();
    }
    EXPECT_FALSE(engine::Files::Exists(gone));
    EXPECT_EQ(engine::Files::Read(fresh), (Bytes{4, 5}));
}

TEST(Files, ANewFileTakesItsPlaceWithinAStepOfTheCaller) {
    const TempUserData folder;
    const std::string path = folder.Path() + "/A.wld";
    engine::Files::Replace(path, Bytes{1});
    {
        // While this object lives, Replace hands the last step to the callback. The old contents
        // stay readable until place() is called, and the new ones are there as soon as it returns.
        const engine::Files::PlacedWithin step([&path](const auto& place) {
            EXPECT_EQ(engine::Files::Read(path), Bytes{1});
            EXPECT_TRUE(place());
            EXPECT_EQ(engine::Files::Read(path), Bytes{2});
        });
        engine::Files::Replace(path, Bytes{2});
    }
    // With the step gone, Replace puts the file in its place by itself again.
    engine::Files::Replace(path, Bytes{3});
    EXPECT_EQ(engine::Files::Read(path), Bytes{3});
}

class OpenSavesTest : public testing::TestWithParam<bool> {};

TEST_P(OpenSavesTest, AreLeftAloneByOtherProgramsUntilTheirOwnEnds) {
    const TempUserData folder;
    const std::vector<std::string> mine{folder.Path() + "/A.wld"};
    const std::vector<std::string> both{mine[0], folder.Path() + "/B.wld"};
    const std::string link = folder.Path() + "/Link.wld";
    engine::Files::Replace(mine[0], Bytes{1});
    std::filesystem::create_symlink("A.wld", link);
    // Declared after the folder, so the former effective user is back before the folder object is
    // destroyed.
    const ScopeGuard backToOneself([user = geteuid()] { (void)!seteuid(user); });
    if (GetParam()) {
        constexpr uid_t kNobody = 65534;
        // Files made under this mask give no rights to the group or to others, and the owner's
        // right to write is taken away below. Claims must therefore work on a lock file that this
        // process may not write to.
        const mode_t usual = umask(077);
        EXPECT_TRUE(OpenSaves::KeepOnly(mine) && OpenSaves::KeepOnly({}));
        umask(usual);
        std::filesystem::permissions(folder.Path() + "/.open-saves", std::filesystem::perms::owner_write,
                                     std::filesystem::perm_options::remove);
        std::filesystem::permissions(folder.Path(), std::filesystem::perms(0755));
        // Run as root, the test goes on as a user who does not own the lock file. Anybody else
        // stays who they are, as the first condition already holds.
        ASSERT_TRUE(geteuid() != 0 || seteuid(kNobody) == 0);
    }
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    // The claims are held against other programs, so a second process is needed to hold them.
    const pid_t other = fork();
    if (other == 0) {
        const char opened = OpenSaves::TryTakingFolder() && OpenSaves::KeepOnly(mine) ? 'y' : 'n';
        (void)!write(ready[1], &opened, 1);
        // The child keeps its claims until it is killed, and so never runs the checks below.
        pause();
    }
    char opened = 0;
    // Blocks until the child has reported, so that the checks do not run ahead of its claims.
    ASSERT_EQ(read(ready[0], &opened, 1), 1);
    EXPECT_EQ(opened, 'y');
    EXPECT_TRUE(OpenSaves::IsOpenElsewhere(both[0]));
    EXPECT_FALSE(OpenSaves::IsOpenElsewhere(both[1]));
    // The link is followed to A.wld, which the child has open.
    EXPECT_TRUE(OpenSaves::IsOpenElsewhere(link));
    EXPECT_FALSE(OpenSaves::KeepOnly(both));
    EXPECT_FALSE(OpenSaves::TryTakingFolder());

    // The child gets no chance to let go of anything, so its claims have to lapse with the
    // process. Waiting for it makes sure that it has ended before they are tried again.
    kill(other, SIGKILL);
    waitpid(other, nullptr, 0);
    EXPECT_TRUE(OpenSaves::KeepOnly(both));
    EXPECT_FALSE(OpenSaves::IsOpenElsewhere(both[0]));
    EXPECT_TRUE(OpenSaves::TryTakingFolder());
}

INSTANTIATE_TEST_SUITE_P(WithTheirLocksInAFileOf, OpenSavesTest, testing::Bool(),
                         [](const auto& info) { return info.param ? "Root" : "Ones_Own"; });

TEST(FileCompressor, CompressesOnlySavesAndOnlyWhenItPays) {
    const Log::Capture log;
    const Bytes plain(1000, 7);
    const Bytes packed = FileCompressor::CompressFile("x.wld", plain);
    // After the first four bytes comes the unpacked length, lowest byte first: E8 03 00 00 is
    // 0x3E8, or 1000.
    EXPECT_THAT(std::span(packed).first(8), testing::ElementsAre(0x7E, 0x22, 0xA2, 0x1A, 0xE8, 0x03, 0, 0));
    EXPECT_EQ(FileCompressor::DecompressFile("x.wld", packed), plain);

    // The extension is compared with its case, so .WLD is not packed. Three bytes stay as they are
    // because the header alone takes eight, and a .map file is handed back untouched even if its
    // contents are packed.
    EXPECT_EQ(FileCompressor::CompressFile("x.WLD", plain), plain);
    EXPECT_EQ(FileCompressor::CompressFile("x.plr", {1, 2, 3}), (Bytes{1, 2, 3}));
    EXPECT_EQ(FileCompressor::DecompressFile("x.map", packed), packed);
    EXPECT_TRUE(log.Errors().empty());
}

TEST(FileCompressor, DamagedFilesYieldNothing) {
    // Bytes 4 to 7 hold the length, 1000. Lowering byte 4 makes it 999, one less than the stream
    // yields. Setting byte 7 to 0x7F claims over two thousand million bytes, and 0xFF makes the
    // number negative when read as signed. Six bytes end inside the header.
    const std::pair<const char*, void (*)(Bytes&)> damages[] = {
        {"short header", [](Bytes& file) { file.resize(6); }},
        {"stream cut off", [](Bytes& file) { file.resize(file.size() - 5); }},
        {"shorter than the stream", [](Bytes& file) { file[4]--; }},
        {"absurd length", [](Bytes& file) { file[7] = 0x7F; }},
        {"negative length", [](Bytes& file) { file[7] = 0xFF; }},
    };
    for (const auto& [name, damage] : damages) {
        // A fresh capture for each case, so that each must log exactly one error of its own.
        const Log::Capture log;
        Bytes file = FileCompressor::CompressFile("x.plr", Bytes(1000, 7));
        damage(file);
        EXPECT_EQ(FileCompressor::DecompressFile("x.plr", file), std::nullopt) << name;
        EXPECT_THAT(log.Errors(), testing::ElementsAre("Failed to decompress")) << name;
    }
}

} // namespace
} // namespace sod
