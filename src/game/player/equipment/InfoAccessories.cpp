// Instruments and building aids, which work from anywhere in the inventory.

#include "content/ids/ItemSets.h"
#include "content/ids/Limits.h"
#include "framework/services/NetMode.h"
#include "game/entities/Chest.h"
#include "game/entities/PlayerPool.h"
#include "game/player/LocalOwner.h"
#include "game/player/equipment/Benefits.h"
#include "game/player/equipment/StatBonus.h"

namespace sod {
namespace {

using P = Player;

// Watches rank from 1 to 3, and this top rank is also what GPS, PDA and the phones grant.
constexpr int kBestWatch = 3;
// The bound is exclusive: a teammate exactly 800 away no longer shares.
constexpr float kSharingRange = 800;

// These flags are cleared, granted by PDA and the phones, and merged from teammates as one group.
// A flag raised by kInstrumentItems has to be listed here too, or RefreshInfoAccs would not lower
// it again. Watch, depth meter and compass hold numbers instead of bools, so they are handled
// separately.
constexpr bool P::* kInstruments[] = {&P::accFishFinder, &P::accWeatherRadio, &P::accJarOfSouls,
                                      &P::accCalendar,   &P::accThirdEye,     &P::accStopwatch,
                                      &P::accOreFinder,  &P::accCritterGuide, &P::accDreamCatcher};

// An item may raise several flags: FishFinder covers what FishermansGuide, WeatherRadio and
// Sextant raise one by one.
constexpr BonusRow kInstrumentItems[] = {
    {ItemID::FishFinder, {.flags = {&P::accFishFinder, &P::accWeatherRadio, &P::accCalendar}}},
    {ItemID::WeatherRadio, {.flags = {&P::accWeatherRadio}}},
    {ItemID::Radar, {.flags = {&P::accThirdEye}}},
    {ItemID::TallyCounter, {.flags = {&P::accJarOfSouls}}},
    {ItemID::Sextant, {.flags = {&P::accCalendar}}},
    {ItemID::Stopwatch, {.flags = {&P::accStopwatch}}},
    {ItemID::MetalDetector, {.flags = {&P::accOreFinder}}},
    {ItemID::LifeformAnalyzer, {.flags = {&P::accCritterGuide}}},
    {ItemID::DPSMeter, {.flags = {&P::accDreamCatcher}}},
    {ItemID::FishermansGuide, {.flags = {&P::accFishFinder}}},
    {ItemID::GoblinTech, {.flags = {&P::accStopwatch, &P::accOreFinder, &P::accDreamCatcher}}},
    {ItemID::REK, {.flags = {&P::accJarOfSouls, &P::accThirdEye, &P::accCritterGuide}}},
};

constexpr BonusTable<ItemID::Count> kInstrumentTable{kInstrumentItems};

// RefreshInfoAccs neither clears nor applies these flags; in this file they are raised through
// RefreshCarriedAccessory.
constexpr BonusRow kMechanicalItems[] = {
    {ItemID::Ruler, {.flags = {&P::rulerLine}}},
    {ItemID::LaserRuler, {.flags = {&P::rulerGrid}}},
    {ItemID::WireKite, {.flags = {&P::rulerGrid, &P::rulerLine, &P::InfoAccMechShowWires}}},
    {ItemID::MechanicalLens, {.flags = {&P::InfoAccMechShowWires}}},
    {ItemID::PaintSprayer, {.flags = {&P::autoPaint}}},
    {ItemID::ArchitectGizmoPack, {.flags = {&P::autoPaint}}},
    {ItemID::HandOfCreation, {.flags = {&P::autoPaint}}},
    {ItemID::ActuationAccessory, {.flags = {&P::autoActuator}}},
    {ItemID::EncumberingStone, {.flags = {&P::preventAllItemPickups}}},
    {ItemID::DontHurtCrittersBook, {.flags = {&P::dontHurtCritters}}},
    {ItemID::DontHurtNatureBook, {.flags = {&P::dontHurtNature}}},
    {ItemID::DontHurtComboBook, {.flags = {&P::dontHurtCritters, &P::dontHurtNature}}},
    {ItemID::LucyTheAxe, {.flags = {&P::hasLucyTheAxe}}},
};

constexpr BonusTable<ItemID::Count> kMechanicalTable{kMechanicalItems};

// Only raises values, so items can be applied in whatever order and a weaker one does not undo a
// stronger one. A caller that wants a fresh result clears the fields first, as RefreshInfoAccs
// does.
void RefreshInfoAccsFromItemType(Player& player, int type) {
    kInstrumentTable.Apply(type, player);
    switch (type) {
    case ItemID::CopperWatch:
    case ItemID::TinWatch:
        // If a gold watch was found earlier, Max(3, 1) keeps 3.
        player.accWatch = Max(player.accWatch, 1);
        break;
    case ItemID::SilverWatch:
    case ItemID::TungstenWatch:
        player.accWatch = Max(player.accWatch, 2);
        break;
    case ItemID::GoldWatch:
    case ItemID::PlatinumWatch:
        player.accWatch = kBestWatch;
        break;
    case ItemID::DepthMeter:
        player.accDepthMeter = 1;
        break;
    case ItemID::Compass:
        player.accCompass = 1;
        break;
    case ItemID::PDA:
    case ItemID::CellPhone:
    case ItemID::Shellphone:
    case ItemID::ShellphoneSpawn:
    case ItemID::ShellphoneOcean:
    case ItemID::ShellphoneHell:
        // Raises the whole bool group, then falls into the GPS case for watch, depth meter and
        // compass.
        for (const auto instrument : kInstruments) {
            player.*instrument = true;
        }
        [[fallthrough]];
    case ItemID::GPS:
        player.accWatch = kBestWatch;
        player.accDepthMeter = 1;
        player.accCompass = 1;
        break;
    }
}

// The callback decides which bonuses count: RefreshInfoAccs passes the instrument function,
// RefreshAccessoriesInVoidBag the one that adds the mechanical flags as well.
void RefreshFromVoidBag(Player& player, void (*refresh)(Player&, int)) {
    if (!player.useVoidBag()) {
        return;
    }
    for (const Item& item : player.bank4.item) {
        if (ItemID::Sets::WorksInVoidBag[item.type]) {
            refresh(player, item.type);
        }
    }
}

} // namespace

void RefreshCarriedAccessory(Player& player, int itemType) {
    RefreshInfoAccsFromItemType(player, itemType);
    kMechanicalTable.Apply(itemType, player);
}

void RefreshAccessoriesInVoidBag(Player& player) {
    RefreshFromVoidBag(player, RefreshCarriedAccessory);
}

// Team 0 is refused because players without a team would otherwise compare as teammates. The local
// check also prevents chains: for a teammate's own Player object on this machine the function
// returns early, so it adds nothing there from third players.
void RefreshInfoAccsFromTeamPlayers(Player& player) {
    if (!Main::NetClient() || !IsLocalPlayer(player) || player.team == 0) {
        return;
    }
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& mate = Main::player[slot];
        if (slot == player.whoAmI || !mate.active || mate.dead || mate.team != player.team ||
            mate.Distance(player.Center()) >= kSharingRange) {
            continue;
        }
        player.accWatch = Max(player.accWatch, mate.accWatch);
        player.accCompass = Max(player.accCompass, mate.accCompass);
        player.accDepthMeter = Max(player.accDepthMeter, mate.accDepthMeter);
        for (const auto instrument : kInstruments) {
            player.*instrument |= mate.*instrument;
        }
        // These two are not part of kInstruments, so the clearing in RefreshInfoAccs does not
        // touch them.
        player.hasLuck_LuckyHorseshoe |= mate.hasLuck_LuckyHorseshoe;
        player.hasLuck_LuckyCoin |= mate.hasLuck_LuckyCoin;
    }
}

// Clearing has to come first, because the later steps only raise values: without it a discarded
// item would keep working, and after them it would wipe their results.
void Player::RefreshInfoAccs() {
    accWatch = accCompass = accDepthMeter = 0;
    for (const auto instrument : kInstruments) {
        this->*instrument = false;
    }
    for (int slot = 0; slot < Main::InventorySlotsTotal; slot++) {
        RefreshInfoAccsFromItemType(*this, inventory[slot].type);
    }
    for (int slot = 0; slot < SupportedSlotSets; slot++) {
        RefreshInfoAccsFromItemType(*this, armor[slot].type);
    }
    RefreshFromVoidBag(*this, RefreshInfoAccsFromItemType);
    RefreshInfoAccsFromTeamPlayers(*this);
}

} // namespace sod
