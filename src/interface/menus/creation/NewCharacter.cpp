/*
 * Gives a new character random looks and its first items. The random functions write straight into
 * the player and can be called one by one, or together through RandomisePlayer. SetupStartingItems
 * reads the difficulty and the name, so both must be set before it is called.
 */
#include "interface/menus/creation/NewCharacter.h"

#include "app/loop/Animations.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/items/Prefixes.h"
#include "game/player/HairstyleUnlocksHelper.h"
#include "game/state/GameRandom.h"

namespace sod {

namespace {

struct StartingItem {
    int type;
    int stack = 1;
    bool prefixed = true;
};

constexpr StartingItem kUsualKit[] = {{ItemID::CopperShortsword}, {ItemID::CopperPickaxe}, {ItemID::CopperAxe}};

constexpr StartingItem kJourneyKit[] = {
    {ItemID::IronShortsword},   {ItemID::IronPickaxe},           {ItemID::IronAxe},
    {ItemID::IronHammer},       {ItemID::BabyBirdStaff},         {ItemID::Torch, 100, false},
    {ItemID::Rope, 100, false}, {ItemID::MagicMirror, 1, false}, {ItemID::GrapplingHook, 1, false},
};

constexpr int kFirstAccessorySlot = 3;
constexpr int kMountSlot = 3;

void Give(Item& slot, const StartingItem& item) {
    // The defaults come first, since the stack and the prefix are then applied to the item they
    // set up.
    slot.SetDefaults(item.type);
    slot.stack = item.stack;
    if (item.prefixed) {
        slot.Prefix(kNaturalPrefix);
    }
}

void GiveKit(Player& player, std::span<const StartingItem> kit) {
    // Fills the inventory from its first slot in the order of the kit, replacing what was there.
    int slot = 0;
    for (const StartingItem& item : kit) {
        Give(player.inventory[slot++], item);
    }
}

void RandomiseSkin(Color& skin) {
    // One brightness scales all three channels, so it darkens the skin without changing its tint:
    // 0.8 on 250, 120 and 90 gives 200, 96 and 72. Draws above 100 are capped at 1.
    const float brightness = Min(ToFloat(Main::rand().Next(60, 120)) * 0.01f, 1.0f);
    skin.R = ToByte(brightness * ToFloat(Main::rand().Next(240, 255)));
    skin.G = ToByte(brightness * ToFloat(Main::rand().Next(110, 140)));
    skin.B = ToByte(brightness * ToFloat(Main::rand().Next(75, 110)));
}

} // namespace

void RandomiseHair(Player& player) {
    // Refreshed first, so the choice is made from the styles unlocked now.
    Main::Hairstyles.UpdateUnlocks();
    const List<int>& styles = Main::Hairstyles.AvailableHairstyles;
    player.hair = styles[Main::rand().Next(styles.Count())];
}

void RandomiseStyle(Player& player) {
    player.skinVariant = actualStyleOrder[Main::rand().Next(actualStyleOrder.Length())];
}

void RandomisePlayer(Player& player) {
    constexpr int kBrightestEyes = 300;
    RandomiseHair(player);
    // Draws again until the eyes are dark enough: 90 + 100 + 120 = 310 is rejected, 300 is kept.
    do {
        player.eyeColor = Main::randColor();
    } while (player.eyeColor.R + player.eyeColor.G + player.eyeColor.B > kBrightestEyes);
    for (Color* colour :
         {&player.hairColor, &player.pantsColor, &player.shirtColor, &player.shoeColor, &player.skinColor}) {
        *colour = Main::randColor();
    }
    // Replaces the colour that the loop gave the skin, so it has to come after it.
    RandomiseSkin(player.skinColor);
    player.underShirtColor = Main::randColor();
    RandomiseStyle(player);
}

void SetupStartingItems(Player& player) {
    if (player.difficulty == PlayerDifficultyID::Creative) {
        GiveKit(player, kJourneyKit);
        Give(player.armor[kFirstAccessorySlot], {ItemID::CreativeWings});
        if (player.name == "Lynx Cub" || player.name == "Lynxcub") {
            Give(player.miscEquips[kMountSlot], {ItemID::WolfMountItem, 1, false});
        }
        player.AddBuff(BuffID::BabyBird, 3600, true);
    } else {
        GiveKit(player, kUsualKit);
    }
    // Done for either kit.
    player.savedPerPlayerFieldsThatArentInThePlayerClass = {};
    CreativePowerManager::Instance().ResetDataForNewPlayer(player);
}

} // namespace sod
