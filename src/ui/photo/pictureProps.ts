export type PictureProps = {
  uri: string;
  /** `cover` cuts off what doesn't fit; `contain` shows all. */
  fit: 'cover' | 'contain';
};
