import { launchCameraAsync, requestCameraPermissionsAsync } from 'expo-image-picker';
import { CameraRefused } from './CameraRefused';
import { orTell } from './photoFiles';

const NO_PICTURE = 'The camera didn’t give a picture.';

/**
 * Lets the user take a picture. Resolves to the address of a temporary file, which the caller must delete, or
 * to null if they cancel. Fails with a message for the user.
 */
export async function takePicture(): Promise<string | null> {
  const { granted, canAskAgain } = await requestCameraPermissionsAsync();
  // Android doesn't ask again, so without this the button would do nothing.
  if (!granted && !canAskAgain) throw new CameraRefused();
  if (!granted) return null;
  const { assets } = await orTell(
    launchCameraAsync({ mediaTypes: 'images', quality: 1 }),
    NO_PICTURE,
  );
  return assets?.[0]?.uri ?? null;
}
