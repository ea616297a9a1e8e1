#pragma once

#include "content/assets/Asset.h"
#include "content/assets/SpriteFrame.h"

namespace sod {

class SpriteBatch;
struct SkyEntity;

/// How one kind of passer-by differs from the others.
struct SkyEntityKind {
    /// Sets the velocity for this tick.
    void (*move)(SkyEntity& entity, int tick);
    /// When the weather or the hour makes it leave early; null for one that lives its life out.
    bool (*leaves)(const SkyEntity& entity) = nullptr;
    /// The colour apart from its own opacity.
    Color (*tint)(const SkyEntity& entity, Color sky) = nullptr;
    /// It is seen only as far as one of these backdrops is; everywhere when there are none.
    std::initializer_list<int> backdrops = {};
    float sizeLoss = 0;
    bool turnsWithWind = false;
};

/// Something that crosses the sky far away. It fades in, moves, and fades out again.
struct SkyEntity {
    static constexpr int Never = std::numeric_limits<int>::max();

    const SkyEntityKind* kind = nullptr;
    /// In the world, before the depth draws it towards the middle of the view.
    Vector2 position;
    Vector2 velocity;
    Asset<Texture2D> texture;
    SpriteFrame frame;
    /// The farther, the smaller and slower.
    float depth = 0;
    /// It faces and flies to the left.
    bool flipped = false;
    bool isActive = true;
    float rotation = 0;

    int lifeTime = 0;
    int framingSpeed = Never;
    int frameOffset = 0;
    int timeSpawnedIn = -1;
    float opacity = 0;
    float brightness = 0.2f;
    /// The shares of its life after which it is wholly there and begins to vanish.
    float fadedIn = 0.1f;
    float fadingOut = 0.9f;

    // Of a swarm's member, which swings around a point that flies along with the swarm.
    Vector2 magnetAcceleration;
    Vector2 magnetPoint;
    Vector2 positionVsMagnet;
    Vector2 velocityVsMagnet;

    // Of a flying eye.
    bool zigzags = false;
    int direction = 1;
    float waviness = 0;

    bool isNocturnal = false;

    float Heading() const { return flipped ? -1.0f : 1.0f; }
    void SetSheet(const std::string& name, int rows);
    void NextFrame() { frame.CurrentRow = ToByte((frame.CurrentRow + 1) % frame.RowCount); }
    void AdvanceFrames(int count);
    /// Places it so that it is seen near that point of the world, however far away it is.
    void SetPositionInWorldBasedOnScreenSpace(Vector2 point);

    void Update(int tick);
    /// Draws it if its depth lies in that slice.
    void Draw(SpriteBatch& batch, float depthScale, float minDepth, float maxDepth) const;

private:
    void UpdateOpacity(int tick);
    void StartFadingOut(int tick);
    Color GetColor(Color sky) const;
    Vector2 ScreenPosition() const;
    /// What is left of it behind the horizon of the sea.
    float AboveOceanLine() const;

    friend Color SkyTintOf(const SkyEntity& entity, Color sky);
};

/// The sky's colour, brightened, and hidden by the sea.
Color SkyTintOf(const SkyEntity& entity, Color sky);

} // namespace sod
