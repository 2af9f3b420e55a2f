import { spawn } from "node:child_process";
import { createServer } from "node:net";

import { livedIn } from "../server/seeds/livedIn";
import { startStandIn } from "../server/standIn";

/** The wanted port, or the next one that nobody uses. */
function freePort(port: number): Promise<number> {
  return new Promise((resolve) => {
    const probe = createServer();
    probe.once("error", () => resolve(freePort(port + 1)));
    probe.listen(port, () => probe.close(() => resolve(port)));
  });
}

async function main() {
  const server = await startStandIn(livedIn, { port: await freePort(Number(process.env.SERVER_PORT ?? 8787)) });
  const port = await freePort(Number(process.env.PORT ?? 8081));
  console.log(`Zevivu opens at: http://localhost:${port}`);
  console.log(`Its server, with all calls and a way to spoil them: ${server.url}\n`);
  const app = spawn(process.execPath, ["node_modules/expo/bin/cli", "start", "--web", "--port", String(port)], {
    stdio: "inherit",
    env: { ...process.env, EXPO_PUBLIC_API_URL: server.url, EXPO_PUBLIC_DESK: "1", EXPO_NO_TELEMETRY: "1" },
  });
  app.on("exit", (code) => process.exit(code ?? 0));
  process.once("SIGTERM", () => app.kill());
}

main().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
