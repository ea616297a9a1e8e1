// Short scripted scenes. A scene is a list of segments, each of which draws itself from the scene's time alone, so
// that a scene can be replayed, skipped through or shown twice in a frame. Times are in ticks.
#pragma once

#include "base/math/Vector2.h"

namespace sod {

class SpriteBatch;

/// What a scene's owner hands to every segment in a frame. The batch is open, and left so.
struct GameAnimationSegment {
    sod::SpriteBatch& SpriteBatch;
    Vector2 AnchorPositionOnScreen;
    int TimeInAnimation = 0;
    float DisplayOpacity = 1;
};

class IAnimationSegment {
public:
    virtual ~IAnimationSegment() = default;
    /// Draws nothing outside its time.
    virtual void Draw(const GameAnimationSegment& info) = 0;
};

using AnimationSegments = std::vector<std::unique_ptr<IAnimationSegment>>;

/// How far an action has come.
struct ActionTime {
    /// Since the segment began.
    float local;
    /// Since the action began; it stays at the action's length once that is over.
    float elapsed;
    bool isOver;
};

/// One instruction for an actor. It sets what the actor is at that moment, and goes on doing so when it is over.
template <class Actor>
struct SegmentAction {
    int length = 0;
    std::function<void(Actor&, const ActionTime&)> apply;
    /// Changes the actor for good, when the action is added.
    std::function<void(Actor&)> bind;
};

/// An actor, and the actions that it goes through again from the start in every frame.
template <class Actor>
class AnimationSegmentWithActions : public IAnimationSegment {
public:
    using Action = SegmentAction<Actor>;

    explicit AnimationSegmentWithActions(int targetTime) : _targetTime(targetTime) {}

    /// The action begins when all those before it are over.
    AnimationSegmentWithActions& Then(Action action) {
        _lastStart = _dedicatedTimeNeeded;
        _dedicatedTimeNeeded += action.length;
        return Add(std::move(action));
    }
    /// The action begins together with the last one, and does not make the segment longer.
    AnimationSegmentWithActions& With(Action action) { return Add(std::move(action)); }

    int DedicatedTimeNeeded() const { return _dedicatedTimeNeeded; }

protected:
    virtual Actor& GetActor() = 0;

    bool IsShown(int time) const { return time >= _targetTime && time <= _targetTime + _dedicatedTimeNeeded; }

    void ProcessActions(int time) {
        const float local = ToFloat(time - _targetTime);
        for (const auto& [action, start] : _actions) {
            const float passed = local - ToFloat(start);
            const float length = ToFloat(action.length);
            if (action.apply && passed >= 0) {
                action.apply(GetActor(), {local, Min(passed, length), passed > length});
            }
        }
    }

private:
    struct Timed {
        Action action;
        int start;
    };

    AnimationSegmentWithActions& Add(Action action) {
        if (action.bind) {
            action.bind(GetActor());
        }
        _actions.push_back({std::move(action), _lastStart});
        return *this;
    }

    int _targetTime;
    int _dedicatedTimeNeeded = 0;
    int _lastStart = 0;
    std::vector<Timed> _actions;
};

} // namespace sod
