import { fileURLToPath } from "node:url";
import { Account } from "../model/account";
import { demoPassword, userNames } from "./company/demoCompany";
import { databaseFault, describeFault } from "./runtime/fault";
import { SettingError, settingsFrom } from "./runtime/settings";
import { missing } from "./settings";
import { start } from "./start";

// The disk of the log may be full, or its reader gone. People are served all the same.
for (const stream of [process.stdout, process.stderr]) stream.on("error", () => {});

const server = await run().catch((error) => {
  const told = error instanceof SettingError ? error.message : databaseFault(error);
  if (!told) throw error;
  console.error(told);
  process.exit(1);
});
// Only now: a start that fails must end.
process.on("uncaughtException", (error) => server.log(`Something failed outside a request: ${describeFault(error)}`));
console.log(`Kalto runs at ${server.address}`);
if (server.settings.Demo) {
  console.log(`Sign in as ${userNames.join(", ")}: tap the KALTO mark at the foot; the password is "${demoPassword}".`);
  console.log(`Codes by SMS and e-mail arrive at ${server.address}/api/demo/messages`);
  console.log(`Push messages are sent at ${server.address}/api/demo/office`);
} else {
  for (const line of missing(server.settings)) console.log(line);
  if (!server.db.first(Account)) console.log("The database holds no people yet: README.md says where they come in");
}

// Service managers tell every process of a service to end, and then the first one tells the others: the second signal
// must not cut what the server still answers.
let isEnding = false;
for (const signal of ["SIGINT", "SIGTERM"] as const)
  process.on(signal, () => {
    if (!isEnding) void server.close();
    isEnding = true;
  });

/** The built server stands in `dist/server`, and finds its files from there, whatever folder it is started from. */
async function run() {
  const at = (path: string) => fileURLToPath(new URL(path, import.meta.url));
  const { PORT, DATA_DIR } = settingsFrom(process.env, { PORT: 8080, DATA_DIR: at("../../data") });
  return start({ port: PORT, dataDir: DATA_DIR, app: at("../app") });
}
