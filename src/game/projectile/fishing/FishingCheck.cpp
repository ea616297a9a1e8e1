// Whether something bites: the pond, the fishing power and the luck of the moment.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCID.h"
#include "content/localization/Language.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Item.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCWorldState.h"
#include "game/entities/PlayerPool.h"
#include "game/items/PopupText.h"
#include "game/projectile/ai/toolkit/Steps.h"
#include "game/projectile/fishing/Bobber.h"
#include "game/projectile/fishing/FishingAttempt.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/ProjectileTrackers.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileSize.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldSize.h"
#include "game/state/WorldTime.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

// Compared with the count after the bonus for honey, so 50 cells of honey, counted as 75, are just
// enough.
constexpr int kSmallestPond = 75;
/// Salmon and the sea's own fish want a lake.
constexpr int kLakeCells = 1001;
constexpr int kOceanColumns = 380;
// Cells kept free at the borders of the world, so that the scans, which also look one row further
// down, stay inside the map.
constexpr int kEdge = 10;

bool IsOpenLiquid(int x, int y) {
    return Main::tile(x, y).liquid() != 0 && !WorldGen::SolidTile(x, y);
}

// Adds up each column from the bobber's row down to the first cell that is dry or solid. Liquid
// under an overhang, or deeper than a ledge, is not counted. The fields must start at zero, as in
// a fresh attempt.
void GetFishingPondState(FishingAttempt& fisher) {
    int left = 0;
    int right = 0;
    Projectile::GetFishingPondWidth(fisher.X, fisher.Y, left, right);
    for (int x = left; x <= right; x++) {
        for (int y = fisher.Y; y < Main::maxTilesY - kEdge && IsOpenLiquid(x, y); y++) {
            fisher.waterTilesCount++;
            // The kind of liquid and the chum are read one cell below the counted one, not in the
            // bobber's own row.
            const Tile below = Main::tile(x, y + 1);
            fisher.inLava |= below.lava();
            fisher.inHoney |= below.honey();
            fisher.chumsInWater += Main::ChumBucketProjectileHelper.GetChumsInLocation({x, y + 1});
        }
    }
    if (fisher.inHoney) {
        fisher.waterTilesCount = ToInt(fisher.waterTilesCount * 1.5f);
    }
}

FishingAttempt LookAtPond(const Projectile& bobber) {
    const Point cell(ToInt(bobber.Center().X / kTileSize), ToInt(bobber.Center().Y / kTileSize));
    FishingAttempt fisher{.X = cell.X, .Y = cell.Y};
    GetFishingPondState(fisher);
    return fisher;
}

// Further buckets add less and less, and from the third on nothing: five of them use index 3 and
// give 20, as three do.
int BonusOfChum(int chums) {
    static constexpr Array kBonus{0, 11, 17, 20};
    return kBonus[Min(chums, kBonus.Length() - 1)];
}

/// The bait that calls the sea's boss, and nothing else.
void TemptSeaBoss(Bobber bobber, const FishingAttempt& fisher) {
    const bool inOcean = fisher.X < kOceanColumns || fisher.X > Main::maxTilesX - kOceanColumns;
    if (inOcean && fisher.waterTilesCount >= kLakeCells && !NPC::AnyNPCs(NPCID::DukeFishron)) {
        bobber.load() = ToFloat(Main::rand().Next(-180, -60) - 100);
        bobber.SetPendingCatch(1);
        bobber.projectile.netUpdate = true;
    }
}

/// A pond that is small for its height weakens the fishing power.
void WeighPond(const Projectile& bobber, FishingAttempt& fisher, std::string& info) {
    // The height where the air is thinnest grows with the square of the world's width: row 70 for
    // 4200 columns, row 100 for 8400. With that at 70 and the surface at row 300, a bobber in row
    // 95 has (95 - 70) / 50 = 0.5 and needs 150 cells.
    const float worlds = Main::maxTilesX / 4200.0f;
    const float sky = 60 + 10 * worlds * worlds;
    const float atmosphere = ToFloat((ToDouble(bobber.position.Y / kTileSize - sky)) / (Main::worldSurface / 6));
    // The clamp keeps the need between 75 and 300, so the division below has no zero to meet.
    fisher.waterNeededToFish = ToInt(300 * Clamp(atmosphere, 0.25f, 1));

    // With 150 of 300 cells a level of 40 drops to 20, and the text shows 20 and -50. A pond that
    // is large enough gives no bonus.
    const float share = ToFloat(fisher.waterTilesCount) / fisher.waterNeededToFish;
    if (share < 1) {
        fisher.fishingLevel = ToInt(fisher.fishingLevel * share);
        info = Language::GetTextValue("GameUI.FullFishingPower", fisher.fishingLevel, -ToInt(Round((1 - share) * 100)));
    }
}

// The size of the luck is the chance that it acts at all. Bad luck then leaves 60 to 90% of the
// level and good luck raises it to between 110 and 140%. It comes after the text is set, so the
// angler does not see it.
int WithLuck(int fishingLevel, float luck) {
    if (luck < 0 && Main::rand().NextFloat() < -luck) {
        return ToInt(fishingLevel * (0.9f - Main::rand().NextFloat() * 0.3f));
    }
    if (luck >= 0 && Main::rand().NextFloat() < luck) {
        return ToInt(fishingLevel * (1.1f + Main::rand().NextFloat() * 0.3f));
    }
    return fishingLevel;
}

// The tests run from the sky down, and each relies on the ones before it. In the remix world the
// layer below the rock line is drawn by lot, so the answer is stored once in heightLevel and not
// asked for again.
int HeightOf(int y) {
    using namespace FishingHeight;
    if (y < Main::worldSurface * 0.5) {
        return Space;
    }
    if (y < Main::worldSurface) {
        return Surface;
    }
    if (y < Main::rockLayer) {
        return Main::remixWorld ? Caverns : Underground;
    }
    if (y < Main::maxTilesY - 300) {
        if (!Main::remixWorld) {
            return Caverns;
        }
        return OneIn(2) ? Surface : Underground;
    }
    return Underworld;
}

void FishingCheck_RollDropLevels(FishingAttempt& fisher, bool moreCrates) {
    // The odds shorten as the level grows, down to a floor. At level 50 they are one in 3, 6, 21,
    // 45 and 90; common reaches its floor of one in 2 at level 75.
    const auto comesUp = [&](int least, int odds) { return OneIn(Max(least, Div(odds, fisher.fishingLevel))); };
    fisher.common = comesUp(2, 150);
    fisher.uncommon = comesUp(3, 300);
    fisher.rare = comesUp(4, 1050);
    fisher.veryrare = comesUp(5, 2250);
    fisher.legendary = comesUp(6, 4500);
    // Depends on the potion alone, not on the fishing level.
    fisher.crate = Main::rand().Next(100) < (moreCrates ? 25 : 10);
}

// Leaves -1 if the angler already carries the fish, if no Angler is in the world, or if today's
// quest is done. The catch table then matches no quest fish.
void FishingCheck_ProbeForQuestFish(FishingAttempt& fisher, const Player& angler) {
    const int fish = Main::anglerQuestItemNetIDs[Main::anglerQuest];
    const bool isWanted = !angler.HasItem(fish) && NPC::AnyNPCs(NPCID::Angler) && !Main::anglerQuestFinished();
    fisher.questFish = isWanted ? fish : -1;
}

/// On the night of a blood moon, things come up that would rather fish for the angler.
void FishingCheck_RollEnemySpawns(FishingAttempt& fisher) {
    const bool bloodyPole = fisher.playerFishingConditions.PoleItemType == ItemID::BloodFishingRod;
    // Leaves rolledEnemySpawn at 0, which lets the item roll go ahead. The die is last, so it is
    // thrown only when all else allows a creature.
    if (fisher.inLava || fisher.inHoney || !Main::bloodMoon || Main::dayTime || !OneIn(bloodyPole ? 3 : 6)) {
        return;
    }
    if (!NPC::unlockedSlimeRedSpawn && OneIn(5)) {
        fisher.rolledEnemySpawn = NPCID::TownSlimeRed;
    } else if (Main::hardMode) {
        fisher.rolledEnemySpawn = Main::rand().NextFromList(
            {NPCID::GoblinShark, NPCID::BloodEelHead, NPCID::ZombieMerman, NPCID::EyeballFlyingFish});
        if (OneIn(10)) {
            fisher.rolledEnemySpawn = NPCID::BloodNautilus;
        }
    } else {
        fisher.rolledEnemySpawn = Main::rand().NextFromList({NPCID::ZombieMerman, NPCID::EyeballFlyingFish});
    }
}

void AnnounceItem(const Projectile& bobber, int type) {
    Item item;
    item.SetDefaults(type);
    item.position = bobber.position;
    PopupText::AssignAsSonarText(PopupText::NewText(PopupTextContext::SonarAlert, item, 1, true));
}

void AnnounceCreature(const Projectile& bobber, int type) {
    PopupText::AssignAsSonarText(PopupText::NewText(PopupTextContext::SonarAlert, type, bobber.Center(), false));
}

// A value below 0 in load() is what marks a bite. At level 50 it lies between about -290 and -140,
// so a stronger angler starts further from 0.
void Bite(Bobber bobber, const FishingAttempt& fisher, int pendingCatch) {
    bobber.load() = ToFloat(Main::rand().Next(-240, -90) - fisher.fishingLevel);
    bobber.SetPendingCatch(pendingCatch);
    bobber.projectile.netUpdate = true;
}

/// With two things that suit lava, the next chance comes sooner.
void WaitForLavaFish(Bobber bobber, const FishingAttempt& fisher, const Player& angler) {
    const PlayerFishingConditions& gear = fisher.playerFishingConditions;
    // Adds up truths as numbers: pole, bait and accessory count one each, so two of the three are
    // enough.
    const int suited = ItemID::Sets::CanFishInLava[gear.PoleItemType] + ItemID::Sets::IsLavaBait[gear.BaitItemType] +
                       angler.accLavaFishing;
    if (fisher.inLava && suited >= 2) {
        // Patience shares its slot with the pending catch, so this may run only when nothing has
        // bitten; otherwise it would change the catch.
        bobber.patience() += 240;
    }
}

bool IsAboveWetAngler(const Projectile& bobber, const Player& angler) {
    return angler.wet && bobber.Center().Y < angler.RotatedRelativePoint(angler.MountedCenter()).Y;
}

// The two rolls exclude each other, as the catch table gives no item once a creature is rolled.
// The creature's type is stored negative, which is how the bobber tells it from an item.
void ReportBite(Bobber bobber, const FishingAttempt& fisher, const Player& angler) {
    if (fisher.rolledItemDrop > 0) {
        if (angler.sonarPotion) {
            AnnounceItem(bobber.projectile, fisher.rolledItemDrop);
        }
        Bite(bobber, fisher, fisher.rolledItemDrop);
    } else if (fisher.rolledEnemySpawn > 0) {
        if (angler.sonarPotion) {
            AnnounceCreature(bobber.projectile, fisher.rolledEnemySpawn);
        }
        Bite(bobber, fisher, -fisher.rolledEnemySpawn);
    } else {
        WaitForLavaFish(bobber, fisher, angler);
    }
}

} // namespace

// Both ends stop on the first column that is not open liquid, so they lie one outside the pond
// unless the border stops them. A bobber over dry ground gets x for both.
void Projectile::GetFishingPondWidth(int x, int y, int& minX, int& maxX) {
    for (minX = x; minX > kEdge && IsOpenLiquid(minX, y);) {
        minX--;
    }
    for (maxX = x; maxX < Main::maxTilesX - kEdge && IsOpenLiquid(maxX, y);) {
        maxX++;
    }
}

// Each early return means no bite this time. The order matters: the level needs the gear, chum and
// pond before luck is applied, and the item roll reads the height, rarities, quest fish and
// creature settled just before it.
void Projectile::FishingCheck() {
    Player& angler = ProjectileAI::OwnerOf(*this);
    std::string& info = angler.displayedFishingInfo;
    if (IsAboveWetAngler(*this, angler)) {
        return;
    }
    FishingAttempt fisher = LookAtPond(*this);
    // Comes after the cells are counted, so the pond keeps its bonus for honey even when it is
    // then fished as water.
    if (Main::fedBigOwlsWorld && OneIn(2)) {
        fisher.inHoney = false;
    }
    if (fisher.waterTilesCount < kSmallestPond) {
        info = Language::GetTextValue("GameUI.NotEnoughWater");
        return;
    }

    const PlayerFishingConditions& gear = fisher.playerFishingConditions = angler.GetFishingConditions();
    if (gear.BaitItemType == ItemID::TruffleWorm) {
        info = Language::GetTextValue("GameUI.FishingWarning");
        TemptSeaBoss({*this}, fisher);
        return;
    }
    fisher.fishingLevel = gear.FinalFishingLevel;
    if (fisher.fishingLevel == 0) {
        return;
    }
    fisher.CanFishInLava = ItemID::Sets::CanFishInLava[gear.PoleItemType] ||
                           ItemID::Sets::IsLavaBait[gear.BaitItemType] || angler.accLavaFishing;
    fisher.fishingLevel += BonusOfChum(fisher.chumsInWater);
    info = Language::GetTextValue("GameUI.FishingPower", fisher.fishingLevel);
    WeighPond(*this, fisher, info);
    fisher.fishingLevel = WithLuck(fisher.fishingLevel, angler.luck);
    // At level 25 the left side is 50, so draws of 51 to 99 fail and 51% go through. From level
    // 123 on it is at least 99 and every draw passes.
    if ((fisher.fishingLevel + 75) / 2 < Main::rand().Next(100)) {
        return;
    }

    fisher.heightLevel = HeightOf(fisher.Y);
    FishingCheck_RollDropLevels(fisher, angler.cratePotion);
    FishingCheck_ProbeForQuestFish(fisher, angler);
    FishingCheck_RollEnemySpawns(fisher);
    fisher.rolledItemDrop = FishingCheck_RollItemDrop(fisher, angler);
    ReportBite({*this}, fisher, angler);
    // Asks for gear that suits lava, not for a catch: it also counts when the rolls above brought
    // nothing up.
    if (fisher.CanFishInLava && fisher.inLava) {
        AchievementsHelper::HandleSpecialEvent(angler, AchievementHelperID::Special::GoLavaFishing);
    }
}

} // namespace sod
