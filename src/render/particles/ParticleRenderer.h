#pragma once

namespace sod {

class ParticleRenderer {
public:
    void Clear();
    void Update();
};

namespace Main {

inline ParticleRenderer ParticleSystem_World_OverPlayers;
inline ParticleRenderer ParticleSystem_World_BehindPlayers;

} // namespace Main

} // namespace sod
