export { ModalLayer as TopLayer } from "./modalLayer";
