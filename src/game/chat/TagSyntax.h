// What the handlers of tags share.
#pragma once

#include "game/chat/TextSnippet.h"

namespace sod::TagSyntax {

/// The side of the square that a glyph or an item takes in a line.
inline constexpr float kGlyphSize = 26;

/// Pictures cast no shadow: they are left out when the colour lacks any of red, green and blue.
inline bool ShowsPictures(Color color) {
    return color.R != 0 && color.G != 0 && color.B != 0;
}

/// A whole decimal number, with an optional sign and blanks around it.
std::optional<int> ParseInteger(std::string_view text);
/// Takes the digits at `index`. Nothing if there are none or they exceed `maximum`.
std::optional<int> TakeNumber(std::string_view text, int& index, int maximum);
/// Takes `expected` if it stands at `index`.
bool Take(std::string_view text, int& index, std::string_view expected);
/// The number of a tag such as "[cm:2]" that starts with `opening` at `offset`; sets `endOffset` only then.
std::optional<int> ReadNumberTag(std::string_view text, int offset, std::string_view opening, int maximum,
                                 int& endOffset);

/// What a handler gives for text that it cannot use.
inline std::shared_ptr<TextSnippet> Unparsed(std::string_view text) {
    return std::make_shared<TextSnippet>(std::string(text));
}

/// A snippet that stands for a whole tag and takes the room of one glyph.
template <class Derived>
class PictureSnippet : public TextSnippetOf<Derived> {
public:
    explicit PictureSnippet(std::string text) : TextSnippetOf<Derived>(std::move(text)) { this->DeleteWhole = true; }

    float GetStringLength(const SpriteFont&) const override { return kGlyphSize; }
};

} // namespace sod::TagSyntax
