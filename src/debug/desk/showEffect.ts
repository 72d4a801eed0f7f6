import type { EffectRow } from '../../auto/tables';
import { E_EffectType } from '../../battle/data/enums';
import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';
import type { KitLoader } from '../../uikit';

/** Shows a row of `Effect` in the object that fits its type: skeleton, clip or picture. `anim`: animation of a skeleton. */
export function showEffect(
  { Type, Path, SkinName }: EffectRow,
  spine: UISpineComp,
  clip: KitLoader,
  picture = clip,
  anim = 'animation',
): void {
  if (Type === E_EffectType.Skeleton) spine.setUIData({ key: Path, skin: SkinName, anim });
  else if (Type === E_EffectType.Animation) clip.playMc(Path);
  else picture.url = RemoteUtil.getEffectImg(Path);
}
