// What the quick actions do at the press of their keys, and the choices of the quick-buff button.
#pragma once

namespace sod {

class Item;
class Player;

// Each returns why nothing came of it: the key of a text, which is empty when something did.
[[nodiscard]] std::string_view TryQuickHeal(Player& player);
[[nodiscard]] std::string_view TryQuickMana(Player& player);
[[nodiscard]] std::string_view TryQuickBuff(Player& player);
[[nodiscard]] std::string_view TryQuickMount(Player& player);

/// 1 to 3 for the three degrees of being fed, else 0.
int QuickBuff_FindFoodPriority(int buffType);
/// The most filling food that would improve on the player's last meal, or null.
Item* QuickBuff_PickBestFoodItem(Player& player);
/// False while the player has that buff, or one that it would replace.
bool QuickBuff_ShouldBotherUsingThisBuff(const Player& player, int attemptedType);

} // namespace sod
