// What the interact button does to each kind of tile, and the mechanisms among them.
#include "game/player/actions/TileUse.h"

#include "base/utils/AnyOf.h"
#include "content/ids/Limits.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileSets.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Player.h"
#include "game/entities/Projectile.h"
#include "game/entities/ProjectilePool.h"
#include "game/entities/views/Objects.h"
#include "game/events/BirthdayParty.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Cells.h"
#include "game/world/editing/Fireworks.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/objects/Cannons.h"
#include "game/world/objects/Doors.h"
#include "game/world/objects/Toggles.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/Animation.h"
#include "game/world/wiring/Switches.h"
#include "game/world/wiring/WiresUI.h"

namespace sod {
namespace {

using NetMessage::DoorEdit;
using NetMessage::DoorMove;

void Click(int x, int y) {
    SoundEngine::PlaySound(SoundID::Mech, x * kTileSize, y * kTileSize, 0);
}

/// The top-left cell of an object whose styles lie side by side in whole multiples of its size.
Point CornerOf(int x, int y, Point size) {
    const Tile tile = Main::tile(x, y);
    return {x - tile.frameX() / 18 % size.X, y - tile.frameY() / 18 % size.Y};
}

void ShiftObjectFrames(int x, int y, Point size, Point shift) {
    const Point corner = CornerOf(x, y, size);
    for (int column = corner.X; column < corner.X + size.X; ++column) {
        for (int row = corner.Y; row < corner.Y + size.Y; ++row) {
            const Tile tile = Main::tile(column, row);
            tile.OffsetFrameX(shift.X);
            tile.frameY(tile.frameY() + shift.Y);
        }
    }
    NetMessage::SendTileSquare(-1, corner.X, corner.Y, size.X, size.Y);
}

void LaunchFromTile(const Player& player, Point cell, Vector2 offset, Vector2 velocity, int type, int damage,
                    float knockback, Vector2 ai) {
    const int slot = Projectile::NewProjectile(player.GetProjectileSource_TileInteraction(cell.X, cell.Y),
                                               cell.ToVector2() * 16 + offset, velocity, type, damage, knockback,
                                               player.whoAmI, ai.X, ai.Y);
    Main::projectile[slot].originatedFromActivableTile = true;
}

void LaunchSnowball(Player& player, int x, int y) {
    player.snowBallLauncherInteractionCooldown = 7;
    SoundEngine::PlaySound(SoundID::Item11, player.position);
    const bool right = Main::tile(x, y).frameX() >= 54;
    const float speed = 12 + 0.01f * Main::rand().Next(450);
    const Vector2 heading{Main::rand().Next(85, 105) * (right ? 1 : -1), Main::rand().Next(-35, 11)};
    LaunchFromTile(player, CornerOf(x, y, {3, 3}), {right ? 38 : 8, 20}, Vector2::Normalize(heading) * speed,
                   ProjectileID::SnowBallFriendly, 35, 3.5f, {-Main::rand().Next(16), 0});
}

void StartFireworkFountain(const Player& player, int x, int y) {
    constexpr int kFountainBehaviour = 73;
    const Point top(x, Main::tile(x, y).frameY() == 18 ? y - 1 : y);
    for (int slot = 0; slot < Main::maxProjectiles; ++slot) {
        const Projectile& spray = Main::projectile[slot];
        if (spray.active && spray.aiStyle == kFountainBehaviour &&
            Vector2(FireworkFountainView{spray}.tileX(), FireworkFountainView{spray}.tileY()) == top.ToVector2()) {
            return;
        }
    }
    LaunchFromTile(
        player, top, {8, 2}, {},
        Main::rand().NextFromList({ProjectileID::FireworkFountainYellow, ProjectileID::FireworkFountainRed,
                                   ProjectileID::FireworkFountainBlue, ProjectileID::FireworkFountainRainbow}),
        0, 0, top.ToVector2());
}

void TeeUp(const Player& player, int x, int y) {
    ForEachProjectileOf(player, [](Projectile& ball) {
        if (ProjectileID::Sets::IsAGolfBall[ball.type]) {
            ball.Kill();
        }
    });
    int ballType = 0;
    player.GetPreferredGolfBallToUse(ballType);
    Projectile::NewProjectile(player.GetProjectileSource_TileInteraction(x, y),
                              Vector2(x * kTileSize + 8.5f, y * kTileSize + 6), Vector2::Zero, ballType, 0, 0,
                              player.whoAmI, 0, -1);
}

void UseTrapdoor(const Player& player, int x, int y) {
    const bool isClosed = Main::tile(x, y).type() == TileID::TrapdoorClosed;
    const DoorEdit edit = isClosed ? DoorEdit::OpenTrapdoor : DoorEdit::CloseTrapdoor;
    const float below = y * kTileSize - player.Center().Y;
    if (WorldGen::ShiftTrapdoor(x, y, below > 0)) {
        Send(DoorMove{.edit = edit, .cell = {x, y}, .direction = SignOf(below)});
    } else if (WorldGen::ShiftTrapdoor(x, y, below <= 0)) {
        Send(DoorMove{.edit = edit, .cell = {x, y}, .direction = -SignOf(below)});
    }
}

void UseClosedDoor(Player& player, int x, int y) {
    if (WorldGen::IsLockedDoor(x, y)) {
        TryUnlockingDoor(player, x, y);
        return;
    }
    for (const int direction : {player.direction, -player.direction}) {
        if (WorldGen::OpenDoor(x, y, direction)) {
            Send(DoorMove{.edit = DoorEdit::OpenDoor, .cell = {x, y}, .direction = direction});
            return;
        }
    }
}

/// The ends turn the barrel. The middle of a portal station switches its colour, or on the bottom row fires it.
void UseCannon(const Player& player, int x, int y) {
    constexpr Point kSize(4, 3);
    constexpr int kFirstPortalStyle = 3;
    constexpr int kLastAngle = 8;
    const Tile tile = Main::tile(x, y);
    const Point corner = CornerOf(x, y, kSize);
    const int column = x - corner.X;
    const int style = tile.frameX() / 72;
    const int angle = tile.frameY() / 54;
    if (style < kFirstPortalStyle || column == 0 || column == 3) {
        const int turn = column < 2 ? 1 : -1;
        if (angle + turn >= 0 && angle + turn <= kLastAngle) {
            ShiftObjectFrames(x, y, kSize, {0, turn * 54});
        }
    } else if (y - corner.Y < 2) {
        ShiftObjectFrames(x, y, kSize, {style == kFirstPortalStyle ? 72 : -72, 0});
    } else {
        WorldGen::ShootFromCannon(corner.X, corner.Y, angle, style + 1, 0, 0, player.whoAmI, false);
    }
}

void TurnArrowSign(int x, int y) {
    constexpr int kDirections = 8;
    const Tile tile = Main::tile(x, y);
    const int current = tile.frameY() / 36;
    const int next = (current + (tile.frameX() % 36 >= 18 ? 1 : kDirections - 1)) % kDirections;
    ShiftObjectFrames(x, y, {2, 2}, {0, (next - current) * 36});
}

void SpringFakeChest(int type, int x, int y) {
    constexpr int kLidAnimation = 2;
    const Point corner = CornerOfTwoWide(x, y);
    Animation::NewTemporaryAnimation(kLidAnimation, type, corner.X, corner.Y);
    NetMessage::SendTemporaryAnimation(-1, kLidAnimation, type, corner.X, corner.Y);
    HitSwitchAndReport(x, y);
}

bool UseMechanism(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    switch (type) {
    case TileID::Detonator:
        if (tile.frameX() >= 36) {
            return false;
        }
        [[fallthrough]];
    case TileID::Lever:
    case TileID::Switches:
    case TileID::Timers:
        HitSwitchAndReport(x, y);
        break;
    case TileID::FakeContainers:
    case TileID::FakeContainers2:
        SpringFakeChest(type, x, y);
        break;
    case TileID::Firework:
        WorldGen::LaunchRocket(x, y, false);
        break;
    case TileID::FireworksBox:
        WorldGen::LaunchRocketSmall(x, y, false);
        break;
    case TileID::FireworkFountain:
        StartFireworkFountain(player, x, y);
        break;
    case TileID::GolfTee:
        TeeUp(player, x, y);
        break;
    case TileID::Cannon:
        UseCannon(player, x, y);
        break;
    case TileID::ArrowSign:
    case TileID::PaintedArrowSign:
        TurnArrowSign(x, y);
        break;
    case TileID::TrapdoorOpen:
    case TileID::TrapdoorClosed:
        UseTrapdoor(player, x, y);
        break;
    case TileID::ClosedDoor:
        UseClosedDoor(player, x, y);
        break;
    case TileID::OpenDoor:
        if (WorldGen::CloseDoor(x, y)) {
            Send(DoorMove{.edit = DoorEdit::CloseDoor, .cell = {x, y}, .direction = player.direction});
        }
        break;
    case TileID::TallGateClosed:
    case TileID::TallGateOpen:
        if (WorldGen::ShiftTallGate(x, y, type == TileID::TallGateOpen)) {
            Send(DoorMove{.edit = type == TileID::TallGateOpen ? DoorEdit::CloseGate : DoorEdit::OpenGate,
                          .cell = {x, y}});
        }
        break;
    default:
        return false;
    }
    return true;
}

bool UseToggle(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    switch (tile.type()) {
    case TileID::MusicBoxes:
        WorldGen::SwitchMB(x, y);
        break;
    case TileID::Campfire:
        ShiftObjectFrames(x, y, {3, 2}, {0, tile.frameY() < 36 ? 36 : -36});
        break;
    case TileID::WaterFountain:
        WorldGen::SwitchFountain(x, y);
        break;
    case TileID::LunarMonolith:
    case TileID::BloodMoonMonolith:
    case TileID::VoidMonolith:
    case TileID::EchoMonolith:
    case TileID::ShimmerMonolith:
        HoldBackGrapple(player);
        WorldGen::SwitchMonolith(x, y);
        break;
    case TileID::PartyMonolith:
        HoldBackGrapple(player);
        BirthdayParty::ToggleManualParty();
        break;
    case TileID::Candles:
    case TileID::WaterCandle:
    case TileID::PeaceCandle:
    case TileID::PlatinumCandle:
    case TileID::ShadowCandle:
        tile.OffsetFrameX(tile.frameX() <= 0 ? 18 : -18);
        NetMessage::SendTileSquare(-1, x, y);
        HoldBackGrapple(player);
        return true;
    default:
        return false;
    }
    Click(x, y);
    return true;
}

bool UseDisplay(Player& player, int x, int y) {
    switch (Main::tile(x, y).type()) {
    case TileID::WeaponsRack:
        UseWeaponRack(player, x, y);
        break;
    case TileID::GemLocks:
        UseGemLock(player, x, y);
        break;
    case TileID::ItemFrame:
        TEItemFrame::OnPlayerInteraction(player, x, y);
        break;
    case TileID::FoodPlatter:
        TEFoodPlatter::OnPlayerInteraction(player, x, y);
        break;
    case TileID::WeaponsRack2:
        TEWeaponsRack::OnPlayerInteraction(player, x, y);
        break;
    case TileID::DisplayDoll:
        TEDisplayDoll::OnPlayerInteraction(player, x, y);
        break;
    case TileID::HatRack:
        TEHatRack::OnPlayerInteraction(player, x, y);
        break;
    default:
        return false;
    }
    return true;
}

bool TrySittingDown(Player& player, int x, int y) {
    if (!player.IsWithinSnappngRangeToTile(x, y, Player::ChairSittingMaxDistance)) {
        return false;
    }
    HoldBackGrapple(player);
    player.sitting.SitDown(player, x, y);
    return true;
}

bool TryBoardingTrack(Player& player, int x, int y) {
    if (player.gravDir != 1) {
        return false;
    }
    if (player.mount.Active() && player.mount.Cart()) {
        return true;
    }
    if (player.mount.Active()) {
        player.mount.Dismount(player);
    }
    player.LaunchMinecartHook(x, y);
    return true;
}

bool UseFurniture(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    if (Main::tileSign[type]) {
        return UseSign(player, x, y);
    }
    if (TileID::Sets::BasicChest[type] ||
        IsAnyOf(type, {TileID::PiggyBank, TileID::Safes, TileID::DefendersForge, TileID::VoidVault})) {
        UseContainer(player, x, y);
        return true;
    }
    switch (type) {
    case TileID::Chairs:
    case TileID::Toilets:
    case TileID::Benches:
    case TileID::Thrones:
    case TileID::PicnicTable:
        return TrySittingDown(player, x, y);
    case TileID::MinecartTrack:
        return TryBoardingTrack(player, x, y);
    case TileID::Books:
        if (!IsSpellBook(tile)) {
            return false;
        }
        [[fallthrough]];
    case TileID::Torches:
    case TileID::Bottles:
        KillTileAndReport(x, y);
        HoldBackGrapple(player);
        break;
    case TileID::TeleportationPylon:
        player.TryOpeningFullscreenMap();
        break;
    case TileID::ElderCrystalStand:
        UseCrystalStand(player, x, y);
        break;
    case TileID::Sundial:
    case TileID::Moondial:
        UseDial(player, type);
        break;
    case TileID::Beds:
        UseBed(player, x, y);
        break;
    case TileID::GrandfatherClocks:
        TellTheTime();
        break;
    case TileID::LihzahrdAltar:
        UseLihzahrdAltar(player);
        break;
    case TileID::Dressers:
        UseDresser(player, x, y);
        break;
    default:
        return UseBuffStation(player, type);
    }
    return true;
}

} // namespace

void HoldBackGrapple(Player& player) {
    player._quickGrappleCooldown = 3;
}

void HitSwitchAndReport(int x, int y) {
    Wiring::HitSwitch(x, y);
    Send(NetMessage::SwitchHit{.cell = {x, y}});
}

Point CornerOfTwoWide(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return {x - tile.frameX() / 18 % 2, y - tile.frameY() / 18};
}

bool IsSpellBook(const Tile& books) {
    return books.frameX() == 90;
}

void Player::TileInteractionsUse(int x, int y) {
    if (WiresUI::Open() || ownedProjectileCounts[ProjectileID::WireKite] > 0 || !tileInteractAttempted) {
        return;
    }
    // The launcher alone keeps going while the button is held.
    if (Main::tile(x, y).type() == TileID::SnowballLauncher && snowBallLauncherInteractionCooldown <= 0) {
        LaunchSnowball(*this, x, y);
        tileInteractionHappened = true;
    } else if (releaseUseTile && (UseMechanism(*this, x, y) || UseToggle(*this, x, y) || UseDisplay(*this, x, y) ||
                                  UseFurniture(*this, x, y))) {
        tileInteractionHappened = true;
    }
}

} // namespace sod
