/** The phone's owner doesn't let the application use the camera. */
export class CameraRefused extends Error {
  override message = 'Turn on the camera for Vellumary in Settings to take photos.';
}
