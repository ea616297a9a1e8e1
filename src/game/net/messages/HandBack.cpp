#include "content/ids/ItemID.h"
#include "game/entities/EntitySource.h"
#include "game/entities/Item.h"
#include "game/entities/ItemPool.h"
#include "game/entities/PlayerPool.h"
#include "game/net/messages/Message.h"

namespace sod::NetMessage {

void HandBack(int client, int itemType, int stack, int prefix) {
    if (itemType == ItemID::None || stack <= 0) {
        return;
    }
    const Player& player = Main::player[client];
    const int slot = Item::NewItem(IEntitySource(), ToInt(player.position.X), ToInt(player.position.Y), player.width,
                                   player.height, itemType, stack, false, prefix, true);
    // Nobody who stands there too may be quicker again.
    Main::item[slot].playerIndexTheItemIsReservedFor = client;
    SendData(MessageID::ItemOwner, -1, -1, {}, slot);
}

int ObjectInHand(int client, int tileType) {
    const Item& held = Main::player[client].HeldItem();
    return held.stack > 0 && held.createTile == tileType ? held.type : ItemID::None;
}

} // namespace sod::NetMessage
