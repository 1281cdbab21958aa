import type { Millis, PhotoFile } from '@/model/records';

/** The photos of all notes and pages: JPEG files that are written once and never changed. */
export type PhotoFiles = {
  photoExists(file: string): Promise<boolean>;
  /** The address of a photo for image views and share sheets, or null if its file is missing. */
  photoUri(file: string): Promise<string | null>;
  /** The bytes of a photo as Base64, or null if its file is missing. */
  photoBase64(file: string): Promise<string | null>;
  /** Stores a photo from elsewhere under the same name. Fails if there is already one of that name. */
  writePhotoBase64(file: string, content: string): Promise<void>;
};

/**
 * Lets the user take or choose a picture, and stores it under a new name. To restore a photo whose file is
 * missing, pass its name as `file`. Resolves to null if the user cancels. Fails with a message for the user.
 */
export type AddPhoto = (fromCamera?: boolean, file?: string) => Promise<PhotoFile | null>;

/** The photo that the user took after `since` while the system ended the application, if any. */
export type LostPhoto = (since: Millis) => Promise<PhotoFile | null>;

/**
 * Stores the picture at an address: rotated upright, scaled down, and without metadata such as the place.
 * Fails with a message for the user.
 */
export type KeepPhoto = (uri: string, file?: string) => Promise<PhotoFile>;
