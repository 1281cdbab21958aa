/** In the browser nothing runs apart from the rest, so worklets need not carry their own source text. */
const WEB_WORKLETS = { omitNativeOnlyData: true, substituteWebPlatformChecks: true };

/** Jest runs what is loaded later as it runs everything: it has no `import()` of its own. */
const importInJest = ({ template }) => {
  const load = template.expression('Promise.resolve().then(() => require(%%file%%))');
  return {
    visitor: {
      CallExpression(path) {
        const { callee, arguments: names } = path.node;
        if (callee.type === 'Import') path.replaceWith(load({ file: names[0] }));
      },
    },
  };
};

module.exports = (api) => {
  const isWeb = api.caller((caller) => caller?.platform === 'web');
  return {
    presets: [['babel-preset-expo', { web: { worklets: false } }]],
    plugins: [
      ...(isWeb ? [['react-native-worklets/plugin', WEB_WORKLETS]] : []),
      ...(api.env('test') ? [importInJest] : []),
    ],
  };
};
