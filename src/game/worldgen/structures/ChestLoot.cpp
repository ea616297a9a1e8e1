/*
 * Turns a ChestPlan into the contents of one chest. StockChest passes a single Packer through the
 * work: the depth of the floor picks a pair of functions, one for the main item and one for the
 * supplies, and the tile type and style then add extras. The Packer gives the next slot to
 * whatever wins its roll, so the order of calls is the order in the chest. Throws also move the
 * shared generator on, so adding, dropping or reordering one changes what is rolled after it from
 * the same seed.
 */
#include "game/worldgen/structures/ChestLoot.h"

#include "base/utils/AnyOf.h"
#include "game/entities/Chest.h"
#include "game/items/Prefixes.h"
#include "game/state/Dice.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldProgress.h"
#include "game/worldgen/GenVars.h"
#include "game/worldgen/structures/BuriedChests.h"
#include "game/worldgen/structures/Masonry.h"

namespace sod::WorldGen {

namespace {

/// A die and the faces that win. A die of one side is not thrown.
struct Odds {
    int sides = 1;
    int firstWinner = 0;
    int lastWinner = 0;

    // Faces count from 0, and both ends of the winning range win. With one side the face is 0 and
    // the generator stays where it was.
    bool Roll() const {
        const int face = sides > 1 ? GenDice::Next(sides) : 0;
        return face >= firstWinner && face <= lastWinner;
    }
};

constexpr Odds kAlways;

constexpr Odds OneIn(int sides) {
    return {sides, 0, 0};
}

// Face 0 loses and the rest win: AllButOneIn(3) wins on 1 and 2, two throws in three. It needs at
// least two sides, as with one the range would run from 1 to 0 and nothing could win.
constexpr Odds AllButOneIn(int sides) {
    return {sides, 1, sides - 1};
}

/// A stack of one of the items.
struct Supply {
    Odds odds;
    // The list does not own its items, which live until the end of the expression that builds
    // them. Build a Supply inside the call that rolls it and do not keep it for later.
    std::initializer_list<int> items;
    int least = 1;
    int most = 1;
};

/// Fills a chest's slots in order.
class Packer {
public:
    explicit Packer(Chest& chest) : _chest(chest) {}

    // Takes the next slot and returns it, so that the caller can still set a prefix or a stack.
    Item& Add(int type) {
        Item& item = _chest.item[_next++];
        item.SetDefaults(type);
        return item;
    }

    void AddPrize(int type) { Add(type).Prefix(kNaturalPrefix); }

    // Throws in a fixed order: the odds, the item, the amount. A lost roll returns before a slot
    // is taken, so it leaves no gap in the chest.
    void Roll(const Supply& supply) {
        if (!supply.odds.Roll()) {
            return;
        }
        // A lone item is taken without a throw. The list must not be empty, since its first entry
        // is read.
        Item& item = Add(supply.items.size() > 1 ? genRand().NextFromList(supply.items) : *supply.items.begin());
        item.stack = supply.most > supply.least ? GenDice::Between(supply.least, supply.most) : supply.least;
    }

    void RollEach(std::initializer_list<Supply> supplies) {
        for (const Supply& supply : supplies) {
            Roll(supply);
        }
    }

private:
    Chest& _chest;
    int _next = 0;
};

int TorchFor(const ChestPlan& plan) {
    return plan.style == ChestStyle::Ice ? ItemID::IceTorch : ItemID::Torch;
}

void AddFlareGun(Packer& chest) {
    chest.AddPrize(ItemID::FlareGun);
    chest.Roll({kAlways, {ItemID::Flare}, 25, 50});
}

void AddMushroomOutfit(Packer& chest) {
    for (const int type : {ItemID::MushroomHat, ItemID::MushroomVest, ItemID::MushroomPants}) {
        chest.Add(type);
    }
}

void RollBeachToys(Packer& chest) {
    chest.RollEach({{OneIn(2), {ItemID::SharkBait}}, {OneIn(2), {ItemID::SandcastleBucket}}});
}

void RollGardenMinecart(Packer& chest, int odds) {
    chest.Roll({OneIn(odds), {ItemID::SunflowerMinecart, ItemID::LadybugMinecart}});
}

/// Every world has at least one.
void RollShadowKey(Packer& chest) {
    // The flag is tested first, so until a key has been placed, the chest that gets here receives
    // one without a throw. After that it is one chest in three.
    if (!GenVars::generatedShadowKey || GenDice::OneIn(3)) {
        chest.Add(ItemID::ShadowKey);
        GenVars::generatedShadowKey = true;
    }
}

// One chest in six gets a bag. Its stack can then grow twice: by 0 or 1 one time in five, and by 0
// to 2 one time in ten, so by 3 at most.
void RollGrabBag(Packer& chest, int type) {
    if (!GenDice::OneIn(6)) {
        return;
    }
    Item& bag = chest.Add(type);
    bag.stack += GenDice::OneIn(5) ? GenDice::Next(2) : 0;
    bag.stack += GenDice::OneIn(10) ? GenDice::Next(3) : 0;
}

// The order matters: AddUnderworldPrize draws from the first four entries alone, so an item put
// among them would also turn up there.
constexpr Array kCavePrizes{ItemID::BandofRegeneration, ItemID::MagicMirror, ItemID::CloudinaBottle,
                            ItemID::HermesBoots,        ItemID::Mace,        ItemID::ShoeSpikes};

void AddSurfacePrize(Packer& chest, const ChestPlan& plan) {
    if (plan.prize == ItemID::None) {
        chest.AddPrize(genRand().NextFromList({ItemID::Spear, ItemID::Blowpipe, ItemID::WoodenBoomerang, ItemID::Aglet,
                                               ItemID::ClimbingClaws, ItemID::Umbrella, ItemID::CordageGuide,
                                               remixWorldGen ? ItemID::MagicDagger : ItemID::WandofSparking,
                                               ItemID::Radar, ItemID::PortableStool}));
        return;
    }

    chest.AddPrize(plan.prize);
    if (plan.prize == ItemID::LivingWoodWand) {
        chest.Add(ItemID::LeafWand);
        RollGardenMinecart(chest, 6);
    } else if (plan.prize == ItemID::PharaohsMask) {
        chest.Add(ItemID::PharaohsRobe);
    }
    // Comes on top of what the prize has added, and is reached only when the plan names a prize.
    if (Main::tenthAnniversaryWorld && plan.pyramid) {
        chest.Add(ItemID::PharaohsMask);
        chest.Add(ItemID::PharaohsRobe);
    }
}

void AddSurfaceSupplies(Packer& chest) {
    chest.RollEach({{OneIn(6), {ItemID::Glowstick}, 40, 75}, {OneIn(6), {ItemID::ThrowingKnife}, 150, 300}});
    RollGrabBag(chest, ItemID::HerbBag);
    RollGrabBag(chest, ItemID::CanOfWorms);
    // The bars are read from GenVars at the time of the call, so the world's ores must be settled
    // before its chests are filled.
    chest.RollEach({
        {OneIn(3), {ItemID::Grenade}, 3, 5},
        {OneIn(2), {GenVars::copperBar, GenVars::ironBar}, 3, 10},
        {OneIn(2), {ItemID::Rope}, 50, 100},
        {AllButOneIn(3), {ItemID::WoodenArrow, ItemID::Shuriken}, 25, 50},
        {OneIn(2), {ItemID::LesserHealingPotion}, 3, 5},
        {AllButOneIn(3), {ItemID::RecallPotion}, 3, 5},
        {AllButOneIn(3),
         {ItemID::IronskinPotion, ItemID::ShinePotion, ItemID::NightOwlPotion, ItemID::SwiftnessPotion,
          ItemID::MiningPotion, ItemID::BuilderPotion},
         1,
         2},
        {OneIn(2), {ItemID::Torch, ItemID::Bottle}, 10, 20},
        {OneIn(2), {ItemID::SilverCoin}, 10, 29},
        {OneIn(2), {ItemID::Wood}, 50, 99},
    });
}

// The cave prize is certain, and an extra may follow it. The flare gun is thrown for only when the
// Extractinator loses, so its chance is 19/20 of 1/20, or 4.75%.
void RollUndergroundPrize(Packer& chest, const ChestPlan& plan) {
    chest.AddPrize(genRand().NextFromList(kCavePrizes));
    if (GenDice::OneIn(20)) {
        chest.AddPrize(ItemID::Extractinator);
    } else if (GenDice::OneIn(20)) {
        AddFlareGun(chest);
    }
    if (plan.mushroom) {
        // Cart and outfit are thrown for separately, so a chest may hold both or neither.
        // RollCavernPrize gives exactly one of the two.
        chest.Roll({OneIn(2), {ItemID::ShroomMinecart}});
        if (GenDice::OneIn(3)) {
            AddMushroomOutfit(chest);
        }
    }
}

void AddUndergroundPrize(Packer& chest, const ChestPlan& plan) {
    if (plan.prize == ItemID::None) {
        RollUndergroundPrize(chest, plan);
        return;
    }

    // The leaf wand goes in ahead of the prize and so takes the first slot, whereas
    // AddSurfacePrize puts it second.
    if (plan.prize == ItemID::LivingWoodWand) {
        chest.Add(ItemID::LeafWand);
    }
    chest.AddPrize(plan.prize);
    if (plan.water) {
        RollBeachToys(chest);
    }
    if (plan.sky) {
        chest.Roll({OneIn(40), {ItemID::CreativeWings}});
    }
    if (plan.livingWood) {
        RollGardenMinecart(chest, 10);
    }
    if (plan.inDungeon) {
        RollShadowKey(chest);
    }
}

void AddUndergroundSupplies(Packer& chest, const ChestPlan& plan) {
    chest.RollEach({
        {OneIn(3), {plan.desert ? ItemID::ScarabBomb : ItemID::Bomb}, 10, 19},
        {OneIn(5), {ItemID::AngelStatue}},
        {OneIn(3), {ItemID::Rope}, 50, 100},
        {OneIn(2), {GenVars::ironBar, GenVars::silverBar}, 5, 14},
        {OneIn(2), {ItemID::WoodenArrow, ItemID::Shuriken}, 25, 49},
        {OneIn(2), {ItemID::LesserHealingPotion}, 3, 5},
        {AllButOneIn(3),
         {ItemID::RegenerationPotion, ItemID::ShinePotion, ItemID::NightOwlPotion, ItemID::SwiftnessPotion,
          ItemID::ArcheryPotion, ItemID::GillsPotion, ItemID::HunterPotion, ItemID::MiningPotion,
          ItemID::TrapsightPotion},
         1,
         2},
        {AllButOneIn(3), {ItemID::RecallPotion}, 2, 4},
        {OneIn(2), {TorchFor(plan)}, 10, 20},
        {OneIn(2), {ItemID::SilverCoin}, 50, 89},
    });
}

void RollCavernPrize(Packer& chest, const ChestPlan& plan) {
    const int y = plan.floor.Y;
    // In a remix world the lava band lies between the surface and the rock layer; elsewhere it is
    // what lies below the lava line.
    const bool amongLava = remixWorldGen ? y > Main::worldSurface && y < Main::rockLayer : y > GenVars::lavaLine;
    // Thrown up front even though a rarer prize may leave it unused. Six cave prizes give 0 to 6:
    // 0 to 5 index the array, and 6 stands for the flare gun.
    const int pick = GenDice::Next(kCavePrizes.Length() + 1);
    // The throw stands before the depth test so that it is made at any depth. Swapped, a chest
    // outside the lava band would skip it and shift the later rolls.
    if (GenDice::OneIn(tenthAnniversaryWorldGen ? 15 : 20) && amongLava) {
        chest.AddPrize(ItemID::LavaCharm);
    } else if (GenDice::OneIn(15)) {
        chest.AddPrize(ItemID::Extractinator);
    } else if (pick < kCavePrizes.Length()) {
        chest.AddPrize(kCavePrizes[pick]);
    } else {
        AddFlareGun(chest);
    }

    if (plan.mushroom) {
        if (GenDice::OneIn(2)) {
            chest.Add(ItemID::ShroomMinecart);
        } else {
            AddMushroomOutfit(chest);
        }
    }
}

void AddCavernPrize(Packer& chest, const ChestPlan& plan) {
    if (plan.prize == ItemID::None) {
        RollCavernPrize(chest, plan);
        return;
    }

    chest.AddPrize(plan.prize);
    if (plan.ice) {
        chest.Roll({OneIn(5), {ItemID::IceMirror}});
    }
    if (plan.desert) {
        chest.RollEach({{OneIn(7), {ItemID::EncumberingStone}}, {OneIn(15), {ItemID::DesertMinecart}}});
    }
    if (plan.jungle) {
        if (GenDice::OneIn(6)) {
            chest.Add(ItemID::LivingMahoganyWand);
            chest.Add(ItemID::LivingMahoganyLeafWand);
        }
        chest.Roll({OneIn(10), {ItemID::BeeMinecart}});
    }
    if (plan.water) {
        RollBeachToys(chest);
    }
    if (plan.inDungeon) {
        RollShadowKey(chest);
    }
}

void AddCavernSupplies(Packer& chest, const ChestPlan& plan) {
    // Wins one time in three like OneIn(3), but on face 2 instead of face 0. Using OneIn(3) would
    // keep the chance and change which throws win.
    constexpr Odds kLastOfThree{3, 2, 2};
    chest.RollEach({
        {OneIn(5), {ItemID::SuspiciousLookingEye}},
        {OneIn(3), {ItemID::Dynamite}},
        {OneIn(4), {ItemID::JestersArrow}, 25, 50},
        {OneIn(2), {GenVars::goldBar, GenVars::silverBar}, 3, 10},
        {OneIn(2), {ItemID::FlamingArrow, ItemID::ThrowingKnife}, 25, 50},
        {OneIn(2), {ItemID::HealingPotion}, 3, 5},
        {AllButOneIn(3),
         {ItemID::SpelunkerPotion, ItemID::FeatherfallPotion, ItemID::NightOwlPotion, ItemID::WaterWalkingPotion,
          ItemID::ArcheryPotion, ItemID::GravitationPotion},
         1,
         2},
        {kLastOfThree,
         {ItemID::ThornsPotion, ItemID::InvisibilityPotion, ItemID::HunterPotion, ItemID::TrapsightPotion,
          ItemID::TeleportationPotion, ItemID::TitanPotion},
         1,
         2},
        {OneIn(2), {ItemID::RecallPotion}, 2, 4},
        {OneIn(2), {TorchFor(plan), ItemID::Glowstick}, 15, 29},
        {OneIn(2), {ItemID::GoldCoin}, 1, 2},
    });
}

void AddUnderworldPrize(Packer& chest, const ChestPlan& plan) {
    // The fallback draws 0 to 3, which leaves out the mace and the shoe spikes at the end of the
    // array.
    chest.AddPrize(plan.prize != ItemID::None ? plan.prize : kCavePrizes[GenDice::Next(4)]);
    if (plan.underworld) {
        chest.RollEach({
            {OneIn(5), {ItemID::TreasureMagnet}},
            {OneIn(10), {ItemID::HellMinecart}},
            {OneIn(10), {ItemID::OrnateShadowKey}},
            {OneIn(10), {ItemID::HellCake}},
        });
    }
}

void AddUnderworldSupplies(Packer& chest) {
    const int bullet = SavedOreTiers::Silver == TileID::Tungsten ? ItemID::TungstenBullet : ItemID::SilverBullet;
    chest.RollEach({
        {OneIn(3), {ItemID::Dynamite}},
        {OneIn(2), {ItemID::MeteoriteBar, GenVars::goldBar}, 15, 29},
        {OneIn(2), {ItemID::HellfireArrow, bullet}, 50, 74},
        {OneIn(2), {ItemID::RestorationPotion}, 15, 20},
        {AllButOneIn(4),
         {ItemID::SpelunkerPotion, ItemID::FeatherfallPotion, ItemID::ManaRegenerationPotion,
          ItemID::ObsidianSkinPotion, ItemID::MagicPowerPotion, ItemID::InvisibilityPotion, ItemID::HunterPotion,
          ItemID::HeartreachPotion},
         1,
         2},
        {AllButOneIn(3),
         {ItemID::GravitationPotion, ItemID::ThornsPotion, ItemID::WaterWalkingPotion, ItemID::ObsidianSkinPotion,
          ItemID::BattlePotion, ItemID::TeleportationPotion, ItemID::InfernoPotion, ItemID::LifeforcePotion},
         1,
         2},
    });
    if (GenDice::OneIn(3)) {
        // The amount is thrown before the item, the reverse of what Roll does. Passing it as both
        // least and most keeps Roll from throwing for it again.
        const int stack = GenDice::Between(1, 2);
        chest.Roll({kAlways, {ItemID::RecallPotion, ItemID::PotionOfReturn}, stack, stack});
    }
    chest.RollEach({{OneIn(2), {ItemID::Torch, ItemID::Glowstick}, 15, 29}, {OneIn(2), {ItemID::GoldCoin}, 2, 4}});
}

// The first case that fits wins. Outside pyramids and remix worlds, with the surface at 300, the
// rock layer at 500 and 1200 rows, a wooden chest at row 310 gets surface loot, a gold one there
// gets underground loot, a chest at 700 gets cavern loot and one at 950 gets underworld loot.
void AddLootOfDepth(Packer& chest, const ChestPlan& plan) {
    const int y = plan.floor.Y;
    const bool aboveUnderworld = y < Main::maxTilesY - 250;
    // In a remix world this starts two thirds of the way from the rock layer to 350 rows above the
    // bottom. With the rock layer at 600 and 1800 rows, that is (600 + 3600 - 700) / 3, about row
    // 1167.
    const bool shallow =
        remixWorldGen ? y >= (Main::rockLayer + 2 * Main::maxTilesY - 700) / 3 : y < Main::worldSurface + 25;
    // Goes by the style that was asked for, not the final one, and gives cavern loot to such
    // chests where the depth would have given underworld loot.
    const bool invertedTreeChest =
        remixWorldGen && IsAnyOf(plan.requestedStyle, {ChestStyle::Shadewood, ChestStyle::Ebonwood});
    if (plan.pyramid || (plan.style == ChestStyle::Wooden && shallow)) {
        AddSurfacePrize(chest, plan);
        AddSurfaceSupplies(chest);
    } else if (remixWorldGen ? y > Main::rockLayer && aboveUnderworld : y < Main::rockLayer) {
        AddUndergroundPrize(chest, plan);
        AddUndergroundSupplies(chest, plan);
    } else if (aboveUnderworld || invertedTreeChest) {
        AddCavernPrize(chest, plan);
        AddCavernSupplies(chest, plan);
    } else {
        AddUnderworldPrize(chest, plan);
        AddUnderworldSupplies(chest);
    }
}

void AddSkyExtras(Packer& chest, bool withSunOrnament) {
    // The sun ornament must stay last, because without it the throw covers just the first five
    // entries.
    static constexpr Array kPaintings{ItemID::SeeTheWorldForWhatItIs, ItemID::HighPitch,
                                      ItemID::BlessingfromTheHeavens, ItemID::Constellation,
                                      ItemID::LoveisintheTrashSlot,   ItemID::SunOrnament};
    chest.Roll({OneIn(3), {ItemID::SkyMill}});
    chest.Add(kPaintings[GenDice::Next(withSunOrnament ? 6 : 5)]);
    chest.Roll({kAlways, {ItemID::Cloud}, 50, 100});
}

void AddExtrasOfKind(Packer& chest, const ChestPlan& plan) {
    if (plan.style == ChestStyle::Ice) {
        chest.Roll({OneIn(7), {ItemID::IceMachine}});
    } else if (plan.style == ChestStyle::Ivy) {
        chest.Roll({OneIn(4), {ItemID::HoneyDispenser}});
    }
    if (plan.sky) {
        AddSkyExtras(chest, true);
    }
    if (plan.style == ChestStyle::Lihzahrd) {
        chest.Add(ItemID::LihzahrdFurnace);
    }
    // Asks the world about the floor cell and does not use the plan's inDungeon flag.
    if (Masonry::HasDungeonWall(plan.floor.X, plan.floor.Y)) {
        chest.Roll({OneIn(8), {ItemID::BoneWelder}});
    }
    // Relies on these styles being consecutive, 23 to 27. A style numbered between them would be
    // caught too.
    if (plan.style >= ChestStyle::LockedJungle && plan.style <= ChestStyle::LockedFrozen) {
        chest.Roll({OneIn(2), {ItemID::RemnantsofDevotion}});
    }
    if (plan.style == ChestStyle::Lihzahrd) {
        if (GenDice::OneIn(5)) {
            chest.Add(ItemID::SolarTablet);
        } else {
            chest.Roll({kAlways, {ItemID::LunarTabletFragment}, 3, 7});
        }
    }
}

} // namespace

// The new Packer starts at the first slot, so a second call would write over what the first put
// in.
void StockChest(Chest& chest, const ChestPlan& plan) {
    Packer packer(chest);
    AddLootOfDepth(packer, plan);

    // Style numbers mean different things for the two tile types: 13 is Skyware in one and
    // LockedDesert in the other. The type must therefore be settled before the extras compare
    // styles.
    if (plan.tileType == TileID::Containers) {
        AddExtrasOfKind(packer, plan);
    } else if (plan.tileType == TileID::Containers2) {
        if (plan.sky) {
            AddSkyExtras(packer, false);
        }
        if (plan.style == ChestStyle::LockedDesert) {
            packer.Roll({OneIn(2), {ItemID::RemnantsofDevotion}});
        }
    }
}

} // namespace sod::WorldGen
