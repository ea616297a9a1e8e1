// The few minions and bolts whose frame is drawn with a layer or a trail of its own.

#include "content/assets/TextureAssets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/views/Companions.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {

// Draws a sprite sheet frame with something extra: a bright second layer, or faded copies at
// earlier places. Each routine builds one body sprite and derives the extras from it. The copies
// of the twin and the bolt go down before the body, so the body lies over them.
void DrawMinionSheet(DrawnProjectile& drawn) {
    const Projectile& minion = drawn.projectile;
    const Sprite body = drawn.Centred(drawn.frame()).Moved({0, -2});
    body.Draw();

    if (minion.type == ProjectileID::MiniMinotaur || minion.type == ProjectileID::UFOMinion) {
        const Asset<Texture2D>& glow = minion.type == ProjectileID::MiniMinotaur
                                           ? TextureAssets::MiniMinotaur
                                           : TextureAssets::GlowMask[GlowMaskID::UFOMinion];
        // The glow keeps the body's row but takes its own texture's full width, since the two
        // sheets may differ in width.
        body.From(glow)
            .CentredOn({0, body.source.Y, Utils::Width(glow), body.source.Height})
            .Tinted({250, 250, 250, minion.alpha})
            .Draw();
    }
}

void DrawDashingTwin(DrawnProjectile& drawn) {
    const bool dashing = ChargingMinionView{drawn.projectile}.phase() == 2;
    const int copies = dashing ? 9 : 2;
    const Sprite body = drawn.Placed(drawn.frame());
    // Opacity falls with age: nine copies run from 9/15 to 1/15, two only from 2/15 to 1/15.
    for (int i = 0; i < copies; i++) {
        body.Moved(drawn.BackTo(i + 1)).Faded((copies - i) / 15.0f).Draw();
    }
    body.Draw();
}

void DrawSharkBolt(DrawnProjectile& drawn) {
    const Sprite body = drawn.Centred(drawn.frame());
    // Every second past place is used, at ages 1, 3, 5 and 7. At a scale of 1 the oldest copy
    // shrinks to 0.72.
    for (int age = 1; age < 8; age += 2) {
        const Color color = Color::Lerp(body.color, body.color * ((8 - age) / 15.0f), 0.3f);
        body.Moved(drawn.BackTo(age))
            .Tinted(color)
            .AtScale(MathHelper::Lerp(drawn.projectile.scale, 0.4f, age / 15.0f))
            .Draw();
    }
    body.Draw();
}

} // namespace sod::ProjectileDrawing
