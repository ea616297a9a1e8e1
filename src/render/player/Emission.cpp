// What happens to the entries once the layers have collected them.
#include "content/ids/ProjectileSets.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/entities/DustPool.h"
#include "game/entities/GorePool.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/ContentSamples.h"
#include "game/state/Drawing.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/player/PlayerDrawLayers.h"
#include "render/projectile/DrawProjectiles.h"

namespace sod::PlayerDrawLayers {
namespace {

// What the open deferred batch holds.
int lastBatchTextureIndex = -1;
// Null stands for no pass. Together with the index above it tells PrepareBatchFor whether the next
// entry may join the open batch, and both keep their values between calls.
const EffectPass* lastEffectPass = nullptr;

// Ending the batch flushes what it holds, so sprites drawn before the switch stay beneath those
// drawn after it.
void Restart(SpriteSortMode mode) {
    SpriteBatch& batch = *Main::spriteBatch;
    batch.End();
    SpriteBatchItem::EnableMaterialTrimming = mode == SpriteSortMode::Immediate;
    batch.Begin(mode, BlendState::AlphaBlend, SamplerState::LinearClamp, DepthStencilState::None, Main::Rasterizer);
}

void DrawHeldProjectile(const Player& player, bool shaderBound) {
    if (!inBatchMode()) {
        Restart(SpriteSortMode::Deferred);
    }
    Projectile& held = Main::projectile[player.heldProj];
    if (!ProjectileID::Sets::HeldProjDoesNotUsePlayerGfxOffY[held.type]) {
        held.gfxOffY = player.gfxOffY;
    }
    if (shaderBound) {
        PlayerDrawHelper::BindPlainPass();
    }
    try {
        Main::DrawProj(player.heldProj);
    } catch (const std::exception& error) {
        // The exception ends here so that the player's remaining entries are still drawn.
        Log::Error("A held projectile of type {} could not be drawn: {}", held.type, error.what());
        held.active = false;
    }
}

/// Gets the batch into the mode that the entry's shader needs. True when that is the deferred one.
bool PrepareBatchFor(const PlayerDrawSet& set, const DrawData& entry) {
    // A reference into the batch, so a pass stored by the call below takes effect for this entry
    // without being copied back.
    EffectPass*& pass = Main::spriteBatch->OverloadedEffectPass;
    if (!PlayerDrawHelper::SetShaderForData(*set.drawPlayer, set.cHead, entry, pass)) {
        if (inBatchMode()) {
            Restart(SpriteSortMode::Immediate);
            // Beginning an immediate batch applies the batch's own effect, which replaces the
            // shader set by the first call, so it is set once more.
            PlayerDrawHelper::SetShaderForData(*set.drawPlayer, set.cHead, entry);
        }
        return false;
    }

    if (!inBatchMode()) {
        Restart(SpriteSortMode::Deferred);
        PlayerDrawHelper::BindPlainPass();
    } else if (entry.texture && (entry.texture->BatchTextureIndex != lastBatchTextureIndex || pass != lastEffectPass)) {
        // Sprites of one deferred batch are drawn with the same state, so a change of either value
        // starts a new batch. With indices 5, 5, 7 and one pass, the second 5 joins the first and
        // the 7 restarts.
        lastBatchTextureIndex = entry.texture->BatchTextureIndex;
        lastEffectPass = pass;
        Restart(SpriteSortMode::Deferred);
    }
    return true;
}

// Draws one copy per offset and leaves the batch in the mode it found, since the next
// PrepareBatchFor reads the mode from the batch.
void DrawAtOffsets(const DrawData& entry, std::span<const Vector2> offsets, bool deferred) {
    if (!deferred) {
        Restart(SpriteSortMode::Deferred);
    }
    for (const Vector2 offset : offsets) {
        entry.Draw(*Main::spriteBatch, offset);
    }
    if (!deferred) {
        Restart(SpriteSortMode::Immediate);
    }
}

} // namespace

bool inBatchMode() {
    return Main::spriteBatch->BatchDeffered;
}

void DrawPlayer_TransformDrawData(PlayerDrawSet& set, std::span<Vector2> positionalOffsets) {
    if (set.rotation == 0) {
        return;
    }
    const Matrix turn = Matrix::CreateRotationZ(set.rotation);
    // With a quarter turn, a point 10 to the right of the pivot ends up 10 below it, as Y grows
    // downwards.
    const auto turnAbout = [&](Vector2& point, Vector2 pivot) {
        point = Vector2::Transform(point - pivot, turn) + pivot;
    };

    // Dust and gore have world positions and the entries have screen positions, so the same point
    // of the player is needed as two pivots.
    const Vector2 worldPivot = set.drawPlayer->position + set.rotationOrigin;
    for (const int index : *set.DustCache) {
        turnAbout(Main::dust[index].position, worldPivot);
    }
    for (const int index : *set.GoreCache) {
        turnAbout(Main::gore[index].position, worldPivot);
    }

    const Vector2 screenPivot = ScreenCorner(set) + set.rotationOrigin;
    for (DrawData& entry : set.Entries()) {
        if (!entry.ignorePlayerRotation) {
            turnAbout(entry.position, screenPivot);
            entry.rotation += set.rotation;
        }
    }
    // Offsets are distances, not places, so they turn about zero: a quarter turn makes (0, -2)
    // into (2, 0).
    for (Vector2& offset : positionalOffsets) {
        turnAbout(offset, Vector2::Zero);
    }
}

void DrawPlayer_ScaleDrawData(PlayerDrawSet& set, float scale) {
    // The middle of the bottom edge stays fixed, so a scaled player keeps standing on the ground.
    // At scale 2, an entry 40 above it moves to 80 above.
    const Vector2 feet = ScreenCorner(set) + set.drawPlayer->Size() * Vector2(0.5f, 1);
    for (DrawData& entry : set.Entries()) {
        entry.position = feet + (entry.position - feet) * scale;
        entry.scale *= scale;
    }
}

void DrawPlayer_RenderAllLayers(PlayerDrawSet& set, std::span<const Vector2> positionalOffsets) {
    SpriteBatch& batch = *Main::spriteBatch;
    if (!inBatchMode()) {
        SpriteBatchItem::EnableMaterialTrimming = true;
    }

    int shader = -1;
    // The held projectile may come after the last entry.
    for (int i = 0; i <= set.DrawDataCacheCount; i++) {
        // Position n puts the projectile beneath entry n, a position equal to the count puts it on
        // top, and a negative one matches no step.
        if (i == set.projectileDrawPosition) {
            DrawHeldProjectile(*set.drawPlayer, std::exchange(shader, 0) != 0);
        }
        if (i == set.DrawDataCacheCount) {
            break;
        }
        const DrawData& entry = set.DrawDataCache[i];
        const bool deferred = PrepareBatchFor(set, entry);
        shader = entry.shader;
        if (entry.texture) {
            positionalOffsets.empty() ? entry.Draw(batch) : DrawAtOffsets(entry, positionalOffsets, deferred);
        }
        batch.OverloadedEffectPass = nullptr;
    }

    PlayerDrawHelper::BindPlainPass();
    if (!inBatchMode()) {
        SpriteBatchItem::EnableMaterialTrimming = false;
    }
}

std::vector<DrawData> GetFlatColoredCloneData(std::span<const DrawData> entries, Vector2 offset, Color color) {
    std::vector<DrawData> clones(entries.begin(), entries.end());
    for (DrawData& clone : clones) {
        clone.position += offset;
        clone.color = color;
        clone.shader = ContentSamples::CommonlyUsedContentSamples::ColorOnlyShaderIndex;
    }
    return clones;
}

void DrawPlayer_AddSelectionGlow(PlayerDrawSet& set) {
    if (set.selectionGlowColor == Color::Transparent) {
        return;
    }
    const std::span<const DrawData> entries = set.Entries();
    // The span views the cache that AddDrawData fills again from the start, so the originals have
    // to be copied first.
    const std::vector<DrawData> player(entries.begin(), entries.end());
    set.DrawDataCacheCount = 0;
    // Four sets of clones go in front of the originals. With 10 entries and position 6, the new
    // position is 46, still just before the same original entry.
    if (set.projectileDrawPosition >= 0) {
        set.projectileDrawPosition += 4 * ToInt(player.size());
    }
    for (const Vector2 offset : {Vector2(0, -2), Vector2(0, 2), Vector2(2, 0), Vector2(-2, 0)}) {
        for (const DrawData& clone : GetFlatColoredCloneData(player, offset, set.selectionGlowColor)) {
            set.AddDrawData(clone);
        }
    }
    for (const DrawData& entry : player) {
        set.AddDrawData(entry);
    }
}

} // namespace sod::PlayerDrawLayers
