// Town residents and critters.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddFriends(Catalogue& catalogue) {
    // Residents.
    catalogue.Add(Style::TownEntity, Friendly, {
        {NPCID::Merchant, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::Nurse, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::ArmsDealer, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::Dryad, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 21}},
        {NPCID::Guide, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 26}},
        {NPCID::OldMan, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 21}},
        {NPCID::Demolitionist, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::Clothier, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23, .overhang = 2}},
        {NPCID::GoblinTinkerer, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::Wizard, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::Mechanic, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::SantaClaus, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::Truffle, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::Steampunker, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23, .overhang = 2}},
        {NPCID::DyeTrader, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::PartyGirl, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::Cyborg, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 26}},
        {NPCID::Painter, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::WitchDoctor, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 26}},
        {NPCID::Pirate, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 26}},
        {NPCID::Stylist, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::TravellingMerchant, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 26}},
        {NPCID::Angler, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23, .overhang = 2}},
        {NPCID::TaxCollector, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::SiegeBartender, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::Golfer, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 25}},
        {NPCID::BestiaryGirl, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::Princess, kPerson, kResidentStats, kFlesh, {.traits = Resident, .frames = 23}},
        {NPCID::SkeletonMerchant, kPerson, kResidentStats, kBone, {.slots = 7, .rarity = 1, .frames = 26}},
    });

    // Pets.
    catalogue.Add(Style::TownEntity, Resident | Friendly | Pet, {
        {NPCID::TownCat, {18, 18}, kResidentStats, kPet, {.frames = 28}},
        {NPCID::TownDog, {18, 26}, kResidentStats, kPet, {.frames = 28}},
        {NPCID::TownBunny, {18, 20}, kResidentStats, kPet, {.frames = 27}},
        {NPCID::TownSlimeBlue, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimeGreen, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimeOld, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimePurple, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimeRainbow, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimeRed, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimeYellow, {18, 20}, kResidentStats, kPet, {.frames = 14}},
        {NPCID::TownSlimeCopper, {18, 20}, kResidentStats, kPet, {.frames = 14}},
    });

    // Residents who wait to be rescued.
    catalogue.Add(Style::Captive, Friendly, {
        {NPCID::BoundGoblin, {18, 34}, kResidentStats, kFlesh, {.rarity = 1}},
        {NPCID::BoundWizard, {18, 34}, kResidentStats, kFlesh, {.rarity = 1}},
        {NPCID::BoundMechanic, {18, 34}, kResidentStats, kFlesh, {.scale = 0.9f, .rarity = 1}},
        {NPCID::WebbedStylist, {18, 30}, kResidentStats, kFlesh, {.scale = 0.9f, .rarity = 1}},
        {NPCID::SleepingAngler, {30, 12}, kResidentStats, kFlesh,
         {.scale = 0.9f, .rarity = 1, .frames = 2, .overhang = 6}},
        {NPCID::BartenderUnconscious, {34, 12}, kResidentStats, kFlesh, {.rarity = 1, .overhang = -2}},
        {NPCID::GolferRescue, {18, 34}, kResidentStats, kFlesh, {.rarity = 1, .frames = 13}},
    });
    catalogue.Add(Style::Slime, Friendly, {
        {NPCID::BoundTownSlimeOld, {24, 24}, kResidentStats, kFlesh, {.rarity = 2}},
    });
    catalogue.Add(Style::SlimeBalloon, Drifts | SafeFromHostiles, {
        {NPCID::BoundTownSlimePurple, {20, 20}, {0, 0, 1, 0, 0.3f}, kBubble.HitQuietly(), {.rarity = 2}},
    });
    catalogue.Add(Style::TownEntity, NoTraits, {
        {NPCID::BoundTownSlimeYellow, {14, 12}, kCritterStats, kFlesh,
         {.rarity = 2, .catchItem = ItemID::Frog, .frames = 13}},
    });

    // Critters that walk.
    catalogue.Add(Style::TownEntity, NoTraits, {
        {NPCID::Bunny, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny, .frames = 7}},
        {NPCID::BunnySlimed, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny, .frames = 7}},
        {NPCID::BunnyXmas, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny, .frames = 7}},
        {NPCID::GoldBunny, {18, 20}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::GoldBunny, .frames = 7}},
        {NPCID::PartyBunny, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny, .frames = 7}},
        {NPCID::Squirrel, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Squirrel, .frames = 6}},
        {NPCID::SquirrelRed, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::SquirrelRed, .frames = 6}},
        {NPCID::SquirrelGold, {18, 20}, kCritterStats, kFlesh,
         {.rarity = 3, .catchItem = ItemID::SquirrelGold, .frames = 6}},
        {NPCID::GemSquirrelAmethyst, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemSquirrelAmethyst, .frames = 6}},
        {NPCID::GemSquirrelTopaz, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemSquirrelTopaz, .frames = 6}},
        {NPCID::GemSquirrelSapphire, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemSquirrelSapphire, .frames = 6}},
        {NPCID::GemSquirrelEmerald, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemSquirrelEmerald, .frames = 6}},
        {NPCID::GemSquirrelRuby, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelRuby, .frames = 6}},
        {NPCID::GemSquirrelDiamond, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemSquirrelDiamond, .frames = 6}},
        {NPCID::GemSquirrelAmber, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemSquirrelAmber, .frames = 6}},
        {NPCID::GemBunnyAmethyst, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemBunnyAmethyst, .frames = 7}},
        {NPCID::GemBunnyTopaz, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyTopaz, .frames = 7}},
        {NPCID::GemBunnySapphire, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GemBunnySapphire, .frames = 7}},
        {NPCID::GemBunnyEmerald, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyEmerald, .frames = 7}},
        {NPCID::GemBunnyRuby, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyRuby, .frames = 7}},
        {NPCID::GemBunnyDiamond, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyDiamond, .frames = 7}},
        {NPCID::GemBunnyAmber, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyAmber, .frames = 7}},
        {NPCID::GoldfishWalker, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Goldfish, .frames = 6}},
        {NPCID::GoldGoldfishWalker, {18, 20}, kCritterStats, kFlesh,
         {.rarity = 3, .catchItem = ItemID::GoldGoldfish, .frames = 6}},
        {NPCID::ExplosiveBunny, {18, 20}, kCritterStats, kFlesh.DyingQuietly(),
         {.catchItem = ItemID::ExplosiveBunny, .frames = 7}},
        {NPCID::Penguin, {16, 32}, kCritterStats, kFlesh, {.catchItem = ItemID::Penguin, .frames = 12}},
        {NPCID::PenguinBlack, {16, 32}, kCritterStats, kFlesh, {.catchItem = ItemID::Penguin, .frames = 12}},
        {NPCID::Mouse, {14, 12}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::Mouse, .frames = 6}},
        {NPCID::GoldMouse, {14, 12}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldMouse, .frames = 6}},
        {NPCID::Rat, {14, 12}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::Rat, .frames = 6}},
        {NPCID::Frog, {14, 12}, kCritterStats, kFrog, {.catchItem = ItemID::Frog, .frames = 13}},
        {NPCID::GoldFrog, {14, 12}, kCritterStats, kFrog, {.rarity = 3, .catchItem = ItemID::GoldFrog, .frames = 13}},
        {NPCID::ScorpionBlack, {18, 14}, kCritterStats, kFlesh, {.catchItem = ItemID::BlackScorpion, .frames = 4}},
        {NPCID::Scorpion, {18, 14}, kCritterStats, kFlesh, {.catchItem = ItemID::Scorpion, .frames = 4}},
        {NPCID::Turtle, {24, 16}, kCritterStats, kFlesh, {.catchItem = ItemID::Turtle, .frames = 14}},
        {NPCID::TurtleJungle, {24, 16}, kCritterStats, kFlesh, {.catchItem = ItemID::TurtleJungle, .frames = 14}},
        {NPCID::SeaTurtle, {24, 16}, kCritterStats, kFlesh, {.frames = 12}},
        {NPCID::Duck, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::MallardDuck, .frames = 15}},
        {NPCID::DuckWhite, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::Duck, .frames = 15}},
        {NPCID::Seagull, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::Seagull, .frames = 15}},
        {NPCID::Grebe, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::Grebe, .frames = 15}},
    });

    // Birds.
    catalogue.Add(Style::WaterBird, NoTraits, {
        {NPCID::Duck2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::MallardDuck, .frames = 15}},
        {NPCID::DuckWhite2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::Duck, .frames = 15}},
        {NPCID::Seagull2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::Seagull, .frames = 15}},
        {NPCID::Grebe2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::Grebe, .frames = 15}},
    });
    catalogue.Add(Style::Bird, NoTraits, {
        {NPCID::Bird, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::Bird, .frames = 5}},
        {NPCID::BirdBlue, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::BlueJay, .frames = 5}},
        {NPCID::BirdRed, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::Cardinal, .frames = 5}},
        {NPCID::GoldBird, {14, 14}, kCritterStats, kFlesh,
         {.slots = 0.4f, .rarity = 3, .catchItem = ItemID::GoldBird, .frames = 5}},
        {NPCID::YellowCockatiel, {14, 14}, kCritterStats, kFlesh,
         {.catchItem = ItemID::YellowCockatiel, .frames = 6, .overhang = 10}},
        {NPCID::GrayCockatiel, {14, 14}, kCritterStats, kFlesh,
         {.catchItem = ItemID::GrayCockatiel, .frames = 6, .overhang = 10}},
        {NPCID::Owl, {18, 20}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::Owl, .frames = 13}},
        {NPCID::ScarletMacaw, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::ScarletMacaw, .frames = 6, .overhang = 10}},
        {NPCID::BlueMacaw, {18, 20}, kCritterStats, kFlesh,
         {.catchItem = ItemID::BlueMacaw, .frames = 6, .overhang = 10}},
        {NPCID::Toucan, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Toucan, .frames = 6, .overhang = 10}},
    });

    // Swimmers.
    catalogue.Add(Style::Fish, Flies, {
        {NPCID::Goldfish, {18, 18}, kCritterStats, kFlesh, {.catchItem = ItemID::Goldfish, .frames = 6}},
        {NPCID::GoldGoldfish, {18, 18}, kCritterStats, kFlesh,
         {.rarity = 3, .catchItem = ItemID::GoldGoldfish, .frames = 6}},
        {NPCID::Pupfish, {14, 12}, kCritterStats, kFlesh, {.catchItem = ItemID::Pupfish, .frames = 6}},
        {NPCID::Dolphin, {40, 18}, kCritterStats, kFlesh, {.frames = 5}},
    });
    catalogue.Add(Style::Seahorse, NoTraits, {
        {NPCID::Seahorse, {12, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Seahorse, .frames = 6}},
        {NPCID::GoldSeahorse, {12, 20}, kCritterStats, kFlesh,
         {.rarity = 3, .catchItem = ItemID::GoldSeahorse, .frames = 6}},
    });
    catalogue.Add(Style::WaterStrider, Unslowed, {
        {NPCID::WaterStrider, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .catchItem = ItemID::WaterStrider, .frames = 5, .overhang = 2}},
        {NPCID::GoldWaterStrider, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldWaterStrider, .frames = 5, .overhang = 2}},
    });

    // Insects on the wing, and fairies.
    catalogue.Add(Style::Butterfly, Flies, {
        {NPCID::Butterfly, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .catchItem = ItemID::MonarchButterfly, .frames = 24}},
        {NPCID::GoldButterfly, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldButterfly, .frames = 3}},
        {NPCID::HellButterfly, {10, 10}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.25f, .catchItem = ItemID::HellButterfly, .frames = 3}},
        {NPCID::EmpressButterfly, {10, 10}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.25f, .rarity = 4, .catchItem = ItemID::EmpressButterfly, .frames = 3}},
    });
    catalogue.Add(Style::Firefly, Flies, {
        {NPCID::Firefly, {8, 8}, kCritterStats, kFlesh, {.slots = 0.2f, .catchItem = ItemID::Firefly, .frames = 4}},
        {NPCID::LightningBug, {8, 8}, kCritterStats, kFlesh,
         {.slots = 0.2f, .catchItem = ItemID::LightningBug, .frames = 4}},
        {NPCID::Lavafly, {8, 8}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.2f, .catchItem = ItemID::Lavafly, .frames = 4}},
        {NPCID::Shimmerfly, {8, 8}, kCritterStats, kFlesh,
         {.traits = PassesTiles, .slots = 0.2f, .catchItem = ItemID::Shimmerfly, .frames = 4}},
    });
    catalogue.Add(Style::Dragonfly, Flies, {
        {NPCID::BlackDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::BlackDragonfly, .frames = 4}},
        {NPCID::BlueDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::BlueDragonfly, .frames = 4}},
        {NPCID::GreenDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::GreenDragonfly, .frames = 4}},
        {NPCID::OrangeDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::OrangeDragonfly, .frames = 4}},
        {NPCID::RedDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::RedDragonfly, .frames = 4}},
        {NPCID::YellowDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::YellowDragonfly, .frames = 4}},
        {NPCID::GoldDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .patience = 2, .catchItem = ItemID::GoldDragonfly, .frames = 4}},
    });
    catalogue.Add(Style::LadyBug, Flies, {
        {NPCID::LadyBug, {10, 10}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::LadyBug, .frames = 8}},
        {NPCID::GoldLadyBug, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldLadyBug, .frames = 8}},
        {NPCID::Stinkbug, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .catchItem = ItemID::Stinkbug, .frames = 8}},
    });
    catalogue.Add(Style::Fairy, Flies, {
        {NPCID::FairyCritterPink, {16, 18}, kCritterStats, kFairy,
         {.rarity = 2, .catchItem = ItemID::FairyCritterPink, .frames = 4}},
        {NPCID::FairyCritterGreen, {16, 18}, kCritterStats, kFairy,
         {.rarity = 2, .catchItem = ItemID::FairyCritterGreen, .frames = 4}},
        {NPCID::FairyCritterBlue, {16, 18}, kCritterStats, kFairy,
         {.rarity = 2, .catchItem = ItemID::FairyCritterBlue, .frames = 4}},
    });

    // Things that creep.
    catalogue.Add(Style::Grub, NoTraits, {
        {NPCID::Worm, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Worm, .frames = 2}},
        {NPCID::GoldWorm, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .rarity = 3, .catchItem = ItemID::GoldWorm, .frames = 2}},
        {NPCID::EnchantedNightcrawler, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::EnchantedNightcrawler, .frames = 2}},
        {NPCID::Grubby, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Grubby, .frames = 4}},
        {NPCID::Sluggy, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Sluggy, .frames = 4}},
        {NPCID::Buggy, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Buggy, .frames = 4}},
        {NPCID::Maggot, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Maggot, .frames = 2}},
        {NPCID::TruffleWorm, {20, 10}, kCritterStats, kFlesh,
         {.traits = SafeFromHostiles, .slots = 0.15f, .rarity = 4, .catchItem = ItemID::TruffleWorm, .frames = 4}},
    });
    catalogue.Add(Style::Worm, Drifts | BehindTiles | SafeFromHostiles, {
        {NPCID::TruffleWormDigger, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.15f, .rarity = 4, .catchItem = ItemID::TruffleWorm, .frames = 4}},
    });
    catalogue.Add(Style::Snail, Flies, {
        {NPCID::Snail, {12, 12}, kCritterStats, kFlesh, {.slots = 0.5f, .catchItem = ItemID::Snail, .frames = 6}},
        {NPCID::GlowingSnail, {12, 12}, kCritterStats, kFlesh,
         {.slots = 0.5f, .catchItem = ItemID::GlowingSnail, .frames = 6}},
        {NPCID::MagmaSnail, {12, 12}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.5f, .catchItem = ItemID::MagmaSnail, .frames = 6}},
    });
    catalogue.Add(Style::Slime, Friendly, {
        {NPCID::Grasshopper, {14, 10}, kCritterStats, kFlesh,
         {.slots = 0.1f, .catchItem = ItemID::Grasshopper, .frames = 2}},
        {NPCID::GoldGrasshopper, {14, 10}, kCritterStats, kFlesh,
         {.slots = 0.1f, .rarity = 3, .catchItem = ItemID::GoldGrasshopper, .frames = 2}},
    });

    // Neither friend nor foe.
    catalogue.Add(Style::TargetDummy, NetAlways | Immortal, {
        {NPCID::TargetDummy, kPerson, {0, 0, 1000, 0, 0}, kDummy, {.frames = 11}},
    });
    catalogue.Add(Style::WindyBalloon, Flies, {
        {NPCID::WindyBalloon, {20, 20}, {0, 0, 1, 0, 0.3f}, kBubble.HitQuietly()},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
