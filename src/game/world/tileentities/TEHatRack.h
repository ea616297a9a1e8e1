#pragma once

#include "content/ids/TileID.h"
#include "game/world/tileentities/OutfitStand.h"

namespace sod {

/// The two hats on a hat rack.
class TEHatRack : public TileEntityKind<TEHatRack, OutfitStand> {
public:
    static constexpr EntityObject kObject{TileID::HatRack, 3, 4, {1, 3}};

    static bool FitsHatRack(const Item& item);
    static void OnPlayerInteraction(Player& player, int clickX, int clickY);
    /// Breaks the object through the cell if it is incomplete or has lost its floor. What it wore falls too.
    static void Framing_CheckTile(int callX, int callY);
    /// Whether the object through the cell holds no item.
    static bool IsBreakable(int clickX, int clickY);

    TEHatRack();
    bool TryFitting(std::span<Item> inv, int context, int slot, bool justCheck) override;
    /// Draws what it holds into the begun main batch.
    void Draw(int tileLeftX, int tileTopY);
    /// Draws and works its slots as a plain grid under the inventory.
    void DrawInner(Player& player, SpriteBatch& spriteBatch);
};

} // namespace sod
