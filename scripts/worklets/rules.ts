import vm from "node:vm";

import { type NodePath, parseSync, traverse, types } from "@babel/core";

import { type CompiledFile, nameOf, type Worklet } from "./compile";
import { meanings } from "./meanings";

const CALLS_ITS_ARGUMENT = /^(map|flatMap|forEach|filter|reduce|some|every|sort|find(Last)?(Index)?)$/;

const languageGlobals: string[] = vm.runInNewContext("Object.getOwnPropertyNames(globalThis)");
const UI_GLOBALS = new Set([
  ...languageGlobals.filter((name) => !/^(WebAssembly|Atomics|Shared)/.test(name)),
  ..."arguments global performance queueMicrotask requestAnimationFrame cancelAnimationFrame".split(" "),
  ..."setTimeout clearTimeout setInterval clearInterval setImmediate clearImmediate _WORKLET __DEV__".split(" "),
]);

function parseWorklet({ code }: Worklet): { ast: types.File; outer: types.FunctionExpression } {
  const ast = parseSync(`(${code})`, { babelrc: false, configFile: false, sourceType: "script" });
  const statement = ast?.program.body[0];
  if (!ast || !types.isExpressionStatement(statement) || !types.isFunctionExpression(statement.expression)) {
    throw new Error(`A worklet's text is no function: ${code}`);
  }
  return { ast, outer: statement.expression };
}

/** Names that the worklet's text reads and the UI runtime doesn't have at that moment. */
function unknownNames(worklet: Worklet): string[] {
  const { ast, outer } = parseWorklet(worklet);
  const inBody = ({ start }: types.Node) => (start ?? 0) > (outer.body.start ?? 0);
  const findings: string[] = [];
  traverse(ast, {
    Identifier(at) {
      const { node, parent, scope } = at;
      const used = types.isAssignmentExpression(parent) || types.isReferenced(node, parent, at.parentPath.parent);
      if (!used || UI_GLOBALS.has(node.name)) return;
      const binding = scope.getBinding(node.name);
      if (inBody(node)) {
        if (!binding) findings.push(`${node.name} is not defined there`);
      } else if (!binding || (binding.scope.block === outer && inBody(binding.identifier))) {
        findings.push(`${node.name} in a parameter is read before the closure is unpacked`);
      }
    },
  });
  return findings;
}

/** Calls of captured functions that are no worklets. */
function plainCalls(unit: CompiledFile, worklet: Worklet): string[] {
  const { ast, outer } = parseWorklet(worklet);
  const findings: string[] = [];
  const check = ({ scope }: NodePath, callee: types.Node | undefined) => {
    const members: string[] = [];
    let root = callee;
    for (; types.isMemberExpression(root, { computed: false }); root = root.object)
      members.unshift(nameOf(root.property));
    const name = nameOf(root);
    if (scope.getBinding(name)?.scope.block !== outer) return;
    if (meanings(unit, worklet.given.get(name), members).includes("plain")) {
      findings.push(`calls ${[name, ...members].join(".")}, which is no worklet`);
    }
  };
  traverse(ast, {
    enter(at) {
      const { node } = at;
      if (!types.isCallExpression(node) && !types.isOptionalCallExpression(node) && !types.isNewExpression(node))
        return;
      check(at, node.callee);
      const method = types.isMemberExpression(node.callee) ? nameOf(node.callee.property) : "";
      if (CALLS_ITS_ARGUMENT.test(method)) check(at, node.arguments[0]);
    },
  });
  return findings;
}

/** The closure is filled when the worklet is made, and a `function` worklet is no longer hoisted. */
function emptyCaptures({ ends }: CompiledFile, { call, given }: Worklet): string[] {
  return [...given].flatMap(([name, { node, scope }]) => {
    if (!types.isIdentifier(node)) return [];
    const declaration = scope.getBinding(node.name)?.path;
    if (!declaration) return UI_GLOBALS.has(name) ? [] : [`${name} is captured, but is no known global`];
    const sameRun = declaration.getFunctionParent()?.node === call.getFunctionParent()?.node;
    const later = (ends.get(declaration.node) ?? 0) > (ends.get(call.node) ?? 0);
    return declaration.isVariableDeclarator() && sameRun && later ? [`captures ${name} before it is declared`] : [];
  });
}

/** Babel makes a worklet of a callback given to `withTiming`, but not of one given to the app's wrapper of it. */
function plainCallback(unit: CompiledFile, call: NodePath<types.CallExpression>): string[] {
  const isPlain = (argument: NodePath) =>
    (types.isFunction(argument.node) || types.isIdentifier(argument.node)) &&
    argument.scope.getBinding(nameOf(argument.node))?.kind !== "module" &&
    meanings(unit, argument).includes("plain");
  if (!types.isIdentifier(call.node.callee) || !call.get("arguments").some(isPlain)) return [];
  const [callee] = meanings(unit, call.get("callee"));
  if (!callee || callee === "plain" || ![...callee.given.keys()].some((name) => /^with[A-Z]/.test(name))) return [];
  return [`${call.node.loc?.start.line ?? 1} ${callee.name} is given a function that is no worklet`];
}

/** What would throw on a phone's UI thread, each with its file and line. */
export function findingsIn(unit: CompiledFile): string[] {
  const inWorklets = [...unit.worklets.values()].flatMap((worklet) =>
    [...unknownNames(worklet), ...plainCalls(unit, worklet), ...emptyCaptures(unit, worklet)].map(
      (text) => `${worklet.line} ${worklet.name}: ${text}`,
    ),
  );
  return [...inWorklets, ...unit.calls.flatMap((call) => plainCallback(unit, call))].map(
    (one) => `${unit.file}:${one}`,
  );
}
