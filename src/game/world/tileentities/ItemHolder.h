#pragma once

#include "game/entities/Item.h"
#include "game/world/tileentities/TileEntityKind.h"

namespace sod {

/// What tells the item frame, the weapon rack and the food platter apart.
struct HolderRules {
    EntityObject object;
    bool (*fits)(const Item& item);
    /// The message with which a client asks to put an item up.
    int requestMessage;
    /// Nothing is put up in the middle of using an item.
    bool needsIdleHands = false;
    /// The side of the box in which the shown item is dropped, in cells.
    int dropBox = 2;
    /// The player is seen to hang the item up, and taking it down strikes the top-left cell.
    bool isRack = false;
};

/// Furniture that shows one item.
class ItemHolder : public TileEntity {
public:
    virtual const HolderRules& Rules() const = 0;
    /// Lets one of the shown item fall, and is empty afterwards.
    void DropItem();

    std::string ToString() const override;
    void WriteExtraData(BinaryWriter& writer, bool networkSend) const override;
    void ReadExtraData(BinaryReader& reader, bool networkSend) override;
    void FixLoadedData() override { item.FixAgainstExploit(); }

    sod::Item item;

protected:
    static void TryPlacing(const HolderRules& rules, int x, int y, int netID, int prefix, int stack);
    static void OnPlayerInteraction(const HolderRules& rules, Player& player, int clickX, int clickY);

private:
    static void PlaceItemInFrame(const HolderRules& rules, Player& player, Point anchor);
};

/// `Kind` gives its rules as `kRules`.
template <class Kind>
class ItemHolderKind : public TileEntityKind<Kind, ItemHolder> {
public:
    /// Shows an item on the object whose top-left cell this is. Should the object be gone, the item falls.
    static void TryPlacing(int x, int y, int netID, int prefix, int stack) {
        ItemHolder::TryPlacing(Kind::kRules, x, y, netID, prefix, stack);
    }

    /// Puts the held item up if it fits, and else takes the shown one down.
    static void OnPlayerInteraction(Player& player, int clickX, int clickY) {
        ItemHolder::OnPlayerInteraction(Kind::kRules, player, clickX, clickY);
    }

    const HolderRules& Rules() const override { return Kind::kRules; }
};

} // namespace sod
