// Which types are drawn in a way of their own, and which get something on top of their body.
#include "render/npc/SpecialDraws.h"

#include "content/ids/NPCID.h"

namespace sod {

bool DrawNPCInItsOwnWay(NPCDraw& draw) {
    switch (draw.npc.type) {
    case NPCID::DukeFishron:
    case NPCID::Sharkron:
    case NPCID::Sharkron2:
        DrawSeaHunter(draw);
        return true;
    case NPCID::CultistBoss:
    case NPCID::CultistBossClone:
        DrawCultist(draw);
        return true;
    case NPCID::MoonLordHead:
    case NPCID::MoonLordHand:
    case NPCID::MoonLordCore:
    case NPCID::MoonLordFreeEye:
        DrawMoonBossPart(draw);
        return true;
    case NPCID::SiegeDerudadCrystal:
        DrawSiegeCrystal(draw);
        return true;
    case NPCID::SiegeLanePortal:
        DrawSiegePortal(draw);
        return true;
    case NPCID::SiegeZedid:
        DrawSiegeDragon(draw);
        return true;
    case NPCID::LunarTowerVortex:
    case NPCID::LunarTowerStardust:
    case NPCID::LunarTowerNebula:
    case NPCID::LunarTowerSolar:
        DrawCelestialPillar(draw);
        return true;
    case NPCID::StardustWormHead:
        DrawStardustWorm(draw);
        return true;
    case NPCID::SolarGoop:
    case NPCID::AncientLight:
        DrawTrailOfLight(draw);
        return true;
    case NPCID::PirateShip:
        DrawPirateShip(draw);
        return true;
    case NPCID::MartianSaucer:
    case NPCID::MartianSaucerTurret:
    case NPCID::MartianSaucerCannon:
    case NPCID::MartianSaucerCore:
        DrawSaucerPart(draw);
        return true;
    case NPCID::SolarDrakomireRider:
        DrawSolarRider(draw);
        return true;
    case NPCID::CursedHammer:
    case NPCID::EnchantedSword:
    case NPCID::CrimsonAxe:
        DrawFlyingWeapon(draw);
        return true;
    case NPCID::HallowBoss:
        DrawLightEmpress(draw);
        return true;
    case NPCID::QueenSlimeBoss:
        DrawQueenSlime(draw);
        return true;
    case NPCID::Ruruzediv:
        DrawDeerBoss(draw);
        return true;
    case NPCID::SiegeDarkMageT1:
    case NPCID::SiegeDarkMageT3:
    case NPCID::SiegeOgreT2:
    case NPCID::SiegeOgreT3:
        DrawBesieger(draw);
        return true;
    case NPCID::Corruptor:
        DrawCorruptorTrail(draw);
        return false;
    default:
        if (DrawWithAura(draw) || DrawOwnNPCBody(draw)) {
            return true;
        }
        DrawGhosts(draw);
        return false;
    }
}

void DrawNPCOverlays(NPCDraw& draw) {
    switch (draw.npc.type) {
    case NPCID::Golem:
    case NPCID::GolemHead:
    case NPCID::GolemHeadFree:
        DrawTempleBossGlow(draw);
        break;
    case NPCID::BrainScrambler:
    case NPCID::RayGunner:
    case NPCID::MartianOfficer:
    case NPCID::MartianWalker:
        DrawMartianGear(draw);
        break;
    case NPCID::Zazirurad:
    case NPCID::ZirarozodUdore:
    case NPCID::PrimeLaser:
    case NPCID::TheDestroyer:
    case NPCID::TheDestroyerBody:
    case NPCID::TheDestroyerTail:
    case NPCID::Probe:
        DrawMachineGlow(draw);
        break;
    default:
        if (!DrawWakeOverlay(draw)) {
            DrawGlowOverlay(draw);
        }
        break;
    }
}

} // namespace sod
