import { decodeAddress } from '@/model/text/decodeAddress';

// The application can open its own private files. A file address from another application must not refer to them.

/** A content provider, which Android names after its application: "com.example.files". */
const PROVIDER_RE = /^content:\/\/(?:\d+@)?([\w.-]+)\//i;
/** Where people keep their files. */
const SHARED_FOLDER_RE = /^file:\/\/\/(?:storage|sdcard)\//i;
const OURS = 'com.vellumary.app';

export function isForeign(address: string): boolean {
  const provider = PROVIDER_RE.exec(address)?.[1]?.toLowerCase();
  if (provider) return !provider.startsWith(OURS);
  const path = decodeAddress(address);
  return SHARED_FOLDER_RE.test(address) && !path.includes('..') && !path.includes(OURS);
}

/** nameIn('content://docs/document/primary%3ADownload%2Fbudget.csv') // 'budget.csv' */
export function nameIn(address: string): string {
  const last =
    address
      .replace(/[?#].*$/s, '')
      .split('/')
      .at(-1) ?? '';
  return decodeAddress(last).split(/[/:]/).at(-1) ?? '';
}
