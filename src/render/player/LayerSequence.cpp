/*
 * Fixes the order in which the layers of a player are added to the draw set, from the back to the
 * front, so that later layers cover earlier ones. The normal sequence runs through four groups:
 * behind the body, lower body, upper body and over the body; a last step then fades the finished
 * entries if the player is an afterimage. The groups share the set's position, which the plus and
 * minus steps shift for the layers between them. Each plus therefore needs its minus before a
 * layer that expects the plain position.
 */
#include "content/ids/ArmorIDs.h"
#include "game/entities/Player.h"
#include "render/player/PlayerDrawLayers.h"

namespace sod::PlayerDrawLayers {
namespace {

// The layers between a plus and its minus sink with the torso of a sitting player.
void DrawPlayer_extra_TorsoPlus(PlayerDrawSet& set) {
    set.Position.Y += set.torsoOffset;
    set.ItemLocation.Y += set.torsoOffset;
}

void DrawPlayer_extra_TorsoMinus(PlayerDrawSet& set) {
    set.Position.Y -= set.torsoOffset;
    set.ItemLocation.Y -= set.torsoOffset;
}

void DrawPlayer_extra_MountPlus(PlayerDrawSet& set) {
    // The offset is cut to a whole number and then halved, so 15 gives 7. The minus repeats the
    // same sum and cancels it exactly, provided that `mountOffSet` stays the same in between.
    set.Position.Y += ToInt(set.mountOffSet) / 2;
}

void DrawPlayer_extra_MountMinus(PlayerDrawSet& set) {
    set.Position.Y -= ToInt(set.mountOffSet) / 2;
}

void DrawPlayer_MakeIntoFirstFractalAfterImage(PlayerDrawSet& set) {
    if (!set.drawPlayer->isFirstFractalAfterImage) {
        return;
    }
    for (DrawData& entry : set.Entries()) {
        // The multiplication fades alpha as well, and the next line lowers alpha once more: white
        // at an opacity of 0.5 ends with colour 127 and alpha 101.
        entry.color *= set.drawPlayer->firstFractalAfterImageOpacity;
        entry.color.A = ToByte(entry.color.A * 0.8f);
    }
}

void HeldItemIfAt(PlayerDrawSet& set, WeaponDrawOrder depth) {
    // The sequence asks at three depths, and the set's order matches at most one of them, so the
    // item is not drawn twice in an image.
    if (set.weaponDrawOrder == depth) {
        DrawPlayer_27_HeldItem(set);
    }
}

void SolarShieldAroundMount(PlayerDrawSet& set) {
    DrawPlayer_extra_MountPlus(set);
    DrawPlayer_26_SolarShield(set);
    DrawPlayer_extra_MountMinus(set);
}

void LayersBehindTheBody(PlayerDrawSet& set) {
    DrawPlayer_extra_TorsoPlus(set);
    DrawPlayer_01_2_VaskelsCloak(set);
    DrawPlayer_extra_TorsoMinus(set);
    DrawPlayer_02_MountBehindPlayer(set);
    DrawPlayer_03_Carpet(set);
    DrawPlayer_03_PortableStool(set);

    DrawPlayer_extra_TorsoPlus(set);
    DrawPlayer_04_ElectrifiedDebuffBack(set);
    DrawPlayer_05_ForbiddenSetRing(set);
    DrawPlayer_05_2_DravinSun(set);
    DrawPlayer_06_WebbedDebuffBack(set);
    DrawPlayer_07_DabbetHairShampoo(set);
    DrawPlayer_extra_TorsoMinus(set);
    DrawPlayer_08_Backpacks(set);

    DrawPlayer_extra_TorsoPlus(set);
    DrawPlayer_08_1_Tails(set);
    DrawPlayer_extra_TorsoMinus(set);
    DrawPlayer_09_Wings(set);

    DrawPlayer_extra_TorsoPlus(set);
    DrawPlayer_01_BackHair(set);
    DrawPlayer_10_BackAcc(set);
    DrawPlayer_01_3_BackHead(set);
    DrawPlayer_extra_TorsoMinus(set);
    DrawPlayer_11_Balloons(set);
    HeldItemIfAt(set, WeaponDrawOrder::BehindBackArm);
}

void LowerBodyLayers(PlayerDrawSet& set) {
    DrawPlayer_12_Skin(set);
    if (set.drawPlayer->wearsRobe && set.drawPlayer->body != ArmorIDs::Body::Kimono) {
        // Under a robe the leggings come second and cover the shoes; otherwise the shoes go over
        // the trousers. The kimono keeps the usual order.
        DrawPlayer_14_Shoes(set);
        DrawPlayer_13_Leggings(set);
    } else {
        DrawPlayer_13_Leggings(set);
        DrawPlayer_14_Shoes(set);
    }
}

void UpperBodyLayers(PlayerDrawSet& set) {
    DrawPlayer_extra_TorsoPlus(set);
    DrawPlayer_15_SkinLongCoat(set);
    DrawPlayer_16_ArmorLongCoat(set);
    DrawPlayer_17_Torso(set);
    DrawPlayer_18_OffhandAcc(set);
    DrawPlayer_19_WaistAcc(set);
    DrawPlayer_20_NeckAcc(set);
    DrawPlayer_21_Head(set);
    DrawPlayer_21_1_Magiluminescence(set);
    DrawPlayer_22_FaceAcc(set);
    if (set.drawFrontAccInNeckAccLayer) {
        // The early front part is drawn without the torso's shift, so the shift is taken off and
        // put back around it. The late one, after the arm, keeps the shift. The flag lets exactly
        // one of the two run.
        DrawPlayer_extra_TorsoMinus(set);
        DrawPlayer_32_FrontAcc_FrontPart(set);
        DrawPlayer_extra_TorsoPlus(set);
    }

    DrawPlayer_23_MountFront(set);
    DrawPlayer_24_Pulley(set);
    DrawPlayer_VaskelsDroneRadio(set);
    DrawPlayer_32_FrontAcc_BackPart(set);
    DrawPlayer_25_Shield(set);
    SolarShieldAroundMount(set);
    HeldItemIfAt(set, WeaponDrawOrder::BehindFrontArm);
    DrawPlayer_28_ArmOverItem(set);
    DrawPlayer_29_OnhandAcc(set);
    DrawPlayer_30_BladedGlove(set);
    if (!set.drawFrontAccInNeckAccLayer) {
        DrawPlayer_32_FrontAcc_FrontPart(set);
    }
    // Closes the plus at the top of this function; without it the layers over the body would sink
    // too.
    DrawPlayer_extra_TorsoMinus(set);
}

void LayersOverTheBody(PlayerDrawSet& set) {
    HeldItemIfAt(set, WeaponDrawOrder::OverFrontArm);
    DrawPlayer_31_ProjectileOverArm(set);
    DrawPlayer_33_FrozenOrWebbedDebuff(set);
    DrawPlayer_34_ElectrifiedDebuffFront(set);
    DrawPlayer_35_IceBarrier(set);
    DrawPlayer_36_CTG(set);
    DrawPlayer_37_BeetleBuff(set);
    DrawPlayer_38_EyebrellaCloud(set);
}

} // namespace

void DrawPlayer_UseNormalLayers(PlayerDrawSet& set) {
    LayersBehindTheBody(set);
    LowerBodyLayers(set);
    UpperBodyLayers(set);
    LayersOverTheBody(set);
    DrawPlayer_MakeIntoFirstFractalAfterImage(set);
}

// Draws the mount and the solar shield alone, with no torso shift and no fading of afterimages.
void DrawPlayer_MountTransformation(PlayerDrawSet& set) {
    DrawPlayer_02_MountBehindPlayer(set);
    DrawPlayer_23_MountFront(set);
    SolarShieldAroundMount(set);
}

} // namespace sod::PlayerDrawLayers
