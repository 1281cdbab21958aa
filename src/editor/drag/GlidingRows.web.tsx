import { Component, createRef } from 'react';
import { browserKeyframes } from '@/ui/motion/browserKeyframes';
import type { Clip } from '@/ui/motion/keyframes';
import { LAYOUT_GLIDE } from '@/ui/motion/motionCurves';
import type { GlidingRowsProps } from './glidingRowsProps';

type Tops = ReadonlyMap<HTMLElement, number>;

/**
 * Stands among the rows of a list. After a change it animates the rows that moved, and lets removed
 * ones leave. The animation library would also stretch a row whose height has changed, with the
 * words in it, and have the browser lay out the whole list again for each row that renders.
 */
export class GlidingRows extends Component<GlidingRowsProps> {
  private readonly place = createRef<HTMLSpanElement>();

  /** The list, or null while its tab isn't in front: its rows have no positions then. */
  private seenList(): HTMLElement | null {
    const list = this.place.current?.parentElement;
    // By attributes: reading computed styles would have the browser calculate them before the
    // change, and then once more.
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

  /** Puts a removed row back where it stood, to animate how it leaves. */
  private letLeave(row: HTMLElement, top: number, { duration, keyframes }: Clip): void {
    if (row.inert) return; // It has left already.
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

/** Animations add up, so that a second change while rows still move makes none of them jump. */
const TIMING: KeyframeAnimationOptions = {
  duration: LAYOUT_GLIDE.duration,
  easing: `cubic-bezier(${LAYOUT_GLIDE.bezier.join()})`,
  composite: 'add',
};

/** In the browser, `GlidingRows` animates all rows. */
export const glidingRow = (_reduced: boolean, _crumples = false) => ({
  exiting: undefined,
  layout: undefined,
});
