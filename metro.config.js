const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// What app.json says of a build becomes part of a file that is kept from one build to the next.
const { version, extra } = require('./app.json').expo;
config.cacheVersion = JSON.stringify({ version, extra });

// The browser's database is SQLite compiled to WebAssembly. What reads photographs and PDFs there
// brings files about letters and words.
config.resolver.assetExts.push('wasm', 'gz', 'bcmap');

// It shares memory with its worker, which browsers allow only to pages served with these headers.
config.server.enhanceMiddleware = (middleware) => (request, response, next) => {
  response.setHeader('Cross-Origin-Opener-Policy', 'same-origin');
  response.setHeader('Cross-Origin-Embedder-Policy', 'credentialless');
  return middleware(request, response, next);
};

// A module runs when something of it is first used, not when the application starts.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

module.exports = config;
