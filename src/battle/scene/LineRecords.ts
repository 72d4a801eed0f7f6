import { WHOLE } from '../../../content/units';
import { fm, log } from '../../framework';
import type { EndlessLineRecord, EventRecord, FormationRecord, LineRecord, PropEntry } from '../contracts';
import type { Strength } from '../modes/Mode';
import type { Game } from './Game';

/** Data of the lines. Each line is drawn once and then kept. */
export class LineRecords {
  readonly #lines = new Map<number, LineRecord>();
  readonly #endless = new Map<number, EndlessLineRecord>();

  constructor(private readonly game: Game) {}

  /** Fetches the lines from `first` to before `end`. */
  getAreaDatas(first: number, end: number): void {
    if (!this.game.mode.hasLines) return;
    for (let line = first; line < end; line++) this.#fetch(line);
  }

  /** An `E_AreaMode`. */
  getAreaMode(line: number): number | undefined {
    return this.#lines.get(line)?.mode;
  }

  getMonsPoolByLine(line: number): LineRecord['monterDatas'] {
    return this.#lines.get(line)?.monterDatas ?? [];
  }

  getEndlessLine(line: number): EndlessLineRecord | undefined {
    return this.#endless.get(line);
  }

  getDensityLine(line: number): number {
    return this.#lines.get(line)?.density ?? 0;
  }

  getEventLine(line: number): EventRecord[] {
    return this.#any(line)?.eventDatas ?? [];
  }

  getFormationLine(line: number): FormationRecord[] {
    return this.#any(line)?.groupDatas ?? [];
  }

  getPropLine(line: number): PropEntry[] {
    return this.#lines.get(line)?.propDatas ?? [];
  }

  /** True if the line lists single monsters of its own. */
  getIsMinorConfig(line: number): boolean {
    return fm.GameCtrl.monsters.getIsMinorConfig(line);
  }

  /** −1 without a guide text. */
  getAreaGuideId(line: number): number {
    const start = line === 0 ? fm.GameCtrl.level.curGuideAllCfg.get(0)?.Id : undefined;
    return start ?? this.#lines.get(line)?.areaGuideId ?? -1;
  }

  getLineMonsAtkCF(line: number): number {
    return this.#strengthOn(line).atkCF;
  }

  getLineMonsHpCF(line: number): number {
    return this.#strengthOn(line).hpCF;
  }

  #strengthOn(line: number): Strength {
    const { AtkCF, HpCF } = this.#lines.get(line || 1) ?? {};
    const endless = this.#endless.get(line || 1);
    return (
      this.game.mode.strength?.(this.game) ?? {
        atkCF: endless?.atkCF || (AtkCF || WHOLE) / WHOLE,
        hpCF: endless?.HpCF || (HpCF || WHOLE) / WHOLE,
      }
    );
  }

  #any(line: number): LineRecord | EndlessLineRecord | undefined {
    return this.#lines.get(line) ?? this.#endless.get(line);
  }

  #fetch(line: number): void {
    if (this.#any(line)) {
      log('已有数据？', line);
      return;
    }
    const { level, endless } = fm.GameCtrl;
    if (this.game.mode.isEndless) {
      const record = endless.getEndlessModeLineData(line);
      if (record) this.#endless.set(line, record);
    } else {
      const record = level.getAreaData(line);
      if (record) this.#lines.set(line, record);
    }
  }
}
