import { WHOLE } from '../../../content/units';
import type { EffectRow } from '../../auto/tables';
import { Cfg, fm } from '../../framework';
import type { KitInput } from '../../uikit';
import { showEffect } from './showEffect';
import type { SkillRow } from './skillRecords';
import { copySource } from './source';
import type { UIBattleDlg } from './UIBattleDlg';

const RECTANGLE = 1;
const CIRCLE = 2;

/** Shows the effect of a skill over its hit area. The effect can be moved and scaled until both fit. */
export class EffectEditor {
  #row: EffectRow | undefined;
  #scale = 1;
  #x = 0;
  #y = 0;
  /** Animation of skeletons. */
  #anim: 'animation' | 'idle' = 'animation';

  constructor(private readonly dialog: UIBattleDlg) {
    const { input_scale, input_offsetX, input_offsetY, btn_add, btn_reduce, btn_left, btn_right, btn_up, btn_down } = dialog;
    for (const input of [input_scale, input_offsetX, input_offsetY]) input.onChanged(() => this.#read());
    btn_add.onClick(() => this.#step(input_scale, 0.1));
    btn_reduce.onClick(() => this.#step(input_scale, -0.1));
    btn_right.onClick(() => this.#step(input_offsetX, 1));
    btn_left.onClick(() => this.#step(input_offsetX, -1));
    btn_up.onClick(() => this.#step(input_offsetY, 1));
    btn_down.onClick(() => this.#step(input_offsetY, -1));
    dialog.btn_anim.onClick(() => this.#animate());
    dialog.btn_collid.onClick(() => this.#toggleShape());
  }

  show(skill: SkillRow | undefined): void {
    const { dialog } = this;
    this.#row = undefined;
    const bullet = skill && Cfg.get('HeroBullet', skill.HeroBulletId, true);
    const row = bullet && Cfg.get('Effect', bullet.PreFab, true);
    if (!row) {
      fm.uiCtrl.showMsgTxt(bullet ? `Effect表找不到Id :${bullet.PreFab}` : `HeroBullet表找不到Id :${skill?.HeroBulletId}`);
      return;
    }
    this.#row = row;
    dialog.ctrl_type.selectedIndex = row.Type;
    dialog.input_scale.text = String((row.Scale || WHOLE) / WHOLE);
    dialog.input_offsetX.text = String(row.Offset[0] ?? 0);
    dialog.input_offsetY.text = String(row.Offset[1] ?? 0);
    this.#outline(skill);
    showEffect(row, dialog.spine, dialog.mc_, dialog.mc_, this.#anim);
    this.#read();
  }

  /** Applies the values to the next effects in battles, and copies the row for the spreadsheet. */
  save(): void {
    const row = this.#row;
    if (!row) return;
    Object.assign(row, this.#change);
    const { Id, Type, Path, UseTint, Loop, Scale, Offset } = row;
    fm.sdkCtrl.copy([Id, Type, Path, UseTint, Loop, Scale, Offset.join('#')].join('\t'));
  }

  copySource(): void {
    if (this.#row) copySource({ Id: this.#row.Id, ...this.#change });
  }

  get #change(): Pick<EffectRow, 'Scale' | 'Offset'> {
    return { Scale: Math.round(this.#scale * WHOLE), Offset: [this.#x, this.#y] };
  }

  #outline({ HurtScopeType, Rng: [width = 0, height = 0] }: SkillRow): void {
    const { ctrl_shape, collid, collid2 } = this.dialog;
    if (HurtScopeType === RECTANGLE) collid.setSize(width, height);
    else if (HurtScopeType === CIRCLE) collid2.setSize(2 * width, 2 * width);
    else fm.uiCtrl.showMsgTxt('不支持的子弹形状');
    ctrl_shape.selectedIndex = HurtScopeType === RECTANGLE || HurtScopeType === CIRCLE ? HurtScopeType : 0;
  }

  /** Applies the input fields. A field without a number leaves its value as it is. */
  #read(): void {
    const { dialog } = this;
    const number = ({ text }: KitInput, before: number): number => (text.trim() && Number.isFinite(Number(text)) ? Number(text) : before);
    this.#scale = number(dialog.input_scale, this.#scale);
    this.#x = number(dialog.input_offsetX, this.#x);
    this.#y = number(dialog.input_offsetY, this.#y);
    const [x, y] = [dialog.width / 2, dialog.height / 2 - 200];
    for (const shape of [dialog.collid, dialog.collid2]) shape.setPosition(x - shape.width / 2, y - shape.height / 2);
    for (const picture of [dialog.spine, dialog.mc_]) {
      picture.setPosition(x + this.#x, y - this.#y);
      picture.setScale(this.#scale);
    }
  }

  #step(input: KitInput, by: number): void {
    input.text = String(Number((Number(input.text) + by).toFixed(1)));
    this.#read();
  }

  #animate(): void {
    const { btn_anim, spine } = this.dialog;
    this.#anim = this.#anim === 'idle' ? 'animation' : 'idle';
    btn_anim.title = `动画：${this.#anim === 'idle' ? '关' : '开'}`;
    // A skeleton without "idle" stands still.
    spine.stopAnim();
    if (spine._loaded) spine.playAnim(this.#anim, true);
  }

  #toggleShape(): void {
    const { btn_collid, collid, collid2 } = this.dialog;
    const isOn = collid.alpha === 0;
    collid.alpha = collid2.alpha = isOn ? 0.5 : 0;
    btn_collid.title = `碰撞盒：${isOn ? '开' : '关'}`;
  }
}
