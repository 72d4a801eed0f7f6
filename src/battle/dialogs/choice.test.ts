import { expect, test } from 'vitest';
import { opened } from '../../screens.fixture';
import { GameConfig } from '../data/GameConfig';
import { battleWithScreens, settle } from './dialogs.fixture';
import './UIChooseDlg';
import './UIChooseItem';
import './UIChooseItemIndex';
import './UISkillLockDlg';

const config = GameConfig.instance;

test('choices open one after another, and the battle is paused until the last one is made', async () => {
  const battle = await battleWithScreens();
  const { offers } = battle.game;
  const { cards } = battle.manager.skills;
  for (const _ of [1, 2]) offers.showUIChooseDlg();
  for (const choice of [1, 2]) {
    await settle(battle);
    const dialog = opened('UI_ChooseDlg');
    expect([offers.openChooseCount, config.IsPause, dialog?.list_skill.numItems]).toEqual([choice, true, 3]);
    const card = dialog?.skillArrs[1];
    dialog?.playChooseAnim(1);
    // The choice is final.
    dialog?.playChooseAnim(0);
    dialog?.tap_btn_all();
    await settle(battle);
    expect(cards.timesLearnt(card?.Id ?? 0)).toBeGreaterThan(0);
    expect([...cards.MyStrengthen.values()].reduce((sum, times) => sum + times)).toBe(1 + choice);
  }
  expect([opened('UI_ChooseDlg'), config.IsPause]).toEqual([undefined, false]);
});
