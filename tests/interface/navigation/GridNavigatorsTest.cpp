/*
 * Moves selections through grids and menu rows and checks where they land and how far the page
 * scrolls. The fixture owns the grid layout and the scroll position, and navigators reach both
 * through callbacks, so a test can change or read them between moves. Menu rows, half-empty last
 * lines and scrolling each have their own test.
 */
#include "interface/navigation/GridNavigators.h"

#include "interface/core/GUIInstance.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/navigation/GUIControllerPageGroup.h"
#include "interface/pages/GUIPageIconGrouping.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

constexpr Vector2 kUp{0.0f, -1.0f};
constexpr Vector2 kDown{0.0f, 1.0f};
constexpr Vector2 kRight{1.0f, 0.0f};

class GridNavigatorsTest : public testing::Test {
protected:
    // The navigator reads the fixture's scroll position through one callback and writes it through
    // another. The number of items is captured by value, since the callback is called after this
    // method has returned.
    GUIControllerDynamicGridNavigator Scrolling(int items, int perLine, int visible) {
        grid.ItemLineCount = perLine;
        grid.ItemCount = visible;
        return {&page,
                layout,
                [items] { return items; },
                [] { return 1.0f; },
                [this] { return scrolled; },
                [this](float offset) { scrolled = offset; },
                nullptr,
                nullptr};
    }

    GuiStage stage;
    GUIPageContentController page{PageCategory::Map};
    ItemGrid_Layout grid;
    // Hands out the fixture's own grid by reference, so counts set later are seen at the next
    // call.
    GUIControllerGridNavigator::GetGrid layout = [this]() -> const ItemGrid_Layout& { return grid; };
    float scrolled = 0;
};

TEST_F(GridNavigatorsTest, MenusSkipTheirEmptyRows) {
    grid.ItemLineCount = 8;
    GUIControllerStaticGridNavigator navigator(&page, layout, [] { return 1.0f; }, [] { return 2; }, [] { return 1; });
    navigator.NavigateInto(100, 3);
    EXPECT_TRUE(navigator.InMenu());
    EXPECT_EQ(navigator.menuRow, 1);
    navigator.Navigate(kDown);
    // Rows 2 and 3 are passed over on the way down, and again on the way back up.
    EXPECT_EQ(navigator.menuRow, 4);
    navigator.Navigate(kUp);
    EXPECT_EQ(navigator.menuRow, 1);

    GUIPageIconGrouping group;
    group._settings = {SettingCategory::Map, SettingCategory::Chat};
    group.MenuController()->ClampMenuItem(true);
    EXPECT_EQ(group.MenuController()->MenuRow, 3);
}

TEST_F(GridNavigatorsTest, TheSelectionNeverLandsOnAnEmptyCell) {
    // Ten items at four to a line leave two on the last. Below item 7 would be 11, which does not
    // exist, so Down stays put. Right of 9 would be 10, also missing, and the selection goes to 6,
    // which is in that column one line higher.
    auto navigator = Scrolling(10, 4, 20);
    navigator.Activate(7);
    navigator.Navigate(kDown);
    EXPECT_TRUE(navigator.isSelectedItem(7));
    navigator.Activate(9);
    navigator.Navigate(kRight);
    EXPECT_TRUE(navigator.isSelectedItem(6));
}

TEST_F(GridNavigatorsTest, ScrollingKeepsARowOfMarginUnlessThePageIsDragged) {
    auto navigator = Scrolling(40, 5, 15);
    GUIInstance::Active->GUIKeyboardMappings->SetKeyboardEnabled(true);
    navigator.Activate(12);
    EXPECT_EQ(scrolled, 0) << "a mouse finds everything where it was";
    GUIInstance::Active->GUIKeyboardMappings->SetKeyboardEnabled(false);
    navigator.Activate(30);
    EXPECT_EQ(navigator.scrollOffset, 5);
    EXPECT_EQ(scrolled, 5 * 52 + 4 * 4);
    navigator.Navigate(kUp);
    // Up moves by a whole line, from item 30 to 25, the first of its line.
    EXPECT_EQ(navigator.GetSelectedItemRegion(), Rectangle(20, 76, 52, 52));
    navigator.DisableScrollUntilChange();
    // The page is moved by hand, and UpdateScroll leaves it there instead of going back to the
    // selection.
    scrolled = 10;
    navigator.UpdateScroll();
    EXPECT_EQ(scrolled, 10);
}

} // namespace
} // namespace sod
