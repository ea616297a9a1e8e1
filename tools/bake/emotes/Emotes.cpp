// The pictures in the speech bubbles of players and residents, and the bubble itself.
#include "bake/creatures/Portraits.h"
#include "bake/icons/ItemIcon.h"

namespace sod::bake {
namespace {

constexpr int kColumns = 8;
// The first row holds the bubbles and each other row four emotes of two frames, so the sheet has
// room for numbers 0 to 151.
constexpr int kRows = 39;
constexpr int kCellWidth = 20;
constexpr int kCellHeight = 18;
/// The space inside the bubble, and its middle.
constexpr int kPictureWidth = 15;
constexpr int kPictureHeight = 11;
constexpr Spot kMiddle{10, 8};

// Each line of the list becomes a pair of its name as text, which is the key into the catalogue,
// and its number.
constexpr std::pair<std::string_view, int> kEmotes[] = {
#define SOD_ID(name, value) {#name, value},
#include "content/ids/lists/Emotes.inc"
#undef SOD_ID
};

/// Paints what a line of the catalogue names.
class Painter {
public:
    // Keeps a reference to the art book, which must outlive the painter.
    explicit Painter(const ArtBook& art) : art_(art), portraits_(art) {}

    /// The two frames: the second is a little higher, unless the line has a picture of its own for it.
    std::pair<Canvas, Canvas> Frames(const Entry& line) const {
        const Canvas first = Picture(line, line.Word(0), line.Word(1));
        if (line.Has("then")) {
            return {first, Picture(line, line.Word(0), line.Text("then"))};
        }
        // Both are the same picture here; BakeEmotes lifts the second when it places it.
        return {first, first};
    }

private:
    // The first word chooses who paints the subject. Any word but the three tested here leads to a
    // plain sprite, coloured by the line's remaining words.
    Canvas Picture(const Entry& line, std::string_view kind, std::string_view subject) const {
        Canvas picture = kind == "item" ? portraits_.Item(line, subject)
                         : kind == "creature"
                             ? portraits_.Creature(line, subject, {kPictureWidth - 2, kPictureHeight - 1})
                         : kind == "face" ? Face(line, subject)
                                          : Outlined(art_.Paint(subject, RampsOf(line)));
        // Empty margins are trimmed first, so that they don't count towards the size, which is 12
        // unless the line gives another.
        picture = ShrunkToFit(picture.Trimmed(), line.Number("size", kPictureHeight + 1));
        if (line.Has("badge")) {
            // A badge is written as sign and ramp with a colon between them: "x:pink" paints
            // "emblem.x" in pink. Without the colon, at(1) throws.
            const std::vector<std::string> badge = creatures::Split(line.Text("badge"), ':');
            const Canvas sign = Outlined(art_.Paint("emblem." + badge.at(0), {art_.RampOf(badge.at(1), line)}));
            Canvas both(kPictureWidth, kPictureHeight + 1);
            DrawCentred(both, picture, {6, 5});
            // Drawn after the picture, the sign covers its lower right, as its middle lies 5 to
            // the right and 3 down.
            DrawCentred(both, sign, {11, 8});
            return both.Trimmed();
        }
        return picture;
    }

    // Ramps start at the third word, after the kind and the subject, and keep the line's order.
    // The list is empty if there are no more words.
    std::vector<Ramp> RampsOf(const Entry& line) const {
        std::vector<Ramp> ramps;
        for (int word = 2; word < line.WordCount(); ++word) {
            ramps.push_back(art_.RampOf(line.Word(word), line));
        }
        return ramps;
    }

    /// A round face with the features of a mood.
    Canvas Face(const Entry& line, std::string_view mood) const {
        constexpr int kSide = 11;
        const Ramp skin = art_.RampOf(line.WordCount() > 2 ? line.Word(2) : "yellow", line);
        Canvas face(kSide, kSide);
        face.Oval(0, 0, kSide, kSide, skin[kBase]);
        face.ShadeAsBody(skin);
        face.OutlineInOwnShades();
        // The features come last, so that neither the shading nor the outline changes them.
        face.Draw(art_.Paint("mood." + std::string(mood)), 1, 2);
        return face;
    }

    const ArtBook& art_;
    Portraits portraits_;
};

/// A line around the bubble, one pixel larger than it on every side.
Canvas Border(const Canvas& bubble) {
    // The bubble's pixel (0, 0) lies at (1, 1) here, hence the -1 below. Filled is also asked
    // about pixels up to two outside the bubble, and these have to count as empty. Only the four
    // direct neighbours count, so the line does not fill in diagonal corners.
    return Painted(kCellWidth + 2, kCellHeight + 2, [&bubble](int x, int y) {
        const auto filled = [&](int right, int down) { return bubble.Filled(x - 1 + right, y - 1 + down); };
        const bool beside = filled(-1, 0) || filled(1, 0) || filled(0, -1) || filled(0, 1);
        return beside && !filled(0, 0) ? kWhite : kClear;
    });
}

void BakeEmotes(Tray& tray) {
    const ArtBook& art = tray.art();
    const Painter painter(art);
    Canvas sheet(kColumns * kCellWidth, kRows * kCellHeight);
    const auto draw = [&sheet](const Canvas& picture, int column, int row, Spot middle) {
        DrawCentred(sheet, picture, {column * kCellWidth + middle.x, row * kCellHeight + middle.y});
    };
    sheet.Draw(art.Paint("bubble.closed"), 0, 0);
    sheet.Draw(art.Paint("bubble.open"), kCellWidth, 0);
    for (const auto& [name, emote] : kEmotes) {
        // A negative number has no cell on the sheet.
        if (emote < 0) {
            continue;
        }
        const Entry* line = art.Find("emotes", name);
        if (line == nullptr) {
            // A missing line stops the bake instead of leaving an empty cell.
            throw BakeError("no line in [emotes] for " + std::string(name));
        }
        const auto [first, second] = painter.Frames(*line);
        // Emote 6 gets column 12 % 8 = 4 and row 6 / 4 + 1 = 2, with its second frame in column 5.
        // The 1 skips the row of the bubbles.
        const int column = emote * 2 % kColumns;
        const int row = emote / 4 + 1;
        draw(first, column, row, kMiddle);
        // A repeated picture is centred at height 7 instead of 8, so that it seems to hop; one
        // drawn for the second frame stays level.
        draw(second, column + 1, row, line->Has("then") ? kMiddle : Spot{kMiddle.x, kMiddle.y - 1});
    }
    tray.Add("Extra_48", sheet);
    tray.Add("UI/EmoteBubbleBorder", Border(art.Paint("bubble.open")));
}

const FamilyRegistration kEmoteFamily{{.name = "emotes", .bake = BakeEmotes, .inputs = kIconInputs}};

} // namespace
} // namespace sod::bake
