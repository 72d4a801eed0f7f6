/** For so many frames the place of a member that is away stays free. */
const KEPT = 600;

/**
 * Who takes part in each frame, in the order of coming. Those who come and go all the time, as shots do, keep
 * their places meanwhile: memory is read fastest in the order in which it was written.
 */
export class Roll<T> {
  readonly members: T[] = [];
  /** For each place the turn in which its member came last; 0 or less while it is away. */
  readonly turns: number[] = [];
  /** That of the last one who came. */
  turn = 0;
  readonly #places = new Map<T, number>();
  #frames = 0;

  enter(member: T): void {
    let place = this.#places.get(member);
    if (place === undefined) {
      place = this.members.push(member) - 1;
      this.#places.set(member, place);
    }
    this.turns[place] = ++this.turn;
  }

  /** Whether the member took part until now. */
  leave(member: T): boolean {
    const place = this.#places.get(member);
    if (place === undefined || !this.isHere(place)) return false;
    this.turns[place] = 0;
    return true;
  }

  isHere(place: number): boolean {
    return (this.turns[place] as number) > 0;
  }

  /** −1 for who has none. */
  placeOf(member: T): number {
    return this.#places.get(member) ?? -1;
  }

  /** Once a frame. From time to time it forgets who has been away for long, and says who moves up. */
  tidy(moved?: (from: number, to: number) => void): void {
    this.#frames += 1;
    if (this.#frames < KEPT) return;
    this.#frames = 0;
    const { members, turns } = this;
    let left = 0;
    for (let i = 0; i < members.length; i++) {
      const member = members[i] as T;
      const turn = turns[i] as number;
      if (turn < 0) {
        this.#places.delete(member);
        continue;
      }
      if (left !== i) {
        members[left] = member;
        this.#places.set(member, left);
        moved?.(i, left);
      }
      // Marked as away; the next time it goes.
      turns[left] = turn || -1;
      left += 1;
    }
    members.length = turns.length = left;
  }
}
