import { CLoader } from '../../battle/role/CLoader';
import { CSpine } from '../../battle/role/CSpine';
import { GameNode, Material, Sprite, stopTweens, tween } from '../../engine';
import { Cfg, soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { figureOf } from '../../modules/shared/figureOf';
import { BLOW, E_Game2EntityState } from '../control/Game2Const';
import type { Game2Entity } from '../role/Game2Entity';
import { assets } from './assets';
import { depthOf } from './depthOf';
import { HpBar } from './HpBar';

/** From the middle of a role down to its feet. */
const FEET = 20;
/** Clips have the middle of the body in their middle. */
const CLIP = 48;
const HERO_SIZE = 0.5;
const BIG_SIZE = 1.2;
/** Seconds for which a monster's life is seen after a hit. */
const SEEN = 3;

/** White for a moment: it was hit. */
const FLASH = 0.08;
const WHITE = new Material('white');

/** Shows a role. */
export class RoleFigure {
  readonly node: GameNode;
  readonly bar = new GameNode('hp').addComponent(HpBar);
  readonly spine: CSpine | null = null;
  readonly #img: CLoader | null = null;
  readonly #body = new GameNode('body');
  #hp: number;
  #isHurt = false;
  #strikes = false;
  /** What the hero does while he stands. */
  #rest = 'idle';

  constructor(readonly role: Game2Entity) {
    const { isHero, cfgId, _uid, hp } = role;
    const look = isHero ? undefined : Cfg.get('Pokedex', cfgId);
    const skeleton = isHero ? Cfg.get('HeroBase', cfgId)?.Spine : look?.Prefab && figureOf(look.Prefab);
    this.#hp = hp;
    this.bar.isHero = isHero;
    this.node = new GameNode(`role_entity_${_uid}`);
    if (isHero) {
      const ring = new GameNode('ring');
      ring.addComponent(Sprite).spriteFrame = assets.sign('ring');
      this.node.addChild(ring);
    }
    this.node.addChild(this.#body);
    if (skeleton) {
      this.spine = this.#body.addComponent(CSpine);
      this.spine.url = skeleton;
    } else {
      const clip = new GameNode('img');
      clip.y = CLIP;
      this.#img = clip.addComponent(CLoader);
      this.#body.addChild(clip);
      this.#idle();
    }
  }

  draw(ratio: number): void {
    const { role, node, bar } = this;
    const x = role.logicX.getRenderV(ratio);
    const y = role.logicY.getRenderV(ratio);
    const size = this.spine ? (role.isHero ? HERO_SIZE : BIG_SIZE) : 1;
    node.setPosition(x, -y - FEET);
    node.depth = depthOf(y);
    this.#body.setScale(size * role.unitFoward, size);
    if (role.isHero) this.#walk();
    else this.#strike();
    if (role.hp < this.#hp) this.#hurt();
    this.#hp = role.hp;
    bar.node.active = role.isHero || role.battle.time - role.showHpTime < SEEN;
    if (!bar.node.active) return;
    bar.node.setPosition(x, role.isHero ? -y - FEET - 34 : -y + 2 * role.r + 24);
    bar.setRatio(role.hp / role.hpMax);
  }

  /** It has fallen. */
  leave(): void {
    const { node, spine, role } = this;
    this.bar.node.destroy();
    soundMgr.playEffect(role.isHero ? E_AudioKey.HERO_DIE : E_AudioKey.MONS_DIE);
    if (this.#img) this.#play('DieAnim', () => node.destroy());
    else {
      if (spine) spine.timeScale = 0;
      tween(node)
        .to(0.12, { scaleX: 1.2, scaleY: 0.7 })
        .to(0.2, { scaleX: 0.6, scaleY: 1.2, opacity: 0 })
        .call(() => node.destroy())
        .start();
    }
  }

  /** He has won. */
  cheer(): void {
    this.#rest = 'idle_cheering';
  }

  #walk(): void {
    const { spine, role } = this;
    const animation = role.machine.current.name === E_Game2EntityState.Move ? 'run' : this.#rest;
    if (spine?.loaded && spine.animation !== animation) spine.animation = animation;
  }

  /** Hops, and comes down on the hero. */
  #strike(): void {
    const strikes = this.role.machine.current.name === E_Game2EntityState.Attack;
    if (strikes && !this.#strikes) tween(this.#body).to(BLOW, { y: 30 }, 'quadOut').to(0.08, { y: 0 }).start();
    this.#strikes = strikes;
  }

  #hurt(): void {
    const { spine } = this;
    if (spine) {
      spine.setMaterial(0, WHITE);
      stopTweens(spine);
      tween(spine)
        .delay(FLASH)
        .call(() => spine.setMaterial(0, null))
        .start();
    }
    soundMgr.playEffect(this.role.isHero ? E_AudioKey.HERO_HURT : E_AudioKey.MONS_HIT);
    if (this.#isHurt || !this.#img) return;
    this.#isHurt = true;
    this.#play('HurtAnim', () => this.#idle());
  }

  #idle(): void {
    this.#isHurt = false;
    this.#play('IdleAnim');
  }

  #play(pose: 'IdleAnim' | 'HurtAnim' | 'DieAnim', done?: () => void): void {
    this.#img?.playMc(figureOf(Cfg.get('Pokedex', this.role.cfgId)?.[pose]), done ? 1 : -1, done);
  }
}
