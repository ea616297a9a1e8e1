// The scenes that are played by the people of the town alone.
#include "content/ids/EmoteID.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TextureIDs.h"
#include "render/sky/credits/Stage.h"

namespace sod::Credits {

namespace Npcs = Actions::NPCs;
namespace Sprites = Actions::Sprites;

// The guide hides from a zombie at the door.
int GuideRunningFromZombie(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_GuideDoorClosed, 12).Appear(60).Wait(269);
    stage.Backdrop(ExtrasID::CreditsRollScene_GuideDoorOpened, 12, 270).Then(Sprites::Fade(1)).Wait(140).Vanish();
    stage.Npc(NPCID::Guide, 120, {-94, 0}).Appear().Walk(0.5f, 60).Wait(140).Walk(-0.6f, 90).Leave(-0.6f);
    stage.Npc(NPCID::Zombie, 0, {20, 0})
        .Appear()
        .Walk(-0.5f, 60)
        .Then(Npcs::ZombieKnockOnDoor(60))
        .Then(Npcs::ZombieKnockOnDoor(60))
        .Then(Npcs::ZombieKnockOnDoor(90))
        .Walk(-0.4f, 140)
        .Leave(-0.4f);
    stage.Emote(EmoteID::EmoteConfused, 180, {-82, -38}, true);
    stage.Emote(EmoteID::EmotionAlert, 270, {-82, -38}, true, 50);
    stage.Emote(EmoteID::EmoteSadness, 320, {-50, -38}, false, kUsualEmote, {-0.6f, 0});
    return 597;
}

// Two merchants try to sell each other their junk.
int MerchantAndTravelingMerchantTryingToSellJunk(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_MerchantsGuild, 40).Appear(60).Wait(1020).Vanish();
    stage.Object(ExtrasID::CreditsRollObject_Fireplace, 8, 0, {-124, 4}, true)
        .Appear()
        .Loop(Rows(0, 7), 5, 1020)
        .Vanish();
    stage.Npc(NPCID::Merchant, 0, {-36, 0})
        .Look(1)
        .Appear()
        .Wait(60)
        .Show(ItemID::Torch, 60)
        .Wait(240)
        .Show(ItemID::MiningHelmet, 60)
        .Wait(240)
        .Show(ItemID::DirtBlock, 90)
        .Wait(270)
        .Vanish();
    stage.Npc(NPCID::TravellingMerchant, 0, {26, 0})
        .Appear()
        .Wait(210)
        .Show(ItemID::FancyDishes, 60)
        .Wait(240)
        .Show(ItemID::RockGolemHead, 60)
        .Wait(270)
        .Show(ItemID::AngelStatue, 90)
        .Wait(90)
        .Vanish();
    stage.Emote(EmoteID::DebuffCurse, 120, {40, -38}, false);
    stage.Emote(EmoteID::DebuffCurse, 270, {-50, -38}, true);
    stage.Emote(EmoteID::DebuffCurse, 420, {40, -38}, false);
    stage.Emote(EmoteID::DebuffCurse, 570, {-50, -38}, true);
    stage.Emote(EmoteID::DebuffSilence, 750, {40, -38}, false);
    stage.Emote(EmoteID::ItemGoldpile, 930, {-50, -38}, true);
    stage.Emote(EmoteID::ItemGoldpile, 930, {40, -38}, false);
    return 1207;
}

// A quarrel over dynamite and guns ends with a round of ale.
int DemolitionistAndArmsDealerArguingThenNurseComes(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_ForestBar, -30).Appear(60).Wait(845).Vanish();
    stage.Npc(NPCID::Nurse, 360, {74, 0})
        .Appear()
        .Walk(-1, 60)
        .Wait(20)
        .Look(-1)
        .Wait(90)
        .Look(1)
        .Wait(245)
        .Walk(-1, 70)
        .Leave(-0.5f);
    stage.Npc(NPCID::Demolitionist, 0, {-106, 0}).Appear().Walk(1, 60).Wait(695).Walk(-1, 90).Leave(-0.5f);
    stage.Npc(NPCID::ArmsDealer, 0, {104, 0}).Appear().Walk(-1, 60).Wait(650).Walk(-1, 135).Leave(-0.5f);
    stage.Emote(EmoteID::ItemDynamite, 120, {-60, -38}, true);
    stage.Emote(EmoteID::ItemMinishark, 165, {58, -38}, false);
    stage.Emote(EmoteID::EmoteAnger, 255, {-60, -38}, true);
    stage.Emote(EmoteID::EmoteAnger, 300, {58, -38}, false);
    stage.Emote(EmoteID::ItemAle, 440, {0, -38}, true);
    stage.Emote(EmoteID::EmoteLaugh, 530, {28, -38}, false);
    stage.Emote(EmoteID::DebuffSilence, 620, {-60, -38}, true);
    stage.Emote(EmoteID::DebuffSilence, 620, {58, -38}, false);
    stage.Emote(EmoteID::ItemAle, 755, {-32, -38}, false, kUsualEmote, {-1, 0});
    stage.Emote(EmoteID::ItemAle, 710, {58, -38}, false, kUsualEmote, {-1, 0});
    return 1032;
}

// The tinkerer and the mechanic meet.
int TinkererAndMechanic(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_TinkererWorkshop, 0).Appear(60).Wait(300).Vanish();
    stage.Npc(NPCID::GoblinTinkerer, 0, {-76, 0}).Appear().Walk(1, 60).Wait(240).Leave(-0.5f);
    stage.Npc(NPCID::Mechanic, 120, {68, 0}).Look(-1).Appear().Walk(-1, 60).Wait(120).Leave(-0.5f);
    stage.Emote(EmoteID::EmotionLove, 180, {-30, -38}, true, 120);
    stage.Emote(EmoteID::EmotionLove, 180, {22, -38}, false, 120);
    return 487;
}

// A party with bunnies.
int WizardPartyGirlDyeTraderAndPainterPartyWithBunnies(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_Hallow, -35).Appear(60).Wait(600).Vanish();
    stage.Object(ExtrasID::CreditsRollObject_Balloons, 4, 0, {-51, 2}, true)
        .Appear()
        .Loop({0, 1, 2, 3}, 10, 600)
        .Vanish();
    stage.Object(ExtrasID::CreditsRollObject_Balloons, 4, 0, {39, 2}, true)
        .Appear()
        .Loop({2, 3, 0, 1}, 10, 600)
        .Vanish();
    stage.Npc(NPCID::Painter, 0, {-111, 0}).InPartyHat().Look(1).Appear().Wait(600).Leave(1);
    stage.Npc(NPCID::Wizard, 0, {-77, 0})
        .InPartyHat()
        .Look(-1)
        .Appear()
        .Wait(240)
        .Look(1)
        .Wait(90)
        .Look(-1)
        .Wait(90)
        .Look(1)
        .Wait(180)
        .Leave(1);
    stage.Npc(NPCID::DyeTrader, 0, {17, 0})
        .InPartyHat()
        .Look(-1)
        .Appear()
        .Walk(-1, 60)
        .Wait(360)
        .Look(1)
        .Wait(180)
        .Leave(1);
    stage.Npc(NPCID::PartyBunny, 0, {125, 0})
        .Look(-1)
        .Appear()
        .Walk(-1, 60)
        .Walk(-0.5f, 120)
        .Wait(120)
        .Walk(0.4f, 120)
        .Wait(180)
        .Leave(0.5f);
    stage.Npc(NPCID::TownBunny, 0, {-43, 0})
        .Then(Npcs::Variant(1))
        .InPartyHat()
        .Look(1)
        .Appear()
        .Walk(1, 60)
        .Walk(-0.6f, 120)
        .Walk(0.5f, 120)
        .Wait(300)
        .Leave(0.75f);
    stage.Npc(NPCID::PartyGirl, 360, {159, 0}).InPartyHat().Look(-1).Appear().Walk(-1, 60).Wait(180).Leave(0.5f);
    stage.Emote(EmoteID::PartyBalloons, 60, {-125, -38}, true);
    stage.Emote(EmoteID::WeatherRainbow, 150, {-63, -38}, false);
    stage.Emote(EmoteID::EmoteHappiness, 240, {-29, -38}, false);
    stage.Emote(EmoteID::PartyHats, 330, {-125, -38}, true);
    stage.Emote(EmoteID::PartyCake, 420, {113, -38}, false);
    stage.Emote(EmoteID::PartyCake, 510, {-125, -38}, true);
    stage.Emote(EmoteID::PartyCake, 510, {-91, -38}, true);
    stage.Emote(EmoteID::PartyCake, 510, {-57, -38}, true);
    stage.Emote(EmoteID::EmotionAlert, 510, {35, -14}, true);
    stage.Emote(EmoteID::EmotionLove, 510, {-9, -14}, true);
    return 787;
}

// The clothier runs after the truffle.
int ClothierChasingTruffle(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_TruffleHouse, 10)
        .Appear(60)
        .Wait(240)
        .Wait(130)
        .With(Sprites::Fade(0, 127));
    stage.Npc(NPCID::Clothier, 180, {-166, 0}).Appear().Walk(1.2f, 60).Leave(1.2f, 130);
    stage.Npc(NPCID::Truffle, 0, {-46, 0}).Appear().Look(1).Wait(60).Look(-1).Wait(120).Walk(1, 60).Leave(1, 130);
    stage.Emote(EmoteID::DebuffSilence, 60, {-32, -38}, false, 60);
    stage.Emote(EmoteID::EmotionAlert, 120, {-32, -38}, false, 60);
    stage.Emote(EmoteID::EmoteSadness, 190, {-50, -38}, true, 70, {1, 0});
    stage.Emote(EmoteID::EmoteLaugh, 220, {-132, -38}, true, 70, {1.2f, 0});
    return 380;
}

// The angler and the pirate talk about fish.
int AnglerAndPirateTalkAboutFish(const Stage& stage) {
    stage.Backdrop(ExtrasID::CreditsRollScene_CampfireBeach, 30).Appear(60).Wait(780).Vanish();
    stage.Object(ExtrasID::CreditsRollObject_Campfire, 8, 0, {-1, 4}, true).Appear().Loop(Rows(0, 7), 5, 780).Vanish();
    stage.Npc(NPCID::Angler, 0, {-46, 0})
        .Look(1)
        .Appear()
        .Wait(420)
        .Show(ItemID::TruffleWorm, 90)
        .Wait(90)
        .Walk(-1, 90)
        .Leave(-0.4f);
    stage.Npc(NPCID::Pirate, 0, {104, 0})
        .Look(-1)
        .Appear()
        .Walk(-1, 60)
        .Wait(180)
        .Show(ItemID::CapnTunabeard, 90)
        .Wait(360)
        .Walk(-1.25f, 90)
        .Leave(-0.75f);
    stage.Emote(EmoteID::ItemFishingRod, 60, {-60, -38}, true);
    stage.Emote(EmoteID::CritterPirate, 150, {58, -38}, false);
    stage.Emote(EmoteID::EmoteHappiness, 330, {-60, -38}, true);
    stage.Emote(EmoteID::EmotionAlert, 510, {58, -38}, false);
    stage.Emote(EmoteID::BossFishron, 600, {58, -38}, false);
    stage.Emote(EmoteID::EmoteLaugh, 600, {-32, -38}, false, kUsualEmote, {-1, 0});
    stage.Emote(EmoteID::EmotionCry, 690, {58, -38}, false, kUsualEmote, {-1.25f, 0});
    return 967;
}

} // namespace sod::Credits
