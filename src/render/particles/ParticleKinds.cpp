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
#include "framework/graphics/SpriteBatchItem.h"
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
namespace {

/// A rotation, for quads that share it.
struct Heading {
    explicit Heading(float angle) : sine(std::sin(angle)), cosine(std::cos(angle)) {}

    float sine;
    float cosine;
};

} // namespace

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
    // Shots leave the screen long before they end.
    Vector2 topLeft = _corners[0];
    Vector2 bottomRight = topLeft;
    for (int i = 1; i < _cornerCount; i++) {
        topLeft = Vector2::Min(topLeft, _corners[i]);
        bottomRight = Vector2::Max(bottomRight, _corners[i]);
    }
    const Vector2 overhang(Width * 2 + 100);
    if (!(settings.AnchorPosition + topLeft)
             .Between(topLeft - bottomRight - overhang,
                      Vector2(Main::screenWidth(), Main::screenHeight()) + overhang)) {
        return;
    }

    constexpr float kArtPixel = 2;
    const bool isTail = TailLength > 0;
    // A ray fades before it is too thin to show its edge.
    constexpr float kThinnestRay = 0.6f;
    const float strength = Max(Ramp(1, 0.2f, Age()), isTail ? 0 : kThinnestRay);
    const float opacity = isTail ? 1 : Ramp(1, 0.7f, Age());
    const float reach = SeenLength();
    const float pixels = Width / kArtPixel;
    const int widths = isTail ? (pixels > 3 ? 5 : 2) : 1;

    Texture2D& pixel = Deref(TextureAssets::MagicPixel.Value());
    const TextureRegion region = TextureRegion::Of(pixel, Rectangle(0, 0, 1, 1), SpriteEffects::None);
    const auto line = [&](Vector2 from, Heading heading, float length, float width, Color color) {
        const Vector2 place = settings.AnchorPosition + from;
        spriteBatch.InsertNewBatchItem(pixel).Set(place.X, place.Y, 0, -width / 2, length, width, heading.sine,
                                                  heading.cosine, color, region.topLeft, region.bottomRight);
    };

    // From each corner to the one before it. The layers share them.
    struct Stretch {
        Vector2 way;
        float length = 0;
        float angle = 0;
        Heading heading{0};
    };
    Array<Stretch, 16> stretches;
    for (int i = 1; i < _cornerCount; i++) {
        const Vector2 way = _corners[i - 1] - _corners[i];
        const float angle = std::atan2(way.Y, way.X);
        stretches[i] = {way, way.Length(), angle, Heading(angle)};
    }
    const Heading onward(stretches[_cornerCount - 1].angle + MathHelper::Pi);

    const auto fullWidth = [&](float share) { return std::ceil(pixels * share * strength) * kArtPixel; };
    // Each layer is drawn from end to end before the next, or the edge of one stretch would cut through another.
    const auto layer = [&](Color color, float share, int lastWidth) {
        const float full = fullWidth(share);
        int thinner = 0;
        float behind = 0;
        for (int i = _cornerCount - 1; i > 0 && thinner < lastWidth; i--) {
            const auto& [way, length, angle, heading] = stretches[i];
            float drawn = 0;
            while (drawn < length && thinner < lastWidth) {
                const float width = full * ToFloat(widths - thinner) / ToFloat(widths);
                const float widthEnd = reach * ToFloat(thinner + 1) / ToFloat(widths) - behind;
                const float to = isTail ? Min(length, widthEnd) : length;
                const bool isHead = isTail && drawn == 0 && i == _cornerCount - 1;
                const float corner = drawn == 0 && !isHead ? width / 4 : 0;
                line(_corners[i] + way * ((drawn - corner) / length), heading, to - drawn + corner, width, color);
                if (isHead && share > 0.5f) {
                    // The head is round.
                    line(_corners[i], onward, width / 4 + 1, width * 0.6f, color);
                }
                drawn = to;
                if (to < length) {
                    thinner++;
                }
            }
            behind += length;
        }
        if (isTail) {
            return;
        }
        const float spark = (pixels * share + 5) * kArtPixel * strength;
        const auto flare = [&](Vector2 from, Vector2 next, float size, std::initializer_list<float> turns) {
            const float angle = std::atan2(next.Y - from.Y, next.X - from.X);
            for (const float turn : turns) {
                line(from, Heading(angle + turn), spark * size, full / 2, color);
                line(from, Heading(angle - turn), spark * size, full / 2, color);
            }
        };
        flare(_corners[0], _corners[1], 1, {0.6f, 1.2f});
        flare(End(), _corners[_cornerCount - 2], 1.4f, {0.5f, 1.2f, 1.9f});
    };
    constexpr float kBody = 0.7f;
    // On a fine tail the body can be as wide as the edge, and hides it.
    if (!isTail || fullWidth(kBody) < fullWidth(1)) {
        layer(Colors.edge * opacity, 1, widths);
    }
    layer(Colors.body * opacity, kBody, widths);
    layer(Colors.core * opacity, 0.3f, (widths + 1) / 2);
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
