/*
 * Draws the hair stylist's window and reads its input in the same pass. A choice of style or
 * colour is written straight to the local player, so the preview, the head on the buy button and
 * the price follow it without a pending copy. The price comes from comparing the player with the
 * old style and colour that Main keeps. One flag decides which of two pages is drawn, the grid of
 * styles or the colour sliders, and both share the tabs, savings and buttons drawn after them.
 * Buying and cancelling are handed to Main.
 */
#include "interface/pages/GUIHairWindow.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LookWindows.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/HairWindow_Layout.h"
#include "interface/menus/GUIPlayerCreateMenu.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/MenuControls.h"
#include "interface/menus/saves/CharacterPreview.h"
#include "interface/navigation/pages/GUIControllerHairStylist.h"
#include "interface/pages/PageContext.h"
#include "interface/widgets/GUIDraggableItemGrid.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIStringButton.h"

namespace sod {
namespace {

using namespace Page;
using Language::GetTextValue;
using Menus::Navigation;
using Menus::UIAction;

// Styles are numbered from 0, so 0 to 51 have the plain price and 52 is the first dear one.
constexpr int kFirstDearStyle = 52;
constexpr int kPlainPrice = 10'000;
constexpr int kDearPrice = 50'000;
// Goes with the width of the hair texture to give the size of the head on the buy button.
constexpr int kHeadHeight = 56;

HairWindow_Layout& Layout() {
    return *HairWindow_Layout::Instance;
}

// Ends the current batch and opens a new one, so that what follows is drawn over what came before.
// A batch must already be open when this is called, and one is open again when it returns.
void RestartBatch() {
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
}

bool StylistIsWaiting() {
    // The window may stay only while the player still talks to someone and nothing else has taken
    // over the talk: no chat text, chest, shop or guide crafting. Draw cancels the window as soon
    // as one of these fails.
    const Player& player = Main::LocalPlayer();
    return Main::npcChatText().empty() && player.chest == -1 && Main::npcShop() == 0 && player.talkNPC != -1 &&
           !Main::InGuideCraftMenu();
}

/// After a touch, a gamepad goes on from where the finger was.
void BringNavigator(int slider = -1) {
    // With a gamepad in use the navigator already holds the selection, and moving it here would
    // pull it from under the player.
    if (PadActive()) {
        return;
    }
    GUIControllerHairStylist& navigator = *Navigators().Hair;
    navigator.selectedControl = GUIControllerHairStylist::Element;
    navigator.Activate();
    // The default of -1 leaves the slider alone, as for a touched style. The slider is set after
    // Activate, so that the touched row is what the cursor update below sees.
    if (slider >= 0) {
        navigator.itemSlider = slider;
    }
    Navigation().UpdateCursorPosition();
}

} // namespace

int GUIHairWindow::GetPrice() {
    const Player& player = Main::LocalPlayer();
    // Going back to the old style costs nothing, whichever price band it is in. The colour is
    // charged on its own: style 60 with a new colour costs 50'000 + 10'000 = 60'000, and the old
    // style with a new colour 10'000.
    const int style = player.hair == Main::oldHairStyle() ? 0
                      : player.hair < kFirstDearStyle     ? kPlainPrice
                                                          : kDearPrice;
    return style + (player.hairColor != Main::oldHairColor() ? kPlainPrice : 0);
}

int GUIHairWindow::unlockedMaxHair() {
    // This is a count, so the highest style that can be chosen is one less: 153 at first, 163 once
    // the Martians are beaten, 164 once the Moon Lord is too. The Moon Lord's flag adds nothing
    // while the Martians' is unset.
    return !NPC::downedMartians ? 154 : !NPC::downedMoonlord ? 164 : 165;
}

void GUIHairWindow::LoadRegion() const {
    ControlAnchor::SetGridItemRegion(GUIPanel::Region(Layout().Backing));
}

void GUIHairWindow::Draw() {
    // The settings lie over this window, so it neither draws nor takes input while they show. The
    // window is not cancelled, and the choice waits on the player.
    if (Gui().GUISettings->Visible()) {
        return;
    }
    RestartBatch();
    // Checked before anything is drawn or offered, so a talk that has ended cannot leave a frame
    // in which the buy button still works.
    if (!StylistIsWaiting()) {
        Main::CancelHairWindow();
        return;
    }
    // Takes the focus back whenever something else holds it. Activate runs only on that change,
    // otherwise it would start the navigator anew in each frame.
    if (Focus() != Navigators().Hair.get()) {
        Focus() = Navigators().Hair.get();
        Focus()->Activate();
    }

    // Must come before the parts are drawn, as they find their places from this region.
    LoadRegion();
    GUIPanel::RegisterPickingRegion(Layout().Backing);
    GUIPanel::Draw(Layout().Backing);
    if (!DrawSliders) {
        DrawStyles();
        Offer(ActionSource::HairStylist, UIAction(LinkedControlType::Action1), GetTextValue("Mobile.ControlsSelect"));
    } else {
        DrawColours();
    }
    // The preview gets a batch to itself, which puts it above the page and below the tabs and
    // buttons.
    RestartBatch();
    _preview.Draw(Layout().CharacterPosition);
    RestartBatch();
    DrawCategoryButtons();
    DrawButtons();
}

void GUIHairWindow::DrawStyles() {
    // Forgotten before each pass, since the grid reports a cell only while it is pointed at.
    // HairDraw compares against it within the same grid call.
    hairOver = -1;
    const auto over = [this](int hair) {
        hairOver = hair;
        // A style is taken on release rather than on press, because a press may be the start of a
        // scroll. A release that ends a drag is ignored, and so is one on a locked style, though
        // that cell still counts as hovered.
        if (JustReleased() && hair < unlockedMaxHair() && hairScrollDragging != GUIDraggableItemGrid::kDragging) {
            Main::LocalPlayer().hair = hair;
            Tick();
            BringNavigator();
        }
    };
    const auto draw = [this](const ItemGrid_Layout&, int hair, Vector2 position, float scale) {
        HairDraw(hair, position, scale);
    };
    GUIDraggableItemGrid::Draw(Layout().HairGrid, UniformScale(Layout().HairScale), over, draw, unlockedMaxHair(),
                               hairScrollOffset, hairScrollMomentum, hairScrollDragging, hairDragOffset,
                               static_cast<const Texture2D*>(nullptr), Layout().DrawEmptySlots, false);
}

void GUIHairWindow::HairDraw(int hair, Vector2 position, float scale) const {
    const HairWindow_Layout& layout = Layout();
    // Cells past the unlocked count get a plain disabled plate and return early, so no head is
    // looked up for a style the player cannot have.
    if (hair >= unlockedMaxHair()) {
        LayoutCalculator::DrawPlate(*Main::spriteBatch, position, scale, layout.DisabledBacking.Texture(),
                                    layout.DisabledBackingColor);
        if (layout.DisabledBackingIcon.Texture() != nullptr) {
            LayoutCalculator::DrawCentred(*Main::spriteBatch, position + layout.DisabledBacking.Size() * scale / 2,
                                          scale, layout.DisabledBackingIcon.Texture(), layout.DisabledBackingIconColor);
        }
        return;
    }

    const Player& player = Main::LocalPlayer();
    const Vector2 cellSize = Utils::Size(TextureAssets::InventoryBack);
    const bool current = hair == player.hair;
    // The chosen cell grows about its centre, so its corner moves back by half of the growth. A
    // cell 52 wide going from scale 1 to 1.5 grows by 26 and moves by 13. Position and scale are
    // changed here, before the drawing, so that plate, highlight and head stay together.
    if (current) {
        position -= cellSize / 2 * (layout.HairHighlightScale - scale);
        scale = layout.HairHighlightScale;
    }
    const auto& back = current            ? TextureAssets::InventoryBack14
                       : hair == hairOver ? TextureAssets::InventoryBackHighlight8
                                          : TextureAssets::InventoryBack8;
    Main::spriteBatch->Draw(back.Value(), position, TruncatedRectangle(Vector2::Zero, cellSize),
                            Color(200, 200, 200, 200), 0, Vector2::Zero, scale);
    if (hair == hairOver && PadActive()) {
        // The highlight texture may differ in size from the cell, so half of the difference,
        // scaled, centres it.
        const Vector2 margin = (cellSize - Utils::Size(TextureAssets::InventoryHighlight)) / 2;
        Main::spriteBatch->Draw(TextureAssets::InventoryHighlight.Value(), position + margin * scale, Color::White, 0,
                                Vector2::Zero, scale);
    }
    CharacterPreview::DrawHeadInSlot(player, hair, position, scale);
}

void GUIHairWindow::DrawColours() {
    GUIPanel::Draw(Layout().SlidersBacking);
    // The slider rows and the navigator count in opposite directions, so the row is turned round:
    // with three rows, row 0 would be slider 2.
    _colourSliders.Draw(Layout(), Main::LocalPlayer().hairColor,
                        [](int row) { BringNavigator(ColourSliders::RowCount - 1 - row); });
}

void GUIHairWindow::ShowPage(bool sliders) {
    DrawSliders = sliders;
    // Puts the three bar values that Main shares back to -1, so that values from an earlier visit
    // to the sliders are not carried into the page.
    Main::hBar() = Main::sBar() = Main::lBar() = -1;
}

void GUIHairWindow::DrawCategoryButtons() {
    Offer(ActionSource::HairStylist, Navigation().NextPage, GetTextValue("Mobile.ControlsPageNext"));
    Offer(ActionSource::HairStylist, Navigation().PreviousPage, GetTextValue("Mobile.ControlsPagePrevious"));
    // With two pages, next and previous both come down to a swap. The page body has been drawn by
    // now, so it changes in the next frame, while the tabs and title below change in this one.
    if (Navigation().NextPagePressed() || Navigation().PreviousPagePressed()) {
        Tick();
        ShowPage(!DrawSliders);
        Navigators().Hair->selectedControl = GUIControllerHairStylist::Element;
        Navigators().Hair->Activate();
    }

    const Color hairColour = Main::LocalPlayer().hairColor;
    const auto tab = [&](const TransactionButton_Layout& button, int icon, const char* label, float& scale,
                         bool sliders) {
        // DrawSliders is read at the call, so a click on the first tab already shows in how the
        // second is drawn.
        if (GUITransactionButton::Draw(button, GUIPlayerCreateMenu::TabIcon(icon), GetTextValue(label), false, scale,
                                       hairColour, DrawSliders == sliders, PadActive()) == InputState::Clicked) {
            SoundEngine::PlaySound(SoundID::MenuOpen);
            ShowPage(sliders);
        }
    };
    tab(Layout().HairStyleButton, GUIPlayerCreateMenu::ChangeHair, MenuText::Hair, hairButtonScale, false);
    tab(Layout().ColourButton, GUIPlayerCreateMenu::Hair, "Mobile.HairColour", colourButtonScale, true);

    // Read after the tabs have handled their clicks, so the region and title belong to the page
    // just chosen. The region is loaded before the title, which can then be placed by the shown
    // tab.
    const TransactionButton_Layout& shown = DrawSliders ? Layout().ColourButton : Layout().HairStyleButton;
    GUITransactionButton::LoadButtonRegion(shown, shown.Scale);
    GUIStringButton::DrawButton(Layout().Title, GetTextValue(DrawSliders ? "Mobile.HairColour" : MenuText::Hair),
                                TitleScale);
    GUIPanel::Draw(Layout().MenuDivider);
    GUIPanel::Draw(Layout().MenuDivider2);
}

void GUIHairWindow::DrawButtons() {
    const HairWindow_Layout& layout = Layout();
    DrawWithTextOnTop(
        [&] { DrawSavings(layout.SavingsBacking, layout.Savings, layout.Savings1IconOffset, layout.SavingsTitle); });
    // Comes before the close button because buying may end the window. The hairWindow test below
    // then keeps Close from being drawn, and from cancelling, in the frame of the purchase.
    DrawBuyButton();
    if (Main::hairWindow() && GUITransactionButton::DrawWithBanner(
                                  ActionSource::HairStylist, UIAction(LinkedControlType::Action2), Layout().Close,
                                  nullptr, GetTextValue(InterfaceText::Close), false, closeScale, false, PadActive(),
                                  false, false, true) == InputState::Clicked) {
        Main::CancelHairWindow();
    }
}

void GUIHairWindow::DrawBuyButton() {
    Player& player = Main::LocalPlayer();
    const int price = GetPrice();
    const auto drawHead = [&player](Vector2 position, float scale) {
        CharacterPreview::DrawHead(player, player.hair, position, scale);
    };
    // The texture must be loaded before its width is read on the next line.
    Main::LoadHair(player.hair);
    const Vector2 headSize(Utils::Width(TextureAssets::PlayerHair[player.hair]), kHeadHeight);
    // The price, taken once at the top, serves the button and the cost alike. The button is barred
    // when there is nothing to pay for as well as when the money is short.
    const bool bought = GUITransactionButton::DrawWithBanner(
                            ActionSource::HairStylist, UIAction(LinkedControlType::Action3), Layout().ActionButton,
                            drawHead, headSize, GetTextValue(MiscText::Buy), price == 0 || !player.CanAffordItem(price),
                            ActionButtonScale, false, PadActive(), false, false, true) == InputState::Clicked;
    if (price > 0) {
        const Vector2 place =
            LayoutCalculator::GetAnchoredPosition(PadConnected() ? Layout().ControllerCost : Layout().Cost);
        DrawWithTextOnTop(
            [&] { ItemSlot::DrawCost(*Main::spriteBatch, place.X, place.Y, price, Main::spriteBatch2.get()); });
    }
    // The purchase waits until the cost is drawn, so the whole frame shows the state that was paid
    // for.
    if (bought) {
        Main::BuyHairWindow();
    }
}

} // namespace sod
