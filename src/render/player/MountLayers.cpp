// What a player rides, stands on or hangs from.
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "game/state/FrameState.h"
#include "game/state/HeldItemOffsets.h"
#include "game/state/View.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

const Asset<Texture2D>& RainbowSegment() {
    // Loading comes first, so that the texture is there when callers measure it.
    Main::LoadProjectile(ProjectileID::RainbowFront);
    return TextureAssets::Projectile[ProjectileID::RainbowFront];
}

/// A rainbow reaches its full strength once its last `segments` steps cover ten tiles.
float TrailStrength(const Player& player, int segments) {
    float length = 0;
    for (int i = segments; i >= 1; i--) {
        // Adds up the path between neighbouring past positions, so a player who stands still gets
        // 0 and no visible trail. A path of 80 pixels gives half strength.
        length += player.GetAdvancedShadow(i).Position.Distance(player.GetAdvancedShadow(i - 1).Position);
    }
    return Clamp(length / 160, 0.0f, 1.0f);
}

// Falls from nearly 1 at the player to 0 at the oldest segment, and faster than linearly: segment
// 5 of 20 gives 0.75 squared, about 0.56. `segments` must not be 0, which holds inside the
// callers' loops.
float Freshness(int segment, int segments) {
    const float youth = 1 - ToFloat(segment) / segments;
    return youth * youth;
}

void DrawMeowcartTrail(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!Rides(player, MountID::MeowmereMinecart) || set.shadow > 0) {
        return;
    }
    // A segment needs two positions, so there is one fewer than there are positions. With no
    // history this is -1 and the loops do not run.
    const int segments = Min(player.availableAdvancedShadowsCount - 1, 20);
    const float strength = TrailStrength(player, segments);
    const auto& texture = RainbowSegment();
    const Rectangle whole = Utils::Frame(texture);
    // Where the exhaust is now, relative to the player's position. Adding it to each past position
    // gives the path of the exhaust rather than of the player.
    const Vector2 exhaust =
        player.RotatedRelativePoint(player.Center() + Vector2(-10 * player.direction, 15)) - player.position;
    const auto pointAt = [&](int i) {
        return player.RotatedRelativePoint(player.GetAdvancedShadow(i).Position + exhaust, true, false);
    };

    // Runs from the oldest segment to the newest, so newer ones are added on top.
    for (int i = segments; i >= 1; i--) {
        const Vector2 from = pointAt(i);
        const Vector2 to = pointAt(i - 1);
        // Pinned at its top middle and stretched to the next point, so that the segments join: a
        // gap of 30 pixels with a picture 20 high gives a scale of 1.5. The quarter turn is there
        // because the picture's length runs along its y axis.
        set.Add(texture,
                {from - Main::screenPosition(), whole, from.AngleTo(to) - MathHelper::PiOver2,
                 Vector2(whole.Width / 2, 0), Vector2(1.5f, from.Distance(to) / whole.Height)},
                Color(255, 255, 255, 127) * Freshness(i, segments) * strength);
    }
}

void DrawTiedBalloons(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!Rides(player, MountID::PartyMinecart)) {
        return;
    }
    const auto& texture = TextureAssets::Extra[ExtrasID::PartyCartBalloons];
    // Steps with time and with distance, one row per 50 pixels travelled. At time 1.5 and x = 100
    // the sum is 6.5, which is cut to 6 and gives row 0.
    const int row = ToInt(Main::GlobalTimeWrappedHourly * 3 + player.position.X / 50) % 3;
    const Rectangle frame = Utils::Frame(texture, 1, 3, 0, row);
    // The balloons pivot on the bottom middle of their frame and lean against the motion: a
    // velocity of 5 tilts them by -0.5 radians. Subtracting fullRotation keeps them upright when
    // the player is turned.
    set.Add(texture,
            {player.MountedCenter() + Vector2(0, 4) - Main::screenPosition(), frame,
             player.velocity.X * -0.1f - player.fullRotation, Vector2(frame.Width / 2, frame.Height)},
            set.colorMount);
}

void DrawMountPart(PlayerDrawSet& set, int drawType) {
    Player& player = *set.drawPlayer;
    // Position and shadow come from the set rather than the player, so each afterimage gets the
    // mount at its own place.
    player.mount.Draw(set, drawType, player, set.Position, set.colorMount, set.playerEffect, set.shadow);
}

} // namespace

void DrawPlayer_02_MountBehindPlayer(PlayerDrawSet& set) {
    if (set.drawPlayer->mount.Active()) {
        // Added first, so that the balloons and then the mount's back layers cover the trail.
        DrawMeowcartTrail(set);
        DrawTiedBalloons(set);
        DrawMountPart(set, Mount::DrawBack);
        DrawMountPart(set, Mount::DrawBackExtra);
    }
}

void DrawPlayer_23_MountFront(PlayerDrawSet& set) {
    if (set.drawPlayer->mount.Active()) {
        DrawMountPart(set, Mount::DrawFront);
        DrawMountPart(set, Mount::DrawFrontExtra);
    }
}

void DrawPlayer_03_Carpet(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // A negative frame means that no carpet is out.
    if (player.carpetFrame < 0) {
        return;
    }
    const auto& texture = TextureAssets::FlyingCarpet;
    // The origin is an eighth of the whole six-row sheet, not half a frame: with a sheet 120 high,
    // rows are 20 and the origin lies at 15, below the frame's middle. Changing the number of rows
    // therefore also shifts the carpet.
    set.Add(texture,
            {BoxCenter(set) + Vector2(0, player.gravDir == -1 ? -18 : 28),
             Utils::Frame(texture, 1, 6, 0, player.carpetFrame), player.bodyRotation,
             Vector2(Utils::Width(texture) / 2, Utils::Height(texture) / 8)},
            set.colorArmorLegs, set.cCarpet);
}

void DrawPlayer_03_PortableStool(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!player.portableStoolInfo.IsInUse) {
        return;
    }
    const auto& texture = TextureAssets::Extra[ExtrasID::PortableStool];
    // The bottom middle of the stool is set 28 pixels below the bottom of the player's box.
    set.Add(texture,
            {(ScreenCorner(set) + Vector2(player.width / 2, player.height + 28)).Floor(), Utils::Frame(texture),
             player.bodyRotation, Utils::Size(texture) * Vector2(0.5f, 1)},
            set.colorArmorLegs, set.cPortableStool);
}

void DrawPlayer_24_Pulley(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // The pulley is hidden while an item is in use.
    if (!player.pulley || player.itemAnimation != 0) {
        return;
    }
    const bool straight = player.pulleyDir == 2;
    // The offsets are written for one facing and normal gravity; multiplying by Directions()
    // mirrors them for the others.
    const Vector2 wheel = BoxCenter(set) + (straight ? Vector2(-9, -23) : Vector2(1, -24)) * player.Directions();
    const Rectangle frame = Utils::Frame(TextureAssets::Pulley, 1, 2, 0, player.pulleyFrame);
    set.Add(TextureAssets::Pulley, CenteredAt(wheel, frame, straight ? 0 : -0.35f * player.direction),
            set.colorArmorHead);
}

void DrawStarboardRainbowTrail(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (set.shadow != 0) {
        return;
    }
    const int segments = Min(player.availableAdvancedShadowsCount - 1, 30);
    const float strength = TrailStrength(player, segments);
    const auto& texture = RainbowSegment();
    // Four pixels inside the edge at the feet, which is the top edge when gravity is reversed. The
    // default size is used, so a change in the player's size does not move the trail.
    const Vector2 board(Player::DefaultSize().X / 2, player.gravDir < 0 ? 4 : Player::DefaultSize().Y - 4);
    const auto pointAt = [&](int i) {
        const EntityShadowInfo past = player.GetAdvancedShadow(i);
        // Uses the body frame stored with that past position, so the trail keeps the bobbing the
        // player had then.
        const Vector2 bob = Main::OffsetsPlayerHeadgear[past.BodyFrameIndex];
        return player.RotatedRelativePoint(past.Position + board + bob, true, false) - Main::screenPosition();
    };

    for (int i = segments; i >= 1; i--) {
        const Vector2 from = pointAt(i);
        const Vector2 to = pointAt(i - 1);
        // Counts horizontal distance alone, so purely vertical movement leaves no streak.
        const float length = Abs(to.X - from.X);
        // Steps shorter than 4 pixels are dimmed in proportion. The result is squared below, so a
        // full-length segment 15 of 30 goes from 0.25 to 0.125 and ends at about 0.016.
        const float glow = Freshness(i, segments) * Utils::GetLerpValue(0.0f, 4.0f, length, true) * 0.5f;
        const Color color = Color(255, 255, 255, 64) * (glow * glow) * strength;
        // Nothing would show, so the four entries are saved.
        if (color == Color::Transparent) {
            continue;
        }
        SpritePlacement streak = CenteredAt(from, Utils::Frame(texture), player.direction * MathHelper::PiOver2);
        streak.scale = {1.7f, length / streak.source.Height};
        // Four copies at quarter steps fill the gap to the next point, since the streak itself
        // lies flat and does not follow a slope.
        for (const float along : {0.0f, 0.25f, 0.5f, 0.75f}) {
            set.Add(texture, streak.Moved((to - from) * along), color, set.cWings);
        }
    }
}

} // namespace sod::PlayerDrawLayers
