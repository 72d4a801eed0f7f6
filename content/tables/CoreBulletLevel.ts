import { E_Skill } from '../skills';
import { CoreBase } from './CoreBase';
import { decks } from './cards';
import { int, ref, signed, table } from './columns';

/** Damage of each skill at core level 1, 1/10000 of the attack. */
const damage: Record<number, number> = {
  1001011: 10000,
  1001012: 4000,
  2001011: 15000,
  2001012: 14000,
  2001013: 8000,
  2002011: 15500,
  2002012: 3000,
  2003011: 10000,
  3001011: 11000,
  3001012: 5000,
  3002011: 14000,
  3002015: 14000,
  3009011: 7000,
  4001011: 13000,
  4001012: 3500,
  4002014: 8000,
  4002015: 20000,
  4003011: 0,
  4003013: 12000,
  4009011: 4500,
  5001011: 14000,
  5001012: 9000,
  5001013: 7000,
  5001014: 3000,
  5002011: 0,
  5002012: 15000,
  5003011: 17500,
  5003013: 0,
  6001011: 23000,
  6001014: 23000,
  6001015: 23000,
  6001016: 23000,
  6001017: 23000,
  6001012: 9000,
  6001013: 8000,
  6001018: 10000,
  6001019: 10000,
  7001011: 11000,
  7001013: 4000,
  7001014: 0,
  7002011: 6300,
  7003012: 15000,
  8001011: 40000,
  8001012: 8000,
  8002011: 15000,
  8002013: 5000,
  8003011: 8000,
  8003012: 5000,
};

const highest = 60;
/** The skills that a core has from the start: its main skill, and those that do its damage. */
const ownSkills = new Set([
  ...CoreBase.rows.map(({ CoreBulletId: [main] = [] }) => main),
  ...decks.flatMap(({ damage = [] }) => damage),
  // Flies off the ring of blades.
  E_Skill.Blade,
]);

/** Own skills become stronger with every level of their core, those that cards add with every fifth. */
const levelsOf = (skill: number): number[] =>
  Array.from({ length: highest }, (_, index) => index + 1).filter((level) => ownSkills.has(skill) || level === 1 || level % 5 === 0);

/** Bonuses of high levels besides damage. */
function extras(skill: number, level: number) {
  if (level >= 30 && (skill === 2001011 || skill === 4001011)) return { PenNumAdd: 1 };
  if (level >= 30 && skill === 3001011) return { BounceCountAdd: 1 };
  if (level >= 40 && skill === 7001011) return { LaunchNumAdd: 1 };
  return {};
}

/**
 * One row for each hero skill and core level.
 *
 * - the server answers core details from the same rows; it sends 0 for BoundaryReboundAdd and AtkScopeAdd, which battles do not take from rows
 */
export const CoreBulletLevel = table(
  'CoreBulletLevel',
  {
    Id: int,
    /** CoreBullet row. */
    CoreBulletId: ref('CoreBullet'),
    /** Core level from which the row holds. */
    Level: int,
    /** Damage, 1/10000 of the attack. */
    SkillCF: int,
    /** Cool-down change, 1/10000. */
    CDCF: signed(int),
    /** Size bonus, 1/10000. */
    RngCF: int,
    /** Added to PenNum. */
    PenNumAdd: int,
    /** Added to BounceCount. */
    BounceCountAdd: int,
    /** Added to LaunchNum. */
    LaunchNumAdd: int,
  },
  Object.entries(damage).flatMap(([id, first]) => {
    const skill = Number(id);
    return levelsOf(skill).map((level) => {
      const tens = Math.floor(level / 10);
      return {
        Id: 100 * skill + level,
        CoreBulletId: skill,
        Level: level,
        SkillCF: Math.round(first * (1 + 0.06 * (level - 1))),
        CDCF: 0 - 200 * tens,
        RngCF: 200 * tens,
        ...extras(skill, level),
      };
    });
  }),
);
