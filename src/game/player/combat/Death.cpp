// Dying: what is lost, the burst, the announcement and the tombstone.

#include "base/core/DateTime.h"
#include "base/random/UnifiedRandom.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/DustID.h"
#include "content/ids/GoreID.h"
#include "content/ids/ItemID.h"
#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/Language.h"
#include "content/localization/NetworkText.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/services/NetMode.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/audio/SoundEngine.h"
#include "game/chat/ChatHelper.h"
#include "game/entities/Dust.h"
#include "game/entities/Gore.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerFileData.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/PlayerRecords.h"
#include "game/entities/ProjectilePool.h"
#include "game/items/ChildSafety.h"
#include "game/items/CoinText.h"
#include "game/items/Coins.h"
#include "game/items/Prefixes.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/TileUse.h"
#include "game/player/combat/Hurt.h"
#include "game/player/combat/PlayerDeathReason.h"
#include "game/player/combat/Respawn.h"
#include "game/player/inventory/CursorItem.h"
#include "game/player/surroundings/TorchLuck.h"
#include "game/sky/SceneRequests.h"
#include "game/state/DeviceSettings.h"
#include "game/state/GameRandom.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Notifications.h"
#include "game/state/WorldModes.h"
#include "game/state/requests/PlayerRequests.h"
#include "game/state/requests/SaveRequests.h"

namespace sod {
namespace {

constexpr Color kDeathTextColor{225, 25, 25};
// The last inventory slot, which stands for the item on the cursor. Whoever empties or changes it
// must do the same to Main::mouseItem().
constexpr int kCursorSlot = 58;
// In copper, so 10 gold.
constexpr int kRichGraveCoins = 100'000;
constexpr Array<int, 3> kStarterTools{ItemID::CopperShortsword, ItemID::CopperPickaxe, ItemID::CopperAxe};

bool KeepsItems(const Player& player) {
    return player.difficulty == PlayerDifficultyID::SoftCore || player.difficulty == PlayerDifficultyID::Creative;
}

// Keeps the amount and its text in step; set both through here.
void SetLostCoins(Player& player, int64_t value) {
    player.lostCoins = value;
    player.lostCoinString = Main::ValueToCoins(value);
}

void ScatterCoins(const Player& player, int type, int stack) {
    const int slot = Item::NewItem(player.GetItemSource_Death(), ToInt(player.position.X), ToInt(player.position.Y),
                                   player.width, player.height, type, stack);
    Item& coins = Main::item[slot];
    // The coins fly up at 0 to 4 pixels a tick and up to 4 to either side.
    coins.velocity.Y = Main::rand().Next(-20, 1) * 0.2f;
    coins.velocity.X = Main::rand().Next(-20, 21) * 0.2f;
    coins.noGrabDelay = 100;
    // The item was created on this client, so the others learn of it through this message.
    if (Main::NetClientOnly()) {
        NetMessage::SendItem(slot);
    }
}

// The slot is emptied whatever became of the drop, so an item cannot stay with the player and lie
// on the ground as well.
void Drop(Player& player, Item& item) {
    player.TryDroppingSingleItem(player.GetItemSource_Death(), item);
    item = Item();
}

void DropLargeGems(Player& player) {
    for (int slot = 0; slot <= kCursorSlot; slot++) {
        Item& item = player.inventory[slot];
        // Relies on the ids from LargeAmethyst to LargeDiamond being consecutive; amber lies
        // outside that run and is tested alone.
        if ((item.type >= ItemID::LargeAmethyst && item.type <= ItemID::LargeDiamond) ||
            item.type == ItemID::LargeAmber) {
            Drop(player, item);
            // The last slot only mirrors the cursor, which would otherwise keep a second gem.
            if (slot == kCursorSlot) {
                Main::mouseItem() = Item();
            }
        }
    }
}

void KillMeForGood() {
    // Only a server's copy has died. The server may even have made it mortal.
    if (Deref(Main::ActivePlayerFileData()).IsInOthersHands) {
        return;
    }
    Main::ActivePlayerFileData()->EraseForGood();
    // A blank record takes the place of the erased one, so that code running later in the same
    // death, such as the save, does not work on the old character.
    Main::ActivePlayerFileData() = std::make_shared<PlayerFileData>();
}

// Called for the local player alone, since it touches the cursor and the character's file. The
// trash is lost at every difficulty. Players who keep their items lose just their large gems here;
// their coins follow later through DropCoins.
void LoseBelongings(Player& player) {
    PutCursorItemAway(player);
    player.trashItem = Item();
    if (KeepsItems(player)) {
        DropLargeGems(player);
    } else if (player.difficulty == PlayerDifficultyID::MediumCore) {
        player.DropItems();
    } else if (player.difficulty == PlayerDifficultyID::Hardcore) {
        player.DropItems();
        KillMeForGood();
    }
}

// Has to run early in KillMe: trapDebuffSource is among the flags that UpdateDead clears on the
// first tick of death.
void RecordDeath(Player& player) {
    if (player.trapDebuffSource) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::HitByTrap);
    }
    if (IsLocalPlayer(player)) {
        if (player._framesLeftEligibleForDeadmansChestDeathAchievement > 0) {
            AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::DeathByDeadmansChest);
        }
        StopWriting();
        GUI::CloseDialoguesAndPopups();
        Main::NotifyOfEvent(Main::GameNotificationType::SpawnOrDeath);
    }
    // KillMe has already merged the current blow into pvpDeath, so this counts the death under the
    // right heading.
    ++(player.pvpDeath ? player.numberOfDeathsPVP : player.numberOfDeathsPVE);
    player.lastDeathPostion = player.Center();
    player.lastDeathTime = DateTime::Now();
    player.showLastDeath = true;
}

// Shifts each axis by up to 0.5, stretches it by 0.5 to 1.5, then shifts it by up to 2.5. A Y of
// -10 with draws of 50, -50 and 0 becomes -9.5, then -4.75. A scalePercent of 30 turns a size of
// 1.2 into anything from 0.84 to 1.56.
void JitterConfetti(Vector2& velocity, float& scale, int scalePercent) {
    UnifiedRandom& rand = Main::rand();
    velocity += Vector2{rand.Next(-50, 51) * 0.01f, rand.Next(-50, 51) * 0.01f};
    velocity *= Vector2{1 + rand.Next(-50, 51) * 0.01f, 1 + rand.Next(-50, 51) * 0.01f};
    velocity += Vector2{rand.Next(-50, 51) * 0.05f, rand.Next(-50, 51) * 0.05f};
    scale *= 1 + rand.Next(-scalePercent, scalePercent + 1) * 0.01f;
}

void ThrowConfetti(const Player& player) {
    for (int count = 0; count < 85; count++) {
        Dust& dust = Dust::NewDustDirect(player.position, player.width, player.height,
                                         DustID::Confetti + Main::rand().Next(4), 0, -10, 0, {}, 1.2f);
        JitterConfetti(dust.velocity, dust.scale, 30);
    }
    for (int count = 0; count < 40; count++) {
        // Adding a draw to the first id needs the seven confetti ids to follow one another, as do
        // the four dust types above.
        Gore& gore = Gore::NewGoreDirect(player.position, Vector2(0, -10), GoreID::ConfettiRed + Main::rand().Next(7));
        JitterConfetti(gore.velocity, gore.scale, 20);
    }
}

void BurstApart(Player& player, int hitDirection) {
    if (Main::hungerwildWorld || Main::tenthAnniversaryWorld) {
        SoundEngine::PlaySound(player.Male() ? SoundID::HWDMaleHurt : SoundID::HWDFemaleHurt, player.position);
    } else {
        SoundEngine::PlaySound(SoundID::PlayerKilled, player.position);
    }
    if (Main::tenthAnniversaryWorld) {
        ThrowConfetti(player);
    }

    const std::array pieces{&player.headVelocity, &player.bodyVelocity, &player.legVelocity};
    for (Vector2* piece : pieces) {
        // Head, body and legs each leave upwards at 1.1 to 4 pixels a tick; Tumble then carries
        // them on every tick of death.
        piece->Y = Main::rand().Next(-40, -10) * 0.1f;
    }
    for (Vector2* piece : pieces) {
        // The blow shifts the spread: with hitDirection 1 the sideways speed lies between 0 and 4
        // instead of -2 and 2.
        piece->X = Main::rand().Next(-20, 21) * 0.1f + 2 * hitDirection;
    }
    if (player.stoned) {
        player.headPosition = player.bodyPosition = player.legPosition = Vector2::Zero;
    }
    for (int count = 0; count < 100; count++) {
        SpillWoundDust(player, 2.0f * hitDirection);
    }
}

// The host tells everybody and a single player prints the line directly. A client does neither, or
// the message would appear twice.
void AnnounceDeath(const NetworkText& deathText) {
    if (Main::NetHost()) {
        ChatHelper::BroadcastChatMessage(deathText, kDeathTextColor);
    } else if (Main::netMode == Main::kSinglePlayer) {
        Main::NewText(deathText.ToString(), kDeathTextColor.R, kDeathTextColor.G, kDeathTextColor.B);
    }
}

std::string DateOfDeath() {
    const DateTime now = DateTime::Now();
    // The month is looked up by number, so March uses the key DateOfDeath.Month_3.
    const std::string month = Language::GetTextValue(fmt::format("DateOfDeath.Month_{}", now.Month()));
    return Language::GetTextValue("DateOfDeath.Date", std::to_string(now.Day()), month, std::to_string(now.Year()));
}

void DropTombstone(const Player& player, int64_t coinsOwned, const NetworkText& deathText, int hitDirection) {
    // Every machine that runs KillMe gets here, but one alone may create the stone.
    if (!Main::LogicHost()) {
        return;
    }
    UnifiedRandom& rand = Main::rand();
    Vector2 velocity(rand.Next(-35, 36) * 0.1f, 0.0f);
    // Draws are added until the stone moves sideways at 2 or more. The hit is applied afterwards
    // and may eat into that: -2 with a push of 2.9 to the right leaves 0.9.
    while (Abs(velocity.X) < 2) {
        velocity.X += rand.Next(-30, 31) * 0.1f;
    }
    int type = rand.NextFromList({ProjectileID::Tombstone, ProjectileID::GraveMarker, ProjectileID::CrossGraveMarker,
                                  ProjectileID::Headstone, ProjectileID::Gravestone, ProjectileID::Obelisk});
    // Uses the wealth from before the losses. Exactly 100,000 still gets one of the six plain
    // stones.
    if (coinsOwned > kRichGraveCoins) {
        type = ProjectileID::RichGravestone1 + rand.Next(5);
    }
    velocity.X += rand.Next(10, 30) * 0.1f * hitDirection;
    velocity.Y = rand.Next(-40, -20) * 0.1f;

    // In such a world the stone is itself a weapon, with 70 damage, a knockback of 10 and one and
    // a half times the speed.
    const bool harmful = Main::getGoodWorld;
    const int slot =
        Projectile::NewProjectile(player.GetProjectileSource_Misc(ProjectileSourceID::PlayerDeath_TombStone),
                                  player.Center(), velocity * (harmful ? 1.5f : 1), type, harmful ? 70 : 0,
                                  harmful ? 10 : 0, Main::myPlayer(), ToFloat(player.whoAmI));
    Main::projectile[slot].miscText = deathText.ToString() + "\n" + DateOfDeath();
}

void SaveAfterDeath() {
    // A save that fails is logged and the game goes on; the exception must not escape into the
    // middle of KillMe.
    try {
        if (LocalUser::Active != nullptr && Main::LogicHost()) {
            WorldGen::saveAndPlay();
        } else {
            WorldGen::saveToonWhilePlaying();
        }
    } catch (const std::exception& error) {
        Log::Error("The game could not be saved after a death: {}", error.what());
    }
}

bool IsBossNear(const Player& player) {
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        const NPC& npc = Main::npc[slot];
        // The segments of this worm are recognised by type, so they count even where the boss flag
        // is not set.
        const bool boss = npc.boss || (npc.type >= NPCID::EaterofWorldsHead && npc.type <= NPCID::EaterofWorldsTail);
        const Vector2 gap = npc.Center() - player.Center();
        // Distance is the sum of both axes, not a straight line: a gap of 3000 by 900 is near, one
        // of 3000 by 3000 is not.
        if (npc.active && boss && Abs(gap.X) + Abs(gap.Y) < 4000) {
            return true;
        }
    }
    return false;
}

bool HasCompany(const Player& player) {
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (slot != player.whoAmI && Main::player[slot].active) {
            return true;
        }
    }
    return false;
}

} // namespace

// Runs on each machine that learns of the death; `local` marks the steps for the owner. The order
// matters: record and count first, then take belongings, then mark the player dead, announce, and
// save last, so that the file holds the final state.
void Player::KillMe(const PlayerDeathReason& damageSource, double dmg, int hitDirection, bool pvp) {
    // The test of `dead` keeps a second blow in the same life from counting, dropping and
    // announcing the death again.
    if (creativeGodMode || dead) {
        return;
    }
    const OwnerStateScope owner(*this);
    const bool local = IsLocalPlayer(*this);
    StopVanityActions();
    pvpDeath |= pvp;
    RecordDeath(*this);

    bool overflowing = false;
    // Counted before LoseBelongings can empty the inventory, because the tombstone further down
    // still needs the full sum.
    const int64_t coinsOwned = Utils::CoinsCount(overflowing, inventory);
    if (local) {
        // Final for characters that drop everything. For those who keep their items it is replaced
        // below by what they really lose.
        SetLostCoins(*this, coinsOwned);
        EndOngoingTorchGodEvent(*this);
        Main::mapFullscreen() = false;
        LoseBelongings(*this);
    }

    BurstApart(*this, hitDirection);
    mount.Dismount(*this);
    dead = true;
    respawnTimer = GetRespawnTime(pvp);
    // At 0 the body fades slowly in UpdateDead; at 255 it has faded from the start.
    immuneAlpha = ChildSafety::Disabled() ? 0 : 255;
    palladiumRegen = iceBarrier = crystalLeaf = false;

    const NetworkText deathText = damageSource.GetDeathText(name);
    AnnounceDeath(deathText);
    if (local) {
        NetMessage::SendPlayerDeath(whoAmI, damageSource, ToInt(dmg), hitDirection, pvp);
    }
    if (local && KeepsItems(*this)) {
        // Death by another player costs no coins at these difficulties.
        SetLostCoins(*this, pvp ? 0 : DropCoins());
    }
    DropTombstone(*this, coinsOwned, deathText, hitDirection);
    if (Main::NetHost()) {
        PrepareArrival(*this);
    }
    if (local) {
        SceneRequests::ReadyImagesLater(HomeOf(*this));
        SaveAfterDeath();
    }
}

// 600 ticks, or 1200 with a boss near in multiplayer outside pvp. Expert worlds add half, giving
// 900 or 1800. Company in a getGoodWorld world doubles the boss case once more, up to 3600.
int Player::GetRespawnTime(bool pvp) const {
    const bool bossNear = Main::netMode != Main::kSinglePlayer && !pvp && IsBossNear(*this);
    int ticks = bossNear ? 1200 : 600;
    if (Main::expertMode()) {
        ticks = ticks * 3 / 2;
    }
    return bossNear && Main::getGoodWorld && HasCompany(*this) ? ticks * 2 : ticks;
}

// Empties inventory, equipment and all loadouts, then hands out the starter tools. They must come
// last, or the loop would throw them away too.
void Player::DropItems() {
    const std::array<std::span<Item>, 4> equipment{armor, dye, miscEquips, miscDyes};
    for (int slot = 0; slot <= kCursorSlot; slot++) {
        // The starter tools vanish, since the next life brings new ones.
        if (std::ranges::count(kStarterTools, inventory[slot].type) > 0) {
            inventory[slot] = Item();
        }
        Drop(*this, inventory[slot]);
        // The equipment rows share the inventory's counter to save loops of their own. They differ
        // in length, so each is checked before it is indexed.
        for (const std::span<Item> row : equipment) {
            if (slot < std::ssize(row)) {
                Drop(*this, row[slot]);
            }
        }
    }
    for (EquipmentLoadout& loadout : Loadouts) {
        loadout.TryDroppingItems(*this, GetItemSource_Death());
    }

    for (int slot = 0; slot < kStarterTools.Length(); slot++) {
        inventory[slot].SetDefaults(kStarterTools[slot]);
        inventory[slot].Prefix(kNaturalPrefix);
    }
    // The slot that mirrors the cursor has been dropped, so the cursor must not keep a copy.
    Main::mouseItem() = Item();
}

// Drops a share of every coin stack and returns the loss in copper. The amount left behind is also
// stored for display.
int64_t Player::DropCoins() {
    constexpr Array<int64_t, 4> kCoinValues{1, 100, 10'000, 1'000'000};
    int64_t lost = 0;
    for (int slot = 0; slot <= kCursorSlot; slot++) {
        Item& coins = inventory[slot];
        if (!coins.IsACoin()) {
            continue;
        }
        // Division rounds down in favour of the loss. Of 75 coins a normal world leaves 37 and
        // drops 38, an expert one leaves 18 and drops 57, and a master one leaves none. A single
        // coin is lost everywhere.
        const int kept = Main::masterMode() ? 0 : coins.stack / (Main::expertMode() ? 4 : 2);
        ScatterCoins(*this, coins.type, coins.stack - kept);
        // The index needs the four coin ids to be consecutive from copper up. 38 silver coins add
        // 38 * 100 = 3800.
        lost += (coins.stack - kept) * kCoinValues[coins.type - ItemID::CopperCoin];
        coins.stack = kept;
        if (kept < 1) {
            // A stack of 0 would still have a coin's type, so the slot gets a truly empty item.
            coins = Item();
        }
        if (slot == kCursorSlot) {
            Main::mouseItem() = coins;
        }
    }
    SetLostCoins(*this, lost);
    return lost;
}

} // namespace sod
