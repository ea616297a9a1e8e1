#include "game/particles/Particles.h"

#include "base/random/FastRandom.h"
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "framework/graphics/Effect.h"
#include "game/player/PlayerPool.h"
#include "game/records/DrawData.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/light/Lighting.h"
#include "interface/itemslot/ItemSlot.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/scene/DrawSteps.h"

namespace sod {
namespace {

/// From 0 at `from` to 1 at `to`. A ramp of no length is already over.
float Ramp(float from, float to, float value) {
    return from == to ? 1 : Utils::GetLerpValue(from, to, value, true);
}

} // namespace

void ABasicParticle::SetBasicInfo(const Asset<Texture2D>& textureAsset, std::optional<Rectangle> frame,
                                  Vector2 initialVelocity, Vector2 initialLocalPosition) {
    _texture = textureAsset;
    _frame = frame.value_or(Utils::Frame(textureAsset));
    _origin = _frame.Size() / 2;
    Velocity = initialVelocity;
    LocalPosition = initialLocalPosition;
    ShouldBeRemovedFromRenderer = false;
}

void ABasicParticle::Update(const ParticleRendererSettings&) {
    Velocity += AccelerationPerFrame;
    LocalPosition += Velocity;
    RotationVelocity += RotationAcceleration;
    Rotation += RotationVelocity;
    ScaleVelocity += ScaleAcceleration;
    Scale += ScaleVelocity;
    ShouldBeRemovedFromRenderer = ++_timeSinceSpawn >= TimeToLive;
}

float ABasicParticle::Fade() const {
    return Ramp(0, FadeInNormalizedTime, Age()) * Ramp(1, FadeOutNormalizedTime, Age());
}

void FadingParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), settings.AnchorPosition + LocalPosition, _frame, ColorTint * Fade(), Rotation,
                     _origin, Scale);
}

void FlameParticle::SetBasicInfo(const Asset<Texture2D>& textureAsset, std::optional<Rectangle> frame,
                                 Vector2 initialVelocity, Vector2 initialLocalPosition) {
    ABasicParticle::SetBasicInfo(textureAsset, frame, initialVelocity, initialLocalPosition);
    _origin = Vector2(_frame.Width / 2, _frame.Height - 2);
}

void FlameParticle::SetTypeInfo(float timeToLive, int indexOfPlayerWhoSpawnedIt, int packedShaderIndex) {
    TimeToLive = timeToLive;
    _indexOfPlayerWhoSpawnedThis = indexOfPlayerWhoSpawnedIt;
    _packedShaderIndex = packedShaderIndex;
}

void FlameParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    spriteBatch.End();
    spriteBatch.Begin(SpriteSortMode::Immediate);

    // Seeded by its place, so that the flicker stays put while the flame does.
    const Point place = LocalPosition.ToPoint();
    FastRandom flicker(Main::TileFrameSeed ^
                       (static_cast<std::uint64_t>(place.X) << 32 | static_cast<std::uint32_t>(place.Y)));
    for (int i = 0; i < 4; i++) {
        const Vector2 offset{flicker.Next(-2, 3), flicker.Next(-2, 3)};
        DrawData data(_texture.Value(), settings.AnchorPosition + LocalPosition + offset * Scale, _frame,
                      Color(120, 120, 120, 60) * Fade(), Rotation, _origin, Scale);
        data.shader = _packedShaderIndex;
        PlayerDrawHelper::SetShaderForData(Main::player[_indexOfPlayerWhoSpawnedThis], 0, data);
        data.Draw(spriteBatch);
    }

    spriteBatch.End();
    Deref(Main::pixelShader()).CurrentTechnique.Passes[0]->Apply();
    BeginWorldBatch(spriteBatch);
}

void RandomizedFrameParticle::SetTypeInfo(int animationFramesAmount, int gameFramesPerAnimationFrame,
                                          float timeToLive) {
    AnimationFramesAmount = animationFramesAmount;
    GameFramesPerAnimationFrame = gameFramesPerAnimationFrame;
    TimeToLive = timeToLive;
    RandomizeFrame();
}

void RandomizedFrameParticle::RandomizeFrame() {
    _frame = Utils::Frame(_texture, 1, AnimationFramesAmount, 0, Main::rand().Next(AnimationFramesAmount));
    _origin = _frame.Size() / 2;
}

void RandomizedFrameParticle::Update(const ParticleRendererSettings& settings) {
    ABasicParticle::Update(settings);
    if (++_gameFramesCounted >= GameFramesPerAnimationFrame) {
        _gameFramesCounted = 0;
        RandomizeFrame();
    }
}

PrettySparkleParticle::PrettySparkleParticle() {
    TimeToLive = 60;
    FadeInNormalizedTime = 0.05f;
    FadeOutNormalizedTime = 0.9f;
    ColorTint = Color::Transparent;
}

void PrettySparkleParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    const float size = Ramp(0, FadeInEnd, Age() * 60) * Ramp(FadeOutEnd, FadeOutStart, Age() * 60);
    const auto& streak = TextureAssets::Extra[ExtrasID::SharpTears];
    const auto drawCross = [&](Color color, float scale) {
        const auto draw = [&](float rotation, float length) {
            spriteBatch.Draw(streak.Value(), settings.AnchorPosition + LocalPosition, std::nullopt, color * size,
                             rotation, Utils::Size(streak) / 2, Vector2(0.3f, length) * Scale * (size * scale));
        };
        if (DrawHorizontalAxis) {
            draw(Rotation + MathHelper::PiOver2, 2);
        }
        if (DrawVerticalAxis) {
            draw(Rotation, 1);
        }
    };

    const Color tint = ColorTint * Fade() * 0.5f;
    const Color glow = Color::White * Fade() * 0.9f;
    drawCross(Color(tint, ToInt(tint.A * (1 - AdditiveAmount))), 1);
    drawCross(Color(glow, glow.A / 2) * 0.5f, 0.6f);
}

GasParticle::GasParticle() : _internalIndentifier(Main::rand().Next(255)) {
    TimeToLive = 80;
    FadeInNormalizedTime = 0.25f;
    FadeOutNormalizedTime = 0.75f;
}

void GasParticle::Update(const ParticleRendererSettings& settings) {
    ABasicParticle::Update(settings);
    Scale = Vector2(InitialScale * Utils::Remap(Age(), 0, 0.95f, 1, 1.3f));
    Opacity = Fade() * 0.85f;
    Rotation = _internalIndentifier * 0.4002029f + _timeSinceSpawn * MathHelper::Pi / 480;
    Velocity *= SlowdownScalar;
    if (LightColorTint != Color{}) {
        Lighting::AddLight(LocalPosition, (LightColorTint * Opacity).ToVector3());
    }
}

void GasParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    Main::LoadProjectile(ProjectileID::GasTrap);
    Texture2D& puff = Deref(TextureAssets::Projectile[ProjectileID::GasTrap].Value());
    const Vector2 position = settings.AnchorPosition + LocalPosition;
    const Vector2 origin(puff.Width / 2, puff.Height / 2);
    const Color color = Color::Lerp(Lighting::GetColor(LocalPosition.ToTileCoordinates()), ColorTint, 0.2f) * Opacity;
    spriteBatch.Draw(puff, position, std::nullopt, color, Rotation, origin, Scale);
    spriteBatch.Draw(puff, position, std::nullopt, color * 0.25f, Rotation, origin, Scale * (Opacity * 1.5f + 1));
}

void ItemTransferParticle::Prepare(int itemType, int lifeTimeTotal, Vector2 playerPosition, Vector2 chestPosition) {
    _itemInstance.SetDefaults(itemType);
    _lifeTimeTotal = lifeTimeTotal;
    StartPosition = playerPosition;
    EndPosition = chestPosition;
    const Vector2 arch(0, StartPosition.Distance(EndPosition));
    BezierHelper1 = Main::rand().NextVector2Circular(32, 32) - arch;
    BezierHelper2 = Main::rand().NextVector2Circular(32, 32) + arch;
}

void ItemTransferParticle::Update(const ParticleRendererSettings&) {
    ShouldBeRemovedFromRenderer = ++_lifeTimeCounted >= _lifeTimeTotal;
}

void ItemTransferParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    constexpr int kInWorldContext = 31;
    const float age = ToFloat(_lifeTimeCounted) / _lifeTimeTotal;
    const float progress = Utils::Remap(age, 0.5f, 0.9f, 0.85f * Ramp(0.1f, 0.5f, age), 1);
    const float leaving = Ramp(0.95f, 0.85f, age);
    const Vector2 position = Vector2::Hermite(StartPosition, BezierHelper1, EndPosition, BezierHelper2, progress);
    ItemSlot::DrawItemIcon(_itemInstance, kInWorldContext, spriteBatch, settings.AnchorPosition + position,
                           Ramp(0, 0.1f, age) * leaving * _itemInstance.scale, 100,
                           Color::White * (Ramp(0, 0.25f, age) * leaving));
}

void LittleFlyingCritterParticle::Prepare(Vector2 position) {
    _spawnPosition = position;
    _localPosition = position + Main::rand().NextVector2Circular(4, 8);
    RandomizeVelocity();
    _lifeTimeTotal = Main::rand().Next(6) * 60 + 300;
}

void LittleFlyingCritterParticle::RandomizeVelocity() {
    _velocity = Main::rand().NextVector2Circular(1, 1);
}

void LittleFlyingCritterParticle::Update(const ParticleRendererSettings&) {
    ShouldBeRemovedFromRenderer = ++_lifeTimeCounted >= _lifeTimeTotal;
    const Vector2 home = _spawnPosition - _localPosition;
    _velocity += Vector2(SignOf(home.X), SignOf(home.Y)) * 0.02f;
    if (_lifeTimeCounted % 30 == 0 && Main::rand().Next(2) == 0) {
        RandomizeVelocity();
        _velocity *= Main::rand().Next(2) == 0 ? 0.5f : 1;
    }
    _localPosition += _velocity;
    if (const float floor = _spawnPosition.Y + 8; _localPosition.Y > floor) {
        _localPosition.Y = floor;
        _velocity.Y = -Abs(_velocity.Y);
    }
}

void LittleFlyingCritterParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    const Vector2 position = settings.AnchorPosition + _localPosition;
    if (!position.Between(Vector2(-10), Vector2(Main::screenWidth() + 10, Main::screenHeight() + 10))) {
        ShouldBeRemovedFromRenderer = true;
        return;
    }
    const auto& fly = TextureAssets::Extra[ExtrasID::RoamingFly];
    const bool right = _velocity.X > 0;
    const float opacity = Ramp(0, 90, _lifeTimeCounted) * Ramp(_lifeTimeTotal, _lifeTimeTotal - 90, _lifeTimeCounted);
    spriteBatch.Draw(fly.Value(), position, Utils::Frame(fly, 1, 2, 0, _lifeTimeCounted % 6 / 3),
                     Lighting::GetColor(_localPosition.ToTileCoordinates()) * opacity, 0, Vector2(right ? 3 : 1, 3),
                     1.0f, right ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
}

CreativeSacrificeParticle::CreativeSacrificeParticle(const Asset<Texture2D>& textureAsset,
                                                     std::optional<Rectangle> frame, Vector2 initialVelocity,
                                                     Vector2 initialLocalPosition) {
    SetBasicInfo(textureAsset, frame, initialVelocity, initialLocalPosition);
}

void CreativeSacrificeParticle::Update(const ParticleRendererSettings& settings) {
    ABasicParticle::Update(settings);
    _scale += ScaleOffsetPerFrame;
    ShouldBeRemovedFromRenderer = _scale <= StopWhenBelowXScale;
}

void CreativeSacrificeParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), settings.AnchorPosition + LocalPosition, _frame,
                     Color(Color::White, Ramp(0.5f, 0.1f, _scale)), 0, _origin, _scale);
}

} // namespace sod
