/*
 * Gives each dummy tile a creature to be hit while players are about. Update runs only where the
 * game logic does: a dummy without a creature looks for a player nearby and calls Activate, and
 * one that has a creature checks that it is still its own. The players' hitboxes are gathered at
 * most once a pass and shared by the dummies. A host shares the entity whenever the creature's
 * slot is set or cleared.
 */
#include "game/world/tileentities/TETrainingDummy.h"

#include "content/ids/Limits.h"
#include "content/ids/NPCID.h"
#include "framework/services/NetMode.h"
#include "game/entities/EntitySource.h"
#include "game/entities/NPCPool.h"
#include "game/entities/PlayerPool.h"
#include "game/entities/views/Wildlife.h"
#include "game/state/TileSize.h"

namespace sod {
namespace {

constexpr int kWakingDistance = 1600;
/// Dummies leave the first half of the pool to other creatures.
constexpr int kFirstSlot = 100;

List<Rectangle> playerBox;
// Kept apart from the list, so that a list with no players in it still counts as filled.
bool playerBoxFilled = false;

bool HasFreePlace() {
    for (int slot = kFirstSlot; slot < Main::maxNPCs; slot++) {
        if (!Main::npc[slot].active) {
            return true;
        }
    }
    return false;
}

void ClearBoxes() {
    playerBox.Clear();
    playerBoxFilled = false;
}

void FillPlayerHitboxes() {
    // The first dummy that needs the boxes fills them, and the others return here until ClearBoxes
    // starts a new pass.
    if (std::exchange(playerBoxFilled, true)) {
        return;
    }
    for (int slot = 0; slot < Main::maxPlayers; slot++) {
        if (Main::player[slot].active) {
            playerBox.Add(Main::player[slot].getRect());
        }
    }
}

} // namespace

void TETrainingDummy::RegisterTileEntityID(int assignedID) {
    TileEntityKind::RegisterTileEntityID(assignedID);
    UpdateStart_.Add(ClearBoxes);
}

bool TETrainingDummy::HasItsCreature() const {
    if (npc == -1) {
        return false;
    }
    // The slot alone proves nothing, so the type and the stored tile position must match too.
    const NPC& creature = Main::npc[npc];
    return creature.active && creature.type == NPCID::TargetDummy && TargetDummyView{creature}.tileX() == Position.X &&
           TargetDummyView{creature}.tileY() == Position.Y;
}

void TETrainingDummy::Update() {
    // A guest is told which creature stands here, and must not make one of its own.
    if (!Main::LogicHost()) {
        return;
    }
    if (npc != -1) {
        if (!HasItsCreature()) {
            // This only forgets the lost creature. A new one can come with the next Update.
            Deactivate();
        }
        return;
    }

    FillPlayerHitboxes();
    Rectangle surroundings(Position.X * kTileSize, Position.Y * kTileSize, kObject.width * kTileSize,
                           kObject.height * kTileSize);
    // The object's 32 by 48 pixels grow by 1600 on each side to 3232 by 3248, so a player within
    // about 100 tiles wakes the dummy.
    surroundings.Inflate(kWakingDistance, kWakingDistance);
    if (std::ranges::any_of(playerBox, [&](Rectangle player) { return player.Intersects(surroundings); })) {
        Activate();
    }
}

void TETrainingDummy::Activate() {
    // With every slot from 100 on taken, npc stays -1 and a later Update tries again.
    if (!HasFreePlace()) {
        return;
    }
    // 16 and 48 pixels lead to the middle of the base, as the object is two tiles wide and three
    // high.
    npc = NPC::NewNPC(EntitySource_TileEntity(*this), Position.X * kTileSize + 16, Position.Y * kTileSize + 48,
                      NPCID::TargetDummy, kFirstSlot);
    NPC& creature = Main::npc[npc];
    creature.CanBeReplacedByOtherNPCs = true;
    // HasItsCreature compares these. Without them the next Update would take the creature for a
    // stranger and forget it.
    TargetDummyView{creature}.tileX() = Position.X;
    TargetDummyView{creature}.tileY() = Position.Y;
    creature.netUpdate = true;
    if (Main::NetHost()) {
        Share();
    }
}

void TETrainingDummy::Deactivate() {
    // The slot may have gone to another creature since, and after loading a world it can hold anybody.
    if (HasItsCreature()) {
        Main::npc[npc].active = false;
    }
    npc = -1;
    if (Main::NetHost()) {
        Share();
    }
}

std::string TETrainingDummy::ToString() const {
    return fmt::format("{} npc: {}", TileEntity::ToString(), npc);
}

void TETrainingDummy::WriteExtraData(BinaryWriter& writer, bool) const {
    // Saves and network messages carry the same slot number.
    writer.WriteInt16(ToShort(npc));
}

void TETrainingDummy::ReadExtraData(BinaryReader& reader, bool) {
    const int slot = reader.ReadInt16();
    npc = slot >= 0 && slot <= Main::maxNPCs ? slot : -1;
}

} // namespace sod
