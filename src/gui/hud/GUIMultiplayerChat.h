/*
 * Holds the chat's display mode, hidden at first, along with its order, and has calls to open it,
 * draw its notification and test a position against its small toggle.
 */
#pragma once

namespace sod {

class GUIMultiplayerChat {
public:
    void OpenChat();
    void SetChatOrder(int order);

    bool IsOverMiniToggle(Vector2 position);
    enum class ChatMode { Hidden, DisplayNotification, Shown };

    void DrawNotification();

    ChatMode mode = ChatMode::Hidden;

    int ChatOrder() const;
};

} // namespace sod
