/** A phone starts a worklet from its source text. A browser calls the function itself, so there the text is left out. */
const browserWorklets = () => ({ plugins: [["react-native-worklets/plugin", { omitNativeOnlyData: true }]] });

module.exports = (api) => {
  const inBrowser = api.caller((caller) => caller?.platform === "web");
  // The last preset comes first.
  return {
    presets: inBrowser
      ? [browserWorklets, ["babel-preset-expo", { worklets: false, reanimated: false }]]
      : ["babel-preset-expo"],
  };
};
