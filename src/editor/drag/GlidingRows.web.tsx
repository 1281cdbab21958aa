import { Component, createRef } from 'react';
import { browserKeyframes } from '@/ui/motion/browserKeyframes';
import type { Clip } from '@/ui/motion/keyframes';
import { LAYOUT_GLIDE } from '@/ui/motion/motionCurves';
import type { GlidingRowsProps } from './glidingRowsProps';

type Tops = ReadonlyMap<HTMLElement, number>;

/**
 * Stands among the rows of a list, lets those glide that a change has moved, and shows once more how one
 * leaves. The animation library would also stretch a row that has changed its height, with the words in
 * it, and would have the browser lay out the whole list anew for each row that is drawn.
 */
export class GlidingRows extends Component<GlidingRowsProps> {
  private readonly place = createRef<HTMLSpanElement>();

  /** The list, unless its tab is only coming to the front, or was just left: nothing stands there. */
  private seenList(): HTMLElement | null {
    const list = this.place.current?.parentElement;
    // Asked by its styles, the browser would work them out before the change, and then once more.
    return list && !list.closest('[data-resting], [inert]') ? list : null;
  }

  override getSnapshotBeforeUpdate(): Tops | null {
    const { glide, leave } = this.props;
    const rows = glide || leave ? this.seenList()?.children : null;
    if (!rows) return null;
    return new Map([...rows].map((row) => [row as HTMLElement, (row as HTMLElement).offsetTop]));
  }

  override componentDidUpdate(_props: unknown, _state: unknown, before: Tops | null): void {
    const { glide, leave } = this.props;
    if (!before || !this.seenList()) return;
    for (const [row, top] of before) {
      if (!row.isConnected) {
        if (leave) this.letLeave(row, top, leave);
        continue;
      }
      const moved = glide ? top - row.offsetTop : 0;
      if (moved !== 0) row.animate([{ translate: `0 ${moved}px` }, { translate: '0' }], TIMING);
    }
  }

  /** Shows a row that has left once more where it stood. */
  private letLeave(row: HTMLElement, top: number, { duration, keyframes }: Clip): void {
    if (row.inert) return; // It was shown once more, and is gone for good.
    row.inert = true;
    Object.assign(row.style, { position: 'absolute', top: `${top}px`, left: '0', right: '0' });
    this.place.current?.parentElement?.append(row);
    const leaving = row.animate(browserKeyframes(keyframes), { duration, fill: 'forwards' });
    leaving.onfinish = () => row.remove();
  }

  override render() {
    return <span ref={this.place} hidden />;
  }
}

/** Added up, so that a second change while rows still glide makes none of them jump. */
const TIMING: KeyframeAnimationOptions = {
  duration: LAYOUT_GLIDE.duration,
  easing: `cubic-bezier(${LAYOUT_GLIDE.bezier.join()})`,
  composite: 'add',
};

/** A row does nothing of that by itself here. */
export const glidingRow = (_reduced: boolean, _crumples = false) => ({
  exiting: undefined,
  layout: undefined,
});
