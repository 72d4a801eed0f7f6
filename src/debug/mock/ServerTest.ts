import { Cfg, log } from '../../framework';
import type { TableName } from '../../framework/data/Cfg';
import { REQ } from '../../network/REQ';
import { answers, others } from './answers';

type Id = string | number;
type Rule = (body: object) => object | undefined;

/** Tables that the client can request, by request id. The number 4 and the text "4" are different ids. */
const tables = new Map<Id, TableName>([
  [REQ.CoreBullet, 'CoreBullet'],
  [REQ.CoreMoreLevel, 'CoreBulletLevel'],
  [REQ.SkillEntry, 'SkillEntry'],
  [REQ.SkillBase, 'CoreSkill'],
  [REQ.CoreBase, 'CoreBase'],
  [REQ.HeroBullet, 'HeroBullet'],
]);
const rules = new Map<Id, Rule>(Object.entries({ ...answers, ...others } as Record<string, Rule>));

/** Answers requests at once, in place of a game server. Saves nothing. */
export class ServerTest {
  static readonly I = new ServerTest();

  /** Unknown requests get undefined as answer. */
  request(id: Id, data: object | null | undefined, cb?: (answer: object | undefined) => void): void {
    log('发送假请求:', id, data);
    const table = tables.get(id);
    const answer = table ? this.GetTableData(table, data ?? {}) : rules.get(id)?.(data ?? {});
    cb?.(answer);
    log('请求结果', answer);
  }

  /** The row with this id, or all rows without an id. */
  GetTableData(table: TableName, { id }: { id?: Id }): object | undefined {
    const rows: readonly { Id: number }[] = Cfg.allArr(table);
    return id ? rows.find(({ Id }) => Id === Number(id)) : rows;
  }
}
