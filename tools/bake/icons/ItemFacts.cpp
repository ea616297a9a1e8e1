#include "bake/icons/ItemFacts.h"
#include "content/ids/AmmoID.h"
#include "content/ids/ItemUseIDs.h"

#include "pch.h"

#include "content/ids/ItemSets.h"
#include "game/items/defaults/Catalogue.h"

namespace sod::bake {
namespace {

std::string_view KindOf(const Item& item) {
    const std::pair<bool, std::string_view> kinds[] = {
        {item.pick > 0 || item.axe > 0 || item.hammer > 0 || item.fishingPole > 1, "tool"},
        {ItemID::Sets::IsFood[item.type], "food"},
        {item.createWall > 0, "wall"},
        {item.makeNPC != 0, "critter"},
        {item.createTile >= 0, "placed"},
        {item.accessory, "accessory"},
        {item.questItem, "catch"},
        {item.ammo != AmmoID::None || item.consumable, "other"},
        {item.melee, "melee"},
        {item.ranged, "ranged"},
        {item.magic || item.summon, "magic"},
    };
    const auto found = std::ranges::find(kinds, true, &std::pair<bool, std::string_view>::first);
    return found == std::end(kinds) ? "other" : found->second;
}

/// The common metals all have rarity 0, so among them the price tells the tier.
int GrowthOf(const Item& item) {
    if (item.rare > 0) {
        return std::min(2 + item.rare, 11);
    }
    return (item.value >= 10 * Item::silver ? 1 : 0) + (item.value >= 60 * Item::silver ? 1 : 0);
}

int FramesOf(int type) {
    switch (type) {
    case ItemID::FallenStar:
        return 8;
    case ItemID::QuenmarDarkness:
    case ItemID::QuenmarWings:
    case ItemID::SoulofFlight:
    case ItemID::SoulofFright:
    case ItemID::SoulofLight:
    case ItemID::SoulofMight:
    case ItemID::SoulofNight:
    case ItemID::SoulofSight:
    case ItemID::NebulaPickup1:
    case ItemID::NebulaPickup2:
    case ItemID::NebulaPickup3:
    case ItemID::FairyCritterPink:
    case ItemID::FairyCritterGreen:
    case ItemID::FairyCritterBlue:
        return 4;
    default:
        return ItemID::Sets::IsFood[type] ? 3 : 1;
    }
}

} // namespace

ItemFacts FactsOf(int type) {
    const Item& item = ItemDefaults::Catalogue::Get()[type];
    const std::string_view kind = KindOf(item);
    return {.kind = kind,
            .tile = item.createTile,
            .wall = item.createWall,
            .companionBuff = item.consumable ? 0 : item.buffType,
            .shot = item.shoot,
            .mount = item.mountType,
            .growth = GrowthOf(item),
            .glowMask = item.glowMask,
            .frames = FramesOf(type),
            .food = ItemID::Sets::IsFood[type],
            .drunk = item.useStyle == ItemUseStyleID::DrinkLiquid};
}

} // namespace sod::bake
