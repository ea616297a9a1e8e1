/*
 * Turns a creature's worth into coins on the ground. The value is rolled as a float in coppers and
 * any stolen coins are added; then a loop drops part of the sum as one kind of coin and takes off
 * what fell, until less than one copper is left. The glitter and sound of stolen coins are chosen
 * here too.
 */
#include "game/npc/loot/CoinDrops.h"

#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/state/GameRandom.h"
#include "game/state/WorldTime.h"

namespace sod {
namespace {

constexpr int kLargestCoinStack = 999;

/// Once in `rarity` rolls, the coins grow by a percentage from this range.
struct Windfall {
    int rarity;
    int least;
    int most;
};

constexpr Windfall kWindfalls[] = {{2, 5, 10}, {4, 10, 20}, {8, 15, 30}, {16, 20, 40}, {32, 25, 50}, {64, 50, 100}};

struct Coin {
    int item;
    float worth;
};

constexpr Coin kLargeCoins[] = {
    {ItemID::PlatinumCoin, 1'000'000}, {ItemID::GoldCoin, 10'000}, {ItemID::SilverCoin, 100}};

float RollValue(const NPC& npc) {
    float value = npc.value;
    // The upper bound of Next is exclusive, so the + 1 makes `most` reachable. Raises multiply: 10
    // and then 20 percent give 1.1 * 1.2 = 1.32.
    const auto raise = [&](int least, int most) { value *= 1 + Main::rand().Next(least, most + 1) * 0.01f; };
    if (npc.midas) {
        raise(10, 50);
    }
    raise(-20, 75);
    // Each windfall is rolled by itself, so several can add up on one creature.
    for (const Windfall& windfall : kWindfalls) {
        if (Main::rand().Next(windfall.rarity) == 0) {
            raise(windfall.least, windfall.most);
        }
    }
    if (Main::bloodMoon) {
        raise(0, 100);
    }
    return value;
}

/// Now and then only a part of a stack falls at once, so that the coins scatter in several.
int BreakUp(int stack, int mostPieces) {
    UnifiedRandom& random = Main::rand();
    if (stack > 50 && random.Next(5) == 0) {
        stack /= random.Next(3) + 1;
    }
    // Both cuts can hit the same stack, as in 60 / 3 / 4 = 5. A single coin can be cut to 0; then
    // nothing falls and the loop in DropCoins rolls again with the same sum.
    if (random.Next(5) == 0) {
        stack /= random.Next(mostPieces) + 1;
    }
    return stack;
}

/// Drops some of the largest coin that the sum exceeds, and returns their worth.
float DropLargestCoins(const NPC& npc, float sum) {
    for (const Coin& coin : kLargeCoins) {
        if (sum > coin.worth) {
            const int count = BreakUp(ToInt(sum / coin.worth), 3);
            for (int left = count; left > 0; left -= kLargestCoinStack) {
                DropAtBody(npc, coin.item, Min(left, kLargestCoinStack));
            }
            return count * coin.worth;
        }
    }
    // At least one copper falls, so the loop in DropCoins gets nearer to its end.
    const int coppers = Max(BreakUp(ToInt(sum), 4), 1);
    DropAtBody(npc, ItemID::CopperCoin, coppers);
    return ToFloat(coppers);
}

void DropCoins(const NPC& npc, float sum) {
    while (ToInt(sum) > 0) {
        sum -= DropLargestCoins(npc, sum);
    }
}

} // namespace

void DropAtBody(const NPC& npc, int itemType, int stack) {
    Item::NewItem(npc.GetItemSource_Loot(), npc.position, npc.width, npc.height, itemType, stack);
}

void NPCLoot_DropMoney(const NPC& npc, const Player& closestPlayer) {
    // The size of the luck is the chance of a second roll and its sign picks the better or the
    // worse: 0.3 keeps the higher of two in 30 percent of cases.
    const bool rollsTwice = Main::rand().NextFloat() < Abs(closestPlayer.luck);
    float sum = RollValue(npc);
    if (rollsTwice) {
        const float second = RollValue(npc);
        sum = closestPlayer.luck < 0 ? Min(sum, second) : Max(sum, second);
    }

    // Stolen coins join after the rolls, so chance and luck leave their sum alone.
    DropCoins(npc, sum + npc.extraValue);
}

void DropStolenCoins(const NPC& npc) {
    if (Main::LogicHost()) {
        DropCoins(npc, npc.extraValue);
    }
}

CoinSparkle CoinSparkleFor(int copperCoins) {
    if (copperCoins >= 1'000'000) {
        return {DustID::PlatinumCoin, 7};
    }
    if (copperCoins >= 10'000) {
        return {DustID::GoldCoin, 15};
    }
    return copperCoins >= 100 ? CoinSparkle{DustID::SilverCoin, 22} : CoinSparkle{DustID::CopperCoin, 30};
}

void NPC::moneyPing(Vector2 pos) {
    SoundEngine::PlaySound(SoundID::CoinPickup, pos);
    for (int count = 0; count < 20; count++) {
        Dust::NewDustDirect(pos - Vector2(1, 2), 10, 14, CoinSparkleFor(extraValue).dust, 0, 0, 254, {}, 0.25f)
            .velocity *= 0.2f;
    }
}

} // namespace sod
