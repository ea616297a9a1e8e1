/*
 * Draws the pointers of mouse and gamepad, the icons that replace them, and the squares around
 * smart targets. `CursorColor` drives a pulse in the shared `cursorColor` and `cursorScale`, which
 * the drawing code reads. In the interface, `DrawInterface_36_Cursor` settles the pointer's
 * position, then draws the border and hands its offset on to the arrow. The world and map cursors
 * go through `DrawPadCursor` instead, which overwrites the shared colour with the user's own.
 */
#include "interface/overlays/Cursors.h"

#include "content/assets/Asset.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "framework/platform/PlatformFamilies.h"
#include "framework/platform/QelPlatform.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAWorldCameraSettings.h"
#include "game/chat/ChatManager.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/MenuState.h"
#include "game/state/TileSize.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/light/Lighting.h"
#include "interface/core/GUIInstance.h"
#include "interface/input/cursors/CursorManager.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/touch/VirtualControllerInputState.h"
#include "interface/itemslot/ItemSlot.h"
#include "interface/layouts/Zoom_Layout.h"
#include "interface/overlays/LayerBodies.h"
#include "render/tiles/SmartHighlight.h"

namespace sod {
namespace {

// Entries of `TextureAssets::Cursors`; a smart arrow follows its plain one.
constexpr int kArrow = 0;
constexpr int kArrowBorder = 11;
constexpr int kPadSmartPointer = 13;
constexpr int kPadPointer = 15;
constexpr int kPadSpinner = 17;

// A fifth of the colour at half its opacity: (200, 100, 50, 255) becomes about (40, 20, 10, 127).
Color ShadowOf(Color color) {
    return {color * 0.2f, color.A / 2};
}

// Blending with premultiplied alpha expects colours in this form. Multiplying comes before
// dividing because these are whole numbers: 200 * 128 / 255 is 100, while 128 / 255 alone would be
// 0.
Color Premultiplied(Color color) {
    return {color.R * color.A / 255, color.G * color.A / 255, color.B * color.A / 255, ToInt(color.A)};
}

// The hue makes a full turn for every 4 units of time: at 5 it is 1.25, which wraps to 0.25. The
// menu keeps the plain colour.
Color OrRainbow(Color color) {
    if (Main::gameMenu() || !Main::LocalPlayer().hasRainbowCursor) {
        return color;
    }
    return Main::hslToRgb(std::fmod(Main::GlobalTimeWrappedHourly * 0.25f, 1.0f), 1, 0.5f);
}

bool IsDraggingSunOrMoon() {
    return Main::gameMenu() && Main::alreadyGrabbingSunOrMoon;
}

// In the world, a dead player has no gamepad cursor unless they are a ghost.
bool GamepadCursorIsHidden() {
    const Player& player = Main::LocalPlayer();
    return PlayerInput::InvisibleGamepadInMenus() || (player.dead && !player.ghost && !Main::gameMenu());
}

// The origin is the middle of one frame, so turning and scaling leave the picture centred on the
// position.
void DrawCentred(const Asset<Texture2D>& image, Vector2 position, Color color, float scale, float rotation = 0,
                 int frames = 1) {
    const Rectangle frame = Utils::Frame(image, frames);
    Main::spriteBatch->Draw(image.Value(), position, frame, color, rotation, frame.Size() * 0.5f, scale);
}

// Only the smart picture is split into two frames, and only it follows the gamepad cursor's
// fading.
void DrawPadPointer(bool smart, Vector2 position, Color color, float scale) {
    DrawCentred(TextureAssets::Cursors[smart ? kPadSmartPointer : kPadPointer], position,
                smart ? color * Main::GamepadCursorAlpha() : color, scale, 0, smart ? 2 : 1);
}

// Normally draws one pointer. When smart selection aims elsewhere, a turning spinner marks the
// real pointer, and the smart one moves to the target at 0.3 of its strength.
void DrawGamepadCursor(Vector2 bonus, bool smart) {
    const float scale = Main::cursorScale() * 0.75f;
    Vector2 pointer = Main::MouseScreen();
    float fade = 1;
    if (Main::SmartCursorIsUsed()) {
        // The centre has to be set before the position is read, as the smart pointer is placed
        // around it.
        PlayerInput::smartSelectPointer.UpdateCenter(Vector2(Main::screenWidth(), Main::screenHeight()) / 2);
        const Vector2 smartPointer = PlayerInput::smartSelectPointer.GetPointerPosition();
        // Closer than a pixel the two would cover each other, so the spinner is left out.
        if (Vector2::Distance(smartPointer, pointer) >= 1) {
            DrawCentred(TextureAssets::Cursors[kPadSpinner], pointer + bonus, Color::White * Main::GamepadCursorAlpha(),
                        scale, Main::GlobalTimeWrappedHourly * MathHelper::PiOver2);
            pointer = smartPointer;
            fade = 0.3f;
        }
    }
    DrawPadPointer(smart, (smart ? pointer : Main::MouseScreen()) + bonus, Color::White * (smart ? fade : 1), scale);
}

/// The picture that stands in for the arrow while `cursorOverride` is set.
void DrawIconCursor(Vector2 position, float size, bool inWorld) {
    const int hint = Main::cursorOverride();
    // The chat link is small everywhere; the other two shrink only in the interface and keep their
    // full size in the world.
    const bool small =
        hint == CursorHint::ChatLink || (!inWorld && (hint == CursorHint::Visibility || hint == CursorHint::SuperCart));
    // These pictures are drawn in white and without a shadow. The rest are tinted with the
    // cursor's colour.
    const bool ownColors =
        small || hint == CursorHint::Favorite || (hint >= CursorHint::Trash && hint <= CursorHint::Sell);
    const auto& icon = TextureAssets::Cursors[hint];
    // For a chat link, a point a tenth into the picture sits on the position: 3 pixels in for one
    // 30 wide. The others hang from their top left corner.
    const Vector2 origin = Utils::Size(icon) * (hint == CursorHint::ChatLink ? 0.1f : 0);
    const float scale = size * (small ? 0.7f : 1) * Main::cursorScale();

    if (!ownColors) {
        Main::spriteBatch->Draw(icon.Value(), position + Vector2::One, ShadowOf(Main::cursorColor()), 0, origin,
                                scale * 1.1f);
    }
    Main::spriteBatch->Draw(icon.Value(), position, ownColors ? Color::White : Main::cursorColor(), 0, origin, scale);
}

/// A tile-sized square with open corners, tinted by the light on the tile.
void DrawTileSquare(Vector2 corner, float pixel, Color light, Vector3 fillTint, Vector3 edgeTint) {
    // Stretches a single pixel into a bar. Offset and size are in world pixels and `pixel`
    // converts them, so at 2 a side of 16 covers 32. The tint scales the light by channel: 200 at
    // 0.9 gives 180.
    const auto bar = [&](Vector2 offset, Vector2 size, Vector3 tint, float opacity) {
        const Color color(ToInt(light.R * tint.X), ToInt(light.G * tint.Y), ToInt(light.B * tint.Z), ToInt(light.A));
        Main::spriteBatch->Draw(TextureAssets::MagicPixel.Value(), corner + offset * pixel, Rectangle(0, 0, 1, 1),
                                color * opacity, 0, {}, size * pixel);
    };
    // The edges lie wholly outside the fill, from -2 to 0 and from 16 to 18, so they don't mix
    // with its translucent colour.
    bar({0, 0}, {16, 16}, fillTint, 0.6f);
    bar({-2, 0}, {2, 16}, edgeTint, 1);
    bar({16, 0}, {2, 16}, edgeTint, 1);
    bar({0, -2}, {16, 2}, edgeTint, 1);
    bar({0, 16}, {16, 2}, edgeTint, 1);
}

/// The gamepad's cursor in the world or on the map, in the user's colours.
void DrawPadCursor(Vector2 position, bool smart, float scale) {
    const auto& image = TextureAssets::WorldCursors[smart];
    const float fade = smart ? Main::GamepadCursorAlpha() : 1;
    // A fully transparent border colour is how the user has no border.
    const bool bordered = Main::ControllerBorderColor() != Color::Transparent;
    // Written to the shared colour, so the shadow below uses it, and so does later drawing until
    // `CursorColor` runs again.
    Main::cursorColor() = OrRainbow(Main::ControllerColor()) * fade;

    if (bordered) {
        for (const Vector2 straight : ChatManager::ShadowDirections) {
            // Turns a direction by an eighth of a circle and lengthens it: (1, 0) becomes (1, 1).
            // The plain cursor's border uses these, the smart one's the straight directions.
            const Vector2 diagonal(straight.X - straight.Y, straight.X + straight.Y);
            DrawCentred(image, position + (smart ? straight : diagonal) * scale,
                        Premultiplied(Main::ControllerBorderColor()) * fade, scale);
        }
    }
    // Only a plain cursor with a border goes without a shadow.
    if (smart || !bordered) {
        DrawCentred(image, position + Vector2::One * scale, ShadowOf(Main::cursorColor()), scale * 1.1f);
    }
    DrawCentred(image, position, Main::cursorColor(), scale);
}

} // namespace

// Moves the pulse one step, so its speed depends on how often this is called. From 0.6 to 1 takes
// about 27 calls, and as many back.
void Main::CursorColor() {
    float& alpha = Main::cursorAlpha();
    alpha += Main::cursorColorDirection() * 0.015f;
    if (alpha >= 1) {
        // Clamping along with the turn keeps an overshoot from being carried into the way back.
        alpha = 1;
        Main::cursorColorDirection() = -1;
    } else if (ToDouble(alpha) <= 0.6) {
        alpha = 0.6f;
        Main::cursorColorDirection() = 1;
    }

    // Narrows the pulse: 0.6 gives 0.88 and 1 gives 1. The scale thus swings between 0.98 and 1.1,
    // and opacity falls less than brightness, which uses the full range.
    const float fullness = alpha * 0.3f + 0.7f;
    Main::cursorColor() = Color(Main::mouseColor() * alpha, ToInt(fullness * 255));
    Main::cursorScale() = fullness + 0.1f;
}

// True when the system shows the pointer and the arrow must not be drawn a second time. Emulated
// mouse mode rules that out on every platform.
bool Main::HasHWCursor() {
    if (CursorManager::Instance->EmuMouseModeActive()) {
        return false;
    }
    if (QelPlatform::CurrentPlatform == QelPlatformType::iOS) {
        return !QelPlatform::IOS::Mouse().UseSWCursor;
    }
    return QelPlatform::CurrentPlatform == QelPlatformType::Stadia;
}

// Draws the border under the pointer and returns the shift that `DrawCursor` has to add. The shift
// is zero when no border was drawn, which leaves the arrow exactly on the pointer.
Vector2 Main::DrawThickCursor(bool smart) {
    const bool gamepad = PlayerInput::SettingsForUI::ShowGamepadCursor();
    if (!Main::ThickMouse() || HasHWCursor() || IsDraggingSunOrMoon() || (gamepad && GamepadCursorIsHidden())) {
        return {};
    }

    constexpr Vector2 kThickness{2, 2};
    const Color color = Premultiplied(Main::MouseBorderColor());
    // The same factors as for the arrow in `DrawCursor`; if they differed, the border would no
    // longer fit around it.
    const float scale = Main::cursorScale() * 1.1f * 0.75f;
    for (const Vector2 direction : ChatManager::ShadowDirections) {
        if (gamepad) {
            DrawPadPointer(smart, Main::MouseScreen() + Vector2::One, color, scale);
        } else {
            Main::spriteBatch->Draw(TextureAssets::Cursors[kArrowBorder + smart].Value(),
                                    Main::MouseScreen() + direction + kThickness, color, 0, kThickness, scale);
        }
    }
    return kThickness;
}

void Main::DrawCursor(Vector2 bonus, bool smart) {
    if (IsDraggingSunOrMoon()) {
        return;
    }
    // A dead player, or one whose mouse is over the interface, can't interact with tiles. With
    // bounds of -1, no tile of the world falls inside the highlight area. This happens even if no
    // cursor gets drawn below.
    if (Main::LocalPlayer().dead || Main::LocalPlayer().mouseInterface) {
        ClearSmartInteract();
        Main::TileInteractionLX() = Main::TileInteractionLY() = Main::TileInteractionHX() = Main::TileInteractionHY() =
            -1;
    }

    if (PlayerInput::UsingGamepad()) {
        if (!GamepadCursorIsHidden()) {
            DrawGamepadCursor(bonus, smart);
        }
    } else if (!HasHWCursor()) {
        const Color color = OrRainbow(Main::cursorColor());
        const float scale = Main::cursorScale() * 1.1f * 0.75f;
        Texture2D* arrow = TextureAssets::Cursors[kArrow + smart].Value();
        // The shadow goes first, one pixel right and down, so that the arrow covers most of it.
        Main::spriteBatch->Draw(arrow, Main::MouseScreen() + bonus + Vector2::One, ShadowOf(color), 0, {}, scale);
        Main::spriteBatch->Draw(arrow, Main::MouseScreen() + bonus, color, 0, {}, scale);
    }
}

void Main::DrawInterface_36_Cursor() {
    const CursorManager& cursors = *CursorManager::Instance;
    if (!cursors.ActivateMouseMode) {
        return;
    }

    // No cursor is on the interface, but there is one elsewhere. The count has to be checked
    // because cursor 0 is read below.
    const bool overWorld = XNAUIInputLayer::Instance->GetUICursor() == nullptr && cursors.GetNumCursors() > 0;
    const Vector2 pointer =
        overWorld ? XNAEmberRunner::AdjustRealScreenForUI(cursors.GetCursor(0)->Position) : Main::MouseScreen();
    // The drawing methods take the position from `mouseX` and `mouseY`, so these hold the chosen
    // pointer until the method ends.
    const ScopedValue x(Main::mouseX(), ToInt(pointer.X));
    const ScopedValue y(Main::mouseY(), ToInt(pointer.Y));

    // Earlier layers' queued sprites are finished and flushed first, so the cursor ends up on top
    // of them.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin();
    RestartBatchForCursor();
    if (Main::cursorOverride() == CursorHint::None) {
        const bool smart = Main::SmartCursorIsUsed();
        // The argument is evaluated before the call, so the border is drawn before the arrow that
        // covers it.
        DrawCursor(DrawThickCursor(smart), smart);
    } else {
        DrawIconCursor(Main::MouseScreen(), 1, false);
    }
}

void Main::DrawWorldCursor(bool magnify) {
    const Zoom_Layout& layout = *Zoom_Layout::Instance;
    const bool followsZoom = magnify ? layout.MagnifyScaleCursorWithZoom : layout.ScaleCursorWithZoom;
    // Cancels the camera's zoom where the layout wants that: at a zoom of 2 the cursor is drawn at
    // 0.5.
    const float unzoom = followsZoom ? 1 / XNAEmberRunner::_instance->WorldCameraSettings->ZoomScale : 1;
    const Vector2 position(Main::worldMouseX(), Main::worldMouseY());
    // An icon takes the zoom correction but not the layout's default scales.
    if (Main::cursorOverride() != CursorHint::None) {
        DrawIconCursor(position, unzoom, true);
        return;
    }

    // Asks the virtual controller, unlike the interface cursor, which goes by `SmartCursorIsUsed`.
    const bool smart = GUIInstance::Active->VirtualControllerInputState->SmartDigEnabled();
    const float scale =
        (magnify ? layout.DefaultMagnifyCursorScale : layout.DefaultCursorScale) * Main::cursorScale() * unzoom;
    DrawPadCursor(position, smart, scale);
}

void Main::DrawMapCursor() {
    DrawPadCursor(Main::MouseScreen(), false, Main::cursorScale());
}

void Main::DrawSmartCursor() {
    if (Main::SmartCursorShowing() && !Main::LocalPlayer().dead) {
        const Vector2 corner =
            XNAEmberRunner::AdjustWorldPositionForUI(Vector2(Main::SmartCursorX(), Main::SmartCursorY()) * kTileSize);
        // The corner is in interface coordinates here, so the square's size needs the world's
        // scale too. The 16 is the square's height, needed to find its corner when gravity is
        // reversed.
        DrawTileSquare(Main::ReverseGravitySupport(corner, 16), WorldToInterfaceScale(),
                       Lighting::GetColor(Main::SmartCursorX(), Main::SmartCursorY()), {1, 0.9f, 0.1f},
                       {1, 0.95f, 0.3f});
    }
}

void Main::DrawSmartInteract() {
    // Only a tile gets the square; a creature or projectile as the target rules it out.
    if (Main::SmartInteractShowingGenuine() && Main::SmartInteractNPC() == -1 && Main::SmartInteractProj() == -1 &&
        !Main::LocalPlayer().dead) {
        const Vector2 corner =
            Vector2(Main::SmartInteractX(), Main::SmartInteractY()) * kTileSize - Main::screenPosition();
        // This corner is relative to the screen's place in the world, so one world pixel stays one
        // pixel.
        DrawTileSquare(Main::ReverseGravitySupport(corner, 16), 1,
                       Lighting::GetColor(Main::SmartInteractX(), Main::SmartInteractY()), {0.1f, 0.9f, 1},
                       {0.3f, 0.95f, 1});
    }
}

// Resets flags, targets and both tile sets together, so nothing of the old target stays
// highlighted.
void Main::ClearSmartInteract() {
    Main::SmartInteractShowingGenuine() = false;
    Main::SmartInteractShowingFake() = false;
    Main::SmartInteractNPC() = -1;
    Main::SmartInteractProj() = -1;
    Main::SmartInteractTileCoords().clear();
    Main::SmartInteractTileCoordsSelected().clear();
}

bool Main::InSmartCursorHighlightArea(int x, int y, bool& actuallySelected) {
    // A tile is packed into one number with x in the low 16 bits: (3, 2) gives 3 + 131072 =
    // 131075. Whatever fills the set must pack the same way. The flag is set before the other
    // tests, so it can be true while the method returns false.
    actuallySelected = Main::SmartInteractTileCoordsSelected().contains(x | y << 16);
    return actuallySelected && !Main::hideUI() && x >= Main::TileInteractionLX() && x <= Main::TileInteractionHX() &&
           y >= Main::TileInteractionLY() && y <= Main::TileInteractionHY();
}

} // namespace sod
