const { subscribe } = require('node:diagnostics_channel');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const pageHeaders = require('./scripts/lib/pageHeaders.json');

const config = getDefaultConfig(__dirname);

// What app.json says of a build becomes part of a file that is kept from one build to the next.
const { version, extra } = require('./app.json').expo;
config.cacheVersion = JSON.stringify({ version, extra });

// The browser's database is SQLite compiled to WebAssembly. What reads photographs and PDFs there
// brings files about letters and words.
config.resolver.assetExts.push('wasm', 'gz', 'bcmap');

// The browser's SQLite is part of expo-sqlite, but importing that package would load React Native first.
const sqlite = join(__dirname, 'node_modules/expo-sqlite/web/wa-sqlite/');
config.resolver.resolveRequest = (context, name, platform) => {
  if (name.startsWith('wa-sqlite/')) {
    const asItStands = { ...context, unstable_enablePackageExports: false };
    return context.resolveRequest(asItStands, name.replace('wa-sqlite/', sqlite), platform);
  }
  // Browsers know a smaller form of each font, which stands beside it.
  const isFont = platform === 'web' && /assets\/fonts\/.*\.ttf$/.test(name);
  return context.resolveRequest(context, isFont ? name.replace(/ttf$/, 'woff2') : name, platform);
};

// A module runs when something of it is first used, not when the application starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// `npm run dev` answers from this process, and Expo has no place for the headers of its pages.
subscribe('http.server.request.start', ({ response }) => {
  for (const [name, value] of Object.entries(pageHeaders)) response.setHeader(name, value);
});

module.exports = config;
