/** Waits for the answer to a request to the phone's database. */
export const answer = <T>(request: IDBRequest<T>): Promise<T> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** A database of the phone. A browser may close it at any time, such as behind an app that sleeps: then it is opened again. */
export class Database {
  private opened: Promise<IDBDatabase>;

  /** `upgrade` makes its places, or brings those of an older version up to date. */
  constructor(
    private readonly name: string,
    version: number,
    upgrade: (database: IDBDatabase, from: number) => void,
  ) {
    this.opened = connect(name, version, upgrade);
  }

  /** Reads from one place. */
  read<T>(place: string, ask: (place: IDBObjectStore) => IDBRequest<T>): Promise<T> {
    return this.use((opened) => answer(ask(opened.transaction(place).objectStore(place))));
  }

  /** Makes changes of which all happen or none. Resolves when they are safe. */
  write(places: string | string[], change: (place: (name: string) => IDBObjectStore) => void): Promise<void> {
    return this.use((opened) => {
      const transaction = opened.transaction(places, "readwrite", { durability: "relaxed" });
      return new Promise((resolve, reject) => {
        transaction.oncomplete = () => resolve();
        transaction.onabort = () => reject(transaction.error);
        change((name) => transaction.objectStore(name));
        // Otherwise the browser waits for more changes before it writes these.
        transaction.commit();
      });
    });
  }

  async use<T>(work: (opened: IDBDatabase) => Promise<T>): Promise<T> {
    const before = this.opened;
    const opened = await before;
    try {
      return await work(opened);
    } catch (error) {
      if ((error as DOMException).name === "QuotaExceededError") throw error;
      // What was under way at the same moment may have opened it again.
      if (this.opened === before) {
        opened.close();
        const next = connect(this.name);
        this.opened = next;
        // The next use finds the closed one again, and tries anew.
        next.catch(() => {
          if (this.opened === next) this.opened = before;
        });
      }
      return work(await this.opened);
    }
  }

  close(): void {
    void this.opened.then((opened) => opened.close()).catch(() => {});
  }
}

/** Without `upgrade`, it fails where there is no such database any more: a new one would lack most of what the app has kept. */
async function connect(
  name: string,
  version?: number,
  upgrade?: (database: IDBDatabase, from: number) => void,
): Promise<IDBDatabase> {
  const request = indexedDB.open(name, version);
  request.onupgradeneeded = ({ oldVersion }) =>
    upgrade ? upgrade(request.result, oldVersion) : request.transaction?.abort();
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
