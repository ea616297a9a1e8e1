/*
 * Decides which after-images, outlines, step sounds and lights go with a player's armour, mount
 * and dash. Three functions each return a bit mask, and SetArmorEffectVisuals joins the masks and
 * spreads them over the player's flags. ChooseArmorEffects clears those flags first and then
 * settles the traits tied to whole sets. UpdateArmorLights stands apart: it looks up a colour for
 * each worn piece and casts the light straight away.
 */
#include "content/ids/ArmorIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "game/entities/Item.h"
#include "game/player/movement/Body.h"
#include "game/player/movement/Movement.h"
#include "game/player/simulation/Appearance.h"
#include "game/player/simulation/Outfits.h"
#include "game/world/light/Lighting.h"

namespace sod {
namespace Outfit {
namespace {

// Each value is a separate bit, so the effects of several sources can be joined with a bitwise or.
enum Effect {
    Shadow = 1,
    ShadowSubtle = 2,
    Outlines = 4,
    ShadowVarns = 8,
    ShadowBasilisk = 16,
    OutlinesForbidden = 32,
    ShadowEOCShield = 64
};

struct SetEffects {
    Set set;
    int effects;
};

// Every row that matches adds its effects, so the order of rows does not matter and a player who
// fits two rows gets both.
constexpr SetEffects kSetEffects[] = {
    {{Head::QuillansHelmet, Body::QuillansBreastplate, Legs::QuillansLeggings}, ShadowSubtle | Outlines},
    {{Head::SpookyHelmet, Body::SpookyBreastplate, Legs::SpookyLeggings}, ShadowSubtle | Outlines},
    {{Head::TessalsMask, Body::TessalsBreastplate, Legs::TessalsLeggings}, Shadow | ShadowSubtle},
    {{Head::GarricksHelmet, Body::GarricksBreastplate, Legs::GarricksLeggings}, Shadow | ShadowSubtle},
    {{Head::VaskelsHelmet, Body::VaskelsBreastplate, Legs::VaskelsLeggings}, Shadow | ShadowSubtle},
    {{Head::CorvinsHelmet, Body::CorvinsBreastplate, Legs::CorvinsLeggings}, Shadow | ShadowSubtle},
    {{Head::VarnsHelmet, Body::VarnsBreastplate, Legs::VarnsGreaves}, ShadowSubtle | Outlines | ShadowVarns},
    {{{Head::ShroomiteHeadgear, Head::ShroomiteHelmet}, Body::ShroomiteBreastplate, Legs::ShroomiteLeggings}, Shadow},
    {{{Head::ChlorophyteMask, Head::ChlorophyteHeadgear}, Body::ChlorophytePlateMail, Legs::ChlorophyteGreaves},
     ShadowSubtle},
    {{Head::AncientBattleArmor, Body::AncientBattleArmor, Legs::AncientBattleArmor}, ShadowVarns | OutlinesForbidden},
    {{Head::SolarFlareHelmet, Body::SolarFlareBreastplate, Legs::SolarFlareLeggings}, Shadow | Outlines},
    {{Head::VortexHelmet, Body::VortexBreastplate, Legs::VortexLeggings}, Shadow},
    {{Head::NebulaHelmet, Body::NebulaBreastplate, Legs::NebulaLeggings}, Outlines | ShadowVarns},
    {{kAnything, Body::DabbetShirt, Legs::DabbetPants}, Shadow},
    {kShadow, Shadow},
    {kAncientShadow, Shadow},
    {kAncientCobalt, Shadow},
    {{Head::NecroHelmet, Body::NecroBreastplate, Legs::NecroGreaves}, Shadow},
    {{Head::NinjaHood, Body::NinjaShirt, Legs::NinjaPants}, Shadow},
    {{Head::StardustHelmet, Body::StardustPlate, Legs::StardustLeggings}, Outlines},
    {{{Head::CobaltHat, Head::CobaltMask}, Body::CobaltBreastplate, Legs::CobaltLeggings}, Shadow},
    {{{Head::AdamantiteHeadgear, Head::AdamantiteMask}, Body::AdamantiteBreastplate, Legs::AdamantiteLeggings},
     Outlines},
    {kRune, Outlines},
};

bool ShowsSecretOutfit(const Player& player) {
    constexpr int kSecretDye = 30;
    // All three armour dyes must match as well as the pieces; the same armour in other dyes gets
    // nothing from this test.
    return Set{Head::GoldHelmet, Body::FrostBreastplate, Legs::FrostLeggings}.IsShownBy(player) &&
           player.dye[0].dye == kSecretDye && player.dye[1].dye == kSecretDye && player.dye[2].dye == kSecretDye;
}

int EffectsOfArmor(const Player& player) {
    // Hallowed armour is tested by its own function and not by a row, so its effects are the
    // starting value that the table adds to.
    int effects = ShowsHallowed(player) || ShowsSecretOutfit(player) ? Shadow | Outlines : 0;
    for (const SetEffects& row : kSetEffects) {
        if (row.set.IsShownBy(player)) {
            effects |= row.effects;
        }
    }
    return effects;
}

int EffectsOfMount(const Player& player) {
    switch (player.mount.Type()) {
    case MountID::Slime:
        // The slime leaves a trail only in the air, and not while its high jump is suppressed.
        return Motion::IsAirborne(player) && !Motion::SlimeDontHyperJump(player) ? Shadow : 0;
    case MountID::Unicorn:
    case MountID::PirateShip:
    case MountID::SpookyWood:
        return Motion::IsCharging(player) ? Shadow : 0;
    case MountID::Basilisk:
        return Motion::IsCharging(player) ? ShadowBasilisk : 0;
    case MountID::DarkMageBook:
        return Outlines | Shadow;
    default:
        return 0;
    }
}

int EffectsOfDash(const Player& player) {
    // A shield dash hides the ordinary one: with eocDash above zero, dashDelay is not looked at.
    if (player.eocDash > 0) {
        return ShadowEOCShield;
    }
    return player.dashDelay < 0 ? Shadow : 0;
}

void ChooseSetTraits(Player& player) {
    const bool spectreHead = player.head == Head::SpectreMask || player.head == Head::SpectreHood;
    // Assigned outright, so it turns false as soon as a piece is taken off or the player is a
    // display doll. The two armour flags below are only ever raised here, which keeps a true value
    // set earlier in the tick.
    player.socialGhost = !player.isDisplayDollOrInanimate && spectreHead && player.body == Body::SpectreRobe &&
                         player.legs == Legs::SpectrePants;
    player.spiderArmor |= Set{Head::SpiderMask, Body::SpiderBreastplate, Legs::SpiderGreaves}.IsShownBy(player);
    player.turtleArmor |= Set{Head::TurtleHelmet, Body::TurtleScaleMail, Legs::TurtleLeggings}.IsShownBy(player);

    // The order matters: the default sound is restored first, the armour changes may replace it,
    // and the curse comes last so that it overrides both.
    player.hermesStepSound = {.IntendedCooldown = 9, .SoundType = SoundID::Run, .SoundStyle = -1};
    player.ApplyArmorSoundAndDustChanges();
    if (player.legs == Legs::DjinnsCurse) {
        player.hermesStepSound = {.IntendedCooldown = 6, .SoundType = SoundID::Item, .SoundStyle = 24};
    }
}

// Marks a piece that has no glow in a row. It has to differ from any value the player's head, body
// or legs can hold, or GlowOf would match the row by mistake.
constexpr int kNone = -2;

// A row lists pieces that share a colour, but each piece is looked up by itself, so one worn alone
// still glows.
struct Glow {
    int head;
    int body;
    int legs;
    Vector3 color;
};

constexpr Vector3 kStardustGlow{0.9f, 0.9f, 0.7f};

constexpr Glow kGlows[] = {
    {Head::MiningHelmet, kNone, kNone, {0.92f, 0.8f, 0.65f}},
    {Head::VortexHelmet, Body::VortexBreastplate, Legs::VortexLeggings, {0, 0.36f, 0.4f}},
    {Head::NebulaHelmet, Body::NebulaBreastplate, Legs::NebulaLeggings, {0.4f, 0.16f, 0.36f}},
    {Head::SolarFlareHelmet, Body::SolarFlareBreastplate, Legs::SolarFlareLeggings, {0.5f, 0.25f, 0.05f}},
    {Head::HiTekSunglasses, kNone, kNone, {0.1f, 0.2f, 0.3f}},
    {Head::StardustHelmet, kNone, kNone, kStardustGlow},
    {Head::ApprenticeDark, Body::ApprenticeDark, kNone, {0.2f, 0.4f, 0.8f}},
    {Head::UltraBrightHelmet, kNone, kNone, {0.7f, 0.95f, 0.82f}},
};

// The member pointer chooses which column to search, so one function serves head, body and legs.
// The first match wins, and a piece without a row gives black, which UpdateArmorLights treats as
// no light.
Vector3 GlowOf(int piece, int Glow::* part) {
    const auto found = std::ranges::find(kGlows, piece, part);
    return found != std::end(kGlows) ? found->color : Vector3();
}

} // namespace
} // namespace Outfit

// The look is read from `drawPlayer` and written to `player`; ChooseArmorEffects passes the same
// player for both.
void SetArmorEffectVisuals(Player& player, const Player& drawPlayer) {
    const int effects =
        Outfit::EffectsOfArmor(drawPlayer) | Outfit::EffectsOfMount(drawPlayer) | Outfit::EffectsOfDash(drawPlayer);
    const auto has = [effects](Outfit::Effect effect) { return (effects & effect) != 0; };
    // Being stoned or stealthed hides only the plain shadow, the subtle shadow and the outlines.
    // The four flags after them follow the mask regardless.
    const bool inPlainSight = !drawPlayer.stoned && drawPlayer.stealth == 1;
    player.armorEffectDrawShadow = inPlainSight && has(Outfit::Shadow);
    player.armorEffectDrawShadowSubtle = inPlainSight && has(Outfit::ShadowSubtle);
    player.armorEffectDrawOutlines = inPlainSight && has(Outfit::Outlines);
    player.armorEffectDrawShadowVarns = has(Outfit::ShadowVarns);
    player.armorEffectDrawShadowBasilisk = has(Outfit::ShadowBasilisk);
    player.armorEffectDrawOutlinesForbidden = has(Outfit::OutlinesForbidden);
    player.armorEffectDrawShadowEOCShield = has(Outfit::ShadowEOCShield);
    // Joined instead of assigned, so a true value already on the player stays even when the drawn
    // head is a different one.
    player.quenmarDarkness |= drawPlayer.head == ArmorIDs::Head::RoninHat;
}

void ChooseArmorEffects(Player& player) {
    for (bool* effect : {&player.socialIgnoreLight, &player.socialShadowRocketBoots, &player.armorEffectDrawShadow,
                         &player.armorEffectDrawShadowSubtle, &player.armorEffectDrawOutlines,
                         &player.armorEffectDrawShadowVarns, &player.armorEffectDrawShadowBasilisk,
                         &player.armorEffectDrawOutlinesForbidden, &player.armorEffectDrawShadowEOCShield}) {
        *effect = false;
    }
    // Dolls keep the cleared flags, so they show no after-images or outlines, but they still go
    // through the set traits below.
    if (!player.isDisplayDollOrInanimate) {
        SetArmorEffectVisuals(player, player);
    }
    Outfit::ChooseSetTraits(player);
}

void UpdateArmorLights(const Player& player) {
    if (player.vortexStealthActive) {
        return;
    }
    // Every piece of stardust armour shines from the head.
    const bool stardust =
        player.body == ArmorIDs::Body::StardustPlate || player.legs == ArmorIDs::Legs::StardustLeggings;
    // Stardust body and legs have no rows of their own, so they yield black here and the set gives
    // one light, not three.
    const Array colors{stardust ? Outfit::kStardustGlow : Outfit::GlowOf(player.head, &Outfit::Glow::head),
                       Outfit::GlowOf(player.body, &Outfit::Glow::body),
                       Outfit::GlowOf(player.legs, &Outfit::Glow::legs)};
    // Moves the point 8 pixels from the middle towards the facing side: a width of 20 gives 18
    // facing right and 2 facing left. The body's point below stays at +8 either way.
    const int ahead = player.width / 2 + 8 * player.direction;
    const Array points{Vector2(ahead, 2), Vector2(player.width / 2 + 8, player.height / 2),
                       Vector2(ahead, 0.75f * player.height)};

    for (int part = 0; part < colors.Length(); part++) {
        if (colors[part] != Vector3()) {
            // Pieces of one colour strengthen each other: one match gives 1, two give 1.5 and
            // three give 2, so each of the three lights of a full Vortex set shines at double
            // strength. Black never reaches this count.
            const float strength = 0.5f + 0.5f * ToFloat(std::ranges::count(colors, colors[part]));
            // Turned along with the body, so the lights stay on their pieces while the player is
            // rotated.
            Lighting::AddLight(player.position +
                                   points[part].RotatedBy(ToDouble(player.fullRotation), player.fullRotationOrigin),
                               colors[part] * strength);
        }
    }
}

} // namespace sod
