// The user may reload the page while a sheet is open. `sessionStorage` then keeps the address of the screen beneath,
// so that the sheet opens over it again.

const KEY = 'sheet';

type Kept = { readonly sheet: string; readonly beneath: string };

const addressNow = () => location.pathname + location.search + location.hash;

let sheet: string | null = null;

/** The address to start with: the screen beneath a reloaded sheet, or else the browser's address. */
export function startAddress(): string {
  const address = addressNow();
  const kept = takeKept();
  if (kept?.sheet !== address) return address;
  sheet = address;
  return kept.beneath;
}

function takeKept(): Kept | null {
  try {
    const kept = sessionStorage.getItem(KEY);
    sessionStorage.removeItem(KEY);
    return JSON.parse(kept ?? 'null');
  } catch {
    // A browser that doesn't let the page save data throws here. The application must still start, to say so.
    return null;
  }
}

/** The address of the reloaded sheet. Later calls return null. */
export function takeSheet(): string | null {
  const taken = sheet;
  sheet = null;
  return taken;
}

export const keepSheet = (beneath: string): void =>
  sessionStorage.setItem(KEY, JSON.stringify({ sheet: addressNow(), beneath } satisfies Kept));
