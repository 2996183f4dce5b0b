/**
 * The service worker: keeps the app's own files on the phone, so that the app opens without a network.
 * A new version is fetched while the old one runs, and takes over when the app is next started or the user
 * asks for it: a page never gets the files of another version than its own.
 */

/** Filled in by the build. */
declare const APP_FILES: string[];
declare const APP_VERSION: string;

interface WorkerEvent extends Event {
  waitUntil(work: Promise<unknown>): void;
}
interface FetchEvent extends WorkerEvent {
  request: Request;
  respondWith(answer: Promise<Response>): void;
}
interface PushEvent extends WorkerEvent {
  data: { json(): Message };
}
interface ClickEvent extends WorkerEvent {
  notification: Notification;
}
/** A push message as the server sends it. */
interface Message {
  Key: string;
  Identifier: string;
  Title: string;
  Subtitle: string;
  Body: string;
  Actions: string;
}
interface Window {
  visibilityState: string;
  focus(): Promise<unknown>;
  postMessage(message: unknown, ports?: MessagePort[]): void;
}
/** The worker's own side of the browser, which the types of a page don't know. */
declare const registration: ServiceWorkerRegistration;
declare function skipWaiting(): Promise<void>;
declare const clients: {
  matchAll(options: { includeUncontrolled: boolean }): Promise<Window[]>;
  openWindow(address: string): Promise<unknown>;
};

const files = APP_FILES;
const cacheName = `app-${APP_VERSION}`;

on("install", (event) => event.waitUntil(keepFiles()));

// Comes when no page of the earlier version is open any more.
on("activate", (event) => event.waitUntil(dropOldFiles()));

// A page sends this to get the new version at once; it restarts by itself.
on("message", (event) => event.waitUntil(skipWaiting()));

on("fetch", (event) => {
  const { request } = event as FetchEvent;
  const { origin, pathname } = new URL(request.url);
  if (request.method !== "GET" || origin !== location.origin || pathname.startsWith("/api/")) return;
  if (request.mode === "navigate") (event as FetchEvent).respondWith(kept("/", request));
  else if (files.includes(pathname) || isHashed(pathname)) (event as FetchEvent).respondWith(kept(pathname, request));
});

on("push", (event) => event.waitUntil(showMessage((event as PushEvent).data.json())));

on("notificationclick", (event) => event.waitUntil(openMessage((event as ClickEvent).notification)));

function on(type: string, handle: (event: WorkerEvent) => void) {
  addEventListener(type, (event) => handle(event as WorkerEvent));
}

async function keepFiles() {
  const cache = await caches.open(cacheName);
  const keep = async (name: string) => {
    // Files with a hash in their name never change; of the others the browser may hold an old copy.
    const answer = await fetch(name, { cache: isHashed(name) ? "default" : "no-cache" });
    if (!isFile(name, answer)) throw new Error(`${name} did not come`);
    await cache.put(name, answer);
  };
  await Promise.all(files.map(keep));
}

async function dropOldFiles() {
  const old = (await caches.keys()).filter((name) => name !== cacheName);
  await Promise.all(old.map((name) => caches.delete(name)));
}

/** Files that few people need are kept from their first use on; a browser short of space may have dropped others. */
async function kept(name: string, request: Request) {
  const cache = await caches.open(cacheName);
  const file = await cache.match(name);
  if (file) return file;
  const answer = await fetch(request);
  if (isHashed(name) && isFile(name, answer)) await cache.put(name, answer.clone());
  return answer;
}

/** A network that wants its users to sign in first answers with a page of its own, as if all were well. */
const isFile = (name: string, { ok, headers }: Response) =>
  ok && (name === "/" || !headers.get("content-type")?.startsWith("text/html"));

const isHashed = (name: string) => name.startsWith("/assets/");

/**
 * While the app is in sight, it tells the message itself, and the notification only passes by. There must be one all the
 * same: iPhones take no more messages for a phone after three that showed nothing, not even an alarm.
 */
async function showMessage(message: Message) {
  // An alert is heard in any case, and stays: the app may not get to the server, which has the rest of it.
  const isTold = (await isToldInSight(message)) && message.Actions !== "Disaster";
  const tag = isTold ? "passing" : "";
  const look = { body: message.Body, icon: "/icon-192.png" };
  await registration.showNotification(message.Title, { ...look, data: message, silent: isTold, tag });
  if (!isTold) return;
  await new Promise((resolve) => setTimeout(resolve, 1000));
  for (const shown of await registration.getNotifications({ tag })) shown.close();
}

/**
 * Hands the message to the windows in sight, for the server's own line to them may be down. One that tells it answers; one
 * that is just starting, or has stepped aside for another, does not.
 */
async function isToldInSight(message: Message): Promise<boolean> {
  const inSight = (await openApps()).filter((window) => window.visibilityState === "visible");
  return new Promise((resolve) => {
    for (const window of inSight) {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => resolve(true);
      window.postMessage(message, [port2]);
    }
    setTimeout(resolve, inSight.length ? 1000 : 0, false);
  });
}

/**
 * Has the app show what the message is about. A closed one learns it from its address, which the browser's history keeps:
 * so that says where to look, and nothing of what the message tells.
 */
async function openMessage(notification: Notification) {
  notification.close();
  const [window] = await openApps();
  const { Actions, Identifier }: Message = notification.data;
  if (!window) return clients.openWindow(`/open?${new URLSearchParams({ Actions, Identifier })}`);
  window.postMessage(notification.data);
  await window.focus();
}

/** Includes a window that was opened before this worker ran. */
const openApps = () => clients.matchAll({ includeUncontrolled: true });
