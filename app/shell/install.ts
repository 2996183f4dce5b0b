/** Lets the phone keep the app's files, so that it opens without a network. Call it after the first page is drawn. */
export async function installApp() {
  if (!import.meta.env.PROD) return;
  await navigator.serviceWorker?.register("/worker.js");
  // What the app stores goes last when the phone is short of space. Not every browser knows the question.
  await navigator.storage?.persist?.();
}
