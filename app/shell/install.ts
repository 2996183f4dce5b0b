/** Lets the phone keep the app's files, so that it opens without a network. Call it after the first page is drawn. */
export async function installApp() {
  if (import.meta.env.PROD) await navigator.serviceWorker?.register("/worker.js");
}
