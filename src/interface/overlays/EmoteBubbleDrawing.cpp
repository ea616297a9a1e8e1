#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/EmoteID.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/chat/EmoteBubble.h"
#include "game/entities/PlayerPool.h"
#include "game/state/View.h"

namespace sod {
namespace {

struct Placement {
    Vector2 position{};
    SpriteEffects effects = SpriteEffects::None;
};

Placement Place(const WorldUIAnchor& anchor) {
    switch (anchor.type) {
    case WorldUIAnchor::AnchorType::Entity: {
        const Entity& entity = anchor.entity();
        return {XNAEmberRunner::AdjustWorldPositionForUI(entity.Top()) +
                    Vector2(-entity.direction * entity.width * 0.75f, 2),
                entity.direction == -1 ? SpriteEffects::None : SpriteEffects::FlipHorizontally};
    }
    case WorldUIAnchor::AnchorType::Tile:
        return {XNAEmberRunner::AdjustWorldPositionForUI(anchor.pos) - Vector2(0, anchor.size.Y / 2)};
    case WorldUIAnchor::AnchorType::Pos:
        return {XNAEmberRunner::AdjustWorldPositionForUI(anchor.pos)};
    case WorldUIAnchor::AnchorType::None:
        break;
    }
    return {Vector2(Main::screenWidth(), Main::screenHeight()) / 2};
}

} // namespace

void EmoteBubble::Draw(SpriteBatch& spriteBatch) const {
    const auto& sheet = TextureAssets::Extra[ExtrasID::EmoteBubble];
    if (!sheet.IsLoaded()) {
        return;
    }
    const auto cell = [](int column, int row) {
        return Utils::Frame(TextureAssets::Extra[ExtrasID::EmoteBubble], EMOTE_SHEET_HORIZONTAL_FRAMES,
                            EMOTE_SHEET_VERTICAL_FRAMES, column, row);
    };
    const bool closed = lifeTime < 6 || lifeTimeStart - lifeTime < 6;
    const Rectangle balloon = cell(closed ? 0 : 1, 0);

    auto [position, effects] = Place(anchor);
    position = position.Floor();
    Vector2 origin(balloon.Width / 2, balloon.Height);
    if (Main::LocalPlayer().gravDir == -1) {
        origin.Y = 0;
        effects |= SpriteEffects::FlipVertically;
        position = Main::ReverseGravitySupport(position);
    }
    spriteBatch.Draw(sheet.Value(), position, balloon, Color::White, 0, origin, 1, effects);
    if (closed) {
        return;
    }

    // Letters would read backwards.
    const bool hasLetters = emote == EmoteID::EmoteConfused || emote == EmoteID::EmoteSleep;
    if (hasLetters && (effects & SpriteEffects::FlipHorizontally) != SpriteEffects::None) {
        effects = effects & SpriteEffects::FlipVertically;
        position.X += 4;
    }
    const Rectangle picture =
        cell(emote * 2 % EMOTE_SHEET_HORIZONTAL_FRAMES + frame, emote / EMOTE_SHEET_EMOTES_PER_ROW + 1);
    spriteBatch.Draw(sheet.Value(), position, picture, Color::White, 0, origin, 1, effects);
}

void EmoteBubble::DrawAll(SpriteBatch& spriteBatch) {
    for (const auto& [id, bubble] : byID) {
        bubble.Draw(spriteBatch);
    }
}

} // namespace sod
