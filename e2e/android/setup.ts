// What a phone provides and Node lacks. Each package brings its own stand-in; SQLite and files are
// real ones.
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

// Reanimated's plain JavaScript module lacks one thing that its start asks for.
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

// Its stand-in for what moves knows values that belong to a view, and takes all others for plain ones.
jest.mock('react-native-reanimated/mock', () => {
  const mock = jest.requireActual('react-native-reanimated/mock');
  return { ...mock, makeMutable: mock.useSharedValue };
});

// Of a text field only the native half is a stand-in.
jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual('react-native/Libraries/Components/TextInput/TextInput'),
);
jest.mock('react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent', () => {
  const { EditText, fieldCommands } = require('./editText');
  return { __esModule: true, default: EditText, Commands: fieldCommands };
});
