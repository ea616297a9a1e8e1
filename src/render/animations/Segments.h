// The kinds of segment: creatures, the player, loose pictures, speech bubbles and lines of text. Each stands at an
// offset from the scene's anchor.
#pragma once

#include "content/assets/TextureAssets.h"
#include "content/localization/LocalizedText.h"
#include "framework/graphics/DrawData.h"
#include "framework/graphics/SpriteEffects.h"
#include "game/entities/NPC.h"
#include "render/animations/AnimationSegment.h"

namespace sod {

class Player;

namespace Segments {

/// A creature of the scene's own, with its feet on the offset.
class NPCSegment final : public AnimationSegmentWithActions<NPC> {
public:
    NPCSegment(int targetTime, int npcId, Vector2 anchorOffset);
    void Draw(const GameAnimationSegment& info) override;

private:
    NPC& GetActor() override { return _npc; }

    NPC _npc;
    Vector2 _anchorOffset;
};

/// The user's own character, with nothing in its hands.
class PlayerSegment final : public AnimationSegmentWithActions<Player> {
public:
    PlayerSegment(int targetTime, Vector2 anchorOffset);
    ~PlayerSegment() override;
    void Draw(const GameAnimationSegment& info) override;

private:
    Player& GetActor() override { return *_player; }

    std::unique_ptr<Player> _player;
    Vector2 _anchorOffset;
};

/// A picture, or one frame of a sheet of equal frames. Everything is measured when it is drawn, as the texture may
/// be loaded late.
struct LooseSprite {
    /// Loads the texture if need be.
    std::function<Texture2D*()> texture;
    Point frames{1, 1};
    /// The point that is placed, in fractions of a frame and then in pixels.
    Vector2 origin{0.5f, 1};
    Vector2 originShift;
    Vector2 scale = Vector2::One;
    SpriteEffects effects = SpriteEffects::None;

    // What actions change.
    Point frame;
    Vector2 position;
    float rotation = 0;
    float opacity = 1;
};

/// The picture's texture among the extras.
std::function<Texture2D*()> ExtraTexture(int extra);

/// A value that changes at an even pace for a while.
struct Panning {
    float AmountOverTime = 0;
    float StartAmount = 0;
    float Delay = 0;
    float Duration = 0;

    float GetPanAmount(float time) const;
};

/// Shows a picture through a mask that may itself be animated and slide.
struct MaskedFadeEffect {
    std::string shaderKey;
    int verticalFrameCount = 1;
    int verticalFrameWait = 1;
    Panning panX;
    Panning panY;
    /// The transform that the picture is drawn with; that of the backdrop when there is none.
    std::function<Matrix()> fetchMatrix;

    Vector4 ShaderData(int time) const;
    void BeforeDrawing(SpriteBatch& batch, int time, const DrawData& drawData) const;
    void AfterDrawing(SpriteBatch& batch) const;

private:
    Matrix Transform() const;
};

class SpriteSegment final : public AnimationSegmentWithActions<LooseSprite> {
public:
    SpriteSegment(int targetTime, LooseSprite sprite, Vector2 anchorOffset)
        : AnimationSegmentWithActions(targetTime), _original(sprite), _sprite(std::move(sprite)),
          _anchorOffset(anchorOffset) {}

    SpriteSegment& UseShaderEffect(MaskedFadeEffect effect) {
        _shaderEffect = std::move(effect);
        return *this;
    }
    void Draw(const GameAnimationSegment& info) override;

private:
    LooseSprite& GetActor() override { return _sprite; }

    LooseSprite _original;
    LooseSprite _sprite;
    Vector2 _anchorOffset;
    std::optional<MaskedFadeEffect> _shaderEffect;
};

class EmoteSegment final : public IAnimationSegment {
public:
    EmoteSegment(int emoteId, int targetTime, int timeToPlay, Vector2 position, SpriteEffects drawEffect,
                 Vector2 velocity = {})
        : _emoteId(emoteId), _targetTime(targetTime), _timeToPlay(timeToPlay), _offset(position), _effect(drawEffect),
          _velocity(velocity) {}
    void Draw(const GameAnimationSegment& info) override;

private:
    int _emoteId;
    int _targetTime;
    int _timeToPlay;
    Vector2 _offset;
    SpriteEffects _effect;
    Vector2 _velocity;
};

/// A line that rolls upwards and is brightest as it passes its place.
class LocalizedTextSegment final : public IAnimationSegment {
public:
    LocalizedTextSegment(float timeToShowPeak, LocalizedText text, Vector2 anchorOffset)
        : _text(text), _timeToShowPeak(timeToShowPeak), _anchorOffset(anchorOffset) {}
    void Draw(const GameAnimationSegment& info) override;

private:
    LocalizedText _text;
    float _timeToShowPeak;
    Vector2 _anchorOffset;
};

} // namespace Segments
} // namespace sod
