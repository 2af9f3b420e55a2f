const { readFileSync } = require("node:fs");

const { getDefaultConfig } = require("expo/metro-config");

const config = getDefaultConfig(__dirname);

// Settings and the app's config are inlined, so builds that differ in them must not share a cache.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith("EXPO_PUBLIC_"));
config.cacheVersion = JSON.stringify([settings.sort(), readFileSync(require.resolve("./app.config.ts"), "utf8")]);

module.exports = config;
