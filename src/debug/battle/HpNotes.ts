import { GameConfig } from '../../battle/data/GameConfig';
import type { Slime } from '../../battle/role/monster/Slime';
import type { Game } from '../../battle/scene/Game';
import { GameNode, Label } from '../../engine';

const BELOW = -16;
const LOOK = 0.2;

/** Shows the maximum hp below monsters. */
export class HpNotes {
  /** Notes by monster. The uuid tells whether the monster object is still the same monster, because objects are pooled. */
  readonly #notes = new Map<Slime, { life: string; node: GameNode }>();
  /** Uuids of the monsters at the last look. Only monsters that are new since then get a note. */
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
