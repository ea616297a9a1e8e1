/*
 * Supplies the font, scale, margin, panel and outlined lettering for texts beside the cursor,
 * reading the user's settings afresh on each call. The panel is widened by the inset on both
 * sides, so a caller draws the panel first and then the text at the panel's corner plus the inset.
 * With panels switched off the inset is zero and the panel draws nothing, so the same sums still
 * hold.
 */
#include "interface/overlays/TooltipStyle.h"

#include "content/assets/FontAssets.h"
#include "content/ids/PlayerIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "game/chat/ChatManager.h"
#include "game/state/Colors.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Palette.h"
#include "game/state/UserSettings.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/layouts/Settings.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/Panel_Layout.h"

namespace sod::TooltipStyle {

const SpriteFont& Font() {
    return Deref(FontAssets::MouseText.Value());
}

float Scale() {
    return Settings::Instance->Tooltips.Scale;
}

Vector2 Inset() {
    return Main::SettingsEnabled_OpaqueBoxBehindTooltips() ? Settings::Instance->Tooltips.Backing.Size : Vector2();
}

void DrawPanel(Vector2 topLeft, Vector2 textSize, float opacity) {
    if (!Main::SettingsEnabled_OpaqueBoxBehindTooltips()) {
        return;
    }

    const Panel_Layout& panel = Settings::Instance->Tooltips.Backing;
    // A text of 100 by 20 with an inset of 8 by 6 gets a panel of 116 by 32.
    const Vector2 size = textSize + Inset() * 2;
    GUIPanel::DrawBacking(topLeft, size, panel.Backing.Texture(), panel.BackingColor * opacity);
    GUIPanel::DrawBacking(topLeft, size, panel.Border.Texture(), panel.BorderColor * opacity);
}

void DrawOutlined(std::string_view text, Vector2 position, Color color, Color outline, float scale, bool rightAligned) {
    const auto draw = [&](Color tint, std::span<const Vector2> offsets) {
        if (rightAligned) {
            Main::spriteBatch->DrawStringMultiLineRight(Font(), text, position, tint, 0, {}, Vector2(scale), {}, 0,
                                                        offsets);
        } else {
            Main::spriteBatch->DrawString(Font(), text, position, tint, 0, {}, Vector2(scale), offsets);
        }
    };
    // The outline goes first so that the letters cover its middle. Its width is divided by the
    // scale, 4 at scale 0.5 and 1 at scale 2, so the scale must not be zero.
    draw(outline, ChatManager::Outline(2 / scale));
    draw(color, {});
}

Color Dimmed(Color color) {
    return {Colors::AlphaDarken(color), 255};
}

float Opacity(int seconds) {
    // Passing through a byte makes the opacity move in steps of 1/255.
    return ToByte(255 * XNAUIInputLayer::UITextAlphaCustom(ToFloat(seconds), 1)) / 255.0f;
}

std::optional<Color> DifficultyColor(int difficulty) {
    if (difficulty == PlayerDifficultyID::MediumCore) {
        return Main::mcColor;
    }
    return difficulty == PlayerDifficultyID::Hardcore ? std::optional(Main::hcColor) : std::nullopt;
}

} // namespace sod::TooltipStyle
