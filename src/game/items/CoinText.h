#pragma once

namespace sod {

/// A sum of copper coins in words, such as "1 Gold 50 Silver"; empty for none.
std::string CoinsInWords(int64_t value);
/// The colour of the most valuable coin in a sum.
Color CoinColor(int64_t value);

namespace Main {
/// The same as the middle of a sentence has it, such as "1 gold 50 silver".
std::string ValueToCoins(int64_t value);
} // namespace Main

} // namespace sod
