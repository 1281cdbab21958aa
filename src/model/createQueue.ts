export type Enqueue = <T>(task: () => Promise<T>) => Promise<T>;

/**
 * A queue for tasks that must never overlap. Each starts when all earlier ones have ended, whether
 * they succeeded or not, and its caller gets its own result or failure.
 */
export function createQueue(): Enqueue {
  let last: Promise<unknown> = Promise.resolve();
  return (task) => {
    const result = last.then(task);
    last = result.catch(() => {});
    return result;
  };
}
