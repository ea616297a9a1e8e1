/*
 * Builds a list of sprite entries for one player's head and then draws it. BoringSetup must run
 * first: it requests the textures and works out colours, offsets and the helmet flags that the
 * layer functions test. DrawPlayer_UseHeadLayers then appends entries, and since they are drawn in
 * the order they were added, a later layer covers an earlier one. DrawPlayer_RenderAllLayers
 * finally binds each entry's shader and draws it.
 */
#include "render/player/PlayerDrawHeadSet.h"

#include "base/utils/AnyOf.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/TextureIDs.h"
#include "framework/graphics/SpriteBatchItem.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/Drawing.h"
#include "game/state/View.h"
#include "render/player/HeadgearRules.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/scene/ItemFrames.h"

namespace sod {
namespace {

using namespace ArmorIDs;
using namespace PlayerDrawLayers;
using Set = PlayerDrawHeadSet;

// Requests what the layers will index by the player's ids. Each id is range-checked first, as a
// slot with nothing worn has no texture to load.
void LoadHeadTextures(const Player& player) {
    Main::LoadHair(player.hair);
    if (IsWorn(player.head, Head::Count)) {
        Main::LoadArmorHead(player.head);
        // A negative id means that this headgear has no separate back piece.
        if (const int back = Head::Sets::FrontToBackID[player.head]; back >= 0) {
            Main::LoadArmorHead(back);
        }
    }
    for (const int face : {player.face, player.faceHead, player.faceFlower}) {
        if (IsWorn(face, Face::Count)) {
            Main::LoadAccFace(face);
        }
    }
    if (IsWorn(player.beard, Beard::Count)) {
        Main::LoadAccBeard(player.beard);
    }
}

/// It stays upright and in its place, wherever the head itself may have rolled.
SpritePlacement Base(const Set& set, bool wholePixelAcross = false) {
    // Position includes the screen's corner, so it is taken off again here. The frame is centred
    // on the player's width and its bottom edge lies 4 pixels below the player's feet: a width of
    // 20 and a frame 40 wide shift the corner by 10 - 20 = -10.
    const Player& player = *set.drawPlayer;
    const Rectangle frame = set.bodyFrameMemory;
    Vector2 corner = set.Position - Main::screenPosition() +
                     Vector2(player.width / 2 - frame.Width / 2, player.height - frame.Height + 4);
    // Only X is rounded down; Y keeps its fraction.
    if (wholePixelAcross) {
        corner.X = corner.Floor().X;
    }
    // Adding headVect to the position and also using it as the origin cancels out at scale 1, and
    // makes other scales grow or shrink the sprite around that point of the head.
    return {corner + set.headVect, frame, 0, set.headVect};
}

SpritePlacement OnHelmet(const Set& set) {
    return Base(set).Moved(set.helmetOffset).Showing(set.HairFrame());
}

// Every layer adds its sprites through here, so scale and flip are applied in one place. The
// default shader 0 unpacks to armor dye 0, which is no dye.
void QuickCDD(Set& set, const Asset<Texture2D>& texture, const SpritePlacement& at, Color color, int shader = 0) {
    set.AddDrawData(at.Scaled(set.scale).Entry(texture, color, set.playerEffect, shader));
}

void AddHair(Set& set) {
    if (!set.hideHair) {
        QuickCDD(set, TextureAssets::PlayerHair[set.drawPlayer->hair],
                 Base(set).Moved(set.hairOffset).Showing(set.HairFrame()), set.colorHair, set.hairShaderPacked);
    }
}

// Indexes the head tables without a check, so the caller must already know that the head id is
// valid. Headgear that shows skin takes the skin's colour and dye in place of its own.
void AddHeadArmor(Set& set, const SpritePlacement& at) {
    const int head = set.drawPlayer->head;
    const bool skin = Head::Sets::UseSkinColor[head];
    QuickCDD(set, TextureAssets::ArmorHead[head], at, skin ? set.colorDisplayDollSkin : set.colorArmorHead,
             skin ? set.skinDyePacked : set.cHead);
}

void AddFaceAccessory(Set& set, int face, Vector2 offset, int shader) {
    QuickCDD(set, TextureAssets::AccFace[face], Base(set, true).Moved(offset), set.colorArmorHead, shader);
}

// The offset is mirrored with the facing and then scaled: {1, -26} for a player facing left at
// scale 0.5 becomes (-0.5, -13).
Vector2 DrawPlayer_04_GetHatDrawPosition(const Set& set, Vector2 hatOffset) {
    return Base(set).position + hatOffset * Vector2(set.drawPlayer->direction, 1) * set.scale;
}

// Stacked hats are drawn piece by piece in list order, each pivoting on the centre of its own
// frame. The offsets in the list are added as they are, so the scale is given to the functions
// that build the list.
void AddHatStack(Set& set, Vector2 hatOffset, const List<HatPiece>& pieces) {
    const Vector2 base = DrawPlayer_04_GetHatDrawPosition(set, hatOffset);
    for (const auto& [offset, frame] : pieces) {
        AddHeadArmor(set, {base + offset, frame, 0, frame.Size() / 2});
    }
}

void DrawPlayer_00_BackHelmet(Set& set) {
    const int head = set.drawPlayer->head;
    // The range check must stay on the left, because it guards the table lookup.
    if (IsWorn(head, Head::Count) && Head::Sets::FrontToBackID[head] >= 0) {
        QuickCDD(set, TextureAssets::ArmorHead[Head::Sets::FrontToBackID[head]], OnHelmet(set), set.colorArmorHead,
                 set.cHead);
    }
}

void DrawPlayer_01_FaceSkin(Set& set) {
    const Player& player = *set.drawPlayer;
    const bool masked = IsWorn(player.faceHead, Face::Count);
    // Returning here also skips the accessory under the hair, not just the skin and eyes.
    if (ReplacesFace(player.head) || (player.isHatRackDoll && !masked)) {
        return;
    }
    const SpritePlacement face = Base(set);
    // A worn face mask takes the place of the head skin, the eyes and the darkness mark.
    if (masked) {
        QuickCDD(set, TextureAssets::AccFace[player.faceHead], face.Moved(player.GetFaceHeadOffsetFromHelmet()),
                 set.colorArmorHead, set.cFaceHead);
    } else {
        // Skin, whites and eyes share one placement and must go in this order, or the skin would
        // hide the eyes. The skin dye is not given to the eyes.
        QuickCDD(set, TextureAssets::Players(set.skinVar, PlayerTextureID::Head), face, set.colorHead,
                 set.skinDyePacked);
        QuickCDD(set, TextureAssets::Players(set.skinVar, PlayerTextureID::EyeWhites), face, set.colorEyeWhites);
        QuickCDD(set, TextureAssets::Players(set.skinVar, PlayerTextureID::Eyes), face, set.colorEyes);
        if (player.quenmarDarkness) {
            QuickCDD(set, TextureAssets::Extra[ExtrasID::QuenmarDarkness], face, set.colorHead, set.skinDyePacked);
        }
    }
    // A face accessory that lies over the hair waits for DrawPlayer_08_FaceAcc instead.
    if (WearsFaceUnderHair(player)) {
        AddFaceAccessory(set, player.face, FaceShiftOverSkull(player), set.cFace);
    }
}

void DrawPlayer_02_DrawArmorWithFullHair(Set& set) {
    if (!set.fullHair) {
        return;
    }
    // Here the hair goes on top of the armor, the reverse of the helmetIsOverFullHair case. Being
    // invisible removes the hair but leaves the armor.
    AddHeadArmor(set, OnHelmet(set));
    if (!set.drawPlayer->invis) {
        AddHair(set);
    }
}

// Hair pressed down by a hat has its own texture set. It is added ahead of the hat layers so that
// the hat covers it.
void DrawPlayer_03_HelmetHair(Set& set) {
    if (set.hatHair && !set.hideHair && !set.drawPlayer->invis) {
        QuickCDD(set, TextureAssets::PlayerHairAlt[set.drawPlayer->hair], Base(set).Showing(set.HairFrame()),
                 set.colorHair, set.hairShaderPacked);
    }
}

void DrawPlayer_04_RabbitOrder(Set& set) {
    AddHatStack(set, {1, -26}, RabbitStack(*set.drawPlayer, set.scale));
    if (!set.drawPlayer->invis) {
        AddHair(set);
    }
}

void DrawPlayer_04_HatsWithFullHair(Set& set) {
    const int head = set.drawPlayer->head;
    // Tested before the flag, so this head gets its stack whatever helmetIsOverFullHair says.
    if (head == Head::RabbitOrder) {
        DrawPlayer_04_RabbitOrder(set);
    } else if (set.helmetIsOverFullHair) {
        AddHair(set);
        if (IsWorn(head, Head::Count)) {
            // Uses the whole frame, one row taller than the HairFrame that OnHelmet would show.
            AddHeadArmor(set, OnHelmet(set).Showing(set.bodyFrameMemory));
        }
    }
}

void DrawPlayer_05_TallHats(Set& set) {
    if (set.helmetIsTall) {
        SpritePlacement hat = OnHelmet(set);
        // Takes two more rows off the bottom: a frame 56 high is 55 after HairFrame and 53 here.
        hat.source.Height -= set.drawPlayer->head == Head::PeddlersHat ? 2 : 0;
        AddHeadArmor(set, hat);
    }
}

void DrawPlayer_04_ZozarasHat(Set& set) {
    AddHatStack(set, {0, -9}, ZozaraStack(*set.drawPlayer, Vector2(set.scale)));
}

void DrawPlayer_04_CapricornMask(Set& set) {
    SpritePlacement mask = OnHelmet(set);
    // Widens the source to the right only, from 40 to 42 for instance; position and pivot stay as
    // they were.
    mask.source.Width += 2;
    AddHeadArmor(set, mask);
}

void DrawPlayer_06_NormalHats(Set& set) {
    const int head = set.drawPlayer->head;
    // These two heads are tested first because helmetIsNormal does not exclude them by name, and
    // they need their own drawing.
    if (head == Head::ZozarasHat) {
        DrawPlayer_04_ZozarasHat(set);
    } else if (head == Head::CapricornMask) {
        DrawPlayer_04_CapricornMask(set);
    } else if (set.helmetIsNormal) {
        AddHeadArmor(set, OnHelmet(set));
    }
    // The screen is drawn after the mask so that it lies on top. An empty frame means that there
    // is no screen to show.
    if (const auto screen = head == Head::TVHeadMask ? TVScreenFrame(*set.drawPlayer) : std::nullopt) {
        QuickCDD(set, TextureAssets::GlowMask[GlowMaskID::TVHeadMask], OnHelmet(set).Showing(*screen),
                 set.colorArmorHead, set.cHead);
    }
}

void DrawPlayer_07_JustHair(Set& set) {
    // Covers a bare head and MimeMask, neither of which counts as normal. The hats that do count
    // are left to the earlier layers.
    if (!set.helmetIsNormal && !set.helmetIsOverFullHair && !set.helmetIsTall) {
        AddHair(set);
    }
}

void DrawPlayer_08_FaceAcc(Set& set) {
    const Player& player = *set.drawPlayer;
    if (ShowsBeard(player)) {
        // A beard may take the hair's colour, but its dye is still cBeard and not the hair's
        // shader.
        QuickCDD(set, TextureAssets::AccBeard[player.beard], Base(set).Moved(player.GetBeardDrawOffsetFromHelmet()),
                 Beard::Sets::UseHairColor[player.beard] ? set.colorHair : set.colorArmorHead, set.cBeard);
    }
    if (WearsFaceOverHair(player)) {
        // BoneHelm sits 6 pixels higher than the other faces.
        AddFaceAccessory(set, player.face, {0, player.face == Face::BoneHelm ? -6 : 0}, set.cFace);
    }
    if (IsWorn(player.faceFlower, Face::Count)) {
        AddFaceAccessory(set, player.faceFlower, {}, set.cFaceFlower);
    }
    if (set.drawUnicornHorn) {
        QuickCDD(set, TextureAssets::Extra[ExtrasID::PlayerUnicornHorn], Base(set), set.colorArmorHead,
                 set.cUnicornHorn);
    }
    if (set.drawAngelHalo) {
        // LoadHeadTextures only covers the faces in the player's slots, so the halo, which is
        // shown by a flag, is requested here.
        Main::LoadAccFace(Face::AngelHalo);
        QuickCDD(set, TextureAssets::AccFace[Face::AngelHalo], Base(set, true), Color(200, 200, 200, 200),
                 set.cAngelHalo);
    }
}

} // namespace

// Keeps a pointer to the player and a view of the caller's buffer, so both must outlive the set.
// DrawDataCount is not reset: a set used before would go on after its old entries.
void PlayerDrawHeadSet::BoringSetup(const Player& player, std::span<sod::DrawData> drawData, float X, float Y,
                                    float alpha, float headScale) {
    DrawData = drawData;
    drawPlayer = &player;
    skinVar = player.skinVariant;
    hairShaderPacked = PlayerDrawHelper::HairShaderOf(player);
    skinDyePacked = player.skinDyePacked;
    cHead = player.cHead;
    cFace = player.cFace;
    cFaceHead = player.cFaceHead;
    cFaceFlower = player.cFaceFlower;
    cUnicornHorn = player.cUnicornHorn;
    cAngelHalo = player.cAngelHalo;
    cBeard = player.cBeard;
    drawUnicornHorn = player.hasUnicornHorn;
    drawAngelHalo = player.hasAngelHalo;
    LoadHeadTextures(player);

    scale = headScale;
    colorEyeWhites = colorArmorHead = Main::quickAlpha(Color::White, alpha);
    colorEyes = Main::quickAlpha(player.eyeColor, alpha);
    colorHair = Main::quickAlpha(player.GetHairColor(false), alpha);
    colorHead = Main::quickAlpha(player.skinColor, alpha);
    // For a living player this is the ordinary skin colour, so AddHeadArmor need not ask which
    // kind it has.
    colorDisplayDollSkin = player.isDisplayDollOrInanimate
                               ? Main::quickAlpha(PlayerDrawHelper::DISPLAY_DOLL_DEFAULT_SKIN_COLOR, alpha)
                               : colorHead;

    playerEffect = player.direction < 0 ? SpriteEffects::FlipHorizontally : SpriteEffects::None;
    // The pivot is halfway across and two fifths down: (20, 22.4) for a frame of 40 by 56.
    headVect = player.legFrame.Size() * Vector2(0.5f, 0.4f);
    bodyFrameMemory = player.bodyFrame;
    // Picks the top frame of the sheet, so the walking animation does not move the head.
    bodyFrameMemory.Y = 0;
    Position = Main::screenPosition() + Vector2(X - 6, Y - 4 - player.HeightMapOffset());

    bool backHair = false;
    // Fills the flags by reference and must come before the lines below, which read hatHair and
    // helmetIsOverFullHair. The backHair result is not used by this head.
    player.GetHairSettings(fullHair, hatHair, hideHair, backHair, helmetIsOverFullHair);
    // The player's offsets follow gravity; this head does not.
    const Vector2 upright(1, player.gravDir);
    // With gravDir at -1 this turns the vertical offset over, so (0, -2) becomes (0, 2); at 1 it
    // changes nothing.
    hairOffset = player.GetHairDrawOffset(player.hair, hatHair) * upright;
    helmetOffset = player.GetHelmetDrawOffset() * upright;
    helmetIsTall = IsAnyOf(player.head, {Head::WizardHat, Head::RuneHat, Head::PeddlersHat});
    // At most one of tall, over full hair and normal is meant for a hat, so tall and over full
    // hair are ruled out first.
    helmetIsNormal =
        !helmetIsTall && !helmetIsOverFullHair && IsWorn(player.head, Head::Count) && player.head != Head::MimeMask;
}

void PlayerDrawHeadSet::AddDrawData(const sod::DrawData& entry) {
    // Entries arrive from back to front, so a short buffer loses the front layers: room for three
    // keeps the first three.
    if (DrawDataCount < std::ssize(DrawData)) {
        DrawData[DrawDataCount++] = entry;
    }
}

void PlayerDrawHeadLayers::DrawPlayer_UseHeadLayers(PlayerDrawHeadSet& set) {
    // The back of the helmet goes first so that the skin and hair cover it.
    DrawPlayer_00_BackHelmet(set);
    DrawPlayer_01_FaceSkin(set);
    DrawPlayer_02_DrawArmorWithFullHair(set);
    DrawPlayer_03_HelmetHair(set);
    DrawPlayer_04_HatsWithFullHair(set);
    DrawPlayer_05_TallHats(set);
    DrawPlayer_06_NormalHats(set);
    DrawPlayer_07_JustHair(set);
    DrawPlayer_08_FaceAcc(set);
}

void PlayerDrawHeadLayers::DrawPlayer_RenderAllLayers(PlayerDrawHeadSet& set) {
    // This flag is shared by all sprite batches, so it is on just for these draws and then
    // switched off, whatever it was before.
    SpriteBatchItem::EnableMaterialTrimming = true;
    RenderEntries(*set.drawPlayer, set.Entries());
    SpriteBatchItem::EnableMaterialTrimming = false;
}

void PlayerDrawHeadLayers::RenderEntries(const Player& player, std::span<const DrawData> entries) {
    for (const DrawData& entry : entries) {
        // The shader has to be bound right before its own draw, as the next entry may need another
        // one.
        PlayerDrawHelper::SetShaderForData(player, player.cHead, entry);
        if (entry.texture) {
            entry.Draw(*Main::spriteBatch);
        }
    }
    // Without this, sprites drawn afterwards would still use the last entry's shader.
    PlayerDrawHelper::BindPlainPass();
}

} // namespace sod
