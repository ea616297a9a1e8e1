/*
 * Turns a player's state into one filled draw set, and appends sprites to that set's cache.
 * BoringSetup runs the helpers above it in a fixed order: dyes, then posture, which settles
 * Position, then the held item, which is placed from Position. Mount and display doll adjustments
 * follow, and only then is Position raised by the mount's height. After that come textures, light
 * and tint, flips and pivots, hair frames and composite cells. Many helpers write a field only in
 * their special case, so the set has to start with its defaults.
 */
#include "render/player/PlayerDrawSet.h"

#include "base/utils/AnyOf.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ArmorSets.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileID.h"
#include "game/entities/Item.h"
#include "game/entities/Mount.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/player/actions/ItemUse.h"
#include "game/projectile/golf/GolfHelper.h"
#include "game/state/Colors.h"
#include "game/world/light/Lighting.h"
#include "render/player/DrawSetSteps.h"
#include "render/player/LayerGeometry.h"
#include "render/player/PlayerDrawHelper.h"
#include "render/tiles/SmartHighlight.h"

namespace sod {
namespace {

namespace Body = ArmorIDs::Body;

/// Body armour that leaves the hands bare.
constexpr Array kBareHanded{Body::TuxedoShirt,
                            Body::PlumbersShirt,
                            Body::HerosShirt,
                            Body::ArchaeologistsJacket,
                            Body::NinjaShirt,
                            Body::Robe,
                            Body::TheDoctorsShirt,
                            Body::MiningShirt,
                            Body::RuneRobe,
                            Body::EskimoCoat,
                            Body::SteampunkShirt,
                            Body::BeeShirt,
                            Body::PrincessCostume,
                            Body::PharaohsRobe,
                            Body::MummyShirt,
                            Body::CowboyJacket,
                            Body::PirateShirt,
                            Body::PinkEskimoCoat,
                            Body::RainCoat,
                            Body::TikiShirt,
                            Body::SailorShirt,
                            Body::AmethystRobe,
                            Body::TopazRobe,
                            Body::SapphireRobe,
                            Body::EmeraldRobe,
                            Body::RubyRobe,
                            Body::DiamondRobe,
                            Body::WhiteTuxedoShirt,
                            Body::PellamsBreastplate,
                            Body::PellamsDress,
                            Body::NurseShirt,
                            Body::DyeTraderRobe,
                            Body::CyborgShirt,
                            Body::GhostShirt,
                            Body::VampireShirt,
                            Body::LeprechaunShirt,
                            Body::PixieShirt,
                            Body::PrincessDress,
                            Body::TreasureHunterShirt,
                            Body::DryadCoverings,
                            Body::MrsClausShirt,
                            Body::UglySweater,
                            Body::ElfShirt,
                            Body::Gi,
                            Body::Kimono,
                            Body::GypsyRobe,
                            Body::BeeBreastplate,
                            Body::AnglerVest,
                            Body::MermaidAdornment,
                            Body::SolarCultistRobe,
                            Body::LunarCultistRobe,
                            Body::GladiatorBreastplate,
                            Body::BrevinsValkyrieCloak,
                            Body::TaxCollectorsSuit,
                            Body::ClothiersJacket,
                            Body::BuccaneerTunic,
                            Body::ObsidianLongcoat,
                            Body::FallenTuxedoShirt,
                            Body::FossilPlate,
                            Body::WeddingDress,
                            Body::QuenmarsUniform,
                            Body::MardocksJacket,
                            Body::AncientArmor,
                            Body::AncientBattleArmor,
                            Body::Lamia,
                            Body::HuntressJerkin,
                            Body::MonkShirt,
                            Body::DabbetShirt,
                            Body::Maid,
                            Body::MaidAlt,
                            Body::AmberRobe};

void CopyDyes(PlayerDrawSet& set, const Player& player) {
    set.cHead = player.cHead;
    set.cBody = player.cBody;
    // A robe hangs over the legs, so the leg sprites take the body's dye while one is worn.
    set.cLegs = player.wearsRobe ? player.cBody : player.cLegs;
    set.cHandOn = player.cHandOn;
    set.cHandOff = player.cHandOff;
    set.cBack = player.cBack;
    set.cFront = player.cFront;
    set.cShoe = player.cShoe;
    set.cFlameWaker = player.cFlameWaker;
    set.cWaist = player.cWaist;
    set.cShield = player.cShield;
    set.cNeck = player.cNeck;
    set.cFace = player.cFace;
    set.cBalloon = player.cBalloon;
    set.cWings = player.cWings;
    set.cCarpet = player.cCarpet;
    set.cPortableStool = player.cPortableStool;
    set.cFloatingTube = player.cFloatingTube;
    set.cUnicornHorn = player.cUnicornHorn;
    set.cAngelHalo = player.cAngelHalo;
    set.cBeard = player.cBeard;
    set.cDabbetShampoo = player.cDabbetShampoo;
    set.cBackpack = player.cBackpack;
    set.cTail = player.cTail;
    set.cFaceHead = player.cFaceHead;
    set.cFaceFlower = player.cFaceFlower;
    set.cBalloonFront = player.cBalloonFront;
}

// Settles Position, the base for everything placed later. It may also replace rotationOrigin, so
// the caller's pivot has to be stored before this runs.
void TakePosture(PlayerDrawSet& set, Player& player, Vector2 drawPosition) {
    Vector2 seatOffset;
    player.sitting.GetSittingOffsetInfo(player, seatOffset, set.seatYOffset);
    // These mounts are ridden sitting down, so their rider gets the sitting drawing without
    // occupying a seat.
    const bool ridesSeated = Rides(player, MountID::GolfCartSomebodySaveMe) || Rides(player, MountID::WitchBroom) ||
                             Rides(player, MountID::SpookyWood);
    set.isSitting = player.sitting.isSitting || ridesSeated;
    set.isSleeping = player.sleeping.isSleeping;

    // The mount's X offset is given for facing right; multiplying by direction mirrors it for
    // facing left.
    set.Position = drawPosition + Vector2(player.MountXOffset() * player.direction, 0);
    if (set.isSitting) {
        // A seated rider has no place on a seat, so index 0 stands in for it. The index stays -1
        // for a player who isn't sitting at all.
        set.sittingIndex = player.sitting.isSitting ? player.sitting.sittingIndex : 0;
        set.torsoOffset = set.seatYOffset;
        set.Position += seatOffset;
    }
    if (set.isSleeping) {
        Vector2 bedOffset;
        player.sleeping.GetSleepingOffsetInfo(player, bedOffset);
        // A sleeper turns about the middle of the body, whatever pivot the caller passed in.
        set.rotationOrigin = player.Size() / 2;
        set.Position += bedOffset;
    }
}

// Needs the Position that TakePosture leaves, before the mount's height is taken off it. The
// default order, behind the front arm, stands unless one of the cases here changes it.
void PlaceHeldItem(PlayerDrawSet& set, const Player& player) {
    if (set.heldItem->type == ItemID::FairyQueenMagicItem) {
        set.weaponDrawOrder = WeaponDrawOrder::BehindBackArm;
    }
    // The club lies over the arm only while the animation counter is still above its maximum; once
    // it has fallen to the maximum, the default order returns.
    if (GolfHelper::IsPlayerHoldingClub(player) && player.itemAnimation > player.itemAnimationMax) {
        set.weaponDrawOrder = WeaponDrawOrder::OverFrontArm;
    }
    // Keeps the item at the same distance from the body wherever the player is drawn. With the
    // player at (100, 200), the item at (110, 215) and the drawing at (400, 300), the item goes to
    // (410, 315).
    set.ItemLocation = set.Position + (player.itemLocation - player.position);
    // A negative heldProj means that no projectile is held, so it must be tested before it is used
    // as an index. Afterimages keep the flag false.
    if (player.heldProj >= 0 && set.shadow == 0) {
        set.heldProjOverHand =
            IsAnyOf(Main::projectile[player.heldProj].type,
                    {ProjectileID::ChargedBlasterCannon, ProjectileID::MedusaHead, ProjectileID::PortalGun});
    }
}

/// The wolf carries its rider's item in its jaws.
void AdjustmentsForWolfMount(PlayerDrawSet& set, const Player& player) {
    // Besides hiding the rider, this flag makes ChooseCoveredParts leave out the floating tube, so
    // it has to be set before that runs.
    set.hideEntirePlayer = true;
    set.weaponDrawOrder = WeaponDrawOrder::BehindBackArm;
    // Taken before Position moves back on the next line. Facing right the point is 24 to the right
    // of Position.X, facing left it is 4 to the left, which mirrors it about X + 10.
    const Vector2 jaws = set.Position + Vector2(10 + 14 * player.direction, 12);
    // Moves the drawing 10 backwards. ItemLocation was worked out earlier and doesn't follow.
    set.Position.X -= 10 * player.direction;

    const Item& item = *set.heldItem;
    // Forward means the way the player faces, and a positive second number moves the item down the
    // screen.
    const auto shift = [&](int forward, int down) { set.ItemLocation += Vector2(forward * player.direction, down); };
    // The first case that matches wins, so the order matters: an item with both a use style and a
    // hold style is placed by whichever is tested first. The HoldFront and HoldUp cases apply only
    // at rest, and during an animation such an item falls through to the later tests.
    if (item.useStyle == ItemUseStyleID::EatFood) {
        shift(14, -4);
    } else if (item.fishingPole != 0) {
        // A fishing pole keeps the location that PlaceHeldItem gave it.
        return;
    } else if (item.useStyle == ItemUseStyleID::DrinkLiquid) {
        player.itemAnimation <= 0 ? shift(14, -18) : shift(18, -4);
    } else if (item.holdStyle == ItemHoldStyleID::HoldFront && player.itemAnimation == 0) {
        shift(14, -6);
    } else if (item.holdStyle == ItemHoldStyleID::HoldUp && player.itemAnimation == 0) {
        shift(17, 4);
    } else if (item.holdStyle == ItemHoldStyleID::HoldGuitar) {
        shift(17, -8);
    } else if (item.useStyle == ItemUseStyleID::RaiseLamp) {
        shift(5, -2);
    } else if (item.useStyle == ItemUseStyleID::GolfPlay) {
        set.ItemLocation = jaws + Vector2(12 * player.direction, 2);
    } else if (player.heldProj < 0 && item.useStyle != ItemUseStyleID::Shoot) {
        // Drops the usual hand location altogether and puts the item at the jaws. Items that shoot
        // or have a projectile out are only nudged from the hand location instead, by the last
        // case.
        set.ItemLocation = jaws;
    } else {
        shift(4, -4);
    }
}

// Leaves selectionGlowColor at its default when the doll is outside the highlighted area or too
// dark.
void HighlightDisplayDoll(PlayerDrawSet& set) {
    const Point cell = set.Center().ToTileCoordinates();
    bool selected = false;
    if (!Main::InSmartCursorHighlightArea(cell.X, cell.Y, selected)) {
        return;
    }
    const Color light = Lighting::GetColor(cell);
    // The sum of the three channels must pass 32, so a doll in near darkness gets no glow. Light
    // of (40, 50, 60) adds up to 150 and gives the glow a brightness of 50.
    if (const int brightness = light.R + light.G + light.B; brightness > 32) {
        set.selectionGlowColor = Colors::GetSelectionGlowColor(selected, brightness / 3);
    }
}

void LoadWornTextures(const Player& player) {
    using namespace ArmorIDs;
    // Checks the id against the count of its own slot before calling the loader, so an empty slot
    // loads nothing. The count passed must belong to the same kind of id as the loader.
    const auto load = [](void (*loader)(int), int id, int count) {
        if (IsWorn(id, count)) {
            loader(id);
        }
    };
    load(Main::LoadArmorHead, player.head, Head::Count);
    // The head id indexes the table here, so it needs its own check first. The back piece found
    // there goes through load as well, which skips it if the helmet has none.
    if (IsWorn(player.head, Head::Count)) {
        load(Main::LoadArmorHead, Head::Sets::FrontToBackID[player.head], Head::Count);
    }
    load(Main::LoadArmorBody, player.body, Body::Count);
    load(Main::LoadArmorLegs, player.legs, Legs::Count);
    load(Main::LoadAccHandsOn, player.handon, HandOn::Count);
    load(Main::LoadAccHandsOff, player.handoff, HandOff::Count);
    load(Main::LoadAccBack, player.back, Back::Count);
    load(Main::LoadAccFront, player.front, Front::Count);
    load(Main::LoadAccShoes, player.shoe, Shoe::Count);
    load(Main::LoadAccWaist, player.waist, Waist::Count);
    load(Main::LoadAccShield, player.shield, Shield::Count);
    load(Main::LoadAccNeck, player.neck, Neck::Count);
    load(Main::LoadAccFace, player.face, Face::Count);
    load(Main::LoadAccBalloon, player.balloon, Balloon::Count);
    // Backpacks and tails are back accessories in slots of their own, so they share the loader and
    // the count of the back slot. The extra face and balloon slots below work the same way.
    load(Main::LoadAccBack, player.backpack, Back::Count);
    load(Main::LoadAccBack, player.tail, Back::Count);
    load(Main::LoadAccFace, player.faceHead, Face::Count);
    load(Main::LoadAccFace, player.faceFlower, Face::Count);
    load(Main::LoadAccBalloon, player.balloonFront, Balloon::Count);
    load(Main::LoadAccBeard, player.beard, Beard::Count);
    Main::LoadHair(player.hair);
    if (player.eyebrellaCloud) {
        Main::LoadProjectile(ProjectileID::RainCloudRaining);
    }
}

// Also writes to the player: the vertical offsets of the three parts and the head's rotation
// change here, not just the set.
void Orient(PlayerDrawSet& set, Player& player) {
    set.playerEffect = (player.direction != 1 ? SpriteEffects::FlipHorizontally : SpriteEffects::None) |
                       (player.gravDir != 1 ? SpriteEffects::FlipVertically : SpriteEffects::None);
    set.itemEffect = set.playerEffect;
    if (!player.dead) {
        // Upside down, all three parts shift by 6. A dead player's parts keep the positions they
        // have.
        player.legPosition.Y = player.headPosition.Y = player.bodyPosition.Y = player.gravDir != 1 ? 6 : 0;
    }
    const int held = set.heldItem->type;
    const bool isDropper = IsAnyOf(held, {ItemID::MagicWaterDropper, ItemID::MagicLavaDropper,
                                          ItemID::MagicHoneyDropper, ItemID::MagicSandDropper});
    if (isDropper || (held == ItemID::WeatherPain && player.gravDir < 0)) {
        // Toggling both flips turns the item half round relative to the player. An unflipped
        // player gets both flips, and one flipped across gets only the vertical flip.
        set.itemEffect ^= SpriteEffects::FlipHorizontally | SpriteEffects::FlipVertically;
    }

    // All three pivots come from the size of the leg frame and are measured from its top left
    // corner. For a frame of 40 by 56 they are (20, 42) for the legs, (20, 28) for the body and
    // (20, 22.4) for the head.
    const Vector2 frame = player.legFrame.Size();
    set.legVect = frame * Vector2(0.5f, 0.75f);
    set.bodyVect = frame * Vector2(0.5f, 0.5f);
    set.headVect = frame * Vector2(0.5f, 0.4f);

    if ((player.merman || player.forceMerman) && !player.hideMerman) {
        // The head tilts with vertical speed: facing right, a speed of 2 gives 0.2, and anything
        // from 3 up stays at 0.3. The branch below sets it back to 0, or the tilt would outlast
        // the merman form.
        player.headRotation = Clamp(player.velocity.Y * player.direction * 0.1f, -0.3f, 0.3f);
    } else if (!player.dead) {
        player.headRotation = 0;
    }
}

void ChooseHairFrames(PlayerDrawSet& set, const Player& player) {
    // The six poses before the walk share the first frame of a hair sheet.
    set.hairBackFrame = player.bodyFrame;
    // Body pose 8 shows hair row 2. The clamp keeps the earlier poses from reaching above the
    // sheet.
    set.hairBackFrame.Y = Max(player.bodyFrame.Y - 6 * kPoseHeight, 0);
    set.hairFrontFrame = set.hairBackFrame;
    if (set.hideHair) {
        // A frame of no height shows nothing, and hiding wins over the split into back and front
        // hair.
        set.hairFrontFrame.Height = set.hairBackFrame.Height = 0;
    } else if (set.backHairDraw) {
        // Only the front piece is cut to its upper 26 rows; the back frame keeps its full height.
        set.hairFrontFrame.Height = 26;
    }
    set.hairOffset = player.GetHairDrawOffset(player.hair, set.hatHair);
}

void ChooseCoveredParts(PlayerDrawSet& set, const Player& player) {
    using namespace ArmorIDs;
    set.hidesTopSkin =
        IsAnyOf(player.body, {Body::Werewolf, Body::Merfolk, Body::PumpkinShirt, Body::RobotShirt, Body::ReaperRobe});
    set.hidesBottomSkin = player.body == Body::ReaperRobe || player.legs == kWerewolfLegs || player.legs == kMermanLegs;
    set.drawFloatingTube = player.hasFloatingTube && !set.hideEntirePlayer;
    set.drawUnicornHorn = player.hasUnicornHorn;
    set.drawAngelHalo = player.hasAngelHalo;
    // The range check comes before the table lookup, so an empty front slot is never used as an
    // index.
    set.drawFrontAccInNeckAccLayer = BodyPose(player) == kJumpPose && IsWorn(player.front, Front::Count) &&
                                     Front::Sets::DrawsInNeckLayer[player.front];
    set.helmetOffset = player.GetHelmetDrawOffset();
    set.legsOffset = player.GetLegsDrawOffset();
}

} // namespace

DrawData SpritePlacement::Entry(const Asset<Texture2D>& texture, Color color, SpriteEffects effects, int shader) const {
    DrawData entry(texture.Value(), position, source, color, rotation, origin, scale, effects);
    entry.shader = shader;
    return entry;
}

// The set keeps pointers to the player, the item inside it and both lists, and a view of the entry
// cache, so all of them must outlive the set.
void PlayerDrawSet::BoringSetup(Player& player, std::span<DrawData> drawData, List<int>& dust, List<int>& gore,
                                Vector2 drawPosition, float shadowOpacity, float wholeRotation, Vector2 pivot) {
    shadow = shadowOpacity;
    DrawDataCache = drawData;
    DustCache = &dust;
    GoreCache = &gore;
    drawPlayer = &player;
    rotation = wholeRotation;
    rotationOrigin = pivot;
    heldItem = &player.lastVisualizedSelectedItem;
    CopyDyes(*this, player);
    // Comes after the rotation and pivot are stored, since a sleeping player overrides the pivot.
    TakePosture(*this, player, drawPosition);
    PlaceHeldItem(*this, player);

    skinVar = player.skinVariant;
    missingHand = kBareHanded.Contains(player.body);
    missingArm = player.body != ArmorIDs::Body::RobotShirt;
    player.GetHairSettings(fullHair, hatHair, hideHair, backHairDraw, drawsBackHairWithoutHeadgear);
    // Added after GetHairSettings has filled in the flag, so dolls and inanimate figures are drawn
    // without hair whatever they wear.
    hideHair |= player.isDisplayDollOrInanimate;
    hairDyePacked = PlayerDrawHelper::HairShaderOf(player);
    skinDyePacked = player.skinDyePacked;
    // Moves both Position and ItemLocation, so it must follow PlaceHeldItem.
    if (Rides(player, MountID::Wolf)) {
        AdjustmentsForWolfMount(*this, player);
    }
    if (player.isDisplayDollOrInanimate) {
        HighlightDisplayDoll(*this);
    }

    mountOffSet = player.HeightOffsetVisual();
    // Y grows downwards, so this lifts the drawing. ItemLocation is already fixed and isn't lifted
    // with it.
    Position.Y -= mountOffSet;
    // This is shared by all mounts and not part of the set, so it holds the dye of the player set
    // up last. It is reset to 0 without a mount, or the previous player's dye would carry over.
    Mount::currentShader = !player.mount.Active() ? 0 : player.mount.Cart() ? player.cMinecart : player.cMount;

    LoadWornTextures(player);
    LightPlayerParts(*this);
    // ShowDebuffs is evaluated as an argument, so it runs after the parts are lit and before they
    // are tinted.
    TintPlayerParts(*this, ShowDebuffs(*this));

    Orient(*this, player);
    ChooseHairFrames(*this, player);
    ChooseCoveredParts(*this, player);
    CreateCompositeData();
}

// Follows Position as it stands at the moment of the call; HighlightDisplayDoll asks for it before
// the mount's height is taken off.
Vector2 PlayerDrawSet::Center() const {
    return Position + Vector2(drawPlayer->width / 2, drawPlayer->height / 2);
}

void PlayerDrawSet::AddDrawData(const DrawData& entry) {
    // The count is both the next free slot and the length that Entries returns, so slots past it
    // are never handed out.
    if (DrawDataCacheCount < std::ssize(DrawDataCache)) {
        DrawDataCache[DrawDataCacheCount++] = entry;
    }
}

} // namespace sod
