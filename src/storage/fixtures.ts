// What the tests of the storage share.
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import { makeBlock } from '@/model/makeBlock';
import type { Block, NoteData, Page } from '@/model/records';
import { DEFAULT_SETTINGS } from '@/model/settings';
import { nodeDatabases } from '@/platform/database/node';
import type { Databases } from '@/platform/database/types';
import type { SavedState } from './writePlan';

export const DAY = '2027-01-31';

export function note(id: string, members: Partial<Block> = {}): Block {
  const segments = [{ id: `${id}-1`, type: 'text', text: '' }] as const;
  return { ...makeBlock('text', DAY, 1000), id, title: `Note ${id}`, segments, ...members };
}

export function page(id: string, blockIds: readonly string[], members: Partial<Page> = {}): Page {
  return { id, title: id, subtitle: '', createdAt: 1, updatedAt: 1, blockIds, ...members };
}

/** Notes on their days in the order given, and pages. */
export function notes(blocks: readonly Block[], pages: readonly Page[] = []): NoteData {
  const days: Record<string, string[]> = {};
  for (const { id, dayKey, pageId, standalone } of blocks) {
    if (pageId === undefined && !standalone) days[dayKey] = [...(days[dayKey] ?? []), id];
  }
  const byId = <T extends { id: string }>(list: readonly T[]) =>
    Object.fromEntries(list.map((record) => [record.id, record]));
  return { blocks: byId(blocks), days, pages: byId(pages) };
}

export function saved(...blocks: readonly Block[]): SavedState {
  return { data: notes(blocks), settings: DEFAULT_SETTINGS };
}

/** Databases in a folder that goes with the test. */
export function temporaryDatabases(): Databases & { readonly folder: string } {
  const folder = mkdtempSync(join(tmpdir(), 'vellumary-'));
  onTestFinished(() => rmSync(folder, { recursive: true, force: true }));
  return { ...nodeDatabases(folder), folder };
}
