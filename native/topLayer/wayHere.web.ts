export { forgetWayHere } from "./browserBack";
