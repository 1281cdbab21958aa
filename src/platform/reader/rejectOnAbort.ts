/** Rejects with an `AbortError` when the signal aborts, and otherwise never settles. For `Promise.race`. */
export const rejectOnAbort = (signal?: AbortSignal): Promise<never> =>
  new Promise((_, reject) => {
    const stop = () => reject(Object.assign(new Error('Stopped.'), { name: 'AbortError' }));
    if (signal?.aborted) stop();
    signal?.addEventListener('abort', stop);
  });
