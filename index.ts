import './src/shell/jsStart';
import './src/platform/newerArrays';
import 'expo-router/entry';
