// The colour of each part of a player: light, glow, tints and fading.
#include "base/utils/AnyOf.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/TextureIDs.h"
#include "game/dyes/GameShaders.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/npc/BuffColor.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/Pulses.h"
#include "game/state/TileSize.h"
#include "game/world/light/FigureLight.h"
#include "game/world/light/Lighting.h"
#include "game/world/tiles/Tile.h"
#include "render/player/DrawSetSteps.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/player/Stealth.h"

namespace sod {
namespace {

namespace Head = ArmorIDs::Head;
namespace Body = ArmorIDs::Body;
namespace Legs = ArmorIDs::Legs;
using PlayerDrawHelper::DISPLAY_DOLL_DEFAULT_SKIN_COLOR;
using Set = PlayerDrawSet;
using Part = Color PlayerDrawSet::*;

// Pointers to members, so that one function can recolour a whole group. A new colour field has to
// join one of these lists to be hidden, tinted and faded with the rest; colorMount and the display
// doll's skin are in none and are handled separately.
constexpr Part kFlesh[] = {&Set::colorLegs, &Set::colorBodySkin, &Set::colorHead,
                           &Set::colorHair, &Set::colorEyes,     &Set::colorEyeWhites};
constexpr Part kClothes[] = {&Set::colorShirt, &Set::colorUnderShirt, &Set::colorPants, &Set::colorShoes};
constexpr Part kArmor[] = {&Set::colorArmorHead, &Set::colorArmorBody, &Set::colorArmorLegs};
constexpr Part kGlows[] = {&Set::headGlowColor, &Set::bodyGlowColor, &Set::armGlowColor, &Set::legsGlowColor};

// Feeds each part's present colour to `change` and stores the result, so successive calls build on
// one another.
void Recolor(Set& set, std::span<const Part> parts, auto change) {
    for (const Part part : parts) {
        set.*part = change(set.*part);
    }
}

/// Changes everything that is neither armour nor glow.
void RecolorBody(Set& set, auto change) {
    Recolor(set, kFlesh, change);
    Recolor(set, kClothes, change);
    // Just dolls use this skin colour, so it is left alone for real players.
    if (set.drawPlayer->isDisplayDollOrInanimate) {
        set.colorDisplayDollSkin = change(set.colorDisplayDollSkin);
    }
}

// Ignores its argument, which is there so that it can be passed to Recolor.
Color Hidden(Color) {
    return Color::Transparent;
}

// Where the glow's colour comes from: the row itself, the wearer's undershirt, or white that
// throbs with the text pulse.
enum class GlowSource { Fixed, Undershirt, Pulse };

struct ArmorGlow {
    int id;
    // Stays -1 for pieces that have no glow mask.
    int mask = -1;
    Color color{};
    GlowSource source = GlowSource::Fixed;
    /// Above 0, the armour itself is this bright in any light.
    int ownLight = 0;
    // Defaults to the common mask, so a row names it only where the female picture differs. It
    // must stay declared after `mask`, whose value it copies.
    int femaleMask = mask;
    int armMask = -1;
    // Passes the glow colour on to the arms, even when armMask is left at -1.
    bool onArms = false;
};

// In these colours the last number is alpha. With premultiplied blending, 0 adds the glow to what
// lies beneath, and higher values cover more of it.
constexpr Color kBright(255, 255, 255, 0);
constexpr Color kLunar(250, 250, 250, 0);
constexpr Color kHalfBright(127, 127, 127, 0);
constexpr Color kVarns(255, 255, 255, 127);
constexpr Color kVosk(230, 230, 230, 60);
constexpr Color kCapricorn(200, 200, 200, 150);

// Looked up by id, and the first match wins, so an id should appear once per table. Short rows
// give id, mask and colour by position; the others name their fields, which must follow the order
// of declaration.
constexpr ArmorGlow kHeadGlows[] = {
    {Head::VaskelsHelmet, GlowMaskID::VaskelsHead, kBright},
    {Head::VortexHelmet, GlowMaskID::VortexArmorHead, kLunar},
    {Head::NebulaHelmet, GlowMaskID::NebulaArmorHead, kLunar},
    {.id = Head::SolarFlareHelmet, .ownLight = 250},
    {Head::MartianUniformHelmet, GlowMaskID::MartianUniformArmorHead, kBright},
    {Head::HiTekSunglasses, GlowMaskID::HiTekSunglasses, kBright},
    {.id = Head::StardustHelmet, .mask = GlowMaskID::ArmorStardustHead, .color = kLunar, .ownLight = 250},
    {Head::VarnsHelmet, GlowMaskID::VarnsHelm, kVarns},
    {Head::ValhallaKnight, GlowMaskID::ValhallaKnightHead, kHalfBright},
    {.id = Head::OstrelHat, .mask = GlowMaskID::OstrelHat, .source = GlowSource::Undershirt},
    {Head::UltraBrightHelmet, GlowMaskID::UltraBrightHelmet, kHalfBright},
    {Head::VoskTheGreatHelm, GlowMaskID::VoskTheGreatHelm, kVosk},
    {Head::RoninHat, GlowMaskID::RoninHat, kVosk},
    {.id = Head::TimelessTravelerHood, .mask = GlowMaskID::TimelessTravelerHood, .source = GlowSource::Pulse},
    {Head::FloretProtectorHelmet, GlowMaskID::FloretProtectorHelmet, Color(200, 200, 200)},
    {Head::CapricornMask, GlowMaskID::CapricornMask, kCapricorn},
    {Head::TVHeadMask, GlowMaskID::TVHeadMask, Color::White},
};

// Some rows set a colour without a mask: bodyGlowMask then becomes -1, but the colour still
// reaches the set.
constexpr ArmorGlow kBodyGlows[] = {
    {.id = Body::VortexBreastplate,
     .mask = GlowMaskID::VortexArmorBody,
     .color = kLunar,
     .femaleMask = GlowMaskID::VortexArmorBodyFemale},
    {.id = Body::NebulaBreastplate,
     .mask = GlowMaskID::NebulaArmorBody,
     .color = kLunar,
     .femaleMask = GlowMaskID::NebulaArmorBodyFemale,
     .armMask = GlowMaskID::NebulaArmorArm,
     .onArms = true},
    {.id = Body::SolarFlareBreastplate, .ownLight = 250},
    {.id = Body::MartianUniformTorso,
     .mask = GlowMaskID::MartianUniformArmorBody,
     .color = kBright,
     .femaleMask = GlowMaskID::MartianUniformArmorBodyFemale,
     .armMask = GlowMaskID::MartianUniformArmorArms,
     .onArms = true},
    {.id = Body::StardustPlate,
     .mask = GlowMaskID::ArmorStardustBodyMale,
     .color = kLunar,
     .ownLight = 250,
     .femaleMask = GlowMaskID::ArmorStardustBodyFemale,
     .armMask = GlowMaskID::ArmorStardustArm,
     .onArms = true},
    {.id = Body::VarnsBreastplate,
     .mask = GlowMaskID::VarnsBody,
     .color = kVarns,
     .armMask = GlowMaskID::VarnsArm,
     .onArms = true},
    {.id = Body::OstrelShirt,
     .mask = GlowMaskID::OstrelShirt_Male,
     .source = GlowSource::Undershirt,
     .femaleMask = GlowMaskID::OstrelShirt_Female,
     .armMask = GlowMaskID::OstrelShirt_Arm,
     .onArms = true},
    {.id = Body::VoskTheGreatArmor, .color = kVosk, .onArms = true},
    {.id = Body::TimelessTravelerRobe, .source = GlowSource::Pulse},
    {.id = Body::FloretProtectorChestplate, .color = Color::White, .onArms = true},
    {.id = Body::CapricornChestplate, .color = kCapricorn, .onArms = true},
};

// The Ostrel pants have a row for each of their two ids, while other pieces would use femaleMask
// to tell the wearers apart.
constexpr ArmorGlow kLegGlows[] = {
    {Legs::VortexLeggings, GlowMaskID::VortexArmorLegs, kLunar},
    {Legs::NebulaLeggings, GlowMaskID::NebulaArmorLegs, kLunar},
    {.id = Legs::SolarFlareLeggings, .ownLight = 250},
    {.id = Legs::StardustLeggings,
     .mask = GlowMaskID::ArmorStardustLegs,
     .color = Color(252, 252, 252, 0),
     .ownLight = 252},
    {Legs::VarnsGreaves, GlowMaskID::VarnsLegs, kVarns},
    {.id = Legs::OstrelPants_Male, .mask = GlowMaskID::OstrelPants_Male, .source = GlowSource::Undershirt},
    {.id = Legs::OstrelPants_Female, .mask = GlowMaskID::OstrelPants_Female, .source = GlowSource::Undershirt},
    {Legs::VoskTheGreatGreaves, GlowMaskID::VoskTheGreatGreaves, kVosk},
    {.id = Legs::TimelessTravelerBottom, .mask = GlowMaskID::TimelessTravelerBottom, .source = GlowSource::Pulse},
    {Legs::CapricornLegs, GlowMaskID::CapricornLegs, kCapricorn},
    {Legs::CapricornTail, GlowMaskID::CapricornTail, kCapricorn},
};

/// Gives one armour piece its glow. Returns the piece's row, or null when it does not glow.
const ArmorGlow* ApplyGlow(Set& set, std::span<const ArmorGlow> glows, int id, int& mask, Color& glow, Color& armor) {
    // A piece without a row leaves the mask, the glow and the armour colour as they were.
    const auto row = std::ranges::find(glows, id, &ArmorGlow::id);
    if (row == glows.end()) {
        return nullptr;
    }
    const float pulse = Main::mouseTextColor / 255.0f;
    mask = set.drawPlayer->Male() ? row->mask : row->femaleMask;
    // Squaring deepens the throb: a mouseTextColor of 204 is 0.8 of full and gives 0.64. The
    // undershirt case reads WenlothColor, so ApplyLight must have run before.
    glow = row->source == GlowSource::Undershirt ? set.WenlothColor
           : row->source == GlowSource::Pulse    ? Color::White * (pulse * pulse)
                                                 : row->color;
    if (row->ownLight > 0) {
        // Replaces the lit armour colour, so this has to come after ApplyLight, which would
        // overwrite it.
        armor = set.drawPlayer->GetImmuneAlphaPure(Color(row->ownLight, row->ownLight, row->ownLight), set.shadow);
    }
    return &*row;
}

void ChooseGlows(Set& set, const Player& player) {
    ApplyGlow(set, kHeadGlows, player.head, set.headGlowMask, set.headGlowColor, set.colorArmorHead);
    ApplyGlow(set, kLegGlows, player.legs, set.legsGlowMask, set.legsGlowColor, set.colorArmorLegs);
    const ArmorGlow* body =
        ApplyGlow(set, kBodyGlows, player.body, set.bodyGlowMask, set.bodyGlowColor, set.colorArmorBody);
    // The arms have no table of their own and follow the body's row.
    if (body && body->onArms) {
        set.armGlowMask = body->armMask;
        set.armGlowColor = set.bodyGlowColor;
    }
    // Fades all four glows in one place. The arm colour was copied before this, so it is faded
    // once, just like the body's.
    Recolor(set, kGlows, [&](Color glow) { return player.GetImmuneAlphaPure(glow, set.shadow); });
}

/// The cell at some fraction of the way down the player.
Point CellAt(const Set& set, float fraction) {
    const Player& player = *set.drawPlayer;
    // Uses the set's position, which can differ from the player's own. With 16-pixel tiles, y =
    // 1000, a height of 42 and a fraction of 0.25 give 1010.5 / 16, so row 63.
    return {ToInt(set.Position.X + player.width * 0.5f) / kTileSize,
            ToInt((set.Position.Y + player.height * fraction) / kTileSize)};
}

// Lays down the base colours that the later steps change or replace, so it must come first. Light
// is taken at three heights, so a player can have a bright head and dark legs.
void ApplyLight(Set& set, const Player& player) {
    // Whoever falls into a black cave still sees themselves.
    constexpr Vector3 kOwnGlimmer{0.17f, 0.19f, 0.25f};
    // Other players and dolls get no such minimum and can be completely dark.
    const bool isOneself = player.whoAmI == Main::myPlayer() && !player.isDisplayDollOrInanimate;
    const Vector3 least = isOneself ? kOwnGlimmer : Vector3::Zero;
    const auto lightAt = [&](float fraction) {
        const Point cell = CellAt(set, fraction);
        const Vector3 light =
            Lighting::OnFigures(Lighting::GetColorVector3(cell.X, cell.Y), Main::tile(cell.X, cell.Y - 1).liquid());
        // Caps the light at 1 and then raises each channel to the minimum on its own: (0.05, 0.3,
        // 0.1) becomes (0.17, 0.3, 0.25) for oneself.
        return Vector3::Max(Vector3::Min(light, Vector3::One), least);
    };
    const auto flesh = [&](Vector3 light, Color color) {
        return player.GetImmuneAlpha(Color(light * color.ToVector3()), set.shadow);
    };
    // Differs from `flesh` in the fading function alone; clothes and armour go through the Pure
    // one.
    const auto cloth = [&](Vector3 light, Color color) {
        return player.GetImmuneAlphaPure(Color(light * color.ToVector3()), set.shadow);
    };
    const Vector3 head = lightAt(0.25f);
    const Vector3 body = lightAt(0.5f);
    const Vector3 legs = lightAt(0.75f);

    // The light goes into the dye instead of being multiplied in afterwards, so the dye decides
    // how much of it counts.
    set.colorHair = player.GetImmuneAlpha(GameShaders::Hair.GetColor(player.hairDye, player, Color(head)), set.shadow);
    set.colorEyeWhites = flesh(head, Color::White);
    set.colorEyes = flesh(head, player.eyeColor);
    set.colorHead = flesh(head, player.skinColor);
    // The doll's skin gets a value here as well, which LightDisplayDoll replaces for dolls.
    set.colorBodySkin = set.colorDisplayDollSkin = flesh(body, player.skinColor);
    set.colorLegs = flesh(legs, player.skinColor);
    set.colorShirt = cloth(body, player.shirtColor);
    set.colorUnderShirt = cloth(body, player.underShirtColor);
    set.colorPants = cloth(legs, player.pantsColor);
    set.colorShoes = cloth(legs, player.shoeColor);
    set.colorArmorHead = cloth(head, Color::White);
    // White armour colours carry just the light, so the pictures keep their own hues. The mount
    // shares the light at the middle of the body.
    set.colorArmorBody = set.colorMount = cloth(body, Color::White);
    set.colorArmorLegs = set.floatingTubeColor = cloth(legs, Color::White);
    set.colorElectricity = Color(255, 255, 255, 100);
    // Not lit, since it serves as a glow colour; ApplyGlow picks it up for the undershirt rows.
    set.WenlothColor = Color(player.underShirtColor, 180);
}

void LightDisplayDoll(Set& set, const Player& doll) {
    // Full brightness covers skin, eyes and armour; hair and clothes keep their lit colours.
    if (doll.isFullbright) {
        set.colorHead = set.colorBodySkin = set.colorLegs = set.colorEyes = set.colorEyeWhites = Color::White;
        Recolor(set, kArmor, [](Color) { return Color::White; });
        set.colorDisplayDollSkin = DISPLAY_DOLL_DEFAULT_SKIN_COLOR;
        return;
    }
    // The whole doll's skin takes its light from one cell at mid-height.
    const Point cell = CellAt(set, 0.5f);
    set.colorDisplayDollSkin =
        doll.GetImmuneAlphaPure(Lighting::GetColorClamped(cell.X, cell.Y, DISPLAY_DOLL_DEFAULT_SKIN_COLOR), set.shadow);
}

/// Two full sets throb; their afterimages are black.
void PulseArmorSet(Set& set, const Player& player) {
    const auto dim = [&](float brightness) {
        // A factor of 0 wipes out the colour channels of the afterimages.
        const float factor = set.shadow != 0 ? 0 : brightness;
        Recolor(set, kArmor, [&](Color color) { return Main::buffColor(color, factor, factor, factor, 1); });
    };
    // Any of the three head pieces completes the set, but body and legs must match as well.
    if (IsAnyOf(player.head, {Head::ChlorophyteMask, Head::ChlorophyteHelmet, Head::ChlorophyteHeadgear}) &&
        player.body == Body::ChlorophytePlateMail && player.legs == Legs::ChlorophyteGreaves) {
        // Follows the text pulse: a mouseTextColor of 200 gives 0.7, and 255 gives 0.975.
        dim(Main::mouseTextColor / 200.0f - 0.3f);
    }
    if (player.head == Head::VarnsHelmet && player.body == Body::VarnsBreastplate &&
        player.legs == Legs::VarnsGreaves) {
        // Dims from 0.6 to 0.3 as ghostFade goes from 0 to 1.
        dim(0.6f - 0.3f * player.ghostFade);
    }
}

/// Puts every part back to its own colour, as in full light.
void Unlight(Set& set, const Player& player, Color hair) {
    // Passed in because the callers get their unlit hair colour in different ways.
    set.colorHair = hair;
    set.colorEyeWhites = Color::White;
    set.colorEyes = player.eyeColor;
    set.colorHead = set.colorBodySkin = set.colorLegs = player.skinColor;
    set.colorShirt = player.shirtColor;
    set.colorUnderShirt = player.underShirtColor;
    set.colorPants = player.pantsColor;
    set.colorShoes = player.shoeColor;
    Recolor(set, kArmor, [](Color) { return Color::White; });
    if (player.isDisplayDollOrInanimate) {
        set.colorDisplayDollSkin = DISPLAY_DOLL_DEFAULT_SKIN_COLOR;
    }
}

void ApplyDebuffTint(Set& set, const Player& player, DebuffTint tint) {
    // Someone who burns is lit by their own flames.
    if (player.onFire || player.onFire2 || player.onFrostBurn || player.onFire3 || player.onFrostBurn2) {
        // Unlight discards the fading along with the light, so it has to be applied again to each
        // part afterwards. The tint itself is ignored for those who burn.
        const auto immune = [&](Color color) { return player.GetImmuneAlpha(color, set.shadow); };
        Unlight(set, player, player.GetHairColor(false));
        RecolorBody(set, immune);
        Recolor(set, kArmor, immune);
        return;
    }
    const auto tinted = [&](Color color) { return Main::buffColor(color, tint.R, tint.G, tint.B, 1); };
    if (player.isDisplayDollOrInanimate) {
        // Drops the light worked out earlier and starts from the default skin, which RecolorBody
        // then tints.
        set.colorDisplayDollSkin = DISPLAY_DOLL_DEFAULT_SKIN_COLOR;
    }
    RecolorBody(set, tinted);
    Recolor(set, kArmor, tinted);
}

void ApplyFading(Set& set, const Player& player) {
    if (player.socialGhost) {
        RecolorBody(set, Hidden);
        // Just the armour remains visible, with its alpha capped by the global fade; an alpha
        // already below the cap is kept.
        Recolor(set, kArmor, [](Color color) { return Color(color, Min<int>(color.A, Main::gFade())); });
    }
    if (player.socialIgnoreLight || player.opacityForAnimation != 1) {
        Unlight(set, player, GameShaders::Hair.GetColor(player.hairDye, player, Color::White));
    }
    if (const float opacity = player.opacityForAnimation; opacity != 1) {
        // Partial opacity is treated as a shadow: an opacity of 0.8 sets the shadow to 0.2 and
        // multiplies the body by 0.64. It must be set before the armour is recoloured, which reads
        // it, and ApplyStealth sees the new value too.
        set.shadow = 1 - opacity;
        RecolorBody(set, [&](Color color) { return color * (opacity * opacity); });
        Recolor(set, kArmor, [&](Color color) { return player.GetImmuneAlpha(color, set.shadow); });
    }
}

void ApplyStealth(Set& set, const Player& player) {
    const bool shroomite = set.heldItem->type == ItemID::PsychoKnife || player.shroomiteStealth;
    if (!shroomite && !player.setVortex) {
        return;
    }
    // Keeps a lower limit, so that a fully hidden player is still drawn faintly.
    const float stealth = Max(player.stealth, kDeepestStealth);
    // An afterimage must not look stronger than its shadow allows: with shadow 0.5 and stealth 0.8
    // it gets 0.25. Without a shadow the stealth value is used directly.
    const float visible = stealth >= 1 - set.shadow && set.shadow > 0 ? set.shadow * 0.5f : stealth;
    if (shroomite) {
        // Set before the armour is recoloured, because the blue channel below reads it.
        set.stealth = ShroomiteBlue(stealth);
        Recolor(set, kArmor,
                [&](Color color) { return Main::buffColor(color, visible, visible, set.stealth, visible); });
    } else {
        set.stealth = visible;
        Recolor(set, kArmor, [&](Color color) { return VortexVeiled(color, visible); });
    }

    // Skin, clothes, glows and mount fade with the square, so at 0.5 a quarter of their colour is
    // left.
    const auto faded = [&](Color color) { return color * (visible * visible); };
    RecolorBody(set, faded);
    Recolor(set, kGlows, faded);
    // The mount's colour belongs to none of the groups, so it is faded by hand.
    set.colorMount = faded(set.colorMount);
}

} // namespace

// Sets the untinted colours, and must run before TintPlayerParts, which changes them in place.
// Glows come after light because a glowing piece may replace its lit armour colour.
void LightPlayerParts(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    ApplyLight(set, player);
    ChooseGlows(set, player);
    // A hat rack has no body to show, so skin, hair and eyes vanish while clothes and armour stay.
    if (player.isHatRackDoll) {
        Recolor(set, kFlesh, Hidden);
    }
    if (player.isDisplayDollOrInanimate) {
        LightDisplayDoll(set, player);
        // Dolls skip the armour throb and the hiding of flesh in afterimages.
        return;
    }
    PulseArmorSet(set, player);
    // Afterimages keep their clothes and armour but show no skin, hair or eyes.
    if (set.shadow > 0) {
        Recolor(set, kFlesh, Hidden);
    }
}

void TintPlayerParts(PlayerDrawSet& set, DebuffTint tint) {
    const Player& player = *set.drawPlayer;
    // A default tint means that no debuff colours the player, so the step is skipped.
    if (tint != DebuffTint()) {
        ApplyDebuffTint(set, player, tint);
    }
    // Fading comes before stealth because it may restore unlit colours and set the shadow, both of
    // which stealth then works on.
    ApplyFading(set, player);
    ApplyStealth(set, player);
    // Comes last, because the steps above can give parts a visible colour again. Stealth goes back
    // to 1, and colorMount is left as it is.
    if (set.hideEntirePlayer) {
        set.stealth = 1;
        RecolorBody(set, Hidden);
        Recolor(set, kArmor, Hidden);
        Recolor(set, kGlows, Hidden);
    }
}

} // namespace sod
