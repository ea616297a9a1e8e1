// The banks that fly or walk beside a player, opened with a tap or a right click.

#include "game/player/actions/ContainerProjectiles.h"

#include "content/ids/ItemID.h"
#include "content/ids/ProjectileID.h"
#include "framework/graphics/SpriteViewMatrix.h"
#include "game/audio/SoundEngine.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/Projectile.h"
#include "game/items/recipes/Recipe.h"
#include "game/state/FrameState.h"
#include "game/state/InterfaceState.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/View.h"
#include "game/state/requests/SlotRequests.h"

namespace sod::Main {
namespace {

enum Selection { None, Highlighted, Selected };

struct Bank {
    Projectile& carrier;
    /// As in `Player::chest`.
    int id;
    int cursorIcon;
    TrackedProjectileReference& tracker;
    bool mayOpen = true;
    /// How far around the carrier a click still counts.
    int margin = 0;
};

/// Where the pointer is, before the world's zoom.
Point PointerInWorld() {
    const Matrix toWorld = Matrix::Invert(GameViewMatrix.ZoomMatrix());
    return (Vector2::Transform(ReverseGravitySupport(MouseScreen()), toWorld) + screenPosition()).ToPoint();
}

bool IsHovered(const Bank& bank) {
    Rectangle box = bank.carrier.Hitbox();
    box.Inflate(bank.margin, bank.margin);
    return box.Contains(PointerInWorld());
}

void PlayBankSound(const Bank& bank, bool open) {
    if (bank.carrier.type == ProjectileID::VoidLens) {
        SoundEngine::PlaySound(SoundID::Item130);
    } else {
        PlayInteractiveProjectileOpenCloseSound(bank.carrier.type, open);
    }
}

/// True when the bank was opened or closed.
bool Toggle(const Bank& bank, Player& player) {
    if (player.chest == bank.id) {
        player.chest = -1;
        PlayBankSound(bank, false);
        return true;
    }
    if (!bank.mayOpen) {
        return false;
    }
    bank.tracker.Set(bank.carrier);
    ItemSlot::forceClearGlowsOnChest = true;
    player.SetTalkNPC(-1);
    const Point cell = bank.carrier.Center().ToTileCoordinates();
    player.OpenChest(cell.X, cell.Y, bank.id);
    PlayBankSound(bank, true);
    return true;
}

int TryInteracting(const Bank& bank) {
    Player& player = LocalPlayer();
    if (gamePaused || gameMenu() ||
        !player.IsProjectileInteractibleAndInInteractionRange(bank.carrier, player.Center())) {
        return None;
    }
    const bool byMouse = !SmartCursorIsUsed() && !PlayerInput::UsingGamepad();
    const bool hovered = IsHovered(bank);
    if ((!hovered && SmartInteractProj() != bank.carrier.whoAmI) || player.lastMouseInterface) {
        return byMouse ? None : Highlighted;
    }

    HasInteractibleObjectThatIsNotATile = true;
    if (hovered) {
        player.noThrow = 2;
        player.cursorItemIconEnabled = true;
        player.cursorItemIconID = bank.cursorIcon;
    }
    if (PlayerInput::UsingGamepad()) {
        player.GamepadEnableGrappleCooldown();
    }
    if (mouseRight() && mouseRightRelease() && Player::BlockInteractionWithProjectiles() == 0) {
        mouseRightRelease() = false;
        player.tileInteractAttempted = player.tileInteractionHappened = true;
        player.releaseUseTile = false;
        if (Toggle(bank, player) || bank.carrier.type != ProjectileID::VoidLens) {
            Recipe::FindRecipes();
        }
    }
    return byMouse ? None : Selected;
}

} // namespace

void PlayInteractiveProjectileOpenCloseSound(int projType, bool open) {
    if (projType == ProjectileID::FlyingPiggyBank) {
        SoundEngine::PlaySound(SoundID::Item59);
    } else if (projType == ProjectileID::LugboxPet) {
        SoundEngine::PlaySound(open ? SoundID::LugboxOpen : SoundID::LugboxClose);
    }
}

int TryInteractingWithVoidLens(Projectile& lens) {
    constexpr int kVoidVault = -5;
    Player& player = LocalPlayer();
    return TryInteracting({lens, kVoidVault, ItemID::VoidLens, player.voidLensChest, player.disableVoidBag < 0});
}

int TryInteractingWithMoneyTrough(Projectile& bank) {
    constexpr int kPiggyBank = -2;
    const bool isPet = bank.type == ProjectileID::LugboxPet;
    return TryInteracting({bank, kPiggyBank, isPet ? ItemID::LugboxPetItem : ItemID::MoneyTrough,
                           LocalPlayer().piggyBankProjTracker, true, isPet ? 5 : 0});
}

} // namespace sod::Main
