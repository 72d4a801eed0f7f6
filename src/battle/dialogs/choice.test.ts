import { expect, test } from 'vitest';
import { HERO_CORE } from '../../../content/vocabulary';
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
  const cores = [undefined, HERO_CORE];
  for (const core of cores) offers.showUIChooseDlg(true, false, core);
  for (const choice of [1, 2]) {
    await settle(battle);
    const dialog = opened('UI_ChooseDlg');
    expect([offers.openChooseCount, config.IsPause, dialog?.list_skill.numItems]).toEqual([choice, true, 3]);
    expect(dialog?.uiData.baseCoreId).toBe(cores[choice - 1]);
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
