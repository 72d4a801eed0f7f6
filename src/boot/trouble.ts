interface Question {
  /** True if the game cannot go on without the file: the player can only retry. */
  needed: boolean;
  answer(again: boolean): void;
}

/** Questions that the player has not answered yet. */
let questions: Question[] = [];

const find = <T extends HTMLElement>(selector: string): T | null =>
  typeof document === 'undefined' ? null : document.querySelector<T>(`#trouble ${selector}`);

const reload = (): void => location.reload();
/** Whether the page can only be loaded again. Nothing replaces or closes that notice. */
const isOver = (): boolean => find<HTMLButtonElement>('button')?.onclick === reload;

function show(text: string, again: string, retry: () => void, giveUp?: () => void): void {
  if (isOver()) return;
  const [first, second] = [find<HTMLButtonElement>('button'), find<HTMLButtonElement>('button + button')];
  const words = find('p');
  if (!first || !second || !words) return;
  words.textContent = text;
  first.textContent = again;
  first.onclick = retry;
  second.hidden = !giveUp;
  second.onclick = giveUp ?? null;
  (document.getElementById('trouble') as HTMLElement).hidden = false;
}

function answer(again: boolean): void {
  const waiting = questions;
  questions = [];
  trouble.end();
  for (const question of waiting) question.answer(again);
}

function showQuestion(): void {
  const giveUp = questions.some((question) => question.needed) ? undefined : (): void => answer(false);
  show('网络连接失败，请稍后再试！', '重试', () => answer(true), giveUp);
}

/** The notice over the whole page. It is plain HTML, so that it works even if the game's files are missing. */
export const trouble = {
  /** Asks the player whether to retry a failed download. All failures share one question. */
  ask(needed = false): Promise<boolean> {
    return new Promise((resolve) => {
      questions.push({ needed, answer: resolve });
      showQuestion();
    });
  },

  /** Shows a text whose only button reloads the page. */
  stop(text: string, again = '重试'): void {
    show(text, again, reload);
  },

  /** Shows a text that the player can close. If it covers a question, that is shown again. */
  tell(text: string): void {
    show(text, '知道了', () => (questions.length ? showQuestion() : trouble.end()));
  },

  end(): void {
    const notice = typeof document === 'undefined' ? null : document.getElementById('trouble');
    if (notice && !isOver()) notice.hidden = true;
  },
};

/**
 * Fetches something that the game needs. The player is asked to retry until it is there. With `hasWayBack` the player
 * may give up, which throws.
 */
export async function insist<T>(what: string, fetch: () => Promise<T>, hasWayBack = false): Promise<T> {
  for (;;) {
    try {
      return await fetch();
    } catch (error) {
      console.warn(`${what}失败`, error);
    }
    if (!(await trouble.ask(!hasWayBack))) throw new Error(`${what}: given up`);
  }
}
