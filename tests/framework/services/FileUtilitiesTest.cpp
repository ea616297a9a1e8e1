#include "framework/services/FileUtilities.h"
#include "base/core/ScopeGuard.h"
#include "framework/platform/files/FileManager.h"
#include "framework/platform/social/CloudSocialModule.h"
#include "framework/platform/users/PlatformUser.h"

#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

namespace sod {
namespace {

using namespace FileUtilities;

struct FakeCloud : CloudSocialModule {
    OrderedMap<std::string, std::vector<uint8_t>> files;
    bool full = false;

    bool HasFile(const std::string& path) override { return files.ContainsKey(path); }
    std::vector<uint8_t> Read(const std::string& path) override { return files.At(path); }
    bool Delete(const std::string& path) override { return files.Remove(path); }
    bool Write(const std::string& path, std::span<const uint8_t> data) override {
        if (!full) {
            files.Set(path, {data.begin(), data.end()});
        }
        return !full;
    }
};

class FileUtilitiesTest : public testing::Test {
protected:
    FileUtilitiesTest() { FileManager::SynchroniseFiles(); }
    ~FileUtilitiesTest() override { std::filesystem::remove_all(folder); }

    const std::string folder = fmt::format("{}file-utilities-{}/", testing::TempDir(), getpid());
    const std::string first = folder + "new/first.txt";
    const std::string second = folder + "second.txt";
    PlatformUser user;
    FileManager files{user, true};
    ScopedValue<FileManager*> current{FileManager::Instance, &files};
};

TEST_F(FileUtilitiesTest, KeepsTextThatIsNotAscii) {
    WriteAllText(first, "Zoë 世界");
    EXPECT_EQ(ReadAllText(first), "Zoë 世界");
}

TEST_F(FileUtilitiesTest, MovesDeleteOnlyWhatWasCopied) {
    WriteAllText(first, "one");
    WriteAllText(second, "two");
    Move(first, second, false, false);
    Move(first, first, false);
    EXPECT_EQ(ReadAllText(first) + ReadAllText(second), "onetwo");
    Move(first, second, false);
    EXPECT_FALSE(Exists(first, false));
    EXPECT_EQ(ReadAllText(second), "one");
}

TEST_F(FileUtilitiesTest, AFailedUploadKeepsTheLocalFile) {
    WriteAllText(first, "one");
    EXPECT_FALSE(MoveToCloud(first, "remote"));

    const auto cloud = std::make_shared<FakeCloud>();
    const ScopedValue installed(SocialAPI::Cloud, cloud);
    cloud->full = true;
    EXPECT_FALSE(MoveToCloud(first, "remote"));
    EXPECT_TRUE(Exists(first, false));

    cloud->full = false;
    EXPECT_TRUE(MoveToCloud(first, "remote"));
    EXPECT_FALSE(Exists(first, false));
    EXPECT_TRUE(MoveToLocal("remote", second));
    EXPECT_EQ(ReadAllText(second), "one");
}

TEST(FilePaths, SplitAtEitherSlashAndTheLastDot) {
    struct Case {
        const char *path, *folder, *name;
    };
    const Case cases[] = {{"saves/world1.wld", "saves/", "world1"},
                          {"a.tar.gz", "", "a.tar"},
                          {"a.b\\.cfg", "a.b\\", ".cfg"},
                          {"x/name.", "x/", "name"},
                          {"saves/", "saves/", ""}};
    for (const auto& [path, folder, name] : cases) {
        EXPECT_EQ(GetParentFolderPath(path), folder);
        EXPECT_EQ(GetFileName(path, false), name);
        EXPECT_EQ(folder + GetFileName(path, true), path);
    }
    EXPECT_EQ(WildcardToRegex("*.w?d"), "^.*\\.w.d$");
}

} // namespace
} // namespace sod
