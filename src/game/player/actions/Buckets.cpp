// Moving liquid by hand.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/SoundKinds.h"
#include "content/ids/TileID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/SpecialTools.h"
#include "game/state/NetMessage.h"
#include "game/state/TileProperties.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/liquid/Liquid.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

// The most liquid that one cell holds. Pour fills a cell up to this, and Scoop tries to gather
// this much.
constexpr int kFullCell = 255;

// Ties a filled bucket to its liquid. The table is searched both ways: by item when pouring and by
// liquid when scooping.
struct FullBucket {
    int item;
    int liquid;
    bool bottomless = false;
};

// Order matters, because a search by liquid returns the first match. The ordinary buckets must
// stay ahead of the bottomless ones, or scooping water would hand out a bottomless bucket.
constexpr FullBucket kFullBuckets[] = {
    {ItemID::WaterBucket, Tile::Liquid_Water},
    {ItemID::LavaBucket, Tile::Liquid_Lava},
    {ItemID::HoneyBucket, Tile::Liquid_Honey},
    {ItemID::BottomlessBucket, Tile::Liquid_Water, true},
    {ItemID::BottomlessLavaBucket, Tile::Liquid_Lava, true},
    {ItemID::BottomlessHoneyBucket, Tile::Liquid_Honey, true},
    {ItemID::BottomlessShimmerBucket, Tile::Liquid_Shimmer, true},
};

bool Takes(int itemType, Tile tile) {
    switch (itemType) {
    case ItemID::EmptyBucket:
        // Shimmer has only a bottomless row in kFullBuckets, so refusing it here keeps Scoop from
        // giving that bucket away.
        return !tile.shimmer();
    case ItemID::SuperAbsorbantSponge:
        return tile.liquidType() == Tile::Liquid_Water || tile.shimmer();
    case ItemID::LavaAbsorbantSponge:
        return tile.lava();
    case ItemID::HoneyAbsorbantSponge:
        return tile.honey();
    default:
        return itemType == ItemID::UltraAbsorbantSponge;
    }
}

void Splash(Player& player, const Item& item) {
    SoundEngine::PlaySound(SoundID::Splash, player.position);
    ApplyItemTime(player, item);
}

void Exchange(Player& player, Item& bucket, int newType) {
    --bucket.stack;
    player.PutItemInInventoryFromItemUsage(newType, player.selectedItem);
}

/// Takes liquid out of a cell, and returns how much there was of that.
int Drain(int x, int y, int most) {
    const Tile tile = Main::tile(x, y);
    // The amount is capped by what the cell holds: asking for 75 from a cell with 180 leaves 105,
    // while a cell with 40 gives only 40.
    const int taken = Min(tile.liquid(), most);
    tile.liquid(tile.liquid() - taken);
    // An emptied cell goes back to the water type, so no trace of lava, honey or shimmer stays
    // behind in it.
    if (tile.liquid() == 0) {
        tile.liquidType(Tile::Liquid_Water);
    }
    WorldGen::SquareTileFrame(x, y, false);
    // A cell that is empty now does not flow, and nothing else would tell of it.
    NetMessage::sendWater(x, y);
    Liquid::AddWater(x, y);
    return taken;
}

void Scoop(Player& player, Item& item, Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    // The type must be read before draining, since Drain resets an emptied cell to water and the
    // neighbours are matched against this value.
    const int liquid = tile.liquidType();
    const bool isBucket = item.type == ItemID::EmptyBucket;
    if (tile.liquid() == 0 || (isBucket && !CanFillBucketAt(cell.X, cell.Y))) {
        return;
    }
    Splash(player, item);
    if (isBucket) {
        // The search finds a row because Takes has already turned shimmer away, and water, lava
        // and honey each have one.
        Exchange(player, item, std::ranges::find(kFullBuckets, liquid, &FullBucket::liquid)->item);
    }

    // Whatever the centre cell lacked is taken from its neighbours. A centre of 155 leaves room
    // for 100 more.
    int room = kFullCell - Drain(cell.X, cell.Y, kFullCell);
    if (room == 0) {
        return;
    }
    for (int x = cell.X - 1; x <= cell.X + 1; ++x) {
        for (int y = cell.Y - 1; y <= cell.Y + 1; ++y) {
            // Only neighbours with the same liquid count. The centre is empty by now and is passed
            // over. Once room is 0, Drain takes nothing more.
            if (Main::tile(x, y).liquid() > 0 && Main::tile(x, y).liquidType() == liquid) {
                room -= Drain(x, y, room);
            }
        }
    }
}

void Pour(Player& player, Item& item, const FullBucket& bucket, Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    // A grate accepts liquid even where it counts as solid.
    const bool blocked = WorldGen::SolidOrSlopedTile(tile) && tile.type() != TileID::Grate;
    // Cells at 200 or more are too full to pour into. A partly filled cell accepts only its own
    // liquid, but an empty one takes any, whatever type it still carries.
    if (blocked || tile.liquid() >= 200 || (tile.liquid() > 0 && tile.liquidType() != bucket.liquid)) {
        return;
    }
    Splash(player, item);
    tile.liquidType(bucket.liquid);
    // The cell is set to full rather than added to, so one with 150 also ends at 255.
    tile.liquid(kFullCell);
    WorldGen::SquareTileFrame(cell.X, cell.Y);
    // A bottomless bucket stays in the hand, while an ordinary one is exchanged for an empty
    // bucket.
    if (!bucket.bottomless) {
        Exchange(player, item, ItemID::EmptyBucket);
    }
    if (Main::NetClientOnly()) {
        NetMessage::sendWater(cell.X, cell.Y);
    }
}

/// A bucket or a sponge.
bool MovesLiquid(int itemType) {
    return std::ranges::find(kFullBuckets, itemType, &FullBucket::item) != std::end(kFullBuckets) ||
           IsAnyOf(itemType, {ItemID::EmptyBucket, ItemID::SuperAbsorbantSponge, ItemID::LavaAbsorbantSponge,
                              ItemID::HoneyAbsorbantSponge, ItemID::UltraAbsorbantSponge});
}

} // namespace

// Drains a square of 7 by 7 cells, row by row from the top left, whatever the liquid. The amount
// is a shared budget: with 300 and full cells, the first gives 255, the second 45, and the inner
// condition then stops further draining.
void DrainAround(Point cell, int amount) {
    constexpr int kReach = 3;
    for (int y = cell.Y - kReach; y <= cell.Y + kReach; y++) {
        for (int x = cell.X - kReach; x <= cell.X + kReach && amount > 0; x++) {
            amount -= Drain(x, y, amount);
        }
    }
}

bool CanFillBucketAt(int x, int y) {
    const Tile centre = Main::tile(x, y);
    int amount = 0;
    for (int column = x - 1; column <= x + 1; ++column) {
        for (int row = y - 1; row <= y + 1; ++row) {
            const Tile tile = Main::tile(column, row);
            // Only liquid of the centre's type adds up over the 3 by 3 cells. A centre of 60 with
            // a matching neighbour of 41 makes 101, which is just enough.
            amount += tile.liquidType() == centre.liquidType() ? tile.liquid() : 0;
        }
    }
    return centre.liquid() > 0 && amount > 100;
}

void ItemCheck_UseBuckets(Player& player, Item& sItem) {
    if (!MovesLiquid(sItem.type) || player.noBuilding || !IsTargetTileInItemRange(player, sItem)) {
        return;
    }
    // This comes before the readiness check, so the item also shows at the cursor while the player
    // has to wait between uses.
    ShowHeldItemAtCursor(player, sItem);
    if (!IsReadyToAct(player)) {
        return;
    }
    const auto* full = std::ranges::find(kFullBuckets, sItem.type, &FullBucket::item);
    // Items in the table pour. The empty bucket and the sponges scoop instead, provided that they
    // accept the liquid in the target cell.
    if (full != std::end(kFullBuckets)) {
        Pour(player, sItem, *full, TargetCell());
    } else if (Takes(sItem.type, TargetTile())) {
        Scoop(player, sItem, TargetCell());
    }
}

} // namespace sod
