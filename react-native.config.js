/**
 * The clients of outside services join the native build only when its settings switch them on: without
 * its own files, analytics would stop the build.
 */
const services = {
  "@sentry/react-native": process.env.EXPO_PUBLIC_ERROR_REPORTING_NATIVE,
  "@react-native-firebase/app": process.env.EXPO_PUBLIC_USAGE_ANALYTICS,
  "@react-native-firebase/analytics": process.env.EXPO_PUBLIC_USAGE_ANALYTICS,
};

const unused = Object.keys(services).filter((name) => services[name] !== "true");

const androidOnly = ["react-native-device-info", "react-native-notify-kit", "react-native-permissions"];
const iosOnly = ["react-native-nitro-modules"];

module.exports = {
  dependencies: Object.fromEntries([
    ...unused.map((name) => [name, { platforms: { ios: null, android: null } }]),
    ...androidOnly.map((name) => [name, { platforms: { ios: null } }]),
    ...iosOnly.map((name) => [name, { platforms: { android: null } }]),
  ]),
};
