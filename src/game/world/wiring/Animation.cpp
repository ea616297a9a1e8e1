#include "game/world/wiring/Animation.h"

#include "framework/services/NetMode.h"
#include "game/state/NetMessage.h"
#include "game/world/editing/TilePredicates.h"

namespace sod {
namespace {

struct Sequence {
    int _frameCounterMax = 0;
    int _frameMax = 0;
    Array<int, 5> _frameData{};
};

/// By `AnimationID`.
constexpr Array<Sequence, 5> kSequences{
    Sequence{12, 5, {1, 2, 3, 4, 5}}, Sequence{12, 5, {5, 4, 3, 2, 1}}, Sequence{6, 5, {1, 2, 2, 2, 1}},
    Sequence{5, 5, {0, 1, 2, 3, 4}},  Sequence{5, 3, {9, 10, 11}},
};

struct Playing {
    Point _coordinates;
    int _tileType = 0;
    Sequence sequence;
    int ticks = 0;
};

// Changes wait for the next update, because the drawing threads read the map without a lock.
OrderedMap<Point, Playing> _temporaryAnimations;
List<Playing> _awaitingAddition;
List<Point> _awaitingRemoval;

/// Returns whether the animation goes on.
bool Advance(Playing& animation) {
    const Sequence& sequence = animation.sequence;
    return Main::tile(animation._coordinates.X, animation._coordinates.Y).type() == animation._tileType &&
           ++animation.ticks < sequence._frameMax * sequence._frameCounterMax;
}

} // namespace

void Animation::Initialize() {
    _temporaryAnimations.Clear();
    _awaitingAddition.Clear();
    _awaitingRemoval.Clear();
}

void Animation::NewTemporaryAnimation(int type, int tileType, int x, int y) {
    if (!WorldGen::InWorld(x, y)) {
        return;
    }
    _awaitingAddition.Add({{x, y}, tileType, kSequences.IndexInRange(type) ? kSequences[type] : Sequence()});
    if (Main::NetHost()) {
        NetMessage::SendTemporaryAnimation(-1, type, tileType, x, y);
    }
}

void Animation::RemoveTemporaryAnimation(int x, int y) {
    if (_temporaryAnimations.ContainsKey({x, y})) {
        _awaitingRemoval.Add({x, y});
    }
}

void Animation::UpdateAll() {
    for (const Playing& animation : _awaitingAddition) {
        _temporaryAnimations[animation._coordinates] = animation;
    }
    _awaitingAddition.Clear();

    for (auto& [cell, animation] : _temporaryAnimations) {
        if (!Advance(animation)) {
            _awaitingRemoval.Add(cell);
        }
    }
    for (const Point cell : _awaitingRemoval) {
        _temporaryAnimations.Remove(cell);
    }
    _awaitingRemoval.Clear();
}

bool Animation::GetTemporaryFrame(int x, int y, int& frameData) {
    const Playing* animation = _temporaryAnimations.Find({x, y});
    frameData = animation ? animation->sequence._frameData[animation->ticks / animation->sequence._frameCounterMax] : 0;
    return animation != nullptr;
}

} // namespace sod
