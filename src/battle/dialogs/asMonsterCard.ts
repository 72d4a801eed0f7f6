import type { UI_MonsterInfoItem } from '../../auto/GameDlgs/UI_MonsterInfoItem';
import { Cfg, type Extensible } from '../../framework';
import { asMonsterEntry, type MonsterEntry } from '../../modules/Common/asMonsterEntry';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

interface Card extends MonsterEntry, Pick<UI_MonsterInfoItem, 'img_monster'> {}

/** Turns a component into the codex entry of a monster, with its picture. */
export function asMonsterCard<Base extends Extensible<Card>>(Base: Base) {
  return class extends asMonsterEntry(Base) {
    showMonster(avatar: number): void {
      const row = Cfg.get('Pokedex', avatar);
      if (!row) return;
      this.img_monster.url = RemoteUtil.getMonsterLibIcon(avatar);
      this.showEntry(row);
    }
  };
}
