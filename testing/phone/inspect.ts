// The test renderer takes anything, as a browser does. These are the things that a phone's renderer refuses.
import { inspect as print } from "node:util";

import { processColor, StyleSheet } from "react-native";
import type { ReactTestInstance } from "react-test-renderer";

import { reportFault } from "./faults";

type StyleRule = true | { process?(value: unknown): unknown };

const STYLE_RULES = jest.requireActual<{ default: Record<string, StyleRule> }>(
  "react-native/Libraries/Components/View/ReactNativeStyleAttributes",
).default;
const TEXT_HOSTS = /^(Text|TextInput|RNSVG(Text|TSpan|TextPath))$/;
const OWNERS_SHOWN = 4;

const inspected = new WeakSet<object>();

/** The nearest components around a node, so that a fault can be found in the code. */
export function ownersOf(node: ReactTestInstance): string {
  const names: string[] = [];
  for (let at = node.parent; at && names.length < OWNERS_SHOWN; at = at.parent) {
    const name = typeof at.type === "function" ? at.type.name : "";
    if (name && !/^(View|Text|Animated)/.test(name)) names.push(name);
  }
  return names.join(" < ");
}

function styleFault(name: string, value: unknown): string | null {
  const rule = STYLE_RULES[name];
  if (!rule) return "is unknown";
  if (/NaN|Infinity/.test(typeof value === "object" ? print(value) : String(value))) return "is no number";
  if (/color$/i.test(name) && typeof value === "string" && processColor(value) == null) return "is no colour";
  try {
    const processed = rule === true ? value : rule.process?.(value);
    return name === "boxShadow" && Array.isArray(processed) && !processed.length ? "is dropped" : null;
  } catch (error) {
    return `is refused (${String(error)})`;
  }
}

export function inspectHost(node: ReactTestInstance): void {
  const { props } = node;
  if (inspected.has(props)) return;
  inspected.add(props);
  const report = (text: string) => reportFault(`${text} in ${ownersOf(node)}`);

  const text = node.children.find((child) => typeof child === "string" && child !== "");
  if (text && !TEXT_HOSTS.test(String(node.type))) report(`text "${text}" outside <Text>`);
  if (/NaN|Infinity|undefined/.test(props.d ?? "")) report(`path "${props.d.slice(0, 60)}"`);
  const style = { ...StyleSheet.flatten(props.style), ...props.jestAnimatedStyle?.value };
  for (const [name, value] of Object.entries(style)) {
    const fault = value == null ? null : styleFault(name, value);
    if (fault) report(`style ${name}: ${print(value)} ${fault}`);
  }
}
