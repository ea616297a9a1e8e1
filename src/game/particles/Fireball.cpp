/*
 * Shows an explosion's fireball on logic clients only, by taking a pooled particle already added
 * to the layer behind the players and setting its place, size and tint.
 */
#include "game/particles/Fireball.h"

#include "framework/services/NetMode.h"
#include "game/particles/EffectRecipes.h"

namespace sod {

void ShowFireball(Vector2 position, FireballSize size, bool isFoes) {
    if (!Main::LogicClient()) {
        return;
    }
    auto& fireball = ParticleOrchestrator::Show<FireballParticle>(Main::ParticleSystem_World_BehindPlayers);
    fireball.LocalPosition = position;
    fireball.IsLarge = size == FireballSize::Large;
    fireball.ColorTint = isFoes ? Color(255, 150, 130) : Color::White;
}

} // namespace sod
