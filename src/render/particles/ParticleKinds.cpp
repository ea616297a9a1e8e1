// How each kind of particle looks.
#include "base/random/FastRandom.h"
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/DrawData.h"
#include "framework/graphics/Effect.h"
#include "game/entities/PlayerPool.h"
#include "game/particles/Particles.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/light/Lighting.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/ItemIcon.h"

namespace sod {

void FadingParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), settings.AnchorPosition + LocalPosition, _frame, ColorTint * Fade(), Rotation,
                     _origin, Scale);
}

void FlameParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    // A shader set for one draw takes effect at once only in Immediate mode, so the caller's batch
    // is closed first and each copy below can carry the player's own shader.
    spriteBatch.End();
    spriteBatch.Begin(SpriteSortMode::Immediate);

    // Seeded by its place, so that the flicker stays put while the flame does.
    const Point place = LocalPosition.ToPoint();
    // X fills the upper 32 bits and Y the lower. Y is cast to unsigned before widening, because a
    // negative Y would otherwise spread its sign bits over X.
    FastRandom flicker(Main::TileFrameSeed ^
                       (static_cast<std::uint64_t>(place.X) << 32 | static_cast<std::uint32_t>(place.Y)));
    for (int i = 0; i < 4; i++) {
        // Braces evaluate from left to right, so X takes the first number and Y the second;
        // parentheses would leave that order open.
        const Vector2 offset{flicker.Next(-2, 3), flicker.Next(-2, 3)};
        DrawData data(_texture.Value(), settings.AnchorPosition + LocalPosition + offset * Scale, _frame,
                      Color(120, 120, 120, 60) * Fade(), Rotation, _origin, Scale);
        data.shader = _packedShaderIndex;
        PlayerDrawHelper::SetShaderForData(Main::player[_indexOfPlayerWhoSpawnedThis], 0, data);
        data.Draw(spriteBatch);
    }

    spriteBatch.End();
    // Puts the game's ordinary pixel shader back after the player's, then reopens the world batch,
    // since the caller expects an open one.
    Deref(Main::pixelShader()).CurrentTechnique.Passes[0]->Apply();
    BeginWorldBatch(spriteBatch);
}

void PrettySparkleParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    // Zero at the start, full from `FadeInEnd` to `FadeOutStart`, and zero again at `FadeOutEnd`.
    // It scales both the colour and the streak's size.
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
    // Lower alpha under premultiplied blending makes the streak add light instead of covering: an
    // `AdditiveAmount` of 1 leaves alpha 0, while 0 keeps the tint's own alpha.
    drawCross(Color(tint, ToInt(tint.A * (1 - AdditiveAmount))), 1);
    drawCross(Color(glow, glow.A / 2) * 0.5f, 0.6f);
}

void GasParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    // Has to come first, as the next line dereferences the texture.
    Main::LoadProjectile(ProjectileID::GasTrap);
    Texture2D& puff = Deref(TextureAssets::Projectile[ProjectileID::GasTrap].Value());
    const Vector2 position = settings.AnchorPosition + LocalPosition;
    const Vector2 origin(puff.Width / 2, puff.Height / 2);
    // `LocalPosition` is a world position here, since it picks the tile whose light is used. One
    // fifth of the tint is mixed in, so gas keeps some colour in the dark.
    const Color color = Color::Lerp(Lighting::GetColor(LocalPosition.ToTileCoordinates()), ColorTint, 0.2f) * Opacity;
    spriteBatch.Draw(puff, position, std::nullopt, color, Rotation, origin, Scale);
    // A faint halo that spreads with opacity: 2.5 times the puff's scale at an opacity of 1, but
    // the same size as the puff near 0.
    spriteBatch.Draw(puff, position, std::nullopt, color * 0.25f, Rotation, origin, Scale * (Opacity * 1.5f + 1));
}

void ItemTransferParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    constexpr int kInWorldContext = 31;
    const float age = ToFloat(_lifeTimeCounted) / _lifeTimeTotal;
    // The item covers 0.85 of the path by half its life, then takes another 0.4 of its life for
    // the last 0.15, so it slows down before arriving at age 0.9.
    const float progress = Utils::Remap(age, 0.5f, 0.9f, 0.85f * Ramp(0.1f, 0.5f, age), 1);
    // Shrinking and fading start at 0.85, before the item arrives, and finish at 0.95.
    const float leaving = Ramp(0.95f, 0.85f, age);
    // Hermite takes tangents, so the two helpers are directions of travel at the ends and not
    // points on the way.
    const Vector2 position = Vector2::Hermite(StartPosition, BezierHelper1, EndPosition, BezierHelper2, progress);
    ItemSlot::DrawItemIcon(_itemInstance, kInWorldContext, spriteBatch, settings.AnchorPosition + position,
                           Ramp(0, 0.1f, age) * leaving * _itemInstance.scale, 100,
                           Color::White * (Ramp(0, 0.25f, age) * leaving));
}

void LittleFlyingCritterParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    const Vector2 position = settings.AnchorPosition + _localPosition;
    const auto& fly = TextureAssets::Extra[ExtrasID::RoamingFly];
    const bool right = _velocity.X > 0;
    // Fades over 90 counts at either end. A life under 180 never reaches full opacity: with a
    // total of 120, the peak at 60 is 2/3 * 2/3, about 0.44.
    const float opacity = Ramp(0, 90, _lifeTimeCounted) * Ramp(_lifeTimeTotal, _lifeTimeTotal - 90, _lifeTimeCounted);
    // Each wing frame lasts three counts. Flipping does not mirror the origin, so its X is picked
    // by direction as well.
    spriteBatch.Draw(fly.Value(), position, Utils::Frame(fly, 1, 2, 0, _lifeTimeCounted % 6 / 3),
                     Lighting::GetColor(_localPosition.ToTileCoordinates()) * opacity, 0, Vector2(right ? 3 : 1, 3),
                     1.0f, right ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
}

void CreativeSacrificeParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    // Only alpha varies: it is 0 at a scale of 0.5 and full at 0.1, so under premultiplied
    // blending large copies glow and small ones are solid.
    spriteBatch.Draw(_texture.Value(), settings.AnchorPosition + LocalPosition, _frame,
                     Color(Color::White, Ramp(0.5f, 0.1f, _scale)), 0, _origin, _scale);
}

} // namespace sod
