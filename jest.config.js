const { transformIgnorePatterns } = require('jest-expo/android/jest-preset');

// Only the start from the Android files runs here: its runner knows how React Native's own files load.
module.exports = {
  preset: 'jest-expo/android',
  testTimeout: 300_000, // A busy machine takes its time; only what hangs is stopped.
  // Side by side, each worker would translate all of React Native for itself.
  maxWorkers: 1,
  testMatch: ['<rootDir>/e2e/android/*.test.tsx'],
  setupFiles: ['react-native-gesture-handler/jestSetup', '<rootDir>/e2e/android/setup.ts'],
  setupFilesAfterEnv: ['<rootDir>/e2e/android/endTimers.ts'],
  resolver: 'react-native-worklets/jest/resolver',
  moduleNameMapper: { '^@/(.*)$': '<rootDir>/src/$1' },
  // Of the package that sends crash reports, the parts it is made of need translating too; and ciphers.
  transformIgnorePatterns: transformIgnorePatterns.map((pattern) =>
    pattern.replace('@sentry/react-native', '@sentry|@noble'),
  ),
};
