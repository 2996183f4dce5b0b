import { newId } from "../../model/id";
import { version } from "../../package.json";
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
    UniqueId: installation(),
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

function installation(): string {
  const known = localStorage.getItem(place) ?? newId();
  localStorage.setItem(place, known);
  return known;
}

async function modelName(): Promise<string> {
  const { userAgent, userAgentData } = navigator as Navigator & { userAgentData?: UserAgentData };
  const { model } = (await userAgentData?.getHighEntropyValues(["model"])) ?? {};
  return model || /Android [\d.]+; ([^;)]+)/.exec(userAgent)?.[1] || "Web";
}

interface UserAgentData {
  getHighEntropyValues(names: string[]): Promise<{ model?: string }>;
}
