#include "base/utils/AnyOf.h"
#include "content/ids/ItemSets.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "content/ids/TileSets.h"
#include "framework/platform/users/PerUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/entities/Item.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/chests/SignPool.h"
#include "game/player/ReturnGate.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/actions/Mining.h"
#include "game/player/actions/TileUse.h"
#include "game/player/movement/Body.h"
#include "game/player/simulation/Tick.h"
#include "game/player/smartcursor/SmartCursorHelper.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/View.h"
#include "game/world/editing/Breakability.h"
#include "game/world/tiles/Tile.h"
#include "game/world/tracks/MinecartTracks.h"
#include "game/world/wiring/WiresUI.h"
#include "interface/core/GUIInstance.h"
#include "interface/hud/GUIQuickActionButton.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/input/keyboard/GUIKeyboardMappings.h"
#include "interface/input/touch/GUIVirtualInputController.h"
#include "interface/layouts/Zoom_Layout.h"
#include "interface/pages/GUIRubbleMaker.h"

namespace sod::Motion {
namespace {

/// A tool can also work on what a tap opens, or on the tree behind whoever it speaks to, and a wall goes behind both.
/// So the first blow there waits until the touch is too long for a tap.
struct UndecidedTouch {
    int ticksLeft = 0;
    /// In the world, which moves on below the finger.
    Vector2 place;
    /// In which frame the finger left.
    int lastFrame = -1;
};

/// In ticks, after those in which any finger waits for a second one to pinch with.
constexpr int kLongestTap = 10;
PerUser<UndecidedTouch> undecidedTouch;

/// The world's corner on the screen. With gravity turned over the picture is mirrored, and no place in it is kept.
Vector2 CornerOfView(const Player& player) {
    return player.gravDir == 1 ? Main::screenPosition() : Vector2::Zero;
}

bool PointsAt(const Player& player, std::initializer_list<int> types) {
    const auto [x, y] = PointedCell(player);
    return Main::tile(x, y).active() && IsAnyOf(Main::tile(x, y).type(), types);
}

bool PointsAtWallDisplay(const Player& player) {
    return PointsAt(player, {TileID::WeaponsRack, TileID::WeaponsRack2, TileID::ItemFrame});
}

bool IsToolMenuUp() {
    return WiresUI::Settings::DrawToolModeUI() || GUIRubbleMaker::DrawRubbleModeUI();
}

bool FeedsExtractinator(const Player& player) {
    return PointsAt(player, {TileID::Extractinator, TileID::ChlorophyteExtractinator}) &&
           ItemID::Sets::ExtractinatorMode[player.HeldItem().type] >= 0;
}

void TurnInteractionIntoClick(Player& player) {
    if (player.controlInteraction) {
        Main::mouseLeft() = true;
        Main::mouseLeftRelease() = player.controlInteractionRelease;
        player.controlInteraction = false;
        player.controlInteractionRelease = false;
    }
}

void UseItem(Player& player) {
    player.blockUseItem = false;
    player.controlUseItem = true;
}

void UseTile(Player& player, bool fresh) {
    player.controlUseTile = true;
    player.releaseUseTile = fresh;
}

void PressRightButton(bool fresh) {
    Main::mouseRight() = true;
    Main::mouseRightRelease() = fresh;
}

void CancelFire(Player& player) {
    player.controlFire = false;
    player.controlFireRelease = true;
}

/// The left button uses the item, and the interact control is the right button.
void FollowButtons(Player& player) {
    Main::mouseRight() = player.controlInteraction;
    Main::mouseRightRelease() = player.controlInteractionRelease;
    if (Main::mouseLeft()) {
        UseItem(player);
    }
}

void ChooseByKeyboard(Player& player) {
    FollowButtons(player);
    player.controlUseTile = player.controlInteraction;
    player.releaseUseTile = player.controlInteractionRelease;
}

void ChooseByGamepad(Player& player) {
    if (FeedsExtractinator(player)) {
        TurnInteractionIntoClick(player);
    }
    FollowButtons(player);
    if (player.controlInteraction) {
        player.blockUseItem = false;
        CancelFire(player);
        UseTile(player, player.controlInteractionRelease);
    }
}

/// A touch near the edge of the screen looks through a scope.
void PanScope(Player& player) {
    bool nearEdge = false;
    if (IsScopeActive(player)) {
        const Zoom_Layout& layout = *Zoom_Layout::Instance;
        nearEdge = Abs(Main::mouseX() - Main::screenWidth() / 2) > layout.ScopeXEdgeTrigger * Main::screenWidth() ||
                   Abs(Main::mouseY() - Main::screenHeight() / 2) > layout.ScopeYEdgeTrigger * Main::screenHeight();
    }
    if (nearEdge) {
        PressRightButton(player.wasScopeActionActive);
    }
    player.wasScopeActionActive = nearEdge;
}

bool InRightClickMode(const Player& player) {
    if (IsAnyOf(player.HeldItem().type, {ItemID::ClosedVoidBag, ItemID::VoidLens}) &&
        XNAUIInputLayer::Instance->GetWorldCursor() != nullptr) {
        return false;
    }
    return player.IsRightClickItemActive() || IsToolMenuUp();
}

/// The touch belongs to the tile until the finger is lifted.
void ClaimTouchForTile(Player& player) {
    XNAUIInputLayer::Instance->CaptureWorldCursor();
    PressRightButton(Main::mouseLeftRelease());
    player.blockUseItem = true;
}

bool KeepsInteracting(const Player& player) {
    return player.controlInteraction && !player.controlInteractionRelease;
}

void ContinueTileUse(Player& player) {
    PressRightButton(player.controlInteraction ? player.controlInteractionRelease : Main::mouseLeftRelease());
    UseTile(player, Main::mouseRightRelease());
    player.controlUseItem = false;
}

void ShowIconOfTouchedProjectile(Player& player) {
    const Point cursor = CursorInWorld(player).ToPoint();
    const Point center = player.Center().ToTileCoordinates();
    for (const int index : player._projectilesToInteractWith) {
        const Projectile& projectile = Main::projectile[index];
        const Point cell = projectile.Center().ToTileCoordinates();
        if (!projectile.Hitbox().Contains(cursor) || Abs(cell.X - center.X) > player.lastTileRangeX ||
            Abs(cell.Y - center.Y) > player.lastTileRangeY) {
            continue;
        }
        player.noThrow = 2;
        player.cursorItemIconEnabled = true;
        player.cursorItemIconID = projectile.type == ProjectileID::VoidLens ? ItemID::VoidLens : ItemID::MoneyTrough;
        player.lockInteractionForFrame = XNAEmberRunner::_frame;
    }
}

/// A finger does not hover, so what is under it has to be found out at the moment of the tap.
void LookUnderFinger(Player& player) {
    UpdateTileTarget(player);
    player.UpdateNearbyInteractibleProjectilesList();
    if (!Main::gameInactive) {
        try {
            SmartCursorHelper::SmartCursorLookup(player);
            player.SmartInteractLookup();
        } catch (const std::exception& failure) {
            Log::Error("The smart cursor failed and was switched off: {}", failure.what());
            Main::SetSmartCursorWanted(false);
        }
    }
    {
        // Rails near the finger are not what it means, or nobody could lay or light any.
        const ScopedValue aimed(player.botherWithUnaimedMinecartTracks, false);
        player.LookForTileInteractions();
    }
    ReturnGatePlayerRenderer::OverReturnGateInWorld(player);
    ShowIconOfTouchedProjectile(player);
}

/// Torches and bottles are not taken away by whoever holds the like, nor is anything used by the second of two quick
/// taps that has just been put there by the first.
bool LeavesLikeAlone(const Player& player) {
    return PointsAt(player, {player.HeldItem().createTile}) &&
           (player.itemAnimation > 0 || PointsAt(player, {TileID::Torches, TileID::Bottles}));
}

/// Nothing is placed beside furniture that is too far away. A shot or a throw may be meant for what lies behind it,
/// though not if it is a seat near the player. A wall always is.
bool ReachesInVain(const Player& player) {
    const auto [x, y] = PointedCell(player);
    const Tile tile = Main::tile(x, y);
    const Item& held = player.HeldItem();
    return IsUsable(player, tile) &&
           (held.createTile >= 0 || (held.createWall <= 0 && TileID::Sets::CanBeSatOnForPlayers[tile.type()] &&
                                     player.IsInTileInteractionRange(x, y, TileReachCheckSettings::Simple())));
}

bool TouchesSomethingUsable(const Player& player) {
    if (GUIQuickActionButton::GetMouseNPC() != nullptr) {
        return true;
    }
    if (LeavesLikeAlone(player) || FeedsExtractinator(player)) {
        return false;
    }
    return player.cursorItemIconID > 0 || player.cursorChestItemIconID > 0 ||
           (Main::signHover() >= 0 && Main::sign[Main::signHover()]) || ReachesInVain(player);
}

/// Whoever holds a staff that also commands its minions can open a chest all the same.
bool TapsSomethingUsable(Player& player) {
    if (IsToolMenuUp() || player.mouseInterface) {
        return false;
    }
    LookUnderFinger(player);
    return TouchesSomethingUsable(player);
}

void ChooseForRightClickItem(Player& player) {
    if (IsToolMenuUp() && player.controlInteraction) {
        Main::mouseLeft() = false;
    }
    const bool tapped = Main::mouseLeft() && Main::mouseLeftRelease();
    const bool dragged = Main::mouseLeft() && !tapped;

    if (tapped && !player.controlFire && (PointsAtWallDisplay(player) || TapsSomethingUsable(player))) {
        ClaimTouchForTile(player);
        UseTile(player, true);
        player.controlUseItem = false;
    } else if (player.blockUseItem && (dragged || KeepsInteracting(player))) {
        ContinueTileUse(player);
    } else {
        FollowButtons(player);
        if (player.controlInteraction) {
            player.blockUseItem = player.controlInteractionRelease && (PointsAtWallDisplay(player) || IsToolMenuUp());
            player.controlUseItem = false;
            CancelFire(player);
            UseTile(player, player.controlInteractionRelease);
        }
    }
}

/// No tool can do anything to a chest that holds something, so a touch on that one is meant to open it. A wall goes
/// behind anything.
bool WorksOnTarget(const Item& tool) {
    // Wires and paint go onto anything, but nobody's face.
    if (IsAnyOf(tool.type,
                {ItemID::Wrench, ItemID::BlueWrench, ItemID::GreenWrench, ItemID::YellowWrench, ItemID::WireCutter,
                 ItemID::Actuator, ItemID::Paintbrush, ItemID::PaintRoller, ItemID::PaintScraper,
                 ItemID::SpectrePaintbrush, ItemID::SpectrePaintRoller, ItemID::SpectrePaintScraper})) {
        return GUIQuickActionButton::GetMouseNPC() == nullptr;
    }
    const auto [x, y] = TargetCell();
    if (tool.createWall > 0) {
        return TargetTile().wall() != tool.createWall;
    }
    return PowerOver(TargetTile().type(), tool) > 0 && WorldGen::CanKillTile(x, y);
}

void DecideTap(Player& player) {
    const Item& held = player.HeldItem();
    const bool digs = player.controlTorch || WorksOnTarget(held);
    undecidedTouch.Mine() = {};
    if (player.controlHook) {
        player.blockUseItem = true;
    } else if (held.hammer > 0 && PointsAt(player, {TileID::MinecartTrack}) &&
               Minecart::CanSwitchTrack(Player::tileTargetX(), Player::tileTargetY())) {
        return;
    } else if (player.controlFire) {
        UseItem(player);
    } else if (!digs && TouchesSomethingUsable(player)) {
        ClaimTouchForTile(player);
    } else if (PointsAtWallDisplay(player) || PointsAt(player, {TileID::FoodPlatter})) {
        ClaimTouchForTile(player);
        player.releaseUseTile = true;
    } else if (!player.controlTorch && TouchesSomethingUsable(player)) {
        undecidedTouch.Mine() = {kLongestTap, Main::MouseScreen() + CornerOfView(player)};
    } else {
        UseItem(player);
    }
}

void FollowFinger(Player& player) {
    if ((player.controlFire || player.controlFireRelease) && player.controlInteraction &&
        player.controlInteractionRelease) {
        CancelFire(player);
        player.releaseUseTile = true;
        Main::mouseLeftRelease() = true;
    }
    if (player.lockInteractionForFrame == XNAEmberRunner::_frame) {
        Main::mouseLeftRelease() = true;
    }

    if (Main::mouseLeftRelease()) {
        LookUnderFinger(player);
        DecideTap(player);
    } else if (player.blockUseItem) {
        PressRightButton(false);
    } else if (undecidedTouch.Mine().ticksLeft > 0) {
        undecidedTouch.Mine().ticksLeft--;
    } else {
        player.controlUseItem = true;
    }
    if (Main::mouseRight() && !player.wasScopeActionActive) {
        player.controlUseItem = false;
        UseTile(player, Main::mouseRightRelease());
    }
}

/// The pointer has left with the finger, but what it touched is meant. Townspeople are spoken to as the frame is drawn,
/// which may be a tick later.
void FinishTap(Player& player) {
    UndecidedTouch& touch = undecidedTouch.Mine();
    const bool ends = std::exchange(touch.ticksLeft, 0) > 0;
    if (ends) {
        touch.lastFrame = XNAEmberRunner::_frame;
    }
    if (touch.lastFrame == XNAEmberRunner::_frame) {
        const Point place = (touch.place - CornerOfView(player)).ToPoint();
        Main::mouseX() = place.X;
        Main::mouseY() = place.Y;
        PressRightButton(ends);
    }
    if (ends) {
        UseTile(player, true);
    }
}

void ChooseByTouch(Player& player) {
    PanScope(player);
    if (FeedsExtractinator(player)) {
        TurnInteractionIntoClick(player);
    } else if (InRightClickMode(player)) {
        ChooseForRightClickItem(player);
        return;
    }

    if (player.blockUseItem && KeepsInteracting(player)) {
        ContinueTileUse(player);
    } else if (Main::mouseLeft() && !player.mouseInterface) {
        FollowFinger(player);
    }
    if (!Main::mouseLeft()) {
        player.blockUseItem = false;
        FinishTap(player);
    }
}

} // namespace

void ChooseItemOrTileUse(Player& player) {
    if (GUIInstance::Active->GUIKeyboardMappings->KeyboardEnabled()) {
        ChooseByKeyboard(player);
    } else if (GUIInstance::Active->GUIVirtualInputController->ControllerActive) {
        ChooseByGamepad(player);
    } else {
        ChooseByTouch(player);
    }
}

} // namespace sod::Motion
