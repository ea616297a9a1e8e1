// The tags that only the chat's parser knows. Those that any drawn text may hold are in InlineTagHandlers.h.
#pragma once

#include "game/chat/TextSnippet.h"

namespace sod {

class Achievement;

/// "[c/ff8000:text]".
class ColorTagHandler final : public ITagHandler {
public:
    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;
};

/// "[n:name]": a speaker's name, which may hold brackets.
class NameTagHandler final : public ITagHandler {
public:
    static std::string GenerateTag(std::string_view name);

    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;
};

/// "[g:3]": a gamepad button from the glyph sheet.
class GlyphTagHandler final : public ITagHandler {
public:
    static constexpr int GlyphsPerLine = 25;
    static constexpr int MaxGlyphs = 26;
    static inline float GlyphsScale = 1;

    static std::string GenerateTag(int index);
    /// A name that has no glyph comes back as it is.
    static std::string GenerateTag(std::string_view keyname);

    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;
};

/// "[a:NAME]": an achievement's title, which leads to its entry when clicked.
class AchievementTagHandler final : public ITagHandler {
public:
    static std::string GenerateTag(const Achievement& achievement);

    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color baseColor, std::string_view options) override;
};

/// Text that does not pulse.
class PlainTagHandler final : public ITagHandler {
public:
    class PlainSnippet final : public TextSnippetOf<PlainSnippet> {
    public:
        using TextSnippetOf::TextSnippetOf;

        sod::Color GetVisibleColor() const override { return Color; }
    };

    std::shared_ptr<TextSnippet> Parse(std::string_view text, Color, std::string_view) override {
        return std::make_shared<PlainSnippet>(std::string(text));
    }
};

} // namespace sod
