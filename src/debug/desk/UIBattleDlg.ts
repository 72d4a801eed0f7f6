import { UI_BattleDlg } from '../../auto/Test/UI_BattleDlg';
import type { HarmEntry } from '../../battle/contracts';
import { type BattleConf, GameData } from '../../battle/data/GameData';
import { bindUI, fm, LayerType, UI } from '../../framework';
import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import { timeFormat } from '../../modules/shared/timeText';
import { EffectEditor } from './EffectEditor';
import { ParamSheet } from './ParamSheet';
import { Picker } from './Picker';
import { changesOf, type SkillRow, skillKeys, skillRecords } from './skillRecords';
import { copySource } from './source';
import type { UIHarmCom } from './UIHarmCom';

declare module '../../framework' {
  interface Screens {
    UI_BattleDlg: UIBattleDlg;
  }
}

const confNames: Readonly<Record<keyof BattleConf, string>> = {
  heroAtkCF: '英雄攻击倍数',
  heroHPCF: '英雄生命倍数',
  monHPCF: '怪物生命倍数',
  bossHPCF: '首领生命倍数',
  monLineType: '怪物摆放（1-固定 其他-随机）',
  monLineMax: '单行最大怪物数',
  monCountRate: '怪物数量倍数',
  monLineSpace: '怪物行距',
  monScale: '怪物缩放',
  BgMoveSpeed: '移动速度',
  monAreaLine: '区域行数',
  atkSpeed: '攻速(>0),',
  expDis: '经验拾取距离',
  invincibleTime: '受击无敌时间',
  battlefieldScale: '战场缩放',
};

/** With these values battles cannot be built, or their monsters are invisible. */
const above = { atkSpeed: 0, monLineMax: 1, monLineSpace: 0, monScale: 0, monAreaLine: 0, battlefieldScale: 0 };

const panels = ['skill', 'game', 'harm', 'effect'];
const [SKILL, GAME, HARM, EFFECT] = [0, 1, 2, 3];

/** Editor for values of skills, battles and effects. Also shows the damage of the hero's cores. Only saving closes it. */
@bindUI()
export class UIBattleDlg extends UI_BattleDlg {
  declare uiData: { type: string; obj?: ReadonlyMap<number, HarmEntry> | undefined; gameTime?: number | undefined; isGM: boolean };
  declare spine: UISpineComp;
  override trayName = LayerType.dlg;
  #skills: SkillRow[] = [];
  #harmKeys: number[] = [];
  #skillSheet!: ParamSheet<SkillRow>;
  #confSheet!: ParamSheet<BattleConf>;
  #effect!: EffectEditor;
  #picker!: Picker;

  override onCreate(): void {
    this.PopUp();
    this.#skillSheet = new ParamSheet(this.list_skill);
    this.#confSheet = new ParamSheet<BattleConf>(this.list_conf, confNames, above);
    this.#effect = new EffectEditor(this);
    this.#skills = skillRecords();
    const names = this.#skills.map(({ Name }) => Name);
    this.#picker = new Picker(this.box_title, this.btn_pre, this.btn_next, () => this.#showRow());
    const { type } = this.uiData;
    this.#show(panels.indexOf(panels.includes(type) ? type : GameData.I.panelType));
    this.#picker.offer(names, GameData.I.bulletIdx);
  }

  tap_btn_skill(): void {
    this.#show(SKILL);
  }

  tap_btn_conf(): void {
    this.#show(GAME);
  }

  tap_btn_harm(): void {
    this.#show(HARM);
  }

  tap_btn_effect(): void {
    this.#show(EFFECT);
  }

  render_list_harm(index: number, row: UIHarmCom): void {
    const key = this.#harmKeys[index] ?? 0;
    row.setUIData({ key, data: this.uiData.obj?.get(key), gameTime: this.uiData.gameTime ?? 0 });
  }

  tap_btn_save(): void {
    const page = this.ctrl_panel.selectedIndex;
    if (page === SKILL && !this.#skillSheet.save()) return;
    if (page === GAME && !this.#confSheet.save()) return;
    if (page === EFFECT) this.#effect.save();
    GameData.I.bulletIdx = this.#picker.index;
    if (!this.uiData.isGM) fm.GameCtrl.GameMgr.game.pause.gameResume();
    this.close();
  }

  /** Copies the changed values, to be pasted into the source of their table. */
  tap_btn_source(): void {
    const row = this.#skills[this.#picker.index];
    if (this.ctrl_panel.selectedIndex === EFFECT) this.#effect.copySource();
    else if (row && this.#skillSheet.save()) copySource(changesOf(row));
  }

  #show(page: number): void {
    GameData.I.panelType = panels[page] ?? '';
    this.ctrl_panel.selectedIndex = page;
    if (page === GAME) this.#confSheet.show(GameData.I.battleConf, Object.keys(confNames) as (keyof BattleConf)[]);
    else if (page === HARM) this.#showHarm();
    else this.#showRow();
  }

  #showRow(): void {
    const row = this.#skills[this.#picker.index];
    if (!row) return;
    if (this.ctrl_panel.selectedIndex === SKILL) this.#skillSheet.show(row, skillKeys(row));
    if (this.ctrl_panel.selectedIndex === EFFECT) this.#effect.show(row);
  }

  #showHarm(): void {
    const { obj, gameTime = 0 } = this.uiData;
    UI.setVar1(this.txt_tips, timeFormat(gameTime * 1000, 'mm:ss'));
    this.#harmKeys = [...(obj?.keys() ?? [])].sort((a, b) => a - b);
    this.list_harm.numItems = this.#harmKeys.length;
  }
}
