/*
 * Runs the dresser window one frame at a time and writes each choice straight to the local player:
 * a style goes to `skinVariant`, and the sliders edit one of the colours. `Main::selClothes`
 * indexes `kParts` and decides whether the style grid or the sliders are shown. Draw first checks
 * that the player is still at the dresser and cancels if not. The two buttons at the end save or
 * cancel the changes.
 */
#include "interface/pages/GUIClothesWindow.h"

#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LookWindows.h"
#include "game/world/tiles/Tile.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/ClothesWindow_Layout.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/creation/NewCharacter.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/navigation/pages/GUIControllerDresser.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIStringButton.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;
using Menus::Navigation;
using Menus::UIAction;
using Layout = ClothesWindow_Layout;

// Width of one dresser style in the tile sheet: a `frameX` of 108 is style 2.
constexpr int kDresserFrameWidth = 54;
/// From a cell's corner to the character in it.
constexpr Vector2 kCharacterStyleOffset{28.0f, 42.0f};

// One row for each part. The member pointers let one table reach both the layout's button and the
// player's colour. Rows must stay in the order of `Part`, since the selected part is used as the
// index.
struct PartLook {
    TransactionButton_Layout Layout::* button;
    int icon;
    const char* label;
    const char* title;
    /// What the sliders edit, and what tints the icon.
    Color Player::* colour;
};

/// By `GUIClothesWindow::Part`.
constexpr PartLook kParts[] = {
    {&Layout::Style, GUIPlayerCreateMenu::Gender, MenuText::BodyStyle, "Mobile.PlayerCreateGender", &Player::skinColor},
    {&Layout::Eyes, GUIPlayerCreateMenu::Eyes, MenuText::Eyes, MenuText::EyeColor, &Player::eyeColor},
    {&Layout::Skin, GUIPlayerCreateMenu::Skin, MenuText::Skin, MenuText::SkinColor, &Player::skinColor},
    {&Layout::Shirt, GUIPlayerCreateMenu::Shirt, MenuText::Shirt, MenuText::Shirt, &Player::shirtColor},
    {&Layout::Undershirt, GUIPlayerCreateMenu::Undershirt, MenuText::Undershirt, MenuText::Undershirt,
     &Player::underShirtColor},
    {&Layout::Pants, GUIPlayerCreateMenu::Pants, MenuText::Pants, MenuText::Pants, &Player::pantsColor},
    {&Layout::Shoes, GUIPlayerCreateMenu::Shoes, MenuText::Shoes, MenuText::Shoes, &Player::shoeColor},
};

/// The styles for the player's build: the first or the second half of all.
std::span<const int> PlayerStyles() {
    // With five styles to a build, male players get entries 0 to 4 and others 5 to 9, so the list
    // needs at least ten entries.
    return std::span(actualStyleOrder)
        .subspan(Main::LocalPlayer().Male() ? 0 : GUIClothesWindow::kStyles, GUIClothesWindow::kStyles);
}

Tile DresserTile() {
    return Main::tile(Main::interactedDresserTopLeftX(), Main::interactedDresserTopLeftY());
}

// False as soon as another dialog opens (chat text, chest, shop, NPC or the guide's menu), the
// dresser is removed or the player leaves its range.
bool AtDresser() {
    const Player& player = Main::LocalPlayer();
    const Tile dresser = DresserTile();
    return Main::npcChatText().empty() && player.chest == -1 && Main::npcShop() == 0 && player.talkNPC == -1 &&
           !Main::InGuideCraftMenu() && dresser.active() && dresser.type() == TileID::Dressers &&
           player.IsInInteractionRangeToMultiTileHitbox(Main::interactedDresserTopLeftX(),
                                                        Main::interactedDresserTopLeftY());
}

// Sends out what is queued so far, so that later drawing lands on top of it. A batch must be open
// on entry, and a new one is open on return.
void RestartBatch() {
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
}

/// After a touch, a gamepad goes on from where the finger was.
void BringNavigator(int slider = -1) {
    // An active gamepad already has its own position, which must not be moved.
    if (PadActive()) {
        return;
    }
    GUIControllerDresser& navigator = *Navigators().Dresser;
    navigator.selectedControl = GUIControllerDresser::Element;
    navigator.Activate();
    // The default of -1 leaves the navigator's item as Activate set it.
    if (slider >= 0) {
        navigator.Item = slider;
    }
    Navigation().UpdateCursorPosition();
}

} // namespace

std::string GUIClothesWindow::GetTitle() const {
    const int style = DresserTile().frameX() / kDresserFrameWidth;
    return Lang::dresserType.IndexInRange(style) ? Lang::dresserType[style].Value() : std::string();
}

// Counts within the player's own half: the seventh entry of the full list is 1 for the second
// build. A worn style from the other half gives -1.
int GUIClothesWindow::GetSelectedStyle() const {
    const auto styles = PlayerStyles();
    const auto worn = std::ranges::find(styles, Main::LocalPlayer().skinVariant);
    return worn != styles.end() ? static_cast<int>(worn - styles.begin()) : -1;
}

void GUIClothesWindow::Draw() {
    RestartBatch();
    // Cancelling returns at once, so nothing is drawn or clicked for a dresser that is no longer
    // in use.
    if (!AtDresser()) {
        Main::CancelClothesWindow();
        return;
    }
    // Activate runs only when focus changes hands; running it each frame would keep restarting the
    // navigator.
    if (Focus() != Navigators().Dresser.get()) {
        Focus() = Navigators().Dresser.get();
        Focus()->Activate();
    }

    const Layout& layout = *Layout::Instance;
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(layout.Backing));
    GUIPanel::RegisterPickingRegion(layout.Backing);
    GUIPanel::Draw(layout.Backing);
    if (const int part = Main::selClothes(); part == Style) {
        DrawStyles();
    } else {
        // The sliders get the player's own colour field, so moving one recolours the player
        // directly. The Style row has a colour too, but here it only tints the tab.
        _colourSliders.Draw(layout, Main::LocalPlayer().*kParts[part].colour, [](int row) { BringNavigator(row); });
    }
    DrawCategoryButtons();
    _preview.Draw(layout.CharacterPosition);
    RestartBatch();
    DrawButtons();
}

void GUIClothesWindow::DrawStyles() {
    // Holds a style number, not a cell, and is cleared each frame so that no cell stays lit after
    // the pointer leaves.
    styleOver = -1;
    const auto styles = PlayerStyles();
    const auto over = [&](int cell) {
        styleOver = styles[cell];
        if (FreshPress()) {
            // Uses up the press, so that nothing handled later in the frame reacts to it as well.
            Main::mouseLeftRelease() = false;
            Main::LocalPlayer().skinVariant = styleOver;
            Tick();
            BringNavigator();
        }
    };
    const auto draw = [&](const ItemGrid_Layout&, int cell, Vector2 position, float) {
        StyleDraw(styles[cell], position);
    };
    GUIItemGrid::Draw(Layout::Instance->StylesGrid, UniformScale(1), over, draw, Layout::Instance->StyleBacking.Size,
                      kStyles);
}

void GUIClothesWindow::StyleDraw(int style, Vector2 position) {
    const Panel_Layout& cell = Layout::Instance->StyleBacking;
    GUIPanel::DrawAtPosition(cell, position, cell.Size, styleOver == style);
    if (Main::LocalPlayer().skinVariant == style) {
        const Panel_Layout& mark = Layout::Instance->SelectedStyleBacking;
        // Half the difference in size centres the mark: one 10 units smaller than the cell starts
        // 5 units in.
        GUIPanel::DrawAtPosition(mark, position + (cell.Size - mark.Size) / 2, mark.Size, styleOver == style);
    }

    // One preview serves all the cells, so the style has to be set and the frame worked out again
    // before each drawing.
    Player& model = _preview.Refresh();
    model.skinVariant = style;
    model.PlayerFrame();
    // Holds only until the end of this function, then the old value comes back; the rest of the
    // frame must not see it.
    const ScopedValue asInMenu(Main::gameMenu(), true);
    CharacterPreview::DrawPlayerUI(model, position + kCharacterStyleOffset, cell.Size);
}

void GUIClothesWindow::SelectPart(int part) {
    Main::selClothes() = part;
    // Clears the previous part's hue, saturation and lightness so they aren't carried over to the
    // new colour.
    Main::hBar() = Main::sBar() = Main::lBar() = -1;
}

void GUIClothesWindow::DrawCategoryButtons() {
    Offer(ActionSource::Dresser, Navigation().NextPage, GetTextValue("Mobile.ControlsPageNext"));
    Offer(ActionSource::Dresser, Navigation().PreviousPage, GetTextValue("Mobile.ControlsPagePrevious"));
    // Pressing both at once cancels out to 0.
    if (const int step = Navigation().NextPagePressed() - Navigation().PreviousPagePressed(); step != 0) {
        // Adding `PartCount` keeps the sum from going negative: back from Style is (0 - 1 + 7) % 7
        // = 6, Shoes, and forward from Shoes is 14 % 7 = 0.
        SelectPart((Main::selClothes() + step + PartCount) % PartCount);
        Navigators().Dresser->selectedControl = GUIControllerDresser::Element;
        Navigators().Dresser->Activate();
        Tick();
    }

    const Layout& layout = *Layout::Instance;
    for (int part = 0; part < PartCount; part++) {
        const PartLook& look = kParts[part];
        // The tint is read from the player each frame, so a tab follows its sliders as they move.
        if (GUITransactionButton::Draw(layout.*look.button, GUIPlayerCreateMenu::TabIcon(look.icon),
                                       GetTextValue(look.label), false, _partScales[part],
                                       Main::LocalPlayer().*look.colour, part == Main::selClothes(),
                                       PadActive()) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
            SelectPart(part);
        }
    }

    // Read after the loop, so the title and region already follow a tab clicked in this frame. The
    // grid or sliders were drawn earlier and catch up in the next one.
    const PartLook& shown = kParts[Main::selClothes()];
    GUITransactionButton::LoadButtonRegion(layout.*shown.button, (layout.*shown.button).Scale);
    GUIStringButton::DrawButton(layout.Title, GetTextValue(shown.title), TitleScale);
    GUIPanel::Draw(layout.MenuDivider);
    GUIPanel::Draw(layout.MenuDivider2);
}

void GUIClothesWindow::DrawButtons() {
    Layout& layout = *Layout::Instance;
    const auto clicked = [](LinkedControlType control, TransactionButton_Layout& button, const char* label,
                            float& scale) {
        return GUITransactionButton::DrawWithBanner(ActionSource::Dresser, UIAction(control), button, nullptr,
                                                    GetTextValue(label), false, scale, false, PadActive(), false, false,
                                                    true) == InputState::Clicked;
    };
    // When Change is clicked, Close is neither drawn nor tested in that frame, so one frame can't
    // both save and cancel.
    if (clicked(LinkedControlType::Action3, layout.ChangeButton, "GameUI.Change", ChangeButtonScale)) {
        Main::SaveClothesWindow();
    } else if (clicked(LinkedControlType::Action2, layout.Close, InterfaceText::Close, closeScale)) {
        Main::CancelClothesWindow();
    }
}

} // namespace sod
