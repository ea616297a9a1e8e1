/*
 * Builds achievements out of conditions and announces when the last one is met. AddCondition
 * listens to each condition, whose completion leads to NoteCompletion, which checks them all and
 * raises OnCompleted. The constructor numbers objects from a shared counter, so the order of
 * construction decides their Id.
 */
#include "game/achievements/Achievement.h"

#include "content/localization/Language.h"

namespace sod {
namespace {

int _totalAchievements = 0;

LocalizedText TextOf(std::string_view name, std::string_view part) {
    return Language::GetText(fmt::format("Achievements.{}_{}", name, part));
}

} // namespace

Achievement::Achievement(std::string_view name)
    : Name(name), FriendlyName(TextOf(name, "Name")), Description(TextOf(name, "Description")),
      Id(_totalAchievements++) {}

void Achievement::AddCondition(std::shared_ptr<AchievementCondition> condition) {
    // Subscribing comes first because the move below leaves this pointer null.
    condition->OnComplete.Add<&Achievement::NoteCompletion>(*this);
    _conditions.push_back(std::move(condition));
}

AchievementCondition* Achievement::GetCondition(std::string_view conditionName) const {
    const auto found = std::ranges::find(_conditions, conditionName, [](const auto& it) { return it->Name; });
    return found != _conditions.end() ? found->get() : nullptr;
}

std::optional<AchievementTracker> Achievement::GetTracker() const {
    // Counting the conditions takes precedence over a tracked one: with one of three met, this
    // gives 1 of 3. Without either there is no tracker.
    if (_countsConditions) {
        const auto met = std::ranges::count_if(_conditions, &AchievementCondition::IsCompleted,
                                               [](const auto& it) -> auto& { return *it; });
        return {{TrackerType::Int, ToFloat(met), ToFloat(std::ssize(_conditions))}};
    }
    return _tracked != nullptr ? _tracked->GetAchievementTracker() : std::nullopt;
}

bool Achievement::IsCompleted() const {
    return std::ranges::all_of(_conditions, [](const auto& condition) { return condition->IsCompleted(); });
}

void Achievement::ClearProgress() {
    for (const auto& condition : _conditions) {
        condition->Clear();
    }
}

void Achievement::NoteCompletion(AchievementCondition&) {
    if (IsCompleted()) {
        OnCompleted.Raise(*this);
    }
}

} // namespace sod
