/*
 * Two shared particle renderers, one for each side of the players, each hold their own anchor,
 * which particles add to their positions when drawn.
 */
#pragma once

namespace sod {

class SpriteBatch;

struct ParticleRendererSettings {
    Vector2 AnchorPosition;
};

class ParticleRenderer {
public:
    void Clear();
    void Update();
    void Draw(SpriteBatch& spriteBatch);

    ParticleRendererSettings Settings;
};

namespace Main {

inline ParticleRenderer ParticleSystem_World_OverPlayers;
inline ParticleRenderer ParticleSystem_World_BehindPlayers;

} // namespace Main

} // namespace sod
