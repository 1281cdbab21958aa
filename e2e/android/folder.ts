import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** The phone's storage for one run. */
export const PHONE_FOLDER = mkdtempSync(join(tmpdir(), 'vellumary-phone-'));
