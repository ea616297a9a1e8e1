#pragma once

#include "framework/graphics/SpriteFont.h"

#include <memory>
#include <string>

namespace sod {

/// One run of text, or one inline object, of a parsed message.
class TextSnippet {
public:
    explicit TextSnippet(const std::string& text = "", sod::Color color = sod::Color::White, float scale = 1)
        : Text(text), TextOriginal(text), Color(color), Scale(scale) {}
    virtual ~TextSnippet() = default;

    /// A copy of the same kind with another text.
    virtual std::shared_ptr<TextSnippet> CopyMorph(const std::string& newText) const {
        auto copy = std::make_shared<TextSnippet>(*this);
        copy->Text = newText;
        return copy;
    }

    virtual float GetStringLength(const SpriteFont& font) const { return font.MeasureString(Text).X * Scale; }

    std::string Text;
    /// What the snippet was parsed from.
    std::string TextOriginal;
    sod::Color Color;
    float Scale;
    bool CheckForHover = false;
    bool DeleteWhole = false;
};

} // namespace sod
