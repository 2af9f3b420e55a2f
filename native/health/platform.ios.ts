export { appleHealth as healthData } from "./apple/appleHealth";
