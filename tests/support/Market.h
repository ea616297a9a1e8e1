/*
 * Shows a test the wares of 25 shops in each of 400 differently set worlds. For each world number,
 * the world's flags, the moon, the zones and the player's belongings are set first, and then the
 * shops are stocked from that state. The number is also the dice's seed, so these settings repeat
 * from run to run.
 */
#pragma once

#include "base/random/UnifiedRandom.h"
#include "content/ids/ItemID.h"
#include "game/entities/Chest.h"
#include "game/items/ContentSamples.h"
#include "game/state/EventsUnderWay.h"
#include "game/state/WorldInfo.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "support/HuntingGround.h"

namespace sod {

/// All that is ever for sale, since what merchants stock depends on the world, the time, the place and the customer.
class Market : public HuntingGround {
protected:
    // `look` meets the same ware many times, and its reference lasts only for the call, since the
    // shop is a local. Coverage is by sampling: a ware that needs three particular flags can be
    // expected in about 400 / 8 = 50 worlds.
    void VisitShops(const std::function<void(const Item& ware)>& look) {
        constexpr int kWorlds = 400;
        constexpr int kShops = 25;
        for (int world = 0; world < kWorlds; world++) {
            SettleInAnotherWorld(world);
            for (int type = 1; type <= kShops; type++) {
                Chest shop;
                shop.SetupShop(type);
                for (const Item& ware : shop.item) {
                    if (ware.type != ItemID::None) {
                        look(ware);
                    }
                }
            }
        }
    }

private:
    void SettleInAnotherWorld(int seed) {
        // Every setting draws from the same dice in turn, so adding or moving one changes all
        // later draws for a seed.
        UnifiedRandom dice(seed);
        for (bool* flag : {&Main::hardMode,       &Main::dayTime,
                           &Main::bloodMoon,      &Main::halloween,
                           &Main::xMas,           &Main::eclipse,
                           &NPC::downedBoss1,     &NPC::downedBoss2,
                           &NPC::downedBoss3,     &NPC::downedQueenBee,
                           &NPC::downedSlimeKing, &NPC::downedMechBossAny,
                           &NPC::downedMechBoss1, &NPC::downedMechBoss2,
                           &NPC::downedMechBoss3, &NPC::downedPlantBoss,
                           &NPC::downedGolemBoss, &NPC::downedMartians,
                           &NPC::downedPirates,   &NPC::downedClown,
                           &NPC::downedFrost,     &NPC::downedAncientCultist,
                           &NPC::downedMoonlord}) {
            *flag = dice.Next(2) == 0;
        }
        // Alternates with the seed and spends no draw.
        BirthdayParty::ManualParty = seed % 2 == 0;
        Main::moonPhase = dice.Next(8);
        hero.golferScoreAccumulated = dice.Next(4000);
        hero.zone1 = ToByte(dice.Next(256));
        hero.zone2 = ToByte(dice.Next(256));
        hero.zone3 = ToByte(dice.Next(256));
        hero.zone4 = ToByte(dice.Next(256));
        // Carried in every world, so wares that depend on them are not left to chance.
        constexpr int kCarried[] = {
            ItemID::FlareGun, ItemID::NailGun, ItemID::Stynger,  ItemID::StakeLauncher, ItemID::CandyCornRifle,
            ItemID::DryBomb,  ItemID::WetBomb, ItemID::LavaBomb, ItemID::HoneyBomb,     ItemID::JackOLanternLauncher};
        for (int slot = 0; slot < ToInt(std::size(kCarried)); slot++) {
            hero.inventory[slot] = ContentSamples::ItemsByType[kCarried[slot]];
        }
        // Comes last, so that the travelling stock is chosen under the new settings.
        Chest::SetupTravelShop();
    }
};

} // namespace sod
