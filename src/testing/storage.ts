import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import type { Block } from '@/model/records';
import type { SavedState } from '@/model/savedState';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { nodeDatabases } from '@/platform/database/node';
import type { Databases } from '@/platform/database/types';
import { noteData } from './notes';

/** These notes with the default settings, as the storage keeps them. */
export function savedNotes(...blocks: readonly Block[]): SavedState {
  return { data: noteData(blocks), settings: DEFAULT_SETTINGS };
}

/** A folder that goes with the test. */
export function temporaryFolder(): string {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return folder;
}

export function temporaryDatabases(): Databases & { readonly folder: string } {
  const folder = temporaryFolder();
  return { ...nodeDatabases(folder), folder };
}
