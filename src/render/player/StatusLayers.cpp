// What buffs, debuffs and set bonuses put around a player. Afterimages have none of it.
#include "base/utils/Angles.h"
#include "base/utils/ColorMath.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "game/state/Hsl.h"
#include "game/state/Pulses.h"
#include "game/state/View.h"
#include "game/world/light/Lighting.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

/// The whole of a picture, over the middle of the body.
void AddOverBody(PlayerDrawSet& set, const Asset<Texture2D>& texture, float opacity, Vector2 offset = {}) {
    // The offset is added as it stands. Unlike the one in AddEmblem it is not multiplied by
    // player.Directions().
    set.Add(texture, CenteredAt(OnBody(set).position + offset, Utils::Frame(texture), set.drawPlayer->bodyRotation),
            set.colorArmorBody * opacity);
}

/// Two arcs circle the player; three of their seven frames pass in front.
void AddElectricArcs(PlayerDrawSet& set, bool inFront) {
    const Player& player = *set.drawPlayer;
    if (!player.electrified || set.shadow != 0) {
        return;
    }
    const auto& texture = TextureAssets::GlowMask[GlowMaskID::Electrified];
    // Both arcs run through the same seven rows, three rows apart. At miscCounter 20 they are on
    // rows 4 and 0, so the front pass draws the first and the back pass the second.
    for (const int lead : {0, 3}) {
        const int row = (player.miscCounter / 5 + lead) % 7;
        if ((row >= 2 && row <= 4) == inFront) {
            set.Add(texture, CenteredAt(OnBody(set).position, Utils::Frame(texture, 1, 7, 0, row), player.bodyRotation),
                    set.colorElectricity);
        }
    }
}

/// A sign that floats behind the head in a throbbing glow.
struct Emblem {
    Color color;
    Color glow;
    // May be negative. The four copies then change places with their opposites, which gives the
    // same ring.
    float glowDistance;
    // Shift along Y, multiplied by player.Directions() together with the emblem's offset.
    int bob;
};

// With zero alpha, premultiplied blending adds the glow to what lies beneath and covers nothing.
constexpr Color kEmblemGlow(80, 70, 40, 0);

// The throb swings between -4 and 4 once in 75 counts, so throb * 0.125 + 0.5 runs from 0 to 1:
// the glow is gone at -4 and strongest at 4. The bob swings between -6 and 6 once in 300 counts.
Emblem FloatingEmblem(const PlayerDrawSet& set) {
    const int counter = set.drawPlayer->miscCounter;
    const float throb = 4 * Utils::ToRotationVector2(counter / 75.0f * MathHelper::TwoPi).X;
    return {Color::Lerp(set.colorArmorBody, Color::White, 0.7f), kEmblemGlow * (throb * 0.125f + 0.5f) * 0.8f, throb,
            ToInt(Utils::ToRotationVector2(counter / 300.0f * MathHelper::TwoPi).Y * 6)};
}

// The sign is added first and the four glow copies after it. They start from the sign's placement
// and swap in the glow sheet's own frame, so both pictures keep the same rotation and follow the
// same bob.
void AddEmblem(PlayerDrawSet& set, const Emblem& emblem, Vector2 offset, const Asset<Texture2D>& texture, int shader,
               const Asset<Texture2D>& glow, int glowShader) {
    const Player& player = *set.drawPlayer;
    const SpritePlacement at{OnBody(set).position + (offset + Vector2(0, emblem.bob)) * player.Directions(),
                             Utils::Frame(texture), player.bodyRotation, Utils::Size(texture) / 2};
    set.Add(texture, at, emblem.color, shader);
    for (int i = 0; i < 4; i++) {
        set.Add(glow, at.Moved(QuarterTurn(i) * emblem.glowDistance).Showing(Utils::Frame(glow)), emblem.glow,
                glowShader);
    }
}

} // namespace

// Takes rows 0, 1, 5 and 6.
void DrawPlayer_04_ElectrifiedDebuffBack(PlayerDrawSet& set) {
    AddElectricArcs(set, false);
}

// Takes rows 2 to 4, so that between the two passes an arc is drawn exactly once.
void DrawPlayer_34_ElectrifiedDebuffFront(PlayerDrawSet& set) {
    AddElectricArcs(set, true);
}

void DrawPlayer_05_ForbiddenSetRing(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!player.setForbidden || set.shadow != 0) {
        return;
    }
    // While the cooldown lock holds, the ring neither throbs nor bobs: the glow stays at 0.3 and a
    // distance of 2. The tint halves red and green of the colour that FloatingEmblem has just
    // worked out, so that call has to come first.
    Emblem ring = FloatingEmblem(set);
    if (player.setForbiddenCooldownLocked) {
        ring = {Utils::MultiplyRGB(ring.color, Color(0.5f, 0.5f, 1.0f)), kEmblemGlow * 0.3f, 2, 0};
    }
    // This head also gets a sun from DrawPlayer_05_2_DravinSun, at (-12, -24). The ring then sits
    // 4 further out on both axes.
    const Vector2 offset = player.head == ArmorIDs::Head::DravinSunHair ? Vector2(-14, -24) : Vector2(-10, -20);
    AddEmblem(set, ring, offset, TextureAssets::Extra[ExtrasID::ForbiddenSign], set.cBody,
              TextureAssets::GlowMask[GlowMaskID::ForbiddenSign], 0);
}

void DrawPlayer_05_2_DravinSun(PlayerDrawSet& set) {
    if (set.drawPlayer->head == ArmorIDs::Head::DravinSunHair && set.shadow == 0) {
        const auto& sun = TextureAssets::Extra[ExtrasID::DravinSun];
        // The sun's own picture serves as its glow, and both take the head's shader, whereas the
        // glow of the forbidden ring takes shader 0.
        AddEmblem(set, FloatingEmblem(set), {-12, -24}, sun, set.cHead, sun, set.cHead);
    }
}

void DrawPlayer_06_WebbedDebuffBack(PlayerDrawSet& set) {
    // The web for a player in the air. At a vertical speed of exactly 0
    // DrawPlayer_33_FrozenOrWebbedDebuff takes over with the floor web, so the two never show
    // together.
    if (set.drawPlayer->webbed && set.shadow == 0 && set.drawPlayer->velocity.Y != 0) {
        AddOverBody(set, TextureAssets::Extra[ExtrasID::WebbedAir], 0.75f);
    }
}

void DrawPlayer_07_DabbetHairShampoo(PlayerDrawSet& set) {
    constexpr int kUnwashableHair = 12;
    const Player& player = *set.drawPlayer;
    // Sparkles need visible hair: full hair, the part left by a hat, back hair without headgear,
    // or no head piece at all.
    const bool hairShows = set.fullHair || set.hatHair || set.drawsBackHairWithoutHeadgear || player.head <= 0;
    // Z is the lightness of the head's colour. At 0.2 or below the hair is too dark to sparkle.
    if (!player.dabbetHair || set.shadow != 0 || !hairShows || player.hair == kUnwashableHair ||
        Main::rgbToHsl(set.colorHead).Z <= 0.2f) {
        return;
    }
    if (set.hatHair) {
        MaybeSparkle(set, 40, Vector2(-10, -10) * player.Directions(), {5, 5}, player.cDabbetShampoo);
    } else {
        MaybeSparkle(set, 20, Vector2(0, -20) * player.Directions(), {20, 14}, player.cDabbetShampoo);
    }
    // Comes on top of the call above, not in its place, so a player who runs with back hair
    // showing has a second spot where sparkles may appear.
    if (player.velocity.X != 0 && set.backHairDraw) {
        MaybeSparkle(set, 15, Vector2(-14, 0) * player.Directions(), {4, 30}, player.cDabbetShampoo);
    }
}

void DrawPlayer_26_SolarShield(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (player.solarShields < 1 || set.shadow != 0 || player.dead) {
        return;
    }
    // One shield picks SolarBlaze itself, two the entry after it, and so on. The check for less
    // than 1 keeps the index from falling before the first of them.
    const auto& texture = TextureAssets::Extra[ExtrasID::SolarBlaze + player.solarShields - 1];
    const Vector2 orbit = player.solarShieldPos[0];
    // Halving Y flattens the angle: an orbit of (10, 20) is read as (10, 10), which is 45 degrees.
    // Facing left adds half a turn, and Pi / 50 tilts the shield by 3.6 degrees more, in the
    // direction the player faces.
    const float rotation = (orbit * Vector2(1, 0.5f)).ToRotation() + (player.direction == -1 ? MathHelper::Pi : 0) +
                           player.direction * MathHelper::Pi / 50;
    set.Add(texture, {BoxCenter(set) + orbit, Utils::Frame(texture), rotation, Utils::Size(texture) / 2},
            Color(255, 255, 255, 127), set.cBody);
}

void DrawPlayer_33_FrozenOrWebbedDebuff(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (player.shimmering || set.shadow != 0) {
        return;
    }
    // Ice takes precedence: a player both frozen and webbed on the floor shows the ice alone.
    if (player.frozen) {
        AddOverBody(set, TextureAssets::Frozen, 0.55f);
    } else if (player.webbed && player.velocity.Y == 0) {
        AddOverBody(set, TextureAssets::Extra[ExtrasID::WebbedFloor], 0.75f, {0, player.height / 2});
    }
}

void DrawPlayer_35_IceBarrier(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (player.iceBarrier && set.shadow == 0) {
        const Rectangle frame = Utils::Frame(TextureAssets::IceBarrier, 1, 12, 0, player.iceBarrierFrame);
        // The origin is half the size of the Frozen picture, not of the barrier's own frame.
        // Changing the size of that picture would therefore move the barrier.
        set.Add(TextureAssets::IceBarrier,
                {OnBody(set).position, frame, 0, (Utils::Size(TextureAssets::Frozen) / 2).Floor()}, Color::White);
    }
}

void DrawPlayer_36_CTG(PlayerDrawSet& set) {
    // Indexed by the number of gems carried, from 0 to 7. A single gem has radius 0 and stays in
    // the centre. Carrying more than seven would need further entries.
    constexpr Array kRingRadius{0, 0, 14, 16, 18, 22, 22, 24};
    const Player& player = *set.drawPlayer;
    int carried = 0;
    // The gems are counted before any is placed, because radius, scale and spacing depend on the
    // total.
    for (int gem = 0; gem < TextureAssets::Gem.Length(); gem++) {
        carried += player.ownedLargeGems[gem] ? 1 : 0;
    }
    if (carried == 0 || set.shadow != 0) {
        return;
    }

    const Vector2 center = (ScreenCorner(set) + Vector2(player.width / 2, player.height - 80)).Floor();
    // Three gems have radius 16, so they circle on an ellipse of 20.8 by 10.4. Their scale is 0.82
    // when mouseTextColor is 200, and it pulses with that value.
    const Vector2 ellipse = Vector2(1.3f, 0.65f) * ToFloat(kRingRadius[carried]);
    const float scale = (1 - 0.06f * carried) * (Main::mouseTextColor / 1000.0f + 0.8f);
    int place = 0;
    for (int gem = 0; gem < TextureAssets::Gem.Length(); gem++) {
        if (!player.ownedLargeGems[gem]) {
            continue;
        }
        const auto& texture = TextureAssets::Gem[gem];
        // The place moves on for carried gems alone, so gaps in ownership leave no gaps in the
        // ring. Three gems stand a third of a turn apart, and the ring goes round once in 300
        // counts.
        const float angle = (player.miscCounter / 300.0f + ToFloat(place++) / carried) * MathHelper::TwoPi;
        const SpritePlacement at =
            CenteredAt(center + Utils::ToRotationVector2(angle) * ellipse, Utils::Frame(texture), 0).Scaled(scale);
        set.AddDrawData(at.Entry(texture, Color(250, 250, 250, Main::mouseTextColor / 2), SpriteEffects::None, 0));
    }
}

void DrawPlayer_37_BeetleBuff(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if ((!player.beetleOffense && !player.beetleDefense) || set.shadow != 0) {
        return;
    }
    const auto& texture = TextureAssets::Beetle;
    SpritePlacement beetle = CenteredAt(BoxCenter(set), Utils::Frame(texture, 1, 3, 0, player.beetleFrame), 0);
    // Trims one pixel row from the top and the bottom, after CenteredAt has used the full frame.
    beetle.source.Inflate(0, -1);
    for (int orb = 0; orb < player.beetleOrbs; orb++) {
        const SpritePlacement at = beetle.Moved(player.beetlePos[orb]);
        // Five copies trail against the beetle's velocity with strengths 0.5, 0.4, 0.3, 0.2 and
        // 0.1. The full-strength beetle is added after them and lies on top.
        for (int lag = 0; lag < 5; lag++) {
            set.Add(texture, at.Moved(player.beetleVel[orb] * ToFloat(-lag)), set.colorArmorBody * (0.5f - 0.1f * lag));
        }
        set.Add(texture, at, set.colorArmorBody);
    }
}

void DrawPlayer_38_EyebrellaCloud(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (!player.eyebrellaCloud || set.shadow != 0) {
        return;
    }
    const auto& texture = TextureAssets::Projectile[ProjectileID::RainCloudRaining];
    // The row comes from miscCounter % 18 / 6, so the first three of the six rows are used, for 6
    // counts each. A counter of 13 gives row 2.
    const SpritePlacement cloud =
        CenteredAt(player.MountedCenter() - Vector2(0, player.height * 0.5f + 70) - Main::screenPosition(),
                   Utils::Frame(texture, 1, 6, 0, player.miscCounter % 18 / 6), 0);
    // The entry is built by hand because ignorePlayerRotation has to be set on it before it joins
    // the set.
    const auto add = [&](Vector2 offset, Color color) {
        const SpriteEffects flip = player.gravDir == -1 ? SpriteEffects::FlipVertically : SpriteEffects::None;
        DrawData entry = cloud.Moved(offset).Entry(texture, color, flip, set.cHead);
        entry.ignorePlayerRotation = true;
        set.AddDrawData(entry);
    };

    const Color light = Lighting::GetColor((player.Top() - Vector2(0, 30)).ToTileCoordinates());
    // Caps the channels at 170, so full daylight does not turn the cloud white: 255 becomes 170,
    // while 90 stays 90.
    const Color color(Min<int>(light.R, 170), Min<int>(light.G, 170), Min<int>(light.B, 170), 100);
    // The two fainter copies turn in opposite directions and mirror each other left to right. They
    // start at -3 and 3, and after a quarter turn both are at (0, -3). The main cloud is added
    // over them.
    const float phase = player.miscCounter % 50 / 50.0f * MathHelper::TwoPi;
    add(Vector2(-3, 0).RotatedBy(ToDouble(phase)), color * 0.65f);
    add(Vector2(3, 0).RotatedBy(ToDouble(-phase)), color * 0.65f);
    add({}, color);
}

} // namespace sod::PlayerDrawLayers
