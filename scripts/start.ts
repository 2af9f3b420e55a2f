import { spawn } from "node:child_process";

import { startStandIn } from "../server/standIn";

const APP_PORT = Number(process.env.PORT ?? 8081);
const SERVER_PORT = Number(process.env.SERVER_PORT ?? 8787);

async function main() {
  const server = await startStandIn(undefined, { port: SERVER_PORT });
  console.log(`Stand-in server: ${server.url}`);
  console.log(`Zevivu opens at: http://localhost:${APP_PORT}\n`);
  const app = spawn("npx", ["expo", "start", "--web", "--port", String(APP_PORT)], {
    stdio: "inherit",
    env: { ...process.env, EXPO_PUBLIC_API_URL: server.url, EXPO_NO_TELEMETRY: "1" },
  });
  app.on("exit", (code) => process.exit(code ?? 0));
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
