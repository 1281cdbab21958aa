// The application is never done: it still waits for its next chance to tidy up when a test file ends.
// Nothing of it may keep Jest from ending too.
const { setTimeout: begin, clearTimeout: end } = globalThis;
const begun = new Set<ReturnType<typeof setTimeout>>();

globalThis.setTimeout = Object.assign((...how: Parameters<typeof begin>) => {
  const timer = begin(...how);
  begun.add(timer);
  return timer;
}, begin);

afterAll(() => {
  for (const timer of begun) end(timer);
});
