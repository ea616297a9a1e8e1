/*
 * Declares the sending of effects: a client's go to the server, and a host's are broadcast to the
 * others.
 */
#pragma once

namespace sod {

struct ParticleOrchestraSettings;

enum class ParticleOrchestraType : std::uint8_t;

namespace NetParticlesModule {
void SendToServer(ParticleOrchestraType type, const ParticleOrchestraSettings& settings);
void Broadcast(ParticleOrchestraType type, const ParticleOrchestraSettings& settings, int ignoreClient = -1);
} // namespace NetParticlesModule

} // namespace sod
