// The tavernkeeper's wares have fixed places: towers on the left, and the armour for each kind of tower in columns on
// the right. Most of them are paid for in medals.
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "game/npc/shops/ShopPage.h"
#include "game/npc/shops/stock/Stock.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod {

using namespace ItemID;

namespace {

// The order matters: wares are unlocked by comparing stages, and the price of the crystal is
// looked up by the stage's number.
enum class Stage { Beginning, Machines, Golem };

// The later stage is tested first, so a beaten Golem counts even if no mechanical boss does.
// Outside hard mode the stage is Beginning whatever has been beaten.
Stage CurrentStage() {
    if (Main::hardMode && NPC::downedGolemBoss) {
        return Stage::Golem;
    }
    return Main::hardMode && NPC::downedMechBossAny ? Stage::Machines : Stage::Beginning;
}

// A ware goes to its own slot whatever else is sold, so two entries with the same slot would
// overwrite each other.
struct Ware {
    int slot;
    int type;
    int medals;
    // The first stage that sells it; entries that leave this out are sold from the start.
    Stage since = Stage::Beginning;
};

// Slots count in rows of ten: 24 is the third row, fifth column. Slots 0 to 2 are missing because
// StockTavernkeeper fills them itself. A change here must be matched in the tables of free places
// below, which name slots that are still empty at a given stage.
constexpr Ware kWares[] = {
    {3, DefendersForge, 50},
    {10, SiegeFlameburstTowerT1Popper, 5},
    {11, SiegeBallistraTowerT1Popper, 5},
    {12, SiegeExplosiveTrapT1Popper, 5},
    {13, SiegeLightningAuraT1Popper, 5},
    {20, SiegeFlameburstTowerT2Popper, 15, Stage::Machines},
    {21, SiegeBallistraTowerT2Popper, 15, Stage::Machines},
    {22, SiegeExplosiveTrapT2Popper, 15, Stage::Machines},
    {23, SiegeLightningAuraT2Popper, 15, Stage::Machines},
    {30, SiegeFlameburstTowerT3Popper, 60, Stage::Golem},
    {31, SiegeBallistraTowerT3Popper, 60, Stage::Golem},
    {32, SiegeExplosiveTrapT3Popper, 60, Stage::Golem},
    {33, SiegeLightningAuraT3Popper, 60, Stage::Golem},

    {4, SquireGreatHelm, 15, Stage::Machines},
    {5, SquirePlating, 15, Stage::Machines},
    {6, SquireGreaves, 15, Stage::Machines},
    {14, ApprenticeHat, 15, Stage::Machines},
    {15, ApprenticeRobe, 15, Stage::Machines},
    {16, ApprenticeTrousers, 15, Stage::Machines},
    {24, HuntressWig, 15, Stage::Machines},
    {25, HuntressJerkin, 15, Stage::Machines},
    {26, HuntressPants, 15, Stage::Machines},
    {34, MonkBrows, 15, Stage::Machines},
    {35, MonkShirt, 15, Stage::Machines},
    {36, MonkPants, 15, Stage::Machines},

    {7, SquireAltHead, 50, Stage::Golem},
    {8, SquireAltShirt, 50, Stage::Golem},
    {9, SquireAltPants, 50, Stage::Golem},
    {17, ApprenticeAltHead, 50, Stage::Golem},
    {18, ApprenticeAltShirt, 50, Stage::Golem},
    {19, ApprenticeAltPants, 50, Stage::Golem},
    {27, HuntressAltHead, 50, Stage::Golem},
    {28, HuntressAltShirt, 50, Stage::Golem},
    {29, HuntressAltPants, 50, Stage::Golem},
    {37, MonkAltHead, 50, Stage::Golem},
    {38, MonkAltShirt, 50, Stage::Golem},
    {39, MonkAltPants, 50, Stage::Golem},
};

// The prices follow the order of Stage: Machines is number 1 and takes the second one.
int PriceOfCrystal(Stage stage) {
    constexpr Array<int, 3> kPrices{Item::buyPrice(0, 0, 25), Item::buyPrice(0, 1), Item::buyPrice(0, 4)};
    return kPrices[static_cast<int>(stage)];
}

// The free places, in which pylons go.
constexpr Array<int, 8> kWideAfterMachines{30, 31, 32, 33, 7, 17, 27, 37};
// Before the machines the second and third tiers of towers are not sold, so their two rows stand
// empty.
constexpr Array<int, 8> kWideBefore{20, 21, 22, 23, 30, 31, 32, 33};
// Places are listed in the order in which they are filled. All eight hold wares of the Golem
// stage, so they are still empty here.
constexpr Array<int, 8> kTallAfterMachines{30, 9, 8, 7, 31, 19, 18, 17};
// These slots belong to armour that is sold only from the Machines stage on.
constexpr Array<int, 8> kTallBefore{6, 5, 4, 16, 15, 14, 26, 25};

// Without a page description the wide layout is assumed. Golem must not be asked for: by then the
// table has filled all the slots named here.
const Array<int, 8>& FreePlaces(Stage stage) {
    const bool isWide = Main::DescribeShopPage == nullptr || Main::DescribeShopPage().isHorizontal;
    if (stage == Stage::Machines) {
        return isWide ? kWideAfterMachines : kTallAfterMachines;
    }
    return isWide ? kWideBefore : kTallBefore;
}

/// Where the player stands, as the pylons see it.
struct Site {
    const Player& player;
    double centerRow = ToDouble(player.Center().Y / kTileSize);
    double topRow = ToDouble(player.position.Y / kTileSize);
    double column = ToDouble(player.position.X / kTileSize);

    // Mushroom land does not count against wildness here; the callers test for it where it
    // matters.
    bool isWild() const {
        return !player.ZoneSnow() && !player.ZoneDesert() && !player.ZoneBeach() && !player.ZoneJungle() &&
               !player.ZoneHallow();
    }
};

// Conditions shared by all pylons: enough residents around, a price factor of at most 0.9 and no
// evil biome. A remix world waives the price factor but not the rest.
bool SuitsAnyPylon(const Player& player) {
    return TeleportPylonsSystem::DoesPositionHaveEnoughNPCs(2, Point16(player.Center().ToTileCoordinates())) &&
           (player.currentShoppingSettings.PriceAdjustment <= 0.9 || Main::remixWorld) && !player.ZoneCorrupt() &&
           !player.ZoneCrimson();
}

// Zones can overlap, so one place may give several pylons. The order of the tests is the order on
// the shelf.
List<int> PylonsFor(const Site& site) {
    const Player& player = site.player;
    const bool hasMushrooms = player.ZoneGlowshroom();
    const bool aboveGround = site.centerRow < Main::worldSurface;
    List<int> pylons;
    const auto addIf = [&pylons](bool isSold, int type) {
        if (isSold) {
            pylons.Add(type);
        }
    };
    addIf(site.isWild() && !hasMushrooms && aboveGround, TeleportationPylonPurity);
    addIf(player.ZoneSnow(), TeleportationPylonSnow);
    addIf(player.ZoneDesert(), TeleportationPylonDesert);
    addIf(site.isWild() && !hasMushrooms && !aboveGround, TeleportationPylonUnderground);
    // The ocean goes by the player's top, not the centre, so someone standing across the surface
    // line can still be offered it.
    addIf(player.ZoneBeach() && site.topRow < Main::worldSurface, TeleportationPylonOcean);
    addIf(player.ZoneJungle(), TeleportationPylonJungle);
    addIf(player.ZoneHallow(), TeleportationPylonHallow);
    addIf(hasMushrooms, TeleportationPylonMushroom);
    return pylons;
}

/// In an upside-down world the tavernkeeper looks for the lands where they lie there.
List<int> TavernkeepersPylonsFor(const Site& site) {
    if (!Main::remixWorld) {
        return PylonsFor(site);
    }
    const Player& player = site.player;
    // Both ends are excluded: the row must lie below the rock layer and more than 350 rows above
    // the bottom.
    const auto isDeep = [](double row) { return row > Main::rockLayer && row < Main::maxTilesY - 350; };
    // Only the middle 14 percent of the width is left out: in a world 1000 wide, columns 430 to
    // 570.
    const bool isOutlying = site.column < Main::maxTilesX * 0.43 || site.column > Main::maxTilesX * 0.57;
    List<int> pylons;
    const auto addIf = [&pylons](bool isSold, int type) {
        if (isSold) {
            pylons.Add(type);
        }
    };
    addIf(site.isWild() && !player.ZoneGlowshroom() && isDeep(site.centerRow), TeleportationPylonPurity);
    addIf(player.ZoneSnow(), TeleportationPylonSnow);
    addIf(player.ZoneDesert(), TeleportationPylonDesert);
    // Unlike in PylonsFor this does not exclude the purity pylon, so a deep row can give both.
    addIf(site.isWild() && site.centerRow >= Main::worldSurface, TeleportationPylonUnderground);
    // Either the usual beach near the surface or a deep place away from the middle will do.
    addIf((player.ZoneBeach() && site.topRow < Main::worldSurface) || (isOutlying && isDeep(site.topRow)),
          TeleportationPylonOcean);
    addIf(player.ZoneJungle(), TeleportationPylonJungle);
    addIf(player.ZoneHallow(), TeleportationPylonHallow);
    addIf(player.ZoneGlowshroom() && site.centerRow < Main::maxTilesY - 200, TeleportationPylonMushroom);
    return pylons;
}

} // namespace

void StockTavernkeeper(Stock& stock) {
    const Stage stage = CurrentStage();
    stock.Add({Ale, SiegeElderCrystal, SiegeElderCrystalStand});
    // Add has just put the crystal in slot 1, between the ale and the stand. It is paid for in
    // coins, so no special currency is set.
    stock.Slot(1).shopCustomPrice = PriceOfCrystal(stage);
    for (const Ware& ware : kWares) {
        if (stage >= ware.since) {
            // PutAt does not move the count, which stays at 3. That is why this shop's pylons need
            // places of their own and cannot simply be added at the end.
            stock.PutAt(ware.slot, ware.type);
            stock.Slot(ware.slot).shopCustomPrice = ware.medals;
            stock.Slot(ware.slot).shopSpecialCurrency = CustomCurrencyID::DefenderMedals;
        }
    }
}

void StockPylons(Stock& stock) {
    if (!SuitsAnyPylon(stock.player)) {
        return;
    }
    for (const int pylon : PylonsFor({stock.player})) {
        // The count is read again for each pylon, so those that no longer fit are dropped and the
        // last slot stays free for sales.
        stock.AddIf(stock.Count() < sod::Chest::maxItems - 1, {pylon});
    }
}

void StockTavernkeepersPylons(Stock& stock) {
    const Stage stage = CurrentStage();
    // At the Golem stage the table takes every slot from 3 on, and a pylon would replace a ware.
    if (stage == Stage::Golem || !SuitsAnyPylon(stock.player)) {
        return;
    }
    const Array<int, 8>& places = FreePlaces(stage);
    int placed = 0;
    for (const int pylon : TavernkeepersPylonsFor({stock.player})) {
        // There are eight places and at most eight pylons, one for each test, so the index stays
        // in range. A ninth kind of pylon would need longer tables.
        stock.PutAt(places[placed++], pylon);
    }
}

void ArrangeTavern(sod::Chest& shop) {
    const List<int> order = Main::DescribeShopPage != nullptr ? Main::DescribeShopPage().tavernOrder : List<int>();
    // Without a page description the list is empty and fails this test, so the wares stay where
    // they are.
    if (order.Count() != sod::Chest::maxItems) {
        return;
    }
    const auto wares = shop.item;
    for (int slot = 0; slot < sod::Chest::maxItems; slot++) {
        // The order says where each slot's ware comes from, not where it goes. Reading from the
        // array being written would lose wares: with an order starting 1, 0 both slots would end
        // up with ware 1.
        shop.item[slot] = wares[order[slot]];
    }
}

} // namespace sod
