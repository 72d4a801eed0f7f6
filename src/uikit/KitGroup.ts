import type { GroupChild } from './format';
import { KitObject } from './KitObject';
import { outdate } from './layout';
import type { Box } from './Ties';

/** Groups objects of one parent, to move, hide, fade and measure them together. */
export class KitGroup extends KitObject {
  readonly members: KitObject[] = [];
  layout: GroupChild['layout'];
  gap = 0;
  /** Hidden members take no room. */
  skipHidden = false;
  /** True while all members move by the same distance: ties between them must not move them again. */
  carries = false;
  /** True while the group itself moves its members. */
  #moving = false;

  join(member: KitObject): void {
    this.members.push(member);
  }

  leave(member: KitObject): void {
    const index = this.members.indexOf(member);
    if (index >= 0) this.members.splice(index, 1);
  }

  /** Called when a member has moved or grown. */
  memberMoved(): void {
    if (!this.#moving) this.outdate();
  }

  outdate(): void {
    outdate(this);
  }

  measure(): void {
    if (!this.members.length) return;
    this.#moving = true;
    if (this.layout) this.#lineUp(this.layout === 'row');
    const shown = this.skipHidden ? this.members.filter((m) => m.visible) : this.members;
    if (shown.length) {
      const boxes = shown.map((m) => m.box);
      const left = Math.min(...boxes.map((b) => b.left));
      const top = Math.min(...boxes.map((b) => b.top));
      const width = Math.max(...boxes.map((b) => b.left + b.width)) - left;
      const height = Math.max(...boxes.map((b) => b.top + b.height)) - top;
      const { box } = this;
      if (left !== box.left || top !== box.top) this.adjust({ left: left - box.left, top: top - box.top, width: 0, height: 0 });
      this.#moving = false;
      // A group that is tied to the right or to a centre moves its members when it grows.
      this.grow(width, height);
    }
    this.#moving = false;
  }

  /** Called when the group itself has moved. */
  protected override moved(by: Box): void {
    if (this.#moving || (!by.left && !by.top)) return;
    this.#moving = true;
    this.carries = true;
    for (const member of this.members) member.adjust({ left: by.left, top: by.top, width: 0, height: 0 });
    this.carries = false;
    this.#moving = false;
  }

  #lineUp(row: boolean): void {
    let at = row ? this.box.left : this.box.top;
    for (const member of this.members) {
      if (this.skipHidden && !member.visible) continue;
      const { left, top, width, height } = member.box;
      member.adjust({ left: row ? at - left : 0, top: row ? 0 : at - top, width: 0, height: 0 });
      at += (row ? width : height) + this.gap;
    }
  }

  override syncScale(): void {
    super.syncScale();
    for (const member of this.members) {
      member.syncScale();
      member.syncPlace();
    }
  }

  override syncPlace(): void {
    super.syncPlace();
    for (const member of this.members) member.syncPlace();
  }

  override syncVisible(): void {
    super.syncVisible();
    for (const member of this.members) member.syncVisible();
  }

  override syncAlpha(): void {
    super.syncAlpha();
    for (const member of this.members) member.syncAlpha();
  }

  override syncGray(): void {
    for (const member of this.members) member.syncGray();
  }

  override dispose(): void {
    for (const member of [...this.members]) member.group = null;
    super.dispose();
  }
}
