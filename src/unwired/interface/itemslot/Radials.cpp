// The gamepad's item wheels.
#include "interface/itemslot/SlotRules.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/controls/PlayerInput.h"
#include "game/controls/TriggersSet.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerRecords.h"
#include "game/entities/Slots.h"
#include "game/items/chests/OpenContainer.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"

namespace sod::ItemSlot {
namespace {

// Half a slot at scale 1; scaled and subtracted, it turns a slot's centre into its top-left
// corner.
constexpr Vector2 kHalfSlot{26, 26};

// Pulses with the text colour. Squaring the dimness softens the dip: at 255 the factor is 0.785,
// at 128 it is still about 0.59.
Color WheelColor() {
    const float dimness = 1 - Main::mouseTextColor / 255.0f;
    return Color::White * ((1 - dimness * dimness) * 0.785f);
}

/// Whether the wheel can be seen at all.
bool Fade(float& opacity, bool held) {
    // One step for each call, so the wheel has to be asked on every draw, even while hidden.
    // Opening takes 4 calls from 0 to 1, closing takes 7. Letting go of the gamepad closes it as
    // well.
    opacity = Clamp(opacity + (PlayerInput::UsingGamepad() && held ? 0.25f : -0.15f), 0.0f, 1.0f);
    return opacity > 0;
}

/// One place on a wheel.
struct Spoke {
    Vector2 center;
    float scale;
    Color color;

    // Index 0 points straight up and the rest follow clockwise: of 8 places, index 2 lies to the
    // right. The distance from the hub is multiplied by the opacity, so the wheel spreads out
    // while it fades in.
    Spoke(Vector2 hub, float radius, const SelectionRadial& radial, int index, float opacity) {
        // The selected place is twice as large and bright as the others.
        const float emphasis = radial.SelectedBinding() == index ? 1.7f : 0.85f;
        center = hub + Vector2(radius, 0).RotatedBy(
                           ToDouble(MathHelper::TwoPi * index / radial.RadialCount - MathHelper::PiOver2)) *
                           opacity;
        scale = opacity * emphasis;
        color = WheelColor() * (opacity * 0.9f) * emphasis;
    }

    // Draw takes its size from Main::inventoryScale(), so the spoke's scale is put there around
    // the call. The corner must use the same scale or the item leaves the centre.
    void DrawItem(SpriteBatch& batch, Item& item) const {
        const ScopedValue slotScale(Main::inventoryScale(), scale);
        Draw(batch, item, Context::ChatItem, center - kHalfSlot * scale);
    }
};

// Shows what the quick action would use, or a basic potion when the player has none, so each place
// has a picture. The result is a copy, and drawing it does not touch the inventory.
Item QuickActionItem(Player& player, int binding) {
    const auto orElse = [](const Item* item, int type) { return item != nullptr ? *item : MakeItem(type); };
    switch (binding) {
    case 1:
        return orElse(player.QuickHeal_GetItemToUse(), ItemID::LesserHealingPotion);
    case 2:
        return MakeItem(ItemID::IronskinPotion);
    case 3:
        return orElse(player.QuickMana_GetItemToUse(), ItemID::LesserManaPotion);
    default:
        return MakeItem(ItemID::FuzzyCarrot);
    }
}

} // namespace

void DrawRadialCircular(SpriteBatch& spriteBatch, Vector2 position, const SelectionRadial& radial,
                        std::span<Item> items) {
    // Fade both advances the opacity and decides whether to draw; skipping it would freeze the
    // fade.
    if (!Fade(CircularRadialOpacity, PlayerInput::Triggers().Current[TriggerNames::RadialHotbar])) {
        return;
    }

    const auto& back = TextureAssets::HotbarRadial[1];
    for (int index = 0; index < radial.RadialCount; index++) {
        const Spoke spoke(position, 150, radial, index, CircularRadialOpacity);
        spriteBatch.Draw(back.Value(), spoke.center, spoke.color, 0, Utils::Size(back) * 0.5f, spoke.scale);
        // A binding of -1 is an empty place: its plate is drawn without an item. Other bindings
        // index items.
        if (radial.Bindings[index] != -1) {
            spoke.DrawItem(spriteBatch, At(items, radial.Bindings[index]));
        }
    }
}

void DrawRadialQuicks(SpriteBatch& spriteBatch, Vector2 position) {
    if (!Fade(QuicksRadialOpacity, PlayerInput::Triggers().Current[TriggerNames::RadialQuickbar])) {
        return;
    }

    Player& player = Main::LocalPlayer();
    const auto& back = TextureAssets::HotbarRadial[2];
    const Vector2 origin = Utils::Size(back) * 0.5f;
    for (int index = 0; index < player.QuicksRadial.RadialCount; index++) {
        const Spoke spoke(position, 120, player.QuicksRadial, index, QuicksRadialOpacity);
        Item item = QuickActionItem(player, index);
        spriteBatch.Draw(back.Value(), spoke.center, spoke.color, 0, origin, spoke.scale * 1.3f);
        spoke.DrawItem(spriteBatch, item);
        // The icon's offset grows with the spoke's scale, which keeps it at the same corner of a
        // selected plate.
        spriteBatch.Draw(TextureAssets::QuicksIcon.Value(), spoke.center + Vector2(34, 20) * 0.85f * spoke.scale,
                         spoke.color, 0, origin, spoke.scale * 1.3f);
    }
}

void DrawRadialDpad(SpriteBatch& spriteBatch, Vector2 position) {
    Player& player = Main::LocalPlayer();
    // This wheel has no fade: it is there or not, and an open container hides it.
    if (!PlayerInput::UsingGamepad() || !PlayerInput::CurrentProfile().UsingDpadHotbar() ||
        player.chest != ContainerID::None) {
        return;
    }

    const auto& back = TextureAssets::HotbarRadial[0];
    spriteBatch.Draw(back.Value(), position, WheelColor(), 0, Utils::Size(back) * 0.5f, Main::inventoryScale());
    for (int direction = 0; direction < 4; direction++) {
        if (const int slot = player.DpadRadial.Bindings[direction]; slot != -1) {
            // Direction 0 is up, 1 right, 2 down and 3 left, each a third of the plate's width
            // from the centre.
            const Vector2 arm =
                Vector2(Utils::Width(back) / 3, 0).RotatedBy(ToDouble(MathHelper::PiOver2 * (direction - 1)));
            Draw(spriteBatch, player.inventory, Context::ChatItem, slot,
                 position + arm - kHalfSlot * Main::inventoryScale());
        }
    }
}

} // namespace sod::ItemSlot
