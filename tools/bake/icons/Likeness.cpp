#include "bake/icons/Likeness.h"

#include "bake/creatures/Sheets.h"
#include "bake/kit/IdNames.h"
#include "bake/mounts/MountFacts.h"
#include "bake/projectiles/Studio.h"
#include "content/ids/AllProjectiles.h"

#include <functional>

namespace sod::bake {
namespace {

using creatures::Puppet;

int LongerSide(const Canvas& picture) {
    return std::max({picture.width(), picture.height(), 1});
}

/// Draws at the scale that gives the wanted size. Outlines keep their thickness, so the first guess is a little off.
Canvas DrawnToSize(int side, const std::function<Canvas(double scale)>& draw) {
    constexpr int kGuesses = 3;
    double scale = 1;
    Canvas picture = draw(scale);
    for (int guess = 0; guess < kGuesses && LongerSide(picture) != side; ++guess) {
        scale *= static_cast<double>(side) / LongerSide(picture);
        picture = draw(scale);
    }
    return ShrunkToFit(picture, side);
}

const Entry& LineFor(const ArtBook& art, const char* catalogue, std::string_view name) {
    const Entry* line = art.Find(catalogue, name);
    if (line == nullptr) {
        throw BakeError("assets/art: no line in [" + std::string(catalogue) + "] for " + std::string(name));
    }
    return *line;
}

/// Lays one square on another, middle on middle.
Canvas OnTop(const Canvas& below, const Canvas& above) {
    const int side = std::max(below.width(), above.width());
    const int margin = (side - below.width()) / 2;
    Canvas whole = below.Cropped(-margin, -margin, side, side);
    whole.Draw(above, (side - above.width()) / 2, (side - above.height()) / 2);
    return whole;
}

} // namespace

Canvas PaintCreature(const ArtBook& art, int type, int side, std::string_view piece) {
    const creatures::CreatureFacts facts = creatures::FactsOfCreature(type);
    const Entry& look = LineFor(art, "creatures", NpcName(type));
    return DrawnToSize(side, [&](double scale) {
        Puppet puppet(art, look, NpcName(type));
        puppet.FitTo(facts.width / 2.0, facts.height / 2.0);
        puppet.Resize(scale);
        return puppet.Still(facts.frames, piece);
    });
}

Canvas PaintCompanion(const ArtBook& art, int projectile, int side) {
    const projectiles::Studio studio(art);
    const std::string_view name = ProjectileName(projectile);
    const Entry& line = LineFor(art, "projectiles", name);
    const projectiles::ProjectileFacts facts = projectiles::FactsOfProjectile(projectile);
    return DrawnToSize(side, [&](double scale) {
        projectiles::ProjectileFacts scaled = facts;
        scaled.width = static_cast<int>(facts.width * scale);
        scaled.height = static_cast<int>(facts.height * scale);
        scaled.headroom = 0;
        return studio.Frames(line, name, scaled).front().Trimmed();
    });
}

int ProjectileNamed(std::string_view name) {
    for (int type = 1; type < ProjectileID::Count; ++type) {
        if (ProjectileName(type) == name) {
            return type;
        }
    }
    return 0;
}

Canvas PaintMount(const ArtBook& art, std::string_view mount, int side) {
    return DrawnToSize(side, [&](double scale) {
        Canvas whole;
        for (const Entry& line : art.Catalogue("mounts")) {
            if (line.Word(0) != mount) {
                continue;
            }
            Entry look = line;
            look.words.erase(look.words.begin());
            Puppet puppet(art, look, mount);
            puppet.Resize(scale);
            const int count = line.Number("rows", mounts::FactsOfMount(mount, line).frames);
            whole = OnTop(whole, puppet.Frames(count, line.Text("piece")).front());
        }
        return whole.Trimmed();
    });
}

} // namespace sod::bake
