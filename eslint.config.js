/**
 * Builds the lint setup from Expo's base rules, stricter TypeScript rules and import limits for
 * each folder. The regexes at the top name forbidden import paths, and room() turns a list of
 * folders and some of those regexes into one config block. In flat config the last matching block
 * decides a rule, so order counts: the console exemption for scripts, server and e2e has to come
 * after the TypeScript block that makes console calls an error.
 */
const expo = require("eslint-config-expo/flat");
const { defineConfig } = require("eslint/config");

const DEVELOPMENT_ONLY = {
  regex: "^@/(server|e2e|scripts|gallery)/",
  message: "The app ships without the stand-in server and the tools.",
};
/**
 * Matches the end of the path after any slash, so "./deskNight" is refused as well as an "@/"
 * path.
 */
const DESK_ONLY = {
  regex: "/(simulatedWatch|deskNight|samplePhone)$",
  message: "Load it where EXPO_PUBLIC_DESK is asked for: a static import would end up in release builds, too.",
};
const SCREENS = { regex: "^@/(components|routes)/", message: "Screens lean on this room, never the other way round." };
/**
 * The lookahead lists the exceptions: "@/lib/time/x" passes and "@/lib/habits/x" is refused. The $
 * lets through just "store/observable" itself, not a path below it.
 */
const AREAS = {
  regex: "^@/lib/(?!time/|numbers/|store/observable$|app/navigation$)",
  message: "The design system knows no area: take it as a prop.",
};
const ROUTES = { regex: "^@/routes/", message: "Move what two screens share to components/." };
// The compiler keeps `formatNumber(value)` across a change of language.
const UNBOUND_FORMATTERS = {
  regex: "^@/i18n/(format|language)$",
  importNamePattern: "^(format[A-Z]|clock[A-Z0-9])",
  message: "Take formatters from useI18n(), which binds them to the language.",
};

/** What the files of a room may not import. */
function room(folders, ...patterns) {
  // Keep a folder in one room: a second block for the same files would replace this pattern list,
  // not add to it.
  return {
    files: folders.map((folder) => `${folder}/**`),
    ignores: ["**/*.test.*", "**/*.phone.*"],
    rules: { "no-restricted-imports": ["error", { patterns: [DEVELOPMENT_ONLY, DESK_ONLY, ...patterns] }] },
  };
}

module.exports = defineConfig([
  expo,
  { ignores: ["dist/**", ".expo/**", "coverage/**", "android/**", "ios/**"] },
  {
    files: ["**/*.ts", "**/*.tsx"],
    rules: {
      "@typescript-eslint/no-explicit-any": "error",
      "@typescript-eslint/no-unused-vars": ["error", { argsIgnorePattern: "^_" }],
      "react-hooks/exhaustive-deps": "error",
      // The compiler checks these, without parsing every imported module a second time.
      "import/default": "off",
      "import/export": "off",
      "import/namespace": "off",
      "import/no-named-as-default": "off",
      "import/no-named-as-default-member": "off",
      "no-console": ["error", { allow: ["warn"] }],
    },
  },
  {
    files: ["**/*.tsx"],
    ignores: ["native/topLayer/**"],
    rules: {
      "no-restricted-syntax": [
        "error",
        {
          selector: "ImportDeclaration[source.value='react-native'] > ImportSpecifier[imported.name='Modal']",
          message: "On an iPhone other screens close it for good: use TopLayer.",
        },
      ],
    },
  },
  room(["ui"], SCREENS, AREAS, UNBOUND_FORMATTERS),
  room(["lib", "native", "i18n"], SCREENS),
  room(["components", "routes"], ROUTES, UNBOUND_FORMATTERS),
  { files: ["scripts/**", "server/**", "e2e/**"], rules: { "no-console": "off" } },
]);
