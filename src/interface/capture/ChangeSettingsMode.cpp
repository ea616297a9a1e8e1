// The panel with the options of the picture.
#include "content/assets/AssetRepository.h"
#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatManager.h"
#include "game/state/View.h"
#include "interface/capture/CaptureModes.h"
#include "interface/hud/HudContext.h"
#include "interface/overlays/MouseText.h"
#include "render/effects/DrawPanels.h"

namespace sod {
namespace {

constexpr Rectangle kPanel = kOptionsPanel;
constexpr int kMargin = 20;
constexpr int kRowHeight = 16;
constexpr int kRowStep = 20;
constexpr int kRows = 7;
constexpr int kResetRow = 6;
constexpr int kChoices = 13;
constexpr int kChoicesInFirstRow = 7;
constexpr int kChoiceSide = 20;
constexpr int kChoiceStep = 24;

constexpr const char* kLabels[] = {InterfaceText::ShrinkLargePictures, InterfaceText::ShowCreatures,
                                   InterfaceText::ShowBackground};

/// Null for a row without a switch. The third one shows the opposite of its flag.
bool* SwitchOf(int row) {
    CaptureOptions& options = CaptureInterface::Options;
    bool* const switches[] = {&options.PackImage, &options.IncludeEntities, &options.TransparentBackground};
    return row < std::ssize(switches) ? switches[row] : nullptr;
}

Rectangle CellOf(int choice) {
    const int row = choice / kChoicesInFirstRow;
    const int column = choice % kChoicesInFirstRow;
    return {kPanel.X + kPanel.Width / 2 - 84 + column * kChoiceStep + row * kChoiceStep / 2,
            kPanel.Y + 90 + row * kChoiceStep, kChoiceSide, kChoiceSide};
}

float WidthOf(const std::string& text) {
    return Deref(FontAssets::ItemStack.Value()).MeasureString(text).X;
}

void DrawText(SpriteBatch& spriteBatch, const std::string& text, Vector2 place, Color color) {
    ChatManager::DrawColorCodedStringWithShadow(spriteBatch, FontAssets::ItemStack.Value(), text, place, color, 0,
                                                Vector2::Zero, Vector2::One);
}

class ChangeSettingsMode : public CaptureMode {
public:
    void Update() override {
        if (!Selected || CaptureInterface::JustActivated) {
            return;
        }
        const Point pointer = Main::MouseScreen().ToPoint();
        _inUI = kPanel.Contains(pointer);
        _hoveredButton = -1;
        for (int row = 0; row < kRows; ++row) {
            const Rectangle area(kPanel.X + kMargin, kPanel.Y + kMargin + row * kRowStep, kPanel.Width - 2 * kMargin,
                                 kRowHeight);
            if (area.Contains(pointer)) {
                _hoveredButton = row;
            }
        }
        if (Hud::FreshPress() && _hoveredButton >= 0) {
            Press(_hoveredButton);
        }
    }

    void Draw(SpriteBatch& spriteBatch) override {
        if (!Selected) {
            return;
        }
        CaptureView::DrawMarkedArea(spriteBatch, Color::Silver);
        Utils::DrawInvBG(spriteBatch, kPanel, Color(63, 65, 151, 255) * 0.485f);
        for (int row = 0; row < kRows; ++row) {
            DrawRow(spriteBatch, row);
        }
        DrawChoices(spriteBatch);
    }

    void ToggleActive(bool tickedOn) override {
        if (tickedOn) {
            _hoveredButton = -1;
        }
    }

    bool UsingMap() const override { return _inUI; }

private:
    static void Press(int row) {
        if (bool* option = SwitchOf(row)) {
            *option = !*option;
        } else if (row == kResetRow) {
            CaptureInterface::Options = {};
        } else {
            return;
        }
        SoundEngine::PlaySound(SoundID::MenuTick);
    }

    void DrawRow(SpriteBatch& spriteBatch, int row) const {
        const Color color = row == _hoveredButton ? Color::Gold : Color::White;
        const Vector2 place(kPanel.X + kMargin, kPanel.Y + kMargin + row * kRowStep);
        if (row == kResetRow) {
            DrawText(spriteBatch, "      " + Language::GetTextValue(MenuText::Reset), place, color);
        }
        const bool* option = SwitchOf(row);
        if (option == nullptr) {
            return;
        }
        DrawText(spriteBatch, Language::GetTextValue(kLabels[row]), place, color);
        const bool shown = *option != (option == &CaptureInterface::Options.TransparentBackground);
        const std::string& value = Language::GetTextValue(shown ? InterfaceText::Yes : InterfaceText::No);
        DrawText(spriteBatch, value, Vector2(ToFloat(kPanel.Right() - kMargin) - WidthOf(value), place.Y), color);
    }

    static void DrawChoices(SpriteBatch& spriteBatch) {
        const Asset<Texture2D> icons =
            Deref(Main::Assets).Request<Texture2D>("Images/UI/CaptureBiomes", AssetRequestMode::ImmediateLoad);
        Texture2D& pixel = *TextureAssets::MagicPixel.Value();
        for (int choice = 0; choice < kChoices; ++choice) {
            const Rectangle cell = CellOf(choice);
            const bool hovered = cell.Contains(Main::MouseScreen().ToPoint());
            if (hovered) {
                Main::MouseText(Language::GetTextValue(fmt::format("CaptureBiomeChoice.{}", choice)));
                if (Hud::FreshPress()) {
                    SoundEngine::PlaySound(SoundID::MenuTick);
                    CaptureInterface::Options.BiomeChoiceIndex = choice;
                }
            }
            const float strength = hovered || choice == CaptureInterface::Options.BiomeChoiceIndex ? 1 : 0.5f;
            spriteBatch.Draw(pixel, cell, Rectangle(0, 0, 1, 1), (hovered ? Color::Gold : Color::White) * strength);
            const Rectangle icon(choice / kChoicesInFirstRow * 126 + choice % kChoicesInFirstRow * 18, 0, 16, 16);
            spriteBatch.Draw(icons.Value(), Vector2(cell.X + 2, cell.Y + 2), icon, Color::White * strength);
        }
    }

    int _hoveredButton = -1;
    bool _inUI = false;
};

} // namespace

std::unique_ptr<CaptureMode> MakeChangeSettingsMode() {
    return std::make_unique<ChangeSettingsMode>();
}

} // namespace sod
