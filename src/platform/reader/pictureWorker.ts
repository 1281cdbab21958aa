import TesseractCore from 'tesseract.js-core/tesseract-core-simd-lstm';
import program from 'tesseract.js-core/tesseract-core-simd-lstm.wasm';
import 'tesseract.js/dist/worker.min.js';

// The worker's script looks here first, and only then on a server of its makers.
Object.assign(globalThis, {
  TesseractCore: (options: object) => TesseractCore({ ...options, locateFile: () => program }),
});
