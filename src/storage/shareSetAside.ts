import { todayKey } from '@/model/time/dayKey';
import type { Permit } from '@/platform/permit';
import { shareFile } from '@/platform/shareFile';
import { writeZip } from './export/writeZip';
import { setAsideFiles } from './persistence';

/** Hands the user one file with everything that was set aside as unreadable. */
export async function shareSetAside(permit: Permit): Promise<void> {
  const files = await setAsideFiles();
  const name = `Vellumary kept notes ${todayKey()}.zip`;
  await shareFile({ name, mimeType: 'application/zip' }, (write) => writeZip(files, write), permit);
}
