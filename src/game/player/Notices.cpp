#include "game/player/Notices.h"

#include "game/entities/Player.h"
#include "game/items/PopupText.h"

namespace sod {

void ShowNotice(const Player& player, const std::string& text) {
    PopupText::NewText({.Text = text, .Color = Color(255, 240, 20), .DurationInFrames = 90, .Velocity = Vector2(0, -4)},
                       player.Top());
}

} // namespace sod
