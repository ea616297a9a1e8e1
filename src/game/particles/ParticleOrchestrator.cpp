/*
 * Routes a named effect to the machines that should show it, and turns its type into a recipe or a
 * sound. The request and broadcast calls stamp the invoking player's index on their own copy of
 * the settings, send it through NetParticlesModule where this machine's role asks for that, and
 * show it through SpawnParticlesDirect if it belongs here too. Serialize and DeserializeFrom carry
 * the settings over the network and must keep to one order of fields.
 */
#include "game/particles/ParticleOrchestrator.h"

#include "content/ids/SoundID.h"
#include "framework/services/NetMode.h"
#include "game/audio/SoundEngine.h"
#include "game/particles/EffectRecipes.h"
#include "game/particles/NetParticlesModule.h"
#include "game/state/LocalUserGameState.h"

namespace sod {

// Writes four floats, an int and a byte: 4 * 4 + 4 + 1 = 21 bytes, which is SerializationSize. A
// new field has to change that number and DeserializeFrom as well.
void ParticleOrchestraSettings::Serialize(BinaryWriter& writer) const {
    for (const Vector2 vector : {PositionInWorld, MovementVector}) {
        writer.WriteSingle(vector.X);
        writer.WriteSingle(vector.Y);
    }
    writer.WriteInt32(UniqueInfoPiece);
    writer.WriteByte(IndexOfPlayerWhoInvokedThis);
}

// The braces fix the order of the reads, so X comes before Y, as Serialize wrote them. Between the
// parentheses of a call the order would be open.
void ParticleOrchestraSettings::DeserializeFrom(BinaryReader& reader) {
    PositionInWorld = {reader.ReadSingle(), reader.ReadSingle()};
    MovementVector = {reader.ReadSingle(), reader.ReadSingle()};
    UniqueInfoPiece = reader.ReadInt32();
    IndexOfPlayerWhoInvokedThis = reader.ReadByte();
}

// One NaN or infinity in either vector fails the check. The int and the byte have no such values.
bool ParticleOrchestraSettings::IsFinite() const {
    return std::isfinite(PositionInWorld.X) && std::isfinite(PositionInWorld.Y) && std::isfinite(MovementVector.X) &&
           std::isfinite(MovementVector.Y);
}

namespace ParticleOrchestrator {

void RequestParticleSpawn(bool clientOnly, ParticleOrchestraType type, Settings settings,
                          std::optional<int> overrideInvokingPlayerIndex) {
    // The settings came by value, so the caller's own stay as they were. An index that the caller
    // had filled in is overwritten.
    settings.IndexOfPlayerWhoInvokedThis = ToByte(overrideInvokingPlayerIndex.value_or(Main::myPlayer()));
    // With clientOnly, or without a network game, nothing is sent. In each case the effect shows
    // here at once, without waiting for the server.
    if (!clientOnly && Main::NetClientOnly()) {
        NetParticlesModule::SendToServer(type, settings);
    } else if (!clientOnly && Main::NetHost()) {
        NetParticlesModule::Broadcast(type, settings);
    }
    SpawnParticlesDirect(type, settings);
}

void BroadcastParticleSpawn(ParticleOrchestraType type, Settings settings) {
    settings.IndexOfPlayerWhoInvokedThis = ToByte(Main::myPlayer());
    if (Main::NetHost()) {
        NetParticlesModule::Broadcast(type, settings);
    }
    // A pure client neither sends nor shows anything in this method.
    // BroadcastOrRequestParticleSpawn turns its call into a request instead.
    if (!Main::NetClientOnly()) {
        SpawnParticlesDirect(type, settings);
    }
}

void BroadcastOrRequestParticleSpawn(ParticleOrchestraType type, Settings settings) {
    if (Main::NetClientOnly()) {
        RequestParticleSpawn(false, type, settings);
    } else {
        BroadcastParticleSpawn(type, settings);
    }
}

void SpawnParticlesDirect(ParticleOrchestraType type, const Settings& settings) {
    // Nobody watches on a dedicated server; a host that plays sees it all.
    if (!Main::LogicClient()) {
        return;
    }
    const auto play = [&](const LegacySoundStyle& sound) { SoundEngine::PlaySound(sound, settings.PositionInWorld); };

    // A peer may send any number; one that names no effect shows nothing.
    using enum ParticleOrchestraType;
    // Every case returns a void call, so none falls through into the next. Two types that share a
    // recipe differ in its last flag.
    switch (type) {
    case Keybrand:
        return Spawn_Keybrand(settings);
    case StellarTune:
        return Spawn_StellarTune(settings);
    case RainbowRodHit:
        return Spawn_RainbowRodHit(settings);
    case StardustPunch:
        return Spawn_StardustPunch(settings);
    case PrincessWeapon:
        return Spawn_PrincessWeapon(settings);
    case PaladinsHammer:
        return Spawn_PaladinsHammer(settings);
    case NightsEdge:
        return Spawn_NightsEdge(settings);
    case SilverBulletSparkle:
        return Spawn_SilverBulletSparkle(settings);
    case TrueNightsEdge:
        return Spawn_TrueNightsEdge(settings);
    case Excalibur:
        return Spawn_Excalibur(settings);
    case TrueExcalibur:
        return Spawn_TrueExcalibur(settings);
    case HavenBlade:
        return Spawn_HavenBlade(settings);
    case AshTreeShake:
        return Spawn_AshTreeShake(settings);
    case PetExchange:
        return Spawn_PetExchange(settings);
    case GasTrap:
        return Spawn_GasTrap(settings);
    case ItemTransfer:
        return Spawn_ItemTransfer(settings);
    case ShimmerArrow:
        return Spawn_ShimmerArrow(settings);
    case TownSlimeTransform:
        return Spawn_TownSlimeTransform(settings);
    case ShimmerBlock:
        return Spawn_ShimmerBlock(settings);
    case Digestion:
        return Spawn_Digestion(settings);
    case ShimmerTownNPC:
        return Spawn_ShimmerTownNPC(settings);
    case ShimmerTownNPCSend:
        return Spawn_ShimmerTownNPCSend(settings);
    case FlameWaders:
        return Spawn_Flames(settings, false);
    case WallOfFleshGoatMountFlames:
        return Spawn_Flames(settings, true);
    case BlackLightningHit:
        return Spawn_BlackLightning(settings, false);
    case BlackLightningSmall:
        return Spawn_BlackLightning(settings, true);
    case ChlorophyteLeafCrystalPassive:
        return Spawn_LeafCrystalPassive(settings);
    case ChlorophyteLeafCrystalShot:
        return Spawn_LeafCrystalShot(settings);
    case LoadoutChange:
        return Spawn_LoadOutChange(settings);
    case PooFly:
        return Show<LittleFlyingCritterParticle>().Prepare(settings.PositionInWorld);
    // The last three effects are sounds alone, played at the position in the settings.
    case SlapHand:
        return play(SoundID::Item175);
    case FlyMeal:
        return play(SoundID::Item16);
    case WaffleIron:
        return play(SoundID::Item178);
    }
}

} // namespace ParticleOrchestrator
} // namespace sod
