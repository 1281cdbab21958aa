import type { PictureProps } from './pictureProps';

/** Uses an `img` element, which can decode the image without blocking scrolling. */
export function Picture({ uri, fit }: PictureProps) {
  return (
    <img
      src={uri}
      alt=""
      decoding="async"
      draggable={false}
      style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', objectFit: fit }}
    />
  );
}
