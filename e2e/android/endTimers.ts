// Ends all timers after each test file. The application always has some, which would keep Jest from exiting.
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
