export type GlidingRowsProps = {
  on: boolean;
  /** Lets rows shrink when they leave. It costs a long list nothing until one does. */
  shrink?: boolean;
};
