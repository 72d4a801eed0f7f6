import { now } from './clock';
import type { Pairs, Player } from './Player';

const kept = 30 * 86400;

export function sendMail(p: Player, title: string, text: string, reward: Pairs): void {
  p.mails.push({ id: String(++p.made), at: now(), end: now() + kept, title, text, reward, state: 0 });
}
