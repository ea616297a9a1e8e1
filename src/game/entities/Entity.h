#pragma once

namespace sod {

/// What players, creatures, projectiles and dropped items share: a pool slot, a moving box and its liquid state.
class Entity {
public:
    Entity() = default;
    Entity(const Entity&) = default;
    Entity& operator=(const Entity&) = default;
    virtual ~Entity() = default;

    /// The index in its pool.
    int whoAmI = 0;
    bool active = false;
    int64_t entityId = 0;
    /// The top-left corner of the hitbox, in world pixels.
    Vector2 position{};
    Vector2 velocity{};
    Vector2 oldPosition{};
    Vector2 oldVelocity{};
    int oldDirection = 0;
    int direction = 1;
    int width = 0;
    int height = 0;
    bool wet = false;
    bool shimmerWet = false;
    bool honeyWet = false;
    bool lavaWet = false;
    /// Ticks until entering or leaving a liquid splashes again.
    uint8_t wetCount = 0;

    /// Where the entity is drawn.
    virtual Vector2 VisualPosition() const { return position; }

    // Points of the hitbox. Halves are whole pixels, so an odd box has its centre left of and above the middle.
    Vector2 Center() const { return position + Offset(width / 2, height / 2); }
    Vector2 Left() const { return position + Offset(0, height / 2); }
    Vector2 Right() const { return position + Offset(width, height / 2); }
    Vector2 Top() const { return position + Offset(width / 2, 0); }
    Vector2 Bottom() const { return position + Offset(width / 2, height); }
    Vector2 TopLeft() const { return position; }
    Vector2 TopRight() const { return position + Offset(width, 0); }
    Vector2 BottomLeft() const { return position + Offset(0, height); }
    Vector2 BottomRight() const { return position + Offset(width, height); }
    void SetCenter(Vector2 point) { position = point - Offset(width / 2, height / 2); }
    void SetLeft(Vector2 point) { position = point - Offset(0, height / 2); }
    void SetRight(Vector2 point) { position = point - Offset(width, height / 2); }
    void SetTop(Vector2 point) { position = point - Offset(width / 2, 0); }
    void SetBottom(Vector2 point) { position = point - Offset(width / 2, height); }
    void SetTopLeft(Vector2 point) { position = point; }
    void SetTopRight(Vector2 point) { position = point - Offset(width, 0); }
    void SetBottomLeft(Vector2 point) { position = point - Offset(0, height); }
    void SetBottomRight(Vector2 point) { position = point - Offset(width, height); }

    Vector2 Size() const { return Offset(width, height); }
    void SetSize(Vector2 size);
    Rectangle Hitbox() const { return {ToInt(position.X), ToInt(position.Y), width, height}; }
    void SetHitbox(Rectangle box);
    Rectangle getRect() const { return Hitbox(); }

    // Measured from the centre.
    float AngleTo(Vector2 destination) const;
    float AngleFrom(Vector2 source) const;
    float Distance(Vector2 other) const;
    float DistanceSQ(Vector2 other) const;
    Vector2 DirectionTo(Vector2 destination) const;
    Vector2 DirectionFrom(Vector2 source) const;
    bool WithinRange(Vector2 target, float maxRange) const;

private:
    static Vector2 Offset(int x, int y) { return {static_cast<float>(x), static_cast<float>(y)}; }
};

} // namespace sod
