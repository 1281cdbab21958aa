import { type InlineLink, mapsHref } from '@/model/text/inlineLinks';
import { smsUrl } from '@/model/text/phoneUrls';
import { useUI } from '@/state/useUI';
import { copyOrTell } from '@/ui/copyOrTell';
import { ask } from '@/ui/dialog/dialog';
import { openLink } from '@/ui/links/openLink';

const CANCEL = { label: 'Cancel', kind: 'cancel' } as const;

/**
 * Opens a link, number, address or code that was tapped in a note's text, or asks what to do with
 * it.
 */
export async function openInlineLink({ kind, href }: InlineLink, text: string): Promise<void> {
  if (kind === 'code') {
    await copy(text, 'Code copied');
  } else if (kind === 'phone') {
    const buttons = [{ label: 'Call' }, { label: 'Message' }, { label: 'Copy' }, CANCEL] as const;
    const answer = await ask(text, '', buttons);
    if (answer === 'Call') await openLink(href);
    if (answer === 'Message') await openLink(smsUrl(text));
    if (answer === 'Copy') await copy(text, 'Number copied');
  } else if (kind === 'address') {
    const answer = await ask(text, '', [{ label: 'Open in Maps' }, { label: 'Copy' }, CANCEL]);
    if (answer === 'Open in Maps') await openLink(mapsHref(text));
    if (answer === 'Copy') await copy(text, 'Address copied');
  } else {
    await openLink(href);
  }
}

async function copy(text: string, message: string): Promise<void> {
  if (!(await copyOrTell(text))) return;
  useUI.getState().showToast({ kind: 'info', message, durationMs: 1800 });
}
