#pragma once

// The kinds of particle. Times are in ticks, and normalised times are shares of a particle's life.

#include "content/assets/Asset.h"
#include "game/entities/Item.h"
#include "game/particles/ParticlePool.h"
#include "game/particles/ParticleRenderer.h"

namespace sod {

class Texture2D;

/// Makes a kind poolable: fetching one gives it the values of a new one.
template <class Kind>
class Pooled final : public Kind, public IPooledParticle {
public:
    bool IsRestingInPool() const override { return _resting; }
    void RestInPool() override { _resting = true; }
    void FetchFromPool() override { *this = Pooled(); }

private:
    bool _resting = false;
};

/// A sprite that moves, turns and grows at changing rates, for a limited time.
class ABasicParticle : public IParticle {
public:
    /// Without a frame, the whole texture.
    virtual void SetBasicInfo(const Asset<Texture2D>& textureAsset, std::optional<Rectangle> frame,
                              Vector2 initialVelocity, Vector2 initialLocalPosition);
    void Update(const ParticleRendererSettings& settings) override;

    Vector2 AccelerationPerFrame;
    Vector2 Velocity;
    Vector2 LocalPosition;
    float Rotation = 0;
    float RotationVelocity = 0;
    float RotationAcceleration = 0;
    Vector2 Scale;
    Vector2 ScaleVelocity;
    Vector2 ScaleAcceleration;

    float TimeToLive = 0;
    float FadeInNormalizedTime = 0;
    float FadeOutNormalizedTime = 1;
    Color ColorTint = Color::White;

protected:
    float Age() const { return _timeSinceSpawn / TimeToLive; }
    float Fade() const;

    Asset<Texture2D> _texture;
    Rectangle _frame;
    Vector2 _origin;
    float _timeSinceSpawn = 0;
};

class FadingParticle : public ABasicParticle {
public:
    void SetTypeInfo(float timeToLive) { TimeToLive = timeToLive; }
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;
};

/// A flame that stands on its base, in one of a player's dyes.
class FlameParticle : public ABasicParticle {
public:
    void SetBasicInfo(const Asset<Texture2D>& textureAsset, std::optional<Rectangle> frame, Vector2 initialVelocity,
                      Vector2 initialLocalPosition) override;
    void SetTypeInfo(float timeToLive, int indexOfPlayerWhoSpawnedIt, int packedShaderIndex);
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;

private:
    int _indexOfPlayerWhoSpawnedThis = 0;
    int _packedShaderIndex = 0;
};

/// Flickers among the rows of its sheet.
class RandomizedFrameParticle : public FadingParticle {
public:
    void SetTypeInfo(int animationFramesAmount, int gameFramesPerAnimationFrame, float timeToLive);
    void Update(const ParticleRendererSettings& settings) override;

private:
    void RandomizeFrame();

    int AnimationFramesAmount = 0;
    int GameFramesPerAnimationFrame = 0;
    int _gameFramesCounted = 0;
};

/// A star of two crossed streaks.
class PrettySparkleParticle : public ABasicParticle {
public:
    PrettySparkleParticle();
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;

    float AdditiveAmount = 1;
    // When the streaks grow and shrink, in sixtieths of the life.
    float FadeInEnd = 20;
    float FadeOutStart = 30;
    float FadeOutEnd = 45;
    bool DrawHorizontalAxis = true;
    bool DrawVerticalAxis = true;
};

class GasParticle : public ABasicParticle {
public:
    GasParticle();
    void Update(const ParticleRendererSettings& settings) override;
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;

    float SlowdownScalar = 0.95f;
    float InitialScale = 1;
    Color LightColorTint;

private:
    float Opacity = 0;
    int _internalIndentifier;
};

/// An item's icon flying along a curve to a chest.
class ItemTransferParticle : public IParticle {
public:
    void Prepare(int itemType, int lifeTimeTotal, Vector2 playerPosition, Vector2 chestPosition);
    void Update(const ParticleRendererSettings& settings) override;
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;

private:
    Vector2 StartPosition, EndPosition, BezierHelper1, BezierHelper2;
    Item _itemInstance;
    int _lifeTimeCounted = 0;
    int _lifeTimeTotal = 0;
};

/// A fly that buzzes about a point.
class LittleFlyingCritterParticle : public IParticle {
public:
    void Prepare(Vector2 position);
    void Update(const ParticleRendererSettings& settings) override;
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;

private:
    void RandomizeVelocity();

    Vector2 _spawnPosition, _localPosition, _velocity;
    int _lifeTimeCounted = 0;
    int _lifeTimeTotal = 0;
};

/// A spark of the research animation. It lives until it has shrunk.
class CreativeSacrificeParticle final : public ABasicParticle {
public:
    CreativeSacrificeParticle(const Asset<Texture2D>& textureAsset, std::optional<Rectangle> frame,
                              Vector2 initialVelocity, Vector2 initialLocalPosition);
    void Update(const ParticleRendererSettings& settings) override;
    void Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) override;

    float ScaleOffsetPerFrame = 0;
    float StopWhenBelowXScale = 0;

private:
    float _scale = 0.6f;
};

} // namespace sod
