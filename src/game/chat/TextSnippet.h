#pragma once

namespace sod {

class SpriteBatch;
class SpriteFont;

/// A run of text, or one inline picture, that is measured, drawn, hovered and clicked as a unit.
class TextSnippet {
public:
    explicit TextSnippet(std::string text = {}, sod::Color color = sod::Color::White, float scale = 1)
        : Text(text), TextOriginal(std::move(text)), Color(color), Scale(scale) {}
    virtual ~TextSnippet() = default;

    virtual std::string ToString() const { return "Text: " + Text + " | OriginalText: " + TextOriginal; }
    /// At the start of every measuring and drawing.
    virtual void Update() {}
    virtual void OnHover() {}
    virtual void OnClick() {}
    /// `Color`, pulsing with the mouse text.
    virtual sod::Color GetVisibleColor() const;
    /// True for a snippet that draws itself instead of its text; it then gives its size, and is never wrapped.
    virtual bool UniqueDraw(bool justCheckingString, Vector2& size, SpriteBatch* spriteBatch, Vector2 position = {},
                            sod::Color color = {}, float scale = 1);
    /// A snippet of the same kind with other text.
    std::shared_ptr<TextSnippet> CopyMorph(std::string newText) const;
    virtual float GetStringLength(const SpriteFont& font) const;

    std::string Text;
    /// What it was parsed from: the whole tag, if it was one.
    std::string TextOriginal;
    sod::Color Color;
    float Scale;
    /// The chat calls `OnHover` and `OnClick` only while this is set.
    bool CheckForHover = false;
    /// It stands for a whole tag.
    bool DeleteWhole = false;

protected:
    virtual std::shared_ptr<TextSnippet> Clone() const { return std::make_shared<TextSnippet>(*this); }
};

/// The base of the special snippets, which lets them be copied as what they are.
template <class Derived>
class TextSnippetOf : public TextSnippet {
public:
    using TextSnippet::TextSnippet;

protected:
    std::shared_ptr<TextSnippet> Clone() const override {
        return std::make_shared<Derived>(static_cast<const Derived&>(*this));
    }
};

using TextSnippets = List<std::shared_ptr<TextSnippet>>;

/// Turns one kind of "[name/options:text]" into a snippet. Text that it cannot use comes back as it is, in white.
class ITagHandler {
public:
    virtual ~ITagHandler() = default;

    virtual std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) = 0;
};

} // namespace sod
