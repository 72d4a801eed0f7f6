import type { BaseRed } from './BaseRed';

/** Node class of every red key. */
export const RedClassMap = new Map<string, new (id: string, param?: string) => BaseRed>();
