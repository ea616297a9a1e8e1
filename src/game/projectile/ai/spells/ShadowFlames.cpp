// Flames that bend as they burn out, and the wall of cursed fire that stands between floor and ceiling.

#include "content/ids/DustID.h"
#include "game/entities/Player.h"
#include "game/projectile/ai/Behaviours.h"
#include "game/projectile/ai/toolkit/Dusts.h"
#include "game/projectile/ai/toolkit/Siblings.h"
#include "game/projectile/ai/toolkit/Steps.h"

namespace sod::ProjectileAI {

// Holds two routines that share no state. The wall is laid out anew on each step from its slots,
// `ai[0]` for the top and `ai[1]` for the height, and fills its area with dust. The shadow flame
// counts in `localAI[0]` how far it has burnt; its scale, hitbox and number of flames follow from
// that, while `ai[0]` and `ai[1]` hold a growing acceleration.
void AI_087_ClingerWall(Projectile& projectile) {
    const float top = projectile.ai[0];
    constexpr float kTallest = 240;
    const float height = Clamp(projectile.ai[1], 0, kTallest);
    projectile.position.Y = top;
    projectile.height = ToInt(height);

    // A speed too small to move it keeps its direction.
    projectile.direction = projectile.Center().X > OwnerOf(projectile).Center().X ? 1 : -1;
    projectile.velocity.X = projectile.direction * 0.000001f;
    if (IsOwnedHere(projectile)) {
        KeepOnlyNewest(projectile);
    }

    // Dust grows with the area, rounded up: 40 by 240 gives 43.2 and so 44 flames, while a height
    // of 0 gives none.
    const int flames = ToInt(std::ceil(ToFloat(projectile.width * projectile.height) * 0.0045f));
    for (int i = 0; i < flames; i++) {
        Dust& flame = Emit(projectile, {.type = DustID::CursedTorch,
                                        .alpha = 100,
                                        .pace = 0.5f,
                                        .push = {0.0f, -0.5f},
                                        .size = 1.4f,
                                        .noGravity = true});
        flame.position += Vector2(6, -2);
    }
}

void AI_091_ShadowFlame(Projectile& projectile) {
    constexpr float kTopSpeed = 16;
    float& burnt = projectile.localAI[0];
    projectile.scale = 1 - burnt;
    const int size = ToInt(projectile.scale * 20);
    projectile.Resize(size, size);

    // Slow up to 0.1, then two and a half times as fast: about ten steps and then about 34 more
    // until it dies at 0.95.
    burnt += burnt < 0.1f ? 0.01f : 0.025f;
    if (burnt >= 0.95f) {
        projectile.Kill();
    }

    const Vector2 bend(projectile.ai[0], projectile.ai[1]);
    // The slots grow by 5% a step further down, so the bend tightens with age; the speed limit
    // then leaves mostly the turn.
    projectile.velocity += bend * 1.5f;
    if (projectile.velocity.Length() > kTopSpeed) {
        projectile.velocity = WithLength(projectile.velocity, kTopSpeed);
    }
    projectile.ai[0] *= 1.05f;
    projectile.ai[1] *= 1.05f;

    // The scale was taken before `burnt` grew, so this is the first step, which sheds no flames.
    if (projectile.scale >= 1) {
        return;
    }
    for (int i = 0; ToFloat(i) < projectile.scale * 10; i++) {
        // The factor scale - 1.3 is negative here, so flames are pushed back against the flight:
        // -0.4 at a scale of 0.9, -0.8 at 0.5.
        Dust& flame = Emit(projectile, {.type = DustID::Shadowflame,
                                        .speed = projectile.velocity,
                                        .alpha = 100,
                                        .scale = 1.1f,
                                        .pace = 0.1f,
                                        .push = projectile.velocity * (projectile.scale - 1.3f),
                                        // This far above any size, it names the player whose dye colours the flame.
                                        .fadeIn = ToFloat(projectile.owner + 100),
                                        .noGravity = true});
        MoveHalfwayIn(flame, projectile);
        flame.scale += projectile.scale * 0.75f;
    }
}

} // namespace sod::ProjectileAI
