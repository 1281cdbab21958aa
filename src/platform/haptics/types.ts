export type Impact = 'light' | 'medium' | 'heavy' | 'rigid' | 'soft';
export type Notice = 'success' | 'warning' | 'error';

/** What the phone's vibration can say. Only the haptics policy calls it; a phone without it does nothing. */
export type Haptics = {
  impact(style: Impact): void;
  notify(notice: Notice): void;
  selection(): void;
};
