export { redirectSystemPath } from "@/lib/links/redirectSystemPath";
