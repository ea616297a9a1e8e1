#include "render/sky/credits/Stage.h"

#include <numeric>

namespace sod::Credits {

namespace Npcs = Actions::NPCs;
namespace Sprites = Actions::Sprites;

Actor& Actor::Then(Npcs::Action action) {
    _segment.Then(std::move(action));
    return *this;
}

Actor& Actor::With(Npcs::Action action) {
    _segment.With(std::move(action));
    return *this;
}

Actor& Actor::Appear() {
    return Then(Npcs::Fade(255)).With(Npcs::Fade(-5, 51));
}

Actor& Actor::Leave(float speed, int ticks, int fade, int fadeTicks) {
    return Walk(speed, ticks).With(Npcs::Fade(fade, fadeTicks));
}

Prop& Prop::Then(Sprites::Action action) {
    _segment.Then(std::move(action));
    return *this;
}

Prop& Prop::With(Sprites::Action action) {
    _segment.With(std::move(action));
    return *this;
}

Prop& Prop::Appear(int ticks) {
    return Then(Sprites::Fade(0)).With(Sprites::Fade(1, ticks));
}

Prop& Prop::Loop(std::vector<int> rows, int timePerFrame, int ticks) {
    return Then(Sprites::LoopFrames(std::move(rows), timePerFrame, ticks));
}

Prop& Prop::Once(std::vector<int> rows, int timePerFrame) {
    return Then(Sprites::SetFrameSequence(std::move(rows), timePerFrame));
}

std::vector<int> Rows(int first, int last) {
    std::vector<int> rows(static_cast<std::size_t>(last - first + 1));
    std::iota(rows.begin(), rows.end(), first);
    return rows;
}

Prop Stage::Backdrop(int extra, float shift, int time, float nudge) const {
    constexpr float kFloorHeight = 42;
    constexpr float kDepth = 166;
    Segments::LooseSprite picture{.texture = Segments::ExtraTexture(extra), .originShift = {shift, -kFloorHeight}};
    Prop backdrop = Sprite(time, {shift + nudge, kDepth}, std::move(picture));
    backdrop.Segment().UseShaderEffect({.shaderKey = "MaskedFade"});
    return backdrop;
}

Prop Stage::Object(int extra, int rows, int time, Vector2 place, bool mirrored) const {
    return Sprite(time, place,
                  {.texture = Segments::ExtraTexture(extra),
                   .frames = {1, rows},
                   .effects = mirrored ? SpriteEffects::FlipHorizontally : SpriteEffects::None});
}

Prop Stage::Sprite(int time, Vector2 place, Segments::LooseSprite sprite) const {
    return Prop(Make<Segments::SpriteSegment>(_startTime + time, std::move(sprite), _anchor + place));
}

Actor Stage::Npc(int type, int time, Vector2 place) const {
    return Actor(Make<Segments::NPCSegment>(_startTime + time, type, _anchor + place));
}

void Stage::Emote(int emote, int time, Vector2 place, bool mirrored, int ticks, Vector2 velocity) const {
    Make<Segments::EmoteSegment>(emote, _startTime + time, ticks, _anchor + place,
                                 mirrored ? SpriteEffects::FlipHorizontally : SpriteEffects::None, velocity);
}

} // namespace sod::Credits
