// The parts of the input hub that look at the local player: fast use, the cursor's snap and smart selection.
#include "content/ids/ItemID.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerPool.h"
#include "game/state/InterfaceState.h"
#include "game/state/TileSize.h"
#include "game/state/View.h"
#include "interface/elements/UserInterface.h"
#include "interface/itemslot/ItemSlot.h"

namespace sod {
namespace {

// Slots 0 to 49 can start a fast use; a slot outside that range turns it off.
constexpr int kMainInventorySlots = 50;
constexpr int kDpadSnapTicks = 6;

/// The item being used straight from the local player's inventory, or from the cursor.
class FastUseItemMemory {
public:
    bool TryStartForItemSlot(Player& player, int itemSlot) {
        _shouldFastUse = itemSlot >= 0 && itemSlot < kMainInventorySlots;
        if (_shouldFastUse) {
            // The type has to be noted before the pickup is given the slot, so that it is the type
            // the slot held at the start.
            Remember(player, itemSlot);
            ItemSlot::PickupItemIntoMouse(player.inventory, ItemSlot::Context::InventoryItem, itemSlot, player);
        }
        return _shouldFastUse;
    }

    void TryStartForMouse(const Player& player) {
        _shouldFastUse = true;
        Remember(player, kMouseSlot);
    }

    // Compares with the live item each time, so fast use stops by itself once the source holds
    // another type.
    bool CanFastUse() const { return _shouldFastUse && Source().type == _itemType; }

    void EndFastUse() {
        // The flag is taken down whatever follows, so a second call does nothing. The cursor's
        // item goes back only into an empty slot, and an item that has arrived there meanwhile
        // stays.
        if (std::exchange(_shouldFastUse, false) && _slot != kMouseSlot && Source().IsAir()) {
            std::swap(Main::mouseItem(), Source());
        }
    }

private:
    // Cannot be mistaken for an inventory slot, since TryStartForItemSlot turns negative slots
    // away.
    static constexpr int kMouseSlot = -1;

    void Remember(const Player& player, int slot) {
        _player = player.whoAmI;
        _slot = slot;
        _itemType = Source().type;
    }

    // Looked up anew at each call from the stored indexes, so no reference to an item is kept
    // between updates.
    Item& Source() const { return _slot == kMouseSlot ? Main::mouseItem() : Main::player[_player].inventory[_slot]; }

    int _player = 0;
    int _slot = kMouseSlot;
    int _itemType = ItemID::None;
    bool _shouldFastUse = false;
};

FastUseItemMemory _fastUseMemory;
Array<int, 4> DpadSnapCooldown{};

Vector2 DpadSnapStep(const Item& held) {
    constexpr std::pair<TriggerNames, Vector2> kSnaps[] = {{TriggerNames::DpadMouseSnap1, {0, -1}},
                                                           {TriggerNames::DpadMouseSnap2, {1, 0}},
                                                           {TriggerNames::DpadMouseSnap3, {0, 1}},
                                                           {TriggerNames::DpadMouseSnap4, {-1, 0}}};
    Vector2 step;
    for (int i = 0; i < 4; i++) {
        const bool pressed = PlayerInput::Triggers().Current[kSnaps[i].first];
        int& cooldown = DpadSnapCooldown[i];
        // A direction snaps at once when pressed and then repeats. With 6 ticks, the updates after
        // a snap count 5, 4, 3, 2, 1, 0, and the one that reaches 0 snaps again. Letting go resets
        // the count, so quick taps are not slowed down.
        cooldown = pressed ? Max(cooldown - 1, 0) : 0;
        if (pressed && cooldown == 0) {
            cooldown = ItemSlot::IsABuildingItem(held) ? held.useTime : kDpadSnapTicks;
            // Directions add up: up and right give the diagonal (1, -1), while left and right
            // cancel out and the cursor stays.
            step += kSnaps[i].second;
        }
    }
    return step;
}

} // namespace

bool PlayerInput::IgnoreMouseInterface() {
    return Main::LocalPlayer().itemAnimation >= 1 && !UsingGamepad();
}

bool PlayerInput::CursorIsBusy() {
    return ItemSlot::CircularRadialOpacity > 0 || ItemSlot::QuicksRadialOpacity > 0;
}

bool PlayerInput::InvisibleGamepadInMenus() {
    const Player& player = Main::LocalPlayer();
    const bool inMenu = Main::gameMenu() || Main::ingameOptionsWindow() || Main::playerInventory() ||
                        player.talkNPC != -1 || player.sign != -1 || Main::InGameUI.CurrentState() != nullptr;
    // The radials count outside menus too and do not depend on the setting for the invisible
    // cursor. Building mode overrules both.
    return !InBuildingMode && ((inMenu && Main::InvisibleCursorForGamepad) || CursorIsBusy());
}

void PlayerInput::TryEnteringFastUseModeForInventorySlot(int inventorySlot) {
    _fastUseMemory.TryStartForItemSlot(Main::LocalPlayer(), inventorySlot);
}

void PlayerInput::TryEnteringFastUseModeForMouseItem() {
    _fastUseMemory.TryStartForMouse(Main::LocalPlayer());
}

bool PlayerInput::ShouldFastUseItem() {
    return _fastUseMemory.CanFastUse();
}

void PlayerInput::TryEndingFastUse() {
    _fastUseMemory.EndFastUse();
}

void PlayerInput::HandleDpadSnap() {
    if (Main::gameMenu()) {
        return;
    }
    const Vector2 step = DpadSnapStep(Main::LocalPlayer().HeldItem());
    if (step == Vector2::Zero) {
        return;
    }

    const Matrix zoom = Main::GameViewMatrix.ZoomMatrix();
    // The zoom is taken out before the step, so that one step is one tile at every zoom, and put
    // back after centring. With tiles of 16, no zoom and the screen at the world's origin, mouse
    // (100, 50) and step (1, 0) give (116, 50), which is tile (7, 3) with its centre at (120, 56).
    const Vector2 unzoomed = Vector2::Transform(Vector2(Main::mouseX(), Main::mouseY()), Matrix::Invert(zoom));
    const Point tile = (unzoomed + step * kTileSize + Main::screenPosition()).ToTileCoordinates();
    const Vector2 snapped =
        Vector2::Transform(Vector2(tile.X * kTileSize + 8, tile.Y * kTileSize + 8) - Main::screenPosition(), zoom);
    MouseX() = ToInt(snapped.X);
    MouseY() = ToInt(snapped.Y);
}

bool SmartSelectGamepadPointer::ShouldBeUsed() const {
    return PlayerInput::UsingGamepad() && Main::LocalPlayer().controlTorch && Main::SmartCursorIsUsed();
}

Vector2 SmartSelectGamepadPointer::GetPointerPosition() const {
    Vector2 inBox = (Vector2(Main::worldMouseX(), Main::worldMouseY()) - _center) / _size;
    // Inside the box the divisor is 1 and nothing changes, as for (0.5, 0.2). Outside, the larger
    // part is brought to 1 and the direction is kept: (2, 1) becomes (1, 0.5).
    inBox /= Max(Max(Abs(inBox.X), Abs(inBox.Y)), 1.0f);
    return inBox * Main::GameViewMatrix.Zoom().X * _distUniform + _center;
}

void SmartSelectGamepadPointer::SmartSelectLookup_GetTargetTile(const Player& player, int& tX, int& tY) {
    const bool upsideDown = player.gravDir == -1;
    Point pointer(Main::worldMouseX(), upsideDown ? Main::mouseY() : Main::worldMouseY());
    if (ShouldBeUsed()) {
        // Centre and size have to be set before GetPointerPosition, which measures the mouse
        // against both and divides by the size.
        UpdateCenter(Main::ReverseGravitySupport(player.Center() - Main::screenPosition()));
        UpdateSize(Vector2(Player::tileRangeX(), Player::tileRangeY()) * kTileSize);
        pointer = GetPointerPosition().ToPoint();
    }
    // With gravity reversed the view is upside down, so the height is counted from the other edge:
    // on a screen 1080 high, 200 becomes 880.
    const int fromTop = upsideDown ? Main::screenHeight() - pointer.Y : pointer.Y;
    tX = ToInt((Main::screenPosition().X + ToFloat(pointer.X)) / kTileSize);
    tY = ToInt((Main::screenPosition().Y + ToFloat(fromTop)) / kTileSize);
}

} // namespace sod
