import { launchCameraAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { CameraRefused } from './CameraRefused';
import { orTell } from './photoFiles';

const NO_PICTURE = 'The camera didn’t give a picture.';

/**
 * Takes a picture with the camera, and gives the address of a file that is ours to delete; null when there
 * is none. Fails with a sentence for the user.
 */
export async function takePicture(): Promise<string | null> {
  const { granted, canAskAgain } = await requestCameraPermissionsAsync();
  // Android doesn't ask again, and the button would seem to do nothing.
  if (!granted && !canAskAgain) throw new CameraRefused();
  if (!granted) return null;
  const { assets } = await orTell(
    launchCameraAsync({ mediaTypes: 'images', quality: 1 }),
    NO_PICTURE,
  );
  return assets?.[0]?.uri ?? null;
}
