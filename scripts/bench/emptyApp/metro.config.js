const { getDefaultConfig } = require("expo/metro-config");
const path = require("node:path");

const config = getDefaultConfig(__dirname);
// The packages are the app's own.
config.watchFolders = [path.resolve(__dirname, "../../..")];

module.exports = config;
