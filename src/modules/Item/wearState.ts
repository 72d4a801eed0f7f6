/** What the player has of a pet or a weapon, as the page of `ctrl_state`. */
enum State {
  Missing,
  Owned,
  Worn,
}

export const wearState = ({ Star, IsWear }: { Star: number; IsWear: number }): State =>
  Star < 0 ? State.Missing : IsWear ? State.Worn : State.Owned;
