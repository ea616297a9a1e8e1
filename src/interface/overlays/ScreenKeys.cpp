/*
 * Draws a keyboard on the screen and turns gamepad presses and taps into text for the open
 * `ScreenKeyboard`. Everything that lasts from frame to frame is kept in `entry`; a `Board` is
 * laid out from it, the language and the screen size whenever one is needed, so drawing, hit tests
 * and gamepad steps agree on where the keys are. `Take` brings in the gamepads and `Draw` the
 * finger or mouse, and both end in `Press`. The public functions look for the keyboard through
 * `OpenKeyboard`, which starts `entry` afresh when another text has been opened, so it must run
 * before `entry.shown` is read.
 */
#include "interface/overlays/ScreenKeys.h"

#include "base/core/Utf16.h"
#include "content/ids/SoundID.h"
#include "content/ids/SoundKinds.h"
#include "content/localization/GameCulture.h"
#include "content/localization/Language.h"
#include "content/localization/TextNumbers.h"
#include "engine/input/Input.h"
#include "engine/input/ScreenKeyboard.h"
#include "framework/input/Mouse.h"
#include "framework/platform/users/LocalUser.h"
#include "framework/runner/XNAEmberRunner.h"
#include "game/audio/SoundEngine.h"
#include "game/state/Drawing.h"
#include "game/state/InterfaceState.h"
#include "interface/core/GUIInputRegionManager.h"
#include "interface/core/LayoutCalculator.h"
#include "interface/input/controller/ControllerDevice.h"
#include "interface/input/cursors/XNAUIInputLayer.h"
#include "interface/layouts/ScreenKeys_Layout.h"
#include "interface/menus/MenuControls.h"
#include "interface/overlays/TextInput.h"
#include "interface/widgets/GUIPanel.h"
#include "interface/widgets/GUIString.h"
#include "interface/widgets/GUITransactionButton.h"

namespace sod::ScreenKeys {
namespace {

using Controller::Axis;
using Controller::Buttons;
using engine::ScreenKeyboard;
using Culture = GameCulture::CultureName;
using Letters = std::u32string_view;

/// What is on the keys at one time.
struct Plane {
    /// On the key that leads here.
    Letters name;
    // Written as lower case; `Spelled` makes the capitals when the keys are laid out. Rows may
    // differ in length and planes in their number of rows.
    std::vector<Letters> rows;
};

/// With the letters that a language has of its own.
std::vector<Letters> LatinRows(Culture culture) {
    switch (culture) {
    case Culture::German:
        return {U"1234567890ß", U"qwertzuiopü", U"asdfghjklöä", U"yxcvbnm,.-'"};
    case Culture::Italian:
        return {U"1234567890", U"qwertyuiop", U"asdfghjkl'", U"zxcvbnm,.-", U"àèéìòù"};
    case Culture::French:
        return {U"1234567890", U"azertyuiop", U"qsdfghjklm", U"wxcvbn',.-", U"àâçèéêîôùû"};
    case Culture::Spanish:
        return {U"1234567890", U"qwertyuiop", U"asdfghjklñ", U"zxcvbnm,.-", U"áéíóúü¿¡"};
    case Culture::Portuguese:
        return {U"1234567890", U"qwertyuiop", U"asdfghjklç", U"zxcvbnm,.-", U"áàâãéêíóôõú"};
    default:
        return {U"1234567890", U"qwertyuiop", U"asdfghjkl'", U"zxcvbnm,.-"};
    }
}

// The cast relies on `LegacyId` having the same numbers as `CultureName`.
Culture CurrentCulture() {
    return static_cast<Culture>(Language::ActiveCulture().LegacyId);
}

// The order is that in which the key for the next plane goes round, and the first plane is the one
// a new text starts with. Each language gets at least the Latin letters and the signs, so the
// result is not empty, which `CurrentPlane` needs for its remainder.
std::vector<Plane> PlanesOf(Culture culture) {
    std::vector<Plane> planes;
    if (culture == Culture::Russian) {
        planes.push_back({U"абв", {U"1234567890-", U"йцукенгшщзх", U"фывапролджэ", U"ячсмитьбюъё"}});
    } else if (culture == Culture::Japanese) {
        planes.push_back({U"あいう",
                          {U"あいうえおはひふへほ", U"かきくけこまみむめも", U"さしすせそやゆよわを",
                           U"たちつてとらりるれろ", U"なにぬねのんー、。・"}});
        planes.push_back(
            {U"がぱっ",
             {U"がぎぐげござじずぜぞ", U"だぢづでどばびぶべぼ", U"ぱぴぷぺぽぁぃぅぇぉ", U"っゃゅょゔ「」！？〜"}});
    }
    planes.push_back({U"abc", LatinRows(culture)});
    planes.push_back({U"?!&", {U"?!&:;()+=/", U"@#%*_~\"<>|", U"$€[]{}\\^`'", U"äëïöüéçñøå"}});
    return planes;
}

/// Of the letters on the keys; katakana serve as the capitals of hiragana.
char32_t Capital(char32_t letter) {
    // In these ranges a capital lies 0x20 below its letter: é is U+00E9 and É is U+00C9. The
    // division sign sits among the accented letters and would turn into a multiplication sign, so
    // it is left out. ß lies just before à and stays as it is.
    const auto within = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
    if (within(U'a', U'z') || (within(U'à', U'þ') && letter != U'÷') || within(U'а', U'я')) {
        return letter - 0x20;
    }
    // ё and œ stand at other distances from their capitals than 0x20. Katakana lie 0x60 above
    // hiragana: ぁ, U+3041, becomes ァ, U+30A1. Whatever has no capital here comes back unchanged,
    // which `AddCommands` uses to tell whether a plane has capitals.
    return letter == U'ё' ? U'Ё' : letter == U'œ' ? U'Œ' : within(U'ぁ', U'ゖ') ? letter + 0x60 : letter;
}

std::string Spelled(Letters letters, bool capitals) {
    std::u32string shown(letters);
    if (capitals) {
        std::ranges::transform(shown, shown.begin(), Capital);
    }
    return ToUtf8(shown);
}

enum class Command { Type, Capitals, NextPlane, Space, Erase, Cancel, Done };

// For a letter the label is also the text that gets typed, so nothing may be added to it for show.
// Other commands ignore their label when pressed.
struct Key {
    Command command = Command::Type;
    std::string label;
    Rectangle box;
};

struct Shortcut {
    Buttons button;
    Command command;
    /// The number of the button's picture in a text.
    int glyph;
};

// Each command of the board's last row needs an entry, since `Glyph` uses what it finds without a
// check. The order counts too: `Work` carries out the first match and stops, so Cancel goes before
// the others when two buttons go down in one frame.
constexpr Shortcut kShortcuts[] = {
    {Buttons::Action2, Command::Cancel, 1},         {Buttons::Action3, Command::Erase, 2},
    {Buttons::Action4, Command::Space, 3},          {Buttons::LeftTrigger, Command::Capitals, 6},
    {Buttons::RightTrigger, Command::NextPlane, 7}, {Buttons::Options, Command::Done, 9}};

// In frames. `DrawKeys` also uses it to tell a tap on the erasing key from a long hold.
constexpr int kRepeatDelay = 22;

/// Whether what is held acts now, having done so for that many frames.
bool Repeats(int framesHeld) {
    constexpr int kPeriod = 6;
    // Acts at frame 0, pauses, then acts at 22, 28, 34 and so on.
    return framesHeld == 0 || (framesHeld >= kRepeatDelay && (framesHeld - kRepeatDelay) % kPeriod == 0);
}

/// What goes on in the one entry that there can be at a time.
struct Entry {
    // The value of `Main::_openedFrame` that this state belongs to; `Follow` throws the state away
    // when the two differ.
    int opened = -1;
    bool isName = true;
    // May be false while a text is open, as when a real keyboard is in use.
    bool shown = false;
    // Only ever counted up; `CurrentPlane` takes the remainder.
    std::size_t plane = 0;
    bool capitals = false;
    /// The first letter of a name is a capital, and the next one no longer.
    bool capitalOnce = false;
    // Row and column are what was last chosen and may lie outside the present plane; `Board`
    // limits them when it reads them. Row 1 is the first below the digits on the Latin keys.
    int row = 1;
    int column = 0;
    Point direction;
    // Frames since the direction last changed, for `Repeats`.
    int directionHeld = 0;
    // Frames since the erasing button went down. It runs on after the button is let go, but `Work`
    // looks at it only while the button is held.
    int eraseHeld = 0;
    /// Frames for which the finger or the mouse has held a key.
    int tapHeld = 0;
    /// Until it is seen to be up, for it may be what asked for the text.
    bool pointerDown = true;
    // Where the finger or mouse came down. It stays there however far the pointer then moves, and
    // is empty for a press that began before the keys were followed.
    std::optional<Point> pressedAt;
};

Entry entry;
// Set before the field opens and used up by the next new entry, so it holds for one text.
bool expectsAddress = false;
/// What the pads that work the keys held before. What one holds when its text is done is not the game's either, until
/// all is let go, though a friend may write by then.
std::map<const ControllerDevice*, EnumArray<Buttons, bool>> workers;

/// Only the first user may play without a gamepad.
bool OnPad() {
    return Deref(LocalUser::Active).UserIndex != 0 || XNAEmberRunner::PrimaryInputMode() == ForcedInputMode::Controller;
}

bool WouldShow() {
    // A real keyboard is assumed unless the player is on a gamepad or on touch.
    const bool hasKeyboard = !OnPad() && XNAEmberRunner::PrimaryInputMode() != ForcedInputMode::Touch;
    return !hasKeyboard && !ScreenKeyboard::deviceShowsOwn;
}

/// A name begins with a capital, also one whose first letters were all erased.
void OfferCapital(const ScreenKeyboard& keyboard) {
    // Both flags are set together, so `capitalOnce` does not hold without `capitals`. Japanese is
    // left out because its capitals are katakana, which no name has to begin with.
    entry.capitals = entry.capitalOnce = entry.isName && keyboard.text.empty() && !keyboard.options.secure &&
                                         keyboard.options.type == TouchScreenKeyboardType::Default &&
                                         CurrentCulture() != Culture::Japanese;
}

void Follow(ScreenKeyboard& keyboard) {
    // Can run several times a frame: once `opened` matches, the state is kept. Replacing it whole
    // also sets `pointerDown` again, so a press that is still held from opening the field does not
    // count as a tap.
    if (entry.opened != Main::_openedFrame) {
        entry = {};
        entry.opened = Main::_openedFrame;
        entry.isName = !std::exchange(expectsAddress, false);
        entry.shown = WouldShow();
        OfferCapital(keyboard);
    }
    // Typing on a real keyboard hides the keys but leaves the text open; a gamepad button can
    // bring them back through `Take`.
    if (!engine::Input::TypedText().empty() && !ScreenKeyboard::leavesRealKeys) {
        entry.shown = false;
    }
}

ScreenKeyboard* OpenKeyboard() {
    ScreenKeyboard* keyboard = Main::IsWriting() ? ScreenKeyboard::Visible() : nullptr;
    if (keyboard != nullptr) {
        Follow(*keyboard);
    }
    return keyboard;
}

const Plane& CurrentPlane(const std::vector<Plane>& planes) {
    return planes[entry.plane % planes.size()];
}

/// The rows of keys, the commands being the last one.
class Board {
public:
    // `field` has to be set before any row is added, since both kinds of row take their place and
    // width from it.
    Board() : _planes(PlanesOf(CurrentCulture())) {
        const Plane& plane = CurrentPlane(_planes);
        const Point screen = LayoutCalculator::ScreenSize();
        // Measured over all planes and not just the present one, so that the board keeps its size
        // when the player switches between them.
        std::size_t columns = 0;
        std::size_t rowCount = 0;
        for (const Plane& each : _planes) {
            rowCount = Max(rowCount, each.rows.size());
            for (const Letters row : each.rows) {
                columns = Max(columns, row.size());
            }
        }
        // The two extra rows are the text field above and the commands below. Ten columns and four
        // rows of letters thus take 10 by 6 pitches.
        const Point size(ToInt(ToFloat(columns) * _layout.Pitch.X), ToInt(ToFloat(rowCount + 2) * _layout.Pitch.Y));
        constexpr int kMargin = 12;
        backing = {(screen.X - size.X) / 2 - kMargin, screen.Y - size.Y - 2 * kMargin, size.X + 2 * kMargin,
                   size.Y + 2 * kMargin};
        // A pitch includes the gap after a key, so one gap is taken off to end the field where the
        // last key ends.
        field = {backing.X + kMargin, backing.Y + kMargin, size.X - ToInt(_layout.Gap.X), KeyHeight()};

        for (std::size_t row = 0; row < plane.rows.size(); row++) {
            AddLetters(plane.rows[row], field.Y + ToInt(ToFloat(row + 1) * _layout.Pitch.Y));
        }
        // Placed from the bottom, so the commands stay put when a plane has fewer rows than the
        // tallest.
        AddCommands(backing.Bottom() - kMargin - ToInt(_layout.Pitch.Y));
    }

    const Key& Selected() const { return rows[Row()][Column()]; }

    void Move(Point step) {
        const std::size_t row = Row();
        if (step.Y != 0) {
            const int middle = Selected().box.Center().X;
            // Wraps at both ends. A step of -1 becomes a huge unsigned number, but the sum
            // overflows back to the right one: from row 0 of 5 it gives (0 + 5 - 1) % 5 = 4, the
            // commands.
            const std::vector<Key>& next = rows[(row + rows.size() + static_cast<std::size_t>(step.Y)) % rows.size()];
            const auto distance = [middle](const Key& key) { return Abs(key.box.Center().X - middle); };
            entry.row = ToInt(&next - rows.data());
            // Goes to the key whose middle is nearest, as keys of different rows differ in width;
            // on a tie the left one wins.
            entry.column = ToInt(std::ranges::min_element(next, {}, distance) - next.begin());
        } else {
            const int count = ToInt(rows[row].size());
            entry.row = ToInt(row);
            // The count is added to keep the number from going below zero: left from column 0 of
            // 10 gives 9.
            entry.column = (ToInt(Column()) + step.X + count) % count;
        }
    }

    std::vector<std::vector<Key>> rows;
    Rectangle backing;
    Rectangle field;

private:
    // Limits without changing `entry`, so a place that the next plane lacks is there again on
    // return. The commands stay chosen too: the last of six rows, 5, reads as 4 on a plane with
    // five.
    std::size_t Row() const { return Min(static_cast<std::size_t>(entry.row), rows.size() - 1); }
    std::size_t Column() const { return Min(static_cast<std::size_t>(entry.column), rows[Row()].size() - 1); }
    int KeyHeight() const { return ToInt(_layout.Pitch.Y - _layout.Gap.Y); }

    void AddLetters(Letters letters, int y) {
        const int pitch = ToInt(_layout.Pitch.X);
        // Centres a short row. Six letters on a board ten columns wide start two pitches in.
        int x = field.X + (field.Width + ToInt(_layout.Gap.X) - ToInt(letters.size()) * pitch) / 2;
        std::vector<Key>& row = rows.emplace_back();
        for (const char32_t letter : letters) {
            row.push_back({Command::Type,
                           Spelled({&letter, 1}, entry.capitals),
                           {x, y, pitch - ToInt(_layout.Gap.X), KeyHeight()}});
            x += pitch;
        }
    }

    void AddCommands(int y) {
        const Plane& plane = CurrentPlane(_planes);
        const Letters name = plane.name;
        // The signs look the same as capitals, so their key shows the first three letters of the
        // last row instead. Either way the label shows what a press will give: "ABC" while small
        // letters are on.
        const bool hasCase = Spelled(name, true) != Spelled(name, false);
        const Letters next = _planes[(entry.plane + 1) % _planes.size()].name;
        const std::tuple<Command, std::string, int> commands[] = {
            {Command::Capitals, Spelled(hasCase ? name : plane.rows.back().substr(0, 3), !entry.capitals), 15},
            {Command::NextPlane, Spelled(next, false), 15},
            {Command::Space, Language::GetTextValue("ScreenKeys.Space"), 20},
            {Command::Erase, "←", 12},
            {Command::Cancel, Language::GetTextValue(MenuText::Cancel), 20},
            {Command::Done, Language::GetTextValue("ScreenKeys.Done"), 18}};
        // The shares above are hundredths of the width and add up to this: 15 + 15 + 20 + 12 + 20
        // + 18. Whoever changes one has to take it from another.
        constexpr int kWholeWidth = 100;
        const int width = field.Width + ToInt(_layout.Gap.X);
        std::vector<Key>& row = rows.emplace_back();
        int x = field.X;
        for (const auto& [command, label, share] : commands) {
            const int wide = width * share / kWholeWidth;
            row.push_back({command, Glyph(command) + label, {x, y, wide - ToInt(_layout.Gap.X), KeyHeight()}});
            x += wide;
        }
    }

    static std::string Glyph(Command command) {
        const auto* shortcut = std::ranges::find(kShortcuts, command, &Shortcut::command);
        return OnPad() ? fmt::format("[cb:{}] ", shortcut->glyph) : "";
    }

    const ScreenKeys_Layout& _layout = *ScreenKeys_Layout::Instance;
    const std::vector<Plane> _planes;
};

void Press(ScreenKeyboard& keyboard, Command command, const std::string& letter) {
    SoundEngine::PlaySound(SoundID::MenuTick);
    switch (command) {
    case Command::Type:
        keyboard.Type(letter);
        // An offered capital ends with the first letter, while capitals that the player switched
        // on stay.
        entry.capitals = entry.capitals && !std::exchange(entry.capitalOnce, false);
        return;
    case Command::Capitals:
        entry.capitals = !entry.capitals;
        // The choice is now the player's, so the next letter must not undo it.
        entry.capitalOnce = false;
        return;
    case Command::NextPlane:
        entry.plane++;
        return;
    case Command::Space:
        // Does not use up an offered capital, unlike a letter.
        return keyboard.Type(" ");
    case Command::Erase:
        keyboard.Press(KeyCode::Backspace);
        // Capitals that are already on are left alone, or those switched on by the player would
        // turn into an offer for one letter.
        if (keyboard.text.empty() && !entry.capitals) {
            OfferCapital(keyboard);
        }
        return;
    case Command::Cancel:
        return keyboard.Hide(ScreenKeyboard::Status::Canceled);
    case Command::Done:
        return keyboard.Hide(ScreenKeyboard::Status::Done);
    }
}

/// One step to where the stick or the d-pad points, and more while it is held there.
Point StepOf(const ControllerDevice& pad) {
    constexpr float kTilt = 0.5f;
    const auto sign = [&](Axis stick, Axis cross) {
        // The d-pad goes before the stick, on each axis by itself.
        const float value = pad.GetAxis(cross) != 0 ? pad.GetAxis(cross) : pad.GetAxis(stick);
        return value > kTilt ? 1 : value < -kTilt ? -1 : 0;
    };
    Point direction(sign(Axis::LeftXAxis, Axis::DPadXAxis), sign(Axis::LeftYAxis, Axis::DPadYAxis));
    // A diagonal counts as up or down, since `Move` takes one axis at a time.
    direction.X = direction.Y != 0 ? 0 : direction.X;
    // Stores the new direction and compares it with the old. A change starts the count at 0, so it
    // steps at once, without the delay.
    const bool same = std::exchange(entry.direction, direction) == direction;
    entry.directionHeld = same ? entry.directionHeld + 1 : 0;
    return Repeats(entry.directionHeld) ? direction : Point();
}

void Work(ScreenKeyboard& keyboard, const ControllerDevice& pad, const EnumArray<Buttons, bool>& before) {
    // Down now and not in the frame before, so a held button acts once.
    const auto pressed = [&](Buttons button) { return pad.ButtonState(button) && !before[button]; };
    Board board;
    if (const Point step = StepOf(pad); step != Point()) {
        board.Move(step);
    }
    if (pressed(Buttons::ShoulderLeft)) {
        keyboard.Press(KeyCode::LeftArrow);
    }
    if (pressed(Buttons::ShoulderRight)) {
        keyboard.Press(KeyCode::RightArrow);
    }
    if (pressed(Buttons::Action1)) {
        // The key belongs to `board`, which a press does not alter; what changes in `entry` shows
        // in the next board. Returning here keeps it to one press a frame.
        const Key& key = board.Selected();
        return Press(keyboard, key.command, key.label);
    }
    entry.eraseHeld = pressed(Buttons::Action3) ? 0 : entry.eraseHeld + 1;
    for (const Shortcut& shortcut : kShortcuts) {
        // Erasing is the one shortcut that repeats while held.
        const bool erasesOn = shortcut.command == Command::Erase && pad.ButtonState(shortcut.button);
        if (pressed(shortcut.button) || (erasesOn && Repeats(entry.eraseHeld))) {
            return Press(keyboard, shortcut.command, {});
        }
    }
}

// The sticks are not looked at, so one that leans a little neither brings up the keys nor keeps
// the pad from the game.
bool IsAtRest(const ControllerDevice& pad) {
    return std::ranges::none_of(pad.KeyState_, std::identity()) && pad.GetAxis(Axis::DPadXAxis) == 0 &&
           pad.GetAxis(Axis::DPadYAxis) == 0;
}

/// Keeps taps on the keys from what lies under them.
GUIInputRegionManager::Interceptor blocker;
/// The one that it is registered with. It goes when its user leaves.
const GUIInputRegionManager* blocked = nullptr;

void SetBlocking(bool blocking) {
    GUIInputRegionManager& regions = *GUIInputRegionManager::Instance;
    // Called every frame, but registers just once for each manager. `blocked` is compared and not
    // followed, as the old manager may be gone by the time a new one takes its place.
    if (blocking && blocked != &regions) {
        blocker = regions.RegisterPickingInterceptor(Cover);
        blocked = &regions;
    } else if (!blocking && blocked == &regions) {
        regions.UnregisterPickingInterceptor(blocker);
        blocked = nullptr;
    }
}

void DrawText(const ScreenKeyboard& keyboard, const Rectangle& field) {
    const ScreenKeys_Layout& layout = *ScreenKeys_Layout::Instance;
    constexpr float kInset = 10;
    const auto fit = [&](const std::string& text) {
        return Menus::ShortenStart(layout.Text, text, ToFloat(field.Width) - 3 * kInset);
    };
    const std::string text = keyboard.options.secure ? Menus::Stars(keyboard.text) : keyboard.text;
    const std::string shown = Main::WithCaret(text, "|", fit);
    // Measured on a fixed letter, so the line keeps its height whatever is typed, and also when
    // the text is empty.
    const float height = layout.Text.GetFont().MeasureString("A", layout.Text.Scale).Y;
    const Vector2 corner(ToFloat(field.X) + kInset, ToFloat(field.Center().Y) - height / 2);
    GUIString::DrawWithShadow(layout.Text, shown, corner);
}

/// What the finger or the mouse is on, whatever popup keeps the pointer from other buttons.
struct Tap {
    std::optional<Point> held;
    /// It was let go in this frame, where it had come down.
    std::optional<Point> done;
};

Tap FollowPointer() {
    const Cursor* cursor = XNAUIInputLayer::Instance->GetUICursor();
    Mouse::UpdateUICursorPoint();
    const Vector2 at = Mouse::GetUICursorPosition();
    const bool down = cursor != nullptr && cursor->Down;
    // Uses up the change from up to down, so this may run once a frame. If the pointer was down
    // from the start, `pressedAt` is empty and letting go reports no tap.
    const bool wasDown = std::exchange(entry.pointerDown, down);
    Tap tap;
    if (down) {
        entry.pressedAt = wasDown ? entry.pressedAt : at.ToPoint();
        entry.tapHeld = wasDown ? entry.tapHeld + 1 : 0;
        tap.held = entry.pressedAt;
    } else if (wasDown) {
        tap.done = std::exchange(entry.pressedAt, std::nullopt);
    }
    return tap;
}

/// The key that was clicked, if any.
const Key* DrawKeys(const Board& board) {
    const ScreenKeys_Layout& layout = *ScreenKeys_Layout::Instance;
    // Copies, because the place and size are overwritten for every key.
    TransactionButton_Layout plain = layout.Key;
    TransactionButton_Layout done = layout.Done;
    const Tap tap = FollowPointer();
    const Key* clicked = nullptr;
    for (const std::vector<Key>& row : board.rows) {
        for (const Key& key : row) {
            TransactionButton_Layout& button = key.command == Command::Done ? done : plain;
            button.Location = key.box.Location().ToVector2();
            button.overloadedSize = key.box.Size();
            float scale = button.Scale;
            const bool held = tap.held && key.box.Contains(*tap.held);
            GUITransactionButton::Draw(button, nullptr, key.label, false, scale, held);
            // Frame 0 is left out because a short tap erases when it is let go. A long hold erases
            // at frames 22, 28 and so on.
            const bool erasesOn = held && key.command == Command::Erase && entry.tapHeld > 0 && Repeats(entry.tapHeld);
            // Whoever has erased by holding the key lets go of it for nothing more.
            const bool counts = key.command != Command::Erase || entry.tapHeld < kRepeatDelay;
            if (erasesOn || (tap.done && counts && key.box.Contains(*tap.done))) {
                clicked = &key;
            }
        }
    }
    if (OnPad()) {
        const Rectangle& box = board.Selected().box;
        GUIPanel::DrawAtPosition(layout.Selected, box.Location().ToVector2(), box.Size(), true);
    }
    return clicked;
}

} // namespace

bool AreShown() {
    // The keyboard has to be asked for first, since that is what brings `entry.shown` up to date
    // for a new text.
    return OpenKeyboard() != nullptr && entry.shown;
}

void ExpectAddress() {
    expectsAddress = true;
}

bool Cover(Vector2 interfacePosition) {
    return AreShown() && Board().backing.Contains(ToInt(interfacePosition.X), ToInt(interfacePosition.Y));
}

int Top() {
    return AreShown() ? Board().backing.Top() : LayoutCalculator::ScreenSize().Y;
}

bool Take(const ControllerDevice& pad) {
    ScreenKeyboard* keyboard = OpenKeyboard();
    if (keyboard == nullptr && !workers.contains(&pad)) {
        return false;
    }
    // The press that asked for the text is none on its keys.
    const auto [worker, isNew] = workers.try_emplace(&pad);
    // Done before any return below, so that the next frame compares with this one. For a new pad
    // the old state is blank and goes unused.
    const EnumArray<Buttons, bool> before = std::exchange(worker->second, pad.KeyState_);
    if (keyboard == nullptr) {
        // After the text has closed the pad is kept until all its buttons are up, so the press
        // that closed it does not reach the game.
        if (IsAtRest(pad)) {
            workers.erase(worker);
        }
        return true;
    }
    if (isNew) {
        return true;
    }
    if (entry.shown) {
        Work(*keyboard, pad, before);
    } else if (!IsAtRest(pad)) {
        // The press that brings up the keys does nothing else; from the next frame on they are
        // worked by `Work`.
        entry.shown = !ScreenKeyboard::deviceShowsOwn;
    }
    return true;
}

void Draw() {
    if (!AreShown()) {
        SetBlocking(false);
        return;
    }
    ScreenKeyboard& keyboard = *ScreenKeyboard::Visible();
    const Board board;
    SetBlocking(true);
    // A gamepad's own pointer points at something else.
    blocker->Active = OnPad();
    const ScreenKeys_Layout& layout = *ScreenKeys_Layout::Instance;
    Main::spriteBatch->Begin(SpriteSortMode::Deferred, false, false);
    GUIInputRegionManager::Instance->RegisterInputRegion(board.backing);
    GUIPanel::DrawAtPosition(layout.Backing, board.backing.Location().ToVector2(), board.backing.Size());
    GUIPanel::DrawAtPosition(layout.Field, board.field.Location().ToVector2(), board.field.Size());
    DrawText(keyboard, board.field);
    const Key* clicked = DrawKeys(board);
    Main::spriteBatch->End();
    Main::FlushBatches();
    // For a finger or mouse it was off while the keys were drawn, as they lie in the very area
    // that `Cover` claims. It is on again for whatever lies beneath.
    blocker->Active = true;
    // Waits until the drawing is over, because a press changes `entry`, which `DrawKeys` still
    // reads for the chosen key, and may close the text.
    if (clicked != nullptr) {
        Press(keyboard, clicked->command, clicked->label);
    }
}

} // namespace sod::ScreenKeys
