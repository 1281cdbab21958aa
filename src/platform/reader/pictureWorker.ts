import TesseractCore from 'tesseract.js-core/tesseract-core-simd-lstm';
import 'tesseract.js/dist/worker.min.js';

// Whoever starts this worker names the program behind its own address.
const locateFile = () => globalThis.location.hash.slice(1);

// The worker's script looks here first, and only then on a server of its makers.
Object.assign(globalThis, {
  TesseractCore: (options: object) => TesseractCore({ ...options, locateFile }),
});
