import { inspect } from "node:util";

/** An error for the log with all its causes: "fetch failed" doesn't say whether a name, a port or a certificate is wrong. */
export function describeFault(error: unknown): string {
  const known = databaseFault(error);
  if (known) return known;
  // What a server has answered, such as that a secret has expired. Deeper down it may hold tokens.
  if (!(error instanceof Error)) return typeof error === "string" ? error : inspect(error, { depth: 0 });
  const causes = error instanceof AggregateError ? error.errors : error.cause ? [error.cause] : [];
  return [error.stack, ...causes.map(describeFault)].join("\nbecause of ");
}

/** What whoever runs the server can mend about its database, in a sentence; undefined for any other error. */
export const databaseFault = (error: unknown): string | undefined =>
  error instanceof Error ? databaseFaults.get(error.message) : undefined;

/** By the database's own words, since only some of its errors have a code. */
const databaseFaults = new Map([
  ["database or disk is full", "The disk of DATA_DIR is full: nothing can be stored until it has space again"],
  ["database is locked", "Another program locks the database in DATA_DIR: nothing can be stored until it is done"],
]);
