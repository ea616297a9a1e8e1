/*
 * Draws the heads of players and NPCs into render targets ahead of time, so that a finished head
 * can be drawn or outlined as a single texture. Drawing a head whose target is not ready just
 * requests it; a later PrepareRenderTarget call does the work, and the head shows on a draw after
 * that. Player heads are requested again on every draw, as their looks may change, while an NPC
 * head that is ready is reused.
 */
#include "render/player/HeadRenderers.h"

#include "content/assets/SpriteSheets.h"
#include "game/entities/Player.h"
#include "game/state/Drawing.h"
#include "render/player/PlayerDrawHeadSet.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod {
namespace {

/// The room that an outline needs on each side of a head.
constexpr int kMargin = 4;

} // namespace

void PlayerHeadDrawRenderTargetContent::DrawTheContent(SpriteBatch&) {
    if (!_player) {
        return;
    }
    // The set works on this local storage, so it must outlive both layer calls. The head is
    // centred in the target.
    std::array<DrawData, 256> entries;
    PlayerDrawHeadSet set;
    set.BoringSetup(*_player, entries, ToFloat(width / 2), ToFloat(height / 2), 1, 1);
    PlayerDrawHeadLayers::DrawPlayer_UseHeadLayers(set);
    PlayerDrawHeadLayers::DrawPlayer_RenderAllLayers(set);
}

void NPCHeadDrawRenderTargetContent::SetTexture(Texture2D* texture) {
    if (std::exchange(_theTexture, texture) != texture) {
        // A new texture makes the old picture stale. The margin counts on both sides: a 30 by 26
        // head needs a 38 by 34 target.
        _wasPrepared = false;
        width = Deref(texture).Width + 2 * kMargin;
        height = texture->Height + 2 * kMargin;
    }
}

void NPCHeadDrawRenderTargetContent::DrawTheContent(SpriteBatch& spriteBatch) {
    spriteBatch.Draw(_theTexture, Vector2(kMargin, kMargin), Color::White);
}

void MapHeadRenderer::PrepareRenderTarget(GraphicsDevice& device, SpriteBatch& spriteBatch) {
    // The flag is cleared as it is read, so frames without a requested head skip the loop.
    if (!std::exchange(_anyDirty, false)) {
        return;
    }
    for (auto& content : _playerRenders) {
        content.PrepareRenderTarget(device, spriteBatch);
    }
}

void MapHeadRenderer::Reset() {
    _anyDirty = false;
    _drawData.clear();
    for (auto& content : _playerRenders) {
        content.Reset();
    }
}

void MapHeadRenderer::DrawPlayerHead(Camera&, const Player& player, Vector2 position, float, float scale,
                                     Color borderColor) {
    auto& content = _playerRenders[player.whoAmI];
    content.UsePlayer(player);
    content.UseColor(borderColor);
    content.Request();
    _anyDirty = true;
    _drawData.clear();
    if (content.IsReady()) {
        Texture2D& target = Deref(content.GetTarget());
        // The origin is half the target's size, so `position` means the centre of the head.
        _drawData.emplace_back(&target, position, Color::White, 0.0f, Utils::Size(target) / 2, scale);
        RenderDrawData(player);
    }
}

void MapHeadRenderer::RenderDrawData(const Player& player) {
    PlayerDrawHeadLayers::RenderEntries(player, _drawData);
}

void MapHeadRenderer::CreateOutlines(float alpha, float scale, Color borderColor) {
    if (borderColor == Color::Transparent) {
        return;
    }
    // Takes the head out of the list, which is then rebuilt from the back: black ring, border
    // ring, head on top. Alpha is squared, so 0.5 leaves the outlines at a quarter.
    const std::vector<DrawData> head = std::exchange(_drawData, {});
    const auto addRing = [&](std::span<const Vector2> ring, Color color) {
        for (const Vector2 offset : ring) {
            std::ranges::copy(
                PlayerDrawLayers::GetFlatColoredCloneData(head, offset * (2 * scale), color * (alpha * alpha)),
                std::back_inserter(_drawData));
        }
    };
    addRing(kOuterOutlineRing, Color::Black);
    addRing(kInnerOutlineRing, borderColor);
    std::ranges::copy(head, std::back_inserter(_drawData));
}

void NPCHeadRenderer::Reset() {
    // Resizing alone would keep the existing contents; clearing first empties every slot.
    _contents.clear();
    _contents.resize(_matchingArray.size());
}

void NPCHeadRenderer::PrepareRenderTarget(GraphicsDevice& device, SpriteBatch& spriteBatch) {
    for (const auto& content : _contents) {
        if (content && !content->IsReady()) {
            content->PrepareRenderTarget(device, spriteBatch);
        }
    }
}

void NPCHeadRenderer::DrawWithOutlines(const Entity&, int headId, Vector2 position, Color color, float rotation,
                                       float scale, SpriteEffects effects) {
    // An id outside the array throws here. Slots are filled the first time their head is drawn.
    auto& content = _contents.at(headId);
    if (!content) {
        content = std::make_unique<NPCHeadDrawRenderTargetContent>();
        content->SetTexture(_matchingArray[headId].Value());
    }
    if (!content->IsReady()) {
        content->Request();
        return;
    }
    Texture2D& target = Deref(content->GetTarget());
    Main::spriteBatch->Draw(target, position, std::nullopt, color, rotation, Utils::Size(target) / 2, scale, effects);
}

} // namespace sod
