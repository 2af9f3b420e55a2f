const reactNative = require("@react-native/jest-preset/jest/resolver");
const worklets = require("react-native-worklets/jest/resolver");

/** Jest takes one resolver, and both libraries need their own. */
module.exports = (request, options) =>
  worklets(request, {
    ...options,
    defaultResolver: (inner, given) => reactNative(inner, { ...given, defaultResolver: options.defaultResolver }),
  });
