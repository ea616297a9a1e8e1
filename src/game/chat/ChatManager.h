// Parses, measures and draws text with "[name/options:text]" tags. Main thread only. A `maxWidth` of 0 or less means
// no limit.
#pragma once

#include "framework/graphics/SpriteFont.h"
#include "game/chat/TextSnippet.h"

namespace sod {

class ChatCommandProcessor;

namespace ChatManager {

using Snippets = std::span<const std::shared_ptr<TextSnippet>>;
using BatchRef = ResourceRef<SpriteBatch>;

inline constexpr std::array<Vector2, 4> ShadowDirections{{{-1.0f, 0.0f}, {1.0f, 0.0f}, {0.0f, -1.0f}, {0.0f, 1.0f}}};
inline constexpr int kDefaultMaxLines = 100;

/// The copies that make a text's outline, for the sprite batch.
constexpr std::array<Vector2, 4> Outline(float spread) {
    std::array offsets = ShadowDirections;
    for (Vector2& offset : offsets) {
        offset *= spread;
    }
    return offsets;
}

/// Set by the interface around its own text.
inline bool AllowColon = false;
/// While set, the shadowed draws of strings use it in place of the batch they are given.
inline SpriteBatch* overloadedSpriteBatch = nullptr;

/// The game's chat commands.
ChatCommandProcessor& Commands();

/// Names are not case-sensitive; one that is taken goes to the new handler.
void Register(const std::shared_ptr<ITagHandler>& handler, std::initializer_list<std::string_view> names);
template <class Handler>
void Register(std::initializer_list<std::string_view> names) {
    Register(std::make_shared<Handler>(), names);
}
/// Registers the game's own tags.
void RegisterTagHandlers();
ITagHandler* GetHandler(std::string_view tagName);

/// A snippet for each tag and for each run of text between them. A tag of an unknown name leaves only its text.
TextSnippets ParseMessage(std::string_view text, Color baseColor);
/// Stops ordinary snippets from pulsing.
void ConvertNormalSnippets(std::span<std::shared_ptr<TextSnippet>> snippets);

Vector2 GetStringSize(FontRef font, std::string_view text, Vector2 baseScale, float maxWidth = -1);
/// All lines but the first begin with the `mark`, here and in drawing.
Vector2 GetStringSize(FontRef font, Snippets snippets, Vector2 baseScale, float maxWidth = -1,
                      std::string_view mark = {});

/// Gives the furthest X reached and the top of the last line. `hoveredSnippet` is the one under the pointer, or -1.
Vector2 DrawColorCodedString(BatchRef spriteBatch, FontRef font, Snippets snippets, Vector2 position, Color baseColor,
                             float rotation, Vector2 origin, Vector2 baseScale, int& hoveredSnippet, float maxWidth,
                             bool ignoreColors = false, int maxLines = kDefaultMaxLines, std::string_view mark = {});
void DrawColorCodedStringShadow(BatchRef spriteBatch, FontRef font, Snippets snippets, Vector2 position,
                                Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth = -1,
                                float spread = 2, int maxLines = kDefaultMaxLines, std::string_view mark = {});
Vector2 DrawColorCodedStringWithShadow(BatchRef spriteBatch, FontRef font, Snippets snippets, Vector2 position,
                                       float rotation, Vector2 origin, Vector2 baseScale, int& hoveredSnippet,
                                       float maxWidth = -1, float spread = 2, int maxLines = kDefaultMaxLines,
                                       std::string_view mark = {});
/// Parses the text first.
void DrawColorCodedStringWithShadow(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position,
                                    Color baseColor, float rotation, Vector2 origin, Vector2 baseScale,
                                    float maxWidth = -1, float spread = 2);

// These parse nothing, though the sprite batch still draws the inline glyph and item tags.
Vector2 DrawColorCodedString(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position,
                             Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth = -1,
                             bool ignoreColors = false, int maxLines = kDefaultMaxLines);
/// Draws every glyph once for each offset.
Vector2 DrawColorCodedString(std::span<const Vector2> offsets, BatchRef spriteBatch, FontRef font,
                             std::string_view text, Vector2 position, Color baseColor, float rotation, Vector2 origin,
                             Vector2 baseScale, float maxWidth = -1, bool ignoreColors = false,
                             int maxLines = kDefaultMaxLines);
void DrawColorCodedStringShadow(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position,
                                Color baseColor, float rotation, Vector2 origin, Vector2 baseScale, float maxWidth = -1,
                                float spread = 2, int maxLines = kDefaultMaxLines);
void DrawStringWithShadow(BatchRef spriteBatch, FontRef font, std::string_view text, Vector2 position, Color baseColor,
                          float rotation, Vector2 origin, Vector2 baseScale, float maxWidth = -1, float spread = 2,
                          int maxLines = kDefaultMaxLines);

/// Appends to the line being typed in the chat.
bool AddChatText(FontRef font, std::string_view text, Vector2 baseScale);
/// The colour dimmed by the pulse of the mouse text.
Color WaveColor(Color color);

} // namespace ChatManager
} // namespace sod
