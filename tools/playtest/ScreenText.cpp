/*
 * Remembers which texts were drawn and where on the screen, so that a label can be found and
 * tapped by its wording. `Add` turns each drawn text into a piece with a centre in screen pixels,
 * and `Find` searches those pieces, at last even for words split among several.
 */
#include "playtest/ScreenText.h"

#include <ranges>

#include "framework/graphics/DrawnText.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/runner/XNAEmberRunner.h"
#include "framework/runner/XNAUICameraSettings.h"
#include "framework/runner/XNAWorldCameraSettings.h"

namespace sod::playtest {
namespace {

/// As a share of the current user's viewport.
Vector2 PlaceInViewport(Vector2 position, int layer) {
    const XNAEmberRunner& runner = *XNAEmberRunner::_instance;
    if (layer == EngineLayer::Interface) {
        const XNAUICameraSettings& camera = *runner.UICameraSettings;
        return (position - Vector2(camera.realVirtualScreenOffsetX, camera.realVirtualScreenOffsetY)) /
               Vector2(camera.realVirtualScreenWidth, camera.realVirtualScreenHeight);
    }
    return position / Vector2(runner.WorldCameraSettings->_cameraWidth, runner.WorldCameraSettings->_cameraHeight);
}

std::string WithoutSpaces(std::string_view text) {
    std::string letters(text);
    std::erase_if(letters, [](char letter) { return letter == ' ' || letter == '\n'; });
    return letters;
}

} // namespace

void ScreenText::Add(const DrawnText& drawn) {
    if (drawn.layer == EngineLayer::Magnifier) {
        return;
    }
    const Rect viewport = XNAEmberRunner::_instance->UICameraSettings->Viewport();
    const Vector2 place = PlaceInViewport((drawn.min + drawn.max) / 2, drawn.layer);
    // The viewport is measured from the bottom of the screen, the result from the top. For a lower
    // half, with `y` 0 and `height` 0.5, the top edge is at 1 - 0.5, so a `place.Y` of 0.5 ends up
    // at 0.75.
    const Vector2 onScreen(viewport.x + place.X * viewport.width, 1 - viewport.yMax() + place.Y * viewport.height);
    const Vector2 center = onScreen * Vector2(engine::Screen::width, engine::Screen::height);

    // An outline or a shadow is the same text again, a few pixels off.
    constexpr float kOutlineReach = 12;
    if (!_pieces.empty() && _pieces.Last().text == drawn.text &&
        Vector2::Distance(_pieces.Last().center, center) < kOutlineReach) {
        _pieces.Pop();
    }
    _pieces.Add({std::string(drawn.text), center});
}

std::optional<Vector2> ScreenText::Find(std::string_view text) const {
    // An exact match anywhere wins over a piece that merely contains the text. Within each round
    // the piece drawn last is tried first.
    for (const bool exact : {true, false}) {
        for (const Piece& piece : _pieces | std::views::reverse) {
            if (exact ? piece.text == text : piece.text.find(text) != std::string::npos) {
                return piece.center;
            }
        }
    }
    return FindAcrossPieces(text);
}

std::optional<Vector2> ScreenText::FindAcrossPieces(std::string_view text) const {
    std::string letters;
    List<const Piece*> pieceOfLetter;
    for (const Piece& piece : _pieces) {
        letters += WithoutSpaces(piece.text);
        // Notes for each letter which piece it came from. "Iron" and "Ore" give "IronOre", with
        // entries 0 to 3 for the first piece and 4 to 6 for the second, so "Iron Ore" is found at
        // 0 and yields the centre of "Iron".
        pieceOfLetter.Resize(ToInt(letters.size()), &piece);
    }
    const std::size_t start = letters.rfind(WithoutSpaces(text));
    return start < letters.size() ? std::optional(pieceOfLetter[ToInt(start)]->center) : std::nullopt;
}

} // namespace sod::playtest
