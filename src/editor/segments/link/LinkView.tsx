import type { SegmentViewProps } from '@/editor/reading/segmentViewProps';
import type { LinkSegment } from '@/model/records';
import { LinkCard } from './LinkCard';
import { LinkField } from './LinkField';
import { useLinkMeta } from './useLinkMeta';

/** A link to a web page, with the page's title and picture where the user allows to fetch them. */
export function LinkView({ block, seg, editing }: SegmentViewProps<LinkSegment>) {
  useLinkMeta(block.id, seg, !editing);
  if (editing) return <LinkField blockId={block.id} seg={seg} />;
  return seg.url.trim() ? <LinkCard seg={seg} /> : null;
}
