/*
 * Saves, alters and reloads the user's page arrangements as JSON. LoadConfiguration(false) returns
 * to the built-in arrangement and LoadConfiguration(true) brings in the file, so the tests call
 * the first to wipe their changes and the second to see what the file restores. A file that cannot
 * be used is expected beside the original with ".bad" added to its name.
 */
#include "engine/Files.h"
#include "framework/platform/files/SavePaths.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "interface/core/InterfaceStyles_Layout.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "interface/pages/GUIPageIcons.h"
#include "support/RunningGame.h"

namespace sod {
namespace {

class InterfaceProfileTest : public testing::Test {
protected:
    // The body runs after the members are set up, so the game is running and styles is bound by
    // then.
    InterfaceProfileTest() { styles.LoadConfiguration(false); }

    static InterfaceProfile_Layout& Slot(int index) { return *InterfaceStyles_Layout::CustomProfiles[index]; }

    RunningGame game;
    InterfaceStyles_Layout& styles = *InterfaceStyles_Layout::Instance;
    std::string path = Main::SavePath() + "/InterfaceProfiles.json";
};

TEST_F(InterfaceProfileTest, AnArrangementSurvivesSavingAndLoading) {
    Slot(0).VerticalResolution = 600;
    Slot(0).LeftGroupings[0]->Location = {33, 44};
    Slot(0).SetCollapsed(PageCategory::Crafting, false);
    // A copy of its own, because the slot is overwritten by the loads that follow.
    InterfaceProfile_Layout saved;
    saved.Copy(Slot(0), true);
    styles.SaveConfiguration();

    styles.LoadConfiguration(false);
    // Shows that the changes are really gone. Otherwise the comparison after the second load would
    // prove nothing.
    EXPECT_FALSE(Slot(0).IsSame(saved, false));
    styles.LoadConfiguration(true);
    EXPECT_TRUE(Slot(0).IsSame(saved, false));
    EXPECT_FALSE(Slot(0).IsCollapsed(PageCategory::Crafting));
    EXPECT_FALSE(engine::Files::Exists(path + ".bad"));
}

TEST_F(InterfaceProfileTest, APageOfALaterReleaseIsLeftOut) {
    Slot(0).LeftGroupings[0]->Location = {33, 44};
    Slot(0).SetCollapsed(PageCategory::Crafting, false);
    InterfaceProfile_Layout saved;
    saved.Copy(Slot(0), true);
    styles.SaveConfiguration();
    std::string text = engine::Files::ReadText(path);
    // The unknown name goes right behind the opening bracket of the first such list. It brings its
    // own comma, so the list must not be empty.
    for (const std::string_view list : {R"("AllowedCategories": [)", R"("SettingEntries": [)"}) {
        text.insert(text.find(list) + list.size(), R"("Weaving", )");
    }
    // 14 is the length of the searched text, which puts the new entry just inside the brace. The
    // 25 below likewise leads to the first letter of the value, which is then replaced up to its
    // closing quote.
    text.insert(text.find(R"("Collapsed": {)") + 14, R"("Weaving": true, )");
    const std::size_t selected = text.find(R"("LastSelectedCategory": ")") + 25;
    text.replace(selected, text.find('"', selected) - selected, "Weaving");
    engine::Files::ReplaceText(path, text);

    styles.LoadConfiguration(false);
    styles.LoadConfiguration(true);
    EXPECT_TRUE(Slot(0).IsSame(saved, false));
    EXPECT_FALSE(engine::Files::Exists(path + ".bad"));
}

TEST_F(InterfaceProfileTest, ADamagedFileIsCopiedAsideAndTheDefaultsStay) {
    // Not JSON at all, a null where a list belongs, a list without groups, and an unknown anchor.
    // Each must leave the Compact defaults in the slot, and the copy set aside must hold the text
    // of the current round, not of the one before.
    for (const std::string text : {"{ not json", R"({"Profiles": [{"Left": null}]})", R"({"Profiles": [{"Left": []}]})",
                                   R"({"Profiles": [{"Left": [{"Anchor": "Sideways"}]}]})"}) {
        engine::Files::ReplaceText(path, text);
        styles.LoadConfiguration(true);
        EXPECT_TRUE(Slot(0).IsSame(*styles.GetDefaultProfile("Compact"), false)) << text;
        EXPECT_EQ(engine::Files::ReadText(path + ".bad"), text);
    }
}

TEST_F(InterfaceProfileTest, AChestThatNoGroupAllowsGoesToTheSecondLeftGroup) {
    GUIPageIconGrouping& group = *Slot(0).LeftGroupings[1];
    // The chest is not among the allowed pages, yet it must end up in this group once a chest is
    // open.
    group.AllowedCategories = {PageCategory::Crafting, PageCategory::Housing, PageCategory::PVP};
    group.SettingEntries = {SettingCategory::Bestiary, SettingCategory::Map};
    Main::LocalPlayer().chest = -2;
    Slot(0).RefreshAllItems();
    EXPECT_EQ(Slot(0).GetCategoryGrouping(PageCategory::Chest, true), &group);
    // Of the two setting entries the group lists, the refresh keeps the Bestiary and leaves out
    // the Map.
    EXPECT_EQ(group._settings, List{SettingCategory::Bestiary});
}

} // namespace
} // namespace sod
