#pragma once

namespace sod {

class Player;
struct Panel_Layout;

/// The local player without armour, as the windows that change its looks show it.
class LookPreview {
public:
    /// Follows the player's present looks.
    Player& Refresh();
    void Draw(const Panel_Layout& place);

private:
    std::shared_ptr<Player> clonePlayer;
};

} // namespace sod
