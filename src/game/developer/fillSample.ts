import { sampleData } from '@/model/pages/sampleData';
import { todayKey } from '@/model/time/dayKey';
import { useNotes } from '@/state/useNotes';
import { useUI } from '@/state/useUI';

/** Adds sample notes and pages around today. */
export function fillSample(): void {
  useNotes.getState().changeNotes((data) => sampleData(data, todayKey(), Date.now()));
  const message = 'Sample notes and pages added';
  useUI.getState().showToast({ kind: 'info', message, durationMs: 2200 });
}
