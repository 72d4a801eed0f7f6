// Bosses that live in no region. The origin is the middle of the feet.
import { box, ellipse, figure, fill, gloss, line, part, polygon, puff, smooth } from './core';
import { bossEyes, crown, fangs, mask } from './monsters';

/** A king made of shadow. */
export function shadowKing(): string {
  const shade = ['#5A4A9C', '#3A2E70', '#8E7FD6'] as const;
  const hand = (s: number) =>
    part(
      smooth(
        `${s * 120},-150 ${s * 170},-176 ${s * 206},-140 ${s * 214},-92,1 ${s * 192},-104 ${s * 186},-60,1 ${s * 164},-88 ${s * 144},-56,1 ${s * 130},-100`,
      ),
      shade,
      { sx: -10, sy: -12, light: 6 },
    );
  return figure(
    [
      part(smooth('-92,-252 -150,-286 -164,-344,1 -112,-322 -54,-280'), shade, { sx: -8, sy: -10, light: 6 }),
      part(smooth('92,-252 150,-286 164,-344,1 112,-322 54,-280'), shade, { sx: -8, sy: -10, light: 6 }),
      part(
        smooth(
          '0,-290 70,-276 124,-226 146,-150 150,-80 166,-10,1 116,-28 92,4,1 46,-24 0,8,1 -46,-24 -92,4,1 -116,-28 -166,-10,1 -150,-80 -146,-150 -124,-226 -70,-276',
        ),
        shade,
        {
          sx: -24,
          sy: -20,
          light: 8,
          inside:
            fill(
              ellipse(-104, -90, 9) + ellipse(108, -110, 7) + ellipse(-70, -46, 6) + ellipse(76, -52, 9) + ellipse(-122, -150, 5),
              '#D0A8FF',
            ) + line('M-40 -40v-24M36 -34v-30M2 -30v-18', shade[1], 7),
        },
      ),
      hand(-1),
      hand(1),
      part(smooth('-74,-240 0,-258 74,-240 90,-180 62,-104 0,-56 -62,-104 -90,-180'), ['#EFE9FF', '#B9ADE4', '#FFFFFF'], {
        sx: -14,
        sy: -14,
        light: 7,
        line: 5,
        inside: line('M-46 -136v34M46 -136v34', '#9A5CEE', 8),
      }),
      mask('M-76 -190Q-44 -204 -14 -166Q-26 -140 -50 -144Q-72 -156 -76 -190Z') +
        mask('M76 -190Q44 -204 14 -166Q26 -140 50 -144Q72 -156 76 -190Z'),
      bossEyes(44, -166, 13),
      fangs,
      part(polygon('0,-232 13,-212 0,-190 -13,-212', 3), 'purple', { flat: true, sy: -5 }),
      crown(0, -252, 50, 54),
      gloss(-58, -230, 18, 9, -12),
    ],
    7.5,
  );
}

/** An empty suit of armour. */
export function trialGuard(): string {
  const steel = ['#8FA6D8', '#5C72A8', '#D6E2FA'] as const;
  const fist = (s: number) =>
    part(
      puff(s < 0 ? '-196,-98 -156,-118 -116,-92 -114,-44 -152,-18 -194,-42' : '194,-42 152,-18 114,-44 116,-92 156,-118 196,-98', 0.62),
      steel,
      {
        sx: -12,
        sy: -12,
        light: 6,
      },
    );
  const shoulder = (s: number) =>
    part(smooth(`${s * 84},-196 ${s * 130},-226 ${s * 184},-196 ${s * 190},-146 ${s * 138},-128 ${s * 92},-146`), 'gold', {
      sx: -10,
      sy: -12,
      light: 7,
    });
  return figure(
    [
      part(smooth('-16,-282,1 -40,-330 8,-372 66,-352,1 40,-322 20,-276,1'), 'red', { sx: -8, sy: -10, light: 6 }),
      part(box(-92, -52, 66, 56, 18), steel, { sx: -10, sy: -10 }),
      part(box(26, -52, 66, 56, 18), steel, { sx: -10, sy: -10 }),
      part(smooth('-110,-206 110,-206 136,-120 96,-34 -96,-34 -136,-120'), steel, {
        sx: -20,
        sy: -16,
        light: 8,
        inside: fill(box(-140, -70, 280, 22), '#FFC233') + fill(ellipse(-84, -104, 8) + ellipse(84, -104, 8), '#5C72A8'),
      }),
      shoulder(-1),
      shoulder(1),
      fist(-1),
      fist(1),
      part(smooth('-84,-220 -58,-272 0,-290 58,-272 84,-220 88,-150 58,-84 0,-62 -58,-84 -88,-150'), ['#FFE9C4', '#DDB27E', '#FFFFFF'], {
        sx: -14,
        sy: -14,
        light: 7,
        line: 5,
        inside: line('M0 -292v68M-92 -214h184', '#C58F58', 6),
      }),
      mask('M-72 -190H-14V-146Q-40 -140 -62 -152Z') + mask('M72 -190H14V-146Q40 -140 62 -152Z'),
      bossEyes(42, -168, 13),
      mask('M-34 -122H34V-86H-34Z') + line('M-17 -120v32M0 -120v32M17 -120v32', '#FFE9C4', 6),
      part(polygon('0,-248 16,-228 0,-206 -16,-228', 3), 'red', { flat: true, sy: -5 }),
      crown(0, -266, 48, 50),
      gloss(-62, -240, 16, 9, -34),
    ],
    7.5,
  );
}
