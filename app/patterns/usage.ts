import type { Profile } from "../../model/account";
import type { EntityClass } from "../../model/entity";
import { Statistics_Login, Statistics_Module } from "../../model/startup";
import { systemName } from "../device/platform";
import { formatDate } from "../runtime/format";
import { commit, create, find, forget } from "../runtime/objects";
import { sendAside } from "../runtime/sync";

/** Counts a signed-in start. */
export async function SUB_CountLogin(profile: Profile | undefined): Promise<void> {
  const now = new Date();
  await commit(
    create(Statistics_Login, {
      DeviceType: systemName() === "Android" ? "Android" : "iOS",
      FullName: profile?.FullName ?? "",
      FirmCode: profile?.FirmCode ?? "",
      Pnr: profile?.EmployeeNumber ?? "",
      FilterDate: now,
      LoginDate: formatDate(now, "yyyy-MM-dd"),
    }),
  );
  SUB_SyncLoginControl();
}

const SUB_SyncLoginControl = () => upload(Statistics_Login, 2);
export const SUB_SyncModulControl = () => upload(Statistics_Module, 5);

/** Sends the records of a kind once enough of them wait, and forgets them here. Counting keeps nobody waiting. */
function upload(type: EntityClass, enough: number): void {
  const records = find(type);
  if (underWay.has(type) || records.length < enough) return;
  underWay.add(type);
  // After weeks without a network there are more than one request takes.
  void sendAside(records.slice(0, 2000))
    .then(forget)
    .catch((error) => console.warn(error))
    .finally(() => underWay.delete(type));
}

const underWay = new Set<EntityClass>();
