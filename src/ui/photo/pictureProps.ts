export type PictureProps = {
  uri: string;
  /** `cover` crops the image to its parent, `contain` shows all of it. */
  fit: 'cover' | 'contain';
};
