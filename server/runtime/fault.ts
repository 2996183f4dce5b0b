import { inspect } from "node:util";

/** An error for the log with all its causes: "fetch failed" doesn't say whether a name, a port or a certificate is wrong. */
export function describeFault(error: unknown): string {
  if (isDiskFull(error)) return "The disk of DATA_DIR is full: nothing can be stored until it has space again";
  // What a server has answered, such as that a secret has expired. Deeper down it may hold tokens.
  if (!(error instanceof Error)) return typeof error === "string" ? error : inspect(error, { depth: 0 });
  const causes = error instanceof AggregateError ? error.errors : error.cause ? [error.cause] : [];
  return [error.stack, ...causes.map(describeFault)].join("\nbecause of ");
}

export const isDiskFull = (error: unknown): boolean => (error as { errcode?: number } | undefined)?.errcode === 13;
