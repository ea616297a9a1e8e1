/*
 * Stores incoming chat, newest first, and draws it upwards from the bottom of the screen. The ring
 * monitors keep a fixed array of lines that shifts with every addition, while the remade monitor
 * keeps whole messages and wraps them again when asked. New text is parsed or wrapped into
 * snippets on arrival, Update counts down how long it stays visible, and Offset moves the scroll
 * position. DrawChat then picks the rows, and both kinds of monitor hand them to DrawRows, which
 * also deals with hovering and clicking.
 */
#include "game/chat/ChatMonitor.h"

#include "base/core/Utf16.h"
#include "content/assets/FontAssets.h"
#include "content/ids/SoundKinds.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatManager.h"
#include "game/chat/WordWrap.h"
#include "game/chat/WrappingChatMonitors.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/hud/GUIMultiplayerChat.h"

namespace sod {
namespace {

constexpr int kMaxWrappedLines = 10;
constexpr int kPlainLineLength = 80;

// A transparent colour counts as none given, since text drawn in it could not be seen.
Color OrWhite(Color color) {
    return color == Color::Transparent ? Color::White : color;
}

Vector2 RoundedUp(Vector2 size) {
    return {std::ceil(size.X), std::ceil(size.Y)};
}

// A limit of -1 means the width the current screen allows, so the result depends on the screen
// size at the time of the call.
List<TextSnippets> Wrapped(const std::string& text, Color color, int widthLimit) {
    return Utils::WordwrapStringSmart(text, color, *FontAssets::MouseText.Value(),
                                      widthLimit == -1 ? RingChatMonitor::TextMaxLengthForScreen() : widthLimit,
                                      kMaxWrappedLines);
}

/// From the bottom up; a null row stays empty.
void DrawRows(std::span<const TextSnippets* const> rows) {
    std::shared_ptr<TextSnippet> pointedAt;
    for (int row = 0; const TextSnippets* line : rows) {
        // The row number advances for null rows too, so hidden lines keep their place. On a screen
        // 1080 high, row 0 is at 1022 and row 1 at 1001.
        const Vector2 position(88, Main::screenHeight() - 58 - 21 * row++);
        int hovered = -1;
        if (line != nullptr) {
            ChatManager::DrawColorCodedStringWithShadow(*Main::spriteBatch, FontAssets::MouseText.Value(), *line,
                                                        position, 0, Vector2::Zero, Vector2::One, hovered);
        }
        if (hovered >= 0 && (*line)[hovered]->CheckForHover) {
            pointedAt = (*line)[hovered];
        }
    }
    // Acting after the loop lets one snippet at most respond, the highest if several are hit. The
    // shared pointer keeps it alive even if its handler changes the chat.
    if (pointedAt != nullptr) {
        pointedAt->OnHover();
        if (Main::mouseLeft() && Main::mouseLeftRelease()) {
            pointedAt->OnClick();
        }
    }
}

} // namespace

void ChatLine::UpdateTimeLeft() {
    showTime = Max(showTime - 1, 0);
    needsParsing = false;
}

int RingChatMonitor::TextMaxLengthForScreen() {
    return Main::screenWidth() - 320;
}

// Drops the oldest line. Fields not set here keep the values of the previous newest line, so
// callers fill in those they need through the reference, which means this line only until the next
// call.
ChatLine& RingChatMonitor::AddLine(std::string originalText, TextSnippets snippets) {
    std::shift_right(chatLine.begin(), chatLine.end(), 1);
    ChatLine& line = chatLine[0];
    line.originalText = std::move(originalText);
    line.parsedText = std::move(snippets);
    line.showTime = chatLength;
    SoundEngine::PlaySound(SoundID::MenuTick);
    return line;
}

void RingChatMonitor::Update() {
    for (ChatLine& line : chatLine) {
        line.UpdateTimeLeft();
    }
}

void RingChatMonitor::Offset(int lines) {
    const float lineHeight = FontAssets::MouseText.Value()->MeasureString("1").Y;
    const int visible = Clamp(ToInt(ToFloat(Main::screenHeight() / 3) / lineHeight), 1, numChatLines);
    showCount = visible - 1;
    if (lines == -1) {
        startChatLine = Max(startChatLine - 1, 0);
    } else if (lines == 1) {
        startChatLine = Min(startChatLine + 1, numChatLines - visible);
        // If the oldest line in view would be an unused one, the step is taken back, so scrolling
        // ends at the last line with text.
        if (chatLine[startChatLine + visible - 1].originalText.empty()) {
            startChatLine = Max(startChatLine - 1, 0);
        }
    }
}

void RingChatMonitor::DrawChat(bool drawingPlayerChat) {
    // Near the old end the window slides back instead of shrinking. With showCount below
    // numChatLines, as Offset leaves it, the first index cannot be negative.
    const int end = Min(startChatLine + showCount, numChatLines - 1);
    std::vector<const TextSnippets*> rows;
    for (int i = end - showCount; i < end; i++) {
        rows.push_back(drawingPlayerChat || chatLine[i].showTime > 0 ? &chatLine[i].parsedText : nullptr);
    }
    DrawRows(rows);
}

void MobileChatMonitor::NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) {
    const Color color(int{r}, int{g}, int{b});
    const std::string valid = ToValidUtf8(text);
    ChatLine& line = AddLine(valid, ChatManager::ParseMessage(valid, color));
    line.color = color;
    // Measured from the stored line, because the snippets were moved into it.
    line.calculatedSizeMiniTouch = RoundedUp(GUIMultiplayerChat::CalulateMiniTouchSnippetSize(line.parsedText));
    line.calculatedSizeMini = RoundedUp(GUIMultiplayerChat::CalulateMiniSnippetSize(line.parsedText));
    line.calculatedSizePage = RoundedUp(GUIMultiplayerChat::CalulatePageSnippetSize(line.parsedText));
    numChatItems = Min(numChatItems + 1, numChatLines);
}

void MobileChatMonitor::NewTextMultiline(const std::string& text, bool, Color color, int) {
    color = OrWhite(color);
    NewText(text, color.R, color.G, color.B);
}

// Can be called repeatedly without flooding the chat: the same text renews the newest line's time,
// and a different text waits until that line has expired.
void MobileChatMonitor::KeepShowing(const std::string& text, Color color) {
    ChatLine& newest = chatLine[0];
    if (numChatItems > 0 && newest.originalText == text) {
        newest.showTime = chatLength;
    } else if (numChatItems == 0 || newest.showTime == 0) {
        NewText(text, color.R, color.G, color.B);
    }
}

// Hides the lines without erasing their text. With numChatItems at 0, KeepShowing adds its text
// afresh.
void MobileChatMonitor::Clear() {
    for (ChatLine& line : chatLine) {
        line.showTime = 0;
    }
    numChatItems = 0;
}

void LegacyChatMonitor::NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) {
    NewTextMultiline(text, false, Color(int{r}, int{g}, int{b}), -1);
}

void LegacyChatMonitor::NewTextMultiline(const std::string& text, bool, Color color, int widthLimit) {
    // Rows go in from first to last, so the last ends up in slot 0, at the bottom of the screen.
    for (TextSnippets& snippets : Wrapped(text, OrWhite(color), widthLimit)) {
        // Offset finds the end of the used lines by an empty originalText, so every wrapped row
        // needs something there.
        AddLine("this is a hack because draw checks length is higher than 0", std::move(snippets));
    }
}

void LegacyChatMonitor::NewTextInternal(std::string text, std::uint8_t r, std::uint8_t g, std::uint8_t b, bool force) {
    const Color color(int{r}, int{g}, int{b});
    if (!force) {
        // The leading pieces are added inside this call with force set, which stops further
        // splitting; the remainder becomes the newest line below.
        text = TrimIntoMultipleLines(color, kPlainLineLength, text);
    }
    AddLine(text, ChatManager::ParseMessage(text, color)).color = color;
}

std::string LegacyChatMonitor::TrimIntoMultipleLines(Color color, int maxLength, const std::string& text) {
    const auto limit = static_cast<std::size_t>(maxLength);
    // Counts code points, not bytes, so a cut cannot fall inside a multi-byte character.
    std::u32string rest = ToUtf32(text);
    while (rest.size() > limit) {
        // Breaks at the last space within the limit: with a limit of 5, "hello big world" becomes
        // "hello", "big" and the remainder "world".
        std::size_t cut = rest.rfind(U' ', limit);
        if (cut == 0 || cut == std::u32string::npos) {
            // With no usable space in reach, the word stays whole and the cut moves to the next
            // space. Starting at 1 or later avoids an empty piece and a loop that never ends.
            cut = rest.find(U' ', Max(limit, std::size_t{1}));
        }
        // No space found, or just a trailing one: the whole rest goes out as one piece.
        cut = cut >= rest.size() - 1 ? rest.size() : cut;
        NewTextInternal(ToUtf8(rest.substr(0, cut)), color.R, color.G, color.B, true);
        rest.erase(0, rest.find_first_not_of(U' ', cut));
    }
    return ToUtf8(rest);
}

void ChatMessageContainer::SetContents(std::string text, Color color, int widthLimitInPixels) {
    OriginalText = std::move(text);
    _color = color;
    _widthLimitInPixels = widthLimitInPixels;
    _timeLeft = IChatMonitor::chatLength;
    // Must come before Refresh, which does nothing while _prepared is still set.
    MarkToNeedRefresh();
    Refresh();
}

void ChatMessageContainer::Refresh() {
    if (!std::exchange(_prepared, true)) {
        _parsedText = Wrapped(OriginalText, _color, _widthLimitInPixels);
    }
}

void ChatMessageContainer::Update() {
    _timeLeft = Max(_timeLeft - 1, 0);
    Refresh();
}

void RemadeChatMonitor::NewText(const std::string& text, std::uint8_t r, std::uint8_t g, std::uint8_t b) {
    NewTextMultiline(text, false, Color(int{r}, int{g}, int{b}), -1);
}

void RemadeChatMonitor::NewTextMultiline(const std::string& text, bool, Color color, int widthLimit) {
    _messages.emplace_front().SetContents(text, color, widthLimit);
    // Messages arrive one at a time, so removing one is enough to keep the limit.
    if (_messages.size() > MaxMessages) {
        _messages.pop_back();
    }
}

void RemadeChatMonitor::Update() {
    // Read and cleared once before the loop, so every message is wrapped again in the same update.
    const bool rewrap = std::exchange(_recalculateOnNextUpdate, false);
    for (ChatMessageContainer& message : _messages) {
        if (rewrap) {
            message.MarkToNeedRefresh();
        }
        message.Update();
    }
}

void RemadeChatMonitor::Offset(int lines) {
    int total = 0;
    for (const ChatMessageContainer& message : _messages) {
        total += message.LineCount();
    }
    // Scrolls by wrapped lines, not messages. With 30 lines, 10 shown and a start of 18, moving by
    // 5 stops at 20; when everything fits, the outer Max gives 0.
    _startChatLine = Max(Min(_startChatLine + lines, total - _showCount), 0);
}

void RemadeChatMonitor::DrawChat(bool drawingPlayerChat) {
    std::vector<const TextSnippets*> rows;
    int toSkip = _startChatLine;
    for (const ChatMessageContainer& message : _messages) {
        if (!message.Prepared() || (!drawingPlayerChat && !message.CanBeShownWhenChatIsClosed())) {
            // Older messages have no more time left than newer ones, so the first hidden one ends
            // the search.
            break;
        }
        for (int line = 0; line < message.LineCount() && rows.size() < _showCount; line++) {
            // Skips the scrolled lines first, counting across messages. Lines are taken by inverse
            // index because DrawRows starts at the bottom.
            if (toSkip-- <= 0) {
                rows.push_back(&message.GetSnippetWithInversedIndex(line));
            }
        }
    }
    DrawRows(rows);
}

} // namespace sod
