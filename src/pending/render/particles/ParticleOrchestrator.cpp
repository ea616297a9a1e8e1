/*
 * Carries particle effect requests between callers, network and spawning through one settings
 * type. Settings are written and read by a matching pair of methods, and spawn calls return no
 * handle to what they create.
 */
#include "render/particles/ParticleOrchestrator.h"

#include "common/core/Pending.h"

namespace sod {

// Writes nothing to the writer and must stay in step with DeserializeFrom(): both have to handle
// the same fields in the same order, or later reads from the stream shift.
void ParticleOrchestraSettings::Serialize(BinaryWriter&) const {
    Pending();
}

// Consumes nothing from the reader, which matches the zero bytes Serialize() writes.
void ParticleOrchestraSettings::DeserializeFrom(BinaryReader&) {
    Pending();
}

// Settings arrive by value, so the caller's own object cannot be altered by this call.
void ParticleOrchestrator::RequestParticleSpawn(bool, ParticleOrchestraType, ParticleOrchestraSettings,
                                                std::optional<int>) {
    Pending();
}

void ParticleOrchestrator::BroadcastParticleSpawn(ParticleOrchestraType, ParticleOrchestraSettings) {
    Pending();
}

void ParticleOrchestrator::BroadcastOrRequestParticleSpawn(ParticleOrchestraType, ParticleOrchestraSettings) {
    Pending();
}

void ParticleOrchestrator::SpawnParticlesDirect(ParticleOrchestraType, const ParticleOrchestraSettings&) {
    Pending();
}

} // namespace sod
