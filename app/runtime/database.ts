/** Waits for the answer to a request to the phone's database. */
export const answer = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Reads from one place of the database. */
export const read = <T>(
  database: IDBDatabase,
  place: string,
  ask: (place: IDBObjectStore) => IDBRequest<T>,
): Promise<T> => answer(ask(database.transaction(place).objectStore(place)));

/** Makes changes of which all happen or none. Resolves when they are safe. */
export function write(
  database: IDBDatabase,
  places: string | string[],
  change: (place: (name: string) => IDBObjectStore) => void,
): Promise<void> {
  const transaction = database.transaction(places, "readwrite", { durability: "relaxed" });
  return new Promise((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(transaction.error);
    change((name) => transaction.objectStore(name));
    // Otherwise the browser waits for more changes before it writes these.
    transaction.commit();
  });
}

/** Opens a database; `upgrade` makes its places, or brings those of an older version up to date. */
export async function connect(
  name: string,
  version: number,
  upgrade: (database: IDBDatabase, from: number) => void,
): Promise<IDBDatabase> {
  const request = indexedDB.open(name, version);
  request.onupgradeneeded = ({ oldVersion }) => upgrade(request.result, oldVersion);
  const opening = answer(request);
  return inTime(opening).catch((error) => {
    void opening.then((late) => late.close()).catch(() => {});
    throw error;
  });
}

/** Deletes a database. Where another window has it open, that happens once it is closed there. */
export const destroy = (name: string): Promise<void> =>
  inTime(
    new Promise((resolve, reject) => {
      const request = indexedDB.deleteDatabase(name);
      request.onsuccess = request.onblocked = () => resolve();
      request.onerror = () => reject(request.error);
    }),
  );

/** Browsers can leave such a request without any answer, which would hold the app up for good. */
function inTime<T>(work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new DOMException("The database does not answer", "TimeoutError")), 5000);
  });
  return Promise.race([work, silence]).finally(() => clearTimeout(timer));
}
