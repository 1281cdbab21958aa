export type Impact = 'light' | 'medium' | 'heavy' | 'rigid' | 'soft';
export type Notice = 'success' | 'warning' | 'error';

/** The phone's haptic effects. Call them only through `ui/haptics`, which follows the user's settings. */
export type Haptics = {
  impact(style: Impact): void;
  notify(notice: Notice): void;
  selection(): void;
};
