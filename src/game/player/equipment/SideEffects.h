#pragma once

namespace sod {

class Item;
class Player;

// What worn items do to the world and to the picture. Each is called once a tick while its item is worn.
void LeaveFlameTrail(const Player& player);
void LeaveFlowerTrail(const Player& player);
void SporeSac(const Player& player, const Item& item);
void VolatileGelatin(Player& player, const Item& item);
/// After long wearing, the item turns into the next longer beard.
void ApplyWilsonBeard(Player& player, Item& item);
void UpdateBootVisualEffects(Player& player, const Item& item);
void UpdateFishingBobber(Player& player, const Item& item);

} // namespace sod
