// Potions, food and hair dyes.
#include "game/player/actions/Consumables.h"

#include "base/utils/AnyOf.h"
#include "content/ids/AchievementHelperID.h"
#include "content/ids/BuffID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "game/achievements/AchievementsHelper.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/ItemUse.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"
#include "game/state/WorldModes.h"

namespace sod {
namespace {

void GrantBrewInvulnerability(Player& player) {
    const float roll = Main::rand().NextFloat();
    if (roll > 0.6f) {
        return;
    }
    player.immune = true;
    player.immuneTime = roll <= 0.1f ? 240 : roll <= 0.3f ? 120 : 60;
    player.immuneAlphaDirection = 1;
    player.immuneAlpha = 0;
    player.hurtCooldowns.Fill(player.immuneTime);
}

void DrinkRedPotion(Player& player) {
    constexpr int kHalfAnHour = 108000;
    if (Main::getGoodWorld) {
        for (int gift = 0; gift < 3; ++gift) {
            player.AddBuff(
                Main::rand().NextFromList({BuffID::Archery, BuffID::Dangersense, BuffID::Endurance, BuffID::Featherfall,
                                           BuffID::Heartreach, BuffID::Hunter, BuffID::Inferno, BuffID::Ironskin,
                                           BuffID::Lifeforce, BuffID::MagicPower, BuffID::ManaRegeneration,
                                           BuffID::Mining, BuffID::Rage, BuffID::Regeneration, BuffID::Spelunker,
                                           BuffID::Swiftness, BuffID::Wrath, BuffID::ObsidianSkin}),
                kHalfAnHour);
        }
        return;
    }
    for (const int curse :
         {BuffID::Poisoned, BuffID::Darkness, BuffID::Cursed, BuffID::OnFire, BuffID::Bleeding, BuffID::Confused,
          BuffID::Slow, BuffID::Weak, BuffID::Silenced, BuffID::BrokenArmor, BuffID::Suffocation}) {
        player.AddBuff(curse, 2 * kHalfAnHour);
    }
}

} // namespace

void Player::ApplyPotionDelay(const Item& sItem) {
    switch (sItem.type) {
    case ItemID::Mushroom:
        potionDelay = mushroomDelayTime;
        break;
    case ItemID::RestorationPotion:
        potionDelay = restorationDelayTime;
        break;
    case ItemID::StrangeBrew:
        potionDelay = ToInt(Main::rand().Next(2400, 4201) * (pStone ? PhilosopherStoneDurationMultiplier : 1));
        break;
    default:
        potionDelay = potionDelayTime;
        break;
    }
    AddBuff(BuffID::PotionSickness, potionDelay);
    if (sItem.type == ItemID::Mushroom) {
        TryToResetHungerToNeutral();
    }
}

void Player::ApplyLifeAndOrMana(const Item& item) {
    int life = item.healLife;
    if (item.type == ItemID::StrangeBrew) {
        life = Main::rand().Next(life, 121);
        if (IsLocalPlayer(*this)) {
            GrantBrewInvulnerability(*this);
        }
    }
    statLife = Min(statLife + life, statLifeMax2);
    statMana = Min(statMana + item.healMana, statManaMax2);
    if (life > 0 && IsLocalPlayer(*this)) {
        HealEffect(life);
    }
    if (item.healMana > 0) {
        AddBuff(BuffID::ManaSickness, manaSickTime);
        if (IsLocalPlayer(*this)) {
            ManaEffect(item.healMana);
        }
    }
}

bool IsPoweredBySpaceSuit(const Player& player, const Item& item) {
    return player.spaceGun && IsAnyOf(item.type, {ItemID::SpaceGun, ItemID::ZapinatorGray, ItemID::ZapinatorOrange});
}

void ItemCheck_ApplyManaRegenDelay(Player& player, const Item& sItem) {
    if (!IsPoweredBySpaceSuit(player, sItem)) {
        player.manaRegenDelay = std::trunc(player.maxRegenDelay);
    }
}

void ItemCheck_ApplyConsumableEffects(Player& player, const Item& sItem) {
    if (!player.ItemTimeIsZero() || player.itemAnimation <= 0) {
        return;
    }
    const bool heals = sItem.healLife > 0 || sItem.healMana > 0;
    if (heals) {
        player.ApplyLifeAndOrMana(sItem);
    }
    if (heals || sItem.hairDye >= 0 || sItem.buffType > 0 || sItem.type == ItemID::RedPotion) {
        ApplyItemTime(player, sItem);
    }
    if (!IsLocalPlayer(player)) {
        return;
    }

    if (sItem.hairDye >= 0) {
        player.hairDye = ToByte(sItem.hairDye);
        NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, player.whoAmI);
    }
    if (sItem.type == ItemID::BottledWater && player.breath == 0) {
        AchievementsHelper::HandleSpecialEvent(player, AchievementHelperID::Special::DrinkBottledWaterWhileDrowning);
    }
    if (sItem.buffType > 0 && sItem.buffType != BuffID::FairyBlue && sItem.buffType != BuffID::Rudolph) {
        player.AddBuff(sItem.buffType, sItem.buffTime);
    }
    if (sItem.type == ItemID::RedPotion) {
        DrinkRedPotion(player);
    }
}

} // namespace sod
