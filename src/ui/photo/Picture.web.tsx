import type { PictureProps } from './pictureProps';

/** The browser's own element: it prepares the picture beside the page, and scrolling goes on. */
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
