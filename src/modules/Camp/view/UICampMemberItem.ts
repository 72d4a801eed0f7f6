import { UI_CampMemberItem } from '../../../auto/Camp/UI_CampMemberItem';
import type { GuildMember } from '../../../auto/messages';
import { bindUI } from '../../../framework';
import { showMember } from '../people';

/** A member in the list for officers. A tap opens the details. */
@bindUI()
export class UICampMemberItem extends UI_CampMemberItem {
  declare uiData: { info: GuildMember };

  override dataChanged(): void {
    showMember(this, this.uiData.info);
  }
}
