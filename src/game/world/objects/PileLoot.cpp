#include "game/world/objects/PileLoot.h"

#include "content/ids/ItemID.h"
#include "content/ids/TileID.h"
#include "game/state/GameRandom.h"
#include "game/state/GenRandom.h"
#include "game/world/objects/Footprint.h"

namespace sod::WorldGen {
namespace {

constexpr int kCopperStyle = 16;
constexpr int kSwordShrineStyle = 17;

constexpr int kSmallSilverStyle = 17;
constexpr int kSmallGoldStyle = 18;
constexpr int kFirstGemStyle = 19;
constexpr int kGems[] = {ItemID::Amethyst, ItemID::Topaz, ItemID::Sapphire,
                         ItemID::Emerald,  ItemID::Ruby,  ItemID::Diamond};

/// One round of copper for each of the least stack sizes, then five more rounds in which each stack is left to chance.
void DropCopper(Point cell, std::initializer_list<int> leastStacks) {
    const auto dropRound = [&](auto lucky) {
        for (const int least : leastStacks) {
            if (lucky()) {
                DropAt(cell, ItemID::CopperCoin, genRand().Next(least, 100));
            }
        }
    };
    dropRound([] { return true; });
    dropRound([] { return genRand().Next(3) != 0; });
    for (int chances = 2; chances <= 5; chances++) {
        dropRound([chances] { return genRand().Next(chances) == 0; });
    }
}

/// The n-th stack has a chance of one in n, and holds at least n times `step` but fewer than `limit`.
void DropDwindling(Point cell, int coin, int stacks, int step, int limit) {
    for (int stack = 1; stack <= stacks; stack++) {
        if (stack == 1 || genRand().Next(stack) == 0) {
            DropAt(cell, coin, genRand().Next(stack * step, limit));
        }
    }
}

} // namespace

void DropSmallPileLoot(Point cell, int style) {
    if (style == kCopperStyle) {
        DropCopper(cell, {10, 20});
    } else if (style == kSmallSilverStyle) {
        DropDwindling(cell, ItemID::SilverCoin, 3, 10, 100);
    } else if (style == kSmallGoldStyle) {
        DropDwindling(cell, ItemID::GoldCoin, 3, 1, 6);
    } else if (style >= kFirstGemStyle && style < kFirstGemStyle + std::ssize(kGems)) {
        DropAt(cell, kGems[style - kFirstGemStyle], genRand().Next(1, 4));
    }
}

void DropLargePileLoot(Point cell, int type, int style) {
    if (type == TileID::LargePiles2 && style == kSwordShrineStyle) {
        DropAt(cell, Main::rand().Next(50) == 0 ? ItemID::Didavezur : ItemID::EnchantedSword);
    }
    if (type != TileID::LargePiles || style < kCopperStyle) {
        return;
    }
    // Two styles to each metal.
    const int metal = (style - kCopperStyle) / 2;
    if (metal == 0) {
        DropCopper(cell, {20, 30, 40});
    } else if (metal == 1) {
        DropDwindling(cell, ItemID::SilverCoin, 5, 10, 100);
    } else if (metal == 2) {
        DropDwindling(cell, ItemID::GoldCoin, 5, 1, 7);
    }
}

} // namespace sod::WorldGen
