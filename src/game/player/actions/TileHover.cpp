// The icon or the name that appears beside the cursor over something usable.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemID.h"
#include "content/ids/TileSets.h"
#include "content/localization/LegacyTexts.h"
#include "framework/services/NetMode.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Chest.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPoses.h"
#include "game/items/chests/ChestPool.h"
#include "game/items/chests/Sign.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/TileUse.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/messages/Containers.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/editing/TilePredicates.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tileentities/TileEntity.h"
#include "game/world/tiles/Tile.h"

namespace sod {
namespace {

/// The icon id that leaves only the text.
constexpr int kTextOnly = -1;
// ShowCursorIcon, signs and a few tiles without an icon all store this value in noThrow, so a
// click on any of them is kept from throwing the held item.
constexpr int kNoThrowTicks = 2;

/// Shows the name that a container was given with a small icon, or only the icon when it has its style's name.
void ShowStorage(Player& player, Point corner, int style, std::span<const LocalizedText> names,
                 std::span<const int> icons) {
    // Comes first because it resets the icon to text only. The early return below and the branch
    // for a given name both rely on that.
    ShowCursorIcon(player, kTextOnly);
    const int index = Chest::FindChest(corner.X, corner.Y);
    // The style indexes both tables further down, so one that is out of range ends here with the
    // first name of the list. The same happens when no chest is known at this corner.
    if (index < 0 || style < 0 || style >= std::ssize(icons)) {
        player.cursorItemIconText = names[0].Value();
        return;
    }
    const std::string& name = Main::chest[index]->name;
    // A chest whose stored name equals its style's name counts as unnamed and shows only the icon.
    const bool named = !name.empty() && name != names[style].Value();
    player.cursorItemIconText = named ? name : "";
    // The trap must not give itself away.
    (named ? player.cursorChestItemIconID : player.cursorItemIconID) =
        icons[style] == ItemID::DeadMansChest ? ItemID::GoldChest : icons[style];
}

void TileInteractionsMouseOver_Containers(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    // A style is two cells of 18 pixels wide, so frameX 90 gives 90 / 36 = style 2.
    const int style = tile.frameX() / 36;
    if (tile.type() == TileID::Containers2) {
        ShowStorage(player, CornerOfTwoWide(x, y), style, Lang::chestType2, Chest::chestTypeToIcon2);
    } else {
        ShowStorage(player, CornerOfTwoWide(x, y), style, Lang::chestType, Chest::chestTypeToIcon);
    }
}

void HoverDresser(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    // Dressers are three cells wide and two high. With frameX 126 and frameY 18 the cell is 7 % 3
    // = 1 column and 1 row away from the corner, and the style is 126 / 54 = 2.
    ShowStorage(player, {x - tile.frameX() / 18 % 3, y - tile.frameY() / 18 % 2}, tile.frameX() / 54, Lang::dresserType,
                Chest::dresserTypeToIcon);
}

// Leaves an icon alone when a text goes with it. A chest with a given name thus stays readable
// from afar, while a bare icon vanishes.
void HideIconWithoutText(Player& player) {
    if (player.cursorItemIconText.empty()) {
        player.cursorItemIconEnabled = false;
        player.cursorItemIconID = ItemID::None;
    }
}

// Hovering repeats, so the last corner asked for is remembered and the same sign is not requested
// again. Pointing at another sign in between allows a new request.
void RequestSignOnce(Point corner) {
    if (corner == Point(Player::lastRequestSignX, Player::lastRequestSignY)) {
        return;
    }
    Player::lastRequestSignX = corner.X;
    Player::lastRequestSignY = corner.Y;
    Send(NetMessage::SignRequest{.cell = corner});
}

/// False when there is no room for another sign's text.
bool HoverSign(Player& player, int x, int y) {
    const Point corner = CornerOfTwoWide(x, y);
    player.noThrow = kNoThrowTicks;
    Main::signBubble() = true;
    // Two cells are 32 pixels wide, so 16 puts the bubble above the middle of the sign.
    Main::signX() = corner.X * kTileSize + 16;
    Main::signY() = corner.Y * kTileSize;

    // This first lookup must not create an entry. A side that does not run the world's logic asks
    // for the text instead and counts the hover as handled.
    const int index = Sign::ReadSign(corner.X, corner.Y, false);
    if (index < 0 && !Main::LogicHost()) {
        RequestSignOnce(corner);
        return true;
    }
    // Without the false argument ReadSign makes a missing entry. The index stays negative even
    // then, so the new entry is shown from the next hover on.
    if (index < 0 && Sign::ReadSign(x, y) < 0) {
        return false;
    }
    // The tile may be a smart target away from the cursor. Then the bubble stays, but the text
    // under the cursor is left as it was.
    if (index < 0 || Rectangle(corner.X, corner.Y, 2, 2).Contains(PointedCell(player))) {
        Main::signHover() = index;
        player.cursorItemIconEnabled = false;
        player.cursorItemIconID = kTextOnly;
    }
    return true;
}

// The entity is looked up at the top left cell, found from the frame. With size 3 and frameX 36
// that is two columns to the left. The cast refuses an entity of another kind. An empty result
// means that no display was found, not that it holds no item.
template <class Display>
std::optional<int> DisplayedItem(int x, int y, int size) {
    const Tile tile = Main::tile(x, y);
    const auto found =
        TileEntity::ByID.find(Display::Find(x - tile.frameX() / 18 % size, y - tile.frameY() / 18 % size));
    const auto* display = found != TileEntity::ByID.end() ? dynamic_cast<const Display*>(found->second.get()) : nullptr;
    return display != nullptr ? std::optional(display->item.type) : std::nullopt;
}

/// The tile's icon, or what takes its place for this player.
std::optional<int> IconFor(const Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    const auto when = [](bool shown, std::optional<int> icon) { return shown ? icon : std::nullopt; };
    switch (tile.type()) {
    case TileID::Beds:
        // The two sides of a bed do different things. One shows the bed's own icon at once, the
        // other the sleeping icon, and only from close enough to lie down.
        return Player::IsHoveringOverABottomSideOfABed(x, y)
                   ? IconOfTile(tile)
                   : when(player.IsWithinSnappngRangeToTile(x, y, PlayerSleepingHelper::BedSleepingMaxDistance),
                          ItemID::SleepingIcon);
    case TileID::Chairs:
    case TileID::Thrones:
    case TileID::Benches:
    case TileID::PicnicTable:
    case TileID::Toilets:
        return when(player.IsWithinSnappngRangeToTile(x, y, Player::ChairSittingMaxDistance), IconOfTile(tile));
    case TileID::Extractinator:
    case TileID::ChlorophyteExtractinator:
        // Shows the held item itself, and only if it is one of these five.
        return when(IsAnyOf(player.HeldItem().type, {ItemID::SiltBlock, ItemID::SlushBlock, ItemID::OldShoe,
                                                     ItemID::FishingSeaweed, ItemID::TinCan}),
                    player.HeldItem().type);
    case TileID::MinecartTrack:
        return when(player.gravDir == 1, IconOfTile(tile));
    case TileID::GemLocks: {
        const int gem = GemForLock(tile);
        // From frameY 54 on the gem is shown to everyone. Before that the player has to carry the
        // matching gem.
        return when(gem != ItemID::None && (tile.frameY() >= 54 || player.HasItem(gem)), gem);
    }
    case TileID::FoodPlatter:
        return DisplayedItem<TEFoodPlatter>(x, y, 1);
    case TileID::ItemFrame:
        return DisplayedItem<TEItemFrame>(x, y, 2);
    case TileID::WeaponsRack2:
        return DisplayedItem<TEWeaponsRack>(x, y, 3);
    default:
        return IconOfTile(tile);
    }
}

// Runs after the icon is chosen and leaves the direction untouched for other tiles. A cannon with
// frameX 90 is in column 5, and 5 % 4 = 1 lies in its left half, so the icon is mirrored.
void MirrorIcon(Player& player, Tile tile) {
    const int column = tile.frameX() / 18;
    switch (tile.type()) {
    case TileID::Cannon:
        player.cursorItemIconReversed = column % 4 < 2;
        break;
    case TileID::Chairs:
    case TileID::Toilets:
        player.cursorItemIconReversed = column == 0;
        break;
    case TileID::ArrowSign:
    case TileID::PaintedArrowSign:
        player.cursorItemIconReversed = column % 2 == 0;
        break;
    default:
        break;
    }
}

} // namespace

void ShowCursorIcon(Player& player, int itemType) {
    player.noThrow = kNoThrowTicks;
    player.cursorItemIconEnabled = true;
    player.cursorItemIconID = itemType;
}

// Unlike ShowCursorIcon this does not block throwing, and it sets the item through the icon cache.
void ShowHeldItemAtCursor(Player& player, const Item& item) {
    if (!Main::GamepadDisableCursorItemIcon()) {
        player.cursorItemIconEnabled = true;
        Main::ItemIconCacheUpdate(item.type);
    }
}

// Handles only what can be read from a distance: given names of storage and the text of signs.
// Plain icons are hidden again, because they would promise a use that is out of reach.
void TileInteractionsCheckLongDistance(Player& player, int x, int y) {
    const Tile tile = Main::tile(x, y);
    if (!WorldGen::InWorld(x, y, 10) || !tile.IsLoaded() || !tile.active()) {
        return;
    }
    if (TileID::Sets::BasicChest[tile.type()]) {
        TileInteractionsMouseOver_Containers(player, x, y);
        HideIconWithoutText(player);
    } else if (tile.type() == TileID::Dressers) {
        HoverDresser(player, x, y);
        HideIconWithoutText(player);
    } else if (Main::tileSign[tile.type()]) {
        HoverSign(player, x, y);
    }
}

void Player::TileInteractionsMouseOver(int x, int y) {
    // A smart target or a nearby track may be used without being under the cursor, and then it
    // must not change the icon there.
    if (Point(x, y) != PointedCell(*this)) {
        return;
    }
    const Tile tile = Main::tile(x, y);
    const int type = tile.type();
    if (type == TileID::Containers || type == TileID::Containers2) {
        TileInteractionsMouseOver_Containers(*this, x, y);
    } else if (type == TileID::Dressers) {
        HoverDresser(*this, x, y);
        // The lower row of a dresser has its own icon, which replaces both the storage icon and
        // the name set just before.
        if (tile.frameY() > 0) {
            cursorItemIconID = ItemID::FamiliarShirt;
            cursorItemIconText.clear();
        }
    } else if (Main::tileSign[type]) {
        if (!HoverSign(*this, x, y)) {
            return;
        }
    } else if (const std::optional<int> icon = IconFor(*this, x, y)) {
        ShowCursorIcon(*this, *icon);
        MirrorIcon(*this, tile);
    } else if (IsAnyOf(type, {TileID::Books, TileID::FoodPlatter, TileID::ItemFrame, TileID::WeaponsRack2,
                              TileID::WeaponsRack})) {
        noThrow = kNoThrowTicks;
    }
    // With a gamepad only icons that carry a text are kept.
    if (PlayerInput::UsingGamepad()) {
        HideIconWithoutText(*this);
    }
}

} // namespace sod
