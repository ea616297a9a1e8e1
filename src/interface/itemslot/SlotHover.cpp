// What the tooltip shows over a slot.
#include "interface/itemslot/SlotRules.h"

#include "content/ids/ItemUseIDs.h"
#include "content/localization/JoinWords.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Item.h"
#include "game/state/InterfaceState.h"
#include "game/texts/Lang.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/widgets/TransactionButton_Layout.h"

namespace sod::ItemSlot {
namespace {

std::string Social(const std::string& name) {
    return Lang::JoinWords(Language::GetTextValue(InterfaceText::Vanity), name);
}

// The piece counts from the helmet and has to be 0, 1 or 2, so vanity slots must have their offset
// taken off first: slot 12 becomes 2, the trousers.
std::string NameOfArmorSlot(int piece) {
    constexpr Array kPieces{InterfaceText::Helmet, InterfaceText::Shirt, InterfaceText::Pants};
    return Language::GetTextValue(kPieces[piece]);
}

// The counterpart in words of the outlines in an empty slot. An empty result tells `MouseHover` to
// leave the current hover name as it is.
std::optional<std::string> NameOfEmptySlot(int context, int slot) {
    switch (context) {
    case Context::EquipArmor:
    case Context::DisplayDollArmor:
        return NameOfArmorSlot(slot);
    case Context::EquipArmorVanity:
        return NameOfArmorSlot(slot - kVanityOffset);
    case Context::HatRackHat:
        return NameOfArmorSlot(0);
    case Context::EquipAccessory:
    case Context::DisplayDollAccessory:
        return Language::GetTextValue(InterfaceText::Accessory);
    case Context::EquipAccessoryVanity:
        return Social(Language::GetTextValue(InterfaceText::Accessory));
    case Context::EquipGrapple:
        return Language::GetTextValue(InterfaceText::GrapplingHook);
    case Context::EquipMount:
        return Language::GetTextValue(InterfaceText::Mount);
    case Context::EquipPet:
        return Language::GetTextValue(InterfaceText::Pet);
    case Context::EquipMinecart:
        return Language::GetTextValue(InterfaceText::Minecart);
    case Context::EquipLight:
        return Language::GetTextValue(InterfaceText::LightPet);
    default:
        return IsDyeSlot(context) ? std::optional(Language::GetTextValue(InterfaceText::Dye)) : std::nullopt;
    }
}

void HoverItemIn(const Item& item, int context, int slot) {
    _customCurrencyForSavings = item.shopSpecialCurrency;
    Main::hoverItemName = item.stack > 1 ? fmt::format("{} ({})", item.Name(), item.stack) : item.Name();

    // The marks below are set on the tooltip's own item, so the one in the slot does not change.
    Item& shown = Main::HoverItem;
    shown = item;
    shown.tooltipContext = context;
    // Armour lies in slots 0 to 2, so accessories from slot 3 on are not marked as worn armour.
    // The `|=` keeps a mark that the item already carried.
    shown.wornArmor |= context == Context::EquipArmor && slot < kFirstAccessorySlot;
    shown.reforge |= context == Context::PrefixItem;
    shown.social |= context == Context::EquipArmorVanity || context == Context::EquipAccessoryVanity;
    shown.buy |= context == Context::ShopItem;
}

bool MouseIsInUse() {
    return KeyboardMode() && XNAUIInputLayer::Instance->GetUICursor() != nullptr;
}

// A gap of one frame is normal: at frame 100 a last hover at 99 continues, while one at 98 means
// that the pointer was away in between.
bool HoverWasInterrupted() {
    return LastButtonFrame < XNAEmberRunner::_frame - 1;
}

} // namespace

// The trash can's name is set first as a fallback. An item lying in it then replaces that name,
// and an empty can keeps it because `NameOfEmptySlot` has nothing for this context.
void MouseHover(std::span<Item> inv, int context, int slot) {
    if (context == Context::TrashItem && Main::hoverItemName.empty()) {
        Main::hoverItemName = Language::GetTextValue(InterfaceText::TrashCan);
    }

    if (const Item& item = At(inv, slot); !item.IsAir()) {
        HoverItemIn(item, context, slot);
    } else if (auto name = NameOfEmptySlot(context, slot)) {
        Main::hoverItemName = std::move(*name);
    }
    if (context != Context::GuideItem) {
        UpdateTooltipContext(context, slot);
    }
}

void MouseHover(Item& inv, int context) {
    MouseHover({&inv, 1}, context, 0);
}

// Uses the item that the tooltip already shows, for places that have no slot of their own.
void MouseHover(int context) {
    MouseHover(Main::HoverItem, context);
}

// Restarts the cursor's timer only when the pointer reaches another slot or comes back after a
// pause, so resting on one slot lets the time run on.
void UpdateTooltipContext(int context, int slot) {
    if (!MouseIsInUse()) {
        return;
    }

    // The reforge slot neither restarts the timer nor becomes the last slot, but its frame is
    // still recorded below.
    if (context != Context::PrefixItem &&
        (context != LastHoverContext || slot != LastHoverSlot || HoverWasInterrupted())) {
        LastHoverContext = context;
        LastHoverSlot = slot;
        XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
    }
    // Needed on each call, or the next frame would take the hover for interrupted. Forgetting the
    // button makes a return to it count as a new hover.
    LastButtonFrame = XNAEmberRunner::_frame;
    LastHoverButton = nullptr;
}

// The same timing for buttons. A button is recognised by its address, so its layout has to stay in
// one place between frames.
void UpdateTooltipButton(const TransactionButton_Layout& layout) {
    if (!MouseIsInUse()) {
        return;
    }

    if (LastHoverButton != &layout || HoverWasInterrupted()) {
        LastHoverButton = &layout;
        XNAUIInputLayer::Instance->ResetTimeWithoutCursor();
    }
    LastButtonFrame = XNAEmberRunner::_frame;
    LastHoverContext = 0;
    LastHoverSlot = 0;
}

// Air, items without a use style and items without a use time are ruled out.
bool IsABuildingItem(const Item& item) {
    return !item.IsAir() && item.useStyle != ItemUseStyleID::None && item.useTime > 0;
}

} // namespace sod::ItemSlot
