import { version } from "../../package.json";
import { request } from "../runtime/server";
import { systemName } from "./platform";

/** What the app may know about the phone that it runs on. */
interface DeviceInfo {
  SystemName: string;
  /** Names this installation for good: a registered phone is known by it, so it outlives a logout. */
  UniqueId: string;
  DeviceId: string;
  Manufacturer: string;
  Model: string;
  /** The app's address, since a web app has no such id. */
  BundleId: string;
  Version: string;
}

export async function GetDeviceInfo(): Promise<DeviceInfo> {
  const SystemName = systemName();
  const apple = appleModels[SystemName];
  const Model = apple ?? (await modelName());
  return {
    SystemName,
    UniqueId: await installation(),
    DeviceId: Model,
    // Browsers don't name the maker; by the system, people can tell their phones apart as well.
    Manufacturer: apple ? "Apple" : SystemName,
    Model,
    BundleId: location.host,
    Version: version,
  };
}

const appleModels: Record<string, string | undefined> = { iOS: "iPhone", iPadOS: "iPad", macOS: "Mac" };
const place = "installation";

/**
 * The server keeps the id in a cookie, too: iPhones delete what scripts have stored after a week without use. Then the
 * phone gets its id back from there; as long as it has one, it needn't wait for the server.
 */
function installation(): string | Promise<string> {
  const id = localStorage.getItem(place) ?? undefined;
  keeping ??= keep(id);
  keeping.catch(() => {
    keeping = undefined;
  });
  return id ?? keeping;
}

/** Once for all who ask: each would get an id of its own. */
let keeping: Promise<string> | undefined;

async function keep(known: string | undefined): Promise<string> {
  const id = (await (await request("PUT", "phone", { id: known })).json()) as string;
  localStorage.setItem(place, id);
  return id;
}

async function modelName(): Promise<string> {
  const { userAgent, userAgentData } = navigator as Navigator & { userAgentData?: UserAgentData };
  const { model } = (await userAgentData?.getHighEntropyValues(["model"])) ?? {};
  return model || /Android [\d.]+; ([^;)]+)/.exec(userAgent)?.[1] || "Web";
}

interface UserAgentData {
  getHighEntropyValues(names: string[]): Promise<{ model?: string }>;
}
