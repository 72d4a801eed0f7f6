import { MILLIS } from '../../../../content/units';
import { bearing, instantiate, type Point } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import type { MonsterSkillRecord } from '../../contracts';
import { SkillType } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import { NodeType, MonSkill as routes } from '../../data/names';
import { getRandNum } from '../../manager/chance';
import { changeEffect } from '../../manager/effectRow';
import { MonSkill } from '../../skill/monster/MonSkill';
import type { CLoader } from '../CLoader';
import type { Slime } from './Slime';

/** `IsAiming` of a pattern: 0 where the hero stood at the first shot, 1 where he stands now, 2 straight down. */
const AT_FIRST = 0;
const DOWN = 2;
/** Radius of the collider as a share of the bullet's: the halo does no damage. */
const CORE = 0.6;
/** Size of the picture, halo included, as a factor of the bullet's size. */
const HALO = 1.7;

type Pattern = NonNullable<ReturnType<typeof patternOf>>;

/** A pattern under test replaces those of all monsters. */
const patternOf = (id: number) => (fm.debugCtrl.useDebugDanmaku && fm.debugCtrl.danmakuMap) || Cfg.get('Danmaku', id);
const draw = (range: readonly number[]): number => getRandNum(range) ?? 0;

/** Shoots fans of bullets, wave after wave. */
export function shootDanmoku(monster: Slime, record: MonsterSkillRecord<'Danmoku'>): void {
  const pattern = patternOf(record.pattern);
  if (monster.IsDie || !pattern) return;
  const { x, y } = monster.manager.HeroNodeMapPos;
  const aim = { x, y };
  const seconds = draw(pattern.WaveInterval) / MILLIS / GameConfig.instance.TimeScale;
  let turn = draw(pattern.InitialAngleOffset);
  const shoot = (): void => {
    for (const aside of pattern.SpawnPoint.length ? pattern.SpawnPoint : [0]) {
      const start = { x: monster.node.x + aside, y: monster.node.y };
      shootAWave(monster, record, patternOf(record.pattern) ?? pattern, start, aim, turn);
    }
    turn += draw(pattern.AngleOffset);
  };
  // The only sign before the first wave.
  monster.poses.skillSpineAni();
  monster.schedule(shoot, seconds, Math.max(1, draw(pattern.WaveCount)) - 1, seconds);
}

/** Shoots one fan. */
function shootAWave(monster: Slime, record: MonsterSkillRecord<'Danmoku'>, pattern: Pattern, start: Point, aim: Point, turn: number): void {
  const [coverage, count, speed] = [draw(pattern.Coverage), draw(pattern.BulletCount), draw(pattern.BulletSpeed)];
  for (let i = 0; i < count; i++) {
    const angle = count > 1 ? coverage * (i / (count - 1) - 0.5) : 0;
    shootBullet(monster, record, pattern, start, aim, angle + turn, speed);
  }
}

function shootBullet(
  monster: Slime,
  record: MonsterSkillRecord<'Danmoku'>,
  { IsAiming, MoveMode, CF1, BulletLockConfig, Size, Effect }: Pattern,
  start: Point,
  firstAim: Point,
  angle: number,
  speed: number,
): void {
  const { manager } = monster;
  const { HeroObj, layers } = manager.game;
  if (monster.IsDie || !HeroObj) return;
  const node = manager.pools.outNodePool(NodeType.monSkillDanmoku) ?? instantiate(routes[SkillType.Danmoku] as string);
  const skill = node.requireComponent(MonSkill);
  const aim = IsAiming === AT_FIRST ? firstAim : manager.HeroNodeMapPos;
  const heading = IsAiming === DOWN ? -90 : bearing(aim.x - start.x, aim.y - start.y);
  const [size = 0] = Size;
  node.setPosition(start.x, start.y);
  skill.reset();
  Object.assign(skill, { moveMode: MoveMode, updateMove: true, moveFoward: heading + angle, moveSpeed: speed, CF1, BulletLockConfig });
  if (skill.circleCollider) skill.circleCollider.radius = (size / 2) * CORE;
  skill.gameMgr = manager;
  skill.init(record, HeroObj, monster);
  changeEffect(Cfg.get('Effect', Effect), skill.spine, skill.img as CLoader, 'animation');
  skill.img?.node.setSize(size * HALO, size * HALO);
  // Above the hero's projectiles.
  layers.NodeHammer.addChild(node);
}
