#pragma once

#include "content/assets/Asset.h"
#include "framework/graphics/DrawData.h"

namespace sod {

class Item;
class Player;

enum class WeaponDrawOrder { BehindBackArm, BehindFrontArm, OverFrontArm };

/// Where one sprite of a player goes, on the screen, and which part of its sheet it shows.
struct SpritePlacement {
    Vector2 position;
    Rectangle source;
    float rotation = 0;
    Vector2 origin;
    Vector2 scale = Vector2::One;

    SpritePlacement Moved(Vector2 offset) const { return {position + offset, source, rotation, origin, scale}; }
    SpritePlacement Showing(Rectangle frame) const { return {position, frame, rotation, origin, scale}; }
    SpritePlacement Scaled(float factor) const { return {position, source, rotation, origin, scale * factor}; }
    DrawData Entry(const Asset<Texture2D>& texture, Color color, SpriteEffects effects, int shader) const;
};

/// Everything that one drawing of one player works from. Its positions are in the world; its entries are on the screen.
struct PlayerDrawSet {
    int DrawDataCacheCount = 0;
    /// The three caches belong to the renderer.
    std::span<DrawData> DrawDataCache;
    List<int>* DustCache = nullptr;
    List<int>* GoreCache = nullptr;

    Player* drawPlayer = nullptr;
    /// 0 for the player proper, up to 1 for an afterimage that has faded away.
    float shadow = 0;
    Vector2 Position;
    /// The entry before which the held projectile is drawn.
    int projectileDrawPosition = -1;
    Vector2 ItemLocation;
    int armorAdjust = 0;
    bool missingHand = false;
    bool missingArm = false;
    bool heldProjOverHand = false;
    int skinVar = 0;
    bool fullHair = false;
    bool drawsBackHairWithoutHeadgear = false;
    bool hatHair = false;
    bool hideHair = false;
    int hairDyePacked = 0;
    int skinDyePacked = 0;
    float mountOffSet = 0;

    // The dyes.
    int cHead = 0, cBody = 0, cLegs = 0, cHandOn = 0, cHandOff = 0, cBack = 0, cFront = 0, cShoe = 0, cFlameWaker = 0,
        cWaist = 0, cShield = 0, cNeck = 0, cFace = 0, cBalloon = 0, cWings = 0, cCarpet = 0, cPortableStool = 0,
        cFloatingTube = 0, cUnicornHorn = 0, cAngelHalo = 0, cBeard = 0, cDabbetShampoo = 0, cBackpack = 0, cTail = 0,
        cFaceHead = 0, cFaceFlower = 0, cBalloonFront = 0;

    SpriteEffects playerEffect = SpriteEffects::None;
    SpriteEffects itemEffect = SpriteEffects::None;

    // Lit, tinted and faded.
    Color colorHair, colorEyeWhites, colorEyes, colorHead, colorBodySkin, colorLegs, colorShirt, colorUnderShirt,
        colorPants, colorShoes, colorArmorHead, colorArmorBody, colorMount, colorArmorLegs, colorElectricity,
        colorDisplayDollSkin;

    int headGlowMask = -1, bodyGlowMask = -1, armGlowMask = -1, legsGlowMask = -1;
    Color headGlowColor, bodyGlowColor, armGlowColor, legsGlowColor, WenlothColor;
    float stealth = 1;

    // The points that the three parts turn about.
    Vector2 legVect, bodyVect, headVect;
    Color selectionGlowColor;
    /// How far the torso sinks on a seat.
    float torsoOffset = 0;
    bool hidesTopSkin = false;
    bool hidesBottomSkin = false;
    float rotation = 0;
    Vector2 rotationOrigin;
    Rectangle hairFrontFrame, hairBackFrame;
    bool backHairDraw = false;
    /// The light on the held item, once its layer has run.
    Color itemColor;

    // Torso, shoulders and arms as separate cells of one sheet.
    bool usesCompositeTorso = false;
    bool usesCompositeFrontHandAcc = false;
    bool usesCompositeBackHandAcc = false;
    bool compShoulderOverFrontArm = false;
    Rectangle compBackShoulderFrame, compFrontShoulderFrame, compBackArmFrame, compFrontArmFrame, compTorsoFrame;
    float compositeBackArmRotation = 0;
    float compositeFrontArmRotation = 0;
    bool hideCompositeShoulders = false;
    /// These arms turn with the held item, and about the same point.
    bool frontArmAims = false;
    bool backArmAims = false;
    bool holdsBow = false;
    /// How far the back hand is moved along the item to where it takes hold.
    float backHandReach = 0;
    Vector2 frontArmShift;
    Vector2 frontShoulderOffset, backShoulderOffset;

    WeaponDrawOrder weaponDrawOrder = WeaponDrawOrder::BehindFrontArm;
    bool isSitting = false;
    bool isSleeping = false;
    float seatYOffset = 0;
    int sittingIndex = -1;
    bool drawFrontAccInNeckAccLayer = false;
    const Item* heldItem = nullptr;
    bool drawFloatingTube = false;
    bool drawUnicornHorn = false;
    bool drawAngelHalo = false;
    Color floatingTubeColor;
    Vector2 hairOffset, helmetOffset, legsOffset;
    /// The wolf mount stands in for its rider.
    bool hideEntirePlayer = false;

    /// Fills a fresh set. This is also where debuffs give off their dust.
    void BoringSetup(Player& player, std::span<DrawData> drawData, List<int>& dust, List<int>& gore,
                     Vector2 drawPosition, float shadowOpacity, float rotation, Vector2 rotationOrigin);
    /// Chooses the cells of the composite sheets for the current pose.
    void CreateCompositeData();

    Vector2 Center() const;
    bool FlippedAcross() const { return HasFlag(playerEffect, SpriteEffects::FlipHorizontally); }
    bool FlippedDown() const { return HasFlag(playerEffect, SpriteEffects::FlipVertically); }
    std::span<DrawData> Entries() const { return DrawDataCache.first(DrawDataCacheCount); }

    /// An entry that the cache has no room for is dropped.
    void AddDrawData(const DrawData& entry);
    /// Adds a sprite that is flipped as the player is.
    void Add(const Asset<Texture2D>& texture, const SpritePlacement& placement, Color color, int shader = 0) {
        AddDrawData(placement.Entry(texture, color, playerEffect, shader));
    }
};

} // namespace sod
