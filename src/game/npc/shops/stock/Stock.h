// Filling a shop: the entries of one merchant follow each other without gaps, and those whose time has not come are
// left out.
#pragma once

#include "game/entities/Chest.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"

namespace sod {

class Stock {
public:
    explicit Stock(Chest& shop) : _shop(shop) {}

    /// Whoever opens the shop.
    const Player& player = Main::LocalPlayer();

    int Count() const { return _count; }
    void SetCount(int count) { _count = count; }

    void Add(std::initializer_list<int> types) {
        for (const int type : types) {
            _shop.item[_count++].SetDefaults(type);
        }
    }
    void AddIf(bool isSold, std::initializer_list<int> types) {
        if (isSold) {
            Add(types);
        }
    }
    /// Every type from one id to another.
    void AddRange(int first, int last) {
        for (int type = first; type <= last; type++) {
            Add({type});
        }
    }
    /// An entry by the moon's phase, each of which stands for two or more nights.
    void AddByMoon(std::initializer_list<int> types) {
        const int phasesEach = 8 / static_cast<int>(types.size());
        Add({types.begin()[Main::moonPhase / phasesEach]});
    }

    Item& Slot(int slot) { return _shop.item[slot]; }
    void PutAt(int slot, int type) { _shop.item[slot].SetDefaults(type); }

    bool Carries(int type) const { return player.HasItem(type); }
    bool IsInGraveyard() const { return player.ZoneGraveyard(); }
    /// Toward the sky islands.
    bool IsHighUp() const;

private:
    Chest& _shop;
    int _count = 0;
};

inline bool IsNight() {
    return !Main::dayTime;
}

// One for each shop, by its number.
using Stocking = void (*)(Stock&);
void StockMerchant(Stock& stock);
void StockArmsDealer(Stock& stock);
void StockDryad(Stock& stock);
void StockDemolitionist(Stock& stock);
void StockClothier(Stock& stock);
void StockGoblinTinkerer(Stock& stock);
void StockWizard(Stock& stock);
void StockMechanic(Stock& stock);
void StockSantaClaus(Stock& stock);
void StockTruffle(Stock& stock);
void StockSteampunker(Stock& stock);
void StockDyeTrader(Stock& stock);
void StockPartyGirl(Stock& stock);
void StockCyborg(Stock& stock);
void StockPainter(Stock& stock);
void StockWitchDoctor(Stock& stock);
void StockPirate(Stock& stock);
void StockStylist(Stock& stock);
void StockTravellingMerchant(Stock& stock);
void StockSkeletonMerchant(Stock& stock);
void StockTavernkeeper(Stock& stock);
void StockGolfer(Stock& stock);
void StockZoologist(Stock& stock);
void StockPrincess(Stock& stock);
void StockPaintersDecorations(Stock& stock);

// Pylons, which a merchant sells who is happy where it lives.
inline constexpr int kTavernkeepersShop = 21;
void StockPylons(Stock& stock);
void StockTavernkeepersPylons(Stock& stock);
/// Puts the tavernkeeper's wares in the order of the page.
void ArrangeTavern(Chest& shop);

} // namespace sod
