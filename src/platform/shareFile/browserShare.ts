/** Shows the browser's own share sheet; false where it has none for this. */
export async function browserShare(data: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(data)) return false;
  try {
    await navigator.share(data);
    return true;
  } catch (error) {
    // Whoever closes it wanted nothing else in its place.
    return error instanceof DOMException && error.name === 'AbortError';
  }
}
