/*
 * Draws combat numbers, pickup names and the players' overhead chat, each from a position in the
 * world that is first converted to the interface camera. The draw functions walk their pools, skip
 * the entries that are not in use and hand the rest to a helper or to the chat drawing. They
 * change nothing in the texts; timing and movement are read as they stand. Outlines go into the
 * batch before the letters, so that the letters lie on top.
 */
#include "render/scene/FloatingTexts.h"

#include "base/utils/Interpolation.h"
#include "content/assets/FontAssets.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/chat/ChatManager.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/items/CombatText.h"
#include "game/items/PopupText.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"

namespace sod::Main {
namespace {

bool IsViewUpsideDown() {
    return LocalPlayer().gravDir == -1;
}

// The mirroring comes after the conversion, as it works on interface coordinates: on a screen 1080
// high, a Y of 300 becomes 780.
Vector2 InterfacePosition(Vector2 worldPosition) {
    const Vector2 position = XNAEmberRunner::AdjustWorldPositionForUI(worldPosition);
    return IsViewUpsideDown() ? Vector2(position.X, screenHeight() - position.Y) : position;
}

void DrawCombatText(const CombatText& text) {
    SpriteFont& font = Deref(FontAssets::CombatText[text.crit ? 1 : 0].Value());
    const Vector2 origin = font.MeasureString(text.text) * 0.5f;
    // Adding the origin puts the pivot in the middle of the text. It therefore grows and turns
    // about its centre, while the stored position stays the top left corner at scale 1.
    const Vector2 position = InterfacePosition(text.position) + origin;
    const float opacity = text.alpha * text.scale / CombatText::TargetScale;
    const Color centre = text.color * opacity;
    // The outline has 30 percent of the colour but the full alpha of the centre, so it comes out
    // as a darker rim.
    const Color outline(text.color * (opacity * 0.3f), int{centre.A});

    spriteBatch->DrawString(font, text.text, position, outline, text.rotation, origin, Vector2(text.scale),
                            ChatManager::ShadowDirections);
    spriteBatch->DrawString(font, text.text, position, centre, text.rotation, origin, text.scale);
}

// Without a tint the popup gets a plain black outline.
std::optional<Color> OutlineTint(const PopupText& popup) {
    switch (popup.context) {
    case PopupTextContext::SonarAlert:
        return (popup.npcNetID != 0 ? Color::Red : Color::Blue) * 0.4f;
    case PopupTextContext::ItemPickupToVoidContainer:
        return Color(127, 20, 255) * 0.4f;
    default:
        return std::nullopt;
    }
}

void DrawPopup(const PopupText& popup, float scaleTarget) {
    SpriteFont& font = Deref(FontAssets::MouseText.Value());
    // A stack of 5 reads "Name (5)"; a single item shows its name alone.
    const std::string text = popup.stack >= 2 ? fmt::format("{} ({})", popup.name, popup.stack) : popup.name;
    const Vector2 origin = font.MeasureString(text) * 0.5f;
    const Vector2 position = InterfacePosition(popup.position) + origin;
    const auto drawOutline = [&](float spread, Color color) {
        spriteBatch->DrawString(font, text, position, color, popup.rotation, origin, Vector2(popup.scale),
                                ChatManager::Outline(2 * spread));
    };

    // This divides by the target, so scaleTarget must not be 0.
    const float growth = popup.scale / scaleTarget;
    const int opacity = ToInt(growth * popup.color.A * popup.alpha);
    const Color shadow(0, 0, 0, opacity);
    const std::optional<Color> tint = OutlineTint(popup);
    if (tint) {
        // A coloured outline closes in on the text as it grows.
        const float spread = 1.3f + 1.3f * ToInt(255 - 255 * growth) / 255;
        // The clamp keeps the halo's alpha between 60 and 127 even if the text overshoots its
        // target scale.
        const Color halo(*tint, ToInt(MathHelper::Lerp(60, 127, Clamp(opacity / 255.0f, 0.0f, 1.0f))));
        drawOutline(spread, Color::Lerp(shadow, halo, 0.5f));
        drawOutline(spread, halo);
    } else {
        drawOutline(1, shadow);
    }

    const float dimming = popup.context == PopupTextContext::ItemPickupToVoidContainer ? 0.8f : 1;
    spriteBatch->DrawString(font, text, position, popup.color * growth * popup.alpha * dimming, popup.rotation, origin,
                            popup.scale);
}

} // namespace

void DrawCombatTexts() {
    for (const CombatText& text : combatText) {
        if (text.active) {
            DrawCombatText(text);
        }
    }
}

void DrawPlayerChatBubbles() {
    for (int i = 0; i < maxPlayers; i++) {
        const Player& speaker = player[i];
        if (!speaker.active || speaker.dead || speaker.chatOverhead.timeLeft <= 0) {
            continue;
        }
        const Vector2 size = speaker.chatOverhead.messageSize;
        const float gap = IsViewUpsideDown() ? 0 : 2;
        const Vector2 head = XNAEmberRunner::AdjustWorldPositionForUI(speaker.Top());
        // Centres the message over the head: one 100 wide starts 50 to the left. Its height and
        // the gap lift it clear.
        const Vector2 position = head + Vector2(size.X * -0.5f, speaker.gfxOffY - size.Y - gap);
        int hoveredSnippet = -1;
        ChatManager::DrawColorCodedStringWithShadow(*spriteBatch, Deref(FontAssets::MouseText.Value()),
                                                    speaker.chatOverhead.snippets, position.Floor(), 0, Vector2::Zero,
                                                    Vector2::One, hoveredSnippet);
    }
}

void DrawItemTextPopups(float scaleTarget) {
    for (const PopupText& popup : popupText()) {
        if (popup.active) {
            DrawPopup(popup, scaleTarget);
        }
    }
}

} // namespace sod::Main
