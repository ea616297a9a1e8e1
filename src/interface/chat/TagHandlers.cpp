#include "game/chat/TagHandlers.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/achievements/AchievementManager.h"
#include "game/chat/TagSyntax.h"
#include "game/state/FrameState.h"
#include "game/state/IngameFancyUI.h"
#include "game/state/LocalUserGameState.h"

#include <charconv>

namespace sod {
namespace {

using TagSyntax::kGlyphSize;

/// Cell 12 has no button.
constexpr std::array<std::string_view, GlyphTagHandler::MaxGlyphs> GlyphIndexes{"A",
                                                                                "B",
                                                                                "X",
                                                                                "Y",
                                                                                "Back",
                                                                                "Start",
                                                                                "LeftShoulder",
                                                                                "RightShoulder",
                                                                                "LeftTrigger",
                                                                                "RightTrigger",
                                                                                "LeftStick",
                                                                                "RightStick",
                                                                                "",
                                                                                "DPadRight",
                                                                                "DPadLeft",
                                                                                "DPadDown",
                                                                                "DPadUp",
                                                                                "LeftThumbstickLeft",
                                                                                "LeftThumbstickRight",
                                                                                "LeftThumbstickUp",
                                                                                "LeftThumbstickDown",
                                                                                "RightThumbstickLeft",
                                                                                "RightThumbstickRight",
                                                                                "RightThumbstickUp",
                                                                                "RightThumbstickDown",
                                                                                "LR"};

// "LR" has no picture of its own, and alternates between the two that it stands for.
constexpr int kEitherWayGlyph = 25;
constexpr int kStickLeftGlyph = 17;
constexpr int kStickRightGlyph = 18;
constexpr float kAlternationPeriod = 0.6f;

std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    for (std::size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size())) {
        text.replace(at, from.size(), to);
    }
    return text;
}

class GlyphSnippet final : public TagSyntax::PictureSnippet<GlyphSnippet> {
public:
    explicit GlyphSnippet(int index) : PictureSnippet(GlyphTagHandler::GenerateTag(index)), _glyphIndex(index) {}

    bool UniqueDraw(bool justCheckingString, Vector2& size, SpriteBatch* spriteBatch, Vector2 position,
                    sod::Color color, float) override {
        if (!justCheckingString && color != Color::Black) {
            Texture2D& sheet = Deref(TextureAssets::TextGlyph[0].Value());
            spriteBatch->Draw(sheet, position, Utils::Frame(sheet, GlyphTagHandler::GlyphsPerLine, 1, Cell()), color, 0,
                              Vector2::Zero, GlyphTagHandler::GlyphsScale);
        }
        size = Vector2(kGlyphSize * GlyphTagHandler::GlyphsScale);
        return true;
    }

    float GetStringLength(const SpriteFont&) const override { return kGlyphSize * GlyphTagHandler::GlyphsScale; }

private:
    int Cell() const {
        if (_glyphIndex != kEitherWayGlyph) {
            return _glyphIndex;
        }
        return std::fmod(Main::GlobalTimeWrappedHourly, kAlternationPeriod) < kAlternationPeriod / 2 ? kStickLeftGlyph
                                                                                                     : kStickRightGlyph;
    }

    int _glyphIndex;
};

class AchievementSnippet final : public TextSnippetOf<AchievementSnippet> {
public:
    explicit AchievementSnippet(const Achievement& achievement)
        : TextSnippetOf(achievement.FriendlyName.Value(), Color::LightBlue), _achievementName(achievement.Name) {
        CheckForHover = true;
    }

    void OnClick() override {
        IngameFancyUI::OpenAchievementsAndGoto(Main::Achievements().GetAchievement(_achievementName));
    }

private:
    /// A chat line can outlast the user whose achievement it names.
    std::string _achievementName;
};

} // namespace

std::shared_ptr<TextSnippet> ColorTagHandler::Parse(std::string_view text, Color, std::string_view options) {
    std::shared_ptr<TextSnippet> snippet = TagSyntax::Unparsed(text);
    std::uint32_t rgb = 0;
    if (const auto [end, error] = std::from_chars(options.begin(), options.end(), rgb, 16);
        error == std::errc() && end == options.end()) {
        snippet->Color = Color(ToInt(rgb >> 16 & 0xFF), ToInt(rgb >> 8 & 0xFF), ToInt(rgb & 0xFF));
    }
    return snippet;
}

std::string NameTagHandler::GenerateTag(std::string_view name) {
    // A stroke right before the last bracket would hide it, and the name go on into what is said.
    return "[n:" + Replaced(Replaced(std::string(name), "[", "\\["), "]", "\\]") + (name.ends_with('\\') ? " ]" : "]");
}

std::shared_ptr<TextSnippet> NameTagHandler::Parse(std::string_view text, Color baseColor, std::string_view) {
    return std::make_shared<TextSnippet>("<" + Replaced(Replaced(std::string(text), "\\[", "["), "\\]", "]") + ">",
                                         baseColor);
}

std::string GlyphTagHandler::GenerateTag(int index) {
    return fmt::format("[g:{}]", index);
}

std::string GlyphTagHandler::GenerateTag(std::string_view keyname) {
    const auto found = std::ranges::find(GlyphIndexes, keyname);
    return found == GlyphIndexes.end() || keyname.empty() ? std::string(keyname)
                                                          : GenerateTag(ToInt(found - GlyphIndexes.begin()));
}

std::shared_ptr<TextSnippet> GlyphTagHandler::Parse(std::string_view text, Color, std::string_view) {
    const int index = TagSyntax::ParseInteger(text).value_or(-1);
    return index >= 0 && index < MaxGlyphs ? std::make_shared<GlyphSnippet>(index) : TagSyntax::Unparsed(text);
}

std::string AchievementTagHandler::GenerateTag(const Achievement& achievement) {
    return "[a:" + achievement.Name + "]";
}

std::shared_ptr<TextSnippet> AchievementTagHandler::Parse(std::string_view text, Color, std::string_view) {
    const Achievement* achievement = Main::Achievements().GetAchievement(text);
    return achievement != nullptr ? std::make_shared<AchievementSnippet>(*achievement) : TagSyntax::Unparsed(text);
}

} // namespace sod
