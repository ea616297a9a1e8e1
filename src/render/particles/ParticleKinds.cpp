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
#include "game/state/TypeProperties.h"
#include "game/world/light/Lighting.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/projectile/FlameLayers.h"
#include "render/scene/DrawSteps.h"
#include "render/scene/ItemIcon.h"

namespace sod {

void FadingParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), settings.AnchorPosition + LocalPosition, _frame, ColorTint * Fade(), Rotation,
                     _origin, Scale);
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

void FireballParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    const int sheet = IsLarge ? ProjectileID::Volcano : ProjectileID::DaybreakExplosion;
    Main::LoadProjectile(sheet);
    const int frames = Main::projFrames[sheet];
    const Asset<Texture2D>& texture = TextureAssets::Projectile[sheet];
    const Rectangle frame = Utils::Frame(texture, 1, frames, 0, Min(ToInt(Age() * frames), frames - 1));
    const Color light = Lighting::GetColor(LocalPosition.ToTileCoordinates());
    // Fire shines by itself, and its smoke does not.
    const Color shade = Color::Lerp(ColorTint, light, Ramp(0.5f, 1, Age()));
    spriteBatch.Draw(texture.Value(), settings.AnchorPosition + LocalPosition, frame, shade * Ramp(1, 0.7f, Age()), 0,
                     frame.Size() / 2, Vector2::One);
}

void BeamParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    constexpr float kArtPixel = 2;
    const float strength = Ramp(1, 0.2f, Age());
    const Vector2 start = settings.AnchorPosition + LocalPosition;
    const Vector2 way = End - LocalPosition;
    const float angle = std::atan2(way.Y, way.X);
    const auto line = [&](Vector2 from, float turn, float length, float width, Color color) {
        spriteBatch.Draw(TextureAssets::MagicPixel.Value(), from, Rectangle(0, 0, 1, 1), color, angle + turn,
                         Vector2(0, 0.5f), Vector2(length, width));
    };
    // Each layer lies under the next at both ends too, or a flare would cut through the ray.
    const auto layer = [&](Color color, float pixels) {
        const float width = std::ceil(pixels * strength) * kArtPixel;
        if (width <= 0) {
            return;
        }
        if (IsTapered) {
            line(start, 0, way.Length(), width / 2, color);
            line(start + way * 0.5f, 0, way.Length() * 0.5f, width, color);
        } else {
            line(start, 0, way.Length(), width, color);
        }
        if (!HasEnd && IsGrowing() && color == Colors.edge) {
            // The round head of a shot. Its next part will cover it.
            line(start + way, 0, width * 0.3f, width * 0.7f, color);
        }
        const float spark = (pixels + 5) * kArtPixel * strength;
        if (HasBeginning) {
            for (const float turn : {-1.2f, -0.6f, 0.6f, 1.2f}) {
                line(start, turn, spark, width / 2, color);
            }
        }
        if (HasEnd) {
            for (const float turn : {-2.6f, -1.9f, -1.2f, 1.2f, 1.9f, 2.6f}) {
                line(start + way, turn, spark * 1.4f, width / 2, color);
            }
        }
    };
    const float pixels = Width / kArtPixel;
    layer(Colors.edge, pixels);
    layer(Colors.body, pixels * 0.7f);
    layer(Colors.core, pixels * 0.3f);
}

void BurstParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    using ProjectileDrawing::kFlameLayers;
    using ProjectileDrawing::kFlameSizes;
    // The radii of the smallest puff of the sheet and of the largest.
    constexpr float kSmallest = 26;
    constexpr float kLargest = 109;
    Main::LoadProjectile(ProjectileID::Flames);
    const Asset<Texture2D>& texture = TextureAssets::Projectile[ProjectileID::Flames];
    const float reach = Radius * (0.45f + 0.55f * std::sqrt(Age()));
    const int size = ToInt(Utils::Remap(reach, kSmallest, kLargest, 0.5f, kFlameSizes - 0.5f));
    // When each layer begins to fade, and when it is gone.
    constexpr Vector2 kFading[kFlameLayers] = {{0.7f, 1}, {0.45f, 0.75f}, {0.25f, 0.5f}};
    const Color colors[kFlameLayers] = {Colors.edge, Colors.body, Colors.core};
    for (int layer = 0; layer < kFlameLayers; layer++) {
        const Rectangle puff = Utils::Frame(texture, kFlameLayers, kFlameSizes, layer, size);
        spriteBatch.Draw(texture.Value(), settings.AnchorPosition + LocalPosition, puff,
                         colors[layer] * (0.92f * Ramp(kFading[layer].Y, kFading[layer].X, Age())), 0, puff.Size() / 2,
                         Min(Radius / kSmallest, 1.0f));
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

void LittleFlyingCritterParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    const Vector2 position = settings.AnchorPosition + _localPosition;
    const auto& fly = TextureAssets::Extra[ExtrasID::RoamingFly];
    const bool right = _velocity.X > 0;
    const float opacity = Ramp(0, 90, _lifeTimeCounted) * Ramp(_lifeTimeTotal, _lifeTimeTotal - 90, _lifeTimeCounted);
    spriteBatch.Draw(fly.Value(), position, Utils::Frame(fly, 1, 2, 0, _lifeTimeCounted % 6 / 3),
                     Lighting::GetColor(_localPosition.ToTileCoordinates()) * opacity, 0, Vector2(right ? 3 : 1, 3),
                     1.0f, right ? SpriteEffects::FlipHorizontally : SpriteEffects::None);
}

void CreativeSacrificeParticle::Draw(const ParticleRendererSettings& settings, SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_texture.Value(), settings.AnchorPosition + LocalPosition, _frame,
                     Color(Color::White, Ramp(0.5f, 0.1f, _scale)), 0, _origin, _scale);
}

} // namespace sod
