// The fire of a flamethrower, and the streaks behind stars, a guitar and a phantom's sword.

#include "base/utils/Interpolation.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Common.h"
#include "game/entities/views/Shots.h"
#include "game/entities/views/Weapons.h"
#include "game/state/FrameState.h"
#include "render/projectile/DrawProjectiles.h"
#include "render/projectile/DrawnProjectile.h"
#include "render/projectile/FlameLayers.h"
#include "render/projectile/SpecialDraws.h"

namespace sod {
namespace {

using namespace ProjectileDrawing;

constexpr float kFlameLife = 72;

constexpr FlameColors kOrangeFlame{{228, 52, 16, 225}, {255, 140, 24, 235}, {255, 236, 110, 235}, {56, 50, 56, 110}};
constexpr FlameColors kBlueFlame{{40, 84, 220, 225}, {50, 180, 255, 235}, {200, 248, 255, 235}, {33, 90, 140, 90}};

/// Between the body and the core of a fire: dark folds, which the core licks around.
constexpr int kFolds = kFlameLayers;

/// One layer of a puff, and of the stream behind it up to the next.
void DrawPuff(const DrawnProjectile& drawn, const Projectile& flame, int layer) {
    const FlameColors& colors = FlameJetView{flame}.isFrost() == 1 ? kBlueFlame : kOrangeFlame;
    const float ticks = FlameJetView{flame}.age();
    // At the nozzle it is a narrow tongue, whose small puffs lie closer to each other.
    constexpr float kTongue = 12;
    const Vector2 way = flame.velocity.SafeNormalize({});
    const Vector2 aside(-way.Y, way.X);
    Sprite puff = drawn.Centred({});
    int copy = flame.whoAmI;
    const bool isInner = layer >= kFlameLayers - 1;
    for (float lag = Min(ticks, 20.0f); lag >= 0; copy++) {
        const float ticksThen = ticks - lag;
        const float age = ticksThen / kFlameLife;
        const int size = ToInt(Utils::Remap(age, 0.02f, 0.55f, 0, kFlameSizes - 0.01f));
        const bool isLeft = copy % 2 == 0;
        puff.effects = isLeft ? SpriteEffects::None : SpriteEffects::FlipHorizontally;
        const float lick = isInner ? Utils::Remap(age, 0.15f, 0.5f, 0, isLeft == (layer == kFolds) ? 18 : -18) : 0;
        puff.CentredOn(Utils::Frame(drawn.texture(), kFlameLayers, kFlameSizes, Min(layer, kFlameLayers - 1), size))
            .At(ToScreen(flame.Center() - flame.velocity * lag + aside * lick))
            .Tinted(layer == kFolds ? colors.Of(0, age) * Utils::Remap(age, 0.2f, 0.3f, 0, 0.6f)
                                    : colors.Of(layer, age))
            .TurnedTo(lick != 0 ? flame.velocity.ToRotation() : 0)
            .AtScale(lick != 0 ? Vector2(1.1f, 0.4f) : Vector2(Utils::Remap(ticksThen, 0, kTongue, 0.5f, 1)))
            .Draw();
        lag -= ticksThen < kTongue ? 1.5f : isInner ? 6 : 4.5f;
    }
}

struct StarryTrail {
    Vector2 way;
    Color color = Color::Blue * 0.1f;
    float orbit = 4;
    float strength = 0;
    float growth = 0;
    bool hasStar = true;
};

/// Those that fly out from their owner and back: the trail shows away from both ends.
StarryTrail TrailOfThrown(const Projectile& shot) {
    const bool isSword = shot.type == ProjectileID::FirstFractal;
    const float life = isSword ? 60 : 90;
    const float age = PhantomSwordView{shot}.age();
    const Vector2 home = OwnerOf(shot).Center();
    const float apart =
        Utils::GetLerpValue(
            0, 120, Vector2(PhantomSwordView{shot}.goalX(), PhantomSwordView{shot}.goalY()).Distance(home), true) *
        Utils::GetLerpValue(0, 120, shot.Center().Distance(home), true);
    const float strength =
        apart * Utils::GetLerpValue(life, life * 5 / 6, age, true) * Utils::GetLerpValue(0, 15, age, true);
    const float flight = Utils::GetLerpValue(life, life * 2 / 3, age, true) * Utils::GetLerpValue(0, 20, age, true);
    const Vector2 moved = shot.position - shot.oldPos[1];
    return {.way = moved == Vector2::Zero ? Vector2::UnitY : moved.SafeNormalize(Vector2::Zero) * 5,
            .color = (isSword ? shot.GetFirstFractalColor() : Color::HotPink) * (0.15f * strength),
            .orbit = 2,
            .strength = strength,
            .growth = apart * ((1 - flight) * -0.3f - Utils::GetLerpValue(15, 0, age, true)),
            .hasStar = !isSword};
}

} // namespace

Color ProjectileDrawing::FlameColors::Of(int layer, float age) const {
    const float start = Utils::Remap(age, 0, 0.03f, 0, 1);
    switch (layer) {
    case 0:
        return Color::Lerp(edge, smoke, Utils::GetLerpValue(0.62f, 0.8f, age, true)) *
               (start * Utils::Remap(age, 0.8f, 1, 1, 0));
    case 1:
        return body * (start * Utils::Remap(age, 0.55f, 0.78f, 1, 0));
    default:
        return core * (start * Utils::Remap(age, 0.4f, 0.62f, 1, 0));
    }
}

/// The first puff in view draws them all, layer by layer, so that they melt into one fire.
void ProjectileDrawing::DrawFlameJet(DrawnProjectile& drawn) {
    List<const Projectile*> jet;
    for (const Projectile& flame : Main::projectile) {
        if (flame.active && !flame.hide && flame.type == ProjectileID::Flames && Main::IsProjInView(flame)) {
            if (jet.Count() == 0 && &flame != &drawn.projectile) {
                return;
            }
            jet.Add(&flame);
        }
    }
    for (const int layer : {0, 1, kFolds, 2}) {
        for (const Projectile* flame : jet) {
            DrawPuff(drawn, *flame, layer);
        }
    }
}

void Main::DrawProjWithStarryTrail(Projectile& projectile, Color projectileColor) {
    StarryTrail look{.way = projectile.velocity,
                     .strength = Utils::GetLerpValue(3, 5, projectile.velocity.Length(), true)};
    if (projectile.type == ProjectileID::SparkleGuitar || projectile.type == ProjectileID::FirstFractal) {
        look = TrailOfThrown(projectile);
    }
    const auto& sheet = TextureAssets::Extra[ExtrasID::FallingStar];
    const float clock = ToFloat(timeForVisualEffects) / 60;
    const Sprite trail = Sprite()
                             .From(sheet)
                             .Showing(Utils::Frame(sheet))
                             .Pivoted({Utils::Width(sheet) * 0.5f, 10.0f})
                             .At(ToScreen(projectile.Center()) + Vector2(0, projectile.gfxOffY))
                             .TurnedTo(look.way.ToRotation() + MathHelper::PiOver2);
    constexpr float kSizes[] = {1.5f, 1.1f, 1.3f};
    for (int i = 0; i < 3; i++) {
        const float angle = (clock + i / 3.0f) * MathHelper::TwoPi;
        trail.Moved(look.way * 1.5f + Vector2(0, -look.orbit).RotatedBy(ToDouble(angle)))
            .Tinted({look.color * look.strength, 0})
            .AtScale(look.growth + kSizes[i])
            .Draw();
    }
    for (const float phase : {0.0f, 0.5f}) {
        const float beat = std::fmod(phase + std::fmod(clock, 0.5f) * 2, 1.0f);
        trail.Moved(look.way * 0.5f)
            .Tinted(Color(Color::White * (0.5f * look.strength), 0) * Utils::PingPongFrom01To010(beat))
            .AtScale(beat * 0.5f + 0.3f)
            .Draw();
    }
    if (look.hasStar) {
        LoadItem(ItemID::FallenStar);
        const auto& star = TextureAssets::Item[ItemID::FallenStar];
        Sprite()
            .From(star)
            .CentredOn(Utils::Frame(star, 1, 8, 0, 0))
            .At(ToScreen(projectile.Center()))
            .Tinted({255, 255, 255, (projectileColor.A - projectile.alpha) & 255})
            .TurnedTo(projectile.rotation + FallingStarView{projectile}.tilt())
            .AtScale(projectile.scale)
            .Draw();
    }
}

} // namespace sod
