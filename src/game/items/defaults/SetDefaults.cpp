// Making an item a fresh one of some type: the catalogue's stats, then what depends on the world and the user.
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/items/ItemVariants.h"
#include "game/items/defaults/Catalogue.h"
#include "game/items/defaults/Setters.h"
#include "game/items/defaults/VariantStats.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/dropped/Reservation.h"

namespace sod {
namespace {

/// Gives the item the stats of `model`. What belongs to the slot or to the item's life in the world stays, and so
/// does the size if the model has none.
void AdoptStats(Item& item, const Item& model) {
    Item next = model;
    static_cast<Entity&>(next) = item;
    if (model.width > 0) {
        ItemDefaults::SetSize(next, {model.width, model.height});
    }
    next.active = true;
    next.wet = false;
    next.wetCount = 0;
    next.lavaWet = false;

    next._nameOverride = std::move(item._nameOverride);
    next.wornArmor = item.wornArmor;
    next.buyOnce = item.buyOnce;
    next.reforge = item.reforge;
    next.social = item.social;
    next.newAndShiny = item.newAndShiny;
    next.canBePlacedInVanityRegardlessOfConditions = item.canBePlacedInVanityRegardlessOfConditions;

    next.playerIndexTheItemIsReservedFor = item.playerIndexTheItemIsReservedFor;
    next.beingGrabbed = item.beingGrabbed;
    next.frozen = item.frozen;
    next.frozenCount = item.frozenCount;
    next.noGrabDelay = item.noGrabDelay;
    next.timeSinceItemSpawned = item.timeSinceItemSpawned;
    next.ownIgnore = item.ownIgnore;
    next.ownTime = item.ownTime;
    next.keepTime = item.keepTime;
    next.timeLeftInWhichTheItemCannotBeTakenByEnemies = item.timeLeftInWhichTheItemCannotBeTakenByEnemies;
    next.shimmered = item.shimmered;
    next.shimmerTime = item.shimmerTime;
    item = std::move(next);
}

/// Some types only exist in old files, and stand for another.
int CurrentType(int type) {
    if (type >= ItemID::Count) {
        return ItemID::None;
    }
    if (type >= ItemID::JungleKeyMold && type <= ItemID::FrozenKeyMold) {
        return type - ItemID::JungleKeyMold + ItemID::JungleKey;
    }
    return type == ItemID::LesserRestorationPotion ? ItemID::RestorationPotion : type;
}

/// Items are also made by threads that read files for nobody in particular.
bool HasLocalUser() {
    return LocalUserGameState::Instance != nullptr;
}

/// A few pieces match the character they were made for.
void TintLikeLocalPlayer(Item& item) {
    switch (item.type) {
    case ItemID::FamiliarShirt:
        item.color = Main::LocalPlayer().shirtColor;
        break;
    case ItemID::FamiliarPants:
        item.color = Main::LocalPlayer().pantsColor;
        break;
    case ItemID::FamiliarWig:
    case ItemID::WilsonBeardShort:
    case ItemID::WilsonBeardLong:
    case ItemID::WilsonBeardMagnificent:
        item.color = Main::LocalPlayer().hairColor;
        break;
    case ItemID::VulkelfEar:
    case ItemID::GoblorcEar:
        item.color = Main::LocalPlayer().skinColor;
        break;
    default:
        break;
    }
}

void LookUpDyes(Item& item) {
    item.dye = ToByte(GameShaders::Armor.GetShaderIdFromItemId(item.type));
    if (item.hairDye != 0) {
        item.hairDye = GameShaders::Hair.GetShaderIdFromItemId(item.type);
    }
}

void ApplyRulesOfKind(Item& item) {
    if (item.bait >= 15) {
        item.rare = item.bait >= 50 ? 3 : item.bait >= 30 ? 2 : 1;
    }
    // Powered tools trade reach for speed.
    if (ItemID::Sets::IsDrill[item.type] || ItemID::Sets::IsChainsaw[item.type] ||
        item.type == ItemID::ChlorophyteJackhammer) {
        item.useAnimation = Max(1, ToInt(item.useAnimation * 0.6));
        item.useTime = Max(1, ToInt(item.useTime * 0.6));
        --item.tileBoost;
    }
    if (ItemID::Sets::IsFood[item.type]) {
        item.holdStyle = ItemHoldStyleID::HoldFront;
    }
    if (item.dye != 0 || item.createTile == TileID::Platforms) {
        item.maxStack = Item::CommonMaxStack;
    }
}

} // namespace

void Item::SetDefaults(int Type, bool noMatCheck, const ItemVariant* variant) {
    if (Type < 0) {
        netDefaults(Type);
        return;
    }
    const bool forOnePlayer = HasLocalUser() && Main::netMode == Main::kSinglePlayer && !IsSplitScreen();
    playerIndexTheItemIsReservedFor = forOnePlayer ? Main::myPlayer() : kReservedForNobody;

    AdoptStats(*this, ItemDefaults::Catalogue::Get()[CurrentType(Type)]);
    if (variant == nullptr) {
        Variant = ItemVariants::SelectVariant(Type);
    } else if (ItemVariants::HasVariant(Type, variant)) {
        Variant = variant;
    }
    ItemDefaults::ApplyVariantStats(*this);
    if (HasLocalUser()) {
        TintLikeLocalPlayer(*this);
    }
    LookUpDyes(*this);
    ApplyRulesOfKind(*this);

    netID = type;
    if (!noMatCheck) {
        material = ItemID::Sets::IsAMaterial[type];
    }
    RebuildTooltip();
    if (type == ItemID::None || ItemID::Sets::Deprecated[type]) {
        netID = ItemID::None;
        type = ItemID::None;
        stack = 0;
    }
}

void Item::netDefaults(int id) {
    constexpr int kLowestLegacyId = ItemID::PlatinumBowOld;
    if (id >= kLowestLegacyId) {
        SetDefaults(ItemID::FromNetId(id));
    }
}

void Item::ResetStats(int Type) {
    AdoptStats(*this, ItemDefaults::Catalogue::Blank(Type));
}

void Item::MakeUsableWithChlorophyteExtractinator() {
    chlorophyteExtractinatorConsumable = true;
    consumable = true;
    autoReuse = true;
    useStyle = ItemUseStyleID::Swing;
    ItemDefaults::SetUse(*this, {15, 10});
}

} // namespace sod
