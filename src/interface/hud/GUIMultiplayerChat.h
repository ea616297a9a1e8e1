#pragma once

#include "interface/core/LayoutCalculator.h"

namespace sod {

struct ItemGrid_Layout;
struct MultiplayerChat_Layout;

/// The newest lines as a notice, and the window with the history and the line being typed. One object serves the HUD
/// and another the chat page, which is drawn with `MultiplayerChat_Layout::FromPage` set.
class GUIMultiplayerChat {
public:
    enum class ChatMode { Hidden, DisplayNotification, Shown };

    // A line's size in each layout; zero where there is no interface.
    static Vector2 CalulatePageSnippetSize(LayoutCalculator::Snippets snippets);
    static Vector2 CalulateMiniSnippetSize(LayoutCalculator::Snippets snippets);
    static Vector2 CalulateMiniTouchSnippetSize(LayoutCalculator::Snippets snippets);

    /// The notice or the window, and the buttons that lead from one to the other.
    void DrawNotification();
    /// The window.
    void Draw();
    void LoadPageRegion();
    /// Begins typing, if the user may chat.
    void OpenChat();
    /// Ends typing, too, and brings the minimap back.
    void CloseChat();
    bool IsOverMiniToggle(Vector2 position);

    /// How far the history can be scrolled, in pixels.
    float ScrollRange() const;
    /// The history's `ReorderStyle`, as the settings keep it.
    int ChatOrder() const;
    void SetChatOrder(int order);

    ChatMode mode = ChatMode::Hidden;
    float ScrollOffset = 0;
    int notificationCount = 0;

private:
    int MostLines(int index) const;
    Vector2 ChatSize(int index) const;
    void ChatDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale) const;

    float MeasureNotification(const MultiplayerChat_Layout& layout);
    void DrawNotificationBox(const MultiplayerChat_Layout& layout, float height);
    void DrawOpenControls(MultiplayerChat_Layout& layout);
    void DrawClosedControls(MultiplayerChat_Layout& layout);

    void DrawHistory(const MultiplayerChat_Layout& layout);
    void DrawTypingButtons(const MultiplayerChat_Layout& layout);
    void DrawInputLine(MultiplayerChat_Layout& layout);
    std::string ReadTypedText(Rectangle field);
    void DrawEmoteButton(MultiplayerChat_Layout& layout);

    float ScrollMomentum = 0;
    int ScrollDragging = 0;
    Vector2 DragOffset;
    float ToggleScale = 0;
    float BeginChatScale = 0;
    float PrimaryChatScale = 0;
    float EmotesScale = 0;
    bool miniMapWasEnabled = false;
    /// Opening the window turned the minimap off.
    bool _miniMapSuspended = false;
    /// Typing is to begin when the window is next drawn.
    bool beginChatClicked = false;
};

} // namespace sod
