// Who fights beside whom, and so shares in what their foes leave.
#pragma once

namespace sod {

class NPC;
class Player;

/// The player has struck it. From out of sight nobody joins in a fight.
void NoteBlow(const Player& player, const NPC& npc);
/// Who may have first what falls from it: one of those who fought it, by lot. Whoever has only struck the last blow
/// hardly ever wins. Without any, whoever pays for the moment (`SignalBills.h`), unless they are out of sight.
int DrawWinner(const NPC& npc);

} // namespace sod
