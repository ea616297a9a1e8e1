/*
 * Shows the local player's life as hearts and mana as stars, in a classic look and a framed one.
 * Both Draw methods read the player's current numbers, work out how full each picture is, and
 * place the pictures from the right edge of the screen. Drawing also leaves state behind for
 * hovering: the classic set keeps its horizontal anchor and the life per heart, the framed set
 * keeps two hover flags. TryToHover reads that state, so it has to run after Draw.
 */
#include "content/assets/AssetRepository.h"
#include "content/assets/FontAssets.h"
#include "content/assets/TextureAssets.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/View.h"
#include "interface/overlays/PlayerResourcesSets.h"

namespace sod {
namespace {

using namespace CommonResourceBarMethods;
using Element = ResourceDrawSettings::Element;

constexpr int kHeartsPerRow = 10;
constexpr int kManaPerStar = 20;

/// The part of a heart or star that is full, from 0 to 1.
float FillOf(int index, float perElement, int value) {
    // With 20 per element and a value of 50, element 1 gives 30 / 20, clamped to 1, element 2
    // gives 0.5, and element 3 gives -0.5, clamped to 0. perElement must not be zero.
    return Clamp((ToFloat(value) - perElement * ToFloat(index)) / perElement, 0.0f, 1.0f);
}

// The amount to add to a scale, so that hearts and stars beat in step with the cursor.
float Pulse() {
    return Main::cursorScale() - 1;
}

/// A classic heart or star: it fades and shrinks as it empties, and the last one with anything in it pulses.
void DrawClassic(Texture2D* texture, Vector2 size, Vector2 centre, int index, float perElement, int value) {
    const float fill = FillOf(index, perElement, value);
    // The last one may be partly or exactly full. With 20 per element, a value of 50 picks index
    // 2, while 40 picks index 1, because index 2 is then empty and fails the first test.
    const bool last = fill > 0 && ToFloat(value) <= perElement * ToFloat(index + 1);
    // An empty element keeps a brightness of 30 and so remains faintly visible; a half-full one
    // gets about 142.
    const int light = fill >= 1 ? 255 : ToInt(225 * fill + 30);
    // The size runs from 0.75 when empty to 1 when full, before the pulse is added.
    const float scale = 0.25f * fill + 0.75f + (last ? Pulse() : 0);
    const Color colour(light, light, light, ToInt(ToFloat(light) * 0.9f));
    // It stays level with its neighbours' upper halves.
    centre.Y += (size.Y - scale * size.Y) / 2;
    Main::spriteBatch->Draw(texture, centre, std::nullopt, colour, 0, size / 2, scale);
}

} // namespace

// The positions are laid out for a screen 800 wide, and the anchor shifts them to the right edge:
// a width of 1920 gives 1120. It is stored before the ghost test, so it follows the screen width
// even when nothing is drawn.
void ClassicPlayerResourcesDisplaySet::Draw() {
    UI_ScreenAnchorX = Main::screenWidth() - 800;
    if (!Main::LocalPlayer().ghost) {
        DrawLife();
        DrawMana();
    }
}

void ClassicPlayerResourcesDisplaySet::DrawLife() {
    const Player& player = Main::LocalPlayer();
    const PlayerStatsSnapshot stats(player);
    // Kept in a field because TryToHover needs the same value to find the right end of the row.
    UIDisplay_LifePerHeart = stats.LifePerSegment;
    const int hearts = ToInt(ToFloat(stats.LifeMax) / UIDisplay_LifePerHeart);
    // Hearts are 26 apart, so 13 for each is half the row's width. Ten hearts put the middle at
    // 630, and further rows do not widen it.
    const int middle = 500 + 13 * Min(hearts, kHeartsPerRow) + UI_ScreenAnchorX;
    DrawText(Language::GetTextValue(InterfaceText::Life), stats.Life, stats.LifeMax, Vector2(middle, 6));

    const Vector2 size = Deref(TextureAssets::Heart.Value()).Bounds().Size();
    const Vector2 half(ToInt(size.X) / 2, ToInt(size.Y) / 2);
    for (int i = 0; i < hearts; i++) {
        // Heart 13 falls in column 3 of row 1, at 578 across (plus the anchor) and 58 down.
        const Vector2 cell(500 + 26 * (i % kHeartsPerRow) + UI_ScreenAnchorX, 32 + 26 * (i / kHeartsPerRow));
        // The hearts from life fruit replace the first ones in the row instead of being added at
        // the end.
        DrawClassic((i < stats.LifeFruitCount ? TextureAssets::Heart2 : TextureAssets::Heart).Value(), size,
                    cell + half, i, UIDisplay_LifePerHeart, stats.Life);
    }
}

void ClassicPlayerResourcesDisplaySet::DrawMana() {
    const Player& player = Main::LocalPlayer();
    // Without any mana capacity the label is left out along with the stars.
    if (player.statManaMax2 < 1) {
        return;
    }
    const std::string label = Language::GetTextValue(InterfaceText::Mana);
    SpriteFont& font = Deref(FontAssets::MouseText.Value());
    // A label at least 45 wide is moved left so that it ends at 795; a narrower one starts at 750.
    const int width = ToInt(font.MeasureString(label).X);
    const std::uint8_t light = Main::mouseTextColor;
    Main::spriteBatch->DrawString(font, label, Vector2(UI_ScreenAnchorX + (width >= 45 ? 795 - width : 750), 6),
                                  Color(light, light, light, light));

    const Vector2 size = Deref(TextureAssets::Mana.Value()).Bounds().Size();
    // Integer division: a remainder below 20 gets no star of its own. The stars run downwards in a
    // single column, 28 apart.
    for (int i = 0; i < player.statManaMax2 / kManaPerStar; i++) {
        DrawClassic(TextureAssets::Mana.Value(), size, Vector2(UI_ScreenAnchorX + 775, 30 + 28 * i + ToInt(size.Y) / 2),
                    i, kManaPerStar, player.statMana);
    }
}

void ClassicPlayerResourcesDisplaySet::TryToHover() {
    const Player& player = Main::LocalPlayer();
    // Takes the anchor off the mouse position, so the limits below can use the same 800-wide
    // layout as the drawing.
    const Vector2 mouse = Main::MouseScreen() - Vector2(UI_ScreenAnchorX, 0);
    const bool oneRow = player.statLifeMax2 <= 200;
    // With 20 life per heart, 100 life ends the row at 630 and 200 life at 760, which is also the
    // fixed edge once there are two rows. The division relies on the value that DrawLife stored.
    const int right = oneRow ? 26 * player.statLifeMax2 / ToInt(UIDisplay_LifePerHeart) + 500 : 760;
    const float bottom = Deref(TextureAssets::Heart.Value()).Bounds().Size().Y + (oneRow ? 32.0f : 58.0f);
    if (mouse.X > 500 && mouse.X < ToFloat(right) && mouse.Y > 32 && mouse.Y < bottom) {
        DrawLifeMouseOver();
    }
    // The column of stars starts at 30 and grows by 28 per star, so 200 mana reaches down to 310.
    if (mouse.X > 762 && mouse.X < 786 && mouse.Y > 30 &&
        mouse.Y < ToFloat(28 * player.statManaMax2 / kManaPerStar + 30)) {
        DrawManaMouseOver();
    }
}

FancyClassicPlayerResourcesDisplaySet::FancyClassicPlayerResourcesDisplaySet(std::string_view nameKey,
                                                                             std::string_view configKey,
                                                                             std::string_view folder,
                                                                             AssetRequestMode mode)
    : IPlayerResourcesDisplaySet(nameKey, configKey), _drawText(configKey == "NewWithText") {
    // Pairs each field with the name of its picture, so a new picture needs only a field and an
    // entry here. The folder selects the variant of the art.
    const std::pair<Asset<Texture2D>*, const char*> images[] = {
        {&_heartLeft, "Heart_Left"},   {&_heartMiddle, "Heart_Middle"},
        {&_heartRight, "Heart_Right"}, {&_heartRightFancy, "Heart_Right_Fancy"},
        {&_heartFill, "Heart_Fill"},   {&_heartFillHoney, "Heart_Fill_B"},
        {&_starTop, "Star_A"},         {&_heartSingleFancy, "Heart_Single_Fancy"},
        {&_starMiddle, "Star_B"},      {&_starBottom, "Star_C"},
        {&_starSingle, "Star_Single"}, {&_starFill, "Star_Fill"}};
    for (const auto& [image, name] : images) {
        *image = Deref(Main::Assets)
                     .Request<Texture2D>(fmt::format("Images/UI/PlayerResourceSets/{}/{}", folder, name), mode);
    }
}

void FancyClassicPlayerResourcesDisplaySet::Draw() {
    const PlayerStatsSnapshot stats(Main::LocalPlayer());
    // Cleared once for each draw, since the bars below pass these flags by reference to several
    // draws in turn. Clearing them between those draws would lose a hover found on an earlier row.
    _hoverLife = _hoverMana = false;
    DrawLifeBar(stats);
    DrawManaBar(stats);
}

void FancyClassicPlayerResourcesDisplaySet::DrawLifeBar(const PlayerStatsSnapshot& stats) {
    Vector2 anchor(Main::screenWidth() - 296, 15);
    if (_drawText) {
        // The bar moves down to make room for the text, which then lands at the very top: 15 + 6 -
        // 21 = 0.
        anchor.Y += 6;
        DrawText(Language::GetTextValue(InterfaceText::Life), stats.Life, stats.LifeMax, anchor + Vector2(126, -21));
    }

    const float perHeart = stats.LifePerSegment;
    // At 20 life per heart, 300 life gives rows of 10 and 5. The clamp keeps the second row at
    // zero below 200 life, and holds it at ten when hearts are worth more: 500 life at 25 each
    // would otherwise give it 12.
    const int rows[] = {Clamp(ToInt(ToFloat(stats.LifeMax) / perHeart), 0, kHeartsPerRow),
                        Clamp(ToInt(ToFloat(stats.LifeMax - 200) / perHeart), 0, kHeartsPerRow)};
    const int lastPanel = rows[0] + rows[1] - 1;
    // Indices count on from the first row into the second. With rows of 10 and 5, heart 9 closes
    // its row with the plain right end and heart 14, the last of all, gets the fancy one. A row of
    // one heart uses the single frame, whose larger border needs the offset.
    const auto panel = [&](int index, int first, int last) -> Element {
        if (index != last) {
            return {(index == first ? _heartLeft : _heartMiddle).Value()};
        }
        if (index == first) {
            return {_heartSingleFancy.Value(), {-4, -4}};
        }
        return index == lastPanel ? Element{_heartRightFancy.Value(), {-8, -4}} : Element{_heartRight.Value()};
    };
    const auto filling = [&](int index, int, int) -> Element {
        const float fill = FillOf(index, perHeart, stats.Life);
        // With 50 life at 20 per heart this is heart 2. At exactly 40 the index is also 2, but
        // that heart is empty, and the first test keeps the pulse from making it appear.
        const bool pulses = fill > 0 && index == ToInt(ToFloat(stats.Life) / perHeart);
        return {
            (index < stats.LifeFruitCount ? _heartFillHoney : _heartFill).Value(), {}, fill + (pulses ? Pulse() : 0)};
    };
    // Both rows of frames go down before any filling, so that the second row's frames cannot cover
    // the hearts of the first.
    for (int row = 0; row < 2; row++) {
        const Vector2 corner = anchor + Vector2(0, 28 * row);
        ResourceDrawSettings{corner, rows[row], row * kHeartsPerRow, panel, {}, {1, 0}, {}}.Draw(*Main::spriteBatch,
                                                                                                 _hoverLife);
    }
    for (int row = 0; row < 2; row++) {
        const Vector2 corner = anchor + Vector2(15, 15 + 28 * row);
        ResourceDrawSettings{corner, rows[row], row * kHeartsPerRow, filling, {2, 0}, {1, 0}, {0.5f, 0.5f}}.Draw(
            *Main::spriteBatch, _hoverLife);
    }
}

void FancyClassicPlayerResourcesDisplaySet::DrawManaBar(const PlayerStatsSnapshot& stats) {
    const Vector2 anchor(Main::screenWidth() - 40, 22);
    const int stars = stats.ManaMax / kManaPerStar;
    const auto panel = [&](int index, int first, int last) -> Element {
        // The single star must be tested first, as it is both first and last and would otherwise
        // get the top piece.
        return {(first == last    ? _starSingle
                 : index == first ? _starTop
                 : index == last  ? _starBottom
                                  : _starMiddle)
                    .Value()};
    };
    const auto filling = [&](int index, int, int) -> Element {
        const float fill = FillOf(index, kManaPerStar, stats.Mana);
        // The same rule as for hearts: with 50 mana, star 2 is half full and pulses, while an
        // empty star stays at scale zero.
        return {_starFill.Value(), {}, fill + (fill > 0 && index == stats.Mana / kManaPerStar ? Pulse() : 0)};
    };
    ResourceDrawSettings{anchor, stars, 0, panel, {}, {0, 1}, {}}.Draw(*Main::spriteBatch, _hoverMana);
    ResourceDrawSettings{anchor + Vector2(15, 16), stars, 0, filling, {0, -2}, {0, 1}, {0.5f, 0.5f}}.Draw(
        *Main::spriteBatch, _hoverMana);
}

// Reads only the flags left by the latest Draw and does no geometry of its own.
void FancyClassicPlayerResourcesDisplaySet::TryToHover() {
    if (_hoverLife) {
        DrawLifeMouseOver();
    }
    if (_hoverMana) {
        DrawManaMouseOver();
    }
}

} // namespace sod
