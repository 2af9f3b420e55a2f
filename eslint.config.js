const expo = require("eslint-config-expo/flat");
const { defineConfig } = require("eslint/config");

module.exports = defineConfig([
  expo,
  { ignores: ["dist/**", ".expo/**", "coverage/**", "android/**", "ios/**"] },
  {
    files: ["**/*.ts", "**/*.tsx"],
    rules: {
      "@typescript-eslint/no-explicit-any": "error",
      "@typescript-eslint/no-unused-vars": ["error", { argsIgnorePattern: "^_" }],
      "react-hooks/exhaustive-deps": "error",
      "no-console": ["error", { allow: ["warn"] }],
    },
  },
  { files: ["scripts/**", "server/**", "e2e/**"], rules: { "no-console": "off" } },
]);
