#pragma once

namespace sod {

/// Work that is spread over frames: stages in order, of which each advance runs one.
class StepRoutine {
public:
    /// A stage that takes one advance.
    StepRoutine& Then(std::function<void()> action) {
        return ThenWhile([action = std::move(action)] {
            action();
            return false;
        });
    }

    /// A stage that is run again at every advance for as long as it returns true.
    StepRoutine& ThenWhile(std::function<bool()> stage) {
        _stages.push_back(std::move(stage));
        return *this;
    }

    /// Advances once; true while stages remain. A failure is passed on and ends the routine for good.
    bool MoveNext();
    /// Advances until the end, or until more than 20 ms have passed; true while stages remain.
    bool RunSlice();
    void RunToEnd();

private:
    std::deque<std::function<bool()>> _stages;
};

} // namespace sod
