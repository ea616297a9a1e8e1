#pragma once

#include "interface/navigation/pages/GUIControllerNPCDialogue.h"

namespace sod {

class NPC;
class Player;
struct Texture_Layout;
enum class SpriteEffects;

/// What a resident says, what a sign reads, or a lesson of the tutorial, with the services on offer.
class GUINPCDialogue {
public:
    static bool CanDryadPlayFarrowAnimation(const Player& player, const NPC& npc);

    /// Whether there is something to say or to read.
    static bool IsOpen();

    void Draw();
    /// The panel, as high as its text.
    Rectangle GetRegion();
    /// Whether a point belongs to the panel or to one of its buttons.
    bool IsOver(Vector2 position);
    /// Ends the conversation, or the reading of a sign, without a sound.
    void Close();
    /// Publishes the panel as the grid item region, to which its parts are anchored.
    void LoadRegion();
    GUIControllerItem* Navigator() { return &_controller; }

    /// The option buttons of the last frame.
    int NumberOfOptions = 0;
    bool ShowHappiness = false;

private:
    /// The services of whoever is being talked to.
    struct Options {
        std::string text1;
        const Texture_Layout* icon1 = nullptr;
        std::string text2;
        const Texture_Layout* icon2 = nullptr;
        /// In copper, for the first.
        int price = 0;
        bool happiness = true;
    };

    std::string DisplayString();
    void UpdateText(const std::string& text);
    void DrawText();
    void DrawCornerItem() const;
    void DrawPrice(int price) const;
    void DrawSign();
    void DrawPortrait();
    static void DrawPartyHat(const NPC& npc, SpriteEffects flip, Vector2 position, float scale);
    void CloseClicked();

    static Options SetupButtonText();
    static void Option1Clicked(int price);
    static void Option2Clicked();
    static void HappinessClicked();

    /// What the text was laid out for.
    struct TextSource {
        bool operator==(const TextSource&) const = default;

        std::string text;
        float scale = 0;
        float wrapWidth = 0;
        int minHeight = 0;
        int lastLineWidth = 0;
    };

    TextSource _textSource;
    std::string CachedTextMultilineValue;
    int _textHeight = 0;
    GUIControllerNPCDialogue _controller;
    float _closeScale = 0;
    float _happinessScale = 0;
    float _option1Scale = 0;
    float _option2Scale = 0;
};

} // namespace sod
