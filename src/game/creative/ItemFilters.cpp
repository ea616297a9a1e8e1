/*
 * Sorts items into kinds purely by their fields and ids, and keeps no state. Some kinds exclude
 * each other: Armor and Vanity split what is worn, and Accessories leaves out what MiscAccessories
 * takes. Others overlap, so a tile wand is both a building block and a tool. MiscFallback is
 * defined by the other ten, so a new kind has to be added to its list as well, or its items would
 * show up under both. BySearch stands apart and looks at the tooltip's text instead.
 */
#include "game/creative/ItemFilters.h"

#include "base/utils/CaseFolding.h"
#include "content/ids/ItemID.h"
#include "game/creative/CreativeItemSacrificesCatalog.h"
#include "game/entities/Item.h"
#include "game/state/TileProperties.h"
#include "game/state/requests/SlotRequests.h"
#include "interface/overlays/TooltipLines.h"

namespace sod {
namespace {

// Tools recognised by id alone, whatever their pick, axe, hammer or fishing values. Tools scans
// the whole list, so the order has no meaning.
constexpr int kUtensils[] = {ItemID::Wrench,
                             ItemID::BlueWrench,
                             ItemID::GreenWrench,
                             ItemID::YellowWrench,
                             ItemID::MulticolorWrench,
                             ItemID::WireKite,
                             ItemID::WireCutter,
                             ItemID::Actuator,
                             ItemID::ActuationRod,
                             ItemID::Paintbrush,
                             ItemID::SpectrePaintbrush,
                             ItemID::PaintRoller,
                             ItemID::SpectrePaintRoller,
                             ItemID::PaintScraper,
                             ItemID::SpectrePaintScraper,
                             ItemID::MagicMirror,
                             ItemID::IceMirror,
                             ItemID::CellPhone,
                             ItemID::Shellphone,
                             ItemID::ShellphoneSpawn,
                             ItemID::ShellphoneOcean,
                             ItemID::ShellphoneHell,
                             ItemID::ShellphoneDummy,
                             ItemID::RodofDiscord,
                             ItemID::RodOfHarmony,
                             ItemID::PortalGun,
                             ItemID::MagicConch,
                             ItemID::DemonConch,
                             ItemID::MysticCoilSnake,
                             ItemID::Umbrella,
                             ItemID::TragicUmbrella,
                             ItemID::EmptyBucket,
                             ItemID::WaterBucket,
                             ItemID::LavaBucket,
                             ItemID::HoneyBucket,
                             ItemID::BottomlessBucket,
                             ItemID::BottomlessLavaBucket,
                             ItemID::BottomlessHoneyBucket,
                             ItemID::BottomlessShimmerBucket,
                             ItemID::SandcastleBucket,
                             ItemID::ChumBucket,
                             ItemID::LavaAbsorbantSponge,
                             ItemID::SuperAbsorbantSponge,
                             ItemID::HoneyAbsorbantSponge,
                             ItemID::UltraAbsorbantSponge,
                             ItemID::BugNet,
                             ItemID::FireproofBugNet,
                             ItemID::GoldenBugNet,
                             ItemID::Clentaminator,
                             ItemID::Clentaminator2,
                             ItemID::Binoculars,
                             ItemID::GravediggerShovel,
                             ItemID::LawnMower,
                             ItemID::DirtRod};

// -1 stands for no slot, so slot 0 counts as worn. One of the three is enough.
bool IsWorn(const Item& item) {
    return item.headSlot != -1 || item.bodySlot != -1 || item.legSlot != -1;
}

} // namespace

bool ItemFilters::Weapon(const Item& item) {
    // Nothing else is asked, so an item with both damage and pick power is a weapon and a tool.
    return item.damage > 0;
}

bool ItemFilters::Armor(const Item& item) {
    return IsWorn(item) && !item.vanity;
}

bool ItemFilters::Vanity(const Item& item) {
    return IsWorn(item) && item.vanity;
}

bool ItemFilters::BuildingBlock(const Item& item) {
    // A wall or a tile wand settles it before the tile is looked at. Only an item that merely
    // places a tile is left to Furniture when that claims it.
    return item.createWall != -1 || item.tileWand != -1 || (item.createTile != -1 && !Furniture(item));
}

bool ItemFilters::Furniture(const Item& item) {
    // The test for -1 must come first, because createTile is then used as an index.
    return item.createTile != -1 && Main::tileFrameImportant[item.createTile];
}

bool ItemFilters::Accessories(const Item& item) {
    // An accessory that also counts as misc equipment is listed there only.
    return item.accessory && !MiscAccessories(item);
}

bool ItemFilters::MiscAccessories(const Item& item) {
    return ItemSlot::IsMiscEquipment(item);
}

bool ItemFilters::Consumables(const Item& item) {
    // The two dolls are let in by id, whether or not they are marked consumable. Whatever places a
    // tile or wall is kept out, so a block that is used up by placing it does not land here.
    return item.type == ItemID::GuideVoodooDoll || item.type == ItemID::ClothierVoodooDoll ||
           (item.consumable && item.createTile == -1 && item.createWall == -1 && item.tileWand == -1);
}

bool ItemFilters::Tools(const Item& item) {
    return item.pick >= 1 || item.axe >= 1 || item.hammer >= 1 || item.fishingPole >= 1 || item.tileWand != -1 ||
           std::ranges::count(kUtensils, item.type) > 0;
}

bool ItemFilters::Materials(const Item& item) {
    return item.material;
}

// The catalog is asked first, so an item that cannot be researched is turned away without trying
// the ten kinds. `needed` only receives the count and is not used. A researchable item with
// `material` set fails here, because Materials admits it.
bool ItemFilters::MiscFallback(const Item& item) {
    int needed = 0;
    return CreativeItemSacrificesCatalog::Instance().TryGetSacrificeCountCapToUnlockInfiniteItems(item.type, needed) &&
           std::ranges::none_of(std::array{Weapon, Armor, Vanity, BuildingBlock, Furniture, Accessories,
                                           MiscAccessories, Consumables, Tools, Materials},
                                [&item](auto admits) { return admits(item); });
}

// The term is folded once and each line as it is compared. It has to lie within a single line:
// words split over two lines do not match. An empty term is found in any line, so it admits every
// item that has at least one. The tooltip is built anew on each call, which counts when a long
// list is filtered.
bool ItemFilters::BySearch(const Item& item, std::string_view term) {
    const std::u16string wanted = Utils::FoldCase(term);
    return std::ranges::any_of(
        Main::MouseText_DrawItemTooltip_GetLinesInfo(item, item.knockBack),
        [&wanted](const TooltipLine& line) { return Utils::FoldCase(line.text).find(wanted) != std::u16string::npos; });
}

} // namespace sod
