import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { nodeFiles } from '@/platform/files/node';
import { createCloud } from '@/testing/cloud';
import { manyNotes } from '../lib/manyNotes.ts';
import { type Device, startDevice } from '../torture/sync/device.ts';

/** Two devices with 10,000 notes, which sync one edit after the other. */
export async function openSyncPasses() {
  const root = mkdtempSync(join(tmpdir(), 'vellumary-bench-'));
  const cloud = createCloud();
  const start = async (name: string) => {
    const folder = join(root, name);
    const device = await startDevice({ folder, files: nodeFiles(folder), cloud });
    device.releaseAll();
    return device;
  };
  const [phone, tablet] = [await start('phone'), await start('tablet')];
  phone.set({ data: manyNotes(10_000) });
  const [edited = ''] = Object.keys(phone.notes().data.blocks);
  for (const device of [phone, tablet]) await device.run((sync) => sync.connect('google'));

  const pass = async (device: Device) => {
    await device.flushSaves();
    const begin = performance.now();
    await device.run(({ syncNow }) => syncNow());
    return performance.now() - begin;
  };
  return {
    /** The slower of the two passes that bring an edit from one device to the other. */
    sync: async () => {
      const title = `Edited ${Math.random()}`;
      phone.notes().setTitle(edited, title);
      const took = Math.max(await pass(phone), await pass(tablet));
      if (tablet.notes().data.blocks[edited]?.title !== title) throw new Error('It never arrived.');
      return took;
    },
    close: async () => {
      for (const device of [phone, tablet]) await device.kill();
      rmSync(root, { recursive: true });
    },
  };
}
