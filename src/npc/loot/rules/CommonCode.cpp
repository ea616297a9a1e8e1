/*
 * Turns a creature's loot into items in the world, by one of three routes: a single item at the
 * creature, a private copy for each player who qualifies, or a separate roll for each player with
 * the item dropped on the winner. The routes branch on whether this process is the network host or
 * just runs the logic. Shark fins and gel may then be tinted to match the creature. The two
 * per-player routes also zero the creature's value.
 */
#include "npc/loot/rules/CommonCode.h"

#include "game/loop/LocalUsers.h"
#include "game/state/GameRandom.h"
#include "game/state/Limits.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMode.h"
#include "game/state/WorldModes.h"
#include "items/DroppedItemSlots.h"
#include "items/ItemPool.h"
#include "net/NetMessage.h"
#include "npc/NPC.h"
#include "player/PlayerPool.h"

namespace sod::CommonCode {
namespace {

constexpr int kRandomPrefix = -1;
/// How long the host keeps a slot free while clients hold their copies of it: fifteen minutes.
constexpr int kInstancedSlotTicks = 54000;
// At the 60 ticks a second implied above, this is 100 seconds.
constexpr int kInstancedKeepTicks = 6000;

// Excludes 0, negative ids and ItemID::Count itself, so the public drop functions can return
// before they touch the creature or an item slot.
bool IsItem(int itemId) {
    return itemId > 0 && itemId < ItemID::Count;
}

// Without interactionRequired, being active is enough; with it, the creature must also have
// recorded an interaction by that player.
bool Qualifies(const NPC& npc, int playerIndex, bool interactionRequired) {
    return Main::player[playerIndex].active && (!interactionRequired || npc.playerInteraction[playerIndex]);
}

void Tint(int itemIndex, Color color) {
    constexpr float kColorOnly = 1;
    Main::item[itemIndex].color = color;
    // Sent after the colour is stored, so the slot already holds the new colour when the message
    // is made.
    NetMessage::SendData(MessageID::ItemTweaker, -1, -1, {}, itemIndex, kColorOnly);
}

// Chosen by netID; a creature outside these four yields no colour and its fin is left untinted.
std::optional<Color> FinColor(int netId) {
    switch (netId) {
    case NPCID::SandShark:
        return Color(189, 148, 96);
    case NPCID::SandsharkCorrupt:
        return Color(112, 85, 89);
    case NPCID::SandsharkCrimson:
        return Color(145, 27, 40);
    case NPCID::SandsharkHallow:
        return Color(158, 113, 164);
    default:
        return std::nullopt;
    }
}

std::optional<Color> GelColor(const NPC& npc) {
    // Slimes that share the type BlueSlime are told apart by netID, and these four leave their gel
    // untinted.
    const bool tooDark = npc.netID == NPCID::BlackSlime || npc.netID == NPCID::BabySlime ||
                         npc.netID == NPCID::Slimer2 || npc.netID == NPCID::Slimeling;
    if (npc.type == NPCID::BlueSlime && !tooDark) {
        return npc.color;
    }
    if (Main::remixWorld && npc.type == NPCID::LavaSlime) {
        return Color(255, 127, 0);
    }
    return std::nullopt;
}

void ReserveForLocalPlayer(Item& item) {
    item.instanced = true;
    item.playerIndexTheItemIsReservedFor = Main::myPlayer();
    item.keepTime = kInstancedKeepTicks;
}

// Creates one real item on the host and sends its index to every other qualifying player. The
// host's own slot is settled only after the loop: it becomes the host player's reserved copy if
// that player qualified, and is deactivated otherwise.
void SendCopyToEachClient(const NPC& npc, int itemId, int stack, bool interactionRequired) {
    const Rectangle box = npc.Hitbox();
    const int index = Item::NewItem(npc.GetItemSource_Loot(), box.X, box.Y, box.Width, box.Height, itemId, stack, true,
                                    kRandomPrefix);
    // Clients still refer to this index after the host's item is gone, so the slot must not be
    // given to another item meanwhile.
    Main::timeItemSlotCannotBeReusedFor[index] = kInstancedSlotTicks;

    bool hostFought = false;
    for (int playerIndex = 0; playerIndex < Main::maxPlayers; playerIndex++) {
        if (!Qualifies(npc, playerIndex, interactionRequired)) {
            continue;
        }
        // The host's player needs no message, because the item already exists in this process.
        if (playerIndex == Main::myPlayer()) {
            hostFought = true;
        } else {
            NetMessage::SendData(MessageID::InstancedItem, playerIndex, -1, {}, index);
        }
    }

    if (hostFought) {
        ReserveForLocalPlayer(Main::item[index]);
    } else {
        Main::item[index].active = false;
    }
}

void DropCopyForEachLocalUser(const NPC& npc, int itemId, int stack, bool interactionRequired) {
    const Point middle = npc.Hitbox().Center();
    // The loop works through the local users and reads Main::myPlayer() anew for each, so the user
    // active beforehand is remembered and loaded again afterwards. It may be null, in which case
    // nothing is restored.
    LocalUser* const activeUser = LocalUser::Active;
    Main::ForEachLocalUser([&] {
        if (Qualifies(npc, Main::myPlayer(), interactionRequired)) {
            const int index = Item::NewItem(middle.X, middle.Y, 0, 0, itemId, stack, false, kRandomPrefix);
            ModifyItemDropFromNPC(npc, index);
            ReserveForLocalPlayer(Main::item[index]);
        }
    });
    if (activeUser) {
        activeUser->LoadState();
    }
}

} // namespace

void DropItemFromNPC(NPC& npc, int itemId, int stack, bool scattered) {
    if (!IsItem(itemId)) {
        return;
    }
    const Rectangle box = npc.Hitbox();
    // A scattered drop picks a random offset within the hitbox on each axis; otherwise the middle
    // is used, so a box 30 wide at X 100 gives 115.
    const int x = box.X + (scattered ? Main::rand().Next(box.Width + 1) : box.Width / 2);
    const int y = box.Y + (scattered ? Main::rand().Next(box.Height + 1) : box.Height / 2);
    ModifyItemDropFromNPC(npc,
                          Item::NewItem(npc.GetItemSource_Loot(), x, y, 0, 0, itemId, stack, false, kRandomPrefix));
}

// Needs the item to be in its slot already, since the choice between fin and gel reads the type
// from there. Other items are left alone.
void ModifyItemDropFromNPC(const NPC& npc, int itemIndex) {
    std::optional<Color> color;
    if (Main::item[itemIndex].type == ItemID::SharkFin) {
        color = FinColor(npc.netID);
    } else if (Main::item[itemIndex].type == ItemID::Gel) {
        color = GelColor(npc);
    }
    if (color) {
        Tint(itemIndex, *color);
    }
}

// An invalid item returns early and leaves the creature's value as it was. Otherwise the value is
// zeroed even if no player qualified.
void DropItemLocalPerClientAndSetNPCMoneyTo0(NPC& npc, int itemId, int stack, bool interactionRequired) {
    if (!IsItem(itemId)) {
        return;
    }
    if (Main::NetHost()) {
        SendCopyToEachClient(npc, itemId, stack, interactionRequired);
    } else if (Main::LogicHost()) {
        DropCopyForEachLocalUser(npc, itemId, stack, interactionRequired);
    }
    npc.value = 0;
}

void DropItemForEachInteractingPlayerOnThePlayer(NPC& npc, int itemId, UnifiedRandom& rng, int chanceNumerator,
                                                 int chanceDenominator, int stack, bool interactionRequired) {
    if (!IsItem(itemId)) {
        return;
    }
    if (Main::NetHost()) {
        for (int playerIndex = 0; playerIndex < Main::maxPlayers; playerIndex++) {
            // The qualification test comes first, so players who don't qualify use up no random
            // number. With a chance of 1 in 4, only a roll of 0 wins.
            if (Qualifies(npc, playerIndex, interactionRequired) && rng.Next(chanceDenominator) < chanceNumerator) {
                const Player& winner = Main::player[playerIndex];
                ModifyItemDropFromNPC(npc, Item::NewItem(npc.GetItemSource_Loot(), winner.position, winner.Size(),
                                                         itemId, stack, false, kRandomPrefix));
            }
        }
    } else if (Main::LogicHost() && rng.Next(chanceDenominator) < chanceNumerator) {
        DropItemFromNPC(npc, itemId, stack);
    }
    npc.value = 0;
}

} // namespace sod::CommonCode
