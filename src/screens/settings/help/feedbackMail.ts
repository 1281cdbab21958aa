import { mailLink } from '@/model/text/mailLink';
import type { Device } from '@/platform/device/types';

type Sender = {
  readonly version?: string;
  readonly build: string | null;
  readonly device: Pick<Device, 'name' | 'system'>;
};

/**
 * The link that begins an e-mail to support. It names the version and the device, and nothing else.
 */
export function feedbackMail(address: string, { version = '', build, device }: Sender): string {
  const about = `Vellumary ${version}${build === null ? '' : ` (${build})`}`;
  const lines = ['', '', '—', about, `${device.name} · ${device.system}`];
  return mailLink(address, 'Vellumary feedback', lines);
}
