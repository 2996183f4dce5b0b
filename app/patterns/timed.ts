/** Runs a step and writes how long it took. `ending` is read after the step, which may have brought its values. */
export async function timed<T>(label: string, run: () => T | Promise<T>, ending = () => ""): Promise<T> {
  const start = performance.now();
  const result = await run();
  console.info(`${label} time elapsed: ${Math.round(performance.now() - start)} ms${ending()}`);
  return result;
}
