import { UI_LibraryPageItem } from '../../../auto/Island/UI_LibraryPageItem';
import { bindUI } from '../../../framework';

/** A page button of the codex, filled by `UILibraryView`. */
@bindUI()
export class UILibraryPageItem extends UI_LibraryPageItem {}
