/*
 * Places a short flash where a weapon's box overlaps its victim's, drawn in from the victim's
 * edges, and does nothing unless this is a logic client.
 */
#include "game/particles/HitMark.h"

#include "framework/services/NetMode.h"
#include "game/particles/EffectRecipes.h"

namespace sod {

void ShowHitMark(HitMark kind, Rectangle weapon, Rectangle victim, int direction) {
    if (!Main::LogicClient()) {
        return;
    }
    // What only grazes a box still strikes its victim, which is smaller.
    constexpr int kMargin = 12;
    const Point contact = Rectangle::Intersect(weapon, victim).Center();
    // Half the size limits the margin, so a victim 10 pixels wide gets 5 and the bounds below
    // cannot cross.
    const Point margin(Min(victim.Width / 2, kMargin), Min(victim.Height / 2, kMargin));
    auto& mark = ParticleOrchestrator::Show<HitMarkParticle>(Main::ParticleSystem_World_OverDebris);
    mark.LocalPosition = Vector2(Clamp(contact.X, victim.Left() + margin.X, victim.Right() - margin.X),
                                 Clamp(contact.Y, victim.Top() + margin.Y, victim.Bottom() - margin.Y));
    mark.Kind = kind;
    mark.IsLeftward = direction < 0;
}

} // namespace sod
