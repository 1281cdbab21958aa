/** The name under which the device stores the sign-in. */
export const SIGN_IN = 'vellumary-sign-in';
