/** Number of frames for which an absent member's place is kept at least, unless a new scene begins. */
const KEPT = 600;

const rolls: Roll<unknown>[] = [];

/**
 * Members that take part in each frame, in the order in which they came. Members that come and go all the time, as
 * shots do, keep their places meanwhile: memory is read fastest in the order in which it was written.
 */
export class Roll<T> {
  readonly members: T[] = [];
  /** For each place the turn in which its member last came; 0 or less while the member is absent. */
  readonly turns: number[] = [];
  /** Turn of the member that came last. */
  turn = 0;
  readonly #places = new Map<T, number>();
  #frames = 0;

  constructor() {
    rolls.push(this);
  }

  enter(member: T): void {
    let place = this.#places.get(member);
    if (place === undefined) {
      place = this.members.push(member) - 1;
      this.#places.set(member, place);
    }
    this.turns[place] = ++this.turn;
  }

  /** Returns whether the member was present. */
  leave(member: T): boolean {
    const place = this.#places.get(member);
    if (place === undefined || !this.isHere(place)) return false;
    this.turns[place] = 0;
    return true;
  }

  isHere(place: number): boolean {
    return (this.turns[place] as number) > 0;
  }

  /** Place of a member; −1: it has none. */
  placeOf(member: T): number {
    return this.#places.get(member) ?? -1;
  }

  /** The next `tidy` drops all members that are absent now. */
  forget(): void {
    this.#frames = KEPT;
    for (let i = 0; i < this.turns.length; i++) this.turns[i] ||= -1;
  }

  /**
   * Called every frame. From time to time it drops members that have been absent for long, and reports each one
   * that moves to another place.
   */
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
      // The absent member is marked now and dropped the next time.
      turns[left] = turn || -1;
      left += 1;
    }
    members.length = turns.length = left;
  }
}

/** Called when a scene begins, so that nothing in it depends on the scene before. */
export function forgetAbsent(): void {
  for (const roll of rolls) roll.forget();
}
