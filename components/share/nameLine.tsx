import { InfoLine } from "./longCard";

/** The name as a handle, with one "@" however many it begins with. */
export function NameLine({ name }: { name: string | null }) {
  return name ? <InfoLine icon={{ ios: "person.fill", android: "person" }} text={name.replace(/^@*/, "@")} /> : null;
}
