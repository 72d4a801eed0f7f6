import { UI_TryPlayDlg } from '../../auto/GameDlgs/UI_TryPlayDlg';
import { bindUI, Cfg, LayerType, UI } from '../../framework';
import type { UISpineShow } from '../../modules/Common/view/UISpineShow';
import { figureOf } from '../../modules/shared/figureOf';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { E_DemoType } from '../data/enums';
import { CountDown } from './CountDown';

declare module '../../framework' {
  interface Screens {
    UI_TryPlayDlg: UITryPlayDlg;
  }
}

interface Loan {
  name: string;
  desc: string;
  /** Icon of the skill. */
  icon: string;
  figure: UISpineShow['uiData'];
}

/** By `E_DemoType`. */
const loans: Readonly<Record<number, (id: number) => Loan | undefined>> = {
  [E_DemoType.Weapon](id) {
    const row = Cfg.get('UmbrixCore', id);
    const skill = row && Cfg.get('WeaponSkill', row.SkillEntry);
    const figure = { key: figureOf(row?.Spine), scale: 1, anim: 'idle', type: 0 };
    return row && { name: `武器：${row.Name}`, desc: skill?.Desc ?? '', icon: skill?.Icon ?? '', figure };
  },
  [E_DemoType.Hero](id) {
    const row = Cfg.get('HeroBase', id);
    const skill = Cfg.get('HeroSkill', id);
    const figure = { key: row?.Spine ?? '', scale: 0.7, anim: 'idle_2', type: 2 };
    return row && { name: `英雄：${row.Name}`, desc: skill?.Desc[0] ?? '', icon: skill?.Icon ?? '', figure };
  },
  [E_DemoType.Skill](id) {
    const row = Cfg.get('CoreBase', id);
    const figure = { key: figureOf(row?.BattleSpine), scale: 1, anim: 'idle2', type: 1 };
    return row && { name: `宠物：${row.Name}`, desc: row.Desc, icon: row.Icon || String(id), figure };
  },
};

/** Presents a hero, weapon or core that is lent for the rest of the battle. */
@bindUI()
export class UITryPlayDlg extends UI_TryPlayDlg {
  declare uiData: {
    id: number;
    /** An `E_DemoType`. */
    type: number;
    callFunc?: () => void;
  };
  override trayName = LayerType.dlg;
  override isSudden = true;
  readonly #countDown = new CountDown(this);

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.#countDown.start(() => this.tap_btn_try());
    const loan = loans[this.uiData.type]?.(this.uiData.id);
    if (!loan) return;
    this.spineShow.setUIData(loan.figure);
    UI.setVar1(this.lbl_name, loan.name);
    UI.setVar1(this.lbl_desc, loan.desc);
    this.Icon_skill.url = RemoteUtil.getSkillIcon(loan.icon);
  }

  tap_btn_try(): void {
    this.close();
    this.uiData.callFunc?.();
  }

  tap_btn_cancel(): void {
    this.tap_btn_try();
  }

  /** The dialog closes only with the loan, since the battle waits for it. */
  tap_btn_mask(): void {}
}
