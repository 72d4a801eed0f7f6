interface Question {
  /** There is no going on without it. */
  needed: boolean;
  answer(again: boolean): void;
}

/** What the player has not answered yet. */
let questions: Question[] = [];

const find = <T extends HTMLElement>(selector: string): T | null =>
  typeof document === 'undefined' ? null : document.querySelector<T>(`#trouble ${selector}`);

function show(text: string, again: string, retry: () => void, giveUp?: () => void): void {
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

/** The notice of the page, over everything: it needs nothing that might be missing. */
export const trouble = {
  /** Something could not be loaded: whether to try again. The player is asked once for all that waits. */
  ask(needed = false): Promise<boolean> {
    return new Promise((resolve) => {
      questions.push({ needed, answer: resolve });
      const giveUp = questions.some((question) => question.needed) ? undefined : (): void => answer(false);
      show('网络连接失败，请稍后再试！', '重试', () => answer(true), giveUp);
    });
  },

  /** Nothing goes on from here but a new start. */
  stop(text: string, again = '重试'): void {
    show(text, again, () => location.reload());
  },

  /** A word that the player puts away. */
  tell(text: string): void {
    show(text, '知道了', trouble.end);
  },

  end(): void {
    const notice = typeof document === 'undefined' ? null : document.getElementById('trouble');
    if (notice) notice.hidden = true;
  },
};

/** Fetches what the game cannot go on without: the player is asked to try again until it is there. Where there is a way back he may give up, which fails. */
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
