export { PlainStack as default } from "@/components/app/plainStack";
