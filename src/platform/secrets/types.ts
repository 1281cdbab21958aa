/**
 * The phone's secure store for a few short texts, such as keys. Names may have letters, digits, ".", "_" and
 * "-". The texts never leave this device, and can't be read before the phone was first unlocked after its
 * start.
 */
export type Secrets = {
  get(name: string): Promise<string | null>;
  set(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
};
