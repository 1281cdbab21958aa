import './src/shell/jsStart';
import '@expo/metro-runtime';
import './src/platform/newerArrays';
import './src/shell/enter';
