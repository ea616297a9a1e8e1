/*
 * Draws the title over the front end and moves it a little further with each draw. The world flags
 * pick one of three motions: swaying upside down, spinning away or plain swaying. Rotation, scale
 * and their speeds are kept in Main, so they carry over from draw to draw, while the two opacities
 * belong to the logo. Motion and fade go on even when there is no room to draw the pictures, so
 * the title is up to date when it shows again.
 */
#include "interface/menus/GUILogo.h"

#include "base/core/SharedValue.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Backgrounds.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/WorldGenFlags.h"
#include "game/state/WorldTime.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/layouts/Logo_Layout.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/menus/GUISettings.h"
#include "interface/menus/MenuControls.h"

namespace sod {

namespace {

/// Turns round beyond `low` and `high`, and accelerates that way up to `topSpeed`.
void Swing(float value, float low, float high, float& direction, float& speed, float topSpeed) {
    if (value > high) {
        direction = -1;
    } else if (value < low) {
        direction = 1;
    }
    // The product is negative while the speed still points the old way, so a turn first brakes and
    // then accelerates. With a top speed of 20, a speed of 5 and a direction of -1, it runs 4, 3
    // and so on down to -20, where the product reaches 20.
    if (speed * direction < topSpeed) {
        speed += direction;
    }
}

void SwayUpsideDown() {
    Main::logoRotation += Main::logoRotationSpeed * 0.00004f;
    // A title that still hangs upright has far to go, so it takes an extra step 40 times the usual
    // one. Dropping a negative speed keeps it from turning back on the way.
    if (Main::logoRotation < 3.04f) {
        Main::logoRotation += Main::logoRotationSpeed * 0.0016f;
        Main::logoRotationSpeed = Max(Main::logoRotationSpeed, 0.0f);
    }
    Swing(Main::logoRotation, 3.06f, 3.22f, Main::logoRotationDirection, Main::logoRotationSpeed, 20);
    Main::logoScale += Main::logoScaleSpeed * 0.00009f;
    Swing(Main::logoScale, 0.9f, 1, Main::logoScaleDirection, Main::logoScaleSpeed, 50);
}

void SpinAway() {
    Main::logoRotation += Main::logoRotationSpeed * 0.000004f;
    // The speed grows in the direction it already has; a speed of zero counts as negative.
    Main::logoRotationSpeed += Main::logoRotationSpeed > 0 ? 1500.0f : -1500.0f;
    Main::logoScale = Max(Main::logoScale - 0.05f, 0.0f);
}

void Sway() {
    Main::logoRotation += Main::logoRotationSpeed * 0.00003f;
    Swing(Main::logoRotation, -0.1f, 0.1f, Main::logoRotationDirection, Main::logoRotationSpeed, 20);
    Main::logoScale += Main::logoScaleSpeed * 0.00001f;
    Swing(Main::logoScale, 0.9f, 1.1f, Main::logoScaleDirection, Main::logoScaleSpeed, 50);
}

void DrawPicture(const Asset<Texture2D>& picture, int opacity) {
    const Logo_Layout& layout = *Logo_Layout::Instance;
    // Two parts of the tile light are mixed with one part white, so the title stays readable at
    // night: a red of 100 gives 151. The colour is scaled by the opacity too.
    const int grey = (2 * Main::tileColor.R + 255) / 3 * opacity / 255;
    Main::spriteBatch->Draw(picture.Value(), LayoutCalculator::GetAnchoredPosition(layout),
                            Color(grey, grey, grey, opacity), Main::logoRotation,
                            Deref(TextureAssets::Logo.Value()).Bounds().Size() / 2, Main::logoScale * layout.Scale);
}

/// On a low screen the windows reach up to where the title hangs, all but the main menu's.
bool HasRoom() {
    constexpr int kAboveAnyWindow = 700;
    return LayoutCalculator::ScreenSize().Y >= kAboveAnyWindow ||
           (Main::menuMode() == MenuModes::Title && !Menus::Gui().GUISettings->Visible());
}

} // namespace

void GUILogo::Draw() {
    if (Menus::Gui().GUIInterfaceEdit->Enabled) {
        return;
    }
    // The remix flag is asked first, so it decides when both flags are set.
    if (ReadShared(WorldGen::remixWorldGen)) {
        SwayUpsideDown();
    } else if (ReadShared(WorldGen::drunkWorldGen)) {
        SpinAway();
    } else {
        Sway();
    }
    if (HasRoom()) {
        DrawPicture(Main::playOldTile ? TextureAssets::Logo3 : TextureAssets::Logo, LogoA);
        DrawPicture(Main::playOldTile ? TextureAssets::Logo4 : TextureAssets::Logo2, LogoB);
    }

    const bool day = Main::dayTime && !ReadShared(WorldGen::remixWorldGen);
    // The picture that fades in gains 2 a draw and the other loses 1, so they overlap: one is full
    // after 128 draws, the other gone after 255.
    LogoA = Clamp(LogoA + (day ? 2 : -1), 0, 255);
    LogoB = Clamp(LogoB + (day ? -1 : 2), 0, 255);
}

} // namespace sod
