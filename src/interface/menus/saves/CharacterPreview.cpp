/*
 * Shows characters, their heads and their pets in menus by posing the game's own objects and
 * drawing them. UpdateAnim sets the frames of a player, and DrawPlayerUI then draws that player
 * through the regular renderer. What would spoil the picture, such as death or a held item, is
 * overridden for the length of the draw and put back. Frames, included capes and a pet's pose stay
 * changed on the objects passed in.
 */
#include "interface/menus/saves/CharacterPreview.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/PlayerIDs.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/camera/Camera.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/state/Drawing.h"
#include "game/state/FrameState.h"
#include "game/state/HeldItemOffsets.h"
#include "interface/menus/MenuControls.h"
#include "render/player/CharacterPreviewAnimations.h"
#include "render/player/PlayerRenderer.h"
#include "render/player/SettingsForCharacterPreview.h"
#include "render/projectile/DrawProjectiles.h"

namespace sod {

namespace {

constexpr int kFrameHeight = 56;
constexpr int kFirstWalkingFrame = 6;
constexpr int kWalkingFrames = 14;
// Walking uses frames 6 to 19, and one round of 14 takes 0.98 seconds.
constexpr float kSecondsPerFrame = 0.07f;
/// The box that a character fills at its natural size.
constexpr Vector2 kNaturalSize{59.0f, 58.0f};

/// Puts on the capes that are part of the body armour, where no other is worn.
void ShowIncludedCapes(Player& player) {
    // The body armour indexes the tables below, so a negative value has to stop here.
    if (player.body < 0) {
        return;
    }
    namespace Sets = ArmorIDs::Body::Sets;
    const bool seated = player.sitting.isSitting;
    // A cape of -1 means that the armour has none. One already worn must match as well, because it
    // stays on the player after the first draw and should take the current dye at the next.
    const auto fits = [](int worn, int cape) { return cape != -1 && (worn == -1 || worn == cape); };
    const auto wearBack = [&](int cape) {
        player.back = cape;
        player.cBack = player.cBody;
    };
    const auto wearFront = [&](int cape) {
        player.front = cape;
        player.cFront = player.cBody;
    };

    // The back cape depends on the player's sex, while the front one and the pair below do not.
    const int back = (player.Male() ? Sets::IncludedCapeBack : Sets::IncludedCapeBackFemale)[player.body];
    if (fits(player.back, back) && !seated) {
        wearBack(back);
    }
    if (const int front = Sets::IncludedCapeFront[player.body]; fits(player.front, front)) {
        wearFront(front);
    }
    const auto& pair = Sets::IncludeCapeFrontAndBack[player.body];
    // Worn together or not at all: a foreign cape on either side keeps both off.
    if (fits(player.back, pair.backCape) && fits(player.front, pair.frontCape) && !seated) {
        wearBack(pair.backCape);
        wearFront(pair.frontCape);
    }
}

/// A wisp in place of legs bobs with the head rather than walking.
void PoseWispLegs(Player& player) {
    constexpr int kRaisedFrame = 7;
    // Reads the frame that UpdateAnim has just given the body. A Y of 448 with a height of 56 is
    // frame 8, whose headgear offset decides whether the wisp is raised.
    const bool raised = Main::OffsetsPlayerHeadgear[Div(player.bodyFrame.Y, player.bodyFrame.Height)].Y == 0;
    player.legFrame.Y = kFrameHeight * (raised ? kRaisedFrame : player.velocity.Y != 0 ? 1 : 0);
}

} // namespace

void CharacterPreview::UpdateAnim(Player& player, bool animated) {
    constexpr int kCounterPeriod = 300;
    // Goes by the clock rather than by calls, so previews keep in step at any frame rate. At 0.5
    // seconds the step is 7, which gives frame 13 and a Y of 728.
    const int step = ToInt(Main::GlobalTimeWrappedHourly / kSecondsPerFrame) % kWalkingFrames;
    player.headFrame.Y = player.bodyFrame.Y = player.legFrame.Y =
        animated ? (kFirstWalkingFrame + step) * kFrameHeight : 0;
    if (animated) {
        player.miscCounter = (player.miscCounter + 1) % kCounterPeriod;
        // Has to follow the assignment above, since it reads the body's frame and replaces that of
        // the legs.
        if (player.legs == ArmorIDs::Legs::DjinnsCurse) {
            PoseWispLegs(player);
        }
    }
    player.WingFrame(false);
}

void CharacterPreview::DrawPlayerUI(Player& player, Vector2 origin, Vector2 size) {
    // The tighter side decides, so the character keeps its proportions. A box of 118 by 87 allows
    // 2 and 1.5, and 1.5 is used.
    const float scale = Min(size.X / kNaturalSize.X, size.Y / kNaturalSize.Y);
    // The dyes come first, because the included capes copy the body's.
    player.UpdateDyes();
    ShowIncludedCapes(player);

    // Whoever is dead lies about in pieces.
    const ScopedValue alive(player.dead, false);
    // Each ScopedValue gives the field its old value back on return, so the player goes on
    // unchanged in the game.
    const ScopedValue solid(player.immuneAlpha, 0);
    const ScopedValue head(player.headPosition, Vector2::Zero);
    const ScopedValue body(player.bodyPosition, Vector2::Zero);
    const ScopedValue legs(player.legPosition, Vector2::Zero);
    const ScopedValue headTurn(player.headRotation, 0);
    const ScopedValue bodyTurn(player.bodyRotation, 0);
    const ScopedValue legsTurn(player.legRotation, 0);
    const ScopedValue noProjectile(player.heldProj, -1);
    // A blank item stands in the selected slot during the draw, and the real one returns to it
    // afterwards.
    const ScopedValue emptyHand(player.inventory[player.selectedItem], Item());
    Menus::RestartBatchImmediate();
    // The renderer takes world positions, so the screen's position is added to the place in the
    // menu.
    Main::PlayerRenderer().DrawPlayer(Main::camera(), player, origin + Main::screenPosition(), 0, Vector2::Zero, 0,
                                      scale);
    Menus::RestartBatch();
}

// Draws the top frame of each sheet, from the skin up to the hair. The hair's texture must already
// be loaded, which DrawHeadInSlot sees to for its own calls.
void CharacterPreview::DrawHead(const Player& player, int hair, Vector2 position, float scale) {
    const Rectangle frame(0, 0, Utils::Width(TextureAssets::PlayerHair[hair]), kFrameHeight);
    const auto drawLayer = [&](const Asset<Texture2D>& layer, Color colour) {
        Main::spriteBatch->Draw(layer.Value(), position, frame, colour, 0, Vector2::Zero, scale);
    };
    drawLayer(TextureAssets::Players(0, PlayerTextureID::Head), player.skinColor);
    drawLayer(TextureAssets::Players(0, PlayerTextureID::EyeWhites), Color::White);
    drawLayer(TextureAssets::Players(0, PlayerTextureID::Eyes), player.eyeColor);
    drawLayer(TextureAssets::PlayerHair[hair], player.hairColor);
}

void CharacterPreview::DrawHeadInSlot(const Player& player, int hair, Vector2 cell, float scale) {
    // Must come before the margin, which needs the width of the loaded texture.
    Main::LoadHair(hair);
    const Vector2 cellSize = Utils::Size(TextureAssets::InventoryBack);
    const Vector2 margin((ToInt(cellSize.X) - Utils::Width(TextureAssets::PlayerHair[hair])) / 2,
                         -((ToInt(cellSize.Y) - kFrameHeight) / 2));
    // The margin is in unscaled pixels and shrinks with the head. Hair 40 wide in a slot of 52
    // gives 6 across, or 3 at a scale of 0.5.
    DrawHead(player, hair, cell + margin * scale, scale);
}

void CharacterPreview::DrawPet(const std::shared_ptr<Player>& player, Projectile& pet, Vector2 position,
                               bool animated) {
    // The given position is the ground beneath the pet. With a height of 30 and a Y of 400, its
    // top is at 370 on the screen.
    pet.position = position + Vector2(20, -pet.height) + Main::screenPosition();
    pet.velocity = {0.1f, 0.0f};
    pet.direction = 1;
    pet.owner = Main::myPlayer();
    // Applied after the basic pose, so the animation for this type can build on it.
    ProjectileID::Sets::CharacterPreviewAnimations[pet.type].ApplyTo(pet, animated);

    // A pet is drawn with its owner's dye, and finds its owner by the slot.
    const std::shared_ptr<Player> displaced = Main::player.Share(pet.owner);
    // The previewed player takes the local player's slot for the draw. The displaced one is held
    // by the pointer above meanwhile.
    Main::player.Replace(pet.owner, player);
    // Puts the local player back however the function is left; otherwise the game would go on with
    // the previewed one in that slot.
    const ScopeGuard restore([&] { Main::player.Replace(pet.owner, displaced); });
    Menus::RestartBatchImmediate();
    Main::DrawProjDirect(pet);
    Menus::RestartBatch();
}

} // namespace sod
