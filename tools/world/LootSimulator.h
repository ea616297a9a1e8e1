#pragma once

namespace sod {

/// Kills every type of creature many times over in a world that may be spoiled, under each condition that decides what
/// they leave, and prints how often each item came.
void PrintLootReport();

} // namespace sod
