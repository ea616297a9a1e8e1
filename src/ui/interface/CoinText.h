#pragma once

namespace sod::Main {

/// An amount of copper in words, such as "2 gold 5 copper"; empty for nothing.
std::string ValueToCoins(int64_t value);

} // namespace sod::Main
