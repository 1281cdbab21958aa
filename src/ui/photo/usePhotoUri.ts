import { useEffect, useState } from 'react';
import { photoUri } from '@/platform/photos';
import { useUI } from '@/state/useUI';

/** Where a photo is found: null for one that isn't on this device, undefined until that is known. */
export function usePhotoUri(file: string): string | null | undefined {
  const arrived = useUI((ui) => ui.photosArrived);
  const [found, setFound] = useState<{ readonly file: string; readonly uri: string | null }>();
  // biome-ignore lint/correctness/useExhaustiveDependencies: one may have arrived since.
  useEffect(() => {
    let isLeft = false;
    void photoUri(file).then((uri) => isLeft || setFound({ file, uri }));
    return () => {
      isLeft = true;
    };
  }, [file, arrived]);
  return found?.file === file ? found.uri : undefined;
}
