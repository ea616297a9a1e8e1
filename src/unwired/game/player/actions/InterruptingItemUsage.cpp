/*
 * Lets the hotbar break off a held projectile that allows it. The hotbar counts as used when one
 * of its ten slot keys is down or when keys and wheel add up to a scroll that isn't zero.
 */
#include "unwired/game/player/actions/InterruptingItemUsage.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "game/controls/PlayerInput.h"
#include "game/entities/Player.h"
#include "game/entities/ProjectilePool.h"
#include "game/state/CaptureManager.h"

namespace sod {
namespace {

bool IsMouseOverHairWindow() {
    if (!Main::hairWindow()) {
        return false;
    }
    const Rectangle back = Utils::Frame(TextureAssets::HairStyleBack);
    // The window is centred across the screen, and its top lies 60 below the middle.
    const Rectangle window(Main::screenWidth() / 2 - back.Width / 2, Main::screenHeight() / 2 + 60, back.Width,
                           back.Height);
    return window.Contains(Main::mouseX(), Main::mouseY());
}

int HotbarScrollAmount() {
    // In these states scrolling doesn't count, though the ten slot keys still do.
    if (Main::mapFullscreen() || CaptureManager::Instance().Active() || IsMouseOverHairWindow() ||
        Main::playerInventory()) {
        return 0;
    }
    const TriggersPack& triggers = PlayerInput::Triggers();
    // With a hold time of -1 plus and minus count while held, otherwise only when released.
    const TriggersSet& keys =
        PlayerInput::CurrentProfile().HotbarRadialHoldTimeRequired == -1 ? triggers.Current : triggers.JustReleased;
    // The cooldown mutes the two keys but not the wheel.
    int amount = triggers.Current.HotbarScrollCD > 0 ? 0 : (keys.HotbarPlus() ? 1 : 0) - (keys.HotbarMinus() ? 1 : 0);
    if (!Main::inFancyUI() && !Main::ingameOptionsWindow()) {
        // A delta of 120 adds -1 and one of -240 adds 2. A plus key together with 120 comes to 0,
        // which is no scroll.
        amount += PlayerInput::ScrollWheelDelta() / -120;
    }
    return amount;
}

bool IsHotbarUsed() {
    const TriggersSet& keys = PlayerInput::Triggers().Current;
    return keys.Hotbar1() || keys.Hotbar2() || keys.Hotbar3() || keys.Hotbar4() || keys.Hotbar5() || keys.Hotbar6() ||
           keys.Hotbar7() || keys.Hotbar8() || keys.Hotbar9() || keys.Hotbar10() || HotbarScrollAmount() != 0;
}

} // namespace

void TryInterruptingItemUsage(Player& player) {
    // A negative heldProj means that nothing is held, and it must not reach the array.
    if (player.heldProj < 0) {
        return;
    }
    Projectile& held = Main::projectile[player.heldProj];
    if (held.IsInterruptible(player) && IsHotbarUsed()) {
        held.Interrupt(player);
    }
}

} // namespace sod
