// The area that a swung or thrust item covers.
#include "base/utils/Angles.h"
#include "base/utils/Geometry.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/ProjectileID.h"
#include "framework/services/NetMode.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/player/actions/Melee.h"
#include "game/state/GameRandom.h"

namespace sod {
namespace {

// Works out the area an item covers at each moment of its use, along with the visuals and
// projectiles tied to that moment. The box starts from the sprite's size, trimmed for a few items,
// is anchored at the hand, and is then reshaped by use style and progress. Progress is read from
// itemAnimation, which runs down from itemAnimationMax, so high values mean the start of the
// swing. For closer tests, a separate calculation follows the rotated blade itself.
int SpriteMargin(int itemType) {
    switch (itemType) {
    case ItemID::HamBat:
        return 12;
    case ItemID::BatBat:
        return 8;
    case ItemID::TentacleSpike:
    case ItemID::LucyTheAxe:
        return 10;
    default:
        return 0;
    }
}

// Facing left, the box must move before it widens, because the shift is taken from the old width.
// A width of 50 moves 20 left and becomes 70, so the edge at the hand stays put.
void ExtendForward(const Player& player, Rectangle& box) {
    if (player.direction == -1) {
        box.X -= ToInt(box.Width * 1.4 - box.Width);
    }
    box.Width = ToInt(box.Width * 1.4);
}

void ShapeThrust(const Player& player, const Item& item, Rectangle& box) {
    ExtendForward(player, box);
    // The shift uses the reduced height: a box 50 high becomes 30 high and moves down by 30.
    box.Height = ToInt(box.Height * 0.6);
    box.Y += box.Height;
    if (item.type == ItemID::Umbrella || item.type == ItemID::TragicUmbrella) {
        box.Width -= 10;
        box.Height += 14;
        // Facing left, the move of 10 makes up for the lost width and keeps the hand's edge in
        // place.
        box.X += player.direction == -1 ? 10 : 0;
    }
}

/// The blade starts raised behind the player and ends low in front.
void ShapeSwing(const Player& player, Rectangle& box) {
    const double down = ToDouble(player.gravDir);
    // The last third of the swing reaches forward and down. The middle third matches neither
    // branch and keeps the plain box.
    if (player.itemAnimation < player.itemAnimationMax * 0.333) {
        ExtendForward(player, box);
        box.Y += ToInt(box.Height * 0.5 * down);
        box.Height = ToInt(box.Height * 1.1);
    } else if (player.itemAnimation >= player.itemAnimationMax * 0.666) {
        // Facing right with a width of 50, the box runs from 60 behind the hand to 40 in front.
        // The offsets must be taken before the width and height grow.
        if (player.direction == 1) {
            box.X -= ToInt(box.Width * 1.2);
        }
        box.Width *= 2;
        box.Y -= ToInt((box.Height * 1.4 - box.Height) * down);
        box.Height = ToInt(box.Height * 1.4);
    }
}

void BlowBubble(const Player& player, Rectangle box) {
    UnifiedRandom& rand = Main::rand();
    if (rand.Next(3) != 0) {
        return;
    }
    const Vector2 spot{box.X + rand.Next(box.Width), box.Y + rand.Next(box.Height)};
    const float scale = rand.Next(51, 101) * 0.01f;
    constexpr Array<int, 5> kOddsBySize{3, 10, 80, 250, 500};
    // Tries the rarest bubble first and stops at the first success, so one call makes at most one.
    // Starting with the odds of one in three would crowd out the rare ones.
    for (int size = kOddsBySize.Length() - 1; size >= 0; --size) {
        if (rand.Next(kOddsBySize[size]) == 0) {
            Gore& bubble = Gore::NewGoreDirect(spot, {}, GoreID::GlassBubble1 + size, scale);
            bubble.velocity.X += player.direction * 2;
            bubble.velocity.Y *= 0.3f;
            return;
        }
    }
}

void TrailSpiritFlame(const Player& player) {
    const Vector2 flame = player.itemLocation + Vector2(player.direction * 30, -8);
    // Places the flame where it would have been at the player's old position, so the five dusts
    // fill the gap when the player moves fast.
    const Vector2 before = player.oldPosition + (flame - player.position) + Vector2(0, player.gfxOffY);
    for (int step = 0; step < 5; ++step) {
        Dust& dust = Dust::NewDustPerfect(Vector2::Lerp(before, flame, step * 0.2f), DustID::Shadowflame,
                                          Vector2(0, -2 * player.gravDir), 200, {}, 1.2f);
        dust.noGravity = true;
    }
}

} // namespace

void ItemCheck_GetMeleeHitbox(const Player& player, const Item& sItem, Rectangle heldItemFrame, bool& dontAttack,
                              Rectangle& itemRectangle) {
    const int margin = SpriteMargin(sItem.type);
    // A dedicated server uses a fixed 32 by 32 in place of the sprite's frame.
    const Vector2 size = Main::dedServ ? Vector2(32, 32) : heldItemFrame.Size() - Vector2(margin, margin);
    const Point scaled = (size * player.GetAdjustedItemScale(sItem)).ToPoint();
    const Point hand = player.itemLocation.ToPoint();
    // The box grows from the hand towards the facing side, and upwards under normal gravity. With
    // the hand at 100, 100 and a size of 40, facing left puts the corner at 60, 60.
    itemRectangle = {hand.X - (player.direction == -1 ? scaled.X : 0), hand.Y - (player.gravDir == 1 ? scaled.Y : 0),
                     scaled.X, scaled.Y};

    dontAttack = sItem.type == ItemID::NebulaBlaze || sItem.type == ItemID::SpiritFlame;
    if (sItem.useStyle == ItemUseStyleID::Swing) {
        ShapeSwing(player, itemRectangle);
    } else if (sItem.useStyle == ItemUseStyleID::Thrust) {
        // The first third of a thrust does no harm, and its box is left unshaped.
        if (player.itemAnimation > player.itemAnimationMax * 0.666) {
            dontAttack = true;
        } else {
            ShapeThrust(player, sItem, itemRectangle);
        }
    }

    if (sItem.type == ItemID::BubbleWand) {
        BlowBubble(player, itemRectangle);
    } else if (sItem.type == ItemID::SpiritFlame) {
        TrailSpiritFlame(player);
    }
}

// The fixed angle is 225 degrees. At zero item rotation this points up and left for a player
// facing left, and the extra quarter turn makes it up and right when facing right. The distance
// runs along the sprite's diagonal, about 99 for 70 by 70, before the point and item scales.
SwingPoint GetPointOnSwungItemPath(const Player& player, Vector2 spriteSize, float normalizedPointOnPath,
                                   float itemScale) {
    float turn = player.direction == 1 ? MathHelper::PiOver2 : 0;
    if (player.gravDir == -1) {
        turn += player.direction * MathHelper::PiOver2;
    }
    const Vector2 outward = Utils::ToRotationVector2(player.itemRotation).RotatedBy(ToDouble(turn + 3.926991f));
    const Vector2 offset = outward * spriteSize.Length() * normalizedPointOnPath * itemScale;
    return {player.RotatedRelativePoint(player.itemLocation + offset), outward};
}

void ItemCheck_EmitHammushProjectiles(Player& player, int i, const Item& sItem, Rectangle itemRectangle, int damage) {
    if (sItem.type != ItemID::Hammush) {
        return;
    }
    struct Mark {
        double remaining;
        Vector2 velocity;
        Point offset;
        int extraXFacingLeft = 0;
    };
    static constexpr Mark kMarks[] = {{0.1, {10.5f, 0}, {0, 6}},
                                      {0.3, {9, -3}, {-4, -20}},
                                      {0.5, {6, -6}, {0, 0}},
                                      {0.7, {3, -9}, {26, 0}, -6},
                                      {0.9, {0, -10.5f}, {0, 0}, -8}};
    // Marks coincide in a very short swing: their offsets add up, and each axis takes the first speed it is given.
    Vector2 offset;
    Vector2 velocity;
    for (const Mark& mark : kMarks) {
        // Each mark matches a single frame: in a swing of 20 the first and third fall at 2 and 10
        // frames left. As the count runs down, the shots turn from straight up to straight ahead.
        if (player.itemAnimation == ToInt(player.itemAnimationMax * mark.remaining)) {
            offset += Vector2(mark.offset.X + (player.direction == -1 ? mark.extraXFacingLeft : 0), mark.offset.Y);
            velocity = {velocity.X != 0 ? velocity.X : mark.velocity.X, velocity.Y != 0 ? velocity.Y : mark.velocity.Y};
        }
    }
    // A zero speed means no mark matched this frame, so nothing is fired.
    if (velocity != Vector2::Zero) {
        Projectile::NewProjectile(player.GetProjectileSource_Item(sItem),
                                  Utils::Center(itemRectangle) + offset * player.Directions(),
                                  velocity * player.Directions(), ProjectileID::Mushroom, damage / 2, 0, i);
    }
}

} // namespace sod
