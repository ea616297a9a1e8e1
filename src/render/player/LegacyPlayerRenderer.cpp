// Decides which images of a player are drawn: the player proper, and the afterimages of dashes, dodges and armour sets.
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/Effect.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/camera/Camera.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Pulses.h"
#include "game/world/light/Lighting.h"
#include "render/player/HeadRenderers.h"
#include "render/player/PlayerDrawHeadSet.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/player/PlayerDrawLayers.h"
#include "render/player/PlayerRenderer.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/EntitySprites.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

// Used for a mounted player who is tilted, where the sprites are resampled at an angle.
SamplerState* MountedSamplerState() {
    return Main::drawToScreen ? SamplerState::LinearClamp : SamplerState::AnisotropicClamp;
}

SpriteEffects Facing(const Player& player) {
    return player.direction == 1 ? SpriteEffects::None : SpriteEffects::FlipHorizontally;
}

// Takes the light at the tile under the middle of the hitbox, as if the player stood at
// `position`.
Color LightOn(const Player& player, Vector2 position, Color color) {
    return Lighting::GetColor((position + player.Size() * 0.5f).ToTileCoordinates(), color);
}

/// Each older afterimage is fainter.
float TrailShadow(int age) {
    // Ages 0, 1 and 2 give 0.5, 0.7 and 0.9, where 0 is the player at full strength.
    return 0.5f + 0.2f * age;
}

void DrawGhost(Camera& camera, const Player& player, Vector2 position, float shadow) {
    const int brightness = Main::mouseTextColor / 2 + 100;
    Color color = player.GetImmuneAlpha(
        LightOn(player, player.position, Color(brightness, brightness, brightness, brightness)), shadow);
    // Alpha is halved for any shadow up to 1, since the larger of the two terms is then 0.5.
    color.A = ToByte(color.A * (1 - Max(0.5f, shadow - 0.5f)));

    const Rectangle frame = Utils::Frame(TextureAssets::Ghost, 1, 4, 0, player.ghostFrame);
    const Vector2 middle(frame.Width / 2, frame.Height / 2);
    if (TextureAssets::Ghost.IsLoaded()) {
        // The middle is added to the position and is also the origin, so the frame's corner lands
        // on `position`.
        camera.SpriteBatch().Draw(TextureAssets::Ghost.Value(), (position - camera.UnscaledPosition() + middle).Floor(),
                                  frame, color, 0, middle, 1.0f, Facing(player));
    }
}

void DrawPlayerStoned(Camera& camera, const Player& player, Vector2 position) {
    const auto& statue = TextureAssets::Extra[ExtrasID::PlayerStoned];
    if (player.dead || !statue.IsLoaded()) {
        return;
    }
    const Rectangle frame = player.bodyFrame;
    const Vector2 corner = position - camera.UnscaledPosition() +
                           Vector2(player.width / 2 - frame.Width / 2, player.height - frame.Height + 8);
    // The whole statue texture is centred on the middle of the place where the body frame would
    // be, so its size need not match that frame.
    camera.SpriteBatch().Draw(
        statue.Value(), corner.Floor() + player.bodyPosition + Vector2(frame.Width / 2, frame.Height / 2), std::nullopt,
        LightOn(player, position, Color::White), 0, Utils::Size(statue) / 2, 1.0f, Facing(player));
}

void FlickerFlames(Player& player) {
    const bool aflame = player.HeldItem().flame || player.head == ArmorIDs::Head::JackOLanternMask ||
                        player.wings == ArmorIDs::Wing::Hoverboard;
    // The countdown comes last in the test, so it runs only for a player who is aflame, and only
    // in the first view that shows the player. Further views in the same frame reuse the offsets.
    if (!aflame || IsInEarlierView(player.Center()) || (player.itemFlameCount -= Main::ticksInFrame) > 0) {
        return;
    }
    // New offsets are rolled about every 5 ticks. They reach 1.5 pixels to either side and up to
    // 3.5 upwards, never downwards.
    player.itemFlameCount = 5;
    for (Vector2& flame : player.itemFlamePos) {
        flame = {Main::rand().Next(-10, 11) * 0.15f, Main::rand().Next(-10, 1) * 0.35f};
    }
}

void DrawCartLasers(const Player& player) {
    // Looks through every projectile slot, since a player keeps no list of the lasers.
    for (int i = 0; i < Main::maxProjectiles; i++) {
        const Projectile& laser = Main::projectile[i];
        if (laser.active && laser.owner == player.whoAmI && laser.type == ProjectileID::MinecartMechLaser) {
            Main::DrawProj(i);
        }
    }
}

/// All the images of one player in one frame.
class PlayerImages {
public:
    PlayerImages(IPlayerRenderer& drawnBy, Camera& seenBy, Player& drawn)
        : renderer(drawnBy), camera(seenBy), player(drawn), here(drawn.VisualPosition()) {}

    // Draws the afterimages first and the player last, so that the player covers them. A ghost has
    // a sequence of its own and skips all the rest, flames included.
    void Draw() {
        if (player.ghost) {
            for (int age = 0; age < 3; age++) {
                // The three images trail by 2, 4 and 6 ticks' worth of the current velocity; no
                // past positions are needed.
                DrawGhost(camera, player, player.position - player.velocity * (2.0f + 2 * age), TrailShadow(age));
            }
            DrawGhost(camera, player, player.position, 0);
            return;
        }

        FlickerFlames(player);
        if (player.armorEffectDrawShadowEOCShield) {
            // A dash counter of 5 gives one image; 12 or more gives three.
            DrawTrail(Min(player.eocDash / 4, 3));
        }
        if (player.invis) {
            // Has to come before the armour set images, because it clears flags that they read.
            DrawInvisible();
        }
        DrawArmorSetImages();
        DrawDodgeImages();
        DrawConfusionRing();
        // The statue stands in for the player. An invisible player has already had an image in
        // `DrawInvisible` and gets no second one here.
        if (player.stoned) {
            DrawPlayerStoned(camera, player, here);
        } else if (!player.invis) {
            Image(here, 0);
        }
    }

private:
    void Image(Vector2 position, float shadow, std::span<Vector2> offsets = {}) {
        renderer.DrawPlayer(camera, player, position, player.fullRotation, player.fullRotationOrigin, shadow, 1,
                            offsets);
    }

    void PastImage(int age, Vector2 position, float shadow) {
        // Uses the rotation and origin recorded at that age, whereas `Image` uses the current
        // ones, so a turning player leaves a correctly turned trail.
        renderer.DrawPlayer(camera, player, position, player.shadowRotation[age], player.shadowOrigin[age], shadow);
    }

    void DrawTrail(int length) {
        // The limit keeps the age within the recorded positions, whatever length is asked for.
        for (int age = 0; age < Min(length, Player::shadowMax); age++) {
            PastImage(age, player.shadowPos[age], TrailShadow(age));
        }
    }

    void DrawInvisible() {
        // The flags are cleared on the player itself and are not put back after the drawing.
        player.armorEffectDrawOutlines = player.armorEffectDrawShadow = player.armorEffectDrawShadowSubtle = false;
        if (player.aggro <= -750) {
            Image(player.position, 1);
        } else {
            // The layers test `invis` and leave out legs and clothes, so it is switched off for
            // this one image and restored at the end of the scope.
            const ScopedValue shown(player.invis, false);
            Image(player.position, 0);
        }
    }

    void DrawThrobbingOutlines() {
        for (const Vector2 side : {Vector2(5, 0), Vector2(-5, 0), Vector2(0, 5), Vector2(0, -5)}) {
            // The fade sets both distance and shadow: at 0.6 the copies stand 3 pixels out with a
            // shadow of 0.6, so they grow fainter as they spread.
            Image(here + side * player.ghostFade, player.ghostFade);
        }
    }

    void DrawArmorSetImages() {
        if (player.armorEffectDrawOutlines) {
            DrawThrobbingOutlines();
        }
        if (player.armorEffectDrawShadowBasilisk) {
            // The charge sets the length, rounded down: 0.5 gives one image, 1 gives three. This
            // trail replaces the plain one.
            DrawTrail(ToInt(player.basiliskCharge * 3));
        } else if (player.armorEffectDrawShadow) {
            DrawTrail(3);
        }
        for (int age = 0; player.armorEffectDrawShadowVarns && age < 3; age++) {
            // Halfway between the past position and the present one, with shadows of 0.75, 0.85
            // and 0.95, which makes a shorter and fainter trail.
            PastImage(age, Vector2::Lerp(player.shadowPos[age], here, 0.5f),
                      MathHelper::Lerp(1, TrailShadow(age), 0.5f));
        }
        if (player.armorEffectDrawShadowSubtle) {
            std::array<Vector2, 4> OutlineOffsets;
            for (Vector2& offset : OutlineOffsets) {
                // Up to 2 pixels each way. The four offsets go into a single image, so the layers
                // are built once and not four times.
                offset = Vector2{Main::rand().Next(-20, 21), Main::rand().Next(-20, 21)} * 0.1f;
            }
            Image(here, 0.9f, OutlineOffsets);
        }
    }

    void DrawDodgeImages() {
        if (player.shadowDodgeCount <= 0) {
            return;
        }
        for (const int side : {1, -1}) {
            // The count is the distance in pixels, so the two images close in on the player as it
            // falls. Their shadow flickers between 0.45 and 0.55.
            Image(here + Vector2(side * player.shadowDodgeCount, 0), 0.5f + Main::rand().Next(-10, 11) * 0.005f);
        }
    }

    void DrawConfusionRing() {
        const int counter = player.brainOfConfusionDodgeAnimationCounter;
        // Runs from 0 at a counter of 300 to 1 at 270, and 285 gives 0.5. Outside that range it
        // leaves 0 to 1 and the ring is not drawn.
        const float progress = Utils::GetLerpValue(300.0f, 270.0f, ToFloat(counter));
        if (counter <= 0 || progress < 0 || progress > 1) {
            return;
        }
        // Halfway through, the images are 61 pixels out and the ring has made a quarter turn; the
        // same progress fades them.
        const Vector2 spoke(0, MathHelper::Lerp(2, 120, progress));
        for (float angle = 0; angle < MathHelper::TwoPi; angle += MathHelper::Pi / 3) {
            Image(here + spoke.RotatedBy(ToDouble(progress * MathHelper::Pi + angle)), progress);
        }
    }

    IPlayerRenderer& renderer;
    Camera& camera;
    Player& player;
    const Vector2 here;
};

/// A dark ring and, inside it, a coloured one: copies of the entries under a pass that keeps only their shape.
void RenderOutlines(std::span<const DrawData> entries, float alpha, float scale, Color borderColor) {
    SpriteBatch& batch = *Main::spriteBatch;
    const float step = ToFloat(Round(scale * 2));
    const auto drawRing = [&](std::span<const Vector2> ring, Color color) {
        batch.Begin();
        // Copies each entry, because the caller still draws the originals in their own colours.
        for (DrawData entry : entries) {
            entry.color = color * (alpha * alpha);
            // An entry without a texture gets an empty ring and is skipped.
            for (const Vector2 offset : entry.texture ? ring : std::span<const Vector2>()) {
                entry.Draw(batch, offset * step);
            }
        }
        batch.End();
    };

    // The batch must already have begun when this is called. It is ended here, each ring runs in a
    // batch of its own under the replaced pass, and it is begun again below for the caller.
    batch.End();
    batch.OverloadedEffectPass = Deref(Main::pixelShader()).CurrentTechnique.Passes[1];
    batch.OverloadedEffectPass->Apply();
    // The outer ring goes first, so that the coloured one lies over its inner part.
    drawRing(kOuterOutlineRing, Color::Black);
    drawRing(kInnerOutlineRing, borderColor);
    batch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend);
    // Cleared so that later batches are not drawn with the outline pass.
    batch.OverloadedEffectPass = nullptr;
    PlayerDrawHelper::BindPlainPass();
}

class LegacyPlayerRenderer final : public IPlayerRenderer {
public:
    void DrawPlayers(Camera& camera, std::span<Player* const> players) override {
        const Point corner = Main::screenPosition().ToPoint();
        // The margin is 20 pixels on every side, since the test uses the hitbox and sprites reach
        // beyond it.
        const Rectangle view(corner.X - 20, corner.Y - 20, Main::screenWidth() + 40, Main::screenHeight() + 40);
        for (Player* player : players) {
            if (player->getRect().Intersects(view)) {
                DrawPlayerFull(camera, *player);
            }
        }
    }

    void DrawPlayerHead(Camera&, Player& player, Vector2 position, float alpha, float scale,
                        Color borderColor) override {
        if (player.ShouldNotDraw()) {
            return;
        }
        // The scale is applied by the batch around `position`, so the layers and outlines below
        // work at a scale of 1.
        if (scale != 1) {
            SpriteBatchItem::PushClippedImageRegion({-2000, -2000, 4000, 4000}, *Main::spriteBatch, true, position,
                                                    scale);
        }
        // Undoes the push when the function ends, and tests the same condition so that pushes and
        // pops stay paired.
        const ScopeGuard unscale([scale] {
            if (scale != 1) {
                SpriteBatchItem::PopClippedImageRegion();
            }
        });

        PlayerDrawHeadSet set;
        set.BoringSetup(player, _drawData, position.Floor().X, position.Floor().Y, alpha, 1);
        PlayerDrawHeadLayers::DrawPlayer_UseHeadLayers(set);
        // The outlines come before the head itself, which then covers their middle.
        RenderOutlines(set.Entries(), alpha, 1, borderColor);
        PlayerDrawHeadLayers::DrawPlayer_RenderAllLayers(set);
    }

    void DrawPlayer(Camera&, Player& player, Vector2 position, float rotation, Vector2 rotationOrigin, float shadow,
                    float scale, std::span<Vector2> positionalOffsets) override {
        if (player.ShouldNotDraw()) {
            return;
        }
        // The lists belong to the renderer and are shared by all images, so what the last image
        // recorded must go first.
        _dust.Clear();
        _gore.Clear();
        PlayerDrawSet set;
        set.BoringSetup(player, _drawData, _dust, _gore, position, shadow, rotation, rotationOrigin);
        PlayerDrawLayers::DrawPlayer_UseNormalLayers(set);
        // The layers fill the entries first; these are then transformed, scaled if needed and
        // drawn, in that order.
        PlayerDrawLayers::DrawPlayer_TransformDrawData(set, positionalOffsets);
        if (scale != 1) {
            PlayerDrawLayers::DrawPlayer_ScaleDrawData(set, scale);
        }
        PlayerDrawLayers::DrawPlayer_RenderAllLayers(set, positionalOffsets);
        if (player.mount.Active() && player.UsingSuperCart()) {
            DrawCartLasers(player);
        }
    }

private:
    void DrawPlayerFull(Camera& camera, Player& player) {
        SamplerState* sampler =
            player.mount.Active() && player.fullRotation != 0 ? MountedSamplerState() : camera.Sampler();
        camera.SpriteBatch().Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend, sampler, DepthStencilState::None,
                                   camera.Rasterizer(), nullptr, camera.GameViewMatrix().TransformationMatrix());
        // In a paused game the player's frame is worked out here, before any image is drawn.
        if (Main::gamePaused) {
            player.PlayerFrame();
        }
        PlayerImages(*this, camera, player).Draw();
        camera.SpriteBatch().End();
    }

    // One buffer serves the heads and every image of every player, so an image has to be drawn
    // completely before the next is set up.
    std::array<DrawData, 1024> _drawData;
    List<int> _dust;
    List<int> _gore;
};

} // namespace

IPlayerRenderer& Main::PlayerRenderer() {
    // Created at the first call and kept until the program ends, so the large buffer exists only
    // once.
    static LegacyPlayerRenderer renderer;
    return renderer;
}

} // namespace sod
