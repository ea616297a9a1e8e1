/*
 * Draws one inventory slot in layers: back plate, cursor highlight, item icon, marks, counts and
 * lastly the d-pad binding. DrawInventorySlot looks up the item and its binding, and ChooseBack
 * turns both, with the view's flags, into a texture and tint. The plate has to be chosen first,
 * because its texture gives the cell size from which the icon's centre follows. Nothing here
 * changes the item or the inventory.
 */
#include "interface/pages/InventorySlotLook.h"

#include "content/assets/FontAssets.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemSets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/chat/ChatManager.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/UnderWay.h"
#include "game/state/Drawing.h"
#include "game/state/Hsl.h"
#include "game/state/Palette.h"
#include "game/state/Pulses.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/GUIControlsBanner.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/itemslot/SlotRules.h"
#include "interface/layouts/Inventory_Layout.h"
#include "interface/pages/GUIResearch.h"
#include "interface/pages/PageContext.h"

namespace sod {
namespace {

using namespace Page;

constexpr int kHotbarSlots = 10;
constexpr int kCarriedSlots = 58;
constexpr int kUnsafeMarkSheet = 258;
constexpr int kRubbleBadgeSheet = 257;
constexpr int kRubbleMakers[] = {ItemID::RubblemakerLarge, ItemID::RubblemakerMedium, ItemID::RubblemakerSmall};
constexpr int kWireUsers[] = {ItemID::Wrench,   ItemID::BlueWrench,   ItemID::GreenWrench,
                              ItemID::WireKite, ItemID::YellowWrench, ItemID::MulticolorWrench};

struct Back {
    Texture2D* texture;
    Color tint;
};

// Multiplies channel by channel on a scale of 0 to 1, alpha included: 200 times 0.5 gives 100.
Color Multiplied(Color colour, Color by) {
    return Color(colour.ToVector4() * by.ToVector4());
}

/// Null unless the slot is bound to a direction that has a button.
ControllerActionButton* BoundAction(int slot) {
    // A draw mode of 0 means no binding and becomes -1. The range check below also protects
    // QuickSelectAction, which throws for a direction outside 0 to 3.
    const SelectionRadial& radial = Main::LocalPlayer().DpadRadial;
    const int direction = radial.GetDrawMode(slot) != 0 ? radial.GetSlotBinding(slot) : -1;
    if (direction < 0 || direction >= kQuickSelectDirections) {
        return nullptr;
    }
    return QuickSelectAction(direction)->HasMapping() ? QuickSelectAction(direction) : nullptr;
}

Back GlowingBack(const ItemSlot::SlotGlow& glow) {
    const float opacity = Main::invAlpha / 255;
    // Squaring makes the glow fade quickly at first and then slowly. At full time the hue has a
    // share of 0.5, and at half time only 0.5 * 0.5 * 0.5 = 0.125.
    const float freshness = ToFloat(glow.time) / ItemSlot::SlotGlow::kTicks;
    return {TextureAssets::InventoryBack13.Value(),
            Color::Lerp(Color(63, 65, 151, 255) * opacity, Main::hslToRgb(glow.hue, 1, 0.5f) * opacity,
                        freshness * freshness * 0.5f)};
}

// Later choices override earlier ones. A highlighted slot returns at once, without tint or glow.
// Otherwise the plain or researchable back comes first, then the binding, then one of favourite,
// new or hotbar, and finally the glow, which replaces both texture and tint.
Back ChooseBack(const InventorySlotView& view, const Item& item, bool bound) {
    const bool favourite = IsNonEmpty(item) && item.favorited;
    if (view.highlighted) {
        return {(favourite ? TextureAssets::InventoryBack17 : TextureAssets::InventoryBack14).Value(), Color::White};
    }

    const bool researchable = JourneyMode() && GUIResearch::CanBeResearched(item) == GUIResearch::ResearchState::Valid;
    Back back{(researchable ? TextureAssets::InventoryBack21 : TextureAssets::InventoryBack).Value(),
              Main::inventoryBack};
    if (bound) {
        // Halving green and blue reddens the tint. A favourite or hotbar slot changes only the
        // texture afterwards, so a bound slot stays reddish there.
        back = {TextureAssets::InventoryBack15.Value(), Multiplied(back.tint, Color(1.0f, 0.5f, 0.5f))};
    }

    if (favourite) {
        back.texture = TextureAssets::InventoryBack10.Value();
    } else if (ItemSlot::Options::HighlightNewItems() && item.newAndShiny && !item.IsAir()) {
        // The brightness swings between 0.8 and 1 as mouseTextColor moves between 0 and 255. It
        // multiplies the tint so far, so a bound slot with a new item pulses in red.
        const float pulse = 0.8f + 0.2f * Main::mouseTextColor / 255;
        back = {TextureAssets::InventoryBack15.Value(), Multiplied(back.tint, Color(pulse, pulse, pulse))};
    } else if (view.slot < kHotbarSlots && !researchable) {
        back.texture = TextureAssets::InventoryBack9.Value();
    }

    // Read for every slot that isn't highlighted, so view.slot must be a valid index here even
    // when the slot is empty.
    const ItemSlot::SlotGlow& glow = ItemSlot::inventoryGlow[view.slot];
    return glow.time >= 1 && !item.favorited && !item.IsAir() ? GlowingBack(glow) : back;
}

/// What a weapon, pole, wand or wrench has left to use; -1 when it uses nothing.
int SuppliesFor(const Item& item) {
    // Adds up whole stacks, not slots: two matching stacks of 99 and 20 give 119. Slots from index
    // 58 on are not searched.
    const auto count = [](auto supplies) {
        int total = 0;
        for (const Item& carried : std::span<const Item>(Main::LocalPlayer().inventory).first(kCarriedSlots)) {
            total += supplies(carried) ? carried.stack : 0;
        }
        return total;
    };

    // The first kind that matches decides, so a wand that also has useAmmo set counts its tiles.
    // These kinds return 0 when nothing is left, and that 0 is drawn.
    if (std::ranges::count(kWireUsers, item.type) > 0) {
        return count([](const Item& carried) { return carried.type == ItemID::Wire; });
    }
    if (item.tileWand > 0) {
        return count([&](const Item& carried) { return carried.type == item.tileWand; });
    }
    if (item.fishingPole > 0) {
        return count([](const Item& carried) { return carried.bait >= 1; });
    }
    if (item.useAmmo >= 1) {
        return count([&](const Item& carried) { return carried.ammo == item.useAmmo; });
    }
    // Unlike the kinds above, having no crystals gives -1, so the number disappears instead of
    // showing 0.
    const int crystals =
        item.SiegeSummon ? count([](const Item& carried) { return carried.type == ItemID::SiegeEnergyCrystal; }) : 0;
    return crystals > 0 ? crystals : -1;
}

void DrawMarks(const InventorySlotView& view, const Item& item) {
    // The place scales with the slot but the picture doesn't. At scale 0.75 an offset of (-4, -4)
    // puts the mark's centre 27 pixels from the slot's corner, still at its full size.
    const auto mark = [&](Texture2D* sheet, Rectangle frame, Vector2 offset) {
        Main::spriteBatch->Draw(sheet, view.position + (Vector2(40, 40) + offset) * view.scale, frame, Color::White, 0,
                                frame.Size() / 2, 1.0f);
    };

    if (ItemID::Sets::TrapSigned[item.type]) {
        mark(TextureAssets::Wire.Value(), {4, 58, 8, 8}, Vector2::Zero);
    }
    if (ItemID::Sets::DrawUnsafeIndicator[item.type]) {
        Texture2D* skull = TextureAssets::Extra[kUnsafeMarkSheet].Value();
        mark(skull, Deref(skull).Bounds(), {-4, -4});
    }
    // The position in kRubbleMakers is also the column on the badge sheet, so the medium one takes
    // column 1. Reordering that array would swap the badges.
    if (const int* maker = std::ranges::find(kRubbleMakers, item.type); maker != std::end(kRubbleMakers)) {
        Texture2D* badges = TextureAssets::Extra[kRubbleBadgeSheet].Value();
        mark(badges, Utils::Frame(Deref(badges), 3, 1, ToInt(maker - kRubbleMakers)), {2, -4});
    }
}

void DrawCounts(const InventorySlotView& view, const Item& item) {
    const auto draw = [&](int count, Vector2 offset, float textScale) {
        ChatManager::DrawStringWithShadow(*Main::spriteBatch, FontAssets::ItemStack.Value(), std::to_string(count),
                                          view.position + offset * view.scale, Color::White, 0, Vector2::Zero,
                                          Vector2(textScale, textScale), -1, view.scale);
    };

    // A single item shows no number.
    if (item.stack >= 2) {
        draw(item.stack, view.grid.StackCountOffset, view.scale);
    }
    // Slots past the tenth skip the search through the inventory altogether.
    if (const int supplies = view.slot < kHotbarSlots ? SuppliesFor(item) : -1; supplies != -1) {
        draw(supplies, view.grid.AmmoCountOffset, view.scale * 0.8f);
    }
}

} // namespace

ControllerActionButton* QuickSelectAction(int direction) {
    const GUIControllerMappings& pad = Mappings();
    return std::array{pad.DynamicHotbar1, pad.DynamicHotbar2, pad.DynamicHotbar3, pad.DynamicHotbar4}.at(direction);
}

void DrawInventorySlot(const InventorySlotView& view) {
    const Item& item = ItemInSight(Main::LocalPlayer(), view.slot);
    ControllerActionButton* binding = BoundAction(view.slot);
    const Back back = ChooseBack(view, item, binding != nullptr);
    const Vector2 size = GUIItemGrid::CellSize(back.texture) * view.scale;
    // Rounded down to whole pixels, since half of a scaled size is often a fraction and would blur
    // the icon.
    const Vector2 centre = (view.position + size / 2).Floor();
    if (view.highlighted) {
        ControlAnchor::SetSelectedItemRegion(TruncatedRectangle(view.position, size));
    }

    LayoutCalculator::DrawPlate(*Main::spriteBatch, view.position, view.scale, back.texture, back.tint);
    if (view.underCursor) {
        LayoutCalculator::DrawPlate(*Main::spriteBatch, view.position, view.scale,
                                    TextureAssets::InventoryHighlight.Value());
    }
    if (IsNonEmpty(item)) {
        ItemSlot::DrawItemIcon(item, ItemSlot::Context::InventoryItem, *Main::spriteBatch, centre, view.scale,
                               ItemSlot::kLargestIcon, Color::White);
        DrawMarks(view, item);
        DrawCounts(view, item);
    }

    // Stands outside the test for an item, so an empty slot still shows its button. Unlike the
    // counts, its offset and size come from the layout alone and ignore view.scale.
    if (binding != nullptr) {
        const Inventory_Layout& layout = Inventory_Layout::Instance();
        ChatManager::DrawStringWithShadow(*Main::spriteBatch, FontAssets::MouseText.Value(),
                                          GUIControlsBanner::GetControlTag(binding),
                                          view.position + layout.BindingOffset, Color::White, 0, Vector2::Zero,
                                          Vector2(layout.BindingScale, layout.BindingScale), -1, layout.BindingScale);
    }
}

} // namespace sod
