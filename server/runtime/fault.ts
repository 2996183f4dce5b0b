/** An error for the log with all its causes: "fetch failed" doesn't say whether a name, a port or a certificate is wrong. */
export function describeFault(error: unknown): string {
  if (!(error instanceof Error)) return String(error);
  const causes = error instanceof AggregateError ? error.errors : error.cause ? [error.cause] : [];
  return [error.stack, ...causes.map(describeFault)].join("\nbecause of ");
}
