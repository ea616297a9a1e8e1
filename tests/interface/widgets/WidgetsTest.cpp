/*
 * Checks the widgets one by one: where they are placed, when they are hit, how their text is
 * broken and how grids and lists arrange their cells. Some tests call the calculation directly,
 * and others draw a frame on the stage and look at the quads or texts that come out. Widgets are
 * drawn anew every frame, and what must last between frames, such as a scale, an offset or a drag,
 * is held by the test and passed in each time.
 */
#include "content/assets/FontAssets.h"
#include "framework/graphics/DrawnText.h"
#include "framework/graphics/SpriteFont.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/controller/GUIControllerInputButton.h"
#include "interface/layouts/ResetSettings_Layout.h"
#include "interface/widgets/GUIButton.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"
#include "support/DrawingStage.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

using GUITransactionButton::InputState;

class WidgetsTest : public testing::Test {
protected:
    // Gives every cell its full size, so that positions in the tests are plain multiples of the
    // cell's size.
    static float Unscaled(int) { return 1; }

    GuiStage stage;
};

TEST_F(WidgetsTest, AnchorsMeasureInwardFromTheirEdge) {
    using LayoutCalculator::GetAnchoredPosition;
    // The stage is 1280 by 720, so 10 and 20 inward from the bottom right corner give 1270 and
    // 700.
    EXPECT_EQ(GetAnchoredPosition(ControlId::Screen, AnchorType::BottomRight, {10, 20}), Vector2(1270, 700));
    // A control that is not known is measured like the screen: 640 + 1 and 360 + 2.
    EXPECT_EQ(GetAnchoredPosition(ControlId{99}, AnchorType::CentreBoth, {1, 2}), Vector2(641, 362));
    // This anchor measures X from the right edge and Y from the top.
    EXPECT_EQ(GetAnchoredPosition(ControlId::Screen, AnchorType{6}, {10, 20}), Vector2(1270, 20));
}

TEST_F(WidgetsTest, AnInterceptorBlocksHitsAndMayRemoveItself) {
    GUIInputRegionManager& regions = *GUIInputRegionManager::Instance;
    regions.SetMousePosition(10, 10, true);
    // The pointer is at 10, where this region ends. The far edge does not belong to a region but
    // the near edge does, so two that touch never both take a hit.
    EXPECT_FALSE(regions.RegisterInputRegion(0, 10, 0, 20));
    // The handler captures the variable by reference because it has no value until the
    // registration returns. It then removes itself while it is being called, which the manager has
    // to bear.
    GUIInputRegionManager::Interceptor popup = regions.RegisterPickingInterceptor([&](Vector2) {
        regions.UnregisterPickingInterceptor(popup);
        return true;
    });
    popup->Active = true;
    // The popup takes the hit, so the region gets none although the pointer is in it, yet the
    // pointer still counts as being over something.
    EXPECT_FALSE(regions.RegisterInputRegion(10, 20, 0, 20));
    EXPECT_TRUE(regions.IsOverRegion());
    // The popup is gone after its one call, and the same region is hit now.
    EXPECT_TRUE(regions.RegisterInputRegion(10, 20, 0, 20));
}

TEST_F(WidgetsTest, TheToleranceAroundAButtonOnlyShrinks) {
    const auto texture = DrawingStage::Solid(100, 50);
    Button_Layout button{
        .Anchor = AnchorType::TopLeft, .Location = {}, .PickBorder = {}, .UseCirclePickingRegion = true};
    // The region follows the image's shape, 50 to the side and 25 up or down from its middle, so
    // 49 across is inside and 26 down is outside.
    EXPECT_TRUE(GUIButton::IsCursorOver({49, 0}, button, texture.get()));
    EXPECT_FALSE(GUIButton::IsCursorOver({0, 26}, button, texture.get()));
    // A point at 65 is 15 beyond the edge and lies within the 20 allowed. The call then lowers the
    // tolerance, so 68, which 20 would have taken in, is missed.
    float tolerance = 20;
    EXPECT_TRUE(GUIButton::IsCursorOverExpanded({65, 0}, button, texture.get(), tolerance));
    EXPECT_FALSE(GUIButton::IsCursorOverExpanded({68, 0}, button, texture.get(), tolerance));
}

TEST_F(WidgetsTest, WordsStayOnTheirButton) {
    // A copy, so that the width set below does not change the shared layout.
    TransactionButton_Layout button = ResetSettings_Layout::Instance->No;
    button.overloadedSize.X = 120;
    float width = 0;
    const ScopedValue<std::function<void(const DrawnText&)>> observer(
        DrawnText::Observer, [&width](const DrawnText& drawn) { width = (drawn.max - drawn.min).X; });
    stage.Frame([&button] {
        float scale = 1;
        GUITransactionButton::Draw(button, nullptr, "HHHH HHHH HHHH", false, scale);
    });
    // The words must fit the button's 120, but must not be shrunk to less than half of it either.
    EXPECT_GT(width, 60);
    EXPECT_LT(width, 120);
}

TEST_F(WidgetsTest, AButtonClicksOnReleaseOrOnPressAndNeverWhileDisabled) {
    TransactionButton_Layout button = ResetSettings_Layout::Instance->Yes;
    // Plays one press in four frames: the pointer rests on the button, goes down, stays down and
    // is let go. The scale is kept through all four, as a caller would keep it.
    const auto press = [&](bool disabled) {
        List<InputState> states;
        float scale = 0;
        for (const bool down : {false, true, true, false}) {
            stage.PointAt(GUITransactionButton::GetRegion(button).Center(), down);
            stage.Frame([&] { states.Add(GUITransactionButton::Draw(button, nullptr, "Yes", disabled, scale)); });
        }
        return states;
    };
    using enum InputState;
    EXPECT_EQ(press(false), (List{Over, Down, Down, Clicked}));
    EXPECT_EQ(press(true), (List{Over, Over, Over, Over}));
    button.ClickOnRelease = false;
    // The click comes with the first frame of the press. The second gives Down, so holding does
    // not click again, and the release gives nothing more.
    EXPECT_EQ(press(false), (List{Over, Clicked, Down, Over}));
}

TEST_F(WidgetsTest, WrappingBreaksAtSpacesAndMarksAndKeepsTagsWhole) {
    String_Layout layout;
    // Room for exactly seven characters of this kind, with 1 to spare for rounding.
    layout.WrapWidth = layout.GetFont().MeasureString("aaa aaa").X + 1;
    // A limit of 0 means no limit, and the empty line between two others is kept. A word without
    // spaces is broken where the line is full, but a tag moves to the next line whole. Past a
    // limit of 2, the second line ends in dots in place of the rest.
    const std::tuple<std::string, int, std::string> cases[] = {
        {"", 0, ""},
        {"aaa aaa aaa", 0, "aaa aaa\naaa"},
        {"aa a aa aa", 0, "aa a aa\naa"},
        {"aaaaaaaaa", 0, "aaaaaa\naaa"},
        {"aaa\n\naaa", 0, "aaa\n\naaa"},
        {"aaaa\uFF0Caaaa", 0, "aaaa\uFF0C\naaaa"},
        {"aaaaa[cb:1]", 0, "aaaaa\n[cb:1]"},
        {"aaa aaa aaa aaa aaa", 2, "aaa aaa\naaa..."},
    };
    for (const auto& [text, maxLines, expected] : cases) {
        layout.MaxLines = maxLines;
        int lines = 0;
        EXPECT_EQ(GUIString::ApplyMultiLineAlignment(layout, text, lines), expected);
    }
}

TEST_F(WidgetsTest, AGlyphIsAsTallAsItsLine) {
    // The images of the buttons have to be loaded before the tag in the text can be drawn.
    GUIControllerInputButton::LoadContent(*ContentManager::Instance);
    constexpr float kScale = 0.8f;
    const SpriteFont& font = *FontAssets::MouseText.Value();
    stage.Frame(
        [&] { Main::spriteBatch->DrawString(font, "[cb:0]", {100, 100}, Color::White, 0, Vector2::Zero, kScale); });
    // The text is a single tag, so the last quad of the frame is its glyph.
    const DrawnQuad glyph = DrawingStage::Quads().back();
    EXPECT_NEAR(glyph.BottomRight().Y - glyph.TopLeft().Y, kScale * font.MeasureString("A").Y, 2);
}

TEST_F(WidgetsTest, GridsReorderAndContinueTheirCells) {
    ItemGrid_Layout grid;
    grid.ItemCount = 4;
    grid.ItemLineCount = 2;
    grid.FirstItemLocation = grid.ExtraElementSpacing = {};
    using enum ItemGrid_Layout::ReorderStyle;
    // Cells are written as index, column and line, in the order in which they are drawn. Reversing
    // all items counts from the last cell of the full grid, so with three items it is the first
    // cell that stays empty.
    const std::tuple<ItemGrid_Layout::ReorderStyle, int, std::string> cases[] = {
        {None, 3, "0@00 1@10 2@01 "},
        {ReverseAllItems, 3, "2@10 1@01 0@11 "},
        {ReverseLine, 4, "1@00 0@10 3@01 2@11 "},
        {SwapColumns, 4, "2@00 3@10 0@01 1@11 "},
    };
    for (const auto& [order, count, expected] : cases) {
        grid.Reorder = order;
        std::string placed;
        GUIItemGrid::Draw(
            grid, Unscaled, nullptr,
            [&](const ItemGrid_Layout&, int index, Vector2 at, float) {
                placed += fmt::format("{}@{}{} ", index, at.X, at.Y);
            },
            Vector2::One, count);
        EXPECT_EQ(placed, expected);
    }
    grid.Horizontal = false;
    // Seven cells at two to a line need four lines. These run sideways here, which gives 40 by 20,
    // even though the grid is set to show just four cells.
    EXPECT_EQ(GUIItemGrid::CalculateRegion(grid, Unscaled, Vector2(10, 10), 7), Rectangle(0, 0, 40, 20));
    EXPECT_EQ(GUIItemGrid::CalculateRegion(grid, Unscaled, Vector2(10, 10), 0), Rectangle());
}

TEST_F(WidgetsTest, WhereTheMarginsOfTwoCellsMeetOneIsUnderThePointer) {
    ItemGrid_Layout grid;
    grid.ItemCount = grid.ItemLineCount = 2;
    grid.FirstItemLocation = grid.ExtraElementSpacing = {};
    // The cells meet at 20. With a margin of 3 the first reaches to 23 and the second begins at
    // 17, so the pointer at 20 is within both and the first one wins.
    grid.PickingBorder = {3, 3};
    stage.PointAt({20, 5}, true);
    std::string pointedAt;
    stage.Frame([&] {
        GUIItemGrid::Draw(
            grid, Unscaled, [&](int index) { pointedAt += std::to_string(index); }, [](auto&&...) {}, Vector2(20, 20),
            2);
    });
    EXPECT_EQ(pointedAt, "0");
}

TEST_F(WidgetsTest, AListScrollsOncePastTheThresholdAndSpringsBack) {
    DraggableItemGrid_Layout grid;
    grid.DragHorizontal = false;
    grid.ItemLineCount = 5;
    // Nothing rolls on after the pointer is let go, so any later movement is the spring's alone.
    grid.MomentumScale = 0;
    float offset = 0;
    float momentum = 0;
    int state = 0;
    Vector2 dragPosition;
    int drawn = 0;
    const std::shared_ptr<Texture2D> cell = DrawingStage::Solid(46, 46);
    // Runs one frame with the pointer at the given height. The count starts again each time, so it
    // tells about the last frame only.
    const auto frame = [&](int y, bool down) {
        stage.PointAt({30, y}, down);
        drawn = 0;
        stage.Frame([&] {
            GUIDraggableItemGrid::Draw(
                grid, Unscaled, nullptr,
                [&](const ItemGrid_Layout&, int, Vector2 position, float) {
                    drawn++;
                    Main::spriteBatch->Draw(cell.get(), position, Color::White);
                },
                23, offset, momentum, state, dragPosition, Vector2(46, 46), true);
        });
    };
    frame(100, true);
    // A move of 8 is still below the threshold and does not scroll.
    frame(92, true);
    EXPECT_EQ(offset, 0);
    // Once past it the whole way from 100 to -100 counts, the first 8 included, and carries the
    // list beyond its end.
    frame(-100, true);
    EXPECT_EQ(offset, 200);
    // With the pointer up, twelve frames are enough to bring the list from 200 back to its end at
    // 150.
    for (int i = 0; i < 12; i++) {
        frame(-100, false);
    }
    EXPECT_EQ(offset, 150);
    // At most three lines of five are drawn out of 23 cells, so those out of view are left out.
    EXPECT_LE(drawn, 15);

    // Nothing fades there as if more were to come.
    const std::vector<DrawnQuad> quads = DrawingStage::Quads();
    // The quad that reaches lowest belongs to the last line in view. Its lower corner must be
    // fully opaque.
    const auto last = std::ranges::max_element(quads, {}, [](const DrawnQuad& quad) { return quad.BottomRight().Y; });
    ASSERT_NE(last, quads.end());
    EXPECT_EQ(last->corners[2].color[3], 255);
}

} // namespace
} // namespace sod
