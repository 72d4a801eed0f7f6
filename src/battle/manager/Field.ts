import { E_MonsterType } from '../../../content/enums';
import { fm } from '../../framework';
import { E_AreaMode } from '../data/enums';
import { GameConfig } from '../data/GameConfig';
import type { Slime } from '../role/monster/Slime';
import { Skill } from '../skill/Skill';
import type { GameManager } from './GameManager';

/** Distance at which the boss of a wave holds the map. */
const WAVE_REACH = 2000;

/** Stops the map at bosses, and lets it go on when they are gone. */
export class Field {
  /** Set when the last boss dies. */
  LastBossDie = false;
  /** True when no monster is left after the last boss. Skills do not fire any more then. */
  gameover = false;
  /** True while a held map raises the scroll speed. */
  #isFaster = false;

  constructor(private readonly manager: GameManager) {}

  /** Called every frame. Does nothing until the hero has a skill. */
  check(): void {
    const { game, doors, monsters, skills } = this.manager;
    if (this.gameover || !skills.records.MySkillArr.length || game.bosses.BarBossHpActive) return;
    if (this.getMoveRangeIsHaveMonster()) {
      this.#isFaster ||= fm.userCtrl.ServerFlag === 1 || fm.userCtrl.ServerFlag === 2;
      game.speed.stopBgMove();
      doors.clearBossAreaDoor();
      return;
    }
    this.#isFaster = false;
    if (!this.LastBossDie) game.speed.BossBgAdd = 0;
    else if (monsters.IsMonsClear) {
      this.clearBullet();
      this.gameover = true;
    } else return;
    game.speed.startBgMove();
  }

  /** True if a monster ahead holds the map: a boss, or an elite in areas with the mode `Stop`. */
  getMoveRangeIsHaveMonster(): boolean {
    const { monsters, HeroNodeMapPos, skills } = this.manager;
    const { type, range } = this.#holder;
    let isHeld = false;
    for (const monster of monsters.SlimesArr) {
      if (monster.MonsterType !== type || !isThere(monster)) continue;
      const way = monster.node.y - HeroNodeMapPos.y;
      if (way <= 0 || way >= range) continue;
      isHeld = true;
      skills.cooldowns.ImpactTargetUuid = monster.uuid;
      if (type === E_MonsterType.Boss) this.#meetBoss(monster);
    }
    return isHeld;
  }

  /** Distance that the map still moves before this monster holds it. */
  wayTo({ MonsterType, node }: Slime): number {
    const { type, range } = this.#holder;
    return MonsterType === type ? Math.max(0, node.y - this.manager.HeroNodeMapPos.y - range) : Number.POSITIVE_INFINITY;
  }

  /** Type of the monsters that hold the map here, and the distance at which they do. */
  get #holder(): { type: E_MonsterType; range: number } {
    const { game } = this.manager;
    return {
      type: game.records.getAreaMode(game.HeroLine) === E_AreaMode.Stop ? E_MonsterType.Elite : E_MonsterType.Boss,
      range: game.waves.isOn ? WAVE_REACH : GameConfig.instance.HeroBossDis,
    };
  }

  #meetBoss(boss: Slime): void {
    const { game } = this.manager;
    game.bosses.showBossHp(boss.MonsStatHp, boss.node);
    game.HeroObj?.place.backDisY();
  }

  /** Removes all skills of the heroes from the field. */
  clearBullet(): void {
    const { NodeBulletArea, NodeMap, HeroPos, PetPos, NodeFollow, NodeBullet, NodeFollowHigh, NodeFollowHigh2 } = this.manager.game.layers;
    for (const layer of [NodeBulletArea, NodeMap, HeroPos, PetPos, NodeFollow, NodeBullet, NodeFollowHigh, NodeFollowHigh2])
      for (const holder of layer.childNodes) for (const node of [...holder.childNodes]) node.getComponent(Skill)?.RemoveSelf();
  }

  updateBossBgSpeed(dt: number): void {
    const { speed, waves } = this.manager.game;
    if (!this.#isFaster || waves.isOn) return;
    const { BossBgSpeedAddMax, BossBgSpeedAddTime } = GameConfig.instance;
    speed.BossBgAdd = Math.min(BossBgSpeedAddMax, speed.BossBgAdd + (BossBgSpeedAddMax / BossBgSpeedAddTime) * dt);
  }
}

/** A monster without an active collider is appearing or leaving, and does not count. Parts of a boss always do. */
const isThere = ({ node, IsRemove, IsDie, MonsterType, boxCollider }: Slime): boolean =>
  node.isValid && node.activeInTree && !IsRemove && !IsDie && (MonsterType === E_MonsterType.Boss || boxCollider?.enabled === true);
