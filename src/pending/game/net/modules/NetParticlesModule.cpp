/*
 * Accepts a particle effect type with its settings for either direction, and builds no packet from
 * them.
 */
#include "game/net/modules/NetParticlesModule.h"

namespace sod {

void NetParticlesModule::SendToServer(ParticleOrchestraType, const ParticleOrchestraSettings&) {
    Pending();
}

void NetParticlesModule::Broadcast(ParticleOrchestraType, const ParticleOrchestraSettings&) {
    Pending();
}

} // namespace sod
