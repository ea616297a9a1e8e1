/*
 * Draws the parts of a scene: creatures, players, sprites, emotes and rolling text. The first
 * three put their actor back to a starting state, replay the actions up to the current time and
 * then draw the result; emotes and text are worked out from the time directly. Positions start
 * from the anchor on the screen, and the owner's opacity is blended in after the actions. Players
 * and shaded sprites need the batch in immediate mode, so they restart it around their drawing and
 * leave it open in deferred mode for the next segment.
 */
#include "render/animations/Segments.h"

#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/assets/FontAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/EmoteID.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/graphics/SpriteFont.h"
#include "framework/graphics/Texture2D.h"
#include "game/camera/Camera.h"
#include "game/chat/ChatManager.h"
#include "game/chat/EmoteBubble.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Item.h"
#include "game/entities/PlayerPool.h"
#include "game/npc/town/TownNPCProfiles.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/Hsl.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/WorldModes.h"
#include "render/npc/DrawNPCs.h"
#include "render/player/PlayerRenderer.h"

namespace sod::Segments {
namespace {

// A batch keeps its mode, sampler and matrix from Begin to End, so changing one means closing it,
// which also sends out the sprites queued so far. It must be open on entry.
void Restart(SpriteBatch& batch, SpriteSortMode mode, const SamplerState* sampler, const Matrix& transform) {
    batch.End();
    batch.Begin(mode, BlendState::AlphaBlend, sampler, DepthStencilState::None, Main::Rasterizer, nullptr, transform);
}

const Matrix& BackdropTransform() {
    return Main::CurrentFrameFlags::Hacks::CurrentBackgroundMatrixForCreditsRoll;
}

Rectangle Cell(const Texture2D& sheet, Point frames, Point frame) {
    // Whole-number division: a sheet of 160 by 80 with 8 by 4 frames has cells of 20 by 20, and
    // frame (1, 2) starts at (20, 40).
    const Point size(sheet.Width / frames.X, sheet.Height / frames.Y);
    return {frame.X * size.X, frame.Y * size.Y, size.X, size.Y};
}

} // namespace

NPCSegment::NPCSegment(int targetTime, int npcId, Vector2 anchorOffset)
    : AnimationSegmentWithActions(targetTime), _anchorOffset(anchorOffset) {
    // A scene looks the same in every world.
    _npc.SetDefaults(npcId, {.playerCountForMultiplayerDifficultyOverride = 1,
                             .gameModeData = &Main::RegisteredGameModes().at(GameModeID::Normal),
                             .strengthMultiplierOverride = 1.0f});
    _npc.IsABestiaryIconDummy = true;
}

// The creature itself lives on between frames, so what the actions add to must be reset before
// they run.
void NPCSegment::Draw(const GameAnimationSegment& info) {
    if (!IsShown(info.TimeInAnimation)) {
        return;
    }
    // The anchor marks the middle of the feet, while a position is the upper left corner. For a
    // creature of 20 by 40, (100, 200) becomes (90, 160).
    _npc.position = info.AnchorPositionOnScreen + _anchorOffset - Vector2(_npc.width * 0.5f, _npc.height);
    _npc.alpha = 0;
    _npc.velocity = Vector2::Zero;
    ProcessActions(info.TimeInAnimation);
    // Can only be tested after the actions, since they set the alpha.
    if (_npc.alpha >= 255) {
        return;
    }
    Main::LoadNPC(_npc.type);
    // Comes after the actions, so that the frame is chosen with the velocity and activity they
    // have set.
    _npc.FindFrame();
    Main::DrawNPCCheckAlt(_npc);
    // Scales the visible part, not alpha itself: an alpha of 55 at half opacity leaves 100 of 200
    // visible, so it becomes 155.
    _npc.alpha = 255 - ToInt((255 - _npc.alpha) * info.DisplayOpacity);
    // The position is already one on the screen, so no scroll offset is to be taken off.
    Main::DrawNPCDirect(info.SpriteBatch, _npc, _npc.behindTiles, Vector2::Zero);
}

PlayerSegment::PlayerSegment(int targetTime, Vector2 anchorOffset)
    : AnimationSegmentWithActions(targetTime), _player(std::make_unique<Player>()), _anchorOffset(anchorOffset) {}

// Defined here, where Player is a complete type, which the unique_ptr needs to delete it.
PlayerSegment::~PlayerSegment() = default;

void PlayerSegment::Draw(const GameAnimationSegment& info) {
    if (!IsShown(info.TimeInAnimation)) {
        return;
    }
    Player& player = *_player;
    // Copied in every frame, so the actor follows changes in the local player's looks.
    player.CopyVisuals(Main::LocalPlayer());
    player.position = info.AnchorPositionOnScreen + _anchorOffset;
    player.opacityForAnimation = 1;
    ProcessActions(info.TimeInAnimation);
    if (info.DisplayOpacity == 0) {
        return;
    }
    player.ResetEffects();
    player.ResetVisibleAccessories();
    player.UpdateMiscCounter();
    player.UpdateDyes();
    player.PlayerFrame();
    player.socialIgnoreLight = true;
    // Turns the screen position into one in the world and moves from the middle of the feet to the
    // upper left corner. The actions have run by now, so their offsets are included.
    player.position += Main::screenPosition() - Vector2(player.width / 2, player.height);
    // Multiplied so that a fade by an action and the fade of the whole scene add to each other.
    player.opacityForAnimation *= info.DisplayOpacity;
    // The player is drawn with an empty hand. The item is put back at the end, so no return may
    // come between.
    Item heldItem = std::exchange(player.HeldItem(), Item());

    // Dyes are applied sprite by sprite.
    Restart(info.SpriteBatch, SpriteSortMode::Immediate, SamplerState::LinearClamp, BackdropTransform());
    Camera camera;
    Main::PlayerRenderer().DrawPlayer(camera, player, player.position, 0, player.fullRotationOrigin);
    // Back to deferred drawing, which the segments that follow expect.
    Restart(info.SpriteBatch, SpriteSortMode::Deferred, SamplerState::LinearClamp, BackdropTransform());
    player.HeldItem() = std::move(heldItem);
}

std::function<Texture2D*()> ExtraTexture(int extra) {
    // The texture is looked up when the function is called, not when the segment is built.
    return [extra] { return TextureAssets::Extra[extra].Value(); };
}

float Panning::GetPanAmount(float time) const {
    // With a delay of 60 and a duration of 120, time 90 gives a share of 0.25. Without a duration
    // the full amount applies as soon as the delay is over, which also avoids dividing by 0.
    const float share = Duration > 0 ? Clamp((time - Delay) / Duration, 0.0f, 1.0f) : time < Delay ? 0.0f : 1.0f;
    return StartAmount + share * AmountOverTime;
}

Matrix MaskedFadeEffect::Transform() const {
    return fetchMatrix ? fetchMatrix() : BackdropTransform();
}

Vector4 MaskedFadeEffect::ShaderData(int time) const {
    // The time is the scene's, not the segment's, so the frames and the delays of the panning
    // count from the scene's start. The frame count must not be 0.
    const int frame = time / Max(verticalFrameWait, 1) % verticalFrameCount;
    const float frames = ToFloat(verticalFrameCount);
    // Height and top of the current frame as shares of the sheet, then the two pans. At time 25,
    // with 10 ticks per frame and 4 frames, the first two are 0.25 and 0.5.
    return {1 / frames, ToFloat(frame) / frames, panX.GetPanAmount(ToFloat(time)), panY.GetPanAmount(ToFloat(time))};
}

void MaskedFadeEffect::BeforeDrawing(SpriteBatch& batch, int time, const DrawData& drawData) const {
    // In immediate mode the sprite is sent out at once, while the shader applied next is in force;
    // deferred sprites would wait until the batch ends.
    Restart(batch, SpriteSortMode::Immediate, SamplerState::LinearClamp, Transform());
    GameShaders::Misc[shaderKey].UseShaderSpecificData(ShaderData(time)).Apply(drawData);
}

void MaskedFadeEffect::AfterDrawing(SpriteBatch& batch) const {
    // Applies the ordinary pixel shader again, so that later sprites are not drawn with the
    // effect.
    Deref(Main::pixelShader()).CurrentTechnique.Passes[0]->Apply();
    Restart(batch, SpriteSortMode::Deferred, Main::DefaultSamplerState(), Transform());
}

void SpriteSegment::Draw(const GameAnimationSegment& info) {
    if (!IsShown(info.TimeInAnimation)) {
        return;
    }
    // Starts from a fresh copy, or the offsets and rotations added by the actions would grow with
    // every frame.
    _sprite = _original;
    ProcessActions(info.TimeInAnimation);
    Texture2D* texture = _sprite.texture();
    if (!texture) {
        return;
    }
    const Rectangle source = Cell(*texture, _sprite.frames, _sprite.frame);
    // The origin is a share of the cell plus a shift in pixels. In a cell of 40 by 60, (0.5, 1) is
    // the point (20, 60), about which the sprite turns and scales.
    const Vector2 origin = Vector2(source.Size()) * _sprite.origin + _sprite.originShift;
    const DrawData drawData(texture, info.AnchorPositionOnScreen + _anchorOffset + _sprite.position, source,
                            Color::White * (_sprite.opacity * info.DisplayOpacity), _sprite.rotation, origin,
                            _sprite.scale, _sprite.effects);
    if (_shaderEffect) {
        // Takes the finished draw data, so this has to come after the actions and the choice of
        // the cell.
        _shaderEffect->BeforeDrawing(info.SpriteBatch, info.TimeInAnimation, drawData);
    }
    drawData.Draw(info.SpriteBatch);
    if (_shaderEffect) {
        _shaderEffect->AfterDrawing(info.SpriteBatch);
    }
}

void EmoteSegment::Draw(const GameAnimationSegment& info) {
    constexpr int kColumns = 8;
    constexpr int kTicksToOpen = 6;
    constexpr int kTicksPerFrame = 10;
    const int time = info.TimeInAnimation - _targetTime;
    // The last tick is left out here, unlike in IsShown.
    if (time < 0 || time >= _timeToPlay) {
        return;
    }
    Texture2D& sheet = Deref(TextureAssets::Extra[ExtrasID::EmoteBubble].Value());
    const Point cells(kColumns, EmoteBubble::EMOTE_SHEET_VERTICAL_FRAMES);
    const Vector2 exact = info.AnchorPositionOnScreen + _offset + _velocity * ToFloat(time);
    // Rounded down to whole pixels, and used for both bubble and emote so that they move as one.
    Vector2 position(std::floor(exact.X), std::floor(exact.Y));
    // The bubble shows its small cell for the first and last 6 ticks. One that plays for 60 is
    // open from tick 6 to 53.
    const bool isOpen = time >= kTicksToOpen && time < _timeToPlay - kTicksToOpen;
    const Rectangle bubble = Cell(sheet, cells, {isOpen ? 1 : 0, 0});
    const Vector2 origin(bubble.Width / 2, bubble.Height);
    info.SpriteBatch.Draw(sheet, position, bubble, Color::White * info.DisplayOpacity, 0, origin, 1.0f, _effect);
    if (!isOpen) {
        return;
    }
    // These two read wrongly in a mirror.
    SpriteEffects effect = _effect;
    if (IsAnyOf(_emoteId, {EmoteID::EmoteConfused, EmoteID::EmoteSleep}) && effect != SpriteEffects::None) {
        effect = SpriteEffects::None;
        position.X += 4;
    }
    // Switches between the emote's two pictures every 10 ticks.
    const int step = time % (2 * kTicksPerFrame) >= kTicksPerFrame ? 1 : 0;
    // Row 0 holds the bubbles, and each row below has four emotes of two cells. Emote 6 is in row
    // 2, columns 4 and 5.
    const Rectangle emote = Cell(sheet, cells, {_emoteId % 4 * 2 + step, _emoteId / 4 + 1});
    info.SpriteBatch.Draw(sheet, position, emote, Color::White, 0, origin, 1.0f, effect);
}

void LocalizedTextSegment::Draw(const GameAnimationSegment& info) {
    constexpr float PixelsToRollUpPerFrame = 0.5f;
    constexpr float kTicksToFade = 250;
    constexpr Vector2 kScale(0.7f, 0.7f);
    const float time = ToFloat(info.TimeInAnimation);
    // One ramp rises to the peak and the other falls after it; both are held between 0 and 1, so
    // the product is 1 at the peak and 0 from 250 ticks away. For a peak at 1000, time 875 gives
    // 0.5.
    const float nearness = Utils::GetLerpValue(_timeToShowPeak - kTicksToFade, _timeToShowPeak, time, true) *
                           Utils::GetLerpValue(_timeToShowPeak + kTicksToFade, _timeToShowPeak, time, true);
    if (nearness <= 0) {
        return;
    }
    const std::string& text = _text.Value();
    // Below the anchor before the peak and above it afterwards: 125 ticks early means 62.5 pixels
    // down.
    const float height = (_timeToShowPeak - time) * PixelsToRollUpPerFrame;
    const Vector2 position = info.AnchorPositionOnScreen + Vector2(0, height) + _anchorOffset;
    // Goes once round the hues in 50 units of the clock.
    const Color glow = Main::hslToRgb(std::fmod(Main::GlobalTimeWrappedHourly * 0.02f, 1.0f), 1, 0.5f);
    const auto& font = FontAssets::DeathText;
    const Vector2 origin = Deref(font.Value()).MeasureString(text) * 0.5f;
    // Rises quickly and levels off near the peak: a nearness of 0.5 already gives 0.75.
    const float opacity = 1 - (1 - nearness) * (1 - nearness);
    // Drawn first so that the white text lies on top. Squaring the opacity makes the glow fade
    // sooner than the text.
    ChatManager::DrawColorCodedStringShadow(info.SpriteBatch, *font.Value(), text, position,
                                            glow * (opacity * opacity * 0.25f * info.DisplayOpacity), 0, origin,
                                            kScale);
    ChatManager::DrawColorCodedString(info.SpriteBatch, *font.Value(), text, position,
                                      Color::White * (opacity * info.DisplayOpacity), 0, origin, kScale);
}

} // namespace sod::Segments
