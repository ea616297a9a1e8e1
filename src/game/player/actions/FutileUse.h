#pragma once

namespace sod {

class Item;
class Player;

/// Rises from the player's head for a moment.
void ShowNotice(const Player& player, const std::string& text);
/// Tells the player why the tool or the building material in use does nothing, once it has gone on for a while.
void ExplainFutileUse(const Player& player, const Item& item);

} // namespace sod
