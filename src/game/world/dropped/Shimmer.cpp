// What shimmer makes of the items that sink into it.
#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemSets.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/achievements/TownAchievements.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/OwnPlayers.h"
#include "game/entities/PlayerPool.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/state/WorldTime.h"
#include "game/world/WorldEvents.h"
#include "game/world/dropped/Lifecycle.h"
#include "game/world/dropped/Reservation.h"
#include "game/world/dropped/ShimmerTransforms.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// What the message `ShimmerActions` asks for.
enum ShimmerAction { ShowEffect, GrantCoinLuck, FadeInNPC };

constexpr float kSoakPerTick = 0.01f;
constexpr float kSoakedThrough = 0.9f;
constexpr int kMostCrittersAtOnce = 50;

constexpr std::pair<int, int> kFinalUpgrades[] = {
    {ItemID::Clentaminator, ItemID::Clentaminator2},
    {ItemID::RodofDiscord, ItemID::RodOfHarmony},
    {ItemID::BottomlessBucket, ItemID::BottomlessShimmerBucket},
    {ItemID::BottomlessShimmerBucket, ItemID::BottomlessBucket},
};

constexpr Array kBrickByMoonPhase{ItemID::HeavenforgeBrick,   ItemID::LunarRustBrick,  ItemID::AstraBrick,
                                  ItemID::DarkCelestialBrick, ItemID::MercuryBrick,    ItemID::StarRoyaleBrick,
                                  ItemID::CryocoreBrick,      ItemID::CosmicEmberBrick};

int GetShimmerEquivalentType(const Item& item) {
    const int countsAs = ItemID::Sets::ShimmerCountsAsItem[item.type];
    return countsAs != -1 ? countsAs : item.type;
}

/// How many times the item's recipe can be undone, or -1 if it has none.
int FindDecraftAmount(const Item& item) {
    const int recipe = ShimmerTransforms::GetDecraftingRecipeIndex(GetShimmerEquivalentType(item));
    return recipe < 0 ? -1 : Div(item.stack, Main::recipe[recipe].createItem.stack);
}

/// The other item that this one simply becomes, or none.
int CounterpartOf(const Item& item) {
    const int type = GetShimmerEquivalentType(item);
    for (const auto& [from, to] : kFinalUpgrades) {
        if (from == type && NPC::downedMoonlord) {
            return to;
        }
    }
    if (type == ItemID::LunarBrick) {
        return kBrickByMoonPhase.IndexInRange(Main::moonPhase) ? kBrickByMoonPhase[Main::moonPhase]
                                                               : ItemID::MercuryBrick;
    }
    if (item.createTile == TileID::MusicBoxes) {
        return ItemID::MusicBox;
    }
    return Max(ItemID::None, ItemID::Sets::ShimmerTransformToItem[type]);
}

void SendAction(ShimmerAction action, Vector2 at, int amount = 0) {
    NetMessage::SendData(MessageID::ShimmerActions, -1, -1, {}, action, ToInt(at.X), ToInt(at.Y), amount);
}

void SyncShimmeredItem(int slot) {
    NetMessage::SendData(MessageID::SyncItemsWithShimmer, -1, -1, {}, slot, 1);
}

bool IsSpawned(int npcIndex) {
    return npcIndex >= 0 && npcIndex < Main::maxNPCs;
}

void FadeIn(int npcIndex) {
    Main::npc[npcIndex].shimmerTransparency = 1;
    NetMessage::SendData(MessageID::ShimmerActions, -1, -1, {}, FadeInNPC, npcIndex);
}

void Soak(Item& item) {
    item.shimmerTime = item.stack > 0 ? 1.0f : 0.0f;
    item.wet = true;
    item.shimmerWet = true;
    item.velocity *= 0.1f;
}

void WishForLuck(Item& coins, int coinType) {
    const int counted = coinType == ItemID::PlatinumCoin ? Min(coins.stack, 1) : coins.stack;
    const int worth = counted * CoinWorth(coinType);
    ForEachOwnPlayer([&](Player& player) { player.AddCoinLuck(coins.Center(), worth); });
    SendAction(GrantCoinLuck, coins.Center(), worth);
    coins.TurnToAir();
}

void Become(Item& item, int type) {
    const int stack = item.stack;
    item.SetDefaults(type);
    item.stack = stack;
    item.shimmered = true;
}

void HatchRainbowSlime(Item& balloon) {
    NPC::unlockedSlimeRainbowSpawn = true;
    Main::BroadcastWorldData();
    const Vector2 center = balloon.Center();
    const int slime =
        NPC::NewNPC(balloon.GetNPCSource_FromThis(), ToInt(center.X) + 4, ToInt(center.Y), NPCID::TownSlimeRainbow);
    if (IsSpawned(slime)) {
        Main::npc[slime].velocity = balloon.velocity;
        Main::npc[slime].netUpdate = true;
        FadeIn(slime);
    }
    WorldGen::CheckAchievement_RealEstateAndTownSlimes();
    --balloon.stack;
}

void ReleaseCritters(Item& item) {
    const int room = NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(item.stack, Main::maxNPCs);
    const int changedType = NPCID::Sets::ShimmerTransformToNPC[item.makeNPC];
    const int npcType = changedType >= 0 ? changedType : item.makeNPC;
    const int style = changedType >= 0 ? 0 : item.placeStyle;
    for (int left = Min(Min(room, item.stack), kMostCrittersAtOnce); left > 0; --left) {
        --item.stack;
        const int critter =
            NPC::ReleaseNPC(ToInt(item.Center().X), ToInt(item.Bottom().Y), npcType, style, Main::myPlayer());
        if (IsSpawned(critter)) {
            FadeIn(critter);
        }
    }
    item.shimmered = true;
}

/// A third of what went into a potion is lost.
int SurvivingUnits(int units) {
    int surviving = units;
    for (int i = 0; i < units; ++i) {
        surviving -= Main::rand().Next(3) == 0 ? 1 : 0;
    }
    return surviving;
}

void SpawnIngredient(const Item& from, int type, int units, std::optional<float> drift) {
    for (int stack = 0; units > 0; units -= stack) {
        const int slot = Item::NewItem(EntitySource_Parent(from), ToInt(from.position.X), ToInt(from.position.Y),
                                       from.width, from.height, type);
        Item& ingredient = Main::item[slot];
        ingredient.stack = stack = Min(units, ingredient.maxStack);
        ingredient.shimmered = true;
        Soak(ingredient);
        ingredient.playerIndexTheItemIsReservedFor = Main::myPlayer();
        ingredient.velocity.X = drift.value_or(ingredient.velocity.X);
        SyncShimmeredItem(slot);
    }
}

void Decraft(Item& item, const Recipe& recipe) {
    int crafts = FindDecraftAmount(item);
    const bool severalKinds = recipe.requiredItem[1].stack > 0;
    const std::span<const Item> results =
        recipe.customShimmerResults.Count() > 0
            ? std::span<const Item>(recipe.customShimmerResults.begin(), recipe.customShimmerResults.end())
            : std::span<const Item>(recipe.requiredItem.begin(), recipe.requiredItem.end());
    // What does not stack needs a place for each. The rest of the heap follows in the next ticks.
    constexpr int kMostAtOnce = 5;
    for (const Item& result : results) {
        if (result.type > ItemID::None && result.maxStack == 1) {
            crafts = Min(crafts, Max(kMostAtOnce / result.stack, 1));
        }
    }
    // In a full world the oldest item gives up its slot, and that must not be this one.
    const int age = std::exchange(item.timeSinceItemSpawned, 0);
    float place = 0;
    for (const Item& result : results) {
        if (result.type <= ItemID::None) {
            break;
        }
        ++place;
        const int units = crafts * result.stack;
        SpawnIngredient(item, result.type, recipe.alchemy ? SurvivingUnits(units) : units,
                        severalKinds ? std::optional(-(1 + 0.05f * place) * place) : std::nullopt);
    }
    item.timeSinceItemSpawned = age;
    item.stack -= crafts * recipe.createItem.stack;
    if (item.stack <= 0) {
        item.TurnToAir();
    }
}

bool IsUnderShimmer(const Item& item) {
    const int x = ToInt(item.Center().X / kTileSize);
    const int y = ToInt(item.position.Y / kTileSize - 1);
    return WorldGen::InWorld(x, y) && Main::tile(x, y).liquid() > 0 && Main::tile(x, y).shimmer();
}

} // namespace

Color RandomShimmerColor() {
    constexpr Array kRareColors{Color(255, 255, 210), Color(190, 245, 255), Color(255, 150, 255)};
    const int roll = Main::rand().Next(6);
    return kRareColors.IndexInRange(roll) ? kRareColors[roll] : Color(190, 175, 255);
}

void Shimmering(Item& item) {
    if (!item.CanShimmer()) {
        item.shimmerTime = Max(0.0f, item.shimmerTime - kSoakPerTick);
        return;
    }
    if (!IsUnderShimmer(item)) {
        return;
    }
    item.shimmerTime = Min(item.shimmerTime + kSoakPerTick, 1.0f);
    const bool decidedHere = !Main::NetClientOnly() && (IsReservedForLocalPlayer(item) ||
                                                        item.playerIndexTheItemIsReservedFor == kReservedForNobody);
    if (decidedHere && item.shimmerTime > kSoakedThrough) {
        item.shimmerTime = kSoakedThrough;
        item.GetShimmered();
    }
}

bool Item::CanShimmer() const {
    if (ShimmerTransforms::IsItemTransformLocked(GetShimmerEquivalentType(*this))) {
        return false;
    }
    return CounterpartOf(*this) != ItemID::None || (type == ItemID::GelBalloon && !NPC::unlockedSlimeRainbowSpawn) ||
           FindDecraftAmount(*this) > 0 || ItemID::Sets::CommonCoin[type] || makeNPC > 0;
}

void Item::GetShimmered() {
    const int countsAs = GetShimmerEquivalentType(*this);
    if (ItemID::Sets::CommonCoin[countsAs]) {
        WishForLuck(*this, countsAs);
    } else if (const int counterpart = CounterpartOf(*this); counterpart != ItemID::None) {
        Become(*this, counterpart);
    } else if (type == ItemID::GelBalloon) {
        if (NPC::unlockedSlimeRainbowSpawn) {
            return;
        }
        HatchRainbowSlime(*this);
    } else if (makeNPC > 0) {
        ReleaseCritters(*this);
    } else if (const int recipe = ShimmerTransforms::GetDecraftingRecipeIndex(countsAs); recipe >= 0) {
        Decraft(*this, Main::recipe[recipe]);
    }

    Soak(*this);
    if (Main::LogicClient()) {
        ShimmerEffect(Center());
    }
    SendAction(ShowEffect, Center());
    SyncShimmeredItem(whoAmI);
    AchievementsHelper::NotifyProgressionEvent(AchievementHelperID::Events::TransmuteItem);
    if (stack == 0) {
        makeNPC = -1;
        active = false;
    }
}

void Item::ShimmerEffect(Vector2 shimmerPosition) {
    SoundEngine::PlaySound(SoundID::Item176, shimmerPosition);
    for (int i = 0; i < 20; ++i) {
        Dust& spark = Dust::NewDustDirect(shimmerPosition, 1, 1, DustID::ShimmerSpark);
        spark.scale *= 1.2f;
        spark.color = RandomShimmerColor();
    }
}

} // namespace sod
