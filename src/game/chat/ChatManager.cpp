// The registry of tags, and the parser.
#include "game/chat/ChatManager.h"

#include "base/utils/Strings.h"
#include "game/chat/ChatCommandProcessor.h"
#include "game/chat/InlineTagHandlers.h"
#include "game/chat/TagHandlers.h"
#include "game/state/InterfaceState.h"
#include "game/state/Pulses.h"

#include <typeinfo>

namespace sod {
namespace {

// Checked against the letters after the opening bracket, so a "[" followed by a longer word is
// left as ordinary text.
constexpr std::size_t kLongestTagName = 10;
constexpr std::size_t kNowhere = std::string_view::npos;

std::unordered_map<std::string, std::shared_ptr<ITagHandler>> _handlers;

// The views borrow from the string given to TagAt, so a Tag must not outlive it.
struct Tag {
    std::string_view whole;
    std::string_view name;
    std::string_view options;
    std::string_view text;
};

// Looks back one character and no further, so a bracket after two backslashes still counts as
// escaped. The index must lie inside the text.
bool IsUnescaped(std::string_view text, std::size_t index, char bracket) {
    return text[index] == bracket && (index == 0 || text[index - 1] != '\\');
}

/// "[name:text]" or "[name/options:text]", where the text is not empty and stays on one line.
std::optional<Tag> TagAt(std::string_view text, std::size_t start) {
    if (!IsUnescaped(text, start, '[')) {
        return std::nullopt;
    }
    const std::string_view rest = text.substr(start);
    const std::size_t nameEnd = rest.find_first_not_of("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ", 1);
    // The upper limit also catches kNowhere, the result when letters run to the end of the text,
    // so indexing with nameEnd below stays in range.
    if (nameEnd == 1 || nameEnd > kLongestTagName + 1) {
        return std::nullopt;
    }
    const bool hasOptions = rest[nameEnd] == '/';
    const std::size_t colon = hasOptions ? rest.find(':') : nameEnd;
    // The last test refuses an empty option list such as "[c/:hi]". Without options colon equals
    // nameEnd, so that test cannot fire.
    if (colon == kNowhere || rest[colon] != ':' || colon == nameEnd + 1) {
        return std::nullopt;
    }
    for (std::size_t end = colon + 1; end < rest.size() && rest[end] != '\n'; end++) {
        // A "]" right after the colon is taken as text, which keeps the text from being empty:
        // "[c:]]" yields "]".
        if (end > colon + 1 && IsUnescaped(rest, end, ']')) {
            // For "[c/FF0000:hi]" nameEnd is 2, colon 9 and end 12, which gives the name "c", six
            // characters of options and the text "hi".
            return Tag{rest.substr(0, end + 1), rest.substr(1, nameEnd - 1),
                       hasOptions ? rest.substr(nameEnd + 1, colon - nameEnd - 1) : "",
                       rest.substr(colon + 1, end - colon - 1)};
        }
    }
    return std::nullopt;
}

std::shared_ptr<TextSnippet> SnippetOf(const Tag& tag, Color baseColor) {
    ITagHandler* handler = ChatManager::GetHandler(tag.name);
    if (handler == nullptr) {
        return std::make_shared<TextSnippet>(std::string(tag.text), baseColor);
    }
    // The result is used at once, so a handler's Parse must not return null.
    std::shared_ptr<TextSnippet> snippet = handler->Parse(tag.text, baseColor, tag.options);
    snippet->TextOriginal = tag.whole;
    return snippet;
}

} // namespace

Color TextSnippet::GetVisibleColor() const {
    return ChatManager::WaveColor(Color);
}

bool TextSnippet::UniqueDraw(bool, Vector2& size, SpriteBatch*, Vector2, sod::Color, float) {
    size = Vector2::Zero;
    return false;
}

// Replaces Text alone in the clone; TextOriginal is not brought in line with the new words.
std::shared_ptr<TextSnippet> TextSnippet::CopyMorph(std::string newText) const {
    std::shared_ptr<TextSnippet> copy = Clone();
    copy->Text = std::move(newText);
    return copy;
}

float TextSnippet::GetStringLength(const SpriteFont& font) const {
    return font.MeasureString(Text, Scale).X;
}

ChatCommandProcessor& ChatManager::Commands() {
    static ChatCommandProcessor commands;
    return commands;
}

// Lowers names the same way GetHandler does, or lookups would miss. The names in one call share a
// single handler object.
void ChatManager::Register(const std::shared_ptr<ITagHandler>& handler, std::initializer_list<std::string_view> names) {
    for (const std::string_view name : names) {
        _handlers[Utils::ToLowerAscii(name)] = handler;
    }
}

// Must run before messages are parsed, since SnippetOf reduces a tag without a handler to its bare
// text.
void ChatManager::RegisterTagHandlers() {
    Register<ColorTagHandler>({"c", "color"});
    Register<ItemTagHandler>({"i", "item"});
    Register<NameTagHandler>({"n", "name"});
    Register<AchievementTagHandler>({"a", "achievement"});
    Register<GlyphTagHandler>({"g", "glyph"});
    Register<ControlsAxisTagHandler>({"ca", "controls axis"});
    Register<ControlsButtonTagHandler>({"cb", "controls button"});
    Register<ControlsTouchTagHandler>({"ct", "controls touch"});
}

// The pointer is borrowed from the registry, and registering another handler under the same name
// may end its life.
ITagHandler* ChatManager::GetHandler(std::string_view tagName) {
    const auto found = _handlers.find(Utils::ToLowerAscii(tagName));
    return found != _handlers.end() ? found->second.get() : nullptr;
}

TextSnippets ChatManager::ParseMessage(std::string_view text, Color baseColor) {
    TextSnippets snippets;
    // End of the last tag taken. Text from here on has not yet been given a snippet.
    std::size_t cursor = 0;
    const auto addTextBefore = [&](std::size_t end) {
        if (cursor < end) {
            snippets.Add(std::make_shared<TextSnippet>(std::string(text.substr(cursor, end - cursor)), baseColor));
        }
    };
    // A bracket that opens no tag stays in the pending text and the search moves on by one; after
    // a tag it resumes behind it. In "a[c:b]d" the tag starts at 1 and is 5 long, so cursor
    // becomes 6 and the snippets hold "a", "b" and "d".
    for (std::size_t at = text.find('['); at != kNowhere; at = text.find('[', Max(at + 1, cursor))) {
        if (const std::optional<Tag> tag = TagAt(text, at)) {
            addTextBefore(at);
            snippets.Add(SnippetOf(*tag, baseColor));
            cursor = at + tag->whole.size();
        }
    }
    addTextBefore(text.size());
    return snippets;
}

void ChatManager::ConvertNormalSnippets(std::span<std::shared_ptr<TextSnippet>> snippets) {
    for (std::shared_ptr<TextSnippet>& slot : snippets) {
        // Compares the exact dynamic type, so snippets of derived types are left as they are. The
        // replacement takes over text, colour and scale, nothing else.
        if (const TextSnippet& snippet = *slot; typeid(snippet) == typeid(TextSnippet)) {
            slot = std::make_shared<PlainTagHandler::PlainSnippet>(snippet.Text, snippet.Color, snippet.Scale);
        }
    }
}

bool ChatManager::AddChatText(FontRef, std::string_view text, Vector2) {
    Main::chatText += text;
    return true;
}

// At a mouseTextColor of 255 the blend amount is 0 and the colour is not darkened; at 204 it is
// 0.2, a fifth of the way to black.
Color ChatManager::WaveColor(Color color) {
    return {Color::Lerp(color, Color::Black, 1 - Main::mouseTextColor / 255.0f), int{Main::mouseTextColor}};
}

} // namespace sod
