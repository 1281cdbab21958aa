export type PlusCheckProps = {
  /** A theme's `check`: a style by its name, or "glyph:" and one of the glyphs. */
  style: string;
  done: boolean;
  size: number;
  /** Fills a ticked box. */
  fill: string;
  /** Drawn on the fill. */
  ink: string;
  /** Outlines an unticked box. */
  ring: string;
};
