/** Why the board is refreshed. */
export enum Fresh {
  /** The page was loaded. */
  Page,
  /** A card was turned. */
  Flip,
  /** The big prize was found, and the other cards are uncovered. */
  Reveal,
}
