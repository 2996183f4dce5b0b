/** Where the phone was at a moment; the accuracy in metres. */
export interface Position {
  Latitude: number;
  Longitude: number;
  Accuracy: number;
  Timestamp: Date;
}

/** Whether the app may know where the phone is. Asks users who have not been asked yet. */
export async function RequestLocationPermission(): Promise<boolean> {
  const { state } = await navigator.permissions.query({ name: "geolocation" });
  if (state !== "prompt") return state === "granted";
  // Browsers ask when the position is first read. Without a position the answer was still a yes.
  return GetCurrentLocation().then(
    () => true,
    (error: GeolocationPositionError) => error.code !== error.PERMISSION_DENIED,
  );
}

/** Reads the position: within so many seconds, or one that is at most so many seconds old; `precise` takes longer. */
export function GetCurrentLocation(timeout = 20, maximumAge = 0, precise = false): Promise<Position> {
  return new Promise((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords, timestamp }) =>
        resolve({
          Latitude: coords.latitude,
          Longitude: coords.longitude,
          Accuracy: coords.accuracy,
          Timestamp: new Date(timestamp),
        }),
      reject,
      { timeout: timeout * 1000, maximumAge: maximumAge * 1000, enableHighAccuracy: precise },
    ),
  );
}
