// The things that achievements ask for. Conditions change on the main thread only; a worker may read them to save them.
#pragma once

#include "base/core/GameEvent.h"

namespace sod {

enum class TrackerType { Float, Int };

/// How far something has come.
struct AchievementTracker {
    TrackerType type;
    float Value;
    float MaxValue;
};

/// What the game reports by id, for conditions to wait for.
enum class AchievementReport { ItemPickup, ItemCraft, NPCKilled, TileDestroyed, ProgressionEvent };

/// A condition that is met when a certain piece of code says so.
class AchievementCondition {
public:
    explicit AchievementCondition(std::string name) : Name(std::move(name)) {}
    virtual ~AchievementCondition() = default;
    AchievementCondition(const AchievementCondition&) = delete;
    AchievementCondition& operator=(const AchievementCondition&) = delete;

    /// Does nothing if it is met already.
    virtual void Complete();
    virtual void Clear() { _isCompleted = false; }
    /// Takes over what was stored, and tells nobody.
    virtual void Load(bool completed, float value);
    virtual std::optional<AchievementTracker> GetAchievementTracker() const { return {}; }
    virtual bool WaitsFor(AchievementReport, int) const { return false; }
    bool IsCompleted() const { return _isCompleted; }

    /// Unique within the achievement, and kept in the store.
    const std::string Name;
    GameEvent<AchievementCondition&> OnComplete;

private:
    std::atomic<bool> _isCompleted = false;
};

/// Met when a counter is full.
class CountingCondition final : public AchievementCondition {
public:
    CountingCondition(std::string name, TrackerType type, float maxValue)
        : AchievementCondition(std::move(name)), _type(type), _maxValue(maxValue) {}

    void Add(float amount);

    void Complete() override;
    void Clear() override;
    void Load(bool completed, float value) override;
    std::optional<AchievementTracker> GetAchievementTracker() const override { return {{_type, _value, _maxValue}}; }

private:
    const TrackerType _type;
    const float _maxValue;
    std::atomic<float> _value = 0;
};

/// Met when any one of its ids is reported. It is named after the first.
class ReportedCondition final : public AchievementCondition {
public:
    ReportedCondition(AchievementReport report, std::span<const int> ids);

    bool WaitsFor(AchievementReport report, int id) const override;

private:
    const AchievementReport _report;
    const std::vector<int> _ids;
};

} // namespace sod
