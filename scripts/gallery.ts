import { spawn } from "node:child_process";
import path from "node:path";

const PORT = Number(process.env.PORT ?? 8090);

// The gallery is a page of its own beside the app, so that nothing of it reaches the people who use the app.
console.log(`The controls: http://localhost:${PORT}\n`);
const page = spawn("npx", ["expo", "start", "--web", "--port", String(PORT)], {
  cwd: path.resolve(__dirname, "../gallery"),
  stdio: "inherit",
  env: { ...process.env, EXPO_NO_TELEMETRY: "1" },
});
page.on("exit", (code) => process.exit(code ?? 0));
