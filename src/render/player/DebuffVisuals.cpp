// The drips, flames and fumes of a player's buffs and debuffs.
#include "base/utils/Angles.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/GorePool.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/state/Chance.h"
#include "game/state/FrameState.h"
#include "game/state/GameRandom.h"
#include "game/state/Hsl.h"
#include "render/player/DrawSetSteps.h"
#include "render/scene/EarlierViews.h"
#include "render/scene/SceneState.h"

namespace sod {
namespace {

/// A unit vector, narrowed so that what flies along it stays near the player.
Vector2 NarrowDirection() {
    // Both draws can be 0, and then the fallback points straight along Y instead of dividing by
    // zero. Sideways the result never exceeds 0.66.
    const Vector2 direction =
        Vector2{Main::rand().Next(-10, 11), Main::rand().Next(-10, 11)}.SafeNormalize(Vector2::UnitY);
    return {direction.X * 0.66f, direction.Y};
}

/// Most drips are a little fainter than the rest.
void Dilute(Dust& drip) {
    // Two separate tosses add 0, 25 or 50 to the alpha, with odds of one, two and one in four.
    drip.alpha += OneIn(2) ? 25 : 0;
    drip.alpha += OneIn(2) ? 25 : 0;
    drip.noLight = true;
    drip.velocity *= 0.2f;
}

// Paints one tick. Particles are thrown off only on ticks not shown before, while the tints build
// up in `tint` whether or not anything is thrown off, so afterimages are coloured like the player.
// A painter is meant for a single Paint call, as the tint is never reset.
class DebuffPainter {
public:
    /// A frame shows what each of its ticks throws off.
    DebuffPainter(PlayerDrawSet& drawSet, int ticksBeforeFrame)
        : set(drawSet), player(*drawSet.drawPlayer), ticksAgo(ticksBeforeFrame) {}

    DebuffTint Paint() {
        ShowAuras();
        ShowPoisons();
        Burn(player.onFire, DustID::Torch, kFireTint);
        Burn(player.onFire3, DustID::Torch, kFireTint);
        ShowDrips();
        ShowInjuries();
        // Skipping these while paused or out of focus also leaves out the tints of stink, ogre
        // spit and withered armour, not just their particles.
        if (Main::hasFocus && !Main::gamePaused) {
            ShowHearts();
            ShowFilth();
            ShowNebulaOrbits();
            ShowWithering();
        }
        return tint;
    }

private:
    static constexpr DebuffTint kFireTint{1, 0.7f, 0.6f};
    static constexpr DebuffTint kFrostTint{0.5f, 0.7f, 1};

    /// Afterimages throw nothing off.
    bool Real() const { return set.shadow == 0 && IsNew(); }

    /// Whether no earlier view or frame has shown this tick.
    bool IsNew() const { return Main::ticksInFrame > 0 && !IsInEarlierView(player.Center()); }

    // Tints multiply, so effects stack: two fires leave green at 0.7 * 0.7 = 0.49 and blue at
    // 0.36.
    void Darken(DebuffTint by) { tint = {tint.R * by.R, tint.G * by.G, tint.B * by.B}; }

    Dust& Emit(Vector2 corner, Point extraSize, int type, int alpha, float scale, Color color = {},
               Vector2 speed = {}) {
        Dust& dust = Dust::NewDustDirect(corner, player.width + extraSize.X, player.height + extraSize.Y, type, speed.X,
                                         speed.Y, alpha, color, scale);
        // Dust made by this class passes through here and is entered in the set's cache by index,
        // as EmitGore does for gore. Creating dust directly would bypass that record.
        set.DustCache->Add(dust.dustIndex);
        return dust;
    }

    Dust& Inside(int type, int alpha, float scale, Vector2 speed = {}) {
        return Emit(set.Position, {}, type, alpha, scale, {}, speed);
    }

    Dust& Around(Point extraSize, int type, int alpha, float scale, Color color = {}, Vector2 speed = {}) {
        // Starting 2 pixels up and left, an extra size of 4 leaves a margin of 2 on both sides: a
        // body 20 wide is covered from -2 to 22.
        return Emit(set.Position - Vector2(2), extraSize, type, alpha, scale, color, speed);
    }

    Gore& EmitGore(Vector2 offset, Vector2 velocity, int type, float scale) {
        const int index = Gore::NewGore(set.Position + offset, velocity, type, scale);
        set.GoreCache->Add(index);
        return Main::gore[index];
    }

    void Flame(int type, float scale, float lift) {
        Dust& flame = Around({4, 4}, type, 100, scale, {}, player.velocity * 0.4f);
        flame.noGravity = true;
        flame.velocity *= 1.8f;
        // Y grows downwards, so subtracting makes the flame rise. The lift is applied after the
        // scaling and is not enlarged by it.
        flame.velocity.Y -= lift;
    }

    void Burn(bool burning, int type, DebuffTint by) {
        if (!burning) {
            return;
        }
        if (OneIn(4) && Real()) {
            Flame(type, 3, 0.5f);
        }
        // Outside the test above, so the tint holds steady on ticks without a flame and on
        // afterimages.
        Darken(by);
    }

    void Spark(int type, int alpha) {
        Dust& spark = Around({4, 4}, type, alpha, 0.5f);
        spark.velocity *= 1.6f;
        spark.velocity.Y -= 1;
        // Moves the spark halfway to the centre, keeping it against the body rather than at its
        // edges.
        spark.position = Vector2::Lerp(spark.position, player.Center(), 0.5f);
    }

    void ShowAuras() {
        if (player.honey && OneIn(30) && Real()) {
            Dust& drop = Inside(DustID::Honey, 150, 1);
            drop.velocity = Vector2(drop.velocity.X * 0.1f, 0.3f) + player.velocity * 0.1f;
            drop.alpha = 100;
            drop.noGravity = true;
            drop.scale += 0.3f;
        }
        if (player.dryadWard && player.velocity.X != 0 && OneIn(4) && IsNew()) {
            // The negative extra height cancels the body's own: at a height of 42, 42 + (4 - 42)
            // leaves 4. The leaves appear in a strip from 2 pixels above the feet to 2 below.
            Dust& leaf = Emit(player.position + Vector2(-2, player.height - 2), {4, 4 - player.height},
                              DustID::DryadLeaf, 100, 1.5f);
            leaf.noGravity = true;
            leaf.noLight = true;
            leaf.velocity = {};
        }
    }

    void ShowPoisons() {
        const auto bubble = [&](int odds, int type, int alpha, float scale, float fadeIn) {
            if (OneIn(odds) && Real()) {
                Dust& dust = Inside(type, alpha, scale);
                dust.noGravity = true;
                dust.fadeIn = fadeIn;
            }
        };
        if (player.poisoned) {
            bubble(50, DustID::Poison, 150, 0.2f, 1.9f);
            Darken({0.65f, 1, 0.75f});
        }
        if (player.venom) {
            bubble(10, DustID::Venom, 100, 0.5f, 1.5f);
            Darken({0.75f, 0.45f, 1});
        }
    }

    void ShowDrips() {
        // Three ticks in four give a drip, half of them heavy.
        if (player.dripping && Real() && !OneIn(4)) {
            const bool heavy = OneIn(2);
            Dust& drip =
                heavy ? Around({8, 8}, DustID::WaterDrop, 50, 1.1f) : Around({4, 2}, DustID::WaterDrop, 50, 0.8f);
            Dilute(drip);
            drip.noGravity |= heavy;
            // Added after Dilute, which cuts velocity to a fifth; the other way round the drip
            // would lag behind a moving player.
            drip.velocity += Vector2(0, heavy ? 1 : 0.2f) + player.velocity;
        }
        if (player.drippingSlime) {
            // Both rolls together let a drip through on three ticks in eight.
            if (!OneIn(4) && Real() && OneIn(2)) {
                Dust& drip = Around({4, 2}, DustID::t_Slime, 175, 1.4f, Color(0, 80, 255, 100));
                Dilute(drip);
                drip.velocity += Vector2(0, 0.2f) + player.velocity;
            }
            Darken({0.8f, 0.8f, 1});
        }
        if (player.drippingSparkleSlime) {
            if (!OneIn(4) && Real()) {
                DripSparkleSlime();
            }
            Darken({0.94f, 0.82f, 1});
        }
        if (player.ichor) {
            // Blue stays at 0 from here on, because later effects only multiply it.
            tint.B = 0;
        }
    }

    void DripSparkleSlime() {
        // The caller has already passed three ticks in four, so this drip comes on 3 ticks in 16
        // and the glint below on 1 in 40. The two rolls are independent and may both succeed.
        if (OneIn(4)) {
            // The hue falls between 0.7 and 0.9, at full saturation and half lightness.
            Color color = Main::hslToRgb(0.7f + 0.2f * Main::rand().NextFloat(), 1, 0.5f);
            color.A /= 2;
            Dust& drip = Around({4, 2}, DustID::t_Slime, 100, 0.65f, color);
            Dilute(drip);
            drip.velocity += player.velocity * 0.7f;
            drip.fadeIn = 0.8f;
        }
        if (OneIn(30)) {
            Dust& glint = Around({4, 2}, DustID::TintableDustLighted, 254, 0.45f, Color(127, 127, 127, 0));
            glint.noLight = true;
            glint.velocity = {0, glint.velocity.Y * 0.03f};
            glint.fadeIn = 0.6f;
        }
    }

    void ShowInjuries() {
        if (player.electrified && Real() && OneIn(3)) {
            Spark(DustID::t_Martian, 100);
        }
        if (player.burned) {
            if (Real()) {
                Flame(DustID::Torch, 2, 0.75f);
            }
            // Burning restores red that earlier effects took away: poison's 0.65 goes back to 1,
            // and the fire tint leaves it there. Effects that come later, such as `noItems`, can
            // lower it again, so the order of these steps shows in the result.
            tint.R = 1;
            Darken(kFireTint);
        }
        Burn(player.onFrostBurn, DustID::IceTorch, kFrostTint);
        Burn(player.onFrostBurn2, DustID::IceTorch, kFrostTint);
        Burn(player.onFire2, DustID::CursedTorch, kFireTint);
        if (player.noItems) {
            Darken({0.65f, 0.8f, 1});
        }
        if (player.blind) {
            Darken({0.7f, 0.65f, 1});
        }
        if (player.bleed) {
            // Death stops the blood but not the tint.
            if (!player.dead && OneIn(30) && Real()) {
                Dust& blood = Inside(DustID::t_Flesh, 0, 1);
                blood.velocity.Y += 0.5f;
                // Scaling comes after the push, so the 0.5 downwards ends up as 0.125.
                blood.velocity *= 0.25f;
            }
            Darken({1, 0.9f, 0.9f});
        }
    }

    void ShowHearts() {
        UnifiedRandom& rand = Main::rand();
        // Subtracting `ticksAgo` recovers the counter as it stood on the painted tick. With the
        // counter at 42 and three ticks in the frame, the painters see 40, 41 and 42, so the heart
        // due at 40 is neither missed nor repeated.
        if (player.palladiumRegen && Real() && player.statLife < player.statLifeMax2 &&
            (player.miscCounter - ticksAgo) % 10 == 0) {
            const Vector2 scatter{rand.Next(-10, 11), rand.Next(-20, 21)};
            // Always upwards, at 1.1 to 2 pixels, with up to 1 pixel sideways.
            const Vector2 velocity = Vector2{rand.Next(-10, 11), rand.Next(-20, -10)} * 0.1f;
            EmitGore(Vector2(player.width / 2 - 6, player.height / 2 - 6) - scatter, velocity, GoreID::Heart,
                     rand.Next(80, 120) * 0.01f);
        }
        if (player.loveStruck && Real() && OneIn(5)) {
            const Vector2 direction = NarrowDirection();
            const Vector2 offset{rand.Next(player.width + 1), rand.Next(player.height + 1)};
            const float speed = rand.Next(3, 6) * 0.33f;
            Gore& heart = EmitGore(offset, direction * speed, GoreID::Heart, rand.Next(40, 121) * 0.01f);
            heart.sticky = false;
            // Damped first and lifted afterwards, so the rise of 0.6 keeps its full strength.
            heart.velocity *= 0.4f;
            heart.velocity.Y -= 0.6f;
        }
    }

    void ShowFilth() {
        UnifiedRandom& rand = Main::rand();
        if (player.stinky) {
            if (OneIn(5) && Real()) {
                const Vector2 direction = NarrowDirection();
                const float speed = rand.Next(3, 5) * 0.25f;
                Dust& fume = Inside(DustID::Stench, 100, 1.5f, Vector2(direction.X, Abs(direction.Y) * 0.5f) * speed);
                // Little of the starting speed is left, and the fume mostly drifts upwards.
                fume.velocity *= 0.1f;
                fume.velocity.Y -= 0.5f;
            }
            Darken({0.7f, 1, 0.55f});
        }
        if (!player.slowOgreSpit) {
            return;
        }
        if (OneIn(5) && Real()) {
            const int type = rand.NextFromList({DustID::t_Slime, DustID::ToxicBubble});
            Dust& spit = Inside(type, 100, 1);
            spit.fadeIn = 0.5f;
            spit.scale = 0.8f + 0.6f * rand.NextFloat();
            spit.velocity *= 0.05f;
            spit.noLight = true;
            // Only the slime is given the spit's colour; the bubble is left with its own.
            if (type == DustID::t_Slime) {
                spit.color = Color(80, 170, 40, 120);
            }
        }
        if (OneIn(5) && Real()) {
            const Vector2 offset = Vector2{rand.NextFloat(), rand.NextFloat()} * player.Size();
            const int type = rand.NextFromList({GoreID::OgreSpit1, GoreID::OgreSpit2, GoreID::OgreSpit3});
            EmitGore(offset, {}, type, 0.65f).velocity *= 0.05f;
        }
        Darken({0.6f, 1, 0.45f});
    }

    void Orbit(int level, int type, float radius, float turning) {
        for (int i = 0; i < level; i++) {
            // Motes share the circle evenly: at level 3 they sit a third of a turn apart. A full
            // turn takes 180 counts, and a `turning` of -1 reverses it. At level 0 the loop never
            // runs, so nothing is divided by zero.
            const float angle =
                turning * MathHelper::TwoPi * ((player.miscCounter - ticksAgo) / 180.0f + ToFloat(i) / level);
            Dust& mote = Inside(type, 100, 1.5f);
            mote.noGravity = true;
            mote.velocity = {};
            // Overrides the random spot chosen by Inside. Adding `gfxOffY` keeps the ring centred
            // on the player as drawn.
            mote.position = player.Center() + Vector2(0, player.gfxOffY) + Utils::ToRotationVector2(angle) * radius;
            mote.customData = player;
        }
    }

    void ShowNebulaOrbits() {
        if (Real()) {
            Orbit(player.nebulaLevelLife, DustID::GemRuby, 10, 1);
            Orbit(player.nebulaLevelMana, DustID::GemSapphire, 20, -1);
            Orbit(player.nebulaLevelDamage, DustID::GemAmethyst, 30, 1);
        }
    }

    void ShowWithering() {
        if (player.witheredArmor) {
            Darken({0.75f, 0.5f, 1});
        }
        // Sparks need a weapon in use: an item that does damage, in the middle of its animation.
        if (player.witheredWeapon && player.itemAnimation > 0 && set.heldItem->damage > 0 && IsNew() && OneIn(3)) {
            Spark(DustID::WitherLightning, 50);
        }
    }

    PlayerDrawSet& set;
    const Player& player;
    const int ticksAgo;
    DebuffTint tint;
};

} // namespace

// Paints the frame's ticks from oldest to newest and returns the tint of the last alone, since
// combining them would darken the player more on longer frames. With 3 ticks the painters run for
// 2, 1 and 0. With none the loop is skipped, and the final painter still supplies a tint but
// throws nothing off, as IsNew is false.
DebuffTint ShowDebuffs(PlayerDrawSet& set) {
    for (int ticksAgo = Main::ticksInFrame - 1; ticksAgo > 0; ticksAgo--) {
        DebuffPainter(set, ticksAgo).Paint();
    }
    return DebuffPainter(set, 0).Paint();
}

} // namespace sod
