/** Why the board is shown anew. */
export enum Fresh {
  /** A page has come. */
  Page,
  /** A card was turned. */
  Flip,
  /** The big prize uncovers the rest. */
  Reveal,
}
