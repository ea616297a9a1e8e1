// Switching to the item that suits what is under the cursor, and looking for something to use there.
#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ItemUseIDs.h"
#include "content/ids/MountID.h"
#include "content/ids/ProjectileSets.h"
#include "content/ids/TileID.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/Slots.h"
#include "game/npc/shops/ItemTrader.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/smartcursor/SmartCursorHelper.h"
#include "game/player/smartcursor/SmartInteractSystem.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/TileProperties.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/world/tiles/Tile.h"
#include "game/world/wiring/WiresUI.h"

namespace sod {
namespace {

// The values travel as plain ints through Player::_lastSmartCursorToolStrategy and
// SmartSelect_PickToolForStrategy, so both sides must use this numbering.
enum class Strategy { None = -1, Light, Hammer, Axe, Pickaxe, WetLight, FarLight, Ammunition, Extraction, Scraper };

// Width in frame pixels of one cannon style: a frameX of 0 to 71 is style 0, 72 to 143 is style 1.
constexpr int kCannonStyleWidth = 72;
/// They have a second fire, so smart interaction leaves the button to them.
constexpr Array<bool, ItemID::Count> kUsesRightFire =
    ItemID::Sets::Factory.CreateBoolSet({ItemID::DontHurtComboBook,
                                         ItemID::DontHurtComboBookInactive,
                                         ItemID::DontHurtCrittersBook,
                                         ItemID::DontHurtCrittersBookInactive,
                                         ItemID::DontHurtNatureBook,
                                         ItemID::DontHurtNatureBookInactive,
                                         ItemID::VoidLens,
                                         ItemID::ClosedVoidBag,
                                         ItemID::Shellphone,
                                         ItemID::ShellphoneSpawn,
                                         ItemID::ShellphoneOcean,
                                         ItemID::ShellphoneHell,
                                         ItemID::PortalGun,
                                         ItemID::SiegeSquireDemonSword,
                                         ItemID::MonkStaffT3,
                                         ItemID::BouncingShield,
                                         ItemID::BookStaff,
                                         ItemID::KiteBlue,
                                         ItemID::KiteBlueAndYellow,
                                         ItemID::KiteRed,
                                         ItemID::KiteRedAndYellow,
                                         ItemID::KiteYellow,
                                         ItemID::KiteWyvern,
                                         ItemID::KiteBoneSerpent,
                                         ItemID::KiteWorldFeeder,
                                         ItemID::KiteBunny,
                                         ItemID::KitePigron,
                                         ItemID::KiteManEater,
                                         ItemID::KiteJellyfishBlue,
                                         ItemID::KiteJellyfishPink,
                                         ItemID::KiteShark,
                                         ItemID::KiteSandShark,
                                         ItemID::KiteBunnyCorrupt,
                                         ItemID::KiteBunnyCrimson,
                                         ItemID::DrumStick,
                                         ItemID::KiteGoldfish,
                                         ItemID::KiteAngryTrapper,
                                         ItemID::KiteKoi,
                                         ItemID::KiteCrawltipede,
                                         ItemID::KiteSpectrum,
                                         ItemID::KiteWanderingEye,
                                         ItemID::KiteUnicorn});
// Indexed by cannon style, so the order must follow the tile's frames.
constexpr Array<int, 3> kCannonAmmunition{ItemID::Cannonball, ItemID::ExplosiveBunny, ItemID::Confetti};

/// Whether an item is a tool of the strategy, wherever it is pointed.
bool Serves(Strategy strategy, const Item& item) {
    // The light strategies fall to the default, as RateLight judges those.
    switch (strategy) {
    case Strategy::Hammer:
        return item.hammer > 0;
    case Strategy::Axe:
        return item.axe > 0;
    case Strategy::Pickaxe:
        return item.pick > 0;
    case Strategy::Ammunition:
        return std::ranges::count(kCannonAmmunition, item.type) > 0;
    case Strategy::Extraction:
        return ItemID::Sets::ExtractinatorMode[item.type] >= 0;
    case Strategy::Scraper:
        return ItemID::Sets::IsPaintScraper[item.type];
    default:
        return false;
    }
}

/// The first tool of the strategy decides the reach.
bool ToolReaches(const Player& player, Strategy strategy, Point cell) {
    // The search stops before the coin slots and takes the first match, not the one that reaches
    // furthest. Without a tool the range becomes -10, so a tile range of 5 ends at -5 and fails
    // even at distance 0.
    const auto items = std::span(player.inventory).first(kFirstCoinSlot);
    const auto tool = std::ranges::find_if(items, [strategy](const Item& item) { return Serves(strategy, item); });
    const int range = tool != items.end() ? tool->tileBoost : -10;
    const Point first = player.position.ToTileCoordinates();
    const Point last = player.BottomRight().ToTileCoordinates();
    // Distance is counted in tiles from the nearer edge of the player's box and is 0 within it.
    // For a player in columns 100 to 101, a cell in column 106 is 5 away, which a range of 5 still
    // reaches.
    return range + Player::tileRangeX() >= Max(0, cell.X - last.X, first.X - cell.X) &&
           range + Player::tileRangeY() >= Max(0, cell.Y - last.Y, first.Y - cell.Y);
}

Strategy SmartSelect_GetToolStrategy(const Player& player, Point cell) {
    const Tile tile = Main::tile(cell.X, cell.Y);
    const int type = tile.type();
    // The first row that fits and whose tool reaches wins, so special tiles stand above the
    // general tools and the pickaxe, which fits everything, comes last. A cannon with no
    // ammunition in the inventory goes on to the later rows.
    const std::pair<Strategy, bool> choices[] = {
        {Strategy::Ammunition, type == TileID::Cannon},
        {Strategy::Extraction, type == TileID::Extractinator || type == TileID::ChlorophyteExtractinator},
        {Strategy::Hammer, Main::tileHammer[type]},
        {Strategy::Axe, Main::tileAxe[type]},
        {Strategy::Scraper, type == TileID::LongMoss},
        {Strategy::Pickaxe, true},
    };
    for (const auto& [strategy, fits] : choices) {
        if (tile.active() && fits && ToolReaches(player, strategy, cell)) {
            return strategy;
        }
    }
    // Reached for an empty cell, and also for a tile that no carried tool can reach.
    return player.wet ? Strategy::WetLight : Strategy::Light;
}

Strategy ThrowLightIfFar(const Player& player, Strategy strategy) {
    const Vector2 cursor = Main::screenPosition() + Vector2(Main::worldMouseX(), Main::worldMouseY());
    // Height weighs 1.3 times as much as width. A cursor 160 pixels straight above counts as 208
    // and is far, while 160 pixels to the side is not.
    const bool isFar = ((cursor - player.Center()) * Vector2(1, 1.3f)).Length() > 200;
    return isFar && (strategy == Strategy::Light || strategy == Strategy::WetLight) ? Strategy::FarLight : strategy;
}

// Right ends a search at once; Makeshift is kept only until something Right turns up.
enum class Fit { None, Makeshift, Right };

Fit RateLight(const Player& player, const Item& item, Strategy strategy, bool wetTile) {
    const bool isTorch = ItemID::Sets::Torches[item.type];
    const bool isGlowstick = IsAnyOf(item.type, {ItemID::Glowstick, ItemID::StickyGlowstick, ItemID::SpelunkerGlowstick,
                                                 ItemID::BouncyGlowstick, ItemID::FairyGlowstick});
    // On dry ground a torch is right and a glowstick merely stands in for it.
    if (strategy == Strategy::Light) {
        return isTorch ? Fit::Right : (isGlowstick ? Fit::Makeshift : Fit::None);
    }
    // A flare gun counts only while the player has ammunition for it.
    const bool isThrown = isGlowstick || (item.type == ItemID::FlareGun && player.HasAmmo(item, true));
    // The condition splits by strategy: a far light needs something to throw, while a wet light
    // takes a water torch anywhere but a thrown light only if the aimed cell holds liquid. So a
    // wet player aiming at a dry cell gets no glowstick, and an ordinary torch remains the
    // makeshift.
    if (strategy == Strategy::FarLight ? isThrown : (isThrown && wetTile) || ItemID::Sets::WaterTorches[item.type]) {
        return Fit::Right;
    }
    return isTorch ? Fit::Makeshift : Fit::None;
}

/// `preview` asks what the quick-action button shows, which knows no trades and takes confetti for any other cannon.
Fit Rate(const Player& player, const Item& item, Strategy strategy, Tile tile, bool wetTile, bool preview) {
    if (strategy == Strategy::Light || strategy == Strategy::WetLight || strategy == Strategy::FarLight) {
        return RateLight(player, item, strategy, wetTile);
    }
    bool fits = Serves(strategy, item);
    if (strategy == Strategy::Ammunition) {
        // A frameX of 144 is style 2 and takes confetti. A frameX of 216 is style 3: a preview
        // clamps it to 2, but an actual selection keeps 3, which the length test below turns into
        // no fit instead of reading past the array.
        const int style = Clamp(tile.frameX() / kCannonStyleWidth, 0, preview ? 2 : 3);
        fits = style < kCannonAmmunition.Length() && item.type == kCannonAmmunition[style];
    } else if (strategy == Strategy::Extraction && !preview) {
        // The trader is null except at a chlorophyte extractinator, where an item that cannot be
        // extracted still fits if a trade exists for it.
        const ItemTrader* trader = Player::TryGettingItemTraderFromBlock(tile);
        ItemTrader::TradeOption option;
        fits = fits || (trader != nullptr && trader->TryGetTradeOption(item, option));
    }
    return fits ? Fit::Right : Fit::None;
}

void SmartSelect_SelectItem(Player& player, int slot) {
    // Only the first switch records the slot to return to. Going from slot 2 to 5 and then to 7
    // leaves nonTorch at 2, so letting go leads back to 2.
    if (player.nonTorch == -1) {
        player.nonTorch = player.selectedItem;
    }
    player.selectedItem = slot;
}

void SelectForCursor(Player& player) {
    Point cell;
    // Fills in the cell through its last two arguments.
    PlayerInput::smartSelectPointer.SmartSelectLookup_GetTargetTile(player, cell.X, cell.Y);
    auto strategy = static_cast<Strategy>(player._lastSmartCursorToolStrategy);
    // On a gamepad a tool stays in hand, while a light may yet give way to one.
    const bool isTool = strategy == Strategy::Hammer || strategy == Strategy::Axe || strategy == Strategy::Pickaxe;
    // Without a controller the strategy is worked out anew at each call. With one, a stored
    // hammer, axe or pickaxe is kept while the button stays down, even if the cursor moves to
    // another kind of tile.
    if (!GUI::IsControllerActive() || !isTool) {
        strategy = SmartSelect_GetToolStrategy(player, cell);
    }
    const int chosen = static_cast<int>(ThrowLightIfFar(player, strategy));
    player.SmartSelect_PickToolForStrategy(cell.X, cell.Y, chosen, Main::tile(cell.X, cell.Y).liquid() > 0);
    // Stored after the far-light step. A stored FarLight is no tool, so the next call decides
    // afresh and can return to a near light.
    player._lastSmartCursorToolStrategy = chosen;
}

/// Far targets are for a thumb on the stick, with no finger on the world.
bool DemandsExactAim(const Player& player) {
    // One true condition is enough. Distant targets therefore need an active controller with the
    // smart cursor on, no world cursor, and none of the special items or modes in use.
    return player.IsRightClickItemActive() || WiresUI::Settings::DrawToolModeUI() || GUI::HoldsRubbleMaker() ||
           !GUI::IsControllerActive() || !Main::SmartCursorIsUsed() || GUI::HasWorldCursor();
}

} // namespace

void Player::SmartSelectLookup() {
    // Over the interface a held button counts as released, so the code below may put the earlier
    // item back.
    if (mouseInterface) {
        controlTorch = false;
    }
    // Nothing is switched or restored while an item is in use; the stored slot waits until the
    // animation ends.
    if (itemAnimation != 0) {
        return;
    }
    if (controlTorch) {
        SelectForCursor(*this);
        return;
    }

    // Forgetting the strategy lets the next press choose afresh, on a controller too.
    _lastSmartCursorToolStrategy = static_cast<int>(Strategy::None);
    for (SelectionRadial* radial : {&DpadRadial, &CircularRadial}) {
        // The D-pad radial goes before the circular one. The test for a negative slot must precede
        // the inventory access, and an empty slot is passed over.
        if (const int slot = radial->SelectedItem(); slot >= 0 && inventory[slot].stack > 0) {
            SmartSelect_SelectItem(*this, slot);
            return;
        }
    }
    if (nonTorch >= 0) {
        // Reads the stored slot and resets it to -1 in one step, so the return happens once and
        // does not undo later choices by the player.
        selectedItem = std::exchange(nonTorch, -1);
    }
}

// Selects the first right item before the coin slots. Makeshift items are selected on the way
// while the search goes on, so a later right one still replaces them. If nothing fits, the
// selection stays as it was.
void Player::SmartSelect_PickToolForStrategy(int tX, int tY, int toolStrategy, bool wetTile) {
    const auto strategy = static_cast<Strategy>(toolStrategy);
    for (int slot = 0; slot < kFirstCoinSlot; ++slot) {
        const Fit fit = Rate(*this, inventory[slot], strategy, Main::tile(tX, tY), wetTile, false);
        if (fit == Fit::Right) {
            SmartSelect_SelectItem(*this, slot);
            return;
        }
        // For a plain light the last makeshift wins: glowsticks in slots 2 and 6 with no torch end
        // at 6. For the other lights a torch in hand is good enough, so once the torch in slot 3
        // is selected, another in slot 7 is ignored.
        if (fit == Fit::Makeshift && (strategy == Strategy::Light || HeldItem().createTile != TileID::Torches)) {
            SmartSelect_SelectItem(*this, slot);
        }
    }
}

// Answers what would be chosen without changing the selection. The result points into the
// inventory and is null when nothing fits; failing a right item, it is the last makeshift one.
Item* Player::SmartItem() {
    const Point cell = (Main::MouseWorld2() / kTileSize).ToPoint();
    const Tile tile = Main::tile(cell.X, cell.Y);
    const Strategy strategy = ThrowLightIfFar(*this, SmartSelect_GetToolStrategy(*this, cell));
    Item* makeshift = nullptr;
    for (Item& item : std::span(inventory).first(kFirstCoinSlot)) {
        const Fit fit = Rate(*this, item, strategy, tile, tile.liquid() > 0, true);
        if (fit == Fit::Right) {
            return &item;
        }
        if (fit == Fit::Makeshift) {
            makeshift = &item;
        }
    }
    return makeshift;
}

// The trader is not the caller's to delete, and null means that the block does no trades.
ItemTrader* Player::TryGettingItemTraderFromBlock(const Tile& tile) {
    return tile.type() == TileID::ChlorophyteExtractinator ? &ItemTrader::ChlorophyteExtractinator() : nullptr;
}

void Player::SmartInteractLookup() {
    Main::ClearSmartInteract();
    if (PlayerInput::UsingGamepad() && Main::HoveringOverAnNPC()) {
        Main::SmartInteractTileCoordsSelected().clear();
    }
    // With mouse and keyboard, smart interaction runs only while the smart cursor is on. Clearing
    // the system here withdraws the targets of an earlier query.
    if (!PlayerInput::UsingGamepad() && !Main::SmartCursorIsUsed()) {
        smartInteractSys().Clear();
        return;
    }
    const SmartCursorHelper::CellRange reach = SmartCursorHelper::ReachOf(*this, 0);
    // The flip for reversed gravity works on screen coordinates, so it must come before the screen
    // position is added.
    const Vector2 cursor = Main::ReverseGravitySupport(Vector2(Main::mouseX(), Main::mouseY()));
    SmartInteractScanSettings scan;
    scan.player = this;
    scan.DemandOnlyZeroDistanceTargets = DemandsExactAim(*this);
    scan.FullInteraction = true;
    scan.mousevec = cursor + Main::screenPosition();
    scan.LX = reach.first.X;
    scan.HX = reach.last.X;
    scan.LY = reach.first.Y;
    scan.HY = reach.last.Y;
    smartInteractSys().RunQuery(scan);
}

bool Player::IsRightClickItemActive() const {
    const Item& item = HeldItem();
    // The check for a positive shoot value guards the table lookup. A drill mount counts whatever
    // item is held.
    return (item.shoot > 0 && ProjectileID::Sets::MinionTargettingFeature[item.shoot]) ||
           (mount.Active() && mount.Type() == MountID::Drill) || kUsesRightFire[item.type];
}

bool Player::IsWithinSnappngRangeToTile(int x, int y, int distanceInPixels) const {
    // Measures from the tile's centre to a point 16 pixels above the player's feet, limit
    // included. Tile (10, 10) has its centre at (168, 168); with the player centred at x = 168 and
    // feet at y = 200, the distance is 16.
    return Point(x, y).ToWorldCoordinates().Distance({Center().X, Bottom().Y - 16}) <= distanceInPixels;
}

} // namespace sod
