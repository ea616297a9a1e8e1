#include "game/net/WorldSending.h"

#include "content/ids/BannerTypes.h"
#include "content/ids/MessageID.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "game/bestiary/BestiaryUnlocksTracker.h"
#include "game/creative/CreativePowerManager.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPC.h"
#include "game/entities/NPCPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/net/BlockQueue.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/TypeProperties.h"
#include "game/state/WorldTime.h"
#include "game/world/collision/PortalHelper.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"

namespace sod::NetMessage {
namespace {

constexpr int kSpawnMargin = 10;

bool IsValidSpawn(Point tile) {
    return tile.X >= kSpawnMargin && tile.X <= Main::maxTilesX - kSpawnMargin && tile.Y >= kSpawnMargin &&
           tile.Y <= Main::maxTilesY - kSpawnMargin;
}

void AddSections(List<Point>& sections, int firstX, int endX, int firstY, int endY) {
    for (int x = Max(firstX, 0); x < Min(endX, Main::maxSectionsX); x++) {
        for (int y = Max(firstY, 0); y < Min(endY, Main::maxSectionsY); y++) {
            if (!sections.Contains(Point(x, y))) {
                sections.Add(Point(x, y));
            }
        }
    }
}

List<Point> SectionsToSend(int client, Point ownSpawn) {
    List<Point> sections;
    const int worldX = Netplay::GetSectionX(Main::spawnTileX());
    const int worldY = Netplay::GetSectionY(Main::spawnTileY());
    AddSections(sections, worldX - 2, worldX + 3, worldY - 1, worldY + 2);
    if (IsValidSpawn(ownSpawn)) {
        const int x = Netplay::GetSectionX(ownSpawn.X);
        const int y = Netplay::GetSectionY(ownSpawn.Y);
        AddSections(sections, x - 2, x + 4, y - 1, y + 3);
    }
    List<Point> portalSections;
    PortalHelper::SyncPortalsOnPlayerJoin(client, 1, sections, portalSections);
    for (const Point section : portalSections) {
        QueueDistantSection(client, section);
    }
    return sections;
}

/// With `alsoGone`, the client learns of empty slots too.
void SendEntities(int client, bool alsoGone) {
    for (int slot = 0; slot < Main::maxItems; slot++) {
        if (alsoGone || Main::item[slot].active) {
            SendData(MessageID::SyncItem, client, -1, {}, slot);
        }
        if (const Item& item = Main::item[slot]; item.active) {
            SendData(MessageID::ItemOwner, client, -1, {}, slot);
            // Gel has the colour of its slime.
            if (Item usual; usual.netDefaults(item.netID), item.color != usual.color) {
                constexpr float kColorOnly = 1;
                SendData(MessageID::ItemTweaker, client, -1, {}, slot, kColorOnly);
            }
        }
    }
    for (int slot = 0; slot < Main::maxNPCs; slot++) {
        if (alsoGone || Main::npc[slot].active) {
            SendData(MessageID::SyncNPC, client, -1, {}, slot);
        }
    }
    for (int slot = 0; slot < Main::maxProjectiles; slot++) {
        if (Main::projectile[slot].active && IsThereToStay(Main::projectile[slot])) {
            SendData(MessageID::SyncProjectile, client, -1, {}, slot);
        }
    }
}

void SendRecords(int client) {
    for (int banner = 0; banner < Main::MaxBannerTypes; banner++) {
        SendData(MessageID::NPCKillCountDeathTally, client, -1, {}, banner);
    }
    SendData(MessageID::EvilShares, client);
    SendData(MessageID::MoonlordHorror);
    SendData(MessageID::UpdateTowerShieldStrengths, client);
    SendData(MessageID::SyncCavernMonsterType, client);
}

} // namespace

void SendWorldTo(int client, Point ownSpawn) {
    const List<Point> sections = SectionsToSend(client, ownSpawn);
    SendData(MessageID::StatusTextSize, client, -1, NetworkText::FromKey(InterfaceText::ReceivingLand),
             sections.Count());
    RemoteClient& slot = Netplay::Clients[client];
    slot.StatusText2 = Language::GetTextValue("Net.IsReceivingTileData");
    slot.StatusMax += sections.Count();
    for (const Point section : sections) {
        SendSection(client, section.X, section.Y);
    }
    AfterQueuedBlocks(client, [client] {
        SendEntities(client, false);
        SendRecords(client);
        SendData(MessageID::InitialSpawn, client);
        Main::BestiaryTracker.OnPlayerJoining(client);
        CreativePowerManager::Instance().SyncThingsToJoiningPlayer(client);
        Main::PylonSystem.OnPlayerJoining(client);
    });
}

void SendMissedNews(int client) {
    QueueMissedCells(client);
    SendEntities(client, true);
}

bool IsThereToStay(const Projectile& projectile) {
    // Flares and the like last for minutes, but are not important: they give way in a full pool.
    constexpr int kMinute = 3600;
    return Main::projPet[projectile.type] || projectile.netImportant || projectile.timeLeft > kMinute;
}

} // namespace sod::NetMessage
