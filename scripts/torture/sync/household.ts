import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach } from 'vitest';
import type { Files } from '@/platform/files/types';
import { createCloud } from './cloud';
import { type Device, startDevice } from './device';
import { memoryFiles } from './memoryFiles';

/** A cloud and its devices, new for each test. One that begins again has all that it kept. */
export function household() {
  let folder = '';
  let files = new Map<string, Files>();
  const devices: Device[] = [];
  const home = { cloud: createCloud(), begin };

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
  return home;
}

export const connect = (device: Device) => device.run((sync) => sync.connect('google'));
export const sync = (device: Device, options = {}) => device.run((all) => all.syncNow(options));
