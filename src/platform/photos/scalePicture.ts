import { ImageManipulator, type ImageResult, SaveFormat } from 'expo-image-manipulator';
import { PHOTO_JPEG_QUALITY } from '@/model/notes/photoSizes';

/**
 * Writes the picture at an address as a JPEG file with no longer edge than that. Large pictures are made
 * smaller while they are read: whole, one can take up all memory.
 */
export async function scalePicture(uri: string, edge: number): Promise<ImageResult> {
  const context = ImageManipulator.manipulate(uri, { maxWidth: edge, maxHeight: edge });
  try {
    const image = await context.renderAsync();
    try {
      return await image.saveAsync({ format: SaveFormat.JPEG, compress: PHOTO_JPEG_QUALITY });
    } finally {
      image.release();
    }
  } finally {
    context.release();
  }
}
