// Mocks the native modules that Node lacks. SQLite and files are real.
jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);
jest.mock('expo-sqlite', () => require('./expoSqlite'));
jest.mock('expo-sqlite/kv-store', () => require('./kvStore'));
jest.mock('expo-file-system', () => require('./expoFileSystem'));
jest.mock('expo-file-system/legacy', () => require('./expoFileSystem'));
jest.mock('expo-notifications', () => require('./expoNotifications').notifications);
jest.mock('expo-task-manager', () => require('./expoNotifications'));
jest.mock('expo-location', () => ({ LocationAccuracy: { Balanced: 3 } }));
jest.mock('expo-location/next', () => ({ Location: {} }));
jest.mock('@react-native-community/datetimepicker', () => ({
  DateTimePickerAndroid: { open: jest.fn(), dismiss: async () => false },
}));
jest.mock('expo-speech-recognition', () => ({ ExpoSpeechRecognitionModule: {} }));

// Reanimated's JavaScript module lacks a function that it calls at its start.
jest.mock('react-native-reanimated/src/ReanimatedModule/js-reanimated/JSReanimated', () => {
  const module = jest.requireActual(
    'react-native-reanimated/src/ReanimatedModule/js-reanimated/JSReanimated',
  );
  return {
    ...module,
    createJSReanimatedModule: () =>
      Object.assign(module.createJSReanimatedModule(), { setCSSEventHandler: () => {} }),
  };
});

// Reanimated's mock of `makeMutable` doesn't return a shared value, but that of `useSharedValue` does.
jest.mock('react-native-reanimated/mock', () => {
  const mock = jest.requireActual('react-native-reanimated/mock');
  return { ...mock, makeMutable: mock.useSharedValue };
});

// Only the native part of text fields is a mock.
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual('react-native/Libraries/Components/TextInput/TextInput'),
);
jest.mock('react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent', () => {
  const { EditText, fieldCommands } = require('./editText');
  return { __esModule: true, default: EditText, Commands: fieldCommands };
});
