// Every widget and tag in the theme. With GALLERY set to a path's beginning, the pictures are saved for looking at.
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "engine/graphics/Graphics.h"
#include "engine/sdl/Window.h"
#include "framework/graphics/DrawnText.h"
#include "game/chat/ChatManager.h"
#include "game/state/Drawing.h"
#include "interface/input/controller/GUIControllerInputButton.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/ResetSettings_Layout.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIProgressBar.h"
#include "interface/widgets/GUIStretched.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUIStringButton.h"
#include "interface/widgets/GUITransactionButton.h"
#include "interface/widgets/TransactionButtonStyleDefinitions.h"
#include "support/GuiStage.h"

namespace sod {
namespace {

Texture2D* Image(const std::string& name) {
    return Texture_Layout("Images/" + name).Texture();
}

// The layout is taken by value and handed back, so the shared layouts of the theme that are passed
// in keep their own anchor and place.
template <class Layout>
Layout At(Layout layout, int x, int y) {
    layout.Anchor = AnchorType::TopLeft;
    layout.Location = {x, y};
    return layout;
}

// Draws a column for each style and a row for each state. The rows are 46 apart, at 16, 62, 108
// and 154.
void DrawButtons() {
    int x = 16;
    for (const TransactionButtonStyle_Definition& style : TransactionButtonStyleDefinitions::Instance->Definitions) {
        TransactionButton_Layout button;
        style.Apply(button);
        const int width = style.overloadSize ? 100 : 54;
        // Styles of a fixed size are moved 26 across and 20 down within their column, while the
        // stretched ones start at its corner.
        const Point centring = style.overloadSize ? Point() : Point(26, 20);
        // Set after the style is applied, so that the style cannot replace it. In a column of 100
        // it leaves a gap of 4.
        button.overloadedSize.X = 96;
        // State 0 passes no flag, and each of the others turns on one of its own, so the flags are
        // seen apart.
        for (int state = 0; state < 4; state++) {
            float scale = 0;
            GUITransactionButton::Draw(At(button, x + centring.X, 16 + 46 * state + centring.Y),
                                       style.overloadSize ? nullptr : Image("UI/Theme/IconCheck"), style.StyleId,
                                       state == 3, scale, std::nullopt, state == 2, false, state == 1);
        }
        x += width;
    }
}

// Shows a list that is longer than its view: 21 cells, of which 16 fit at four to a line. The last
// line holds a single cell.
void DrawSlots() {
    DraggableItemGrid_Layout grid;
    grid.DragHorizontal = false;
    grid.ItemCount = 16;
    grid.ItemLineCount = 4;
    grid.FirstItemLocation = {594, 20};
    grid.ExtraElementSpacing = {2, 2};
    // The list starts scrolled by 20 and not at a line's beginning, so the picture shows cells at
    // the edge of the view.
    float offset = 20;
    float momentum = 0;
    int state = 0;
    Vector2 dragPosition;
    const auto draw = [](const ItemGrid_Layout&, int index, Vector2 position, float scale) {
        // Each cell has a background of its own, from Inventory_Back2 for index 0 to
        // Inventory_Back22 for index 20.
        LayoutCalculator::Draw(*Main::spriteBatch, position, scale, Image(fmt::format("Inventory_Back{}", index + 2)));
    };
    GUIDraggableItemGrid::Draw(
        grid, [](int) { return 0.75f; }, nullptr, draw, 21, offset, momentum, state, dragPosition);
}

// Puts the real reset dialog together from its layouts, moved to a free part of the picture. The
// backing is drawn first, because later pieces go on top of it.
void DrawDialog() {
    const ResetSettings_Layout& dialog = *ResetSettings_Layout::Instance;
    float scale = 0;
    GUIPanel::Draw(At(dialog.Backing, 236, 322));
    GUIPanel::Draw(At(dialog.MenuDivider, 236, 360));
    GUIStringButton::DrawButton(At(dialog.Title, 236, 222), "Reset Settings", scale);
    GUIStringButton::DrawButton(At(dialog.DeletePrompt, 236, 296),
                                "Every setting goes back to how it was at first. Are you sure?", scale);
    // One button has an icon and the other has none, so both ways of laying out the words are
    // seen.
    GUITransactionButton::Draw(At(dialog.No, 52, 374), Image("UI/Theme/IconBack"), "Back", false, scale);
    GUITransactionButton::Draw(At(dialog.Yes, 252, 374), nullptr, "Reset", false, scale);
}

void DrawBarsAndText() {
    // The two panels come first, as everything below is drawn over them.
    GUIPanel::DrawBacking({464, 204}, {304, 226}, Image("UI/Theme/Popup"), Color::White);
    GUIPanel::DrawBacking({474, 306}, {284, 114}, Image("UI/Theme/Inset"), Color::White);
    ProgressBar_Layout bar("Images/UI/Theme/BarFrame");
    // The filling is inset by 4 on the left and top, so that the frame shows around it. At 0.6 it
    // takes up about 115 of its 192.
    bar.FillingLocation = {4, 4};
    bar.FillingSize = {192, 12};
    bar.FillingColor = Color::OliveDrab;
    GUIProgressBar::Draw(At(bar, 576, 224), 0.6f);
    LayoutCalculator::DrawCentred(*Main::spriteBatch, {566, 250}, 1, Image("Hue"));
    LayoutCalculator::DrawCentred(*Main::spriteBatch, {600, 250}, 1, Image("ColorSlider"));
    GUIStretched::Draw(At(Stretched_Layout{.Size = 180, .Scale = 0.5f}, 476, 282));
    GUIPanel::DrawBacking({684, 214}, {74, 36}, Image("UI/Theme/Row"), Color::White);
    GUIPanel::DrawBacking({684, 256}, {74, 36}, Image("UI/Theme/RowSelected"), Color::White);

    int hovered = -1;
    // Names, colours, glyphs and buttons stand in the middle of running text, so wrapping has to
    // cope with all of them. The text is too long for three lines of 270 and shows how the end is
    // cut.
    const auto line = ChatManager::ParseMessage("[n:Wren] Tags give [c/ffd466:colour], glyphs [g:0] and buttons "
                                                "[cb:1], and a long text is cut off when it has used up all its lines",
                                                Color::White);
    GUIString::Draw(At(String_Layout{.Alignment = AnchorType::TopLeft, .Scale = 0.8f}, 482, 310), line, hovered, 270,
                    3);
    // A row of nothing but tags, separated by spaces, with no width given to wrap at.
    GUIString::Draw(At(String_Layout{.Alignment = AnchorType::TopLeft, .Scale = 0.8f}, 482, 386),
                    "[i:8] [ct:8] [ta:0] [km:15] [ca:7] [cm:3]");
}

struct Device {
    int width;
    int height;
    float dpi;
};

// Every test runs once for each device in the list at the end, and each device gets its own window
// and stage.
class Gallery : public testing::TestWithParam<Device> {};

TEST_P(Gallery, FitsTheScreen) {
    const Device device = GetParam();
    // Made before the stage and the textures, and open until the test ends, because the finished
    // frame is read back at the very end.
    const engine::Window window(engine::Window::Kind::Offscreen);
    GuiStage stage(device.width, device.height, device.dpi);
    GUIControllerInputButton::LoadContent(*ContentManager::Instance);
    GUIVirtualInputController::LoadContent(*ContentManager::Instance);
    // The item tag with number 8 in the last row of text needs this image, so it is loaded by
    // hand.
    TextureAssets::Item[ItemID::Torch] = Asset(ContentManager::Instance->Load<Texture2D>("Images/Item_8"));
    List<Vector2> corners;
    // Notes the far corner of every text drawn while the observer is in place. It goes back to its
    // former value when the test ends.
    const ScopedValue observer(DrawnText::Observer, [&](const DrawnText& text) { corners.Add(text.max); });
    stage.Frame([] {
        // The backdrop has to be drawn first, or it would cover the widgets.
        GUIPanel::DrawBacking({}, Vector2(4000), Image("UI/Theme/Solid"), Color(96, 140, 180));
        DrawButtons();
        DrawSlots();
        DrawDialog();
        DrawBarsAndText();
    });

    const Point screen = LayoutCalculator::ScreenSize();
    // A check over an empty list passes, so without this a frame that drew no text would count as
    // fitting.
    ASSERT_FALSE(corners.empty());
    EXPECT_TRUE(
        std::ranges::all_of(corners, [&](Vector2 corner) { return corner.X <= screen.X && corner.Y <= screen.Y; }));
    // The picture is saved just when the variable is set. The width goes into the name, so the
    // three devices do not overwrite each other.
    if (const char* path = std::getenv("GALLERY")) {
        EXPECT_TRUE(engine::WritePng(engine::Graphics::ReadFrame(), fmt::format("{}-{}.png", path, device.width)));
    }
}

// The width also names the test. Test names must be unique, so a new device needs a width that is
// not in the list yet.
INSTANTIATE_TEST_SUITE_P(Screens, Gallery,
                         testing::Values(Device{1280, 720, 120}, Device{1920, 1080, 120}, Device{2340, 1080, 420}),
                         [](const auto& info) { return std::to_string(info.param.width); });

} // namespace
} // namespace sod
