import type { Effect, Note, Pitch } from '../../tools/steps/sounds/sound';

/** Notes one after the other. Each begins `step` seconds after the one before. */
const run = (
  instrument: string,
  pitches: string,
  step: number,
  length = step,
  options: { at?: number; swell?: boolean; volume?: number } = {},
): Note[] => {
  const { at = 0, swell = false, volume = 1 } = options;
  const tones = pitches.split(' ');
  return tones.map((pitch, i) => ({
    instrument,
    pitch,
    at: at + i * step,
    length,
    volume: swell ? (volume * (i + 1)) / tones.length : volume,
  }));
};
const note = (instrument: string, pitch: Pitch | readonly [Pitch, Pitch], length: number, at = 0, volume = 1): Note => ({
  instrument,
  pitch,
  length,
  at,
  volume,
});
/** The bright part of a blow. Phones play nothing below 300 Hz, so the drum alone would not be heard there. */
const knock = (volume: number): Note => note('soft', [900, 450], 0.05, 0, volume);

/** Sound effects by key. Frequent ones are soft, rare ones may be loud. */
export const effects: Record<string, Effect> = {
  // Screens
  a_main_btn_click: { volume: 0.5, notes: [note('wood', 'B5', 0.05)] },
  a_main_item_get: { volume: 0.34, room: 0.2, notes: run('bell', 'C6 G6', 0.07, 0.2) },
  // Heard when the item arrives
  a_item_fly: { volume: 0.22, room: 0.2, notes: run('bell', 'B6 E7', 0.05, 0.2) },
  a_main_upgrade: { volume: 0.45, room: 0.3, notes: [...run('kalimba', 'C5 E5 G5', 0.1), note('bell', 'C6', 0.3, 0.3, 0.6)] },
  a_main_powerUp: {
    volume: 0.4,
    room: 0.5,
    notes: [
      ...run('bell', 'C5 G5 C6 E6 G6 C7', 0.075, 0.3, { swell: true }),
      note('strings', ['C4', 'C5'], 0.5, 0, 0.35),
      note('air', 440, 0.45, 0, 0.18),
    ],
  },
  a_main_player_upgrade: {
    volume: 0.5,
    room: 0.35,
    notes: [
      ...run('horn', 'G4 G4 C5', 0.13, 0.1),
      note('horn', 'E5', 0.5, 0.42),
      note('horn', 'C5', 0.5, 0.42, 0.7),
      note('horn', 'G4', 0.5, 0.42, 0.7),
      ...run('bell', 'G5 C6 E6 G6', 0.07, 0.3, { at: 0.42, volume: 0.5 }),
    ],
  },
  a_main_unlock: {
    volume: 0.45,
    room: 0.35,
    notes: [note('metal', 'A5', 0.05, 0, 0.25), note('wood', 'E5', 0.05, 0.06), ...run('kalimba', 'G4 D5 G5 B5', 0.035, 0.5, { at: 0.16 })],
  },
  a_main_get_hero: {
    volume: 0.42,
    room: 0.5,
    notes: [
      ...run('harp', 'C4 E4 G4 C5 E5 G5 C6 E6 G6', 0.055, 0.6),
      note('cymbal', 440, 0.8, 0.46, 0.28),
      ...run('bell', 'C6 E6 G6', 0.01, 0.8, { at: 0.5, volume: 0.5 }),
    ],
  },
  // The chest falls, lands and shines
  a_main_chest: {
    volume: 0.42,
    room: 0.3,
    notes: [
      note('air', 440, 0.16, 0, 0.35),
      note('wood', 'E4', 0.1, 0.2),
      note('tom', 'G2', 0.1, 0.2, 0.6),
      note('creak', [95, 150], 0.14, 0.24, 0.5),
      ...run('bell', 'G5 C6 E6 A6 C7', 0.06, 0.3, { at: 0.36, volume: 0.5 }),
    ],
  },
  // The capsules whirl, one drops and bounces, rises, shakes and opens
  a_main_gacha: {
    volume: 0.45,
    room: 0.2,
    notes: [
      ...run('wood', 'C5 D5 C5 E5 C5 D5 C5 E5 D5 F5 D5 F5', 0.095, 0.05, { volume: 0.6 }),
      note('blip', ['G5', 'C5'], 0.2, 1.2, 0.5),
      note('marimba', 'C5', 0.2, 1.42),
      note('marimba', 'E5', 0.2, 1.62, 0.7),
      note('soft', ['C5', 'G5'], 0.3, 1.8, 0.35),
      ...run('wood', 'E5 G5 E5 G5', 0.08, 0.05, { at: 2.28, volume: 0.5 }),
      note('slap', 440, 0.06, 2.6, 0.5),
      ...run('bell', 'C6 E6 G6', 0.03, 0.4, { at: 2.6, volume: 0.6 }),
    ],
  },
  a_event_angel_turntable_hit: { volume: 0.4, notes: [note('glass', 'C7', 0.15)] },
  a_event_angel_turntable_loop: { volume: 0.5, notes: [note('rim', 'G6', 0.04)] },
  a_wheel_rotate: { volume: 0.45, notes: [note('wood', 'G5', 0.05), note('blip', [950, 480], 0.04, 0, 0.35)] },

  // Things on the field
  a_game_item_skill: {
    volume: 0.45,
    room: 0.25,
    notes: [note('kick', 'C2', 0.2, 0, 0.8), note('bell', 'G5', 0.3, 0, 0.6), note('bell', 'C6', 0.3, 0.09, 0.7)],
  },
  a_game_item_hp: { volume: 0.4, room: 0.2, notes: [note('soft', ['C5', 'G5'], 0.14, 0, 0.6), note('kalimba', 'G5', 0.2, 0.1)] },
  a_game_item_exp: { volume: 0.22, notes: run('glass', 'D7 G7', 0.03, 0.06) },

  // Blows
  a_game_hero_hurt: {
    volume: 0.5,
    notes: [note('tom', 'A2', 0.1, 0, 0.7), knock(0.6), note('slap', 440, 0.06, 0, 0.6), note('blip', [900, 620], 0.09, 0.05, 0.5)],
  },
  a_game_hero_death: {
    volume: 0.42,
    room: 0.3,
    notes: [note('blip', ['G5', 'G3'], 0.55, 0, 0.5), note('boom', 'C2', 0.4, 0.6), note('slap', 440, 0.1, 0.6, 0.3)],
  },
  a_game_death: { volume: 0.17, notes: [note('soft', [260, 900], 0.06), note('breath', 440, 0.05, 0.03, 0.25)] },
  // An elite falls, or ten monsters at once
  a_game_feat: {
    volume: 0.45,
    room: 0.35,
    notes: [note('boom', 'A1', 0.5), note('tom', 'A2', 0.14, 0.05, 0.7), ...run('bell', 'E6 A6', 0.07, 0.3, { at: 0.1, volume: 0.35 })],
  },
  a_game_hit0: { volume: 0.24, notes: [note('slap', 440, 0.05), note('soft', [600, 360], 0.04, 0, 0.5)] },
  a_game_hit1: { volume: 0.24, notes: [note('slap', 440, 0.05), note('soft', [840, 480], 0.04, 0, 0.6)] },
  a_game_hit2: { volume: 0.5, notes: [note('wood', 'D5', 0.06), note('slap', 440, 0.04, 0, 0.3)] },
  a_game_hit3: { volume: 0.5, notes: [note('stone', 'A5', 0.05), note('slap', 440, 0.03, 0, 0.3)] },
  a_mons_hit: { volume: 0.28, notes: [note('tom', 'D3', 0.08, 0, 0.6), knock(0.7), note('slap', 440, 0.05, 0, 0.5)] },
  a_skill_gem_shield: { volume: 0.35, room: 0.2, notes: [note('metal', 'E5', 0.3), note('glass', 'B6', 0.1, 0, 0.4)] },
  a_skill_enemy_teleport: {
    volume: 0.22,
    notes: [note('soft', [240, 1900], 0.1, 0, 0.5), note('air', 440, 0.1, 0, 0.5), note('glass', 'C7', 0.06, 0.1, 0.5)],
  },

  // Skills, soft because they sound all the time
  a_skill_wind_shoot: { volume: 0.22, notes: [note('breath', 440, 0.16)] },
  a_skill_wind_hit: { volume: 0.25, notes: [note('breath', 440, 0.08), note('soft', [700, 300], 0.07, 0, 0.4)] },
  a_skill_light_shoot: {
    volume: 0.22,
    notes: [note('spark', 440, 0.05), note('lead', [1800, 500], 0.1, 0, 0.3), note('spark', 440, 0.05, 0.06, 0.6)],
  },
  a_skill_light_hit: { volume: 0.19, notes: [note('spark', 440, 0.05), note('lead', [900, 240], 0.07, 0, 0.35)] },
  a_skill_ice_shoot: { volume: 0.22, notes: [note('glass', 'E7', 0.08), note('air', 440, 0.08, 0, 0.25)] },
  a_skill_ice_hit: { volume: 0.25, notes: [...run('glass', 'C7 G6 D7', 0.025, 0.06), note('spark', 440, 0.04, 0, 0.4)] },
  a_skill_iceBall_blizzard_hit: {
    volume: 0.22,
    room: 0.2,
    notes: [...run('glass', 'G6 D7 A6 E7 B6 F7', 0.035, 0.08), ...run('spark', 'C4 C4 C4', 0.07, 0.05, { volume: 0.6 })],
  },
  a_skill_fire_shoot: { volume: 0.25, notes: [note('breath', 440, 0.2), note('soft', [160, 90], 0.16, 0, 0.6)] },
  a_skill_fire_hit: { volume: 0.25, notes: [note('kick', 'E2', 0.15), note('breath', 440, 0.14, 0, 0.7)] },
  a_skill_impact_shoot: { volume: 0.2, notes: [note('breath', 440, 0.06, 0, 0.6), note('tom', 'C3', 0.1, 0, 0.5), knock(0.6)] },
  a_skill_impact_hit: { volume: 0.26, notes: [note('kick', 'D2', 0.15, 0, 0.6), knock(0.5), note('slap', 440, 0.06, 0, 0.6)] },
  a_skill_dark_shoot: { volume: 0.14, notes: [note('lead', [320, 660], 0.16, 0, 0.5), note('air', 440, 0.14, 0, 0.3)] },
  a_skill_dark_hit: { volume: 0.15, notes: [note('lead', [600, 180], 0.14, 0, 0.5), note('slap', 440, 0.06, 0, 0.4)] },
  a_skill_sword_shoot: { volume: 0.22, notes: [note('air', 440, 0.07, 0, 0.7), note('metal', 'G6', 0.08, 0.01, 0.35)] },
  a_skill_sword_hit: { volume: 0.25, notes: [note('metal', 'D6', 0.08, 0, 0.7), note('slap', 440, 0.03, 0, 0.5)] },

  // Events of a battle
  a_game_boss_alarm: {
    volume: 0.5,
    room: 0.4,
    notes: [0, 0.66, 1.32].flatMap((at) => [
      note('horn', 'A3', 0.26, at),
      note('horn', 'E3', 0.26, at, 0.7),
      note('horn', 'D#4', 0.3, at + 0.28),
      note('horn', 'A3', 0.3, at + 0.28, 0.7),
      note('tom', 'A1', 0.2, at, 0.8),
    ]),
  },
  a_game_boss_clear: {
    volume: 0.6,
    room: 0.6,
    notes: [
      note('boom', 'A1', 1),
      note('cymbal', 440, 1, 0, 0.3),
      note('boom', 'E1', 1, 0.12, 0.8),
      ...run('bell', 'A5 C#6 E6 A6', 0.08, 0.5, { at: 0.35, volume: 0.3 }),
    ],
  },
  a_game_win: {
    volume: 0.55,
    room: 0.45,
    notes: [
      ...run('horn', 'C5 C5 C5', 0.13, 0.1),
      note('horn', 'E5', 0.3, 0.39),
      note('horn', 'D5', 0.15, 0.72),
      note('horn', 'E5', 0.15, 0.9),
      ...['G5', 'E5', 'C5', 'G4'].map((pitch) => note('horn', pitch, 0.95, 1.08, pitch === 'G5' ? 1 : 0.6)),
      ...run('bell', 'C6 E6 G6 C7 G6 C7', 0.09, 0.4, { at: 1.08, volume: 0.45 }),
      ...[0, 0.39, 0.72, 1.08].map((at) => note('tom', 'C2', 0.2, at, 0.8)),
      note('cymbal', 440, 1, 1.08, 0.3),
    ],
  },
  a_game_lose: {
    volume: 0.45,
    room: 0.45,
    notes: [
      note('horn', 'E4', 0.36),
      note('horn', 'C4', 0.36, 0, 0.6),
      note('horn', 'D4', 0.36, 0.45),
      note('horn', 'A#3', 0.36, 0.45, 0.6),
      note('horn', ['C#4', 'C4'], 0.8, 0.9),
      note('horn', 'A3', 0.8, 0.9, 0.6),
      note('tom', 'C2', 0.3, 0.9, 0.7),
    ],
  },
  a_game_win_best: {
    volume: 0.55,
    room: 0.5,
    notes: [
      ...run('horn', 'G4 C5 E5', 0.13, 0.11),
      ...['G5', 'E5', 'C5'].map((pitch) => note('horn', pitch, 0.3, 0.39, 0.8)),
      ...['A5', 'F5', 'C5'].map((pitch) => note('horn', pitch, 0.3, 0.78, 0.8)),
      ...['B5', 'G5', 'D5'].map((pitch) => note('horn', pitch, 0.3, 1.17, 0.8)),
      ...['C6', 'G5', 'E5', 'C5'].map((pitch) => note('horn', pitch, 1.1, 1.56, 0.8)),
      ...run('bell', 'C6 E6 G6 C7 E7 C7 G6 C7', 0.08, 0.4, { at: 1.56, volume: 0.4 }),
      note('cymbal', 440, 1, 1.56, 0.35),
    ],
  },
};
