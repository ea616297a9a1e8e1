#pragma once

namespace sod {

class TutorialStep;

/// Whether the guide has something to say about the lesson, and whether he thereby ends it.
enum class GuideOverLoadState { None, StepInProgessDialogue, StepCompleteDialogue };

/// The lessons that the guide gives in a small world of their own, one after the other.
class TutorialLevel {
public:
    static TutorialLevel& Instance() {
        static TutorialLevel tutorial;
        return tutorial;
    }

    TutorialLevel();
    ~TutorialLevel();

    /// Starts over with the first lesson.
    void Begin();
    /// Moves on past every lesson that is done.
    void Update();
    void OnItemPlaced(int itemType, int tileType);
    /// After the guide's words have been chosen.
    void OnGuideDialogueOpen();

    GuideOverLoadState GetGuideState() const;
    /// What the guide says about the lesson.
    std::string GetGuideString() const;
    bool IsComplete() const { return activeStep >= Steps.Length(); }

    bool Enabled = false;
    /// A message for the dialogue page; empty when there is none.
    std::string TutorialPopupText;

private:
    /// Whoever dies or is lost from sight. Town residents only move in while the clock runs, and in most lessons it
    /// stands still.
    void BringGuideBack();

    static constexpr int kSteps = 11;

    Array<std::unique_ptr<TutorialStep>, kSteps> Steps;
    int activeStep = kSteps;
    int _ticksWithoutGuide = 0;
};

} // namespace sod
