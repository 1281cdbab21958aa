import TesseractCore from 'tesseract.js-core/tesseract-core-simd-lstm';
import 'tesseract.js/dist/worker.min.js';

// `recognizeText` puts the address of the program after the # in this worker's own address.
const locateFile = () => globalThis.location.hash.slice(1);

// The package's script uses this global if it exists. Otherwise it would download the program from a server.
Object.assign(globalThis, {
  TesseractCore: (options: object) => TesseractCore({ ...options, locateFile }),
});
