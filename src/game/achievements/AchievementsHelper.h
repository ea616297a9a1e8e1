// Where the game reports the deeds that achievements listen for.
#pragma once

#include "content/ids/AchievementHelperID.h"

namespace sod {

class Item;
class NPC;
class Player;
class Recipe;

namespace AchievementsHelper {

/// Set only while a mining action breaks tiles, so that other destruction does not count.
inline bool CurrentlyMining = false;

/// Has characters report what they have already, whenever they enter a world.
void Initialize();

void NotifyTileDestroyed(Player& player, int tileType);
void NotifyItemPickup(Player& player, const Item& item);
void NotifyItemCraft(const Recipe& recipe);
void NotifyNPCKilled(NPC& npc);
void NotifyNPCKilledDirect(Player& player, int npcNetID);
/// Takes one of AchievementHelperID::Events.
void NotifyProgressionEvent(int eventID);

/// Takes one of AchievementHelperID::Special.
void HandleSpecialEvent(Player& player, int eventID);
void HandleOnEquip(Player& player, const Item& item, int context);
void HandleNurseService(int coinsSpent);
void HandleAnglerService();
void HandleRunning(Player& player, float pixelsMoved);
void HandleMining();
/// Follows a fight against all mechanical bosses at once: -1 when one spawns, or the type that just died.
void CheckMechaMayhem(int justKilled = -1);

} // namespace AchievementsHelper

} // namespace sod
