#pragma once

#include "game/state/FlexibleTileWand.h"

namespace sod {

class NPC;
class Player;

/// What the player's code asks of the current user's interface, without depending on its pages. A server has no
/// interface: then nothing is open, held or in charge, and the calls do nothing.
namespace GUI {

/// A gamepad or the touch controls are in charge, and not the keyboard.
bool IsControllerActive();
bool IsKeyboardEnabled();
/// A finger or the mouse points at the world.
bool HasWorldCursor();
/// Not so while the mouse is over the interface.
bool AimsAtWorld();

void CloseAllPages();
void OpenChestPage();
/// The page of a display doll, or else of a hat rack.
void OpenOutfitPage(bool isDoll);
/// Has the gamepad steer the pages again, and not the player.
void FocusOnPages();
/// Closes the windows that lie over the pages too.
void CloseDialoguesAndPopups();
/// Forgets what the crafting and the duplication page were narrowed down to.
void ResetItemFilters();
/// Opens or closes the menu of the tool in the player's hand, if it has one.
void ToggleToolMenu();
/// The player holds a wand whose shapes the rubble menu offers.
bool HoldsRubbleMaker();
struct RubbleChoice {
    /// The item that pays for it.
    int material = 0;
    FlexibleTileWand::PlacementOption shape;
};
/// What is chosen there, if anything.
std::optional<RubbleChoice> ChosenRubble();
/// Adds what the touch controls ask of a ghost.
void AddGhostControls(Player& player);
void UseMapControllerMappings();
void ClearNavigationFocus();
/// Closes the overlay of a player who has left.
void OnPlayerDisconected(int playerIndex);
/// The touch controller's jump button is pressed in this frame and was in the last.
bool IsTouchJumpStillHeld();
/// The player holds up the drink that makes the dryad dance, and she is not dancing yet.
bool CanDryadPlayFarrowAnimation(const Player& player, const NPC& npc);

} // namespace GUI

namespace Main {

/// Keeps a tool's icon at the cursor for a few frames, so that it does not flicker between quick taps.
void ItemIconCacheUpdate(int selectedItemID);
/// Forgets what the smart cursor would use.
void ClearSmartInteract();

// One frame of editing the open sign's text or the open chest's name.
void InputTextSign();
void InputTextChest();

} // namespace Main

} // namespace sod
