export type MapPreviewProps = {
  readonly latitude: number;
  readonly longitude: number;
  readonly dark: boolean;
};
