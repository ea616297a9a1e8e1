#pragma once

#include "content/ids/TileID.h"
#include "game/world/tileentities/OutfitStand.h"

namespace sod {

/// The outfit that a display doll wears: head, body and legs, then five accessories.
class TEDisplayDoll : public TileEntityKind<TEDisplayDoll, OutfitStand> {
public:
    static constexpr EntityObject kObject{TileID::DisplayDoll, 2, 3, {0, 2}};

    static bool FitsDisplayDoll(const Item& item);
    static void OnPlayerInteraction(Player& player, int clickX, int clickY);
    /// Breaks the object through the cell if it is incomplete or has lost its floor. What it wore falls too.
    static void Framing_CheckTile(int callX, int callY);
    /// Whether the object through the cell holds no item.
    static bool IsBreakable(int clickX, int clickY);

    TEDisplayDoll();
    bool TryFitting(std::span<Item> inv, int context, int slot, bool justCheck) override;
    /// Draws what it holds into the begun main batch.
    void Draw(int tileLeftX, int tileTopY);
    /// Draws and works its slots as a plain grid under the inventory.
    void DrawInner(Player& player, SpriteBatch& spriteBatch);
    /// Old mannequins kept their armour in the hundreds of their frames.
    void SetInventoryFromMannequin(int headFrame, int shirtFrame, int legFrame);

private:
    /// The sheet holds the man and then the woman, each facing left and then right.
    static bool IsWoman(int styleColumn);
    int PickAccessorySlot(const Item& item) const;
};

} // namespace sod
