#pragma once

namespace sod {

class GUIMultiplayerChat {
public:
    enum class ChatMode { Hidden, DisplayNotification, Shown };

    void DrawNotification();

    ChatMode mode = ChatMode::Hidden;

    int ChatOrder() const;
};

} // namespace sod
