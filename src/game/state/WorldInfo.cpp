#include "game/state/WorldInfo.h"

#include "framework/services/LaunchParameters.h"
#include "game/entities/WorldFileData.h"

#include <charconv>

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

void FindAnnouncementBoxStatus() {
    AnnouncementBoxDisabled = Program::LaunchParameters.contains("-disableannouncementbox");

    const auto option = Program::LaunchParameters.find("-announcementboxrange");
    if (option == Program::LaunchParameters.end()) {
        return;
    }
    const std::string& text = option->second;
    int range = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), range);
    if (error == std::errc() && end == text.data() + text.size()) {
        AnnouncementBoxRange = range;
    }
}

std::string worldPathName() {
    return ActiveWorldFileData ? ActiveWorldFileData->Path : "";
}

} // namespace sod::Main
