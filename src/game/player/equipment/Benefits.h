#pragma once

namespace sod {

class Item;
class Player;

/// The item's own defense and regeneration, and the bonus of its type.
void GrantArmorBenefits(Player& player, const Item& item);
/// What an accessory does that depends on nothing but its being worn.
void GrantPlainAccessoryEffects(Player& player, int itemType);
/// Raises what an information or building aid gives when it is merely carried.
void RefreshCarriedAccessory(Player& player, int itemType);
void RefreshAccessoriesInVoidBag(Player& player);
void RefreshInfoAccsFromTeamPlayers(Player& player);

} // namespace sod
