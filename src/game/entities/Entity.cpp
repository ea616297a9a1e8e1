#include "game/entities/Entity.h"

namespace sod {

void Entity::SetSize(Vector2 size) {
    width = ToInt(size.X);
    height = ToInt(size.Y);
}

void Entity::SetHitbox(Rectangle box) {
    position = Offset(box.X, box.Y);
    width = box.Width;
    height = box.Height;
}

float Entity::AngleTo(Vector2 destination) const {
    const Vector2 way = destination - Center();
    return std::atan2(way.Y, way.X);
}

float Entity::AngleFrom(Vector2 source) const {
    const Vector2 way = Center() - source;
    return std::atan2(way.Y, way.X);
}

float Entity::Distance(Vector2 other) const {
    return Vector2::Distance(Center(), other);
}

float Entity::DistanceSQ(Vector2 other) const {
    return Vector2::DistanceSquared(Center(), other);
}

Vector2 Entity::DirectionTo(Vector2 destination) const {
    return Vector2::Normalize(destination - Center());
}

Vector2 Entity::DirectionFrom(Vector2 source) const {
    return Vector2::Normalize(Center() - source);
}

bool Entity::WithinRange(Vector2 target, float maxRange) const {
    return DistanceSQ(target) <= maxRange * maxRange;
}

} // namespace sod
