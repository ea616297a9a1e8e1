/*
 * Draws the wares of the open shop and handles buying by click, by held button and by resting on a
 * slot, as well as handing items over. Draw comes first in a frame: its grid callbacks set the
 * hovered and selected slots that DrawPurchaseButton then reads. That method boils all kinds of
 * input down to one InputState and passes purchases to PurchasePressedAndHeld, which puts the
 * copies into the cursor's hand. The state of the previous frame is kept to tell a click from a
 * hold and to notice the release.
 */
#include "interface/pages/GUIShop.h"

#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemTransfers.h"
#include "game/state/Drawing.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIMouseItem.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Chest_Layout.h"
#include "interface/layouts/Shop_Layout.h"
#include "interface/navigation/pages/GUIControllerShop.h"
#include "interface/pages/GUIPageOptions.h"
#include "interface/pages/PageContext.h"
#include "interface/pages/PriceTag.h"
#include "interface/widgets/GUIString.h"
#include "render/effects/DrawText.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

using namespace Page;

// Counted down in ticks: at one tick a frame, 20 held calls pass without a purchase and the next
// one buys.
constexpr int kRepeatsSkippedAfterClick = 20;
constexpr float kHoldSeconds = 0.35f;
constexpr int kCoins = -1;

std::span<Item> Wares() {
    return Main::shop()[Main::npcShop()].item;
}

/// The cursor can take more of that ware.
bool HandTakes(const Item& offer) {
    const Item& held = Main::mouseItem();
    // A stack of 998 out of 999 takes one more, a full one takes none.
    return held.IsAir() || (held.IsTheSameAs(offer) && held.stack < held.maxStack);
}

int64_t PriceOf(const Item& offer) {
    int64_t selling = 0;
    int64_t buying = 0;
    Main::LocalPlayer().GetItemExpectedPrice(offer, selling, buying);
    return buying;
}

} // namespace

Item& GUIShop::SelectedItem() const {
    return Main::shop()[Main::npcShop()].item[_selectedItem];
}

const ItemGrid_Layout& GUIShop::Grid() {
    const Shop_Layout& layout = Shop_Layout::Instance();
    return Icons().UseHorizontalPages() ? layout.ShopGridHorizontal : layout.ShopGrid;
}

void GUIShop::LoadPageRegion() {
    // Uses the grid and scale that Draw uses; the two must agree for the region to fit what is
    // drawn.
    ControlAnchor::PageContentRegion() =
        GUIItemGrid::CalculateRegion(Grid(), UniformScale(Shop_Layout::Instance().ItemScale));
}

bool GUIShop::HasFocus() const {
    return !PadActive() || Focus() == Navigators().Shop();
}

void GUIShop::Draw() {
    // Closing the inventory or ending the talk closes the shop too. Shop 0 stands for none.
    if (!Main::playerInventory() || Main::LocalPlayer().talkNPC == -1) {
        Main::npcShop() = 0;
    }
    if (Main::npcShop() < 1) {
        return;
    }

    const Shop_Layout& layout = Shop_Layout::Instance();
    if (!Icons().UsingTouchUI()) {
        GUIString::Draw(layout.Title, Language::GetTextValue(InterfaceText::Shop), TitleColour());
    }
    DrawSavings(layout.SavingsBacking, layout.Savings, layout.Savings1IconOffset, layout.SavingsTitle);
    cursorOver = itemOver = -1;
    GUIItemGrid::Draw(
        Grid(), UniformScale(layout.ItemScale), [this](int slot) { ItemOver(slot); },
        [this](const ItemGrid_Layout&, int slot, Vector2 position, float scale) { ItemDraw(slot, position, scale); });
    // Forgotten as soon as the cursor leaves the slot, so coming back with the item can hand it
    // over.
    _boughtFrom = cursorOver == _boughtFrom ? _boughtFrom : -1;
}

void GUIShop::Select(int slot) {
    itemOver = slot;
    _selectedItem = slot;
}

void GUIShop::ItemOver(int slot) {
    cursorOver = slot;
    const std::span<Item> wares = Wares();
    if (PadActive()) {
        Select(slot);
    }

    const auto bringNavigator = [slot] {
        if (!PadActive() && Icons().UseConsoleStyle) {
            Navigators().Shop4Page->GridNav().Activate(slot);
            MoveFocus(Navigators().Shop());
        }
    };
    // Has to be asked before the next branch, which would otherwise take the drop as a return of
    // the ware. PurchasePressedAndHeld sets the mark.
    if (DroppingItem() && !PadActive() && slot == _boughtFrom) {
        // The click that bought it ends here. Nobody means to give it back.
        _boughtFrom = -1;
    } else if (DroppingItem() && (!PadConnected() || !Main::mouseItem().IsTheSameAs(wares[slot]))) {
        // The drop goes through the ordinary slot click. With a pad connected, an item equal to
        // this ware doesn't get here, as the same press may be meant to buy more. The buy mapping
        // is then held off until it clears.
        Select(slot);
        ItemSlot::LeftClick(wares, ItemSlot::Context::ShopItem, slot);
        Mappings().ShopBuy->DisableUnitlClear = true;
        bringNavigator();
    } else if (HoldingItem()) {
        itemOver = slot;
        if (!PadActive() && slot == _selectedItem && Main::mouseItem().IsTheSameAs(wares[slot])) {
            PurchasePressedAndHeld(false);
        }
    } else if (FreshPress()) {
        if (slot != _selectedItem) {
            Tick();
        }
        bringNavigator();
        Select(slot);
    } else if (Main::mouseLeft()) {
        // A press dragged over from elsewhere moves the highlight but not the selection.
        itemOver = slot;
    }
    ItemSlot::MouseHover(wares, ItemSlot::Context::ShopItem, slot);
}

void GUIShop::ItemDraw(int slot, Vector2 position, float scale) const {
    if (slot == cursorOver) {
        ItemSlot::CursorHighlight = HasFocus();
    }
    if ((slot == itemOver || slot == _selectedItem) && (!PadMode() || !Navigators().Shop()->IsInMenu())) {
        ItemSlot::SetSelectHighlight(HasFocus(), Chest_Layout::Instance().ItemHighlightScale);
    }
    Main::inventoryScale() = scale;
    ItemSlot::Draw(*Main::spriteBatch, Wares(), ItemSlot::Context::ShopItem, slot, position);
}

void GUIShop::DrawPurchaseButton() {
    if (Main::npcShop() == 0) {
        return;
    }

    const Item& selected = SelectedItem();
    // Worked out before any purchase, since buying can empty the slot that selected refers to.
    const int64_t price = PriceOf(selected);
    const bool affordable = Main::LocalPlayer().CanAffordItem(price, selected.shopSpecialCurrency);
    // The hand must be empty or hold the same ware. A pad may hold something else, because that is
    // put away before the purchase.
    const bool buyable = IsNonEmpty(selected) && affordable &&
                         (!HoldingItem() || Main::mouseItem().IsTheSameAs(selected) || PadActive());
    const InputState read = ReadBuyButton(buyable);
    // A button that can't buy is still drawn but counts as not pressed. This also sets lastState
    // to None, so a rest on the slot starts over.
    const InputState state = buyable ? read : InputState::None;
    if (state == InputState::Clicked) {
        if (PadActive() && HoldingItem() && !Main::mouseItem().IsTheSameAs(selected)) {
            Gui().GUIPageOptions->DepositHeldItem();
        }
        PurchasePressedAndHeld(false);
    } else if (state == InputState::Down) {
        if (Main::stackSplit() <= 1) {
            PurchasePressedAndHeld(true);
        }
    } else if (IsPress(lastState) && PadActive() && Gui().GUIVirtualInputController->StashCraftedItems &&
               Main::mouseItemSource().empty() && !Main::mouseItem().IsAir()) {
        // Letting go of the pad's button stows what was bought. The purchase leaves
        // mouseItemSource empty, and this branch requires that.
        Gui().GUIPageOptions->DepositHeldItem();
    }
    // Stored last, since the branches above and ReadBuyButton compare with the previous frame.
    lastState = state;

    // The last of a kind may just have been sold.
    if (IsNonEmpty(SelectedItem())) {
        DrawPrice(price);
    }
}

InputState GUIShop::ReadBuyButton(bool buyable) {
    if (KeyboardMode()) {
        const bool onSelected = cursorOver == _selectedItem && Main::mouseLeft();
        // The slot itself acts as the button: Clicked in the first frame of the press, Down while
        // it lasts.
        return !onSelected ? InputState::None : FreshPress() ? InputState::Clicked : InputState::Down;
    }

    const bool focused =
        PadActive() && Focus() == Navigators().Shop() && (!Icons().UseConsoleStyle || !Navigators().Shop()->IsInMenu());
    const InputState button = GUITransactionButton::DrawWithBanner(
        ActionSource::InterfaceRight, Mappings().ShopBuy, Shop_Layout::Instance().BuyButton, &SelectedItem(),
        Language::GetTextValue("GameUI.Buy"), !buyable, buyButtonScale, false, focused);
    const bool slotHeld =
        !PadActive() && !Icons().DisplayTouchOptions() && cursorOver == _selectedItem && Main::mouseLeft();
    return slotHeld ? ReadHeldSlot() : HeldSinceClick(button, lastState);
}

/// Resting a finger on the selected slot comes to the same as the button.
InputState GUIShop::ReadHeldSlot() {
    // Goes from None to Over, Clicked and Down by way of lastState. With frames of 0.1 seconds the
    // delay runs 0.35, 0.25, 0.15, 0.05, -0.05, so the click comes in the fourth frame after the
    // first.
    if (lastState == InputState::None) {
        hoverCraftDelay = kHoldSeconds;
        return InputState::Over;
    }
    if (lastState == InputState::Over) {
        hoverCraftDelay -= ElapsedSeconds();
        return hoverCraftDelay >= 0 ? InputState::Over : InputState::Clicked;
    }
    return InputState::Down;
}

void GUIShop::PurchasePressedAndHeld(bool delayed) {
    // stackSplit paces the purchases: nothing is bought while it is above 1.
    if (Main::stackSplit() > 1 || SelectedItem().type == ItemID::None || !HandTakes(SelectedItem())) {
        return;
    }
    // An immediate purchase arms the pause that later held calls must wait out.
    if (!delayed) {
        multibuyDelay = kRepeatsSkippedAfterClick;
    }
    Main::preventStackSplitReset() = true;
    if (delayed && multibuyDelay > 0) {
        multibuyDelay = Max(multibuyDelay - Main::ticksInFrame, 0);
        return;
    }
    for (int step = 0; step < Main::splitsInFrame; step++) {
        // Checked again for each copy, because the one before may have been the last, filled the
        // stack or used up the money.
        if (SelectedItem().IsAir() || !HandTakes(SelectedItem()) || !ItemSlot::BuyOne(SelectedItem(), step == 0)) {
            return;
        }
        Item& bought = Main::mouseItem();
        bought.position = Main::LocalPlayer().Center() - bought.Size() / 2;
        // Marks the item as coming from no slot, which DrawPurchaseButton asks for before stowing
        // it.
        Main::mouseItemSource() = {};
        Gui().GUIMouseItem->BeginDrag(!PadActive());
        _boughtFrom = _selectedItem;
        AnnounceHeldItem(1);
    }
}

void GUIShop::DrawPrice(int64_t price) const {
    const Shop_Layout& layout = Shop_Layout::Instance();
    const int currency = SelectedItem().shopSpecialCurrency;
    if (currency == kCoins) {
        DrawPriceTag(LayoutCalculator::GetAnchoredPosition(PadConnected() ? layout.ControllerCost : layout.Cost),
                     price);
        return;
    }
    // Of the other currencies only defender medals have a price drawn, and only without a pad.
    if (currency != CustomCurrencyID::DefenderMedals || PadConnected()) {
        return;
    }

    const String_Layout& style = layout.OtherCurrencyCost;
    const Vector2 place = LayoutCalculator::GetAnchoredPosition(style);
    // The texture has to be loaded before its value is used below.
    Main::LoadItem(ItemID::DefenderMedal);
    Main::spriteBatch->End();
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    LayoutCalculator::DrawCentred(*Main::spriteBatch, place, style.Scale,
                                  TextureAssets::Item[ItemID::DefenderMedal].Value());
    // The number keeps its distance from the icon at every size: at scale 0.5 it stands 10 to the
    // right and 5 up.
    const Vector2 number = place + Vector2(20, -10) * style.Scale;
    Utils::DrawBorderStringFourWay(*Main::spriteBatch, FontAssets::ItemStack.Value(), std::to_string(price), number.X,
                                   number.Y, Color::White, Color::Black, {}, style.Scale);
}

} // namespace sod
