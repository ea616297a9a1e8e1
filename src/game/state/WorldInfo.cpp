#include "game/state/WorldInfo.h"

#include "io/world/WorldFileData.h"

namespace sod::Main {

std::shared_ptr<WorldFileData> ActiveWorldFileData = std::make_shared<WorldFileData>();

constinit const Array<int, 41> anglerQuestItemNetIDs{
    ItemID::Batfish,         ItemID::BumblebeeTuna,   ItemID::Catfish,           ItemID::Cloudfish,
    ItemID::Cursedfish,      ItemID::Dirtfish,        ItemID::DynamiteFish,      ItemID::EaterofPlankton,
    ItemID::FallenStarfish,  ItemID::TheFishofCthulu, ItemID::Fishotron,         ItemID::Harpyfish,
    ItemID::Hungerfish,      ItemID::Ichorfish,       ItemID::Jewelfish,         ItemID::MirageFish,
    ItemID::MutantFlinxfin,  ItemID::Pengfish,        ItemID::Pixiefish,         ItemID::Spiderfish,
    ItemID::TundraTrout,     ItemID::UnicornFish,     ItemID::GuideVoodooFish,   ItemID::Wyverntail,
    ItemID::ZombieFish,      ItemID::AmanitaFungifin, ItemID::Angelfish,         ItemID::BloodyManowar,
    ItemID::Bonefish,        ItemID::Bunnyfish,       ItemID::CapnTunabeard,     ItemID::Clownfish,
    ItemID::DemonicHellfish, ItemID::Derpfish,        ItemID::Fishron,           ItemID::InfectedScabbardfish,
    ItemID::Mudfish,         ItemID::Slimefish,       ItemID::TropicalBarracuda, ItemID::ScarabFish,
    ItemID::ScorpioFish};

} // namespace sod::Main
