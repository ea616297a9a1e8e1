/*
 * Turns any amount, zero and negative ones included, into an empty string.
 */
#include "ui/interface/CoinText.h"

namespace sod {

std::string Main::ValueToCoins(int64_t) {
    Pending();
    return {};
}

} // namespace sod
