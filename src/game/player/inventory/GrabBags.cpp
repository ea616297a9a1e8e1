/*
 * Rolls the contents of presents, goodie bags, lock boxes, herb bags, worm cans and oysters and
 * drops them at the player. Each opener builds one Loot for the opened item type, which fixes
 * whether its drops ask for a random prefix, and makes its rolls through it. Loot::Chance both
 * rolls and drops, so a chain of `||` is an ordered list that stops at the first hit, and the
 * order of its terms shapes the real odds. Adding, removing or moving a roll changes what a given
 * seed yields.
 */
#include "game/player/inventory/GrabBags.h"

#include "content/ids/ItemID.h"
#include "game/player/inventory/Loot.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

using Outfit = std::array<int, 3>;

// A set with fewer than three pieces leaves its remaining entries zero, and Loot::GiveAll skips
// them as ItemID::None.
constexpr Outfit kWinterOutfits[] = {
    {ItemID::MrsClauseHat, ItemID::MrsClauseShirt, ItemID::MrsClauseHeels},
    {ItemID::ParkaHood, ItemID::ParkaCoat, ItemID::ParkaPants},
    {ItemID::TreeMask, ItemID::TreeShirt, ItemID::TreeTrunks},
    {ItemID::SnowHat},
    {ItemID::UglySweater},
};

// One row is picked whole, so a bag does not mix pieces of different costumes.
constexpr Outfit kCostumes[] = {
    {ItemID::CatMask, ItemID::CatShirt, ItemID::CatPants},
    {ItemID::CreeperMask, ItemID::CreeperShirt, ItemID::CreeperPants},
    {ItemID::GhostMask, ItemID::GhostShirt},
    {ItemID::LeprechaunHat, ItemID::LeprechaunShirt, ItemID::LeprechaunPants},
    {ItemID::PixieShirt, ItemID::PixiePants},
    {ItemID::PrincessHat, ItemID::PrincessDressNew},
    {ItemID::PumpkinMask, ItemID::PumpkinShirt, ItemID::PumpkinPants},
    {ItemID::RobotMask, ItemID::RobotShirt, ItemID::RobotPants},
    {ItemID::UnicornMask, ItemID::UnicornShirt, ItemID::UnicornPants},
    {ItemID::VampireMask, ItemID::VampireShirt, ItemID::VampirePants},
    {ItemID::WitchHat, ItemID::WitchDress, ItemID::WitchBoots},
    {ItemID::BrideofFrankensteinMask, ItemID::BrideofFrankensteinDress},
    {ItemID::KarateTortoiseMask, ItemID::KarateTortoiseShirt, ItemID::KarateTortoisePants},
    {ItemID::ReaperHood, ItemID::ReaperRobe},
    {ItemID::FoxMask, ItemID::FoxShirt, ItemID::FoxPants},
    {ItemID::CatEars},
    {ItemID::SpaceCreatureMask, ItemID::SpaceCreatureShirt, ItemID::SpaceCreaturePants},
    {ItemID::WolfMask, ItemID::WolfShirt, ItemID::WolfPants},
    {ItemID::TreasureHunterShirt, ItemID::TreasureHunterPants},
};

// Returns true as soon as something has dropped, which makes OpenPresent stop. A later item is
// reached only when the earlier ones missed, so its real chance is a little below the number
// written beside it.
bool TryRarePresent(Loot& loot) {
    // The roll comes before the world check, so it is drawn in either mode and the later rolls
    // keep their place in the sequence.
    if (OneIn(15) && Main::hardMode) {
        loot.Give(ItemID::SnowGlobe);
        return true;
    }
    if (loot.Chance(30, ItemID::Coal) || loot.Chance(400, ItemID::DogWhistle)) {
        return true;
    }
    // The hit has already dropped the Bramcourt, so the musket balls are a second drop from the
    // same present.
    if (loot.Chance(150, ItemID::Bramcourt)) {
        loot.GiveBetween(ItemID::MusketBall, 30, 60);
        return true;
    }
    // Short-circuiting limits this to one drop. False means that all eight missed and the ordinary
    // contents are still to come.
    return loot.Chance(150, ItemID::CandyCaneSword) || loot.Chance(150, ItemID::CnadyCanePickaxe) ||
           loot.Chance(150, ItemID::CandyCaneHook) || loot.Chance(150, ItemID::FruitcakeChakram) ||
           loot.Chance(150, ItemID::HandWarmer) || loot.Chance(300, ItemID::Toolbox) ||
           loot.Chance(40, ItemID::ReindeerAntlers) || loot.Chance(10, ItemID::Holly);
}

} // namespace

void OpenPresent(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::None);
    if (TryRarePresent(loot)) {
        return;
    }
    // An outfit comes up 1 in 15 times here. The sweets get 1 in 7 of the remaining 14 in 15,
    // which is 2 in 15.
    if (OneIn(15)) {
        loot.GiveAll(Main::rand().NextFromCollection(kWinterOutfits));
    } else if (OneIn(7)) {
        loot.Give(OneOf({ItemID::ChristmasPudding, ItemID::SugarCookie, ItemID::GingerbreadCookie}));
    } else if (!loot.Chance(8, ItemID::Eggnog, 1, 3) && !loot.Chance(9, ItemID::StarAnise, 20, 40)) {
        // Reached only when both the eggnog and the star anise missed, so a present is not left
        // empty.
        loot.GiveBetween(OneOf({ItemID::PineTreeBlock, ItemID::CandyCaneBlock, ItemID::GreenCandyCaneBlock}), 20, 49);
    }
}

void OpenLegacyPresent(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::None);
    // The roll is 0 to 13. In hard mode 0 is the globe, 1 to 7 the plain blocks and 8 to 13 the
    // green ones. Otherwise 0 falls through to the plain blocks, giving them 8 of 14 outcomes.
    const int roll = Main::rand().Next(14);
    if (roll == 0 && Main::hardMode) {
        loot.Give(ItemID::SnowGlobe);
    } else {
        loot.GiveBetween(roll <= 7 ? ItemID::CandyCaneBlock : ItemID::GreenCandyCaneBlock, 20, 49);
    }
}

void OpenGoodieBag(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::None);
    // Any hit here replaces the costume or the item below instead of adding to it.
    if (loot.Chance(150, ItemID::UnluckyYarn) || loot.Chance(150, ItemID::BatHook) ||
        loot.Chance(4, ItemID::RottenEgg, 10, 40)) {
        return;
    }
    if (OneIn(10)) {
        loot.Give(OneOf({ItemID::JackingSkeletron, ItemID::BitterHarvest, ItemID::BloodMoonCountess, ItemID::HallowsEve,
                         ItemID::MorbidCuriosity}));
    } else {
        loot.GiveAll(Main::rand().NextFromCollection(kCostumes));
    }
}

void OpenLockBox(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::Random);
    // The remix world swaps one entry and keeps the list's length, so the other items keep their
    // places.
    const int waterWeapon = Main::remixWorld ? ItemID::BubbleGun : ItemID::AquaScepter;
    loot.Give(OneOf({ItemID::Handgun, ItemID::Valor, ItemID::Muramasa, ItemID::CobaltShield, waterWeapon,
                     ItemID::BlueMoon, ItemID::MagicMissile}));
    // The result is ignored because the key is an extra on top of the item already given.
    loot.Chance(3, ItemID::ShadowKey);
}

void OpenShadowLockbox(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::Random);
    int weapon =
        OneOf({ItemID::DarkLance, ItemID::Sunfury, ItemID::FlowerofFire, ItemID::Flamelash, ItemID::HellwingBow});
    // The second roll replaces the first, so only one weapon drops, but a remix world makes both
    // draws. Folding them into one would shift every later roll of the seed.
    if (Main::remixWorld) {
        weapon =
            OneOf({ItemID::DarkLance, ItemID::Sunfury, ItemID::UnholyTrident, ItemID::Flamelash, ItemID::HellwingBow});
    }
    loot.Give(weapon);
    loot.Chance(5, ItemID::TreasureMagnet);
}

void OpenHerbBag(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::None);
    int picks = Between(2, 4);
    // Gives 2 to 5 picks. They are independent, so the same herb can come up twice and drop as two
    // stacks.
    picks += OneIn(3) ? 1 : 0;
    for (int pick = 0; pick < picks; pick++) {
        const int herb = OneOf({ItemID::Daybloom, ItemID::Moonglow, ItemID::Blinkroot, ItemID::Waterleaf,
                                ItemID::Deathweed, ItemID::Fireblossom, ItemID::Shiverthorn, ItemID::DaybloomSeeds,
                                ItemID::MoonglowSeeds, ItemID::BlinkrootSeeds, ItemID::WaterleafSeeds,
                                ItemID::DeathweedSeeds, ItemID::FireblossomSeeds, ItemID::ShiverthornSeeds});
        int stack = Between(2, 4);
        // The base of 2 to 4 grows by 1 to 4 one time in three, so a stack holds 8 at most.
        stack += OneIn(3) ? Between(1, 4) : 0;
        loot.Give(herb, stack);
    }
}

void OpenCanofWorms(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::Random);
    loot.GiveBetween(ItemID::Worm, 5, 8);
    if (Main::rand().Next(10) < 3) {
        loot.GiveBetween(ItemID::EnchantedNightcrawler, 1, 2);
    }
    loot.Chance(20, ItemID::GoldWorm);
}

void OpenOyster(Player& player, int itemType) {
    Loot loot(player, itemType, Loot::Prefixes::Random);
    // One oyster in 5 has a pearl. Pink takes 1 in 15 of those, or 1 in 75 overall, and Chance has
    // then already dropped it, so the body handles only the miss.
    if (OneIn(5) && !loot.Chance(15, ItemID::PinkPearl)) {
        loot.Give(OneIn(3) ? ItemID::BlackPearl : ItemID::WhitePearl);
    }
    // Given whether or not a pearl dropped.
    loot.Give(ItemID::ShuckedOyster);
}

} // namespace sod
