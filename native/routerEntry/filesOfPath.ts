const isGroup = (segment: string) => segment.startsWith("(");
const isParameter = (segment: string) => segment.startsWith("[");

/** The route files that a path may need: its screen and the layouts around it. */
export function filesOfPath(files: readonly string[], path: string): string[] {
  const wanted = path.split("/").filter(Boolean);
  return files.filter((file) => {
    const segments = file.replace(/^\.\/|\.tsx?$/g, "").split("/");
    const own = segments.filter((segment) => !isGroup(segment) && segment !== "index" && segment !== "_layout");
    const fits = segments.at(-1) === "_layout" ? own.length <= wanted.length : own.length === wanted.length;
    return fits && own.every((segment, place) => isParameter(segment) || segment === wanted[place]);
  });
}
