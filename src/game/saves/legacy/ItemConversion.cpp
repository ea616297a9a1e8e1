#include "game/saves/legacy/ItemConversion.h"

#include "content/ids/ItemID.h"
#include "game/entities/Player.h"
#include "game/entities/Slots.h"

namespace sod {
namespace {

constexpr int kMostStacked = std::numeric_limits<std::int16_t>::max();

struct Coin {
    int type;
    int value;
};

constexpr Array kCoins{Coin{ItemID::PlatinumCoin, 1'000'000}, Coin{ItemID::GoldCoin, 10'000},
                       Coin{ItemID::SilverCoin, 100}, Coin{ItemID::CopperCoin, 1}};

/// What becomes of the items numbered `first` to `last`: one item, or its price where there is none.
struct Conversion {
    int first;
    int last;
    int type;
    int price = 0;
    int multiplier = 1;
};

constexpr Conversion Becomes(int stored, int type, int multiplier = 1) {
    return {stored, stored, type, 0, multiplier};
}

constexpr Conversion Sold(int first, int last, int price) {
    return {first, last, ItemID::None, price};
}

constexpr Conversion kConsole[] = {
    Sold(10000, 10000, 500'000), Sold(10001, 10001, 1'000'000), Sold(10002, 10002, 750'000),
    Sold(10003, 10003, 500'000), Sold(10004, 10004, 1'000'000), Sold(10005, 10005, 750'000),
    Sold(10006, 10006, 500'000), Sold(10007, 10007, 1'000'000), Sold(10008, 10008, 750'000),
    Becomes(10009, 3372),        Becomes(10010, 3773),          Becomes(10011, 3774),
    Becomes(10012, 3775),        Becomes(10013, 3357),          Becomes(10014, 1618),
    Becomes(10015, 1700),        Becomes(10016, 1638),          Becomes(10017, 2977),
    Becomes(10018, 1680),        Becomes(10019, 1637),          Becomes(10020, 3449),
    Becomes(10021, 1651),        Becomes(10022, 1629),          Becomes(10023, 2987),
    Becomes(10024, 4991),        Becomes(10025, 1876),          Becomes(10026, 1875),
    Becomes(10027, 256),         Becomes(10028, 257),           Becomes(10029, 258),
    Becomes(10030, 3585),        Becomes(10031, 3586),          Becomes(10032, 3587),
    Becomes(10033, 254),         Becomes(10034, 3585),          Becomes(10035, 3586),
    Becomes(10036, 3587),        Becomes(10037, 1821),          Becomes(10038, 1822),
    Becomes(10039, 1823),
};

constexpr Conversion kMobile[] = {
    Becomes(5001, 1001),      Becomes(5002, 1002),   Becomes(5003, 1003),       {5004, 5006, 1004},
    {5007, 5009, 1005},       Becomes(5010, 1226),   Becomes(5011, 1228),       Becomes(5012, 3019),
    Becomes(5013, 265),       Becomes(5014, 1229),   Becomes(5015, 1235),       Sold(5016, 5016, 280'000),
    {5018, 5022, 2890},       Becomes(5035, 1586),   Sold(5036, 5036, 100'000), {5047, 5048, 2890},
    Becomes(5049, 71, 50),    Becomes(5050, 2890),   Becomes(5051, 49),         Becomes(5053, 2890),
    Becomes(5055, 2890),      Becomes(5057, 53),     Sold(5058, 5058, 10'000),  {5059, 5060, 2890},
    Becomes(5062, 321),       Becomes(5063, 2890),   Becomes(5065, 499, 30),    Becomes(5066, 2700),
    Sold(5067, 5073, 10'000), Sold(5074, 5074, 995),
};

bool Convert(std::span<const Conversion> conversions, int firstOfEdition, LegacyItem& item, bool chestConversion,
             LostValue& compensation) {
    constexpr int kSharedOldItem = 603;
    constexpr int kItsSuccessor = 2890;
    if (item.prefix == 90) {
        item.prefix = 60;
    }
    if (item.type >= 599 && item.type <= 601) {
        item.type = 1869;
    }
    if (item.type == kSharedOldItem) {
        item.type = kItsSuccessor;
    }
    if (item.type < firstOfEdition) {
        return true;
    }
    const auto found = std::ranges::find_if(conversions, [&](const Conversion& conversion) {
        return item.type >= conversion.first && item.type <= conversion.last;
    });
    if (found == conversions.end()) {
        return false;
    }
    if (found->price == 0) {
        item.type = found->type;
        item.stack = Min(item.stack * found->multiplier, kMostStacked);
        return true;
    }
    const LostValue value = LostValue{Max(item.stack, 0)} * found->price;
    if (chestConversion) {
        GetCoinItem(value, item);
        return true;
    }
    compensation += value;
    return false;
}

/// Adds coins to one slot for as long as it holds that coin and has room.
void TopUp(Player& player, int slot, const Coin& coin, LostValue& value) {
    Item& item = player.inventory[slot];
    while (item.type == coin.type && value >= coin.value && item.stack < item.maxStack) {
        item.stack++;
        value -= coin.value;
        player.DoCoins(slot);
    }
}

} // namespace

bool ItemConversion_OldConsole::ModifyItem(LegacyItem& item, bool chestConversion) {
    return Convert(kConsole, 10000, item, chestConversion, CompensatedCurrency);
}

bool ItemConversion_OldMobile::ModifyItem(LegacyItem& item, bool chestConversion) {
    return Convert(kMobile, 5001, item, chestConversion, CompensatedCurrency);
}

void GetCoinItem(LostValue value, LegacyItem& item) {
    const Coin& coin =
        *std::ranges::find_if(kCoins, [&](const Coin& kind) { return value >= kind.value || kind.value == 1; });
    item.type = coin.type;
    // An exact half goes down.
    item.stack = ToInt(Min<LostValue>((value + (coin.value - 1) / 2) / coin.value, kMostStacked));
}

void GivePlayerCoins(Player& player, LostValue value) {
    for (const Coin& coin : kCoins) {
        while (value >= coin.value) {
            int emptySlot = -1;
            for (int slot = kFirstAmmoSlot - 1; slot >= 0; slot--) {
                TopUp(player, slot, coin, value);
                if (emptySlot < 0 && player.inventory[slot].IsAir()) {
                    emptySlot = slot;
                }
            }
            if (value < coin.value) {
                break;
            }
            if (emptySlot < 0) {
                return;
            }
            player.inventory[emptySlot].SetDefaults(coin.type);
            value -= coin.value;
        }
    }
}

} // namespace sod
