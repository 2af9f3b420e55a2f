const { getDefaultConfig } = require("expo/metro-config");
const path = require("node:path");

const config = getDefaultConfig(__dirname);
// The controls live in the app, one folder up.
config.watchFolders = [path.resolve(__dirname, "..")];
config.resolver.resolveRequest = (context, name, platform) =>
  context.resolveRequest(context, name === "expo-router" ? path.join(__dirname, "alwaysInFront") : name, platform);

module.exports = config;
