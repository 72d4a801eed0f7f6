import type { ElementResistanceRow } from '../../auto/tables';
import { instantiate } from '../../engine';
import { Cfg } from '../../framework';
import { GameData } from '../data/GameData';
import { BuffIcon } from './BuffIcon';
import type { NodeUI } from './NodeUI';

/** Icons of a boss's resistances and buffs. Only one text is open at a time. */
export class BuffRow {
  #icons: BuffIcon[] = [];

  constructor(private readonly signs: NodeUI) {}

  addBuffStatus(list: readonly { data: ElementResistanceRow; value: number }[]): void {
    this.#clear();
    for (const buff of list) {
      const icon = this.#add();
      icon.init(buff, this.signs.layoutClose, () => this.#closeTexts(icon));
    }
    this.close();
  }

  /** Shows the buffs of the boss trial. */
  addBossBuffStatus(): void {
    this.#clear();
    for (const [index, id] of (GameData.I.BossData?.BTMonsterCfg?.Buff ?? []).entries()) {
      const row = Cfg.get('BossBuff', id);
      if (!row) continue;
      const icon = this.#add();
      icon.initBoss(index, row.Desc, this.signs.layoutClose, () => this.#closeTexts(icon));
    }
    this.close();
  }

  close(): void {
    this.signs.layoutClose.active = false;
    this.#closeTexts();
  }

  #closeTexts(except?: BuffIcon): void {
    for (const icon of this.#icons) if (icon !== except) icon.btnHideNodeTxt();
  }

  #clear(): void {
    for (const { node } of this.#icons) node.destroy();
    this.#icons = [];
  }

  #add(): BuffIcon {
    const node = instantiate(this.signs.buffIcon);
    this.signs.layoutBuff.addChild(node);
    const icon = node.requireComponent(BuffIcon);
    this.#icons.push(icon);
    return icon;
  }
}
