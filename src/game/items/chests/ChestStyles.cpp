#include "game/entities/Chest.h"

#include "content/ids/ItemID.h"

namespace sod {
namespace {

struct Style {
    int item;
    /// What opens it, for a locked style.
    int key = ItemID::None;
};

constexpr Style kContainers[] = {
    {ItemID::Chest},
    {ItemID::GoldChest},
    {ItemID::GoldChest, ItemID::GoldenKey},
    {ItemID::ShadowChest},
    {ItemID::ShadowChest, ItemID::ShadowKey},
    {ItemID::Barrel},
    {ItemID::TrashCan},
    {ItemID::EbonwoodChest},
    {ItemID::RichMahoganyChest},
    {ItemID::PearlwoodChest},
    {ItemID::IvyChest},
    {ItemID::IceChest},
    {ItemID::LivingWoodChest},
    {ItemID::SkywareChest},
    {ItemID::ShadewoodChest},
    {ItemID::WebCoveredChest},
    {ItemID::LihzahrdChest},
    {ItemID::WaterChest},
    {ItemID::JungleChest},
    {ItemID::CorruptionChest},
    {ItemID::CrimsonChest},
    {ItemID::HallowedChest},
    {ItemID::FrozenChest},
    {ItemID::JungleChest, ItemID::JungleKey},
    {ItemID::CorruptionChest, ItemID::CorruptionKey},
    {ItemID::CrimsonChest, ItemID::CrimsonKey},
    {ItemID::HallowedChest, ItemID::HallowedKey},
    {ItemID::FrozenChest, ItemID::FrozenKey},
    {ItemID::DynastyChest},
    {ItemID::HoneyChest},
    {ItemID::SteampunkChest},
    {ItemID::PalmWoodChest},
    {ItemID::MushroomChest},
    {ItemID::BorealWoodChest},
    {ItemID::SlimeChest},
    {ItemID::GreenDungeonChest},
    {ItemID::GreenDungeonChest, ItemID::GoldenKey},
    {ItemID::PinkDungeonChest},
    {ItemID::PinkDungeonChest, ItemID::GoldenKey},
    {ItemID::BlueDungeonChest},
    {ItemID::BlueDungeonChest, ItemID::GoldenKey},
    {ItemID::BoneChest},
    {ItemID::CactusChest},
    {ItemID::FleshChest},
    {ItemID::ObsidianChest},
    {ItemID::PumpkinChest},
    {ItemID::SpookyChest},
    {ItemID::GlassChest},
    {ItemID::MartianChest},
    {ItemID::MeteoriteChest},
    {ItemID::GraniteChest},
    {ItemID::MarbleChest},
};

constexpr Style kContainers2[] = {
    {ItemID::CrystalChest},       {ItemID::GoldenChest},
    {ItemID::SpiderChest},        {ItemID::LesionChest},
    {ItemID::DeadMansChest},      {ItemID::SolarChest},
    {ItemID::VortexChest},        {ItemID::NebulaChest},
    {ItemID::StardustChest},      {ItemID::GolfChest},
    {ItemID::DesertChest},        {ItemID::BambooChest},
    {ItemID::DungeonDesertChest}, {ItemID::DungeonDesertChest, ItemID::DungeonDesertKey},
    {ItemID::CoralChest},         {ItemID::BalloonChest},
    {ItemID::AshWoodChest},
};

constexpr Style kDressers[] = {
    {ItemID::Dresser},
    {ItemID::EbonwoodDresser},
    {ItemID::RichMahoganyDresser},
    {ItemID::PearlwoodDresser},
    {ItemID::ShadewoodDresser},
    {ItemID::BlueDungeonDresser},
    {ItemID::GreenDungeonDresser},
    {ItemID::PinkDungeonDresser},
    {ItemID::GoldenDresser},
    {ItemID::ObsidianDresser},
    {ItemID::BoneDresser},
    {ItemID::CactusDresser},
    {ItemID::SpookyDresser},
    {ItemID::SkywareDresser},
    {ItemID::HoneyDresser},
    {ItemID::LihzahrdDresser},
    {ItemID::PalmWoodDresser},
    {ItemID::MushroomDresser},
    {ItemID::BorealWoodDresser},
    {ItemID::SlimeDresser},
    {ItemID::PumpkinDresser},
    {ItemID::SteampunkDresser},
    {ItemID::GlassDresser},
    {ItemID::FleshDresser},
    {ItemID::MartianDresser},
    {ItemID::MeteoriteDresser},
    {ItemID::GraniteDresser},
    {ItemID::MarbleDresser},
    {ItemID::CrystalDresser},
    {ItemID::DynastyDresser},
    {ItemID::FrozenDresser},
    {ItemID::LivingWoodDresser},
    {ItemID::SpiderDresser},
    {ItemID::LesionDresser},
    {ItemID::SolarDresser},
    {ItemID::VortexDresser},
    {ItemID::NebulaDresser},
    {ItemID::StardustDresser},
    {ItemID::SandstoneDresser},
    {ItemID::BambooDresser},
    {ItemID::CoralDresser},
    {ItemID::BalloonDresser},
    {ItemID::AshWoodDresser},
};

template <int N>
constexpr Array<int, N> Items(const Style (&styles)[N]) {
    Array<int, N> items;
    std::ranges::transform(styles, items.begin(), &Style::item);
    return items;
}

template <int N>
constexpr Array<int, N> Icons(const Style (&styles)[N]) {
    Array<int, N> icons;
    std::ranges::transform(styles, icons.begin(),
                           [](Style style) { return style.key != ItemID::None ? style.key : style.item; });
    return icons;
}

} // namespace

constexpr Array<int, Chest::maxChestTypes> Chest::chestItemSpawn = Items(kContainers);
constexpr Array<int, Chest::maxChestTypes> Chest::chestTypeToIcon = Icons(kContainers);
constexpr Array<int, Chest::maxChestTypes2> Chest::chestItemSpawn2 = Items(kContainers2);
constexpr Array<int, Chest::maxChestTypes2> Chest::chestTypeToIcon2 = Icons(kContainers2);
constexpr Array<int, Chest::maxDresserTypes> Chest::dresserItemSpawn = Items(kDressers);
constexpr Array<int, Chest::maxDresserTypes> Chest::dresserTypeToIcon = Icons(kDressers);

} // namespace sod
