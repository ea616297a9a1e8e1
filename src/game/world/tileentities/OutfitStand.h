#pragma once

#include "game/entities/Item.h"
#include "game/world/tileentities/TileEntityKind.h"

namespace sod {

/// Furniture that wears items, each with a dye: the display doll and the hat rack.
class OutfitStand : public TileEntity {
public:
    struct Rules {
        int slots;
        bool (*fits)(const Item& item);
        /// The stand's slot contexts run from the first to that of its dyes.
        int firstContext;
        int dyeContext;
        int syncMessage;
    };

    explicit OutfitStand(const Rules& rules) : _items(rules.slots), _dyes(rules.slots), _rules(rules) {}

    bool ContainsItems() const;
    /// Swaps an item of the inventory onto the stand. With `justCheck`, only says whether it would go.
    virtual bool TryFitting(std::span<Item> inv, int context, int slot, bool justCheck) = 0;

    // One slot in the message that keeps it in step.
    void WriteItem(int itemIndex, BinaryWriter& writer, bool dye) const;
    void ReadItem(int itemIndex, BinaryReader& reader, bool dye);

    std::string ToString() const override;
    /// A bit for each item and then each dye, in as many bytes as that takes; then those that are present.
    void WriteExtraData(BinaryWriter& writer, bool networkSend) const override;
    void ReadExtraData(BinaryReader& reader, bool networkSend) override;
    void FixLoadedData() override;
    void OnPlayerUpdate(Player& player) override;
    bool TryGetItemGamepadOverrideInstructions(std::span<Item> inv, int context, int slot,
                                               std::string& instruction) override;
    bool OverrideItemSlotHover(std::span<Item> inv, int context, int slot) override;
    bool OverrideItemSlotLeftClick(std::span<Item> inv, int context, int slot) override;

    List<Item> _items;
    List<Item> _dyes;

protected:
    void Wear(Item& item, int target);
    /// Lets all that it wears fall.
    void DropOutfit(const EntityObject& object) const;
    /// A row of item slots over a row of their dyes. The offsets count slots.
    void DrawSlotPairSet(Player& player, SpriteBatch& spriteBatch, int slotsToShowLine, int slotsArrayOffset,
                         float offsetX, float offsetY, int inventoryContextTarget);
    /// The figure that is drawn wearing the items; it is in no pool.
    Player& DollPlayer();
    /// Draws the figure with the middle of its soles a little above a point.
    void DrawDollPlayer(Vector2 ground);

private:
    bool IsOwnSlot(int context) const { return context >= _rules.firstContext && context <= _rules.dyeContext; }
    bool CanGoOn(const Item& item, int context) const;
    bool CanComeOff(const Item& item, int context) const;
    void SyncSlot(int slot, bool dye) const;

    Rules _rules;
    std::shared_ptr<Player> _dollPlayer;
};

} // namespace sod
