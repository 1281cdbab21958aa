import { Component, createRef } from 'react';
import { LAYOUT_GLIDE } from '@/ui/motion/motionCurves';

type Tops = ReadonlyMap<HTMLElement, number>;

/**
 * Stands among the rows of a list and lets those glide that a change has moved. The animation library
 * would also stretch a row that has changed its height, with the words in it.
 */
export class GlidingRows extends Component<{ on: boolean }> {
  private readonly place = createRef<HTMLSpanElement>();

  override getSnapshotBeforeUpdate(): Tops | null {
    if (!this.props.on) return null;
    const rows = this.place.current?.parentElement?.children ?? [];
    return new Map([...rows].map((row) => [row as HTMLElement, (row as HTMLElement).offsetTop]));
  }

  override componentDidUpdate(_props: unknown, _state: unknown, before: Tops | null): void {
    for (const [row, top] of before ?? []) {
      const moved = row.isConnected ? top - row.offsetTop : 0;
      if (moved !== 0) row.animate([{ translate: `0 ${moved}px` }, { translate: '0' }], TIMING);
    }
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

export const ROWS_GLIDE_ALONE = false;
