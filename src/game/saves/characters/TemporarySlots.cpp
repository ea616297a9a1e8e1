#include "game/saves/characters/TemporarySlots.h"

#include "game/creative/CreativePowerManager.h"
#include "game/creative/CreativeUI.h"
#include "game/entities/PlayerPool.h"
#include "game/state/LocalUserGameState.h"

namespace sod {
namespace {

Array<Item*, Player::SaveSlotIndexCount> UserSlots() {
    return {&Main::mouseItem(), &Main::CreativeMenu().GetItemByIndex(0), &Main::guideItem(), &Main::reforgeItem()};
}

} // namespace

void SaveTemporaryItemSlotContents(const Player& player, BinaryWriter& writer) {
    const bool isActive = &player == &Main::LocalPlayer();
    List<const Item*> items;
    BitsByte present{};
    for (int slot = 0; slot < Player::SaveSlotIndexCount; slot++) {
        // A character that was only chosen in the menus has not handed its items to the interface yet.
        const Item& own = player._temporaryItemSlots[slot];
        const Item& item = isActive && own.IsAir() ? *UserSlots()[slot] : own;
        if (!item.IsAir()) {
            present[slot] = true;
            items.Add(&item);
        }
    }
    writer.WriteByte(present);
    for (const Item* item : items) {
        item->Serialize(writer, ItemSerializationContext::SavingAndLoading);
    }
}

void LoadTemporaryItemSlotContents(Player& player, BinaryReader& reader) {
    const BitsByte present = reader.ReadByte();
    for (int slot = 0; slot < Player::SaveSlotIndexCount; slot++) {
        if (present[slot]) {
            player._temporaryItemSlots[slot].DeserializeFrom(reader, ItemSerializationContext::SavingAndLoading);
        }
    }
}

void Player::SetPlayerDataToOutOfClassFields() {
    const auto items = std::exchange(_temporaryItemSlots, {});
    Main::mouseItem() = items[SaveSlotIndex_MouseItem];
    Main::CreativeMenu().SetItembyIndex(items[SaveSlotIndex_CreativeSacrifice], 0);
    Main::guideItem() = items[SaveSlotIndex_GuideItem];
    Main::reforgeItem() = items[SaveSlotIndex_TinkererItem];
    CreativePowerManager::Instance().ApplyLoadedDataToPlayer(*this);
}

void Player::ClearPlayerTempInfo() {
    for (Item* item : UserSlots()) {
        item->TurnToAir();
    }
    // It is among the belongings of a character who goes now. Whoever plays next would return an item to it.
    Main::mouseItemSource() = {};
    Main::mouseItemSourceIndex() = -1;
}

} // namespace sod
