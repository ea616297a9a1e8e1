// The choices of the quick-buff button, for the interface to show.
#pragma once

namespace sod {

class Item;
class Player;

/// 1 to 3 for the three degrees of being fed, else 0.
int QuickBuff_FindFoodPriority(int buffType);
/// The most filling food that would improve on the player's last meal, or null.
Item* QuickBuff_PickBestFoodItem(Player& player);
/// False while the player has that buff, or one that it would replace.
bool QuickBuff_ShouldBotherUsingThisBuff(const Player& player, int attemptedType);

} // namespace sod
