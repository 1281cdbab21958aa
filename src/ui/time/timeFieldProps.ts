export type TimeFieldProps = {
  label: string;
  /** A neutral time, such as "19:00". */
  value?: string;
  /** Where choosing begins while there is no time. */
  fallback: string;
  /** An hour typed without am or pm comes after this time. */
  start?: string;
  /** The colour behind the field. */
  surface?: string;
  onChange: (time: string) => void;
};
