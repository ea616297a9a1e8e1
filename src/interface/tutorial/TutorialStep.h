#pragma once

#include "game/chat/InlineTagHandlers.h"
#include "game/state/TutorialLevel.h"

namespace sod {

/// A lesson of the tutorial.
class TutorialStep {
public:
    virtual ~TutorialStep() = default;

    /// Forgets all progress.
    virtual void Reset() {}
    virtual void Begin() {}
    /// Whether the lesson is done.
    virtual bool Update() { return false; }
    virtual GuideOverLoadState GetGuideState() const { return GuideOverLoadState::StepInProgessDialogue; }
    virtual std::string GetGuideString() const { return {}; }
    virtual void OnGuideDialogueOpen() {}
    virtual void OnItemPlaced(int /*itemType*/, int /*tileType*/) {}

protected:
    /// Sets the world's clock, and stops it or lets it run.
    static void SetTime(int hour, int minute, bool freeze);
    /// From 0, where nothing spawns, through the usual 0.5 to 1.
    static void SetSpawnRate(float rate);
    static void GiveItem(int itemType, int stack);
    /// Gives that axe or pickaxe again to whoever has none left, as after throwing it away.
    static void ReplaceTool(int itemType);
    /// Whoever meets no such creature for that many ticks is met by one.
    static void SendCreature(int npcType, int patience, int& ticksAlone);
};

/// What a lesson says, in the words for the kind of input in use. In the other texts "[cm:" and a number stands for a
/// gamepad's control; for a keyboard each is exchanged for the key that does the same.
class TutorialText {
public:
    using Key = ControlsKeyboardTagHandler::MappingType;

    /// `name` is below "Tutorial". Where fingers need words of their own, they have the same name below
    /// "TutorialTouch".
    explicit TutorialText(std::string_view name);

    TutorialText& With(std::string_view placeholder, std::initializer_list<Key> keys);
    TutorialText& With(std::string_view placeholder, Key key) { return With(placeholder, {key}); }
    TutorialText& WithWords(std::string_view placeholder, std::string_view words);
    /// The two controls that step through the hotbar.
    TutorialText& WithHotbar();
    /// The two controls that step through the pages.
    TutorialText& WithPages();

    operator std::string() const { return _text; }

private:
    std::string _text;
    bool _showsKeys = false;
};

} // namespace sod
