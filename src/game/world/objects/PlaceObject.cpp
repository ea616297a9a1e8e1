/*
 * Places objects from their placement data and later re-checks four kinds of them against whatever
 * holds them up. On placing, CanPlace fills in a candidate that Place then writes, and framing and
 * sound follow only if Place succeeds. On checking, CheckSuper rebuilds the whole footprint from
 * one cell and asks IsHeld for the rule of that type. A failed object is killed, drops its item
 * and may release a larva or a hive projectile. While destroyObject is set, checks return at once.
 */
#include "game/world/objects/PlaceObject.h"

#include "content/ids/AllTiles.h"
#include "content/ids/MessageID.h"
#include "content/ids/NPCID.h"
#include "content/ids/ProjectileID.h"
#include "content/ids/SoundKinds.h"
#include "framework/services/NetMode.h"
#include "game/entities/NPCPool.h"
#include "game/entities/Projectile.h"
#include "game/state/LocalUserGameState.h"
#include "game/state/NetMessage.h"
#include "game/state/TileSize.h"
#include "game/world/editing/TileSources.h"
#include "game/world/framing/TileFrame.h"
#include "game/world/objects/Anchors.h"
#include "game/world/objects/Footprint.h"
#include "game/world/objects/ObjectDrops.h"
#include "game/world/objects/TileObject.h"
#include "game/world/objects/TileObjectData.h"

namespace sod::WorldGen {
namespace {

// Frames from this X onward hang from the ceiling, those below it stand on the floor.
constexpr int kGeyserCeilingFrames = 72;
constexpr int kLarvaImmuneTicks = 20;

bool IsSolidAnchor(int x, int y) {
    return AnchorValid(Main::tile(x, y), AnchorType::SolidTile);
}

bool CarriesCrate(int x, int y) {
    const Tile tile = Main::tile(x, y);
    return tile.active() && (Main::tileSolid[tile.type()] || Main::tileTable[tile.type()]) && !tile.halfBrick();
}

/// Turns the geyser to the floor or the ceiling, keeping its facing; false when neither holds it.
bool ReseatGeyser(Footprint geyser) {
    // The floor is asked first, so a geyser with support on both sides ends up standing.
    const bool onFloor = geyser.StandsOn([](int x, int y) {
        return AnchorValid(Main::tile(x, y), AnchorType::SolidTile | AnchorType::SolidWithTop | AnchorType::SolidSide);
    });
    if (!onFloor &&
        !geyser.HangsFrom([](int x, int y) { return AnchorValid(Main::tile(x, y), AnchorType::SolidBottom); })) {
        return false;
    }
    // The remainder keeps the facing and the sum picks the side: X 108 becomes 36 on a floor and
    // stays 108 on a ceiling.
    geyser.frame.X = geyser.frame.X % kGeyserCeilingFrames + (onFloor ? 0 : kGeyserCeilingFrames);
    geyser.Write();
    return true;
}

bool IsHeld(const Footprint& object) {
    switch (object.type) {
    case TileID::FishingCrate:
        return object.StandsOn(CarriesCrate);
    case TileID::GeyserTrap:
        return ReseatGeyser(object);
    case TileID::BeeHive:
        // A hive needs dryness as well as support, so liquid in its cells breaks it.
        return object.HangsFrom(IsSolidAnchor) && object.IsDry();
    case TileID::AntlionLarva:
        return object.StandsOn(IsSolidAnchor);
    default:
        return true;
    }
}

void HatchLarva(const Footprint& egg) {
    if (gen || !Main::LogicHost() || NPC::GetAvailableAmountOfNPCsToSpawnUpToSlot(1) < 1) {
        return;
    }
    // The free-slot test above has to stay in front, because the index is used unchecked.
    const int index = NPC::NewNPC({}, egg.left * kTileSize, egg.top * kTileSize + 32, NPCID::LarvaeAntlion);
    NPC& larva = Main::npc[index];
    larva.CanBeReplacedByOtherNPCs = true;
    larva.TargetClosest();
    larva.velocity = {ToFloat(larva.direction) * 1.5f, -5.0f};
    // Sent after the velocity is set, so that the message carries the leap.
    NetMessage::SendData(MessageID::SyncNPC, -1, -1, {}, index);
    // The swing that broke the egg must not kill what comes out.
    larva.GetImmuneTime(-1, kLarvaImmuneTicks);
    NetMessage::SendData(MessageID::TamperWithNPC, -1, -1, {}, index, 1, kLarvaImmuneTicks, -1);
}

void BreakDescribedObject(const Footprint& object, const TileObjectData& data) {
    // Has to be read before Kill changes the cells.
    const bool dry = object.IsDry();
    const Demolition demolition;
    if (!object.Kill()) {
        return;
    }
    if (object.type == TileID::AntlionLarva) {
        HatchLarva(object);
    }
    DropAt({object.left, object.top}, GetObjectItemDrop(object.type, object.StyleColumn()), 1,
           {data.CoordinateFullWidth(), data.CoordinateFullHeight()});
    // A hive that liquid broke releases nothing.
    if (object.type == TileID::BeeHive && Main::LogicHost() && dry) {
        Projectile::NewProjectile(GetProjectileSource_TileBreak(object.left, object.top),
                                  Vector2(object.left * kTileSize + 16, object.top * kTileSize + 16), Vector2::Zero,
                                  ProjectileID::BeeHive, 0, 0, Main::myPlayer());
    }
}

} // namespace

bool PlaceObject(int x, int y, int type, bool mute, int style, int /*alternate*/, int random, int direction) {
    TileObject object;
    // The ranges are tested first, so CanPlace never sees a type or style outside them.
    if (type < 0 || type >= TileID::Count || style < 0 || !TileObject::CanPlace(x, y, type, style, direction, object)) {
        return false;
    }
    object.random = random;
    if (TileObject::Place(object)) {
        SquareTileFrame(x, y);
        if (!mute) {
            PlaySoundAt(SoundID::Dig, x, y);
        }
    }
    return true;
}

void PlaceGnome(int x, int y, int style) {
    PlaceObject(x, y, TileID::GardenGnome, false, style);
}

void CheckSuper(int x, int y, int type) {
    if (destroyObject) {
        return;
    }
    // None of these types has a style with a record of its own.
    const TileObjectData& data = Deref(TileObjectData::GetTileData(type, 0));
    // The style lies along one axis of the sheet; the offset on the other is zeroed next, before
    // IsWhole uses the frame.
    Footprint object = Footprint::Around(x, y, type, data.Width, data.Height);
    (data.StyleHorizontal ? object.frame.Y : object.frame.X) = 0;
    // Wholeness comes first because IsHeld may rewrite a geyser's frames, which must not happen to
    // a damaged one.
    if (!object.IsWhole() || !IsHeld(object)) {
        BreakDescribedObject(object, data);
        object.ReframeAround();
    }
}

} // namespace sod::WorldGen
