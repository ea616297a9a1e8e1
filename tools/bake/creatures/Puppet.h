// A body plan in the colours and trimmings of one creature. docs/creature-art.md describes the text.
#pragma once

#include "bake/creatures/Poses.h"
#include "bake/creatures/Stroke.h"

namespace sod::bake::creatures {

class Puppet {
public:
    /// `look` names the plan and then its ramps; `name` decides those given as "?".
    Puppet(const ArtBook& art, const Entry& look, std::string_view name);

    /// An option of the look, else of the plan's `body` line.
    std::string Option(std::string_view key, std::string_view fallback = {}) const;
    int Number(std::string_view key, int fallback) const;

    /// Enlarges the plan from the box that it was drawn for to this one, in art pixels.
    void FitTo(double width, double height);
    void Resize(double factor) { scale_ *= factor; }

    /// Equal squares whose centre is the origin. A `piece` keeps only the parts named so.
    std::vector<Canvas> Frames(int count, std::string_view piece = {}) const;
    /// The first of `count` frames, trimmed. A `piece` keeps only the parts named so, which may be none.
    Canvas Still(int count, std::string_view piece = {}) const;

private:
    class Assembly;

    std::vector<Pose> Poses(int count) const;
    std::vector<Stroke> Strokes(const Pose& pose, std::string_view piece) const;

    const ArtBook& art_;
    const Entry& look_;
    const Entry* body_;
    std::vector<Ramp> ramps_;
    double scale_ = 1;
};

} // namespace sod::bake::creatures
