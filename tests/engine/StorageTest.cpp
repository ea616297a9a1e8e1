/*
 * Checks on real temporary folders how files are replaced, how resource names are resolved and
 * which settings survive a reload. Each test builds its own folder and looks at the disk
 * afterwards, since leftovers, links and permissions do not show in what a call returns. The tests
 * of the files and of the settings first store a good state and then check that a failed or
 * unsaved change has not touched it.
 */
#include "engine/Files.h"
#include "engine/Resources.h"
#include "framework/platform/QelPlayerPrefs.h"
#include "support/TempUserData.h"

namespace sod::engine {
namespace {

TEST(EngineFiles, AFailedReplaceIsReportedAndLeavesNothingBehind) {
    const TempUserData folder;
    Files::ReplaceText(folder.Path() + "/taken/inside", "kept");
    // A folder that holds a file cannot be replaced by a file, so this fails at the target itself.
    // The single entry counted below shows that no temporary file stays beside it.
    EXPECT_THROW(Files::ReplaceText(folder.Path() + "/taken", "new"), IOException);
    EXPECT_EQ(Files::ReadText(folder.Path() + "/taken/inside"), "kept");
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.Path()), {}), 1);
    EXPECT_THROW(Files::Read(folder.Path() + "/missing"), FileNotFoundException);
}

TEST(EngineFiles, ReplacingNeverWritesIntoTheOldFile) {
    const TempUserData folder;
    Files::ReplaceText(folder.Path() + "/save", "old");
    // Both names share one file on disk. Writing in place would change the text under both, so
    // "old" under the second name proves that a new file took over the first.
    std::filesystem::create_hard_link(folder.Path() + "/save", folder.Path() + "/same");
    Files::ReplaceText(folder.Path() + "/save", "new");
    EXPECT_EQ(Files::ReadText(folder.Path() + "/save"), "new");
    EXPECT_EQ(Files::ReadText(folder.Path() + "/same"), "old");
}

TEST(EngineFiles, ReplacingKeepsALinkAndWhoMayReadTheFile) {
    namespace fs = std::filesystem;
    const TempUserData folder;
    const std::string save = folder.Path() + "/disk/save";
    const std::string link = folder.Path() + "/link";
    Files::ReplaceText(save, "old");
    fs::permissions(save, fs::perms::owner_read | fs::perms::owner_write);
    // Link targets are relative to the folder of the link. The path from link over inner to
    // disk/save has to be followed to its end, or a link would be replaced instead of the save.
    fs::create_symlink("disk/save", folder.Path() + "/inner");
    fs::create_symlink("inner", link);
    Files::ReplaceText(link, "new");
    EXPECT_TRUE(fs::is_symlink(link));
    EXPECT_EQ(Files::ReadText(save), "new");
    EXPECT_EQ(fs::status(save).permissions(), fs::perms::owner_read | fs::perms::owner_write);

    Files::CheckReplaceable(link);
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.Path() + "/disk"), {}), 1);
    // No file can be created in /proc, not even by root.
    EXPECT_THROW(Files::CheckReplaceable("/proc/save"), IOException);
}

TEST(EngineResources, NamesStayInsideTheContentFolder) {
    const TempUserData folder;
    Files::ReplaceText(folder.Path() + "/Content/Data/Table.csv", "rows");
    Files::ReplaceText(folder.Path() + "/secret.txt", "hidden");
    Folders::OverrideContent(folder.Path() + "/Content");
    const ScopeGuard restore([] { Folders::OverrideContent(""); });

    for (const char* name : {"Data/Table.csv", "Data/Table", "Content\\Data\\Table"}) {
        EXPECT_EQ(Resources::LoadText(name), "rows") << name;
    }
    // A file exists outside the content folder for these names to reach, so a name that got out
    // would be found.
    for (const std::string& name :
         std::vector<std::string>{"../secret", "Data/../../secret.txt", folder.Path() + "/secret"}) {
        EXPECT_FALSE(Resources::Exists(name)) << name;
    }
    EXPECT_THAT(Resources::List("Data"), testing::ElementsAre("Data/Table.csv"));
}

TEST(StoredSettings, OnlyWhatWasSavedComesBackAndKeepsItsType) {
    const TempUserData folder;
    QelPlayerPrefs::SetFloat("timeout", 2);
    QelPlayerPrefs::SetString("user", "Ada");
    QelPlayerPrefs::Save();
    QelPlayerPrefs::SetInt("unsaved", 1);
    StoredSettings::Reload();

    EXPECT_EQ(QelPlayerPrefs::GetFloat("timeout"), 2);
    // A whole number stored as a float is still no int, so the default comes back.
    EXPECT_EQ(QelPlayerPrefs::GetInt("timeout", 7), 7);
    EXPECT_EQ(QelPlayerPrefs::GetString("user"), "Ada");
    EXPECT_FALSE(QelPlayerPrefs::HasKey("unsaved"));
}

} // namespace
} // namespace sod::engine
