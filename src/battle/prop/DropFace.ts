import { Cfg } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import { DoorSpName } from '../data/names';
import { changeEffect, playClip } from '../manager/effectRow';
import { CLoader } from '../role/CLoader';
import type { PropDrop } from './PropDrop';

/** Distance of the glow above the centre of the drop. */
const GLOW_Y = 30;
/** By this much a door's collider is narrower than the door. */
const POSTS = 60;
const WHITE = 0xffffff;

/** How a drop looks: icon, text, frame and pillars. */
export class DropFace {
  constructor(private readonly drop: PropDrop) {}

  reset(): void {
    const { drop, icon } = this;
    const { label, imgNode, particleSystem, efx, imgBg, walls } = drop;
    if (label) {
      label.text = '';
      label.node.color = WHITE;
    }
    if (icon && imgNode) {
      drop.manager.game.layers.setImgGray(imgNode, false);
      icon.url = '';
      icon.spriteFrame = null;
      icon.sizeMode = 'raw';
    }
    for (const node of [imgNode, particleSystem, imgBg?.node, ...walls.map((wall) => wall.node)]) if (node) node.opacity = 255;
    if (efx) efx.node.active = false;
  }

  get icon(): CLoader | null {
    return this.drop.imgNode?.getComponent(CLoader) ?? null;
  }

  /** Shows the icon of a `Prop` row. */
  setImg(propId: number): void {
    const row = Cfg.get('Prop', propId);
    if (row?.Icon) this.setUrl(RemoteUtil.getGameItemImg(row.Icon));
  }

  setUrl(url: string): void {
    if (this.icon) this.icon.url = url;
  }

  /** Shows a picture of the atlas. */
  setIcon(name: string): void {
    if (!this.icon) return;
    this.icon.url = '';
    this.icon.spriteFrame = this.drop.manager.effects.getSpriteByName(name);
  }

  /** Shows a clip instead of the icon. */
  setMc(effectId: number): void {
    const row = Cfg.get('Effect', effectId);
    const { icon } = this;
    if (!row || !icon) return;
    icon.isTrim = false;
    playClip(icon, row);
  }

  /** Shows a glow behind the icon. */
  setSpine(effectId: number): void {
    const { efx } = this.drop;
    const row = Cfg.get('Effect', effectId);
    if (!efx || !row) return;
    efx.node.active = true;
    changeEffect(row, efx, null, 'animation');
    efx.node.setPosition(0, GLOW_Y);
  }

  setLabel(text: string, color = WHITE): void {
    const { label } = this.drop;
    if (!label) return;
    label.text = text;
    label.node.color = color;
  }

  /** Sets frame, pillars and collider of a door of this width. The frame may stick out by `rim`. */
  setDoor(frame: string, width: number, rim = 10): void {
    const { imgBg, walls, collider, manager, label } = this.drop;
    if (imgBg) {
      const picture = manager.effects.getSpriteByName(frame);
      if (!picture) console.warn('未找到图片', frame);
      else imgBg.spriteFrame = picture;
      imgBg.sizeMode = 'custom';
      imgBg.node.width = width + rim;
    }
    walls.forEach((wall, index) => {
      wall.spriteFrame = manager.effects.getSpriteByName(DoorSpName.Pillar);
      wall.node.x = (index ? width : -width) / 2;
      if (!manager.PropWallArr.includes(wall.node)) manager.PropWallArr.push(wall.node);
    });
    if (collider) collider.size.width = width - POSTS;
    if (label) label.node.width = width;
  }
}
