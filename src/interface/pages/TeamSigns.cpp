/*
 * Cuts the team pictures out of two sheets of the player-versus-player textures. Stance and Flag
 * each return a sign with a plain and a highlighted frame of one sheet, and Draw paints the plain
 * one.
 */
#include "interface/pages/TeamSigns.h"

#include "content/assets/SpriteSheets.h"
#include "content/assets/TextureAssets.h"
#include "content/localization/Language.h"
#include "framework/graphics/SpriteBatch.h"
#include "game/state/Drawing.h"

namespace sod {
namespace {

constexpr int kStanceSheet = 0;
constexpr int kFlagSheet = 3;
constexpr int kTeams = 6;

} // namespace

// Each stance owns two neighbouring columns, plain then highlighted, with a row per team: a
// fighter of team 4 gets columns 2 and 3 of row 4.
TeamSign TeamSign::Stance(bool fights, int team) {
    constexpr int kColumns = 4;
    Texture2D& sheet = Deref(TextureAssets::Pvp[kStanceSheet].Value());
    const int column = fights ? 2 : 0;
    return {&sheet, Utils::Frame(sheet, kColumns, kTeams, column, team),
            Utils::Frame(sheet, kColumns, kTeams, column + 1, team)};
}

TeamSign TeamSign::Flag(int team) {
    Texture2D& sheet = Deref(TextureAssets::Pvp[kFlagSheet].Value());
    return {&sheet, Utils::Frame(sheet, kTeams, 2, team, 0), Utils::Frame(sheet, kTeams, 2, team, 1)};
}

// Teams count from 0 but their texts from 1, so team 0 reads PVPTeam1.
std::string TeamSign::Name(int team) {
    return Language::GetTextValue(fmt::format("ControllerMappings.PVPTeam{}", team + 1));
}

void TeamSign::Draw(Vector2 position, float scale) const {
    Main::spriteBatch->Draw(sheet, position, frame, Color::White, 0, Vector2::Zero, scale);
}

} // namespace sod
