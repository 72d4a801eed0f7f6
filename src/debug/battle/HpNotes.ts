import { GameConfig } from '../../battle/data/GameConfig';
import type { Slime } from '../../battle/role/monster/Slime';
import type { Game } from '../../battle/scene/Game';
import { GameNode, Label } from '../../engine';

const BELOW = -16;
const LOOK = 0.2;

/** Writes beneath monsters how much they could bear when they came. */
export class HpNotes {
  /** With the life of the monster that a note is about: their nodes are used again. */
  readonly #notes = new Map<Slime, { life: string; node: GameNode }>();
  /** Those who came while nobody wanted to know. */
  #known = new Set<string>();

  constructor(private readonly game: Game) {
    game.schedule(() => this.#look(), LOOK);
  }

  #look(): void {
    const { SlimesArr } = this.game.gameMgr.monsters;
    for (const [monster, { life, node }] of this.#notes) {
      if (monster.uuid === life && !monster.IsRemove && monster.node.isValid) continue;
      if (node.isValid) node.destroy();
      this.#notes.delete(monster);
    }
    for (const monster of SlimesArr) {
      if (this.#known.has(monster.uuid) || !GameConfig.instance.OpenShowMonsHp) continue;
      this.#notes.set(monster, { life: monster.uuid, node: this.#write(monster) });
    }
    this.#known = new Set(SlimesArr.map(({ uuid }) => uuid));
  }

  #write({ node, MaxHp }: Slime): GameNode {
    const note = new GameNode('hp-note');
    note.addComponent(Label).text = String(Math.round(MaxHp));
    note.setPosition(0, BELOW);
    node.addChild(note);
    return note;
  }
}
