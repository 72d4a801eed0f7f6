import { defineConfig } from 'vitest/config';

export default defineConfig({
  // Content is served as it was built; it does not belong into the bundle.
  publicDir: 'build/public',
  build: { outDir: 'dist', copyPublicDir: false, target: 'es2022', chunkSizeWarningLimit: 2000 },
  server: { port: 5173, strictPort: true },
  test: { include: ['src/**/*.test.ts', 'server/**/*.test.ts', 'tools/**/*.test.ts', 'tests/**/*.test.ts'], testTimeout: 20000 },
});
