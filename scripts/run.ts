import { spawn, type SpawnOptions } from "node:child_process";
import os from "node:os";

export type Finished = { ok: boolean; output: string; seconds: number };

type RunOptions = SpawnOptions & {
  /** Leaves the processor to others, who would fail by waiting. */
  patient?: boolean;
};

/** Runs a command to its end and keeps what it said. */
export function run(command: string, args: string[], { patient, ...options }: RunOptions = {}): Promise<Finished> {
  const started = Date.now();
  return new Promise((resolve) => {
    const child = spawn(command, args, { stdio: ["ignore", "pipe", "pipe"], ...options });
    if (patient && child.pid) os.setPriority(child.pid, os.constants.priority.PRIORITY_BELOW_NORMAL);
    let output = "";
    const keep = (chunk: Buffer) => {
      output += chunk.toString();
    };
    child.stdout?.on("data", keep);
    child.stderr?.on("data", keep);
    const end = (ok: boolean) => resolve({ ok, output, seconds: (Date.now() - started) / 1000 });
    child.on("error", (error) => {
      output += String(error);
      end(false);
    });
    child.on("close", (code) => end(code === 0));
  });
}
