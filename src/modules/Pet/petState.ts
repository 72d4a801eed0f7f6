import type { SCPetInfo } from '../../auto/messages';

/** What the player has of a pet, as the page of `ctrl_state`. */
enum State {
  Missing,
  Owned,
  Worn,
}

export const petState = ({ Star, IsWear }: SCPetInfo): State => (Star < 0 ? State.Missing : IsWear ? State.Worn : State.Owned);
