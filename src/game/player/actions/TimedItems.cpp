// Mirrors, conches and potions that take effect part of the way through their use.
#include "content/ids/DustID.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/entities/Dust.h"
#include "game/entities/Item.h"
#include "game/entities/Player.h"
#include "game/entities/PlayerRecords.h"
#include "game/player/LocalOwner.h"
#include "game/player/actions/Consumables.h"
#include "game/player/actions/ItemUse.h"
#include "game/player/combat/Respawn.h"
#include "game/sky/SceneRequests.h"
#include "game/state/GameRandom.h"
#include "game/state/NetMessage.h"

namespace sod {
namespace {

/// In the order of the numbers that ask the server for them.
enum Destination { Anywhere, Ocean, Underworld, WorldSpawn };

/// Arms the timer on the first tick, and is true when it has run down to `moment`.
bool Reaches(Player& player, const Item& item, int moment) {
    if (!player.ItemTimeIsZero()) {
        return player.itemTime == moment;
    }
    ApplyItemTime(player, item);
    return false;
}

/// The same for what takes the player home.
bool ReachesHome(Player& player, const Item& item, int moment) {
    if (player.ItemTimeIsZero() && IsLocalPlayer(player)) {
        SceneRequests::ReadyImagesLater(HomeOf(player));
    }
    return Reaches(player, item, moment);
}

void Travel(Player& player, Destination destination) {
    constexpr Array<void (Player::*)(), 4> kRoutes{&Player::TeleportationPotion, &Player::MagicConch,
                                                   &Player::DemonConch, &Player::Shellphone_Spawn};
    // A host sees its guests use their items too, and each of them asks for itself.
    if (!IsLocalPlayer(player)) {
        return;
    }
    if (Main::LogicHost()) {
        (player.*kRoutes[destination])();
    } else {
        NetMessage::SendData(MessageID::RequestTeleportationByServer, -1, -1, {}, destination);
    }
}

void MirrorDust(const Player& player, int count, Vector2 velocity, float scale) {
    for (; count > 0; --count) {
        Dust::NewDust(player.position, player.width, player.height, DustID::BlueMagic, velocity.X, velocity.Y, 150, {},
                      scale);
    }
}

void PotionDust(const Player& player, int count, Vector2 velocity) {
    for (; count > 0; --count) {
        Dust::NewDustDirect(player.position, player.width, player.height, DustID::BlueMagic, velocity.X, velocity.Y,
                            150, Color::Cyan, 1.2f)
            .velocity *= 0.5f;
    }
}

void GazeIntoMirror(Player& player, const Item& item) {
    if (Main::rand().Next(2) == 0) {
        MirrorDust(player, 1, {}, 1.1f);
    }
    if (ReachesHome(player, item, item.useTime / 2)) {
        MirrorDust(player, 70, player.velocity * 0.5f, 1.5f);
        player.RemoveAllGrapplingHooks();
        player.Spawn(PlayerSpawnContext::RecallFromItem);
        MirrorDust(player, 70, {}, 1.5f);
    }
}

void ListenToConch(Player& player, const Item& item, int dustType, Destination destination) {
    const Vector2 spout = player.Bottom() - Vector2(15 * std::sin(player.itemAnimation * MathHelper::TwoPi / 30), 0);
    for (int attempt = 0; attempt < 2; ++attempt) {
        if (Main::rand().Next(3) == 0) {
            Dust& spray = Dust::NewDustPerfect(spout, dustType, std::nullopt, 130);
            spray.scale = 0.8f;
            spray.noGravity = true;
            spray.velocity = {spray.velocity.X * 1.5f, -4.5f};
            spray.fadeIn = 1.1f;
        }
    }
    if (Reaches(player, item, item.useTime / 2)) {
        Travel(player, destination);
    }
}

void CallWorldSpawn(Player& player, const Item& item) {
    UnifiedRandom& rand = Main::rand();
    if (rand.Next(2) == 0) {
        constexpr Color kGreen(100, 255, 100);
        Dust& spark = Dust::NewDustPerfect(rand.NextVector2FromRectangle(player.Hitbox()), DustID::RainbowMk2);
        spark.noGravity = true;
        spark.color = rand.NextFromList({kGreen, kGreen, Color::Yellow, Color::White});
        spark.velocity *= 2;
        spark.scale = 0.8f + 0.6f * rand.NextFloat();
    }
    if (Reaches(player, item, item.useTime / 2)) {
        Travel(player, WorldSpawn);
    }
}

void DrinkRecall(Player& player, Item& item) {
    if (player.ItemTimeIsZero()) {
        SoundEngine::PlaySound(SoundID::Item3, player.position);
        PotionDust(player, 10, player.velocity * 0.2f);
    }
    if (!ReachesHome(player, item, 20)) {
        return;
    }
    SoundEngine::PlaySound(item.UseSound, player.position);
    PotionDust(player, 70, player.velocity * 0.2f);
    player.RemoveAllGrapplingHooks();

    // Unlike a respawn, the potion gives no moment of safety.
    const ScopedValue immune(player.immune, player.immune);
    const ScopedValue immuneTime(player.immuneTime, player.immuneTime);
    if (item.type == ItemID::RecallPotion) {
        player.Spawn(PlayerSpawnContext::RecallFromItem);
    } else if (IsLocalPlayer(player)) {
        player.DoPotionOfReturnTeleportationAndSetTheComebackPoint();
    }
    PotionDust(player, 70, {});
    item.stack = Max(item.stack - 1, 0);
}

void EmitSpiral(const Player& player, float progress) {
    const float side = 15 * std::cos(3 * MathHelper::Pi * progress) * player.direction;
    const std::pair<int, float> strands[] = {{DustID::FireworksBlue, side}, {DustID::Fireworks, -side}};
    for (const auto& [type, x] : strands) {
        Dust& spark = Dust::NewDustPerfect(player.Center() + Vector2(x, player.height / 2 - 44 * progress), type,
                                           Vector2::Zero, 100);
        spark.noGravity = true;
        spark.scale = 1.3f;
        spark.customData = player;
    }
}

void DrinkGenderChange(Player& player, Item& item) {
    constexpr int kMoment = 2;
    if (!player.ItemTimeIsZero() && player.itemTime != kMoment) {
        EmitSpiral(player, ToFloat(item.useTime - player.itemTime) / item.useTime);
    }
    if (!Reaches(player, item, kMoment)) {
        return;
    }
    if (IsLocalPlayer(player)) {
        player.SetMale(!player.Male());
        if (Main::NetClient()) {
            NetMessage::SendData(MessageID::SyncPlayer, -1, -1, {}, player.whoAmI);
        }
    }
    item.stack = Max(item.stack - 1, 0);
}

} // namespace

void ItemCheck_RunTimedItems(Player& player, Item& sItem) {
    if (player.itemAnimation <= 0) {
        return;
    }
    switch (sItem.type) {
    case ItemID::MagicMirror:
    case ItemID::CellPhone:
    case ItemID::IceMirror:
    case ItemID::Shellphone:
        GazeIntoMirror(player, sItem);
        break;
    case ItemID::ShellphoneOcean:
    case ItemID::MagicConch:
        ListenToConch(player, sItem, Dust::dustWater(), Ocean);
        break;
    case ItemID::ShellphoneHell:
    case ItemID::DemonConch:
        ListenToConch(player, sItem, DustID::Lava, Underworld);
        break;
    case ItemID::ShellphoneSpawn:
        CallWorldSpawn(player, sItem);
        break;
    case ItemID::RecallPotion:
    case ItemID::PotionOfReturn:
        DrinkRecall(player, sItem);
        break;
    case ItemID::GenderChangePotion:
        DrinkGenderChange(player, sItem);
        break;
    case ItemID::TeleportationPotion:
        if (Reaches(player, sItem, 2)) {
            Travel(player, Anywhere);
            sItem.stack = Max(sItem.stack - 1, 0);
        }
        break;
    default:
        break;
    }
}

} // namespace sod
