#include "game/world/tileentities/TileEntity.h"
#include "content/ids/ItemID.h"
#include "content/ids/NPCID.h"
#include "content/ids/PrefixID.h"
#include "content/ids/TileID.h"

#include "game/camera/DroneCameraTracker.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/ProjectilePool.h"
#include "game/saves/world/WorldFormat.h"
#include "game/state/LocalUserGameState.h"
#include "game/world/editing/KillTile.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/tileentities/TEDisplayDoll.h"
#include "game/world/tileentities/TEFoodPlatter.h"
#include "game/world/tileentities/TEHatRack.h"
#include "game/world/tileentities/TEItemFrame.h"
#include "game/world/tileentities/TELogicSensor.h"
#include "game/world/tileentities/TETeleportationPylon.h"
#include "game/world/tileentities/TETrainingDummy.h"
#include "game/world/tileentities/TEWeaponsRack.h"
#include "game/world/tileentities/TeleportPylonsSystem.h"
#include "game/world/wiring/Signal.h"
#include "support/BootedGame.h"
#include "support/ObjectYard.h"

namespace sod {
namespace {

using Bytes = std::vector<std::uint8_t>;

class TileEntityTest : public ObjectYard {
protected:
    TileEntityTest() {
        InitializeGameData();
        Wall();
        SmallWorld::Fill(10, kY + 1, 100, 1, TileID::Stone);
        player.active = true;
        player.SetBottom(Point(kX, kY).ToWorldCoordinates(8, 16));
    }

    /// Stands an object on the floor, with its entity.
    template <class Kind>
    static Kind& Build(int dx, Point frame = {}) {
        constexpr EntityObject object = Kind::kObject;
        const Point corner(kX + dx, kY + 1 - object.height);
        WorldGen::Footprint{object.tileType, corner.X, corner.Y, object.width, object.height, frame}.Write();
        Kind::Hook_AfterPlacement(corner.X + object.origin.X, corner.Y + object.origin.Y, object.tileType, 0, 1, 0);
        return Deref(Kind::At(corner.X, corner.Y));
    }

    static Bytes Save() {
        BinaryWriter writer;
        WorldFile::SaveTileEntities(writer);
        return writer.ToArray();
    }

    static void Load(const Bytes& bytes) {
        BinaryReader reader(bytes);
        WorldFile::LoadTileEntities(reader);
    }

    static void BuildOneOfEach() {
        Build<TETrainingDummy>(-9);
        Build<TEItemFrame>(-7).item.SetDefaults(ItemID::Torch);
        Build<TELogicSensor>(-5, {0, 18});
        TEDisplayDoll& doll = Build<TEDisplayDoll>(-4);
        doll._items[7].SetDefaults(ItemID::HermesBoots);
        doll._dyes[0].SetDefaults(ItemID::RedDye);
        Item& sword = Build<TEWeaponsRack>(-2).item;
        sword.SetDefaults(ItemID::IronBroadsword);
        sword.Prefix(PrefixID::Large);
        Build<TEHatRack>(1)._dyes[1].SetDefaults(ItemID::BlueDye);
        Build<TEFoodPlatter>(4).item.SetDefaults(ItemID::Apple);
        Build<TETeleportationPylon>(5);
    }

    Player& player = Main::player[0];
};

TEST_F(TileEntityTest, ARecordHasItsDocumentedBytes) {
    Build<TEHatRack>(0)._dyes[1].SetDefaults(ItemID::Torch);
    EXPECT_EQ(Save(), (Bytes{1, 0, 0, 0, 5, 0, 0, 0, 0, kX, 0, kY - 3, 0, 8, ItemID::Torch, 0, 0, 1, 0}));
}

TEST_F(TileEntityTest, EveryKindSurvivesASaveUnlessItsTileIsGone) {
    BuildOneOfEach();
    const Bytes saved = Save();
    TileEntity::Clear();
    Load(saved);
    EXPECT_EQ(Save(), saved);
    ASSERT_EQ(TileEntity::ByID.size(), 8U);
    for (const auto& [id, entity] : TileEntity::ByID) {
        EXPECT_EQ(entity->type, id);
    }
    EXPECT_EQ(TEWeaponsRack::At(kX - 2, kY - 2)->item.prefix, PrefixID::Large);
    EXPECT_EQ(TEDisplayDoll::At(kX - 4, kY - 2)->_dyes[0].type, ItemID::RedDye);
    EXPECT_EQ(TELogicSensor::At(kX - 5, kY)->logicCheck, TELogicSensor::LogicCheckType::Night);

    Clear();
    Load(saved);
    EXPECT_TRUE(TileEntity::ByID.empty());
    EXPECT_TRUE(TileEntity::ByPosition.empty());
}

TEST_F(TileEntityTest, DamagedRecordsAreRefusedOrMadeHarmless) {
    BuildOneOfEach();
    const Bytes saved = Save();
    for (auto end = saved.begin(); end != saved.end(); ++end) {
        EXPECT_THROW(Load({saved.begin(), end}), std::exception);
    }
    Bytes unknownKind = saved;
    unknownKind[4] = 8;
    EXPECT_THROW(Load(unknownKind), std::runtime_error);

    for (std::size_t index = 0; index < saved.size(); index++) {
        for (const std::uint8_t value : Bytes{0, 0x7F, 0x80, 0xFF}) {
            Bytes damaged = saved;
            damaged[index] = value;
            try {
                Load(damaged);
            } catch (const std::exception&) {
                continue;
            }
            for (const auto& [id, entity] : TileEntity::ByID) {
                EXPECT_NO_THROW(entity->FixLoadedData()) << index;
            }
            EXPECT_NO_THROW(TileEntity::UpdateAll()) << index;
        }
    }
}

TEST_F(TileEntityTest, AFrameTakesOneItemAndGivesItBack) {
    const TEItemFrame& frame = Build<TEItemFrame>(0);
    player.inventory[0].SetDefaults(ItemID::Torch);
    player.inventory[0].stack = 2;
    TEItemFrame::OnPlayerInteraction(player, kX + 1, kY);
    EXPECT_EQ(frame.item.type, ItemID::Torch);
    EXPECT_EQ(player.inventory[0].stack, 1);

    player.inventory[0].favorited = true;
    TEItemFrame::OnPlayerInteraction(player, kX, kY);
    EXPECT_TRUE(frame.item.IsAir());
    EXPECT_EQ(TakeDrops(), std::vector{ItemID::Torch});

    // What a finger drags about meanwhile is not the hand's.
    player.inventory[0].favorited = false;
    Main::mouseItem().SetDefaults(ItemID::HermesBoots);
    TEItemFrame::OnPlayerInteraction(player, kX, kY);
    EXPECT_TRUE(player.inventory[0].IsAir());
    EXPECT_EQ(Main::mouseItem().type, ItemID::HermesBoots);
}

TEST_F(TileEntityTest, ADressedDollResistsThePickAndLosesNothingWhenItsFloorGoes) {
    TEDisplayDoll& doll = Build<TEDisplayDoll>(0, {72, 0});
    for (const int type : {ItemID::AngelWings, ItemID::DemonWings}) {
        player.inventory[0].SetDefaults(type);
        EXPECT_TRUE(doll.TryFitting(player.inventory, 0, 0, false));
    }
    EXPECT_EQ(player.inventory[0].type, ItemID::AngelWings);
    EXPECT_FALSE(TEDisplayDoll::IsBreakable(kX + 1, kY));

    At(0, 1).ClearTile();
    WorldGen::SquareTileFrame(kX, kY + 1);
    EXPECT_EQ(TakeDrops(), (std::vector{ItemID::DemonWings, ItemID::Womannquin}));
    EXPECT_TRUE(TileEntity::ByID.empty());
}

TEST_F(TileEntityTest, ALiquidSensorHoldsForFifteenTicks) {
    Build<TELogicSensor>(0, {0, 54});
    Put(1, 0, TileID::Torches);
    At(0, 0).wire(true);
    At(1, 0).wire(true);
    At(0, 0).liquid(9);
    TileEntity::UpdateAll();
    At(0, 0).liquid(0);
    for (int tick = 0; tick < 16; tick++) {
        EXPECT_EQ(At(1, 0).frameX(), 66) << tick;
        TileEntity::UpdateAll();
        if (tick == 8) {
            // It waits with the signals while they are late.
            const ScopedValue hosting(Main::netMode, Main::kHostOnly);
            while (!Wiring::IsTickSpent()) {
                const Wiring::SignalTime time;
            }
            Wiring::TripWire(kX + 9, kY, 1, 1);
            for (int late = 0; late < 20; late++) {
                TileEntity::UpdateAll();
            }
            Wiring::ClearSignal();
        }
    }
    EXPECT_EQ(At(1, 0).frameX(), 0);
}

TEST_F(TileEntityTest, ADummySummonsItsCreatureAndSparesAStrangerInItsOldSlot) {
    TETrainingDummy& dummy = Build<TETrainingDummy>(0);
    Main::npc[3].active = true;
    dummy.npc = 3;
    TileEntity::UpdateAll();
    EXPECT_TRUE(Main::npc[3].active);
    TileEntity::UpdateAll();
    ASSERT_EQ(dummy.npc, 100);
    EXPECT_EQ(Main::npc[100].type, NPCID::TargetDummy);
    EXPECT_TRUE(Main::npc[100].CanBeReplacedByOtherNPCs) << "a boss may need the place";

    Main::npc[100].active = false;
    TileEntity::UpdateAll();
    for (int slot = 100; slot < Main::maxNPCs; slot++) {
        Main::npc[slot].active = true;
    }
    TileEntity::UpdateAll();
    EXPECT_EQ(dummy.npc, -1) << "it waits for a place";
    for (int slot = 100; slot < Main::maxNPCs; slot++) {
        Main::npc[slot].active = false;
    }
}

TEST_F(TileEntityTest, PylonsNeedATownAndTheirLandAndAPlayerNearOne) {
    const TeleportPylonInfo victory{Build<TETeleportationPylon>(1, {8 * 54, 0}).Position, TeleportPylonType::Victory};
    const TeleportPylonInfo jungle{Build<TETeleportationPylon>(40, {54, 0}).Position, TeleportPylonType::Jungle};
    const auto refusal = [&] { return Main::PylonSystem.FindRefusal(jungle, player); };
    EXPECT_EQ(Main::PylonSystem.Pylons(), (List<TeleportPylonInfo>{victory, jungle}));
    EXPECT_EQ(TETeleportationPylon::PlacementPreviewHook_CheckIfCanPlace(0, 0, 0, 1, 1, 0), 1);

    EXPECT_TRUE(refusal().ends_with("NotEnoughNPCs"));
    for (int slot = 0; slot < 2; slot++) {
        NPC& resident = Main::npc[slot];
        resident.active = resident.townNPC = true;
        resident.homeless = false;
        resident.homeTileX = kX;
        resident.homeTileY = kY;
        resident.position = player.position;
    }
    EXPECT_TRUE(refusal().ends_with("BiomeRequirements"));
    SmallWorld::Fill(70, kY + 2, 30, 5, TileID::JungleGrass);

    Projectile& drone = Main::projectile[0];
    drone.active = player.remoteVisionForDrone = true;
    drone.owner = Main::myPlayer();
    Main::droneCameraTracker().Track(drone);
    Vector2 camera;
    ASSERT_TRUE(Main::droneCameraTracker().TryTracking(camera));
    Player& guest = Main::player[1];
    guest.position = player.position;
    EXPECT_FALSE(refusal().empty());
    EXPECT_EQ(Main::PylonSystem.FindRefusal(jungle, guest), "") << "It is not the guest who looks through a drone";
    guest.position.X -= 12 * 16;
    EXPECT_EQ(Main::PylonSystem.FindRefusal(jungle, guest), "") << "Nor does a guest reach only as far as the host";
    drone.active = false;
    ASSERT_FALSE(Main::droneCameraTracker().TryTracking(camera));

    Main::PylonSystem.RequestTeleportation(jungle, player);
    EXPECT_EQ(player.position, jungle.PositionInTiles.ToWorldCoordinates());
    Main::PylonSystem.RequestTeleportation({Point16(5, 5), TeleportPylonType::Victory}, player);
    EXPECT_EQ(player.position, jungle.PositionInTiles.ToWorldCoordinates());

    WorldGen::KillTile(kX + 40, kY);
    EXPECT_EQ(TakeDrops(), std::vector{ItemID::TeleportationPylonJungle});
    EXPECT_TRUE(refusal().ends_with("NotNearAPylon"));
}

} // namespace
} // namespace sod
