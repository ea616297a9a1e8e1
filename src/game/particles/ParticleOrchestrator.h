// Named particle effects, shown here or on every machine of the game.
#pragma once

#include "base/math/Vector2.h"

namespace sod {

class BinaryReader;
class BinaryWriter;

/// The numbers travel over the network.
enum class ParticleOrchestraType : std::uint8_t {
    Keybrand,
    FlameWaders,
    StellarTune,
    WallOfFleshGoatMountFlames,
    BlackLightningHit,
    RainbowRodHit,
    BlackLightningSmall,
    StardustPunch,
    PrincessWeapon,
    PaladinsHammer,
    NightsEdge,
    SilverBulletSparkle,
    TrueNightsEdge,
    Excalibur,
    TrueExcalibur,
    HavenBlade,
    ChlorophyteLeafCrystalPassive,
    ChlorophyteLeafCrystalShot,
    AshTreeShake,
    PetExchange,
    SlapHand,
    FlyMeal,
    GasTrap,
    ItemTransfer,
    ShimmerArrow,
    TownSlimeTransform,
    LoadoutChange,
    ShimmerBlock,
    Digestion,
    WaffleIron,
    PooFly,
    ShimmerTownNPC,
    ShimmerTownNPCSend,
};

struct ParticleOrchestraSettings {
    static constexpr int SerializationSize = 21;

    void Serialize(BinaryWriter& writer) const;
    void DeserializeFrom(BinaryReader& reader);
    bool IsFinite() const;

    Vector2 PositionInWorld;
    Vector2 MovementVector;
    /// Means what the effect wants: a hue, an item type, a kind of slime.
    int UniqueInfoPiece = 0;
    /// Filled in by the orchestrator.
    std::uint8_t IndexOfPlayerWhoInvokedThis = 0;
};

namespace ParticleOrchestrator {

/// Shows an effect here and, unless clientOnly, asks the server to show it everywhere.
void RequestParticleSpawn(bool clientOnly, ParticleOrchestraType type, ParticleOrchestraSettings settings,
                          std::optional<int> overrideInvokingPlayerIndex = std::nullopt);
/// Shows an effect everywhere; for the machine that runs the world.
void BroadcastParticleSpawn(ParticleOrchestraType type, ParticleOrchestraSettings settings);
/// Whichever of the two suits this machine's role.
void BroadcastOrRequestParticleSpawn(ParticleOrchestraType type, ParticleOrchestraSettings settings);
/// Shows an effect here only.
void SpawnParticlesDirect(ParticleOrchestraType type, const ParticleOrchestraSettings& settings);

} // namespace ParticleOrchestrator

} // namespace sod
