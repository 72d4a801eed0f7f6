import type { GroupChild } from './format';
import { KitObject } from './KitObject';
import { outdate } from './layout';
import type { Box } from './Ties';

/** Holds objects of one parent together: it moves, hides, fades and measures them as one. */
export class KitGroup extends KitObject {
  readonly members: KitObject[] = [];
  layout: GroupChild['layout'];
  gap = 0;
  /** Hidden members give up their place. */
  skipHidden = false;
  /** All members move by the same way: those that hold on to each other need not follow. */
  carries = false;
  /** Its own doing, not that of a member. */
  #moving = false;

  join(member: KitObject): void {
    this.members.push(member);
  }

  leave(member: KitObject): void {
    const index = this.members.indexOf(member);
    if (index >= 0) this.members.splice(index, 1);
  }

  /** A member has moved or grown. */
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
      // Tied to the right or to a centre, it draws its members along.
      this.grow(width, height);
    }
    this.#moving = false;
  }

  /** Called by its own changes of place. */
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
