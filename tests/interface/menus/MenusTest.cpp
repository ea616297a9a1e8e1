/*
 * Covers the text rules of the menus and the way their choices reach the disk: the order of names,
 * typed seeds, save files and settings pages. The settings tests share helpers that visit the
 * pages, put a row's value into text and move it to another value. With these, a test can compare
 * rows before and after a reset or a trip through the file without knowing what a row controls.
 * Tests of saves and settings boot a game first, because they go through its global state and
 * folders.
 */
#include "base/core/Utf16.h"
#include "engine/Files.h"
#include "engine/input/Input.h"
#include "framework/platform/files/SavePaths.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerFileData.h"
#include "game/saves/Preferences.h"
#include "game/saves/SaveLists.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Menu.h"
#include "game/state/WorldGenFlags.h"
#include "game/worldgen/pipeline/SpecialSeeds.h"
#include "interface/menus/GUIPlayerSelectMenu.h"
#include "interface/menus/GUISettingsOverlay.h"
#include "interface/menus/creation/NewWorld.h"
#include "interface/menus/saves/GUIMenuNameEdit.h"
#include "interface/menus/saves/NaturalOrder.h"
#include "interface/menus/settings/GUIPulldownSetting.h"
#include "interface/menus/settings/GUISliderSetting.h"
#include "interface/menus/settings/GUIToggleSetting.h"
#include "support/BootedGame.h"
#include "support/OldCharacters.h"
#include <filesystem>
#include <gtest/gtest.h>

namespace sod {

namespace {

TEST(NaturalOrderTest, ComparesNumbersByValueAndIgnoresCase) {
    // Strictly ascending, and neighbours are compared both ways round. "World 2" precedes "World
    // 010" because 2 is less than 10, while "World 010" and "World 10" have equal numbers and
    // still need a fixed order. "É" comes before "w", which a comparison of bytes would not give.
    const char* const ordered[] = {"", "Ébène", "world 1", "World 2", "World 010", "World 10", "World 10b", "worlds"};
    for (std::size_t index = 1; index < std::size(ordered); index++) {
        EXPECT_EQ(CompareNatural(ordered[index - 1], ordered[index]), -1) << ordered[index];
        EXPECT_EQ(CompareNatural(ordered[index], ordered[index - 1]), 1) << ordered[index];
    }
    // Case is ignored for accented letters too, not just for ASCII.
    EXPECT_EQ(CompareNatural("Ébène 7", "éBÈNE 7"), 0);
}

TEST(NewWorldTest, ASharedSeedSetsTheOptionsThatItCan) {
    using Options = std::tuple<int, int, int, std::string>;
    const std::pair<const char*, Options> cases[] = {
        {"3.4.1.7", {2, 3, 0, "7"}},
        {"4.2.2.99", {1, 1, 1, "99"}},
        {"a.b.c.d", {1, 0, -1, "d"}},
        {"1.1.1.twenty letters sharp", {0, 0, 0, "twenty letters sharp"}},
        {"twenty letters sharp, and more", {1, 0, -1, "twenty letters sharp"}},
        {" 1.2.3 ", {1, 0, -1, "1.2.3"}}};
    for (const auto& [typed, wanted] : cases) {
        NewWorldOptions options{.newWorldSeed = typed};
        options.ProcessNewWorldSeed();
        EXPECT_EQ(Options(options.worldSize, options.difficulty, options.evilType, options.newWorldSeed), wanted);
    }
}

TEST(NewWorldTest, AHiddenModeDoesNotOutlastItsSeed) {
    // The flags are static, so the guard processes another seed when the test ends, even after a
    // failure, to keep them from reaching later tests.
    const ScopeGuard plain([] { WorldGen::ProcessSpecialSeeds(""); });
    WorldGen::ProcessSpecialSeeds("Run Caged Elk");
    EXPECT_TRUE(WorldGen::everythingWorldGen && WorldGen::goFlintWorldGen);
    // Nothing is reset in between: processing a seed has to clear the flags of the one before.
    WorldGen::ProcessSpecialSeeds("FED BIG OWLS");
    EXPECT_TRUE(WorldGen::fedBigOwls);
    EXPECT_FALSE(WorldGen::everythingWorldGen || WorldGen::goFlintWorldGen);
}

TEST(SaveNamesTest, NoNameLeavesItsFolderOrReplacesAnotherSave) {
    const BootedGame game;
    // Names that climb out of a folder, hold separators or a zero byte, or could fall together
    // once characters are replaced, such as "a.b" and "a_b". The repeated "a_b" needs two files
    // for one name, and "a_b2" could clash with a numbered copy of it. The last name is 20
    // characters but 80 bytes in UTF-8.
    const std::string names[] = {"",
                                 ".",
                                 "..",
                                 "../../x",
                                 "/etc/x",
                                 "a\\b",
                                 "a.b",
                                 "a b",
                                 "a_b",
                                 "a_b",
                                 "a_b2",
                                 "Zoë",
                                 "x.plr",
                                 std::string("a\0b", 3),
                                 "{0}%s",
                                 "[i:8]",
                                 ToUtf8(std::u32string(20, U'\U0001F344'))};
    // A multiset, because "a_b" is expected twice; the paths below go into a set, because none may
    // repeat.
    std::multiset<std::string> wanted;
    std::set<std::string> worldFiles;
    for (const std::string& name : names) {
        const auto character = std::make_shared<Player>();
        character->name = name;
        // This writes the file at once, so the next character already finds the path taken.
        const std::filesystem::path characterFile = PlayerFileData::CreateAndSave(character)->Path;
        EXPECT_EQ(characterFile.parent_path(), Main::PlayerPath()) << name;
        // A control character is nothing to show.
        wanted.insert(name == std::string("a\0b", 3) ? "ab" : name);

        const std::string worldFile = Main::GetWorldPathFromName(name, false);
        EXPECT_EQ(std::filesystem::path(worldFile).parent_path(), Main::WorldPath()) << name;
        EXPECT_TRUE(worldFiles.insert(worldFile).second) << name;
        // Asking for a world's path creates no file. Without this one the second "a_b" would have
        // no reason to get another path.
        engine::Files::ReplaceText(worldFile, "taken");
    }

    Main::LoadPlayers();
    std::multiset<std::string> listed;
    for (const auto& character : Main::PlayerList()) {
        listed.insert(character->Player()->name);
    }
    // A save that replaced another would leave a name missing here. The names come from inside the
    // files, so they are whole even where the file name had to differ.
    EXPECT_EQ(listed, wanted);
}

TEST(SaveNamesTest, ACharacterOfAnEarlierReleaseIsListedFromTheFileThatItsNewNameIsIn) {
    BootedGame game;
    // Placed in the old folder before loading, so that LoadPlayers has to take it over into the
    // current one.
    engine::Files::Replace(Main::OldPlayerPath() + "/Mara.player", oldfiles::MobileFile{13}.Write());
    Main::LoadPlayers();
    Main::menuMode() = MenuModes::PlayerSelect;
    GUIInstance::Active->GUIPlayerSelectMenu->SelectedItem = 0;
    // The rename goes through the menu: the selected row names the character, the edit starts with
    // the new text and Return confirms it within the next few frames.
    GUIInstance::Active->GUIMenuNameEdit->Enable("Maravella");
    engine::InputFeed::Key(KeyCode::Return, true);
    engine::InputFeed::Key(KeyCode::Return, false);
    game.Step(5);

    const std::string& path = Main::PlayerList()[0]->Path;
    // The file keeps the name it was given when taken over; only the name stored in it changes.
    // The list therefore has to go on pointing to Mara.plr.
    EXPECT_EQ(path, Main::PlayerPath() + "/Mara.plr");
    // Read from disk again, since the list could show the new name without its being saved.
    EXPECT_EQ(Player::GetFileData(path, false)->Name, "Maravella");
}

/// What the row says; nothing for one that has no value.
std::string Shown(const GUISettingEntry& row) {
    if (const auto* toggle = dynamic_cast<const GUIToggleSetting*>(&row)) {
        return toggle->GetOption() + (toggle->GetSelected() ? " on" : " off");
    }
    if (const auto* slider = dynamic_cast<const GUISliderSetting*>(&row)) {
        // With three decimals, smaller differences between two floats do not count as a change.
        return fmt::format("{} {} {:.3f}", slider->GetTitle(), slider->GetStringValue(), slider->GetValue());
    }
    const auto* list = dynamic_cast<const GUIPulldownSetting*>(&row);
    // A row of another kind gives the same text before and after, so comparisons pass it over.
    return list != nullptr ? list->GetTitle() + " " + list->GetValue() : "";
}

// Moves a row to another value where it can. A second call takes a toggle back to where it was,
// leaves a slider at 0.8 and swaps a list between its first two options. Language is left alone,
// as are rows of other kinds.
void Change(const GUISettingEntry& row) {
    if (const auto* toggle = dynamic_cast<const GUIToggleSetting*>(&row)) {
        toggle->Toggle();
    } else if (const auto* slider = dynamic_cast<const GUISliderSetting*>(&row)) {
        slider->SetValue(0.8f);
    } else if (const auto* list = dynamic_cast<const GUIPulldownSetting*>(&row);
               list != nullptr && row._id != GUISettingID::Language) {
        // From the first option to the second, and from any other back to the first, so a list
        // needs two options.
        list->SetOption(list->GetValue() == list->GetOption(0) ? 1 : 0);
    }
}

template <class Visit>
void ForEachSettingsPage(Visit visit) {
    GUISettingsOverlay& pages = *GUIInstance::Active->GUISettingsOverlay;
    // TouchCursor is taken for the last category; one added after it would not be visited.
    for (int page = 0; page <= static_cast<int>(GUISettingsOverlay::Category::TouchCursor); page++) {
        // Has to come before the visit, which reads the rows of the chosen category from the
        // overlay.
        pages.SetCategory(static_cast<GUISettingsOverlay::Category>(page));
        visit(pages);
    }
}

TEST(SettingsPagesTest, EverySettingIsSavedAndLoadedAgain) {
    const BootedGame game;
    int tried = 0;
    ForEachSettingsPage([&](GUISettingsOverlay& page) {
        for (const auto& row : page._categorySettings) {
            if (CursorColourPart::Of(row->_id)) {
                // The file has the colour, and a white one has no hue.
                continue;
            }
            const std::string before = Shown(*row);
            Change(*row);
            const std::string chosen = Shown(*row);
            // A failed ASSERT leaves only the lambda, so the next page is still tried.
            ASSERT_TRUE(Main::SaveSettings());
            // Moves the value in memory away from the saved one, so that loading has something to
            // bring back. A slider stays at 0.8 here, which is why the page is reset as well.
            Change(*row);
            page.ResetPageSettings();
            Main::LoadSettings(true);
            EXPECT_EQ(Shown(*row), chosen);
            // Counts the rows whose value really changed. The limit below keeps the test from
            // passing when hardly any row can be changed.
            tried += before != chosen;
        }
    });
    EXPECT_GT(tried, 60);
}

TEST(SettingsPagesTest, APowerThatTheServerForbidsIsNotOffered) {
    const BootedGame game;
    const GUISettingsOverlay& pages = *GUIInstance::Active->GUISettingsOverlay;
    EXPECT_FALSE(pages.IsDisabled(GUISettingID::GodMode));
    // Changed after the overlay exists, so IsDisabled has to look up the permission when it is
    // asked.
    CreativePowerManager::Instance().GetPower<CreativePowers::GodmodePower>().CurrentPermissionLevel =
        PowerPermissionLevel::LockedForEveryone;
    EXPECT_TRUE(pages.IsDisabled(GUISettingID::GodMode));
    EXPECT_FALSE(pages.IsDisabled(GUISettingID::TimeFrozen));
}

TEST(SettingsPagesTest, AResetGivesBackWhatANewUserHas) {
    const BootedGame game;
    ForEachSettingsPage([](GUISettingsOverlay& page) {
        List<std::string> usual;
        for (const auto& row : page._categorySettings) {
            // Rows are matched by their place later on, so their order must survive the changes
            // and the reset.
            usual.Add(Shown(*row));
        }
        for (const auto& row : page._categorySettings) {
            Change(*row);
        }
        // One call after all rows have changed, so the reset has to cover the whole page.
        page.ResetPageSettings();
        for (int place = 0; place < usual.Count(); place++) {
            const GUISettingEntry& row = *page._categorySettings[place];
            // These have nothing usual.
            if (row._id != GUISettingID::ActiveVCProfile && row._id != GUISettingID::Controls) {
                EXPECT_EQ(Shown(row), usual[place]);
            }
        }
    });
}

/// The file is of an earlier release, and in it hardly anything is as usual. Later settings only add to it.
TEST(SettingsPagesTest, AStoredFileIsReadAndWrittenAsItWas) {
    const BootedGame game;
    // The path is relative, so the test has to run from the directory that contains "tests".
    Preferences stored("tests/interface/menus/config.json");
    ASSERT_TRUE(stored.Load());
    // A copy goes into the game's own folder, since saving overwrites the file there; the original
    // stays as the measure.
    engine::Files::ReplaceText(Main::SavePath() + "/config.json",
                               engine::Files::ReadText("tests/interface/menus/config.json"));
    Main::LoadSettings(true);
    ASSERT_TRUE(Main::SaveSettings());
    for (const std::string& key : stored.GetAllKeys()) {
        EXPECT_EQ(Main::Configuration().Get(key, ""), stored.Get(key, "")) << key;
    }
}

TEST(SettingsPagesTest, AStoredNumberThatNoOptionHasStandsForTheFirst) {
    const BootedGame game;
    // 9 lies beyond the options and -3 before them. Both load as the first option, and saving
    // writes 0 over the stored number.
    engine::Files::ReplaceText(Main::SavePath() + "/config.json",
                               R"({"TouchSmartCursorMode": 9, "ControllerAimAndUseMode": -3})");
    Main::LoadSettings(true);
    ASSERT_TRUE(Main::SaveSettings());
    for (const char* key : {"TouchSmartCursorMode", "ControllerAimAndUseMode"}) {
        EXPECT_EQ(Main::Configuration().Get(key, ""), "0") << key;
    }
}

} // namespace

} // namespace sod
