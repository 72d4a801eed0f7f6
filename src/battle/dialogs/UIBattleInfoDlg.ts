import { UI_BattleInfoDlg } from '../../auto/GameDlgs/UI_BattleInfoDlg';
import { bindUI, Cfg, LayerType } from '../../framework';
import type { LearntCard, LearntCore } from '../contracts';
import type { UIBattleInfoMainSkillItem } from './UIBattleInfoMainSkillItem';
import type { UIMonsterInfoItem } from './UIMonsterInfoItem';
import type { UISkillInfoItem } from './UISkillInfoItem';

declare module '../../framework' {
  interface Screens {
    UI_BattleInfoDlg: UIBattleInfoDlg;
  }
}

const SKILLS = 0;
const MONSTERS = 1;

/** The learnt cards, and the monsters of the level. The battle is paused until the dialog has closed. */
@bindUI()
export class UIBattleInfoDlg extends UI_BattleInfoDlg {
  declare uiData: {
    skillInfo: readonly LearntCore[];
    /** `Pokedex` ids. */
    monsInfo: readonly number[];
    callFunc?: () => void;
  };
  override trayName = LayerType.dlg;
  /** Index of the core whose cards are shown. */
  chooseIdx = 0;
  skillDetailList: readonly LearntCard[] = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { skillInfo, monsInfo } = this.uiData;
    this.list_monster.numItems = monsInfo.length;
    this.ctrl_show.selectedIndex = monsInfo.length ? 1 : 0;
    this.btn_skill_tab.selected = true;
    this.#choose(0);
    if (!skillInfo.length) this.list_skill_detail.numItems = 0;
  }

  render_list_skill(index: number, cell: UIBattleInfoMainSkillItem): void {
    const core = this.uiData.skillInfo[index];
    if (core) cell.setUIData({ Icon: core.icon || String(core.CID), choose: index === this.chooseIdx });
  }

  click_list_skill(cell: UIBattleInfoMainSkillItem): void {
    this.#choose(this.list_skill.getChildIndex(cell));
  }

  render_list_skill_detail(index: number, cell: UISkillInfoItem): void {
    const card = this.skillDetailList[index];
    const data = Cfg.get('CoreSkill', card?.id ?? 0);
    if (card && data) cell.setUIData({ data, count: card.count });
  }

  render_list_monster(index: number, cell: UIMonsterInfoItem): void {
    cell.setUIData({ avatarId: this.uiData.monsInfo[index] ?? 0 });
  }

  tap_btn_skill_tab(): void {
    this.ctrl_type.selectedIndex = SKILLS;
    this.btn_mons_tab.selected = false;
  }

  tap_btn_mons_tab(): void {
    this.ctrl_type.selectedIndex = MONSTERS;
    this.btn_skill_tab.selected = false;
  }

  override onDispose(): void {
    this.uiData.callFunc?.();
  }

  #choose(index: number): void {
    const { skillInfo } = this.uiData;
    this.chooseIdx = index;
    this.skillDetailList = skillInfo[index]?.coreSkills ?? [];
    this.list_skill.numItems = skillInfo.length;
    this.list_skill_detail.numItems = this.skillDetailList.length;
  }
}
