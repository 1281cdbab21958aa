import type { CheckStyle } from './PlusCheck';

export type PlusCheckProps = {
  style: CheckStyle;
  done: boolean;
  size: number;
  /** Fills a ticked box. */
  fill: string;
  /** Drawn on the fill. */
  ink: string;
  /** Outlines an unticked box. */
  ring: string;
};
