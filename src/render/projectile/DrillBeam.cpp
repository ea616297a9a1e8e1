// The laser drill and its beam.

#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Item.h"
#include "game/entities/views/Weapons.h"
#include "render/effects/DrawLaser.h"
#include "render/projectile/DrawnProjectile.h"

namespace sod::ProjectileDrawing {
namespace {

/// Four threads of light that wind around the beam, two behind the drill and two before it.
class DrillPainter {
public:
    // The fields are set in the order of their declaration, and _way is worked out from _tip and
    // _hand, so it must stay declared after both. When the tip lies on the hand, _way is zero
    // rather than not a number. The sprite starts with an empty source, so the draws below choose
    // their own.
    explicit DrillPainter(const DrawnProjectile& drawn)
        : _drawn(drawn), _owner(OwnerOf(drawn.projectile)),
          _hand(_owner.RotatedRelativePoint(_owner.MountedCenter()) + Vector2(0.0f, _owner.gfxOffY)),
          _tip(drawn.projectile.Center() + Vector2(0.0f, drawn.projectile.gfxOffY)),
          _way((_tip - _hand).SafeNormalize(Vector2::Zero)), _sprite(drawn.Centred({})) {
        // The flag is added to the ones already there, so a drill that is mirrored sideways stays
        // so under reversed gravity.
        if (_owner.gravDir == -1) {
            _sprite.effects = _sprite.effects | SpriteEffects::FlipVertically;
        }
    }

    void Draw() const {
        DrawThread(0, Color::LimeGreen);
        DrawThread(1, Color::CornflowerBlue);
        DrawTool();
        DrawThread(2, Color::LimeGreen);
        DrawThread(3, Color::CornflowerBlue);
        DrawTip();
    }

private:
    // An advance of 1 here moves a thread by half a turn, since the phase is this times pi.
    float Cycle() const { return LaserDrillView{_drawn.projectile}.cycle() / 60; }

    void DrawThread(int index, Color color) const {
        constexpr float kToolLength = 25;
        // The thread leaves out the first 25 pixels from the hand. With the tip 100 pixels away it
        // is 75 long and its middle lies at 62.5, so it spans 25 to 100.
        const float length = _tip.Distance(_hand) - kToolLength;
        if (length <= 0) {
            return;
        }
        const float turn = _way.ToRotation() + MathHelper::PiOver2;
        const double phase = ToDouble(Cycle() * MathHelper::Pi + ToFloat(index) * MathHelper::PiOver2);
        // This is the sine of the phase. At cycle 0 the four threads have 0, 1, 0 and -1, which
        // puts them 0, 4, 0 and -4 pixels across the beam.
        const float side = Vector2(0, -1).RotatedBy(phase).X;
        const Vector2 middle = (_tip + _hand + _way * kToolLength) / 2;
        _sprite.From(TextureAssets::MagicPixel)
            .CentredOn({0, 0, 1, 1})
            .Pivoted({0.5f, 0.5f})
            .At(ToScreen(middle) + Vector2(side, 0).RotatedBy(ToDouble(turn)) * 4)
            .Tinted(Color(color, 128) * 0.5f)
            .TurnedTo(turn)
            .AtScale({2.0f, length})
            .Draw();
    }

    void DrawTool() const {
        const Item& item = _owner.HeldItem();
        Main::LoadItem(item.type);
        const auto& sheet = TextureAssets::Item[item.type];
        // A mirrored tool is gripped at its right edge instead of its left, and its angle then
        // goes without the half turn. The two choices belong together.
        const bool mirrored = HasFlag(_sprite.effects, SpriteEffects::FlipHorizontally);
        const Vector2 grip(mirrored ? ToFloat(Utils::Width(sheet)) : 0.0f, ToFloat(Utils::Height(sheet)) / 2 + 1);
        const float angle = MathHelper::PiOver2 + _drawn.projectile.rotation + (mirrored ? 0 : MathHelper::Pi);
        const Sprite tool = _sprite.From(sheet)
                                .Showing(Utils::Frame(sheet))
                                .Pivoted(grip)
                                .At(ToScreen(_hand) - _way * 5)
                                .TurnedTo(angle)
                                .AtScale(item.scale);
        tool.Tinted(LightAt(_hand)).Draw();
        tool.From(TextureAssets::GlowMask[GlowMaskID::LaserDrill]).Tinted({255, 255, 255, 0}).Draw();
    }

    /// It shimmers between its own colours and those of its glow.
    void DrawTip() const {
        // A triangle wave between 0 and 0.5. The two weights below add up to 1: at cycle 0.25 both
        // are 0.5, and at 0.5 the tip's own colours have it all.
        const float way = Cycle() > 0.5f ? 1 - Cycle() : Cycle();
        const Sprite tip = _sprite.CentredOn(Utils::Frame(_drawn.texture()));
        tip.Tinted(_sprite.color * way * 2).Draw();
        tip.From(TextureAssets::GlowMask[GlowMaskID::LaserDrillTip]).Tinted(_sprite.color * (0.5f - way) * 2).Draw();
    }

    // Both are references, so the painter must not outlive the projectile being drawn.
    // DrawDrillBeam uses it up within one statement.
    const DrawnProjectile& _drawn;
    const Player& _owner;
    Vector2 _hand;
    Vector2 _tip;
    Vector2 _way;
    Sprite _sprite;
};

} // namespace

void DrawDrillBeam(DrawnProjectile& drawn) {
    DrillPainter(drawn).Draw();
}

} // namespace sod::ProjectileDrawing
