import type { FriendInfo } from '../../auto/messages';
import type { Controller, KitButton, KitList } from '../../uikit';
import type { UIFriendDeleteItem } from './view/UIFriendDeleteItem';

/** Selection mode of a list of players, to remove several at once. */
export class LettingGo {
  people: readonly FriendInfo[] = [];
  /** Indexes of the chosen players, in the order of the choice. */
  readonly chosen: number[] = [];

  constructor(
    /** Page 1 while the selection mode is open. */
    private readonly mode: Controller,
    private readonly list: KitList,
    private readonly button: KitButton,
  ) {
    list.setVirtual();
  }

  /** Shows a new list of players without a choice. An empty list closes the selection mode. */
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
    const callback = (): void => {
      row.ignoreTaps([row]);
      this.#toggle(index);
    };
    row.setUIData({ info: this.people[index], isSelected: this.chosen.includes(index), callback });
  }

  /** Player ids of the chosen players. */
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
