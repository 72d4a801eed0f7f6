if (!('navigator' in globalThis)) {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'headless', platform: 'headless' }, configurable: true });
}

export {};
