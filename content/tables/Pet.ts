import { int, intRows, pairs, ref, server, table, text } from './columns';

/**
 * One row for each pet.
 *
 * - the row of GlobalConfig 29 exists: every battle reports its name
 */
export const Pet = table(
  'Pet',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** 1 to 7. */
    Quality: int,
    /** Picture name under /img/pet/icon/ and /img/pet/card/; empty = the id. */
    Icon: text,
    /** Effect row; 0 = none. */
    Spine: ref('Effect'),
    /** Attributes at star 0, pairs [attribute id, value]. */
    ExtraAttr0: intRows,
    /** Attributes at star 1. */
    ExtraAttr1: intRows,
    /** Attributes at star 2. */
    ExtraAttr2: intRows,
    /** Attributes at star 3. */
    ExtraAttr3: intRows,
    /** Attributes at star 4. */
    ExtraAttr4: intRows,
    /** Attributes at star 5. */
    ExtraAttr5: intRows,
    /** PetSkill row; 0 = none. */
    PetSkill: server(ref('PetSkill')),
    /** One pair [item id, count] per star; the first pays for the activation. */
    Consume: server(pairs('Item')),
    /** Item that may pay instead. */
    ReplaceItem: server(int),
  },
  [],
);
