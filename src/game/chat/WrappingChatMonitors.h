// Monitors that wrap their lines to the screen and draw them at its bottom left.
#pragma once

#include "game/chat/ChatMonitor.h"

namespace sod {

/// Wraps a text once, as it is added.
class LegacyChatMonitor final : public RingChatMonitor {
public:
    void NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) override;
    void NewTextMultiline(const std::string& text, bool force, Color color, int widthLimit) override;
    void Clear() override { chatLine.Fill({}); }

    /// Unless forced, a long text is cut at spaces by its number of characters.
    void NewTextInternal(std::string text, std::uint8_t r, std::uint8_t g, std::uint8_t b, bool force = false);
    /// Adds all but the last piece, which it returns.
    std::string TrimIntoMultipleLines(Color color, int maxLength, const std::string& text);
};

class ChatMessageContainer {
public:
    void SetContents(std::string text, Color color, int widthLimitInPixels);
    void Refresh();
    void Update();
    void MarkToNeedRefresh() { _prepared = false; }

    int LineCount() const { return _parsedText.Count(); }
    bool CanBeShownWhenChatIsClosed() const { return _timeLeft > 0; }
    bool Prepared() const { return _prepared; }
    /// Counting from the last line.
    const TextSnippets& GetSnippetWithInversedIndex(int index) const { return _parsedText[LineCount() - 1 - index]; }

    std::string OriginalText;

private:
    bool _prepared = false;
    List<TextSnippets> _parsedText;
    Color _color;
    int _widthLimitInPixels = -1;
    int _timeLeft = 0;
};

/// Keeps whole messages, and wraps them again when the screen changes.
class RemadeChatMonitor final : public IChatMonitor {
public:
    static constexpr int MaxMessages = 500;
    static constexpr int _showCount = 10;

    void NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) override;
    void NewTextMultiline(const std::string& text, bool force, Color color, int widthLimit) override;
    void DrawChat(bool drawingPlayerChat) override;
    void Clear() override { _messages.clear(); }
    void Update() override;
    void Offset(int lines) override;
    void ResetOffset() override { _startChatLine = 0; }
    void OnResolutionChange() override { _recalculateOnNextUpdate = true; }

    int _startChatLine = 0;

private:
    /// The newest first.
    std::deque<ChatMessageContainer> _messages;
    bool _recalculateOnNextUpdate = false;
};

} // namespace sod
