// How the hotbar looks.
#include "interface/hud/GUIHotbar.h"

#include "content/assets/FontAssets.h"
#include "content/assets/ItemGlow.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemSets.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/chat/ChatManager.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/DrawAnimation.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "game/state/ItemAnimations.h"
#include "game/state/Pulses.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/hud/HudContext.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Hotbar_Layout.h"
#include "interface/overlays/MouseText.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIFadeString.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using Hud::Gui;

// Supplies are summed over the first 58 slots only; whatever follows them in the inventory is not
// counted.
constexpr int kCountedSlots = 58;
constexpr int kRubbleSizeSheet = 257;
constexpr int kUnsafeMark = 258;

// Chosen anew at each call, so that the region and the drawing follow the same grid when the page
// icons switch to the horizontal inventory.
const ItemGrid_Layout& Grid() {
    const Hotbar_Layout& layout = Hotbar_Layout::Instance();
    return Gui().GUIPageIcons->UseHorizontalInventory ? layout.HorizontalHotbarGrid : layout.HotbarGrid;
}

/// The slot that an eleventh cell would show.
int ExtraSlot(Player& player) {
    // The radial wins when it has a binding selected whose item lies at slot 10 or beyond. With
    // the radial on slot 12 and item 3 selected this gives 12; with the radial on slot 4 it gives
    // 3, which needs no extra cell.
    SelectionRadial& radial = player.DpadRadial;
    const bool radialOutside = radial.SelectedBinding() >= 0 && radial.SelectedItem() >= GUIHotbar::kSlots;
    return radialOutside ? radial.SelectedItem() : player.selectedItem;
}

// Ten cells, or eleven when the slot from ExtraSlot lies outside the first ten.
int CellCount() {
    return GUIHotbar::kSlots + (ExtraSlot(Main::LocalPlayer()) >= GUIHotbar::kSlots ? 1 : 0);
}

/// How much the inventory holds of what the item uses up.
std::optional<int> SupplyFor(const Item& item, std::span<const Item> inv) {
    // The predicate's result decides whether the whole stack counts. The Min keeps first() within
    // bounds for an inventory shorter than 58 slots.
    const auto sum = [inv](auto matches) {
        int total = 0;
        for (const Item& held : inv.first(Min<std::size_t>(kCountedSlots, inv.size()))) {
            total += matches(held) ? held.stack : 0;
        }
        return total;
    };
    const auto sumOfType = [&](int type) { return sum([type](const Item& held) { return held.type == type; }); };

    // The tests run in order and the first that applies decides. An empty result means that no
    // number is drawn, while zero is drawn as 0, so a wrench without wire shows that it has none.
    switch (item.type) {
    case ItemID::Wrench:
    case ItemID::BlueWrench:
    case ItemID::GreenWrench:
    case ItemID::WireKite:
    case ItemID::YellowWrench:
    case ItemID::MulticolorWrench:
        return sumOfType(ItemID::Wire);
    }
    if (item.tileWand > 0) {
        return sumOfType(item.tileWand);
    }
    if (item.fishingPole > 0) {
        return sum([](const Item& held) { return held.bait > 0; });
    }
    if (item.useAmmo > 0) {
        // Stacks of every type with the same ammo value are added up: 100 of one and 50 of another
        // give 150.
        return sum([&](const Item& held) { return held.ammo == item.useAmmo; });
    }
    // Unlike the cases above, a supply of zero crystals counts as no answer, and the slot then
    // shows no number.
    if (const int crystals = item.SiegeSummon ? sumOfType(ItemID::SiegeEnergyCrystal) : 0; crystals > 0) {
        return crystals;
    }
    return std::nullopt;
}

/// Gives the scale at which the picture fits its slot.
float DrawPicture(SpriteBatch& batch, const Item& item, Vector2 centre, Color light, float slotScale) {
    Texture2D* texture = TextureAssets::Item[item.type].Value();
    // Without a texture nothing is drawn, and the caller goes on with the scale of the slot.
    if (texture == nullptr) {
        return slotScale;
    }
    const auto& animation = Main::itemAnimations[item.type];
    const Rectangle frame = animation ? animation->GetFrame(*texture) : Utils::Frame(*texture);
    Color lit = light;
    float lightScale = 1;
    ItemSlot::GetItemLight(lit, lightScale, item);

    // Large pictures shrink until their longer side is kLargestIcon, and small ones are not
    // enlarged. A frame twice that long gets half the slot's scale.
    const float itemScale = Min(1.0f, ItemSlot::kLargestIcon / ToFloat(Max(frame.Width, frame.Height))) * slotScale;
    // The origin is zero while lightScale is 1, so the position alone centres the picture; at
    // other scales it moves with the light.
    const auto draw = [&](Texture2D* layer, Color color) {
        batch.Draw(layer, centre - frame.Size() * itemScale / 2, frame, color, 0,
                   frame.Size() * (lightScale * 0.5f - 0.5f), itemScale * lightScale, SpriteEffects::None, 0);
    };
    draw(texture, item.GetAlpha(lit));
    // The item's own colour goes over the picture as a second layer. It takes the plain light, not
    // the one that GetItemLight may have changed.
    if (item.color != Color::Transparent) {
        draw(texture, item.GetColor(light));
    }
    // This relies on the ids of the glowing bobbers forming one unbroken run, with the rainbow one
    // last.
    if (item.type >= ItemID::FishingBobberGlowingStar && item.type <= ItemID::FishingBobberGlowingRainbow) {
        if (Texture2D* glow = GlowOver(*texture, item.glowMask)) {
            const bool isRainbow = item.type == ItemID::FishingBobberGlowingRainbow;
            draw(glow, isRainbow ? Color(Main::DiscoR, Main::DiscoG, Main::DiscoB) : Color::White);
        }
    }
    // The light's scale is left out, so the potion veil that is drawn with this value does not
    // follow it.
    return itemScale;
}

void DrawMarks(SpriteBatch& batch, const Item& item, Vector2 position, Color light, float slotScale) {
    // Offsets are measured from the corner of an unscaled slot: 40 at a slot scale of 1.5 lands 60
    // pixels in. The mark is centred on that point, and its own size depends only on the scale
    // passed in.
    const auto mark = [&](const Asset<Texture2D>& sheet, Rectangle frame, Vector2 offset, float scale) {
        batch.Draw(sheet.Value(), position + offset * slotScale, frame, light, 0, frame.Size() / 2, scale,
                   SpriteEffects::None, 0);
    };
    if (ItemID::Sets::TrapSigned[item.type]) {
        mark(TextureAssets::Wire, {4, 58, 8, 8}, {40, 40}, 1);
    }
    if (ItemID::Sets::DrawUnsafeIndicator[item.type]) {
        mark(TextureAssets::Extra[kUnsafeMark], Utils::Frame(TextureAssets::Extra[kUnsafeMark]), {36, 36}, 1);
    }

    constexpr int kRubblemakers[] = {ItemID::RubblemakerLarge, ItemID::RubblemakerMedium, ItemID::RubblemakerSmall};
    // The index picks both the item and the column of the sheet, so the order of the array has to
    // match the sheet's three frames.
    for (int size = 0; size < 3; size++) {
        if (item.type == kRubblemakers[size]) {
            const auto& sheet = TextureAssets::Extra[kRubbleSizeSheet];
            mark(sheet, Utils::Frame(sheet, 3, 1, size), {42, 36}, slotScale);
        }
    }
}

/// On the second batch, which keeps the numbers above every slot.
void DrawCount(int count, Vector2 position, Color light, float textScale, float slotScale) {
    // The formatter is a temporary, so its text is valid only until this call returns.
    ChatManager::DrawStringWithShadow(*Main::spriteBatch2, FontAssets::ItemStack.Value(),
                                      fmt::format_int(count).c_str(), position, light, 0, Vector2::Zero,
                                      Vector2(textScale), -1, slotScale);
}

} // namespace

// The anchor is loaded before measuring, just as Draw loads it before drawing, so that both work
// from the same place.
Rectangle GUIHotbar::GetRegion() {
    Hud::LoadInventoryAnchor();
    return GUIItemGrid::CalculateRegion(Grid(), ItemScale, CellCount());
}

void GUIHotbar::Draw() {
    // Input comes before the early return, so it is handled even in frames in which an open page,
    // the settings or a ghost player keep the hotbar from being drawn.
    UpdateInput();
    if (Gui().GUIPageIcons->AnyPageSelected() || Hud::SettingsVisible() || Main::LocalPlayer().ghost) {
        return;
    }
    Hud::LoadInventoryAnchor();

    // The running batch has to end before it can begin again with these states. The second batch
    // gets the same ones, as its numbers belong to the same slots.
    Main::spriteBatch->End();
    for (SpriteBatch* batch : {Main::spriteBatch.get(), Main::spriteBatch2.get()}) {
        batch->Begin(SpriteSortMode::Deferred, BlendState::AlphaBlend, SamplerState::LinearClamp,
                     DepthStencilState::None, RasterizerState::CullNone);
    }
    // Runs on leaving the function, after the title is drawn. It ends and flushes both batches,
    // then begins the first again, because the caller expects to find it open.
    const ScopeGuard restoreBatches([] {
        Main::spriteBatch->End();
        Main::spriteBatch2->End();
        Main::FlushBatches();
        Main::spriteBatch->Begin();
    });

    // Cleared in each drawn frame, so that a slot loses its highlight unless it is pointed at
    // again.
    cursorOver = -1;
    GUIItemGrid::Draw(Grid(), ItemScale, std::bind_front(&GUIHotbar::ItemOver, this),
                      std::bind_front(&GUIHotbar::ItemDraw, this), CellCount());
    DrawTitle();
}

void GUIHotbar::DrawTitle() {
    const Player& player = Main::LocalPlayer();
    const Item& held = player.inventory[player.selectedItem];
    const std::string title = held.Name().empty() ? Language::GetTextValue(InterfaceText::EmptyHand) : held.AffixName();
    // The comparison is by title and not by slot, so moving between two items of the same title
    // does not restart the fade.
    if (title != LastItem) {
        TimeSinceItemChange = 0;
        LastItem = title;
    } else {
        TimeSinceItemChange += Hud::FrameSeconds();
    }

    const Hotbar_Layout& layout = Hotbar_Layout::Instance();
    GUIFadeString::Draw(Gui().GUIPageIcons->UseHorizontalInventory ? layout.HorizontalTitle : layout.Title, title,
                        TimeSinceItemChange);
}

// Besides answering, a call moves the cell's stored scale one step towards its target. ItemDraw
// reads that stored scale, not the one returned here.
float GUIHotbar::ItemScale(int index) {
    const Hotbar_Layout& layout = Hotbar_Layout::Instance();
    // Index 10 is the extra cell, so hotbarScale needs an eleventh entry.
    if (index <= kSlots) {
        Player& player = Main::LocalPlayer();
        const int slot = index == kSlots ? player.DpadRadial.SelectedItem() : index;
        const float target = slot == player.selectedItem ? layout.SelectedScale : layout.NormalScale;
        float& scale = Main::hotbarScale[index];
        // Limits the change to ScaleSpeed per call: from 0.75 towards 1 with a speed of 0.05 the
        // next value is 0.8. When both scales of the layout are equal there is nothing to animate,
        // and the value is set at once.
        scale = layout.SelectedScale == layout.NormalScale
                    ? target
                    : Clamp(target, scale - layout.ScaleSpeed, scale + layout.ScaleSpeed);
    }
    // The grid keeps every cell at one size, and the selected one grows about its centre.
    return layout.NormalScale;
}

void GUIHotbar::ItemDraw(const ItemGrid_Layout& gridLayout, int index, Vector2 position, float scale) {
    Player& player = Main::LocalPlayer();
    // While the stick is held, the cell it points at is selected as it is drawn, unless the hotbar
    // is locked.
    if (menuTogglePressed && index == hotbarController.GetSelectedItem() && !player.hbLocked) {
        SelectAndRemember(index, kSlots - 1);
    }

    const float grown = Main::hotbarScale[index];
    // Moves the corner back by half of the growth, so the cell grows about its centre. A cell 50
    // wide that grows from 0.75 to 1 starts 6.25 further left and up.
    position -= GUIItemGrid::CellSize(TextureAssets::InventoryBack.Value()) / 2 * (grown - scale);
    if (const int slot = index == kSlots ? ExtraSlot(player) : index; slot >= 0) {
        DrawHotbarItem(*Main::spriteBatch, gridLayout, player.inventory, slot, position, Color::White, grown);
    }
}

void GUIHotbar::DrawHotbarItem(SpriteBatch& spriteBatch, const ItemGrid_Layout& gridLayout, std::span<Item> inv,
                               int slot, Vector2 position, Color lightColor, float scale) const {
    const Player& player = Main::LocalPlayer();
    const Item& item = inv[slot];
    const Color light = lightColor == Color::Transparent ? Color::White : lightColor;
    const bool selected = slot == player.selectedItem;
    Texture2D* back = (selected ? TextureAssets::InventoryBack14 : TextureAssets::InventoryBack).Value();
    const Vector2 centre = (position + GUIItemGrid::CellSize(back) * scale / 2).Floor();

    // The highlight goes beneath the back plate, as it is drawn first. Both it and the name need a
    // UI cursor, and are left out with touch options.
    if (slot == cursorOver && !Gui().GUIPageIcons->DisplayTouchOptions() &&
        XNAUIInputLayer::Instance->GetUICursor() != nullptr) {
        Main::MouseText(item.AffixName());
        LayoutCalculator::DrawPlate(spriteBatch, position, scale, TextureAssets::InventoryHighlight.Value());
    }
    LayoutCalculator::DrawPlate(spriteBatch, position, scale, back,
                                selected || menuTogglePressed ? Color::White : Color(200, 200, 200, 200));
    if (item.IsAir()) {
        return;
    }

    const float itemScale = DrawPicture(spriteBatch, item, centre, light, scale);
    DrawMarks(spriteBatch, item, position, light, scale);
    if (item.stack > 1) {
        DrawCount(item.stack, position + gridLayout.StackCountOffset * scale, light, scale, scale);
    }
    // Tests whether there is an answer, not whether it is above zero, so a supply of 0 is drawn.
    if (const std::optional<int> supply = SupplyFor(item, inv)) {
        DrawCount(*supply, position + gridLayout.AmmoCountOffset * scale, light, 0.8f * scale, scale);
    }
    // The veil fades with the waiting time: 900 left of 3600 gives a quarter of the colour.
    // Checking potionDelayTime first avoids a division by zero.
    if (item.potion && player.potionDelayTime > 0) {
        const Color veil = item.GetAlpha(light) * (ToFloat(player.potionDelay) / ToFloat(player.potionDelayTime));
        if (veil.A > 0) {
            LayoutCalculator::DrawCentred(spriteBatch, centre, itemScale, TextureAssets::Cd.Value(), veil);
        }
    }
}

} // namespace sod
