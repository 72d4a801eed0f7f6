import { E_CampPosition, E_GlobalConfigKey } from '../content/vocabulary';
import { hash } from './core/chance';
import { type Guild, newGuild, newMember } from './core/Guild';
import type { Player } from './core/Player';
import { setting } from './core/tables';

const firstId = 100_001;
const day = 86_400;
const names = (
  '龙与咖啡 月亮不睡 国王的早餐 小爪子联盟 猫头鹰夜班 锚地 一盏灯 松果银行 蘑菇观察站 雨天俱乐部 北风旅店 慢慢来 ' +
  '森林邮局 三只栗子 星星回收站 午后锻造铺 不迷路 云上种田 勇者食堂 打盹的狼 旧地图 冲就对了 蜂蜜骑士团 萤火虫'
).split(' ');
const notices = ['欢迎新朋友，每天记得捐献！', '晚上一起打首领。', '不强求，玩得开心就好。', ''];

/** Number of members: the first guild is the largest. Some simulated players stay without a guild and apply to guilds of players. */
const sizeOf = (i: number): number => 3 + Math.floor(24 / (i + 1));

/** Guilds of simulated players, who joined up to 60 days before the server opened. */
export function simulatedGuilds(people: readonly Player[], opened: number): Guild[] {
  const rest = people.filter((p) => p.sim && !p.guildId).sort((a, b) => hash(a.userId, 7) - hash(b.userId, 7));
  return names.map((name, i) => {
    const founding = {
      name,
      notice: notices[i % notices.length] ?? '',
      flag: 1 + (i % setting(E_GlobalConfigKey.CampFlagNum)),
      flag2: 1 + ((i * 5) % setting(E_GlobalConfigKey.CampFlagBgNum)),
      auto: i % 2 === 0,
    };
    const guild = newGuild(firstId + i, founding, opened);
    const members = rest.splice(0, sizeOf(i)).sort((a, b) => b.maxStage - a.maxStage);
    for (const [place, p] of members.entries()) {
      guild.members[p.userId] = newMember(positionAt(place), opened - Math.floor(hash(p.userId, 8) * 60 * day));
      p.guildId = guild.id;
    }
    return guild;
  });
}

function positionAt(place: number): E_CampPosition {
  if (!place) return E_CampPosition.Boss;
  if (place === 1) return E_CampPosition.SubBoss;
  return place < 5 ? E_CampPosition.JingYing : E_CampPosition.Normal;
}
