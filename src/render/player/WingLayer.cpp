/*
 * Draws the worn wings as one layer of the player. The layer function checks the player, loads the
 * wings' texture and builds a painter for that single call, which chooses a paint method by wing
 * type. The paint methods place frames around a shared anchor and queue them in the draw set, with
 * glows after the wings they belong to. Self-lit colours also lower the stealth stored in the set,
 * which later colours here and later layers read, so the order in which colours are worked out
 * matters.
 */
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

namespace Wing = ArmorIDs::Wing;

// Holds references to the draw set, its player and an entry of the texture table, so it must not
// outlive them.
class WingPainter {
public:
    // Uses player.wings as an index at once. The caller must have checked its range before
    // building a painter.
    explicit WingPainter(PlayerDrawSet& drawSet)
        : set(drawSet), player(*drawSet.drawPlayer), texture(TextureAssets::Wings[player.wings]),
          anchor(ScreenCorner(set) + Vector2(player.width / 2, player.height - player.bodyFrame.Height / 2 + 7)) {}

    void Paint() {
        // The types that go through WhileAnimated may draw nothing at all. Feathers and flapping
        // wings are painted without that check.
        switch (player.wings) {
        case Wing::Hoverboard:
            return WhileAnimated(&WingPainter::PaintHoverboard);
        case Wing::BrevinsBarrierPlatform:
            return WhileAnimated(&WingPainter::PaintBarrierPlatform);
        case Wing::VaskelsWings:
            return WhileAnimated(&WingPainter::PaintHaloWings);
        case Wing::DabbetWings:
            return WhileAnimated(&WingPainter::PaintCloakWings);
        case Wing::LongTrailRainbowWings:
            return WhileAnimated(&WingPainter::PaintStarboard);
        case Wing::OrvellsWings:
            return PaintFloatingFeathers();
        default:
            return PaintFlappingWings();
        }
    }

private:
    /// These are put away while the player stands.
    void WhileAnimated(void (WingPainter::*paint)()) {
        if (player.ShouldDrawWingsThatAreAlwaysAnimated()) {
            (this->*paint)();
        }
    }

    // Offsets are written for one facing, and player.Directions() mirrors them for the others.
    Vector2 Point(Vector2 offset) const { return anchor + offset * player.Directions(); }

    // Flooring puts the sprite on whole pixels.
    SpritePlacement Frame(Vector2 position, int frames, int row) const {
        return CenteredAt(position.Floor(), Utils::Frame(texture, 1, frames, 0, row), player.bodyRotation);
    }

    /// A frame of a strip that has a gutter on its right and below it.
    SpritePlacement PaddedFrame(Vector2 position, int frames, int row) const {
        return CenteredAt(position.Floor(), Utils::Frame(texture, 1, frames, 0, row, -2, -2), player.bodyRotation);
    }

    void Add(const Asset<Texture2D>& sheet, const SpritePlacement& at, Color color) {
        set.Add(sheet, at, color, set.cWings);
    }

    // Reads the stealth without changing it: stealth 0.8 and shadow 0.25 give 0.6. After a call to
    // SelfLit it works with the lowered value.
    Color Faded(Color color) const { return color * set.stealth * (1 - set.shadow); }

    /// Wings that give their own light fade faster. The layers after this one see the deepened stealth.
    float DeepenStealth() { return set.stealth *= set.stealth * (1 - set.shadow); }

    // Has a lasting effect. Without a shadow, stealth 0.5 becomes 0.25 after one call and 0.0625
    // after two, so the number of calls matters as much as the colour asked for. At stealth 1 and
    // shadow 0 nothing changes.
    Color SelfLit(int brightness, int alpha) {
        return Color(brightness, brightness, brightness, alpha) * DeepenStealth();
    }

    // For flame, solar and frozen wings this lowers set.stealth as well, so it must run once per
    // painting.
    Color WingColor() {
        const Color lit = set.colorArmorBody;
        switch (player.wings) {
        case Wing::FlameWings:
        case Wing::SolarWings:
            return SelfLit(250, 100);
        case Wing::FrozenWings:
            return SelfLit(250, 175);
        case Wing::SpectreWings:
            // Takes the lower of the two alphas, so the pulse of gFade can thin the wings but not
            // make them more solid than the light does.
            return {lit, Min<int>(lit.A, Main::gFade())};
        case Wing::FairyWings:
            // At full visibility the alpha is 160, and the factor of 0.9, which also dims the
            // colour, brings it to 144.
            return Color(lit, ToInt(set.stealth * 160)) * 0.9f;
        case Wing::NebulaMantle:
            return {lit, ToInt(set.stealth * 220)};
        case Wing::StardustWings:
            return {lit, ToInt(set.stealth * 127)};
        default:
            return lit;
        }
    }

    void PaintFlappingWings() {
        const int wings = player.wings;
        const Vector2 nudge = wings == Wing::ButterflyWings      ? Vector2(4, -4)
                              : wings == Wing::VuvazazWings      ? Vector2(4, 0)
                              : wings == Wing::VoskTheGreatWings ? Vector2(-5, -7)
                                                                 : Vector2::Zero;
        const int frames = wings == Wing::VoskTheGreatWings || wings == Wing::RainbowWings ? 7 : 4;
        // PaintGlow gets this unfloored point too, since PaintStreaks works out its own positions
        // from it.
        const Vector2 root = Point(nudge + Vector2(-9, 2));
        const SpritePlacement at = Frame(root, frames, player.wingFrame);
        // Has to come before PaintGlow. For solar wings WingColor squares the stealth, and the
        // glow fades with the result: a stealth of 0.5 leaves the glow 0.25.
        Add(texture, at, WingColor());
        PaintGlow(at, root);
    }

    void PaintGlow(const SpritePlacement& at, Vector2 root) {
        // Half alpha covers part of what lies beneath, while zero alpha only adds light to it.
        constexpr Color kSoft(255, 255, 255, 127);
        constexpr Color kAdditive(255, 255, 255, 0);
        const auto& masks = TextureAssets::GlowMask;
        switch (player.wings) {
        case Wing::VoskTheGreatWings:
            // GlowJitter is asked again for the second copy, so the two can lie apart.
            for (int i = 0; i < 2 && set.shadow == 0; i++) {
                Add(masks[GlowMaskID::VoskTheGreatWings], at.Moved(GlowJitter()), Color(230, 230, 230, 60));
            }
            return;
        case Wing::FestiveWings:
            // WingColor leaves the stealth alone for these wings, so this is the one place where
            // they deepen it.
            return Add(TextureAssets::Flames[8], at, SelfLit(200, 200));
        case Wing::VuvazazWings:
            return Add(masks[GlowMaskID::VuvazazWings], at, Faded(kSoft));
        case Wing::SolarWings:
            return Add(texture, at.Scaled(1.06f), Faded(kAdditive) * 0.5f);
        case Wing::VortexBooster:
            return Add(masks[GlowMaskID::WingsVortex], at, Faded(kSoft));
        case Wing::NebulaMantle:
            return PaintNebulaAura(at);
        case Wing::StardustWings:
            return Add(masks[GlowMaskID::WingsStardust], at.Scaled(1.06f), Faded(kAdditive));
        case Wing::VarnsWings:
            Add(masks[GlowMaskID::VarnsWings], at.Scaled(1.06f), Faded(kAdditive));
            // The ring closes as the shadow grows: its radius is 2 at shadow 0, 1 at 0.5 and 0 at
            // 1.
            return AddRing(masks[GlowMaskID::VarnsWings], at, 2 - 2 * set.shadow, Faded(Color(127, 127, 127, 127)), 1);
        case Wing::OstrelWings:
            return PaintStreaks(at, root);
        case Wing::RainbowWings:
            // Goes past the painter's own Add, which would pass set.cWings even when it is 0.
            // Undyed wings take shader 1 of the Misc group instead.
            return set.Add(TextureAssets::Extra[ExtrasID::PlayerRainbowWings], at, Faded(Color::White),
                           set.cWings != 0 ? set.cWings : PackShader(1, PlayerDrawHelper::ShaderConfiguration::Misc));
        }
    }

    void AddRing(const Asset<Texture2D>& sheet, const SpritePlacement& at, float radius, Color color,
                 int firstTurn = 0) {
        // A full ring has the same four places whatever firstTurn is. It changes only which copy
        // is added first.
        for (int i = 0; i < 4; i++) {
            Add(sheet, at.Moved(QuarterTurn(firstTurn + i) * radius), color);
        }
    }

    // Goes from 1 to -1 and back once in `period` counts.
    float Wave(float period) const { return std::cos(player.miscCounter / period * MathHelper::TwoPi); }

    void PaintNebulaAura(const SpritePlacement& at) {
        // The blend stays between 0.1 and 0.9, so neither pink nor crimson is ever pure. The
        // ring's radius runs from 0 to 1 on a shorter period, so colour and size drift against
        // each other.
        const Color aura = Faded(Color(Color::Lerp(Color::HotPink, Color::Crimson, Wave(100) * 0.4f + 0.5f), 0));
        AddRing(texture, at, Wave(60) * 0.5f + 0.5f, aura * 0.5f);
        Add(texture, at, aura);
    }

    /// The glow smears back to where the player was.
    void PaintStreaks(SpritePlacement at, Vector2 root) {
        const auto& glow = TextureAssets::GlowMask[GlowMaskID::OstrelWings];
        const Color color = Faded(set.WenlothColor);
        Add(glow, at, color);
        // Runs down to entry 0, whose streak is the strongest and lies on top. The last entry of
        // shadowPos is left out. The strength 1 - past / 3 reaches zero at entry 3.
        for (int past = player.shadowPos.Length() - 2; past >= 0; past--) {
            for (int step = 0; step < 100; step++) {
                const float along = step * 0.01f;
                // A hundred faint copies line the way to the old position, and the quarter turns
                // spread them 2 pixels to four sides. Halfway to entry 0 a copy has strength 0.05.
                at.position = root + QuarterTurn(step) * 2 + (player.shadowPos[past] - player.position) * along;
                Add(glow, at, Color(color, 0) * (1 - past / 3.0f) * 0.1f * (1 - along));
            }
        }
    }

    void PaintHoverboard() {
        // The flame texture has to be loaded before it is drawn below.
        Main::LoadItemFlames(ItemID::Hoverboard);
        const Vector2 board = Point({-9, 26});
        if (set.shadow == 0 && player.grappling[0] == -1) {
            for (int i = 0; i < player.itemFlamePos.Length(); i++) {
                // The flame offsets are halved and turned upside down for the board.
                SpritePlacement flame =
                    Frame(board + player.itemFlamePos[i] * Vector2(0.5f, -0.5f), 7, player.wingFrame);
                flame.source.Height -= 2;
                // SelfLit runs once per flame, so a partly hidden player's flames fade quickly one
                // after another: stealth 0.9 gives 0.81, then about 0.66. The board is added after
                // them, in a colour that does not use the stealth.
                Add(TextureAssets::ItemFlame[ItemID::Hoverboard], flame, SelfLit(250 - 10 * i, 150 - 10 * i));
            }
        }
        Add(texture, Frame(board, 7, player.wingFrame), set.colorArmorBody);
    }

    void PaintBarrierPlatform() {
        // Runs on miscCounter instead of wingFrame, with 5 counts to a frame: a counter of 17
        // shows row 3.
        const SpritePlacement at = PaddedFrame(Point({0, 19}), 4, player.miscCounter / 5 % 4);
        Add(texture, at, Color::White);
        Add(TextureAssets::Extra[ExtrasID::BejeweledValkyrieWing], at,
            Color::Lerp(set.colorArmorBody, Color::White, 0.5f));
    }

    void PaintHaloWings() {
        // Starts from the middle of the box, not from the anchor, and shifts 4 pixels against the
        // player's facing.
        const Vector2 middle = ScreenCorner(set) + player.Size() / 2 - Vector2(4 * player.direction, 0);
        Add(texture, PaddedFrame(middle, 6, player.wingFrame), SelfLit(250, 100));
    }

    void PaintCloakWings() {
        // The result is dropped. The call matters for the layers that follow, while these wings
        // use the body's colour as it is.
        DeepenStealth();
        Add(texture, PaddedFrame(Point({-6, -7}), 6, player.wingFrame), set.colorArmorBody);
    }

    /// Each frame of the strip is one feather, circling by itself and trailing behind a moving player.
    void PaintFloatingFeathers() {
        // Worked out once before the loop, so the feathers share a colour and the stealth is
        // deepened a single time.
        const Color color = SelfLit(250, 100);
        const bool folded = player.velocity.Y == 0;
        // The strip holds both sets: rows 0 to 7 are the eight feathers of flight, and rows 8 to
        // 13 the six shown at a vertical speed of exactly 0.
        const int perWing = folded ? 3 : 4;
        for (int feather = 0; feather < 2 * perWing; feather++) {
            // Feathers of equal rank in the two wings get the same position and differ only in
            // their picture.
            const float rank = ToFloat(feather % perWing);
            // The factor rank + 2 is a whole number of turns, so a feather ends where it began
            // when the normalized counter runs from 0 to 1. Rank 3 circles 2 pixels out and, in
            // flight, trails by 1.125 times the velocity.
            const float turns = 0.5f * rank + (rank + 2) * player.miscCounterNormalized();
            const Vector2 position = Point({-1, 0}) +
                                     Vector2(0, 0.5f).RotatedBy(ToDouble(turns * MathHelper::TwoPi)) * (rank + 1) +
                                     player.velocity * (-1.5f * rank / perWing);
            Add(texture, PaddedFrame(position, 14, feather + (folded ? 8 : 0)), color);
        }
    }

    void PaintStarboard() {
        // Added first, so that the board lies over its trail.
        DrawStarboardRainbowTrail(set);
        const SpritePlacement at = Frame(Point({0, 22}), 6, player.wingFrame);
        Add(texture, at, Color::White * (1 - set.shadow));
        if (set.shadow == 0) {
            const float throb = Wave(75) * 4;
            // The throb runs from -4 to 4, which takes the ring's strength from 0 to 0.4. At -4
            // the ring is as wide as at 4 but invisible.
            AddRing(texture, at, throb, Color(70, 70, 70, 0) * (throb * 0.125f + 0.5f) * 0.4f);
        }
    }

    // These are initialised in the order of declaration. The texture needs the player, and the
    // anchor needs both the set and the player, so they must stay in this order.
    PlayerDrawSet& set;
    const Player& player;
    const Asset<Texture2D>& texture;
    // Half the box's width across. Down, a height of 42 and a body frame of 56 give 42 - 28 + 7 =
    // 21.
    const Vector2 anchor;
};

} // namespace

void DrawPlayer_09_Wings(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // The range check on player.wings must stay ahead of LoadWings and the painter, which both use
    // it. Loading comes before the painter is built, because the painter takes its texture in the
    // constructor.
    if (!player.dead && !set.hideEntirePlayer && IsWorn(player.wings, Wing::Count)) {
        Main::LoadWings(player.wings);
        WingPainter(set).Paint();
    }
}

} // namespace sod::PlayerDrawLayers
