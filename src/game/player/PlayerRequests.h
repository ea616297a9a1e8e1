#pragma once

namespace sod {

class NPC;
class Player;

/// What the player's code asks of the current user's interface, without depending on its pages.
namespace GUI {

void CloseAllPages();
void UseMapControllerMappings();
void ClearNavigationFocus();
/// Closes the overlay of a player who has left.
void OnPlayerDisconected(int playerIndex);
/// The touch controller's jump button is pressed in this frame and was in the last.
bool IsTouchJumpStillHeld();
/// The player holds up the drink that makes the dryad dance, and she is not dancing yet.
bool CanDryadPlayFarrowAnimation(const Player& player, const NPC& npc);

} // namespace GUI

} // namespace sod
