declare module 'tesseract.js-core/tesseract-core-simd-lstm' {
  const start: (options: object) => Promise<unknown>;
  export default start;
}

declare module 'tesseract.js/dist/worker.min.js';

/** The bundler keeps these as separate files. An import gives the address. */
declare module '*.wasm' {
  const address: string;
  export default address;
}

declare module '*.gz' {
  const address: string;
  export default address;
}

declare namespace NodeJS {
  interface Require {
    /** The address of a file bundled as a worker. */
    unstable_resolveWorker(path: string): string;
  }
}
