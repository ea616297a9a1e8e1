/*
 * Small pieces of player state that work apart from one another: copied direction keys, the
 * identity of a channelled projectile, a rabbit's animation, a link to a tile entity, stool
 * offsets and equipment loadouts. The rabbit is a state machine: Update picks a frame range and a
 * pace for the state, and UpdateFrame moves on to the exit state once the range has run out. A
 * loadout is saved and loaded in one fixed order and trades places with what the player wears, so
 * items are moved and not copied.
 */
#include "game/entities/PlayerRecords.h"

#include "game/entities/Player.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/Projectile.h"
#include "game/state/GameRandom.h"
#include "game/world/tileentities/TileEntity.h"

namespace sod {

DirectionalInputSyncCache::DirectionalInputSyncCache(const Player& player)
    : controlLeft(player.controlLeft), controlRight(player.controlRight), controlUp(player.controlUp),
      controlDown(player.controlDown) {}

void DirectionalInputSyncCache::ApplyTo(Player& player) const {
    player.controlLeft = controlLeft;
    player.controlRight = controlRight;
    player.controlUp = controlUp;
    player.controlDown = controlDown;
}

// Both parts must agree: another type of projectile at the same index does not match.
bool ChannelCancelKey::Matches(const Projectile& projectile) const {
    return projectile.type == ProjectileTypeExpected && projectile.whoAmI == ProjectileIndexExpected;
}

void ChannelCancelKey::TryTracking(const Projectile& projectile) {
    if (projectile.type == ProjectileTypeExpected) {
        ProjectileIndexExpected = projectile.whoAmI;
    }
}

void RabbitOrderFrameHelper::Update() {
    switch (_aiState) {
    case AIState_Idle: {
        // Both values are drawn anew on each call, so idling ends on the first call whose fresh
        // wait is no longer above the counter, which takes at least 180 calls. The range also
        // relies on the three active states having consecutive values.
        const int nextState = Main::rand().Next(AIState_LookingAtCamera, AIState_EatingCarrot + 1);
        const int wait = Main::rand().Next(180, 3600);
        UpdateFrame(0, 0, nextState, wait);
        break;
    }
    case AIState_LookingAtCamera:
        UpdateFrame(7, 9, AIState_Idle, 20);
        break;
    case AIState_Resting: {
        constexpr int kAsleepFrame = 13;
        UpdateFrame(10, 16, AIState_Idle, DisplayFrame == kAsleepFrame ? 120 : 8);
        break;
    }
    case AIState_EatingCarrot:
        UpdateFrame(17, 26, AIState_Idle, 4);
        break;
    }
}

void RabbitOrderFrameHelper::Reset() {
    ChangeToAIState(AIState_Idle);
}

void RabbitOrderFrameHelper::ChangeToAIState(int state) {
    // The counter must be zero before Update runs. UpdateFrame calls this method and is called
    // again from here, and the nested call stops at once because every wait is above zero.
    _frameCounter = 0;
    _aiState = state;
    Update();
}

void RabbitOrderFrameHelper::UpdateFrame(int displayFrameMin, int displayFrameMax, int exitAIState,
                                         int gameFramesPerDisplayFrame) {
    // Brings the frame into the new state's range: leaving Idle at frame 1 for the carrot starts
    // at 17.
    DisplayFrame = Clamp(DisplayFrame, displayFrameMin, displayFrameMax);
    // With a wait of 4, four calls keep the frame and the fifth advances it.
    if (_frameCounter++ < gameFramesPerDisplayFrame) {
        return;
    }
    _frameCounter = 0;
    if (++DisplayFrame > displayFrameMax) {
        ChangeToAIState(exitAIState);
    }
}

void GetItemSettings::MakeNewAndShiny(Item& item) {
    item.newAndShiny = true;
}

bool PlayerInteractionAnchor::IsInValidUseTileEntity() const {
    return GetTileEntity() != nullptr;
}

TileEntity* PlayerInteractionAnchor::GetTileEntity() const {
    const auto found = TileEntity::ByID.find(interactEntityID);
    // The pointer is borrowed from the entry in ByID, so it must not be kept after that entry
    // goes.
    return InUse() && found != TileEntity::ByID.end() ? found->second.get() : nullptr;
}

void PortableStoolUsage::SetStats(int heightBoost, int visualYOffset, int mapYOffset) {
    HasAStool = true;
    HeightBoost = heightBoost;
    VisualYOffset = visualYOffset;
    MapYOffset = mapYOffset;
}

// No counts are written, so Deserialize has to read the same groups in the same order and sizes.
void EquipmentLoadout::Serialize(BinaryWriter& writer) const {
    for (const Item& item : Armor) {
        item.Serialize(writer, ItemSerializationContext::SavingAndLoading);
    }
    for (const Item& item : Dye) {
        item.Serialize(writer, ItemSerializationContext::SavingAndLoading);
    }
    for (const bool hidden : Hide) {
        writer.WriteBoolean(hidden);
    }
}

void EquipmentLoadout::Deserialize(BinaryReader& reader, int /*gameVersion*/) {
    for (Item& item : Armor) {
        item.DeserializeFrom(reader, ItemSerializationContext::SavingAndLoading);
    }
    for (Item& item : Dye) {
        item.DeserializeFrom(reader, ItemSerializationContext::SavingAndLoading);
    }
    for (bool& hidden : Hide) {
        hidden = reader.ReadBoolean();
    }
}

// A second call undoes the first.
void EquipmentLoadout::Swap(Player& player) {
    std::ranges::swap_ranges(Armor, player.armor);
    std::ranges::swap_ranges(Dye, player.dye);
    std::ranges::swap_ranges(Hide, player.hideVisibleAccessory);
}

void EquipmentLoadout::TryDroppingItems(Player& player, const IEntitySource& source) {
    for (Item& item : Armor) {
        player.TryDroppingSingleItem(source, item);
    }
    for (Item& item : Dye) {
        player.TryDroppingSingleItem(source, item);
    }
}

void EquipmentLoadout::FixLoadedData() {
    std::ranges::for_each(Armor, &Item::FixAgainstExploit);
    std::ranges::for_each(Dye, &Item::FixAgainstExploit);
    // Comes after the check of single items, as duplicates show only when slots are compared.
    Player::FixLoadedData_EliminiateDuplicateAccessories(Armor);
}

} // namespace sod
