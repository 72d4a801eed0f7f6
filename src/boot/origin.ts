const GAME_PORT: string = import.meta.env?.GAME_PORT ?? '9105';

const page = typeof location === 'undefined' ? new URL(`http://localhost:${GAME_PORT}`) : new URL(location.href);

/** Origin of the page. The client's files come from there, too. */
export const origin = page.origin;

/** The game server serves the built page itself. In development the page comes from another port. */
const game = new URL(page.origin);
if (import.meta.env?.DEV) game.port = GAME_PORT;

export const gameOrigin = game.origin;
export const gateUrl = `${gameOrigin.replace(/^http/, 'ws')}/`;
