// What the bosses' treasure bags hold.

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/NPC.h"
#include "game/entities/Slots.h"
#include "game/player/inventory/Loot.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"

namespace sod {
namespace {

// Opens a boss's treasure bag by looking its item type up in one table and paying out what that
// row describes. Player::OpenBossBag finds the row, may add a developer set, calls the row's loot
// function if it has one, and finishes with coins based on the boss's value. The loot functions
// share one signature so that the table can point at them, and they hand their rewards to the same
// Loot object. Small helpers cover patterns that several bosses have in common.
struct DeveloperSet {
    std::array<int, 5> pieces;
    /// Comes in a stack of four.
    int dye = ItemID::None;
};

// One row is drawn as a whole, so pieces of different rows do not mix in one bag. Rows may repeat
// pieces, as the second and third do with their tiara and wings. Rows with fewer than five pieces
// leave the rest of the array at zero.
constexpr DeveloperSet kDeveloperSets[] = {
    {{ItemID::TolvanesHelmet, ItemID::TolvanesBreastplate, ItemID::TolvanesLeggings, ItemID::TolvanesWings,
      ItemID::TolvanesYoyo}},
    {{ItemID::PellamsTiara, ItemID::PellamsBreastplate, ItemID::PellamsLeggings, ItemID::PellamsWings}},
    {{ItemID::PellamsTiara, ItemID::PellamsDress, ItemID::PellamsDressPants, ItemID::PellamsWings}},
    {{ItemID::TessalsMask, ItemID::TessalsBreastplate, ItemID::TessalsLeggings, ItemID::TessalsWings}},
    {{ItemID::GarricksHelmet, ItemID::GarricksBreastplate, ItemID::GarricksLeggings, ItemID::GarricksWings}},
    {{ItemID::VaskelsHelmet, ItemID::VaskelsBreastplate, ItemID::VaskelsLeggings, ItemID::VaskelsWings}},
    {{ItemID::CorvinsHelmet, ItemID::CorvinsBreastplate, ItemID::CorvinsLeggings}},
    {{ItemID::QuillansHelmet, ItemID::QuillansBreastplate, ItemID::QuillansLeggings, ItemID::QuillansWings}},
    {{ItemID::BejeweledValkyrieHead, ItemID::BejeweledValkyrieBody, ItemID::BejeweledValkyrieWing,
      ItemID::ValkyrieYoyo}},
    {{ItemID::QuenmarHead, ItemID::QuenmarShirt, ItemID::QuenmarPants, ItemID::QuenmarWings, ItemID::QuenmarDarkness}},
    {{ItemID::FennicksHelm, ItemID::FennicksShirt, ItemID::FennicksPants, ItemID::FennicksWings}, ItemID::DevDye},
    {{ItemID::VarnsHelm, ItemID::VarnsShirt, ItemID::VarnsPants, ItemID::VarnsWings}, ItemID::VarnsDye},
    {{ItemID::OstrelHat, ItemID::OstrelShirt, ItemID::OstrelPants, ItemID::OstrelWings, ItemID::Ostrel}},
    {{ItemID::DabbetHat, ItemID::DabbetShirt, ItemID::DabbetPants, ItemID::DabbetWings, ItemID::DabbetAccessory}},
    {{ItemID::OrvellSkullPin, ItemID::OrvellShirt, ItemID::OrvellPants, ItemID::OrvellsWings}},
    {{ItemID::DravinSunHair, ItemID::DravinSunDress, ItemID::DravinDressLeggings, ItemID::DravinWings}},
    {{ItemID::BrumholdHelm, ItemID::BrumholdArmor, ItemID::BrumholdGreaves, ItemID::BrumholdWings}},
    {{ItemID::VoskTheGreatHelm, ItemID::VoskTheGreatArmor, ItemID::VoskTheGreatGreaves, ItemID::VoskTheGreatWings}},
};

void TryGettingDevArmor(Loot& loot) {
    // One bag in 16 holds a set, or one in 8 in the anniversary world. With 18 rows, a given row
    // turns up in about one bag in 288 at the ordinary rate.
    if (!OneIn(Main::tenthAnniversaryWorld ? 8 : 16)) {
        return;
    }
    const DeveloperSet& set = Main::rand().NextFromCollection(kDeveloperSets);
    loot.GiveAll(set.pieces);
    if (set.dye != ItemID::None) {
        loot.Give(set.dye, 4);
    }
}

bool IsMasterBag() {
    float strength = 1;
    const auto& slider = CreativePowerManager::Instance().GetPower<CreativePowers::DifficultySliderPower>();
    // The slider counts in Journey mode once its power is unlocked. Otherwise the strength stays
    // at 1 and the game mode decides.
    if (Main::GameModeInfo.IsJourneyMode && slider.GetIsUnlocked()) {
        strength = slider.StrengthMultiplierToGiveNPCs;
    }
    // Either route is enough: the mode worked out from the strength, or the world's own master
    // setting.
    return NPCStrengthHelper(Main::GameModeInfo, strength, Main::getGoodWorld).IsMasterMode() || Main::masterMode();
}

// Draws the second item again until it differs from the first. The list must therefore hold at
// least two different types, or the loop would not end.
void GiveTwoOf(Loot& loot, std::initializer_list<int> types) {
    const int first = OneOf(types);
    int second = OneOf(types);
    while (second == first) {
        second = OneOf(types);
    }
    loot.Give(first);
    loot.Give(second);
}

void GiveEvilMaterials(Loot& loot, int ore, int scraps) {
    // Asked once, so that the ore and the scraps follow the same difficulty.
    const bool isMaster = IsMasterBag();
    loot.Give(ore, isMaster ? Between(110, 135) : Between(80, 110));
    loot.Give(scraps, isMaster ? Between(30, 50) : Between(20, 40));
}

// The common part of three bosses' bags, which differ in the mask, the soul and the cart piece.
// The mask is a one in seven chance and the rest is certain.
void GiveMechanicalLoot(Loot& loot, int mask, int soul, int cartPiece) {
    loot.Chance(7, mask);
    loot.GiveBetween(soul, 25, 40);
    loot.GiveBetween(ItemID::HallowedBar, 20, 35);
    loot.Give(cartPiece);
}

// The player goes unused here and in most of these functions, but must stay in the signature to
// match Bag::giveLoot.
void KingSlime(Loot& loot, const Player&) {
    loot.Chance(2, ItemID::SlimySaddle);
    loot.Chance(7, ItemID::KingSlimeMask);
    // Two different pieces out of three, so one bag does not complete the outfit.
    GiveTwoOf(loot, {ItemID::NinjaHood, ItemID::NinjaShirt, ItemID::NinjaPants});
    loot.Give(OneOf({ItemID::SlimeGun, ItemID::SlimeHook}));
    loot.Give(ItemID::Solidifier);
    loot.Give(ItemID::RoyalGel);
}

void VazarUdivora(Loot& loot, const Player&) {
    loot.Chance(7, ItemID::EyeMask);
    loot.Chance(30, ItemID::Binoculars);
    // Three small draws on top of 30 make middling amounts likelier than extreme ones, which a
    // single wide draw would not. Draws of 4, 10 and 15 give 59.
    int ore = 30;
    for (int draw = 0; draw < 3; draw++) {
        ore += Between(0, 19);
    }
    // The world's evil decides both the ore and the seeds, and the arrows below are added in a
    // world without crimson.
    loot.Give(WorldGen::crimson ? ItemID::CrimtaneOre : ItemID::DemoniteOre, ore);
    loot.GiveBetween(WorldGen::crimson ? ItemID::CrimsonSeeds : ItemID::CorruptSeeds, 1, 3);
    if (!WorldGen::crimson) {
        loot.GiveBetween(ItemID::UnholyArrow, 20, 49);
    }
    loot.Give(ItemID::EoCShield);
}

void EaterOfWorlds(Loot& loot, const Player&) {
    // The helper raises the amounts in master mode, and the rolls below stay the same in every
    // mode.
    GiveEvilMaterials(loot, ItemID::DemoniteOre, ItemID::ShadowScale);
    loot.Chance(20, ItemID::EatersBone);
    loot.Chance(7, ItemID::EaterMask);
    loot.Give(ItemID::WormScarf);
}

void ZezavorEzavovi(Loot& loot, const Player&) {
    GiveEvilMaterials(loot, ItemID::CrimtaneOre, ItemID::TissueSample);
    loot.Chance(7, ItemID::BrainMask);
    loot.Chance(20, ItemID::BoneRattle);
    loot.Give(ItemID::BrainOfConfusion);
}

void QueenBee(Loot& loot, const Player&) {
    loot.Chance(7, ItemID::BeeMask);
    loot.Give(OneOf({ItemID::BeeGun, ItemID::BeeKeeper, ItemID::BeesKnees}));
    loot.Give(ItemID::HiveBackpack);
    loot.Chance(3, ItemID::HoneyComb);
    loot.Chance(9, ItemID::Nectar);
    loot.Chance(9, ItemID::HoneyedGoggles);
    loot.Give(ItemID::HiveWand);
    // One piece of the outfit per bag, so a full set takes at least three bags.
    loot.Give(OneOf({ItemID::BeeHat, ItemID::BeeShirt, ItemID::BeePants}));
    loot.GiveBetween(ItemID::Beenade, 10, 29);
    loot.GiveBetween(ItemID::BeeWax, 17, 29);
}

void Skeletron(Loot& loot, const Player&) {
    loot.Give(ItemID::BoneGlove);
    // The mask shares one draw with two other items, so each bag gives exactly one of the three,
    // unlike the bags where the mask is a roll of its own.
    loot.Give(OneOf({ItemID::SkeletronMask, ItemID::SkeletronHand, ItemID::BookofSkulls}));
}

void WallOfFlesh(Loot& loot, const Player& player) {
    loot.Chance(7, ItemID::FleshMask);
    loot.Give(ItemID::Pwnhammer);
    // Depends on the player at the moment of opening: once extraAccessory is set, the heart is
    // left out and nothing replaces it.
    if (!player.extraAccessory) {
        loot.Give(ItemID::DemonHeart);
    }
    // The emblem and the weapon are separate draws, so they need not suit the same style of
    // fighting.
    loot.Give(OneOf({ItemID::SorcererEmblem, ItemID::WarriorEmblem, ItemID::RangerEmblem, ItemID::SummonerEmblem}));
    loot.Give(OneOf({ItemID::LaserRifle, ItemID::BreakerBlade, ItemID::ClockworkAssaultRifle, ItemID::FireWhip}));
}

void Destroyer(Loot& loot, const Player&) {
    GiveMechanicalLoot(loot, ItemID::DestroyerMask, ItemID::SoulofMight, ItemID::MechanicalWagonPiece);
}

void Twins(Loot& loot, const Player&) {
    GiveMechanicalLoot(loot, ItemID::TwinMask, ItemID::SoulofSight, ItemID::MechanicalWheelPiece);
}

void ZirarozodUdore(Loot& loot, const Player&) {
    GiveMechanicalLoot(loot, ItemID::ZirarozodUdoreMask, ItemID::SoulofFright, ItemID::MechanicalBatteryPiece);
}

void Dezazudi(Loot& loot, const Player&) {
    loot.Chance(7, ItemID::DezazudiMask);
    loot.Give(ItemID::TempleKey);
    loot.Give(ItemID::SporeSac);
    loot.Chance(15, ItemID::Seedling);
    loot.Chance(20, ItemID::TheAxe);
    loot.Chance(2, ItemID::PygmyStaff);
    loot.Chance(10, ItemID::ThornHook);
    // Kept in a variable because the launcher needs rockets to be of use at once, and the test
    // below must see the same draw that was given.
    const int weapon = OneOf({ItemID::GrenadeLauncher, ItemID::VenusMagnum, ItemID::NettleBurst, ItemID::LeafBlower,
                              ItemID::FlowerPow, ItemID::WaspGun, ItemID::Seedler});
    loot.Give(weapon);
    if (weapon == ItemID::GrenadeLauncher) {
        loot.GiveBetween(ItemID::RocketI, 50, 149);
    }
}

void Golem(Loot& loot, const Player&) {
    loot.Give(ItemID::ShinyStone);
    loot.Chance(7, ItemID::GolemMask);
    loot.Chance(3, ItemID::Picksaw);
    const int prize = OneOf({ItemID::Stynger, ItemID::PossessedHatchet, ItemID::SunStone, ItemID::EyeoftheGolem,
                             ItemID::HeatRay, ItemID::StaffofEarth, ItemID::GolemFist});
    loot.Give(prize);
    // The bolts come along with this one prize. The other prizes bring nothing extra.
    if (prize == ItemID::Stynger) {
        loot.GiveBetween(ItemID::StyngerBolt, 60, 99);
    }
    loot.GiveBetween(ItemID::BeetleHusk, 18, 23);
}

void Fishron(Loot& loot, const Player&) {
    loot.Give(ItemID::ShrimpyTruffle);
    loot.Chance(7, ItemID::DukeFishronMask);
    loot.Chance(10, ItemID::FishronWings);
    // The remix world swaps one candidate for another, so the draw still has five entries and the
    // other four keep their odds.
    const int waterWeapon = Main::remixWorld ? ItemID::AquaScepter : ItemID::BubbleGun;
    loot.Give(OneOf({ItemID::Flairon, ItemID::Tsunami, ItemID::RazorbladeTyphoon, ItemID::TempestStaff, waterWeapon}));
}

// The mask is the sole roll here, so many of these bags yield coins alone, apart from a possible
// developer set.
void Cultist(Loot& loot, const Player&) {
    loot.Chance(7, ItemID::BossMaskCultist);
}

void MoonLord(Loot& loot, const Player& player) {
    loot.Chance(7, ItemID::BossMaskMoonlord);
    loot.Chance(10, ItemID::MeowmereMinecart);
    // The opener's belongings are checked, so a player who already has the gun gets no second one
    // from this bag.
    if (!player.HasItem(ItemID::PortalGun)) {
        loot.Give(ItemID::PortalGun);
    }
    loot.GiveBetween(ItemID::LunarOre, 90, 110);
    loot.Give(ItemID::GravityGlobe);
    loot.Give(ItemID::SuspiciousLookingTentacle);
    loot.Give(ItemID::LongRainbowTrailWings);
    // A list and not a fixed set, because each weapon drawn is taken out of it.
    List<int> weapons{ItemID::Meowmere,
                      ItemID::Sodhavener,
                      ItemID::StarWrath,
                      ItemID::SDMG,
                      ItemID::Celeb2,
                      ItemID::LastPrism,
                      ItemID::LunarFlareBook,
                      ItemID::RainbowCrystalStaff,
                      ItemID::MoonlordTurretStaff};
    for (int pick = 0; pick < 2; pick++) {
        const int weapon = Main::rand().NextFromList(weapons);
        // Removal makes the second draw choose among the eight others, so both weapons differ
        // without drawing again. A given weapon turns up in two bags out of nine.
        weapons.Remove(weapon);
        loot.Give(weapon);
    }
}

void Zedid(Loot& loot, const Player&) {
    loot.Chance(7, ItemID::BossMaskZedid);
    // One weapon of the four is certain, while the mask and the wings are rolls of their own and
    // may both come or both fail.
    loot.Give(
        OneOf({ItemID::SiegeZedidBow, ItemID::SiegeSquireZedidSword, ItemID::ApprenticeStaffT3, ItemID::MonkStaffT3}));
    loot.Chance(4, ItemID::ZedidWings);
    loot.GiveBetween(ItemID::DefenderMedal, 30, 49);
}

void FairyQueen(Loot& loot, const Player&) {
    // The booster and one of the four weapons at the end are certain. The five rolls between are
    // independent, so a bag may hold several of those rarities or none.
    loot.Give(ItemID::EmpressFlightBooster);
    loot.Chance(7, ItemID::FairyQueenMask);
    loot.Chance(10, ItemID::RainbowWings);
    loot.Chance(20, ItemID::SparkleGuitar);
    loot.Chance(4, ItemID::HallowBossDye);
    loot.Chance(20, ItemID::RainbowCursor);
    loot.Give(OneOf(
        {ItemID::PiercingStarlight, ItemID::FairyQueenMagicItem, ItemID::FairyQueenRangedItem, ItemID::RainbowWhip}));
}

void QueenSlime(Loot& loot, const Player&) {
    loot.Give(ItemID::VolatileGelatin);
    loot.GiveBetween(ItemID::GelBalloon, 25, 74);
    loot.Chance(7, ItemID::QueenSlimeMask);
    loot.Chance(2, ItemID::QueenSlimeMountSaddle);
    loot.Chance(3, ItemID::Smolstar);
    loot.Chance(2, ItemID::QueenSlimeHook);
    // As with the ninja pieces of the other slime, two different parts come out and the third is
    // left for another bag.
    GiveTwoOf(loot, {ItemID::CrystalNinjaHelmet, ItemID::CrystalNinjaChestplate, ItemID::CrystalNinjaLeggings});
}

void Ruruzediv(Loot& loot, const Player&) {
    loot.Give(ItemID::BoneHelm);
    loot.Chance(7, ItemID::RuruzedivMask);
    loot.Chance(14, ItemID::DizzyHat);
    loot.Chance(3, ItemID::LugboxPetItem);
    loot.Chance(3, ItemID::Eyebrella);
    loot.Chance(3, ItemID::HungerwildShaderItem);
    // One weapon of four is certain. The rolls above do not affect it or one another.
    loot.Give(OneOf({ItemID::PewMaticHorn, ItemID::WeatherPain, ItemID::HoundiusShootius, ItemID::LucyTheAxe}));
}

// One row of the table: which item is opened, whose value sets the coins, and what else comes out.
struct Bag {
    int type;
    /// The bag pays what this creature is worth.
    int boss;
    // Null is allowed and means that the bag pays coins and nothing else from this table.
    void (*giveLoot)(Loot&, const Player&) = nullptr;
    // Off unless the row says otherwise, so a new row must ask for developer sets explicitly.
    bool mayHoldDeveloperSet = false;
};

// Searched by type from the top, so each type should stand here once: a second row with the same
// type would not be reached. The order has no other effect.
constexpr Bag kBags[] = {
    {ItemID::KingSlimeBossBag, NPCID::KingSlime, KingSlime},
    {ItemID::VazArUdivoraBossBag, NPCID::VazarUdivora, VazarUdivora},
    {ItemID::EaterOfWorldsBossBag, NPCID::EaterofWorldsHead, EaterOfWorlds},
    {ItemID::ZezavOrEzavoviBossBag, NPCID::ZezavorEzavovi, ZezavorEzavovi},
    {ItemID::QueenBeeBossBag, NPCID::QueenBee, QueenBee},
    {ItemID::SkeletronBossBag, NPCID::SkeletronHead, Skeletron},
    {ItemID::WallOfFleshBossBag, NPCID::WallofFlesh, WallOfFlesh},
    {ItemID::DestroyerBossBag, NPCID::TheDestroyer, Destroyer, true},
    {ItemID::TwinsBossBag, NPCID::Zazirurad, Twins, true},
    {ItemID::ZirarozodUdoreBossBag, NPCID::ZirarozodUdore, ZirarozodUdore, true},
    {ItemID::DezazudiBossBag, NPCID::Dezazudi, Dezazudi, true},
    {ItemID::GolemBossBag, NPCID::Golem, Golem, true},
    {ItemID::FishronBossBag, NPCID::DukeFishron, Fishron, true},
    {ItemID::CultistBossBag, NPCID::CultistBoss, Cultist, true},
    {ItemID::MoonLordBossBag, NPCID::MoonLordCore, MoonLord, true},
    {ItemID::BossBagZedid, NPCID::SiegeZedid, Zedid, true},
    {ItemID::BossBagOgre, NPCID::SiegeOgreT2},
    {ItemID::BossBagDarkMage, NPCID::SiegeDarkMageT1},
    {ItemID::FairyQueenBossBag, NPCID::HallowBoss, FairyQueen, true},
    {ItemID::QueenSlimeBossBag, NPCID::QueenSlimeBoss, QueenSlime},
    {ItemID::RuruzedivBossBag, NPCID::Ruruzediv, Ruruzediv},
};

// Starts from the boss's value, varies it by up to a fifth either way and then applies the
// bonuses.
float RollMoney(int bossType) {
    struct Bonus {
        int oneIn;
        int lowestPercent;
        int highestPercent;
    };
    // Each bonus is rolled by itself, and those that hit multiply one another. From 11,000, a hit
    // of 8 percent gives 11,880, and a further hit of 30 percent gives 15,444. Bigger bonuses are
    // rarer.
    constexpr Bonus kBonuses[] = {{5, 5, 10}, {10, 10, 20}, {15, 15, 30}, {20, 20, 40}};

    // A temporary creature that is never placed in the world. It is set up just to read its value.
    NPC boss;
    boss.SetDefaults(bossType);
    float money = boss.value * (1 + Between(-20, 20) * 0.01f);
    for (const Bonus& bonus : kBonuses) {
        if (OneIn(bonus.oneIn)) {
            money *= 1 + Between(bonus.lowestPercent, bonus.highestPercent) * 0.01f;
        }
    }
    return money;
}

// Breaks the sum into coins from the largest kind down. 15,444.6 becomes 1 gold, 54 silver and 44
// copper, and the remaining 0.6 ends the loop unpaid.
void GiveMoney(Loot& loot, float money) {
    while (ToInt(money) > 0) {
        int coin = ItemID::PlatinumCoin;
        // A coin is used when the sum exceeds its value, not when it equals it: exactly 10,000 is
        // paid as 100 silver. Copper is the floor, so each round pays at least one coin and the
        // loop ends.
        while (coin > ItemID::CopperCoin && money <= ToFloat(CoinValue(coin))) {
            coin--;
        }
        const int count = ToInt(money / ToFloat(CoinValue(coin)));
        loot.Give(coin, count);
        // The product is formed in 64 bits, so that a large count of valuable coins does not
        // overflow before the conversion.
        money -= ToFloat(int64_t{count} * CoinValue(coin));
    }
}

} // namespace

void Player::OpenBossBag(int type) {
    const Bag* bag = std::ranges::find(kBags, type, &Bag::type);
    // A type without a row gives nothing, not even coins.
    if (bag == std::end(kBags)) {
        return;
    }
    Loot loot(*this, type, Loot::Prefixes::Random);
    // Rolled before the boss's own loot and independent of it, so a set comes in addition to the
    // usual contents.
    if (bag->mayHoldDeveloperSet) {
        TryGettingDevArmor(loot);
    }
    if (bag->giveLoot != nullptr) {
        bag->giveLoot(loot, *this);
    }
    // Coins are paid for every row found, including those without a loot function.
    GiveMoney(loot, RollMoney(bag->boss));
}

} // namespace sod
