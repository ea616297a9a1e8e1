#pragma once

#include "interface/hud/ActionSource.h"
#include "interface/input/controller/ControllerActions.h"
#include "interface/input/controller/GUIControllerInputButton.h"

namespace sod {

struct String_Layout;
struct TransactionButton_Layout;

/// The gamepad's prompts along the bottom of the screen. Whatever handles an action offers it here every frame.
class GUIControlsBanner {
public:
    using ActionSource = sod::ActionSource;

    struct Action {
        ActionSource Source = ActionSource::MainMenu;
        // Exactly one of these is set.
        ControllerActionVector* Axis = nullptr;
        ControllerActionButton* Button = nullptr;
        const TransactionButton_Layout* ActionStyle = nullptr;
        Texture2D* ActionTexture = nullptr;
        Rectangle ActionTextureRegion{};
        std::string Name;
        /// The glyphs of what is pressed.
        std::string Tags{};
        int DisplayPriorityOffset = 0;
    };

    static LinkedControlType FromButton(Controller::Buttons button);
    static GUIControllerInputButton::AxisControl FromAxis(Controller::Axis axis, float threshold);
    /// The glyph tags of the action's binding; empty without one.
    static std::string GetControlTag(ControllerActionButton* action);
    static std::string GetControlTag(ControllerActionVector* action);

    // Nothing is listed for an action that cannot be used now.
    void AddAction(ActionSource source, ControllerActionVector* action, const std::string& label,
                   Texture2D* itemTexture = nullptr, const TransactionButton_Layout* style = nullptr,
                   bool disabled = false);
    void AddAction(ActionSource source, ControllerActionButton* action, const std::string& label,
                   Texture2D* itemTexture = nullptr, const TransactionButton_Layout* style = nullptr,
                   bool disabled = false);
    void AddAction(ActionSource source, ControllerActionVector* action, const std::string& label,
                   Texture2D* itemTexture, Rectangle textureRegion, const TransactionButton_Layout* style,
                   bool disabled);
    void AddAction(ActionSource source, ControllerActionButton* action, const std::string& label,
                   Texture2D* itemTexture, Rectangle textureRegion, const TransactionButton_Layout* style,
                   bool disabled);

    /// Outside any batch. Shown or not, the prompts are then forgotten.
    void Draw();
    /// Whether something has said in this frame what the action's button does.
    bool Tells(ControllerActionButton* action) const;
    /// The prompts in order of priority, as one or two lines no wider than `width`.
    List<std::string> ComposeLines(const String_Layout& style, float width);

    List<Action> AllActions;
    // Some prompt waits for that shoulder button to be held.
    bool MoreLeftActions = false;
    bool MoreRightActions = false;
    bool ShowBanner = true;
    bool DisplayingSecondLine = false;

private:
    void Gather(Action prompt, const ControllerActionButton::Requirement& modifiers, bool modifiersHold);
    List<std::string> ListPrompts() const;
    std::string MoreHint() const;
    void DrawLines();
};

} // namespace sod
