#pragma once

namespace sod {

class Item;
class Player;

// No press comes to nothing without a word. Whatever refuses a deed gives the key of its reason, which is empty when
// the player can see it, and one of these tells it.

/// Rises from the player's head for a moment.
void ShowNotice(const Player& player, const std::string& text);
/// Answers a press, again as soon as the same answer is gone. The text may name a thing. False when it is still there.
bool AnswerVainClick(const Player& player, std::string_view key, std::string_view thing = {});
/// The same for what has to be brought along, such as a key.
void AskForItem(const Player& player, int itemType);
/// Tells every ten seconds of something that goes on by itself.
void RemindOf(const Player& player, std::string_view key);
/// Tells why the item in use has no effect, once in a press.
void ExplainVainUse(const Player& player, std::string_view key);
/// Why the item could not even be raised.
std::string_view ReasonOfRefusedUse(Player& player, const Item& item);
/// Looks in each tick whether the item in use does anything. Tools and building materials are explained after a while,
/// and again wherever else the player tries them; anything else at the end of its use.
void ExplainFutileUse(Player& player, const Item& item);

} // namespace sod
