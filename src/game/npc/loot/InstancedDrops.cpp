/*
 * Gives each entitled player a separate copy of a drop. On a network host one item is spawned and
 * its slot is shared: every other recipient is sent it, and the host keeps or clears its own copy.
 * Without a network, one item is spawned and reserved for each player, and a client spawns
 * nothing.
 */
#include "game/npc/loot/InstancedDrops.h"

#include "content/ids/Limits.h"
#include "content/ids/MessageID.h"
#include "framework/services/NetMode.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/PlayerPool.h"
#include "game/items/DroppedItemSlots.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

/// How long the host keeps a slot free while clients hold their copies of it: fifteen minutes.
constexpr int kInstancedSlotTicks = 54000;
constexpr int kInstancedKeepTicks = 6000;

List<int> Recipients(const NPC& npc, bool interactionRequired) {
    List<int> players;
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Main::player[slot].active && (!interactionRequired || npc.playerInteraction[slot])) {
            players.Add(slot);
        }
    }
    return players;
}

void KeepFor(Item& item, int playerSlot) {
    item.instanced = true;
    item.playerIndexTheItemIsReservedFor = playerSlot;
    item.keepTime = kInstancedKeepTicks;
}

/// All machines hold their copies in the same slot.
void ShareOneSlot(int itemSlot, const List<int>& players) {
    // The slot stays blocked even if the host clears its own copy below; otherwise a new item
    // could take the number that clients still use.
    Main::timeItemSlotCannotBeReusedFor[itemSlot] = kInstancedSlotTicks;
    for (const int player : players) {
        if (player != Main::myPlayer()) {
            // The message is given only the slot's number, so the item must still be in place; it
            // is cleared after the loop.
            NetMessage::SendData(MessageID::InstancedItem, player, -1, {}, itemSlot);
        }
    }
    if (players.Contains(Main::myPlayer())) {
        KeepFor(Main::item[itemSlot], Main::myPlayer());
    } else {
        Main::item[itemSlot].active = false;
    }
}

} // namespace

void DropCopyForEachPlayer(const NPC& npc, bool interactionRequired, const std::function<int()>& spawn) {
    const List<int> players = Recipients(npc, interactionRequired);
    if (Main::NetHost()) {
        ShareOneSlot(spawn(), players);
    } else if (Main::LogicHost()) {
        // Without a network, every player is one of this device's users.
        for (const int player : players) {
            KeepFor(Main::item[spawn()], player);
        }
    }
}

void NPC::DropItemInstanced(Vector2 Position, Vector2 HitboxSize, int itemType, int itemStack,
                            bool interactionRequired) {
    if (itemType < 1) {
        return;
    }
    DropCopyForEachPlayer(*this, interactionRequired, [&] {
        return Item::NewItem(GetItemSource_Loot(), Position, ToInt(HitboxSize.X), ToInt(HitboxSize.Y), itemType,
                             itemStack, true);
    });
    // With the value at 0, a later NPCLoot_DropMoney has only the stolen coins left to drop.
    value = 0;
}

} // namespace sod
