import type { PhotoFile } from '@/model/records';

/** The photos of all notes and pages: JPEG files that are written once and never changed. */
export type PhotoFiles = {
  photoExists(file: string): Promise<boolean>;
  /** The address of a photo for image views and share sheets, or null for one that can't be had. */
  photoUri(file: string): Promise<string | null>;
  /** The bytes of a photo as Base64, or null for one that isn't here. */
  photoBase64(file: string): Promise<string | null>;
  /** Keeps a photo that came from elsewhere, under the name it has there. Fails when it is here already. */
  writePhotoBase64(file: string, content: string): Promise<void>;
};

/**
 * Takes a picture with the camera, or lets the user choose one, and keeps it: under a new name, or that
 * of a photo that isn't here. Gives null when there is none in the end. Fails with a sentence for the user.
 */
export type AddPhoto = (fromCamera?: boolean, file?: string) => Promise<PhotoFile | null>;

/** The photo that was being added when the system closed the application, if there was one. */
export type LostPhoto = () => Promise<PhotoFile | null>;

/**
 * Keeps the picture at an address: turned as it is seen, scaled down, and without what the camera wrote
 * into it, such as the place. Fails with a sentence for the user.
 */
export type KeepPhoto = (uri: string, file?: string) => Promise<PhotoFile>;
