import type { Millis } from '@/model/records';
import type { ReadText } from '@/platform/files/types';

/** A file that the user picked or shared. */
export type UserFile = {
  /** An address that other functions of the platform can read. */
  readonly address: string;
  readonly name: string;
  /** Empty if unknown. */
  readonly mimeType: string;
  readonly size: number;
  readonly bytes: () => Promise<Uint8Array>;
  /** Reads the text in pieces, so the file may be larger than the memory. */
  readonly readText: ReadText;
};

export type PickedFile = UserFile & {
  /** Reads a range of bytes. */
  readonly slice: (from: number, to: number) => Promise<Uint8Array>;
  /** When the file was last changed, if the phone knows it. */
  readonly modifiedAt: Millis;
};

type PickOptions = {
  /** The MIME types to offer, such as "text/*"; all by default. */
  readonly types?: readonly string[];
  readonly several?: boolean;
};

/** Lets the user pick files. Resolves to an empty list if they cancel. */
export type PickFiles = (options?: PickOptions) => Promise<readonly PickedFile[]>;

/** Deletes all temporary copies of picked files. */
export type ForgetPicked = () => void;

/** The file at an address, such as one that the user shared. */
export type FileAt = (address: string) => Promise<UserFile>;

/** Lets the user pick a text file of any size; null if they cancel. */
export type PickTextFile = () => Promise<ReadText | null>;
