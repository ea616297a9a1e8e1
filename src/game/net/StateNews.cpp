#include "game/net/StateNews.h"

#include "content/ids/MessageID.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"

#include <bitset>

namespace sod::NetMessage {
namespace {

struct News {
    std::bitset<MessageID::Count> told;
    std::bitset<MessageID::Count> repeated;
};

Array<News, Netplay::MaxConnections> news{};

} // namespace

void TellState(int message, int player) {
    if (news[player].told[message]) {
        news[player].repeated.set(message);
    } else {
        news[player].told.set(message);
        TrySendData(message, -1, player, {}, player);
    }
}

void TellRepeatedStates() {
    for (int player = 0; player < Netplay::MaxConnections; player++) {
        const News last = std::exchange(news[player], {});
        for (int message = 0; last.repeated.any() && message < MessageID::Count; message++) {
            if (last.repeated[message]) {
                TrySendData(message, -1, player, {}, player);
            }
        }
    }
}

} // namespace sod::NetMessage
