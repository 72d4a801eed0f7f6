import type { UI_TransitionView } from '../../auto/Tran/UI_TransitionView';

type Curtain = Pick<UI_TransitionView, 'ctrl_hide' | 'anim'>;

enum Clouds {
  Closed,
  Moving,
}

/** Closes the clouds from both sides. They drift until `openClouds`. */
export async function closeClouds({ ctrl_hide, anim }: Curtain): Promise<void> {
  ctrl_hide.selectedIndex = Clouds.Moving;
  await new Promise<void>((end) => anim.ani_show.play(end));
  ctrl_hide.selectedIndex = Clouds.Closed;
  anim.ani_loop.play(null, -1);
}

export function openClouds({ ctrl_hide, anim }: Curtain, opened: () => void): void {
  ctrl_hide.selectedIndex = Clouds.Moving;
  anim.ani_loop.stop();
  anim.ani_hide.play(opened);
}
