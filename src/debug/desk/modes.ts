import { fm } from '../../framework';
import { T_GameMode } from '../../modules/shared/E_Game';
import { Msg_Protocol, Server } from '../../network';

interface Mode {
  name: string;
  /** Requests the data that the mode's own screen would have loaded, then calls `fight`. */
  start(fight: (mode: T_GameMode) => void): void;
}

/** Modes whose stage the tester does not choose. */
export const modes: readonly Mode[] = [
  { name: '无尽挑战', start: (fight) => fight(T_GameMode.Endless) },
  {
    name: '打龙试炼',
    start: (fight) =>
      Server.request(Msg_Protocol.DragonFight_DragonFightInfo, null, (info) => {
        Object.assign(fm.bossCtrl, { dragonId: info.DragonId, DragonInfo: info });
        fight(T_GameMode.Snake);
      }),
  },
  { name: '史莱姆大战', start: (fight) => fm.GameCtrl.requests.CS_Talent_TalentPage(() => fight(T_GameMode.Talent)) },
  { name: '僵尸狂潮', start: (fight) => fm.GameCtrl.requests.CS_Wave_Page(() => fight(T_GameMode.Pet)) },
  {
    name: '双人战斗',
    start: (fight) =>
      Server.request(Msg_Protocol.TeamBattle_GetTeamBattleInfo, null, ({ StageId }) => {
        fm.TeamCtrl.curStageId = StageId;
        Server.request(Msg_Protocol.TeamBattle_RandomTeam, null, (answer) => {
          fm.TeamCtrl.SC_TeamBattle_RandomTeam(answer);
          fight(T_GameMode.Team);
        });
      }),
  },
  {
    name: '竞技场',
    start: (fight) =>
      Server.request(Msg_Protocol.Pvp_GetOpponents, null, ({ rank_data: [opponent] }) => {
        fm.GameCtrl.opponent = opponent;
        fight(T_GameMode.Pvp);
      }),
  },
  // The requested page names the boss of the day.
  { name: '营地首领', start: (fight) => fm.campCtrl.CS_Guild_BossPage(() => fight(T_GameMode.Crusade)) },
];
