/*
 * Breaking a demon altar in hardmode scatters veins of a new ore through the world. The running
 * altarCount picks one of three tiers in turn, and each tier keeps its choice between two ores in
 * SavedOreTiers, reached through a pointer in the table. SmashAltar settles that choice, announces
 * the ore, lays the veins, calls wraiths and then raises the count.
 */
#include "game/world/hardmode/Altars.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/state/Dice.h"
#include "game/state/GameRandom.h"
#include "game/state/TileSize.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/state/WorldSize.h"
#include "game/world/WorldEvents.h"
#include "game/world/tiles/Cells.h"
#include "game/worldgen/generation/TileRunner.h"

namespace sod::WorldGen {
namespace {

constexpr int kTierCount = 3;
constexpr int kUndecided = -1;

struct OreTier {
    int* chosen;
    int first;
    int second;
    const char* firstNews;
    const char* secondNews;

    // Const, yet it changes the saved choice, since that lies behind the pointer. An undecided
    // tier stays undecided.
    void Swap() const {
        if (*chosen != kUndecided) {
            *chosen = *chosen == first ? second : first;
        }
    }
};

constexpr Array<OreTier, kTierCount> kTiers = {{
    {&SavedOreTiers::Cobalt, TileID::Cobalt, TileID::Palladium, MiscText::Cobalt, MiscText::Palladium},
    {&SavedOreTiers::Mythril, TileID::Mythril, TileID::Orichalcum, MiscText::Mythril, MiscText::Orichalcum},
    {&SavedOreTiers::Adamantite, TileID::Adamantite, TileID::Titanium, MiscText::Adamantite, MiscText::Titanium},
}};

// The integer division thins the veins once per round of three altars. With a width scale of 1,
// the first altar gives 310 * 0.85 * 1.05, about 277 veins of the first ore; the fourth gives half
// of that.
double VeinCount(int tier, bool isSecondOre) {
    const double perWorld = Main::maxTilesX == 1750 ? 310 : Cells::WidthScale() * 310;
    const double veins = (perWorld - tier * 85) * 0.85 / (altarCount / kTierCount + 1);
    return veins * ToDouble(isSecondOre ? 0.9f : 1) * ToDouble(tier == 0 ? 1.05f : 1);
}

/// Better ores lie deeper, or in the inverted world higher.
void PlaceVein(int tier, int ore) {
    const Array tops{Main::worldSurface, Main::rockLayer, (2 * Main::rockLayer + Main::maxTilesY) / 3};
    const int x = GenDice::Next(100, Main::maxTilesX - 100);
    // Rows count downwards, so a larger top means deeper ore. This roll is made even in the
    // inverted world, which then replaces it.
    int y = GenDice::Next(tops[tier], Main::maxTilesY - 150);
    if (Main::remixWorld) {
        const Array bottoms{Main::maxTilesY - 350.0, (2 * Main::rockLayer + Main::maxTilesY - 350) / 3,
                            Main::rockLayer - 25};
        y = GenDice::Next(ToInt(Main::worldSurface) + 15, bottoms[tier]);
    }
    const int sizeBound = (Main::tenthAnniversaryWorld ? 12 : 10) - tier;
    const int strength = GenDice::Next(5, sizeBound);
    OreRunner(x, y, strength, GenDice::Next(5, sizeBound), ore);
}

} // namespace

void SmashAltar(int i, int j) {
    if (Main::NetClientOnly() || !Main::hardMode || noTileActions || gen) {
        return;
    }
    const int tier = altarCount % kTierCount;
    if (Main::drunkWorld) {
        // Over a round of three altars, every tier changes to its other ore.
        kTiers[2].Swap();
        // Tier 0 swaps tier 2; tier 1 swaps 2 and 1; tier 2 swaps 2 and 0. Tier 2 thus swaps three
        // times, the others once.
        if (tier > 0) {
            kTiers[2 - tier].Swap();
        }
    }

    const auto [chosen, first, second, firstNews, secondNews] = kTiers[tier];
    const bool isNew = *chosen == kUndecided;
    if (isNew) {
        *chosen = GenDice::OneIn(2) ? second : first;
    }
    Main::Announce(Language::GetText(*chosen == second ? secondNews : firstNews));
    if (isNew) {
        Main::BroadcastWorldData();
    }

    const double veins = VeinCount(tier, *chosen == second);
    for (int vein = 0; vein < veins; vein++) {
        PlaceVein(tier, *chosen);
    }
    for (int wraiths = Main::rand().Next(2) + 1; wraiths > 0; wraiths--) {
        NPC::SpawnOnPlayer(Player::FindClosest({i * kTileSize, j * kTileSize}, 16, 16), NPCID::Wraith);
    }
    // Raised last, because both the tier and VeinCount depend on the old value.
    altarCount++;
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::SmashDemonAltar);
}

} // namespace sod::WorldGen
