// The meters around the player: breath, lava protection and the golfer's aids.
#include "base/utils/Interpolation.h"
#include "content/assets/Asset.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileID.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/camera/Camera.h"
#include "game/entities/GolfState.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "interface/core/GUIInstance.h"
#include "interface/elements/UserInterface.h"
#include "interface/hud/GUIBuffs.h"
#include "interface/hud/GUIControlsStatusIndicators.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/overlays/InterfaceLayers.h"
#include "interface/overlays/LayerBodies.h"

namespace sod {
namespace {

// Gives the meter's anchor in interface coordinates. With a settings window or InGameUI open it is
// a fixed spot on the screen, otherwise it follows the player.
Vector2 BreathAnchor(const Player& player) {
    if (Main::ingameOptionsWindow() || Main::InGameUI.IsVisible) {
        return Vector2(Main::screenWidth() / 2,
                       Main::InGameUI.IsVisible ? Main::screenHeight() - 64 : Main::screenHeight() / 2 + 236);
    }

    // On a low screen the inventory covers the space above the player.
    const bool below = Main::playerInventory() && Main::screenHeight() < 1000;
    // The shift to the player's lower part is added before the conversion, while the 100 pixels of
    // the upper position come off after it but before the division by UIScale. At a scale of 2
    // those 100 become 50 interface pixels.
    const Vector2 anchor = XNAEmberRunner::AdjustWorldPositionForUI(
        player.Top() + Vector2(0, player.gfxOffY + (below ? player.height - 20 : 0)));
    return (anchor - Vector2(0, below ? 0 : 100)) / Main::UIScale();
}

/// One icon for every `step` of the maximum, which shrinks and fades as its share runs out.
void DrawIconMeter(const Asset<Texture2D>& icon, Vector2 anchor, int left, int maximum, int step) {
    constexpr int kPitch = 26;
    for (int index = 0; index < Div(maximum, step); index++) {
        // With 50 left and a step of 20, icons 0 and 1 get a share of 1, icon 2 gets 0.5 and the
        // rest get 0. A share of 0 still draws at three quarters of the size with alpha 30, so
        // used-up icons stay faintly visible.
        const float share = Clamp(ToFloat(left - step * index) / step, 0.0f, 1.0f);
        const float scale = 0.75f + 0.25f * share;
        const int alpha = ToInt(share * 225 + 30);
        // Index 12 lands in column 2 of the second row. Everything from index 10 on stays in that
        // row, as no third one is started.
        const int row = index >= 10 ? 1 : 0;
        const Vector2 offset(kPitch * (index - 10 * row) - 125,
                             Utils::Height(icon) * (1 - scale) * 0.5f + 32 + kPitch * row);
        Main::spriteBatch->Draw(icon.Value(), anchor + offset, Color(alpha, alpha, alpha, alpha), 0, {}, scale);
    }
}

void DrawInterface_Resources_Breath() {
    const Player& player = Main::LocalPlayer();
    if (player.DeadOrGhost()) {
        return;
    }

    // Flames take precedence in lava, or when breath is full. Out of lava with breath missing, the
    // bubbles show even if lavaTime is still short. A lavaMax of 420 gives a step of 42, and so
    // ten flames.
    if (player.lavaTime < player.lavaMax && (player.lavaWet || player.breath == player.breathMax)) {
        DrawIconMeter(TextureAssets::Flame, BreathAnchor(player), player.lavaTime, player.lavaMax, player.lavaMax / 10);
    } else if (player.breath < player.breathMax) {
        DrawIconMeter(TextureAssets::Bubble, BreathAnchor(player), player.breath, player.breathMax, 20);
    }
}

void DrawInterface_Resources_ClearBuffs() {
    Main::buffString.clear();
    Main::bannerMouseOver = false;
    if (!Main::recBigList) {
        Main::recStart = 0;
    }
}

void GUIBarsDrawInner() {
    GUIInstance& gui = *GUIInstance::Active;
    gui.GUIControlsStatusIndicators->Draw();
    gui.GUIHearts->Draw();
    gui.GUIMana->Draw();
    gui.GUIReturnToTouch->DrawHUD();
    // Has to precede the buffs, so that last frame's buffString and bannerMouseOver are gone when
    // they are drawn.
    DrawInterface_Resources_ClearBuffs();
    gui.GUIBuffs->Draw();
    DrawInterface_Resources_Breath();
}

// The first active club helper owned by the local player decides the result. If it has no ball the
// strength is 0, and later slots are not searched.
float SwingStrength() {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& club = Main::projectile[slot];
        if (club.active && club.owner == Main::myPlayer() && club.type == ProjectileID::GolfClubHelper) {
            const Projectile* ball = GolfHelper::FindGolfBallForHelper(club);
            return ball != nullptr ? GolfHelper::CalculateShotStrength(club, *ball).RelativeStrength : 0;
        }
    }
    return 0;
}

Vector2 Heading(float angle) {
    return {std::cos(angle), std::sin(angle)};
}

} // namespace

void Main::GUIBarsDraw() {
    DrawGuarded(GUIBarsDrawInner);
}

void Main::DrawInterface_Resources_GolfPower() {
    const float strength = SwingStrength();
    // Zero also stands for having no club or no ball, so this test hides the whole bar in those
    // cases.
    if (strength < 0.001f) {
        return;
    }

    const Vector2 corner = XNAEmberRunner::AdjustWorldPositionForUI(Main::LocalPlayer().Bottom()) + Vector2(-27, 14);
    Main::spriteBatch->Draw(TextureAssets::GolfSwingBarPanel.Value(), corner, Color::White);
    // The fill is cropped, not stretched: a strength of 0.5 shows the left 27 of its 54 pixels.
    Main::spriteBatch->Draw(TextureAssets::GolfSwingBarFill.Value(), corner, Rectangle(0, 0, ToInt(strength * 54), 14),
                            Color::White);
}

void Main::DrawInterface_GolfBallIndicator() {
    const Player& player = Main::LocalPlayer();
    const Projectile* ball =
        Item::IsAGolfingItem(player.HeldItem()) ? Main::LocalGolfState().GetLastHitBall() : nullptr;
    if (ball == nullptr || !GolfHelper::IsGolfBallResting(*ball)) {
        return;
    }

    constexpr Vector2 kMargin{20, 20};
    const Vector2 target = XNAEmberRunner::AdjustWorldPositionForUI(ball->Top());
    const Vector2 onScreen = Vector2::Clamp(target, kMargin, Main::camera().UnscaledSize() - kMargin);
    // A ball in view keeps rotation 0, and the arrow stands above it pointing down. For a ball
    // beyond the right edge the difference points left, an angle of pi, so rotation becomes 3/2 pi
    // and the arrow points right.
    const float rotation = onScreen != target ? (onScreen - target).ToRotation() + MathHelper::PiOver2 : 0;
    // Swings between 14 and 19 pixels away from the target.
    const float bob = (std::sin(4 * Main::GlobalTimeWrappedHourly) * 0.5f + 0.5f) * 5 + 14;
    const Vector2 tip = onScreen - Heading(rotation + MathHelper::PiOver2) * bob;
    // Hides the arrow near the ball: at a distance of 150 it is invisible, at 175 half faded in,
    // and at 200 fully shown. The distance is measured in the world, so zoom does not affect it.
    const float fade = Utils::Remap(Vector2::Distance(player.position, ball->position), 150, 200, 0, 1);

    const auto& arrow = TextureAssets::GolfBallArrow;
    // The frame is cut from the arrow's sheet even when the shadow is drawn, so both images need
    // the same two-column layout. The origin is the middle of the bottom edge, which puts the
    // arrow's point on the tip.
    const auto draw = [&](const Asset<Texture2D>& image, int column, Vector2 offset, Color color) {
        const Rectangle frame = Utils::Frame(arrow, 2, 1, column);
        Main::spriteBatch->Draw(image.Value(), tip + offset, frame, color * fade, rotation,
                                frame.Size() * Vector2(0.5f, 1), 1.5f);
    };
    draw(TextureAssets::GolfBallArrowShadow, 0, {-6, 6}, Color::White);
    // Four black copies, each moved 2 pixels along one of the arrow's own axes, form an outline
    // that turns with it. They must come before the lighter coats that cover their middle.
    for (int side = 0; side < 4; side++) {
        draw(arrow, 1, Heading(rotation + side * MathHelper::PiOver2) * 2, Color::Black);
    }
    // Each coat lets a fifth of what lies below show through, so under alpha blending four of them
    // leave about 0.2 to the fourth power, or 0.16 percent.
    for (int coat = 0; coat < 4; coat++) {
        draw(arrow, 1, {}, Color::White * 0.8f);
    }
    draw(arrow, 0, {},
         GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled() ? Main::mouseColor() : Main::ControllerColor());
}

} // namespace sod
