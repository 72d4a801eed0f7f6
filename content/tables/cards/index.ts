import { dark } from './dark';
import { fire } from './fire';
import { ice } from './ice';
import { lightning } from './lightning';
import { steel } from './steel';
import { wind } from './wind';

export const decks = [...wind, ...lightning, ...ice, ...fire, ...steel, ...dark];
