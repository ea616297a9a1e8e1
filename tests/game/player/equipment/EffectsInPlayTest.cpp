// What items do for a player, seen as the player sees it. Each row of the table names a deed, what becomes of its
// result, and the items that bring this about. To add an item, add a row; to add a kind of effect, add a deed.
#include "app/loop/InWorldUpdate.h"
#include "base/core/Clock.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/WorldInteractionIDs.h"
#include "content/localization/Names.h"
#include "framework/platform/users/LocalUser.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/ActiveNPCs.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/world/light/Lighting.h"
#include "interface/hud/GUIAccessoryInfo.h"
#include "support/BootedGame.h"
#include "support/SmallWorld.h"

#include <gtest/gtest.h>

namespace sod {
namespace {

using enum TriggerNames;

/// Up to three, which then are worn, drunk or taken in hand.
using Items = std::array<int, 3>;

/// A player on a long stone floor below the ground, with what a row gives them worn, drunk or in hand. All deeds are
/// done with the buttons, in whole ticks of everything that moves.
class Scene {
public:
    Scene(const Items& anyway, const Items& items) {
        // The user of the booted game plays, and not the one that comes with the world.
        LocalUser::UnloadState();
        Main::gameMenu() = false;
        SmallWorld::Fill(0, kFloor, Main::maxTilesX, 3, TileID::Stone);
        Main::maxActivePlayers = 1;
        hero.active = true;
        hero.name = "Hero";
        hero.statLife = hero.statLifeMax = 500;
        hero.statMana = hero.statManaMax = 200;
        hero.SetBottom(Feet(0));
        hero.fallStart = ToInt(hero.position.Y / 16);
        for (const Items& given : {anyway, items}) {
            std::ranges::for_each(given, [this](int type) { Give(type); });
        }
        Run(1, {QuickBuff});
        Run(30);
        hero.statMana = hero.statManaMax2;
    }

    /// A point on the floor, or above it, in tiles from where the player begins.
    static Vector2 Feet(int right, int up = 0) { return {(kColumn + right) * 16 + 8, (kFloor - up) * 16}; }
    static void Fill(int right, int up, int width, int height, int type) {
        SmallWorld::Fill(kColumn + right, kFloor - up - height, width, height, type);
    }
    static void Flood(int right, int up, int width, int height, int liquid) {
        for (int x = 0; x < width; x++) {
            for (int y = 1; y <= height; y++) {
                Tile tile = Main::tile(kColumn + right + x, kFloor - up - y);
                tile.liquid(255);
                tile.liquidType(liquid);
            }
        }
    }

    void PlaceHero(Vector2 feet) {
        hero.SetBottom(feet);
        hero.velocity = Vector2::Zero;
        hero.fallStart = ToInt(hero.position.Y / 16);
    }

    /// A creature that stays where it is, or on the player if there is no place for it.
    NPC& Meet(std::optional<Vector2> center, int damage) {
        _foePlace = center;
        _foe = NPC::NewNPC({}, ToInt(hero.Center().X), ToInt(hero.Center().Y), NPCID::Zombie);
        NPC& foe = Main::npc[_foe];
        foe.life = foe.lifeMax = 1'000'000;
        foe.damage = damage;
        foe.defense = 10;
        HoldFoe();
        return foe;
    }

    void Run(int ticks, std::initializer_list<TriggerNames> held = {}) {
        for (int tick = 0; tick < ticks; tick++) {
            TriggersSet& triggers = PlayerInput::Triggers().Current;
            triggers.Reset();
            for (const TriggerNames trigger : held) {
                triggers[trigger] = true;
            }
            Main::screenPosition() = hero.Center() - Vector2(640, 360);
            NPC::noSpawnCycle = peaceful;
            Main::DoUpdateInWorld(_timer);
            HoldFoe();
        }
    }

    /// Uses what is in hand as fast as it can be, at a point given from the player's centre.
    void Use(int ticks, Vector2 aim) {
        for (int tick = 0; tick < ticks; tick++) {
            Main::mouseX() = 640 + ToInt(aim.X);
            Main::mouseY() = 360 + ToInt(aim.Y);
            Main::mouseLeft() = hero.HeldItem().channel || hero.HeldItem().autoReuse || Main::GameUpdateCount % 2 == 0;
            Run(1);
            Main::mouseLeft() = false;
        }
    }

    /// Projectiles of the player, and things that lie in the world.
    static int CountThings() {
        const auto exists = [](const auto& thing) { return thing.active; };
        return ToInt(std::ranges::count_if(Main::projectile, exists) + std::ranges::count_if(Main::item, exists));
    }

    bool peaceful = true;
    SmallWorld world;
    Player& hero = Main::LocalPlayer();

private:
    static constexpr int kColumn = 200;
    static constexpr int kFloor = 200;

    void Give(int type) {
        Item item;
        item.SetDefaults(type);
        item.stack = item.maxStack;
        const int slot = item.headSlot >= 0 ? 0 : item.bodySlot >= 0 ? 1 : item.legSlot >= 0 ? 2 : -1;
        if (slot >= 0) {
            hero.armor[slot] = item;
        } else if (item.accessory) {
            hero.armor[3] = item;
        } else if (type != ItemID::None) {
            hero.inventory[_nextItem++] = item;
        }
    }

    void HoldFoe() {
        if (_foe >= 0) {
            Main::npc[_foe].SetCenter(_foePlace.value_or(hero.Center()));
            Main::npc[_foe].velocity = Vector2::Zero;
        }
    }

    const ScopedValue<bool> _spawning{NPC::noSpawnCycle, true};
    const Stopwatch _timer;
    int _nextItem = 0;
    int _foe = -1;
    std::optional<Vector2> _foePlace;
};

template <class Pool>
void CollectKinds(const Pool& pool, std::set<int>& kinds) {
    for (const auto& thing : pool) {
        if (thing.active) {
            kinds.insert(thing.type);
        }
    }
}

// The deeds. Each gives the number that its player would notice.

float RunAlong(Scene& scene) {
    const float start = scene.hero.position.X;
    scene.Run(180, {Right});
    return scene.hero.position.X - start;
}

float DoubleTap(Scene& scene) {
    const float start = scene.hero.position.X;
    scene.Run(2, {Right});
    scene.Run(2);
    scene.Run(20, {Right});
    return scene.hero.position.X - start;
}

/// With a second press of the button in the air, which is then held.
float JumpUp(Scene& scene) {
    const float start = scene.hero.position.Y;
    float highest = start;
    for (int tick = 0; tick < 120; tick++) {
        tick == 30 ? scene.Run(1) : scene.Run(1, {Jump});
        highest = Min(highest, scene.hero.position.Y);
    }
    return start - highest;
}

float PressUp(Scene& scene) {
    const float start = scene.hero.position.Y;
    scene.Run(20, {Up});
    return start - scene.hero.position.Y;
}

float FallFarAndBeHurt(Scene& scene) {
    scene.PlaceHero(Scene::Feet(0, 45));
    scene.Run(400);
    return scene.hero.statLifeMax2 - scene.hero.statLife;
}

float SlideDownAWall(Scene& scene) {
    Scene::Fill(2, 0, 1, 45, TileID::Stone);
    scene.PlaceHero(Scene::Feet(0, 40));
    const float start = scene.hero.position.Y;
    scene.Run(60, {Right});
    return scene.hero.position.Y - start;
}

float SwimUp(Scene& scene) {
    Scene::Flood(-5, 0, 11, 60, LiquidID::Water);
    const float start = scene.hero.position.Y;
    for (int tick = 0; tick < 120; tick++) {
        tick % 20 < 10 ? scene.Run(1, {Jump}) : scene.Run(1);
    }
    return start - scene.hero.position.Y;
}

float SinkInWater(Scene& scene) {
    Scene::Flood(-5, 0, 11, 20, LiquidID::Water);
    scene.PlaceHero(Scene::Feet(0, 21));
    const float start = scene.hero.position.Y;
    scene.Run(120);
    return scene.hero.position.Y - start;
}

float HoldTheBreath(Scene& scene) {
    Scene::Flood(-5, 0, 11, 20, LiquidID::Water);
    scene.Run(400);
    return scene.hero.breath;
}

float BurnInLava(Scene& scene) {
    Scene::Flood(-5, 0, 11, 5, LiquidID::Lava);
    scene.Run(100);
    return scene.hero.statLifeMax2 - scene.hero.statLife;
}

float BeBitten(Scene& scene) {
    scene.Meet({}, 30);
    scene.Run(600);
    return scene.hero.statLifeMax2 - scene.hero.statLife;
}

float BePushed(Scene& scene) {
    scene.Meet(scene.hero.Center() - Vector2(10, 0), 10);
    const float start = scene.hero.position.X;
    scene.Run(30);
    return Abs(scene.hero.position.X - start);
}

/// What the creature suffers that bites a player who does nothing.
float HarmTheBiter(Scene& scene) {
    const NPC& foe = scene.Meet({}, 25);
    scene.Run(600);
    return foe.lifeMax - foe.life;
}

float AttractCreatures(Scene& scene) {
    scene.peaceful = false;
    int met = 0;
    for (int tick = 0; tick < 9000; tick++) {
        scene.Run(1);
        for (NPC& npc : ActiveNPCs()) {
            npc.active = false;
            met++;
        }
    }
    return met;
}

float BePoisoned(Scene& scene) {
    Projectile::NewProjectile({}, scene.hero.Center(), Vector2::Zero, ProjectileID::PoisonDartTrap, 1, 0);
    scene.Run(300);
    return scene.hero.statLifeMax2 - scene.hero.statLife;
}

float Strike(Scene& scene) {
    const NPC& foe = scene.Meet(scene.hero.Center() + Vector2(36, 0), 0);
    // A few lucky blows would outweigh what most items add.
    scene.hero.inventory[0].crit = -100;
    scene.Use(1800, {36, 0});
    return foe.lifeMax - foe.life;
}

/// How many kinds of projectile and item come into the world while the player strikes.
float CallUpThings(Scene& scene) {
    scene.Meet(scene.hero.Center() + Vector2(36, 0), 0);
    std::set<int> projectiles;
    std::set<int> items;
    for (int tick = 0; tick < 600; tick++) {
        scene.Use(1, {36, 0});
        CollectKinds(Main::projectile, projectiles);
        CollectKinds(Main::item, items);
    }
    return ToFloat(projectiles.size() + items.size());
}

float CallCompanions(Scene& scene) {
    scene.Use(300, {36, 0});
    return Scene::CountThings();
}

float SpendAmmunition(Scene& scene) {
    const Item& quiver = scene.hero.inventory[1];
    const int start = quiver.stack;
    scene.Use(1800, {200, 0});
    return start - quiver.stack;
}

float SpendMana(Scene& scene) {
    const int start = scene.hero.statMana;
    scene.Use(60, {200, 0});
    return start - scene.hero.statMana;
}

float RecoverLife(Scene& scene) {
    scene.hero.statLife = 100;
    scene.Run(900);
    return scene.hero.statLife - 100;
}

float WaitForTheNextPotion(Scene& scene) {
    scene.hero.statLife = 100;
    scene.Run(1, {QuickHeal});
    return scene.hero.buffTime[scene.hero.FindBuffIndex(BuffID::PotionSickness)];
}

float RecoverMana(Scene& scene) {
    scene.hero.statMana = 0;
    scene.Run(60);
    return scene.hero.statMana;
}

float SeeInTheDark(Scene& scene) {
    Lighting::Clear();
    const Point eyes = scene.hero.Center().ToTileCoordinates();
    for (int frame = 0; frame < 24; frame++) {
        scene.Run(1);
        Lighting::LightTiles(eyes.X - 40, eyes.X + 40, eyes.Y - 22, eyes.Y + 22);
    }
    return Lighting::Brightness(eyes.X + 2, eyes.Y);
}

/// A block that grows again.
float DigBlocks(Scene& scene) {
    int dug = 0;
    for (int tick = 0; tick < 900; tick++) {
        const Point cell = (Scene::Feet(2) - Vector2(0, 8)).ToTileCoordinates();
        if (!Main::tile(cell.X, cell.Y).active()) {
            Scene::Fill(2, 0, 1, 1, TileID::Stone);
            dug++;
        }
        scene.Use(1, Scene::Feet(2) - Vector2(0, 8) - scene.hero.Center());
    }
    return dug;
}

/// How many places on the floor are near enough.
float BuildFarAway(Scene& scene) {
    int built = 0;
    for (int column = 2; column < 15; column++) {
        const Vector2 place = Scene::Feet(column) - Vector2(0, 8);
        scene.Use(30, place - scene.hero.Center());
        built += Main::tile(place.ToTileCoordinates().X, place.ToTileCoordinates().Y).active();
    }
    return built;
}

float LeaveThingsLying(Scene& scene) {
    for (const int type : {ItemID::CopperCoin, ItemID::Heart, ItemID::Star, ItemID::Wood}) {
        const Point place = (Scene::Feet(10) - Vector2(0, 16)).ToPoint();
        Item::NewItem({}, place.X, place.Y, 16, 16, type);
    }
    scene.Run(240);
    return Scene::CountThings();
}

float AskThePrice(Scene& scene) {
    Item ware;
    ware.SetDefaults(ItemID::GoldBar);
    int64_t sale = 0;
    int64_t price = 0;
    scene.hero.GetItemExpectedPrice(ware, sale, price);
    return ToFloat(price);
}

float ReadInstruments(Scene&) {
    GUIAccessoryInfo instruments;
    instruments.BuildInfoAccs();
    return instruments.numInfoAccessories;
}

enum class Change { More, Less };
using enum Change;

struct Row {
    float (*deed)(Scene&);
    Change change;
    Items items;
    /// Held, or worn, in both trials.
    Items anyway = {};
};

using namespace ItemID;

constexpr Row kRows[] = {
    {RunAlong, More, {HermesBoots}},
    {RunAlong, More, {SwiftnessPotion}},
    {RunAlong, More, {CookedFish}},
    {DoubleTap, More, {Tabi}},
    {DoubleTap, More, {EoCShield}},
    {JumpUp, More, {CloudinaBottle}},
    {JumpUp, More, {ShinyRedBalloon}},
    {JumpUp, More, {FrogLeg}},
    {JumpUp, More, {RocketBoots}},
    {JumpUp, More, {AngelWings}},
    {PressUp, More, {GravitationPotion}},
    {FallFarAndBeHurt, Less, {LuckyHorseshoe}},
    {FallFarAndBeHurt, Less, {FeatherfallPotion}},
    {FallFarAndBeHurt, Less, {Umbrella}},
    {SlideDownAWall, Less, {ClimbingClaws}},
    {SwimUp, More, {Flipper}},
    {SinkInWater, Less, {WaterWalkingBoots}},
    {SinkInWater, Less, {WaterWalkingPotion}},
    {HoldTheBreath, More, {DivingHelmet}},
    {HoldTheBreath, More, {GillsPotion}},
    {BurnInLava, Less, {LavaCharm}},
    {BurnInLava, Less, {ObsidianSkinPotion}},

    {BeBitten, Less, {IronskinPotion}},
    {BeBitten, Less, {IronHelmet, IronChainmail, IronGreaves}},
    {BeBitten, Less, {WormScarf}},
    {BeBitten, Less, {CrossNecklace}},
    {BePushed, Less, {CobaltShield}},
    {BePoisoned, Less, {Bezoar}},
    {HarmTheBiter, More, {ThornsPotion}},
    {HarmTheBiter, More, {CactusHelmet, CactusBreastplate, CactusLeggings}},
    {HarmTheBiter, More, {TurtleHelmet, TurtleScaleMail, TurtleLeggings}},
    {HarmTheBiter, More, {ChlorophyteMask, ChlorophytePlateMail, ChlorophyteGreaves}},
    {HarmTheBiter, More, {SolarFlareHelmet, SolarFlareBreastplate, SolarFlareLeggings}},
    {HarmTheBiter, More, {StarCloak}},
    {HarmTheBiter, More, {HoneyComb}},
    {HarmTheBiter, More, {SporeSac}},
    {HarmTheBiter, More, {InfernoPotion}},
    {AttractCreatures, More, {BattlePotion}},

    {Strike, More, {WarriorEmblem}, {IronBroadsword}},
    {Strike, More, {SharkToothNecklace}, {IronBroadsword}},
    {Strike, More, {FeralClaws}, {IronBroadsword}},
    {Strike, More, {FlaskofFire}, {IronBroadsword}},
    {Strike, More, {MagmaStone}, {IronBroadsword}},
    {Strike, More, {WrathPotion}, {IronBroadsword}},
    {Strike, More, {ArcheryPotion}, {WoodenBow, WoodenArrow}},
    {Strike, More, {MagicPowerPotion}, {AmethystStaff}},
    {SpendMana, Less, {JungleHat, JungleShirt, JunglePants}, {AmethystStaff}},
    {SpendMana, Less, {MeteorHelmet, MeteorSuit, MeteorLeggings}, {SpaceGun}},
    {SpendAmmunition, Less, {AmmoReservationPotion}, {WoodenBow, WoodenArrow}},
    {SpendAmmunition, Less, {FossilHelm, FossilShirt, FossilPants}, {WoodenBow, WoodenArrow}},
    {CallUpThings, More, {OrichalcumMask, OrichalcumBreastplate, OrichalcumLeggings}, {IronBroadsword}},
    {CallUpThings, More, {TitaniumMask, TitaniumBreastplate, TitaniumLeggings}, {IronBroadsword}},
    {CallUpThings, More, {NebulaHelmet, NebulaBreastplate, NebulaLeggings}, {AmethystStaff}},
    {CallUpThings, More, {SpectreMask, SpectreRobe, SpectrePants}, {AmethystStaff}},
    {CallUpThings, More, {BlackCounterweight}, {WoodYoyo}},
    {CallUpThings, More, {LuckyCoin}, {IronBroadsword}},
    {CallCompanions, More, {SummoningPotion}, {SlimeStaff}},
    {CallCompanions, More, {PygmyNecklace}, {SlimeStaff}},
    {CallCompanions, More, {StardustHelmet, StardustBreastplate, StardustLeggings}},
    {CallCompanions, More, {SquireGreatHelm, SquirePlating, SquireGreaves}, {QueenSpiderStaff}},

    {RecoverLife, More, {RegenerationPotion}},
    {RecoverLife, More, {BandofRegeneration}},
    {RecoverLife, More, {CrimsonHelmet, CrimsonScalemail, CrimsonGreaves}},
    {WaitForTheNextPotion, Less, {PhilosophersStone}, {HealingPotion}},
    {RecoverMana, More, {ManaRegenerationPotion}},
    {RecoverMana, More, {ManaRegenerationBand}},
    {SeeInTheDark, More, {Torch}},
    {SeeInTheDark, More, {ShinePotion}},
    {SeeInTheDark, More, {MiningHelmet}},
    {DigBlocks, More, {MiningPotion}, {CopperPickaxe}},
    {DigBlocks, More, {AncientChisel}, {CopperPickaxe}},
    {BuildFarAway, More, {ExtendoGrip}, {DirtBlock}},
    {LeaveThingsLying, Less, {GoldRing}},
    {LeaveThingsLying, Less, {CelestialMagnet}},
    {LeaveThingsLying, Less, {HeartreachPotion}},
    {LeaveThingsLying, Less, {TreasureMagnet}},
    {AskThePrice, Less, {DiscountCard}},
    {ReadInstruments, More, {GoldWatch}},
    {ReadInstruments, More, {DepthMeter}},
};

float Try(const Row& row, const Items& items) {
    Scene scene(row.anyway, items);
    return row.deed(scene);
}

TEST(EffectsInPlay, WhatIsWornDrunkOrHeldChangesWhatItShould) {
    // Chance moves a result a little, and what an item is worth moves it more.
    constexpr float kLeastShare = 0.04f;
    const BootedGame game;
    const ScopedValue focus(Main::hasFocus, true);
    std::map<std::pair<float (*)(Scene&), Items>, float> results;
    for (const Row& row : kRows) {
        const auto [known, isNew] = results.try_emplace({row.deed, row.anyway});
        if (isNew) {
            known->second = Try(row, {});
        }
        const float without = known->second;
        const float with = Try(row, row.items);
        const float gain = (with - without) * (row.change == More ? 1 : -1);
        EXPECT_GT(gain, Abs(without) * kLeastShare)
            << Lang::GetItemNameValue(row.items[0]) << ": " << without << " without, " << with << " with";
    }
}

} // namespace
} // namespace sod
