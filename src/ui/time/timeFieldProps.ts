export type TimeFieldProps = {
  label: string;
  /** In 24 hours, such as "19:00". */
  value?: string;
  /** The time that the dialog or field starts with while there is no value. */
  fallback: string;
  /** An hour typed without am or pm is taken as the first one after this time. */
  start?: string;
  /** The colour behind the field. */
  surface?: string;
  onChange: (time: string) => void;
};
