// The face, hair and headgear of a whole player.
#include "base/utils/AnyOf.h"
#include "base/utils/Interpolation.h"
#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/MountID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/TextureIDs.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/TileSize.h"
#include "game/world/light/Lighting.h"
#include "render/player/HeadgearRules.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

using namespace ArmorIDs;

// Headgear starts from this placement, while the face and the hair start from OnHead, so a helmet
// offset moves the headgear without moving the head.
SpritePlacement OnHelmet(const PlayerDrawSet& set) {
    return OnHead(set).Moved(set.helmetOffset);
}

// `face` is used as an index unchecked, so callers first make sure that an accessory is worn.
void AddFaceAccessory(PlayerDrawSet& set, int face, Vector2 offset, int shader) {
    set.Add(TextureAssets::AccFace[face], OnHead(set).Moved(offset), set.colorArmorHead, shader);
}

// Later entries cover earlier ones, so the order is skin, whites, eyes, lids. Skin, lids and the
// darkness overlay share the skin dye; the whites and eyes take none.
void AddBareFace(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const SpritePlacement face = OnHead(set);
    set.Add(TextureAssets::Players(set.skinVar, PlayerTextureID::Head), face, set.colorHead, set.skinDyePacked);
    set.Add(TextureAssets::Players(set.skinVar, PlayerTextureID::EyeWhites), face, set.colorEyeWhites);
    set.Add(TextureAssets::Players(set.skinVar, PlayerTextureID::Eyes), face, set.colorEyes);
    // The sheet has three rows for the stages of a blink instead of a row per pose, so the walking
    // bob is added by hand. Skins whose lids are not loaded go without.
    if (const auto& lids = TextureAssets::Players(set.skinVar, PlayerTextureID::EyeBlink); lids.IsLoaded()) {
        set.Add(lids, face.Moved(WalkBob(set)).Showing(Utils::Frame(lids, 1, 3, 0, player.eyeHelper.EyeFrameToShow)),
                set.colorHead, set.skinDyePacked);
    }
    if (player.quenmarDarkness) {
        set.Add(TextureAssets::Extra[ExtrasID::QuenmarDarkness], face, set.colorHead, set.skinDyePacked);
    }
}

// A head that replaces the face suppresses everything here, accessory included. Invisibility does
// the same unless a face mask is worn, and a mask stands in for the bare face instead of covering
// it.
void DrawPlayer_21_Head_TheFace(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const bool masked = IsWorn(player.faceHead, Face::Count);
    if (ReplacesFace(player.head) || (player.invis && !masked)) {
        return;
    }
    if (masked) {
        AddFaceAccessory(set, player.faceHead, player.GetFaceHeadOffsetFromHelmet(), set.cFaceHead);
    } else {
        AddBareFace(set);
    }
    // Accessories worn over the hair wait for DrawPlayer_22_FaceAcc, which runs its own test.
    if (WearsFaceUnderHair(player)) {
        AddFaceAccessory(set, player.face, FaceShiftOverSkull(player), set.cFace);
    }
}

// Needs a valid `player.head`, which indexes both tables. Heads made of skin take the skin colour
// and skin dye, so they match the body; the others take the armour's light and dye.
void AddHelmet(PlayerDrawSet& set, const SpritePlacement& at) {
    const Player& player = *set.drawPlayer;
    const auto& texture = TextureAssets::ArmorHead[player.head];
    if (Head::Sets::UseSkinColor[player.head]) {
        set.Add(texture, at, player.isDisplayDollOrInanimate ? set.colorDisplayDollSkin : set.colorHead,
                set.skinDyePacked);
    } else {
        set.Add(texture, at, set.colorArmorHead, set.cHead);
    }
}

void AddFrontHair(PlayerDrawSet& set, bool underHat = false) {
    const Player& player = *set.drawPlayer;
    if (player.invis) {
        return;
    }
    // Upside down, the part of the frame that was cut off is above what is left.
    const int cutOff = set.FlippedDown() ? player.bodyFrame.Height - set.hairFrontFrame.Height : 0;
    // Flipped, a body frame 56 high with hair cut to 48 moves the hair down by 8, which keeps it
    // in place on the skull. The other hair sheet, for use under hats, has the same frames.
    set.Add((underHat ? TextureAssets::PlayerHairAlt : TextureAssets::PlayerHair)[player.hair],
            OnHead(set).Moved(set.hairOffset + Vector2(0, cutOff)).Showing(set.hairFrontFrame), set.colorHair,
            set.hairDyePacked);
}

/// A tall hat's tip reaches into the frame above.
void AddTallHat(PlayerDrawSet& set) {
    const bool upright = set.drawPlayer->gravDir == 1;
    SpritePlacement hat = OnHelmet(set);
    const bool firstPose = hat.source.Y == 0;
    // The first pose has no frame above it to reach into, so its source and origin stay put.
    if (!firstPose) {
        hat.source.Y -= 2;
        // Upright, the origin follows the 2 extra rows at the top. Flipped, the bottom of the
        // source is drawn at the top, and that bottom edge rises by 10 (2 from the move, 8 from
        // the cut), so the origin goes back by 10.
        hat.origin.Y += upright ? 2 : -10;
    }
    // Upside down in the first pose the height is kept, because the origin was not corrected and a
    // cut would shift the hat.
    if (upright || !firstPose) {
        hat.source.Height -= 8;
    }
    AddHelmet(set, hat);
}

Vector2 DrawPlayer_21_Head_GetSpecialHatDrawPosition(const PlayerDrawSet& set, Vector2 hatOffset) {
    const Player& player = *set.drawPlayer;
    const Vector2 offset = (hatOffset + HeadgearOffset(player)) * player.Directions();
    // Rounding down to whole pixels keeps the hat's pixels from being blended between screen
    // pixels.
    return (OnHelmet(set).position + offset + Vector2(0, player.gravDir == -1 ? 12 : 0)).Floor();
}

void AddHatStack(PlayerDrawSet& set, Vector2 hatOffset, const List<HatPiece>& pieces) {
    const Player& player = *set.drawPlayer;
    const Vector2 base = DrawPlayer_21_Head_GetSpecialHatDrawPosition(set, hatOffset);
    for (const auto& [offset, frame] : pieces) {
        // Each piece turns about the middle of its own frame, so its offset gives the place of its
        // centre, not of its corner.
        set.Add(TextureAssets::ArmorHead[player.head], {base + offset, frame, player.headRotation, frame.Size() / 2},
                set.colorArmorHead, set.cHead);
    }
}

void AddBuckets(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    for (int level = 0; level < GetHatStacks(player, ItemID::EmptyBucket); level++) {
        // The first bucket sits where a plain helmet would, and the sideways lean grows with
        // height: level 3 is 12 pixels up and shifted by 0.2 times its sway.
        AddHelmet(set, OnHelmet(set).Moved({level / 30.0f * HatSway(player, level) * 2, -4 * level}));
    }
}

void AddHelmetGlow(PlayerDrawSet& set, const SpritePlacement& helmet) {
    if (set.headGlowMask == -1) {
        return;
    }
    const auto add = [&](const SpritePlacement& at) {
        set.Add(TextureAssets::GlowMask[set.headGlowMask], at, set.headGlowColor, set.cHead);
    };
    if (set.headGlowMask == GlowMaskID::TVHeadMask) {
        // The mask has screen pictures instead of poses, so it takes its own frame plus the
        // walking bob. Without a frame the screen stays dark.
        if (const auto screen = TVScreenFrame(*set.drawPlayer)) {
            add(OnHelmet(set).Moved(WalkBob(set)).Showing(*screen));
        }
    } else if (set.headGlowMask == GlowMaskID::VoskTheGreatHelm) {
        add(helmet.Moved(GlowJitter()));
        add(helmet.Moved(GlowJitter()));
    } else {
        add(helmet);
    }
}

void AddOrdinaryHelmet(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    SpritePlacement helmet = OnHelmet(set);
    helmet.source.Height -= 4;
    // Cutting 4 rows off the bottom of a flipped sprite removes them from its top on screen, so
    // the origin goes back by 4 to hold the helmet still.
    helmet.origin.Y -= player.gravDir == 1 ? 0 : 4;
    AddHelmet(set, helmet);
    AddHelmetGlow(set, helmet);

    if (player.head == Head::ApprenticeDark) {
        // The division holds a seed for four counts, which slows the flicker: counts 0 to 3 give
        // 100, and 4 to 7 give 101.
        auto seed = static_cast<uint64_t>(player.miscCounter / 4 + 100);
        for (int i = 0; i < 4; i++) {
            // With premultiplied blending, an alpha of 0 adds the flame's light to what lies
            // beneath it.
            set.Add(TextureAssets::GlowMask[GlowMaskID::ApprenticeDarkHeadFlame],
                    OnHelmet(set).Moved(FlameFlicker(seed, 14)), Color(100, 100, 100, 0), set.cHead);
        }
    }
}

// One branch handles each head. The test for an unworn head has to precede the last branch, which
// uses the head as an index. Invisible players still show ordinary headgear, apart from the
// werewolf and merman heads.
void AddHeadgear(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    const int head = player.head;
    if (head == Head::CapricornMask) {
        SpritePlacement mask = OnHelmet(set);
        mask.source.Width += 2;
        AddHelmet(set, mask);
        // The glow gets the same widened placement as the mask, so that the two line up.
        AddHelmetGlow(set, mask);
    } else if (IsAnyOf(head, {Head::WizardHat, Head::RuneHat, Head::VikingHelmet, Head::WizardsHat, Head::PeddlersHat,
                              Head::GladiatorHelmet})) {
        AddTallHat(set);
    } else if (head == Head::RabbitOrder) {
        // A bird on the head raises the stack by 6 more pixels.
        AddHatStack(set, player.babyBird ? Vector2(3, -32) : Vector2(1, -26), RabbitStack(player, player.gravDir));
        AddFrontHair(set);
    } else if (!IsWorn(head, Head::Count) || head == Head::MimeMask) {
        if (!IsWorn(player.face, Face::Count) || !Face::Sets::PreventHairDraw[player.face]) {
            AddFrontHair(set);
        }
    } else if (head == Head::ZozarasHat) {
        AddHatStack(set, {0, -9}, ZozaraStack(player, {1, player.gravDir}));
    } else if (head == Head::EmptyBucket) {
        AddBuckets(set);
    } else if (!player.invis || (head != Head::Werewolf && head != Head::Merman)) {
        AddOrdinaryHelmet(set);
    }
}

/// The mask flares up over the last fifth of the counter's cycle.
void AddOstrelFlare(PlayerDrawSet& set) {
    const float time = set.drawPlayer->miscCounterNormalized();
    // The flare climbs from 0.8 to its peak at 0.9 and falls back to nothing at 1, so times 0.85
    // and 0.95 both give one half. Clamping keeps it clear before 0.8.
    const float flare = Utils::GetLerpValue(time >= 0.9f ? 1.0f : 0.8f, 0.9f, time, true);
    const Color color = Color::Lerp(Color::Transparent, Color(200, 200, 200, 0), flare);
    set.Add(TextureAssets::Extra[ExtrasID::OstrelMask], OnHelmet(set).Moved(-HeadgearOffset(*set.drawPlayer)),
            color * (set.stealth * (1 - set.shadow)));
}

void AddLanternFlames(PlayerDrawSet& set) {
    const auto& flames = set.drawPlayer->itemFlamePos;
    set.Add(TextureAssets::JackHat, OnHelmet(set), Color::White);
    for (int i = 0; i < flames.Length(); i++) {
        // Each further flame is dimmer: 110, 100, 90 and so on. Alpha drops along with the colour,
        // so the copies fade evenly.
        const int level = 110 - 10 * i;
        set.Add(TextureAssets::JackHat, OnHelmet(set).Moved(flames[i] * 0.5f), Color(level, level, level, level));
    }
}

void AddBirdNest(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    Color color = set.colorArmorHead;
    Vector2 offset = HeadgearOffset(player) * player.gravDir;
    // On the wolf every colour of the rider is clear.
    if (Rides(player, MountID::Wolf)) {
        // The light is therefore read again, at the tile under the mounted centre; the division
        // turns pixels into tiles.
        const Point center = player.MountedCenter().ToPoint();
        color = player.GetImmuneAlphaPure(
            Lighting::GetColorClamped(center.X / kTileSize, center.Y / kTileSize, Color::White), set.shadow);
        offset += Vector2(0, 6) * player.Directions();
    }
    set.Add(TextureAssets::Extra[ExtrasID::BirdNestHead], OnHead(set).Moved(offset), color);
}

} // namespace

void DrawPlayer_01_BackHair(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // When both kinds of hair apply, the full sheet wins over the one for hats.
    const bool full = player.head == -1 || set.fullHair || set.drawsBackHairWithoutHeadgear;
    if (!set.hideHair && set.backHairDraw && (full || set.hatHair)) {
        set.Add((full ? TextureAssets::PlayerHair : TextureAssets::PlayerHairAlt)[player.hair],
                OnHead(set).Moved(set.hairOffset).Showing(set.hairBackFrame), set.colorHair, set.hairDyePacked);
    }
}

void DrawPlayer_01_3_BackHead(PlayerDrawSet& set) {
    const int head = set.drawPlayer->head;
    // A negative entry means that the headgear has no back part. IsWorn comes first because it
    // guards the index.
    if (IsWorn(head, Head::Count) && Head::Sets::FrontToBackID[head] >= 0) {
        set.Add(TextureAssets::ArmorHead[Head::Sets::FrontToBackID[head]], OnHelmet(set), set.colorArmorHead,
                set.cHead);
    }
}

void DrawPlayer_21_Head(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    DrawPlayer_21_Head_TheFace(set);
    if (set.fullHair) {
        AddHelmet(set, OnHelmet(set));
        AddFrontHair(set);
    }
    // Hair under a hat is added before the headgear, so that the hat covers it.
    if (set.hatHair) {
        AddFrontHair(set, true);
    }
    AddHeadgear(set);

    if (ShowsBeard(player)) {
        set.Add(TextureAssets::AccBeard[player.beard], OnHead(set).Moved(player.GetBeardDrawOffsetFromHelmet()),
                Beard::Sets::UseHairColor[player.beard] ? set.colorHair : set.colorArmorHead, set.cBeard);
    }
    if (player.head == Head::HuntressWig) {
        set.Add(TextureAssets::Extra[ExtrasID::ElfEars], OnHead(set), set.colorHead, set.skinDyePacked);
    } else if (player.head == Head::OstrelHat && !player.invis) {
        AddOstrelFlare(set);
    } else if (player.head == Head::JackOLanternMask) {
        AddLanternFlames(set);
    }
    if (player.babyBird) {
        AddBirdNest(set);
    }
}

void DrawPlayer_22_FaceAcc(PlayerDrawSet& set) {
    const Player& player = *set.drawPlayer;
    // On the wolf, face pieces move 28 forward and 2 up; facing left upright, that is (-28, -2).
    const Vector2 muzzle = Rides(player, MountID::Wolf) ? Vector2(28, -2) * player.Directions() : Vector2::Zero;
    if (WearsFaceOverHair(player)) {
        const Vector2 lift(0, player.face == Face::BoneHelm ? -6 * player.gravDir : 0);
        AddFaceAccessory(set, player.face, muzzle + lift, set.cFace);
    }
    if (IsWorn(player.faceFlower, Face::Count)) {
        AddFaceAccessory(set, player.faceFlower, muzzle + set.helmetOffset, set.cFaceFlower);
    }
    if (set.drawUnicornHorn) {
        set.Add(TextureAssets::Extra[ExtrasID::PlayerUnicornHorn], OnHead(set).Moved(muzzle), set.colorArmorHead,
                set.cUnicornHorn);
    }
    if (set.drawAngelHalo) {
        // The halo depends on a flag and not on the worn face, so its sheet is requested here
        // before it is used.
        Main::LoadAccFace(Face::AngelHalo);
        set.Add(TextureAssets::AccFace[Face::AngelHalo], OnHead(set).Moved(muzzle),
                player.GetImmuneAlphaPure(Color(200, 200, 200, 150), set.shadow) * player.stealth, set.cAngelHalo);
    }
}

} // namespace sod::PlayerDrawLayers
