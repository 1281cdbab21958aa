/** Opens the browser's own share sheet. After "cancelled" the caller must not offer another way. */
export async function browserShare(
  data: ShareData,
): Promise<'shared' | 'cancelled' | 'impossible'> {
  if (!navigator.canShare?.(data)) return 'impossible';
  try {
    await navigator.share(data);
    return 'shared';
  } catch (error) {
    const isCancelled = error instanceof DOMException && error.name === 'AbortError';
    return isCancelled ? 'cancelled' : 'impossible';
  }
}
