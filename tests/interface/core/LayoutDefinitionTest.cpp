/*
 * Checks the binary layout data and the lookups built on it. The data must come out byte for byte
 * as it was read, with each field behind a checksum of its name, and damaged data must be refused.
 * Layout variants follow the flags of the page icons, and setting categories are found by name,
 * with a few names that lead to a differently named field.
 */
#include "engine/Resources.h"
#include "interface/core/GUIInstance.h"
#include "interface/core/LayoutType.h"
#include "interface/core/PageCategory.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/ControllerMappingsCategories_Layout.h"
#include "interface/layouts/KeyboardMappingsCategories_Layout.h"
#include "interface/layouts/SettingsOverlayOptionCategories_Layout.h"
#include "interface/layouts/WireUI_Layout.h"
#include "interface/menus/GUISettingID.h"
#include "interface/pages/GUIPageIcons.h"
#include "support/RunningGame.h"

namespace sod {
namespace {

// A colour and a list are enough to show how fields follow one another in the data.
struct Sample {
    Color Location{10, 20, 30, 255};
    List<PageCategory> Pages{PageCategory::Chest};

    LAYOUT_FIELDS(Location, Pages)
};

std::vector<std::uint8_t> Written() {
    BinaryWriter writer;
    LayoutDefinition::SerialiseAtPath(writer, LayoutDefinition::UIDefinitions);
    return writer.ToArray();
}

TEST(LayoutDefinition, TheResourceSurvivesReadingAndWriting) {
    Log::Capture log;
    LayoutDefinition::LoadReleaseLayout();
    // Written gives what is loaded at the moment, so the resource has to be loaded first.
    EXPECT_TRUE(Written() == engine::Resources::LoadBytes("Content/UILayout"));
    EXPECT_TRUE(log.Errors().empty() && log.Warnings().empty());
}

TEST(LayoutDefinition, FieldsAreStoredBehindTheChecksumsOfTheirNames) {
    Sample sample;
    BinaryWriter writer;
    LayoutDefinition::SaveFields(writer, LayoutValue::Of(sample));
    std::vector<std::uint8_t> bytes = writer.ToArray();
    // Four bytes of checksum, then the colour with its alpha in front: 255, 10, 20, 30. The check
    // after this one starts at byte 12, past the checksum of the second field.
    EXPECT_EQ(std::vector(bytes.begin(), bytes.begin() + 8),
              (std::vector<std::uint8_t>{0xCB, 0x89, 0x9E, 0x5E, 255, 10, 20, 30}));
    EXPECT_EQ(std::vector(bytes.begin() + 12, bytes.end()),
              (std::vector<std::uint8_t>{1, 0, 0, 0, 0x47, 0x28, 0xB4, 0x59, 3, 0, 0, 0}));

    Log::Capture log;
    // Spoils the checksum of Location. The mismatch is logged, but reading goes on, and the single
    // page can come only from the data because the list is cleared first.
    bytes[0]++;
    sample.Pages.Clear();
    BinaryReader reader(bytes);
    LayoutDefinition::LoadFields(reader, LayoutValue::Of(sample));
    EXPECT_TRUE(log.Contains("UID mismatch!"));
    EXPECT_EQ(sample.Pages.Count(), 1);
}

TEST(LayoutDefinition, DamagedDataIsRefused) {
    std::vector<std::uint8_t> data = *engine::Resources::LoadBytes("Content/UILayout");
    // Data that ends too early and data with a wrong byte near its start are told apart by the
    // type of the exception.
    EXPECT_THROW(LayoutDefinition::LoadReleaseLayout(std::span(data).first(200)), IOException);
    data[1] = '?';
    EXPECT_THROW(LayoutDefinition::LoadReleaseLayout(data), InvalidDataException);
}

TEST(LayoutDefinition, VariantsFollowThePageStyleAndSide) {
    RunningGame game;
    GUIPageIcons& pages = *GUIInstance::Active->GUIPageIcons;
    // The instance is chosen anew at each call, so changing a flag is enough to get another
    // variant.
    pages.UsePageLeftStyle = true;
    EXPECT_EQ(&Chest_Layout::Instance(), Chest_Layout::InstanceConsoleLeft);
    pages.UsePageLeftStyle = false;
    EXPECT_TRUE(Chest_Layout::Instance().RightPageController());
    EXPECT_EQ(WireUI_Layout::Instance().name, "WiringUI4Page");
    pages.UseConsoleStyle = false;
    EXPECT_EQ(&Chest_Layout::Instance(), Chest_Layout::InstanceNormal);
}

TEST(SettingCategories, EntriesAreFoundByNameWithTheirExceptions) {
    SettingsOverlayOptionCategories_Layout overlay;
    // The orders serve as marks that tell which field a lookup reached.
    overlay.MouseCursorValue.SortOrder = 1;
    overlay.TouchCursorBorderValue.SortOrder = 2;
    overlay.SmartCursorModeToggleHold.SortOrder = 3;
    overlay.MouseCursor.SortOrder = 4;
    using enum GUISettingID;
    // The first three names lead to fields named differently, for example MouseCursorH to
    // MouseCursorValue. TimeDawn was given no order and yields 0.
    for (const auto& [id, expected] :
         {std::pair{MouseCursorH, 1}, {TouchCursorBorderO, 2}, {SmartCursorMode, 3}, {MouseCursor, 4}, {TimeDawn, 0}}) {
        SettingsOverlayOptionCategories_Layout::Category category{};
        // Starts at -1, so even the 0 of TimeDawn must have been written by the lookup.
        int order = -1;
        overlay.GetCategorySetup(id, category, order);
        EXPECT_EQ(order, expected);
    }

    Log::Capture log;
    MappingCategory category{};
    int order = -1;
    ControllerMappingsCategories_Layout pad;
    pad.MappingSettings.ToggleEmotes.SortOrder = 5;
    // The pad asks for this field as EmotesToggle. The field's own name finds nothing, which sets
    // the order to 0 and logs a message.
    pad.GetCategorySetup("EmotesToggle", category, order);
    EXPECT_EQ(order, 5);
    pad.GetCategorySetup("ToggleEmotes", category, order);
    EXPECT_TRUE(order == 0 && log.Contains("Missing category setup for:ToggleEmotes"));
    KeyboardMappingsCategories_Layout keys;
    keys.MappingSettings.Left.SortOrder = 6;
    // One name covers the whole movement axis, and the index 7 picks the field Left from it.
    keys.GetCategorySetup("KeyboardMovementAxis", 7, category, order);
    EXPECT_EQ(order, 6);
}

} // namespace
} // namespace sod
