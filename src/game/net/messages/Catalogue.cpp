#include "game/net/messages/Catalogue.h"

#include "content/ids/MessageID.h"

namespace sod::NetMessage {
namespace {

Array<const MessageKind*, MessageID::Count> Collect() {
    Array<const MessageKind*, MessageID::Count> kinds{};
    for (const Family& family :
         {kHandshake, kWorldData, kTileBlocks, kTileEdits, kPlayers, kPlayerState, kCombat, kDroppedItems, kCreatures,
          kProjectiles, kContainers, kFurniture, kWorldEvents, kTeleports, kEffects, kModulePackets}) {
        for (const MessageKind& kind : family) {
            kinds[kind.id] = &kind;
        }
    }
    return kinds;
}

} // namespace

const MessageKind* FindMessageKind(int id) {
    static const Array<const MessageKind*, MessageID::Count> kinds = Collect();
    return kinds[id];
}

} // namespace sod::NetMessage
