#pragma once

#include "content/localization/NetworkText.h"

// Announcements that every machine shows in its own language.
namespace sod::Lang {

/// `plr`, `npc` and `proj` are the killer's slots and `other` is a cause without a killer, each negative for none.
/// Empty when none of them explains the death.
NetworkText CreateDeathMessage(const std::string& deadPlayerName, int plr = -1, int npc = -1, int proj = -1,
                               int other = -1, int projType = 0, int plrItemType = 0);

/// Names a wave, -1 being the last, and up to twelve kinds of enemy in it.
NetworkText GetInvasionWaveText(int wave, const List<int>& npcIds);

} // namespace sod::Lang
