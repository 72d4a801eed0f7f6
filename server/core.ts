// Everything that rules import from `core/`. Each file there describes its own part.
export { runningActivities, runningActivity } from './core/activities';
export { atkTalentStage, attributes, elementAttacks, heroValues, petAttributes, weaponAttributes } from './core/attributes';
export type { Context } from './core/Context';
export { hash, pick, random } from './core/chance';
export { type Claim, claim, claimAll, claimStatus, claimWaits } from './core/claims';
export { clockTime, dayOf, endOf, now, numberOf, type Period, weekday } from './core/clock';
export { ItemType, Privilege, Reason, Red, Task, Video } from './core/codes';
export { count, counter, limit, once } from './core/counters';
export { draw } from './core/drops';
export type { Kept } from './core/fields';
export { endFight, hasBegun, startFight } from './core/fights';
export { type Guild, Happened, type Happening } from './core/Guild';
export { attributeList, drawAttributes, gemEntries, gemInfo, pieceInfo, setLevel, tierOf, wearInfo } from './core/gear';
export {
  admit,
  applicantIds,
  apply,
  appoint,
  contribution,
  enter,
  exit,
  givenBy,
  governed,
  guildOf,
  isFull,
  isLedBySim,
  leaderOf,
  levelOf,
  memberIds,
  memberOf,
  mostMembers,
  note,
  ownGuild,
  positionOf,
  removeApplication,
  rightsOf,
  withdraw,
} from './core/guilds';
export { addHero, canPay, grant, held, itemList, missing, share, spend, sum, times } from './core/items';
export { Ladder, newStanding, season, tiers, week } from './core/Ladder';
export { sendMail } from './core/mail';
export { looksOf } from './core/names';
export type { Mail, Pair, Pairs, Piece, Player } from './core/Player';
export { plain } from './core/plain';
export { power } from './core/power';
export { chestKey, progress, startsAtOffer, status } from './core/progress';
export { totals } from './core/pushes';
export { int, Refusal } from './core/Refusal';
export type { GateRules, Rules } from './core/routes';
export type { Sale } from './core/Sale';
export { Entry, entryOf, servers } from './core/servers';
export { lastSeen, stillPlays, visit, wasHere } from './core/simulated';
export {
  areasOf,
  countKills,
  minorsOn,
  monsterLooks,
  mostDamage,
  passable,
  serverFlag,
  stageRow,
} from './core/stages';
export { buyFrom, offersOf, Section, sectionOf, stallPage } from './core/stalls';
export { changeStamina, privilege, stamina, staminaCap } from './core/stamina';
export { payStar, varyStars } from './core/stars';
export { find, type Row, readTables, row, rows, rowsBy, rowsWith, setting, settings } from './core/tables';
export { topUp } from './core/tickets';
export { teamPlaces } from './core/unlocks';
export { allVideosLeft, mostVideos, videosLeft, watch } from './core/videos';
export type { World } from './core/World';
