#pragma once

namespace sod {

class Player;

/// Rises from the player's head for a moment.
void ShowNotice(const Player& player, const std::string& text);

} // namespace sod
