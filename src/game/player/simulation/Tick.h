#pragma once

// The phases of `Player::Update`.

namespace sod {
class Player;
}

namespace sod::Motion {

/// Turns the local user's input into the player's controls, and acts on those that need no movement.
void ReadLocalControls(Player& player);
/// Double taps and long holds of the four directions.
void UpdateDirectionTaps(Player& player);
/// Decides whether a click or a tap uses the held item or the tile under the cursor.
void ChooseItemOrTileUse(Player& player);
/// Number keys, radial menus and the wheel.
void UpdateHotbarSelection(Player& player);
bool IsTypingText();

/// Rebuilds everything that buffs, equipment and surroundings grant for one tick.
void UpdateEffectsAndStats(Player& player);
void UpdateTileTarget(const Player& player);
void UpdateStealth(Player& player);
/// How full the player's mana is, from 0 to 1.
float ManaShare(const Player& player);
/// Which of the seven large gems an item is, or -1.
int LargeGemIndex(int itemType);
/// The siege's energy crystals do not outlast it.
void PurgeSiegeEnergyCrystals(Player& player);

/// Everything the player touches, the move through the world, item use and animation.
void UpdateContacts(Player& player);

} // namespace sod::Motion
