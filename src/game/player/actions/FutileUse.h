#pragma once

namespace sod {

class Item;
class Player;

/// Rises from the player's head for a moment.
void ShowNotice(const Player& player, const std::string& text);
/// The same for the text of a key, unless the player has just read it.
void ExplainRefusal(const Player& player, std::string_view key);
/// Answers a click that can have had but one aim. It is told again as soon as the last answer is gone. The text may
/// name a thing.
void AnswerVainClick(const Player& player, std::string_view key, std::string_view thing = {});
/// Tells the player why the tool or the building material in use does nothing, once it has gone on for a while.
void ExplainFutileUse(Player& player, const Item& item);
/// Tells the player what is missing, when the item could not even be raised.
void ExplainRefusedUse(Player& player, const Item& item);

} // namespace sod
