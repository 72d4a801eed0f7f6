import { afterEach, expect, test, vi } from 'vitest';
import { copyText } from './device';
import { storage } from './storage';

afterEach(() => vi.unstubAllGlobals());

test('pages without HTTPS copy texts as well, and leave nothing behind on the page', async () => {
  const onPage = new Set<object>();
  let selected = '';
  let copied = '';
  const createElement = () => {
    const field = { value: '', style: {}, select: () => (selected = field.value), remove: () => onPage.delete(field) };
    return field;
  };
  const execCommand = () => {
    copied = onPage.size ? selected : '';
    return true;
  };
  vi.stubGlobal('navigator', {});
  vi.stubGlobal('document', { createElement, execCommand, body: { append: (field: object) => onPage.add(field) } });
  expect(await copyText('7\t橡果\n')).toBe(true);
  expect([copied, onPage.size]).toEqual(['7\t橡果\n', 0]);
});

test('what the browser does not store lasts as long as the page', () => {
  const kept = new Map<string, string>();
  let isFull = false;
  const setItem = (key: string, value: string): void => {
    if (isFull) throw new Error('the disk is full');
    kept.set(key, value);
  };
  vi.stubGlobal('localStorage', { setItem, getItem: (key: string) => kept.get(key) ?? null });
  storage.set('volume', '3');
  isFull = true;
  storage.set('volume', '5');
  expect([storage.get('volume'), kept.get('volume')]).toEqual(['5', '3']);
  isFull = false;
  storage.set('volume', '7');
  // In another tab of the browser.
  kept.set('volume', '8');
  expect([storage.get('volume'), storage.get('name', 'nobody')]).toEqual(['8', 'nobody']);
});
