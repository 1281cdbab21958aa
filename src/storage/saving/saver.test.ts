import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { SavedState } from '@/model/savedState';
import { aNote } from '@/testing/notes';
import { savedNotes } from '@/testing/storage';
import { createSaver, SaveFailed } from './saver';

const first = savedNotes(aNote('a'));
const second = savedNotes(aNote('b'));

/** A saver with a disk that can be full, and a log of its writes with their times. */
function makeSaver() {
  const log: string[] = [];
  const disk = { isFull: false, delay: 0, length: 100 };
  let current: SavedState = first;
  const saver = createSaver(
    {
      read: () => current,
      write: async (previous, next) => {
        if (disk.delay) await new Promise((resolve) => setTimeout(resolve, disk.delay));
        if (disk.isFull) throw new Error('database or disk is full');
        const ids = (state: SavedState | null) => Object.keys(state?.data.blocks ?? {}).join();
        log.push(`${Date.now()}: ${ids(previous)} > ${ids(next)}`);
        return disk.length;
      },
      onFailing: (failing) => log.push(`${Date.now()}: ${failing ? 'failing' : 'works'}`),
    },
    null,
  );
  const change = (next: SavedState) => {
    current = next;
    saver.changed();
  };
  return { saver, log, disk, change };
}

beforeEach(() => void vi.useFakeTimers({ now: 0 }));
afterEach(() => void vi.useRealTimers());

describe('createSaver', () => {
  it('writes a moment after the first change, with all that followed', async () => {
    const { log, change } = makeSaver();
    change(first);
    await vi.advanceTimersByTimeAsync(300);
    change(second);
    await vi.advanceTimersByTimeAsync(1000);
    expect(log).toEqual(['400:  > b']);
  });

  it('never waits for a pause in the typing', async () => {
    const { saver, log, change } = makeSaver();
    for (let typed = 1; typed <= 100; typed += 1) {
      change(first);
      await vi.advanceTimersByTimeAsync(100);
      expect(saver.revision - saver.committed).toBeLessThan(5);
    }
    expect(log).toHaveLength(25);
  });

  it('writes a long note less often, but every two seconds', async () => {
    const { log, disk, change } = makeSaver();
    const type = async () => {
      log.length = 0;
      for (let typed = 0; typed < 100; typed += 1) {
        change(first);
        await vi.advanceTimersByTimeAsync(100);
      }
      return log.length;
    };
    disk.length = 50_000;
    expect(await type()).toBe(10);
    disk.length = 2_000_000;
    expect(await type()).toBe(5);
  });

  it('reports once that saving fails, retries more and more slowly, and writes everything in the end', async () => {
    const { saver, log, disk, change } = makeSaver();
    disk.isFull = true;
    change(first);
    await vi.advanceTimersByTimeAsync(400 + 2000 + 4000 + 8000 + 16_000);
    change(second);
    await expect(saver.flush()).rejects.toThrow(new SaveFailed());
    expect(saver.failing).toBe(true);
    expect(log).toEqual(['400: failing']);
    disk.isFull = false;
    await vi.advanceTimersByTimeAsync(30_000);
    expect(log.slice(1)).toEqual(['60400:  > b', '60400: works']);
    await saver.flush();
  });

  it('tries again soon when something changes while saving fails', async () => {
    const { log, disk, change } = makeSaver();
    disk.isFull = true;
    change(first);
    await vi.advanceTimersByTimeAsync(400 + 2000);
    disk.isFull = false;
    change(second);
    await vi.advanceTimersByTimeAsync(400);
    expect(log).toEqual(['400: failing', '2800:  > b', '2800: works']);
  });

  it('flushes a change that came during a write', async () => {
    const { saver, log, disk, change } = makeSaver();
    disk.delay = 50;
    change(first);
    await vi.advanceTimersByTimeAsync(410);
    change(second);
    const flushed = saver.flush();
    await vi.advanceTimersByTimeAsync(100);
    await flushed;
    expect(log).toEqual(['450:  > a', '500: a > b']);
  });

  it('runs other tasks between two writes, also if they fail', async () => {
    const { saver, log, disk, change } = makeSaver();
    disk.delay = 50;
    change(first);
    await vi.advanceTimersByTimeAsync(410);
    const task = saver.enqueue(async () => {
      log.push(`${Date.now()}: task`);
      throw new Error('no room for a copy');
    });
    const outcome = expect(task).rejects.toThrow('no room');
    const written = saver.save();
    await vi.advanceTimersByTimeAsync(100);
    await Promise.all([outcome, written]);
    expect(log).toEqual(['450:  > a', '450: task', '500: a > a']);
  });
});
