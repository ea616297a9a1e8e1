// Trousers, shoes and coat tails, standing and sitting.
#include "base/utils/AnyOf.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/LocalUserGameState.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

namespace Body = ArmorIDs::Body;
namespace Legs = ArmorIDs::Legs;
namespace Shoe = ArmorIDs::Shoe;

/// Body armour that reaches below the waist, and the leg sheet that holds its lower half.
struct LongCoat {
    int body;
    int male;
    // A coat with one sheet for both leaves this out and gets the male one.
    int female = male;
};

constexpr LongCoat kLongCoats[] = {
    {Body::RainCoat, Legs::RaincoatMaleBodyExtension, Legs::RaincoatFemaleBodyExtension},
    {Body::TikiShirt, Legs::TikiShirtBodyExtensionMale, Legs::TikiShirtBodyExtensionFemale},
    {Body::QuillansBreastplate, Legs::QuillanBreastplateBodyExtension},
    {Body::GhostShirt, Legs::GhostShirt},
    {Body::WitchDress, Legs::WitchDressBodyExtension},
    {Body::BeeBreastplate, Legs::BeeBreastplateBodyExtension},
    {Body::GladiatorBreastplate, Legs::GladiatorBreastplateBodyExtension},
    {Body::ObsidianLongcoat, Legs::ObsidianLongcoatBodyExtension},
    {Body::AncientBattleArmor, Legs::ForbiddenArmorBodyExtension},
    {Body::ApprenticeRobe, Legs::ApprenticeRobeExtension},
    {Body::SquirePlating, Legs::SquirePlatingExtension},
    {Body::HuntressJerkin, Legs::HuntressJerkinExtension},
    {Body::ApprenticeDark, Legs::ApprenticeDarkBodyExtension},
    {Body::ShinobiInfiltrator, Legs::ShinobiInfiltratorBodyExtension},
    {Body::DabbetShirt, Legs::DabbetPantsCoat},
    {Body::Maid, Legs::MaidBodyExtensionMale, Legs::MaidBodyExtensionFemale},
    {Body::MaidAlt, Legs::MaidAltBodyExtensionMale, Legs::MaidAltBodyExtensionFemale},
    {Body::PrettyPinkDress, Legs::PrettyPinkDressSkirt},
    {Body::OrvellShirt, Legs::OrvellShirtExtensionMale, Legs::OrvellShirtExtensionFemale},
    {Body::DravinSunDress, Legs::DravinSunDressExtension},
    {Body::RoninShirt, Legs::RoninShirtExtension},
    {Body::TimelessTravelerRobe, Legs::TimelessTravelerRobeExtension},
};

// Legs on this list replace the whole foot, so the shoe layer draws nothing with them.
bool ShouldOverrideLegs_CheckPants(const Player& player) {
    return IsAnyOf(player.legs,
                   {Legs::CreeperPants, Legs::MermaidTail, Legs::SillySunflowerBottoms, Legs::DjinnsCurse, Legs::Lamia,
                    Legs::MoonLordLegs, Legs::TimelessTravelerBottom, Legs::CapricornTail, Legs::RoyalDressBottom});
}

bool ShouldOverrideLegs_CheckShoes(const Player& player) {
    return player.shoe == Shoe::FrogLeg;
}

/// Frog legs show instead of anything but a robe.
bool ShowsLegArmor(const Player& player) {
    // Shoes are drawn in a layer of their own, so frog legs without a robe only have to suppress
    // the armour here.
    return IsWorn(player.legs, Legs::Count) && (!ShouldOverrideLegs_CheckShoes(player) || player.wearsRobe);
}

/// How a leg sprite is cut for sitting: rows of thigh that each step forward, then the shins in one piece.
struct SittingCut {
    // Where the first thigh row starts, in pixels from the top of the leg frame.
    int top;
    // How much further forward each row lies than the one above it; 0 lets the cloth hang
    // straight.
    int step;
    // The y in the sheet of the pose that is cut up, which need not be the player's current one.
    int frameY;
    int thighRows = 2;
    // How far forward row 0 lies. The default reads `step`, so `step` has to be declared before
    // it.
    int shift = step;
    // Added to every row but the first, which opens a gap between the waist and the rest.
    int extraShift = 0;
    // Moves the whole sprite down. The pieces are laid over one another at one height, so each
    // thigh row raises the shins by 2 pixels; a robe's drop of 4 makes up for its two rows.
    int drop = 0;
};

SittingCut CutForSitting(const Player& player) {
    // Cloth and tails are cut from the jump pose: with frames 56 high, this is y 280.
    const int drapedY = kJumpPose * player.legFrame.Height;
    const bool robed =
        player.wearsRobe && !IsAnyOf(player.legs, {Legs::GiFemaleExtension, Legs::GypsyRobeMaleExtension,
                                                   Legs::GypsyRobeFemaleExtension, Legs::GiMaleExtension});
    SittingCut cut = robed ? SittingCut{.top = 6, .step = 0, .frameY = drapedY, .drop = 4}
                           : SittingCut{.top = 42, .step = 2, .frameY = player.legFrame.Y};
    const bool pinkDress = player.body == Body::PrettyPinkDress &&
                           IsAnyOf(player.legs, {Legs::PrettyPinkDressPantsMale, Legs::PrettyPinkDressPantsFemale});

    // These return a new cut but carry over the drop found so far: a tail drops by 4, or by 8 when
    // the player also counts as robed.
    if (IsAnyOf(player.legs, {Legs::MermaidTail, Legs::Lamia, Legs::CapricornTail})) {
        return {.top = 6, .step = 0, .frameY = drapedY, .drop = cut.drop + 4};
    }
    if (IsAnyOf(player.legs, {Legs::GraduationGownBlueExtension, Legs::GraduationGownMaroonExtension,
                              Legs::GraduationGownBlackExtension})) {
        // Four thigh rows from a shift of -6 lie at -6, -4, -2 and 0, and the shins at 2.
        return {.top = 6, .step = 2, .frameY = player.legFrame.Y, .thighRows = 4, .shift = -6, .drop = cut.drop + 4};
    }
    if (player.legs == Legs::QuenmarsSkirt || pinkDress) {
        // With the step of 2 of ordinary trousers, the rows now lie at -2, 2 and 4 instead of 2, 4
        // and 6.
        cut.shift = -2;
        cut.extraShift = 2;
        cut.drop += pinkDress ? 2 : 0;
    }
    return cut;
}

void AddLegs(PlayerDrawSet& set, bool sitting, const Asset<Texture2D>& texture, Color color, int shader = 0) {
    if (sitting) {
        DrawSittingLegs(set, texture, color, shader);
    } else {
        set.Add(texture, OnLegs(set), color, shader);
    }
}

void AddLegArmor(PlayerDrawSet& set, bool sitting) {
    // The id indexes the table unchecked, so callers first make sure of it with `ShowsLegArmor`.
    const auto& armor = TextureAssets::ArmorLeg[set.drawPlayer->legs];
    const SpritePlacement standing = OnLegs(set).Moved(set.legsOffset);
    if (sitting) {
        DrawSittingLegs(set, armor, set.colorArmorLegs, set.cLegs);
    } else {
        set.Add(armor, standing, set.colorArmorLegs, set.cLegs);
    }
    // -1 stands for armour without a glow.
    if (set.legsGlowMask == -1) {
        return;
    }

    const auto& glow = TextureAssets::GlowMask[set.legsGlowMask];
    if (sitting) {
        DrawSittingLegs(set, glow, set.legsGlowColor, set.cLegs, true);
    } else if (set.legsGlowMask == GlowMaskID::VoskTheGreatGreaves) {
        // Two copies, each with a shake of its own, make the glow shimmer around the armour. The
        // sitting branch gets its shake inside `DrawSittingLegs`.
        set.Add(glow, standing.Moved(GlowJitter()), set.legsGlowColor, set.cLegs);
        set.Add(glow, standing.Moved(GlowJitter()), set.legsGlowColor, set.cLegs);
    } else {
        set.Add(glow, standing, set.legsGlowColor, set.cLegs);
    }
}

/// The whirlwind that a djinn has for legs.
void AddDjinnTail(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // True while the leg frame is the second row of its sheet, outside the menu. It selects the
    // left column of the whirlwind and a faster animation.
    const bool airborne = player.legFrame.Y == player.legFrame.Height && !Main::gameMenu();
    // Eight frames lie 26 apart and are 24 high. A counter of 10 gives frame 3 at y 78 in the left
    // column, where frames last 3 counts, and frame 2 at y 52 in the right one, where they last 4.
    const Rectangle frame(airborne ? 0 : 18, player.miscCounter / (airborne ? 3 : 4) % 8 * 26, 16, 24);
    // A body frame without height skips the headgear table, because finding the pose divides by
    // that height.
    const float height =
        12 - (player.bodyFrame.Height == 0 ? 0 : HeadgearOffset(player).Y) - (player.gravDir == -1 ? 6 : 0);
    // The factor for y is 1 in normal gravity and 0 upside down, so this is the edge of the hitbox
    // that touches the ground. The origin below does the reverse, top or bottom of the frame, so
    // the whirlwind hangs from the waist towards that edge.
    const Vector2 feet = ScreenCorner(set) + player.Size() * Vector2(0.5f, 0.5f + 0.5f * player.gravDir);
    const Vector2 position = feet + Vector2(0, -height * player.gravDir + (set.isSitting ? set.seatYOffset : 0)) +
                             player.legPosition + set.legsOffset;
    set.Add(TextureAssets::Extra[ExtrasID::DjinnsCurse],
            {position.Floor(), frame, player.legRotation, frame.Size() * Vector2(0.5f, 0.5f - 0.5f * player.gravDir)},
            set.colorArmorLegs, set.cLegs);
}

void DrawPlayer_14_2_GlassSlipperSparkles(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // Afterimages have a shadow above 0 and shed no sparkles.
    if (set.shadow != 0) {
        return;
    }
    MaybeSparkle(set, 60, Vector2(0, 16) * player.Directions(), {20, 8}, player.cShoe);
    if (player.velocity.X != 0) {
        // A walking player sheds more, from a narrow box slightly behind the feet.
        MaybeSparkle(set, 10, Vector2(-2, 16) * player.Directions(), {6, 8}, player.cShoe);
    }
}

void DrawSittingLongCoats(PlayerDrawSet& set, int coat) {
    SpritePlacement at = OnLegs(set).Moved(set.legsOffset + Vector2(2 * set.drawPlayer->direction, 0));
    if (coat != Legs::ObsidianLongcoatBodyExtension && coat != Legs::DabbetPantsCoat) {
        // Most coats show the jump pose when seated; the two named above keep the current leg
        // pose.
        at.source.Y = kJumpPose * at.source.Height;
    }
    set.Add(TextureAssets::ArmorLeg[coat], at, set.colorArmorBody, set.cBody);
}

} // namespace

bool IsBottomOverridden(const PlayerDrawSet& set) {
    return ShouldOverrideLegs_CheckPants(*set.drawPlayer) || ShouldOverrideLegs_CheckShoes(*set.drawPlayer);
}

// Folds a standing leg sprite into a sitting one. The frame is cut into thigh rows of 2 pixels and
// one piece for the shins, and all of them are drawn at the same height, moved only forwards. For
// a frame 56 high with the ordinary cut, the shins are y 46 to 56, moved 6 forward, and the thigh
// rows at 44 and 42 are moved 4 and 2.
void DrawSittingLegs(PlayerDrawSet& set, const Asset<Texture2D>& texture, Color color, int shader, bool isGlow) {
    const Player& player = *set.drawPlayer;
    const SittingCut cut = CutForSitting(player);
    SpritePlacement hip = OnLegs(set).Moved(set.legsOffset + Vector2(0, set.seatYOffset + cut.drop + cut.top));
    if (isGlow && player.legs == Legs::VoskTheGreatGreaves) {
        // Shaken once before the loop, so that the strips of one glow stay together.
        hip.position += GlowJitter();
    }

    // Runs from the shins up to the waist, so that each upper row covers the piece below it.
    for (int row = cut.thighRows; row >= 0; row--) {
        const int top = cut.top + 2 * row;
        const int height = row == cut.thighRows ? player.legFrame.Height - top : 2;
        const int forward = cut.shift + cut.step * row + (row > 0 ? cut.extraShift : 0);
        const Rectangle strip(player.legFrame.X, cut.frameY + top, player.legFrame.Width, height);
        set.Add(texture, hip.Moved({player.direction * forward, 0}).Showing(strip), color, shader);
    }
}

void DrawPlayer_01_2_VaskelsCloak(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (player.legs == Legs::VaskelsLeggings && !set.isSitting && !player.invis && ShowsLegArmor(player)) {
        set.Add(TextureAssets::Extra[ExtrasID::VaskelCloak], OnLegs(set), set.colorArmorLegs, set.cLegs);
    }
}

void DrawPlayer_13_Leggings(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (player.legs == Legs::GhostShirt || player.invis) {
        return;
    }
    // Moon Lord legs keep their standing sprite in a seat.
    const bool sitting = set.isSitting && player.legs != Legs::MoonLordLegs;
    // Comes before the test for ordinary armour, which would accept this id too. On a mount the
    // whirlwind is left out and nothing takes its place.
    if (player.legs == Legs::DjinnsCurse) {
        if (!player.mount.Active()) {
            AddDjinnTail(set);
        }
    } else if (ShowsLegArmor(player)) {
        AddLegArmor(set, sitting);
    } else if (!ShouldOverrideLegs_CheckShoes(player)) {
        AddLegs(set, sitting, TextureAssets::Players(set.skinVar, PlayerTextureID::Pants), set.colorPants);
        AddLegs(set, sitting, TextureAssets::Players(set.skinVar, PlayerTextureID::Shoes), set.colorShoes);
    }
}

void DrawPlayer_14_Shoes(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const int shoe = player.shoe;
    // An id of 0 means no shoes.
    if (!IsWorn(shoe, Shoe::Count) || ShouldOverrideLegs_CheckPants(player)) {
        return;
    }
    const bool fiery = shoe == Shoe::FlameWakerBoots || shoe == Shoe::HellfireTreads;
    // Shoes take the light colour of the leg armour but a dye of their own, and the two fiery
    // pairs use a separate dye slot.
    AddLegs(set, set.isSitting, TextureAssets::AccShoes[shoe], set.colorArmorLegs, fiery ? set.cFlameWaker : set.cShoe);
    if (!set.isSitting && (shoe == Shoe::GlassSlipperMale || shoe == Shoe::GlassSlipperFemale)) {
        DrawPlayer_14_2_GlassSlipperSparkles(set);
    }
}

void DrawPlayer_15_SkinLongCoat(PlayerDrawSet& set) {
    const bool hasTails =
        IsAnyOf(set.skinVar, {PlayerVariantID::MaleCoat, PlayerVariantID::FemaleCoat, PlayerVariantID::MaleDress});
    // These tails belong to the character's own clothes, so body armour replaces them.
    if (hasTails && !IsWorn(set.drawPlayer->body, Body::Count) && !set.drawPlayer->invis) {
        AddLegs(set, set.isSitting, TextureAssets::Players(set.skinVar, PlayerTextureID::Extra), set.colorShirt);
    }
}

void DrawPlayer_16_ArmorLongCoat(PlayerDrawSet& set) {
    const auto row = std::ranges::find(kLongCoats, set.drawPlayer->body, &LongCoat::body);
    if (row == std::end(kLongCoats)) {
        return;
    }
    const int coat = set.drawPlayer->Male() ? row->male : row->female;
    // The sheet comes from the table and not from the legs that the player wears, so it is
    // requested here before it is drawn.
    Main::LoadArmorLegs(coat);
    // The pink skirt is drawn in its standing form even in a seat.
    if (set.isSitting && coat != Legs::PrettyPinkDressSkirt) {
        DrawSittingLongCoats(set, coat);
    } else {
        set.Add(TextureAssets::ArmorLeg[coat], OnLegs(set), set.colorArmorBody, set.cBody);
    }
}

} // namespace sod::PlayerDrawLayers
