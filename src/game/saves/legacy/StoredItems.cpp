#include "game/saves/legacy/StoredItems.h"

#include "content/ids/ItemID.h"
#include "content/ids/PrefixID.h"
#include "content/ids/TileID.h"
#include "game/entities/Item.h"
#include "game/state/WorldSize.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// A mannequin's left cells add the armour slot, times this, to their frame.
constexpr int kArmourStride = 100;
constexpr int kRackStride = 5000;

std::optional<ArmourPart> PartOfRow(int frameY) {
    if (frameY <= -18 || frameY >= 54) {
        return std::nullopt;
    }
    return frameY < 18 ? ArmourPart::Head : frameY < 36 ? ArmourPart::Body : ArmourPart::Legs;
}

bool ItemFitsWeaponRack(const Item& item) {
    return item.useStyle != 0 && item.stack > 0 &&
           (item.damage > 0 || item.fishingPole > 0 || item.netID == ItemID::RodofDiscord ||
            item.netID == ItemID::CoinGun);
}

/// The row of the middle cells, or nothing for a rack that runs out of the world.
std::optional<int> MiddleRowOf(int x, int y) {
    while (y < Main::maxTilesY && Main::tile(x, y).frameY() < 18) {
        ++y;
    }
    while (y >= 0 && y < Main::maxTilesY && Main::tile(x, y).frameY() > 35) {
        --y;
    }
    return y >= 0 && y < Main::maxTilesY ? std::optional(y) : std::nullopt;
}

} // namespace

void CheckMannequin(int x, int y, const StoredItemRules& rules) {
    const Tile tile = Main::tile(x, y);
    const int frameX = tile.frameX();
    const int bareFrameX = frameX % kArmourStride;
    if (frameX < kArmourStride || bareFrameX % 36 == 18) {
        return;
    }
    tile.frameX(bareFrameX);
    if (const std::optional<ArmourPart> part = PartOfRow(tile.frameY())) {
        LegacyItem armour{ItemInSlot(*part, rules.currentSlot(*part, frameX / kArmourStride))};
        if (rules.modifyItem(armour, false) && armour.type > ItemID::None) {
            Item item;
            item.netDefaults(armour.type);
            const int slot = *part == ArmourPart::Head   ? item.headSlot
                             : *part == ArmourPart::Body ? item.bodySlot
                                                         : item.legSlot;
            tile.frameX(Max(slot, 0) * kArmourStride + bareFrameX);
        }
    }
}

void PlaceWeapon(int x, int y, const LegacyItem& stored) {
    Item item;
    item.SetDefaults(stored.type);
    item.Prefix(stored.prefix < PrefixID::Count ? stored.prefix : 0);
    const std::optional<int> row = MiddleRowOf(x, y);
    if (!ItemFitsWeaponRack(item) || !row || Main::tile(x, *row).type() != TileID::WeaponsRack) {
        return;
    }
    const int frameX = Main::tile(x, *row).frameX();
    const int column = frameX < kRackStride ? frameX : (frameX - kRackStride) / kRackStride * 18;
    const bool isMirrored = column >= 54;
    const int left = x - column % 54 / 18;
    if (left < 0 || left + 1 >= Main::maxTilesX) {
        return;
    }
    Main::tile(left, *row).frameX(item.netID + 100 + (isMirrored ? 4 * kRackStride : kRackStride));
    Main::tile(left + 1, *row).frameX(item.prefix + (isMirrored ? 5 * kRackStride : 2 * kRackStride));
}

} // namespace sod
