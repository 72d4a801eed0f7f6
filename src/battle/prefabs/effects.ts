import { GameNode, ParticleSystem } from '../../engine';
import { Effect } from '../effect/Effect';
import { type Part, picturePrefab, prefab } from './grow';

const effect: Part<Effect> = {
  children: [{ name: 'scale', bind: { scaleNode: GameNode }, children: [{ name: 'ani' }] }, { name: 'spine' }],
};
for (const name of ['common', 'efx_hit_light', 'efx_hit_light_blue', 'sp_efx_atk_normal']) prefab(`prefab/effect/${name}`, Effect, effect);

/** Warning before a boss: a red band with skulls moves across the screen. */
picturePrefab('prefab/effect/ani_ui_warning', {
  at: [0, 160],
  children: [
    {
      name: 'scale',
      children: [
        {
          name: 'ani',
          picture: 'band',
          clips: {
            sweep: {
              seconds: 2,
              moves: {
                '': {
                  x: '0:-800:quadOut 0.25:0 1.75:0:quadIn 2:800',
                  scaleY: '0:0.2:backOut 0.3:1 2:1',
                  opacity: '0:0 0.1:255 0.5:255 0.7:190 0.9:255 1.1:190 1.3:255 1.9:255 2:0',
                },
              },
            },
          },
        },
      ],
    },
  ],
});

class Confetti extends ParticleSystem {
  override onEnable(): void {
    this.play('gameWin');
  }
}
picturePrefab('prefab/effect/gameWin', { has: [Confetti] });

// The hero's dash.
picturePrefab('prefab/effect/efx_sprint', {
  group: 'sprint',
  boxes: [{ width: 240, height: 260, off: true }],
  children: [
    { name: 'img_sprint', loader: 'raw' },
    { name: 'img_sprint_light', loader: 'raw' },
  ],
});
const lines = [-320, -210, -60, 90, 230, 340].map(
  (x, i): Part => ({
    name: `line${i}`,
    at: [x, 900],
    picture: '',
    size: [4 + (i % 3) * 2, 180 + (i % 2) * 90],
    opacity: 120,
  }),
);
picturePrefab('prefab/effect/efx_sprint_line', {
  children: [
    {
      name: 'sprint_line',
      children: lines,
      playing: true,
      clips: {
        rush: {
          seconds: 0.5,
          loop: true,
          moves: Object.fromEntries(lines.map(({ name }, i) => [name, { y: `0:${900 - i * 90}:linear 0.5:${-900 - i * 90}` }])),
        },
      },
    },
  ],
});
