import { useEffect, useState } from 'react';
import { photoUri } from '@/platform/photos';
import { useUI } from '@/state/useUI';

/** The address of a photo's file; null if it isn't on this device, undefined while that is looked up. */
export function usePhotoUri(file: string): string | null | undefined {
  const arrived = useUI((ui) => ui.photosArrived);
  const [found, setFound] = useState<{ readonly file: string; readonly uri: string | null }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: look again after a photo was downloaded.
  useEffect(() => {
    let isLeft = false;
    void photoUri(file).then((uri) => isLeft || setFound({ file, uri }));
    return () => {
      isLeft = true;
    };
  }, [file, arrived]);
  return found?.file === file ? found.uri : undefined;
}
