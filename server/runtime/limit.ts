/** Counts by key what may happen only so many times within some minutes. */
export class Limit {
  /** In the order in which they end. */
  private readonly counts = new Map<string, { count: number; until: number }>();

  constructor(
    readonly most: number,
    private readonly minutes: number,
  ) {}

  /** Counts one more, or so many; false when there were too many already. */
  take(now: Date, key: string, times = 1): boolean {
    const time = now.getTime();
    for (const [key, { until }] of this.counts) {
      if (until > time) break;
      this.counts.delete(key);
    }
    const known = this.counts.get(key) ?? { count: 0, until: time + this.minutes * 60_000 };
    this.counts.set(key, known);
    known.count += times;
    return known.count - times < this.most;
  }

  isReached(now: Date, key: string, most = this.most): boolean {
    return this.countOf(now, key) >= most;
  }

  countOf(now: Date, key: string): number {
    const known = this.counts.get(key);
    return known && known.until > now.getTime() ? known.count : 0;
  }

  /** Counts one less, or so many: it did not happen after all. */
  giveBack(key: string, times = 1): void {
    const known = this.counts.get(key);
    if (known) known.count = Math.max(0, known.count - times);
  }

  /** Forgets what was counted. */
  clear(key: string): void {
    this.counts.delete(key);
  }
}
