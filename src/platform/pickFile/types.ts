import type { Millis } from '@/model/records';
import type { ReadText } from '@/platform/files/types';

/** A file of the user's, outside the application. */
export type UserFile = {
  /** Where other services of the phone find it. */
  readonly address: string;
  readonly name: string;
  /** Empty where nobody knows it. */
  readonly mimeType: string;
  readonly size: number;
  readonly bytes: () => Promise<Uint8Array>;
  /** However large it is. */
  readonly readText: ReadText;
};

export type PickedFile = UserFile & {
  /** The bytes from one place to another. */
  readonly slice: (from: number, to: number) => Promise<Uint8Array>;
  /** When the file itself was last changed, as far as the phone tells. */
  readonly modifiedAt: Millis;
};

type PickOptions = {
  /** The MIME types offered, such as "text/*"; any when left out. */
  readonly types?: readonly string[];
  readonly several?: boolean;
};

/** Lets the user pick files. There are none when nothing was picked. */
export type PickFiles = (options?: PickOptions) => Promise<readonly PickedFile[]>;

/** Leaves nothing here of what was picked. */
export type ForgetPicked = () => void;

/** The file at an address that the phone gave. */
export type FileAt = (address: string) => Promise<UserFile>;

/** Lets the user pick a text file, however large; null when nothing was picked. */
export type PickTextFile = () => Promise<ReadText | null>;
