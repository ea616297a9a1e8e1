/*
 * Fills a chest with one merchant's wares and puts items that players sell onto its free slots.
 * SetupShop empties the chest, runs the stocking function found by shop number, and then adds
 * pylons. Marking shop items comes last, so that pylons and rearranged wares are marked too.
 */
#include "content/ids/ItemID.h"
#include "game/npc/shops/ItemShopSellbackHelper.h"
#include "game/npc/shops/stock/Stock.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileSize.h"
#include "game/state/WorldSize.h"

namespace sod {
namespace {

/// Of whom the dialogue's shop buttons know.
constexpr Stocking kShops[] = {
    nullptr,
    StockMerchant,
    StockArmsDealer,
    StockDryad,
    StockDemolitionist,
    StockClothier,
    StockGoblinTinkerer,
    StockWizard,
    StockMechanic,
    StockSantaClaus,
    StockTruffle,
    StockSteampunker,
    StockDyeTrader,
    StockPartyGirl,
    StockCyborg,
    StockPainter,
    StockWitchDoctor,
    StockPirate,
    StockStylist,
    StockTravellingMerchant,
    StockSkeletonMerchant,
    StockTavernkeeper,
    StockGolfer,
    StockZoologist,
    StockPrincess,
    StockPaintersDecorations,
};

/// The last slot stays free of what players sell.
constexpr int kSlotsForSales = Chest::maxItems - 1;

/// Those who wander have no home to be happy in.
bool SellsPylons(int type) {
    return kShops[type] != StockTravellingMerchant && kShops[type] != StockSkeletonMerchant;
}

} // namespace

bool Stock::IsHighUp() const {
    return ToDouble(player.position.Y / kTileSize) < Main::worldSurface * 0.35;
}

void Chest::SetupShop(int type) {
    item.Fill(Item());
    // Number 0 has a null entry, so it leaves the shop empty just as a number past the table does.
    if (type < 1 || type >= ToInt(std::size(kShops))) {
        return;
    }
    Stock stock(*this);
    kShops[type](stock);
    if (type == kTavernkeepersShop) {
        StockTavernkeepersPylons(stock);
        // Arranging moves whole slots, so it has to follow the pylons, whose places are counted in
        // the unarranged order.
        ArrangeTavern(*this);
    } else if (SellsPylons(type)) {
        StockPylons(stock);
    }
    for (Item& ware : item) {
        ware.isAShopItem = ware.type != ItemID::None;
    }
}

int Chest::AddItemToShop(const Item& newItem) {
    const int boughtHere = Main::shopSellbackHelper().Remove(newItem);
    // Selling back 5 of which 2 were bought here shelves 3; with all 5 bought here nothing is
    // shelved.
    if (boughtHere >= newItem.stack) {
        return -1;
    }
    for (int slot = 0; slot < kSlotsForSales; slot++) {
        if (item[slot].type == ItemID::None) {
            item[slot] = newItem;
            item[slot].favorited = false;
            item[slot].buyOnce = true;
            item[slot].newAndShiny = false;
            item[slot].stack -= boughtHere;
            return slot;
        }
    }
    // A full shop gives the same -1 as a sale that was wholly a return.
    return -1;
}

} // namespace sod
