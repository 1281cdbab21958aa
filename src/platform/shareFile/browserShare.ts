/** Opens the browser's own share sheet. Resolves to false if it can't share this. */
export async function browserShare(data: ShareData): Promise<boolean> {
  if (!navigator.canShare?.(data)) return false;
  try {
    await navigator.share(data);
    return true;
  } catch (error) {
    // If the user closed the sheet, the caller must not offer another way.
    return error instanceof DOMException && error.name === 'AbortError';
  }
}
