#pragma once

namespace sod {

class GUIMultiplayerChat {
public:
    bool IsOverMiniToggle(Vector2 position);
    enum class ChatMode { Hidden, DisplayNotification, Shown };

    void DrawNotification();

    ChatMode mode = ChatMode::Hidden;

    int ChatOrder() const;
};

} // namespace sod
