#pragma once

#include "game/entities/EntityShadowInfo.h"
#include "game/entities/PlayerPoses.h"
#include "game/entities/PlayerRecords.h"

namespace sod {

/// The share of a `Player` that says how it is drawn.
struct PlayerLook {
    static constexpr int shadowMax = 3;
    static constexpr int MaxAdvancedShadows = 60;

    // The art shown for each piece of equipment, or -1.
    int head = -1;
    int body = -1;
    int legs = -1;
    int8_t handon = -1;
    int8_t handoff = -1;
    int8_t back = -1;
    int8_t front = -1;
    int8_t shoe = -1;
    int8_t waist = -1;
    int8_t shield = -1;
    int8_t neck = -1;
    int8_t face = -1;
    int8_t balloon = -1;
    int8_t backpack = -1;
    int8_t tail = -1;
    int8_t faceHead = -1;
    int8_t faceFlower = -1;
    int8_t balloonFront = -1;
    int8_t beard = -1;
    bool wearsRobe = false;
    int beardGrowthTimer = 0;

    // The dye of each piece, or 0.
    int cHead = 0;
    int cBody = 0;
    int cLegs = 0;
    int cHandOn = 0;
    int cHandOff = 0;
    int cBack = 0;
    int cFront = 0;
    int cShoe = 0;
    int cWaist = 0;
    int cShield = 0;
    int cNeck = 0;
    int cFace = 0;
    int cFaceHead = 0;
    int cFaceFlower = 0;
    int cBalloon = 0;
    int cBalloonFront = 0;
    int cWings = 0;
    int cCarpet = 0;
    int cFloatingTube = 0;
    int cBackpack = 0;
    int cTail = 0;
    int cShieldFallback = 0;
    int cGrapple = 0;
    int cMount = 0;
    int cMinecart = 0;
    int cPet = 0;
    int cLight = 0;
    int cQuenmar = 0;
    int cPortableStool = 0;
    int cUnicornHorn = 0;
    int cAngelHalo = 0;
    int cBeard = 0;
    int cMinion = 0;
    int cDabbetShampoo = 0;
    int cFlameWaker = 0;
    Color hairDyeColor{};
    float hairDyeVar = 0;
    int skinDyePacked = 0;

    // Other forms: in effect, granted by an accessory, forced by vanity, hidden.
    bool merman = false;
    bool accMerman = false;
    bool forceMerman = false;
    bool hideMerman = false;
    bool wolfAcc = false;
    bool forceWerewolf = false;
    bool hideWolf = false;

    // Animation.
    Rectangle headFrame{};
    Rectangle hairFrame{};
    Rectangle bodyFrame{0, 0, 40, 56};
    Rectangle legFrame{0, 0, 40, 56};
    double headFrameCounter = 0;
    double bodyFrameCounter = 0;
    double legFrameCounter = 0;
    float fullRotation = 0;
    Vector2 fullRotationOrigin{};
    CompositeArmData compositeFrontArm{};
    CompositeArmData compositeBackArm{};
    bool skipAnimatingValuesInPlayerFrame = false;
    RabbitOrderFrameHelper rabbitOrderFrame{};
    PlayerEyeHelper eyeHelper{};
    /// Cycles from 0 to 299.
    int miscCounter = 0;
    int miscTimer = 0;

    // The body parts fly apart at death.
    float headRotation = 0;
    float bodyRotation = 0;
    float legRotation = 0;
    Vector2 headPosition{};
    Vector2 bodyPosition{};
    Vector2 legPosition{};
    Vector2 headVelocity{};
    Vector2 bodyVelocity{};
    Vector2 legVelocity{};

    // The ghost of a hardcore character.
    bool ghost = false;
    int ghostFrame = 0;
    int ghostFrameCounter = 0;
    float ghostFade = 0;
    float ghostDir = 1;

    // The held item.
    float itemRotation = 0;
    int itemWidth = 0;
    int itemHeight = 0;
    Vector2 itemLocation{};
    Array<Vector2, 7> itemFlamePos{};
    int itemFlameCount = 0;

    // After-images.
    Array<Vector2, shadowMax> shadowPos{};
    Array<Vector2, shadowMax> shadowOrigin{};
    Array<float, shadowMax> shadowRotation{};
    Array<int, shadowMax> shadowDirection{};
    int shadowCount = 0;
    Array<EntityShadowInfo, MaxAdvancedShadows> _advancedShadows{};
    int availableAdvancedShadowsCount = 0;
    int _lastAddedAvancedShadow = 0;
    bool armorEffectDrawShadow = false;
    bool armorEffectDrawShadowSubtle = false;
    bool armorEffectDrawOutlines = false;
    bool armorEffectDrawShadowVarns = false;
    bool armorEffectDrawShadowBasilisk = false;
    bool armorEffectDrawOutlinesForbidden = false;
    bool armorEffectDrawShadowEOCShield = false;
    bool socialShadowRocketBoots = false;
    bool socialGhost = false;
    bool socialIgnoreLight = false;

    // Fading.
    float opacityForAnimation = 1;
    float shimmerTransparency = 0;
    float stealth = 1;
    int stealthTimer = 0;
    int immuneAlpha = 0;
    int immuneAlphaDirection = 0;

    // Figures that are only drawn.
    bool isDisplayDollOrInanimate = false;
    bool isHatRackDoll = false;
    bool isFullbright = false;
    bool isFirstFractalAfterImage = false;
    float firstFractalAfterImageOpacity = 0;

    // Rings, orbs and shields around the player.
    float flameRingRot = 0;
    float flameRingScale = 1;
    uint8_t flameRingFrame = 0;
    uint8_t flameRingAlpha = 0;
    Array<Vector2, 3> beetlePos{};
    Array<Vector2, 3> beetleVel{};
    int beetleFrame = 0;
    int beetleFrameCounter = 0;
    Array<Vector2, 3> solarShieldPos{};
    Array<Vector2, 3> solarShieldVel{};
    uint8_t iceBarrierFrame = 0;
    uint8_t iceBarrierFrameCounter = 0;
    OverheadMessage chatOverhead{};
    int emoteTime = 0;
};

} // namespace sod
