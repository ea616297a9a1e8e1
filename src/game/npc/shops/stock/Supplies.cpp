// Tools, ammunition and machines.
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "game/npc/shops/stock/Stock.h"
#include "game/state/Weather.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldProgress.h"

namespace sod {

using namespace ItemID;

// The order of the calls is the order of the slots. An entry that is left out takes no slot, so
// the later wares move up by one.
void StockMerchant(Stock& stock) {
    stock.Add({MiningHelmet, PiggyBank, IronAnvil, BugNet, CopperPickaxe, CopperAxe, Torch, LesserHealingPotion});
    stock.AddIf(Main::hardMode, {HealingPotion});
    stock.Add({LesserManaPotion});
    stock.AddIf(Main::hardMode, {ManaPotion});
    stock.Add({WoodenArrow, Shuriken, Rope});
    stock.AddIf(stock.player.ZoneSnow(), {Marshmallow});
    stock.AddIf(stock.player.ZoneJungle(), {Furnace});
    // Both must hold: the windy day flag alone does not bring the pinwheel out at night.
    stock.AddIf(Main::dayTime && Main::_shouldUseWindyDayMusic, {PinWheel});
    stock.AddIf(Main::bloodMoon, {ThrowingKnife});
    stock.AddIf(IsNight(), {Glowstick});
    stock.AddIf(NPC::downedBoss3, {Safe});
    stock.AddIf(Main::hardMode, {DiscoBall});
    // Flares are of use only with the gun, so they depend on what the player carries when the shop
    // is filled.
    stock.AddIf(stock.Carries(FlareGun), {Flare, BlueFlare});
    stock.Add({Sickle});
    stock.AddIf(Main::hardMode, {GoldDust, SharpeningStation});
    // One of the three is enough, so a world in hard mode sells the drums even if neither boss
    // counts as beaten.
    stock.AddIf(NPC::downedBoss2 || NPC::downedBoss3 || Main::hardMode, {DrumSet, DrumStick});
    stock.AddIf(stock.Carries(NailGun), {Nail});
}

void StockArmsDealer(Stock& stock) {
    stock.Add({MusketBall});
    // The world's saved silver tier decides which of the two bullets is sold, so one shop never
    // offers both.
    const bool hasTungsten = WorldGen::SavedOreTiers::Silver == TileID::Tungsten;
    stock.AddIf(Main::bloodMoon || Main::hardMode, {hasTungsten ? TungstenBullet : SilverBullet});
    // Before hard mode this takes a beaten second boss and the night together; in hard mode
    // neither matters.
    stock.AddIf((NPC::downedBoss2 && IsNight()) || Main::hardMode, {UnholyArrow});
    stock.Add({FlintlockPistol, Minishark});
    stock.AddIf(stock.IsInGraveyard() && NPC::downedBoss3, {QuadBarrelShotgun});
    stock.AddIf(IsNight(), {IllegalGunParts});
    stock.AddIf(Main::hardMode, {Shotgun, EmptyBullet, AmmoBox});
    stock.AddIf(stock.Carries(Stynger), {StyngerBolt});
    stock.AddIf(stock.Carries(StakeLauncher), {Stake});
    stock.AddIf(stock.Carries(NailGun), {Nail});
    stock.AddIf(stock.Carries(CandyCornRifle), {CandyCorn});
    stock.AddIf(stock.Carries(JackOLanternLauncher), {ExplosiveJackOLantern});
    stock.AddIf(Main::halloween, {NurseHat, NurseShirt, NursePants});
}

void StockDemolitionist(Stock& stock) {
    stock.Add({Grenade, Bomb, Dynamite});
    stock.AddIf(Main::hardMode, {HellfireArrow});
    stock.AddIf(Main::hardMode && NPC::downedPlantBoss && NPC::downedPirates, {LandMine});
    stock.AddIf(Main::hardMode, {ExplosivePowder});
    // A special bomb is sold only to a player who still has one of that very kind. Someone
    // carrying DryBomb and LavaBomb gets those two, in the order of this list.
    for (const int bomb : {DryBomb, WetBomb, LavaBomb, HoneyBomb}) {
        stock.AddIf(stock.Carries(bomb), {bomb});
    }
}

void StockGoblinTinkerer(Stock& stock) {
    stock.Add({RocketBoots, Ruler, TinkerersWorkshop, GrapplingHook, Toolbelt, SpikyBall});
    stock.AddIf(Main::hardMode, {RubblemakerSmall});
}

void StockWizard(Stock& stock) {
    stock.Add({CrystalBall, IceRod, GreaterManaPotion, Bell, Harp, SpellTome, Book, MusicBox, EmptyDropper});
    stock.AddIf(Main::halloween, {WizardsHat});
}

void StockMechanic(Stock& stock) {
    stock.Add({Wrench,
               BlueWrench,
               GreenWrench,
               YellowWrench,
               WireCutter,
               Wire,
               Lever,
               Switch,
               RedPressurePlate,
               GreenPressurePlate,
               GrayPressurePlate,
               BrownPressurePlate,
               BluePressurePlate,
               YellowPressurePlate,
               OrangePressurePlate,
               ProjectilePressurePad,
               BoosterTrack,
               Actuator,
               Teleporter,
               WirePipe,
               PixelBox,
               LaserRuler,
               MechanicalLens,
               EngineeringHelmet,
               WireBulb,
               Timer5Second,
               Timer3Second,
               Timer1Second,
               TimerOneHalfSecond,
               TimerOneFourthSecond});
    // Odd phases only, 1, 3, 5 and 7, and only while an Angler is in the world.
    stock.AddIf(NPC::AnyNPCs(NPCID::Angler) && Main::moonPhase % 2 == 1, {MechanicsRod});
}

void StockTruffle(Stock& stock) {
    stock.AddIf(NPC::downedMechBossAny, {MushroomSpear, Hammush});
    stock.Add({MushroomCap});
    stock.AddIf(NPC::downedPlantBoss, {Autohammer});
    stock.Add({StrangeGlowingMushroom, MySon});
    stock.AddIf(!Main::remixWorld, {DarkBlueSolution});
}

namespace {

// An eclipse or blood moon outranks the biome: even in the Hallow the player is then offered the
// solution of the world's own evil. Otherwise the Hallow gives the blue one and any other place
// the green one.
int SolutionOfTheHour(const Player& player) {
    if (Main::eclipse || Main::bloodMoon) {
        return WorldGen::crimson ? RedSolution : PurpleSolution;
    }
    return player.ZoneHallow() ? BlueSolution : GreenSolution;
}

} // namespace

void StockSteampunker(Stock& stock) {
    // A remix world sells neither this nor the solutions further down, so both places test the
    // same flag.
    stock.AddIf(!Main::remixWorld, {Clentaminator});
    // In hard mode phases 4 to 7 bring the jetpack and 0 to 3 the costume. Before hard mode the
    // costume is sold in every phase, so exactly one of the two is on the shelf.
    if (Main::hardMode && Main::moonPhase > 3) {
        stock.Add({Jetpack});
    } else {
        stock.Add({SteampunkHat, SteampunkShirt, SteampunkPants});
    }
    stock.AddIf(NPC::downedGolemBoss, {SteampunkWings});
    stock.AddIf(Main::hardMode, {StaticHook});
    stock.Add({LogicGate_AND, LogicGate_OR, LogicGate_XOR, LogicGate_NAND, LogicGate_NOR, LogicGate_NXOR,
               LogicGateLamp_On, LogicGateLamp_Off, LogicGateLamp_Faulty, ConveyorBeltLeft, ConveyorBeltRight});
    // Only a getGoodWorld that has not reached hard mode goes without it.
    stock.AddIf(Main::hardMode || !Main::getGoodWorld, {BlendOMatic});
    stock.AddIf(NPC::downedBoss1 && NPC::downedBoss2 && NPC::downedBoss3, {SteampunkBoiler});
    stock.Add({WorldGen::crimson ? FleshCloningVaat : LesionStation});
    stock.AddIf(stock.IsInGraveyard(), {BoneWelder});
    stock.AddIf(stock.player.ZoneJungle(), {HoneyDispenser});
    stock.AddIf(stock.player.ZoneSnow(), {IceMachine});
    stock.AddIf(stock.IsHighUp(), {SkyMill});
    stock.AddIf(stock.Carries(LivingWoodWand), {LivingLoom});
    if (!Main::remixWorld) {
        // Exactly one of the four solutions is sold at a time, chosen anew whenever the shop is
        // filled.
        stock.Add({SolutionOfTheHour(stock.player)});
        stock.AddIf(NPC::downedMoonlord, {SandSolution, SnowSolution, DirtSolution});
    }
    stock.AddIf(Main::hardMode, {Cog, SteampunkMinecart});
    stock.AddIf(Main::halloween, {SteampunkGoggles});
}

void StockCyborg(Stock& stock) {
    stock.Add({RocketI});
    stock.AddIf(Main::bloodMoon, {RocketII});
    // The eclipse is named beside the night because it comes by day, when IsNight is false. During
    // one, RocketIII and RocketIV are both on sale.
    stock.AddIf(IsNight() || Main::eclipse, {RocketIII});
    stock.AddIf(Main::eclipse, {RocketIV});
    stock.AddIf(NPC::downedMartians, {ClusterRocketI});
    stock.AddIf(NPC::downedMartians && (Main::bloodMoon || Main::eclipse), {ClusterRocketII});
    stock.AddIf(Main::hardMode, {DryRocket, ProximityMineLauncher, Nanites, VaskelsDrone, VaskelsDroneVisor});
    stock.AddIf(stock.IsInGraveyard(), {SpectreGoggles, EchoBlock});
    stock.AddIf(Main::halloween, {CyborgHelmet, CyborgShirt, CyborgPants});
    stock.AddIf(NPC::downedMartians, {HiTekSunglasses, NightVisionHelmet});
    // The station is sold to a holder of the gun or of another station; the gun itself is not sold
    // here.
    stock.AddIf(stock.Carries(PortalGun) || stock.Carries(PortalGunStation), {PortalGunStation});
}

void StockWitchDoctor(Stock& stock) {
    const bool inJungle = stock.player.ZoneJungle();
    stock.Add({ImbuingStation, Blowgun});
    stock.AddIf(NPC::AnyNPCs(NPCID::Wizard), {BewitchingTable});
    stock.AddIf(IsNight(), {PygmyNecklace});
    // These entries are split around the beetle so that the venom follows it in the jungle and
    // closes the gap elsewhere.
    if (Main::hardMode && NPC::downedPlantBoss) {
        stock.Add({TikiMask, TikiShirt, TikiPants});
        stock.AddIf(inJungle, {HerculesBeetle});
        stock.Add({VialofVenom});
    }
    if (Main::hardMode && inJungle) {
        stock.Add({TikiTotem});
        // The hard mode and jungle tests around this hold as well, so the wings need four
        // conditions at once.
        stock.AddIf(IsNight() && NPC::downedPlantBoss, {LeafWings});
    }
    stock.Add({PureWaterFountain, DesertWaterFountain, JungleWaterFountain, IcyWaterFountain, CorruptWaterFountain,
               CrimsonWaterFountain, HallowedWaterFountain, BloodWaterFountain, CavernFountain, OasisFountain});
    stock.AddIf(stock.Carries(StakeLauncher), {Stake});
    stock.AddIf(stock.Carries(Stynger), {StyngerBolt});
    stock.AddIf(Main::halloween, {Cauldron});
}

void StockTravellingMerchant(Stock& stock) {
    // The wares were chosen beforehand and are only copied here, which is why nothing in this shop
    // depends on the player or the hour. Empty entries are skipped, so the shelf has no gaps even
    // if the list has some.
    for (const int type : Main::travelShop) {
        if (type != None) {
            stock.Slot(stock.Count()).netDefaults(type);
            // Slot and netDefaults bypass Add, so the count has to be moved by hand. Without this
            // the next ware would overwrite the same slot.
            stock.SetCount(stock.Count() + 1);
        }
    }
}

void StockSkeletonMerchant(Stock& stock) {
    const int moon = Main::moonPhase;
    // Eight entries over eight phases make one phase each: phase 3 sells the PortableStool. Adding
    // or removing an entry changes the division in AddByMoon and with it what the other phases
    // sell.
    stock.AddByMoon({WoodenBoomerang, Umbrella, Main::remixWorld ? MagicDagger : WandofSparking, PortableStool, Aglet,
                     ClimbingClaws, CordageGuide, Radar});
    stock.Add({moon % 2 == 0 ? StrangeBrew : LesserHealingPotion});
    // Odd phases are those that sold the lesser potion just above, so the two healing potions
    // stand side by side.
    stock.AddIf(moon % 2 == 1 && Main::hardMode, {HealingPotion});
    // At phase 0 the spelunker glowstick is sold by day too; in the other phases daylight brings
    // the plain one.
    if (IsNight() || moon == 0) {
        stock.Add({SpelunkerGlowstick});
        stock.AddIf(stock.Carries(FlareGun), {SpelunkerFlare});
    } else {
        stock.Add({Glowstick});
    }
    // For half of each minute.
    const bool hasBoneTorches = std::fmod(Main::time, 60) * 60 * 6 <= 10800;
    // A remainder of 30 gives 30 * 60 * 6 = 10800 and still counts, while 31 gives 11160 and sells
    // the plain torch.
    stock.Add({hasBoneTorches ? BoneTorch : Torch});
    // Phases 0, 1, 4 and 5 give bone arrows, and 2, 3, 6 and 7 wooden ones.
    stock.Add({moon % 4 < 2 ? BoneArrow : WoodenArrow});
    constexpr Array<int, 4> kCounterweights{BlueCounterweight, RedCounterweight, PurpleCounterweight,
                                            GreenCounterweight};
    // The four colours come round twice in the eight phases: phase 6 leaves a remainder of 2 and
    // gives the purple one.
    stock.Add({kCounterweights[moon % 4], Bomb, Rope});
    if (Main::hardMode) {
        stock.Add({moon < 4 ? Gradient : FormatC, YoYoGlove});
        stock.AddIf(Main::bloodMoon, {SlapHand});
    }
    stock.AddIf(moon == 0 && IsNight(), {MagicLantern});
    // Phases 3, 4 and 5 only, and no longer once this player has eaten the bread.
    stock.AddIf(!stock.player.ateArtisanBread && moon >= 3 && moon <= 5, {ArtisanLoaf});
}

} // namespace sod
