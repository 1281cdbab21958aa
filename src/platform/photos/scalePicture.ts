import { ImageManipulator, type ImageResult, SaveFormat } from 'expo-image-manipulator';
import { PHOTO_JPEG_QUALITY } from '@/model/notes/photoSizes';

/**
 * Writes a picture as a JPEG file whose longer side is at most `edge`. It is scaled down while it is read, as
 * a large picture at full size can use up all memory. The package also rotates it upright, as its EXIF data say.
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
