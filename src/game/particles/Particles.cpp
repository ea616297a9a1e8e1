/*
 * Moves and ages the particles tick by tick and flags those that are done, which ParticleRenderer
 * then takes out. ABasicParticle does the common motion, and subclasses with an Update of their
 * own call it first, then overwrite what they work out differently. The item and the critter count
 * their own ticks. SetBasicInfo has to come before SetTypeInfo where frames are random, since
 * these are cut from the texture it stores.
 */
#include "game/particles/Particles.h"

#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/platform/users/UserManagement.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// Checks the view of each local user, with a margin of 10 pixels on all sides. With no users the
// answer is no.
bool AnyoneSees(Vector2 position) {
    return std::ranges::any_of(UserManagement::LocalUsers, [position](const auto& user) {
        const LocalUserGameState& view = *user->GameState;
        return (position - view.screenPosition)
            .Between(Vector2(-10), Vector2(view.screenWidth + 10, view.screenHeight + 10));
    });
}

} // namespace

// The early answer also keeps a span of zero away from the division in GetLerpValue.
float IParticle::Ramp(float from, float to, float value) {
    return from == to ? 1 : Utils::GetLerpValue(from, to, value, true);
}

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

void FlameParticle::SetBasicInfo(const Asset<Texture2D>& textureAsset, std::optional<Rectangle> frame,
                                 Vector2 initialVelocity, Vector2 initialLocalPosition) {
    ABasicParticle::SetBasicInfo(textureAsset, frame, initialVelocity, initialLocalPosition);
    // Replaces the centre that the base class has just set, so that the flame turns and grows
    // about its foot.
    _origin = Vector2(_frame.Width / 2, _frame.Height - 2);
}

void FlameParticle::SetTypeInfo(float timeToLive, int indexOfPlayerWhoSpawnedIt, int packedShaderIndex) {
    TimeToLive = timeToLive;
    _indexOfPlayerWhoSpawnedThis = indexOfPlayerWhoSpawnedIt;
    _packedShaderIndex = packedShaderIndex;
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

GasParticle::GasParticle() : _internalIndentifier(Main::rand().Next(255)) {
    TimeToLive = 80;
    FadeInNormalizedTime = 0.25f;
    FadeOutNormalizedTime = 0.75f;
}

void GasParticle::Update(const ParticleRendererSettings& settings) {
    ABasicParticle::Update(settings);
    // Scale and Rotation are worked out afresh here, so the rates of the base class have no
    // lasting effect on them. Rotation gains pi / 480 a tick, which makes 30 degrees in 80 ticks.
    Scale = Vector2(InitialScale * Utils::Remap(Age(), 0, 0.95f, 1, 1.3f));
    Opacity = Fade() * 0.85f;
    Rotation = _internalIndentifier * 0.4002029f + _timeSinceSpawn * MathHelper::Pi / 480;
    Velocity *= SlowdownScalar;
    if (LightColorTint != Color{}) {
        Lighting::AddLight(LocalPosition, (LightColorTint * Opacity).ToVector3());
    }
}

void ItemTransferParticle::Prepare(int itemType, int lifeTimeTotal, Vector2 playerPosition, Vector2 chestPosition) {
    _itemInstance.SetDefaults(itemType);
    _lifeTimeTotal = lifeTimeTotal;
    StartPosition = playerPosition;
    EndPosition = chestPosition;
    // As long as the way itself: for a distance of 100, the first helper points about 100 pixels
    // up and the second as far down, each shifted by up to 32.
    const Vector2 arch(0, StartPosition.Distance(EndPosition));
    BezierHelper1 = Main::rand().NextVector2Circular(32, 32) - arch;
    BezierHelper2 = Main::rand().NextVector2Circular(32, 32) + arch;
}

void ItemTransferParticle::Update(const ParticleRendererSettings&) {
    ShouldBeRemovedFromRenderer = ++_lifeTimeCounted >= _lifeTimeTotal;
}

void LittleFlyingCritterParticle::Prepare(Vector2 position) {
    _spawnPosition = position;
    _localPosition = position + Main::rand().NextVector2Circular(4, 8);
    RandomizeVelocity();
    // From 300 to 600 ticks, in steps of 60.
    _lifeTimeTotal = Main::rand().Next(6) * 60 + 300;
}

void LittleFlyingCritterParticle::RandomizeVelocity() {
    _velocity = Main::rand().NextVector2Circular(1, 1);
}

void LittleFlyingCritterParticle::Update(const ParticleRendererSettings&) {
    ShouldBeRemovedFromRenderer = ++_lifeTimeCounted >= _lifeTimeTotal || !AnyoneSees(_localPosition);
    const Vector2 home = _spawnPosition - _localPosition;
    // The pull home is equally strong at any distance. Every 30 ticks there is an even chance of a
    // new random velocity, which half of the time is halved.
    _velocity += Vector2(SignOf(home.X), SignOf(home.Y)) * 0.02f;
    if (_lifeTimeCounted % 30 == 0 && Main::rand().Next(2) == 0) {
        RandomizeVelocity();
        _velocity *= Main::rand().Next(2) == 0 ? 0.5f : 1;
    }
    _localPosition += _velocity;
    if (const float floor = _spawnPosition.Y + 8; _localPosition.Y > floor) {
        _localPosition.Y = floor;
        // Made negative whatever it was, so that a critter on the floor is not sent back into it.
        _velocity.Y = -Abs(_velocity.Y);
    }
}

CreativeSacrificeParticle::CreativeSacrificeParticle(const Asset<Texture2D>& textureAsset,
                                                     std::optional<Rectangle> frame, Vector2 initialVelocity,
                                                     Vector2 initialLocalPosition) {
    SetBasicInfo(textureAsset, frame, initialVelocity, initialLocalPosition);
}

void CreativeSacrificeParticle::Update(const ParticleRendererSettings& settings) {
    ABasicParticle::Update(settings);
    _scale += ScaleOffsetPerFrame;
    // Overwrites what the base class decided from TimeToLive, which would end the spark at once if
    // left at 0. The offset must be negative for it to shrink: at -0.01, a scale of 0.6 reaches
    // 0.1 in about 50 ticks.
    ShouldBeRemovedFromRenderer = _scale <= StopWhenBelowXScale;
}

} // namespace sod
