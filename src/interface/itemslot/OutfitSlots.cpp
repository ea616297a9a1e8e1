// The slots of a display doll or a hat rack, as a plain grid.
#include "content/assets/TextureAssets.h"
#include "framework/graphics/Texture2D.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/state/InterfaceState.h"
#include "game/world/tileentities/OutfitStand.h"
#include "interface/itemslot/ItemSlot.h"

namespace sod {

// Draws two rows, items above their dyes, and handles the pointer for each slot. Both rows use the
// same index: with slotsArrayOffset 5, column 2 shows _items[7] and _dyes[7], so both arrays must
// reach that far.
void OutfitStand::DrawSlotPairSet(Player& player, SpriteBatch& spriteBatch, int slotsToShowLine, int slotsArrayOffset,
                                  float offsetX, float offsetY, int inventoryContextTarget) {
    constexpr float kPitch = 56;
    constexpr float kLeft = 73;
    const float scale = Main::inventoryScale();
    const Texture2D& back = Deref(TextureAssets::InventoryBack.Value());
    for (int column = 0; column < slotsToShowLine; column++) {
        for (int row = 0; row < 2; row++) {
            const std::span<Item> inv = row == 0 ? _items : _dyes;
            const int context = row == 0 ? inventoryContextTarget : _rules.dyeContext;
            // Only the grid is scaled, not the margin: column 2 with offsetX 0 at scale 0.75
            // begins at 2 * 56 * 0.75 + 73 = 157.
            const Rectangle box(ToInt((ToFloat(column) + offsetX) * kPitch * scale + kLeft),
                                ToInt((ToFloat(row) + offsetY) * kPitch * scale + ToFloat(Main::invBottom)),
                                ToInt(ToFloat(back.Width) * scale), ToInt(ToFloat(back.Height) * scale));
            // Clicks are handled before drawing, so a changed slot shows its new item in the same
            // frame.
            if (box.Contains(Main::mouseX(), Main::mouseY()) && !PlayerInput::IgnoreMouseInterface()) {
                player.mouseInterface = true;
                ItemSlot::Handle(inv, context, slotsArrayOffset + column);
            }
            ItemSlot::Draw(spriteBatch, inv, context, slotsArrayOffset + column, Vector2(box.X, box.Y));
        }
    }
}

} // namespace sod
