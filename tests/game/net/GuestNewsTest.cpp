// What a host who plays and its guests see of the same event.
#include "app/loop/NetworkSync.h"
#include "content/ids/GameStateIDs.h"
#include "content/ids/ItemID.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PlayerIDs.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/TileID.h"
#include "engine/net/Transport.h"
#include "framework/services/NetMode.h"
#include "game/entities/DustPool.h"
#include "game/entities/EntitySource.h"
#include "game/entities/ItemPool.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerCopies.h"
#include "game/entities/PlayerItems.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/events/SiegeEvent.h"
#include "game/items/chests/ChestPool.h"
#include "game/map/Pings.h"
#include "game/net/BlockQueue.h"
#include "game/net/MessageBuffer.h"
#include "game/net/NetworkInitializer.h"
#include "game/net/PlayerSync.h"
#include "game/net/StateNews.h"
#include "game/net/WorldSending.h"
#include "game/net/modules/NetManager.h"
#include "game/player/actions/TileUse.h"
#include "game/state/FrameState.h"
#include "game/state/NetMessage.h"
#include "game/state/Netplay.h"
#include "game/state/WorldModes.h"
#include "game/state/WorldTime.h"
#include "game/state/messages/Teleports.h"
#include "game/world/dropped/Reservation.h"
#include "game/world/editing/HitTile.h"
#include "game/world/editing/KillTile.h"
#include "game/world/editing/TileEdits.h"
#include "game/world/liquid/LiquidCells.h"
#include "game/world/objects/Containers.h"
#include "game/world/objects/Objects.h"
#include "game/world/wiring/Pumps.h"
#include "support/ObjectYard.h"
#include "support/TestPort.h"

#include <thread>

namespace sod {
namespace {

class GuestNewsTest : public ObjectYard {
protected:
    static constexpr int kSlot = 1;

    GuestNewsTest() {
        Main::netMode = Main::kClientHost;
        Netplay::Server = std::make_shared<Wickline::Server>();
        Netplay::Initialize();
        int port = FirstTestPort();
        while (!Netplay::Server->Start(port)) {
            port++;
        }
        guest.Connect("127.0.0.1", port);
        WaitUntil([] { return !Netplay::Server->GetClientAddress(kSlot).empty(); });
        RemoteClient& client = Netplay::Clients[kSlot];
        client.Reset(true);
        client.Connected = true;
        client.State = RemoteClient::kPlaying;
        NetMessage::buffer[kSlot].broadcast = true;
        Main::player[0].active = true;
        Main::player[0].position = Vector2(kX, kY) * 16;
        Main::GameUpdateCount++;
    }

    static void WaitUntil(const std::function<bool()>& done) {
        for (int left = 60'000; left > 0 && !done(); left--) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    /// Reads the first message of a kind that the host has sent, as the guest does.
    void HearOf(int id) {
        const ScopedValue asGuest(Main::netMode, Main::kClientOnly);
        Wickline::Message message;
        WaitUntil([&] {
            return guest.GetNextMessage(message) && message.eventType == Wickline::EventType::Data &&
                   message.data[0] == id;
        });
        ASSERT_TRUE(!message.data.empty() && message.data[0] == id);
        NetMessage::buffer[MessageBuffer::kServerLink].ProcessData(message.data);
    }

    static int CountDust() {
        return ToInt(std::ranges::count_if(Main::dust, [](const Dust& dust) { return dust.active; }));
    }

    Wickline::Client guest;
};

TEST_F(GuestNewsTest, ALarvaOutlivesTheBlowThatBrokeItsEgg) {
    Floor(TileID::Sand);
    ASSERT_TRUE(WorldGen::PlaceObject(kX, kY, TileID::AntlionLarva));
    WorldGen::KillTile(kX, kY);
    const int larva = NPC::FindFirstNPC(NPCID::LarvaeAntlion);
    ASSERT_GE(larva, 0);
    Main::npc[larva].immune.Fill(0);
    HearOf(MessageID::TamperWithNPC);
    EXPECT_GT(Main::npc[larva].immune[kSlot], 0);
}

TEST_F(GuestNewsTest, ShimmerFlashesForTheHostToo) {
    Item& item = Main::item[Item::NewItem({}, kX * 16, kY * 16, 16, 16, ItemID::CopperCoin)];
    const int before = CountDust();
    item.GetShimmered();
    EXPECT_GT(CountDust(), before);
}

TEST_F(GuestNewsTest, AnItemThatIsOnlyBeingBuiltIsNoNews) {
    NetMessage::SendData(MessageID::SyncItem, -1, -1, {}, Main::maxItems);
    Item& coin = Main::item[Item::NewItem({}, kX * 16, kY * 16, 16, 16, ItemID::CopperCoin)];
    coin.active = false; // As the guest knows it.
    HearOf(MessageID::SyncItem);
    EXPECT_TRUE(coin.active);
}

TEST_F(GuestNewsTest, WhatDoesNotLastIsGoneWhenTheHostSaysSo) {
    const ScopedValue day(Main::dayTime, true);
    const ScopedValue peace(SiegeEvent::Ongoing, false);
    for (const int type : {ItemID::FallenStar, ItemID::ManaCloakStar, ItemID::SiegeEnergyCrystal}) {
        SCOPED_TRACE(type);
        Main::GameUpdateCount++;
        const int slot = Item::NewItem({}, kX * 16, kY * 16, 16, 16, type);
        HearOf(MessageID::SyncItem);
        Item& item = Main::item[slot];
        item.timeSinceItemSpawned = 1000;
        {
            const ScopedValue asGuest(Main::netMode, Main::kClientOnly);
            item.UpdateItem(slot);
        }
        ASSERT_TRUE(item.active) << "To the host it may still be night.";
        const Item asGuestKnowsIt = item;
        item.UpdateItem(slot);
        ASSERT_FALSE(item.active);
        NetMessage::TellRepeatedStates();
        item = asGuestKnowsIt;
        const int before = CountDust();
        HearOf(MessageID::SyncItem);
        EXPECT_FALSE(item.active);
        EXPECT_GT(CountDust(), before);
    }
}

TEST_F(GuestNewsTest, WhoeverJoinsSeesTheColourOfWhatLiesThere) {
    Item& gel = Main::item[Item::NewItem({}, kX * 16, kY * 16, 16, 16, ItemID::Gel)];
    gel.color = Color::Green;
    NetMessage::SendMissedNews(kSlot);
    gel.color = {}; // As the guest knows it.
    HearOf(MessageID::ItemTweaker);
    EXPECT_EQ(gel.color, Color::Green);
}

TEST_F(GuestNewsTest, WhoeverJoinsLearnsWhatWasDugMeanwhile) {
    Floor(TileID::Stone);
    RemoteClient& client = Netplay::Clients[kSlot];
    NetMessage::buffer[kSlot].broadcast = false;
    client.State = RemoteClient::kReceivesTiles;
    client.TileSections.Fill(true);
    WorldGen::KillTile(kX, kY + 1);
    NetMessage::SendData(MessageID::TileManipulation, -1, -1, {}, 0, kX, kY + 1);
    NetMessage::SendMissedNews(kSlot);
    NetMessage::SendQueuedBlocks();
    // As the guest knows it.
    const Tile dug = Main::tile(kX, kY + 1);
    dug.active(true);
    HearOf(MessageID::TileSection);
    EXPECT_FALSE(dug.active());
}

TEST_F(GuestNewsTest, WhatIsPutUpBesideLandThatAGuestLacksComesWithThatLand) {
    const ScopedValue sections(Main::maxSectionsX, 1);
    Netplay::Clients[kSlot].ResetSections();
    Netplay::Clients[kSlot].TileSections(0, 0) = true;
    const int row = Main::sectionHeight - 1;
    const Tile table = Main::tile(kX, row);
    table.type(TileID::Tables);
    table.active(true);
    NetMessage::SendData(MessageID::PlaceObject, -1, -1, {}, kX, row, TileID::Tables);
    NetMessage::SendSection(kSlot, 0, 1);
    while (NetMessage::HasQueuedBlocks(kSlot)) {
        NetMessage::SendQueuedBlocks();
    }
    // As the guest knows it, who had no floor for it.
    table.active(false);
    while (!table.active() && !HasFatalFailure()) {
        HearOf(MessageID::TileSection);
    }
}

TEST_F(GuestNewsTest, WhatANewcomerBringsIsToldOnceTheyPlay) {
    constexpr int kNewcomer = 2;
    constexpr int kInVoidBag = PlayerItemSlotID::Bank4_0;
    RemoteClient& client = Netplay::Clients[kNewcomer];
    client.Reset(true);
    client.Connected = true;
    client.State = RemoteClient::kReceivesTiles;
    constexpr std::uint8_t kWatch[] = {
        MessageID::SyncEquipment, kNewcomer, kInVoidBag % 256, kInVoidBag / 256, 1, 0, 0, ItemID::GoldWatch, 0, 0, 0};
    NetMessage::buffer[kNewcomer].ProcessData(kWatch);
    client.State = RemoteClient::kPlaying;
    NetMessage::SyncOnePlayer(kNewcomer, -1, kNewcomer);
    Item& watch = Main::player[kNewcomer].bank4.item[0];
    ASSERT_EQ(watch.type, ItemID::GoldWatch);
    // As the guest knows it.
    watch.TurnToAir();
    int heard = 0;
    for (; watch.type == ItemID::None && !HasFatalFailure(); heard++) {
        HearOf(MessageID::SyncEquipment);
    }
    EXPECT_GT(heard, 1) << "they were not there yet";
}

TEST_F(GuestNewsTest, WhoeverIsSentElsewhereFindsLandThere) {
    NetMessage::QueueBlock(kSlot, {0, 0, 50, 50});
    Send(NetMessage::Teleport{.index = kSlot, .place = {400, 400}});
    NetMessage::SendQueuedBlocks();
    HearOf(MessageID::TileSection);
    HearOf(MessageID::TeleportEntity);
}

TEST_F(GuestNewsTest, EverybodyKnowsHowMuchAThiefHolds) {
    Main::SetGameMode(GameModeID::Expert);
    // What the tail of a long body takes, the head gives back.
    NPC& thief = Main::npc[NPC::NewNPC({}, 16 * 16, kY * 16, NPCID::Zombie)];
    thief.extraValue = 50;
    Main::npc[NPC::NewNPC({}, kX * 16, kY * 16, NPCID::Zombie)].realLife = thief.whoAmI;
    const int slot = Item::NewItem({}, kX * 16, kY * 16 - 20, 16, 16, ItemID::SilverCoin, 10);
    Item& coins = Main::item[slot];
    coins.playerIndexTheItemIsReservedFor = Main::myPlayer();
    const int before = CountDust();
    coins.UpdateItem(slot);
    const int held = thief.extraValue;
    ASSERT_GT(held, 50);
    EXPECT_GT(CountDust(), before);
    HearOf(MessageID::SyncExtraValue);
    EXPECT_EQ(thief.extraValue, held);

    thief.active = false;
    const int left = coins.stack;
    coins.UpdateItem(slot);
    EXPECT_EQ(coins.stack, left) << "A tail without its head ends with what it holds.";
}

TEST_F(GuestNewsTest, WhatAPumpEmptiesIsEmptyForGuests) {
    NetworkInitializer::Load();
    Netplay::Clients[kSlot].TileSections.Fill(true);
    SmallWorld::Fill(kX, kY, 2, 2, TileID::InletPump);
    SmallWorld::Fill(kX + 4, kY, 2, 2, TileID::OutletPump);
    const Tile inlet = Main::tile(kX, kY);
    inlet.liquid(255);
    Wiring::HitPump(kX, kY);
    Wiring::HitPump(kX + 4, kY);
    Wiring::XferWater();
    Wiring::ClearPumps();
    ASSERT_EQ(inlet.liquid(), 0);
    LiquidCells::FlushNetChanges();
    inlet.liquid(255); // As the guest knows it.
    HearOf(MessageID::NetModules);
    EXPECT_EQ(inlet.liquid(), 0);
}

TEST_F(GuestNewsTest, AGuestKnowsHowManyWavesASiegeHas) {
    Main::hardMode = true;
    NPC::downedMechBossAny = true;
    SiegeEvent::OngoingDifficulty = 0;
    SiegeEvent::SyncInvasionProgress(kSlot);
    HearOf(MessageID::InvasionProgressReport);
    EXPECT_EQ(Main::invasionWaveMax, 7);
}

TEST_F(GuestNewsTest, AGuestKnowsOfASiegeBeforeItsCrystalsAreThere) {
    Floor(TileID::Stone);
    ASSERT_TRUE(WorldGen::PlaceObject(kX, kY, TileID::ElderCrystalStand));
    SiegeEvent::SummonCrystal(kX, kY, 0);
    ASSERT_TRUE(SiegeEvent::Ongoing);
    SiegeEvent::Ongoing = false; // As the guest knows it.
    HearOf(MessageID::WorldData);
    EXPECT_TRUE(SiegeEvent::Ongoing);
}

TEST_F(GuestNewsTest, WhoeverJoinsBetweenTwoWavesSeesTheCountdown) {
    SiegeEvent::TimeLeftBetweenWaves = 1200;
    NetMessage::SyncConnectedPlayer(kSlot);
    SiegeEvent::TimeLeftBetweenWaves = 0; // As the guest knows it.
    HearOf(MessageID::CrystalInvasionSendWaitTime);
    EXPECT_EQ(SiegeEvent::TimeLeftBetweenWaves, 1200);
}

TEST_F(GuestNewsTest, WhoeverJoinsSeesWhatIsThereToStay) {
    constexpr Array kTypes{ProjectileID::WoodenArrowFriendly, ProjectileID::KiteBlue,
                           ProjectileID::FlyingPiggyBank,     ProjectileID::VoidLens,
                           ProjectileID::ProximityMineI,      ProjectileID::Flare};
    NetMessage::buffer[kSlot].broadcast = false;
    for (const int type : kTypes) {
        Projectile::NewProjectile({}, Main::player[0].position, {}, type, 0, 0, 0);
    }
    NetMessage::SendMissedNews(kSlot);
    for (Projectile& projectile : Main::projectile) {
        projectile.active = false; // As the guest knows it.
    }
    for (int slot = 0; slot < kTypes.Length() - 1; slot++) {
        HearOf(MessageID::SyncProjectile);
        EXPECT_EQ(Main::projectile[slot].type, kTypes[slot + 1]);
    }
}

TEST_F(GuestNewsTest, WhatLiesInLandThatComesLaterLiesThereForTheGuestToo) {
    constexpr int kTicks = 60;
    const ScopedValue sections(Main::maxSectionsX, 1);
    Floor();
    for (const int type : {ProjectileID::Flare, ProjectileID::SiegeLightningAuraT1}) {
        SCOPED_TRACE(type);
        const int slot = Projectile::NewProjectile({}, Vector2(kX, kY) * 16, {1, 4}, type, 0, 0, 0);
        Projectile& shot = Main::projectile[slot];
        const auto update = [&] {
            for (int tick = 0; tick < kTicks; tick++) {
                shot.Update(slot);
            }
        };
        update();
        ASSERT_EQ(shot.velocity, Vector2::Zero);
        const Vector2 place = shot.Center();
        const float rotation = shot.rotation;
        Netplay::Clients[kSlot].ResetSections();
        NetMessage::SendSection(kSlot, 0, 0);
        while (NetMessage::HasQueuedBlocks(kSlot)) {
            NetMessage::SendQueuedBlocks();
        }
        shot.active = false; // Without land, it has fallen out of the guest's world.
        HearOf(MessageID::TileSection);
        HearOf(MessageID::SyncProjectile);
        update();
        EXPECT_EQ(shot.Center(), place);
        EXPECT_EQ(shot.rotation, rotation);
        shot.active = false;
    }
}

TEST_F(GuestNewsTest, BlowsOfAGuestCountForTheHostTooUntilTheBlockIsGone) {
    const auto send = [](auto write) {
        BinaryWriter writer;
        write(writer);
        // The transport's spare bytes.
        writer.WriteUInt16(0);
        NetMessage::buffer[kSlot].ProcessData(writer.Bytes());
    };
    send([](BinaryWriter& writer) {
        writer.WriteByte(MessageID::SyncTilePicking);
        writer.WriteByte(kSlot);
        writer.WriteInt16(kX);
        writer.WriteInt16(kY);
        writer.WriteByte(60);
    });
    HitTile& blows = Main::LocalPlayer().hitTile;
    EXPECT_EQ(blows.AddDamage(blows.HitObject(kX, kY, HitTile::TILE), 40), 100);
    const ScopedValue players(Main::maxActivePlayers, 1);
    Netplay::Clients[kSlot].TileSections.Fill(true);
    send([](BinaryWriter& writer) {
        writer.WriteByte(MessageID::TileManipulation);
        writer.WriteByte(static_cast<int>(TileEdit::KillTile));
        writer.WriteInt16(kX);
        writer.WriteInt16(kY);
        writer.WriteInt16(0);
        writer.WriteByte(0);
    });
    EXPECT_EQ(blows.TryFinding(kX, kY, HitTile::TILE), -1);
}

TEST_F(GuestNewsTest, ABeamComesFromItsOwnPrismOnEveryScreen) {
    constexpr int kOther = 2;
    Netplay::Clients[kOther].State = RemoteClient::kPlaying;
    Netplay::Clients[kOther].Connected = true;
    for (const int slot : {kSlot, kOther}) {
        Main::player[slot].active = true;
        Main::player[slot].position = Vector2(kX, kY) * 16;
    }
    const auto hold = [](int slot, int identity) {
        Projectile& prism = Main::projectile[slot];
        prism.SetDefaults(ProjectileID::LastPrism);
        prism.owner = kOther;
        prism.identity = identity;
    };
    // The second has the number that is the first one's slot here.
    hold(5, 9);
    hold(6, 5);

    BinaryWriter writer;
    writer.WriteByte(MessageID::SyncProjectile);
    writer.WriteInt16(11);
    for (const float number : {kX * 16.0f, kY * 16.0f, 1.0f, 0.0f}) {
        writer.WriteSingle(number);
    }
    writer.WriteByte(kOther);
    writer.WriteInt16(ProjectileID::LastPrismLaser);
    writer.WriteByte(BitsByte(false, true));
    writer.WriteSingle(9);
    // The transport's spare bytes.
    writer.WriteUInt16(0);
    NetMessage::buffer[kOther].ProcessData(writer.Bytes());
    const Projectile& beam = Main::projectile[0];
    ASSERT_EQ(beam.type, ProjectileID::LastPrismLaser);
    EXPECT_EQ(beam.ai[1], 5);
    HearOf(MessageID::SyncProjectile);
    EXPECT_EQ(beam.ai[1], 5);
}

TEST_F(GuestNewsTest, GuestsLearnOfEachOthersMana) {
    constexpr int kOther = 2;
    Netplay::Clients[kOther].State = RemoteClient::kPlaying;
    Netplay::Clients[kOther].Connected = true;
    BinaryWriter writer;
    writer.WriteByte(MessageID::PlayerMana);
    writer.WriteByte(kOther);
    writer.WriteInt16(150);
    writer.WriteInt16(200);
    // The transport's spare bytes.
    writer.WriteUInt16(0);
    NetMessage::buffer[kOther].ProcessData(writer.Bytes());
    Main::player[kOther].statManaMax = 20;
    HearOf(MessageID::PlayerMana);
    EXPECT_EQ(Main::player[kOther].statManaMax, 200);
}

TEST_F(GuestNewsTest, WhatOnePointsOutShowsOnEveryMap) {
    constexpr int kOther = 2;
    NetworkInitializer::Load();
    Netplay::Clients[kSlot].TileSections.Fill(true);
    Netplay::Clients[kOther].State = RemoteClient::kPlaying;
    Netplay::Clients[kOther].Connected = true;
    const auto isShown = [](float x) {
        for (const auto& [ping, id] : Main::Pings._pings) {
            if (ping.Position.X == x) {
                return true;
            }
        }
        return false;
    };
    BinaryWriter writer;
    writer.WriteByte(MessageID::NetModules);
    writer.WriteUInt16(static_cast<int>(NetModuleId::Ping));
    writer.WriteSingle(30);
    writer.WriteSingle(40);
    // The transport's spare bytes.
    writer.WriteUInt16(0);
    NetMessage::buffer[kOther].ProcessData(writer.Bytes());
    EXPECT_TRUE(isShown(30));
    Main::TriggerPing({50, 60});

    for (const float x : {30.0f, 50.0f}) {
        Main::Pings._pings.Clear();
        HearOf(MessageID::NetModules);
        EXPECT_TRUE(isShown(x));
    }
}

TEST_F(GuestNewsTest, TheSwarmOfABossIsThereBeforeTheBossHasMoved) {
    NPC& creeper = Main::npc[NPC::NewNPC({}, kX * 16, kY * 16, NPCID::Creeper)];
    const int brain = NPC::NewNPC({}, kX * 16, kY * 16, NPCID::ZezavorEzavovi);
    ASSERT_LT(creeper.whoAmI, brain);
    NPC::crimsonBoss = -1;
    NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, brain);
    HearOf(MessageID::SyncNPC);
    creeper.AI();
    EXPECT_TRUE(creeper.active);
}

TEST_F(GuestNewsTest, APlantThatWithersDoesSoOnEveryScreen) {
    NPC& plant = Main::npc[NPC::NewNPC({}, kX * 16, kY * 16, NPCID::ManEater)];
    // There is nothing for it to grow from.
    plant.ai = {kX, kY - 10, 0, 0};
    plant.AI();
    ASSERT_FALSE(plant.active);
    // The same slot, as the guest still knows it.
    plant.active = true;
    plant.life = plant.lifeMax;
    HearOf(MessageID::DamageNPC);
    EXPECT_FALSE(plant.active);
}

TEST_F(GuestNewsTest, AGuestKnowsWhichChestTheHostHasTurnedTo) {
    Floor();
    Player& host = Main::player[0];
    for (const int dx : {-2, 1}) {
        ASSERT_GE(WorldGen::PlaceChest(kX + dx, kY), 0);
        UseContainer(host, kX + dx, kY);
    }
    const int second = std::exchange(host.chest, -1);
    HearOf(MessageID::SyncPlayerChestIndex);
    HearOf(MessageID::SyncPlayerChestIndex);
    EXPECT_EQ(host.chest, second);

    constexpr int kVoidVault = -5;
    Main::clientPlayer.chest = second;
    host.chest = kVoidVault;
    Main::TrySyncingMyPlayer();
    host.chest = second;
    HearOf(MessageID::SyncPlayerChestIndex);
    EXPECT_EQ(host.chest, kVoidVault);
}

TEST_F(GuestNewsTest, AGuestWhoseLineIsDeadKeepsNoChestFromTheHostForLong) {
    Floor();
    const int chest = WorldGen::PlaceChest(kX, kY);
    ASSERT_GE(chest, 0);
    Main::player[kSlot].active = true;
    Main::player[kSlot].chest = chest;
    RemoteClient& client = Netplay::Clients[kSlot];
    client.IsActive = true;
    const auto open = [=] {
        UseContainer(Main::player[0], kX, kY);
        return Main::player[0].chest;
    };
    EXPECT_EQ(open(), -1);
    client.TimeOutTimer = 31 * 60;
    EXPECT_EQ(open(), chest);
    EXPECT_TRUE(client.PendingTermination);
}

TEST_F(GuestNewsTest, OthersHearWhatAChestIsCalledNow) {
    Floor();
    const int chest = WorldGen::PlaceChest(kX, kY);
    ASSERT_GE(chest, 0);
    Player& host = Main::player[0];
    host.chest = chest;
    Main::npcChatText() = "Ores";
    StoreChestName(host);
    HearOf(MessageID::ChestName);
    host.chest = -1;
    host.editedChestName = true;
    Main::clientPlayer.chest = chest;
    Main::TrySyncingMyPlayer();
    HearOf(MessageID::ChestName);
    HearOf(MessageID::SyncPlayerChestIndex);

    constexpr int kOther = 2;
    Netplay::Clients[kOther].Connected = true;
    Netplay::Clients[kOther].State = RemoteClient::kPlaying;
    Main::player[kOther].chest = chest;
    Main::player[kOther].position = host.position;
    BinaryWriter writer;
    writer.WriteByte(MessageID::SyncPlayerChest);
    for (const int number : {-1, 0, 0}) {
        writer.WriteInt16(number);
    }
    writer.WriteByte(4);
    writer.WriteString("Ores");
    // The transport's spare bytes.
    writer.WriteUInt16(0);
    NetMessage::buffer[kOther].ProcessData(writer.Bytes());
    EXPECT_EQ(Main::chest[chest]->name, "Ores");
    HearOf(MessageID::SyncPlayerChestIndex);
    HearOf(MessageID::ChestName);
}

} // namespace
} // namespace sod
