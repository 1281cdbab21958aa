/** In the browser nothing runs apart from the rest, so worklets need not carry their own source text. */
const WEB_WORKLETS = { omitNativeOnlyData: true, substituteWebPlatformChecks: true };

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', { web: { worklets: false } }]],
    plugins: isWeb ? [['react-native-worklets/plugin', WEB_WORKLETS]] : [],
  };
};
