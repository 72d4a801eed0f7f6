import type { BuffRow, EffectRow, PokedexRow } from '../../auto/tables';
import { Cfg, fm, log } from '../../framework';
import type { MonsterConfig } from '../contracts';
import { GameData } from '../data/GameData';

/** Table rows that battles need. */
export class Rows {
  /** `Effect` row of the hit, by hero bullet; −1: none. */
  readonly #hitEffects = new Map<number, number>();

  getMonsterCfg(id: number): MonsterConfig | undefined {
    return fm.GameCtrl.monsters.getMonsterById(id);
  }

  getMonsPokedexCfg(avatar: number): PokedexRow | undefined {
    return Cfg.get('Pokedex', avatar);
  }

  getBuffCfg(id: number): BuffRow | undefined {
    return Cfg.get('Buff', id);
  }

  /** `Effect` row of a monster's figure. */
  getPokeEffectId(row: PokedexRow): number {
    return row.Prefab || row.IdleAnim;
  }

  /** The same as a row; undefined if the tables lack it. */
  getFigure(avatar: number): EffectRow | undefined {
    const row = this.getMonsPokedexCfg(avatar);
    const effect = row && Cfg.get('Effect', this.getPokeEffectId(row));
    if (!effect) log('找不到怪物类型', avatar);
    return effect;
  }

  /** `Effect` row of a monster's skill. */
  getHitEffectCfg(monsterSkillId: number): number | undefined {
    return Cfg.get('MonsterSkill', monsterSkillId)?.Spine || undefined;
  }

  /** `Effect` row of a hero bullet's hit; −1: none. */
  getHitEffect(heroBulletId: number): number | undefined {
    const known = this.#hitEffects.get(heroBulletId);
    if (known) return known;
    const row = GameData.I.heroBullet.find(({ Id }) => Id === heroBulletId);
    if (!row) return undefined;
    if (row.HitPreFab <= 0) log('没有命中特效,子弹id:', heroBulletId);
    const effect = row.HitPreFab <= 0 ? -1 : Cfg.get('Effect', row.HitPreFab)?.Id;
    if (effect) this.#hitEffects.set(heroBulletId, effect);
    return effect;
  }

  getSkillShootVolume(heroBulletId: number): string | undefined {
    return Cfg.get('HeroBullet', heroBulletId)?.ShootVolume;
  }

  getSkillHitVolume(heroBulletId: number): string | undefined {
    return Cfg.get('HeroBullet', heroBulletId)?.HitVolume;
  }
}
