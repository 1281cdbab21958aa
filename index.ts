import './src/platform/newerArrays';
import 'expo-router/entry';
