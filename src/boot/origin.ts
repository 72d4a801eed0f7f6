const GAME_PORT = 9105;

const page = typeof location === 'undefined' ? new URL(`http://localhost:${GAME_PORT}`) : new URL(location.href);

/** Where the page came from: its files lie there too. */
export const origin = page.origin;

/** The game server serves the finished page itself; beside the development server it has a port of its own. */
const game = new URL(page.origin);
if (import.meta.env?.DEV) game.port = String(GAME_PORT);

export const gameOrigin = game.origin;
export const gateUrl = `${gameOrigin.replace(/^http/, 'ws')}/`;
