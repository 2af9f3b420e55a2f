export { healthConnect as healthData } from "./android/healthConnect";
