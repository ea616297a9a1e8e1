// Clothes, dyes and whatever makes for a party.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/services/NetMode.h"
#include "game/entities/Slots.h"
#include "game/events/BirthdayParty.h"
#include "game/events/LanternNight.h"
#include "game/npc/shops/stock/Stock.h"

namespace sod {

using namespace ItemID;

namespace {

/// The clothier's changing wares, which only hard mode brings, by the moon's phase.
void StockMoonlitClothes(Stock& stock) {
    // Phases 0 and 1 have no case here: StockClothier dresses them itself, with or without hard
    // mode.
    switch (Main::moonPhase) {
    case 2:
        stock.Add({TamOShanter});
        break;
    case 3:
        stock.Add({GraduationCapBlue, GraduationGownBlue});
        break;
    case 4:
        stock.Add({Tiara, PrincessDress});
        break;
    case 5:
        stock.Add({GraduationCapMaroon, GraduationGownMaroon});
        break;
    case 6:
        stock.Add({CowboyHat, CowboyJacket, CowboyPants});
        break;
    case 7:
        stock.Add({GraduationCapBlack, GraduationGownBlack});
        break;
    }
}

// The sum covers the slots before the ammo slots, and other items add nothing.
int64_t CoinsCarried(const Player& player) {
    int64_t worth = 0;
    for (const Item& item : CarriedItems(player).first(kFirstAmmoSlot)) {
        // The stack is widened before it is multiplied. At a coin value of 1,000,000, a stack of
        // 2,148 would already be too much for 32 bits.
        worth += item.IsACoin() ? int64_t{item.stack} * CoinValue(item.type) : 0;
    }
    return worth;
}

} // namespace

// The order of the calls matters beyond looks, since the test for HunterCloak depends on how much
// was added before it.
void StockClothier(Stock& stock) {
    stock.Add({BlackThread, PinkThread});
    stock.AddIf(Main::dayTime, {SummerHat});
    if (Main::moonPhase == 0) {
        stock.Add({PlumbersShirt, PlumbersPants});
        // Nested in phase 0, so the tuxedo needs that phase as well as the night.
        stock.AddIf(IsNight(), {WhiteTuxedoShirt, WhiteTuxedoPants});
    }
    stock.AddIf(Main::moonPhase == 1, {TheDoctorsShirt, TheDoctorsPants});
    stock.Add({FamiliarShirt, FamiliarPants, FamiliarWig});
    stock.AddIf(NPC::downedClown, {ClownHat, ClownShirt, ClownPants});
    stock.AddIf(Main::bloodMoon, {MimeMask});
    stock.AddIf(Main::bloodMoon && IsNight(), {FallenTuxedoShirt, FallenTuxedoPants});
    // One lunatic outfit at a time: white by day, otherwise blue, and neither before the cultist
    // is beaten.
    if (NPC::downedAncientCultist && Main::dayTime) {
        stock.Add({WhiteLunaticHood, WhiteLunaticRobe});
    } else if (NPC::downedAncientCultist) {
        stock.Add({BlueLunaticHood, BlueLunaticRobe});
    }
    stock.AddIf(NPC::AnyNPCs(NPCID::TaxCollector), {TaxCollectorHat, TaxCollectorSuit, TaxCollectorPants});
    stock.AddIf(stock.IsInGraveyard(), {UndertakerHat, UndertakerCoat, FuneralHat, FuneralCoat, FuneralPants,
                                        TragicUmbrella, VictorianGothHat, VictorianGothDress});
    stock.AddIf(stock.player.ZoneSnow(), {Beanie});
    stock.AddIf(Main::halloween, {PennifoldMask});
    if (Main::hardMode) {
        StockMoonlitClothes(stock);
    }
    stock.AddIf(NPC::downedFrost, {Main::dayTime ? BallaHat : GangstaHat});
    stock.AddIf(Main::halloween, {ClothierJacket, ClothierPants});
    stock.AddIf(BirthdayParty::PartyIsUp(),
                {PartyBundleOfBalloonsAccessory, PartyBalloonAnimal, FlowerBoyHat, FlowerBoyShirt, FlowerBoyPants});
    // Needs a score of at least 2000 and a stock that is still short enough. With 37 wares counted
    // the cloak goes in; with 38 it is left out, and PlacePainting follows either way.
    stock.AddIf(stock.player.golferScoreAccumulated > 1999 && stock.Count() <= 37, {HunterCloak});
    stock.Add({PlacePainting});
}

void StockSantaClaus(Stock& stock) {
    stock.Add({SantaHat, SantaShirt, SantaPants, RedLight, GreenLight, BlueLight});
    // Names the two ends of a run of ids, so what is sold depends on how the items are numbered.
    stock.AddRange(ChristmasTree, BlueAndYellowLights);
}

void StockDyeTrader(Stock& stock) {
    // Team dye needs someone to team up with: either this is a client in a network game, or
    // several users share the machine.
    const bool hasCompany = Main::NetClient() || UserManagement::LocalUsers.Count() > 1;
    stock.Add({SilverDye, BrownDye, DyeVat});
    stock.AddIf(hasCompany, {TeamDye});
    stock.AddIf(Main::halloween, {DyeTraderTurban, DyeTraderRobe});
    stock.AddIf(Main::moonPhase == 0, {ShadowDye, NegativeDye});
    stock.AddIf(IsNight() && Main::bloodMoon, {BloodbathDye});
    stock.AddIf(stock.IsInGraveyard(), {FogboundDye});
}

void StockPartyGirl(Stock& stock) {
    stock.Add({BeachBall});
    stock.AddIf(stock.player.golferScoreAccumulated > 500, {Football});
    // One machine or the other, by the time of day, in the same place on the list.
    stock.Add({ConfettiGun, SmokeBomb, Main::dayTime ? BubbleMachine : FogMachine, Confetti, BubbleWand, LavaLamp,
               PlasmaLamp, FireworksBox, FireworkFountain, PartyMinecart, KiteSpectrum});
    stock.AddIf(stock.IsInGraveyard(), {ReleaseDoves});
    stock.AddIf(LanternNight::LanternsUp(), {ReleaseLantern});
    // Sold only to a player who already carries one, so the first has to come from elsewhere.
    stock.AddIf(stock.Carries(PartyGirlGrenade), {PartyGirlGrenade});
    stock.AddIf(NPC::AnyNPCs(NPCID::Pirate), {ConfettiCannon});
    stock.AddIf(NPC::downedGolemBoss, {FireworksLauncher});
    stock.AddIf(Main::hardMode, {Bubble, SmokeBlock, RedRocket, GreenRocket, BlueRocket, YellowRocket});
    stock.Add({PogoStick, PartyMonolith, PartyHat, SillyBalloonMachine});
    stock.AddIf(BirthdayParty::PartyIsUp(), {PartyPresent, Pigronata, SillyStreamerBlue, SillyStreamerGreen,
                                             SillyStreamerPink, SillyBalloonPurple, SillyBalloonGreen, SillyBalloonPink,
                                             SillyBalloonTiedGreen, SillyBalloonTiedPurple, SillyBalloonTiedPink});
}

void StockStylist(Stock& stock) {
    const Player& player = stock.player;
    stock.Add({HairDyeRemover, DepthHairDye});
    // Life must reach 400, while mana below needs 200; the two tests are written differently but
    // both include the round number.
    stock.AddIf(player.statLifeMax > 399, {LifeHairDye});
    stock.AddIf(player.statManaMax >= 200, {ManaHairDye});
    // The total counts, not the kind of coin: a hundred gold coins are worth one platinum and pass
    // just as well.
    stock.AddIf(CoinsCarried(player) >= Item::platinum, {MoneyHairDye});
    // Even phases sell it by day and odd phases by night. Phase 0 at noon passes, as does phase 3
    // at midnight, but phase 0 at midnight doesn't.
    stock.AddIf((Main::moonPhase % 2 == 0) == Main::dayTime, {TimeHairDye});
    stock.AddIf(player.team != 0, {TeamHairDye});
    stock.AddIf(Main::hardMode, {BiomeHairDye});
    stock.AddIf(NPC::AnyNPCs(NPCID::PartyGirl), {PartyHairDye});
    // All three machines for the rainbow dye, whereas any one of them is enough for the speed dye
    // below.
    const bool allMachinesBeaten = NPC::downedMechBoss1 && NPC::downedMechBoss2 && NPC::downedMechBoss3;
    stock.AddIf(Main::hardMode && allMachinesBeaten, {RainbowHairDye});
    stock.AddIf(Main::hardMode && NPC::downedMechBossAny, {SpeedHairDye});
    stock.AddIf(Main::hardMode && NPC::downedMartians, {MartianHairDye, TwilightHairDye});
    stock.Add({WilsonBeardShort});
}

void StockPrincess(Stock& stock) {
    stock.Add({RoyalTiara, RoyalDressTop, RoyalDressBottom, RoyalScepter, GlassSlipper, PrinceUniform, PrincePants,
               PrinceCape, PottedCrystalPlantFern, PottedCrystalPlantSpiral, PottedCrystalPlantTeardrop,
               PottedCrystalPlantTree, Princess64, PaintingOfALass, DarkSideHallow, PrincessStyle, SuspiciouslySparkly,
               HavenBladeChronicles});
    // Both slimes must be beaten; one of them alone brings nothing.
    stock.AddIf(NPC::downedSlimeKing && NPC::downedQueenSlime, {RoyalRomance});
    stock.AddIf(Main::hardMode && NPC::downedMoonlord, {MusicBoxCredits});
    if (Main::tenthAnniversaryWorld) {
        stock.Add({SlimeStaff, HeartLantern, FlaskofParty});
        stock.AddIf(stock.player.ZoneDesert(), {SandstorminaBottle});
        stock.AddIf(Main::bloodMoon, {Didavezur});
        if (Main::hardMode && NPC::downedPirates) {
            // The moon chooses among the four, and the offer needs an anniversary world, hard mode
            // and beaten pirates all together.
            stock.AddByMoon({PirateStaff, DiscountCard, LuckyCoin, CoinGun});
        }
    }
    stock.Add({VuzizoRirItem});
}

} // namespace sod
