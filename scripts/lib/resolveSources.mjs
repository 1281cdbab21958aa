// Lets Node import the application's sources, which leave out file extensions and use the alias `@/` for src/.
import { existsSync } from 'node:fs';
import { registerHooks } from 'node:module';
import { fileURLToPath, pathToFileURL } from 'node:url';

const sources = new URL('../../src/', import.meta.url).href;

registerHooks({
  resolve(specifier, context, next) {
    const ours = specifier.startsWith('@/') || /^\.{1,2}\//.test(specifier);
    if (!ours || context.parentURL?.includes('/node_modules/')) return next(specifier, context);
    const url = specifier.startsWith('@/')
      ? new URL(specifier.slice(2), sources)
      : new URL(specifier, context.parentURL);
    const file = fileURLToPath(url);
    const found = ['.ts', '.tsx', '/index.ts'].map((end) => file + end).find(existsSync);
    return next(found && !/\.\w+$/.test(file) ? pathToFileURL(found).href : url.href, context);
  },
});
