import { Component, createRef } from 'react';
import { LAYOUT_GLIDE, SNAP } from '@/ui/motion/motionCurves';
import type { GlidingRowsProps } from './glidingRowsProps';

type Tops = ReadonlyMap<HTMLElement, number>;

/**
 * Stands among the rows of a list and lets those glide that a change has moved. The animation library
 * would also stretch a row that has changed its height, with the words in it.
 */
export class GlidingRows extends Component<GlidingRowsProps> {
  private readonly place = createRef<HTMLSpanElement>();

  /** The list, unless its tab is only coming to the front, or was just left: nothing stands there. */
  private seenList(): HTMLElement | null {
    const list = this.place.current?.parentElement;
    return list?.checkVisibility({ visibilityProperty: true }) ? list : null;
  }

  override getSnapshotBeforeUpdate(): Tops | null {
    const rows = this.props.on ? this.seenList()?.children : null;
    if (!rows) return null;
    return new Map([...rows].map((row) => [row as HTMLElement, (row as HTMLElement).offsetTop]));
  }

  override componentDidUpdate(_props: unknown, _state: unknown, before: Tops | null): void {
    if (!before || !this.seenList()) return;
    for (const [row, top] of before) {
      if (!row.isConnected) {
        if (this.props.shrink) this.letShrink(row, top);
        continue;
      }
      const moved = top - row.offsetTop;
      if (moved !== 0) row.animate([{ translate: `0 ${moved}px` }, { translate: '0' }], TIMING);
    }
  }

  /** Shows a row that has left once more where it stood. */
  private letShrink(row: HTMLElement, top: number): void {
    if (row.inert) return; // It was shown once more, and is gone for good.
    row.inert = true;
    Object.assign(row.style, { position: 'absolute', top: `${top}px`, left: '0', right: '0' });
    this.place.current?.parentElement?.append(row);
    const shrinking = row.animate([{ opacity: 1 }, { opacity: 0, scale: '0.85' }], SHRINK);
    shrinking.onfinish = () => row.remove();
  }

  override render() {
    return <span ref={this.place} hidden />;
  }
}

const SHRINK: KeyframeAnimationOptions = {
  duration: 220,
  easing: `cubic-bezier(${SNAP.bezier.join()})`,
  fill: 'forwards',
};

/** Added up, so that a second change while rows still glide makes none of them jump. */
const TIMING: KeyframeAnimationOptions = {
  duration: LAYOUT_GLIDE.duration,
  easing: `cubic-bezier(${LAYOUT_GLIDE.bezier.join()})`,
  composite: 'add',
};

export const ROWS_GLIDE_ALONE = false;
