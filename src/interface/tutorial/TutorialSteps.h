// The lessons, in their order.
#pragma once

#include "base/core/DateTime.h"
#include "interface/tutorial/TutorialStep.h"

namespace sod {

/// How to move and to speak with the guide.
class TutorialStep_01_WelcomeDialogue final : public TutorialStep {
public:
    // Assigning a fresh object puts each field back to its initialiser, here and in the other
    // lessons. A new field therefore needs an initialiser, and no separate line in Reset.
    void Reset() override { *this = {}; }
    bool Update() override;
    // No guide dialogue is offered here, since the welcome is shown in the level's popup.
    GuideOverLoadState GetGuideState() const override { return GuideOverLoadState::None; }

private:
    bool displayed = false;
};

/// The guide hands over the first tool.
class TutorialStep_02_CopperPickaxe final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    // Offered from the start, because talking to the guide is itself the task.
    GuideOverLoadState GetGuideState() const override { return GuideOverLoadState::StepCompleteDialogue; }
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;

private:
    // Set by the first talk; the lesson ends when that talk is closed.
    bool givenAxe = false;
};

/// Wood, and a workbench made of it.
class TutorialStep_03_CraftWorkbench final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;
    void OnItemPlaced(int itemType, int tileType) override;

private:
    // The first two flags are worked out anew on each update and choose the text; placedWorkbench
    // stays set and ends the lesson.
    bool got10Wood = false;
    bool craftedWorkbench = false;
    bool placedWorkbench = false;
};

/// What a house needs besides light.
class TutorialStep_04_CraftDoorAndChair final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    // Needs no look at the world, as OnItemPlaced has already noted each piece.
    bool Update() override { return doorPlaced && chairPlaced && tablePlaced; }
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;
    void OnItemPlaced(int itemType, int tileType) override;

private:
    bool doorPlaced = false;
    bool chairPlaced = false;
    bool tablePlaced = false;
};

/// Slimes give the gel for torches.
class TutorialStep_05_Torches final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;
    void OnItemPlaced(int itemType, int tileType) override;

private:
    // Counted by SendCreature, which gets it by reference, so it has to outlive a single update.
    int ticksWithoutSlime = 0;
    bool givenSword = false;
    bool collectedGels = false;
    // Also set without a torch, when the player points into a room that is fully furnished.
    bool torchesPlaced = false;
};

// A pickaxe, iron ore, and a furnace in exchange for it. Both gifts are made in talks with the
// guide, and the second ends the lesson.
class TutorialStep_06_Mining final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;

private:
    bool givenPickaxe = false;
    // Follows the inventory from update to update, while the two gift flags beside it stay set.
    bool collectedOres = false;
    bool givenFurnace = false;
};

/// Bars, an anvil and a suit of armour.
class TutorialStep_07_Armour final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;
    void OnItemPlaced(int itemType, int tileType) override;

private:
    // True once each piece has been seen in the inventory, even if at different times; it does not
    // say that they are worn.
    bool HasArmour() const { return armourHead && armourBody && armourLegs; }

    // Progress runs from bars through the anvil to the gift of copper, and GetGuideString tests
    // these in reverse, so the furthest stage picks the text.
    bool collectedBars = false;
    bool anvilPlaced = false;
    bool copperGiven = false;
    bool armourHead = false;
    bool armourBody = false;
    bool armourLegs = false;
    bool complete = false;
};

/// A night outside, with a bow.
class TutorialStep_08_KillZombies final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;

private:
    // Speaks of what is worn at the last update, unlike HasArmour in the lesson before.
    bool WearsArmour() const { return armourHead && armourBody && armourLegs; }

    bool armourHead = false;
    bool armourBody = false;
    bool armourLegs = false;
    bool complete = false;
    // Set by the talk that gives the bow. It starts the sending of zombies, and killStart has
    // meaning only from then on.
    bool killing = false;
    int ticksWithoutZombie = 0;
    TimeSpan killStart;
};

// Asks the player to open the bestiary. It ends by itself when the page is seen open, without
// another talk.
class TutorialStep_09_Bestiary final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override;
    std::string GetGuideString() const override;

private:
    bool openedBestiary = false;
};

// Tells where the settings are. Hearing it from the guide is enough: the talk ends the lesson, and
// whether the page is opened is not checked.
class TutorialStep_10_Settings final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override { return complete; }
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override { complete = true; }

private:
    bool complete = false;
};

// The farewell. Opening the dialogue triggers the award for the whole tutorial, and the next
// update moves the level past its last lesson.
class TutorialStep_11_Complete final : public TutorialStep {
public:
    void Reset() override { *this = {}; }
    bool Update() override { return complete; }
    std::string GetGuideString() const override;
    void OnGuideDialogueOpen() override;

private:
    bool complete = false;
};

} // namespace sod
