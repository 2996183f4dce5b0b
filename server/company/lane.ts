/** Runs so many tasks at a time, and the others after them. */
export class Lane {
  private readonly waiting: (() => Promise<void>)[] = [];

  /** A task that takes longer than `patience`, in milliseconds, goes on, but gives its place to the next one. */
  constructor(
    private free: number,
    private readonly patience = 0,
  ) {}

  /** Ends as the task does. */
  add(task: () => Promise<void>): Promise<void> {
    return new Promise((resolve, reject) => {
      this.waiting.push(() => task().then(resolve, reject));
      this.runNext();
    });
  }

  private runNext(): void {
    const task = this.free ? this.waiting.shift() : undefined;
    if (!task) return;
    this.free--;
    const late = new Promise<void>((resolve) => {
      if (this.patience) setTimeout(resolve, this.patience).unref();
    });
    void Promise.race([task(), late]).then(() => {
      this.free++;
      this.runNext();
    });
  }
}
