import { useState } from 'react';
import type { Millis } from '@/model/records';
import { FOR_TESTERS } from '@/platform/testers';
import { writeTimings } from '@/platform/timingFile';

type TimingMark = { readonly name: string; readonly at: Millis; readonly ms: number };

const SAVE_AFTER_MS: Millis = 500;

const marks: TimingMark[] = startMarks();
let saving: ReturnType<typeof setTimeout> | undefined;

/** Records how long the start took to get here. Only in tester builds, and only the first time for each name. */
export function mark(name: string): void {
  if (!FOR_TESTERS || marks.some((known) => known.name === name)) return;
  marks.push({ name, at: Date.now(), ms: Math.round(performance.now()) });

  // Writing earlier would slow down what is being measured.
  if (!marks.some((known) => known.name === 'today-drawn')) return;
  clearTimeout(saving);
  saving = setTimeout(save, SAVE_AFTER_MS);
}

/**
 * Marks when a screen first renders, and when its layout is done.
 *
 *     const drawn = useDrawMark('today');
 *     return <View onLayout={drawn}>…</View>;
 */
export function useDrawMark(screen: string): () => void {
  useState(() => mark(`${screen}-start`));
  return () => mark(`${screen}-drawn`);
}

/** The entry file stores when the script began, before any other module was loaded. */
function startMarks(): TimingMark[] {
  const { __vellumaryJsStart: at } = globalThis as { __vellumaryJsStart?: Millis };
  return at === undefined ? [] : [{ name: 'bundle', at, ms: 0 }];
}

function save(): void {
  const json = JSON.stringify(marks);
  try {
    writeTimings(json);
  } catch {
    // The measurements are also in the console.
  }
  console.info(`[perf] ${json}`);
}
