// The history of the chat. Main thread only.
#pragma once

#include "game/chat/TextSnippet.h"

namespace sod {

class IChatMonitor {
public:
    /// Updates for which a new line shows while the chat is closed.
    static constexpr int chatLength = 600;

    virtual ~IChatMonitor() = default;

    virtual void NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) = 0;
    /// A width of -1 is the monitor's own.
    virtual void NewTextMultiline(const std::string& text, bool force, Color color, int widthLimit) = 0;
    virtual void DrawChat(bool drawingPlayerChat) = 0;
    virtual void Clear() = 0;
    virtual void Update() = 0;
    /// Scrolls towards older lines for a positive number.
    virtual void Offset(int lines) = 0;
    virtual void ResetOffset() = 0;
    virtual void OnResolutionChange() = 0;
};

struct ChatLine {
    void UpdateTimeLeft();
    void FlagAsNeedsReprocessing() { needsParsing = true; }

    Color color = Color::White;
    int showTime = 0;
    std::string originalText;
    /// Every layout draws these, wrapped to its own width.
    TextSnippets parsedText;
    Vector2 calculatedSizeMiniTouch;
    Vector2 calculatedSizeMini;
    Vector2 calculatedSizePage;
    bool needsParsing = false;
};

/// A fixed number of lines, the newest first; a new one takes the place of the oldest.
class RingChatMonitor : public IChatMonitor {
public:
    static constexpr int numChatLines = 500;

    static int TextMaxLengthForScreen();

    void DrawChat(bool drawingPlayerChat) override;
    void Update() override;
    void Offset(int lines) override;
    void ResetOffset() override { startChatLine = 0; }
    void OnResolutionChange() override {}

    Array<ChatLine, numChatLines> chatLine;
    int showCount = 10;
    int startChatLine = 0;

protected:
    ChatLine& AddLine(std::string originalText, TextSnippets snippets);
};

/// The game's monitor. It measures each line once for the chat's three layouts, which do the drawing.
class MobileChatMonitor final : public RingChatMonitor {
public:
    void NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) override;
    void NewTextMultiline(const std::string& text, bool force, Color color, int widthLimit) override;
    /// The texts stay, but are neither shown nor counted.
    void Clear() override;

    /// Goes on showing a line for as long as this is called, and says it again once what came after it has faded.
    void KeepShowing(const std::string& text, Color color);

    int numChatItems = 0;
};

namespace Main {

inline MobileChatMonitor chatMonitor;

} // namespace Main
} // namespace sod
