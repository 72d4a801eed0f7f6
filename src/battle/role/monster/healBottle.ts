import { E_MonsterType } from '../../../../content/enums';
import { WHOLE } from '../../../../content/units';
import { tween } from '../../../engine';
import { log } from '../../../framework';
import type { MonsterSkillRecord } from '../../contracts';
import { E_EffectId, SkillType } from '../../data/enums';
import { between } from '../../manager/chance';
import type { Slime } from './Slime';

const BOTTLE = 2009;
const FLIGHT = 0.5;
const ARC = 200;
const HEAD = 60;
/** Seconds until the next search after one without a wounded monster. */
const PAUSE = 1;
const SELF = 1;
const OTHERS = 2;

/** A monster heals itself, or throws healing bottles to others. */
export function treat(monster: Slime, { type, heal, belowHp, count, who }: MonsterSkillRecord<'Treatment' | 'Treatment2'>): void {
  const { manager, MaxHp, Atk, Hp, casts } = monster;
  const ofFullHp = (MaxHp * heal) / WHOLE;
  const isPlain = type === SkillType.Treatment;
  const isWounded = Hp / MaxHp <= belowHp / WHOLE;
  if (who === SELF && isWounded) healSelf(monster, isPlain ? 1 : ofFullHp);
  if (who !== OTHERS) return;
  const wounded = manager.monsters.getHurtMonster(belowHp, count || 1);
  for (const other of wounded) throwBottle(monster, other, (other.MaxHp * heal) / WHOLE, E_EffectId.GetHp);
  if (wounded.length) return;
  casts.treatmentPause = PAUSE;
  log('没有可回血的目标');
  if (isWounded) healSelf(monster, isPlain ? (Atk * heal) / WHOLE : ofFullHp);
}

/** Bosses have a healing effect of their own. */
function healSelf(monster: Slime, hp: number): void {
  throwBottle(monster, monster, hp, monster.MonsterType === E_MonsterType.Boss ? E_EffectId.GetHpBoss : E_EffectId.GetHp);
}

function throwBottle(from: Slime, to: Slime, hp: number, effectId: number): void {
  const { effects, pools, game } = from.manager;
  const { x, y } = from.node;
  const target = { x: to.node.x, y: to.node.y };
  const { uuid } = to;
  const turn = between(-720, 720);
  const land = (): void => {
    if (!to.isValid || to.uuid !== uuid || to.IsDie) return;
    effects.playMcOrSpine(effectId, to.node, game.layers.NodeFollow);
    if (to.MonsterType === E_MonsterType.Boss) game.bosses.reduceBossHp(-hp);
    else to.addHp(hp, false);
    from.poses.skillSpineAni();
  };
  effects.playMcOrSpine(BOTTLE, from.node, game.layers.NodeEffect, null, ({ node }) => {
    const top = { x: (x + target.x) / 2, y: (y + target.y) / 2 + ARC };
    tween(node)
      .by(FLIGHT, { angle: turn > 0 ? Math.max(360, turn) : Math.min(-360, turn) })
      .start();
    tween(node)
      .curve(FLIGHT, [{ x, y }, top, { x: target.x, y: target.y + HEAD }])
      .call(() => {
        pools.putNodePool(`effect_${BOTTLE}`, node);
        land();
      })
      .start();
  });
}
