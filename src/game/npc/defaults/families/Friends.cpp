// Town residents and critters.
#include "game/npc/defaults/Catalogue.h"

#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"

namespace sod::NPCDefaults {

// clang-format off
void AddFriends(Catalogue& catalogue) {
    // Residents.
    catalogue.Add(Style::TownEntity, Friendly, {
        {NPCID::Merchant, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Nurse, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::ArmsDealer, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Dryad, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Guide, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::OldMan, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Demolitionist, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Clothier, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::GoblinTinkerer, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Wizard, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Mechanic, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::SantaClaus, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Truffle, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Steampunker, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::DyeTrader, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::PartyGirl, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Cyborg, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Painter, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::WitchDoctor, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Pirate, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Stylist, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::TravellingMerchant, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Angler, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::TaxCollector, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::SiegeBartender, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Golfer, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::BestiaryGirl, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::Princess, kPerson, kResidentStats, kFlesh, {.traits = Resident}},
        {NPCID::SkeletonMerchant, kPerson, kResidentStats, kBone, {.slots = 7, .rarity = 1}},
    });

    // Pets.
    catalogue.Add(Style::TownEntity, Resident | Friendly | Pet, {
        {NPCID::TownCat, {18, 18}, kResidentStats, kPet},
        {NPCID::TownDog, {18, 26}, kResidentStats, kPet},
        {NPCID::TownBunny, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeBlue, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeGreen, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeOld, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimePurple, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeRainbow, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeRed, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeYellow, {18, 20}, kResidentStats, kPet},
        {NPCID::TownSlimeCopper, {18, 20}, kResidentStats, kPet},
    });

    // Residents who wait to be rescued.
    catalogue.Add(Style::Captive, Friendly, {
        {NPCID::BoundGoblin, {18, 34}, kResidentStats, kFlesh, {.rarity = 1}},
        {NPCID::BoundWizard, {18, 34}, kResidentStats, kFlesh, {.rarity = 1}},
        {NPCID::BoundMechanic, {18, 34}, kResidentStats, kFlesh, {.scale = 0.9f, .rarity = 1}},
        {NPCID::WebbedStylist, {18, 30}, kResidentStats, kFlesh, {.scale = 0.9f, .rarity = 1}},
        {NPCID::SleepingAngler, {30, 12}, kResidentStats, kFlesh, {.scale = 0.9f, .rarity = 1}},
        {NPCID::BartenderUnconscious, {34, 12}, kResidentStats, kFlesh, {.rarity = 1}},
        {NPCID::GolferRescue, {18, 34}, kResidentStats, kFlesh, {.rarity = 1}},
    });
    catalogue.Add(Style::Slime, Friendly, {
        {NPCID::BoundTownSlimeOld, {24, 24}, kResidentStats, kFlesh, {.rarity = 2}},
    });
    catalogue.Add(Style::SlimeBalloon, Drifts | SafeFromHostiles, {
        {NPCID::BoundTownSlimePurple, {20, 20}, {0, 0, 1, 0, 0.3f}, kBubble.HitQuietly(), {.rarity = 2}},
    });
    catalogue.Add(Style::TownEntity, NoTraits, {
        {NPCID::BoundTownSlimeYellow, {14, 12}, kCritterStats, kFlesh, {.rarity = 2, .catchItem = ItemID::Frog}},
    });

    // Critters that walk.
    catalogue.Add(Style::TownEntity, NoTraits, {
        {NPCID::Bunny, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny}},
        {NPCID::BunnySlimed, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny}},
        {NPCID::BunnyXmas, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny}},
        {NPCID::GoldBunny, {18, 20}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::GoldBunny}},
        {NPCID::PartyBunny, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Bunny}},
        {NPCID::Squirrel, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Squirrel}},
        {NPCID::SquirrelRed, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::SquirrelRed}},
        {NPCID::SquirrelGold, {18, 20}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::SquirrelGold}},
        {NPCID::GemSquirrelAmethyst, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelAmethyst}},
        {NPCID::GemSquirrelTopaz, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelTopaz}},
        {NPCID::GemSquirrelSapphire, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelSapphire}},
        {NPCID::GemSquirrelEmerald, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelEmerald}},
        {NPCID::GemSquirrelRuby, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelRuby}},
        {NPCID::GemSquirrelDiamond, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelDiamond}},
        {NPCID::GemSquirrelAmber, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemSquirrelAmber}},
        {NPCID::GemBunnyAmethyst, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyAmethyst}},
        {NPCID::GemBunnyTopaz, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyTopaz}},
        {NPCID::GemBunnySapphire, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnySapphire}},
        {NPCID::GemBunnyEmerald, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyEmerald}},
        {NPCID::GemBunnyRuby, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyRuby}},
        {NPCID::GemBunnyDiamond, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyDiamond}},
        {NPCID::GemBunnyAmber, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::GemBunnyAmber}},
        {NPCID::GoldfishWalker, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Goldfish}},
        {NPCID::GoldGoldfishWalker, {18, 20}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::GoldGoldfish}},
        {NPCID::ExplosiveBunny, {18, 20}, kCritterStats, kFlesh.DyingQuietly(), {.catchItem = ItemID::ExplosiveBunny}},
        {NPCID::Penguin, {16, 32}, kCritterStats, kFlesh, {.catchItem = ItemID::Penguin}},
        {NPCID::PenguinBlack, {16, 32}, kCritterStats, kFlesh, {.catchItem = ItemID::Penguin}},
        {NPCID::Mouse, {14, 12}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::Mouse}},
        {NPCID::GoldMouse, {14, 12}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldMouse}},
        {NPCID::Rat, {14, 12}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::Rat}},
        {NPCID::Frog, {14, 12}, kCritterStats, kFlesh, {.catchItem = ItemID::Frog}},
        {NPCID::GoldFrog, {14, 12}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::GoldFrog}},
        {NPCID::ScorpionBlack, {18, 14}, kCritterStats, kFlesh, {.catchItem = ItemID::BlackScorpion}},
        {NPCID::Scorpion, {18, 14}, kCritterStats, kFlesh, {.catchItem = ItemID::Scorpion}},
        {NPCID::Turtle, {24, 16}, kCritterStats, kFlesh, {.catchItem = ItemID::Turtle}},
        {NPCID::TurtleJungle, {24, 16}, kCritterStats, kFlesh, {.catchItem = ItemID::TurtleJungle}},
        {NPCID::SeaTurtle, {24, 16}, kCritterStats, kFlesh},
        {NPCID::Duck, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::MallardDuck}},
        {NPCID::DuckWhite, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::Duck}},
        {NPCID::Seagull, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::Seagull}},
        {NPCID::Grebe, {22, 26}, kCritterStats, kFlesh, {.catchItem = ItemID::Grebe}},
    });

    // Birds.
    catalogue.Add(Style::WaterBird, NoTraits, {
        {NPCID::Duck2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::MallardDuck}},
        {NPCID::DuckWhite2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::Duck}},
        {NPCID::Seagull2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::Seagull}},
        {NPCID::Grebe2, {28, 22}, kCritterStats, kFlesh, {.catchItem = ItemID::Grebe}},
    });
    catalogue.Add(Style::Bird, NoTraits, {
        {NPCID::Bird, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::Bird}},
        {NPCID::BirdBlue, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::BlueJay}},
        {NPCID::BirdRed, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::Cardinal}},
        {NPCID::GoldBird, {14, 14}, kCritterStats, kFlesh, {.slots = 0.4f, .rarity = 3, .catchItem = ItemID::GoldBird}},
        {NPCID::YellowCockatiel, {14, 14}, kCritterStats, kFlesh, {.catchItem = ItemID::YellowCockatiel}},
        {NPCID::GrayCockatiel, {14, 14}, kCritterStats, kFlesh, {.catchItem = ItemID::GrayCockatiel}},
        {NPCID::Owl, {18, 20}, kCritterStats, kFlesh, {.slots = 0.4f, .catchItem = ItemID::Owl}},
        {NPCID::ScarletMacaw, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::ScarletMacaw}},
        {NPCID::BlueMacaw, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::BlueMacaw}},
        {NPCID::Toucan, {18, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Toucan}},
    });

    // Swimmers.
    catalogue.Add(Style::Fish, Flies, {
        {NPCID::Goldfish, {18, 18}, kCritterStats, kFlesh, {.catchItem = ItemID::Goldfish}},
        {NPCID::GoldGoldfish, {18, 18}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::GoldGoldfish}},
        {NPCID::Pupfish, {14, 12}, kCritterStats, kFlesh, {.catchItem = ItemID::Pupfish}},
        {NPCID::Dolphin, {40, 18}, kCritterStats, kFlesh},
    });
    catalogue.Add(Style::Seahorse, NoTraits, {
        {NPCID::Seahorse, {12, 20}, kCritterStats, kFlesh, {.catchItem = ItemID::Seahorse}},
        {NPCID::GoldSeahorse, {12, 20}, kCritterStats, kFlesh, {.rarity = 3, .catchItem = ItemID::GoldSeahorse}},
    });
    catalogue.Add(Style::WaterStrider, Unslowed, {
        {NPCID::WaterStrider, {12, 10}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::WaterStrider}},
        {NPCID::GoldWaterStrider, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldWaterStrider}},
    });

    // Insects on the wing, and fairies.
    catalogue.Add(Style::Butterfly, Flies, {
        {NPCID::Butterfly, {10, 10}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::MonarchButterfly}},
        {NPCID::GoldButterfly, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldButterfly}},
        {NPCID::HellButterfly, {10, 10}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.25f, .catchItem = ItemID::HellButterfly}},
        {NPCID::EmpressButterfly, {10, 10}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.25f, .rarity = 4, .catchItem = ItemID::EmpressButterfly}},
    });
    catalogue.Add(Style::Firefly, Flies, {
        {NPCID::Firefly, {8, 8}, kCritterStats, kFlesh, {.slots = 0.2f, .catchItem = ItemID::Firefly}},
        {NPCID::LightningBug, {8, 8}, kCritterStats, kFlesh, {.slots = 0.2f, .catchItem = ItemID::LightningBug}},
        {NPCID::Lavafly, {8, 8}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.2f, .catchItem = ItemID::Lavafly}},
        {NPCID::Shimmerfly, {8, 8}, kCritterStats, kFlesh,
         {.traits = PassesTiles, .slots = 0.2f, .catchItem = ItemID::Shimmerfly}},
    });
    catalogue.Add(Style::Dragonfly, Flies, {
        {NPCID::BlackDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::BlackDragonfly}},
        {NPCID::BlueDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::BlueDragonfly}},
        {NPCID::GreenDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::GreenDragonfly}},
        {NPCID::OrangeDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::OrangeDragonfly}},
        {NPCID::RedDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::RedDragonfly}},
        {NPCID::YellowDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .patience = 2, .catchItem = ItemID::YellowDragonfly}},
        {NPCID::GoldDragonfly, {12, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .patience = 2, .catchItem = ItemID::GoldDragonfly}},
    });
    catalogue.Add(Style::LadyBug, Flies, {
        {NPCID::LadyBug, {10, 10}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::LadyBug}},
        {NPCID::GoldLadyBug, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.25f, .rarity = 3, .catchItem = ItemID::GoldLadyBug}},
        {NPCID::Stinkbug, {10, 10}, kCritterStats, kFlesh, {.slots = 0.25f, .catchItem = ItemID::Stinkbug}},
    });
    catalogue.Add(Style::Fairy, Flies, {
        {NPCID::FairyCritterPink, {16, 18}, kCritterStats, kFairy,
         {.rarity = 2, .catchItem = ItemID::FairyCritterPink}},
        {NPCID::FairyCritterGreen, {16, 18}, kCritterStats, kFairy,
         {.rarity = 2, .catchItem = ItemID::FairyCritterGreen}},
        {NPCID::FairyCritterBlue, {16, 18}, kCritterStats, kFairy,
         {.rarity = 2, .catchItem = ItemID::FairyCritterBlue}},
    });

    // Things that creep.
    catalogue.Add(Style::Grub, NoTraits, {
        {NPCID::Worm, {10, 6}, kCritterStats, kFlesh, {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Worm}},
        {NPCID::GoldWorm, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .rarity = 3, .catchItem = ItemID::GoldWorm}},
        {NPCID::EnchantedNightcrawler, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::EnchantedNightcrawler}},
        {NPCID::Grubby, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Grubby}},
        {NPCID::Sluggy, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Sluggy}},
        {NPCID::Buggy, {10, 6}, kCritterStats, kFlesh, {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Buggy}},
        {NPCID::Maggot, {10, 6}, kCritterStats, kFlesh,
         {.traits = Friendly, .slots = 0.1f, .catchItem = ItemID::Maggot}},
        {NPCID::TruffleWorm, {20, 10}, kCritterStats, kFlesh,
         {.traits = SafeFromHostiles, .slots = 0.15f, .rarity = 4, .catchItem = ItemID::TruffleWorm}},
    });
    catalogue.Add(Style::Worm, Drifts | BehindTiles | SafeFromHostiles, {
        {NPCID::TruffleWormDigger, {10, 10}, kCritterStats, kFlesh,
         {.slots = 0.15f, .rarity = 4, .catchItem = ItemID::TruffleWorm}},
    });
    catalogue.Add(Style::Snail, Flies, {
        {NPCID::Snail, {12, 12}, kCritterStats, kFlesh, {.slots = 0.5f, .catchItem = ItemID::Snail}},
        {NPCID::GlowingSnail, {12, 12}, kCritterStats, kFlesh, {.slots = 0.5f, .catchItem = ItemID::GlowingSnail}},
        {NPCID::MagmaSnail, {12, 12}, kCritterStats, kFlesh,
         {.traits = LavaImmune, .slots = 0.5f, .catchItem = ItemID::MagmaSnail}},
    });
    catalogue.Add(Style::Slime, Friendly, {
        {NPCID::Grasshopper, {14, 10}, kCritterStats, kFlesh, {.slots = 0.1f, .catchItem = ItemID::Grasshopper}},
        {NPCID::GoldGrasshopper, {14, 10}, kCritterStats, kFlesh,
         {.slots = 0.1f, .rarity = 3, .catchItem = ItemID::GoldGrasshopper}},
    });

    // Neither friend nor foe.
    catalogue.Add(Style::TargetDummy, NetAlways | Immortal, {
        {NPCID::TargetDummy, kPerson, {0, 0, 1000, 0, 0}, kDummy},
    });
    catalogue.Add(Style::WindyBalloon, Flies, {
        {NPCID::WindyBalloon, {20, 20}, {0, 0, 1, 0, 0.3f}, kBubble.HitQuietly()},
    });
}
// clang-format on

} // namespace sod::NPCDefaults
