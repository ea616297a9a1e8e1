/*
 * Defines the game's achievements as a table and turns it into live objects at startup. Small
 * factory functions make the conditions of each row, and Load registers an achievement per row,
 * attaches its conditions, picks what its progress display shows and then reads the stored state.
 * From there on, reports and direct calls complete conditions, and the manager passes each
 * finished achievement to OnAchievementCompleted, which tells the player. The order inside Load
 * matters, because trackers need attached conditions and stored progress needs registered
 * achievements.
 */
#include "game/achievements/AchievementInitializer.h"

#include "content/ids/AchievementHelperID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/NPCID.h"
#include "content/ids/TileID.h"
#include "content/localization/Language.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementManager.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/PlatformAwardNotifier.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/chat/TagHandlers.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

/// What the list shows of an achievement that takes its time.
enum class Progress { None, OfCounter, OfConditions };

using Condition = std::shared_ptr<AchievementCondition>;

// One row of the table, used up by Load, which moves the conditions out into the achievement. The
// name serves as the key in the manager, as part of the localization keys (TIMBER leads to
// Achievements.TIMBER_Name and Achievements.TIMBER_Description) and in lookups by other code, so
// renaming a row means changing its texts and those lookups too.
struct Definition {
    // A view is enough here because the rows use string literals, and Achievement makes its own
    // copy.
    std::string_view name;
    AchievementCategory category;
    // Independent of the row's position: SLIPPERY_SHINOBI has icon 46 but stands between 38 and
    // 39. Moving a row therefore must not change this number.
    int icon;
    // All of these must be met, in whatever order they happen. Names must differ within one row,
    // because GetCondition returns the first match.
    std::vector<Condition> conditions;
    // OfCounter tracks the first condition, so a row that uses it must put its counter there. Rows
    // that leave this out show no progress, even with several conditions, as STAR_DESTROYER does
    // with its four.
    Progress progress = Progress::None;
};

// Each of these is met by any one of its ids.
Condition PickUp(const std::vector<int>& itemIds) {
    // The condition copies the ids, so the temporary vector that a row passes in may go away
    // afterwards. The first id becomes part of the stored name; further ids can be appended
    // without changing it.
    return std::make_shared<ReportedCondition>(AchievementReport::ItemPickup, itemIds);
}

// Reacts to craft reports alone: picking up a MoltenPickaxe does not meet MINER_FOR_FIRE. Since
// the name is built with the same prefix as for pickups, a row must not hold a Craft and a PickUp
// that start with the same id, or the two would share one name.
Condition Craft(const std::vector<int>& itemIds) {
    return std::make_shared<ReportedCondition>(AchievementReport::ItemCraft, itemIds);
}

Condition Kill(const std::vector<int>& npcNetIds) {
    // The ids are compared as plain numbers with what is passed to AchievementManager::Report, so
    // both sides must use the same kind of id. For WORM_FODDER a report of the head, the body or
    // the tail is enough, as all three sit in one condition.
    return std::make_shared<ReportedCondition>(AchievementReport::NPCKilled, npcNetIds);
}

Condition Mine(const std::vector<int>& tileTypes) {
    // One matching tile suffices. Chlorophyte is listed in both OOO_SHINY and PHOTOSYNTHESIS, so
    // its report can meet a condition in each.
    return std::make_shared<ReportedCondition>(AchievementReport::TileDestroyed, tileTypes);
}

Condition Event(int eventId) {
    // Braces make a vector with eventId as its only element; parentheses would make one of eventId
    // zeros. The vector lives until make_shared returns, by which time the condition has copied
    // it.
    return std::make_shared<ReportedCondition>(AchievementReport::ProgressionEvent, std::vector{eventId});
}

Condition Flag(const char* name) {
    // A plain condition waits for no report, so AchievementManager::Report passes it by. Code that
    // knows both names has to fetch it and call Complete. The name needs to be unique only within
    // its row, which is why many rows can use "Use" or "Reach".
    return std::make_shared<AchievementCondition>(name);
}

Condition Count(const char* name, float maxValue) {
    // The tracker type marks the value as a whole number, though it is kept as a float. A float
    // holds whole numbers exactly up to 16777216, so steps of one still register at the largest
    // count used here, 10000.
    return std::make_shared<CountingCondition>(name, TrackerType::Int, maxValue);
}

Condition Amount(const char* name, float maxValue) {
    // Differs from Count only in the tracker type, which marks the value as one with fractions.
    // The maximum must be in the same unit as the amounts that callers add, since Add sums them
    // without any conversion.
    return std::make_shared<CountingCondition>(name, TrackerType::Float, maxValue);
}

/// In the order of the stored file, and of the lists.
std::vector<Definition> Definitions() {
    using enum AchievementCategory;
    namespace Events = AchievementHelperID::Events;
    // Ids inside one condition are alternatives, while separate conditions are all required.
    // BUCKETS_OF_BOLTS has three conditions: either Zazirurad or Doderevudi meets the first, and
    // the other two need their own kills, so its progress runs from 0 to 3. DUNGEON_HEIST needs
    // both the key and the chest event. Every call builds new conditions, so rows never share one:
    // a report of KingSlime meets separate conditions in SLIPPERY_SHINOBI, GELATIN_WORLD_TOUR and
    // SLAYER_OF_WORLDS. Inserting or moving a row shifts the Id of those after it, which changes
    // how lists sort.
    return {
        {"TIMBER",
         Collector,
         0,
         {PickUp({ItemID::Wood, ItemID::Ebonwood, ItemID::PalmWood, ItemID::RichMahogany, ItemID::BorealWood,
                  ItemID::DynastyWood, ItemID::Pearlwood, ItemID::Shadewood, ItemID::SpookyWood, ItemID::AshWood})}},
        {"BENCHED", Collector, 88, {Craft({ItemID::Sets::Workbenches.begin(), ItemID::Sets::Workbenches.end()})}},
        {"NO_HOBO", Explorer, 1, {Event(Events::NPCMovedIn)}},
        {"OBTAIN_HAMMER",
         Collector,
         2,
         {PickUp({ItemID::VortexHammer,
                  ItemID::BorealWoodHammer,
                  ItemID::AshWoodHammer,
                  ItemID::CopperHammer,
                  ItemID::EbonwoodHammer,
                  ItemID::GoldHammer,
                  ItemID::IronHammer,
                  ItemID::LeadHammer,
                  ItemID::NebulaHammer,
                  ItemID::PaladinsHammer,
                  ItemID::PalmWoodHammer,
                  ItemID::PearlwoodHammer,
                  ItemID::PlatinumHammer,
                  ItemID::RichMahoganyHammer,
                  ItemID::ShadewoodHammer,
                  ItemID::SilverHammer,
                  ItemID::SolarFlareHammer,
                  ItemID::TinHammer,
                  ItemID::TungstenHammer,
                  ItemID::WoodenHammer,
                  ItemID::Pwnhammer,
                  ItemID::TheBreaker,
                  ItemID::FleshGrinder,
                  ItemID::Rockfish,
                  ItemID::Hammush,
                  ItemID::ChlorophyteWarhammer,
                  ItemID::ChlorophyteJackhammer,
                  ItemID::StardustHammer,
                  ItemID::MeteorHamaxe,
                  ItemID::MoltenHamaxe,
                  ItemID::SpectreHamaxe,
                  ItemID::LunarHamaxeNebula,
                  ItemID::LunarHamaxeSolar,
                  ItemID::LunarHamaxeStardust,
                  ItemID::LunarHamaxeVortex,
                  ItemID::BloodHamaxe,
                  ItemID::TheAxe})}},
        {"OOO_SHINY",
         Explorer,
         4,
         {Mine({TileID::Copper, TileID::Iron, TileID::Silver, TileID::Gold, TileID::Tin, TileID::Lead, TileID::Tungsten,
                TileID::Platinum, TileID::Demonite, TileID::Crimtane, TileID::Hellstone, TileID::Cobalt,
                TileID::Mythril, TileID::Adamantite, TileID::Palladium, TileID::Orichalcum, TileID::Titanium,
                TileID::Chlorophyte})}},
        {"HEART_BREAKER", Explorer, 3, {Mine({TileID::Heart})}},
        {"HEAVY_METAL", Collector, 5, {PickUp({ItemID::IronAnvil, ItemID::LeadAnvil})}},
        {"I_AM_LOOT", Explorer, 6, {Flag("Peek")}},
        {"STAR_POWER", Collector, 7, {Flag("Use")}},
        {"HOLD_ON_TIGHT", Collector, 8, {Flag("Equip")}},
        {"EYE_ON_YOU", Slayer, 9, {Kill({NPCID::VazarUdivora})}},
        {"SMASHING_POPPET", Explorer, 10, {Event(Events::SmashShadowOrb)}},
        {"WORM_FODDER",
         Slayer,
         11,
         {Kill({NPCID::EaterofWorldsHead, NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail})}},
        {"MASTERMIND", Slayer, 12, {Kill({NPCID::ZezavorEzavovi})}},
        {"WHERES_MY_HONEY", Explorer, 13, {Flag("Reach")}},
        {"STING_OPERATION", Slayer, 14, {Kill({NPCID::QueenBee})}},
        {"BONED", Slayer, 15, {Kill({NPCID::SkeletronHead})}},
        {"DUNGEON_HEIST", Explorer, 16, {PickUp({ItemID::GoldenKey}), Event(Events::UnlockedGoldenChest)}},
        {"ITS_GETTING_HOT_IN_HERE", Explorer, 17, {Flag("Reach")}},
        {"MINER_FOR_FIRE", Collector, 18, {Craft({ItemID::MoltenPickaxe})}},
        {"STILL_HUNGRY", Slayer, 19, {Kill({NPCID::WallofFlesh, NPCID::WallofFleshEye})}},
        {"ITS_HARD", Explorer, 20, {Event(Events::StartHardmode)}},
        {"BEGONE_EVIL", Explorer, 21, {Event(Events::SmashDemonAltar)}},
        {"EXTRA_SHINY",
         Explorer,
         22,
         {Mine({TileID::Cobalt, TileID::Mythril, TileID::Adamantite, TileID::Palladium, TileID::Orichalcum,
                TileID::Titanium})}},
        {"HEAD_IN_THE_CLOUDS", Collector, 23, {Flag("Equip")}},
        {"LIKE_A_BOSS",
         Collector,
         24,
         {PickUp({ItemID::Abeemination, ItemID::BloodySpine, ItemID::ClothierVoodooDoll, ItemID::GuideVoodooDoll,
                  ItemID::LihzahrdPowerCell, ItemID::MechdusaSummon, ItemID::MechanicalSkull, ItemID::MechanicalEye,
                  ItemID::MechanicalWorm, ItemID::SlimeCrown, ItemID::SuspiciousLookingEye, ItemID::WormFood,
                  ItemID::CelestialSigil, ItemID::DeerThing, ItemID::EmpressButterfly, ItemID::QueenSlimeCrystal,
                  ItemID::TruffleWorm})}},
        {"BUCKETS_OF_BOLTS",
         Slayer,
         25,
         {Kill({NPCID::Zazirurad, NPCID::Doderevudi}), Kill({NPCID::ZirarozodUdore}), Kill({NPCID::TheDestroyer})},
         Progress::OfConditions},
        {"DRAX_ATTAX", Collector, 26, {Craft({ItemID::Drax, ItemID::PickaxeAxe})}},
        {"PHOTOSYNTHESIS", Explorer, 27, {Mine({TileID::Chlorophyte})}},
        {"GET_A_LIFE", Explorer, 28, {Flag("Use")}},
        {"THE_GREAT_SOUTHERN_PLANTKILL", Slayer, 29, {Kill({NPCID::Dezazudi})}},
        {"TEMPLE_RAIDER", Collector, 30, {Event(Events::TempleRaider)}},
        {"LIHZAHRDIAN_IDOL", Slayer, 31, {Kill({NPCID::Golem})}},
        {"ROBBING_THE_GRAVE",
         Explorer,
         32,
         {PickUp({ItemID::PaladinsHammer, ItemID::PaladinsShield, ItemID::BlackBelt, ItemID::Tabi, ItemID::RifleScope,
                  ItemID::SniperRifle, ItemID::SWATHelmet, ItemID::TacticalShotgun, ItemID::RocketLauncher,
                  ItemID::SpectreStaff, ItemID::InfernoFork, ItemID::ShadowbeamStaff, ItemID::WispinaBottle,
                  ItemID::MagnetSphere, ItemID::Keybrand, ItemID::Kraken, ItemID::MaceWhip})}},
        {"BIG_BOOTY", Explorer, 33, {Event(Events::UnlockedBiomeChest)}},
        {"FISH_OUT_OF_WATER", Slayer, 34, {Kill({NPCID::DukeFishron})}},
        {"OBSESSIVE_DEVOTION", Slayer, 35, {Kill({NPCID::CultistBoss})}},
        {"STAR_DESTROYER",
         Slayer,
         36,
         {Kill({NPCID::LunarTowerSolar}), Kill({NPCID::LunarTowerVortex}), Kill({NPCID::LunarTowerNebula}),
          Kill({NPCID::LunarTowerStardust})}},
        {"CHAMPION_OF_SODHAVEN", Slayer, 37, {Kill({NPCID::MoonLordCore})}},
        {"BLOODBATH", Explorer, 38, {Event(Events::BloodMoonEnd)}},
        {"SLIPPERY_SHINOBI", Slayer, 46, {Kill({NPCID::KingSlime})}},
        {"GOBLIN_PUNTER", Slayer, 39, {Event(Events::InvasionDefeatedGoblins)}},
        {"WALK_THE_PLANK", Slayer, 41, {Event(Events::InvasionDefeatedPirates)}},
        {"KILL_THE_SUN", Explorer, 40, {Event(Events::EclipseEnd)}},
        {"DO_YOU_WANT_TO_SLAY_A_SNOWMAN", Slayer, 42, {Event(Events::InvasionDefeatedSnowman)}},
        {"TIN_FOIL_HATTER", Slayer, 43, {Event(Events::InvasionDefeatedMartians)}},
        {"BALEFUL_HARVEST", Slayer, 44, {Event(Events::PumpkinMoonWave15)}},
        {"ICE_SCREAM", Slayer, 45, {Event(Events::FrostMoonWave15)}},
        {"STICKY_SITUATION", Explorer, 47, {Event(Events::SurvivedSlimeRain)}},
        {"REAL_ESTATE_AGENT", Challenger, 48, {Event(Events::HousedAllNPCs)}},
        {"NOT_THE_BEES", Challenger, 49, {Flag("Use")}},
        {"JEEPERS_CREEPERS", Explorer, 50, {Flag("Reach")}},
        {"FUNKYTOWN", Explorer, 51, {Flag("Reach")}},
        {"INTO_ORBIT", Explorer, 52, {Flag("Reach")}},
        {"ROCK_BOTTOM", Explorer, 53, {Flag("Reach")}},
        {"MECHA_MAYHEM", Challenger, 54, {Event(Events::DefeatedMechaMayhem)}},
        {"GELATIN_WORLD_TOUR",
         Challenger,
         55,
         {Kill({NPCID::BabySlime}),         Kill({NPCID::BlackSlime}),      Kill({NPCID::BlueSlime}),
          Kill({NPCID::CorruptSlime}),      Kill({NPCID::DungeonSlime}),    Kill({NPCID::GreenSlime}),
          Kill({NPCID::IceSlime}),          Kill({NPCID::IlluminantSlime}), Kill({NPCID::JungleSlime}),
          Kill({NPCID::KingSlime}),         Kill({NPCID::LavaSlime}),       Kill({NPCID::MotherSlime}),
          Kill({NPCID::PurpleSlime}),       Kill({NPCID::RainbowSlime}),    Kill({NPCID::RedSlime}),
          Kill({NPCID::Slimeling}),         Kill({NPCID::Slimer2}),         Kill({NPCID::SpikedIceSlime}),
          Kill({NPCID::SpikedJungleSlime}), Kill({NPCID::UmbrellaSlime}),   Kill({NPCID::YellowSlime}),
          Kill({NPCID::ToxicSludge}),       Kill({NPCID::Crimslime}),       Kill({NPCID::Pinky})},
         Progress::OfConditions},
        {"FASHION_STATEMENT", Collector, 56, {Flag("Equip")}},
        {"VEHICULAR_MANSLAUGHTER", Slayer, 57, {Flag("Hit")}},
        {"BULLDOZER", Challenger, 58, {Count("Pick", 10000)}, Progress::OfCounter},
        {"THERE_ARE_SOME_WHO_CALL_HIM", Slayer, 59, {Kill({NPCID::Tim})}},
        {"DECEIVER_OF_FOOLS", Slayer, 60, {Kill({NPCID::Nymph})}},
        {"SWORD_OF_THE_HERO", Collector, 61, {PickUp({ItemID::HavenBlade})}},
        {"LUCKY_BREAK", Challenger, 62, {Flag("Hit")}},
        {"THROWING_LINES", Challenger, 63, {Flag("Use")}},
        {"DYE_HARD", Collector, 64, {Flag("Equip")}},
        {"SICK_THROW", Collector, 86, {PickUp({ItemID::Sodhavener})}},
        {"FREQUENT_FLYER", Challenger, 65, {Amount("Pay", 10000)}, Progress::OfCounter},
        {"THE_CAVALRY", Collector, 66, {Flag("Equip")}},
        {"COMPLETELY_AWESOME", Collector, 67, {PickUp({ItemID::Minishark})}},
        {"TIL_DEATH", Slayer, 68, {Kill({NPCID::TheGroom})}},
        {"ARCHAEOLOGIST", Slayer, 69, {Kill({NPCID::DoctorBones})}},
        {"PRETTY_IN_PINK", Slayer, 70, {Kill({NPCID::Pinky})}},
        {"RAINBOWS_AND_UNICORNS", Challenger, 71, {Flag("Use")}},
        {"YOU_AND_WHAT_ARMY", Challenger, 72, {Flag("Spawn")}},
        {"PRISMANCER", Collector, 73, {PickUp({ItemID::RainbowRod})}},
        {"IT_CAN_TALK", Explorer, 74, {Event(Events::TruffleMovedIn)}},
        {"WATCH_YOUR_STEP", Explorer, 75, {Flag("Hit")}},
        {"MARATHON_MEDALIST", Challenger, 76, {Amount("Move", 1106688)}, Progress::OfCounter},
        {"GLORIOUS_GOLDEN_POLE", Collector, 77, {PickUp({ItemID::GoldenFishingRod})}},
        {"SERVANT_IN_TRAINING", Challenger, 78, {Flag("Finish")}},
        {"GOOD_LITTLE_SLAVE", Challenger, 79, {Count("Finish", 10)}, Progress::OfCounter},
        {"TROUT_MONKEY", Challenger, 80, {Count("Finish", 25)}, Progress::OfCounter},
        {"FAST_AND_FISHIOUS", Challenger, 81, {Count("Finish", 50)}, Progress::OfCounter},
        {"SUPREME_HELPER_MINION", Challenger, 82, {Count("Finish", 200)}, Progress::OfCounter},
        {"TOPPED_OFF", Challenger, 83, {Flag("Use")}},
        {"SLAYER_OF_WORLDS",
         Challenger,
         84,
         {Kill({NPCID::EaterofWorldsHead, NPCID::EaterofWorldsBody, NPCID::EaterofWorldsTail}),
          Kill({NPCID::WallofFlesh, NPCID::WallofFleshEye}), Kill({NPCID::Zazirurad, NPCID::Doderevudi}),
          Kill({NPCID::VazarUdivora}), Kill({NPCID::ZezavorEzavovi}), Kill({NPCID::SkeletronHead}),
          Kill({NPCID::KingSlime}), Kill({NPCID::QueenBee}), Kill({NPCID::TheDestroyer}), Kill({NPCID::ZirarozodUdore}),
          Kill({NPCID::Dezazudi}), Kill({NPCID::Golem}), Kill({NPCID::CultistBoss}), Kill({NPCID::MoonLordCore}),
          Kill({NPCID::DukeFishron})},
         Progress::OfConditions},
        {"YOU_CAN_DO_IT", Explorer, 85, {Event(Events::DayStart)}},
        {"MATCHING_ATTIRE", Collector, 87, {Flag("Equip")}},
        {"DEFEAT_EMPRESS_OF_LIGHT", Slayer, 90, {Kill({NPCID::HallowBoss})}},
        {"DEFEAT_QUEEN_SLIME", Slayer, 89, {Kill({NPCID::QueenSlimeBoss})}},
        {"DEFEAT_DREADNAUTILUS", Slayer, 93, {Kill({NPCID::BloodNautilus})}},
        {"DEFEAT_OLD_ONES_ARMY_TIER3", Slayer, 94, {Event(Events::DefeatedOldOnesArmyDifficulty3)}},
        {"GET_ZENITH", Collector, 91, {PickUp({ItemID::Zenith})}},
        {"GET_HAVENSPARK_BOOTS", Collector, 98, {PickUp({ItemID::HavensparkBoots})}},
        {"FLY_A_KITE_ON_A_WINDY_DAY", Challenger, 95, {Flag("Use")}},
        {"FOUND_GRAVEYARD", Explorer, 102, {Flag("Reach")}},
        {"GO_LAVA_FISHING", Challenger, 101, {Flag("Do")}},
        {"TURN_GNOME_TO_STATUE", Challenger, 96, {Event(Events::TurnGnomeToStatue)}},
        {"TALK_TO_NPC_AT_MAX_HAPPINESS", Challenger, 97, {Flag("Do")}},
        {"PET_THE_PET", Challenger, 100, {Flag("Do")}},
        {"FIND_A_FAIRY", Explorer, 92, {Flag("Do")}},
        {"THROW_A_PARTY", Challenger, 99, {Event(Events::ThrowAParty)}},
        {"DIE_TO_DEAD_MANS_CHEST", Challenger, 103, {Flag("Do")}},
        {"DEFEAT_RURUZEDIV", Slayer, 104, {Kill({NPCID::Ruruzediv})}},
        {"GET_GOLDEN_DELIGHT", Collector, 105, {PickUp({ItemID::GoldenDelight})}},
        {"DRINK_BOTTLED_WATER_WHILE_DROWNING", Challenger, 106, {Flag("Use")}},
        {"GET_CELL_PHONE", Collector, 107, {PickUp({ItemID::CellPhone})}},
        {"GET_ANKH_SHIELD", Collector, 108, {PickUp({ItemID::AnkhShield})}},
        {"GAIN_TORCH_GODS_FAVOR", Slayer, 109, {Flag("Use")}},
        {"PLAY_ON_A_SPECIAL_SEED", Explorer, 110, {Flag("Do")}},
        {"ALL_TOWN_SLIMES", Challenger, 111, {Event(Events::HousedAllTownSlimes)}},
        {"TRANSMUTE_ITEM", Explorer, 112, {Event(Events::TransmuteItem)}},
        {"PURIFY_ENTIRE_WORLD", Challenger, 113, {Flag("Do")}},
        {"TO_INFINITY_AND_BEYOND", Challenger, 114, {Flag("Do")}},
    };
}

// Runs through the manager's event, after the manager has called Save. It is called once per
// finished achievement, so a single report that finishes two of them writes two chat lines.
void OnAchievementCompleted(Achievement& achievement) {
    Main::NewText(Language::GetText("Achievements.Completed").Format(AchievementTagHandler::GenerateTag(achievement)));
    // Achievements can finish together, for instance when one kill completes several. The sound is
    // not started again while it is still active, so they do not play it on top of itself.
    if (SoundEngine::FindActiveSound(SoundID::AchievementComplete) == nullptr) {
        SoundEngine::PlayTrackedSound(SoundID::AchievementComplete);
    }
    // Matches the row by its name, so renaming BULLDOZER in the table would silently stop this
    // trigger.
    if (achievement.Name == "BULLDOZER") {
        PlatformAwardNotifierUtility::NoteTriggerForPlayer(Main::LocalPlayer(), eTrigger::RemovedLotsOfTiles);
    }
}

} // namespace

// Meant to run once: a second call with the achievements still registered would throw in Register
// at the first row, because TIMBER is already there. After the early return the manager stays
// empty, and its Save then writes nothing.
void AchievementInitializer::Load() {
    if (Main::NetHostOnly()) {
        return;
    }
    AchievementManager& achievements = Main::Achievements();
    // Has to be set before the manager's Load below, which also loads the user's own data if there
    // is a user.
    achievements.User = LocalUser::Active;
    for (Definition& definition : Definitions()) {
        // The name is checked for duplicates here, so a repeated row stops startup with an
        // exception. Rows are constructed in table order, which gives them rising Ids.
        Achievement& achievement =
            achievements.Register(std::make_unique<Achievement>(definition.name), definition.icon);
        achievement.Category = definition.category;
        for (Condition& condition : definition.conditions) {
            // Each condition gets its listener here, before anything can complete it. The row's
            // pointer is empty afterwards.
            achievement.AddCondition(std::move(condition));
        }
        // Comes after the loop because UseTrackerFromCondition looks the condition up by name at
        // once and keeps the pointer. Called earlier, it would find nothing and the achievement
        // would show no progress. For BULLDOZER the name is "Pick", with a maximum of 10000.
        if (definition.progress == Progress::OfCounter) {
            achievement.UseTrackerFromCondition(achievement.Conditions().front()->Name);
        } else if (definition.progress == Progress::OfConditions) {
            achievement.UseConditionsCompletedTracker();
        }
    }
    // Stored progress can only be matched to achievements that exist, so the whole table is
    // registered first.
    achievements.Load();
    // Added after reading, and AchievementCondition::Load raises no event either, so achievements
    // finished in an earlier session are not announced again.
    achievements.OnAchievementCompleted.Add(OnAchievementCompleted);
    // Runs last, when the achievements and their stored state are in place.
    AchievementsHelper::Initialize();
}

} // namespace sod
