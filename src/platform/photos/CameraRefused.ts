/** Thrown if the user has denied access to the camera. */
export class CameraRefused extends Error {
  override message = 'Turn on the camera for Vellumary in Settings to take photos.';
}
