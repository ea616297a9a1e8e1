#pragma once

#include <string_view>

namespace sod {

class NPC;

/// Whether that is the townsperson's own name: one of the keys of the names for the type, in English or as the game's
/// language writes it.
bool IsCalled(const NPC& npc, std::string_view name);

} // namespace sod
