// Beds, buff stations, clocks, altars, gem locks and the old weapon rack.
#include "base/utils/AnyOf.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "content/localization/Durations.h"
#include "content/localization/Language.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/NPC.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPoses.h"
#include "game/events/SiegeEvent.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Supplies.h"
#include "game/player/actions/TileUse.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Cells.h"
#include "game/state/messages/Events.h"
#include "game/time/WorldClock.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/objects/WallHangings.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// On a rack's middle row, frames from here on encode the weapon instead of a picture.
constexpr int kWeaponFrames = 5000;

void Announce(const std::string& text) {
    Main::NewText(text, 255, 240, 20);
}

void ToggleSpawnPoint(Player& player, Point spot) {
    player.FindSpawn();
    if (Point(player.SpawnX, player.SpawnY) == spot) {
        player.RemoveSpawn();
        Announce(Language::GetTextValue("Game.SpawnPointRemoved"));
    } else if (Player::CheckSpawn(spot.X, spot.Y)) {
        player.ChangeSpawn(spot.X, spot.Y);
        Announce(Language::GetTextValue("Game.SpawnPointSet"));
    }
}

void PlaceWeapon(Player& player, Point left, bool mirrored) {
    // Has to come before the frames are overwritten, since a weapon already on the rack is encoded
    // in them.
    KillTileAndReport(left.X, left.Y, true);
    ReportTileEdit(TileEdit::KillTile, left.X + 1, left.Y, 1);
    Main::blockMouse = true;

    Item& weapon = player.HeldItem();
    // The left cell stores the netID and the next one the prefix, each in its own band of 5000, so
    // that UseWeaponRack can still tell the column. With netID 4 and prefix 0 they become 5104 and
    // 10000, or 20104 and 25000 when mirrored. The 100 keeps a slightly negative netID inside its
    // band.
    const int base = mirrored ? 4 * kWeaponFrames : kWeaponFrames;
    Main::tile(left.X, left.Y).frameX(base + 100 + weapon.netID);
    Main::tile(left.X + 1, left.Y).frameX(base + kWeaponFrames + weapon.prefix);
    ReportCell(left.X, left.Y);
    ReportCell(left.X + 1, left.Y);

    // Spent only after netID and prefix have been read. With the cursor slot selected, mouseItem
    // must then be brought in line, or it would keep the old stack.
    SpendOne(weapon);
    if (player.selectedItem == kCursorSlot) {
        Main::mouseItem() = weapon;
    }
    player.releaseUseItem = false;
    player.mouseInterface = true;
}

} // namespace

void UseBed(Player& player, int x, int y) {
    const Tile bed = Main::tile(x, y);
    if (Player::IsHoveringOverABottomSideOfABed(x, y)) {
        // The spawn point lies in the row below the bed, two under its top. Frames from 72 on are
        // the mirrored bed. A click at (100, 50) with frame (108, 18) gives 100 - 6 + 5 and 50 - 1
        // + 2, so (99, 51).
        ToggleSpawnPoint(player, {x - bed.frameX() / 18 + (bed.frameX() < 72 ? 2 : 5), y - bed.frameY() / 18 % 2 + 2});
    } else if (player.IsWithinSnappngRangeToTile(x, y, PlayerSleepingHelper::BedSleepingMaxDistance)) {
        HoldBackGrapple(player);
        player.sleeping.StartSleeping(player, x, y);
    }
}

bool UseBuffStation(Player& player, int tileType) {
    const auto grant = [&](int buff, int minutes, const LegacySoundStyle& sound) {
        // Buffs are timed in ticks, 3600 to the minute: 30 minutes make 108000.
        player.AddBuff(buff, minutes * 3600);
        SoundEngine::PlaySound(sound, player.position);
        return true;
    };
    switch (tileType) {
    case TileID::CrystalBall:
        return grant(BuffID::Clairvoyance, 30, SoundID::Item4);
    case TileID::SliceOfCake:
        return grant(BuffID::SugarRush, 2, SoundID::Item2);
    case TileID::WarTable:
        return grant(BuffID::WarTable, 30, SoundID::Item4);
    case TileID::SharpeningStation:
        return grant(BuffID::Sharpened, 30, SoundID::Item37);
    case TileID::BewitchingTable:
        return grant(BuffID::Bewitched, 30, SoundID::Item4);
    case TileID::AmmoBox:
        return grant(BuffID::AmmoBox, 30, SoundID::Item149);
    default:
        return false;
    }
}

void UseDial(const Player& player, int tileType) {
    const bool sun = tileType == TileID::Sundial;
    const bool running = sun ? Main::fastForwardTimeToDawn : Main::fastForwardTimeToDusk;
    // A network client leaves the cooldown out of its decision, but a dial that is already running
    // stops it too.
    if (running || (!Main::NetClientOnly() && (sun ? Main::sundialCooldown : Main::moondialCooldown) != 0)) {
        return;
    }
    if (sun) {
        Main::Sundialing();
    } else {
        Main::Moondialing();
    }
    SoundEngine::PlaySound(SoundID::Item4, player.position);
}

// At night the 54000 ticks of the day are added first. Night time 30000 gives 84000 / 60 = 1400,
// plus 270 is 1670, and the remainder by 1440 is 230, so 3:50.
void TellTheTime() {
    // A tick is a second of the clock, and the day begins at half past four.
    const int minutes = (ToInt(Main::time + (Main::dayTime ? 0 : 54000)) / 60 + 4 * 60 + 30) % (24 * 60);
    Announce(Language::GetTextValue("Game.Time", Lang::ClockTime(minutes / 60, minutes % 60)));
}

void UseLihzahrdAltar(Player& player) {
    Item* cell = FindCarried(player, ItemID::LihzahrdPowerCell);
    if (cell == nullptr) {
        return;
    }
    if (!Main::hardMode || !NPC::downedPlantBoss || NPC::AnyNPCs(NPCID::Golem)) {
        return;
    }
    // The conditions all come before this, so a refused use costs no cell.
    SpendOne(*cell);
    SoundEngine::PlaySound(SoundID::Roar, player.position, 0);
    if (Main::netMode == Main::kSinglePlayer) {
        NPC::SpawnOnPlayer(player.whoAmI, NPCID::Golem);
    } else {
        NetMessage::CallEvent({.player = player.whoAmI, .typeOrCode = NPCID::Golem});
    }
}

void UseCrystalStand(Player& player, int x, int y) {
    HoldBackGrapple(player);
    if (SiegeEvent::Ongoing) {
        SiegeEvent::RequestToSkipWaitTime(x, y);
        return;
    }
    if (!player.HasItem(ItemID::SiegeElderCrystal)) {
        return;
    }
    if (NPC::AnyNPCs(NPCID::SiegeDerudadCrystal) || Main::pumpkinMoon || Main::snowMoon) {
        return;
    }
    // Gives the row three below the stand's top, whichever of its first three rows is clicked: at
    // y 200 with frameY 18 it is 200 + 3 - 1 = 202.
    const int floorY = y + Max(3 - Main::tile(x, y).frameY() / 18, 0);
    // The place is tested before the crystal is consumed, so a bad spot costs only a message.
    if (SiegeEvent::WouldFailSpawningHere(x, floorY)) {
        SiegeEvent::FailureMessage(-1);
    } else if (player.ConsumeItem(ItemID::SiegeElderCrystal, true)) {
        SiegeEvent::SummonCrystal(x, floorY, player.whoAmI);
    }
}

int GemForLock(const Tile& tile) {
    constexpr Array<int, 7> kGems{ItemID::LargeRuby,  ItemID::LargeSapphire, ItemID::LargeEmerald,
                                  ItemID::LargeTopaz, ItemID::LargeAmethyst, ItemID::LargeDiamond,
                                  ItemID::LargeAmber};
    // A style is 54 wide and indexes kGems: frameX 126 gives 2, LargeEmerald. The order of the
    // list must therefore match the sheet; a style past its end has no gem.
    const int style = tile.frameX() / 54;
    return style >= 0 && style < kGems.Length() ? kGems[style] : ItemID::None;
}

void UseGemLock(Player& player, int x, int y) {
    const int gem = GemForLock(Main::tile(x, y));
    // Below 54 the lock is empty and takes a gem. From 54 on it gives one back, which consumes
    // nothing and works even with the cursor slot selected.
    const bool inserts = Main::tile(x, y).frameY() < 54;
    if (gem == ItemID::None || (inserts && player.selectedItem == kCursorSlot)) {
        return;
    }
    if (inserts && !player.ConsumeItem(gem)) {
        return;
    }
    HoldBackGrapple(player);
    if (Main::LogicHost()) {
        WorldGen::ToggleGemLock(x, y, inserts);
    } else {
        Send(NetMessage::GemLockTurn{.cell = {x, y}, .inserts = inserts});
    }
}

// The listed types get in without damage or fishing power, but even they need a use style and a
// stack that is not empty.
bool Player::ItemFitsWeaponRack(const Item& item) const {
    return (item.damage > 0 || item.fishingPole > 0 ||
            IsAnyOf(item.type, {ItemID::CoinGun, ItemID::RodofDiscord, ItemID::RodOfHarmony})) &&
           item.useStyle != ItemUseStyleID::None && item.stack > 0;
}

void UseWeaponRack(Player& player, int x, int y) {
    const int middleRow = y + 1 - Main::tile(x, y).frameY() / 18;
    const int frame = Main::tile(x, middleRow).frameX();
    // Recovers the column from either kind of frame: 5104 / 5000 - 1 is 0, 20104 gives 3, and a
    // plain 36 / 18 is 2. Columns from 3 on belong to a mirrored rack.
    const int column = frame >= kWeaponFrames ? frame / kWeaponFrames - 1 : frame / 18;
    const Point left(x - column % 3, middleRow);
    // A fitting weapon in hand is hung up even if the rack is full; otherwise the click takes off
    // what hangs there.
    if (player.ItemFitsWeaponRack(player.HeldItem())) {
        HoldBackGrapple(player);
        PlaceWeapon(player, left, column >= 3);
    } else if (Main::tile(left.X, left.Y).frameX() >= kWeaponFrames) {
        HoldBackGrapple(player);
        KillTileAndReport(x, middleRow, true);
    }
}

// Tries the held item, then the armor slots from last to first, then the inventory up to the coin
// slots, and stops at the first ball. Each try overwrites projType, so the caller's value is lost
// and DirtGolfBall remains when no ball is found.
void Player::GetPreferredGolfBallToUse(int& projType) const {
    const auto offers = [&](const Item& item) {
        const bool isBall = !item.IsAir() && item.shoot > 0 && ProjectileID::Sets::IsAGolfBall[item.shoot];
        projType = isBall ? item.shoot : ProjectileID::DirtGolfBall;
        return isBall;
    };
    if (offers(HeldItem())) {
        return;
    }
    for (int slot = armor.Length() - 1; slot >= 0; --slot) {
        if (IsItemSlotUnlockedAndUsable(slot) && offers(armor[slot])) {
            return;
        }
    }
    for (int slot = 0; slot < kFirstCoinSlot; ++slot) {
        if (offers(inventory[slot])) {
            return;
        }
    }
}

} // namespace sod
