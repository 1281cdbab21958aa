/** Under this name the device keeps who is signed in. */
export const SIGN_IN = 'vellumary-sign-in';
