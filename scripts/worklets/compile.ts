import fs from "node:fs";

import { type Node, type NodePath, transformFileSync, traverse, types } from "@babel/core";

export type Platform = "android" | "ios";

export type Worklet = {
  name: string;
  line: number;
  /** The text from which the UI runtime rebuilds it. */
  code: string;
  /** The call that makes it, and what that call is given by name: its closure. */
  call: NodePath<types.CallExpression>;
  given: Map<string, NodePath>;
};

export type CompiledFile = {
  file: string;
  platform: Platform;
  scope: NodePath["scope"];
  calls: NodePath<types.CallExpression>[];
  /** By the node of the call that makes each. */
  worklets: Map<Node, Worklet>;
  /** The order in which the nodes end. */
  ends: Map<Node, number>;
};

const METRO = {
  name: "metro",
  bundler: "metro",
  engine: "hermes",
  isDev: false,
  supportsStaticESM: true,
  supportsReactCompiler: true,
};

const compiled = new Map<string, CompiledFile>();

export const nameOf = (node: Node | null | undefined) => (types.isIdentifier(node) ? node.name : "");

export function fieldsOf(object: NodePath | undefined): Map<string, NodePath> {
  const fields = new Map<string, NodePath>();
  for (const field of object?.isObjectExpression() ? object.get("properties") : []) {
    if (field.isObjectProperty()) fields.set(nameOf(field.node.key), field.get("value"));
    else if (field.isObjectMethod()) fields.set(nameOf(field.node.key), field);
  }
  return fields;
}

function workletMadeBy(call: NodePath<types.CallExpression>): Worklet | null {
  const { callee } = call.node;
  if (!types.isFunctionExpression(callee) || !nameOf(callee.id).endsWith("Factory")) return null;
  const given = fieldsOf(call.get("arguments")[0]);
  const dataName = [...given.keys()].find((name) => /^_worklet_\d+_init_data$/.test(name));
  const data = call.scope.getProgramParent().getBinding(dataName ?? "")?.path;
  const init = data?.isVariableDeclarator() ? data.get("init") : undefined;
  const code = fieldsOf(init?.isObjectExpression() ? init : undefined).get("code")?.node;
  if (!types.isStringLiteral(code)) return null;
  let line: number | undefined;
  call.traverse({ Function: ({ node }) => void (line ??= node.body.loc?.start.line ?? node.loc?.start.line) });
  const name = /^function\*? ?([^_(]*)/.exec(code.value)?.[1] || "worklet";
  return { name, line: line ?? 1, code: code.value, call, given };
}

function transform(file: string, platform: Platform): CompiledFile {
  const caller = { ...METRO, platform, projectRoot: process.cwd() };
  const ast = transformFileSync(file, { ast: true, code: false, envName: "production", caller })?.ast;
  const ends = new Map<Node, number>();
  const calls: CompiledFile["calls"] = [];
  let scope: CompiledFile["scope"] | undefined;
  if (ast) {
    // A copy, so that its scopes are worked out anew.
    traverse(types.cloneNode(ast), {
      exit: ({ node }) => void ends.set(node, ends.size),
      Program: (program) => void (scope = program.scope),
      CallExpression: (call) => void calls.push(call),
    });
  }
  if (!scope) throw new Error(`${file} could not be compiled.`);
  const worklets = new Map<Node, Worklet>();
  for (const call of calls) {
    const worklet = workletMadeBy(call);
    if (worklet) worklets.set(call.node, worklet);
  }
  return { file, platform, scope, calls, worklets, ends };
}

/** The file as Metro compiles it for a phone. */
export function compile(file: string, platform: Platform): CompiledFile {
  // Most files come out the same for both phones.
  const key = /Platform|EXPO_OS/.test(fs.readFileSync(file, "utf8")) ? `${platform} ${file}` : file;
  const result = compiled.get(key) ?? transform(file, platform);
  compiled.set(key, result);
  return { ...result, platform };
}
