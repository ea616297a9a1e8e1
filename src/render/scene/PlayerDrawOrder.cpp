/*
 * Sorts the players to be drawn into two lists of pointers, which the two `DrawPlayers_` functions
 * then draw, and advances and draws the effects around players. `RefreshPlayerDrawOrder` has to
 * run before either list is drawn, as it is what fills them. The rings and outlines keep their
 * progress in the players themselves, so the `Animate` functions change it and `DrawInfernoRings`
 * merely reads it.
 */
#include "render/scene/PlayerDrawOrder.h"

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "game/camera/Camera.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "render/player/PlayerRenderer.h"
#include "render/scene/DrawSteps.h"

namespace sod::Main {
namespace {

// These last for one frame.
std::vector<Player*> _playersThatDrawBehindNPCs;
std::vector<Player*> _playersThatDrawAfterProjectiles;
std::vector<Player*> drawPlayersPotion;

void AddToGroup(Player& drawn) {
    (drawn.isLockedToATile() ? _playersThatDrawBehindNPCs : _playersThatDrawAfterProjectiles).push_back(&drawn);
}

void DrawGroup(std::span<Player* const> group) {
    // One scratch list serves both groups, so it is refilled for each. Its players are drawn first
    // and lie beneath the group itself.
    drawPlayersPotion.clear();
    std::ranges::copy_if(group, std::back_inserter(drawPlayersPotion),
                         [](const Player* member) { return member->PotionOfReturnOriginalUsePosition.has_value(); });
    PotionOfReturnRenderer().DrawPlayers(camera(), drawPlayersPotion);
    PlayerRenderer().DrawPlayers(camera(), group);
}

bool HasRings(const Player& player) {
    return player.active && !player.outOfRange && player.inferno && !player.dead;
}

void AdvanceRings(Player& burning) {
    burning.flameRingScale += 0.004f;
    // The scale runs from 0.8 to 1 in about 50 steps of 0.004 and then jumps back.
    if (burning.flameRingScale >= 1) {
        burning.flameRingScale = 0.8f;
    }
    burning.flameRingRot = std::fmod(burning.flameRingRot + 0.05f, MathHelper::TwoPi);
}

void ThrobOutlines(Player& armoured) {
    if (!armoured.armorEffectDrawOutlines) {
        return;
    }
    float& fade = armoured.ghostFade;
    fade += armoured.ghostDir * 0.075f;
    if (fade < 0.1f || fade > 0.9f) {
        // The end that was passed sets the direction, so the fade turns back however far it
        // overshot.
        armoured.ghostDir = fade < 0.1f ? 1 : -1;
        fade = Clamp(fade, 0.1f, 0.9f);
    }
}

void SpreadDodgeImages(Player& dodger) {
    dodger.shadowDodgeCount = Clamp(dodger.shadowDodgeCount + (dodger.shadowDodge ? 1.0f : -1.0f), 0.0f, 30.0f);
}

} // namespace

void RefreshPlayerDrawOrder() {
    _playersThatDrawBehindNPCs.clear();
    _playersThatDrawAfterProjectiles.clear();
    // In the menu both lists stay empty, so the draw calls have nothing to show.
    if (gameMenu()) {
        return;
    }
    for (int i = 0; i < maxPlayers; i++) {
        if (i != myPlayer() && player[i].active && !player[i].outOfRange) {
            AddToGroup(player[i]);
        }
    }
    // The local player is added without the tests above, and exactly once because the loop leaves
    // that slot out.
    AddToGroup(LocalPlayer());
}

void DrawPlayers_BehindNPCs() {
    DrawGroup(_playersThatDrawBehindNPCs);
}

void DrawPlayers_AfterProjectiles() {
    DrawGroup(_playersThatDrawAfterProjectiles);
}

void AnimateInfernoRings() {
    if (gamePaused || !IsWindowActive()) {
        return;
    }
    for (int i = 0; i < maxPlayers; i++) {
        if (HasRings(player[i])) {
            AdvanceRings(player[i]);
        }
    }
}

void AnimateAfterimages() {
    for (int i = 0; i < maxPlayers; i++) {
        if (!player[i].active) {
            continue;
        }
        // A pause stops the outlines but not the dodge images.
        if (!gamePaused) {
            ThrobOutlines(player[i]);
        }
        SpreadDodgeImages(player[i]);
    }
}

void DrawInfernoRings() {
    constexpr int kRingSize = 400;
    for (int i = 0; i < maxPlayers; i++) {
        const Player& burning = player[i];
        if (!HasRings(burning)) {
            continue;
        }
        LoadFlameRing();

        // The rings swell in turn, and are brightest halfway.
        for (int ring = 0; ring < 3; ring++) {
            // With a base of 0.95 the second ring comes to 1.05, wraps to 0.85, and glows at 0.4.
            float scale = burning.flameRingScale + 0.1f * ring;
            if (scale > 1) {
                scale -= 0.2f;
            }
            const float glow = Max(MathHelper::Lerp(0.8f, 0, Abs(scale - 0.9f) * 10), 0);
            spriteBatch->Draw(TextureAssets::FlameRing.Value(), burning.Center() - screenPosition(),
                              Rectangle(0, kRingSize * ring, kRingSize, kRingSize),
                              Color(glow, glow, glow, glow * 0.5f), ring * MathHelper::Pi / 3 + burning.flameRingRot,
                              Vector2(kRingSize / 2), scale);
        }
    }
}

} // namespace sod::Main
