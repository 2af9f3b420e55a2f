/** Fails when the browser takes longer than that: some of its answers never come. */
export async function inTime<T>(answer: Promise<T>, ms: number): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error("The browser doesn't answer.")), ms);
  });
  return Promise.race([answer, late]).finally(() => clearTimeout(timer));
}
