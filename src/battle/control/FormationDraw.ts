import { E_MonsterType } from '../../../content/enums';
import { Cfg, fm } from '../../framework';
import type { MonsterConfig } from '../contracts';
import { weightedRandom } from '../manager/chance';
import type { GameCtrl } from './GameCtrl';

/** Monster wanted for a place of a formation. */
interface Wish {
  /** Avatar or number in the formation's text. */
  avatar: number;
  /** Type and size of the monsters to choose from. */
  kind?: number;
  body?: number;
}

const WEIGHT = 100;
/** Weight of slimes that replace a slime. */
const SLIME_WEIGHT = 9999;

const bodyOf = (avatar: number): number => Cfg.get('Pokedex', avatar, true)?.BodyType || 1;

/** For players with server flag 1 or 2, avatars 100 to 104 count as slimes. */
const isSlime = (avatar: number): boolean => [1, 2].includes(fm.userCtrl.ServerFlag) && avatar >= 100 && avatar <= 104;

/** Chooses the monsters of a formation. Its texts name avatars ("101"), kinds ("G-2", "J-1") and props ("P-3"). */
export class FormationDraw {
  constructor(private readonly ctrl: GameCtrl) {}

  /** Monster ids; texts of props stay as they are. Places with the same text get the same monster. */
  getMonsterByAvatarId(line: number, texts: readonly string[]): (number | string | undefined)[] {
    const { monsters } = this.ctrl;
    const { isEndless } = this.ctrl.mode;
    const ofLine = isEndless ? [] : monsters.getMonsterData(line).flatMap(([id]) => monsters.getMonsterById(id) ?? []);
    const ofLevel = isEndless ? monsters.EndlessMonsterArr : monsters.getAllLevelMonsterArr();
    const drawn = new Set<number>();
    const chosen = new Map<string, number | undefined>();
    for (const text of texts) if (!text.includes('P')) chosen.set(text, this.#choose(text, ofLine, ofLevel, drawn));
    return texts.map((text) => (text.includes('P') ? text : chosen.get(text)));
  }

  /** "G-2" is 2 of type "G"; a plain number has no type. */
  getAvatarData(text: string): { type?: string; id: number } | undefined {
    if (!text) return undefined;
    const [type, id] = text.split('-');
    return id === undefined ? { id: Number(type) } : { type, id: Number(id) };
  }

  #choose(text: string, ofLine: MonsterConfig[], ofLevel: MonsterConfig[], drawn: Set<number>): number | undefined {
    const { type, id = 0 } = this.getAvatarData(text) ?? {};
    if (!type) {
      const same = [...ofLine, ...ofLevel].find(({ Avatar }) => Avatar === id);
      if (same) return same.Id;
    }
    if (this.ctrl.mode.isEndless) return undefined;
    if (type === 'G') {
      const monster = this.ctrl.monsters.getLevelMonster(id);
      if (monster?.Type === E_MonsterType.Minor) return monster.Id;
    }
    const choice = weightedRandom(this.#candidates(this.#wish(id, type), ofLine, ofLevel, drawn));
    if (choice !== undefined) drawn.add(choice);
    return choice;
  }

  #wish(id: number, type?: string): Wish {
    if (type === 'G') return { avatar: id, kind: E_MonsterType.Minor, body: 1 };
    if (type === 'J') return { avatar: id, kind: E_MonsterType.Elite, body: id };
    return { avatar: id, kind: Cfg.get('Pokedex', id, true)?.Type, body: bodyOf(id) };
  }

  /** Pairs of id and weight. Monsters already in the formation have half the weight. */
  #candidates({ avatar, kind, body }: Wish, ofLine: MonsterConfig[], ofLevel: MonsterConfig[], drawn: Set<number>): [number, number][] {
    const isAlike = (monster: MonsterConfig): boolean => monster.Type === kind && bodyOf(monster.Avatar) === body;
    const alike = [ofLine.filter(isAlike), ofLevel.filter(isAlike), ofLevel.filter(({ Type }) => Type === kind)].find(
      (list) => list.length,
    );
    const list = alike ?? (ofLine.length ? ofLine : ofLevel);
    return list.map(({ Id, Avatar }) => {
      const weight = alike && isSlime(avatar) && isSlime(Avatar) ? SLIME_WEIGHT : WEIGHT;
      return [Id, drawn.has(Id) ? Math.round(weight / 2) : weight];
    });
  }
}
