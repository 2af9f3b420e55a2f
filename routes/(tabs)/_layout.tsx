export { AppErrorBoundary as ErrorBoundary } from "@/components/app/appErrorBoundary";
export { TabLayout as default } from "@/components/app/tabLayout";
