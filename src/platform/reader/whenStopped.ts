/** Fails when the signal tells to stop, in the way in which a request does. It never ends otherwise. */
export const whenStopped = (signal?: AbortSignal): Promise<never> =>
  new Promise((_, reject) => {
    const stop = () => reject(Object.assign(new Error('Stopped.'), { name: 'AbortError' }));
    if (signal?.aborted) stop();
    signal?.addEventListener('abort', stop);
  });
