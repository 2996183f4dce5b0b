/** Runs so many tasks at a time, and the others after them. */
export class Lane {
  private readonly waiting: (() => Promise<void>)[] = [];

  constructor(private free: number) {}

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
    void task().then(() => {
      this.free++;
      this.runNext();
    });
  }
}
