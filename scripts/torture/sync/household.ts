import { cpSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach } from 'vitest';
import type { Files } from '@/platform/files/types';
import { createCloud } from '@/testing/cloud';
import { type Device, startDevice } from './device';
import { copyFiles, memoryFiles } from './memoryFiles';

/** A cloud with its devices, new for each test. A device that begins a second time still has its notes. */
export function household() {
  let folder = '';
  let files = new Map<string, Files>();
  const devices: Device[] = [];
  const home = { cloud: createCloud(), begin, backUp };

  beforeEach(() => {
    folder = mkdtempSync(join(tmpdir(), 'vellumary-sync-'));
    files = new Map();
    home.cloud = createCloud();
  });
  afterEach(async () => {
    for (const device of devices.splice(0)) await device.kill();
    rmSync(folder, { recursive: true, force: true });
  });

  async function begin(name: string): Promise<Device> {
    const kept = files.get(name) ?? memoryFiles();
    files.set(name, kept);
    const { cloud } = home;
    const device = await startDevice({ folder: join(folder, name), files: kept, cloud });
    device.releaseAll();
    devices.push(device);
    return device;
  }

  /** Backs up a whole device, which must have ended. The returned function restores it there, or on another device. */
  async function backUp(name: string): Promise<(to?: string) => Promise<Device>> {
    const copy = join(folder, `copy of ${name}`);
    const kept = await copyFiles(files.get(name) ?? memoryFiles());
    cpSync(join(folder, name), copy, { recursive: true });
    return async (to = name) => {
      rmSync(join(folder, to), { recursive: true, force: true });
      cpSync(copy, join(folder, to), { recursive: true });
      files.set(to, await copyFiles(kept));
      return begin(to);
    };
  }
  return home;
}

export const connect = (device: Device) => device.run((sync) => sync.connect('google'));
export const sync = (device: Device, options = {}) => device.run((all) => all.syncNow(options));
