/*
 * Draws the two gates of a potion of return, lights them, gives off their dust and reacts to the
 * mouse over them. Both drawing calls of the renderer lead to one method, which builds an exit and
 * an entry gate from the player's stored positions, updates them unless the game is paused, and
 * draws their sprites in a batch of its own. The gates are temporary values: their animation comes
 * from global counters, so nothing about them is kept between drawings. The hover check at the end
 * runs apart from drawing and only sets the player's cursor fields.
 */
#include "game/player/ReturnGate.h"

#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/TextureIDs.h"
#include "content/ids/TileID.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/camera/Camera.h"
#include "game/entities/Dust.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/player/LocalOwner.h"
#include "game/player/smartcursor/HoverInteractionChecker.h"
#include "game/state/Colors.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/RandomUtils.h"
#include "game/state/TileProperties.h"
#include "game/world/light/Lighting.h"
#include "render/player/PlayerRenderer.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

using Gate = PotionOfReturnGateHelper;

// The rows of a gate's sheet. At 5 ticks a row they make up the cycle of 40 in the constructor, so
// the two numbers must change together.
constexpr int kGateFrames = 8;

class GateRenderer final : public IPlayerRenderer {
public:
    void DrawPlayers(Camera& camera, std::span<Player* const> players) override {
        for (Player* player : players) {
            DrawReturnGateInWorld(camera, *player);
        }
    }

    void DrawPlayerHead(Camera&, Player&, Vector2, float, float, Color) override {}

    // The position, rotation, shadow and scale passed in are ignored, since the gates stand where
    // the player's potion put them.
    void DrawPlayer(Camera& camera, Player& player, Vector2, float, Vector2, float, float,
                    std::span<Vector2>) override {
        DrawReturnGateInWorld(camera, player);
    }

private:
    void DrawReturnGateInWorld(Camera& camera, Player& player) {
        Rectangle hitbox;
        if (!PotionOfReturnHelper::TryGetGateHitbox(player, hitbox)) {
            return;
        }
        const bool own = &player == &Main::LocalPlayer();
        // Only the local player can use a gate, and only their own.
        if (own) {
            _interactionChecker.AttemptInteraction(player, hitbox);
        }
        // Tested after the interaction, which is handed the player and could change it; the
        // position is dereferenced just below.
        if (!player.PotionOfReturnOriginalUsePosition) {
            return;
        }

        // Other players' gates are drawn at a tenth of full strength.
        const float opacity = own ? 1 : 0.1f;
        // The constructor takes off another 2, so a use position at Y 500 puts the exit's centre
        // at 477.
        const Gate exit(Gate::GateType::ExitPoint, *player.PotionOfReturnOriginalUsePosition + Vector2(0, -21),
                        opacity);
        const Gate entry(Gate::GateType::EntryPoint, hitbox.Center().ToVector2(), opacity);
        if (!Main::gamePaused) {
            exit.Update();
            entry.Update();
        }
        // The list is kept between calls, so without this the gates of the previous player would
        // be drawn again.
        _voidLensData.Clear();
        // The exit is never highlighted; only the entry can be selected.
        exit.DrawToDrawData(_voidLensData, Gate::Selection::None);
        entry.DrawToDrawData(_voidLensData,
                             Main::SmartInteractPotionOfReturn() ? Gate::Selection::Selected : Gate::Selection::None);

        SpriteBatch& batch = camera.SpriteBatch();
        batch.Begin(SpriteSortMode::Immediate, BlendState::AlphaBlend, camera.Sampler(), DepthStencilState::None,
                    Main::Rasterizer, nullptr, Main::GameViewMatrix.TransformationMatrix());
        for (const DrawData& sprite : _voidLensData) {
            if (sprite.texture) {
                sprite.Draw(batch);
            }
        }
        batch.End();
    }

    List<DrawData> _voidLensData;
    PotionOfReturnGateInteractionChecker _interactionChecker;
};

} // namespace

Gate::PotionOfReturnGateHelper(GateType gateType, Vector2 worldPosition, float opacity)
    : _position(worldPosition - Vector2(0, 2)), _opacity(opacity), _gateType(gateType) {
    // Adding the position to the counter puts gates in different places out of step with each
    // other.
    const float phase = std::fmod(_position.X + Main::tileFrameCounter[TileID::VoidVault] + _position.Y, 40.0f);
    const int frame = ToInt(phase) / 5;
    // The exit plays the same cycle backwards. A phase of 23 gives frame 4, which the entry shows
    // as it is and the exit shows as 3.
    _frameNumber = gateType == GateType::EntryPoint ? frame : kGateFrames - 1 - frame;
}

void Gate::Update() const {
    Lighting::AddLight(_position, 0.4f, 0.2f, 0.9f);
    // Dust follows game ticks rather than drawings, so a frame without ticks adds none. A position
    // already in an earlier view is skipped, or overlapping views would each add dust.
    for (int tick = 0; tick < Main::ticksInFrame && !IsInEarlierView(_position); tick++) {
        SpawnReturnPortalDust();
    }
}

void Gate::SpawnReturnPortalDust() const {
    UnifiedRandom& rand = Main::rand();
    // Two ticks out of three add nothing.
    if (rand.Next(3) != 0) {
        return;
    }
    const bool entry = _gateType == GateType::EntryPoint;
    const bool dark = entry && rand.Next(2) != 0;
    // Halving X squeezes the circle of directions into a narrow upright ellipse.
    const Vector2 outward = Utils::RotatedByRandom(Vector2::UnitY, ToDouble(MathHelper::TwoPi)) * Vector2(0.5f, 1);
    const int type = dark ? DustID::t_Granite : rand.NextFromList({DustID::GemAmethyst, DustID::GemSapphire});

    Dust& dust = Dust::NewDustDirect(_position - outward * 30, 0, 0, type);
    (dark ? dust.noLight : dust.noLightEmittence) = true;
    dust.noGravity = true;
    if (entry) {
        // It starts where it would have flown to, and is drawn back in.
        const int distance = dark ? rand.Next(5, 10) : rand.Next(10, 21);
        // The flight is at right angles to the outward direction, so the dust swirls round the
        // gate. Dark and bright dust turn opposite ways.
        const Vector2 flight = dark ? outward.RotatedBy(ToDouble(-MathHelper::PiOver2)) * 3
                                    : outward.RotatedBy(ToDouble(MathHelper::PiOver2)) * 2;
        // With dark dust and outward (0, 1), flight is (3, 0): the dust starts 30 to the right of
        // its point above the centre and moves at (-3, 0), which would bring it to that point in
        // ten steps if its speed held.
        dust.position = _position - Vector2::Normalize(outward) * ToFloat(distance) + flight * 10;
        dust.velocity = -flight;
    } else {
        // Exit dust starts on the ellipse and leaves at an eighth of a turn from straight
        // outwards.
        dust.position = _position + outward * 20;
        dust.velocity = outward.RotatedBy(ToDouble(-MathHelper::PiOver4)) * 2;
    }
    dust.scale = 0.5f + rand.NextFloat();
    dust.fadeIn = 0.5f;
    dust.customData = _position;
}

void Gate::DrawToDrawData(List<DrawData>& entries, Selection selection) const {
    const auto& texture = TextureAssets::Extra[_gateType == GateType::EntryPoint ? ExtrasID::PotionOfReturnGateIn
                                                                                 : ExtrasID::PotionOfReturnGateOut];
    const Rectangle frame = Utils::Frame(texture, 1, kGateFrames, 0, _frameNumber);
    // Blending halfway to white keeps a gate visible in complete darkness, at about half
    // brightness before opacity is applied.
    const Color color = Color::Lerp(Lighting::GetColor(_position.ToTileCoordinates()), Color::White, 0.5f) * _opacity;
    const DrawData gate(texture.Value(), _position - Main::screenPosition(), frame, color, 0, frame.Size() / 2, 1.0f);
    entries.Add(gate);

    const float turns = Main::GlobalTimeWrappedHourly / 5;
    const float throb = std::cos(turns * MathHelper::TwoPi);
    // Three copies about a third of a turn apart circle the gate once while the time advances by
    // 5. Their distance swings between 1 and 3 and their strength between 0.2 and 0.4, both with
    // throb.
    for (const float start : {0.0f, 0.34f, 0.68f}) {
        DrawData shimmer = gate;
        // With no alpha, premultiplied blending adds this colour to what lies beneath instead of
        // covering it.
        shimmer.color = Color(127, 50, 127, 0) * _opacity * (0.3f + 0.1f * throb);
        shimmer.scale *= 1.1f;
        shimmer.position += Utils::ToRotationVector2((start + turns) * MathHelper::TwoPi) * (2 + throb);
        entries.Add(shimmer);
    }

    // The brightness is taken after opacity, so a faint gate also gets a fainter outline.
    if (const int brightness = color.R + color.G + color.B; selection != Selection::None && brightness >= 33) {
        const auto& outline = TextureAssets::Extra[ExtrasID::PotionOfReturnGateInOutline];
        // Uses the gate's own frame number, position and origin, so that the outline stays in step
        // with it.
        entries.Add(DrawData(outline.Value(), gate.position, Utils::Frame(outline, 1, kGateFrames, 0, _frameNumber),
                             Colors::GetSelectionGlowColor(selection == Selection::Selected, brightness / 3), 0,
                             gate.origin, 1.0f));
    }
}

void ReturnGatePlayerRenderer::OverReturnGateInWorld(Player& player) {
    Rectangle hitbox;
    if (!PotionOfReturnHelper::TryGetGateHitbox(player, hitbox)) {
        return;
    }
    // Reach is tested at the point of the gate nearest the player, so touching its edge is enough.
    const Point nearest = Utils::ClosestPointInRect(hitbox, player.Center()).ToTileCoordinates();
    // The mouse is corrected for reversed gravity while still on the screen, then moved into the
    // world to match the hitbox.
    const Vector2 mouse = Main::ReverseGravitySupport(Main::MouseScreen()) + Main::screenPosition();
    if (player.IsInTileInteractionRange(nearest.X, nearest.Y, TileReachCheckSettings::Simple()) &&
        hitbox.Contains(mouse.ToPoint())) {
        player.noThrow = 2;
        player.cursorItemIconEnabled = true;
        player.cursorItemIconID = ItemID::PotionOfReturn;
    }
}

IPlayerRenderer& Main::PotionOfReturnRenderer() {
    // Created on the first call and shared by every caller, along with its sprite list and
    // interaction checker.
    static GateRenderer renderer;
    return renderer;
}

} // namespace sod
