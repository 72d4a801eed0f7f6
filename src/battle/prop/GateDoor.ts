import { type GameNode, instantiate, Label, Sprite } from '../../engine';
import { CLoader } from '../role/CLoader';
import type { Gift } from './Gift';
import { PipRow } from './PipRow';
import type { PropGroup } from './PropGroup';

const ICON_SCALE = 0.8;
const WHITE = 0xffffff;

/** One door of a gate: what it shows and what it gives. */
export class GateDoor {
  gift: Gift = {};
  /** Core of the card that the door shows. */
  core = 0;
  /** True if a new card has to be of the same core as the card that was learnt. */
  isSameCore = false;
  /** True if the door shows names of cards without a mark for new cores. */
  isPlain = false;
  face: GameNode | null = null;
  pips: PipRow;

  constructor(
    private readonly group: PropGroup,
    /** Position in the gate, from the left. */
    readonly index: number,
  ) {
    this.pips = this.#pipsOf(null);
  }

  /** `tag`: the `E_PropTag` that tells the hero what the door gives. */
  open(prefab: string, tag: number, frame: string, text = '', color = WHITE): void {
    const { group, index } = this;
    const face = instantiate(prefab);
    this.face = face;
    this.pips = this.#pipsOf(face.getChild('layout'));
    group.node.getChild(`node-prop${index + 1}`)?.addChild(face);
    const collider = group.colliders[index];
    if (collider) collider.tag = tag;
    face.getChild('img')?.setScale(ICON_SCALE);
    this.setLabel(text, color);
    const image = group.groupType === 2 && index === 0 ? group.img1 : group.img2;
    if (image) image.spriteFrame = group.GameMgr.effects.getSpriteByName(frame);
  }

  setLabel(text: string, color: number): void {
    const label = this.face?.getChild('label')?.getComponent(Label);
    if (!label) return;
    label.text = text;
    label.node.color = color;
  }

  /** Shows a picture of the atlas. `ground`: picture behind it. */
  setIcon(name: string, ground = ''): void {
    const { effects } = this.group.GameMgr;
    const icon = this.#icon;
    if (icon) {
      icon.url = '';
      icon.spriteFrame = effects.getSpriteByName(name);
    }
    this.#setGround(ground);
  }

  setUrl(url: string, ground = '', scale = ICON_SCALE): void {
    if (this.#icon) this.#icon.url = url;
    this.face?.getChild('img')?.setScale(scale);
    this.#setGround(ground);
  }

  get #icon(): CLoader | null {
    return this.face?.getChild('img')?.getComponent(CLoader) ?? null;
  }

  #setGround(name: string): void {
    const ground = this.face?.getChild('img-iconBg')?.getComponent(Sprite);
    if (ground) ground.spriteFrame = name ? this.group.GameMgr.effects.getSpriteByName(name) : null;
  }

  #pipsOf(row: GameNode | null): PipRow {
    return new PipRow(row, this.group.propToggle, () => this.group.GameMgr.skills.cards);
  }
}
