import { beforeAll, expect, test, vi } from 'vitest';
import { E_ItemId } from '../../../../content/vocabulary';
import { Label } from '../../../engine';
import { Cfg, fm } from '../../../framework';
import { T_GameMode } from '../../../modules/shared/E_Game';
import { type HeadlessBattle, headlessBattle } from '../../headless.fixture';
import { grow } from '../../player.fixture';
import { CSpine } from '../CSpine';
import { FlyText } from '../hero/FlyText';
import { Rival } from './Rival';

let battle: HeadlessBattle;
let rival: Rival;

beforeAll(async () => {
  battle = await headlessBattle({
    stage: 30,
    mode: T_GameMode.Pvp,
    grow(me) {
      grow(me, 30);
      me.items[E_ItemId.PvpTicket] = 1;
    },
  });
  // Skips the choices of cards at the beginning of the fight.
  for (let i = 0; i < 12; i++) {
    battle.run(0.2);
    await new Promise((next) => setTimeout(next));
  }
  battle.game.HeroObj?.life.HeroInvincible(1000);
  for (const skill of battle.manager.skills.records.MySkillArr) skill.DmgCF = -9999;
  expect(battle.run(10, () => battle.game.bosses.BarBossHpActive)).toBe(true);
  rival = battle.game.layers.NodeMap.getComponentsInChildren(Rival).find(({ IsShow }) => IsShow) as Rival;
});

test('the opponent is shown as a hero with his name, his weapon and his pet', () => {
  expect(rival.node.getChild('lab-name')?.getComponent(Label)?.text).toBe(fm.GameCtrl.opponent?.Name);
  const looks = ['weapon', 'pet'].map((name) => rival.node.getChild(name)?.getComponent(CSpine)?.url);
  const { WearUmbrix = 0, WearPet = 0, WearHero = 0 } = fm.GameCtrl.opponent ?? {};
  expect([rival.skeleton?.url, ...looks]).toEqual([Cfg.get('HeroBase', WearHero)?.Spine, `weapon/${WearUmbrix}`, `pet/${WearPet}`]);
});

test('the opponent casts cards with a short cooldown more often, and the skill of his hero', () => {
  const named = vi.spyOn(FlyText.prototype, 'flyLabSkill');
  battle.run(40);
  const [often = 0, seldom = 0] = [10001, 40009].map((core) => {
    const name = Cfg.get('CoreBase', core)?.SkillName;
    return named.mock.calls.filter(([, text]) => text === name).length;
  });
  expect(seldom).toBeGreaterThan(0);
  expect(often).toBeGreaterThan(5 * seldom);
  const own = Cfg.get('HeroSkill', fm.GameCtrl.opponent?.WearHero ?? 0)?.Name;
  expect(named.mock.calls.filter(([, text]) => text === own).length).toBeGreaterThan(0);
});
