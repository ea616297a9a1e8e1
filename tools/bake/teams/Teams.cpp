// The signs of the team page: a shield for peace, swords for fights, and each team's flag.
#include "bake/kit/Family.h"

namespace sod::bake {
namespace {

constexpr int kCell = 16;

Canvas Sign(const ArtBook& art, const char* name, const Ramp& team, bool highlighted) {
    const Canvas picture = art.Paint(name, {team});
    Canvas cell(kCell, kCell);
    cell.Draw(picture, (kCell - picture.width()) / 2, (kCell - picture.height()) / 2);
    cell.OutlineInOwnShades();
    if (highlighted) {
        cell.Outline(art.RampOf("gold")[kLight]);
    }
    return cell;
}

void BakeTeams(Tray& tray) {
    const ArtBook& art = tray.art();
    const std::vector<Entry>& teams = art.Catalogue("teams.ramps");
    const int count = static_cast<int>(teams.size());
    Canvas stances(4 * kCell, count * kCell);
    Canvas flags(count * kCell, 2 * kCell);
    for (int team = 0; team < count; ++team) {
        const Ramp colours = art.RampOf(teams[static_cast<std::size_t>(team)].name);
        for (int lit = 0; lit < 2; ++lit) {
            stances.Draw(Sign(art, "teams.peace", colours, lit == 1), lit * kCell, team * kCell);
            stances.Draw(Sign(art, "teams.fight", colours, lit == 1), (2 + lit) * kCell, team * kCell);
            flags.Draw(Sign(art, "teams.flag", colours, lit == 1), team * kCell, lit * kCell);
        }
    }
    tray.Add("UI/PVP_0", stances);
    tray.Add("UI/PVP_3", flags);
    // The game's table of textures holds three more, which nothing shows.
    for (const char* spare : {"UI/PVP_1", "UI/PVP_2", "Team"}) {
        tray.Alias(spare, "UI/PVP_3");
    }
}

const FamilyRegistration kTeams{{.name = "teams", .bake = BakeTeams}};

} // namespace
} // namespace sod::bake
