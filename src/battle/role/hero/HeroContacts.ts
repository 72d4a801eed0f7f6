import { type Collider, frame, type GameNode } from '../../../engine';
import { log } from '../../../framework';
import { E_ColliderGroup, E_EffectId, E_PropTag } from '../../data/enums';
import { GameConfig } from '../../data/GameConfig';
import type { Hero } from '../Hero';
import { Slime } from '../monster/Slime';

/** Minimum time from a contact to the next one with a monster, spikes or a wall, in milliseconds. */
const GAP = 16;
const DEADLY_WALL = 0;
const BUMP_Y = 60;

/** The hero's contacts with monsters, props and walls. */
export class HeroContacts {
  #last = -GAP;

  constructor(private readonly hero: Hero) {}

  enter(other: Collider): void {
    const { hero } = this;
    const { group } = other.node;
    // Ignored before `GAP` is applied: otherwise the contact with a door's pillar would hide the one with the door.
    if (group === E_ColliderGroup.Wall && other.tag !== DEADLY_WALL) return;
    // Things to pick up report their contact only once, so `GAP` does not apply to them: of two coins in a row one would stay.
    const isGift = group === E_ColliderGroup.Prop && other.tag !== E_PropTag.Prick;
    if (frame.millis - this.#last < GAP && !isGift) return;
    this.#last = frame.millis;
    if (group === E_ColliderGroup.Slime) this.#meet(other.node);
    else if (group === E_ColliderGroup.Prop) hero.pickUps.onTouchProp(other.tag, other);
    else if (group === E_ColliderGroup.Wall && !hero.sprint.isSprintFlying) {
      log('GAME OVER');
      hero.game.outcome.openFail();
    }
  }

  /** Updates the lane at once when a wall is passed. */
  exit(other: Collider): void {
    if (other.node.group === E_ColliderGroup.Wall) this.hero.walk.lookForWalls();
  }

  #meet(node: GameNode): void {
    const { life, sprint } = this.hero;
    const monster = node.getComponent(Slime);
    if (!monster || life.isInvincible || sprint.isSprintFlying || GameConfig.instance.IsHeroDie) return;
    if (monster.moves.readyJump) {
      const harm = monster.Atk * monster.moves.JumpHarmRate;
      monster.moves.JumpMonsDie();
      life.reduceHp(harm, monster);
    } else {
      life.reduceHp(monster.Atk, monster);
      this.#bump(monster);
    }
    if (GameConfig.instance.OpenTouchHeroDie) monster.life.monDie();
  }

  /** Throws hero and monster back, and makes the hero invincible for a moment. */
  #bump(monster: Slime): void {
    const { life, actions, manager, game, node } = this.hero;
    const { InvincibleTime } = GameConfig.instance;
    const x = (monster.node.x - manager.HeroNodeMapPos.x) / 2;
    manager.effects.playMcOrSpine(E_EffectId.HitSlime, { x, y: BUMP_Y }, node);
    game.speed.hurtBack();
    monster.moves.monsBackJump();
    life.HeroInvincible(InvincibleTime);
    actions.blink(InvincibleTime);
  }
}
