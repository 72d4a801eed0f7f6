import { bundle } from '../assets/bundle';
import { Component } from '../core/Component';
import { random } from '../core/clock';
import { Sprite } from '../core/pixi';
import { RADIANS } from '../core/plane';
import type { ParticleLook } from './ParticleLook';

interface Particle {
  picture: Sprite;
  age: number;
  life: number;
  x: number;
  y: number;
  speedX: number;
  speedY: number;
  spin: number;
}

const between = ([low, high]: readonly [number, number]): number => low + random() * (high - low);

/** Shows a particle effect on its node. */
export class ParticleSystem extends Component {
  #look: ParticleLook | null = null;
  /** Key of the look that was requested last. */
  #key = '';
  #particles: Particle[] = [];
  /** Pictures of dead particles, to be used again. */
  #spare: Sprite[] = [];
  #time = 0;
  #due = 0;
  /** Place of the node in the last frame. */
  #x = 0;
  #y = 0;

  /** Setting a look restarts the effect. */
  get look(): ParticleLook | null {
    return this.#look;
  }

  set look(look: ParticleLook | null) {
    this.#clear();
    this.#look = look;
    this.#time = 0;
    this.#due = 0;
  }

  /** Loads a look of the game's bundle by its key, and starts it. */
  play(key: string): void {
    this.#key = key;
    bundle('game').load(`particle/${key}`, 'particles', (error, look) => {
      if (error) console.warn(`there are no particles "${key}":`, error.message);
      else if (this.isValid && key === this.#key) this.look = look;
    });
  }

  override onDestroy(): void {
    this.#clear();
  }

  override update(dt: number): void {
    const look = this.#look;
    if (!look?.texture || typeof document === 'undefined') return;
    this.#time += dt;
    if (look.tail) this.#leaveBehind();
    if (!look.duration || this.#time < look.duration) this.#due += look.rate * dt;
    for (; this.#due >= 1; this.#due--) this.#add(look);
    let gone = false;
    for (const particle of this.#particles) {
      particle.age += dt;
      if (particle.age >= particle.life) {
        gone = true;
        // Scale 0, because changing `visible` rebuilds the render group.
        particle.picture.scale.set(0);
        this.#spare.push(particle.picture);
      } else this.#move(particle, look, dt);
    }
    if (gone) this.#particles = this.#particles.filter((p) => p.age < p.life);
  }

  #leaveBehind(): void {
    const { x, y } = this.node;
    for (const particle of this.#particles) {
      particle.x += this.#x - x;
      particle.y += this.#y - y;
    }
    this.#x = x;
    this.#y = y;
  }

  #add(look: ParticleLook): void {
    const picture = this.#spare.pop() ?? this.#picture(look);
    const angle = between(look.angle) * RADIANS;
    const speed = between(look.speed);
    picture.tint = look.colors[Math.floor(random() * look.colors.length)] ?? 0xffffff;
    picture.angle = random() * 360;
    const particle = {
      picture,
      age: 0,
      life: between(look.life),
      x: between([-look.area[0], look.area[0]]),
      y: between([-look.area[1], look.area[1]]),
      speedX: Math.cos(angle) * speed,
      speedY: Math.sin(angle) * speed,
      spin: between(look.spin),
    };
    this.#particles.push(particle);
    this.#move(particle, look, 0);
  }

  #move(particle: Particle, look: ParticleLook, dt: number): void {
    const { picture } = particle;
    particle.speedX += look.gravity[0] * dt;
    particle.speedY += look.gravity[1] * dt;
    particle.x += particle.speedX * dt;
    particle.y += particle.speedY * dt;
    const part = particle.age / particle.life;
    picture.position.set(particle.x, -particle.y);
    picture.angle += particle.spin * dt;
    picture.scale.set(look.size[0] + (look.size[1] - look.size[0]) * part);
    // Particles appear quickly and fade in the second half of their life.
    picture.alpha = Math.min(1, part * 8, (1 - part) * 2);
  }

  #picture(look: ParticleLook): Sprite {
    const picture = new Sprite(look.texture);
    picture.anchor.set(0.5);
    if (look.additive) picture.blendMode = 'add';
    this.node.addView(picture);
    return picture;
  }

  #clear(): void {
    for (const picture of [...this.#spare, ...this.#particles.map((p) => p.picture)]) if (!picture.destroyed) picture.destroy();
    this.#spare = [];
    this.#particles = [];
  }
}
