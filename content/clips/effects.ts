/*
 * Draws animated effects as SVG frames and collects them by key in `effects`. The drawings are
 * functions of a time t: `run` samples them at even steps for a clip that loops, and `once`
 * stretches the steps so that the last frame gets 1. Many shots take their size or colours first
 * and return the function of t, so one shape serves several keys. No state passes from frame to
 * frame. Where a scatter is needed, the random generator starts again from a fixed seed within
 * each frame, so that the pieces keep their places while they move.
 */
import type { Picture } from '../../tools/pictures/picture';
import { at, ellipse, fill, glow, line, polygon, random, smooth, starPoints } from '../pictures/drawing/core';
import { fireShot, iceShot, spark } from '../pictures/drawing/effects';
import { wingedBlade } from '../pictures/drawing/heroes';
import { icons } from '../pictures/drawing/icons';
import { picture } from '../pictures/drawing/picture';

/** A clip that runs again and again. `draw` gets the time, from 0 to below 1, and draws around 0,0. */
export const run = (frames: number, [width, height]: readonly [number, number], draw: (t: number) => string): Picture[] =>
  Array.from({ length: frames }, (_, i) => picture(`f${i}`, width, height, () => at(width / 2, height / 2, 1, draw(i / frames))));
/** A clip that runs once. Its last frame shows the moment 1, because it stays visible. */
const once = (frames: number, size: readonly [number, number], draw: (t: number) => string): Picture[] =>
  run(frames, size, (t) => draw((t * frames) / (frames - 1)));

/**
 * Callers may pass values outside 0 to 1, because they are limited here. For example, 1.3 - t
 * stays at full strength until t is 0.3 and then falls to 0.3 in the last frame.
 */
export const fade = (drawn: string, opacity: number): string =>
  `<g opacity="${Math.max(0.02, Math.min(1, opacity)).toFixed(2)}">${drawn}</g>`;
/**
 * Starts fast and ends slowly: 0.5 gives 0.75 and 1 gives 1. Past 1 it falls again, so the
 * argument has to stay between 0 and 1.
 */
const out = (t: number): number => 1 - (1 - t) ** 2;
/**
 * One whole turn in radians over a clip. A sine of it is the same at 0 and at 1, which lets the
 * last frame of a looping clip lead back to the first.
 */
export const turn = (t: number): number => t * Math.PI * 2;
/**
 * Angles start at the right and go clockwise, since y grows downwards. With a count of 8 the steps
 * are 45 degrees, and the last copy stays one step short of the first, so none is drawn twice.
 */
export const around = (count: number, draw: (angle: number, i: number) => string): string =>
  Array.from({ length: count }, (_, i) => draw((i / count) * Math.PI * 2, i)).join('');
export const dot = (angle: number, distance: number, radius: number, colour: string): string =>
  fill(ellipse(+(Math.cos(angle) * distance).toFixed(1), +(Math.sin(angle) * distance).toFixed(1), +radius.toFixed(1)), colour);
/**
 * The lower limit is for callers whose width shrinks with 1 - t, which is 0 in the last frame of a
 * clip that runs once.
 */
const ringOf = (radius: number, width: number, colour: string): string =>
  `<circle r="${radius.toFixed(1)}" fill="none" stroke="${colour}" stroke-width="${Math.max(0.5, width).toFixed(1)}"/>`;

// ---------- Hits: a flash that bursts, in the colours of its element ----------

interface Element {
  light: string;
  colour: string;
  dark: string;
}
/**
 * `satisfies` checks the entries but keeps the exact keys, so a misspelt element does not compile.
 * Each key also makes a clip named `hit/` plus the key.
 */
const elements = {
  physical: { light: '#FFFFFF', colour: '#FFE45C', dark: '#A35A10' },
  wind: { light: '#FFFFFF', colour: '#8AF2DA', dark: '#128487' },
  lightning: { light: '#FFFFFF', colour: '#FFDE3D', dark: '#5A2FA8' },
  ice: { light: '#FFFFFF', colour: '#8BE6FF', dark: '#1C67B4' },
  fire: { light: '#FFF6B8', colour: '#FF9A2A', dark: '#A3271F' },
  dark: { light: '#F1E4FF', colour: '#B78BFF', dark: '#3B1A7E' },
} satisfies Record<string, Element>;

const hit = ({ light, colour, dark }: Element, size = 1): Picture[] =>
  once(8, [120 * size, 120 * size], (t) => {
    // Eight frames put t at steps of 1/7, so the flash is in the first four, up to 3/7. The
    // condition also keeps t * 2 within the range of `out`.
    const flash = t < 0.5 ? at(0, 0, size, spark(0, 0, 18 + 26 * out(t * 2), colour, dark, 8), t * 40) : '';
    const bits = around(7, (angle) => dot(angle + 0.3, size * (14 + 38 * out(t)), size * 7 * (1 - t) + 0.6, t < 0.4 ? light : colour));
    return fade(flash + bits, 1.3 - t) + (t > 0.3 ? fade(ringOf(size * (20 + 34 * out(t)), size * 8 * (1 - t), colour), 1.1 - t) : '');
  });

// ---------- What happens to figures ----------

const smoke = once(12, [150, 150], (t) => {
  // The circles name no fill or stroke, because the same markup goes into two groups. The first
  // group draws them all with a thick outline, the second covers the inner parts, and what remains
  // is one rim around the whole cloud.
  const puffs = around(6, (angle, i) => {
    const distance = 8 + (i % 2 ? 40 : 30) * out(t);
    const radius = (20 + (i % 3) * 4) * (1 - t * 0.75);
    const [x, y] = [Math.cos(angle) * distance, Math.sin(angle) * distance * 0.8 - 14 * t];
    return `<circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="${radius.toFixed(1)}"/>`;
  });
  return fade(`<g fill="#8F86C8" stroke="#8F86C8" stroke-width="8">${puffs}</g><g fill="#F6F3FF">${puffs}</g>`, 1.25 - t * 1.1);
});

const plus = (x: number, y: number, size: number): string =>
  line(`M${x - size} ${y}H${x + size}M${x} ${y - size}V${y + size}`, '#2E9434', size) +
  line(`M${x - size} ${y}H${x + size}M${x} ${y - size}V${y + size}`, '#B6F26C', size * 0.5);
const healing = (size: number): Picture[] =>
  once(18, [150 * size, 180 * size], (t) => {
    // Each row is a starting x and y and a delay. A sign lives for half of the clip, so a delay
    // above 0.5 would cut it off before it has faded.
    const signs = [
      [-34, 20, 0],
      [28, 30, 0.15],
      [0, 10, 0.3],
      [-14, 44, 0.42],
      [38, 0, 0.5],
    ].map(([x = 0, y = 0, delay = 0]) => {
      // For the third sign, t = 0.55 gives (0.55 - 0.3) / 0.5 = 0.5, the middle of its life. By
      // then it has risen 70 * 0.75 = 52.5, from y 10 to -42.5 at size 1. Outside 0 to 1 the sign
      // is not drawn.
      const life = (t - delay) / 0.5;
      return life < 0 || life > 1 ? '' : fade(plus(x * size, (y - 70 * out(life)) * size, 11 * size), Math.sin(life * Math.PI) * 1.4);
    });
    const shine = at(
      0,
      50 * size,
      1,
      fade(`<ellipse rx="${62 * size}" ry="${18 * size}" fill="none" stroke="#8FE86A" stroke-width="${7 * size}"/>`, Math.sin(t * Math.PI)),
    );
    return shine + signs.join('');
  });

/** A ring that opens, with rising sparks. */
const gain = (colour: string, light: string): Picture[] =>
  once(18, [170, 170], (t) => {
    const sparks = around(9, (angle, i) => dot(angle, 24 + 46 * out(t), (i % 2 ? 6 : 4) * (1 - t) + 0.5, light));
    return fade(ringOf(18 + 54 * out(t), 12 * (1 - t), colour) + at(0, -22 * t, 1, sparks), 1.2 - t);
  });

const portal = (opens: boolean): Picture[] =>
  once(12, [150, 200], (moment) => {
    // Both clips share one movement; without `opens` it runs backwards. At t = 0 the light is low
    // and reaches 54 to either side, at t = 1 it is tall and reaches only 4.
    const t = opens ? moment : 1 - moment;
    const width = 50 * (1 - t) + 4;
    return (
      fade(fill(`M${-width} 80V${-90 * t - 10}Q0 ${-96 * t - 24} ${width} ${-90 * t - 10}V80Z`, '#B78BFF'), 0.65) +
      fade(fill(`M${-width * 0.5} 80V${-90 * t}H${width * 0.5}V80Z`, '#F1E4FF'), 0.8) +
      `<ellipse cy="80" rx="${(30 + 30 * (1 - t)).toFixed(1)}" ry="12" fill="none" stroke="#9A5CEE" stroke-width="6"/>`
    );
  });

const shield = once(9, [190, 190], (t) =>
  fade(
    `<circle r="78" fill="#93D8FF" opacity=".3"/>${ringOf(78 + 8 * t, 11 * (1 - t) + 1, '#E2FBFF')}${around(5, (a) => dot(a - 1, 80, 6 * (1 - t) + 0.5, '#fff'))}`,
    1.1 - t,
  ),
);
const shieldBreaks = once(14, [260, 260], (t) =>
  fade(
    around(9, (angle, i) => {
      const distance = 60 + 58 * out(t);
      const shard = polygon('-16,12 2,-18 18,10', 2);
      return at(
        Math.cos(angle) * distance,
        Math.sin(angle) * distance,
        1 - 0.5 * t,
        fill(shard, '#BCEBFF', 'stroke="#3AA5E8" stroke-width="4"'),
        i * 47 + t * 180,
      );
    }),
    1.25 - t,
  ),
);

const sparks = once(14, [170, 170], (t) => {
  // Has to be made anew here. A generator shared by the frames would go on to other numbers, and
  // the sparks would jump about instead of flying outwards.
  const next = random(77);
  return fade(
    glow(0, 0, 50 + 30 * t, '#FFD98A', 0.8 * (1 - t)) +
      Array.from({ length: 16 }, () => {
        const [angle, reach, size] = [next() * 6.28, 30 + next() * 46, 3 + next() * 5];
        return dot(angle, reach * out(t), size * (1 - t) + 0.4, next() > 0.5 ? '#FFF6B8' : '#FF9A2A');
      }).join(''),
    1.3 - t,
  );
});

/**
 * The star has four points, so a turn of 90 degrees brings it back to its first look and the clip
 * loops without a jump.
 */
const edge = run(
  6,
  [60, 60],
  (t) =>
    glow(0, 0, 24 + 4 * Math.sin(turn(t)), '#BDEBFF', 1) +
    at(0, 0, 0.8 + 0.2 * Math.sin(turn(t)), fill(polygon(starPoints(0, 0, 16, 5, 4, 0), 1), '#fff'), t * 90),
);

const bottle = run(8, [100, 100], (t) => glow(0, 0, 48, '#FF9C80', 0.6) + at(0, 0, 0.75, icons.potion(), 14 * Math.sin(turn(t))));

// ---------- Shots; they fly up ----------

const bolt = (colour: string, dark: string, size: number) => (t: number) =>
  glow(0, 0, 40 * size, colour, 0.6) +
  fill(
    smooth(
      `0,${-30 * size} ${13 * size},${-6 * size} ${9 * size},${16 * size} 0,${(44 + 6 * Math.sin(turn(t))) * size},1 ${-9 * size},${16 * size} ${-13 * size},${-6 * size}`,
    ),
    colour,
    `stroke="${dark}" stroke-width="5"`,
  ) +
  fill(ellipse(0, -6 * size, 5 * size, 13 * size), '#fff');

const crescent = (colour: string, dark: string, size: number) => (t: number) => {
  // Moves the two tips between y 14 and 26. The path uses it at its start and end as well as at
  // the right tip, so the outline stays closed and even.
  const wing = 6 * Math.sin(turn(t));
  return (
    glow(0, 0, 56 * size, colour, 0.5) +
    at(
      0,
      0,
      size,
      fill(
        `M-52 ${20 + wing}Q-36 -34 0 -36Q36 -34 52 ${20 + wing}Q30 -6 0 -8Q-30 -6 -52 ${20 + wing}Z`,
        colour,
        `stroke="${dark}" stroke-width="5" stroke-linejoin="round"`,
      ) +
        line(`M-30 -8Q0 -34 30 -8`, '#fff', 5) +
        line('M-22 16Q0 4 22 16', colour, 5, 'opacity=".7"'),
    )
  );
};

const tornado =
  (size: number, colour = '#8AF2DA', dark = '#128487') =>
  (t: number) =>
    [0, 1, 2, 3, 4]
      .map((row) => {
        const width = (58 - row * 10) * size;
        // Each row is 1.1 radians ahead of the one above, so the sway travels through the funnel
        // instead of moving it as a whole.
        const x = 7 * size * Math.sin(turn(t) + row * 1.1);
        const y = (-44 + row * 24) * size;
        // The lower half of a flat ellipse, drawn from its left end to its right end. The last
        // flag before the end point chooses that half; with 1 the arc would bulge upwards.
        const arc = (w: number) =>
          `M${(x - w).toFixed(1)} ${y.toFixed(1)}a${w.toFixed(1)} ${(w * 0.3).toFixed(1)} 0 0 0 ${(2 * w).toFixed(1)} 0`;
        return (
          line(arc(width), dark, 17 * size) + line(arc(width), colour, 11 * size) + line(arc(width * 0.6), '#fff', 4 * size, 'opacity=".9"')
        );
      })
      .join('');

/** A burning shot in flight. */
const flying = (draw: (x: number, y: number, degrees?: number, scale?: number) => string, size: number) => (t: number) =>
  `<g transform="scale(${(1 + 0.06 * Math.sin(turn(t))).toFixed(3)} ${(1 - 0.07 * Math.sin(turn(t))).toFixed(3)})">${draw(0, 0, 3 * Math.sin(turn(t)), size)}</g>`;

const ballLightning = (t: number): string => {
  const flash = polygon(starPoints(0, 0, 42 + 6 * Math.sin(turn(t * 2)), 20, 9, t * 40), 1);
  return (
    glow(0, 0, 56, '#C9A6FF', 0.9) +
    fill(flash, '#FFDE3D', 'stroke="#4B2A9C" stroke-width="6" stroke-linejoin="round"') +
    fill(ellipse(0, 0, 17), '#fff')
  );
};

const blade = (t: number): string => at(0, 34, 0.8, wingedBlade(), 3 * Math.sin(turn(t)));
const sword = (colour: string, dark: string) => (t: number) =>
  glow(0, 0, 50, colour, 0.35 + 0.2 * Math.sin(turn(t))) +
  fill('M0 -56L10 -38L8 24H-8L-10 -38Z', '#F7FAFF', `stroke="${dark}" stroke-width="5" stroke-linejoin="round"`) +
  fill('M0 -56L10 -38L8 24H0Z', colour) +
  line('M-18 26H18', dark, 12) +
  line('M-18 26H18', '#FFCB2B', 6) +
  line('M0 32V46', dark, 12) +
  line('M0 32V46', '#D98512', 5);

/** An explosion. */
const blast = (size: number) =>
  once(12, [280 * size, 280 * size], (t) => {
    const next = random(31);
    const balls = Array.from({ length: 11 }, (_, i) => {
      const angle = (i / 11) * Math.PI * 2 + next();
      // The radius first grows and then collapses: its factor is 0.5 at t = 0, 0.95 * 0.8 = 0.76
      // at 0.5 and 1.1 * 0.2 = 0.22 at 1. The reach only grows, from 0.4 to 1.4 times.
      const [reach, radius] = [(24 + next() * 34) * (0.4 + out(t)), (26 + next() * 16) * (0.5 + 0.6 * out(t)) * (1 - 0.8 * t * t)];
      return { angle, reach: reach * size, radius: radius * size };
    });
    // One colour is drawn for all balls before the next one, which makes them melt into a single
    // cloud. A negative `more` can be larger than a shrunken ball, as with -22, hence the lower
    // limit.
    const all = (more: number, colour: string) =>
      balls.map((b) => dot(b.angle, b.reach, Math.max(0.5, b.radius + more * size), colour)).join('');
    return fade(
      glow(0, 0, 136 * size, '#FFB45C', 0.7 * (1 - t)) + all(6, '#A3271F') + all(0, '#F4512C') + all(-9, '#FFA62E') + all(-22, '#FFF6B8'),
      1.5 - t * 1.4,
    );
  });

/**
 * `degrees` is the turn over the whole clip. For a loop it has to bring the drawing back onto
 * itself, which 360 does for any shape.
 */
const spin =
  (draw: () => string, size: number, degrees = 360) =>
  (t: number) =>
    at(0, 0, size, draw(), t * degrees);
const trigram = (): string =>
  fill(ellipse(0, 0, 50), '#F7FAFF', 'stroke="#33407F" stroke-width="7"') +
  fill('M0 -46A46 46 0 0 1 0 46A23 23 0 0 1 0 0A23 23 0 0 0 0 -46Z', '#33407F') +
  fill(ellipse(0, -23, 8), '#33407F') +
  fill(ellipse(0, 23, 8), '#F7FAFF');

const meteor = (size: number) => (t: number) =>
  at(
    0,
    0,
    size,
    fireShot(0, 0, 3 * Math.sin(turn(t)), 1.1) +
      fill(polygon('-18,-16 4,-24 22,-8 16,14 -6,20 -22,4', 7), '#7D5A4F', 'stroke="#3B2C4C" stroke-width="5"'),
  );

const snowfall = (size: readonly [number, number]) => (t: number) => {
  const next = random(5);
  const [width, height] = size;
  const flakes = Array.from({ length: 22 }, () => {
    const [x, y, r] = [(next() - 0.5) * (width - 30), next() * height, 3 + next() * 5];
    // A flake falls one height per clip, and the remainder brings it back to the top. With height
    // 300, y 200 and t 0.5 it is at 350 % 300 = 50, which is -100 from the middle.
    const shifted = ((y + t * height) % height) - height / 2;
    return fill(
      ellipse(+(x + 8 * Math.sin(turn(t) + r)).toFixed(1), +(shifted * 0.92).toFixed(1), +r.toFixed(1)),
      '#fff',
      'stroke="#8BCDF0" stroke-width="2"',
    );
  });
  return flakes.join('');
};

/** A stroke of a weapon. */
const strike = ({ colour, dark }: Element): Picture[] =>
  once(8, [220, 160], (t) => {
    const arc = `M-84 40Q0 ${-70 - 20 * t} 84 40`;
    return fade(line(arc, dark, 26 * (1 - t) + 3) + line(arc, colour, 16 * (1 - t) + 1), 1.2 - t);
  });
const wave = ({ colour, dark }: Element): Picture[] =>
  run(
    6,
    [200, 90],
    (t) =>
      line('M-84 26Q0 -44 84 26', dark, 24 + 3 * Math.sin(turn(t))) +
      line('M-84 26Q0 -44 84 26', colour, 15) +
      line('M-60 12Q0 -32 60 12', '#fff', 5),
  );

/** Two blades of light that turn once around the hero. Drawn at half size. */
const whirl = ({ light, colour, dark }: Element): Picture[] => {
  /** Part of a ring, thickest near its front end. */
  const sickle = (width: number): string => {
    const edge = (inset: number): string[] =>
      Array.from({ length: 15 }, (_, i) => {
        // The inset is 0 at both ends, so the outer and inner edges meet in points. Squaring moves
        // the thickest place from the middle to about i = 10 of 14.
        const [angle, radius] = [(i / 14) * 2.7, 90 - inset * Math.sin(Math.PI * (i / 14) ** 2)];
        return `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;
      });
    return `M${[...edge(0), ...edge(width).reverse()].join('L')}Z`;
  };
  const blade = fill(sickle(34), colour, `stroke="${dark}" stroke-width="4" stroke-linejoin="round"`) + fill(sickle(12), light);
  return once(9, [190, 190], (t) => fade(at(0, 0, 1, blade, 300 * out(t)) + at(0, 0, 1, blade, 180 + 300 * out(t)), 1.5 - 1.3 * t));
};

/** A ring of cold around the hero. Drawn at half size. */
const frostRing = (t: number): string =>
  fade(fill(ellipse(0, 0, 93), '#8BE6FF'), 0.16) +
  ringOf(91, 6, '#5FB4E6') +
  ringOf(91, 2.5, '#F2FCFF') +
  around(12, (angle, i) => {
    // The shift is 60 degrees over the clip, which is two of the twelve places. Each star thus
    // arrives where one of its own kind began; a shift by one place would swap near and far ones.
    const [turned, distance] = [angle + turn(t) / 6, i % 2 ? 90 : 72];
    return at(
      +(Math.cos(turned) * distance).toFixed(1),
      +(Math.sin(turned) * distance).toFixed(1),
      i % 2 ? 0.5 : 0.32,
      fill(polygon(starPoints(0, 0, 15, 6, 6), 1), '#fff', 'stroke="#3AA5E8" stroke-width="5" paint-order="stroke"'),
    );
  });

/** The eight signs around a turning disc. */
const formation = (t: number): string => {
  const bars = 'M-12 -79H12M-12 -69H12M-12 -59H12';
  const sign = line(bars, '#33407F', 7) + line(bars, '#F7FAFF', 3.5);
  // The signs are alike, so moving on by one place of 45 degrees closes the loop. The disc looks
  // the same only after a full turn, hence its 360.
  return (
    fade(fill(ellipse(0, 0, 93), '#DCE6FF'), 0.2) +
    ringOf(91, 5, '#33407F') +
    ringOf(91, 2, '#F7FAFF') +
    around(8, (_, i) => at(0, 0, 1, sign, 45 * (i + t))) +
    at(0, 0, 0.62, trigram(), t * 360)
  );
};

/** Wind behind a blade. Battles stretch it to the length of the way. */
const trail = (t: number): string =>
  [35, 28, 20, 12].map((x) => fade(fill(`M${-x} -60H${x}V60H${-x}Z`, '#8AF2DA'), 0.13)).join('') +
  [-26, -10, 7, 23]
    .map((x, i) => {
      // A dash and a gap measure 26 + 34 = 60, and the offset grows by 60 per clip, so the loop
      // has no jump. The lines run from bottom to top, which makes a growing offset carry the
      // dashes down.
      const dashes = `stroke-dasharray="26 34" stroke-dashoffset="${(60 * (t + i * 0.4)).toFixed(1)}" opacity=".8"`;
      return line(`M${x} 60V-60`, '#2FA9A2', 5, dashes) + line(`M${x} 60V-60`, '#F2FFFB', 2.5, dashes);
    })
    .join('');

/** A floating lantern. */
const lantern = (t: number): string => {
  const ends = 'M-11 -26H11M-9 24H9M0 26V38';
  return (
    glow(0, 0, 52, '#B78BFF', 0.8 + 0.2 * Math.sin(turn(t))) +
    at(
      0,
      3 * Math.sin(turn(t)),
      1,
      fill(smooth('0,-26 21,-15 24,0 20,14 0,24 -20,14 -24,0 -21,-15'), '#9A5CEE', 'stroke="#3B1A7E" stroke-width="5"') +
        fill(ellipse(0, -1, 9, 15), '#FFF3A0') +
        line(ends, '#3B1A7E', 8) +
        line(ends, '#FFCB2B', 3.5),
    )
  );
};

/** Where ice will fall. */
const iceMark = (t: number): string =>
  fade(fill(ellipse(0, 0, 46), '#8BE6FF'), 0.3) +
  fade(ringOf(45, 5, '#5FB4E6') + ringOf(45, 2.5, '#F2FCFF'), 0.7 + 0.3 * Math.sin(turn(t)));
/** Light on the ground around a stroke of lightning. */
const thunderMark = once(8, [110, 110], (t) =>
  fade(
    glow(0, 0, 54, '#FFF3A0', 0.9) +
      ringOf(20 + 26 * out(t), 9 * (1 - t) + 1, '#FFDE3D') +
      around(8, (angle) => dot(angle, 14 + 34 * out(t), 5 * (1 - t) + 0.5, '#fff')),
    1.3 - t,
  ),
);

/** Wind that circles around the hero. `light` is the reflection on it. */
const windShield = (light: boolean) => (t: number) =>
  [-96, -58, -20, 18, 56, 94]
    .map((y, i) => {
      // Widths follow an ellipse with half axes of 112 and 140: y = -96 gives about 81.5. A y
      // beyond 140 would put a negative number under the root and write NaN into the markup.
      const width = 112 * Math.sqrt(1 - (y / 140) ** 2);
      // The tag stays open here. `dashes` closes it and has to come last.
      const round = `<ellipse cy="${y}" rx="${width.toFixed(1)}" ry="${(width * 0.24).toFixed(1)}" fill="none" stroke-linecap="round"`;
      // Dash and gap add up to three widths, and so does the shift over a clip.
      const dashes = `stroke-dasharray="${(width * 1.6).toFixed(1)} ${(width * 1.4).toFixed(1)}" stroke-dashoffset="${(-width * 3 * (t + i * 0.21)).toFixed(1)}"/>`;
      // The reflection uses the same sums and the same eight frames as the wind, so the two clips
      // fit on each other frame by frame.
      return light
        ? `${round} stroke="#fff" stroke-width="5" opacity=".8" ${dashes}`
        : `${round} stroke="#128487" stroke-width="13" ${dashes}${round} stroke="#8AF2DA" stroke-width="8" ${dashes}`;
    })
    .join('');

/** A bun that turns in the air. */
const bun = (): string =>
  fill(smooth('0,-40 30,-30 44,-2 34,24 0,30 -34,24 -44,-2 -30,-30'), '#FFF3DA', 'stroke="#A8683C" stroke-width="6"') +
  fill(smooth('-40,8 0,18 40,8 32,24 0,29 -32,24'), '#EBC08A') +
  line('M0 -36Q-4 -22 -18 -16M0 -36Q4 -22 18 -16M0 -36V-20', '#D69A5E', 5) +
  line('M-24 -22h8', '#fff', 6);
const teapot = (): string =>
  line('M-34 -8Q-62 -10 -54 16Q-50 28 -32 24', '#8E1F2E', 15) +
  line('M-34 -8Q-62 -10 -54 16Q-50 28 -32 24', '#FF9C80', 6) +
  fill('M28 4Q50 0 50 -24L62 -28Q64 14 30 28Z', '#F04A3E', 'stroke="#8E1F2E" stroke-width="6" stroke-linejoin="round"') +
  fill(ellipse(0, 8, 40, 34), '#F04A3E', 'stroke="#8E1F2E" stroke-width="6"') +
  fill(ellipse(-4, 2, 28, 20), '#FF9C80', 'opacity=".6"') +
  fill(ellipse(0, -24, 24, 8), '#F7FAFF', 'stroke="#8E1F2E" stroke-width="6"') +
  fill(ellipse(0, -36, 7), '#FFCB2B', 'stroke="#8E1F2E" stroke-width="5"');

/** Flames on scorched ground. */
const burningGround = (t: number): string => {
  const flame = (x: number, y: number, size: number, start: number): string => {
    // `start` shifts the flicker, so the flames do not rise together. Only the height changes: the
    // tip of a flame of size 1 moves between 46.4 and 69.6 above its foot.
    const high = size * (1 + 0.2 * Math.sin(turn(t + start)));
    const lick = (k: number) =>
      smooth(
        `${x},${y - 58 * high * k},1 ${x + 17 * size * k},${y - 18 * high * k} ${x + 12 * size * k},${y} ${x - 12 * size * k},${y} ${x - 17 * size * k},${y - 18 * high * k}`,
      );
    return fill(lick(1), '#F4512C', 'stroke="#A3271F" stroke-width="5"') + fill(lick(0.68), '#FFA62E') + fill(lick(0.36), '#FFF6B8');
  };
  return (
    glow(0, 16, 74, '#FF9A3C', 0.6) +
    fill(smooth('-92,26 -56,2 0,-6 58,2 92,26 54,48 0,54 -56,48'), '#5C2A30', 'opacity=".75"') +
    flame(-40, 18, 0.9, 0.2) +
    flame(36, 16, 0.95, 0.6) +
    flame(-66, 34, 0.7, 0.8) +
    flame(66, 34, 0.75, 0.1) +
    flame(0, 40, 1.15, 0.4)
  );
};

/** A dragon that winds upwards, seen from above. */
const dragon = (t: number): string => {
  // Each joint is x, y and radius, from 32 at the neck to 6.8 at the tail. The sway starts at 0
  // and is full from the fifth joint, which keeps the neck under the head. Each joint lags 0.55
  // radians behind the one before, so a wave runs down the body. Reversing draws the tail first
  // and lets the front parts overlap it.
  const joints = Array.from({ length: 13 }, (_, i): [number, number, number] => [
    30 * Math.sin(turn(t) - i * 0.55) * Math.min(1, i / 4),
    -64 + i * 16,
    32 - i * 2.1,
  ]).reverse();
  const body = (more: number, colour: string) =>
    joints.map(([x, y, r]) => fill(ellipse(+x.toFixed(1), +y.toFixed(1), +Math.max(2, r + more).toFixed(1)), colour)).join('');
  const spines = joints.map(([x, y, r]) => at(x, y, r / 32, fill('M0 -12L9 10L0 5L-9 10Z', '#FFF6B8'))).join('');
  const outlined = 'stroke="#A3271F" stroke-width="6" stroke-linejoin="round"';
  const head =
    fill('M-20 4L-62 40L-50 8L-30 -16ZM20 4L62 40L50 8L30 -16Z', '#FFCE63', outlined) +
    fill(smooth('0,-70 20,-62 24,-36 42,-12 32,20 0,32 -32,20 -42,-12 -24,-36 -20,-62'), '#F4512C', outlined) +
    fill(smooth('0,-62 11,-54 12,-26 0,10,1 -12,-26 -11,-54'), '#FFA62E') +
    fill(ellipse(-8, -60, 3) + ellipse(8, -60, 3), '#7A1D18') +
    fill(
      'M-34 -14L-12 -4L-18 8Q-32 6 -34 -14ZM34 -14L12 -4L18 8Q32 6 34 -14Z',
      '#FFF6B8',
      'stroke="#7A1D18" stroke-width="4" stroke-linejoin="round"',
    );
  // The body layers go from dark and wide to light and narrow. The head comes last, over the first
  // joint, which stays at x 0.
  return glow(0, -30, 94, '#FF9A3C', 0.7) + body(6, '#A3271F') + body(0, '#F4512C') + body(-10, '#FFA62E') + spines + at(0, -78, 1, head);
};

/**
 * `as const` makes this a pair, which TypeScript needs before it lets the values be spread into
 * the two parameters of `gain`.
 */
const gold = ['#FFC233', '#FFF0A0'] as const;

/**
 * Drawings given to `run` here get their frame count and picture size here; helpers that return
 * `Picture[]` choose their own. `shot/ice_fall` is the drawing of `shot/ice_spike` turned by 180
 * degrees, so its shift changes from -36 to 36 as well. In `clips` the buffs are spread after
 * these, so an equal key there would win.
 */
export const effects: Record<string, Picture[]> = {
  ...Object.fromEntries(Object.entries(elements).map(([name, element]) => [`hit/${name}`, hit(element)])),
  'efx/smoke': smoke,
  'efx/bump': hit(elements.physical, 1.3),
  'efx/heal': healing(1),
  'efx/heal_hero': healing(1.2),
  'efx/heal_boss': healing(1.8),
  'efx/gain_reward': gain(...gold),
  'efx/gain_item': gain('#8AF2DA', '#FFFFFF'),
  'efx/gain_coin': gain('#FF9320', '#FFE56B'),
  'efx/gain_energy': gain('#93D8FF', '#FFFFFF'),
  'efx/teleport_go': portal(true),
  'efx/teleport_come': portal(false),
  'efx/bottle': bottle,
  'efx/shield_hit': shield,
  'efx/shield_break': shieldBreaks,
  'efx/edge': edge,
  'efx/sparks': sparks,
  sprint: run(8, [260, 300], windShield(false)),
  sprintLight: run(8, [260, 300], windShield(true)),

  'shot/bolt': run(4, [80, 110], bolt('#FFCB2B', '#A35A10', 1)),
  'shot/bolt_small': run(4, [56, 76], bolt('#FFCB2B', '#A35A10', 0.65)),
  'shot/wind_blade': run(6, [130, 110], crescent('#8AF2DA', '#128487', 1)),
  'shot/storm_blade': run(6, [190, 160], crescent('#BDF7FF', '#1C67B4', 1.5)),
  'shot/tornado': run(8, [190, 180], tornado(1.1)),
  'shot/tornado_small': run(8, [124, 116], tornado(0.7)),
  'shot/whirl_lightning': run(8, [190, 180], tornado(1.1, '#FFDE3D', '#4B2A9C')),
  'shot/thunder_ball': run(6, [110, 110], ballLightning),
  'shot/ice_spike': run(6, [90, 210], (t) => at(0, -36, 1, flying(iceShot, 0.85)(t))),
  'shot/ice_small': run(6, [60, 130], (t) => at(0, -22, 1, flying(iceShot, 0.5)(t))),
  // A piece of ice that falls from the sky.
  'shot/ice_fall': run(6, [90, 210], (t) => at(0, 36, 1, flying(iceShot, 0.85)(t), 180)),
  'shot/blizzard': run(16, [300, 300], snowfall([300, 300])),
  'shot/fire_ball': run(8, [120, 230], (t) => at(0, -44, 1, flying(fireShot, 0.85)(t))),
  'shot/fire_small': run(8, [80, 150], (t) => at(0, -28, 1, flying(fireShot, 0.52)(t))),
  'shot/fire_ground': run(8, [200, 150], burningGround),
  'shot/fire_dragon': run(10, [190, 320], dragon),
  'shot/explosion': blast(1),
  'shot/explosion_small': blast(0.55),
  'shot/meteor': run(8, [160, 300], (t) => at(0, -64, 1, meteor(1.15)(t))),
  'shot/meteor_small': run(8, [90, 170], (t) => at(0, -36, 1, meteor(0.6)(t))),
  'shot/strike': strike(elements.physical),
  'shot/strike_ice': strike(elements.ice),
  'shot/wave': wave(elements.physical),
  'shot/wave_wind': wave(elements.wind),
  'shot/wave_lightning': wave(elements.lightning),
  'shot/wave_ice': wave(elements.ice),
  'shot/wave_fire': wave(elements.fire),
  'shot/spin': whirl(elements.physical),
  'shot/spin_wind': whirl(elements.wind),
  'shot/spin_lightning': whirl(elements.lightning),
  'shot/spin_ice': whirl(elements.ice),
  'shot/spin_fire': whirl(elements.fire),
  'shot/lantern': run(10, [110, 110], lantern),
  'shot/wind_trail': run(6, [80, 120], trail),
  'shot/frost_ring': run(12, [200, 200], frostRing),
  'shot/formation': run(16, [200, 200], formation),
  'efx/ice_mark': run(8, [100, 100], iceMark),
  'efx/thunder_mark': thunderMark,
  'shot/shadow_small': run(4, [56, 76], bolt('#9A5CEE', '#3B1A7E', 0.65)),
  // Points to the right, since it sweeps across the field.
  'shot/shadow_wave': run(
    6,
    [150, 230],
    (t) => `<g transform="scale(0.9 1.22)">${at(0, 0, 1, crescent('#B78BFF', '#3B1A7E', 1.5)(t), 90)}</g>`,
  ),
  'shot/blade': run(6, [120, 140], blade),
  'shot/sword': run(4, [80, 130], sword('#9DB4F5', '#33478F')),
  'shot/sword_lightning': run(4, [80, 130], sword('#FFDE3D', '#5A2FA8')),
  'shot/sword_fire': run(4, [80, 130], sword('#FF9A2A', '#A3271F')),
  'shot/sword_red': run(4, [80, 130], sword('#FF9C80', '#8E1D3C')),
  'shot/bun': run(10, [110, 110], spin(bun, 1)),
  'shot/teapot': run(10, [150, 150], spin(teapot, 1)),
  'shot/trigram': run(12, [130, 130], spin(trigram, 1.05)),
};
