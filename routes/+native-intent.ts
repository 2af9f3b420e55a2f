export { followSystemPath as redirectSystemPath } from "@/lib/links/redirectSystemPath";
