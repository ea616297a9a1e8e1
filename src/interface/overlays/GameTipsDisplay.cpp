#include "interface/overlays/GameTipsDisplay.h"

#include "base/core/SharedValue.h"
#include "content/localization/LanguageManager.h"
#include "framework/runner/ForcedInputMode.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/chat/ChatManager.h"
#include "game/state/Drawing.h"
#include "game/state/FrameTimers.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldGenFlags.h"
#include "game/texts/Lang.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/String_Layout.h"

namespace sod {
namespace {

// In screen widths.
constexpr float APPEAR_FROM = 2.5f;
constexpr float APPEAR_TO = 0.5f;
constexpr float DISAPPEAR_TO = -1.5f;

// In seconds.
constexpr float APPEAR_TIME = 0.5f;
constexpr float DISAPPEAR_TIME = 1;
constexpr float DURATION = 11.5f;

/// Tags stay whole.
std::string Reversed(std::string_view text) {
    std::string reversed;
    for (size_t start = 0, end = 0; start < text.size(); start = end) {
        const size_t closing = text[start] == '[' ? text.find(']', start) : std::string_view::npos;
        end = (closing != std::string_view::npos ? closing : start) + 1;
        while (end < text.size() && (text[end] & 0xC0) == 0x80) {
            end++;
        }
        reversed.insert(0, text.substr(start, end - start));
    }
    return reversed;
}

std::string Gibberish() {
    std::string text = std::to_string(Main::rand().Next(999999999));
    for (int more = 0; more < 14; more++) {
        if (Main::rand().Next(2) == 0) {
            text += std::to_string(Main::rand().Next(999999999));
        }
    }
    return text;
}

} // namespace

void GameTipsDisplay::Update() {
    const double now = Main::gameTimeCache.TotalGameTime.TotalSeconds();
    const auto ageOf = [now](const GameTip& tip) { return ToFloat(now - tip.SpawnTime); };
    _currentTips.RemoveAll([&](const GameTip& tip) { return ageOf(tip) >= DURATION; });
    if (_currentTips.empty() || ageOf(_currentTips.Last()) >= DURATION - DISAPPEAR_TIME) {
        AddNewTip(now);
    }

    for (GameTip& tip : _currentTips) {
        const float age = ageOf(tip);
        tip.ScreenAnchorX =
            age < APPEAR_TIME
                ? MathHelper::SmoothStep(APPEAR_FROM, APPEAR_TO, Max(age / APPEAR_TIME, 0.0f))
                : MathHelper::SmoothStep(APPEAR_TO, DISAPPEAR_TO, Clamp(age - (DURATION - DISAPPEAR_TIME), 0.0f, 1.0f));
    }
}

void GameTipsDisplay::AddNewTip(double now) {
    List<std::string> categories{"LoadingTips_Default"};
    if (XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Controller) {
        categories.Add("LoadingTips_GamePad");
    } else if (XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::KeyboardMouse) {
        categories.Add("LoadingTips_Keyboard");
    }
    const LocalizedText tip = LanguageManager::Instance().RandomFromCategories(categories, _lastTipIndex);
    _currentTips.Add({tip.FormatWith(Lang::CreateDialogSubstitutionObject()), now});
}

void GameTipsDisplay::Draw(const String_Layout& layout, float maxHeight) {
    const int height = ToInt(Main::screenHeight() * 0.5f - maxHeight);
    const Color color = ReadShared(WorldGen::tenthAnniversaryWorldGen) && !ReadShared(WorldGen::remixWorldGen)
                            ? Color::HotPink
                            : layout.Color;
    for (const GameTip& tip : _currentTips) {
        if (tip.ScreenAnchorX < -0.5f || tip.ScreenAnchorX > 1.5f) {
            continue;
        }

        const std::string text = ReadShared(WorldGen::getGoodWorldGen)     ? Reversed(tip.Text)
                                 : ReadShared(WorldGen::drunkWorldGenText) ? Gibberish()
                                                                           : tip.Text;
        const float width = Min(layout.WrapWidth, ToFloat(GUIString::GetRegion(layout, text).Width));
        const Vector2 corner(tip.ScreenAnchorX * Main::screenWidth() - width / 2,
                             Main::screenHeight() - height + height / 2);
        ChatManager::DrawStringWithShadow(*Main::spriteBatch, layout.GetFont(), text, corner, color, 0, Vector2::Zero,
                                          Vector2(layout.Scale), layout.WrapWidth, GUIString::kShadowSpread);
    }
}

} // namespace sod
