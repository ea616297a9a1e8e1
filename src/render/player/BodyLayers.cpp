// Skin, torso and arms, bare or under body armour.
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorIDs.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

namespace Body = ArmorIDs::Body;
namespace Piece = PlayerTextureID;

// The order matters. DrawCompositeArmorPiece treats whatever comes after FrontShoulder as an
// accessory, without glow or trimmings, so a new body part belongs before the two accessories and
// a new accessory after FrontShoulder.
enum class CompositePlayerDrawContext {
    BackShoulder,
    BackArm,
    Torso,
    FrontArm,
    FrontShoulder,
    FrontArmAccessory,
    BackArmAccessory,
};
using Context = CompositePlayerDrawContext;

/// A composite sheet holds the glow of each cell this far below it.
constexpr int kGlowRowOffset = 224;
constexpr Color kApprenticeFlame(100, 100, 100, 0);

bool Armored(const Player& player) {
    return IsWorn(player.body, Body::Count);
}

/// The two transformations are the player's own body, and vanish with it.
bool IsArmorDrawnWhenInvisible(int body) {
    return body != Body::Werewolf && body != Body::Merfolk;
}

// Invisibility hides skin and clothes but not ordinary armour. Code that draws skin next to armour
// therefore has to test `invis` for itself.
bool ShowsArmor(const Player& player) {
    return !player.invis || IsArmorDrawnWhenInvisible(player.body);
}

void AddPiece(PlayerDrawSet& set, int piece, const SpritePlacement& at, Color color, int shader = 0) {
    set.Add(TextureAssets::Players(set.skinVar, piece), at, color, shader);
}

void AddSkin(PlayerDrawSet& set, int piece, const SpritePlacement& at) {
    AddPiece(set, piece, at, set.colorBodySkin, set.skinDyePacked);
}

// The undershirt goes in first so that the shirt lies over it; AddSleeves keeps the same order.
void AddShirts(PlayerDrawSet& set, const SpritePlacement& at) {
    AddPiece(set, Piece::Undershirt, at, set.colorUnderShirt);
    AddPiece(set, Piece::Shirt, at, set.colorShirt);
}

void AddSleeves(PlayerDrawSet& set, const SpritePlacement& at) {
    AddPiece(set, Piece::ArmUndershirt, at, set.colorUnderShirt);
    AddPiece(set, Piece::ArmShirt, at, set.colorShirt);
}

/// The floating tube's sheet has its back half above its front half.
void AddFloatingTube(PlayerDrawSet& set, const SpritePlacement& torso, int half) {
    // Half 0 is added before the torso's skin and half 1 after its clothes or armour, so the body
    // stands inside the tube. Half 1 reads the sheet one pose height further down.
    if (set.drawFloatingTube) {
        set.Add(TextureAssets::Extra[ExtrasID::FloatingTube],
                torso.Showing({0, half * kPoseHeight, kPoseWidth, kPoseHeight}), set.floatingTubeColor,
                set.cFloatingTube);
    }
}

/// The hose of this helmet hangs over the front shoulder.
void AddFloretTube(PlayerDrawSet& set) {
    // Reached from the front shoulder whether that is armoured or bare, because the helmet can be
    // worn without body armour. The placement comes from the head, not the shoulder, so the hose
    // stays attached to the helmet.
    if (set.drawPlayer->head == ArmorIDs::Head::FloretProtectorHelmet) {
        const SpritePlacement helmet = OnHead(set).Moved(set.helmetOffset);
        set.Add(TextureAssets::Extra[ExtrasID::FloretProtectorFrontTube], helmet, set.colorArmorHead, set.cHead);
        set.Add(TextureAssets::GlowMask[GlowMaskID::FloretProtectorFrontTube], helmet, set.headGlowColor, set.cHead);
    }
}

void AddApprenticeFlames(PlayerDrawSet& set, const Asset<Texture2D>& texture, const SpritePlacement& arm) {
    if (set.drawPlayer->body != Body::ApprenticeDark) {
        return;
    }
    // Whole-number division holds the seed for four counts: 8 to 11 all give 2, and 12 gives 3.
    // The flames then change at a quarter of the counter's pace.
    auto seed = static_cast<uint64_t>(set.drawPlayer->miscCounter / 4);
    for (int i = 0; i < 4; i++) {
        set.Add(texture, arm.Moved(FlameFlicker(seed, 10)), kApprenticeFlame, set.cBody);
    }
}

/// One cell of a composite sheet, and with body armour the glow and trimmings of that cell.
void DrawCompositeArmorPiece(PlayerDrawSet& set, Context context, const Asset<Texture2D>& texture,
                             const SpritePlacement& at, int shader) {
    set.Add(texture, at, set.colorArmorBody, shader);
    // Accessories stop here. What follows reads the glow rows of a body sheet and adds trimmings
    // that belong to body armour or the helmet.
    if (context > Context::FrontShoulder) {
        return;
    }

    // Only the source moves. Position, origin and rotation stay those of the cell, so the glow
    // lands exactly on the armour it belongs to, even on a turned arm.
    SpritePlacement glow = at;
    glow.source.Y += kGlowRowOffset;
    // Shoulders share the glow colour of the arms; the torso alone has its own. A transparent
    // colour means that there is no glow to draw.
    const Color glowColor = context == Context::Torso ? set.bodyGlowColor : set.armGlowColor;
    // This armour's glow is drawn twice, each copy with a jitter of its own.
    if (glowColor != Color::Transparent && set.drawPlayer->body == Body::VoskTheGreatArmor) {
        set.Add(texture, glow.Moved(GlowJitter()), glowColor, shader);
        set.Add(texture, glow.Moved(GlowJitter()), glowColor, shader);
    } else if (glowColor != Color::Transparent) {
        set.Add(texture, glow, glowColor, shader);
    }

    // The flames are cut from the glow cell, and are added even when the glow colour is
    // transparent.
    if (context == Context::FrontArm) {
        AddApprenticeFlames(set, texture, glow);
    } else if (context == Context::FrontShoulder) {
        AddFloretTube(set);
    }
}

// The body slot is used as an index without a check, so callers must have established Armored
// first.
void AddArmorCell(PlayerDrawSet& set, Context context, const SpritePlacement& at) {
    DrawCompositeArmorPiece(set, context, TextureAssets::ArmorBodyComposite[set.drawPlayer->body], at, set.cBody);
}

// The resting pivot of the back arm, measured for an unmirrored player: 6 across and 2 down. Each
// part changes sign when the drawing is flipped along its axis. GetCompositeOffset_FrontArm works
// alike but ignores vertical flips, having no vertical part.
Vector2 GetCompositeOffset_BackArm(const PlayerDrawSet& set) {
    return {set.FlippedAcross() ? -6 : 6, set.FlippedDown() ? -2 : 2};
}

Vector2 GetCompositeOffset_FrontArm(const PlayerDrawSet& set) {
    return {set.FlippedAcross() ? 5 : -5, 0};
}

/// The point that whatever is aimed turns about.
Vector2 AimHinge(const PlayerDrawSet& set) {
    return {set.FlippedAcross() ? 2 : -2, set.FlippedDown() ? -3 : 3};
}

/// The cell stays where it is, but turns about the shoulder.
SpritePlacement Hinged(SpritePlacement at, Vector2 shoulder, float rotation) {
    // Adding the same vector to position and origin cancels out while nothing turns: a cell at 100
    // with origin 20 starts at 80, and with a shoulder of 6 it starts at 106 - 26, again 80. Once
    // rotated, that shared point is what stays still. Changing one without the other would shift
    // the arm.
    at.position += shoulder;
    at.origin += shoulder;
    at.rotation += rotation;
    return at;
}

void AddFootball(PlayerDrawSet& set, Vector2 arm) {
    const Player& player = *set.drawPlayer;
    // The frame below is measured from the texture, so the texture has to be loaded before it is
    // read.
    Main::LoadProjectile(ProjectileID::Football);
    const auto& texture = TextureAssets::Projectile[ProjectileID::Football];
    const Rectangle frame = Utils::Frame(texture, 1, 4);
    // Both the offset and the tilt of an eighth of a turn are mirrored with the player. The origin
    // is the middle of the frame, so the ball turns about its own centre.
    set.Add(texture,
            {arm + Vector2(-2, 4) * player.Directions(), frame,
             player.bodyRotation + player.direction * MathHelper::PiOver4, frame.Size() / 2, Vector2(0.8f)},
            set.colorArmorBody);
}

SpritePlacement OnBackArm(const PlayerDrawSet& set) {
    const Vector2 hinge = set.backArmAims ? AimHinge(set) : GetCompositeOffset_BackArm(set);
    SpritePlacement arm = Hinged(OnTorso(set, set.compBackArmFrame), hinge, set.compositeBackArmRotation);
    // Reach is taken from the origin, not added to the position, so the arm slides along its own
    // turned axis. With a reach of 4 the cell starts 4 pixels further right before turning, or 4
    // further left when mirrored.
    arm.origin.X -= set.FlippedAcross() ? -set.backHandReach : set.backHandReach;
    return arm;
}

/// `addShoulder` and `addBalloons` run where those lie between the layers of the arm.
void AddBackArm(PlayerDrawSet& set, const SpritePlacement& arm, const std::function<void()>& addShoulder,
                const std::function<void()>& addBalloons) {
    const Player& player = *set.drawPlayer;
    // Tests `invis` itself because the armoured branch below calls it for players whose armour
    // shows while their skin must not.
    const auto addBareArm = [&] {
        if (!player.invis && !set.hidesTopSkin) {
            AddSkin(set, Piece::ArmSkin, arm);
            AddSkin(set, Piece::Hands, arm);
        }
    };

    // Where skin goes depends on what the armour leaves bare. With the whole arm missing from it,
    // skin is laid under the armour; with only the hand missing, skin is added on top. The second
    // test excludes `missingArm` so that the arm isn't drawn twice.
    if (Armored(player)) {
        if (set.missingArm) {
            addBareArm();
        }
        if (ShowsArmor(player)) {
            addShoulder();
            addBalloons();
            AddArmorCell(set, Context::BackArm, arm);
        }
        if (set.missingHand && !set.missingArm) {
            addBareArm();
        }
    } else if (!player.invis) {
        // Without armour the balloons pass between undershirt and shirt sleeve. `addShoulder`
        // isn't called here, since DrawPlayer_17_TorsoComposite adds the shoulder of a clothed
        // body.
        addBareArm();
        AddPiece(set, Piece::ArmUndershirt, arm, set.colorUnderShirt);
        addBalloons();
        AddPiece(set, Piece::ArmShirt, arm, set.colorShirt);
    }

    // Outside both branches, so a worn glove is drawn over bare and armoured arms alike, and also
    // on an invisible player.
    if (IsWorn(player.handoff, ArmorIDs::HandOff::Count)) {
        DrawCompositeArmorPiece(set, Context::BackArmAccessory, TextureAssets::AccHandsOffComposite[player.handoff],
                                arm, set.cHandOff);
    }
}

void DrawPlayer_12_SkinComposite_BackArmShirt(PlayerDrawSet& set) {
    const SpritePlacement arm = OnBackArm(set).Moved({0, set.torsoOffset});
    // Runs only in AddBackArm's armoured branch, which is what makes AddArmorCell's lookup by body
    // slot valid here.
    const auto addShoulder = [&] {
        if (!set.hideCompositeShoulders) {
            const SpritePlacement torso = OnTorso(set, set.compBackShoulderFrame).Moved({0, set.torsoOffset});
            AddArmorCell(set, Context::BackShoulder, torso.Moved(set.backShoulderOffset));
        }
    };
    AddBackArm(set, arm, addShoulder, [&] { DrawPlayer_12_1_BalloonFronts(set); });
    if (set.drawPlayer->drawingFootball) {
        AddFootball(set, arm.position);
    }
}

/// The back arm is behind a bow, but its fingers close over the belly.
void AddFingersOnBow(PlayerDrawSet& set) {
    // Cuts the first 28 columns off the cell while the fingers stay put. Unmirrored, column 30
    // with origin 20 lies 10 to the right; after the cut it is column 2 with origin -8, still 10.
    // Mirrored, the cut falls on the right edge as drawn, so the origin needs no change.
    constexpr int kForearm = 28;
    SpritePlacement hand = OnBackArm(set);
    hand.source.X += kForearm;
    hand.source.Width -= kForearm;
    hand.origin.X -= set.FlippedAcross() ? 0 : kForearm;
    // The shoulder and balloons were the business of the back arm's own layer. Empty callbacks
    // keep this second drawing of the arm from repeating them over the torso.
    AddBackArm(set, hand, [] {}, [] {});
}

/// Bare legs stay with the torso when the player falls apart.
SpritePlacement BareLegs(const PlayerDrawSet& set) {
    SpritePlacement legs = OnBody(set).Showing(set.drawPlayer->legFrame);
    legs.rotation = set.drawPlayer->legRotation;
    return legs;
}

void DrawPlayer_12_Skin_Composite(PlayerDrawSet& set) {
    const bool visible = !set.drawPlayer->invis;
    if (visible && !set.hidesTopSkin) {
        const SpritePlacement torso = OnTorso(set, set.compTorsoFrame).Moved({0, set.torsoOffset});
        AddFloatingTube(set, torso, 0);
        AddSkin(set, Piece::TorsoSkin, torso);
    }
    if (visible && !set.hidesBottomSkin && !IsBottomOverridden(set)) {
        if (set.isSitting) {
            DrawSittingLegs(set, TextureAssets::Players(set.skinVar, Piece::LegSkin), set.colorLegs, set.skinDyePacked);
        } else {
            AddPiece(set, Piece::LegSkin, BareLegs(set), set.colorLegs, set.skinDyePacked);
        }
    }
    // Called whatever is hidden above: the arm may carry armour or a glove that shows without
    // skin, and it makes its own visibility tests.
    DrawPlayer_12_SkinComposite_BackArmShirt(set);
}

void DrawPlayer_17_TorsoComposite(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const SpritePlacement torso = OnTorso(set, set.compTorsoFrame);
    if (Armored(player)) {
        if (ShowsArmor(player)) {
            AddArmorCell(set, Context::Torso, torso);
        }
    } else if (!player.invis) {
        // The back shoulder of a clothed body is drawn here, beneath the torso, from the same
        // placement with another source cell. An armoured body gets its back shoulder together
        // with the back arm instead.
        AddShirts(set, torso.Showing(set.compBackShoulderFrame));
        AddShirts(set, torso);
    }
    AddFloatingTube(set, torso, 1);
}

// Serves both the bare shoulder and the bare arm, which differ only in the cell they are given.
// Callers have already ruled out an invisible player, so nothing here tests for it.
void AddBareFrontPart(PlayerDrawSet& set, const SpritePlacement& at) {
    if (!set.hidesTopSkin) {
        AddSkin(set, Piece::ArmSkin, at);
    }
    AddSleeves(set, at);
    AddPiece(set, Piece::Shirt, at, set.colorShirt);
}

void AddFrontShoulder(PlayerDrawSet& set, const SpritePlacement& shoulder) {
    const Player& player = *set.drawPlayer;
    if (!Armored(player)) {
        AddBareFrontPart(set, shoulder);
        AddFloretTube(set);
    } else if (!set.hideCompositeShoulders) {
        AddArmorCell(set, Context::FrontShoulder, shoulder);
    }
}

void AddFrontArm(PlayerDrawSet& set, const SpritePlacement& arm) {
    const Player& player = *set.drawPlayer;
    if (!Armored(player)) {
        AddBareFrontPart(set, arm);
        return;
    }
    // This can be reached with an invisible player whose armour is still shown, so skin needs its
    // own test. Unlike on the back arm, bare hands go under the armour here, not over it.
    const bool showsSkin = !set.hidesTopSkin && !player.invis;
    if (showsSkin && set.missingArm) {
        AddSkin(set, Piece::ArmSkin, arm);
    }
    if (showsSkin && set.missingHand) {
        AddSkin(set, Piece::ArmHand, arm);
    }
    AddArmorCell(set, Context::FrontArm, arm);
}

void DrawPlayer_28_ArmOverItemComposite(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // The fingers come first so that the front arm and its shoulder cover them.
    if (set.holdsBow) {
        AddFingersOnBow(set);
    }
    const Vector2 hinge = GetCompositeOffset_FrontArm(set);
    // The shoulder gets a rotation of 0, so it stays upright while the arm swings and moves only
    // by its own sway.
    const SpritePlacement shoulder =
        Hinged(OnTorso(set, set.compFrontShoulderFrame), hinge, 0).Moved(set.frontShoulderOffset);
    SpritePlacement arm = Hinged(OnTorso(set, set.compFrontArmFrame), set.frontArmAims ? AimHinge(set) : hinge,
                                 set.compositeFrontArmRotation)
                              .Moved(set.frontArmShift);
    // Source offset divided by cell width gives the column of the sheet. From column 7 on, where
    // CompositeFrames.cpp keeps the freely turning arm, a cell that isn't aimed is nudged one
    // pixel across and one down, each mirrored with the drawing.
    if (!set.frontArmAims && arm.source.X / arm.source.Width >= 7) {
        arm.position += Vector2(set.FlippedAcross() ? -1 : 1, set.FlippedDown() ? -1 : 1);
    }

    if (Armored(player) ? ShowsArmor(player) : !player.invis) {
        // Whichever is added last lies on top. CreateCompositeData puts the arm on top for raised
        // and jumping poses.
        if (set.compShoulderOverFrontArm) {
            AddFrontArm(set, arm);
            AddFrontShoulder(set, shoulder);
        } else {
            AddFrontShoulder(set, shoulder);
            AddFrontArm(set, arm);
        }
    }
    // Placed with the arm's final position and rotation, so the glove follows the hand. It lies
    // outside the visibility test and therefore shows on an invisible player as well.
    if (IsWorn(player.handon, ArmorIDs::HandOn::Count)) {
        DrawCompositeArmorPiece(set, Context::FrontArmAccessory, TextureAssets::AccHandsOnComposite[player.handon], arm,
                                set.cHandOn);
    }
}

/// Armour from a sheet of whole poses, cut short at the back where a cloak covers it.
SpritePlacement UnderCloak(const PlayerDrawSet& set) {
    // Trims `armorAdjust` columns from the source's left. Facing right, the position moves by the
    // same amount: with 2 trimmed, old column 10 becomes column 8 drawn from 2 further right, so
    // it doesn't move. Facing left, the trimmed edge is the right one as drawn, and the position
    // must stay.
    SpritePlacement armor = OnBody(set);
    armor.position.X += set.drawPlayer->direction == -1 ? 0 : set.armorAdjust;
    armor.source.X += set.armorAdjust;
    armor.source.Width -= set.armorAdjust;
    return armor;
}

void AddWholePoseArmor(PlayerDrawSet& set, const Asset<Texture2D>& texture, int glowMask, Color glowColor) {
    set.Add(texture, UnderCloak(set), set.colorArmorBody, set.cBody);
    // A mask of -1 stands for armour without a glow and must not be used as an index. The mask
    // takes the same trimmed placement as the armour, or the two would come apart under a cloak.
    if (glowMask != -1) {
        set.Add(TextureAssets::GlowMask[glowMask], UnderCloak(set), glowColor, set.cBody);
    }
}

} // namespace

void DrawPlayer_12_Skin(PlayerDrawSet& set) {
    if (set.usesCompositeTorso) {
        DrawPlayer_12_Skin_Composite(set);
        return;
    }
    // This writes to the set, so layers drawn later also see the bottom skin as hidden while the
    // player sits.
    set.hidesBottomSkin |= set.isSitting;
    if (!set.hidesTopSkin) {
        // Lowers the position for the torso only. The old value is back when this block ends,
        // before the legs are placed.
        const ScopedValue seated(set.Position.Y, set.Position.Y + set.torsoOffset);
        AddSkin(set, Piece::TorsoSkin, OnBody(set));
    }
    if (!set.hidesBottomSkin && !IsBottomOverridden(set)) {
        AddPiece(set, Piece::LegSkin, BareLegs(set), set.colorLegs);
    }
}

void DrawPlayer_17_Torso(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (set.usesCompositeTorso) {
        DrawPlayer_17_TorsoComposite(set);
    } else if (Armored(player)) {
        if (ShowsArmor(player)) {
            const auto& sheets = player.Male() ? TextureAssets::ArmorBody : TextureAssets::FemaleBody;
            AddWholePoseArmor(set, sheets[player.body], set.bodyGlowMask, set.bodyGlowColor);
        }
        // The hands are added after the armour so that they lie over it, and need their own test
        // because armour can show on an invisible player.
        if (set.missingHand && !player.invis) {
            AddSkin(set, Piece::Hands, OnBody(set));
        }
    } else if (!player.invis) {
        AddShirts(set, OnBody(set));
        AddSkin(set, Piece::Hands, OnBody(set));
    }
}

void DrawPlayer_28_ArmOverItem(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    if (set.usesCompositeTorso) {
        DrawPlayer_28_ArmOverItemComposite(set);
    } else if (!Armored(player)) {
        if (!player.invis) {
            AddSkin(set, Piece::ArmSkin, OnBody(set));
            AddSleeves(set, OnBody(set));
        }
    } else if (ShowsArmor(player)) {
        if (!player.invis && set.missingHand) {
            if (set.missingArm) {
                AddSkin(set, Piece::ArmSkin, OnBody(set));
            }
            AddSkin(set, Piece::ArmHand, OnBody(set));
        }
        AddWholePoseArmor(set, TextureAssets::ArmorArm[player.body], set.armGlowMask, set.armGlowColor);
        // On this path the flame has a texture of its own, whereas a composite sheet supplies it
        // from the arm's glow cell. It is trimmed like the armour beneath it.
        AddApprenticeFlames(set, TextureAssets::GlowMask[GlowMaskID::ApprenticeDarkArmFlame], UnderCloak(set));
    }
}

} // namespace sod::PlayerDrawLayers
