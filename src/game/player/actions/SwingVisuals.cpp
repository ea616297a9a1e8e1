// The dust and light that a swing leaves behind.
#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemID.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/particles/Confetti.h"
#include "game/player/actions/Melee.h"
#include "game/player/combat/Imbue.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace {

// The velocity requested for new dust: none, a fixed 2 forwards, or 3 forwards plus a fifth of the
// player's own velocity. For a player facing left and moving right at 5, `WithSwing` gives 1 - 3 =
// -2 horizontally.
enum class Launch { Still, Forward, WithSwing };

// Describes one kind of dust and how often it appears. The rows below name only the fields that
// differ from these defaults. Designated initializers must follow the declaration order, so moving
// a field breaks them.
struct Sparks {
    int type;
    // A chance of one in this many for each call; 1 means that it does not fail.
    int oneIn = 1;
    Launch launch = Launch::WithSwing;
    int alpha = 100;
    float scale = 1;
    /// Multiplies the velocity that the new dust gets, before `drift` is added; its X points where the player faces.
    float speed = 1;
    Vector2 drift{};
    float fadeIn = 0;
    // Stored the other way round from the dust's `noGravity`, so by default the dust floats.
    bool falls = false;
};

// Bundles what the emitters share during one call. It holds references, so it must not outlive the
// player and item it was made from.
struct Swing {
    const Player& player;
    const Item& item;
    Rectangle box;
};

// A value of 1 succeeds without drawing a random number. Otherwise one of `oneIn` equally likely
// results succeeds, so the value must be positive.
bool Roll(int oneIn) {
    return oneIn == 1 || Main::rand().Next(oneIn) == 0;
}

/// Null when the chance fails.
Dust* Emit(const Swing& swing, const Sparks& sparks) {
    if (!Roll(sparks.oneIn)) {
        return nullptr;
    }
    const Player& player = swing.player;
    Vector2 velocity;
    if (sparks.launch == Launch::Forward) {
        velocity = {player.direction * 2, 0};
    } else if (sparks.launch == Launch::WithSwing) {
        velocity = player.velocity * 0.2f + Vector2(player.direction * 3, 0);
    }
    // The box is the area in which the dust appears, and the requested velocity is only a starting
    // point. What the new dust actually received is adjusted below.
    Dust& dust = Dust::NewDustDirect(swing.box.TopLeft(), swing.box.Width, swing.box.Height, sparks.type, velocity.X,
                                     velocity.Y, sparks.alpha, {}, sparks.scale);
    dust.noGravity = !sparks.falls;
    dust.fadeIn = sparks.fadeIn;
    // Scaling comes before the drift, so `speed` does not weaken the drift. With a dust velocity
    // of (-3, 1), a speed of 0.5 and a drift of (2, 0), a player facing left gets (-1.5, 0.5) +
    // (-2, 0) = (-3.5, 0.5).
    dust.velocity = dust.velocity * sparks.speed + sparks.drift * Vector2(player.direction, 1);
    return &dust;
}

constexpr Sparks kDarkSparks{
    .type = DustID::Corruption, .oneIn = 15, .launch = Launch::Forward, .alpha = 150, .scale = 1.3f, .falls = true};
constexpr Sparks kNightSparks{
    .type = DustID::Corruption, .oneIn = 5, .launch = Launch::Forward, .alpha = 150, .scale = 1.4f, .falls = true};

struct WeaponSparks {
    std::vector<int> items;
    Sparks sparks;
};

// The table is built on the first call and then kept, so the returned reference stays valid. An
// item may be listed in several rows, as the Pwnhammer is, and each row then rolls its own chance.
const std::vector<WeaponSparks>& WeaponSparkRows() {
    static const std::vector<WeaponSparks> rows{
        {{ItemID::DemonBow, ItemID::WarAxeoftheNight, ItemID::LightsBane, ItemID::NightmarePickaxe, ItemID::TheBreaker},
         kDarkSparks},
        {{ItemID::NightsEdge, ItemID::TrueNightsEdge}, kNightSparks},
        {{ItemID::NightsEdge, ItemID::TrueNightsEdge}, {.type = DustID::Shadowflame, .scale = 1.2f, .speed = 0.5f}},
        {{ItemID::BeamSword},
         {.type = DustID::YellowTorch, .oneIn = 2, .launch = Launch::Still, .alpha = 150, .scale = 1.2f}},
        {{ItemID::Starfury},
         {.type = DustID::PinkMagic, .oneIn = 5, .launch = Launch::Still, .alpha = 150, .scale = 1.2f, .falls = true}},
        {{ItemID::StarWrath},
         {.type = DustID::PinkMagic,
          .launch = Launch::Still,
          .alpha = 150,
          .scale = 1.2f,
          .speed = 0.5f,
          .falls = true}},
        {{ItemID::BladeofGrass}, {.type = DustID::JunglePlants, .alpha = 0, .scale = 1.2f}},
        {{ItemID::StaffofRegrowth, ItemID::AcornAxe}, {.type = DustID::GrassBlades, .alpha = 0, .scale = 1.2f}},
        {{ItemID::MoltenHamaxe, ItemID::MoltenPickaxe}, {.type = DustID::Torch, .scale = 1.9f}},
        {{ItemID::Muramasa}, {.type = DustID::WaterMagic, .scale = 0.9f, .speed = 0.1f}},
        {{ItemID::Frostbrand}, {.type = DustID::MagicIce, .oneIn = 3, .alpha = 90, .scale = 1.5f, .speed = 0.2f}},
        {{ItemID::SiegeSquireDemonSword}, {.type = DustID::Torch, .scale = 0.7f, .speed = 2, .fadeIn = 0.9f}},
        {{ItemID::IceBlade}, {.type = DustID::MagicIce, .oneIn = 5, .alpha = 90, .scale = 1.5f, .speed = 0.2f}},
        {{ItemID::Pwnhammer}, {.type = DustID::GoldMagic, .oneIn = 3, .scale = 1.1f, .speed = 0.5f, .drift = {2, 0}}},
        {{ItemID::Pwnhammer},
         {.type = DustID::TintableDustLighted,
          .oneIn = 4,
          .launch = Launch::Still,
          .alpha = 254,
          .scale = 0.3f,
          .speed = 0,
          .falls = true}},
    };
    return rows;
}

struct BladePoint {
    Vector2 location;
    /// The direction in which that part of the blade moves.
    Vector2 sweep;
};

// Picks a spot between a fifth of the way along the blade and its tip, leaving out the part near
// the hand. `spriteSize` is used for both width and height.
BladePoint RandomBladePoint(const Swing& swing, float spriteSize) {
    const Player& player = swing.player;
    const SwingPoint point = GetPointOnSwungItemPath(
        player, Vector2(spriteSize), 0.2f + Main::rand().NextFloat() * 0.8f, player.GetAdjustedItemScale(swing.item));
    // A quarter turn makes the outward direction the direction of travel, with its sign set by
    // facing and gravity. Under normal gravity, a blade pointing straight up sweeps right for a
    // player facing right, and left for one facing left.
    return {point.location,
            point.outwardDirection.RotatedBy(ToDouble(player.gravDir * player.direction * MathHelper::PiOver2))};
}

void EmitBlood(const Swing& swing) {
    for (int drop = 0; drop < 2; ++drop) {
        const BladePoint blade = RandomBladePoint(swing, 60);
        Dust::NewDustPerfect(blade.location, DustID::Blood, blade.sweep * 2, 100, {},
                             0.7f + Main::rand().NextFloat() * 0.6f);
        // This rarer dust is first created somewhere in the swing box, then moved onto the blade
        // and pushed along with it. Emission can fail its chance, hence the null test.
        if (Dust* dust = Emit(
                swing,
                {.type = DustID::Crimson, .oneIn = 20, .alpha = 140, .scale = 0.7f, .speed = 0.25f, .fadeIn = 1.2f})) {
            dust->position = blade.location;
            dust->velocity += blade.sweep * 5;
        }
    }
}

// Adds effects that a fixed table row cannot express, such as random types, gore, or spots along
// the blade. They come on top of any table rows for the same item, and a failed roll simply lets
// the chain go on to tests for other items.
void EmitWeaponSpecials(const Swing& swing) {
    UnifiedRandom& rand = Main::rand();
    const int type = swing.item.type;
    if (type == ItemID::EnchantedSword && Roll(5)) {
        Emit(swing, {.type = rand.NextFromList({DustID::BlueMagic, DustID::GoldMagic, DustID::PinkMagic}),
                     .launch = Launch::Forward,
                     .alpha = 150,
                     .scale = 1.3f,
                     .speed = 0.2f,
                     .falls = true});
    } else if (type == ItemID::InfluxWaver && Roll(2)) {
        Emit(swing, {.type = rand.NextFromList<int>({DustID::Electric, DustID::Vortex}),
                     .launch = Launch::Forward,
                     .alpha = 150,
                     .speed = 0.2f});
    } else if (type == ItemID::Starfury && Roll(10)) {
        // Picks one of two consecutive gore types, starting at `YellowStar`.
        Gore::NewGore(swing.box.TopLeft(), {}, GoreID::YellowStar + rand.Next(2));
    } else if (type == ItemID::StarWrath && Roll(8)) {
        Gore& star = Gore::NewGoreDirect(Utils::Center(swing.box), {}, GoreID::YellowStar);
        star.velocity = star.velocity * 0.5f + Vector2(swing.player.direction, 0);
    } else if (type == ItemID::FieryGreatsword) {
        for (int flame = 0; flame < 2; ++flame) {
            const BladePoint blade = RandomBladePoint(swing, 70);
            Dust::NewDustPerfect(blade.location, DustID::Torch, blade.sweep * 4, 100, {}, 2.5f).noGravity = true;
        }
    } else if (type == ItemID::Meowmere) {
        // The chance is left at its default of 1, so this emission cannot return null and the
        // result is used unchecked. Giving it a rarer chance would require a null test.
        Dust* dust =
            Emit(swing,
                 {.type = DustID::RainbowTorch, .launch = Launch::Still, .alpha = 150, .scale = 0.85f, .speed = 0.5f});
        // A random hue at full saturation and middle lightness, so each piece of dust gets its own
        // vivid colour.
        dust->color = Main::hslToRgb(rand.NextFloat(), 1, 0.5f);
    } else if (type >= ItemID::BloodButcherer && type <= ItemID::TheRottedFork) {
        EmitBlood(swing);
    }
}

// A phaseblade and the phasesaber of the same colour share one row, so both cast the same light.
// Other items match no row and cast none.
void EmitBladeLight(const Player& player, int type) {
    struct Glow {
        int blade;
        int saber;
        Vector3 color;
    };
    static constexpr Glow kGlows[] = {
        {ItemID::BluePhaseblade, ItemID::BluePhasesaber, {0.05f, 0.25f, 0.6f}},
        {ItemID::RedPhaseblade, ItemID::RedPhasesaber, {0.5f, 0.1f, 0.05f}},
        {ItemID::GreenPhaseblade, ItemID::GreenPhasesaber, {0.05f, 0.5f, 0.1f}},
        {ItemID::PurplePhaseblade, ItemID::PurplePhasesaber, {0.4f, 0.05f, 0.5f}},
        {ItemID::WhitePhaseblade, ItemID::WhitePhasesaber, {0.4f, 0.45f, 0.5f}},
        {ItemID::YellowPhaseblade, ItemID::YellowPhasesaber, {0.4f, 0.4f, 0.0f}},
        {ItemID::OrangePhaseblade, ItemID::OrangePhasesaber, {0.45f, 0.25f, 0.0f}},
    };
    for (const Glow& glow : kGlows) {
        if (type == glow.blade || type == glow.saber) {
            Lighting::AddLight(player.itemLocation + Vector2(6 + player.velocity.X, -14), glow.color.X, glow.color.Y,
                               glow.color.Z);
        }
    }
}

// The two rolls are independent, so one call may throw dust, gore, both or neither.
void EmitConfetti(const Swing& swing) {
    if (Roll(20)) {
        ThrowConfettiDust(swing.box.TopLeft(), swing.box.Width, swing.box.Height, swing.player.velocity);
    }
    if (Roll(40)) {
        ThrowConfettiGore(swing.box.TopLeft(), swing.player.velocity);
    }
}

// Negative Y points up, so the drift makes flames rise. A dust velocity of (3, 1) facing right
// becomes (2.1, 0.7 - 0.5) = (2.1, 0.2).
constexpr Sparks Flames(int type) {
    return {.type = type, .oneIn = 2, .scale = 2.5f, .speed = 0.7f, .drift = {0, -0.5f}};
}

// Slow dust with no requested velocity; the rarity is a parameter because the imbues that use it
// differ in it.
constexpr Sparks Fumes(int type, int oneIn) {
    return {.type = type, .oneIn = oneIn, .launch = Launch::Still, .speed = 0.25f, .fadeIn = 1.5f};
}

// The drift pushes drops forwards and slightly down, whichever way the player faces.
constexpr Sparks Droplets(int type) {
    return {.type = type, .oneIn = 2, .launch = Launch::Still, .drift = {1, 0.2f}};
}

void EmitEnchantments(const Swing& swing) {
    // Confetti is missing from this table because it is thrown by its own helper further down.
    static constexpr std::pair<Imbue, Sparks> kImbues[] = {
        {Imbue::Venom, Fumes(DustID::Venom, 3)},
        {Imbue::CursedFlames, Flames(DustID::CursedTorch)},
        {Imbue::Fire, Flames(DustID::Torch)},
        {Imbue::Gold, {.type = DustID::GoldMagic, .oneIn = 2, .scale = 1.1f, .speed = 0.5f}},
        {Imbue::Ichor, Droplets(DustID::IchorTorch)},
        {Imbue::Nanites, Droplets(DustID::IceTorch)},
        {Imbue::Poison, Fumes(DustID::Poison, 4)},
    };
    // Frost burn and the magma stone do not depend on the imbue, so all three can show in the same
    // swing.
    if (swing.player.frostBurn) {
        Emit(swing, Flames(DustID::IceTorch));
    }
    // A number that matches none of the imbues handled here emits nothing.
    const auto active = static_cast<Imbue>(swing.player.meleeEnchant);
    for (const auto& [imbue, sparks] : kImbues) {
        if (imbue == active) {
            Emit(swing, sparks);
        }
    }
    if (active == Imbue::Confetti) {
        EmitConfetti(swing);
    }
    // The negated roll succeeds two times out of three.
    if (swing.player.magmaStone && !Roll(3)) {
        Emit(swing, {.type = DustID::Torch, .scale = 2.5f, .speed = 2});
    }
}

} // namespace

bool HasConfettiImbue(const Player& player) {
    return static_cast<Imbue>(player.meleeEnchant) == Imbue::Confetti;
}

// Emits the effects for one step of a swing and hands the rectangle back unchanged. The table,
// specials and blade light go by item type alone, while enchantment effects follow separate
// conditions.
Rectangle ItemCheck_EmitUseVisuals(Player& player, const Item& sItem, Rectangle itemRectangle) {
    const Swing swing{player, sItem, itemRectangle};
    // The loop does not stop at the first match, since several rows may apply to one item.
    for (const WeaponSparks& row : WeaponSparkRows()) {
        if (std::ranges::count(row.items, sItem.type) > 0) {
            Emit(swing, row.sparks);
        }
    }
    EmitWeaponSpecials(swing);
    EmitBladeLight(player, sItem.type);
    // Enchantments show only on melee items whose own swing can hit and whose sprite is drawn.
    if (sItem.melee && !sItem.noMelee && !sItem.noUseGraphic) {
        EmitEnchantments(swing);
    }
    return itemRectangle;
}

} // namespace sod
