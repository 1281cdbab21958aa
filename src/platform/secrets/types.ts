/**
 * The phone's safe for a few short texts, such as keys. A name consists of letters, digits, ".", "_" and
 * "-". What lies in it stays on this device, and can be read once the phone was unlocked after its start.
 */
export type Secrets = {
  get(name: string): Promise<string | null>;
  set(name: string, value: string): Promise<void>;
  remove(name: string): Promise<void>;
};
