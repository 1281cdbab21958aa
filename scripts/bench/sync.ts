import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { nodeFiles } from '@/platform/files/node';
import { createCloud } from '@/testing/cloud';
import { rowsFor } from '../lib/compare.ts';
import { ACCOUNT, type Device, startDevice } from '../torture/sync/device.ts';
import { manyNotes } from './storage.ts';

/** Two devices with many notes. What a sync costs is compared with reading the document once. */
async function prepare() {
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

  const sync = async (device: Device) => {
    await device.flushSaves();
    const begin = performance.now();
    await device.run(({ syncNow }) => syncNow());
    return performance.now() - begin;
  };
  const edit = () => phone.notes().setTitle(edited, `Edited ${Math.random()}`);
  const read = () => {
    const begin = performance.now();
    JSON.parse(cloud.drive(ACCOUNT).files()[0]?.text ?? '');
    return performance.now() - begin;
  };
  const close = async () => {
    for (const device of [phone, tablet]) await device.kill();
    rmSync(root, { recursive: true });
  };
  return { edit, phone, read, sync, tablet, close };
}

export const syncRows = rowsFor(prepare, {
  'Sync an edit made here, 10,000 notes (peer: parse them)': ({ edit, phone, read, sync }) => ({
    ours: () => {
      edit();
      return sync(phone);
    },
    peer: read,
  }),
  'Sync an edit made elsewhere, 10,000 notes (peer: parse them)': ({
    edit,
    phone,
    read,
    sync,
    tablet,
  }) => ({
    ours: async () => {
      edit();
      await sync(phone);
      return sync(tablet);
    },
    peer: read,
  }),
});
