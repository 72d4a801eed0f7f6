import { ClipPlayer } from '../../engine';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../../modules/shared/E_Common';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { NodeUI } from './NodeUI';

const SECONDS = 1;

/** Announces a hero skill when it is cast. */
export class CastBanner {
  constructor(private readonly signs: NodeUI) {}

  show(heroId: number): void {
    const { heroSkillEff, heroSkillIcon } = this.signs;
    heroSkillIcon.url = RemoteUtil.getHeroSkillIcon(heroId);
    heroSkillEff.node.active = true;
    heroSkillEff.setAnimation(1, 'animation');
    heroSkillIcon.getComponent(ClipPlayer)?.play();
    soundMgr.playEffect(E_AudioKey.POWER_UP);
    this.signs.unschedule(this.#hide);
    this.signs.scheduleOnce(this.#hide, SECONDS);
  }

  readonly #hide = (): void => {
    this.signs.heroSkillEff.node.active = false;
  };
}
