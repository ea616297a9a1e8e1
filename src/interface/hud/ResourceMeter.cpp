// The hearts and the mana stars.
#include "interface/hud/ResourceMeter.h"

#include "content/assets/TextureAssets.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "interface/core/ControlAnchor.h"
#include "interface/hud/GUIHearts.h"
#include "interface/hud/GUIMana.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/hud/GUIReturnToTouch.h"
#include "interface/hud/HudContext.h"
#include "interface/layouts/Map_Layout.h"
#include "interface/layouts/Resources_Layouts.h"
#include "interface/menus/GUIInterfaceEdit.h"
#include "interface/pages/GUIPageIcons.h"
#include "interface/widgets/GUIFadeString.h"
#include "interface/widgets/GUIItemGrid.h"

namespace sod {
namespace {

using Hud::Gui;
using ResourceSet = GUIHearts::ResourceSet;
using Picture = Asset<Texture2D>;

constexpr int kMaxHearts = 20;
constexpr int kLifePerHeart = 20;
constexpr int kLifeBeforeFruit = 400;
constexpr int kLifePerFruit = 5;
// DrawTexts passes this while the value is below its maximum and passes -1 once it is full.
constexpr float kTextDelayUntilFull = 10;

// The room made for the return-to-touch button.
constexpr Vector2 kBarShift{42, 0};
// Used for the stars when they aren't drawn as bars; the hearts pass zero instead and so move only
// as bars.
constexpr Vector2 kStarShift{0, 46};

// From a cell's corner to its backing's, in texels.
constexpr Vector2 heartBackingSingleOffset{0, 0};
constexpr Vector2 heartBackingLeftOffset{-4, -4};
constexpr Vector2 heartBackingRightOffset{0, -4};
constexpr Vector2 heartBackingRightFancyOffset{-8, -8};
constexpr Vector2 heartBackingMidOffset{0, -4};
constexpr Vector2 heartBackingLeftBarOffset{0, 0};
constexpr Vector2 heartBackingMidBarOffset{6, 0};
constexpr Vector2 heartBackingRightBarOffset{2, -10};
constexpr Vector2 manaBackingSingleOffset{-4, -4};
constexpr Vector2 manaBackingTopOffset{-4, -4};
constexpr Vector2 manaBackingBottomOffset{-4, 0};
constexpr Vector2 manaBackingMidOffset{-4, 0};
constexpr Vector2 manaBackingLeftBarOffset{0, 0};
constexpr Vector2 manaBackingMidBarOffset{6, 0};
constexpr Vector2 manaBackingRightBarOffset{2, -6};

// GUIHearts keeps the chosen set and the stars read it from there, so hearts and stars change
// their look together.
ResourceSet ActiveSet() {
    return Gui().GUIHearts->ActiveSet;
}

bool Bars() {
    return ActiveSet() == ResourceSet::HorizontalBars;
}

/// Picks among a field's forms: plain, as bars, for a controller, and both.
template <class Field>
Field& Variant(Field& plain, Field& bars, Field& controller, Field& controllerBars) {
    // The console style brings up the controller forms without a controller, but only while the
    // keyboard is enabled.
    if (Hud::ControllerConnected() || (Hud::KeyboardEnabled() && Gui().GUIPageIcons->UseConsoleStyle)) {
        return Bars() ? controllerBars : controller;
    }
    return Bars() ? bars : plain;
}

/// Shifts the shared record for as long as the result lives.
ScopedValue<Vector2> AdjustForTouchReturn(ItemGrid_Layout& grid, Vector2 shiftWithoutBars) {
    const Vector2 room = Bars() ? kBarShift : shiftWithoutBars;
    // With no button on offer the shift is zero, and the scoped value merely writes the same
    // location back. Callers must hold the result in a named local, since the shift ends when that
    // object is destroyed.
    const Vector2 shift = Gui().GUIReturnToTouch->IsOffered() ? room : Vector2::Zero;
    return ScopedValue<Vector2>(grid.FirstItemLocation, grid.FirstItemLocation + shift);
}

// Open settings hide the meters except while the interface editor is enabled.
bool Hidden() {
    return !Gui().GUIPageIcons->DrawRightPageHUD() || (Hud::SettingsVisible() && !Gui().GUIInterfaceEdit->Enabled) ||
           Main::LocalPlayer().ghost;
}

// One heart or star during a single draw call: `position` is the cell's corner on screen, and
// picture sizes and offsets are in unscaled texels that get multiplied by `scale`.
struct Cell {
    void DrawBacking(const Picture& picture, Vector2 offset) const {
        DrawCentred(*picture.Value(), offset, Color::White, 1);
    }

    /// The cell holds the amounts from `from` to `to`.
    void DrawFill(const Picture& picture, float value, float from, float to) const {
        Texture2D& texture = *picture.Value();
        // `to` must be greater than `from`. For a cell from 40 to 60, a value of 50 gives 0.5,
        // while 30 and 70 are clamped to 0 and 1.
        const float fraction = Clamp((value - from) / (to - from), 0.0f, 1.0f);
        if (Bars()) {
            // The empty share is cut from the left of the picture, and the drawing position moves
            // right by the same amount, so the remaining part stays where it was. At a fraction of
            // 0.25 and a width of 12 texels, 9 are cut and the last 3 are drawn.
            const int cut = ToInt((1 - fraction) * ToFloat(texture.Width));
            Main::spriteBatch->Draw(texture, position + (Half(texture) + Vector2(cut, 0)) * scale,
                                    Rectangle(cut, 0, texture.Width - cut, texture.Height), Color::White, 0,
                                    Vector2::Zero, scale, SpriteEffects::None, 0);
            return;
        }

        // An empty cell stays faintly visible at 30 and a full one reaches 255. The size likewise
        // runs from 0.75 to 1.
        const int alpha = ToInt(fraction * 225 + 30);
        // Only the cell in which the value ends pulses. The lower bound is excluded and the upper
        // one included, so with cells of 20 a value of 40 pulses the second cell and not the
        // third, and a value of 0 pulses none.
        const float pulse = value > from && value <= to ? Main::cursorScale() - 1 : 0;
        DrawCentred(texture, Vector2::Zero, Color(alpha, alpha, alpha, ToInt(alpha * 0.9)),
                    fraction * 0.25f + 0.75f + pulse);
    }

    static Vector2 Half(const Texture2D& texture) { return Vector2(texture.Width / 2, texture.Height / 2); }

    // The origin is the picture's middle, so a changed `size` grows or shrinks it around that
    // point instead of pushing it away from the cell's corner. With a size of 1 and no offset the
    // picture's corner falls on the cell's corner, give or take the rounding in Half.
    void DrawCentred(Texture2D& texture, Vector2 offset, Color color, float size) const {
        Main::spriteBatch->Draw(texture, position + (Half(texture) + offset) * scale, color, 0, Half(texture),
                                scale * size);
    }

    Vector2 position;
    float scale;
};

// Returns one of its arguments by reference, so pass only pictures that outlive the result.
const Picture& OfActiveSet(const Picture& plain, const Picture& framed, const Picture& bar) {
    return ActiveSet() == ResourceSet::Default ? plain : Bars() ? bar : framed;
}

} // namespace

void ResourceMeter::DrawTexts(const String_Layout& titleLayout, const String_Layout& valueLayout,
                              std::string_view title, int value, int maximum) {
    // The exchange stores the new value and compares the old one in a single step, so it has to
    // run on every draw. A difference restarts the clock at 0; otherwise the frame's time is
    // added. LastValue starts at -1, so a first value of 0 or more counts as a change. A change of
    // the maximum alone does not restart the clock.
    TimeSinceChange = std::exchange(LastValue, value) == value ? TimeSinceChange + Hud::FrameSeconds() : 0;
    const float delay = value < maximum ? kTextDelayUntilFull : -1;
    GUIFadeString::Draw(titleLayout, title, TimeSinceChange, delay);
    GUIFadeString::Draw(valueLayout, fmt::format("{}/{}", value, maximum), TimeSinceChange, delay);
}

// Handed to the item grid as a callback for its cells. Draw has already called DrawTexts by the
// time the grid runs, so the reset clock shows in the texts from the next frame on.
void ResourceMeter::CellOver() {
    if (!Hud::FreshPress()) {
        return;
    }
    Map_Layout& map = *Map_Layout::Instance;
    const Vector2 pointer(Main::mouseX(), Main::mouseY());
    // The map button is tested only without a controller, the minimap toggle in either case. A
    // press that lands on one of them belongs to that button and must not bring the texts back
    // too.
    const bool overMapButton = !Hud::ControllerConnected() && GUIQuickActionButton::IsCursorOver(pointer, map.HUDMap());
    if (!overMapButton && !GUIQuickActionButton::IsCursorOver(pointer, map.HUDMiniMapToggle())) {
        TimeSinceChange = 0;
    }
}

Rectangle ResourceMeter::MeasureRegion(const ItemGrid_Layout& grid, float scale, int cells,
                                       const Texture2D* cellTexture) {
    RightSideHUDAnchorUpdator::Update();
    const Vector2 anchor = ControlAnchor::Right_MainUI().TopLeft();
    // The region is calculated anew only when the cell count, the grid record or the anchor
    // differs from the last call. `scale` and `cellTexture` are not compared; they take effect
    // when one of the other three changes. The cached grid includes the touch shift, so a button
    // that appears or goes away also leads to a new calculation.
    if (cells != lastCount || LayoutCache.Dirty(grid) || anchor != lastAnchorPoint) {
        lastAnchorPoint = anchor;
        lastCount = cells;
        LayoutCache.Cache(grid);
        _region = GUIItemGrid::CalculateRegion(grid, [scale](int) { return scale; }, cells, cellTexture);
    }
    return _region;
}

ItemGrid_Layout& GUIHearts::HeartsGrid() const {
    Hearts_Layout& layout = *Hearts_Layout::Instance;
    return Variant(layout.HeartsGrid, layout.HorizontalHeartsGrid, layout.HeartsGridController,
                   layout.HorizontalHeartsGridController);
}

// Uses the heart count left by the last CountHearts, so the region follows what Draw last showed.
Rectangle GUIHearts::GetHeartsRegion() {
    // Must stay alive until MeasureRegion has read the grid, and must use the same shift as Draw,
    // or the measured region would not match the drawn hearts.
    const auto shifted = AdjustForTouchReturn(HeartsGrid(), Vector2::Zero);
    return MeasureRegion(HeartsGrid(), Hearts_Layout::Instance->HeartsScale, heartCount, TextureAssets::Heart.Value());
}

// Works out how much life a heart holds, how many hearts there are and how many of them are
// golden. Base and maximum of 100 give 5 hearts of 20. A base of 100 raised to a maximum of 120
// still gives 5 hearts, each holding 24.
void GUIHearts::CountHearts(int baseMaximum, int maximum) {
    heartLife = kLifePerHeart;
    int heartCountOriginal = baseMaximum / kLifePerHeart;
    // Each 5 points of base life above 400 turn one heart golden: 450 gives 10, and 400 or less
    // gives none.
    fruitHearts = Max((baseMaximum - kLifeBeforeFruit) / kLifePerFruit, 0);
    if (fruitHearts > 0) {
        // From here on the base life is spread over 20 hearts. A base of 450 with 10 golden hearts
        // gives 450 / (10 / 4 + 20) = 450 / 22 = 20 hearts in whole numbers, each holding 22.5
        // life.
        heartCountOriginal = baseMaximum / (fruitHearts / 4 + kLifePerHeart);
        heartLife = ToFloat(baseMaximum) / kMaxHearts;
    }
    // Life beyond the base makes the existing hearts hold more instead of adding hearts. A base of
    // 400 and a maximum of 440 put 40 / 20 = 2 more into each, so 440 / 22 is still 20 hearts.
    heartLife += ToFloat(Div(maximum - baseMaximum, heartCountOriginal));
    heartCount = Clamp(ToInt(ToFloat(maximum) / heartLife), 0, kMaxHearts);
}

void GUIHearts::Draw() {
    // Returning before DrawTexts also stops the fade clock and keeps LastValue, so a value that
    // changed while the meter was hidden brings the texts up once it shows again.
    if (Hidden()) {
        return;
    }
    const Player& player = Main::LocalPlayer();
    const Hearts_Layout& layout = *Hearts_Layout::Instance;
    const bool controller = Hud::ControllerConnected();
    DrawTexts(controller ? layout.HealthTitleController : layout.HealthTitle,
              controller ? layout.HealthValueController : layout.HealthValue,
              Language::GetTextValue(InterfaceText::Life), player.statLife, player.statLifeMax2);

    // Has to run before the grid is drawn on every frame, because HeartDraw counts `fruitHearts`
    // down and relies on it being filled again here.
    CountHearts(player.statLifeMax, player.statLifeMax2);
    const auto shifted = AdjustForTouchReturn(HeartsGrid(), Vector2::Zero);
    GUIItemGrid::Draw(
        HeartsGrid(), [&](int) { return layout.HeartsScale; }, [this](int) { CellOver(); },
        std::bind_front(&GUIHearts::HeartDraw, this), heartCount, TextureAssets::Heart.Value());
}

void GUIHearts::HeartDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale) {
    namespace Art = TextureAssets;
    const Cell cell{position, scale};
    const int count = index + 1;
    // The order of the tests matters. With 10 hearts to a line and 20 in all, hearts 1 and 11 get
    // the left piece, 10 the plain right one, 20 the fancy right one and the others the middle.
    // With 11 in all, heart 11 begins a line and so gets the left piece although it is the last.
    if (ActiveSet == ResourceSet::New) {
        if (heartCount == 1) {
            cell.DrawBacking(Art::FancyHeartBackingSingleFancy, heartBackingSingleOffset);
        } else if (Mod(count, grid.ItemLineCount) == 1) {
            cell.DrawBacking(Art::FancyHeartBackingLeft, heartBackingLeftOffset);
        } else if (count == heartCount) {
            cell.DrawBacking(Art::FancyHeartBackingRightFancy, heartBackingRightFancyOffset);
        } else if (count == grid.ItemLineCount) {
            cell.DrawBacking(Art::FancyHeartBackingRight, heartBackingRightOffset);
        } else {
            cell.DrawBacking(Art::FancyHeartBackingMid, heartBackingMidOffset);
        }
    } else if (Bars()) {
        // The first cell carries the bar's right end and the last cell its left end, with a middle
        // piece in each cell. A bar of a single cell gets all three.
        if (count == heartCount) {
            cell.DrawBacking(Art::BarHeartBackingLeft, heartBackingLeftBarOffset);
        }
        cell.DrawBacking(Art::BarHeartBackingMid, heartBackingMidBarOffset);
        if (index == 0) {
            cell.DrawBacking(Art::BarHeartBackingRight, heartBackingRightBarOffset);
        }
    }

    const bool golden = fruitHearts > 0;
    // Golden hearts are handed out in drawing order: each call uses one up until none are left, so
    // drawing the grid twice after one CountHearts would give different pictures.
    fruitHearts -= golden ? 1 : 0;
    // With 25 life per heart, the cell at index 2 covers 50 to 75.
    cell.DrawFill(golden ? OfActiveSet(Art::Heart2, Art::FancyHeart2, Art::BarHeart2)
                         : OfActiveSet(Art::Heart, Art::FancyHeart, Art::BarHeart),
                  ToFloat(Main::LocalPlayer().statLife), heartLife * ToFloat(index), heartLife * ToFloat(count));
}

ItemGrid_Layout& GUIMana::ManaGrid() {
    Mana_Layout& layout = *Mana_Layout::Instance;
    return Variant(layout.ManaGrid, layout.ManaGridHorizontal, layout.ManaGridController,
                   layout.ManaGridControllerHorizontal);
}

// Title and value have forms of their own for bars, whereas the hearts' texts differ only between
// controller and no controller.
const String_Layout& GUIMana::ManaTitle() {
    const Mana_Layout& layout = *Mana_Layout::Instance;
    return Variant(layout.Mana, layout.ManaHorizontal, layout.ManaController, layout.ManaControllerHorizontal);
}

const String_Layout& GUIMana::ManaValue() {
    const Mana_Layout& layout = *Mana_Layout::Instance;
    return Variant(layout.ManaValue, layout.ManaValueHorizontal, layout.ManaValueController,
                   layout.ManaValueControllerHorizontal);
}

Rectangle GUIMana::GetManaRegion() {
    // The same shift as in Draw, so that the measured region covers the stars where they are
    // drawn.
    const auto shifted = AdjustForTouchReturn(ManaGrid(), kStarShift);
    return MeasureRegion(ManaGrid(), Mana_Layout::Instance->StarScale, starCount, TextureAssets::Mana.Value());
}

void GUIMana::Draw() {
    const Player& player = Main::LocalPlayer();
    if (Hidden() || player.statManaMax2 < 1) {
        return;
    }
    // Ending the batch submits the sprites queued so far before the mana is drawn. Begin has to
    // follow before anything else is drawn, and the early return above must stay ahead of this so
    // that both calls run or neither does.
    Main::spriteBatch->End();
    Main::FlushBatches();
    Main::spriteBatch->Begin();
    DrawTexts(ManaTitle(), ManaValue(), Language::GetTextValue(InterfaceText::Mana), player.statMana,
              player.statManaMax2);

    // Whole-number division drops an incomplete star: if a star stood for 20, a maximum of 50
    // would show 2. A maximum below one star leaves no cells, but the texts are still drawn.
    starCount = player.statManaMax2 / starMana;
    const auto shifted = AdjustForTouchReturn(ManaGrid(), kStarShift);
    GUIItemGrid::Draw(
        ManaGrid(), [](int) { return Mana_Layout::Instance->StarScale; }, [this](int) { CellOver(); },
        std::bind_front(&GUIMana::StarDraw, this), starCount, TextureAssets::Mana.Value());
}

void GUIMana::StarDraw(const ItemGrid_Layout& grid, int index, Vector2 position, float scale) const {
    namespace Art = TextureAssets;
    const Cell cell{position, scale};
    const int count = index + 1;
    const bool last = count == starCount;
    if (ActiveSet() == ResourceSet::New) {
        // With 10 stars to a line, 1 and 11 begin a line. If 11 is also the last, it stands alone
        // in its line and gets the single piece; that is why both conditions are tested together
        // first.
        const bool startsLine = Mod(count, grid.ItemLineCount) == 1;
        if (startsLine && last) {
            cell.DrawBacking(Art::FancyManaBackingSingle, manaBackingSingleOffset);
        } else if (startsLine) {
            cell.DrawBacking(Art::FancyManaBackingTop, manaBackingTopOffset);
        } else if (last || count == grid.ItemLineCount) {
            cell.DrawBacking(Art::FancyManaBackingBottom, manaBackingBottomOffset);
        } else {
            cell.DrawBacking(Art::FancyManaBackingMid, manaBackingMidOffset);
        }
    } else if (Bars()) {
        if (last) {
            cell.DrawBacking(Art::BarManaBackingLeft, manaBackingLeftBarOffset);
        }
        cell.DrawBacking(Art::BarManaBackingMid, manaBackingMidBarOffset);
        if (index == 0) {
            cell.DrawBacking(Art::BarManaBackingRight, manaBackingRightBarOffset);
        }
    }

    // Unlike the hearts, each star holds the fixed amount `starMana`, so nothing is counted down
    // and the method can be const.
    cell.DrawFill(OfActiveSet(Art::Mana, Art::FancyMana, Art::BarMana), ToFloat(Main::LocalPlayer().statMana),
                  ToFloat(index * starMana), ToFloat(count * starMana));
}

} // namespace sod
