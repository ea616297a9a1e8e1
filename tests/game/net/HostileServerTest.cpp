// What a server may not do to the character of whoever joins it.
#include "framework/services/NetMode.h"
#include "game/creative/CreativeUnlocksTracker.h"
#include "game/items/ContentSamples.h"
#include "game/net/MessageBuffer.h"
#include "game/net/Netplay.h"
#include "game/net/NetworkInitializer.h"
#include "game/net/modules/NetManager.h"
#include "game/player/PlayerPool.h"
#include "game/records/PlayerDeathReason.h"
#include "game/state/LocalUserGameState.h"
#include "support/SmallWorld.h"

namespace sod {
namespace {

class HostileServerTest : public testing::Test {
protected:
    HostileServerTest() {
        Netplay::Initialize();
        Main::netMode = Main::kClientOnly;
        Netplay::Connection.State = RemoteServer::kPlaying;
        me.active = true;
        me.inventory[kSlot].SetDefaults(ItemID::CopperPickaxe);
        me.inventory[kSlot + 1].SetDefaults(ItemID::Wire);
        me.inventory[kSlot + 1].stack = 20;
    }

    static void Say(int id, const std::function<void(BinaryWriter&)>& writePayload) {
        BinaryWriter writer;
        writer.WriteByte(id);
        writePayload(writer);
        // The transport's spare bytes.
        writer.WriteUInt16(0);
        NetMessage::buffer[MessageBuffer::kServerLink].ProcessData(writer.Bytes());
    }

    static void EmptySlot(int slot) {
        Say(MessageID::SyncEquipment, [slot](BinaryWriter& writer) {
            writer.WriteByte(Main::myPlayer());
            writer.WriteInt16(slot);
            writer.WriteBytes(std::vector<std::uint8_t>(5));
        });
    }

    static constexpr int kSlot = 12;
    SmallWorld _world;
    Player& me = Main::LocalPlayer();
};

TEST_F(HostileServerTest, WiringIsPaidForWithWire) {
    for (const int type : {ItemID::CopperPickaxe, ItemID::Wire}) {
        Say(MessageID::MassWireOperationPay, [type](BinaryWriter& writer) {
            writer.WriteInt16(type);
            writer.WriteInt16(15);
            writer.WriteByte(Main::myPlayer());
        });
    }
    EXPECT_EQ(me.inventory[kSlot].type, ItemID::CopperPickaxe);
    EXPECT_EQ(me.inventory[kSlot + 1].stack, 5);
}

TEST_F(HostileServerTest, StackingIntoChestsTakesOnlyWhatWasOffered) {
    me.inventoryChestStack[kSlot + 1] = true;
    for (int slot = 0; slot < PlayerItemSlotID::Count; slot++) {
        EmptySlot(slot);
    }
    EXPECT_EQ(me.inventory[kSlot].type, ItemID::CopperPickaxe);
    EXPECT_TRUE(me.inventory[kSlot + 1].IsAir());
}

TEST_F(HostileServerTest, NobodyDiesByAWord) {
    Say(MessageID::PlayerDeathV2, [](BinaryWriter& writer) {
        writer.WriteByte(Main::myPlayer());
        PlayerDeathReason::ByOther(0).WriteSelfTo(writer);
        writer.WriteInt16(1000);
        writer.WriteByte(1);
        writer.WriteByte(0);
    });
    EXPECT_FALSE(me.dead);
}

TEST_F(HostileServerTest, ResearchIsNotForgotten) {
    NetworkInitializer::Load();
    ContentSamples::Initialize();
    const ItemsSacrificedUnlocksTracker& research = Main::LocalPlayer().creativeTracker.ItemSacrifices;
    for (const int count : {40, 0}) {
        Say(MessageID::NetModules, [count](BinaryWriter& writer) {
            writer.WriteUInt16(static_cast<int>(NetModuleId::CreativeUnlocks));
            writer.WriteInt16(ItemID::Wood);
            writer.WriteUInt16(count);
        });
        EXPECT_EQ(research.GetSacrificeCount(ItemID::Wood), 40);
    }
}

} // namespace
} // namespace sod
