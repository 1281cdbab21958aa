// Turns on React Native's key events. Without them, text fields don't get Backspace from a real keyboard. This feature
// flag can only be set in the native project.
const { withMainApplication } = require('expo/config-plugins');

const LOADED = 'loadReactNative(this)';
const FLAGS = 'com.facebook.react.internal.featureflags';
const SWITCH = `${LOADED}
    ReactNativeFeatureFlags.dangerouslyForceOverride(
      object : ReactNativeNewArchitectureFeatureFlagsDefaults() {
        override fun enableKeyEvents(): Boolean = true
      }
    )`;
const IMPORTS = `import ${FLAGS}.ReactNativeFeatureFlags
import ${FLAGS}.ReactNativeNewArchitectureFeatureFlagsDefaults
`;

module.exports = (config) =>
  withMainApplication(config, (project) => {
    const { contents } = project.modResults;
    if (contents.includes('enableKeyEvents')) return project;
    if (!contents.includes(`    ${LOADED}\n`)) throw new Error(`MainApplication lacks ${LOADED}`);
    project.modResults.contents = contents
      .replace('import com.facebook.react.ReactPackage\n', (line) => line + IMPORTS)
      .replace(`${LOADED}\n`, `${SWITCH}\n`);
    return project;
  });
