/*
 * Sends a state at once the first time a tick brings it and gathers repeats in a set, so five
 * calls with the same three values cost two messages. `TellRepeatedStates` has to close the tick,
 * or `told` would go on holding back what should leave at once.
 */
#include "game/net/StateNews.h"

#include "game/state/NetMessage.h"

#include <set>

namespace sod::NetMessage {
namespace {

/// The message, its number and the client who is not told.
using State = std::tuple<int, int, int>;

std::set<State> told;
std::set<State> repeated;

void Tell(State state) {
    const auto [message, number, exceptClient] = state;
    TrySendData(message, -1, exceptClient, {}, number);
}

} // namespace

void TellState(int message, int number, int exceptClient) {
    const State state(message, number, exceptClient);
    if (told.insert(state).second) {
        Tell(state);
    } else {
        repeated.insert(state);
    }
}

void TellStateLater(int message, int number) {
    repeated.emplace(message, number, -1);
}

void TellRepeatedStates() {
    // The set is emptied before anything is sent, so a state queued meanwhile waits for the next
    // call.
    std::ranges::for_each(std::exchange(repeated, {}), Tell);
    told.clear();
}

} // namespace sod::NetMessage
