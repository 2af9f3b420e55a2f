import fs from "node:fs";
import path from "node:path";

import { type Node, type NodePath, types } from "@babel/core";

import { compile, type CompiledFile, fieldsOf, nameOf, type Worklet } from "./compile";

/** A worklet, or "plain" for any other function. */
type Meaning = Worklet | "plain";

const WORKLET_LIBRARY = /^react-native-(reanimated|worklets|gesture-handler)/;

function resolve({ file, platform }: CompiledFile, request: string): string | undefined {
  const base = request.startsWith("@/") ? request.slice(2) : path.posix.join(path.posix.dirname(file), request);
  const endings = [`.${platform}`, ".native", ""].flatMap((kind) => [".ts", ".tsx", ".js"].map((type) => kind + type));
  return [base, `${base}/index`].flatMap((stem) => endings.map((end) => stem + end)).find((one) => fs.existsSync(one));
}

function isStateSetter(declaration: Node, name: string): boolean {
  if (!types.isVariableDeclarator(declaration)) return false;
  const { id, init } = declaration;
  const holdsState = types.isCallExpression(init) && /^use(State|Reducer)$/.test(nameOf(init.callee));
  return holdsState && types.isArrayPattern(id) && nameOf(id.elements[1]) === name;
}

/** What an expression, or these members of it, may be; empty when the code doesn't tell. */
export function meanings(
  unit: CompiledFile,
  at: NodePath<Node | null | undefined> | undefined,
  members: string[] = [],
  seen = new Set<Node>(),
): Meaning[] {
  if (!at?.node || seen.has(at.node)) return [];
  seen.add(at.node);
  const next = (to: typeof at | undefined, rest = members) => meanings(unit, to, rest, seen);
  const { parent } = at;
  const imported = (name: string | undefined, rest: string[]): Meaning[] => {
    const request = types.isImportDeclaration(parent) ? parent.source.value : "";
    if (!/^(\.|@\/)/.test(request)) return WORKLET_LIBRARY.test(request) ? [] : ["plain"];
    const file = name && resolve(unit, request);
    if (!file) return [];
    const other = compile(file, unit.platform);
    return meanings(other, other.scope.getBinding(name)?.path, rest, seen);
  };

  const worklet = unit.worklets.get(at.node);
  if (worklet) return members.length ? [] : [worklet];
  if (types.isFunction(at.node)) return members.length ? [] : ["plain"];
  if (at.isImportSpecifier()) return imported(nameOf(at.node.imported), members);
  if (at.isImportDefaultSpecifier()) return imported(undefined, members);
  if (at.isImportNamespaceSpecifier()) return imported(members[0], members.slice(1));
  if (at.isVariableDeclarator()) return types.isIdentifier(at.node.id) ? next(at.get("init")) : [];
  if (at.isAssignmentExpression()) return next(at.get("right"));
  if (at.isConditionalExpression()) return [...next(at.get("consequent")), ...next(at.get("alternate"))];
  if (at.isObjectExpression()) return members[0] ? next(fieldsOf(at).get(members[0]), members.slice(1)) : [];
  if (at.isCallExpression()) {
    const hook = nameOf(at.node.callee);
    if (hook === "useCallback") return next(at.get("arguments")[0]);
    return hook === "useLatestCallback" ? ["plain"] : [];
  }
  const name = nameOf(at.node);
  const binding = at.scope.getBinding(name);
  if (!binding || binding.kind === "param") return [];
  if (isStateSetter(binding.path.node, name)) return ["plain"];
  // The React Compiler assigns what it remembers in a branch.
  return [binding.path, ...binding.constantViolations].flatMap((one) => next(one));
}
