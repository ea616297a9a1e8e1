/*
 * Shows the local player's life and mana as two segmented horizontal bars that are aligned on the
 * right and drain from the left. Draw turns the current numbers into one Bar description each, and
 * DrawBar renders both kinds the same way: first the frame, then the filling, cut to the right
 * length by FillBarByValues. The hover flags are set up during drawing and read by TryToHover,
 * which therefore has to come after Draw.
 */
#include "content/assets/AssetRepository.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/Texture2D.h"
#include "game/entities/PlayerPool.h"
#include "game/state/Drawing.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "interface/overlays/PlayerResourcesSets.h"

namespace sod {
namespace {

using namespace CommonResourceBarMethods;
using Bars = HorizontalBarsPlayerResourcesDisplaySet;
using Element = ResourceDrawSettings::Element;

/// The longest bar.
constexpr int _maxSegmentCount = 20;

} // namespace

// All that differs between the life and the mana bar. Draw fills it by position, so a change in
// the order of the fields must be repeated there.
struct Bars::Bar {
    int segments;
    /// Of the segments, those at the right end that have a picture of their own.
    int honeySegments;
    // The full share of the whole bar, from 0 to 1, not of one segment.
    float fill;
    Texture2D* middle;
    Texture2D* right;
    // Shifts the right end piece to fit its frame.
    Vector2 rightOffset;
    // Its width also sets the distance between segments, for the honey picture too.
    Texture2D* filling;
    Texture2D* honeyFilling;
};

// Text style 2 writes both numbers, 1 writes only life, and 0 writes none.
Bars::HorizontalBarsPlayerResourcesDisplaySet(std::string_view nameKey, std::string_view configKey,
                                              std::string_view folder, AssetRequestMode mode)
    : IPlayerResourcesDisplaySet(nameKey, configKey), _drawTextStyle(configKey == "HorizontalBarsWithFullText" ? 2
                                                                     : configKey == "HorizontalBarsWithText"   ? 1
                                                                                                               : 0) {
    const std::pair<Asset<Texture2D>*, const char*> images[] = {{&_hpFill, "HP_Fill"},
                                                                {&_hpFillHoney, "HP_Fill_Honey"},
                                                                {&_mpFill, "MP_Fill"},
                                                                {&_panelLeft, "Panel_Left"},
                                                                {&_panelMiddleHP, "HP_Panel_Middle"},
                                                                {&_panelRightHP, "HP_Panel_Right"},
                                                                {&_panelMiddleMP, "MP_Panel_Middle"},
                                                                {&_panelRightMP, "MP_Panel_Right"}};
    for (const auto& [image, name] : images) {
        *image = Deref(Main::Assets)
                     .Request<Texture2D>(fmt::format("Images/UI/PlayerResourceSets/{}/{}", folder, name), mode);
    }
}

void Bars::Draw() {
    const PlayerStatsSnapshot stats(Main::LocalPlayer());
    const int width = Main::screenWidth();
    // The text for life sits 20 above the bar, so the bar starts lower when there is text.
    const int top = _drawTextStyle == 0 ? 18 : _drawTextStyle == 1 ? 22 : 20;
    if (_drawTextStyle >= 1) {
        DrawText(Language::GetTextValue(InterfaceText::Life), stats.Life, stats.LifeMax,
                 Vector2(width - 176, top - 20));
    }
    if (_drawTextStyle == 2) {
        DrawText(Language::GetTextValue(InterfaceText::Mana) + ":", stats.Mana, stats.ManaMax,
                 Vector2(width - 180, 65));
    }

    const Bar life{ToInt(ToFloat(stats.LifeMax) / stats.LifePerSegment),
                   stats.LifeFruitCount,
                   ToFloat(stats.Life) / ToFloat(stats.LifeMax),
                   _panelMiddleHP.Value(),
                   _panelRightHP.Value(),
                   {-16, -10},
                   _hpFill.Value(),
                   _hpFillHoney.Value()};
    const Bar mana{ToInt(ToFloat(stats.ManaMax) / stats.ManaPerSegment),
                   0,
                   stats.ManaMax > 0 ? ToFloat(stats.Mana) / ToFloat(stats.ManaMax) : 0,
                   _panelMiddleMP.Value(),
                   _panelRightMP.Value(),
                   {-16, -6},
                   _mpFill.Value(),
                   _mpFill.Value()};
    // Must be cleared before the two calls, which receive them by reference.
    _hpHovered = _mpHovered = false;
    DrawBar(life, Vector2(width - 306, top), _hpHovered);
    DrawBar(mana, Vector2(width - 316, top + 24), _mpHovered);
}

void Bars::DrawBar(const Bar& bar, Vector2 corner, bool& hovered) const {
    // Keeps the right end in place for every length: a bar of 12 segments starts 8 segment widths
    // further right than one of 20.
    corner.X += Deref(bar.middle).Bounds().Size().X * ToFloat(_maxSegmentCount - bar.segments);
    // Two more pieces than segments, for the ends. Even a bar without segments has both a left and
    // a right end.
    const auto panel = [&](int index, int first, int last) -> Element {
        return index == first  ? Element{_panelLeft.Value()}
               : index == last ? Element{bar.right, bar.rightOffset}
                               : Element{bar.middle};
    };
    const auto filling = [&](int index, int, int) {
        // With 20 segments and 5 of honey, those from index 15 on use the honey picture.
        return FillBarByValues(index, index >= bar.segments - bar.honeySegments ? bar.honeyFilling : bar.filling,
                               bar.segments, bar.fill);
    };
    ResourceDrawSettings{corner, bar.segments + 2, 0, panel, {}, {1, 0}, {}}.Draw(*Main::spriteBatch, hovered);
    // The distance is fixed by the uncut picture. Were it taken from what is drawn, a partly cut
    // segment would pull the ones after it to the left.
    const Vector2 pitch(Deref(bar.filling).Bounds().Size().X, 0.0f);
    ResourceDrawSettings{corner + Vector2(6, 6), bar.segments, 0, filling, pitch, {}, {}}.Draw(*Main::spriteBatch,
                                                                                               hovered);
}

// Finds how much of one segment is empty, counting from the left. With 10 segments and a fill of
// 0.75, 2.5 segments are empty: 0 and 1 vanish, 2 is cut in half, and the rest stay whole.
Element Bars::FillBarByValues(int segment, Texture2D* sprite, int segmentCount, float fill) {
    Rectangle source = Deref(sprite).Bounds();
    const float empty = Clamp((1 - fill) * ToFloat(segmentCount) - ToFloat(segment), 0.0f, 1.0f);
    const int cut = ToInt(empty * ToFloat(source.Width));
    // The source and the position move right by the same amount, so the remaining part keeps its
    // place. Half of a picture 12 wide is drawn 6 further right from its right 6 columns.
    source.X += cut;
    source.Width -= cut;
    return {sprite, Vector2(cut, 0), 1, source};
}

void Bars::TryToHover() {
    if (_hpHovered) {
        DrawLifeMouseOver();
    }
    if (_mpHovered) {
        DrawManaMouseOver();
    }
}

} // namespace sod
