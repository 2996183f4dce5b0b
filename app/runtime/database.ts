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
