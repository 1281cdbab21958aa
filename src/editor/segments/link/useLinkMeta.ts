import { useEffect, useRef } from 'react';
import { isWritable } from '@/editor/edits/writeNote';
import type { LinkSegment } from '@/model/records';
import { isWebUrl, normalizeUrl } from '@/model/text/linkAddress';
import { readWebPage } from '@/platform/webPage';
import { useNotes } from '@/state/useNotes';
import { type LinkMeta, parseLinkMeta } from './linkMeta';

const LONGEST_WAIT_MS = 8000;

/**
 * Loads the title and picture of the linked page and stores them in the note, if the user allows it. Each address is
 * requested once, and again only if the request was aborted because the user opened the note.
 */
export function useLinkMeta(blockId: string, { id, url, title }: LinkSegment, isRead: boolean) {
  const isAllowed = useNotes(({ settings }) => settings.linkPreviews);
  const isWanted = isAllowed && isRead && !title && isWebUrl(url) && isWritable(blockId);
  const answered = useRef<string>(undefined);

  useEffect(() => {
    if (!isWanted || answered.current === url) return;
    const request = new AbortController();
    const timer = setTimeout(() => request.abort(), LONGEST_WAIT_MS);
    let isCutShort = false;
    const address = normalizeUrl(url);
    readWebPage(address, request.signal)
      .then((html) => html && keepMeta(blockId, id, url, parseLinkMeta(html, address)))
      // Without an answer the card shows the address.
      .catch(() => {})
      .finally(() => {
        clearTimeout(timer);
        if (!isCutShort) answered.current = url;
      });
    // Opening the note aborts the request. It is repeated once the user leaves the note.
    return () => {
      isCutShort = true;
      clearTimeout(timer);
      request.abort();
    };
  }, [blockId, id, url, isWanted]);
}

function keepMeta(blockId: string, segId: string, url: string, meta: LinkMeta): void {
  if ((!meta.title && !meta.image) || !isWritable(blockId)) return;
  useNotes
    .getState()
    .setSegment(blockId, segId, (segment) =>
      segment.type === 'link' && segment.url === url
        ? { id: segId, type: 'link', url, ...meta }
        : segment,
    );
}
