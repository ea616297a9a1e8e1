/*
 * Makes waves in liquids and feeds them to the water's screen shader. Update advances the swell
 * and queues simulation steps, and PreDraw later carries them out on the user's distortion field.
 * Each step first draws what disturbs the water, namely entities, queued ripples and the handlers
 * of OnWaveDraw, then runs the field through a second pass that also moves it against the view.
 * Apply hands the field and the liquids to the shader, lined up with the present view by the
 * offset that the last step stored.
 */
#include "render/effects/WaterShaderData.h"

#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileSets.h"
#include "framework/graphics/BatchingHost.h"
#include "framework/graphics/GeometryBuffer.h"
#include "framework/graphics/GraphicsDevice.h"
#include "framework/graphics/RenderTargetManagers.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "framework/graphics/TileBatch.h"
#include "framework/platform/users/UserManagement.h"
#include "framework/runner/GameTime.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/GameEvents.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/RenderState.h"
#include "game/state/UserSettings.h"
#include "game/state/View.h"
#include "game/world/collision/LineGeometry.h"
#include "game/world/collision/LiquidQueries.h"
#include "render/scene/Frame.h"

namespace sod {
namespace {

/// The swell starts over after so long, before a float can no longer tell two frames apart.
constexpr float kSecondsInDay = 86400;

// Green carries the signed strength around a middle of 0.5, and the whole colour fades with its
// size. A strength of 0.5 gives green 0.75, then everything is halved; a strength of 0 gives
// nothing.
Color WaveColor(float strength) {
    return Color(0.5f, 0.5f * strength + 0.5f, 0.0f, 1.0f) * Min(Abs(strength), 1);
}

bool IsInView(const Entity& entity) {
    constexpr Vector2 kMargin(16, 16);
    return Collision::CheckAABBvAABBCollision(Main::screenPosition(),
                                              Vector2(Main::screenWidth(), Main::screenHeight()),
                                              entity.position - kMargin, entity.Size() + kMargin);
}

// The count keeps an entity that has just left the liquid and is no longer wet, so that its leap
// still makes a splash.
bool Disturbs(const Entity& entity) {
    return entity.active && (entity.wet || entity.wetCount > 0) && IsInView(entity);
}

/// Nothing for an entity at rest, which has no direction.
Vector2 Heading(Vector2 velocity) {
    return velocity.SafeNormalize(Vector2::Zero);
}

/// Where an entity breaks the surface: ahead of one that dives, behind one that leaps out.
Vector2 SplashPoint(const Entity& entity) {
    return entity.Center() + Heading(entity.velocity) * (entity.wet ? 5.0f : -20.0f);
}

/// A splash is largest as the entity crosses the surface.
Vector2 SplashSize(const Entity& entity, float strength) {
    // The height is full at a wetCount of 9 and a third of that at 3. Strengths from 0.1 up give
    // the full size and 0.05 gives half. A negative one would give no size, so callers pass the
    // splash without its sign.
    return Vector2(entity.width, entity.wetCount / 9.0f * entity.height) * Clamp(strength * 10, 0.0f, 1.0f);
}

void BeginBatch(TileBatch& batch) {
    batch.Begin(SpriteSortMode::Deferred, false, true);
}

} // namespace

// The active user at this moment owns the waves for good, since PreDraw compares against it. The
// events keep a reference to this object, so it must stay at its address until the destructor has
// removed each handler.
WaterShaderData::WaterShaderData(std::string passName)
    : ScreenShaderData(std::move(passName)), _user(GeometryBufferInstance::ActiveUser()) {
    Main::OnRenderTargetsInitialized.Add<&WaterShaderData::InitRenderTargets>(*this);
    Main::OnRenderTargetsReleased.Add<&WaterShaderData::ReleaseRenderTargets>(*this);
    Main::OnPreDraw.Add<&WaterShaderData::PreDraw>(*this);
    _everyView.Add(this);
    _rippleShapeTexture = RequestImage("Images/Misc/Ripples");
}

WaterShaderData::~WaterShaderData() {
    Main::OnRenderTargetsInitialized.Remove<&WaterShaderData::InitRenderTargets>(*this);
    Main::OnRenderTargetsReleased.Remove<&WaterShaderData::ReleaseRenderTargets>(*this);
    Main::OnPreDraw.Remove<&WaterShaderData::PreDraw>(*this);
    _everyView.Remove(this);
}

bool WaterShaderData::IsWanted() {
    return Main::WaveQuality() >= 1 && UserManagement::LocalUsers.Count() <= 1;
}

void WaterShaderData::Update(const GameTime& gameTime) {
    // Set before the check for a pause, so a change of quality made while paused takes hold at
    // once. Level 2 brings players, ripples and custom waves, and level 3 adds projectiles and
    // viscosity.
    _useViscosityFilter = _useProjectileWaves = Main::WaveQuality() >= 3;
    _usePlayerWaves = _useRippleWaves = _useCustomWaves = Main::WaveQuality() >= 2;
    if (Main::gamePaused || !Main::hasFocus) {
        return;
    }
    _progress += ToFloat(gameTime.ElapsedGameTime.TotalSeconds()) * Intensity() * 0.75f;
    _progress = std::fmod(_progress, kSecondsInDay);
    if (HasWaves()) {
        // Only counted here, because the field can be drawn to only in PreDraw. Waves thus keep
        // the pace of updates, not of drawn frames, and stand still in a pause.
        _queuedSteps++;
    }
}

// Creates no target itself: it notes the size and has the field cleared before its first use, so
// that no old content shows up as waves.
void WaterShaderData::InitRenderTargets(int width, int height) {
    _lastScreenWidth = width;
    _lastScreenHeight = height;
    _usingRenderTargets = true;
    _clearNextFrame = true;
}

// Follows changes of quality and of the number of local users while the game runs. Switching on
// again goes through InitRenderTargets, so waves from before do not come back.
void WaterShaderData::ValidateRenderTargets() {
    if (!IsWanted()) {
        _usingRenderTargets = false;
    } else if (!_usingRenderTargets) {
        const Point view = BatchingHost::LargestWorldView();
        InitRenderTargets(view.X, view.Y);
    }
}

void WaterShaderData::PreDraw(const GameTime&) {
    // Everyone who shares the screen draws in turn.
    if (GeometryBufferInstance::ActiveUser() != _user) {
        return;
    }
    ValidateRenderTargets();
    if (!_usingRenderTargets || !Main::IsGraphicsDeviceAvailable) {
        return;
    }
    if (HasWaves()) {
        // After a long frame, the steps beyond the limit are dropped by the reset below rather
        // than carried over, so drawing cannot fall ever further behind.
        for (int step = Min(_queuedSteps, MAX_QUEUED_STEPS); step > 0; step--) {
            StepLiquids();
        }
    } else if (_isWaveBufferDirty || _clearNextFrame) {
        // Happens once after the waves are switched off: it resets both flags, and later frames
        // skip it.
        ClearField();
    }
    _queuedSteps = 0;
}

void WaterShaderData::ClearField() {
    DistortionRenderTargetManager::Of(_user).ClearRenderTarget();
    _clearNextFrame = false;
    _isWaveBufferDirty = false;
}

void WaterShaderData::StepLiquids() {
    _isWaveBufferDirty = true;
    DistortionRenderTargetManager& field = DistortionRenderTargetManager::Of(_user);
    TileBatch& batch = Deref(Main::tileBatch);

    // Disturbances are added to the waves already in the field, which is cleared only when a clear
    // is pending. The exchange uses up that request, so further steps in the same frame keep what
    // the first one drew.
    field.BeginRenderTarget(std::exchange(_clearNextFrame, false), 0);
    DrawWaves();
    field.EndRenderTarget();

    // The waves stay where they are in the world, so the field moves against the view. What comes into view is still.
    field.SwapTargets();
    field.BeginRenderTarget(true, 0);
    BeginBatch(batch);
    const Vector2 offset =
        ((BatchingHost::IncrementalBatchingOffset() - Main::screenPosition()) * DISTORTION_BUFFER_SCALE);
    // Moving by whole field pixels keeps the waves from blurring a little with every step. Apply
    // makes up for the fraction. If the offset goes from -100.25 to -101.75, the places are -101
    // and -102 and the shift is -1.
    const Vector2 place(std::floor(offset.X), std::floor(offset.Y));
    // The stored place serves both the next step and Apply. A second step in the same frame finds
    // the same place and shifts by nothing.
    const Vector2 shift = place - std::exchange(_lastDistortionDrawOffset, place);
    Texture2D& waves = Deref(field.GameDistortionTargetSwap);
    GameShaders::Misc["WaterProcessor"].Apply(DrawData(&waves, Vector2::Zero, Color::White));
    // Must follow the Apply above, which binds the pass that is read here.
    batch.OverloadedEffectPass = EffectPass::BoundEffect;
    batch.Draw(waves, Vector4(shift.X, shift.Y, ToFloat(waves.Width), ToFloat(waves.Height)), Color::White);
    batch.End();
    // The batch is shared, and others would otherwise draw with this pass.
    batch.OverloadedEffectPass = nullptr;
    field.EndRenderTarget();
}

// Entities draw their wakes directly but only queue their splashes, so the ripples have to come
// after them. The pass bound at the start serves each of the batches.
void WaterShaderData::DrawWaves() {
    TileBatch& batch = Deref(Main::tileBatch);
    BeginBatch(batch);
    GameShaders::Misc["WaterDistortionObject"].Apply(std::nullopt);
    batch.OverloadedEffectPass = EffectPass::BoundEffect;
    if (_useNPCWaves) {
        DrawNPCWaves(batch);
    }
    if (_usePlayerWaves) {
        DrawPlayerWaves(batch);
    }
    if (_useProjectileWaves) {
        DrawProjectileWaves(batch);
    }
    batch.End();
    if (_useRippleWaves) {
        BeginBatch(batch);
        DrawRipples(batch);
        batch.End();
    }
    // Emptied even when ripples are off. If a frame takes several steps, ripples queued from
    // outside appear in the first one only, while entities queue theirs anew in each.
    _rippleQueueCount = 0;
    if (_useCustomWaves && !OnWaveDraw.IsEmpty()) {
        BeginBatch(batch);
        OnWaveDraw.Raise(batch);
        batch.End();
    }
    batch.OverloadedEffectPass = nullptr;
}

namespace {

/// A stretched pixel, in pixels of the screen.
void DrawBlob(TileBatch& batch, Vector4 destination, Vector2 direction, float strength, Vector2 origin = Vector2::Zero,
              float rotation = 0) {
    // A direction from -1 to 1 is packed into 0 to 1: straight right gives red 1 and green 0.5,
    // and rest gives 0.5 for both. Blue holds half the strength.
    const Color wave(0.5f * direction.X + 0.5f, 0.5f * direction.Y + 0.5f, 0.5f * strength, 1.0f);
    batch.Draw(Deref(TextureAssets::MagicPixel.Value()), destination * 0.25f, std::nullopt, wave, origin,
               SpriteEffects::None, rotation);
}

} // namespace

void WaterShaderData::DrawNPCWaves(TileBatch& batch) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        if (!Disturbs(npc)) {
            continue;
        }
        // At least 1, as both sides are divided by below.
        const Vector2 size(Max(npc.width, 1), Max(npc.height, 1));
        // The velocity is turned into the NPC's own frame, then each part is divided by the side
        // that faces the motion.
        const Vector2 push = npc.velocity.RotatedBy(ToDouble(-npc.rotation)) / Vector2(size.Y, size.X);
        const float force = push.LengthSquared();
        // At 40 by 20 and velocity (4, 0), unrotated, the push is (0.2, 0) and the force 0.04.
        // That gives 0.012 + 0.036, about 0.048, which is under the cap.
        float strength = Min(0.3f * force + 0.7f * force * (1024 / (size.X * size.Y)), 0.08f);
        // Added after the cap, so a sudden stop or turn makes a much stronger wave than steady
        // swimming.
        strength += (npc.velocity - npc.oldVelocity).Length() * 0.5f;
        strength *= Thinness(npc.honeyWet || npc.lavaWet);
        if (npc.wet) {
            // The wake trails 10 pixels behind the centre. The origin at the middle of the pixel
            // texture lets the blob turn about this point.
            const Vector2 place = npc.Center() - Main::screenPosition() - Heading(npc.velocity) * 10;
            const Texture2D& pixel = Deref(TextureAssets::MagicPixel.Value());
            DrawBlob(batch, {place.X, place.Y, size.X * 2, size.Y * 2}, Heading(push), strength,
                     Vector2(pixel.Width, pixel.Height) / 2, npc.rotation);
        }
        if (npc.wetCount > 0) {
            const float splash = 0.195f * std::sqrt(npc.velocity.Length());
            // Above 0.5 for one that dives and below for one that leaps out. At speed 4 the splash
            // is 0.39, so green is 0.695 or 0.305.
            const Color wave(0.5f, 0.5f * (npc.wet ? splash : -splash) + 0.5f, 0.0f, 1.0f);
            QueueRipple(SplashPoint(npc), wave * 0.5f, SplashSize(npc, splash), RippleShape::Circle);
        }
    }
}

void WaterShaderData::DrawPlayerWaves(TileBatch& batch) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        const Player& player = Main::player[slot];
        if (!Disturbs(player)) {
            continue;
        }
        const Vector2 heading = Heading(player.velocity);
        const float strength =
            0.05f * std::sqrt(player.velocity.Length()) * Thinness(player.honeyWet || player.lavaWet);
        if (player.wet) {
            // The blob has no origin and is twice the player's size, so taking off one whole size
            // centres it.
            const Vector2 place = player.Center() - Main::screenPosition() - heading * 10 - player.Size();
            DrawBlob(batch, {place.X, place.Y, player.width * 2.0f, player.height * 2.0f}, heading, strength);
        }
        if (player.wetCount > 0) {
            const float splash = strength * 3;
            // The colour takes the sign, for in or out, while the size needs the plain amount.
            QueueRipple(SplashPoint(player), player.wet ? splash : -splash, SplashSize(player, splash),
                        RippleShape::Circle);
        }
    }
}

namespace {

struct Immersion {
    bool wet;
    bool viscous;
};

Immersion ImmersionOf(const Projectile& projectile) {
    if (!projectile.ignoreWater) {
        return {projectile.wet, projectile.honeyWet || projectile.lavaWet};
    }
    // It never looks at liquids itself.
    const bool lava = Collision::LavaCollision(projectile.position, projectile.width, projectile.height);
    const bool wet = Collision::WetCollision(projectile.position, projectile.width, projectile.height);
    // A static that belongs to the latest collision query, so it has to be read right after
    // WetCollision.
    const bool honey = Collision::honey;
    return {lava || wet || honey, honey || wet};
}

} // namespace

void WaterShaderData::DrawProjectileWaves(TileBatch& batch) {
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        const Projectile& projectile = Main::projectile[slot];
        if (!projectile.active || !ProjectileID::Sets::CanDistortWater[projectile.type] ||
            ProjectileID::Sets::NoLiquidDistortion[projectile.type] || !IsInView(projectile)) {
            continue;
        }
        const Immersion immersion = ImmersionOf(projectile);
        if (!immersion.wet) {
            continue;
        }
        // At speed 5 this is 2 * sqrt(0.25) = 1, before the liquid's thinness. The root keeps fast
        // projectiles from swamping the field.
        const float strength = 2 * std::sqrt(0.05f * projectile.velocity.Length()) * Thinness(immersion.viscous);
        // A projectile 8 wide would give 6 and is raised to 12; one 24 wide gives 18.
        const Vector2 size(Max(12, projectile.width * 0.75f), Max(12, projectile.height * 0.75f));
        const Vector2 place = projectile.Center() - Main::screenPosition() - size / 2;
        DrawBlob(batch, {place.X, place.Y, size.X, size.Y}, Heading(projectile.velocity), strength);
    }
}

void WaterShaderData::DrawRipples(TileBatch& batch) {
    Texture2D& shapes = Deref(_rippleShapeTexture.Value());
    for (const Ripple& ripple : QueuedRipples()) {
        const Vector2 place = (ripple.Position - Main::screenPosition()) * DISTORTION_BUFFER_SCALE;
        // A smaller one, such as a drip's, could fall between the field's pixels.
        const Vector2 size = Vector2::Max(ripple.Size * DISTORTION_BUFFER_SCALE, Vector2(2));
        const Rectangle source = ripple.SourceRectangle();
        // The origin is counted in pixels of the source, so half of it centres the ripple on its
        // position whatever its size.
        batch.Draw(shapes, Vector4(place.X, place.Y, size.X, size.Y), source, ripple.WaveData,
                   Vector2(source.Width / 2, source.Height / 2), SpriteEffects::None, ripple.Rotation);
    }
}

void WaterShaderData::QueueRipple(Vector2 position, Color waveData, Vector2 size, RippleShape shape, float rotation) {
    // With ripples off the queue is emptied, so nothing old appears when they are switched on
    // again. When it is full, the newest ripple is dropped.
    if (!_useRippleWaves) {
        _rippleQueueCount = 0;
    } else if (_rippleQueueCount < MAX_RIPPLES_QUEUED) {
        _rippleQueue[_rippleQueueCount++] = {position, waveData, size, shape, rotation};
    }
}

void WaterShaderData::QueueRipple(Vector2 position, float strength, Vector2 size, RippleShape shape, float rotation) {
    QueueRipple(position, WaveColor(strength), size, shape, rotation);
}

void WaterShaderData::QueueRipple(Vector2 position, float strength, RippleShape shape, float rotation) {
    // Strengths up to 1 give 4 pixels a side, and a strength of 3 gives 12.
    QueueRipple(position, strength, Vector2(4 * Max(Abs(strength), 1)), shape, rotation);
}

void WaterShaderData::Apply() {
    // Leaves without applying the base, so no pass is bound from here.
    if (!_usingRenderTargets || !Main::IsGraphicsDeviceAvailable) {
        return;
    }
    UseProgress(_progress);
    const Vector2 screen(Main::screenWidth(), Main::screenHeight());
    // What the zoom cuts off at the left and top: at zoom 2, a width of 1920 loses 480 on that
    // side, and at zoom 1 nothing.
    const Vector2 zoomed = screen * 0.5f * (Vector2::One - Vector2::One / Main::GameViewMatrix.Zoom());
    const DistortionRenderTargetManager& field = DistortionRenderTargetManager::Of(_user);
    if (Texture2D* waves = field.GameDistortionTarget.get()) {
        UseImage(waves, 1);
        const WaterRenderTargetManager& liquids = WaterRenderTargetManager::Of(_user);
        UseImage(liquids.GameRenderTarget.get(), 2);
        UseTargetPosition(Main::screenPosition() - liquids.Place + zoomed);
        const Vector2 offset = BatchingHost::IncrementalBatchingOffset() - Main::screenPosition();
        // The difference between the exact offset now and the whole one the field was last drawn
        // with, as a share of the field's size. At zoom 1, -100.25 against -101 leaves 0.75 of a
        // field pixel.
        UseImageOffset(-((offset - zoomed) * DISTORTION_BUFFER_SCALE - _lastDistortionDrawOffset) /
                       Vector2(waves->Width, waves->Height));
    }
    // Comes last, as it sends the values stored above.
    ScreenShaderData::Apply();
}

} // namespace sod
