/*
 * Finds the picture and current frame of an item type, and from them the offset at which a held
 * weapon is drawn. The offset takes its height from the frame and its fine adjustment from a table
 * of grips, with a default for types that have no row. Asking for either loads the item's texture
 * first, so callers need not do so.
 */
#include "render/scene/ItemFrames.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/assets/TextureLoaders.h"
#include "content/ids/ItemID.h"
#include "game/state/DrawAnimation.h"
#include "game/state/ItemAnimations.h"

namespace sod::Main {
namespace {

/// Where a weapon sits in the hand: pixels forward, and pixels down from its middle.
struct Grip {
    int type;
    // A negative value draws the weapon back towards the body. Gravity does not affect it.
    int forward;
    // Multiplied by the direction of gravity, so the shift turns round when the player hangs
    // upside down.
    int down;
};

// The search takes the first row that matches, so a type should appear once; otherwise the order
// is free. Rows of 0, 0 are not idle: without them the weapon would get the default and move 10
// pixels forward.
constexpr Grip kGrips[] = {
    {ItemID::FlintlockPistol, 6, 2},
    {ItemID::AquaScepter, 6, 2},
    {ItemID::Musket, -8, 2},
    {ItemID::RocketLauncher, -8, 2},
    {ItemID::RainbowGun, -8, 2},
    {ItemID::Bramcourt, -8, 2},
    {ItemID::Minishark, -5, -2},
    {ItemID::BottledWater, 4, 4},
    {ItemID::WaterBolt, 4, 4},
    {ItemID::DemonScythe, 4, 4},
    {ItemID::ApprenticeStaffT3, 4, 4},
    {ItemID::SpaceGun, 6, 7},
    {ItemID::TheUndertaker, 4, 2},
    {ItemID::FlareGun, 4, 2},
    {ItemID::NailGun, 4, 2},
    {ItemID::Harpoon, -8, 0},
    {ItemID::Handgun, 0, 2},
    {ItemID::PhoenixBlaster, 0, 2},
    {ItemID::Sandgun, 0, 2},
    {ItemID::TacticalShotgun, 0, 2},
    {ItemID::Clentaminator, 0, 2},
    {ItemID::ChainGun, 0, 2},
    {ItemID::Clentaminator2, 0, 2},
    {ItemID::StarCannon, -5, 4},
    {ItemID::Blowpipe, 6, -6},
    {ItemID::ClockworkAssaultRifle, 0, -2},
    {ItemID::Flamethrower, 0, -2},
    {ItemID::ElfMelter, 0, -2},
    {ItemID::CobaltRepeater, -2, -2},
    {ItemID::MythrilRepeater, -2, -2},
    {ItemID::AdamantiteRepeater, -2, -2},
    {ItemID::HallowedRepeater, -2, -2},
    {ItemID::PalladiumRepeater, -2, -2},
    {ItemID::OrichalcumRepeater, -2, -2},
    {ItemID::TitaniumRepeater, -2, -2},
    {ItemID::ChlorophyteShotbow, -2, -2},
    {ItemID::MagicalHarp, -2, 0},
    {ItemID::Harp, -2, 0},
    {ItemID::PiranhaGun, -2, 0},
    {ItemID::SiegeZedidBow, -2, 0},
    {ItemID::LaserRifle, 0, 3},
    {ItemID::Megashark, -7, -2},
    {ItemID::Shotgun, -2, 1},
    {ItemID::Marrow, 4, 0},
    {ItemID::HeatRay, 4, 0},
    {ItemID::Tsunami, 4, 0},
    {ItemID::DaedalusStormbow, 4, 0},
    {ItemID::BloodRainBow, 4, 0},
    {ItemID::GrenadeLauncher, -10, 0},
    {ItemID::ProximityMineLauncher, -2, 2},
    {ItemID::StakeLauncher, -2, 2},
    {ItemID::SnowmanCannon, -2, 2},
    {ItemID::CoinGun, -5, 0},
    {ItemID::Boomstick, 0, 0},
    {ItemID::SnowballCannon, 0, 0},
    {ItemID::Blowgun, 6, -10},
    {ItemID::ConfettiGun, 6, 0},
    {ItemID::VenusMagnum, 6, 0},
    {ItemID::BeeGun, 6, -2},
    {ItemID::WaspGun, -10, -2},
    {ItemID::SDMG, -10, -2},
    {ItemID::LeafBlower, 4, 0},
    {ItemID::SniperRifle, -6, 2},
    {ItemID::Stynger, 2, -2},
    {ItemID::PulseBow, 2, -2},
    {ItemID::Uzi, -8, 4},
    {ItemID::GolemFist, -8, 0},
    {ItemID::KOCannon, 2, 0},
    {ItemID::Seedler, 2, 0},
    {ItemID::PainterPaintballGun, 2, 0},
    {ItemID::WireKite, 2, 0},
    {ItemID::CandyCornRifle, 0, 4},
    {ItemID::JackOLanternLauncher, 0, 4},
    {ItemID::WaterGun, 0, 4},
    {ItemID::Revolver, 2, 2},
    {ItemID::OnyxBlaster, 2, 2},
    {ItemID::Gatligator, -4, 0},
    {ItemID::FairyQueenRangedItem, -4, 0},
    {ItemID::SlimeGun, 0, 0},
    {ItemID::Xenopopper, 0, 0},
    {ItemID::BubbleGun, -30, -4},
    {ItemID::ElectrosphereLauncher, -28, 2},
    {ItemID::BeesKnees, 6, 0},
    {ItemID::DartPistol, 4, -1},
    {ItemID::DartRifle, -7, 2},
    {ItemID::FireworksLauncher, -14, -6},
    {ItemID::SuperStarCannon, -2, 4},
    {ItemID::QuadBarrelShotgun, -3, -2},
    {ItemID::PewMaticHorn, -1, 0},
};

} // namespace

// The item is used as an index without a check, so it must be a valid type. Both outputs are
// overwritten.
void GetItemDrawFrame(int item, Texture2D*& itemTexture, Rectangle& itemFrame) {
    // Loading must come before the texture is read on the next line.
    LoadItem(item);
    itemTexture = TextureAssets::Item[item].Value();
    const auto& animation = itemAnimations[item];
    // GetFrame needs an actual texture, so an animated item whose texture is null takes the same
    // way as one without animation.
    itemFrame = animation && itemTexture ? animation->GetFrame(*itemTexture) : Utils::Frame(TextureAssets::Item[item]);
}

Vector2 DrawPlayerItemPos(float gravdir, int itemtype) {
    Texture2D* texture = nullptr;
    Rectangle frame;
    // Only the frame matters here. For an animated item its height is that of one picture, not of
    // the whole sheet.
    GetItemDrawFrame(itemtype, texture, frame);
    const auto row = std::ranges::find(kGrips, itemtype, &Grip::type);
    const Grip grip = row != std::end(kGrips) ? *row : Grip{itemtype, 10, 0};
    // Half the frame's height is the middle of the weapon. A musket with a frame 20 high gets (-8,
    // 12) under normal gravity and (-8, 8) when gravdir is -1.
    return {grip.forward, frame.Height / 2.0f + grip.down * gravdir};
}

} // namespace sod::Main
