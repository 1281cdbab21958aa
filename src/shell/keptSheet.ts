// A browser can be reloaded while a sheet is open. What lay beneath the sheet is kept for that moment, so
// that the sheet opens over it again.

const KEY = 'sheet';

type Kept = { readonly sheet: string; readonly beneath: string };

const addressNow = () => location.pathname + location.search + location.hash;

let sheet: string | null = null;

/** Where the application begins: what lay beneath a sheet that was reloaded, or else the address itself. */
export function startAddress(): string {
  const address = addressNow();
  const kept: Kept | null = JSON.parse(sessionStorage.getItem(KEY) ?? 'null');
  sessionStorage.removeItem(KEY);
  if (kept?.sheet !== address) return address;
  sheet = address;
  return kept.beneath;
}

/** The sheet that was reloaded, once. */
export function takeSheet(): string | null {
  const taken = sheet;
  sheet = null;
  return taken;
}

export const keepSheet = (beneath: string): void =>
  sessionStorage.setItem(KEY, JSON.stringify({ sheet: addressNow(), beneath } satisfies Kept));
