// Loaded before everything else: the timing marks of tester builds count from here.
Object.assign(globalThis, { __vellumaryJsStart: Date.now() });
