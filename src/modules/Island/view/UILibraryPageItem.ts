import { UI_LibraryPageItem } from '../../../auto/Island/UI_LibraryPageItem';
import { bindUI } from '../../../framework';

/** A page's button; the codex fills it. */
@bindUI()
export class UILibraryPageItem extends UI_LibraryPageItem {}
