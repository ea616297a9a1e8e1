#pragma once

namespace sod {

class TutorialLevel {
public:
    /// Whether the game has the tutorial's world and character.
    static bool IsInstalled();
    void Begin();

    static TutorialLevel& Instance() {
        static TutorialLevel tutorial;
        return tutorial;
    }

    bool Enabled = false;
    std::string TutorialPopupText;

    void Update();
    void OnItemPlaced(int itemType, int tileType);

    void OnGuideDialogueOpen();
    bool WaitsForGuideDialogue() const;
    /// What the guide says while the lesson waits for him.
    std::string GetGuideString() const;
    bool IsComplete() const;
};

} // namespace sod
