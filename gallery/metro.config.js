const { getDefaultConfig } = require("expo/metro-config");
const path = require("node:path");

const config = getDefaultConfig(__dirname);
// The controls live in the app, one folder up.
config.watchFolders = [path.resolve(__dirname, "..")];

module.exports = config;
