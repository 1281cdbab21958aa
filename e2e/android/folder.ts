import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

/** The simulated phone's storage, new for each test file. */
export const PHONE_FOLDER = mkdtempSync(join(tmpdir(), 'vellumary-phone-'));
