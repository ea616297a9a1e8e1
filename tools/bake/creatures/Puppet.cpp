#include "bake/creatures/Puppet.h"

#include <charconv>
#include <cmath>

namespace sod::bake::creatures {
namespace {

/// Where a creature's feet are in the pose that worn sprites are placed in.
constexpr Vec kFeetInPose{10, 26};
constexpr int kRampSlots = 5;

constexpr std::pair<std::string_view, Shape> kShapes[] = {{"oval", Shape::Oval},    {"rect", Shape::Rect},
                                                          {"poly", Shape::Polygon}, {"limb", Shape::Limb},
                                                          {"dot", Shape::Dot},      {"eye", Shape::Eye}};

const std::vector<Entry>& PlanNamed(const ArtBook& art, const std::string& name) {
    return art.Catalogue("plan." + name);
}

/// The words of a line that are numbers.
std::vector<double> NumbersIn(const std::vector<std::string>& words) {
    std::vector<double> numbers;
    for (const std::string& word : words) {
        double number = 0;
        if (std::from_chars(word.data(), word.data() + word.size(), number).ptr == word.data() + word.size()) {
            numbers.push_back(number);
        }
    }
    return numbers;
}

double Channel(const Pose& pose, std::string_view name) {
    const auto found = pose.find(name);
    return found == pose.end() ? 0 : found->second;
}

/// A sum like "10,30step,-90arm": each term a number, times a channel if it names one.
double Amount(const Entry& part, std::string_view key, const Pose& pose) {
    double sum = 0;
    for (const std::string& term : Split(part.Text(key), ',')) {
        double factor = 0;
        const char* end = term.data() + term.size();
        const std::string_view channel{std::from_chars(term.data(), end, factor).ptr, end};
        sum += factor * (channel.empty() ? 1 : Channel(pose, channel));
    }
    return sum;
}

/// A part turns and stretches about its `at`, else about `pivot`, and then moves by whole pixels.
Transform MotionOf(const Entry& part, const Pose& pose, Vec pivot) {
    if (part.options.empty()) {
        return {};
    }
    if (const std::vector<double> at = NumbersIn(Split(part.Text("at"), ',')); at.size() == 2) {
        pivot = {at[0], at[1]};
    }
    const auto stretch = [&](std::string_view key) {
        const double factor = 1 + (Amount(part, key, pose) + Amount(part, "grow", pose)) / 100;
        return std::abs(factor) < 0.1 ? 0.1 : factor;
    };
    const Vec shift{std::round(Amount(part, "dx", pose)), std::round(Amount(part, "dy", pose))};
    return Transform::Move({pivot.x + shift.x, pivot.y + shift.y}) * Transform::Turn(Amount(part, "turn", pose)) *
           Transform::Scale(stretch("sx"), stretch("sy")) * Transform::Move({-pivot.x, -pivot.y});
}

Vec PivotOf(const Entry& part, const std::vector<double>& numbers) {
    const std::size_t first = part.name == "limb" ? 2 : 0;
    return numbers.size() < first + 2 ? Vec{} : Vec{numbers[first], numbers[first + 1]};
}

Finish FinishOf(const Entry& part) {
    return part.HasWord("join")   ? Finish::Join
           : part.HasWord("mark") ? Finish::Mark
           : part.HasWord("flat") ? Finish::Flat
                                  : Finish::Body;
}

} // namespace

/// Turns the lines of a plan into the strokes of one frame.
class Puppet::Assembly {
public:
    /// What a plan inherits from the line that includes it.
    struct Setting {
        Transform place;
        std::vector<Ramp> ramps;
        bool wanted = true;
    };

    Assembly(const Puppet& puppet, const Pose& pose, std::string_view piece)
        : puppet_(puppet), art_(puppet.art_), pose_(pose), piece_(piece) {}

    void AddPlan(const std::string& name, const Setting& setting) {
        Setting whole = setting;
        Setting leader = setting;
        for (const Entry& part : PlanNamed(art_, name)) {
            if (part.name == "body") {
                whole.place = whole.place * MotionOf(part, pose_, {});
                continue;
            }
            const std::vector<double> numbers = NumbersIn(part.words);
            const bool follows = part.HasWord("with");
            Setting own = follows ? leader : whole;
            own.place = own.place * MotionOf(part, pose_, PivotOf(part, numbers));
            own.wanted = own.wanted || part.Text("piece") == piece_;
            if (!follows) {
                leader = own;
            }
            if (IsShown(part)) {
                AddCopies(part, numbers, own, whole.place);
            }
        }
    }

    std::vector<Stroke> Take() { return std::move(strokes_); }

private:
    bool IsShown(const Entry& part) const {
        return (!part.Has("if") || Channel(pose_, part.Text("if")) > 0.01) &&
               (!part.Has("unless") || Channel(pose_, part.Text("unless")) <= 0.01);
    }

    /// "a" to "e" are the creature's ramps. With ".shade" after it, a ramp is that one shade throughout.
    Ramp RampOf(std::string_view word, const Setting& setting, const Entry& part) const {
        const std::string_view name = word.substr(0, word.find('.'));
        Ramp ramp =
            name.size() == 1 ? setting.ramps.at(static_cast<std::size_t>(name[0] - 'a')) : art_.RampOf(name, part);
        if (name.size() < word.size()) {
            ramp.shades.fill(ramp[word.back() - '0']);
        }
        return part.HasWord("far") ? ramp.Tinted(ramp[kOutline], 30) : ramp;
    }

    /// The part, its mirror image and its copies in a ring about the plan's origin.
    void AddCopies(const Entry& part, const std::vector<double>& numbers, Setting setting, const Transform& origin) {
        const Transform local = origin.Inverse() * setting.place;
        const int ring = part.Number("ring", 1);
        bool isCopy = false;
        for (int step = 0; step < ring; ++step) {
            for (int side = 1; side >= (part.HasWord("mirror") ? -1 : 1); side -= 2) {
                setting.place = origin * Transform::Turn(360.0 * step / ring) * Transform::Scale(side, 1) * local;
                if (part.name == "use" || part.name == "slot") {
                    AddInclusions(part, numbers, setting);
                } else if (setting.wanted) {
                    AddShape(part, numbers, setting, isCopy);
                }
                isCopy = true;
            }
        }
    }

    void AddShape(const Entry& part, const std::vector<double>& numbers, const Setting& setting, bool isCopy) {
        const auto shape = std::ranges::find(kShapes, part.name, &std::pair<std::string_view, Shape>::first);
        if (shape == std::end(kShapes) || numbers.size() < (part.name == "limb" ? 6 : 4) || numbers.size() % 2 != 0) {
            part.Fail("not a part");
        }
        const Finish finish = FinishOf(part);
        strokes_.push_back({.shape = shape->second,
                            .finish = isCopy && finish == Finish::Body ? Finish::Join : finish,
                            .numbers = numbers,
                            .ramp = RampOf(part.Word(0), setting, part),
                            .soft = part.HasWord("soft"),
                            .place = setting.place});
    }

    /// A list like "tophat:black:red,beard": plans or sprites, each with ramps in place of the first few.
    void AddInclusions(const Entry& part, const std::vector<double>& numbers, const Setting& setting) {
        const std::string list = part.name == "use" ? part.Word(0) : puppet_.Option(part.Word(0), part.Text("or"));
        for (const std::string& item : Split(list, ',')) {
            const std::vector<std::string> words = Split(item, ':');
            std::vector<Ramp> given;
            for (const std::string& word : Split(part.Text("ramps"), ':')) {
                given.push_back(RampOf(word, setting, part));
            }
            given.resize(std::max(given.size(), words.size() - 1));
            for (std::size_t index = 1; index < words.size(); ++index) {
                given[index - 1] = RampOf(words[index], setting, puppet_.look_);
            }

            Setting inner = setting;
            inner.place = inner.place * Transform::Move(PivotOf(part, numbers));
            if (art_.HasSprite(words[0])) {
                AddSprite(words[0], given, inner);
            } else if (words[0] != "none") {
                std::ranges::copy(given, inner.ramps.begin());
                AddPlan(words[0], inner);
            }
        }
    }

    /// Sprites are drawn as the player's are: facing right, at their `left` and `top` in a pose.
    void AddSprite(const std::string& name, const std::vector<Ramp>& ramps, const Setting& setting) {
        if (!setting.wanted) {
            return;
        }
        const Entry& header = art_.SpriteOf(name).header;
        const Canvas painted = art_.Paint(name, ramps);
        auto picture = std::make_shared<Canvas>(painted.width() + 2, painted.height() + 2);
        picture->Draw(painted, 1, 1);
        const auto hasOutline = [](const std::string& row) { return row.find('0') != std::string::npos; };
        if (header.Has("rim") || std::ranges::none_of(art_.SpriteOf(name).rows, hasOutline)) {
            picture->OutlineInOwnShades();
        }
        strokes_.push_back(
            {.shape = Shape::Picture,
             .numbers = {header.Number("left", 0) - 1 - kFeetInPose.x, header.Number("top", 0) - 1 - kFeetInPose.y},
             .place = setting.place * Transform::Scale(-1, 1),
             .picture = std::move(picture)});
    }

    const Puppet& puppet_;
    const ArtBook& art_;
    const Pose& pose_;
    std::string_view piece_;
    std::vector<Stroke> strokes_;
};

Puppet::Puppet(const ArtBook& art, const Entry& look, std::string_view name) : art_(art), look_(look) {
    const std::vector<Entry>& plan = PlanNamed(art, look.Word(0));
    if (plan.empty() || plan.front().name != "body") {
        look.Fail("no plan of that name that begins with a body line");
    }
    body_ = &plan.front();

    std::vector<std::string> colors = Split(body_->Text("ramps"), ':');
    colors.resize(kRampSlots, "gray");
    for (int slot = 0; slot < kRampSlots; ++slot) {
        std::string color = slot + 1 < look.WordCount() ? look.Word(slot + 1) : "-";
        if (color == "?") {
            const Entry* hue = art.Find("hues", name);
            color = hue != nullptr ? hue->Word(0) : "-";
        }
        ramps_.push_back(art.RampOf(color == "-" ? colors[static_cast<std::size_t>(slot)] : color, look));
    }
    scale_ = look.Number("size", 100) / 100.0;
}

std::string Puppet::Option(std::string_view key, std::string_view fallback) const {
    return look_.Text(key, body_->Text(key, fallback));
}

int Puppet::Number(std::string_view key, int fallback) const {
    return look_.Number(key, body_->Number(key, fallback));
}

void Puppet::FitTo(double width, double height) {
    if (const std::vector<double> box = NumbersIn(body_->words); box.size() == 2 && !look_.Has("size")) {
        scale_ = std::sqrt(width * height / (box[0] * box[1]));
    }
}

std::vector<Pose> Puppet::Poses(int count) const {
    return PosesOf(art_, look_, Option("frames", "loop"), Option("posture"), count);
}

std::vector<Stroke> Puppet::Strokes(const Pose& pose, std::string_view piece) const {
    const Transform place = Transform::Scale(Option("faces") == "right" ? -scale_ : scale_, scale_) *
                            Transform::Turn(look_.Number("turn", 0));
    Assembly assembly(*this, pose, piece);
    assembly.AddPlan(look_.Word(0), {place, ramps_, piece.empty()});
    return assembly.Take();
}

std::vector<Canvas> Puppet::Frames(int count, std::string_view piece) const {
    std::vector<std::vector<Stroke>> drawings;
    int reach = 0;
    for (const Pose& pose : Poses(count)) {
        drawings.push_back(Strokes(pose, piece));
        reach = std::max(reach, Reach(drawings.back()));
    }

    std::vector<Canvas> frames;
    for (const std::vector<Stroke>& strokes : drawings) {
        frames.push_back(PaintStrokes(strokes, reach));
    }
    return frames;
}

Canvas Puppet::Still(int count, std::string_view piece) const {
    const std::vector<Stroke> strokes = Strokes(Poses(count).front(), piece);
    return strokes.empty() ? Canvas() : PaintStrokes(strokes, Reach(strokes)).Trimmed();
}

} // namespace sod::bake::creatures
