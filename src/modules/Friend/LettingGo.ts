import type { FriendInfo } from '../../auto/messages';
import type { Controller, KitButton, KitList } from '../../uikit';
import type { UIFriendDeleteItem } from './view/UIFriendDeleteItem';

/** A list from which several players are chosen, to be let go together. */
export class LettingGo {
  people: readonly FriendInfo[] = [];
  /** In the order in which they were chosen. */
  readonly chosen: number[] = [];

  constructor(
    /** Page 1 while it is open. */
    private readonly mode: Controller,
    private readonly list: KitList,
    private readonly button: KitButton,
  ) {
    list.setVirtual();
  }

  /** Other people than before, perhaps: nobody is chosen any more. Without people there is nobody to let go. */
  show(people: readonly FriendInfo[]): void {
    this.people = people;
    this.chosen.length = 0;
    if (!people.length) this.mode.selectedIndex = 0;
    if (this.mode.selectedIndex) this.refresh();
  }

  open(): void {
    this.mode.selectedIndex = 1;
    this.show(this.people);
  }

  refresh(): void {
    this.list.numItems = this.people.length;
    this.button.grayed = !this.chosen.length;
  }

  render(index: number, row: UIFriendDeleteItem): void {
    row.setUIData({ info: this.people[index], isSelected: this.chosen.includes(index), callback: () => this.#toggle(index) });
  }

  /** Player ids of those who go. */
  get ids(): string[] {
    return this.chosen.flatMap((index) => this.people[index]?.FriendPlayerId ?? []);
  }

  #toggle(index: number): void {
    const at = this.chosen.indexOf(index);
    if (at < 0) this.chosen.push(index);
    else this.chosen.splice(at, 1);
    this.refresh();
  }
}
