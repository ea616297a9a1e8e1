// Sifting silt, fossils, junk and moss for what is in them.
#include "content/ids/ItemSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/npc/shops/ItemTrader.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/Placing.h"
#include "game/state/Chance.h"
#include "game/state/GameRandom.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/View.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// These are the values read from ItemID::Sets::ExtractinatorMode, where a negative number marks an
// item that cannot be sifted.
enum ExtractMode { Silt, Fossil, Junk, Moss };

struct Find {
    int type;
    int stack = 1;
};

/// A coin turns up once in `odds`; its pile has several chances of one in `bonusOdds` to grow by `low` to below `high`.
struct CoinFind {
    int type;
    int odds;
    int bonusOdds;
    int low;
    int high;
    // The loop in RollCoins runs from 0 up to and including this number, so 4 means five chances.
    // The last of them uses `lastHigh` as its bound instead of `high`.
    int bonuses;
    int lastHigh;
};

// Rows are tried from the top, so the rarest coin stands first and the last row needs odds of 1 to
// catch what is left. The smaller last bound caps a pile at 100: copper can reach 1 + 3 * 25 + 24,
// and gold 1 + 4 * 20 + 19.
constexpr CoinFind kCommonCoins[] = {{ItemID::PlatinumCoin, 12000, 14, 0, 2, 2, 2},
                                     {ItemID::GoldCoin, 800, 6, 1, 21, 4, 20},
                                     {ItemID::SilverCoin, 60, 4, 5, 26, 3, 25},
                                     {ItemID::CopperCoin, 1, 3, 10, 26, 3, 25}};
// Both the coin and its bonuses come more often than in kCommonCoins, but gold, silver and copper
// keep the same ranges and so the same cap.
constexpr CoinFind kRichCoins[] = {{ItemID::PlatinumCoin, 5000, 10, 0, 3, 4, 3},
                                   {ItemID::GoldCoin, 400, 5, 1, 21, 4, 20},
                                   {ItemID::SilverCoin, 30, 3, 5, 26, 3, 25},
                                   {ItemID::CopperCoin, 1, 2, 10, 26, 3, 25}};

// The result of the search is dereferenced unchecked, so a table must contain a row with odds of
// 1. A row's odds apply after the rows above it have failed.
Find RollCoins(std::span<const CoinFind> table) {
    const CoinFind& coin =
        *std::ranges::find_if(table, [](const CoinFind& row) { return row.odds == 1 || OneIn(row.odds); });
    Find pile{coin.type};
    for (int bonus = 0; bonus <= coin.bonuses; ++bonus) {
        if (OneIn(coin.bonusOdds)) {
            pile.stack += Main::rand().Next(coin.low, bonus == coin.bonuses ? coin.lastHigh : coin.high);
        }
    }
    return pile;
}

/// Each chance adds up to one more than the chance before it.
Find RollStack(int type, std::initializer_list<int> chances = {20, 30, 40, 50, 60}) {
    Find find{type};
    // The bound is exclusive, so the first chance adds 0 or 1. With the five default chances a
    // stack can reach 1 + 1 + 2 + 3 + 4 + 5 = 16; with the three given for FossilOre it can reach
    // 7.
    int limit = 2;
    for (const int odds : chances) {
        if (OneIn(odds)) {
            find.stack += Main::rand().Next(limit);
        }
        ++limit;
    }
    return find;
}

// The rolls form a chain, each made only when those before it have failed, so their order is part
// of the odds. Common coins come from half of the silt, but from 45% of the fossils, since one in
// ten has already become FossilOre.
Find RollMinerals(bool fossil, bool chlorophyte) {
    constexpr Array<int, 14> kOres{
        ItemID::CopperOre,  ItemID::IronOre,       ItemID::SilverOre,     ItemID::GoldOre,    ItemID::TinOre,
        ItemID::LeadOre,    ItemID::TungstenOre,   ItemID::PlatinumOre,   ItemID::CobaltOre,  ItemID::PalladiumOre,
        ItemID::MythrilOre, ItemID::OrichalcumOre, ItemID::AdamantiteOre, ItemID::TitaniumOre};
    // The number of leading entries of kOres that an ordinary machine can yield. The order of the
    // array matters: an ore inserted among the first eight pushes another out of reach.
    constexpr int kEarlyOres = 8;
    if (fossil && OneIn(10)) {
        return RollStack(ItemID::FossilOre, {5, 10, 15});
    }
    if (OneIn(2)) {
        return RollCoins(kCommonCoins);
    }
    if (OneIn(fossil ? 1666 : 5000)) {
        return {ItemID::AmberMosquito};
    }
    if (OneIn(fossil ? 50 : 25)) {
        return RollStack(Main::rand().NextFromList(
            {ItemID::Amethyst, ItemID::Topaz, ItemID::Sapphire, ItemID::Emerald, ItemID::Ruby, ItemID::Diamond}));
    }
    if (OneIn(fossil ? 20 : 50)) {
        return RollStack(ItemID::Amber);
    }
    if (OneIn(3)) {
        return RollCoins(kRichCoins);
    }
    return RollStack(kOres[Main::rand().Next(chlorophyte ? kOres.Length() : kEarlyOres)]);
}

// Comparing Next(n) with 1 is a chance of one in n. Junk therefore gives ApprenticeBait 27 times
// in 36, Snail 6, Worm 2 and JourneymanBait 1. A mode without a case of its own is sifted as silt.
Find ExtractinatorUse(int mode, bool chlorophyte) {
    UnifiedRandom& rand = Main::rand();
    switch (mode) {
    case Moss:
        if (chlorophyte && rand.Next(10) == 1) {
            return {rand.NextFromList(
                {ItemID::LavaMoss, ItemID::ArgonMoss, ItemID::KryptonMoss, ItemID::VioletMoss, ItemID::XenonMoss})};
        }
        return {rand.NextFromList(
            {ItemID::GreenMoss, ItemID::BrownMoss, ItemID::RedMoss, ItemID::BlueMoss, ItemID::PurpleMoss})};
    case Junk:
        if (rand.Next(4) != 1) {
            return {ItemID::ApprenticeBait};
        }
        if (rand.Next(3) != 1) {
            return {ItemID::Snail};
        }
        return {rand.Next(3) == 1 ? ItemID::JourneymanBait : ItemID::Worm};
    default:
        return RollMinerals(mode == Fossil, chlorophyte);
    }
}

void DropItemFromExtractinator(const Player& player, Find find) {
    // With a smart cursor or a gamepad the find appears at the player; otherwise it appears under
    // the mouse, turned into world coordinates with reversed gravity allowed for.
    const Vector2 spot = Main::SmartCursorIsUsed() || PlayerInput::UsingGamepad()
                             ? player.Center()
                             : Main::ReverseGravitySupport(Main::MouseScreen()) + Main::screenPosition();
    const int drop = Item::NewItem(player.GetItemSource_TileInteraction(Player::tileTargetX(), Player::tileTargetY()),
                                   ToInt(spot.X), ToInt(spot.Y), 1, 1, find.type, find.stack, false, -1);
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(drop, NetMessage::GrabDelay::None);
    }
}

} // namespace

void PlaceThing_ItemInExtractinator(Player& player, ItemCheckContext& context) {
    const Tile machine = TargetTile();
    if (!machine.active() || !IsTargetInBuildingRange(player) || !IsReadyToAct(player)) {
        return;
    }
    Item& item = player.HeldItem();
    const bool chlorophyte = machine.type() == TileID::ChlorophyteExtractinator;
    const ItemTrader* trader = Player::TryGettingItemTraderFromBlock(machine);
    ItemTrader::TradeOption trade;
    const bool trades = trader != nullptr && trader->TryGetTradeOption(item, trade);
    const int mode = ItemID::Sets::ExtractinatorMode[item.type];
    // A trade goes ahead whatever the sifting mode. Without one, the item needs a mode of 0 or
    // more and the block must be one of the two machines.
    if (!trades && (mode < 0 || (!chlorophyte && machine.type() != TileID::Extractinator))) {
        return;
    }

    ApplyItemTime(player, item, chlorophyte ? 0.33f : 1.0f);
    SoundEngine::PlaySound(SoundID::Grab);
    if (trades) {
        // The trade takes its own amount from the stack just below, so the usual consumption must
        // not take more on top.
        context.SkipItemConsumption = true;
        item.stack -= trade.TakingItemStack;
        if (item.stack <= 0) {
            item.TurnToAir();
        }
        DropItemFromExtractinator(player, {trade.GivingITemType, trade.GivingItemStack});
    } else {
        // Both machines are reported as the ordinary Extractinator.
        PlatformAwardNotifierUtility::NoteCraftingStationUsed(player, TileID::Extractinator);
        DropItemFromExtractinator(player, ExtractinatorUse(mode, chlorophyte));
    }
}

} // namespace sod
