import type { UI_MonsterInfoItem } from '../../auto/GameDlgs/UI_MonsterInfoItem';
import { Cfg, type Extensible, type View } from '../../framework';
import { asMonsterEntry } from '../../modules/Common/asMonsterEntry';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

type Parts = 'lbl_name' | 'lbl_desc' | 'img_monster' | 'ctrl_weak' | 'ctrl_resistance' | 'list_weak' | 'list_resistance';
interface Card extends View, Pick<UI_MonsterInfoItem, Parts> {}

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
