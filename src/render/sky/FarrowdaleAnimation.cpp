/*
 * Builds two sprite segments for the portal once, in the constructor, and plays them back at
 * whatever time the caller passes. Draw keeps no clock of its own: it hands the same time and
 * screen position to each segment, in the order they were added, so the shaded backdrop lies
 * beneath the animated picture.
 */
#include "render/sky/FarrowdaleAnimation.h"

#include "content/ids/TextureIDs.h"
#include "game/state/View.h"
#include "render/animations/Actions.h"

namespace sod {

FarrowdaleAnimation::FarrowdaleAnimation() {
    using namespace Actions::Sprites;
    using Segments::SpriteSegment;
    // It is static because the lambda below hands it to make_unique by reference without capturing
    // it.
    static constexpr int kStart = 128;
    constexpr int kFrames = 8;
    constexpr int kTicksPerFrame = 4;
    const auto add = [this](int picture, int frames) -> SpriteSegment& {
        auto segment = std::make_unique<SpriteSegment>(kStart,
                                                       Segments::LooseSprite{.texture = Segments::ExtraTexture(picture),
                                                                             .frames = {1, frames},
                                                                             .origin = {0.5f, 0.5f}},
                                                       Vector2::Zero);
        segment->Then(OutCircleScale(Vector2::Zero)).With(OutCircleScale(Vector2::One, 60));
        // The reference is taken before the move. It stays good afterwards, since moving the
        // pointer into the list leaves the segment itself in place.
        SpriteSegment& added = *segment;
        _segments.push_back(std::move(segment));
        return added;
    };
    add(ExtrasID::FarrowdalePortal, 1)
        .UseShaderEffect({.shaderKey = "FarrowdaleFade",
                          .verticalFrameCount = kFrames,
                          .verticalFrameWait = kTicksPerFrame,
                          .panX = {0.55f, -0.4f, kStart, 240},
                          .fetchMatrix = [] { return Main::Transform(); }})
        .Then(Wait(360))
        .Then(OutCircleScale(Vector2::Zero, 60));
    add(ExtrasID::FarrowdalePortalAnimation, kFrames)
        .With(LoopFrames({0, 1, 2, 3, 4, 5, 6, 7}, kTicksPerFrame, 100))
        .Then(Wait(360))
        .Then(OutCircleScale(Vector2::Zero, 60));
}

void FarrowdaleAnimation::Draw(SpriteBatch& spriteBatch, int timeInAnimation, Vector2 positionInScreen) {
    for (const auto& segment : _segments) {
        segment->Draw({spriteBatch, positionInScreen, timeInAnimation});
    }
}

} // namespace sod
