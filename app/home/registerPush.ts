/*
 * Registers the phone for notifications in steps that build on each other: permission, device
 * details, token, a local registration and its sending. A refusal or a missing token ends this
 * before any registration is created.
 */
import { DeviceRegistration, Notification } from "../../model/startup";
import { GetDeviceInfo } from "../device/deviceInfo";
import { GetPushNotificationToken, RequestNotificationPermission } from "../device/push";
import { commit, create } from "../runtime/objects";
import { synchronise } from "../runtime/sync";

/** Tells the server where this phone gets its notifications. Nothing that fails here is shown to the user. */
export async function OnPageLoad_RegisterPushNotifications(): Promise<void> {
  if (!(await RequestNotificationPermission())) {
    console.debug("Permission NOT granted by user; skipping device registration");
    return;
  }
  console.debug("Permission for notifications granted");
  const { UniqueId, DeviceId, SystemName } = await GetDeviceInfo();
  let token: string;
  // Without a token there is no address to register, so the error is only logged and the work
  // stops here.
  try {
    token = await GetPushNotificationToken();
  } catch (error) {
    console.error(String(error));
    return;
  }
  console.debug(`Device ID: ${UniqueId} | Device: ${DeviceId}`);
  // An iPad reports iPadOS and is registered as iOS; a system that deviceTypes doesn't list gets
  // an empty type.
  const registration = create(DeviceRegistration, {
    DeviceID: UniqueId,
    DeviceType: deviceTypes[SystemName] ?? "",
    RegistrationID: token,
  });
  // Committed before it is sent, so that the registration remains on the device when sending
  // fails.
  await commit(registration);
  try {
    await synchronise([registration]);
    console.debug("DeviceRegistration successfully created and synchronized");
  } catch (error) {
    console.error(
      `DeviceRegistration object created but not synchronized. Will try synchronizing at next attempt. Error: ${error}`,
    );
  }
}

/**
 * Each call gives a new object, which is not committed here.
 */
export function DS_Notification(): Notification {
  console.info("DS_NativeNotification called\n");
  return create(Notification);
}

/** By the names of the systems. */
export const deviceTypes: Record<string, DeviceRegistration["DeviceType"]> = {
  Android: "Android",
  iOS: "iOS",
  iPadOS: "iOS",
};
