import type { TextInputProps } from 'react-native';

/** The properties of a field for an e-mail address. */
export const EMAIL_FIELD = {
  placeholder: 'anna@example.com',
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoCorrect: false,
  submitBehavior: 'submit',
} as const satisfies TextInputProps;
