#pragma once

#include <string_view>

// Each operation looks at the "[" at `offset`. When the tag is its own it gives the index of the closing bracket and
// the tag's unscaled size, and the printing ones queue its picture with the top-left corner at `position`.
namespace sod {

class SpriteBatch;
class SpriteFont;

/// "[ca:": a controller axis.
class ControlsAxisTagHandler {
public:
    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

/// "[cb:": a controller button; "[cm:": the button that an action is mapped to.
class ControlsButtonTagHandler {
public:
    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
    static bool MeasureInlineMapping(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInlineMapping(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale,
                                   std::string_view text, int offset, int& endOffset, Vector2& size);
};

/// "[ct:": a touch control.
class ControlsTouchTagHandler {
public:
    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

/// "[ta:": a touch stick.
class ControlsTouchAxisHandler {
public:
    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

/// "[km:": the key that an action is mapped to.
class ControlsKeyboardTagHandler {
public:
    static bool MeasureInlineMapping(const SpriteFont& font, std::string_view text, int offset, int& endOffset,
                                     Vector2& size);
    static bool PrintInlineMapping(SpriteBatch& spriteBatch, const SpriteFont& font, Vector2 position, Color color,
                                   float scale, std::string_view text, int offset, int& endOffset, Vector2& size);
};

/// "[i:" and "[i/": an item.
class ItemTagHandler {
public:
    static bool MeasureInline(std::string_view text, int offset, int& endOffset, Vector2& size);
    static bool PrintInline(SpriteBatch& spriteBatch, Vector2 position, Color color, float scale, std::string_view text,
                            int offset, int& endOffset, Vector2& size);
};

} // namespace sod
