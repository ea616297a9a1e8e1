// The pools, registries and tables that the rules of the game read.
#include "features/bestiary/BestiaryDatabase.h"
#include "features/creative/CreativeItemSacrificesCatalog.h"
#include "features/tileentities/TileEntity.h"
#include "game/loop/Menu.h"
#include "game/startup/Startup.h"
#include "game/state/InterfaceState.h"
#include "game/state/ItemAnimations.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/PropertyTables.h"
#include "game/state/TypeProperties.h"
#include "items/CombatText.h"
#include "items/ContentSamples.h"
#include "items/Item.h"
#include "items/ItemPool.h"
#include "items/chests/Chest.h"
#include "items/recipes/Recipe.h"
#include "items/shops/CustomCurrencyManager.h"
#include "npc/NPCPool.h"
#include "npc/loot/ItemDropDatabase.h"
#include "player/PlayerPool.h"
#include "player/movement/WingStatsInitializer.h"
#include "projectile/Projectile.h"
#include "projectile/ProjectilePool.h"
#include "render/particles/Dust.h"
#include "render/particles/GorePool.h"
#include "render/particles/Rain.h"
#include "render/sky/Cloud.h"
#include "render/tiles/Animation.h"
#include "ui/interface/PopupText.h"
#include "world/objects/TileObjectData.h"
#include "world/wiring/Wiring.h"

namespace sod::Main {
namespace {

/// Held pointing away from the player.
constexpr int kStaffs[] = {
    ItemID::UnholyTrident,
    ItemID::BeamSword,
    ItemID::FrostStaff,
    ItemID::AmethystStaff,
    ItemID::TopazStaff,
    ItemID::SapphireStaff,
    ItemID::EmeraldStaff,
    ItemID::RubyStaff,
    ItemID::DiamondStaff,
    ItemID::NettleBurst,
    ItemID::StaffofEarth,
    ItemID::PoisonStaff,
    ItemID::RodofDiscord,
    ItemID::ShadowbeamStaff,
    ItemID::InfernoFork,
    ItemID::SpectreStaff,
    ItemID::BatScepter,
    ItemID::Razorpine,
    ItemID::BlizzardStaff,
    ItemID::VenomStaff,
    ItemID::MeteorStaff,
    ItemID::SoulDrain,
    ItemID::CrystalVileShard,
    ItemID::CrystalSerpent,
    ItemID::Toxikarp,
    ItemID::AmberStaff,
    ItemID::NebulaArcanum,
    ItemID::MoonlordTurretStaff,
    ItemID::RainbowCrystalStaff,
    ItemID::SkyFracture,
    ItemID::BookStaff,
    ItemID::ApprenticeStaffT3,
    ItemID::ThunderStaff,
    ItemID::PrincessWeapon,
};

// Gives each entry its own index, so that an entity at hand also tells which slot it occupies.
// Initialize_Entities calls this after clearing the pools, so the numbers are written into the
// fresh entries.
template <class Pool>
void NumberSlots(Pool& pool) {
    for (int slot = 0; slot < pool.size(); slot++) {
        pool[slot].whoAmI = slot;
    }
}

// Builds the way back from an armour slot to the item that fills it, by giving a sample of each
// type its defaults and reading its slots. A slot of 0 or less means that the item is not worn
// there. If two types share a slot, the higher type number wins, because it is written last.
void Initialize_Items() {
    for (int type = 0; type < ItemID::Count; type++) {
        Item sample;
        sample.SetDefaults(type);
        if (sample.headSlot > 0) {
            Item::headType[sample.headSlot] = type;
        }
        if (sample.bodySlot > 0) {
            Item::bodyType[sample.bodySlot] = type;
        }
        if (sample.legSlot > 0) {
            Item::legType[sample.legSlot] = type;
        }
    }
    // Only sets flags; the entries of types outside the list are left as they are.
    for (const int type : kStaffs) {
        Item::staff[type] = true;
    }
    Item::claw[ItemID::BladedGlove] = true;
}

void InitializeProjectileKinds() {
    constexpr int kHookStyle = 7;
    for (int type = 1; type < ProjectileID::Count; type++) {
        Projectile sample;
        sample.SetDefaults(type);
        // Adds to the tables without clearing them: a flag that is already set stays set, even if
        // the sample's defaults do not call for it.
        projHostile[type] |= sample.hostile;
        projHook[type] |= sample.aiStyle == kHookStyle;
    }
}

} // namespace

// Returns the shared pools to their empty state and numbers their slots. Rain and popup text
// belong to the current user's state, so they are reset through it and not as shared pools.
void Initialize_Entities() {
    menuItemScale.Fill(0.8f);
    Dust::Reset();
    item.Clear();
    npc.Reset();
    player.Reset();
    projectile.Clear();
    NumberSlots(item);
    NumberSlots(npc);
    NumberSlots(projectile);
    gore.Clear();
    LocalUserGameState::Current().rain.Reset();
    cloud.Clear();
    combatText.Clear();
    LocalUserGameState::Current().popupText.Reset();
}

// Each call sets up a registry of its own, and no result is passed from one to the next here.
void Initialize_Registries() {
    CustomCurrencyManager::Initialize();
    WingStatsInitializer::Load();
    TileObjectData::Initialize();
    Animation::Initialize();
    Chest::Initialize();
    Wiring::Initialize();
    TileEntity::InitializeAll();
    Projectile::InitializeStaticThings();
    InitializeItemAnimations();
}

// The order follows the data. The bestiary is populated before its sorting numbers are rebuilt
// from it, and the drops are populated before they are merged into it. The overrides come after
// the merge, so they act on entries that already have their drops.
void Initialize_Databases() {
    BestiaryDB = std::make_shared<BestiaryDatabase>();
    BestiaryDatabaseNPCsPopulator::Populate(*BestiaryDB);
    ContentSamples::RebuildBestiarySortingIDsByBestiaryDatabaseContents(*BestiaryDB);
    ItemDropsDB = std::make_shared<ItemDropDatabase>();
    ItemDropsDB->Populate();
    BestiaryDB->Merge(*ItemDropsDB);
    BestiaryDatabaseNPCsPopulator::AddDropOverrides(*BestiaryDB);
    // Built from this very database, so whoever replaces ItemDropsDB must also make a new solver.
    ItemDropSolver = std::make_shared<ItemDropResolver>(*ItemDropsDB);
    CreativeItemSacrificesCatalog::Instance().Initialize();
}

// The projectile pass adds to what its tables hold, so anything that assigns those tables afresh
// has to run before it, not after.
void Initialize_TypeTables() {
    Initialize_TileAndNPCData1();
    Initialize_TileAndNPCData2();
    Initialize_Items();
    InitializeProjectileKinds();
}

void Initialize_Recipes() {
    constexpr int kRecipeRowHeight = 65;
    // A new list with an entry for every possible recipe replaces the old one, so the setup below
    // starts from blank recipes.
    recipe = List<Recipe>(Recipe::maxRecipes);
    for (int slot = 0; slot < Recipe::maxRecipes; slot++) {
        // Rows start 65 apart, one below the other: slot 0 at 0, slot 3 at 195.
        availableRecipeY[slot] = ToFloat(kRecipeRowHeight * slot);
    }
    Recipe::SetupRecipes();
    // Has to follow SetupRecipes, since it corrects the sample items once the recipes exist.
    ContentSamples::FixItemsAfterRecipesAreAdded();
}

} // namespace sod::Main
